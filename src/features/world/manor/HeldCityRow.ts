import { use } from '../../../core/data/registry/helpers';
import { ask } from '../../../core/data/registry/prompts';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { PBjianghuwar } from '../citywar/PBjianghuwar';
import { JiangHuTables } from '../classic/JiangHuTables';
import type { JiangHuManorCityVo } from '../classic/PBjianghu';
import { JiangHuManorMngItemUI } from './JiangHuManor.ui';
import { ManorHelp } from './ManorHelp';

const MAY_GIVE_UP = '10';

/** A city of the guild and what it brings in a day. */
export class HeldCityRow extends JiangHuManorMngItemUI {
  protected cityId = 0;

  constructor() {
    super();
    this.btn_no.visible = false;
  }

  refreshData({ cityId, type }: JiangHuManorCityVo): void {
    this.cityId = cityId;
    this.lb_name.text = JiangHuTables.getCityName(cityId);
    this.lb_name.color = JiangHuTables.getCityTypeColor(type, false);
    JiangHuTables.setCityFace(this.img_city, cityId);
    this.lb_yield.html = ManorHelp.line(JiangHuTables.getManorCityAwardItemList(cityId));
  }
}

/** The same with a button for officers, who may give the city up. */
export class ManagedCityRow extends HeldCityRow {
  constructor() {
    super();
    this.btn_no.visible = use('FactionHelp')?.getMyPower(MAY_GIVE_UP) ?? false;
    UIHelp.AddClick(this.btn_no, this, this.giveUp, [], true);
  }

  /** By the time he answers, a city may have come or gone, and the row may hold another one. */
  private giveUp(): void {
    const { cityId } = this;
    const question = GameUtil.format(Lang.v('jianghu', 'tip_2'), JiangHuTables.getCityNameHtml(cityId, false));
    ask(this, question, () => PBjianghuwar.reqCityDel(cityId));
  }
}

/*
 * Binds one city record to a list row and its two buttons, which ask the store to place the team
 * in that city or to take it away. The row keeps just the id of the city last drawn. The buttons
 * read that id when pressed, so the same row can be drawn again for another city without new click
 * handlers.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import type { WuLinOccupy } from '../../../proto';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinfzHelp } from './WulinfzHelp';
import { WulinDefendItemUI } from './WulinPopups.ui';

/** A city of the own group with those who attack and defend it. */
export class WulinDefendItem extends WulinDefendItemUI {
  private cityId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_yes, this, () => PBwulinfenzheng.askQuickDef(this.cityId, true), [], true);
    UIHelp.AddClick(this.btn_cancle, this, () => PBwulinfenzheng.askQuickDef(this.cityId, false), [], true);
  }

  refreshData({ cityId, atkNum, defNum, manzu }: WuLinOccupy): void {
    this.cityId = cityId;
    this.img_city.skin = WulinfzHelp.getCityPicture(cityId);
    this.lbl_name.text = WulinfzHelp.getCityName(cityId);
    this.img_manzu.visible = manzu;
    this.lbl_name.color = WulinfzHelp.getCityColor(cityId, false);
    this.lbl_denNum.text = GameUtil.format(Lang.v('wulinfenzheng', 'def'), defNum);
    this.lbl_atkNum.text = GameUtil.format(Lang.v('wulinfenzheng', 'atk'), atkNum);
    // With the team in city 7, the row of city 7 shows btn_cancle and the others show btn_yes. The
    // two flags must stay opposites, because both buttons lie at the same spot.
    const isThere = PBwulinfenzheng.teamCityId === cityId;
    this.btn_yes.visible = !isThere;
    this.btn_cancle.visible = isThere;
  }
}

/*
 * Shows how many pills of each kind the hero of a room has taken, and opens LianGongDanYaoInfo for
 * the total gain. It reads `danYaoXiaKeList` once, in `init`, so it expects the counts to have
 * arrived before it opens.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameColor } from '../../../../core/text/GameColor';
import { GameUtil } from '../../../../core/text/GameUtil';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { LianGongDanYaoInfo } from './LianGongDanYaoInfo';
import { getDanYaoList, type LianGongDanYaoVo, PillUse } from './LianGongHelp';
import { LianGongDanYaoXiaKeItemUI, LianGongDanYaoXiaKeUI } from './LianGongWindows.ui';
import { PBliangong } from './PBliangong';
import { openAlchemy } from './pillCell';

const BAR = 496;

class LianGongDanYaoXiaKeItem extends LianGongDanYaoXiaKeItemUI {
  refreshData(pill: LianGongDanYaoVo): void {
    const { itemId, itemPz, expNum, maxNum } = pill;
    // 30 of 40 gives 0.75 and a bar of 372. Without a limit there is no share to show, so the bar
    // is empty at 0 and full from the first pill on.
    const full = maxNum > 0 ? Math.min(1, expNum / maxNum) : Math.sign(expNum);
    this.lb_name.text = TableMng.v_s('item', itemId, 'name');
    this.lb_name.color = GameColor.getColor(itemPz);
    this.pn_bar.width = Math.max(1, Math.floor(BAR * full));
    this.lb_bar.text = GameUtil.numberShow(expNum) + (maxNum > 0 ? `/${GameUtil.numberShow(maxNum)}` : '');
    UIHelp.AddClick(this.btn_click, this, () => LianGongDanYaoInfo.create(pill, this.btn_click));
  }
}

/** What the hero of a room has taken so far. */
export class LianGongDanYaoXiaKe extends UILayer<LianGongDanYaoXiaKeUI> {
  private constructor(private readonly room: number) {
    super(LianGongDanYaoXiaKeUI);
  }

  static create(room: number): void {
    new LianGongDanYaoXiaKe(room).open();
  }

  override init(): void {
    super.init();
    const { ui, room } = this;
    const year = PBliangong.getRoomInfo(room)?.neigongLv ?? 0;
    const pills = getDanYaoList(room, PillUse.practice, PBliangong.danYaoXiaKeList)
      .filter(({ expNum, years }) => expNum > 0 || year >= (years?.[0] ?? 0))
      .sort((a, b) => b.rank - a.rank);
    UIHelp.fillList(ui.list_item, LianGongDanYaoXiaKeItem, pills);
    ui.img_list_no.visible = pills.length === 0;
    UIHelp.AddClick(ui.btn_go, this, this.leave, [], true);
  }

  private leave(): void {
    this.close();
    openAlchemy();
  }
}

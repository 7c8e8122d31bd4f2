/*
 * Shows one level of the level rewards: its plaque, its presents, and at the right a button, a
 * stamp or the levels still missing. LvAward's list calls refreshData, which takes the status from
 * LvAwardHelp; a press sends the claim through PBlvaward.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../framework/UIHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { LevelRowUI } from './LevelRow.ui';
import { LvAwardHelp } from './LvAwardHelp';
import { PBlvaward } from './PBlvaward';

const CELL = { w: 114, h: 114, spaceX: 8, center: false };
const PLAQUE = 'res/common/element/vq_plaque.png';
const LIT = 'res/common/button/vq_smallbtn_04.png';
const ROW = 'res/common/element/vq_listbg_0';
const FADED = 0.5;

/** What one level on the way brings. */
export class LevelRow extends LevelRowUI {
  /**
   * Zero until a level is shown, so the first refreshData with a real level builds the presents.
   */
  private level = 0;

  constructor() {
    super();
    // The level is read at the press, not bound here, so a row that the list has reused claims the
    // level it shows now.
    UIHelp.AddClick(this.btn_ok, this, () => PBlvaward.reqData2(this.level), [], true);
  }

  refreshData(level: number): void {
    const { status } = LvAwardHelp.getOneData(level);
    const isDone = status === Claim.done;
    const isReady = status === Claim.ready;
    this.img_paper.skin = `${ROW}${isReady ? 5 : 1}.png`;
    this.img_level.skin = isReady ? LIT : PLAQUE;
    this.lb_level.text = String(level);
    this.btn_ok.visible = this.img_red.visible = isReady;
    this.img_stamp.visible = isDone;
    this.box_left.visible = !isReady && !isDone;
    // At level 12, the row for 20 says 8. For a level already reached the number is zero or less,
    // but box_left is hidden once the row is ready or done.
    this.lb_left.text = GameUtil.format(Lang.v('lvaward', 'hc'), level - PBrole.getLV());
    for (const node of [this.img_level, this.lb_level, this.lb_unit, this.sp_goods]) node.alpha = isDone ? FADED : 1;
    // Presents depend on the level alone, so a mere change of status doesn't rebuild the cells.
    if (this.level !== level) this.showRewards(level);
  }

  private showRewards(level: number): void {
    this.level = level;
    this.sp_goods.destroyChildren();
    GoodsItemMng.CreateAndUpdate(this.sp_goods, TableMng.v_s('lvreward', level, 'reward'), CELL);
  }
}

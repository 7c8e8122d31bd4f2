/*
 * Lists the target floors with their rewards and lets the player claim them. `YongChuangHelp`
 * gives the ids in order and the state of each claim; the row turns that state into a stamp,
 * effects on the items and a touch.
 */
import { TableMng } from '../../../core/data/TableMng';
import { Claim } from '../../../defs/Claim';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { YongChgTargetUI, YongChgTargetUnitUI } from './lists.ui';
import { PByongchuang, Rewards } from './PByongchuang';
import { text, YongChuangHelp } from './YongChuangHelp';

const CELLS = { w: 118, h: 118, spaceX: 9, center: true };
/**
 * A claim in another state has no entry and so gets no stamp.
 */
const STAMPS: Partial<Record<Claim, string>> = { [Claim.ready]: 'khd', [Claim.done]: 'ytg' };

/** A floor and what reaching it brings; a touch on that claims all that wait. */
class YongChgTargetUnit extends YongChgTargetUnitUI {
  refreshData(id: number): void {
    const row = TableMng.getTB('mubiaojiangli');
    const claim = YongChuangHelp.getTargetStt(id);
    const stamp = STAMPS[claim];
    this.lb_ceng.html = text('dijigjs', row.v_n(id, 'cengshu'));
    this.img_yet.visible = stamp !== undefined;
    // The old picture may stay when there is no stamp, since the image is hidden then.
    if (stamp) this.img_yet.skin = `res/common/artword/vq_yz_${stamp}.png`;
    for (const cell of GoodsItemMng.CreateAndUpdate(this.spr_item, row.v_s(id, 'jiangli'), CELLS)) {
      // Both effects are set each time, on or off, so none is left from an earlier state.
      cell.showEff_Klq(claim === Claim.ready);
      cell.showEff_Ylq(claim === Claim.done);
      // The request names the kind of reward and not this floor, so it doesn't matter which item
      // is touched.
      if (claim === Claim.ready) cell.addClick(this, () => PByongchuang.getReward(Rewards.targets));
    }
  }
}

/** The floors that bring something of their own this week. */
export class YongChgTarget extends view(YongChgTargetUI) {
  override init(): void {
    super.init();
    this.shows(() => this.show());
  }

  private show(): void {
    UIHelp.fillList(this.ui.list_rank, YongChgTargetUnit, YongChuangHelp.getTargetSortId());
  }
}

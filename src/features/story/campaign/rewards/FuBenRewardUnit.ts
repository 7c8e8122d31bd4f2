/*
 * Draws a chapter's number and the first item of its reward, and marks the item as ready or
 * received. `refreshData` also returns the status it found, so that `FuBenReward` can colour the
 * track without working it out again.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenRewardUnitUI } from './FuBenReward.ui';

const CELL = { w: 132, h: 132, center: false };

export enum RewardStatus {
  ahead = 0,
  canGet = 1,
  received = 2,
}

/** The first thing of a chapter's reward. */
export class FuBenRewardUnit extends FuBenRewardUnitUI {
  refreshData(chapterId: number, cleared: number): RewardStatus {
    const status = statusOf(chapterId, cleared);
    this.lb_gk.text = GameUtil.format(Lang.v('fuben', 'djz'), chapterId);
    // The reward text is a list parted by commas, and its further entries are not shown here.
    const [first = ''] = TableMng.v_s('trunk_chapter', chapterId, 'reward').split(',');
    const [cell] = GoodsItemMng.CreateAndUpdate(this.item, first, CELL);
    // Both effects are set on every call, so a status that has changed also switches the old one
    // off.
    cell?.showEff_Klq(status === RewardStatus.canGet);
    cell?.showEff_Ylq(status === RewardStatus.received);
    return status;
  }
}

/**
 * A chapter equal to `cleared` counts as cleared: with 5 cleared, chapter 5 can be claimed and
 * chapter 6 is ahead.
 */
function statusOf(chapterId: number, cleared: number): RewardStatus {
  if (chapterId > cleared) return RewardStatus.ahead;
  return FuBenHelp.getRewardStatus(chapterId) ? RewardStatus.received : RewardStatus.canGet;
}

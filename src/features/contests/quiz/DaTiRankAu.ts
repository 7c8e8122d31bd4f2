/*
 * Fills one row of the ranking from an AnswerRank. A rank of 0 or less shows the 'weisb' text
 * instead of a number. Points above 0 show sp_yes, and exactly 0 shows lb_no.
 */
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { AnswerRank } from '../../../proto';
import { DaTiRankAuUI } from './DaTi.ui';

/** A place in the ranking beside the hall; it may be empty. */
export class DaTiRankAu extends DaTiRankAuUI {
  refreshData({ rank, name, point, quality }: AnswerRank): void {
    this.lb_rank.text = rank > 0 ? String(rank) : Lang.v('common', 'weisb');
    this.sp_yes.visible = point > 0;
    this.lb_no.visible = point === 0;
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.lb_point.text = GameUtil.numberShow(point);
  }
}

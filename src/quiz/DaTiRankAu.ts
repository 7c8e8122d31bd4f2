import { GameUtil } from '../core/GameUtil';
import type { AnswerRank } from '../proto';
import { RankHelp } from '../social/rank/RankHelp';
import { DaTiRankAuUI } from './DaTi.ui';

/** A place in the ranking beside the hall; it may be empty. */
export class DaTiRankAu extends DaTiRankAuUI {
  refreshData({ rank, name, point }: AnswerRank): void {
    RankHelp.setRankImgAndLb(this.img_rank, this.lb_rank, rank);
    this.sp_yes.visible = point > 0;
    this.lb_no.visible = point === 0;
    this.lb_name.text = name;
    this.lb_point.text = GameUtil.numberShow(point);
  }
}

import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { WulinfzJifenUnitUI } from './WulinfzMap.ui';

/** Somebody who leads. */
export interface ShortRank {
  readonly name: string;
  readonly color: string;
  readonly score: number;
}

/** A line of the short ranking on the map. */
export class WulinfzJifenUnit extends WulinfzJifenUnitUI {
  refreshData({ name, color, score }: ShortRank, index: number): void {
    this.lb_rank.text = String(index + 1);
    this.lb_name.text = name || Lang.v('wulinfenzheng', 'free');
    this.lb_name.color = color;
    this.lb_score.text = name ? GameUtil.numberShow(score) : '';
  }
}

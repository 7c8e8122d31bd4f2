/*
 * Fills a row of the top list, where index 0 is shown as rank 1. Every label gets a value with or
 * without a holder, so a reused row keeps no old text; only the colour may stay, as the name is
 * then empty.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { FishUnitUI } from './Fish.ui';

interface TopPlace {
  readonly name: string;
  readonly score: number;
  readonly color: string;
}

/** One of the first three places; nobody may hold it yet. */
export class FishUnit extends FishUnitUI {
  refreshData(place: TopPlace | undefined, index: number): void {
    this.lb_rank.text = String(index + 1);
    this.lb_xwyd.visible = !place;
    this.lb_name.text = place?.name ?? '';
    if (place) this.lb_name.color = place.color;
    this.lb_score.text = place ? GameUtil.numberShow(place.score) : '';
  }
}

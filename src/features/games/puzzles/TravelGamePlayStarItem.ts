import type { Point } from '../../../engine';
import { GeomHelp } from '../../../gfx/GeomHelp';
import { TravelGamePlayStarItemUI } from './hall.ui';
import { BIG_STAR_RES, type StarRow, TravelGameHelp } from './TravelGameHelp';

/** A condition, and whether it is met. */
export class TravelGamePlayStarItem extends TravelGamePlayStarItemUI {
  refreshData({ desc, star, isFinish }: StarRow): void {
    this.lb_condition.text = desc;
    TravelGameHelp.updateStars(this.box_stars, star, BIG_STAR_RES, isFinish);
    for (const [index, picture] of this.box_stars.children.entries()) picture.visible = index < star;
  }

  /** The middle of its first star on the stage. */
  getFirstStarPos(): Point {
    return GeomHelp.middleOf(this.box_stars.children[0] ?? this);
  }
}

/*
 * Lists the floors that have a special award and scrolls to the one that matters now.
 */
import { UIHelp } from '../../../../framework/UIHelp';
import { view } from '../../../../framework/view';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { WanansiHelp } from './WanansiHelp';
import { WanansiYulanUI } from './WanansiYulan.ui';
import { WanansiYulanItem } from './WanansiYulanItem';

/** The special awards of all floors. */
export class WanansiYulan extends view(WanansiYulanUI) {
  override init(): void {
    super.init();
    const floors = WanansiHelp.specialFloors();
    UIHelp.fillList(this.ui.list_award, WanansiYulanItem, floors);
    this.ui.list_award.scrollTo(firstToSee(floors));
  }
}

/** The first award to claim, else the next one to reach. */
function firstToSee(floors: readonly number[]): number {
  // The result is a row, not a floor. With awards on 10, 20, 30 and 40, topId 25 and 10 claimed,
  // it is 1. With 20 claimed too it is 2, the number of cleared ones, which works as a row because
  // the floors rise.
  const { topId, special } = PBwanansi;
  const claimable = floors.findIndex((floor) => floor < topId && !special.includes(floor));
  return claimable >= 0 ? claimable : floors.filter((floor) => floor < topId).length;
}

/*
 * Shows the long ranking of the battle and the player's own row. The listener stands before
 * viewRank asks, so the answer can't be missed, and every later 1457 refills the list; without
 * myRank the own row is left as it was.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { EventRankRow } from '../../../ui/widgets/EventRankRow';
import { PBqlfgame } from './PBqlfgame';
import { BatLightRankUI } from './panels.ui';
import { placeOf, placesOf } from './places';

const PLACES = 100;

/** Who has done most so far. */
export class BatLightRank extends view(BatLightRankUI) {
  override init(): void {
    super.init();
    const own = this.ui.sp_my.addChild(new EventRankRow());
    this.hear(1457, ({ playerRanks, myRank }) => {
      UIHelp.fillList(this.ui.lst_cnt, EventRankRow, placesOf(playerRanks, PLACES, true));
      if (myRank) own.refreshData(placeOf(myRank, true));
    });
    PBqlfgame.viewRank();
  }
}

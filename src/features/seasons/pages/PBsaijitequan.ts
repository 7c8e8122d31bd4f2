import { PBrole } from '../../../core/data/PBrole';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5596, GC_5598 } from '../../../proto';

/** The week card and the month card of the season. */
export const PBsaijitequan = new (class PBsaijitequan extends Store {
  /** Server seconds at which a card ends; 0 when it was never bought. */
  weekCardTime = 0;
  monthCardTime = 0;
  /** The server has told of them; before, none is for sale. */
  isKnown = false;
  /** Today's present has been taken. */
  weekCardRew = false;
  monthCardRew = false;

  readonly ask = request(5596);
  readonly reqAward = request(5597, 'type');

  NDGC_5596({ weekCardTime, weekCardRew, monthCardTime, monthCardRew }: GC_5596): void {
    Object.assign(this, { weekCardTime, weekCardRew, monthCardTime, monthCardRew, isKnown: true });
  }

  /** What the cards add to other rewards, in percent. */
  NDGC_5598({ seasonPrivAddPer }: GC_5598): void {
    if (PBrole.rBInfo) PBrole.rBInfo.seasonPrivAddPer = seasonPrivAddPer;
  }
})();

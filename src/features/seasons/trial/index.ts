// The season's trial with its hall of three seats, and the orders of the second season.
import { addOpeners } from '../../../core/data/registry/openers';
import { SysId } from '../../../defs/SysId';
import { feature } from '../../../framework/feature';
import { whenFetched } from '../../../framework/whenFetched';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { readyChests } from '../../../ui/widgets/Chests';
import { hasOrderNews } from './orders';
import { PBsaiji2shilian } from './PBsaiji2shilian';
import { PBsaijishilian } from './PBsaijishilian';
import { starChests } from './trialRows';

const SECOND = 2;
/**
 * Shared by both entries for the orders, so their dots can't differ. The count is 1 or 0, however
 * many orders are ready.
 */
const orderDot = { after: [5851, 5853, 5854], count: () => Number(hasOrderNews()) } as const;

feature({
  stores: [PBsaijishilian, PBsaiji2shilian],
  entered: () => {
    // The orders belong to the second season, so in other seasons nothing is asked.
    if (PBsaiji.season.id === SECOND) PBsaiji2shilian.askEnter();
  },
  newDay: () => {
    // Asked again at the change of day, since which orders are open depends on the days.
    if (PBsaiji.season.id === SECOND) PBsaiji2shilian.askEnter();
  },
  dots: {
    [SysId.JUNZHU_MILING]: orderDot,
    [SysId.SAIJI2_ORDERS]: orderDot,
    [SysId.SAIJI_SHILIAN]: {
      after: [4671, 4673, 4675],
      // Boxes count in the hall alone. starChests() is called anew each time and so follows the
      // present season.
      count: () => (PBsaijishilian.isHall ? readyChests(starChests()).length : 0),
    },
  },
});

const openers = {
  /** Asks for the trial; the answer opens it. */
  SaijiShiLianAsk: () => PBsaijishilian.askEnter(),
  // The window's code is imported when it is first opened and not with the feature itself.
  SaijiShiLian_open: () => whenFetched(import('./SaijiShilianMain'), (code) => code.SaijiShilianMain.create()),
  SaijiShiLian2Show: () => whenFetched(import('./SaijiShiLian2'), (code) => code.SaijiShiLian2.create()),
};

/**
 * Adds these names to the type of the common openers; as the type is taken from the object, a new
 * opener needs no second entry here.
 */
declare module '../../../core/data/registry/openers' {
  interface Openers extends TrialOpeners {}
}
type TrialOpeners = typeof openers;
addOpeners(openers);

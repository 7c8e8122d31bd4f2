/*
 * Puts together a seven-day event from its parts, which share one state per player. Talks to the
 * bear raise `point`, which the chests read as their value, while nights, wishes and packs keep
 * lists of their own.
 */
import { SysId } from '../../../../../src/defs/SysId';
import { sampleEvent } from '../../../kits/events/frame';
import { packs } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { ranking } from '../../../kits/events/kindsRanks';
import { bear, nights, wishes } from './pages';

const places = ranking({
  ask: 4515,
  prizes: 'newyear_rank',
  places: 10,
  least: 1,
  best: 300,
  // The score changes its name on the way out: a holder with `charmCnt` 40 is told with `point`
  // 40.
  place: ({ charmCnt: point, ...holder }) => ({ ...holder, point }),
});

/** Thirty-seven lamps more than there are windows. */
export const spring = sampleEvent({
  name: 'NewYear',
  system: SysId.ACTIVITY_NEWYEAR_SYS,
  days: 7,
  ask: 4511,
  state: { dayRew: [], pointRew: [], point: 0, use: 0, wishList: [], giftList: [] },
  parts: [
    nights,
    bear,
    chests({
      table: 'newyear_point',
      claim: 4514,
      idField: 'target',
      taken: 'pointRew',
      value: 'point',
      answer: ({ pointRew }) => ({ pointRew }),
    }),
    wishes,
    places,
    packs({ table: 'xnlibao', list: 'giftList', claim: 4518, tells: 4518, as: 'oneGift', fields: ['buy', 'obtain'] }),
  ],
});

// New Year's Eve: a lamp for those who aren't home yet.

import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { event } from '../../../kits/events/event';
import { days } from '../../../kits/kinds/days';
import { canDraw } from '../../../kits/kinds/kit/DrawBar';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { type Holder, ranks } from '../../../kits/kinds/ranks';
import type { NewYearRank } from '../../../proto';
import { idsOf, rows, setting } from '../../../ui/widgets/rows';
import { PBnewyear as store } from './PBnewyear';
import { hasSiegeNews } from './siege';
import { picksOf, wishDraws, wishIds } from './wishes';

const NIGHTS = rows('meirihaoli');
/**
 * However many rows the table has, only the first seven become nights.
 */
const WEEK = 7;
const CRACKER = '111_3008615';

/**
 * Gives back a function, so the check is made when somebody asks and not once at load, when a
 * system may still be closed.
 */
const isOpen = (system: SysId) => () => SysOpenMng.gInst().checkOpenSys(system, false);
/**
 * A holder carries its score as `charmCnt`, so `point` moves there and the rest passes on
 * unchanged.
 */
const holderOf = ({ point, ...place }: NewYearRank): Holder => ({ ...place, charmCnt: point });

/** The server names the days on which the player came; others before the last of them are missed. */
function dayOf(day: number) {
  // Say day 1 has state 1 and day 3 has state 0, with no other records. Then day 1 is taken, day 3
  // is ready, day 2 is missed because a later day is there, and day 4 is still to come. Before any
  // info has arrived, all days are still to come.
  const reached = store.info?.dayRew ?? [];
  const record = reached.find((one) => one.day === day);
  if (record) return record.state > 0 ? 'taken' : 'ready';
  return reached.some((one) => one.day > day) ? 'missed' : 'later';
}

// The pages use system ids as their own ids, and each but the ranking is listed only while its
// system is open.
event({
  name: 'NewYear',
  folder: 'newyear',
  system: SysId.ACTIVITY_NEWYEAR_SYS,
  store,
  opener: 'NewYearNetShow',
  texts: 'newyear',
  rules: 75,
  pages: [
    days(
      { name: 'NewYearLogin', id: SysId.ACTIVITY_NY_LOGIN, tab: '守岁', isListed: isOpen(SysId.ACTIVITY_NY_LOGIN) },
      { ...NIGHTS, ids: () => idsOf(NIGHTS).slice(0, WEEK), state: dayOf, claim: store.reqDailyRew, touch: 'takes' },
    ),
    {
      name: 'NewYearTuWei',
      id: SysId.ACTIVITY_NY_TUWEI,
      tab: '劝熊',
      sign: 'paw',
      red: hasSiegeNews,
      isListed: isOpen(SysId.ACTIVITY_NY_TUWEI),
      // The page's code is loaded when the page is first made. Later calls get the same module
      // again.
      make: async () => new (await import('./SiegePage')).SiegePage(),
    },
    {
      name: 'NewYearLuck',
      id: SysId.ACTIVITY_NY_LUCK,
      tab: '心愿',
      sign: 'firework',
      bar: CRACKER,
      // Two things give the red mark: a draw that can be made, or a wish with picks still to be
      // taken.
      red: () => canDraw(wishDraws) || wishIds().some((id) => picksOf(id) > 0),
      isListed: isOpen(SysId.ACTIVITY_NY_LUCK),
      make: async () => new (await import('./WishPage')).WishPage(),
    },
    ranks(
      { name: 'NewYearRank', id: SysId.ACTIVITY_NY_RANK },
      {
        ...rows('newyear_rank'),
        places: () => Number(setting('newyear_cont', 7)),
        // No place in this ranking asks for a least score.
        least: () => 0,
        ask: store.repRank,
        // The ranking doesn't come with `info` but with message 4515, so this stays null until
        // that has arrived, even when the rest of the event is there.
        holders: () => store.ranking?.rankList.map(holderOf) ?? null,
        own: () => (store.ranking?.myRank ? holderOf(store.ranking.myRank) : null),
        unranked: () => Lang.v('newyear', 'zwsb'),
      },
    ),
    packs(
      {
        name: 'NewYearLiBao',
        id: SysId.ACTIVITY_NY_LIBAO,
        tab: '年货',
        bar: CRACKER,
        isListed: isOpen(SysId.ACTIVITY_NY_LIBAO),
      },
      {
        ...rows('xnlibao'),
        weights: [1, 10, 100],
        sortsOnce: true,
        freeRepeats: true,
        tellsSurplus: true,
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBao,
      },
    ),
  ],
});

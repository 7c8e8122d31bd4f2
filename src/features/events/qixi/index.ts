// The seventh night of the seventh month: a field of flowers below the bridge of magpies.

import { PBrole } from '../../../core/data/PBrole';
import { Lang } from '../../../core/text/Lang';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { flowerButton } from '../../../kits/kinds/flowers';
import type { DrawCount } from '../../../kits/kinds/kit/Draws';
import { DRAW_TYPES } from '../../../kits/kinds/kit/Draws';
import { milestones } from '../../../kits/kinds/milestones';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { bandsOf, ranks } from '../../../kits/kinds/ranks';
import { wheel } from '../../../kits/kinds/wheel';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { numberOf, rows, setting } from '../../../ui/widgets/rows';
import { hasFieldNews } from './field';
import { PBact230822 as store } from './PBact230822';

/**
 * The second argument maps a name used in code to a column: rare is read from zhenxi.
 */
const PRIZES = rows('qx_lottery', { rare: 'zhenxi' });
const PLACES = rows('qx_rank');
/** What friends give each other. */
const flower = () => setting('qx_const', 7);
/**
 * These are ids in qx_const, not prices: ten draws cost what setting 2 holds, and fifty what
 * setting 19 holds.
 */
const COSTS: Readonly<Record<DrawCount, number>> = { 1: 1, 10: 2, 50: 19 };

// All five pages share one store. Settings and store values sit behind functions, so they are read
// when a page asks for them and not while this module loads, when the store may still have no
// info.
event({
  name: 'Act230822',
  folder: 'act2308/act230822',
  system: SysId.ACT_QIXI,
  store,
  opener: 'QiXiShow_SUI',
  texts: 'act2308',
  rules: 120,
  rewardsCloseAtOnce: true,
  pages: [
    {
      name: 'Act230822FuLi',
      id: 100,
      tab: '花田',
      sign: 'flower',
      bar: '111_3008733',
      red: hasFieldNews,
      // The page is imported only when it is made. Its red dot comes from the field helpers
      // instead, so it works before the page has been loaded.
      make: async () => new (await import('./FieldPage')).FieldPage(),
    },
    wheel(
      { name: 'Act230822Circle', id: 200, bar: '111_3008731' },
      {
        store,
        prizes: PRIZES,
        cost: (count) => setting('qx_const', COSTS[count]),
        // Sends the position of the count in DRAW_TYPES, not the count itself. A count missing
        // from that list would go out as -1.
        draw: (count) => store.reqXunBao(DRAW_TYPES.indexOf(count)),
        free: () => (store.info?.freeCnt ?? 0) > 0,
        short: 'asks',
        question: Uncheck.ACT_230822_ZP,
        answer: 5776,
        won: () => store.drawn,
        gauge: () => ({
          value: store.info?.blessValue ?? 0,
          full: Number(setting('qx_const', 15)),
          gives: setting('qx_const', 16),
        }),
      },
    ),
    ranks(
      { name: 'Act230822Rank', id: 400, bar: flower },
      {
        ...PLACES,
        // Heroines and heroes get different presents.
        get columns() {
          // A getter looks up the chosen figure when the column is read; a plain property would be
          // fixed while the module loads. It stands after the spread so that it wins over columns
          // from there.
          return { reward: PBrole.getXiaKe() === RoleHelp.manId ? 'reward' : 'reward2' };
        },
        places: () => Number(setting('qx_const', 5)),
        // Finds the row whose band holds the rank and reads the least score from it. A rank
        // outside the bands falls back to row 0.
        least: (rank) => numberOf(PLACES, bandsOf(PLACES).rowOf(rank) ?? 0, 'tiaojian'),
        ask: store.reqRank,
        holders: () => store.holders,
        own: () => store.own,
        score: 'charm',
        button: flowerButton({
          item: flower,
          line: () => setting('qx_const', 6),
          friends: () => store.friends,
          records: () => store.records,
          askFriends: store.reqFriends,
          askRecords: store.reqGiftLog,
          give: store.reqZengSong,
          // A missing info counts as no news.
          hasNews: () => (store.info?.giftRecRed ?? 0) > 0,
          seen: () => store.recordsSeen(),
          answers: [5778, 5780, 5781, 5782],
        }),
      },
    ),
    packs(
      { name: 'Act230822LiBao', id: 300, bar: flower },
      {
        ...rows('qx_mllb'),
        hasSign: true,
        isDaily: true,
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBao,
      },
    ),
    milestones(
      { name: 'Act230822XunBao', id: 500, tab: '心意', bar: flower },
      {
        ...rows('qx_xbjl', { point: 'meiliID', reward: 'mlreward' }),
        text: '心意满{0}',
        now: () => Lang.v('act2308', 'dqmlz') + (store.info?.charmCnt ?? 0),
        best: () => setting('qx_const', 12),
        // The same total as in the line of text above, but as a bare number to compare with the
        // points of the steps.
        value: () => store.info?.charmCnt ?? 0,
        taken: () => store.steps,
        claim: store.reqXunBaoAward,
      },
    ),
  ],
});

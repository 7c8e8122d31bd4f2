// The lantern road has been lit for a year: whoever tends a lantern gets a bowl of noodles.

import { PBrole } from '../../../core/data/PBrole';
import { AttrId, Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { calendar } from '../../../kits/kinds/calendar';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { bandsOf, ranks } from '../../../kits/kinds/ranks';
import { isInDays, shop } from '../../../kits/kinds/shop';
import { usualWheel, wheel } from '../../../kits/kinds/wheel';
import { CommonHelp } from '../../../state/CommonHelp';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { canTurn } from './bowls';
import { bundle } from './bundle';
import { hasActiveGift } from './lottery';
import { PBact231123 as store } from './PBact231123';

/**
 * The second argument gives a column another name: whoever reads rare gets ifrare.
 */
const PRIZES = rows('zn_turntable', { rare: 'ifrare' });
const GOODS = rows('zn_shop', { limit: 'num' });
const RANKS = rows('zn_rank');
const LANTERN = '111_3008771';
const TICKET = '111_3008772';

/** Some goods belong to seasons, and a few of those only to the time between them. */
function isOffered(id: number): boolean {
  // Before the first info the season is 0 and counts as not running.
  const { seasonId = 0, inSeason = false } = store.info ?? {};
  // 0 sets no further condition. With 4, the goods are offered only while seasonId is 4 and
  // inSeason is false; once that season runs they are hidden, even if saiji lists 4. The level
  // check borrows isInDays, with the player's level in the place of a day.
  const between = numberOf(GOODS, id, 'xiaoqishu');
  return (
    textOf(GOODS, id, 'saiji').split('_').map(Number).includes(seasonId) &&
    isInDays(textOf(GOODS, id, 'level'), Number(PBrole.getParaById(AttrId.Lv))) &&
    (between === 0 || (between === seasonId && !inSeason))
  );
}

// Loading this module registers the event. Tables and store are mostly handed over as functions,
// so that a page reads the values of the moment and not those at load time.
event({
  name: 'Act231123',
  folder: 'act2311/act231123',
  system: SysId.ACT_ZHOU_NIAN,
  store,
  opener: 'zhouNianShow_UI',
  texts: 'act2311',
  rules: 149,
  hub: 'zn_home',
  hubLights: { place: [4_001_331], opens: 4_001_333, ways: [4_001_332, 4_001_335] },
  pages: [
    {
      name: 'Act231123FanPai',
      id: 100,
      tab: '三碗面',
      sign: 'inn',
      red: canTurn,
      // The page's code is loaded only when the page is made.
      make: async () => new (await import('./BowlPage')).BowlPage(),
      beside: [
        {
          name: 'Act231123DaJiang',
          id: 200,
          tab: '对号',
          sign: 'lantern',
          red: hasActiveGift,
          make: async () => new (await import('./NumberPage')).NumberPage(),
        },
      ],
    },
    bundle({ name: 'Act231123HeLi', id: 200, tab: '一年合礼' }),
    calendar(
      { name: 'Act231123FuYun', id: 300, tab: '灯历' },
      {
        ...rows('zn_luck'),
        // The constant decides which rows are shown and in which order: "3_1_2" gives 3, 1, 2.
        ids: () => setting('zn_const', 11).split('_').map(Number),
        // Day 0 stands until the store has info.
        today: () => store.info?.actDay ?? 0,
      },
    ),
    wheel(
      { name: 'Act231123Circle', id: 400, bar: LANTERN, tab: '万灯盘' },
      {
        ...usualWheel(store, 'zn_const', { cost: 3, full: 4 }),
        prizes: PRIZES,
        short: 'asks',
        question: Uncheck.ACT_231123_ZP,
        answer: 5986,
      },
    ),
    packs(
      { name: 'Act231123LiBao', id: 500, bar: LANTERN, tab: '周年包袱' },
      {
        ...rows('zn_pack'),
        hasSign: true,
        isDaily: true,
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBaoRew,
      },
    ),
    shop(
      { name: 'Act231123Shop', id: 600, bar: TICKET, tab: '福券铺' },
      {
        ...GOODS,
        needsPrice: true,
        // GOODS has limit pointing at the column num. The plain rows of the same table reach the
        // column that is itself called limit, which names an item. Reading it through GOODS would
        // mix up the two.
        isKept: (id) => textOf(rows(GOODS.table), id, 'limit') !== '',
        ids: () => idsOf(GOODS).filter(isOffered),
        // Goods without an entry in shopInfo leave bought undefined. Ownership doesn't depend on
        // that entry: it is looked up among the player's items.
        record: (id) => ({
          bought: store.find('shopInfo', id)?.cnt,
          isOwned: CommonHelp.checkHasItem(textOf(rows(GOODS.table), id, 'limit')),
        }),
        buy: store.reqBuyShop,
        answers: [5988],
      },
    ),
    ranks(
      { name: 'Act231123Rank', id: 700, tab: '添灯榜' },
      {
        ...RANKS,
        places: () => Number(setting('zn_const', 5)),
        // One row covers a band of ranks, so the rank is first turned into its row; a rank outside
        // all bands falls back to row 0.
        least: (rank) => numberOf(RANKS, bandsOf(RANKS).rowOf(rank) ?? 0, 'tiaojian'),
        ask: store.reqRank,
        // A function, because the store's list may change with a later answer; a plain value would
        // stay as it was at load time.
        holders: () => store.holders,
        own: () => store.own,
      },
    ),
  ],
});

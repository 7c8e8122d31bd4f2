// The temple fair: eight schools, and one who draws the lots.

import { PBrole } from '../../../core/data/PBrole';
import { Uncheck } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { calendar } from '../../../kits/kinds/calendar';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { ranks } from '../../../kits/kinds/ranks';
import { seats } from '../../../kits/kinds/seats';
import { idsIn, shop } from '../../../kits/kinds/shop';
import { wheel } from '../../../kits/kinds/wheel';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { fairDays } from './fairDays';
import { PBact230725 as store } from './PBact230725';

const PRIZES = rows('jnh_lottery', { rare: 'ifrare' });
const GOODS = rows('jnh_shop', { limit: 'num' });
const TOKEN = '111_3008716';

/**
 * 0 until the store has its info, which is before the first day.
 */
const today = () => store.info?.activityDay ?? 0;
/**
 * Gives back a function, so the setting is read and split when a page asks and not while this
 * module loads. The parts stay strings: "a,b,c" split at "," gives three of them.
 */
const settings = (row: number, separator: string) => () => setting('jnh_const', row).split(separator);

event({
  name: 'Act230725',
  folder: 'act2307/act230725',
  system: SysId.ACT_JIA_NIAN_HUA,
  store,
  opener: 'JianNianHua_SUI',
  texts: 'act2307',
  rules: 118,
  pages: [
    {
      name: 'Act230725Fuli',
      id: 100,
      tab: '日签',
      sign: 'calendar',
      // One present that is ready and free, on any day, is enough. A missed visit that has to be
      // paid for is not red.
      red: () => fairDays().some(({ presents }) => presents.some(({ isRed }) => isRed)),
      make: async () => new (await import('./Act230725Fuli')).Act230725Fuli(),
    },
    calendar({ name: 'Act230725FuYun', id: 200, sign: 'scroll' }, { ...rows('jnh_luck'), today }),
    seats(
      { name: 'Act230725HKLiBao', id: 300, bar: '105_0' },
      {
        ...rows('jnh_feedback'),
        names: ['后排长凳', '前排茶座', '台边雅座'],
        prices: settings(4, ','),
        values: settings(5, '_'),
        // The seat that was bought; 0 stands for none, and also for a store without info.
        bought: () => store.info?.feedbackType ?? 0,
        today,
        claimed: () => store.info?.feedbackClaimedDay ?? 0,
        buy: store.reqBuyHKLibao,
        claim: store.reqHKLibao,
      },
    ),
    wheel(
      { name: 'Act230725Circle', id: 400, bar: TOKEN },
      {
        store,
        many: [10],
        prizes: {
          ...PRIZES,
          // The wheel shows one pool at a time: at `poolLevel` 2 only rows with level 2 remain.
          // Without info it is the first pool. It is a function because the level can change while
          // the event is open.
          ids: () => idsOf(PRIZES).filter((id) => numberOf(PRIZES, id, 'level') === (store.info?.poolLevel ?? 1)),
        },
        // One row holds the price of a single draw and another that of ten. Any count but 1 gets
        // the second price, so a new entry in `many` would need a row of its own.
        cost: (count) => setting('jnh_const', count === 1 ? 7 : 8),
        free: () => (store.info?.freeCnt ?? 0) > 0,
        // The server is told the sort of draw and not the count: 0 for one, 1 for ten.
        draw: (count) => store.reqXuBao(count === 1 ? 0 : 1),
        short: 'asks',
        question: Uncheck.ACT_230725_ZP,
        answer: 5747,
        // Reads what the handler of 5747 stored, so it is right only after that answer. Ids and
        // items keep the same order, and a prize that was won twice stands in both twice.
        won: () => ({
          ids: store.rewIds,
          items: store.rewIds.map((id) => textOf(PRIZES, id, 'reward')).join(','),
        }),
        // The value comes from the server with each draw, the full mark from the settings.
        gauge: () => ({ value: store.info?.blessValue ?? 0, full: Number(setting('jnh_const', 9)) }),
      },
    ),
    packs(
      { name: 'Act230725LiBao', id: 500, bar: TOKEN },
      {
        ...rows('jnh_pack'),
        isDaily: true,
        // Looked up by id at each call, so a put into `giftList` shows at the next draw of the
        // page.
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.reqLiBaoRew,
      },
    ),
    shop(
      { name: 'Act230725Shop', id: 600, bar: '111_3008715' },
      {
        ...GOODS,
        // The player's level is read at each call, so goods follow when it rises.
        ids: () => idsIn(GOODS, 'level', PBrole.getLV()),
        // Goods without a record give undefined. With one, the store's `cnt` and `isOwn` are
        // renamed to what the shop reads.
        record: (id) => {
          const item = store.find('shopInfo', id);
          return item && { bought: item.cnt, isOwned: item.isOwn };
        },
        // Any number but 0 in the column marks the goods as daily.
        isDaily: (id) => numberOf(GOODS, id, 'Refresh') !== 0,
        buy: store.reqBuyShop,
        needsPrice: true,
        answers: [5749],
      },
    ),
    ranks(
      { name: 'Act230725Rank', id: 700 },
      {
        ...rows('jnh_rank'),
        // How many places the ranking has and the least it takes to enter are settings, turned
        // into numbers here.
        places: () => Number(setting('jnh_const', 11)),
        least: () => Number(setting('jnh_const', 10)),
        ask: store.reqRank,
        // Null means that no ranking has come yet, which differs from a ranking with an empty
        // list.
        holders: () => store.ranking?.rankList ?? null,
        own: () => store.ranking?.myRank,
      },
    ),
  ],
});

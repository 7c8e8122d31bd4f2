// The foxes lend fire and want a story for it.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { eventRunner } from '../../../kits/games/runner/runners';
import { runner } from '../../../kits/kinds/game';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { idsIn, shop } from '../../../kits/kinds/shop';
import { usualWheel, wheel } from '../../../kits/kinds/wheel';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { hasFireNews } from './fires';
import { PBact231007 as store } from './PBact231007';

/**
 * The second argument gives a column of the table the name that the page kinds use: `rare` is read
 * from `zhenxi`.
 */
const PRIZES = rows('fqlottery', { rare: 'zhenxi' });
const GOODS = rows('fqshop', { price: 'score' });
const BUNDLES = rows('fqgift');
const FIRST_POOL = 1;

/**
 * Before the info has come the first pool counts, so the wheel has prizes to show.
 */
const pool = () => store.info?.jiangChi ?? FIRST_POOL;

event({
  name: 'Act231007',
  folder: 'act2310/act231007',
  system: SysId.ACT_QING_QIU,
  store,
  opener: 'QingqiuShow_SUI',
  texts: 'act2310',
  rules: 141,
  // Read when the bar is wanted, not while this module loads.
  bars: () => setting('fqcont', 20),
  rewardsCloseAtOnce: true,
  pages: [
    runner(
      { name: 'Act231007PaoKu', id: 100 },
      {
        run: () => ({
          ...eventRunner('fq', 'res/act2310/act231007', [1000007, 1000008]),
          startMark: 'res/room/light.png',
        }),
        // The setting is the limit and `num` is taken from it: a limit of 5 with 2 used leaves 3.
        // Without info nothing is left, so the limit isn't offered before the count is known.
        left: () => (store.info ? Number(setting('fqcont', 16)) - store.info.num : 0),
        report: store.reqMinGame,
        chests: {
          ...rows('fqreward', { point: 'ljjf', reward: 'jl' }),
          value: () => store.info?.point ?? 0,
          taken: () => store.info?.gameRew ?? [],
          claim: store.reqMinGameAward,
        },
      },
    ),
    {
      name: 'Act231007Fuli',
      id: 200,
      tab: '火影',
      sign: 'fire',
      red: hasFireNews,
      // The page is imported when it is made; `hasFireNews` comes from `fires`, so the red dot
      // works without the page's code.
      make: async () => new (await import('./FirePage')).FirePage(),
    },
    wheel(
      { name: 'Act231007Circle', id: 300 },
      {
        ...usualWheel(store, 'fqcont', { cost: 11, full: 13, gives: 14 }),
        prizes: { ...PRIZES, ids: () => idsOf(PRIZES).filter((id) => numberOf(PRIZES, id, 'jiangchi') === pool()) },
        short: 'buys',
        // The price is a function for the same reason as the bars.
        price: () => setting('fqcont', 17),
        isQuiet: true,
        answer: 5924,
        chests: {
          ...rows('fqtime'),
          // A getter, because the reward column follows the pool: `reward` for the first,
          // `reward2` for any other. A plain object would keep the pool known at load time, and so
          // would spreading this one into another object.
          get columns() {
            return { point: 'time', reward: pool() === FIRST_POOL ? 'reward' : 'reward2' };
          },
          // Chests open by the number of draws, and `drawRew` tells which are taken. Both come
          // from the store, so a reply to a draw or a claim moves them.
          value: () => store.info?.drawNum ?? 0,
          taken: () => store.info?.drawRew ?? [],
          claim: store.reqCircleRew,
        },
      },
    ),
    packs(
      { name: 'Act231007LiBao', id: 400 },
      {
        ...BUNDLES,
        // A pack can belong to several seasons: "3_4" shows it in season 3 and in season 4.
        // Comparing whole numbers keeps season 1 from matching "11".
        ids: () =>
          idsOf(BUNDLES).filter((id) =>
            textOf(BUNDLES, id, 'saiji')
              .split('_')
              .map(Number)
              .includes(store.info?.seasonId ?? 0),
          ),
        isDaily: true,
        record: (id) => boughtPack(store.find('gift', id)),
        claim: store.reqLiBaoRew,
      },
    ),
    shop(
      { name: 'Act231007Shop', id: 500 },
      {
        ...GOODS,
        needsPrice: true,
        // Kept are the goods whose `limitbuy` is exactly 1.
        isKept: (id) => numberOf(GOODS, id, 'limitbuy') === 1,
        // The goods depend on `actOpenDay`, not on the `actDay` that the fires go by; without info
        // it counts as 0.
        ids: () => idsIn(GOODS, 'kfts', store.info?.actOpenDay ?? 0),
        record: (id) => {
          const item = store.find('shop', id);
          // Goods without an entry in the store give undefined; with one, `isOwned` is told apart
          // from the number bought.
          return item && { bought: item.num, isOwned: item.exist };
        },
        buy: store.reqBuyShop,
        answers: [5926],
      },
    ),
  ],
});

// Old swords lose their owners; one more time in the fire, and they choose another.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { isRenewed, rows } from '../../../ui/widgets/rows';
import { canForge, costText, stageList } from './forging';
import { PBshenbingdz as store } from './PBshenbingdz';

/**
 * The purse and the shop's `points` share this string, so the bar shows the same points that the
 * shop reckons with.
 */
const POINTS = '66666666_0';

/** What the stage's fire eats, and the points of the forge. */
const purse = () => `${costText().split('_').slice(0, 2).join('_')},${POINTS}`;

// The pages share one store, and whatever depends on the stage is handed over as a function. The
// store has no info while this module loads, so a value read here at once would stay that of stage
// 0.
event({
  name: 'ShenbingdzAct',
  folder: 'activityshenbingdz',
  system: SysId.ACTIVITY_SHENBING,
  runs: 'listed',
  store,
  texts: 'actsbremark',
  rules: 57,
  tabs: 'systems',
  // Without info the stage counts as 0, so the event isn't ready until a reply has brought a stage
  // above that.
  isReady: () => (store.info?.stage ?? 0) > 0,
  pages: [
    {
      name: 'ShenbingDuanzao',
      id: SysId.ACTIVITY_SB_DUANZAO,
      store,
      tab: '锻剑',
      sign: 'hammer',
      bar: purse,
      red: canForge,
      // The page's code is imported when the page is first made, not together with this list of
      // events.
      make: async () => new (await import('./ForgePage')).ForgePage(),
    },
    tasks(
      { name: 'ShenbingTask', id: SysId.ACTIVITY_SB_TASK, store, bar: purse, tab: '捡剑' },
      {
        ...rows('artifactactivitytask'),
        isDaily: isRenewed('artifactactivitytask'),
        movesAtOnce: true,
        // The list of tasks comes from the store's info and not from the table; before the info is
        // there, it is empty.
        ids: () => (store.info?.missions ?? []).map(({ id }) => id),
        record: (id) => toldTask(store.find('missions', id)),
        claim: store.reqTask,
      },
    ),
    packs(
      { name: 'ShenbingHelpPage', id: SysId.ACTIVITY_SB_HELP, store, bar: purse, tab: '炭筐' },
      {
        ...rows('artifactactivityrecharge'),
        isDaily: isRenewed('artifactactivityrecharge'),
        columns: { mingc: 'desc', jiangl: 'reward', xiangou: 'num', chongzid: 'payID' },
        // A column that reads "4_5" gives the packs 4 and 5, an empty one gives none.
        ids: () => stageList('RechargeId'),
        hasSign: true,
        record: (id) => {
          // A pack the store doesn't know stays undefined and isn't turned into one bought 0
          // times.
          const pack = store.find('SbGifts', id);
          return pack && { bought: pack.buy, taken: pack.get };
        },
        claim: store.reqPack,
      },
    ),
    shop(
      { name: 'ShenbingShop', id: SysId.ACTIVITY_SB_SHOP, store, tab: '铁铺', bar: purse },
      {
        ...rows('artifactactivityshop', { price: 'payID', limit: 'num' }),
        points: POINTS,
        needsPrice: true,
        ids: () => stageList('GoodsId'),
        // Goods that were never bought have no entry in `goodsBuys`, so `bought` is undefined for
        // them, as it is before the info has come.
        record: (id) => ({ bought: store.info?.goodsBuys.find(({ key }) => key === id)?.value }),
        buy: store.reqBuy,
        answers: [4455],
      },
    ),
  ],
});

// The first lantern of the year, lit in the snow.

import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { event } from '../../../kits/events/event';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { rows } from '../../../ui/widgets/rows';
import { canBreakEgg } from './eggPrice';
import { PByuandan as store } from './PByuandan';

const POUCH = '111_3008610';
const STARS = '180_0';

/**
 * Gives back a function, so the system is checked whenever a page is asked whether it is listed,
 * not once when the event is registered.
 */
const isOpen = (system: SysId) => () => SysOpenMng.gInst().checkOpenSys(system, false);

// All four pages share one store. Its point field, for one, is written both by the answer to a
// blow and by the answer to a purchase, so a change to one answer can touch another page.
event({
  name: 'YuanDan',
  folder: 'yuandan',
  system: SysId.ACTIVITY_YD_SYS,
  store,
  texts: 'yuandan',
  rules: 68,
  tabs: 'systems',
  pages: [
    {
      name: 'YuanDanFuDai',
      id: SysId.ACTIVITY_YD_FUDAI,
      store,
      tab: '福袋',
      sign: 'bag',
      bar: POUCH,
      // True just while stage is 0; NDGC_4472 patches the stage once the bag is taken.
      red: () => store.hasBag(),
      isListed: isOpen(SysId.ACTIVITY_YD_FUDAI),
      // The page's module is loaded when make runs, so registering the event doesn't pull it in.
      make: async () => new (await import('./LuckyBag')).LuckyBag(),
    },
    {
      name: 'YuanDanJinDan',
      id: SysId.ACTIVITY_YD_JINDAN,
      store,
      tab: '盐蛋',
      sign: 'hammer',
      bar: POUCH,
      red: canBreakEgg,
      isListed: isOpen(SysId.ACTIVITY_YD_JINDAN),
      make: async () => new (await import('./EggPage')).EggPage(),
    },
    shop(
      { name: 'YuanDanShop', id: SysId.ACTIVITY_YD_SHOP, store, bar: STARS, isListed: isOpen(SysId.ACTIVITY_YD_SHOP) },
      {
        ...rows('yuandsd', { price: 'payID', limit: 'num' }),
        points: STARS,
        needsPrice: true,
        // A ware without an entry gives undefined here. The entry comes from NDGC_4477, which puts
        // it into the same list.
        record: (id) => ({ bought: store.find('shop', id)?.num }),
        buy: store.reqBuy,
        answers: [4477],
      },
    ),
    packs(
      {
        name: 'YuanDanLiBao',
        id: SysId.ACTIVITY_YD_LIBAO,
        store,
        bar: POUCH,
        isListed: isOpen(SysId.ACTIVITY_YD_LIBAO),
      },
      {
        ...rows('yuandlibao'),
        weights: [1, 10, 100],
        sortsOnce: true,
        freeRepeats: true,
        tellsSurplus: true,
        record: (id) => boughtPack(store.find('giftBuy', id)),
        claim: store.reqGift,
      },
    ),
  ],
});

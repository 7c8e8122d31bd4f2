// The first full moon: a street of lanterns, and riddles on them.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { rows } from '../../../ui/widgets/rows';
import { lampsInHand } from './lamps';
import { PBact230102 as store } from './PBact230102';
import { riddlesLeft } from './riddles';

event({
  name: 'Act230102',
  folder: 'act2301/act230102',
  system: SysId.ACT_YUANXIAO23,
  store,
  opener: 'YuanXiao2023_SUI',
  texts: 'act2301',
  rules: 73,
  keepForBattle: false,
  pages: [
    {
      name: 'Act230102HuaDeng',
      id: 1,
      tab: '点灯',
      sign: 'lantern',
      bar: '111_3008622',
      // The same count that `light` checks in LampPage, so the dot shows exactly when a touch can
      // light something.
      red: () => lampsInHand() > 0,
      // The page is imported when it is made, so registering the event doesn't load it.
      make: async () => new (await import('./LampPage')).LampPage(),
    },
    {
      name: 'Act230102CaiMi',
      id: 100,
      tab: '猜谜',
      sign: 'puzzle',
      // A `guessId` of 0 means no riddle waits; the count is then 0 and the dot stays away.
      red: () => riddlesLeft() > 0,
      make: async () => new (await import('./RiddlePage')).RiddlePage(),
    },
    packs(
      { name: 'Act230102LiBao', id: 200 },
      {
        ...rows('lanternre', { mingc: 'desc', xiangou: 'limit', chongzid: 'RechargeID' }),
        // The record comes from `giftList`, which the answer to `store.libao` updates under the
        // same id.
        record: (id) => boughtPack(store.find('giftList', id)),
        claim: store.libao,
      },
    ),
    shop(
      { name: 'Act230102Shop', id: 300, bar: '111_3008626' },
      {
        ...rows('lanternshop', { price: 'payID' }),
        needsPrice: true,
        // Goods that were never exchanged have no record, and `bought` is then undefined.
        record: (id) => ({ bought: store.find('exchangeList', id)?.buyCnt }),
        buy: store.duihuan,
        answers: [2624],
      },
    ),
  ],
});

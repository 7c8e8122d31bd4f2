// Six cards face down, some of them golden.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { readyChests } from '../../../ui/widgets/Chests';
import { presents } from './cards';
import { PBgoldfp as store } from './PBgoldfp';

event({
  name: 'GoldFanPai',
  folder: 'goldfp',
  system: SysId.GOLD_FP,
  store,
  texts: 'goldfp',
  rules: 303,
  pages: [
    {
      name: 'GoldFanPaiPage',
      id: 1,
      tab: '翻牌',
      sign: 'cards',
      bar: '105_0',
      // Lights up while flopCnt is above 0 or a present is ready to claim; without data the count
      // is 0.
      red: () => (store.info?.flopCnt ?? 0) > 0 || readyChests(presents).length > 0,
      // The view's code is loaded only when the page is made.
      make: async () => new (await import('./GoldFanPai')).GoldFanPai(),
    },
  ],
});

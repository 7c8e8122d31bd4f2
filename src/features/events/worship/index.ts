// After the graves are swept there is always something left to say; the kites take it along.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { dayState, days } from '../../../kits/kinds/days';
import { packs } from '../../../kits/kinds/packs';
import { rows } from '../../../ui/widgets/rows';
import { PBact230321 as store } from './PBact230321';
import { hasMaterial, pools } from './pools';

event({
  name: 'Act230321',
  folder: 'act2303/act230321',
  system: SysId.ACT_QINGMING,
  store,
  opener: 'Qingming2023_SUI',
  texts: 'act2303',
  rules: 92,
  pages: [
    {
      name: 'Act230321Create',
      id: 1,
      tab: '放鸢',
      sign: 'kite',
      bar: '111_3008654',
      // Red as soon as one pool has the material for one kite. Without info there are no pools,
      // and some() gives false.
      red: () => pools().some(hasMaterial),
      // Imported when the page is made, so registering the event doesn't load the page's code.
      make: async () => new (await import('./KitePage')).KitePage(),
    },
    days(
      { name: 'Act230321Login', id: 2, tab: '拾鸢' },
      {
        ...rows('worshipsign', { reward: 'sign' }),
        // Until the store has info, day 0 and an empty list take its place, so the state can be
        // asked for at any time.
        state: (day) => dayState(day, store.info?.loginDay ?? 0, store.info?.receivedLogin ?? []),
        claim: store.askLingqu,
        touch: 'asks',
        glows: true,
      },
    ),
    packs(
      { name: 'Act230321Libao', id: 3 },
      {
        ...rows('worshipgift', { mingc: 'desc', jiangl: 'reward', xiangou: 'limit', chongzid: 'id' }),
        // Puts buy and receive under the names that the packs page reads. When no gift has this
        // id, the empty result of find() is passed on.
        record: (id) => {
          const pack = store.find('gifts', id);
          return pack && { bought: pack.buy, taken: pack.receive };
        },
        claim: store.askGift,
      },
    ),
  ],
});

// Nine herbs on a hill in spring, and a doctor who scolds.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { keptPacks, packs } from '../../../kits/kinds/packs';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { numberOf, rows } from '../../../ui/widgets/rows';
import { hasBoardNews, rewardColumn } from './board';
import { PBact230316 as store } from './PBact230316';

/**
 * The name on the left is what code asks for, the one on the right is the column of the table:
 * `xiangou` is read from `xg`.
 */
const PACKS = rows('zm_libao', { xiangou: 'xg', chongzid: 'recharge' });

event({
  name: 'Act230316',
  folder: 'act2303/act230316',
  system: SysId.ACT_ZHOUMO,
  store,
  opener: 'ZhouMo2023_SUI',
  texts: 'act2303',
  rules: 93,
  keepForBattle: false,
  pages: [
    {
      name: 'Act230316Card',
      id: 1,
      tab: '草牌',
      sign: 'cards',
      bar: '105_0,111_3008653',
      red: hasBoardNews,
      // The page's code is imported when the page is made, so listing the event here does not load
      // it.
      make: async () => new (await import('./CardPage')).CardPage(),
    },
    tasks(
      { name: 'Act230316Task', id: 2 },
      {
        ...rows('zm_renwu', { degree: 'jd', system: 'jump', reward: 'reward1' }),
        sortsOnce: true,
        asksOnReturn: store.ask,
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.getTaskReward,
      },
    ),
    packs(
      { name: 'Act230316Bag', id: 3 },
      {
        ...rows(PACKS.table),
        // A getter, because the reward column follows `qishu` in the store: 3 gives `reward3`, and
        // a store without info gives `reward1`. A plain property would keep whatever was true when
        // this module loaded, and so would a spread copy of this object.
        get columns() {
          return { ...PACKS.columns, mingc: 'desc', jiangl: rewardColumn() };
        },
        ...keptPacks(PACKS, (id) => {
          // A pack without a record gives undefined, not a count. Otherwise the limit less what
          // was bought is left: 3 - 1 = 2.
          const pack = store.find('gifts', id);
          return pack && { status: pack.status, left: numberOf(PACKS, id, 'xiangou') - pack.buyCount };
        }),
        claim: store.getBagReward,
      },
    ),
  ],
});

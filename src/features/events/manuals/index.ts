// After the rains the temple opens its boxes and lays the books in the sun.

import { TableMng } from '../../../core/data/TableMng';
import { Claim } from '../../../defs/Claim';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { milestones } from '../../../kits/kinds/milestones';
import { packs } from '../../../kits/kinds/packs';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { isRenewed, rows } from '../../../ui/widgets/rows';
import { PBshengong as store } from './PBshengong';
import { hasKeys, periodIds } from './period';
import { targets } from './targets';

/**
 * Kept apart because the table name is needed again below, for the renewal and for the limit.
 */
const PACKS = rows('skillactivityrecharge', { mingc: 'desc', jiangl: 'reward', xiangou: 'num', chongzid: 'payID' });

event({
  name: 'ShenGong',
  folder: 'shengong',
  system: SysId.SHEN_GONG_XIAN_SHI,
  runs: 'daily',
  store,
  texts: 'shengong',
  rules: 51,
  pages: [
    {
      name: 'ShenGongXS',
      id: 0,
      tab: '书箱',
      sign: 'book',
      bar: '111_3008780',
      red: hasKeys,
      store,
      // Loaded when the page is first made, not with the registration.
      make: async () => new (await import('./BoxPage')).BoxPage(),
    },
    tasks(
      { name: 'ShenGongTaskView', id: 1, tab: '翻书', store },
      {
        ...rows('skillactivitytask'),
        isDaily: isRenewed('skillactivitytask'),
        // Asked through a function, since the ids belong to a period and not to the whole table.
        ids: () => periodIds('taskId'),
        isCapped: true,
        weights: [1, 100, 1000],
        // The answer 1653 marks the task in `tasks` as claimed, and this lookup then finds it so.
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.reqGetTask,
      },
    ),
    packs(
      { name: 'ShenGongDaLi', id: 2, tab: '经匣', store },
      {
        ...PACKS,
        isDaily: isRenewed(PACKS.table),
        ids: () => periodIds('RechargeId'),
        weights: [1, 100, 1000],
        hasSign: true,
        record: (id) => {
          // A pack without a record counts as never bought and with nothing to fetch.
          const { buyCnt = 0, canGet = false } = store.find('gifts', id) ?? {};
          const limit = TableMng.v_n(PACKS.table, id, 'num');
          // A negative limit never sells out. With a limit of 2 the pack is sold at the second
          // purchase.
          const isSold = limit >= 0 && buyCnt >= limit;
          // What can be fetched goes before what is sold: with limit 1, one bought and `canGet`
          // true the pack is ready. The answer 1655 sets `canGet` to false and keeps the count at
          // 1, and the same pack is done.
          return { bought: buyCnt, state: canGet ? Claim.ready : isSold ? Claim.done : Claim.open };
        },
        claim: store.reqGetGift,
      },
    ),
    milestones({ name: 'ShenGongTarget', id: 3, tab: '书签', sign: 'openBook', store }, targets),
  ],
});

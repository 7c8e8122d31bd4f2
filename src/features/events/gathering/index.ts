// Old friends meet again at the ferry.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { keptPacks, packs } from '../../../kits/kinds/packs';
import { taskState, tasks } from '../../../kits/kinds/tasks';
import { rows } from '../../../ui/widgets/rows';
import { PBact230222 as store } from './PBact230222';

/**
 * Both the page and `keptPacks` need these rows, so they are named once and the two can't read
 * different columns.
 */
const PACKS = rows('chongjugift', { mingc: 'desc', jiangl: 'reward', xiangou: 'xg', chongzid: 'recharge' });

// Two pages on one store. Each finds its entries there by id and sends its own claim.
event({
  name: 'Act230222',
  folder: 'act2302/act230222',
  system: SysId.ACT_CJWL230222,
  store,
  texts: 'act2307',
  rules: 304,
  keepForBattle: false,
  pages: [
    tasks(
      { name: 'Act230222Task', id: 1 },
      {
        ...rows('chongjutask', { degree: 'jd', system: 'jump' }),
        doneLast: true,
        sortsOnce: true,
        asksOnReturn: store.ask,
        // An id without an entry gives undefined. Otherwise the number in `status` goes through
        // `taskState`, and the rewards are those of the store's task, not of the table.
        record: (id) => {
          const task = store.find('tasks', id);
          return task && { progress: task.progress, state: taskState(task.status), rewards: task.reward };
        },
        claim: store.reqTaskAward,
      },
    ),
    packs(
      { name: 'Act230222Bag', id: 2 },
      {
        ...PACKS,
        ...keptPacks(PACKS, (id) => {
          // `count` is passed on as what is left, not as what was bought.
          const pack = store.find('gifts', id);
          return pack && { status: pack.status, left: pack.count };
        }),
        claim: store.reqBagAward,
      },
    ),
  ],
});

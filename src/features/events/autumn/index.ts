// The golden autumn: letters for the geese.

import { SysId } from '../../../defs/GameEnum';
import { event } from '../../../ui/events/event';
import { packs } from '../../../ui/kinds/packs';
import { idsOf, textOf } from '../../../ui/kinds/rows';
import { isInDays, shop } from '../../../ui/kinds/shop';
import { taskState, tasks } from '../../../ui/kinds/tasks';
import { PBact230907 as store } from './PBact230907';

const GOODS = { table: 'jqshop', columns: { price: 'score' } };
/** Before the first answer. */
const SECOND_DAY = 2;

const today = () => store.info?.openSerDay ?? SECOND_DAY;

event({
  name: 'Act230907',
  folder: 'act2309/act230907',
  system: SysId.ACT_JINQIU,
  store,
  opener: 'JinQiuShow_SUI',
  texts: 'act2309',
  rules: 122,
  rewardsCloseAtOnce: true,
  pages: [
    shop(
      { name: 'Act230907Shop', id: 300, bar: '111_3008746' },
      {
        ...GOODS,
        ids: () => idsOf(GOODS).filter((id) => isInDays(textOf(GOODS, id, 'kfts'), today())),
        record: (id) => {
          const item = store.find('shopItems', id);
          return item && { bought: item.num, isOwned: item.exist };
        },
        buy: store.reqBuyShop,
        answers: [5878],
      },
    ),
    tasks(
      { name: 'Act230907Task', id: 400 },
      {
        table: 'jqtask',
        record: (id) => {
          const task = store.find('tasks', id);
          return task && { progress: task.progress, state: taskState(task.status) };
        },
        claim: store.reqTaskAward,
      },
    ),
    packs(
      { name: 'Act230907LiBao', id: 500, bar: '111_3008746' },
      {
        table: 'jqgift',
        isDaily: true,
        record: (id) => {
          const pack = store.find('giftList', id);
          return pack && { bought: pack.buyCnt, taken: pack.getCnt };
        },
        claim: store.reqLiBao,
      },
    ),
  ],
});

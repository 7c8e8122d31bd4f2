// The golden autumn: letters for the geese.

import { SysId, Uncheck } from '../../../defs/GameEnum';
import { event } from '../../../ui/events/event';
import { DRAW_TYPES, multiplied } from '../../../ui/kinds/kit/Draws';
import { packs } from '../../../ui/kinds/packs';
import { idsOf, numberOf, setting, textOf } from '../../../ui/widgets/rows';
import { isInDays, shop } from '../../../ui/kinds/shop';
import { taskState, tasks } from '../../../ui/kinds/tasks';
import { wheel } from '../../../ui/kinds/wheel';
import { PBact230907 as store } from './PBact230907';

const PRIZES = { table: 'jqlottery' };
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
    wheel(
      { name: 'Act230907Circle', id: 200, bar: '111_3008745' },
      {
        store,
        cells: () =>
          idsOf(PRIZES).map((id) => ({
            id,
            item: textOf(PRIZES, id, 'reward'),
            isRare: numberOf(PRIZES, id, 'zhenxi') > 0,
          })),
        cost: (count) => multiplied(setting('jqcont', 11), count),
        draw: (count) => store.reqXunBao(DRAW_TYPES.indexOf(count)),
        short: 'offers',
        price: () => setting('jqcont', 17),
        question: Uncheck.ACT_230907_ZP,
        answer: 5873,
        won: () => store.drawn,
        gauge: () => ({
          value: store.info?.blessValue ?? 0,
          full: Number(setting('jqcont', 13)),
          gives: setting('jqcont', 14),
        }),
      },
    ),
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

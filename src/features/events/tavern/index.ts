// Stones for bowls, and bowls on credit, while the arrows stick in the roof.

import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { archery } from '../../../kits/kinds/archery';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { shop } from '../../../kits/kinds/shop';
import { tasks, toldTask } from '../../../kits/kinds/tasks';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { canDrink } from './drinks';
import { menu } from './menu';
import { PBact231010 as store } from './PBact231010';
import { bowlSteps, hasStoneNews, stonesLeft, turnsLeft } from './stones';

/**
 * The shop kind takes its limit from the column num; the table's own column limit is read
 * separately by the shop page below.
 */
const GOODS = rows('jhxy_shop', { limit: 'num' });
const SNACKS = rows('jhxy_gift');
const CHORES = rows('jhxy_task');

/** The stone itself is seen to fly. */
const DUST = 4_000_055;

const number = (row: number) => Number(setting('jhxy_const', row));
/** What bowls are paid with, and what snacks cost. */
const coin = () => setting('jhxy_const', 5);
/**
 * Taken from the first good, which presumes that the others are paid for with the same thing.
 */
const chip = () => textOf(GOODS, 1, 'price');

event({
  name: 'Act231010',
  folder: 'act2310/act231010',
  system: SysId.ACT_XIAO_YAO,
  store,
  texts: 'act2310',
  rules: 148,
  keepForBattle: false,
  pages: [
    archery(
      { name: 'Act231010Fuli', id: 100, tab: '掷石', red: hasStoneNews },
      {
        // A function, so the settings are read when the rules are asked for and not while this
        // module loads.
        rules: () => ({
          sweep: [-540, -242, 80],
          flight: number(1),
          tremor: number(2),
          push: number(3),
          throwsStones: true,
          effects: { flight: DUST },
        }),
        start: '掷石子',
        again: '再来一轮',
        levels: 'jhxy_level',
        names: 'jhxy_bobao',
        left: stonesLeft,
        restarts: turnsLeft,
        points: () => store.info?.turnShotScore ?? 0,
        shoot: store.reqSheJian,
        restart: store.reqCleanSJ,
        answers: [5952, 5953],
        chests: bowlSteps,
      },
    ),
    {
      name: 'Act231010Create',
      id: 200,
      tab: '畅饮',
      sign: 'wine',
      bar: () => `${chip()},${coin()}`,
      red: canDrink,
      // The page's code is loaded when it is first made; later calls reuse the module but get an
      // instance of their own.
      make: async () => new (await import('./DrinkPage')).DrinkPage(),
    },
    tasks(
      { name: 'Act231010Task', id: 400, bar: coin },
      {
        ...CHORES,
        // The list holds the tasks the server sent, not the rows of the table, and is empty before
        // the info.
        ids: () => (store.info?.tasks ?? []).map(({ id }) => id),
        isDaily: (id) => numberOf(CHORES, id, 'Refresh') === 1,
        movesAtOnce: true,
        record: (id) => toldTask(store.find('tasks', id)),
        claim: store.reqTaskRew,
      },
    ),
    shop(
      { name: 'Act231010Shop', id: 300, bar: chip },
      {
        ...GOODS,
        needsPrice: true,
        record: (id) => {
          const item = store.find('shopItems', id);
          // rows is asked anew without the mapping in GOODS, so limit means the table's own
          // column. A good is owned when it exists and that limit is 1; a row not yet sent gives
          // undefined.
          return item && { bought: item.num, isOwned: item.exist && numberOf(rows(GOODS.table), id, 'limit') === 1 };
        },
        buy: store.reqBuyShop,
        answers: [5958],
      },
    ),
    packs(
      { name: 'Act231010Libao', id: 500, bar: coin },
      {
        ...SNACKS,
        hasSign: true,
        // menu gives 0 or 2, so a snack with saiji 0 is sold in the seasons below 2, and one with
        // saiji 2 from the second season on.
        ids: () => idsOf(SNACKS).filter((id) => numberOf(SNACKS, id, 'saiji') === menu()),
        record: (id) => boughtPack(store.find('gifts', id)),
        claim: store.reqLiBaoRew,
      },
    ),
  ],
});

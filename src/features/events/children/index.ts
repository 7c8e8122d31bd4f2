// Children's day: everybody presses a hand into the wet mud.

import { Lang } from '../../../core/text/Lang';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { game } from '../../../kits/kinds/game';
import { boughtPack, packs } from '../../../kits/kinds/packs';
import { pictures } from '../../../kits/kinds/pictures';
import { isInDays, shop } from '../../../kits/kinds/shop';
import { taskPopup } from '../../../kits/kinds/taskPopup';
import { dayTask } from '../../../kits/kinds/tasks';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230601 as store } from './PBact230601';

/**
 * Pieces are numbered from 1 to 12, as the server numbers them in `activePintu`.
 */
const PIECES = 12;
/**
 * The columns of the first way to sell. `VARIANTS` replaces them for goods that the server sells
 * otherwise.
 */
const GOODS = rows('juneshop', { price: 'payID', limit: 'num' });
const PACKS = rows('junepackage');
const TASKS = rows('junetask');
/** The other two ways in which the server may sell something. */
const VARIANTS = [
  { reward: 'replace', price: 'price', limit: 'replacenum' },
  { reward: 'replace2', price: 'price2', limit: 'replacenum2' },
] as const;

/**
 * Takes the table first and the id later, so the result fits straight into a filter. The day is
 * read at each call and is 0 while there is no info.
 */
const isOffered = (table: string) => (id: number) =>
  isInDays(textOf(rows(table), id, 'kfts'), store.info?.openSerDay ?? 0);

/**
 * Built once and handed to the pictures page below, where it is the way to earn tokens.
 */
const tasks = taskPopup(store, {
  ...TASKS,
  // The second argument is true while the task's day is still to come: on day 2 for a task that
  // opens on day 3.
  record: (id) => dayTask(store.find('tasks', id), (store.info?.activityDay ?? 0) < numberOf(TASKS, id, 'open')),
  claim: store.reqTaskRew,
});

const layerOf = (id: number): number => numberOf(GOODS, id, 'layer');
const offered = () => idsOf(GOODS).filter(isOffered('juneshop'));
/** The layers in which something was bought. */
const openedBy = () => (store.info?.shop ?? []).filter(({ num }) => num > 0).map(({ id }) => layerOf(id));

/** Only the layer that comes next tells how it goes on. */
function hintOf(layer: number): string {
  // The leading 0 matters when nothing was bought: the highest layer is then 0 and the next one 1.
  // After purchases in layers 1 and 2 it is 3.
  const isNext = layer === Math.max(0, ...openedBy()) + 1;
  // The last row on offer is taken for the last layer, so the table has to list its layers in
  // rising order. That layer has no hint, as nothing comes after it.
  return isNext && layer < layerOf(offered().at(-1) ?? 0) ? Lang.v('act2306', 'unluckask') : '';
}

event({
  name: 'Act230601',
  folder: 'act2306/act230601',
  system: SysId.ACT_CHILDRENS,
  store,
  opener: 'Childs2023_SUI',
  texts: 'act2306',
  rules: 103,
  pages: [
    game(
      { name: 'Act230601Fuli', id: 100, tab: '地鼠', sign: 'target' },
      {
        // The game is imported only when it is to be played, and what comes back is a function
        // that makes a new game for each round.
        load: async () => {
          const { MoleGame } = await import('./moles/MoleGame');
          return (parent, done) => new MoleGame(parent, done);
        },
        left: () => store.info?.gameTime ?? 0,
        report: store.reqMinGameRew,
        result: async (score, answer) => (await import('./moles/MoleResult')).MoleResult.create(score, answer),
        music: () => setting('junecont', 22),
        waits: 'thing_waiting_moles_900x970.png',
      },
    ),
    pictures(
      { name: 'Act230601Pintu', id: 200 },
      {
        // Index 0 becomes piece 1. Without info the wall is complete in number, but no piece is
        // lit.
        pieces: () =>
          Array.from({ length: PIECES }, (_, index) => ({
            id: index + 1,
            has: store.info?.activePintu.includes(index + 1) ?? false,
          })),
        chests: {
          ...rows('junepoint'),
          // Chests are earned by the number of pieces that are lit, whichever they are.
          value: () => store.info?.activePintu.length ?? 0,
          taken: () => store.info?.pintuRewardSet ?? [],
          claim: store.reqCardRew,
        },
        token: { item: () => setting('junecont', 1), light: store.reqActCard, earn: tasks },
      },
    ),
    packs(
      { name: 'Act230601LiBao', id: 300 },
      {
        ...PACKS,
        // A pack outside its days drops out of the list altogether.
        ids: () => idsOf(PACKS).filter(isOffered('junepackage')),
        record: (id) => boughtPack(store.find('gifts', id)),
        claim: store.reqGetLiBao,
      },
    ),
    shop(
      { name: 'Act230601Shop', id: 400, bar: '111_3008707' },
      {
        ...GOODS,
        ids: offered,
        // There is always a record here; `bought` is undefined for goods that the store does not
        // know.
        record: (id) => ({ bought: store.find('shop', id)?.num }),
        // `replace` counts from 1: 1 picks the first variant and 2 the second. With 0 or no record
        // the index is -1, which gives undefined, and the columns of `GOODS` stay.
        columnsOf: (id) => VARIANTS[(store.find('shop', id)?.replace ?? 0) - 1],
        layers: {
          of: layerOf,
          // The first layer is open from the start. Layer 3 asks for a purchase in layer 2 itself;
          // one in layer 1 does not open it.
          isLocked: (layer) => layer > 1 && !openedBy().includes(layer - 1),
          refusal: () => Lang.v('act2306', 'unluckask1'),
          hint: hintOf,
        },
        buy: store.reqShopDH,
        answers: [5646],
      },
    ),
  ],
});

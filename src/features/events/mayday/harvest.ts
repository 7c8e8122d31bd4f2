import { taskPopup } from '../../../kits/kinds/taskPopup';
import { dayTask } from '../../../kits/kinds/tasks';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { type Chests, readyChests } from '../../../ui/widgets/Chests';
import { idsOf, numberOf, rows, setting, textOf } from '../../../ui/widgets/rows';
import { PBact230501 as store } from './PBact230501';

const TASKS = rows('maytask');
const RUNS = rows('mayrun');

/** The corners of the twelve fields, x and y in turn. They lie in four slanting rows and don't overlap. */
export const FIELDS: readonly (readonly number[])[] = [
  [144, 206, 0, 285, 119, 357, 259, 269],
  [299, 110, 162, 186, 275, 256, 408, 173],
  [454, 8, 318, 91, 436, 173, 560, 77],
  [284, 286, 152, 370, 268, 441, 395, 354],
  [436, 192, 299, 267, 412, 343, 544, 256],
  [589, 91, 462, 173, 576, 244, 699, 161],
  [424, 376, 284, 454, 404, 522, 535, 437],
  [576, 276, 439, 352, 554, 416, 684, 341],
  [732, 174, 598, 256, 711, 326, 837, 244],
  [554, 466, 425, 540, 542, 609, 662, 522],
  [711, 352, 579, 437, 691, 512, 819, 430],
  [866, 267, 735, 339, 851, 412, 977, 326],
];

// ---- fields ----

export const isCut = (field: number): boolean => store.info?.havedharvest.includes(field) ?? false;

/** What cuts one field. */
export const tool = () => ItemCreateHelp.createItemByString(setting('maycont', 1));

export function toolsInHand(): number {
  const { type, id } = tool();
  return CommonHelp.getItemOrPropNum(type, id);
}

export const granary: Chests = {
  ...rows('maypoint'),
  value: () => store.info?.harvestTimes ?? 0,
  taken: () => store.info?.harvestRewardSet ?? [],
  claim: store.reqPionReward,
};

export const errands = taskPopup(store, {
  ...TASKS,
  record: (id) => dayTask(store.find('tasks', id), (store.info?.activityDay ?? 0) < numberOf(TASKS, id, 'open')),
  claim: store.reqWiYiTask,
});

export const hasFieldNews = (): boolean =>
  readyChests(granary).length > 0 || errands.red() || (toolsInHand() > 0 && granary.value() < FIELDS.length);

// ---- the run ----

/** How many ears of wheat a score is worth: each band of scores has a price of its own. */
export function earsFor(score: number): number {
  return idsOf(RUNS).reduce((ears, id) => {
    const [low = 0, high = 0] = textOf(RUNS, id, 'range').split('_').map(Number);
    const price = numberOf(RUNS, id, 'bili');
    return price > 0 ? ears + Math.max(0, Math.ceil((Math.min(score, high) - low) / price)) : ears;
  }, 0);
}

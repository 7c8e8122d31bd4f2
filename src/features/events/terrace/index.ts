// One fire, eighteen villages, and a dance in nine steps.

import { Claim } from '../../../defs/Claim';
import { SysId } from '../../../defs/SysId';
import { event } from '../../../kits/events/event';
import { DRAW_TYPES, multiplied } from '../../../kits/kinds/kit/Draws';
import { pictures } from '../../../kits/kinds/pictures';
import { isInDays } from '../../../kits/kinds/shop';
import { taskPopup } from '../../../kits/kinds/taskPopup';
import { taskState } from '../../../kits/kinds/tasks';
import { wheel } from '../../../kits/kinds/wheel';
import { RewardTip } from '../../../ui/widgets/RewardTip';
import { idsOf, numberOf, rows, setting } from '../../../ui/widgets/rows';
import { PBtage as store } from './PBtage';

/**
 * The same handle is spread into the wheel's prizes and passed to idsOf and numberOf there, so the
 * ids can be narrowed by level.
 */
const PRIZES = rows('jhtg_lottery', { rare: 'ifrare' });
const STEPS = rows('jhtg_puzzle');
const CHORES = rows('jhtg_task');

/** "1_3|111_3000014_1,4_7|…": what a full fire gives on which days. */
function bestToday(): string {
  // Without info from the server the day counts as the first.
  const day = store.info?.startDay ?? 1;
  // With day 5 the example above is cut at the comma into the spans 1_3 and 4_7; what stands
  // before the bar goes to isInDays, and the first span that holds the day wins.
  const entry = setting('jhtg_const', 4)
    .split(',')
    .find((part) => isInDays(part.split('|')[0]!, day));
  return entry?.split('|')[1] ?? '';
}

/**
 * This has to stand before the event call, which reads it into the token while the module loads.
 */
const earn = taskPopup(store, {
  ...CHORES,
  // A row of the table for which the store has no task is left out of the popup.
  ids: () => idsOf(CHORES).filter((id) => store.find('tasks', id)),
  asksOnReturn: store.ask,
  movesAtOnce: true,
  record: (id) => {
    const task = store.find('tasks', id);
    if (!task) return undefined;
    const { progress, status, unlockTime } = task;
    // An unlock time above 0 outranks the status, so such a task reads as locked whatever its
    // status says.
    return { progress, unlockTime, state: unlockTime > 0 ? Claim.locked : taskState(status) };
  },
  claim: store.reqTaGeImageTask,
});

event({
  name: 'ActTaGe',
  folder: 'acttage',
  system: SysId.ACT_TA_GE,
  store,
  opener: 'ActTaGeShow',
  texts: 'acttage',
  rules: 147,
  keepForBattle: false,
  pages: [
    pictures(
      { name: 'ActTaGeImage', id: 1 },
      {
        // A piece counts as owned when its id is in puzzleSite; before the info arrives none is.
        pieces: () => idsOf(STEPS).map((id) => ({ id, has: store.info?.puzzleSite.includes(id) ?? false })),
        chests: {
          ...rows('jhtg_point'),
          value: () => store.info?.puzzleNum ?? 0,
          taken: () => store.info?.puzzleRew ?? [],
          claim: store.reqTaGeImageAward,
          bar: 'plain',
        },
        token: {
          item: () => setting('jhtg_const', 1),
          held: () => store.info?.pieces ?? 0,
          light: store.reqTaGeImage,
          effects: { waits: 4_001_302, lights: 4_001_303 },
          earn,
        },
      },
    ),
    wheel(
      { name: 'ActTaGeCircle', id: 2, bar: '105_0,111_3008807' },
      {
        store,
        prizes: {
          ...PRIZES,
          // Replaces the ids that came with the spread, so it must stay below it. Prizes whose
          // level equals qishu remain, and 1 stands in while there is no info.
          ids: () => idsOf(PRIZES).filter((id) => numberOf(PRIZES, id, 'level') === (store.info?.qishu ?? 1)),
        },
        // The setting is multiplied by the number of draws here, while the price further down
        // takes its third part: a setting of 111_7_5 would give 105_0_5.
        cost: (count) => multiplied(setting('jhtg_const', 2), count),
        // The server gets the position of the count within DRAW_TYPES, not the count; one that is
        // not listed would be sent as -1.
        draw: (count) => store.reqTaGeCircle(DRAW_TYPES.indexOf(count)),
        short: 'buys',
        // The count of the price is also what a missing one costs in ingots.
        price: () => `105_0_${setting('jhtg_const', 2).split('_')[2]}`,
        isQuiet: true,
        answer: 1736,
        best: () => RewardTip.create(bestToday()),
        won: () => store.drawn,
        marksFull: true,
        gauge: () => ({
          value: store.info?.blessValue ?? 0,
          full: Number(setting('jhtg_const', 3)),
          gives: bestToday(),
        }),
      },
    ),
  ],
});

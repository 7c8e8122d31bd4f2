/*
 * Sets up a seven-day event in which tasks, steps, chests and a wheel share one state. A step pays
 * with stones from the bag and raises `puzzleNum`, which the chests measure. The wheel keeps its
 * gauge in `blessValue`.
 */
import { SysId } from '../../../../../src/defs/SysId';
import type { TaGeTask } from '../../../../../src/proto/gen/types';
import { sampleEvent } from '../../../kits/events/frame';
import { tasks, wheel } from '../../../kits/events/kinds';
import { chests } from '../../../kits/events/kindsDays';
import { countStones, openTasks, steps } from './pages';

/** One fire, and nobody who sings in tune. */
export const terrace = sampleEvent({
  name: 'ActTaGe',
  system: SysId.ACT_TA_GE,
  days: 7,
  ask: 1732,
  dayIn: ['startDay'],
  // An `unlockTime` of 0 stands for a task that is open, the same value that `openTasks` writes
  // once the time has passed.
  state: ({ server }) => ({
    startDay: 1,
    qishu: 1,
    blessValue: 0,
    pieces: 0,
    puzzleNum: 0,
    puzzleSite: [],
    puzzleRew: [],
    tasks: server.idsOf('jhtg_task').map((id): TaGeTask => ({ id, status: 0, progress: 0, unlockTime: 0 })),
  }),
  parts: [
    steps,
    chests({
      table: 'jhtg_point',
      claim: 1734,
      taken: 'puzzleRew',
      value: 'puzzleNum',
      answer: ({ puzzleRew }) => ({ puzzleRew }),
    }),
    tasks({
      table: 'jhtg_task',
      list: 'tasks',
      claim: 1735,
      tells: 1732,
      opens: 'open',
      // The stones are counted when the answer is made, which also brings `state.pieces` up to
      // date in case the task's reward held some.
      claimed: (state, { id }, player) => ({ id, pieces: countStones(player, state) }),
    }),
    openTasks,
    wheel({
      table: 'jhtg_lottery',
      draw: 1736,
      cost: '111_3008807_5',
      price: '105_0_5',
      rare: 'ifrare',
      gauge: { field: 'blessValue', full: 200, gives: '111_3000014_1' },
      // The ids are copied into a new array for the answer, and the gauge goes along with its
      // current value.
      answer: (rewardId, rew, { blessValue }) => ({ rewardId: [...rewardId], rew, blessValue }),
    }),
  ],
});

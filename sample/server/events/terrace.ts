/*
 * Defines a seven-day event in which pieces earned by tasks pay for the sites of a puzzle.
 * Claiming a task adds pieces to the state, taking a site spends them and raises puzzleNum, and
 * the chests are measured by that number. A wheel with its own cost and gauge stands beside this
 * loop.
 */
import { SysId } from '../../../src/defs/SysId';
import type { TaGeTask } from '../../../src/proto/gen/types';
import { parseThings } from '../items';
import { type Part, sampleEvent } from './frame';
import { column, tasks, wheel } from './kinds';
import { chests } from './kindsDays';

/** What a task brings in stones beside its rewards. */
const STONES = 2;

/** Nine steps on the rock; each takes stones that remember feet. */
const steps: Part = ({ server, stateOf }) => {
  server.on(1733, (player, { site }) => {
    const state = stateOf(player);
    const puzzleSite = state.puzzleSite as number[];
    const [price] = parseThings(column(server, 'jhtg_const', 1, 'args'));
    const needs = price?.num ?? 0;
    // All refusals come before the first change, so a request turned down costs no pieces and
    // leaves the sites as they were.
    if (!server.row('jhtg_puzzle', site) || puzzleSite.includes(site) || Number(state.pieces) < needs) return;
    puzzleSite.push(site);
    // puzzleNum is taken from the list after the push, so it can't drift from the sites held, and
    // the chests read it from the state.
    const news = { puzzleSite, puzzleNum: puzzleSite.length, pieces: Number(state.pieces) - needs };
    Object.assign(state, news);
    player.send(1733, news);
  });
};

/** A task that has opened waits for nothing. */
const openTasks: Part = ({ server, prepare }) => {
  prepare((_player, state) => {
    // A time of 0 marks a task as open; one whose time still lies ahead keeps it until a later
    // prepare.
    for (const task of state.tasks as TaGeTask[]) if (task.unlockTime <= server.seconds()) task.unlockTime = 0;
  });
};

/** One fire, and nobody who sings in tune. */
export const terrace = sampleEvent({
  name: 'ActTaGe',
  system: SysId.ACT_TA_GE,
  days: 7,
  ask: 1732,
  dayIn: ['startDay'],
  // A player begins with 2 * 2 = 4 pieces and one untouched task for each row of jhtg_task.
  state: ({ server }) => ({
    startDay: 1,
    qishu: 1,
    blessValue: 0,
    pieces: STONES * 2,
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
      value: ({ puzzleNum }) => Number(puzzleNum),
      answer: ({ puzzleRew }) => ({ puzzleRew }),
    }),
    tasks({
      table: 'jhtg_task',
      list: 'tasks',
      claim: 1735,
      opens: 'open',
      // The pieces are added before the answer is built, so the client gets the new total: 4
      // becomes 6 after the first claim.
      claimed: (state, { id }) => {
        state.pieces = Number(state.pieces) + STONES;
        return { id, pieces: state.pieces };
      },
    }),
    openTasks,
    wheel({
      table: 'jhtg_lottery',
      draw: 1736,
      cost: '111_3008807_1',
      price: '105_0_1',
      rare: 'ifrare',
      gauge: { field: 'blessValue', full: 100, gives: '111_3000014_1' },
      answer: (rewardId, rew, { blessValue }) => ({ rewardId: [...rewardId], rew, blessValue }),
    }),
  ],
});

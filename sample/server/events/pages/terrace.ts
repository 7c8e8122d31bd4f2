/*
 * Lets a player pay pieces to take sites of a puzzle, and clears the waiting time of tasks that
 * are due whenever the state is prepared.
 */
import type { TaGeTask } from '../../../../src/proto/gen/types';
import { parseThings } from '../../items';
import type { Part } from '../frame';
import { column } from '../kinds';

/** Nine steps on the rock; each takes stones that remember feet. */
export const steps: Part = ({ server, stateOf }) => {
  server.on(1733, (player, { site }) => {
    const state = stateOf(player);
    const puzzleSite = state.puzzleSite as number[];
    const [price] = parseThings(column(server, 'jhtg_const', 1, 'args'));
    const needs = price?.num ?? 0;
    // An unknown site, one already taken or too few pieces ends the request without an answer,
    // before anything has changed; a missing price counts as 0.
    if (!server.row('jhtg_puzzle', site) || puzzleSite.includes(site) || Number(state.pieces) < needs) return;
    puzzleSite.push(site);
    const news = { puzzleSite, puzzleNum: puzzleSite.length, pieces: Number(state.pieces) - needs };
    Object.assign(state, news);
    player.send(1733, news);
  });
};

/** A task that has opened waits for nothing. */
export const openTasks: Part = ({ server, prepare }) => {
  prepare((_player, state) => {
    for (const task of state.tasks as TaGeTask[]) if (task.unlockTime <= server.seconds()) task.unlockTime = 0;
  });
};

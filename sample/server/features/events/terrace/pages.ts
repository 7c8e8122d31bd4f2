import { AttrId } from '../../../../../src/defs/GameEnum';
import type { TaGeTask } from '../../../../../src/proto/gen/types';
import type { Player } from '../../../core/Player';
import type { Part, State } from '../../../kits/events/frame';
import { column } from '../../../kits/events/kinds';
import { countOf, take } from '../../../state/bag';
import { parseThings } from '../../../state/items';

const STONE = 3008808;

/** Stones lie in the bag, and what is left of them there until the next fire. */
export function countStones(player: Player, state: State): number {
  const pieces = countOf(player, AttrId.Tool, STONE);
  state.pieces = pieces;
  return pieces;
}

/** Nine steps on the rock; each takes stones that remember feet. */
export const steps: Part = ({ server, stateOf, prepare }) => {
  prepare(countStones);
  server.on(1733, (player, { site }) => {
    const state = stateOf(player);
    const puzzleSite = state.puzzleSite as number[];
    if (!server.row('jhtg_puzzle', site) || puzzleSite.includes(site)) return;
    if (!take(player, parseThings(column(server, 'jhtg_const', 1, 'args')))) return;
    puzzleSite.push(site);
    state.puzzleNum = puzzleSite.length;
    player.send(1733, { puzzleSite, puzzleNum: puzzleSite.length, pieces: countStones(player, state) });
  });
};

/** A task that has opened waits for nothing. */
export const openTasks: Part = ({ server, prepare }) => {
  prepare((_player, state) => {
    for (const task of state.tasks as TaGeTask[]) if (task.unlockTime <= server.seconds()) task.unlockTime = 0;
  });
};

/*
 * Leads each role through numbered tasks from realm to realm. The state holds the realm and the
 * current task; requests show that task or finish it, and a breakthrough opens the next realm's
 * tasks.
 */
import { take } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { perPlayer } from './Player';

const BREAKTHROUGH = 6;
const ACCEPTED = 1;
const FINISHED = 2;

/** Tasks are numbered by the realm that they lead to: 11, 12 … for the first. */
const firstTask = (realm: number) => (realm + 1) * 10 + 1;

/** The realms of a role, and the tasks that lead to the next one. */
export function realm(server: GameServer): void {
  const stateOf = perPlayer((player) => {
    const reached = player.isVeteran ? 2 : 0;
    return { realm: reached, task: firstTask(reached) };
  });

  const tiaoJian = ({ task }: { task: number }) => {
    // A task number without a row means that there is nothing left to do.
    const isOpen = server.row('jingjrenwu', task) !== undefined;
    return isOpen
      ? { renWuId: task, nowRenWuState: ACCEPTED, needProcess: 1, nowProcess: 0 }
      : { renWuId: 0, nowRenWuState: FINISHED, needProcess: 0, nowProcess: 0 };
  };

  server.atLogin((player) => ({ jingJie: stateOf(player).realm }));

  server.on(5581, (player) => player.send(5581, { tiaoJian: tiaoJian(stateOf(player)) }));

  server.on(5582, (player, { renWuId }) => {
    const state = stateOf(player);
    const row = server.row('jingjrenwu', state.task);
    const isUp = Number(row?.type) === BREAKTHROUGH;
    // The payment is tried last, so a request for another task costs nothing.
    const isPaid = row && renWuId === state.task && (!isUp || take(player, parseThings(row.limit1 ?? '')));
    if (isPaid) state.task++;
    if (!isPaid || !isUp) {
      player.send(5582, { tiaoJian: tiaoJian(state) });
      return;
    }
    state.realm++;
    // Replaces the number counted up above: reaching realm 1 goes on with task 21.
    state.task = firstTask(state.realm);
    player.send(5584, { jingJie: state.realm, tiaoJian: tiaoJian(state) });
  });
}

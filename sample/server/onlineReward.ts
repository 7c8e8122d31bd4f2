import { give } from './bag';
import { perDay } from './days';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { atDawn } from './newDay';
import type { Player } from './Player';

const NO_END = -1;

/** Presents for the minutes a player stays online; each one starts the clock anew. */
export function onlineReward(server: GameServer): void {
  const stateOf = perDay(() => ({
    /** Seconds since the last present, up to the last login. */
    waited: 0,
    since: server.seconds(),
    taken: [] as number[],
  }));
  const waitedBy = (player: Player): number => {
    const { waited, since } = stateOf(player);
    return waited + server.seconds() - since;
  };

  server.atLogin((player) => {
    const state = stateOf(player);
    state.since = server.seconds();
    return { onlineRewardData: { endTime: NO_END, todayOnlineTimes: state.waited, getIds: state.taken } };
  });
  server.afterLogout((player) => {
    const state = stateOf(player);
    Object.assign(state, { waited: waitedBy(player), since: server.seconds() });
  });
  // Who stays over midnight begins to wait then.
  atDawn(server, stateOf);

  server.on(1037, (player, { id }) => {
    const state = stateOf(player);
    const reward = server.row('onlinejl', id);
    if (!reward || state.taken.includes(id) || waitedBy(player) < Number(reward.onlinetime)) return;
    state.taken.push(id);
    Object.assign(state, { waited: 0, since: server.seconds() });
    give(player, parseThings(reward.reward ?? ''));
    player.send(1037, { id });
  });
}

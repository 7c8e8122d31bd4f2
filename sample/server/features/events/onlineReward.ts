/*
 * Gives presents for time spent online, counted anew each day. A player's wait is what earlier
 * sessions left in waited plus the running session since its start. Login sets that start, logout
 * adds the session to the sum, and taking a present with 1037 sets both back.
 */
import { perDay, tomorrow } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';
import { leavesWithEach } from '../../kits/left';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';
import { atDawn } from '../../state/newDay';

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
    // Offline the clock stands still: 200 seconds from before and a login 50 seconds ago make 250.
    return waited + (player.connection ? server.seconds() - since : 0);
  };
  // An id that isn't in the table gives NaN, and no wait is as long as that, so it is refused.
  const isReached = (player: Player, id: number) =>
    !stateOf(player).taken.includes(id) && waitedBy(player) >= Number(server.row('onlinejl', id)?.onlinetime);
  const presentOf = (id: number) => parseThings(server.row('onlinejl', id)?.reward ?? '');

  leavesWithEach(server, tomorrow, '当天的添灯有礼', (player) => {
    // Only the first one not yet taken counts, because taking it would start the clock anew for
    // the rest.
    const next = server.idsOf('onlinejl').find((id) => !stateOf(player).taken.includes(id));
    return next !== undefined && isReached(player, next) ? presentOf(next) : [];
  });

  server.atLogin((player) => {
    const state = stateOf(player);
    // Otherwise the time offline would count as waiting.
    state.since = server.seconds();
    return { onlineRewardData: { endTime: NO_END, todayOnlineTimes: state.waited, getIds: state.taken } };
  });
  server.afterLogout((player) => {
    const state = stateOf(player);
    state.waited += server.seconds() - state.since;
  });
  // Who stays over midnight begins to wait then.
  atDawn(server, stateOf);

  server.on(1037, (player, { id }) => {
    if (!isReached(player, id)) return;
    const state = stateOf(player);
    state.taken.push(id);
    Object.assign(state, { waited: 0, since: server.seconds() });
    give(player, presentOf(id));
    player.send(1037, { id });
  });
}

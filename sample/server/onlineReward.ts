import { give } from './bag';
import { perDay } from './days';
import type { GameServer } from './GameServer';
import { parseThings } from './items';

const NO_END = -1;

/** Presents for the minutes a player stays online; each one starts the clock anew. */
export function onlineReward(server: GameServer): void {
  const stateOf = perDay(() => ({ since: server.seconds(), taken: [] as number[] }));

  server.atLogin((player) => {
    const { since, taken } = stateOf(player);
    return { onlineRewardData: { endTime: NO_END, todayOnlineTimes: server.seconds() - since, getIds: taken } };
  });

  server.on(1037, (player, { id }) => {
    const state = stateOf(player);
    const reward = server.row('onlinejl', id);
    const waited = server.seconds() - state.since;
    if (!reward || state.taken.includes(id) || waited < Number(reward.onlinetime)) return;
    state.taken.push(id);
    state.since = server.seconds();
    give(player, parseThings(reward.reward ?? ''));
    player.send(1037, { id });
  });
}

/*
 * Builds a five-day event from tasks and packs, whose lists are laid out for each player from two
 * tables. The builders only set the starting values; afterwards the parts work on the entries
 * under tasks and gifts.
 */
import { SysId } from '../../../../src/defs/SysId';
import type { Player } from '../../core/Player';
import { sampleEvent } from '../../kits/events/frame';
import { statusPacks, tasks } from '../../kits/events/kinds';

/** The first pack is free and waits from the start. */
const packsOf = ({ server }: Player) =>
  server.idsOf('chongjugift').map((id) => {
    // A missing cell counts as 0, so a pack without a recharge is free.
    const { reward = '', xg = '0', recharge = '0' } = server.row('chongjugift', id) ?? {};
    // count starts at the limit xg and is what the part below treats as left.
    return { id, reward, count: Number(xg), status: Number(recharge) > 0 ? 0 : 1 };
  });

const tasksOf = ({ server }: Player) =>
  server.idsOf('chongjutask').map((id) => ({
    id,
    progress: 0,
    status: 0,
    reward: server.row('chongjutask', id)?.reward ?? '',
  }));

/** Tea with old friends at the ferry. */
export const gathering = sampleEvent({
  name: 'Act230222',
  system: SysId.ACT_CJWL230222,
  days: 5,
  ask: 2630,
  // A function, since the rows come from the player's server; each call makes new entries, so
  // players share none.
  state: (player) => ({ tasks: tasksOf(player), gifts: packsOf(player) }),
  parts: [
    tasks({ table: 'chongjutask', list: 'tasks', claim: 2631, goal: 'jd' }),
    statusPacks({
      table: 'chongjugift',
      list: 'gifts',
      claim: 2632,
      columns: { rewards: 'reward', limit: 'xg', product: 'recharge' },
      left: 'count',
      tells: 2630,
    }),
  ],
});

import { ageOf, perDay } from '../../core/days';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import { onReport } from '../../core/reports';
import { give } from '../../state/bag';
import { parseThings } from '../../state/items';

const CERTAIN = 10_000;
/** Row of table `yd_cout`: from which day of the server and which level on there are better rewards. */
const RARE = 57;

/** Those of the things that chance grants: kind, id, number and hundredths of a per cent. */
function drawn(list: string, chance: () => number): string[] {
  const entries = list.split(',').map((entry) => entry.split('_'));
  return entries.filter((entry) => chance() * CERTAIN < Number(entry[3])).map((entry) => entry.slice(0, 3).join('_'));
}

/** Small games that the client plays alone: first clears, and rewards that each can be claimed once a day. */
export function smallGames(server: GameServer): void {
  const clearedBy = perPlayer(() => new Set<number>());
  const archery = perDay(() => new Set<number>());
  const runner = perDay(() => new Set<number>());

  server.on(5491, (player) => player.send(5491, { levels: [...clearedBy(player)] }));
  onReport(server, 5492, (player, { level = 0 }) => {
    const cleared = clearedBy(player);
    const row = server.row('yd_level', level);
    const isReached = level === 1 || cleared.has(level - 1);
    if (!row || !isReached || cleared.has(level)) {
      player.send(5492, { level: 0, rew: '' });
      return;
    }
    cleared.add(level);
    const [day = 0, from = 0] = (server.row('yd_cout', RARE)?.args ?? '').split('_').map(Number);
    const isRare = ageOf(server) >= day && player.level >= from;
    const [sure = '', chance = ''] = isRare ? [row.rarereward, row.rareguarant] : [row.reward, row.guarant];
    const rew = [sure, ...drawn(chance, () => server.random())].filter(Boolean).join(',');
    give(player, parseThings(rew), null);
    player.send(5492, { level, rew });
  });

  /** Grants what wasn't claimed today; answers which. Without a tip the client shows it by itself. */
  const claim = (player: Player, table: string, taken: Set<number>, ids: readonly number[], tip?: null): number[] => {
    const fresh = [...new Set(ids)].filter((id) => server.row(table, id) && !taken.has(id));
    for (const id of fresh) {
      taken.add(id);
      give(player, parseThings(server.row(table, id)?.jl ?? ''), tip);
    }
    return fresh;
  };
  server.on(5493, (player) => player.send(5493, { ids: [...archery(player)] }));
  onReport(server, 5494, (player, { ids }) => {
    player.send(5494, { ids: claim(player, 'sj_jiangli', archery(player), ids, null) });
  });
  server.on(5495, (player) => player.send(5495, { runRewId: [...runner(player)] }));
  onReport(server, 5496, (player, { id }) => {
    player.send(5496, { id: claim(player, 'bbsf_jiangli', runner(player), id) });
  });
}

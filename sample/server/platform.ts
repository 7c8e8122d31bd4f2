import { SysId } from '../../src/defs/SysId';
import { give } from './bag';
import type { GameServer } from './GameServer';
import { parseThings } from './items';
import { type Player, perPlayer } from './Player';
import type { Command, Push } from './wire';

/** Presents that are given once: the request, and where the present stands. */
const ONCE: readonly (readonly [command: Command & Push, table: string, row: number, column: string])[] = [
  [1702, 'yyhdconst', 4, 'jiangli'],
  [1708, 'yyhdconst', 3, 'jiangli'],
  [1711, 'yyhdconst', 1, 'jiangli'],
  [1714, 'yyhdconst', 2, 'jiangli'],
  [1715, 'yyhdconst', 5, 'jiangli'],
  [1721, 'const', 1111, 'args'],
  [1722, 'const', 1116, 'args'],
  [1723, 'gat_fackbook', 4, 'reward'],
  [1724, 'gat_fackbook', 5, 'reward'],
  [1726, 'gat_fackbook', 1, 'reward'],
];

/** What players get for collecting, sharing and rating the game; the platform vouches for it. */
export function platform(server: GameServer): void {
  const stateOf = perPlayer(() => ({ given: new Set<number>(), topics: [] as number[] }));

  const hand = (player: Player, command: number, reward = ''): void => {
    const { given } = stateOf(player);
    if (given.has(command)) return;
    given.add(command);
    give(player, parseThings(reward));
  };
  for (const [command, table, row, column] of ONCE) {
    server.on(command, (player: Player) => {
      hand(player, command, server.row(table, row)?.[column]);
      // Only this tells him that he has it, also after another login.
      player.send(command, {} as never);
      if (command === 1721) player.send(1010, { updateIcon: [{ id: SysId.YOU_XI_QUAN, cnt: 0, leftTime: 0 }] });
    });
  }
  // The bound phone has no answer of its own.
  server.on(1719, (player) => {
    hand(player, 1719, server.row('yyhdconst', 6)?.jiangli);
  });

  server.on(1701, (player) => player.send(1701, { received: stateOf(player).given.has(1702) }));
  server.on(1707, (player) => player.send(1707, { received: stateOf(player).given.has(1708) }));

  server.on(1717, (player) => player.send(1717, { ids: stateOf(player).topics }));
  server.on(1718, (player, { id: ids }) => {
    const { topics } = stateOf(player);
    const fresh = ids.filter((id) => server.row('dingyuedali', id) && !topics.includes(id));
    topics.push(...fresh);
    give(
      player,
      fresh.flatMap((id) => parseThings(server.row('dingyuedali', id)?.dingyuejl ?? '')),
    );
  });
}

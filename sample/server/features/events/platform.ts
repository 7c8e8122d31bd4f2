import { SysId } from '../../../../src/defs/SysId';
import type { GameServer } from '../../core/GameServer';
import { type Player, perPlayer } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import { give } from '../../state/bag';
import { hasIconAtLogin } from '../../state/icons';
import { parseThings } from '../../state/items';
import { keepOfferDot } from '../../state/offerDots';

/** The request, where the present stands, and the icon that leads to it. */
type Present = readonly [command: Command & Push, table: string, row: number, column: string, icon?: SysId];

/** What is given once. */
const ONCE: readonly Present[] = [
  [1702, 'yyhdconst', 4, 'jiangli', SysId.COLLECT_YOU_LI],
  [1708, 'yyhdconst', 3, 'jiangli', SysId.NEW_HEAD_GIFT],
  [1711, 'yyhdconst', 1, 'jiangli'],
  [1714, 'yyhdconst', 2, 'jiangli', SysId.FK_GUAN_ZHU],
  [1715, 'yyhdconst', 5, 'jiangli', SysId.FK_SHARE],
  [1721, 'const', 1111, 'args', SysId.YOU_XI_QUAN],
  [1722, 'const', 1116, 'args'],
  [1723, 'gat_fackbook', 4, 'reward'],
  [1724, 'gat_fackbook', 5, 'reward'],
  [1726, 'gat_fackbook', 1, 'reward'],
];

/** The kind of the row that subscribes to all others. */
const WHOLE = '99';

const stateOf = perPlayer(() => ({ given: new Set<number>(), topics: [] as number[] }));

/** Not every window can know after another login that its present was given: its icon doesn't come back. */
const hasPresentOf = (player: Player, icon: SysId): boolean =>
  ONCE.some(([command, , , , leadsThere]) => leadsThere === icon && stateOf(player).given.has(command));

/** What players get for collecting, sharing and rating the game; the platform vouches for it. */
export function platform(server: GameServer): void {
  const hand = (player: Player, command: number, reward = ''): void => {
    const { given } = stateOf(player);
    if (given.has(command)) return;
    given.add(command);
    give(player, parseThings(reward));
  };
  for (const [command, table, row, column, icon] of ONCE) {
    server.on(command, (player: Player) => {
      hand(player, command, server.row(table, row)?.[column]);
      // Only this tells him that he has it.
      player.send(command, {} as never);
    });
    if (icon) hasIconAtLogin(server, icon, (player) => (hasPresentOf(player, icon) ? undefined : 0));
  }
  // The club's window has nothing but its dot to know by.
  keepOfferDot(server, SysId.YOU_XI_QUAN, (player) => Number(!hasPresentOf(player, SysId.YOU_XI_QUAN)));
  // The bound phone has no answer of its own.
  server.on(1719, (player) => {
    hand(player, 1719, server.row('yyhdconst', 6)?.jiangli);
  });

  server.on(1701, (player) => player.send(1701, { received: stateOf(player).given.has(1702) }));
  server.on(1707, (player) => player.send(1707, { received: stateOf(player).given.has(1708) }));

  server.on(1717, (player) => player.send(1717, { ids: stateOf(player).topics }));
  server.on(1718, (player, { id: ids }) => {
    const { topics } = stateOf(player);
    const rows = server.idsOf('dingyuedali');
    const isWhole = (id: number) => server.row('dingyuedali', id)?.dingyuelx === WHOLE;
    const fresh = ids.filter((id) => rows.includes(id) && !topics.includes(id));
    // Nobody names the row of all: its present comes with the last of the others.
    const hasAll = rows.every((id) => isWhole(id) || topics.includes(id) || fresh.includes(id));
    if (hasAll) fresh.push(...rows.filter((id) => isWhole(id) && !topics.includes(id)));
    topics.push(...fresh);
    give(
      player,
      fresh.flatMap((id) => parseThings(server.row('dingyuedali', id)?.dingyuejl ?? '')),
    );
  });
}

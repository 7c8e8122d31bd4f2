import type { SysId } from '../../../src/defs/SysId';
import { keepDot } from '../core/dots';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import { atDawn } from './newDay';

/** Whether the player's level opens a system; 0, which names none, is open. */
export function hasSystem(player: Player, system: SysId | 0): boolean {
  const { server, level } = player;
  return level >= Number((server.row('open', system) ?? server.row('openchild', system))?.lv ?? 0);
}

/** What players call a system. */
export const titleOf = (server: GameServer, system: SysId): string =>
  (server.row('open', system) ?? server.row('openchild', system))?.name ?? '';

/** Marks an offer as long as something of it can be had for nothing, or is paid and waits. */
export function keepOfferDot(server: GameServer, system: SysId, countOf: (player: Player) => number): void {
  keepDot(server, system, (player) => (hasSystem(player, system) ? countOf(player) : 0));
}

/** The same where the client counts itself: it hears what there is at the login and at midnight. */
export function tellOffer(server: GameServer, system: SysId, send: (player: Player) => void): void {
  const tellOwner = (player: Player) => {
    if (hasSystem(player, system)) send(player);
  };
  server.afterLogin(tellOwner);
  atDawn(server, tellOwner);
}

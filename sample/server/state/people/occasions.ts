import { Added } from '../../core/Added';
import type { GameServer } from '../../core/GameServer';
import type { Player } from '../../core/Player';

type IsReached = (player: Player) => boolean;
const occasions = new Added<readonly [kind: number, isReached: IsReached]>();

/** What a member of a guild reaches brings it a red packet, once: a row of table `hongbao`. */
export function bringsPacket(server: GameServer, kind: number, isReached: IsReached): void {
  occasions.add(server, [kind, isReached]);
}

/** All that a player has reached so far. */
export const reachedBy = (player: Player): number[] =>
  occasions.of(player.server).flatMap(([kind, isReached]) => (isReached(player) ? kind : []));

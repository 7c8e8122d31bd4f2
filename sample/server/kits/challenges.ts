import { Added } from '../core/Added';
import type { GameServer } from '../core/GameServer';
import type { Player } from '../core/Player';
import type { PushFields } from '../core/wire';

type Count = (player: Player) => PushFields<4381>;
const counts = new Added<Count>();

/** A feature says what the list of challenges shows of it. */
export function countsAmongChallenges(server: GameServer, count: Count): void {
  counts.add(server, count);
}

export const challengeCounts = (player: Player): PushFields<4381> =>
  Object.assign({}, ...counts.of(player.server).map((count) => count(player)));

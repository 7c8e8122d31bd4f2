import type { GameServer } from './GameServer';
import type { Player } from './Player';

const DAY = 24 * 60 * 60;
const DAYS = 60;
/** So long ago the present season has begun. */
const BEGUN = 7;
/** The roles that are there from the start live in seasons of their own; everybody else waits for the first one. */
const SEASONS: Readonly<Record<string, number>> = { achi: 1, '1-achi': 2 };

export const seasonOf = (player: Player): number => SEASONS[player.account] ?? 0;

/** The season in which a role plays. */
export function season(server: GameServer): void {
  server.atLogin((player) => {
    const seasonId = seasonOf(player);
    if (seasonId === 0) return {};
    const startTime = server.seconds() - BEGUN * DAY;
    const endTime = startTime + DAYS * DAY;
    return { seasonInfo: { seasonId, startTime, endTime, extEndTime: endTime } };
  });
}

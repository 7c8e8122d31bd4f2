import { developerCommand } from './developer';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

const HOUR = 60 * 60 * 1000;
const DAY = 24 * 60 * 60;
const DAYS = 60;
/** So long ago the present season has begun. */
const BEGUN = 7;
/** The roles that are there from the start live in seasons of their own; everybody else waits for the first one. */
const SEASONS: Readonly<Record<string, number>> = { achi: 1, '1-achi': 2 };

const livesIn = perPlayer(({ account }) => ({ season: SEASONS[account] ?? 0, day: BEGUN }));

export const seasonOf = (player: Player): number => livesIn(player).season;

/** The season in which a role plays. */
export function season(server: GameServer): void {
  server.atLogin((player) => {
    const { season: seasonId, day } = livesIn(player);
    if (seasonId === 0) return {};
    const startTime = server.seconds() - day * DAY;
    const endTime = startTime + DAYS * DAY;
    return { seasonInfo: { seasonId, startTime, endTime, extEndTime: endTime }, mergeServerTime: startTime };
  });

  // "season 2 day 30"; the role comes back into it.
  developerCommand(server, 'season', (player, id, _day, day = String(BEGUN)) => {
    Object.assign(livesIn(player), { season: Number(id) || 0, day: Number(day) || BEGUN });
    player.connection?.close();
  });

  // "hour 20": the same day at eight in the evening.
  developerCommand(server, 'hour', (player, hour) => {
    const now = new Date(server.now());
    server.turnClock((Number(hour) - now.getHours()) * HOUR);
    player.connection?.close();
  });
}

import { developerCommand } from './developer';
import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

const HOUR = 60 * 60 * 1000;
/** The clocks of the game, wherever its server runs. */
const ZONE = 8 * HOUR;
const DAY = 24 * 60 * 60;
/** How long a season lasts, and its extension. */
const DAYS = 60;
const MORE_DAYS = 15;
/** So long ago the present season has begun. */
const BEGUN = 7;
/** The roles that are there from the start live in seasons of their own; everybody else waits for the first one. */
const SEASONS: Readonly<Record<string, number>> = { achi: 1, '1-achi': 2 };

const livesIn = perPlayer(({ account, server }) => ({
  season: SEASONS[account] ?? 0,
  start: server.seconds() - BEGUN * DAY,
}));

/** 0 for none. */
export const seasonOf = (player: Player): number => livesIn(player).season;
export const seasonStart = (player: Player): number => livesIn(player).start;
/** When the main phase ends; its rankings are settled then. */
export const seasonEnd = (player: Player): number => seasonStart(player) + DAYS * DAY;

/** The day of the season, from 1. */
export const seasonDay = (player: Player): number =>
  Math.floor((player.server.seconds() - seasonStart(player)) / DAY) + 1;

export function seasonPhase(player: Player): 'none' | 'main' | 'extension' | 'over' {
  if (seasonOf(player) === 0) return 'none';
  const day = seasonDay(player);
  if (day <= DAYS) return 'main';
  return day <= DAYS + MORE_DAYS ? 'extension' : 'over';
}

/** The season in which a role plays. */
export function season(server: GameServer): void {
  server.atLogin((player) => {
    const seasonId = seasonOf(player);
    if (seasonId === 0) return {};
    const startTime = seasonStart(player);
    const endTime = seasonEnd(player);
    return {
      seasonInfo: { seasonId, startTime, endTime, extEndTime: endTime + MORE_DAYS * DAY },
      mergeServerTime: startTime,
    };
  });

  // "season 2 day 30"; the role comes back into it.
  developerCommand(server, 'season', (player, id, _day, day = String(BEGUN)) => {
    const start = server.seconds() - (Number(day) || BEGUN) * DAY;
    Object.assign(livesIn(player), { season: Number(id) || 0, start });
    player.connection?.close();
  });

  // "hour 20": the same day at eight in the evening.
  developerCommand(server, 'hour', (player, hour) => {
    const now = new Date(server.now() + ZONE);
    server.turnClock((Number(hour) - now.getUTCHours()) * HOUR);
    player.connection?.close();
  });
}

import type { GameServer } from './GameServer';

const SEASON = 2;
const DAY = 24 * 60 * 60;
const DAYS = 60;

/** The season of the world: it has begun a week ago. */
export function season(server: GameServer): void {
  server.atLogin(() => {
    const startTime = server.seconds() - 7 * DAY;
    const endTime = startTime + DAYS * DAY;
    return { seasonInfo: { seasonId: SEASON, startTime, endTime, extEndTime: endTime } };
  });
}

import type { GameServer } from '../GameServer';

/** Where people fight who come to a city. */
export const fieldOf = (server: GameServer, cityId: number): number =>
  Number(server.row('lingdi', cityId)?.zhanc ?? 0);

import type { GameServer } from './GameServer';
import { type Player, perPlayer } from './Player';

const DAY = 86_400;
/** The server's day begins at midnight of UTC+8, its week on a Monday. */
const ZONE = 8 * 3600;
const FIRST_MONDAY = 4 * DAY;

type Period = (server: GameServer) => number;

export const today: Period = (server) => Math.floor((server.seconds() + ZONE) / DAY);
export const thisWeek: Period = (server) => Math.floor((server.seconds() + ZONE - FIRST_MONDAY) / (7 * DAY));
/** The server's calendar: its UTC fields tell the local day and month. */
export const dateOf = (server: GameServer): Date => new Date((server.seconds() + ZONE) * 1000);
/** The hour of the day. */
export const hourOf: Period = (server) => Math.floor(((server.seconds() + ZONE) % DAY) / 3600);
/** When the next day begins. */
export const tomorrow: Period = (server) => (today(server) + 1) * DAY - ZONE;

/** State that begins anew with each day, or week. `renew` may take over what isn't settled. */
export function perDay<T>(
  make: (player: Player) => T,
  { period = today, renew = make }: { period?: Period; renew?: (player: Player, before: T) => T } = {},
): (player: Player) => T {
  const kept = perPlayer((player) => ({ value: make(player), period: period(player.server) }));
  return (player) => {
    const state = kept(player);
    const now = period(player.server);
    if (state.period !== now) Object.assign(state, { value: renew(player, state.value), period: now });
    return state.value;
  };
}

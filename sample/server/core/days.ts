import type { GameServer } from './GameServer';
import { type Player, perPlayer, perServer } from './Player';

/** In seconds. */
export const DAY = 86_400;
/** The server's day begins at midnight of UTC+8, its week on a Monday. */
const ZONE = 8 * 3600;
const FIRST_MONDAY = 4 * DAY;

type Period = (server: GameServer) => number;

export const today: Period = (server) => Math.floor((server.seconds() + ZONE) / DAY);
export const thisWeek: Period = (server) => Math.floor((server.seconds() + ZONE - FIRST_MONDAY) / (7 * DAY));
/** The day of the week, from 1 for Monday to 7; days are counted from a Thursday. */
export const weekday: Period = (server) => ((today(server) + 3) % 7) + 1;
/** The server's calendar: its UTC fields tell the local day and month. */
export const dateOf = (server: GameServer): Date => new Date((server.seconds() + ZONE) * 1000);
/** The hour of the day. */
export const hourOf: Period = (server) => Math.floor(((server.seconds() + ZONE) % DAY) / 3600);
/** When today began, when the next day begins, and the next week. */
export const midnight: Period = (server) => today(server) * DAY - ZONE;
export const tomorrow: Period = (server) => (today(server) + 1) * DAY - ZONE;
export const nextWeek: Period = (server) => (thisWeek(server) + 1) * 7 * DAY + FIRST_MONDAY - ZONE;
export const nextMonth: Period = (server) => {
  const date = dateOf(server);
  return Date.UTC(date.getUTCFullYear(), date.getUTCMonth() + 1) / 1000 - ZONE;
};
const MOON = new Intl.DateTimeFormat('en-u-ca-chinese', { month: 'numeric', day: 'numeric', timeZone: 'UTC' });
const namesOfDays = new Map<number, readonly string[]>();
/** What a day, counted as `today` does, is called by the sun, "5-1", and by the moon, "moon 8-15". */
export function namesOfDay(day: number): readonly string[] {
  const known = namesOfDays.get(day);
  if (known) return known;
  const date = new Date(day * DAY * 1000);
  const parts = new Map(MOON.formatToParts(date).map(({ type, value }) => [type, value]));
  const names = [`${date.getUTCMonth() + 1}-${date.getUTCDate()}`, `moon ${parts.get('month')}-${parts.get('day')}`];
  namesOfDays.set(day, names);
  return names;
}
/** "17:30" in seconds of the day. */
export function secondsOf(time: string): number {
  const [hour = 0, minute = 0] = time.split(':').map(Number);
  return (hour * 60 + minute) * 60;
}

/** Whether it is one of the times that a table gives as "11:00_13:00,15:00_17:00". */
export function isWithin(server: GameServer, windows: string): boolean {
  const now = server.seconds() - midnight(server);
  return windows.split(',').some((window) => {
    const [begin = 0, end = 0] = window.split('_').map(secondsOf);
    return now >= begin && now < end;
  });
}

/** Periods of so many days that follow each other: the number of the present one, and when it ends. */
export const periodsOf = (days: number) => ({
  now: (server: GameServer): number => Math.floor(today(server) / days),
  end: (server: GameServer): number => (Math.floor(today(server) / days) + 1) * days * DAY - ZONE,
});
/** The day since something began, from 1: a new one begins at midnight, not at the hour at which it began. */
export const dayFrom = (server: GameServer, start: number): number =>
  today(server) - Math.floor((start + ZONE) / DAY) + 1;

/** State that begins anew with each day, or week. `renew` may take over what isn't settled. */
export function perDay<T>(
  make: (player: Player) => T,
  {
    period = today,
    renew = make,
  }: { period?: (server: GameServer, player: Player) => number; renew?: (player: Player, before: T) => T } = {},
): (player: Player) => T {
  const kept = perPlayer((player) => ({ value: make(player), period: period(player.server, player) }));
  return (player) => {
    const state = kept(player);
    const now = period(player.server, player);
    if (state.period !== now) Object.assign(state, { value: renew(player, state.value), period: now });
    return state.value;
  };
}

/** So old is the server when it starts. */
const AGE = 30;
const opened = perServer((server) => ({ at: tomorrow(server) - AGE * DAY }));
/** When the server was opened, and its day from then on: it grows older. */
export const openedAt = (server: GameServer): number => opened(server).at;
export const ageOf: Period = (server) => dayFrom(server, openedAt(server));

/** So often has it been merged with others: nobody climbs before that, and the calendar gives more. */
export const MERGES = 1;

const doneToday = perDay(() => new Set<string>());

/** True once a day for each player: for prizes of what can be played oftener. */
export function isFirstToday(player: Player, what: string): boolean {
  const done = doneToday(player);
  return !done.has(what) && Boolean(done.add(what));
}

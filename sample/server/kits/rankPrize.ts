import type { GameServer } from '../core/GameServer';
import { parseThings, type Thing } from '../state/items';
import { guildsOf } from '../state/people/guilds';

interface Columns {
  /** Holds "first_last", or one number. */
  readonly rank?: string;
  readonly reward?: string;
  /** Only rows with these values, for tables that hold several lists. */
  readonly only?: Readonly<Record<string, number>>;
  /** Places beyond the last row have what it brings. */
  readonly lastHolds?: boolean;
}

/** What a place brings by a table. */
export function rankPrize(server: GameServer, table: string, place: number, columns: Columns = {}): Thing[] {
  const { rank = 'rank', reward = 'reward', only = {}, lastHolds = false } = columns;
  const rows = server
    .idsOf(table)
    .map((id) => server.row(table, id))
    .filter((row) => Object.entries(only).every(([name, value]) => Number(row?.[name]) === value));
  const found = rows.find((row) => {
    const [first = 0, last = first] = (row?.[rank] ?? '').split('_').map(Number);
    return first <= place && place <= last;
  });
  const row = found ?? (lastHolds && place > 0 ? rows.at(-1) : undefined);
  return parseThings(row?.[reward] ?? '');
}

/** The score that each place asks for by a table of bands, from the first on. */
export function scoresAsked(server: GameServer, table: string, rank: string, asks: string): number[] {
  return server.idsOf(table).flatMap((id) => {
    const row = server.row(table, id);
    const [first = 0, last = first] = (row?.[rank] ?? '').split('_').map(Number);
    return Array.from({ length: last - first + 1 }, () => Number(row?.[asks]));
  });
}

/** A place as letters tell it. */
export const placeText = (place = 0): string => (place > 0 ? `第${place}名` : '榜外');

/** Somebody's place and his guild's, if it has one. */
export const placesText = (place: number, guildPlace: number): string =>
  guildPlace > 0 ? `${placeText(place)}，帮会${placeText(guildPlace)}` : placeText(place);

/** The guilds by what their members have earned. */
export function rankedGuilds(server: GameServer, scoreOf: (rid: string) => number) {
  return guildsOf(server)
    .map(({ id, name, members }) => ({ id, name, score: members.reduce((sum, { rid }) => sum + scoreOf(rid), 0) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((guild, index) => ({ ...guild, rank: index + 1 }));
}

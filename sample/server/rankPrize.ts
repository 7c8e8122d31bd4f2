import type { GameServer } from './GameServer';
import { guildsOf } from './guilds';
import { parseThings, type Thing } from './items';

/** What a place brings: column `rank` of the table has "first_last", and `reward` the things. */
export function rankPrize(server: GameServer, table: string, place: number): Thing[] {
  const row = server.idsOf(table).find((id) => {
    const [first = 0, last = 0] = (server.row(table, id)?.rank ?? '').split('_').map(Number);
    return first <= place && place <= last;
  });
  return row === undefined ? [] : parseThings(server.row(table, row)?.reward ?? '');
}

/** A place as letters tell it. */
export const placeText = (place = 0): string => (place > 0 ? `第${place}名` : '榜外');

/** The guilds by what their members have earned. */
export function rankedGuilds(server: GameServer, scoreOf: (rid: string) => number) {
  return guildsOf(server)
    .map(({ name, members }) => ({ name, score: members.reduce((sum, { rid }) => sum + scoreOf(rid), 0) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((guild, index) => ({ ...guild, rank: index + 1 }));
}

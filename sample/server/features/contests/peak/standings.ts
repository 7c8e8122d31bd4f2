import { SysId } from '../../../../../src/defs/SysId';
import { periodsOf } from '../../../core/days';
import { sendDot } from '../../../core/dots';
import { atEachEnd } from '../../../core/ends';
import type { GameServer } from '../../../core/GameServer';
import type { Player } from '../../../core/Player';
import { payPlaces, placesBy } from '../../../kits/places';
import { rankPrize } from '../../../kits/rankPrize';
import { parseThings } from '../../../state/items';
import { postLeft } from '../../../state/people/mail';
import type { Person } from '../../../state/people/people';
import { duellistOf, type Standing } from './duellist';

export const SEASON = periodsOf(28);
/** The third win in a row and all after it count double. */
const STREAK = 3;
/** From this tier on a lost match costs a star. */
const LOSES_FROM = 3;
/** Row of table `mail`. */
const LETTER = 197;
const TITLE = '武道巅峰';

const tiers = (server: GameServer) => server.idsOf('peak_sjreward');
const top = (server: GameServer) => tiers(server).at(-1) ?? 0;
/** A tier is done with so many stars; the last one never. */
const starsOf = (server: GameServer, tier: number) => Number(server.row('peak_sjreward', tier)?.top);

/** How far somebody of the road has come. */
export function roadStanding(server: GameServer, { level }: Person): Standing {
  const last = top(server);
  const tier = 1 + (level % last);
  return { tier, star: tier === last ? level % 20 : level % (starsOf(server, tier) || 1) };
}

export const standingOf = (server: GameServer, person: Person): Standing =>
  person.player ? duellistOf(person.player) : roadStanding(server, person);

/** Who has never fought has no place; who rests today keeps his. */
export const placesIn = (server: GameServer) =>
  placesBy(server, (person) => {
    const { tier, star } = standingOf(server, person);
    const hasFought = tier > 1 || star > 0;
    return hasFought ? tier * 1_000 + star : 0;
  });

/** A duel is over: stars come and go, and lead to the next tier. */
export function settle(player: Player, won: boolean): void {
  const { server } = player;
  const state = duellistOf(player);
  state.fought++;
  state.wins = won ? state.wins + 1 : 0;
  if (won) state.star += state.wins >= STREAK ? 2 : 1;
  else if (state.tier >= LOSES_FROM) state.star = Math.max(0, state.star - 1);
  while (starsOf(server, state.tier) > 0 && state.star > starsOf(server, state.tier)) {
    state.star -= starsOf(server, state.tier);
    state.tier++;
  }
}

/** Everything that the standing has earned and that wasn't taken yet. */
export function earnedBy(player: Player) {
  const { server } = player;
  const { tier, star, taken } = duellistOf(player);
  const isTaken = (partId: number, stars: number) => taken.some((one) => one.partId === partId && one.star === stars);
  const earned = tiers(server).flatMap((partId) => {
    const text = server.row('peak_sjreward', partId)?.sjjl ?? '';
    if (!text || partId > tier) return [];
    if (partId !== top(server)) return [{ partId, star: 0, items: text }];
    const steps = text.split(';').map((step) => step.split('|'));
    return steps.flatMap(([stars = '', items = '']) =>
      Number(stars) <= star ? { partId, star: Number(stars), items } : [],
    );
  });
  return earned.filter((one) => !isTaken(one.partId, one.star));
}

/** Who has reached the top looks for nothing below it any more. */
export function showEarned(player: Player): void {
  const last = top(player.server);
  const isAtTop = duellistOf(player).tier === last;
  const waits = earnedBy(player).filter(({ partId }) => !isAtTop || partId === last);
  sendDot(player, SysId.WU_DAO_DIAN_FENG, waits.length);
}

export function endSeasons(server: GameServer): void {
  atEachEnd(server, SEASON.end, () => {
    payPlaces(placesIn(server), {
      letter: LETTER,
      says: ({ rank }) => [TITLE, String(rank)],
      prize: ({ rank }) => rankPrize(server, 'peak_rankreward', rank, { reward: 'pmjl' }),
    });
    for (const player of server.players.values()) {
      const left = earnedBy(player).map(({ items }) => items);
      postLeft(player, TITLE, parseThings(left.join(',')));
      Object.assign(duellistOf(player), { tier: 1, star: 0, wins: 0, taken: [] });
    }
  });
}

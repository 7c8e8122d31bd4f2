import { isFirstToday } from '../core/days';
import type { GameServer } from '../core/GameServer';
import { type Player, tell } from '../core/Player';
import { give } from '../state/bag';
import type { Thing } from '../state/items';
import { post } from '../state/people/mail';
import { everybody, type Person } from '../state/people/people';

/** Somebody's place in a ranking. */
export interface Place {
  readonly rank: number;
  readonly score: number;
  readonly person: Person;
}

/** Players and people of the road in one row, the best first; who has nothing has no place. */
export function placesBy(server: GameServer, scoreOf: (person: Person) => number): Place[] {
  return everybody(server)
    .map((person) => ({ person, score: scoreOf(person) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score)
    .map((place, index) => ({ ...place, rank: index + 1 }));
}

/** Each place asks for a score: whoever lacks it takes the next one that he can hold. */
export function placesAsking(all: readonly Place[], asked: readonly number[]): Place[] {
  const held: Place[] = [];
  for (const one of all) {
    const taken = held.at(-1)?.rank ?? 0;
    const free = asked.findIndex((least, index) => index >= taken && one.score >= least);
    if (free >= 0) held.push({ ...one, rank: free + 1 });
  }
  return held;
}

/** The place that somebody holds. */
export const placeOf = (places: readonly Place[], rid: string): Place | undefined =>
  places.find(({ person }) => person.rid === rid);

interface Prizes {
  /** Row of table `mail`. */
  readonly letter: number;
  /** What the letter says; without it the number of the place. */
  readonly says?: (place: Place) => readonly string[];
  readonly prize: (place: Place) => Thing[];
}

/** Pays a ranking: each player by letter, whether he is there or not. */
export function payPlaces(places: readonly Place[], { letter, says, prize }: Prizes): void {
  for (const place of places) {
    const { player } = place.person;
    const things = player ? prize(place) : [];
    if (player && things.length > 0) post(player, letter, says?.(place) ?? [String(place.rank)], things);
  }
}

interface Award {
  readonly things: Thing[];
  /** Whether he sees the end; who has gone or lost his line gets a letter. */
  readonly isThere: boolean;
  readonly letter: number;
  readonly says: readonly string[];
}

/**
 * What a contest brings that can be played often: once a day, and only to who did something in it. Answers whether he has
 * got something.
 */
export function award(player: Player, contest: string, { things, isThere, letter, says }: Award): boolean {
  if (things.length === 0) return false;
  const isWatching = isThere && player.connection !== undefined;
  if (!isFirstToday(player, contest)) {
    if (isWatching) tell(player, '今天的赏钱领过了，这一场打个痛快。');
    return false;
  }
  if (isWatching) give(player, things, null);
  else post(player, letter, says, things);
  return true;
}

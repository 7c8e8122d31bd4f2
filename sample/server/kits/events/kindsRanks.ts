import type { CharmRank } from '../../../../src/proto/gen/types';
import type { Player } from '../../core/Player';
import type { Command, Push } from '../../core/wire';
import { WOMAN } from '../../state/forms';
import { everybody, type Person, personOfPlayer } from '../../state/people/people';
import { payPlaces, placeOf, placesAsking, placesBy } from '../places';
import { rankPrize, scoresAsked } from '../rankPrize';
import type { Part, RunningEvent, State } from './frame';

/** What players have scored in an event; it is told only in the ranking. */
const scores = new WeakMap<State, number>();

export const scoreOf = (state: State): number => scores.get(state) ?? 0;
export const addScore = (state: State, by: number): void => {
  scores.set(state, scoreOf(state) + by);
};

/** What people of the road have gathered in an event, by their ids. */
interface Road {
  scoreOf(rid: string): number;
  /** A player adds to what they gather themselves. */
  add(rid: string, by: number): void;
}

/** The event is known by its `stateOf`. */
const roads = new WeakMap<object, Road>();
export const roadOf = (event: Pick<RunningEvent, 'stateOf'>): Road | undefined => roads.get(event.stateOf);

interface Holder extends CharmRank {
  readonly level: number;
}

interface RankingOptions {
  readonly ask: Command;
  readonly places: number;
  /** From which score on a place can be held; or the column of the table of prizes that says it for each. */
  readonly least: number | string;
  /** The table of what the places bring. */
  readonly prizes: string;
  readonly columns?: Parameters<typeof rankPrize>[3];
  /** The column of what heroines get, where it is something else. */
  readonly forHeroines?: string;
  /** What the best of the road has in the end; the others have less. */
  readonly best?: number;
  /** Where the answer calls its list or the fields of a place otherwise. */
  readonly list?: string;
  readonly place?: (holder: Holder) => object;
  /** Others of the road than the first. */
  readonly wants?: (quality: number) => boolean;
  /** What counts, where it isn't a score of its own. */
  readonly score?: (state: State) => number;
}

/** How much of the best score the next one has. */
const STEP = 0.78;
/** So much of it the people of the road have from the first hour on. */
const FIRST = 0.1;
/** Row of table `mail`: an event names its places. */
export const PLACES_LETTER = 193;

/** A ranking of all players, among people of the road. Its places pay when the event ends. */
export function ranking(options: RankingOptions): Part {
  const {
    ask,
    places,
    least,
    best = 360,
    list = 'rankList',
    place: told = (holder) => holder,
    prizes,
    columns,
  } = options;
  const { wants = () => true, score = scoreOf, forHeroines } = options;
  const columnsFor = (player?: Player) =>
    forHeroines && player?.heroId === WOMAN ? { ...columns, reward: forHeroines } : columns;
  return ({ server, stateOf, atEnd, shared, passed, title }) => {
    const inTheEnd = shared(() => {
      const first = everybody(server).filter((person) => !person.player && wants(person.quality));
      return new Map(first.slice(0, places).map(({ rid }, index) => [rid, best * STEP ** index]));
    });
    const given = shared(() => new Map<string, number>());
    const ofRoad = (rid: string): number => {
      const part = FIRST + (1 - FIRST) * passed();
      return Math.floor((inTheEnd().get(rid) ?? 0) * part) + (given().get(rid) ?? 0);
    };
    roads.set(stateOf, { scoreOf: ofRoad, add: (rid, by) => given().set(rid, (given().get(rid) ?? 0) + by) });
    const pointsOf = ({ rid, player }: Person) => (player ? score(stateOf(player)) : ofRoad(rid));
    const asked =
      typeof least === 'string'
        ? scoresAsked(server, prizes, 'rank', least)
        : Array.from({ length: places }, () => least);
    const ranked = () => placesAsking(placesBy(server, pointsOf), asked);
    atEnd(() => {
      payPlaces(ranked(), {
        letter: PLACES_LETTER,
        says: ({ rank }) => [title, String(rank)],
        prize: ({ rank, person }) => rankPrize(server, prizes, rank, columnsFor(person.player)),
      });
    });
    const entry = ({ name, head, frame, quality, level }: Person, charmCnt: number, rank = 0): Holder => ({
      level,
      rank,
      name,
      head,
      headBox: frame,
      quality,
      charmCnt,
    });
    server.on(ask, (player: Player) => {
      const all = ranked();
      const own = personOfPlayer(player);
      const rankList = all.map(({ person, score: value, rank }) => told(entry(person, value, rank)));
      const myRank = told(entry(own, pointsOf(own), placeOf(all, player.rid)?.rank));
      player.send(ask as Push, { [list]: rankList, myRank } as never);
    });
  };
}

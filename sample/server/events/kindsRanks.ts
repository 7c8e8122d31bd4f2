import type { CharmRank } from '../../../src/proto/gen/types';
import type { Player } from '../Player';
import { everybody, type Person, personOfPlayer } from '../people';
import type { Command, Push } from '../wire';
import type { Part, RunningEvent, State } from './frame';
import { send } from './kinds';

/** What players have scored in an event; it is told only in the ranking. */
const scores = new WeakMap<State, number>();

export const scoreOf = (state: State): number => scores.get(state) ?? 0;
export const addScore = (state: State, by: number): void => {
  scores.set(state, scoreOf(state) + by);
};

/** What people of the road have gathered in an event, by their ids; the event is known by its `stateOf`. */
const road = new WeakMap<object, () => Map<string, number>>();
export const scoresOfRoad = (event: Pick<RunningEvent, 'stateOf'>): Map<string, number> =>
  road.get(event.stateOf)?.() ?? new Map();

interface Holder extends CharmRank {
  readonly level: number;
}

interface RankingOptions {
  readonly ask: Command;
  readonly places: number;
  /** From which score on a place can be held. */
  readonly least: number;
  /** What the best of the road has; the others have less. */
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

/** A ranking of all players, among people of the road. */
export function ranking(options: RankingOptions): Part {
  const { ask, places, least, best = 360, list = 'rankList', place: told = (holder) => holder } = options;
  const { wants = () => true, score = scoreOf } = options;
  return ({ server, stateOf }) => {
    const entry = ({ name, head, frame, quality, level }: Person, charmCnt: number): Holder => ({
      level,
      rank: 0,
      name,
      head,
      headBox: frame,
      quality,
      charmCnt,
    });
    let scores: Map<string, number> | undefined;
    const ofTheRoad = () => everybody(server).filter((person) => !person.player && wants(person.quality));
    const scored = () => {
      const first = ofTheRoad().slice(0, places);
      scores ??= new Map(first.map(({ rid }, index) => [rid, Math.floor(best * STEP ** index)]));
      return scores;
    };
    road.set(stateOf, scored);
    server.on(ask, (player: Player) => {
      const ofRoad = ofTheRoad().map((person) => entry(person, scored().get(person.rid) ?? 0));
      const players = [...server.players.values()].map((other) => ({
        ...entry(personOfPlayer(other), score(stateOf(other))),
        isOwn: other === player,
      }));
      const all = [...ofRoad, ...players].filter(({ charmCnt }) => charmCnt >= least);
      const rankList = all
        .sort((a, b) => b.charmCnt - a.charmCnt)
        .slice(0, places)
        .map((place, index) => ({ ...place, rank: index + 1 }));
      const own = players.find(({ isOwn }) => isOwn);
      const myRank = rankList.find((place) => 'isOwn' in place && place.isOwn) ?? own;
      send(player, ask as Push, { [list]: rankList.map(told), ...(myRank && { myRank: told(myRank) }) });
    });
  };
}

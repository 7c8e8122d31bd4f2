/*
 * Turns the ranking of a league into a knockout tree. begin(round) sets up the pairs, from the
 * league's best for round 0 and from the winners of the round before otherwise; play(round, games)
 * then adds games until the wanted number is reached or the match is decided. Matches of all
 * rounds lie in one list and are told apart by roundId. Winners aren't stored but counted from the
 * games each time, so the list of games is the only state of a match.
 */
import { GAMES_TO_WIN, next, roundOf, winner } from '../../../../../src/features/contests/tournament/bracket';
import { create } from '../../../../../src/proto';
import type { Chart } from '../../../../../src/proto/gen/types';
import type { GameServer } from '../../../core/GameServer';
import { type Duel, type Entrant, hasOneWon } from './duels';
import type { League } from './League';

/** So many go on from the points stage. */
export const PLACES = 32;
/** The best meet late: who stands where in the first round. */
const SEEDS = [1, 16, 8, 9, 5, 12, 4, 13, 3, 14, 6, 11, 7, 10, 2, 15] as const;
/**
 * With so many games one side must have enough wins: if 3 were needed, a match could last 5 games
 * at most.
 */
const MOST_GAMES = GAMES_TO_WIN * 2 - 1;

interface Game {
  readonly duel: Duel;
  readonly hasOneWon: boolean;
  readonly path: string;
}

export interface Match {
  readonly roundId: number;
  readonly one: Entrant;
  readonly two: Entrant;
  readonly games: Game[];
}

/** Who has won a match; null while it is open. */
export const winnerOf = (match: Match): 1 | 2 | null => winner(countOf(match));

function countOf({ games }: Match) {
  const numOne = games.filter(({ hasOneWon }) => hasOneWon).length;
  // No game ends in a draw, so whatever the first hasn't won belongs to the second.
  return { numOne, numTwo: games.length - numOne };
}

export function chartOf(match: Match): Chart {
  const [{ person: one }, { person: two }] = [match.one, match.two];
  return create('Chart', {
    ...countOf(match),
    roundId: match.roundId,
    nameOne: one.name,
    headOne: one.head,
    oneId: one.rid,
    qualityOne: one.quality,
    nameTwo: two.name,
    headTwo: two.head,
    twoId: two.rid,
    qualityTwo: two.quality,
    chartReport: match.games.map((game) => {
      // Each line of the report shows the winner of that game, not of the match.
      const { name, head, quality, rid, power } = game.hasOneWon ? one : two;
      return create('ChartReport', { name, head, quality, rid, score: power, path: game.path });
    }),
  });
}

/** The rounds of a bracket, from the best 32 of its league to the champion. */
export class Tree {
  readonly matches: Match[] = [];

  constructor(
    private readonly server: GameServer,
    /** When its tournament began. */
    private readonly start: number,
    private readonly league: League,
  ) {}

  get bracket(): number {
    return this.league.id;
  }

  match(id: number): Match | undefined {
    return this.matches.find(({ roundId }) => roundId === id);
  }

  matchesIn(round: number): Match[] {
    return this.matches.filter(({ roundId }) => roundOf(roundId) === round);
  }

  begin(round: number): void {
    // Called again on each advance, so a round that has its matches is left alone. The pairs are
    // thus fixed at the first call, which must come after the league's last duel.
    if (this.matchesIn(round).length > 0) return;
    const pairs = round === 0 ? this.firstPairs() : this.winnersOf(round - 1);
    // Without two entrants there is no match, and its roundId stays unused.
    for (const [roundId, [one, two]] of pairs) if (one && two) this.matches.push({ roundId, one, two, games: [] });
  }

  /** Plays up to so many games of each match in a round; answers what was new. */
  play(round: number, games: number): { readonly match: Match; readonly game: Game }[] {
    const played: { match: Match; game: Game }[] = [];
    for (const match of this.matchesIn(round)) {
      // Several games may be made up in one go, and the winner is checked before each, so nothing
      // is played after the decision.
      while (match.games.length < Math.min(games, MOST_GAMES) && winnerOf(match) === null) {
        const game = this.nextGame(match);
        match.games.push(game);
        played.push({ match, game });
      }
    }
    return played;
  }

  private nextGame({ roundId, one, two, games }: Match): Game {
    const { server, start, bracket } = this;
    const number = games.length + 1;
    // The parts don't run into each other: bracket 3, match 31, game 2 adds 303102 to the start.
    // Every game has its own seed, so a match doesn't repeat one fight.
    const duel = { one, two, seed: start + bracket * 100_000 + roundId * 100 + number };
    const path = `tournament/${start}/tree/${bracket}/${roundId}/${number}`;
    return { duel, hasOneWon: hasOneWon(server, duel), path };
  }

  private firstPairs(): [number, (Entrant | undefined)[]][] {
    const best = this.league.best(PLACES);
    // The places of a pair add up to 33: seed 1 meets place 32 in match 1, seed 16 meets place 17
    // in match 2. The list counts from 0, hence seed - 1 and PLACES - seed.
    return SEEDS.map((seed, index) => [index + 1, [best[seed - 1], best[PLACES - seed]]]);
  }

  private winnersOf(round: number): Map<number, Entrant[]> {
    const winners = new Map<number, Entrant[]>();
    for (const match of this.matchesIn(round)) {
      const place = next(match.roundId);
      // The winner of the earlier match in the list becomes the first of the new pair. An open
      // match would send on its second entrant, so the round has to be decided before this runs.
      winners.set(place, [...(winners.get(place) ?? []), winnerOf(match) === 1 ? match.one : match.two]);
    }
    return winners;
  }
}

import type { Chart } from '../../../proto';

/** A match is won with so many games. */
export const GAMES_TO_WIN = 3;
export const MATCHES = 31;
/** The first match of each round, from the best 32 to the final. */
export const ROUNDS = [1, 17, 25, 29, 31] as const;

/** Where the winner of a match goes on: 1 and 2 meet in 17, 29 and 30 in 31. */
export const next = (match: number): number => 16 + Math.ceil(match / 2);

/** The match from which the first or the second of a later match comes. */
export const before = (match: number, side: 1 | 2): number => 2 * (match - 16) - 2 + side;

/** 0 for the round of the best 32, 4 for the final. */
export const roundOf = (match: number): number => ROUNDS.filter((first) => first <= match).length - 1;

export function winner({ numOne, numTwo }: Pick<Chart, 'numOne' | 'numTwo'>): 1 | 2 | null {
  if (Math.max(numOne, numTwo) < GAMES_TO_WIN) return null;
  return numOne > numTwo ? 1 : 2;
}

/** Names of texts: how far somebody has come. */
export type Result = 'wsb' | '32q' | '16q' | '8q' | '4q' | 'yajun' | 'guanjun';
const RESULTS = ['32q', '16q', '8q', '4q'] as const;

export function reached(charts: readonly Chart[], rid: string): Result {
  const own = charts.filter(({ oneId, twoId }) => rid !== '' && (oneId === rid || twoId === rid));
  const last = own.reduce<Chart | null>((best, one) => (best && best.roundId > one.roundId ? best : one), null);
  if (!last) return 'wsb';
  const result = RESULTS[roundOf(last.roundId)];
  if (result) return result;
  return winner(last) === (last.oneId === rid ? 1 : 2) ? 'guanjun' : 'yajun';
}

interface Ranked {
  readonly rank: number;
}

/** From the first place on. */
export const byRank = <T extends Ranked>(all: readonly T[]): T[] => [...all].sort((a, b) => a.rank - b.rank);

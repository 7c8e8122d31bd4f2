import type { Wave } from './data';

export interface Batch {
  readonly wave: Wave;
  readonly at: number;
}

/** All batches of a level, in the order of their seconds. */
export const batchesOf = (waves: readonly Wave[]): Batch[] =>
  waves
    .flatMap((wave) => Array.from({ length: wave.batches }, (_, i) => ({ wave, at: wave.first + wave.pause * i })))
    // Nobody could win against somebody who never appears.
    .filter(({ wave }) => wave.kind.model > 0)
    .sort((a, b) => a.at - b.at);

/*
 * Pins how chancesOf rounds: three equal weights give 333 each, and the first takes the missing 1.
 */
import { expect, it } from 'vitest';
import { chancesOf } from './chances';

it.each([
  [
    [1, 1, 1],
    [334, 333, 333],
  ],
  [
    [30, 25, 45],
    [300, 250, 450],
  ],
  [[7], [1000]],
  [
    [0, 0],
    [0, 0],
  ],
  [[], []],
])('chances of %j', (weights, chances) => {
  expect(chancesOf(weights)).toEqual(chances);
});

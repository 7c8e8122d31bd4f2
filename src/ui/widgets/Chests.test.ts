import { expect, it } from 'vitest';
import { placeOf, type StepFill, shareOf } from './Chests';

const POINTS = [5, 10, 20, 40];

// What each way of filling shows at 0, within the first and the second step, at a chest, and beyond the last.
it.each<[StepFill, readonly number[]]>([
  ['equal', [0, 0.1, 0.25, 0.625, 1]],
  ['half', [0, 0.05, 0.125, 0.5, 1]],
  ['long', [0, 0.0985, 0.2462, 0.6231, 1]],
  ['plain', [0, 0.05, 0.125, 0.375, 1]],
])('fills a bar of four chests: %s', (fill, shares) => {
  const shown = [0, 2, 5, 15, 99].map((value) => Number(shareOf(POINTS, value, fill).toFixed(4)));
  expect(shown).toEqual(shares);
  // The bar ends at a chest when its value is reached.
  const reached = POINTS.slice(0, 3).map((point) => shareOf(POINTS, point, fill));
  expect(reached).toEqual(POINTS.slice(0, 3).map((_, index) => placeOf(POINTS, index, fill)));
});

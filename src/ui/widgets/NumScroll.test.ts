/*
 * Checks which digits a roll passes, above all across 9 and 0 in both directions.
 */
import { expect, it } from 'vitest';
import { digitsBetween } from './NumScrollDigit';

it.each([
  [1, 3, true, [1, 2, 3]],
  [8, 1, true, [8, 9, 0, 1]],
  [3, 1, false, [3, 2, 1]],
  [1, 8, false, [1, 0, 9, 8]],
  [5, 5, true, [5]],
])('rolls from %i to %i, rising %s', (start, target, isRising, digits) => {
  expect(digitsBetween(start, target, isRising)).toEqual(digits);
});

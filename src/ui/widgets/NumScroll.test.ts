import { expect, it } from 'vitest';
import { digitsTo } from './NumScrollDigit';

it.each([
  [3, 1, true, [1, 2, 3]],
  [1, 8, true, [8, 9, 0, 1]],
  [1, 3, false, [3, 2, 1]],
  [8, 1, false, [1, 0, 9, 8]],
  [5, 5, true, [5]],
])('rolls to %i from %i, rising %s', (target, start, isRising, digits) => {
  expect(digitsTo(target, start, isRising)).toEqual(digits);
});

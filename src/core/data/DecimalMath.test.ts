/*
 * Compares exactly, with toBe, results that plain floating point misses, such as 0.1 + 0.2.
 */
import { expect, it } from 'vitest';
import { DecimalMath } from './DecimalMath';

it.each([
  ['add', 0.1, 0.2, 0.3],
  ['sub', 0.3, 0.1, 0.2],
  ['mul', 4.35, 3, 13.05],
  ['mul', 1.15, 100, 115],
  ['div', 0.3, 0.1, 3],
] as const)('%s(%d, %d) is %d', (operation, a, b, result) => {
  expect(DecimalMath[operation](a, b)).toBe(result);
});

/*
 * Holds shares of won fights near 50 percent; the second test plays fewer fights per pair and
 * allows more.
 */
import { expect, test } from 'vitest';
import { callingsOf, choicesOf } from './callings';

test('no calling has much better numbers than another', () => {
  for (const [calling, won] of callingsOf(1000)) expect(Math.abs(won - 50), calling).toBeLessThan(6);
});

test('a second hero of each calling is of use', () => {
  for (const [pair, won] of choicesOf(400)) expect(Math.abs(won - 50), pair).toBeLessThan(14);
});

/*
 * Checks how placesAsking moves players down to places whose asked score they reach.
 */
import { expect, test } from 'vitest';
import type { Person } from '../state/people/people';
import { placesAsking } from './places';

test('who lacks the score for a place takes the next one that he can hold', () => {
  const all = [120, 40, 12, 11].map((score, index) => ({ rank: index + 1, score, person: {} as Person }));
  const held = placesAsking(all, [200, 100, 100, 50, 10, 10]);
  // 11 would satisfy the last 10, but 12 already holds place 6, so it drops out.
  expect(held.map(({ rank, score }) => [rank, score])).toEqual([
    [2, 120],
    [5, 40],
    [6, 12],
  ]);
});

/*
 * Runs `firstDay` for three bundles over a table of cases, from nothing paid to everything taken.
 */
import { expect, it } from 'vitest';
import { firstDay } from './bundles';

it.each([
  { day: 0, reward: [], opens: 1 },
  { day: 1, reward: [], opens: 1 },
  { day: 3, reward: [1, 3], opens: 2 },
  { day: 5, reward: [1, 2], opens: 3 },
  { day: 3, reward: [1, 2, 3], opens: 3 },
])('on day $day with $reward taken it opens on day $opens', ({ day, reward, opens }) => {
  expect(firstDay({ day, reward }, 3)).toBe(opens);
});

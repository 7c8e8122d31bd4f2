/*
 * Pins how levelOf reads statuses in order: with levels 10, 20, 30 and statuses 2, 1, 0 it gives
 * 20.
 */
import { expect, it } from 'vitest';
import { levelOf } from './targets';

it.each([
  { what: 'one to take', statuses: [2, 1, 0], level: 20 },
  { what: 'none reached', statuses: [0, 0, 0], level: 0 },
  { what: 'all taken', statuses: [2, 2, 2], level: 30 },
])('knows the level by the targets: $what', ({ statuses, level }) => {
  expect(levelOf(statuses.map((status, index) => ({ level: (index + 1) * 10, status })))).toBe(level);
});

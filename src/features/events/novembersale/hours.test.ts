/*
 * Checks which state salePhase gives for four moments of a sale day. The end and the next
 * beginning are written as seconds from now.
 */
import { expect, it } from 'vitest';
import { salePhase } from './hours';

/** Seconds of a day at the server's clock. */
const at = (hour: number) => ((hour - 8 + 24) % 24) * 3600;

// at(21) is 13 * 3600 = 46,800; salePhase turns it back into (13 + 8) % 24 = 21, the first hour
// that counts as over.
it.each([
  { what: 'a round runs', now: at(12), end: 600, next: 900, state: 'on' },
  { what: 'the next one waits', now: at(12), end: -600, next: 900, state: 'waits' },
  { what: 'the first one has yet to begin', now: at(8), end: 900, next: 600, state: 'early' },
  { what: 'the evening is over', now: at(21), end: -600, next: 36_000, state: 'over' },
])('$what', ({ now, end, next, state }) => {
  const sale = { skillEndTime: now + end, skillNextTime: now + next, killItems: [] };
  expect(salePhase(sale, now).state).toBe(state);
});

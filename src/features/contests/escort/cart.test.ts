/*
 * Checks where cartAt puts standing, running, arrived and not yet timed carts on a road of 1000.
 */
import { expect, it } from 'vitest';
import { cartAt } from './cart';

const cart = { pos: 200, state: 1, start: '1000', time: '5000' };

// At 3000 half the time is gone, so a cart from 200 covers half of the remaining 800 and stands at
// 600.
it.each([
  ['stands', { ...cart, state: 0 }, 3000, [200, 0, false]],
  ['runs to the end', cart, 3000, [600, 1, false]],
  ['runs back', { ...cart, state: -1 }, 3000, [100, -1, false]],
  ['has arrived', cart, 6000, [1000, 1, true]],
  ['has no time yet', { ...cart, time: '0' }, 3000, [200, 1, false]],
  ['has no way to go', { ...cart, start: '5000' }, 5000, [1000, 1, true]],
])('%s', (_, one, now, [pos, way, arrived]) => {
  expect(cartAt(one, 1000, now)).toEqual({ pos, way, arrived });
});

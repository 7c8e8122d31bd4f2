/*
 * Checks the sums of a cart and the phases of a flash sale with plain numbers, without a page or
 * tables.
 */
import { expect, it } from 'vitest';
import { cartSum } from './cart';
import { phaseOf } from './flashSale';

const goods = (price: number) => [{ id: 1, item: '', price, limit: -1, bought: 0, count: 1, isOwned: false }];

// An exact 200 is again a whole 100 short of the next discount, not 0.
it.each([
  [250, { full: 250, saved: 20, toPay: 230, missing: 50 }],
  [60, { full: 60, saved: 0, toPay: 60, missing: 40 }],
  [200, { full: 200, saved: 20, toPay: 180, missing: 100 }],
])('takes something off every full hundred: %i', (price, sum) => {
  expect(cartSum(goods(price), { each: 100, off: 10 })).toEqual(sum);
});

it('knows no discount without a setting', () => {
  expect(cartSum(goods(250), { each: 0, off: 10 })).toMatchObject({ toPay: 250, missing: 0 });
});

// A next start above 0 decides first, so 500 with 900 waits although an end is set.
it.each([
  [0, 900, 1, 'early'],
  [500, 900, 2, 'waits'],
  [500, 0, 2, 'on'],
  [0, 0, 0, 'over'],
] as const)('reads the round of a sale from %i, %i, %i', (end, next, round, state) => {
  expect(phaseOf(end, next, round).state).toBe(state);
});

/*
 * Checks which night is shown, what it costs and when the page calls, with a small table and a
 * store filled by hand.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { hasFireNews, nightToShow, productOf } from './fires';
import { PBact231007 as store } from './PBact231007';

// The first string names the columns and the others are rows, so there are three nights, with 11,
// 21 and 31 as the lower products.
beforeAll(() => fillTables({ fqcollect: ['id shard recharge recharge1', '1 a 11 12', '2 b 21 22', '3 c 31 32'] }));

/**
 * `loginRew` is true, so the daily present is taken and news can come from the great prize alone.
 */
const open = (actDay: number, dayCharge: number[]) => {
  store.info = create('GC_5921', { actDay, dayCharge, loginRew: true });
};

it.each([
  ['tonight', 2, [], 2],
  ['the first one missed, when tonight is lit', 2, [2], 1],
  ['the one between', 3, [1, 3], 2],
  ['tonight, when all are lit', 3, [1, 2, 3], 3],
  ['a missed one after the last night', 6, [1], 2],
])('shows %s', (_, day, lit, shown) => {
  open(day, lit);
  expect(nightToShow()).toBe(shown);
});

it('asks more for a night that is over', () => {
  open(2, []);
  // On day 2 the first night is over and takes `recharge1`, 12; the second is tonight and takes
  // `recharge`, 21.
  expect([productOf(1), productOf(2)]).toEqual([12, 21]);
});

it('calls when all pictures are lit, until the great prize is taken', () => {
  open(3, [1, 2]);
  expect(hasFireNews()).toBe(false);
  open(3, [1, 2, 3]);
  expect(hasFireNews()).toBe(true);
  store.NDGC_5929({ specRew: true });
  expect(hasFireNews()).toBe(false);
});

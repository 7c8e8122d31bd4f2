/*
 * Checks how winning numbers match tickets and fill the reels, on a small table of prizes and with
 * draws written straight into the store.
 */
import { expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { DrawState, nextPrize, prizeOf, reels } from './lottery';
import { PBact231123 as store } from './PBact231123';

fillTables({ zn_lottery: ['id length', '1 6', '2 4', '3 2', '4 0'] });

const draw = (...winData: { id: number; number: number }[]) => {
  store.info = { crossDraw: DrawState.drawing, winData } as never;
};

it('finds the prize of a ticket by its last digits, leading zeros included', () => {
  // Prize 3 has two digits, so 6 is written 06: 123406 wins it, while 100016 ends in 16 and gets
  // 0.
  draw({ id: 3, number: 6 }, { id: 2, number: 3456 });
  expect([123_406, 123_456, 100_016, 123_400].map(prizeOf)).toEqual([3, 2, 0, 0]);
});

it('shows the last winning number on the right reels', () => {
  draw({ id: 3, number: 6 });
  expect(reels()).toEqual([null, null, null, null, 0, 6]);
  expect(nextPrize()).toBe(2);
  draw();
  expect(reels()).toEqual(Array(6).fill(null));
  // Without a win the last id but one of 1, 2, 3, 4 comes next.
  expect(nextPrize()).toBe(3);
});

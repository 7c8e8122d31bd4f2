/*
 * Checks how table entries become wheel cells and how a turn's prizes are matched to them.
 */
import { beforeAll, expect, it } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { cellsOf, hitBy } from './cells';

const COIN = '106_0_100';
const TEA = '111_3001115_1';

beforeAll(() => {
  fillTables({
    turntable: ['id rare ordinary', `1 105_0_500_9;111_3000013_1_1 ${COIN};${TEA};${COIN};106_0_200;${TEA}`],
    turntablecl: ['id args', '8 105_0_0_10'],
  });
});

it('puts two ordinary prizes behind each rare one and tells shares of the pool', () => {
  const cells = cellsOf(1);
  // The fifth ordinary prize has no rare one to stand behind, so no cell holds it.
  expect(cells.map(({ reward }) => reward)).toEqual(['105_0_500', COIN, TEA, '111_3000013_1', COIN, '106_0_200']);
  expect(cells.map(({ label }) => label ?? '')).toEqual(['10%', '', '', '', '', '']);
});

it('marks one cell for each prize, and none twice', () => {
  const cells = cellsOf(1);
  // Three coins come in, but cells 2 and 5 alone hold one, so the third marks nothing.
  expect(hitBy(`${COIN}_7,${COIN},${COIN},105_0_500`, cells)).toEqual([1, 2, 5]);
  expect(hitBy('111_1_1', cells)).toEqual([]);
});

/*
 * Checks how a step's damage or healing is divided over several hits, with the amount shown, the
 * amount absorbed and the health left after each.
 */
import { expect, it } from 'vitest';
import { create } from '../../../proto';
import { HpSpliceHelp } from './HpSpliceHelp';

interface Case {
  readonly hurt: number;
  readonly xishou?: number;
  readonly cut: number[] | null;
  readonly before: number;
  readonly values: number[];
  readonly absorbed?: number[];
  readonly hp: number[];
}

// In the fifth case the full blow is -1000 - 300 = -1300, cut into -390, -390 and -520. The first
// hit absorbs all 300 and shows -90, so health drops by 90/1300 of 1000, to about 4931.
it.each<Case>([
  { hurt: -1000, cut: null, before: 5000, values: [-1000], hp: [4000] },
  { hurt: -1000, cut: [50, 50], before: 5000, values: [-500, -500], hp: [4500, 4000] },
  { hurt: -1001, cut: [50, 50], before: 5001, values: [-500, -501], hp: [4501, 4000] },
  { hurt: 1001, cut: [50, 50], before: 2000, values: [500, 501], hp: [2500, 3001] },
  {
    hurt: -1000,
    xishou: 300,
    cut: [30, 30, 40],
    before: 5000,
    values: [-90, -390, -520],
    absorbed: [300, 0, 0],
    hp: [4931, 4631, 4000],
  },
  // More is absorbed than the first hit brings.
  {
    hurt: -500,
    xishou: 500,
    cut: [30, 30, 40],
    before: 1000,
    values: [0, -100, -400],
    absorbed: [300, 200, 0],
    hp: [1000, 950, 500],
  },
  // A dodged blow leaves the health alone until the end.
  { hurt: 0, cut: [50, 50], before: 800, values: [0, 0], hp: [800, 800] },
])('$hurt with $xishou absorbed in $cut per cent', ({ hurt, xishou = 0, cut, before, values, absorbed, hp }) => {
  // Final health is derived from before and hurt, so each case must end on that sum.
  const target = create('WarTarget', { hurt, xishou, hp: String(before + hurt) });
  const { dataArr } = new HpSpliceHelp(target, cut, before);
  expect(dataArr.map(({ hurtValue }) => hurtValue)).toEqual(values);
  expect(dataArr.map(({ xishouValue }) => xishouValue)).toEqual(absorbed ?? values.map(() => 0));
  // Health between hits is a fraction, such as 4930.77, and is rounded only for the comparison.
  expect(dataArr.map(({ hpNow }) => Math.round(hpNow))).toEqual(hp);
});

/*
 * Checks the road geometry and the draws of CrowdWalkConf against exact numbers. Chance is
 * replaced by `dice`, which roll() fills in the order in which the code asks for values. Road 2
 * spans x 100 to 1700 and y 1600 to 2000; road 1 adds a closed place that begins at x 1300 and
 * reaches down to y 1700.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { headlessPlatform, type Point, usePlatform } from '../../engine';
import { CrowdWalkArea } from './CrowdWalkArea';
import { CrowdWalkConf } from './CrowdWalkConf';

/** Values between 0 and 1 that chance gives next, then always the last. */
let dice: number[] = [];
let road: CrowdWalkArea;
const roll = (...values: readonly number[]) => {
  dice = [...values];
};

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  fillTables({
    const: [
      'id args',
      '306 4,9',
      '307 200,600',
      '308 80',
      '309 150',
      '310 1,2',
      '311 900',
      '312 600',
      '313 60',
      '314 160',
    ],
    zhucxzqy: [
      'id name jinzhi',
      '1 100|2000,100|1600,1700|2000,1700|1600 1300|1700,1300|1600,1700|1700,1700|1600',
      '2 100|2000,100|1600,1700|2000,1700|1600 0',
    ],
  });
  CrowdWalkConf.load();
});

beforeEach(() => {
  usePlatform({ ...headlessPlatform(), random: () => (dice.length > 1 ? dice.shift()! : dice[0]!) });
  road = new CrowdWalkArea();
  road.InitArea('2');
});

// 1 + 0.99 * 1 is 1.99, floored to 1; the wait is 4 + 0.99 * 5 = 8.95 seconds.
it('draws numbers of walkers without the upper end', () => {
  roll(0.99);
  expect(CrowdWalkConf.drawWalkers()).toBe(1);
  expect(CrowdWalkConf.drawWait()).toBeCloseTo(8950);
});

it.each([
  [1500, 1.2],
  [1600, 1.2],
  [1800, 1.35],
  [2000, 1.5],
  [2100, 1.5],
])('shows people at y %i in size %f', (y, size) => {
  expect(road.getScale(y)).toBeCloseTo(size);
});

// The closed width of 400 leaves 1200 of 1600, so a roll of 1 ends at 100 + 1200 = 1300.
it('puts people beside the closed place, and the own role on the first screen', () => {
  road.InitArea('1');
  roll(1, 0.5);
  expect(road.GetRandPos()).toEqual({ x: 1300, y: 1800 });
  roll(1, 0);
  expect(road.GetMyRandPos()).toEqual({ x: 800, y: 1600 });
});

describe('a walk', () => {
  const from = { x: 1200, y: 1650 };
  const ends = (walk: { limit_first: Point; limit_second: Point }) => [walk.limit_first, walk.limit_second];

  // The first value times 4, floored, picks the walk: 0.6 gives type 2. Then each end takes two
  // values for its depth: 0.4 and 0.9 give 1600 + 40, while 0.8 and 0.1 give 1600 + 80 + 200. The
  // last one draws the length.
  it.each([
    ['left and back on its level', [0.1], [100, 1650], [1700, 1650]],
    ['right and back on its level', [0.3], [1700, 1650], [100, 1650]],
    ['across, first to the farther side', [0.6, 0.4, 0.9, 0.8, 0.1, 0.5], [100, 1640], [1700, 1880]],
  ])('leads %s', (_what, values, first, second) => {
    roll(...values);
    const expected = [first, second].map(([x, y]) => ({ x, y }));
    expect(ends(road.GetWalkPath(from))).toEqual(expected);
  });

  it('goes round the closed place, below it or in front of it', () => {
    road.InitArea('1');
    roll(0.3);
    expect(ends(road.GetWalkPath({ x: 1200, y: 1650 }))[0]).toEqual({ x: 1300, y: 1650 });
    expect(road.getRoleWalkPos({ x: 1200, y: 1900 }, { x: 1600, y: 1400 })).toEqual({ x: 1600, y: 1700 });
  });
});

it('leads the own role to the nearest place of the road', () => {
  expect(road.getRoleWalkPos({ x: 500, y: 1700 }, { x: 50, y: 900 })).toEqual({ x: 100, y: 1600 });
});

/*
 * Checks how a runner takes a route text, picks the segment to begin with and gives its place by
 * the clock. `take` builds a fresh runner for each case, and the tests then read its public
 * fields. The caller counts the segments on.
 */
import { describe, expect, it } from 'vitest';
import { clock } from '../../engine';
import { PathRunner } from './PathRunner';
import { PathRunStatus } from './PathRunStatus';

const ROUTE = '0_0,100_0,100_100';

/** A runner that took the route while its unit stood at (x, y), at 100 points per second. */
function take(x: number, y: number, route = ROUTE) {
  const runner = new PathRunner();
  const record = { route };
  return { runner, record, answer: runner.checkRun(x, y, record, 100) };
}

describe('taking a route', () => {
  // At (100, 40) the corner is the nearest point, but the start is 107.7 away, more than the 100
  // of the first segment, so point 2 is next. From (40, 60) the ways to both ends make 157, over
  // the limit of 110, so the segment begins at its start.
  it.each<[string, number, number, number, [number, number]]>([
    ['at its start', 0, 0, 1, [0, 0]],
    ['on the first part', 30, 0, 1, [30, 0]],
    ['on the first part, nearer to its end', 70, 0, 1, [70, 0]],
    ['at a corner', 100, 0, 2, [100, 0]],
    ['on the second part', 100, 40, 2, [100, 40]],
    ['off the route: from the start of the part', 40, 60, 1, [0, 0]],
  ])('%s', (_, x, y, index, place) => {
    const { runner, record, answer } = take(x, y);
    expect([answer, record.route, runner.calcuIndex, runner.plyStatus]).toEqual([0, '', index, PathRunStatus.move]);
    const now = runner.getNowPos(clock.now);
    expect([now.x, now.y].map(Math.round)).toEqual(place);
  });

  it('that ends where the unit stands keeps its points, for the report', () => {
    const { runner, answer } = take(100.5, 100);
    expect(answer).toBe(1);
    expect(runner.leavePoint.at(-1)).toEqual({ x: 100, y: 100 });
  });

  // Less than two points are left once bad parts are dropped: `_1` lacks its x, `1_2_3` has one
  // number too many.
  it.each(['', '5_5', '5_5,6', '5_5,a_b,_1', '5_5,1_2_3'])('without two points ("%s") lets the unit stand', (route) => {
    const { runner, answer } = take(0, 0, route);
    expect([answer, runner.leavePoint, runner.plyStatus]).toEqual([0, [], PathRunStatus.stand]);
  });
});

it('never passes the end of a segment, and goes on from there', () => {
  const { runner } = take(0, 0);
  expect(runner.getNowPos(clock.now + 250)).toEqual({ x: 25, y: 0 });
  expect(runner.getNowPos(clock.now + 9999)).toEqual({ x: 100, y: 0 });
  expect(runner.moveTime).toBe(runner.moveAllTime);
  // `getNowPos` would stay at (100, 0); only a higher index and `calcuRunPar` begin the next
  // segment.
  runner.calcuIndex++;
  expect(runner.isLast()).toBe(false);
  runner.calcuRunPar(100, 0);
  expect(runner.getNowPos(clock.now + 500)).toEqual({ x: 100, y: 50 });
  runner.calcuIndex++;
  expect(runner.isLast()).toBe(true);
});

it('stands on a point that a route names twice', () => {
  // A segment without length takes no time, so its end counts as reached, which avoids dividing 0
  // by 0.
  const { runner } = take(50, 50, '0_0,0_0');
  expect(runner.getNowPos(clock.now)).toEqual({ x: 0, y: 0 });
});

it('writes routes', () => {
  expect(PathRunner.getSendPath([{ x: 120, y: 340 }])).toBe('');
  expect(
    PathRunner.getSendPath([
      { x: 120, y: 340 },
      { x: 133, y: 351 },
    ]),
  ).toBe('120_340,133_351');
});

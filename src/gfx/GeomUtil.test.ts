/*
 * Checks directions, points on circles and fans, and tests for inside and outside, all with y
 * pointing downwards. The same offsets run through `GameUtil` and `GeomUtil`, so that their ways,
 * arrows and angles stay in agreement.
 */
import { expect, it } from 'vitest';
import { GameUtil } from '../core/text/GameUtil';
import { DirectionCode } from '../defs/GameEnum';
import { GeomUtil } from './GeomUtil';

// Exact diagonals show which arrow owns a border: each range includes its lower end, so 45 degrees
// is Bottom and 135 is Left.
it.each([
  [0, 10, 0, DirectionCode.Bottom, 90],
  [-10, 10, 1, DirectionCode.Left, 135],
  [-10, 0, 2, DirectionCode.Left, 180],
  [-10, -10, 3, DirectionCode.Top, -135],
  [0, -10, 4, DirectionCode.Top, -90],
  [10, -10, 5, DirectionCode.Right, -45],
  [10, 0, 6, DirectionCode.Right, 0],
  [10, 10, 7, DirectionCode.Bottom, 45],
])('directions towards (%i, %i)', (x, y, way, slide, angle) => {
  expect(GameUtil.getWay(0, 0, x, y)).toBe(way);
  expect(GeomUtil.getPointSlideArrows(0, 0, x, y)).toBe(slide);
  expect(GeomUtil.getPointAngle(0, 0, x, y)).toBeCloseTo(angle);
  expect(GeomUtil.getPointAngle(0, 0, x, y, true)).toBeCloseTo(angle + 90);
});

it.each([
  [5, 3, 7],
  [-5, 3, 1],
  [-5, -3, 3],
  [5, -3, 5],
])('diagonal towards (%i, %i)', (x, y, way) => {
  expect(GameUtil.getWayInFour(0, 0, x, y)).toBe(way);
});

it('lays points on a circle and a fan', () => {
  const circle = GeomUtil.getCirclePoints(0, 0, 300, 4).map(({ x, y }) => [x, y]);
  expect(circle).toEqual([
    [0, -300],
    [300, -1],
    [0, 300],
    [-300, 0],
  ]);
  // Three buttons stand at 50, 90 and 130 degrees, so the middle one is straight above the centre.
  const [left, top, right] = GeomUtil.getPiePointList(0, 0, 100, 3);
  expect(top!.x).toBeCloseTo(0);
  expect(top!.y).toBeCloseTo(-100);
  expect(left!.x).toBeCloseTo(-right!.x);
});

it('tells inside from outside', () => {
  const notched = [
    { x: 0, y: 0 },
    { x: 10, y: 0 },
    { x: 10, y: 10 },
    { x: 5, y: 4 },
    { x: 0, y: 10 },
  ];
  const inside = (x: number, y: number) => GeomUtil.pointInsidePolygon(x, y, notched);
  // (5, 7) lies in the notch: the edges at 7.5 and 10 are two crossings, hence outside. (0, 0) is
  // a corner.
  expect([inside(5, 3), inside(1, 7), inside(5, 7), inside(11, 5), inside(0, 0)]).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  // The order of y flips on the right side so that the corners go round the square instead of
  // crossing it.
  const around = [-5, 15].flatMap((x) => [
    { x, y: x === 15 ? 15 : -5 },
    { x, y: x === 15 ? -5 : 15 },
  ]);
  // No corner of the large square lies in the notched shape, so only the check the other way round
  // can find the overlap.
  expect(GeomUtil.isPointInPolygonBidirectional(around, notched)).toBe(true);
  expect(GeomUtil.pointInsideCircle(0, 0, 0, 0, 0)).toBe(false);
});

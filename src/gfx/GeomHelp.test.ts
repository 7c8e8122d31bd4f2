/*
 * Pins down the edge cases of the plane geometry: which borders of a polygon are inside, how
 * points of a line are rounded, and how the origin widens a rectangle.
 */
import { expect, it } from 'vitest';
import { GeomHelp } from './GeomHelp';

it('counts the left and upper edges of a square as inside, the others not', () => {
  const square = [0, 0, 10, 0, 10, 10, 0, 10];
  const points = [
    [0, 5],
    [5, 0],
    [5, 5],
    [10, 5],
    [5, 10],
  ] as const;
  // From (0, 5) only the edge at x = 10 lies farther right, one crossing, so it is inside; from
  // (10, 5) none does.
  expect(points.map(([x, y]) => GeomHelp.inPolygon(x, y, square))).toEqual([true, true, true, false, false]);
});

// The row at 3.7 gives y = 7 because 7.4 is rounded last; rounding the column first would give 6.
// Negative values go down too: -1.5 becomes -2.
it.each<[Parameters<typeof GeomHelp.getCrossPos>, object]>([
  [[0, 0, 10, 20, null, 5], { x: 2, y: 5 }],
  [[0, 0, 10, 20, 3.7, 0], { x: 3, y: 7 }],
  [[0, 0, 3, -3, null, -1.5], { x: 1, y: -2 }],
])('a line and its point %j', (line, point) => {
  expect(GeomHelp.getCrossPos(...line)).toEqual(point);
});

it('keeps the origin in the rectangle of points', () => {
  const rects = [
    [
      { x: 10, y: 20 },
      { x: 30, y: 50 },
    ],
    [
      { x: -5, y: 10 },
      { x: 5, y: 20 },
    ],
    [],
  ].map((points) => Object.values(GeomHelp.possToRect(points)));
  expect(rects).toEqual([
    [0, 0, 30, 50],
    [-5, 0, 10, 20],
    [0, 0, 0, 0],
  ]);
});

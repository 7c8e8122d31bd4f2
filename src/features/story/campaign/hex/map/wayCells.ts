import type { Point } from '../../../../../engine';

/** A neighbour of a cell; way 0 is the cell itself. */
export interface ZhanYiWayCell extends Point {
  readonly way: number;
}

/** The ways from above to below, left before right, with their steps from a cell of an odd row. */
const WAYS = [
  [1, 0, -1],
  [4, 1, -1],
  [2, -1, 0],
  [5, 1, 0],
  [3, 0, 1],
  [6, 1, 1],
] as const;

/** The cell, and all around it whether they exist or not. */
export function getAstarWayList({ x, y }: Point): ZhanYiWayCell[] {
  // Even rows lie half a cell to the left.
  const shift = (row: number) => (row !== 0 && y % 2 === 0 ? -1 : 0);
  const round = WAYS.map(([way, column, row]) => ({ way, x: x + column + shift(row), y: y + row }));
  return [{ way: 0, x, y }, ...round];
}

/** The opposite way. */
export function getAstarToWay(way: number): number {
  return way >= 1 && way <= 6 ? 7 - way : 0;
}

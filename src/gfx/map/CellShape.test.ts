/*
 * Checks the three cell shapes in both directions: fixed centres for known cells, then from points
 * within a cell back to its column and row.
 */
import { expect, it } from 'vitest';
import { DiamondGrid } from './DiamondGrid';
import { HexGrid } from './HexGrid';
import { ObliqueHexGrid } from './ObliqueHexGrid';

it('puts hexagons of even rows half a cell to the left', () => {
  expect(HexGrid.getPoint(1, 1, 10, 20)).toEqual({ x: 194, y: 98 });
  // Row 2 is even: 2.5 steps of 184 give 460, and 78 + 111 gives 189.
  expect(HexGrid.getPoint(3, 2, 0, 0)).toEqual({ x: 460, y: 189 });
  expect(ObliqueHexGrid.getPoint(2, 3, 0, 0)).toEqual({ x: 272, y: 257 });
  expect(DiamondGrid.getPoint(1, 2, 0, 0)).toEqual({ x: 130, y: 150 });
});

it.each([
  ['hexagons', HexGrid],
  ['oblique hexagons', ObliqueHexGrid],
  ['diamonds', DiamondGrid],
])('finds every point of a cell again: %s', (_, shape) => {
  const wrong: unknown[] = [];
  for (let row = 1; row <= 12; row++) {
    for (let column = 1; column <= 12; column++) {
      const centre = shape.getPoint(column, row, -7, 9);
      for (const corner of [{ x: 0, y: 0 }, ...shape.PosArr]) {
        // A corner is shared with neighbouring cells, so 0.97 draws it inwards to where one answer
        // is right.
        const found = shape.getIndex(centre.x + corner.x * 0.97, centre.y + corner.y * 0.97, -7, 9);
        if (found.x !== column || found.y !== row) wrong.push([column, row, corner, found]);
      }
    }
  }
  expect(wrong).toEqual([]);
});

import { CellShape } from './CellShape';

/** Hexagons seen askew. */
export const ObliqueHexGrid = new CellShape(
  [
    { x: -77, y: -39 },
    { x: 31, y: -52 },
    { x: 103, y: -16 },
    { x: 77, y: 39 },
    { x: -31, y: 52 },
    { x: -103, y: 16 },
  ],
  { x: 0, y: 52 },
  { x: 180, y: 23 },
  { x: -44, y: 79.5 },
);

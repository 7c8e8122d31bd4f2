import { CellShape } from './CellShape';

/** Upright hexagons. */
export const HexGrid = new CellShape(
  [
    { x: 0, y: -78 },
    { x: 92, y: -33 },
    { x: 92, y: 33 },
    { x: 0, y: 78 },
    { x: -92, y: 33 },
    { x: -92, y: -33 },
  ],
  { x: 0, y: 78 },
  { x: 184, y: 0 },
  { x: 0, y: 111 },
);

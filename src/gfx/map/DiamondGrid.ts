/*
 * Defines diamonds 260 wide and 150 high, in rows 75 apart.
 */
import { CellShape } from './CellShape';

export const DiamondGrid = new CellShape(
  [
    { x: 0, y: -75 },
    { x: 130, y: 0 },
    { x: 0, y: 75 },
    { x: -130, y: 0 },
  ],
  { x: 0, y: 75 },
  { x: 260, y: 0 },
  { x: 0, y: 75 },
);

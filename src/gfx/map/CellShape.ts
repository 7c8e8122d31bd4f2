import type { Point } from '../../engine';

/** The middle cell first, then those around it. */
const AROUND: readonly (readonly [column: number, row: number])[] = [
  [0, 0],
  [-1, -1],
  [0, -1],
  [1, -1],
  [-1, 0],
  [1, 0],
  [-1, 1],
  [0, 1],
  [1, 1],
];

/**
 * The places of equal cells that fill a plane, counted from 1. Even rows begin half a cell to the left. `base`, `column`
 * and `row` are the steps to the first cell, to the next one and to the next row.
 */
export class CellShape {
  constructor(
    /** The corners clockwise, seen from the centre. */
    readonly PosArr: readonly Readonly<Point>[],
    private readonly base: Readonly<Point>,
    private readonly column: Readonly<Point>,
    private readonly row: Readonly<Point>,
  ) {}

  /** The centre of a cell. */
  getPoint(column: number, row: number, offX: number, offY: number): Point {
    const across = column - (row % 2 === 0 ? 0.5 : 0);
    const down = row - 1;
    return {
      x: offX + this.base.x + across * this.column.x + down * this.row.x,
      y: offY + this.base.y + across * this.column.y + down * this.row.y,
    };
  }

  /** The cell at a point: `x` is its column, `y` its row. */
  getIndex(x: number, y: number, offX: number, offY: number): Point {
    const guess = this.guess(x - offX - this.base.x, y - offY - this.base.y);
    for (const [column, row] of AROUND) {
      const cell = { x: guess.x + column, y: guess.y + row };
      const centre = this.getPoint(cell.x, cell.y, offX, offY);
      if (this.holds(x - centre.x, y - centre.y)) return cell;
    }
    return guess;
  }

  /** Whether a point, seen from the centre, lies to the right of all edges. */
  private holds(x: number, y: number): boolean {
    return this.PosArr.every((corner, i) => {
      const next = this.PosArr[(i + 1) % this.PosArr.length]!;
      return (next.x - corner.x) * (y - corner.y) >= (next.y - corner.y) * (x - corner.x);
    });
  }

  /** Near the right cell, since cells are no parallelograms. */
  private guess(x: number, y: number): Point {
    const { column, row } = this;
    const size = column.x * row.y - column.y * row.x;
    const down = Math.round((column.x * y - column.y * x) / size) + 1;
    const across = (x * row.y - y * row.x) / size;
    return { x: Math.round(across + (down % 2 === 0 ? 0.5 : 0)), y: down };
  }
}

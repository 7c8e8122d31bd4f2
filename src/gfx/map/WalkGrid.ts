import type { Point } from '../../engine';
import { OpenCells } from './OpenCells';

const DIAGONAL = Math.SQRT2;

/** Square cells, numbered row by row, with a border of blocked ones around them so that no search leaves the map. */
export class WalkGrid {
  private readonly width: number;
  private readonly walkable: Uint8Array;
  private readonly open = new OpenCells();
  /** The way to each cell that the present search has reached: its length and the cell before. */
  private readonly cost: Float64Array;
  private readonly parent: Int32Array;
  /** `search` for a reached cell, one more when the search went on from there. Older numbers mean nothing. */
  private readonly state: Int32Array;
  private search = 0;
  private middleColumn = 0;
  private middleRow = 0;
  /** What the goals lie nearer than the middle, at most. */
  private nearer = 0;

  constructor(
    readonly columns: number,
    readonly rows: number,
    isWalkable: (column: number, row: number) => boolean,
  ) {
    this.width = columns + 2;
    const size = this.width * (rows + 2);
    this.walkable = new Uint8Array(size);
    this.cost = new Float64Array(size);
    this.parent = new Int32Array(size);
    this.state = new Int32Array(size);
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        if (isWalkable(column, row)) this.walkable[this.cellAt(column, row)] = 1;
      }
    }
  }

  isInside(column: number, row: number): boolean {
    return column >= 0 && row >= 0 && column < this.columns && row < this.rows;
  }

  isWalkable(column: number, row: number): boolean {
    return this.isInside(column, row) && this.walkable[this.cellAt(column, row)] === 1;
  }

  cellAt(column: number, row: number): number {
    return (row + 1) * this.width + column + 1;
  }

  columnOf(cell: number): number {
    return (cell % this.width) - 1;
  }

  rowOf(cell: number): number {
    return Math.floor(cell / this.width) - 1;
  }

  /**
   * The cells after `start` on the shortest way to any of the goals, which lie at most `ring` cells around the middle;
   * none when no way leads there. Nobody walks diagonally past the corner of a blocked cell.
   */
  findWay(start: number, middle: number, ring: number, goals: readonly number[]): number[] | null {
    const { walkable, cost, state, open, width } = this;
    this.search += 2;
    this.middleColumn = middle % width;
    this.middleRow = Math.floor(middle / width);
    this.nearer = ring * DIAGONAL;
    const done = this.search + 1;
    state[start] = this.search;
    cost[start] = 0;
    open.start(start, this.estimate(start));
    let end = -1;
    let lastLevel = Number.POSITIVE_INFINITY;
    for (let cell = open.pop(); cell >= 0 && open.level <= lastLevel; cell = open.pop()) {
      if (state[cell] === done) continue;
      state[cell] = done;
      if (goals.includes(cell)) {
        if (end < 0 || cost[cell]! < cost[end]!) end = cell;
        // The others of this level may still bring a shorter way.
        lastLevel = open.level;
        continue;
      }
      const straight = cost[cell]! + 1;
      const diagonal = cost[cell]! + DIAGONAL;
      const [left, right] = [walkable[cell - 1] === 1, walkable[cell + 1] === 1];
      if (left) this.reach(cell - 1, cell, straight);
      if (right) this.reach(cell + 1, cell, straight);
      for (let next = cell - width; next <= cell + width; next += 2 * width) {
        if (walkable[next] === 0) continue;
        this.reach(next, cell, straight);
        if (left && walkable[next - 1] === 1) this.reach(next - 1, cell, diagonal);
        if (right && walkable[next + 1] === 1) this.reach(next + 1, cell, diagonal);
      }
    }
    return end < 0 ? null : this.wayTo(end, start);
  }

  /** Whether a line, in cells, touches only walkable ones. The first does not matter: somebody stands there. */
  isFreeLine(from: Readonly<Point>, to: Readonly<Point>): boolean {
    const { walkable, width } = this;
    const [across, down] = [Math.abs(to.x - from.x), Math.abs(to.y - from.y)];
    const [stepX, stepY] = [Math.sign(to.x - from.x), Math.sign(to.y - from.y) * width];
    // How far the line has to go to the next column and to the next row, in a measure that both share.
    let toColumn = (stepX < 0 ? from.x - Math.floor(from.x) : Math.floor(from.x) + 1 - from.x) * down;
    let toRow = (stepY < 0 ? from.y - Math.floor(from.y) : Math.floor(from.y) + 1 - from.y) * across;
    const end = this.cellAt(Math.floor(to.x), Math.floor(to.y));
    let cell = this.cellAt(Math.floor(from.x), Math.floor(from.y));
    while (cell !== end) {
      const isCorner = toColumn === toRow;
      if (isCorner && !(walkable[cell + stepX] && walkable[cell + stepY])) return false;
      const [crossesColumn, crossesRow] = [toColumn <= toRow, toRow <= toColumn];
      if (crossesColumn) {
        cell += stepX;
        toColumn += down;
      }
      if (crossesRow) {
        cell += stepY;
        toRow += across;
      }
      if (!walkable[cell]) return false;
    }
    return true;
  }

  private reach(cell: number, from: number, cost: number): void {
    if (this.state[cell]! >= this.search && this.cost[cell]! <= cost) return;
    this.state[cell] = this.search;
    this.cost[cell] = cost;
    this.parent[cell] = from;
    this.open.push(cell, cost + this.estimate(cell));
  }

  /** What is left at least: the way over free ground. */
  private estimate(cell: number): number {
    const row = Math.floor(cell / this.width);
    const across = Math.abs(cell - row * this.width - this.middleColumn);
    const down = Math.abs(row - this.middleRow);
    const free = across > down ? across + (DIAGONAL - 1) * down : down + (DIAGONAL - 1) * across;
    return Math.max(0, free - this.nearer);
  }

  private wayTo(goal: number, start: number): number[] {
    const way: number[] = [];
    for (let cell = goal; cell !== start; cell = this.parent[cell]!) way.push(cell);
    return way.reverse();
  }
}

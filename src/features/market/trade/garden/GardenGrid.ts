import type { Point } from '../../../../engine';
import { WalkGrid } from '../../../../gfx/map/WalkGrid';
import { CaiYaoConst } from './CaiYaoConst';

const { MAP_BLOCK_WH } = CaiYaoConst;

/** The garden in small cells, and the ways over those where one can walk. */
export class GardenGrid extends WalkGrid {
  /** The values by column, then row: 0 free, the number of the field that is in the way, or -1 outside the garden. */
  constructor(readonly values: readonly Int8Array[]) {
    super(values.length, values[0]?.length ?? 0, (column, row) => values[column]?.[row] === 0);
  }

  valueAt({ x, y }: Readonly<Point>): number | undefined {
    return this.values[Math.floor(x / MAP_BLOCK_WH)]?.[Math.floor(y / MAP_BLOCK_WH)];
  }

  /** The first step, the points where the shortest way turns, and the target. Without any way it leads straight there. */
  routeTo(from: Readonly<Point>, to: Readonly<Point>): Point[] {
    const start = this.cellOf(from);
    const goal = this.cellOf(to);
    // The target may lie in the edge of a field, where no cell is free: next to it is near enough.
    const around = this.cellsAround(goal);
    if (around.includes(start)) return [{ ...to }];
    const goals = around.filter((cell) => this.isWalkable(this.columnOf(cell), this.rowOf(cell)));
    const way = this.findWay(start, goal, 1, goals) ?? [];
    return [...this.turnsOf(way).map((cell) => this.cornerOf(cell)), { ...to }];
  }

  private turnsOf([first, ...way]: readonly number[]): number[] {
    if (first === undefined) return [];
    const turns = [first];
    let last = first;
    for (const cell of way) {
      if (!this.isFreeLine(this.centreOf(turns.at(-1)!), this.centreOf(cell))) turns.push(last);
      last = cell;
    }
    return turns;
  }

  private cellOf({ x, y }: Readonly<Point>): number {
    return this.cellAt(Math.floor(x / MAP_BLOCK_WH), Math.floor(y / MAP_BLOCK_WH));
  }

  private cellsAround(cell: number): number[] {
    const [column, row] = [this.columnOf(cell), this.rowOf(cell)];
    return [-1, 0, 1].flatMap((down) => [-1, 0, 1].map((across) => this.cellAt(column + across, row + down)));
  }

  private cornerOf(cell: number): Point {
    return { x: this.columnOf(cell) * MAP_BLOCK_WH, y: this.rowOf(cell) * MAP_BLOCK_WH };
  }

  private centreOf(cell: number): Point {
    return { x: this.columnOf(cell) + 0.5, y: this.rowOf(cell) + 0.5 };
  }
}

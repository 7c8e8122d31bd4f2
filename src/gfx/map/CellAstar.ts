import type { Point } from '../../engine';
import type { MapVo } from './MapVo';
import type { MapPath } from './PolygonAstar';
import { WALK_CELL } from './WalkFile';
import { WalkGrid } from './WalkGrid';

/** How far around a blocked goal another one is looked for. */
const WIDEST_RING = 11;

/** Finds ways for figures that walk freely. There is one for all maps; it knows the map that was given last. */
export class CellAstar {
  private static readonly single = new CellAstar();

  private grid = new WalkGrid(0, 0, () => false);

  static gInst(): CellAstar {
    return CellAstar.single;
  }

  init({ bGridCol, bGridRow, astarGridArr }: Pick<MapVo, 'bGridCol' | 'bGridRow' | 'astarGridArr'>): void {
    const isWalkable = (column: number, row: number) => ((astarGridArr[row + 1]?.[column + 1] ?? 0) & 1) === 1;
    this.grid = new WalkGrid(bGridCol, bGridRow, isWalkable);
  }

  /**
   * The corners of the way after its start, one in each step. A blocked goal stands for the free cells nearest to it.
   * An empty way means that one is there already; none that one cannot get there.
   */
  find(x1: number, y1: number, x2: number, y2: number): MapPath | null {
    const { grid } = this;
    const [column, row] = [Math.floor(x2 / WALK_CELL), Math.floor(y2 / WALK_CELL)];
    const [startColumn, startRow] = [Math.floor(x1 / WALK_CELL), Math.floor(y1 / WALK_CELL)];
    if (!grid.isInside(startColumn, startRow) || !grid.isInside(column, row)) return null;
    const start = grid.cellAt(startColumn, startRow);
    for (let ring = 0; ring <= WIDEST_RING; ring++) {
      const goals = this.freeCells(column, row, ring);
      if (goals.length === 0) continue;
      if (goals.includes(start)) return [];
      const way = grid.findWay(start, grid.cellAt(column, row), ring, goals);
      return way && this.cornersOf({ x: x1 / WALK_CELL, y: y1 / WALK_CELL }, way);
    }
    return null;
  }

  /** The walkable cells on the square ring around a cell; ring 0 is the cell itself. */
  private freeCells(column: number, row: number, ring: number): number[] {
    const cells: number[] = [];
    for (let down = -ring; down <= ring; down++) {
      const step = Math.abs(down) === ring ? 1 : 2 * ring;
      for (let across = -ring; across <= ring; across += step) {
        const isFree = this.grid.isWalkable(column + across, row + down);
        if (isFree) cells.push(this.grid.cellAt(column + across, row + down));
      }
    }
    return cells;
  }

  /** Leaves out the cells that a straight line makes needless. Places are counted in cells here. */
  private cornersOf(start: Point, way: readonly number[]): MapPath {
    const path: MapPath = [];
    let from = start;
    for (let at = -1; at < way.length - 1; ) {
      at = this.farthestInSight(from, way, at);
      from = this.centreOf(way[at]!);
      path.push([{ x: from.x * WALK_CELL, y: from.y * WALK_CELL }]);
    }
    return path;
  }

  private farthestInSight(from: Point, way: readonly number[], at: number): number {
    const { grid } = this;
    const [column, row] = [Math.floor(from.x), Math.floor(from.y)];
    const last = Math.min(way.length - 1, at + grid.columns + grid.rows);
    for (let next = last; next > at + 1; next--) {
      const cell = way[next]!;
      // The shortest way has no more steps than a free line crosses cells, which spares nearly all looks.
      const crossed = Math.abs(grid.columnOf(cell) - column) + Math.abs(grid.rowOf(cell) - row);
      if (next - at <= crossed && grid.isFreeLine(from, this.centreOf(cell))) return next;
    }
    return at + 1;
  }

  private centreOf(cell: number): Point {
    return { x: this.grid.columnOf(cell) + 0.5, y: this.grid.rowOf(cell) + 0.5 };
  }
}

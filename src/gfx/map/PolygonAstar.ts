import { GameUtil } from '../../core/text/GameUtil';
import { MapGridType } from '../../defs/GfxEnum';
import type { Point } from '../../engine';
import { AstarGrid } from './AstarGrid';
import type { AstarItem } from './AstarItem';
import type { AstarNode } from './AstarNode';
import type { CellShape } from './CellShape';
import { DiamondGrid } from './DiamondGrid';
import { HexGrid } from './HexGrid';
import type { MapVo } from './MapVo';
import { ObliqueHexGrid } from './ObliqueHexGrid';

/** One step for each cell after the first; a step holds the centre of its cell. */
export type MapPath = Point[][];

const SHAPES: Readonly<Record<MapGridType, CellShape>> = {
  [MapGridType.bian6]: HexGrid,
  [MapGridType.bianXie6]: ObliqueHexGrid,
  [MapGridType.bian4]: DiamondGrid,
};

/** Finds ways over the hexagons or diamonds of one map. */
export class PolygonAstar {
  _grid = new AstarGrid(0, 0, () => false);
  private kind = MapGridType.bian6;
  private offX = 0;
  private offY = 0;
  private items: readonly AstarItem[] = [];

  init(map: MapVo): void {
    const isWalkable = (column: number, row: number) => ((map.astarGridArr[row]?.[column] ?? 0) & 1) === 1;
    this._grid = new AstarGrid(map.bGridCol, map.bGridRow, isWalkable);
    this.kind = map.gridType ?? MapGridType.bian6;
    this.offX = map.offX;
    this.offY = map.offY;
    this.items = map.astarItems ?? [];
  }

  getMapTile(column: number, row: number): AstarNode | undefined {
    return this._grid.getNode(column, row);
  }

  /** Something stands on these cells: a way may end beside them, none leads over them. */
  setBuffByIndex(cells: readonly Readonly<Point>[]): void {
    for (const { x, y } of cells) {
      const node = this.getMapTile(x, y);
      if (!node) continue;
      node.buffArea = true;
      node.walkable = false;
    }
  }

  /** Frees those of the cells on which something stood. */
  clearBuffByIndex(cells: readonly Readonly<Point>[]): void {
    for (const { x, y } of cells) {
      const node = this.getMapTile(x, y);
      if (!node?.buffArea) continue;
      node.buffArea = false;
      node.walkable = true;
    }
  }

  setBuff(itemIds: readonly number[]): void {
    this.setBuffByIndex(this.cellsOf(itemIds));
  }

  clearBuff(itemIds: readonly number[]): void {
    this.clearBuffByIndex(this.cellsOf(itemIds));
  }

  /** From point to point of the map. An empty way means that one is there already; none that one cannot get there. */
  find(fromX: number, fromY: number, toX: number, toY: number): MapPath | null {
    const start = this.nodeAt(fromX, fromY);
    const goal = this.nodeAt(toX, toY);
    if (!start || !goal || !(goal.walkable || goal.buffArea)) return null;
    if (start === goal) return [];
    const way = goal.walkable ? this._grid.findWay(start, goal, this.kind) : this.wayBeside(start, goal);
    return way?.map((node) => [this.centreOf(node)]) ?? null;
  }

  /** The shortest way to one of the cells around the goal. */
  private wayBeside(start: AstarNode, goal: AstarNode): AstarNode[] | null {
    const round = this._grid.getRoundList(goal, this.kind).filter((node) => node.walkable);
    if (round.includes(start)) return [];
    let best: AstarNode[] | null = null;
    let shortest = Number.POSITIVE_INFINITY;
    for (const end of round) {
      const way = this._grid.findWay(start, end, this.kind);
      const length = way ? this.lengthOf([start, ...way]) : Number.POSITIVE_INFINITY;
      if (length >= shortest) continue;
      best = way;
      shortest = length;
    }
    return best;
  }

  private lengthOf(nodes: readonly AstarNode[]): number {
    let length = 0;
    let last: Point | undefined;
    for (const node of nodes) {
      const centre = this.centreOf(node);
      if (last) length += GameUtil.dist(last.x, last.y, centre.x, centre.y);
      last = centre;
    }
    return length;
  }

  private nodeAt(x: number, y: number): AstarNode | undefined {
    const cell = SHAPES[this.kind].getIndex(x, y, this.offX, this.offY);
    return this.getMapTile(cell.x, cell.y);
  }

  private centreOf({ x, y }: AstarNode): Point {
    return SHAPES[this.kind].getPoint(x, y, this.offX, this.offY);
  }

  private cellsOf(itemIds: readonly number[]): readonly AstarItem[] {
    return this.items.filter(({ id }) => itemIds.includes(id));
  }
}

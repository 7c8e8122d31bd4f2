import { MapGridType } from '../../defs/GfxEnum';
import { AstarHeap } from './AstarHeap';
import { AstarNode } from './AstarNode';

type Steps = readonly (readonly [column: number, row: number])[];

/** Steps to the neighbours of a cell, from above to below. Even rows lie half a cell to the left. */
const EVEN_ROW: Steps = [
  [-1, -1],
  [0, -1],
  [-1, 0],
  [1, 0],
  [-1, 1],
  [0, 1],
];
const ODD_ROW: Steps = [
  [0, -1],
  [1, -1],
  [-1, 0],
  [1, 0],
  [0, 1],
  [1, 1],
];
/** Diamonds of one row touch only with their corners. */
const isInOtherRow = ([, row]: Steps[number]) => row !== 0;
const EVEN_DIAMONDS = EVEN_ROW.filter(isInOtherRow);
const ODD_DIAMONDS = ODD_ROW.filter(isInOtherRow);

function stepsFrom({ y }: AstarNode, kind: MapGridType): Steps {
  const isEven = y % 2 === 0;
  if (kind === MapGridType.bian4) return isEven ? EVEN_DIAMONDS : ODD_DIAMONDS;
  return isEven ? EVEN_ROW : ODD_ROW;
}

/** The cells of a map of hexagons or diamonds, columns and rows from 1. */
export class AstarGrid {
  private readonly rows: readonly (readonly (AstarNode | undefined)[])[];
  private search = 1;

  constructor(columns: number, rows: number, isWalkable: (column: number, row: number) => boolean) {
    this.rows = Array.from({ length: rows + 1 }, (_, row) =>
      Array.from({ length: columns + 1 }, (_, column) => {
        if (column === 0 || row === 0) return undefined;
        const node = new AstarNode(column, row);
        node.walkable = isWalkable(column, row);
        return node;
      }),
    );
  }

  getNode(column: number, row: number): AstarNode | undefined {
    return this.rows[row]?.[column];
  }

  /** All neighbours, whether one can walk there or not. */
  getRoundList(node: AstarNode, kind: MapGridType): AstarNode[] {
    const round = stepsFrom(node, kind).map(([column, row]) => this.getNode(node.x + column, node.y + row));
    return round.filter((neighbour) => neighbour !== undefined);
  }

  /**
   * The nodes after `start` up to `goal`; none when no way leads there. A short way, not always the shortest: clients
   * that get only the goal from the server must all come by the same way, so nothing here may change the order.
   */
  findWay(start: AstarNode, goal: AstarNode, kind: MapGridType): AstarNode[] | null {
    const search = ++this.search;
    const open = new AstarHeap();
    start.version = search;
    start.g = 0;
    start.f = 0;
    let node: AstarNode | undefined = start;
    while (node && node !== goal) {
      const g = node.g + 1;
      for (const [column, row] of stepsFrom(node, kind)) {
        const next = this.getNode(node.x + column, node.y + row);
        if (!next?.walkable) continue;
        const f = g + (next.x - goal.x) ** 2 + (next.y - goal.y) ** 2;
        const isKnown = next.version === search;
        if (isKnown && next.f <= f) continue;
        next.g = g;
        next.f = f;
        next.parent = node;
        // A known node keeps its place in the heap.
        if (isKnown) continue;
        next.version = search;
        open.push(next);
      }
      node = open.pop();
    }
    return node ? wayTo(node, start) : null;
  }
}

function wayTo(goal: AstarNode, start: AstarNode): AstarNode[] {
  const way: AstarNode[] = [];
  for (let node: AstarNode | null = goal; node && node !== start; node = node.parent) way.push(node);
  return way.reverse();
}

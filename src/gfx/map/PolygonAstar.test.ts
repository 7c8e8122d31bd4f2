/*
 * Checks ways over small maps drawn as text, mostly of hexagons. One `PolygonAstar` serves all
 * tests, so each must call `init` before it asks for a way. `way` turns cells into points for
 * `find` and the steps back into cells, which keeps the expected lists readable.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { MapGridType } from '../../defs/GfxEnum';
import { HexGrid } from './HexGrid';
import type { MapVo } from './MapVo';
import { PolygonAstar } from './PolygonAstar';
import { mapOf } from './testing';

const astar = new PolygonAstar();
const OFF = { offX: 30, offY: 40 };

/** From cell to cell, as "column,row" of each step. */
function way(from: [number, number], to: [number, number]): string[] | null {
  const start = HexGrid.getPoint(...from, OFF.offX, OFF.offY);
  const goal = HexGrid.getPoint(...to, OFF.offX, OFF.offY);
  const path = astar.find(start.x, start.y, goal.x, goal.y);
  return path?.map(([point]) => cellAt(point!)) ?? null;
}

function cellAt({ x, y }: { x: number; y: number }): string {
  const cell = HexGrid.getIndex(x, y, OFF.offX, OFF.offY);
  // A step must be the exact centre of its cell; any other point of the cell would fail here.
  expect(HexGrid.getPoint(cell.x, cell.y, OFF.offX, OFF.offY)).toEqual({ x, y });
  return `${cell.x},${cell.y}`;
}

/**
 * A blank ends a row, `#` is closed ground, and columns and rows count from 1.
 */
function init(picture: string, extra: Partial<MapVo> = {}): void {
  astar.init(mapOf(picture, { ...OFF, ...extra }));
}

describe('a way over open ground', () => {
  beforeEach(() => init('..... ..... .#### ..... .....'));

  it('has one step for each cell behind the first', () => {
    expect(way([1, 1], [4, 1])).toEqual(['2,1', '3,1', '4,1']);
    expect(way([2, 2], [2, 2])).toEqual([]);
  });

  it('goes round what is closed', () => {
    expect(way([5, 2], [5, 4])).toEqual(['4,2', '3,2', '2,2', '1,3', '2,4', '3,4', '4,4', '5,4']);
  });

  it.each<[string, [number, number], [number, number]]>([
    ['outside the map', [1, 1], [6, 1]],
    ['from outside', [0, 1], [2, 1]],
    ['to closed ground', [1, 1], [3, 3]],
  ])('is none %s', (_, from, to) => {
    expect(way(from, to)).toBeNull();
  });

  it('is none without a connection', () => {
    init('..#..');
    expect(way([1, 1], [5, 1])).toBeNull();
  });
});

it('takes the way that all clients take, though a shorter one is open', () => {
  init('.##... ...... .##..# ...#.. ......');
  // These are seven steps, while 1,3 2,2 3,2 4,2 5,2 would be five. A search that finds the
  // shorter way fails here.
  expect(way([1, 4], [5, 2])).toEqual(['2,4', '3,4', '3,5', '4,5', '5,4', '5,3', '5,2']);
});

describe('what stands on a cell', () => {
  const items = [{ effId: 0, id: 501, type: 1, x: 3, y: 1 }];
  beforeEach(() => init('.....', { astarItems: items }));

  it('stops ways across it, and is reached from beside', () => {
    astar.setBuff([501]);
    expect(way([1, 1], [5, 1])).toBeNull();
    expect(way([1, 1], [3, 1])).toEqual(['2,1']);
    // The start is already a neighbour of the occupied cell, so the way is empty, not null.
    expect(way([2, 1], [3, 1])).toEqual([]);
    astar.clearBuff([501]);
    expect(way([1, 1], [3, 1])).toEqual(['2,1', '3,1']);
  });

  it('is reached at the neighbour with the shortest way', () => {
    init('..... ..#.. .....');
    astar.setBuffByIndex([{ x: 4, y: 2 }]);
    // Both 5,2 and 4,3 are one step away. Lengths are measured between centres, and of equal ones
    // the neighbour listed first wins.
    expect(way([5, 3], [4, 2])).toEqual(['5,2']);
    expect(way([1, 1], [4, 2])).toEqual(['2,1', '3,1']);
  });

  it('frees only cells that it had closed', () => {
    init('.#.');
    // The ground itself is closed here and `setBuff` never marked it, so clearing must not open
    // it.
    astar.clearBuffByIndex([{ x: 2, y: 1 }]);
    expect(astar.getMapTile(2, 1)?.walkable).toBe(false);
    astar.getMapTile(2, 1)!.walkable = true;
    expect(way([1, 1], [3, 1])).toEqual(['2,1', '3,1']);
  });
});

it('lists the neighbours from above to below, closed ones too', () => {
  init('... .#. ...');
  const round = (column: number, row: number, kind: MapGridType) =>
    astar._grid.getRoundList(astar.getMapTile(column, row)!, kind).map(({ x, y }) => `${x},${y}`);
  // In an even row the neighbours above and below lie in columns 1 and 2, in an odd row one column
  // further right.
  expect(round(2, 2, MapGridType.bian6)).toEqual(['1,1', '2,1', '1,2', '3,2', '1,3', '2,3']);
  expect(round(1, 1, MapGridType.bian6)).toEqual(['2,1', '1,2', '2,2']);
  // Diamonds touch only across the rows, so the cells to the left and right are no neighbours.
  expect(round(2, 2, MapGridType.bian4)).toEqual(['1,1', '2,1', '1,3', '2,3']);
});

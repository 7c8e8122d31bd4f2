/*
 * Times path searches over generated maps, on square cells and on hexagons, from one corner to the
 * opposite one. A ground function tells which places are open, and mapOf turns it into the map
 * that both searches take. The search is prepared with its map before the clock starts, so the
 * times hold the search alone.
 */
import { CellAstar } from '../../src/gfx/map/CellAstar';
import { HexGrid } from '../../src/gfx/map/HexGrid';
import type { MapVo } from '../../src/gfx/map/MapVo';
import { PolygonAstar } from '../../src/gfx/map/PolygonAstar';
import { WALK_CELL } from '../../src/gfx/map/WalkFile';
import type { Measure } from '../bench';

const RUNS = 60;
/** The first searches also wait for the compiler. */
const WARM_UP = 20;
const CELLS = 300;
const HEXAGONS = 60;

type Ground = (column: number, row: number) => boolean;

function mapOf(size: number, isOpen: Ground): MapVo {
  // Indices run from 0 to size inclusive: a size of 60 gives 61 rows of 61 values, where 1 is open
  // and 0 is wall.
  const side = Array.from({ length: size + 1 }, (_, i) => i);
  return {
    mapId: 0,
    mapWidth: 0,
    mapHeight: 0,
    cityVoDic: {},
    pathXYDic: {},
    bGridCol: size,
    bGridRow: size,
    astarGridArr: side.map((row) => side.map((column) => (isOpen(column, row) ? 1 : 0))),
    offX: 0,
    offY: 0,
  };
}

/** Walls across the whole map, each with a gap at the other end. */
const winding =
  (size: number, every: number): Ground =>
  (column, row) =>
    row % every !== 0 || (row % (2 * every) === 0 ? column < 4 : column > size - 4);

/** The goal stands in a bay that opens on the far side. */
const bay =
  (size: number): Ground =>
  (column, row) => {
    // With size 300, column 296 is closed below row 3, so the goal at cell 298, 298 is reached
    // only through rows 0 to 3.
    const isWall = (column === size - 4 && row > 3) || (row === size - 4 && column > 3 && column < size - 4);
    return !isWall;
  };

function middle(find: () => unknown): number {
  const times = Array.from({ length: RUNS }, () => {
    const start = performance.now();
    // A search without a result would be quick and pass for a good time, so it ends the benchmark.
    if (!find()) throw new Error('no way');
    return performance.now() - start;
  });
  // The warm-up is cut off before sorting, while the times are still in the order they ran. Of 60,
  // 40 remain, and index 20 is taken.
  return times.slice(WARM_UP).sort((a, b) => a - b)[(RUNS - WARM_UP) >> 1]!;
}

function walk(isOpen: Ground): number {
  const astar = CellAstar.gInst();
  astar.init(mapOf(CELLS, isOpen));
  // 298.5 cells along is the centre of cell 298, as half a cell is the centre of cell 0.
  const end = (CELLS - 1.5) * WALK_CELL;
  return middle(() => astar.find(WALK_CELL / 2, WALK_CELL / 2, end, end));
}

function hexagons(isOpen: Ground): number {
  const astar = new PolygonAstar();
  astar.init(mapOf(HEXAGONS, isOpen));
  const start = HexGrid.getPoint(1, 1, 0, 0);
  const end = HexGrid.getPoint(HEXAGONS - 1, HEXAGONS - 1, 0, 0);
  return middle(() => astar.find(start.x, start.y, end.x, end.y));
}

/** Searches across whole maps, where walls lead them through nearly all cells. */
export default async function findPath(): Promise<Measure[]> {
  const cells = `${CELLS} x ${CELLS} cells`;
  const hexes = `${HEXAGONS} x ${HEXAGONS} hexagons`;
  return [
    { name: `${cells}, open ground`, value: walk(() => true), unit: 'ms', limit: 15 },
    { name: `${cells}, narrow winding way`, value: walk(winding(CELLS, 2)), unit: 'ms', limit: 15 },
    { name: `${cells}, wide winding way`, value: walk(winding(CELLS, 10)), unit: 'ms', limit: 15 },
    { name: `${cells}, goal behind a long wall`, value: walk(bay(CELLS)), unit: 'ms', limit: 15 },
    { name: `${hexes}, open ground`, value: hexagons(() => true), unit: 'ms', limit: 1 },
    { name: `${hexes}, winding way`, value: hexagons(winding(HEXAGONS, 4)), unit: 'ms', limit: 1 },
    { name: `${hexes}, goal behind a long wall`, value: hexagons(bay(HEXAGONS)), unit: 'ms', limit: 1 },
  ];
}

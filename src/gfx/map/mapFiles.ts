/*
 * Turns the data of a map file into the fields it gives to the map's record, with the reader
 * chosen by file name. Binary data goes through a ByteReader to the reader of its format, XML text
 * to the reader of borders. Both kinds of grid become rows of Int32Array with an unused row 0 and
 * column 0, so a cell is found as grid[row][column].
 */
import { MapGridType } from '../../defs/GfxEnum';
import { ByteReader } from '../file/ByteReader';
import { readBelongsFile } from './BelongsFile';
import { CityVo } from './CityVo';
import { readGridFile } from './GridFile';
import { readMapFile } from './MapFile';
import type { MapVo } from './MapVo';
import { readWalkFile, walkGridSize } from './WalkFile';

type Part = Partial<MapVo>;

/** What each file adds to the record of its map. Where two give the same, the later one counts. */
export const MAP_FILES = {
  'config.bin': (data) => mapPart(data as ArrayBuffer),
  'config6bian.bin': (data) => gridPart(data as ArrayBuffer, MapGridType.bian6),
  'config4bian.bin': (data) => gridPart(data as ArrayBuffer, MapGridType.bian4),
  'configAstar.bin': (data) => walkPart(data as ArrayBuffer),
  'configBelongsPhone.xml': (data) => ({ belongsDic: readBelongsFile(data as string) }),
} satisfies Record<string, (data: unknown) => Part>;

export type MapFileName = keyof typeof MAP_FILES;

function mapPart(data: ArrayBuffer): Part {
  const { width, height, cities, routes } = readMapFile(new ByteReader(data));
  // A repeated city id or route keeps its last entry. Routes are keyed one way: from 2 to 9 gives
  // "2_9" and adds nothing under "9_2".
  return {
    mapWidth: width,
    mapHeight: height,
    cityVoDic: Object.fromEntries(cities.map(({ id, x, y }) => [id, new CityVo(id, x, y)])),
    pathXYDic: Object.fromEntries(routes.map(({ from, to, points }) => [`${from}_${to}`, points])),
  };
}

function walkPart(data: ArrayBuffer): Part {
  const { width, height, cells, items } = readWalkFile(new ByteReader(data));
  const { columns, rows } = walkGridSize(width, height);
  const grid = emptyGrid(columns, rows);
  // The cells lie row by row: with 3 columns, row 2 takes cells 3 to 5 and puts them in columns 1
  // to 3.
  for (let row = 1; row <= rows; row++) grid[row]?.set(cells.subarray((row - 1) * columns, row * columns), 1);
  return {
    mapWidth: width,
    mapHeight: height,
    bGridCol: columns,
    bGridRow: rows,
    astarGridArr: grid,
    astarItems: items,
  };
}

function gridPart(data: ArrayBuffer, gridType: MapGridType): Part {
  const { width, height, columns, rows, offX, offY, cells, items } = readGridFile(new ByteReader(data));
  const grid = emptyGrid(columns, rows);
  // The file lists single cells; those it does not list stay 0, and a repeated one keeps its last
  // value.
  for (const { column, row, value } of cells) grid[row]?.fill(value, column, column + 1);
  return {
    mapWidth: width,
    mapHeight: height,
    bGridCol: columns,
    bGridRow: rows,
    astarGridArr: grid,
    astarItems: items,
    offX,
    offY,
    gridType,
  };
}

/** Rows and columns count from 1. */
function emptyGrid(columns: number, rows: number): Int32Array[] {
  // The callback gives each row an array of its own; with a shared one, a write to one row would
  // show in all.
  return Array.from({ length: rows + 1 }, () => new Int32Array(columns + 1));
}

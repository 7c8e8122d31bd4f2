/*
 * Writes map files with the write functions, reads them back through MAP_FILES and compares the
 * parts of the record that come out. The first group checks what each format gives, the second
 * that damaged or inconsistent files throw. The samples map, walk and grid are shared; the bad
 * cases spread them into changed copies and leave the originals alone.
 */
import { DOMParser } from '@xmldom/xmldom';
import { beforeAll, describe, expect, it, vi } from 'vitest';
import { MapGridType } from '../../defs/GfxEnum';
import { ByteWriter } from '../file/ByteWriter';
import { MAP_FILES, type MapFileName } from './mapFiles';
import { writeBelongsFile } from './writeBelongsFile';
import { writeGridFile } from './writeGridFile';
import { writeMapFile } from './writeMapFile';
import { writeWalkFile } from './writeWalkFile';

const item = { effId: 4001401, id: 7, type: 2, x: 30, y: 40 };
const map = {
  width: 60,
  height: 50,
  cities: [
    { id: 9, x: 1, y: 2 },
    { id: 2, x: -3, y: 4 },
  ],
  routes: [{ from: 2, to: 9, points: [[1, 2] as const, [3, 4] as const] }],
};
/**
 * Six cells make 3 columns and 2 rows for a map of 60 by 50, row by row; the two zeros run from
 * the end of the first row into the second.
 */
const walk = { width: 60, height: 50, cells: Int16Array.of(1, 1, 0, 0, 3, 3), items: [item] };
const grid = {
  width: 400,
  height: 300,
  columns: 2,
  rows: 3,
  offX: -5,
  offY: 6,
  cells: [{ column: 2, row: 3, value: 70000 }],
  items: [{ ...item, effId: 0, x: 2, y: 3 }],
};

/**
 * Hands over the whole buffer behind the bytes, so a shortened file needs a buffer of its own; a
 * subarray would still pass on the dropped byte.
 */
const read = (name: MapFileName, bytes: Uint8Array<ArrayBuffer>) => MAP_FILES[name](bytes.buffer);
/**
 * Plain arrays, since toEqual does not take an Int32Array for an equal array.
 */
const rows = (grid: readonly ArrayLike<number>[] = []) => grid.map((row) => Array.from(row));

beforeAll(() => {
  vi.stubGlobal('DOMParser', DOMParser);
});

describe('each file gives its part of the record', () => {
  it('cities and routes', () => {
    const part = MAP_FILES['config.bin'](writeMapFile(map).buffer);
    expect(part).toMatchObject({
      mapWidth: 60,
      mapHeight: 50,
      pathXYDic: {
        '2_9': [
          [1, 2],
          [3, 4],
        ],
      },
    });
    // Integer keys of an object come in ascending order, so city 2 stands before city 9 although
    // it was written second.
    expect(Object.values(part.cityVoDic ?? {}).map((city) => [city.cityId, city.x, city.y])).toEqual([
      [2, -3, 4],
      [9, 1, 2],
    ]);
  });

  it('the walk grid with its items, rows and columns from 1', () => {
    const part = MAP_FILES['configAstar.bin'](writeWalkFile(walk).buffer);
    expect(part).toMatchObject({ mapWidth: 60, bGridCol: 3, bGridRow: 2, astarItems: [item] });
    expect(rows(part.astarGridArr)).toEqual([
      [0, 0, 0, 0],
      [0, 1, 1, 0],
      [0, 0, 3, 3],
    ]);
  });

  it.each([
    ['config6bian.bin', MapGridType.bian6],
    ['config4bian.bin', MapGridType.bian4],
  ] as const)('%s with columns and rows in place of points', (name, gridType) => {
    // Both names read the same bytes: gridType follows from the name, not from the file.
    const part = MAP_FILES[name](writeGridFile(grid).buffer);
    expect(part).toMatchObject({ bGridCol: 2, bGridRow: 3, offX: -5, offY: 6, gridType, astarItems: grid.items });
    // Just one cell is filled, and 70000 shows that values beyond 16 bits survive.
    expect(rows(part.astarGridArr).flat().filter(Boolean)).toEqual([70000]);
    expect(part.astarGridArr?.[3]?.[2]).toBe(70000);
  });

  it('borders', () => {
    const border = [
      [1, 2],
      [3, 4],
      [5, -6],
    ] as const;
    expect(MAP_FILES['configBelongsPhone.xml'](writeBelongsFile({ 7: border }))).toEqual({ belongsDic: { 7: border } });
  });
});

describe('broken files are refused', () => {
  const short = (bytes: Uint8Array) => bytes.slice(0, -1);
  // The extra zero follows a complete record, so only a check for remaining bytes can catch it.
  const long = (bytes: Uint8Array) => Uint8Array.of(...bytes, 0);
  const files = {
    'config.bin': writeMapFile(map),
    'configAstar.bin': writeWalkFile(walk),
    'config6bian.bin': writeGridFile(grid),
  };

  it.each(Object.entries(files) as [MapFileName, Uint8Array][])('%s with a byte too few or too many', (name, bytes) => {
    expect(() => read(name, short(bytes) as Uint8Array<ArrayBuffer>)).toThrow();
    expect(() => read(name, long(bytes) as Uint8Array<ArrayBuffer>)).toThrow('left over');
  });

  // The walk grid needs 6 cells: 2 fall short and 7 go beyond. With columns set to 1, the cell in
  // column 2 lies outside.
  it.each<[string, MapFileName, Uint8Array<ArrayBuffer>]>([
    ['of another format', 'config.bin', writeWalkFile(walk)],
    ['of another version', 'config.bin', new ByteWriter().writeHead('MCFG', 2).bytes()],
    ['of a map without width', 'config.bin', writeMapFile({ ...map, width: 0 })],
    ['of a map that is too large', 'config.bin', writeMapFile({ ...map, height: 32768 })],
    [
      'with a negative count',
      'config.bin',
      new ByteWriter().writeHead('MCFG').writeInt(1).writeInt(1).writeInt(-1).bytes(),
    ],
    ['with too few cells', 'configAstar.bin', writeWalkFile({ ...walk, cells: Int16Array.of(1, 1) })],
    ['with too many cells', 'configAstar.bin', writeWalkFile({ ...walk, cells: new Int16Array(7) })],
    ['with a cell outside', 'config6bian.bin', writeGridFile({ ...grid, columns: 1 })],
  ])('a file %s', (_, name, bytes) => {
    expect(() => read(name, bytes)).toThrow();
  });

  // In order: a wrong version, a wrong root, a border of two points, a coordinate that is no
  // number and a city without id.
  it.each([
    '<belongs version="2"/>',
    '<cities version="1"/>',
    '<belongs version="1"><city id="7" points="1_2,3_4"/></belongs>',
    '<belongs version="1"><city id="7" points="1_2,3_4,5_x"/></belongs>',
    '<belongs version="1"><city points="1_2,3_4,5_6"/></belongs>',
  ])('borders: %s', (text) => {
    expect(() => MAP_FILES['configBelongsPhone.xml'](text)).toThrow();
  });
});

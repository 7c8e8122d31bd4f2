import { expect, it } from 'vitest';
import { CellAstar } from '../../../src/gfx/map/CellAstar';
import { HexGrid } from '../../../src/gfx/map/HexGrid';
import type { MapVo } from '../../../src/gfx/map/MapVo';
import { MAP_FILES, type MapFileName } from '../../../src/gfx/map/mapFiles';
import { PolygonAstar } from '../../../src/gfx/map/PolygonAstar';
import { readTables } from '../tables';
import { SampleMaps } from './SampleMaps';

const tables = readTables(`${import.meta.dirname}/../../tables`);
const maps = new SampleMaps(tables);
const ids = (table: string, column: string) => {
  const { fields = [], rows = [] } = tables.find(({ name }) => name === table) ?? {};
  return rows.map((row) => Number(row[fields.indexOf(column)]));
};

/** Reads a file of a world map as the client does. */
function read(id: number, ...names: MapFileName[]): MapVo {
  const parts = names.map((name) => {
    const bytes = maps.file(`resself/worldMap/${id}/${name}`);
    if (!bytes) throw new Error(`map ${id} has no ${name}`);
    return MAP_FILES[name](Uint8Array.from(bytes).buffer);
  });
  return Object.assign({}, ...parts);
}

it('the chapters of the story stand on a road, and so does their mist', () => {
  const { cityVoDic, pathXYDic, astarItems } = read(110001, 'config.bin', 'configAstar.bin');
  const chapters = Array.from({ length: 100 }, (_, i) => i + 1);
  expect(Object.keys(cityVoDic).map(Number)).toEqual([...chapters, 9999]);
  expect(chapters.slice(1).filter((id) => !pathXYDic[`${id - 1}_${id}`])).toEqual([]);
  expect(astarItems?.map(({ id }) => id)).toEqual([...chapters, 9999]);
});

it.each(ids('saijdt', 'mingc'))('map %i has every city', (id) => {
  const { cityVoDic, mapWidth, mapHeight } = read(id, 'config.bin');
  const inside = Object.values(cityVoDic).filter(({ x, y }) => x > 0 && x < mapWidth && y > 0 && y < mapHeight);
  expect(inside.map(({ cityId }) => cityId)).toEqual(ids('lingdi', 'id').sort((a, b) => a - b));
});

it.each(ids('fubenzhangjie', 'dtid'))('every event of map %i can be reached, while all others are in the way', (id) => {
  const vo = read(id, 'config6bian.bin');
  const astar = PolygonAstar.gInst();
  astar.init(vo);
  const events = vo.astarItems ?? [];
  astar.setBuffByIndex(events);
  const place = (column: number, row: number) => HexGrid.getPoint(column, row, vo.offX, vo.offY);
  const start = place(2, 2);
  const closed = events.filter(({ x, y }) => !astar.find(start.x, start.y, place(x, y).x, place(x, y).y));
  expect(events.length).toBeGreaterThan(0);
  expect(closed).toEqual([]);
});

it.each([500001, 500002])('map %i can be crossed on foot', (id) => {
  const vo = read(id, 'config.bin', 'configAstar.bin');
  CellAstar.gInst().init(vo);
  expect(CellAstar.gInst().find(200, 200, vo.mapWidth - 200, vo.mapHeight - 200)?.length).toBeGreaterThan(1);
});

/*
 * Reads the maps that SampleMaps makes with the client's own parsers and path finders. The tables
 * are read once and serve both the maps and, through ids, the expected numbers and the test cases.
 * The tests of hexagon maps play them through: they set the events in the path finder, look which
 * can be reached, clear those and look again.
 */
import { expect, it } from 'vitest';
import type { AstarItem } from '../../../src/gfx/map/AstarItem';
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
    // The copy gives the parser a buffer that begins with the file's first byte; the buffer behind
    // a Node Buffer can be a larger, shared one.
    return MAP_FILES[name](Uint8Array.from(bytes).buffer);
  });
  return Object.assign({}, ...parts);
}

it('the chapters of the story stand on a road, and so does their mist', () => {
  const { cityVoDic, pathXYDic, astarItems } = read(110001, 'config.bin', 'configAstar.bin');
  const chapters = Array.from({ length: 100 }, (_, i) => i + 1);
  // Object.keys lists whole-number keys in ascending order, so the order of the cities in the file
  // doesn't matter here. 9999 is the place under mist, to which no road leads.
  expect(Object.keys(cityVoDic).map(Number)).toEqual([...chapters, 9999]);
  expect(chapters.slice(1).filter((id) => !pathXYDic[`${id - 1}_${id}`])).toEqual([]);
  expect(astarItems?.map(({ id }) => id)).toEqual([...chapters, 9999]);
});

it.each([
  [100001, ['lingdi']],
  [100003, ['s2lingdi', 's2chanye']],
])('map %i has every place of %s', (id, places) => {
  const { cityVoDic, mapWidth, mapHeight } = read(id, 'config.bin');
  const inside = Object.values(cityVoDic).filter(({ x, y }) => x > 0 && x < mapWidth && y > 0 && y < mapHeight);
  expect(inside.map(({ cityId }) => cityId)).toEqual(places.flatMap((table) => ids(table, 'id')).sort((a, b) => a - b));
});

it.each(ids('fubenzhangjie', 'dtid'))('on map %i one deed leads to the next, and not at once to the prize', (id) => {
  const vo = read(id, 'config6bian.bin');
  const astar = new PolygonAstar();
  astar.init(vo);
  let left = vo.astarItems ?? [];
  astar.setBuffByIndex(left);
  const place = ({ x, y }: { x: number; y: number }) => HexGrid.getPoint(x, y, vo.offX, vo.offY);
  // Cell 2_2 is open on every drawn ground, and generated ones have no holes above row 4.
  const starts = [place({ x: 2, y: 2 })];
  const isOpen = (event: AstarItem) =>
    starts.some((start) => astar.find(start.x, start.y, place(event).x, place(event).y));
  const [gate, landing, prize] = [1034, 1019, 1005];
  expect(left.filter(isOpen).map(({ type }) => type)).not.toContain(prize);
  // Each round clears all events within reach, which may open the way to more. It ends because
  // every round takes at least one away; what is left then can't be reached at all.
  for (let reached = left.filter(isOpen); reached.length > 0; reached = left.filter(isOpen)) {
    astar.clearBuffByIndex(reached);
    left = left.filter((event) => !reached.includes(event));
    // Through a gate one comes out beside the other one.
    const isThrough = reached.some(({ type }) => type === gate);
    if (isThrough) starts.push(...(vo.astarItems ?? []).filter(({ type }) => type === landing).map(place));
  }
  expect(left).toEqual([]);
});

it.each(ids('fubengk', 'ditid'))('on map %i each who is beaten opens the way to the next', (id) => {
  const vo = read(id, 'config6bian.bin');
  const astar = new PolygonAstar();
  astar.init(vo);
  const events = vo.astarItems ?? [];
  astar.setBuffByIndex(events);
  const place = ({ x, y }: { x: number; y: number }) => HexGrid.getPoint(x, y, vo.offX, vo.offY);
  // The grounds of the dungeons have 14 rows, so this is an open cell in the lowest one.
  const start = place({ x: 5, y: 14 });
  const isOpen = (event: AstarItem) => astar.find(start.x, start.y, place(event).x, place(event).y) !== null;
  for (const [index, event] of events.entries()) {
    // Those already beaten stay within reach, so before the third is cleared exactly the first
    // three are found.
    expect(events.filter(isOpen)).toEqual(events.slice(0, index + 1));
    astar.clearBuffByIndex([event]);
  }
});

it.each([500001, 500002])('map %i can be crossed on foot', (id) => {
  const vo = read(id, 'config.bin', 'configAstar.bin');
  CellAstar.gInst().init(vo);
  // Without a way the length is undefined, which fails the comparison too.
  expect(CellAstar.gInst().find(200, 200, vo.mapWidth - 200, vo.mapHeight - 200)?.length).toBeGreaterThan(1);
});

import type { AstarItem } from '../../../src/gfx/map/AstarItem';
import type { GridCell } from '../../../src/gfx/map/GridFile';
import { chance, hash } from '../../art/src/canvas';
import type { Board } from '../../art/src/games/journeys';
import type { TowerLand } from '../../art/src/lampTower';
import { FIELD_SIZE } from '../../art/src/wars/battleground';
import type { Table } from '../tables';
import { boardPlan } from './boards';
import { dungeonPlan, type HexLook } from './dungeonPlans';
import { hexPlan } from './hexPlans';

export interface Spot {
  id: number;
  x: number;
  y: number;
}

/** What stands on a map. Places are points; on a map of hexagons those of items are columns and rows. */
export interface MapPlan {
  width: number;
  height: number;
  cities: readonly Spot[];
  /** Pairs of cities with a road between them. */
  roads: readonly (readonly [from: number, to: number])[];
  items: readonly AstarItem[];
  /** The ground shows the roads. */
  isTrodden?: boolean;
  /** The land before the tower of the realms. */
  towerLand?: TowerLand;
  /** A field on which wars are walked: the ground has its own lanes and woods. */
  isBattlefield?: boolean;
  /** The ground of a journey, with its blocks. */
  board?: Board;
  hexagons?: { columns: number; rows: number; cells: readonly GridCell[]; water?: ReadonlySet<string>; look?: HexLook };
}

type Row = Readonly<Record<string, string>>;

const TILE = 512;
const MIST = 4001401;
const HIDDEN_CHAPTER = 9999;
const HALF_SCREEN = 450;
/** Points between two cities at least, and how often they are looked at for it. */
const CITY_ROOM = 330;
const SPREAD_ROUNDS = 40;
/** The main view lies over the outermost cities otherwise, or over the buttons that open above them. */
const EDGES = { above: 770, below: 760 };
/** Less lies over the map on which three groups fight. */
const WULIN_EDGES = { above: 540, below: 720 };
/** How far industries lie from their cities, and in how many directions they may. */
const WORK_ROOM = 210;
const WORK_SIDES = 12;
/** Events of this kind lead to others. */
const GATE = '1034';

const BATTLEFIELD: MapPlan = { ...FIELD_SIZE, cities: [], roads: [], items: [], isBattlefield: true };

const tiles = (columns: number, rows: number) => ({ width: columns * TILE, height: rows * TILE });
const mistOver = ({ id, x, y }: Spot): AstarItem => ({ effId: MIST, id, type: 0, x, y });

function rowsIn(tables: readonly Table[], name: string): Row[] {
  const table = tables.find((candidate) => candidate.name === name);
  return table?.rows.map((row) => Object.fromEntries(table.fields.map((field, i) => [field, row[i] ?? '']))) ?? [];
}

/** The small pictures of the world maps by their paths, each with the map's id. */
export function smallWorldMaps(tables: readonly Table[]): ReadonlyMap<string, string> {
  const pictures = rowsIn(tables, 'saijdt').flatMap(({ minskin, minbg, mingc = '' }) =>
    [minskin, minbg].map((name) => [`res/jianghu/${name}.png`, mingc] as const),
  );
  return new Map([
    ...pictures,
    ['res/jianghuplus/min/map_03.png', '100003'],
    ['res/wulinfenzheng/minmap.png', '200001'],
  ]);
}

/** Every map by its folder below "resself/": those with fixed numbers, and those that the tables name. */
export function planMaps(tables: readonly Table[]): ReadonlyMap<string, MapPlan> {
  const rowsOf = (name: string) => rowsIn(tables, name);
  const lands = landMap(rowsOf('lingdi'));
  const worldMaps: [id: string | number | undefined, plan: MapPlan][] = [
    [110001, chapterMap()],
    [110002, chapterMap()],
    ...rowsOf('saijdt').map((row): [string | undefined, MapPlan] => [row.mingc, lands]),
    [100003, withWorks(landMap(rowsOf('s2lingdi'), tiles(8, 9)), rowsOf('s2chanye'))],
    [200001, landMap(rowsOf('disputecity'), tiles(6, 6), WULIN_EDGES)],
    [70000, emptyMap(6, 6)],
    [500001, BATTLEFIELD],
    [500002, BATTLEFIELD],
    ...rowsOf('zhujuejj').map((row): [string | undefined, MapPlan] => [row.ditid, peopleMap(rowsOf('npcgongn'))]),
    ...rowsOf('fubenzhangjie').map((row): [string | undefined, MapPlan] => [
      row.dtid,
      campaignMap(
        row.id ?? '',
        rowsOf('shijianlx').filter((event) => event.guishuzj === row.id),
      ),
    ]),
    ...rowsOf('fubengk').map((row): [string | undefined, MapPlan] => [
      row.ditid,
      dungeonMap(
        row.id ?? '',
        rowsOf('fubenshij').filter((event) => event.fubengs === row.id),
      ),
    ]),
  ];
  const boards = rowsOf('travel_region').map((row, i) => [row.dituid, boardPlan(Number(row.quantity), i)] as const);
  return new Map([
    ...worldMaps.map(([id, plan]) => [`worldMap/${id}`, plan] as const),
    ...boards.map(([id, plan]) => [`travelmap/${id}`, plan] as const),
  ]);
}

/** Points on a road that winds upward from the lower edge. */
function windingRoad(count: number, inRow: number, stepX: number, stepY: number, bottom: number): Spot[] {
  return Array.from({ length: count }, (_, i) => {
    const row = Math.floor(i / inRow);
    const column = row % 2 === 0 ? i % inRow : inRow - 1 - (i % inRow);
    const next = chance(hash(`spot${i}`));
    return {
      id: i + 1,
      x: Math.round((column + 0.6 + next() * 0.3) * stepX),
      y: Math.round(bottom - (row + 0.3 + next() * 0.4) * stepY),
    };
  });
}

/**
 * Points on a road that goes straight up, and down again beside it: around each point the next ones lie in the middle of
 * a screen, clear of the signs at its edges.
 */
function climbingRoad(count: number, inColumn: number, stepX: number, stepY: number, bottom: number): Spot[] {
  return Array.from({ length: count }, (_, i) => {
    const column = Math.floor(i / inColumn);
    const up = column % 2 === 0 ? i % inColumn : inColumn - 1 - (i % inColumn);
    const aside = (i % 2 === 0 ? -1 : 1) * (40 + chance(hash(`spot${i}`))() * 20);
    return { id: i + 1, x: Math.round(HALF_SCREEN + column * stepX + aside), y: bottom - up * stepY };
  });
}

/** Roads are no straight lines. */
export function bend(from: Spot, to: Spot): [x: number, y: number][] {
  const side = (hash(from.id + to.id) % 2 ? 1 : -1) * 0.12;
  const middle = [
    Math.round((from.x + to.x) / 2 + (to.y - from.y) * side),
    Math.round((from.y + to.y) / 2 - (to.x - from.x) * side),
  ] as [number, number];
  return [[from.x, from.y], middle, [to.x, to.y]];
}

const inOrder = (spots: readonly Spot[]) => spots.slice(1).map(({ id }) => [id - 1, id] as const);

/** A hundred chapters, and a place that stays under mist. */
function chapterMap(): MapPlan {
  const size = tiles(6, 23);
  const chapters = climbingRoad(100, 25, 720, 440, size.height - 640);
  const hidden = { id: HIDDEN_CHAPTER, x: size.width / 2, y: 300 };
  const cities = [...chapters, hidden];
  return { ...size, cities, roads: inOrder(chapters), items: cities.map(mistOver) };
}

function landMap(lands: readonly Row[], size = tiles(9, 8), edges = EDGES): MapPlan {
  const heights = lands.map(({ y }) => Number(y));
  const [first, last] = [Math.min(...heights), Math.max(...heights)];
  const scale = (size.height - edges.above - edges.below) / (last - first);
  const cities = spread(
    lands.map((row) => ({
      id: Number(row.id),
      x: (Number(row.x) / 100) * size.width,
      y: edges.above + (Number(row.y) - first) * scale,
    })),
  );
  const roads = lands.flatMap((row) => neighbours(row).map((to) => [Number(row.id), to] as const));
  return { ...size, cities, roads, items: cities.map(mistOver), isTrodden: true };
}

/** Moves cities apart that would lie over each other. */
function spread(spots: readonly Spot[]): Spot[] {
  const moved = spots.map((spot) => ({ ...spot }));
  for (let round = 0; round < SPREAD_ROUNDS; round++) {
    for (const one of moved) {
      for (const other of moved) {
        const [x, y] = [other.x - one.x, other.y - one.y];
        const distance = Math.hypot(x, y);
        if (one.id >= other.id || distance >= CITY_ROOM) continue;
        const share = (CITY_ROOM - distance) / distance / 4;
        one.x -= x * share;
        one.y -= y * share;
        other.x += x * share;
        other.y += y * share;
      }
    }
  }
  return moved.map(({ id, x, y }) => ({ id, x: Math.round(x), y: Math.round(y) }));
}

/** Industries lie beside their cities, as far from everything else as they can. */
function withWorks(plan: MapPlan, works: readonly Row[]): MapPlan {
  const cities = [...plan.cities];
  for (const { id, linkId } of works) {
    const city = plan.cities.find((one) => one.id === Number(linkId));
    if (!city) continue;
    const room = ({ x, y }: Omit<Spot, 'id'>) =>
      Math.min(...cities.filter((one) => one !== city).map((one) => Math.hypot(one.x - x, one.y - y)));
    const around = Array.from({ length: WORK_SIDES }, (_, side) => {
      const turn = (side * 2 * Math.PI) / WORK_SIDES;
      const [x, y] = [city.x + Math.cos(turn) * WORK_ROOM, city.y + Math.sin(turn) * WORK_ROOM];
      return { id: Number(id), x: Math.round(x), y: Math.round(y) };
    });
    const isInside = ({ x, y }: Spot) =>
      x > WORK_ROOM && x < plan.width - WORK_ROOM && y > WORK_ROOM * 2 && y <= plan.height - EDGES.below;
    const best = around.filter(isInside).sort((a, b) => room(b) - room(a))[0];
    cities.push(best ?? around[0]!);
  }
  return { ...plan, cities };
}

/** "2_3", or "1_9,2_3;…" with the seasons to which the neighbours belong. */
function neighbours({ linkId = '' }: Row): number[] {
  return (linkId.split(';')[0]?.split(',').at(-1) ?? '').split('_').map(Number);
}

function emptyMap(columns: number, rows: number): MapPlan {
  return { ...tiles(columns, rows), cities: [], roads: [], items: [] };
}

/** The whole of it shows above the start of each realm. */
const TOWER = { x: 700, y: 1880 };

function peopleMap(people: readonly Row[]): MapPlan {
  const size = tiles(5, 5);
  const stops = windingRoad(people.length, 4, size.width / 4.5, 400, size.height - 200);
  const items = people.map((row, i) => ({ effId: 0, id: Number(row.id), type: 1, x: stops[i]!.x, y: stops[i]!.y }));
  return { ...size, cities: [], roads: [], items, towerLand: { ...size, tower: TOWER, stops } };
}

/** Each campaign has a ground of its own. */
function campaignMap(campaign: string, events: readonly Row[]): MapPlan {
  const known = hexPlan(
    campaign,
    events.map((row) => ({ id: Number(row.id), type: Number(row.shijianlx) })),
  );
  if (!known) return hexMap(events);
  const { items, ground } = known;
  return { ...hexSize(ground), cities: [], roads: [], items, hexagons: ground };
}

/** Each chapter that three ride through has its ground and its light. */
function dungeonMap(chapter: string, events: readonly Row[]): MapPlan {
  const known = dungeonPlan(
    chapter,
    events.map((row) => ({ id: Number(row.id), type: Number(row.leix) })),
  );
  if (!known) return hexMap(events);
  const { items, ground, look } = known;
  const { width, height } = hexSize(ground);
  // The party's names lie over the lower edge.
  return { width, height: height + 300, cities: [], roads: [], items, hexagons: { ...ground, look } };
}

const hexSize = ({ columns, rows }: { columns: number; rows: number }) => ({
  width: (columns + 1) * 184,
  height: rows * 111 + 500,
});

/** Odd rows are open ways, the even ones between them have holes. Events stand in the even ones. */
function hexMap(events: readonly Row[]): MapPlan {
  const columns = 11;
  const rows = Math.max(9, 2 * events.length + 3);
  const items = events.map((row, i) => {
    const column = 2 + ((i * 4 + 2) % (columns - 2));
    return { effId: 0, id: Number(row.id), type: Number(row.shijianlx ?? row.leix), x: column, y: 2 * i + 4 };
  });
  // Whoever comes out of a gate stands on the cell above it.
  for (const gate of events.filter(({ shijianlx }) => shijianlx === GATE)) {
    const { x = 0, y = 0 } = items.find(({ id }) => id === Number(gate.id)) ?? {};
    const landing = items.find(({ id }) => id === Number(gate.qianzhisj));
    if (landing) Object.assign(landing, { x: x - 1, y: y - 1 });
  }
  const next = chance(hash(`hexagons${events[0]?.id}`));
  const isHole = (column: number, row: number) => row % 2 === 0 && row > 2 && column % 5 !== 0 && next() < 0.4;
  const cells = Array.from({ length: columns * rows }, (_, i) => {
    const [column, row] = [(i % columns) + 1, Math.floor(i / columns) + 1];
    const isEvent = items.some(({ x, y }) => x === column && y === row);
    return { column, row, value: isHole(column, row) && !isEvent ? 0 : 1 };
  });
  return { ...hexSize({ columns, rows }), cities: [], roads: [], items, hexagons: { columns, rows, cells } };
}

/*
 * Turns the plans that planMaps derives from the tables into the files and pictures that belong to
 * a map's folder. A path is split into folder, id and name; the folder finds the plan, and the
 * plan's optional fields decide which writer or painter is used. Only the plans and the paths of
 * the small maps are kept, so each call makes its result anew. Tiles are painted one by one, but
 * from coordinates of the whole map, so that roads and cells go on across their edges.
 */
import { HexGrid } from '../../../src/gfx/map/HexGrid';
import { WALK_CELL, walkGridSize } from '../../../src/gfx/map/WalkFile';
import { writeBelongsFile } from '../../../src/gfx/map/writeBelongsFile';
import { writeGridFile } from '../../../src/gfx/map/writeGridFile';
import { writeMapFile } from '../../../src/gfx/map/writeMapFile';
import { writeWalkFile } from '../../../src/gfx/map/writeWalkFile';
import { hash, type Pen, type Picture, paint, pick } from '../../art/src/canvas';
import { insideFrame, pictureFrame } from '../../art/src/hung';
import { openLand, type TowerLand, towerLand } from '../../art/src/lampTower';
import { hexCell, mapRegion, mapTile, type Terrain, TILE_SIZE, walkableGround, waterOf } from '../../art/src/maps';
import { smallMap } from '../../art/src/smallMap';
import { fieldGround, isFieldFree } from '../../art/src/wars/battleground';
import { bridges, road } from '../../art/src/wars/land';
import type { Motion } from '../motion';
import type { Table } from '../tables';
import { boardTile } from './boards';
import { bend, type MapPlan, planMaps, smallWorldMaps } from './plans';
import { chapterRoad } from './roads';

const DATA_FILES = ['config.bin', 'config6bian.bin', 'configAstar.bin', 'configBelongsPhone.xml'];
/**
 * "resself/travelmap/5/map/0_2.jpg" gives the folder "travelmap/5", the id "5", the name "0_2" and
 * the extension "jpg"; the "map/" between them is left out.
 */
const MAP_PATH = /^resself\/((?:worldMap|travelmap)\/(\w+))\/(?:map\/)?(\w+)\.(bin|xml|jpg)$/;
/** Points of the grid of hexagons from the map's edges; above is room for what stands on the screen. */
const HEX_EDGE = 40;
/**
 * gridFile writes this offset and HEX_EDGE for the client, and hexagonTile paints with them; if
 * the two differed, events would stand beside their cells.
 */
const HEX_TOP = 340;
const HEX_RADIUS = 104;
const HEX_SQUASH = 0.74;
/**
 * Grass is listed twice to take up two of the five places.
 */
const OPEN_GROUND: readonly Terrain[] = ['grass', 'grass', 'road', 'sand', 'village'];
const CLOSED_GROUND: readonly Terrain[] = ['water', 'hill', 'forest'];
const THUMB_SIZE = 1024;
/** The small maps in the corner of the screen. */
const CORNER_MAP = [596, 375] as const;
const CORNER_MAPS: Readonly<Record<string, readonly [width: number, height: number]>> = {
  100003: [333, 375],
  // It is shown in a window of its own as well.
  200001: [795, 500],
};
/**
 * Half the side of the square round a city.
 */
const BORDER = 180;
const ROAD_WIDTH = 15;

/** The files and pictures of all maps, made when they are asked for. */
export class SampleMaps {
  private readonly plans: ReadonlyMap<string, MapPlan>;
  private readonly smallMaps: ReadonlyMap<string, string>;

  constructor(tables: readonly Table[]) {
    this.plans = planMaps(tables);
    this.smallMaps = smallWorldMaps(tables);
  }

  /** What the tiles show besides the landscape. */
  get shown(): readonly unknown[] {
    // One entry for each plan, in their order; chapter maps, empty maps and battlefields have
    // nothing to add and give undefined.
    return [...this.plans.values()].map(
      ({ hexagons, board, towerLand, isTrodden, cities }) => hexagons ?? board ?? towerLand ?? (isTrodden && cities),
    );
  }

  /** The data files and the ground of all maps. */
  get paths(): string[] {
    const all = [...this.plans.keys()].flatMap((folder) => DATA_FILES.map((name) => `resself/${folder}/${name}`));
    // Each data file is made once just to learn whether it exists, which drops config6bian.bin for
    // maps without hexagons.
    return [...all.filter((path) => this.file(path)), ...[...this.plans].flatMap(groundOf)];
  }

  /** The data file behind a path, or nothing. */
  file(path: string): Uint8Array | undefined {
    // A path that doesn't match leaves the folder empty, and no plan has that key.
    const [, folder = '', id = '', name = ''] = MAP_PATH.exec(path) ?? [];
    const plan = this.plans.get(folder);
    if (!plan) return undefined;
    if (name === 'config6bian') return plan.hexagons && gridFile(plan);
    if (name === 'config') return mapFile(plan);
    if (name === 'configAstar') return walkFile(plan, id);
    return name === 'configBelongsPhone' ? Buffer.from(writeBelongsFile(borders(plan))) : undefined;
  }

  /** The road behind a chapter, by the path of its effect without extension, or nothing. */
  road(path: string): Motion | undefined {
    const plan = this.plans.get('worldMap/110001');
    return plan && chapterRoad(path, plan);
  }

  /** The thumbnail, or a tile that shows more than the landscape. */
  draw(path: string): Picture | undefined {
    // The small maps have to be looked up first, since their paths begin with "res/" and don't fit
    // MAP_PATH.
    const small = this.smallMaps.get(path);
    const world = small && this.plans.get(`worldMap/${small}`);
    if (world) return sheetOf(world, small, path);
    const [, folder = '', id = '', name = '', extension] = MAP_PATH.exec(path) ?? [];
    const plan = this.plans.get(folder);
    // Without the check of the extension, a name such as "config" would be read as a tile and give
    // NaN for its column.
    if (!plan || extension !== 'jpg') return undefined;
    if (name === 'thumb') return thumbnail(plan, id);
    const [column = 0, row = 0] = name.split('_').map(Number);
    if (plan.board) return boardTile(plan.board, column, row);
    if (plan.isTrodden) return troddenTile(plan, id, column, row);
    if (plan.towerLand) return towerTile(plan.towerLand, column, row);
    if (plan.isBattlefield) return paint(TILE_SIZE, TILE_SIZE, 1, (pen) => battlefieldPart(pen, column, row));
    // A plan of none of these kinds, such as a chapter map, ends here with undefined.
    return plan.hexagons && hexagonTile(plan, id, column, row);
  }
}

function groundOf([folder, { width, height }]: [folder: string, plan: MapPlan]): string[] {
  const tiles = folder.startsWith('travelmap') ? `${folder}/map` : folder;
  // Rounding up keeps a tile that is only partly filled: a height of 2.5 tiles gives the rows 0, 1
  // and 2.
  const rows = Array.from({ length: Math.ceil(height / TILE_SIZE) }, (_, row) => row);
  const columns = Array.from({ length: Math.ceil(width / TILE_SIZE) }, (_, column) => column);
  const names = ['thumb', ...columns.flatMap((column) => rows.map((row) => `${column}_${row}`))];
  return names.map((name) => `resself/${tiles}/${name}.jpg`);
}

function mapFile({ width, height, cities, roads }: MapPlan): Uint8Array {
  const byId = new Map(cities.map((city) => [city.id, city]));
  const routes = roads.flatMap(([from, to]) => {
    const [start, end] = [byId.get(from), byId.get(to)];
    // Drops a road unless both ends are cities of this plan; an empty linkId, for instance, is
    // read as the number 0.
    return start && end ? [{ from, to, points: bend(start, end) }] : [];
  });
  return writeMapFile({ width, height, cities, routes });
}

/** Whether somebody can stand at a point of the map. */
function freeGround({ width, height, isBattlefield, towerLand }: MapPlan, id: string) {
  if (isBattlefield) return isFieldFree;
  if (towerLand) return openLand(towerLand);
  // The landscape is measured in tiles, while the returned function takes points as the other two
  // do.
  const isLand = walkableGround(id, width / TILE_SIZE, height / TILE_SIZE);
  return (x: number, y: number) => isLand(x / TILE_SIZE, y / TILE_SIZE);
}

function walkFile(plan: MapPlan, id: string): Uint8Array {
  const { width, height, items } = plan;
  const { columns, rows } = walkGridSize(width, height);
  const isFree = freeGround(plan, id);
  // A cell is judged by its centre alone.
  const place = (cell: number) => (cell + 0.5) * WALK_CELL;
  // The cells run row by row: with 10 columns, index 23 is column 3 of row 2. 1 can be walked on,
  // 0 can't.
  const cells = Int16Array.from({ length: columns * rows }, (_, i) =>
    isFree(place(i % columns), place(Math.floor(i / columns))) ? 1 : 0,
  );
  return writeWalkFile({ width, height, cells, items });
}

function gridFile({ width, height, items, hexagons }: MapPlan): Uint8Array {
  // Needs a plan with hexagons; file asks for that before it calls.
  const { columns, rows, cells } = hexagons!;
  return writeGridFile({ width, height, columns, rows, offX: HEX_EDGE, offY: HEX_TOP, cells, items });
}

/** A square round every city. */
function borders({ cities }: MapPlan): Record<number, [number, number][]> {
  // The corners go round the square in turn, so its outline doesn't cross itself. A city at 500,
  // 700 gets 320, 520 first and 680, 880 third.
  const corners = [
    [-BORDER, -BORDER],
    [BORDER, -BORDER],
    [BORDER, BORDER],
    [-BORDER, BORDER],
  ] as const;
  return Object.fromEntries(cities.map(({ id, x, y }) => [id, corners.map(([dx, dy]) => [x + dx, y + dy])]));
}

function battlefieldPart(pen: Pen, column: number, row: number): void {
  fieldGround(pen, column * TILE_SIZE, row * TILE_SIZE, TILE_SIZE, TILE_SIZE);
}

/** A window's map keeps the land's proportions; the one in the corner of the screen is as wide as its frame. */
function sheetOf({ width, height, cities, roads }: MapPlan, id: string, path: string): Picture {
  const byId = new Map(cities.map((city) => [city.id, city]));
  // Places become fractions of the map, so the same data serves any size of picture.
  const part = ([x, y]: readonly [number, number]) => [x / width, y / height] as const;
  const map = {
    id,
    columns: width / TILE_SIZE,
    rows: height / TILE_SIZE,
    cities: cities.map(({ x, y }) => part([x, y])),
    roads: roads.flatMap(([from, to]) => {
      const [start, end] = [byId.get(from), byId.get(to)];
      // Neighbours may name each other, and bend curves the way back to the other side. Only the
      // direction from the lower id is drawn, so 3 to 7 counts and 7 to 3 doesn't.
      return start && end && from < to ? [bend(start, end).map(part)] : [];
    }),
  };
  if (path.includes('bg_')) {
    // The longer side becomes 1024: a land of 9 by 8 tiles gives a picture of 1024 by 910.
    const scale = THUMB_SIZE / Math.max(width, height);
    const [wide, high] = [Math.round(width * scale), Math.round(height * scale)];
    return paint(wide, high, 1, (pen) => {
      pen.save();
      insideFrame(pen, wide, high);
      pen.drawImage(smallMap(map, wide, high, 26), 0, 0);
      // Undoes what insideFrame has set on the pen before the frame is painted over the map.
      pen.restore();
      pictureFrame(pen, wide, high);
    });
  }
  const [frameWidth, frameHeight] = CORNER_MAPS[id] ?? CORNER_MAP;
  // The last measure follows the height: 375 gives about 19.7 and 500 about 26.3, near the 26 of
  // the window's map.
  return smallMap(map, frameWidth, frameHeight, frameHeight / 19);
}

function thumbnail(plan: MapPlan, id: string): Picture {
  const { width, height } = plan;
  const scale = THUMB_SIZE / Math.max(width, height);
  return paint(Math.round(width * scale), Math.round(height * scale), 1, (pen) => {
    if (plan.isBattlefield) {
      pen.scale(scale, scale);
      fieldGround(pen, 0, 0, width, height);
      return;
    }
    if (plan.towerLand) {
      pen.scale(scale, scale);
      towerLand(pen, plan.towerLand, 0, 0, width, height);
      return;
    }
    // mapRegion is told the reduced size of a tile, so it has to run before the pen is scaled, or
    // the land would shrink twice. The roads are in points of the map and need the scaled pen.
    mapRegion(pen, id, 0, 0, width / TILE_SIZE, height / TILE_SIZE, TILE_SIZE * scale);
    pen.scale(scale, scale);
    if (plan.isTrodden) drawRoads(pen, plan, id);
  });
}

/** A piece of land with the roads between its cities. */
function troddenTile(plan: MapPlan, id: string, column: number, row: number): Picture {
  return paint(TILE_SIZE, TILE_SIZE, 1, (pen) => {
    mapTile(pen, id, column, row);
    // mapTile counts from the tile's own corner, drawRoads from the map's, so the shift belongs
    // between them. What falls outside the tile is cut off.
    pen.translate(-column * TILE_SIZE, -row * TILE_SIZE);
    drawRoads(pen, plan, id);
  });
}

function towerTile(land: TowerLand, column: number, row: number): Picture {
  return paint(TILE_SIZE, TILE_SIZE, 1, (pen) =>
    towerLand(pen, land, column * TILE_SIZE, row * TILE_SIZE, TILE_SIZE, TILE_SIZE),
  );
}

function drawRoads(pen: Pen, { width, height, cities, roads }: MapPlan, id: string): void {
  const byId = new Map(cities.map((city) => [city.id, city]));
  const isWater = waterOf(id, width / TILE_SIZE, height / TILE_SIZE);
  const ways = roads.flatMap(([from, to]) => {
    const [start, end] = [byId.get(from), byId.get(to)];
    return start && end && from < to ? [bend(start, end)] : [];
  });
  for (const way of ways) road(pen, way, ROAD_WIDTH);
  // Bridges get a loop of their own, after all roads, so that no later road covers one.
  for (const way of ways) bridges(pen, way, ROAD_WIDTH, (x, y) => isWater(x / TILE_SIZE, y / TILE_SIZE));
}

function hexagonTile({ hexagons }: MapPlan, id: string, column: number, row: number): Picture {
  // Where boats sail, water doesn't mean that nobody can pass.
  const dry = hexagons?.water?.size ? CLOSED_GROUND.filter((terrain) => terrain !== 'water') : CLOSED_GROUND;
  // Grounds without a look of their own use the common terrains and get no light.
  const { open = OPEN_GROUND, closed = dry, light } = hexagons?.look ?? {};
  return paint(TILE_SIZE, TILE_SIZE, 1, (pen) => {
    mapTile(pen, id, column, row);
    for (const cell of hexagons?.cells ?? []) {
      const centre = HexGrid.getPoint(cell.column, cell.row, HEX_EDGE, HEX_TOP);
      const [x, y] = [centre.x - column * TILE_SIZE, centre.y - row * TILE_SIZE];
      // The margin of two radii lets a cell on the border be painted in every tile that it
      // touches.
      const isNear = [x, y].every((side) => side > -2 * HEX_RADIUS && side < TILE_SIZE + 2 * HEX_RADIUS);
      // The seed depends on the map and the cell, not on the tile, so both halves of a cell that
      // is cut by an edge show the same terrain.
      const seed = hash(`${id}${cell.column}_${cell.row}`);
      const isWater = hexagons?.water?.has(`${cell.column}_${cell.row}`);
      // The last three digits of the seed choose the terrain: 12345 gives 0.345. Water of the
      // ground comes before the choice, whether the cell is open or not.
      const terrain = isWater ? 'water' : pick(cell.value ? open : closed, (seed % 1000) / 1000);
      if (isNear) hexCell(pen, terrain, x, y, HEX_RADIUS, seed, HEX_SQUASH);
    }
    // The light is a veil over the finished cells, so it must be painted last.
    if (!light) return;
    pen.fillStyle = light;
    pen.fillRect(0, 0, TILE_SIZE, TILE_SIZE);
  });
}

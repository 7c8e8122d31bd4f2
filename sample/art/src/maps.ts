/**
 * The world map. Every map is one endless landscape, and a tile is a window on it: rivers, roads and walls are curves
 * in map coordinates, and each cell of land also draws its neighbours, so tiles of any map join without a seam.
 * Map coordinates count tiles: (2.5, 1) lies in the middle of the upper edge of the tile in column 2, row 1.
 */

import { house } from './buildings';
import {
  alpha,
  brush,
  chance,
  circle,
  darker,
  down,
  fill,
  hash,
  lighter,
  mix,
  type Pen,
  pick,
  round,
  smoothNoise,
  stroke,
} from './canvas';
import { grass, leafTree, pine, softOval } from './nature';
import { GOLD, MIST, NIGHT, WHITE } from './palette';

/**
 * The colours of one country. `base` is the ground itself, and since hills fade into it at their
 * foot and fields are mixed with it, changing it shifts those too.
 */
interface Land {
  base: string;
  light: string;
  dark: string;
  hillTop: string;
  hillLow: string;
  tree: string;
  secondTree: string;
  river: string;
}

/** Countries: green south, golden plain, snowy north, red west. */
const LANDS: readonly Land[] = [
  {
    base: '#CFDABF',
    light: '#E8E6CA',
    dark: '#B2C7A9',
    hillTop: '#5F8688',
    hillLow: '#9DB8A8',
    tree: '#4F7A6C',
    secondTree: '#7FA06E',
    river: '#8FB7B6',
  },
  {
    base: '#DDD5AE',
    light: '#F0E6C4',
    dark: '#C6C091',
    hillTop: '#8C8A66',
    hillLow: '#BFB88C',
    tree: '#7C8C52',
    secondTree: '#C98F4A',
    river: '#8DB4B0',
  },
  {
    base: '#DCE4E2',
    light: '#F4F7F5',
    dark: '#C2D0D1',
    hillTop: '#7E9CA8',
    hillLow: '#C3D2D6',
    tree: '#5F8288',
    secondTree: '#8DA6A6',
    river: '#9CC0CC',
  },
  {
    base: '#E0CDAA',
    light: '#F2E2C2',
    dark: '#CDB186',
    hillTop: '#A87A56',
    hillLow: '#D2AD80',
    tree: '#8A8A52',
    secondTree: '#B98A4A',
    river: '#86B0AC',
  },
];

export const TILE_SIZE = 512;

type CourseKind = 'river' | 'road' | 'wall';

/** Rivers, roads and walls repeat every few tiles, each with its own bends. */
const COURSES: readonly { kind: CourseKind; upright: boolean; every: number; start: number; bend: number }[] = [
  { kind: 'river', upright: false, every: 3, start: 0.9, bend: 0.42 },
  { kind: 'river', upright: true, every: 5, start: 2.4, bend: 0.34 },
  { kind: 'road', upright: false, every: 3, start: 2.3, bend: 0.3 },
  { kind: 'road', upright: true, every: 4, start: 0.7, bend: 0.36 },
  { kind: 'wall', upright: false, every: 9, start: 1.75, bend: 0.2 },
];

interface Course {
  kind: CourseKind;
  /**
   * An upright course runs from top to bottom, so its `at` takes a y and gives an x. For the
   * others it takes an x and gives a y.
   */
  upright: boolean;
  /** The crosswise place of the course at a place along it. */
  at(along: number): number;
}

/**
 * The window to draw, in map coordinates. A place in the map gets onto the pen as `(x - left) *
 * size` and `(y - top) * size`.
 */
interface Region {
  pen: Pen;
  id: string;
  land: Land;
  left: number;
  top: number;
  columns: number;
  rows: number;
  /** Points per tile. */
  size: number;
}

/** Draws a part of a map at (0, 0); `size` is the width of one tile in points. */
export function mapRegion(
  pen: Pen,
  id: string,
  left: number,
  top: number,
  columns: number,
  rows: number,
  size: number,
): void {
  // The land depends on the id alone, so all tiles of a map share it. Of the seven remainders, 0
  // to 3 give the number 0, and 4, 5 and 6 give 1, 2 and 3: the first land is meant for four maps
  // in seven.
  const region: Region = {
    pen,
    id,
    land: pick(LANDS, hash(id) % 7 < 4 ? 0 : (hash(id) % 7) - 3),
    left,
    top,
    columns,
    rows,
    size,
  };
  pen.save();
  // Courses, cells and their features reach beyond the region on purpose, and the clip cuts them
  // at the edge, where the next tile goes on with them.
  pen.beginPath();
  pen.rect(0, 0, columns * size, rows * size);
  pen.clip();
  pen.fillStyle = region.land.base;
  pen.fillRect(0, 0, columns * size, rows * size);
  // Found once and handed to all later steps, so that fields, trees and houses keep clear of the
  // very curves that are drawn.
  const courses = coursesNear(region);
  groundPatches(region);
  fields(region, courses);
  // The order decides what crosses over what: a road runs over a river like a bridge, and a wall
  // over both. Features follow last, since they stand on the ground and may rise in front of a
  // course.
  for (const kind of ['river', 'road', 'wall'] as const)
    DRAW_COURSES[kind](
      region,
      courses.filter((course) => course.kind === kind),
    );
  features(region, courses);
  pen.restore();
}

export function mapTile(pen: Pen, id: string, column: number, row: number, size = TILE_SIZE): void {
  mapRegion(pen, id, column, row, 1, 1, size);
}

// ---------------------------------------------------------------- courses

function coursesNear(region: Pick<Region, 'id' | 'left' | 'top' | 'columns' | 'rows'>): Course[] {
  const found: Course[] = [];
  COURSES.forEach((plan, index) => {
    // Looks one tile beyond the region on both sides. The widest river bends by up to 0.42 * 1.54,
    // about 0.65, and its middle is moved by up to 0.25, so a course from 0.9 tiles away can still
    // wander in. A larger `bend` needs a larger margin.
    const from = (plan.upright ? region.left : region.top) - 1;
    const to = from + (plan.upright ? region.columns : region.rows) + 2;
    for (let i = Math.floor((from - plan.start) / plan.every); i <= Math.ceil((to - plan.start) / plan.every); i++) {
      // The seed names the map, the plan's place in `COURSES` and the course's number, but nothing
      // of the region, so each tile finds the same curve. Reordering `COURSES`, or the calls of
      // `next` below, changes the maps.
      const next = chance(hash(`${region.id}/${index}/${i}`));
      // Course `i` lies near `start + i * every`, moved by up to a quarter of a tile. The first
      // river plan gives middles around -2.1, 0.9 and 3.9 for `i` from -1 to 1.
      const middle = plan.start + i * plan.every + (next() - 0.5) * 0.5;
      const [phase, second, third] = [next() * 6, next() * 6, next() * 6] as const;
      found.push({
        kind: plan.kind,
        upright: plan.upright,
        // Three waves of growing frequency and shrinking height, which has the bends repeat less
        // plainly than one wave would. `along` is in map coordinates, so the curve goes on
        // unbroken from tile to tile.
        at: (along) =>
          middle +
          plan.bend *
            (Math.sin(along * 1.15 + phase) +
              Math.sin(along * 2.6 + second) * 0.42 +
              Math.sin(along * 5.9 + third) * 0.12),
      });
    }
  });
  return found;
}

function traceCourse(region: Region, course: Course): void {
  const { pen, left, top, size } = region;
  const start = course.upright ? top : left;
  const length = course.upright ? region.rows : region.columns;
  // Between 6 and 24 steps for each tile, by its size: 64 points give 6, 160 give 10, and 512
  // would give 32 but stop at 24.
  const steps = Math.ceil(length * Math.max(6, Math.min(24, size / 16)));
  pen.beginPath();
  // One step more at both ends puts the line's ends outside the region, where the clip hides them.
  // The first `lineTo` of an empty path acts as a `moveTo`.
  for (let i = -1; i <= steps + 1; i++) {
    const along = start + (i * length) / steps;
    const cross = course.at(along);
    if (course.upright) pen.lineTo((cross - left) * size, (along - top) * size);
    else pen.lineTo((along - left) * size, (cross - top) * size);
  }
}

/** Draws one layer of all courses before the next, so that two rivers flow together where they meet. */
function layer(region: Region, courses: readonly Course[], width: number, colour: string, raise = 0): void {
  const { pen, size } = region;
  pen.lineJoin = 'round';
  pen.save();
  pen.translate(0, -raise * size);
  for (const course of courses) {
    traceCourse(region, course);
    // Widths are parts of a tile, and upright rivers are narrower: a layer of 0.127 is about 65
    // points wide on a tile of 512, or 45.5 for an upright river.
    stroke(pen, colour, size * width * (course.kind === 'river' && course.upright ? 0.7 : 1));
  }
  pen.restore();
}

const DRAW_COURSES: Record<CourseKind, (region: Region, courses: readonly Course[]) => void> = {
  river(region, courses) {
    const { land } = region;
    // Each layer is narrower than the last and leaves a rim of it in sight: bank, dark edge,
    // water, lighter middle and a thin gleam.
    layer(region, courses, 0.165, land.light);
    layer(region, courses, 0.127, darker(land.river, 0.16));
    layer(region, courses, 0.115, land.river);
    layer(region, courses, 0.07, lighter(land.river, 0.2));
    layer(region, courses, 0.01, alpha(WHITE, 0.5));
  },
  road(region, courses) {
    const { land } = region;
    layer(region, courses, 0.046, mix(land.dark, '#A98A5C', 0.55));
    layer(region, courses, 0.036, mix(land.light, '#EBD9B0', 0.7));
    layer(region, courses, 0.014, mix(land.light, '#F8EDD2', 0.8));
  },
  wall(region, courses) {
    const { pen, left, top, columns, size } = region;
    // The shadow lies on the ground, and the raised layers above it make the wall's height. Both
    // bodies are 0.026 wide and 0.02 apart, so they overlap; raising the upper one by more than
    // another 0.006 would open a gap.
    layer(region, courses, 0.02, alpha(NIGHT.deep, 0.2));
    layer(region, courses, 0.026, '#8F8D7F', 0.01);
    layer(region, courses, 0.026, '#BDB9A6', 0.03);
    layer(region, courses, 0.008, '#D9D5C3', 0.043);
    for (const course of courses) {
      // Towers stand at every half tile of the map, not of the region, so two neighbours both draw
      // the one on their shared edge. At `left` 3 with one column they stand at 2.5, 3, 3.5 and 4.
      // The loop takes x as the way along, which holds because the wall in `COURSES` is not
      // upright.
      for (let i = Math.floor((left - 0.1) * 2); i <= (left + columns + 0.1) * 2; i++)
        watchtower(pen, (i / 2 - left) * size, (course.at(i / 2) - top) * size, size);
    }
  },
};

/**
 * `x` and `y` are the middle of the tower's foot; everything is built up from there.
 */
function watchtower(pen: Pen, x: number, y: number, size: number): void {
  const width = size * 0.06;
  const height = size * 0.085;
  pen.fillStyle = down(pen, y - height, y, '#C9C5B2', '#8A887A');
  pen.fillRect(x - width / 2, y - height, width, height);
  // Three merlons, each 0.28 of the width, with the outer ones flush with the tower's sides. They
  // reach 0.02 of the height down into it, so that no slit shows between.
  for (const merlon of [-0.5, -0.14, 0.22])
    pen.fillRect(x + merlon * width, y - height * 1.16, width * 0.28, height * 0.18);
  pen.fillStyle = '#4A3A32';
  pen.fillRect(x - width * 0.1, y - height * 0.62, width * 0.2, height * 0.28);
}

/** The distance in tiles to the nearest course of any kind. */
function clearance(courses: readonly Course[], x: number, y: number): number {
  // Also the answer for an empty list, far above all limits it is compared with. The distance is
  // taken straight along x or y, not at right angles to the curve, so beside a slanting course it
  // comes out larger than the shortest way.
  let nearest = 9;
  for (const course of courses)
    nearest = Math.min(nearest, Math.abs(course.upright ? x - course.at(y) : y - course.at(x)));
  return nearest;
}

/** Where people can walk: not through rivers and over walls, except on a road. */
export function walkableGround(id: string, columns: number, rows: number): (x: number, y: number) => boolean {
  // The same id gives the same curves as in the picture. They are gathered for the map from (0, 0)
  // to its last column and row, so ask for places within it, in tiles.
  const courses = coursesNear({ id, left: 0, top: 0, columns, rows });
  const [roads, rivers, walls] = (['road', 'river', 'wall'] as const).map((kind) =>
    courses.filter((course) => course.kind === kind),
  ) as [Course[], Course[], Course[]];
  // The road is asked first and overrules the rest: 0.05 from its middle one can walk even in the
  // midst of a river. Elsewhere 0.075 keeps people out of the water, whose dark edge ends 0.0635
  // from the middle, but lets them onto the outer bank.
  return (x, y) =>
    clearance(roads, x, y) < 0.055 || (clearance(rivers, x, y) > 0.075 && clearance(walls, x, y) > 0.045);
}

// ---------------------------------------------------------------- land

/** Calls `draw` for every cell that reaches into the region, from back to front. */
function eachCell(
  region: Region,
  parts: number,
  margin: number,
  draw: (x: number, y: number, next: () => number) => void,
): void {
  // `parts` is the number of cells along a tile and need not be whole: 1.5 gives cells two thirds
  // of a tile wide. `margin` is in tiles and must cover how far a cell's drawing can reach.
  const step = 1 / parts;
  for (let row = Math.floor((region.top - margin) * parts); row < (region.top + region.rows + margin) * parts; row++) {
    for (
      let column = Math.floor((region.left - margin) * parts);
      column < (region.left + region.columns + margin) * parts;
      column++
    ) {
      // Each cell has its own row of chances, seeded by its place in the map, so every tile that
      // touches it draws the same thing. A callback may return early without disturbing other
      // cells, but reordering its calls of `next` changes the land. `parts` keeps the different
      // grids apart.
      draw(column * step, row * step, chance(hash(`${region.id}:${column}:${row}:${parts}`)));
    }
  }
}

function groundPatches(region: Region): void {
  const { pen, land, left, top, size } = region;
  // The margin of 1.4 covers the furthest reach of a patch: moved by up to 0.6 and with a radius
  // of up to 0.66, it ends at most 1.26 tiles from its cell's corner.
  eachCell(region, 1.5, 1.4, (x, y, next) => {
    // The light colour stands in the list twice, so it fills two of the four places.
    const colour = pick([land.light, land.dark, land.light, mix(land.base, land.tree, 0.2)], next());
    const radius = size * (0.3 + next() * 0.36);
    softOval(pen, (x + next() * 0.6 - left) * size, (y + next() * 0.6 - top) * size, radius, radius * 0.8, colour, 0.8);
  });
}

/** Ploughed land beside some roads. */
function fields(region: Region, courses: readonly Course[]): void {
  const { pen, land, left, top, size } = region;
  const roads = courses.filter((course) => course.kind === 'road');
  eachCell(region, 4, 0.3, (cellX, cellY, next) => {
    const x = cellX + 0.06 + next() * 0.1;
    const y = cellY + 0.06 + next() * 0.1;
    const chosen = next();
    // Distances are measured from about the middle of the field, as `x` and `y` are its upper left
    // corner and it is 0.12 to 0.18 tiles wide.
    const near = clearance(roads, x + 0.08, y + 0.05);
    // A field lies between 0.07 and 0.2 tiles from a road: close enough to belong to it, but not
    // on it. The last check keeps it off rivers and walls as well.
    if (chosen > 0.42 || near > 0.2 || near < 0.07 || clearance(courses, x + 0.08, y + 0.05) < 0.07) return;
    const width = (0.12 + next() * 0.06) * size;
    const height = width * 0.55;
    const px = (x - left) * size;
    const py = (y - top) * size;
    const crop = pick(['#C6CF8E', '#DCC77E', '#A9C186'], next());
    pen.beginPath();
    pen.moveTo(px + width * 0.12, py);
    pen.lineTo(px + width, py + height * 0.08);
    pen.lineTo(px + width * 0.9, py + height);
    pen.lineTo(px, py + height * 0.9);
    pen.closePath();
    fill(pen, mix(crop, land.base, 0.25));
    stroke(pen, alpha(darker(crop, 0.4), 0.45), size * 0.004);
    // Four furrows divide the field's height into five strips; a field 77 points wide is about 42
    // high and has one every 8.5 points.
    for (let row = 1; row < 5; row++)
      brush(
        pen,
        px + width * 0.06,
        py + (height * row) / 5,
        px + width / 2,
        py + (height * row) / 5,
        px + width * 0.94,
        py + (height * row) / 5,
        size * 0.003,
        alpha(darker(crop, 0.4), 0.5),
      );
  });
}

/** Two slow waves decide where the hills and the woods are. */
function climate(id: string): { hills(x: number, y: number): number; woods(x: number, y: number): number } {
  // The name is part of the seed, so hills and woods follow different waves and may lie apart or
  // together.
  const wave = (name: string) => {
    const [first, second, third] = [1, 2, 3].map((i) => smoothNoise(hash(`${id}${name}${i}`))) as [
      (t: number) => number,
      (t: number) => number,
      (t: number) => number,
    ];
    // The weights 1, 1 and 0.5 add up to 2.5, so dividing by that gives a weighted mean, which
    // stays within the range of the noise. The third wave changes faster and roughens the edges.
    // It depends on map coordinates alone, so woods run on across tiles.
    return (x: number, y: number) =>
      (first(x * 0.9 + y * 0.5) + second(y * 1.1 - x * 0.4) + third((x + y) * 1.9) * 0.5) / 2.5;
  };
  return { hills: wave('hills'), woods: wave('woods') };
}

function features(region: Region, courses: readonly Course[]): void {
  const { left, top, size } = region;
  const { hills, woods } = climate(region.id);
  const found: { x: number; y: number; draw: () => void }[] = [];
  // Nothing is drawn in this pass. What a cell holds is collected first, because the order of
  // drawing is not yet known.
  eachCell(region, 6, 0.4, (cellX, cellY, next) => {
    const x = cellX + next() * 0.15;
    const y = cellY + next() * 0.15;
    const chosen = next();
    const scale = 0.75 + next() * 0.5;
    const seed = Math.floor(next() * 90) + 1;
    const room = clearance(courses, x, y);
    // Nothing grows or stands on a course or right beside it; the limit is the one that keeps
    // walkers out of rivers.
    if (room < 0.075) return;
    const draw = chooseFeature(region, { hill: hills(x, y), wood: woods(x, y), room, chosen, scale, seed });
    if (draw)
      found.push({ x: (x - left) * size, y: (y - top) * size, draw: () => draw((x - left) * size, (y - top) * size) });
  });
  // The shift of up to 0.15 leaves cells of one row at different heights, so they are sorted by
  // their feet: what stands lower is nearer and covers what is behind. Equal feet go from left to
  // right, which keeps the order alike on all tiles.
  found.sort((a, b) => a.y - b.y || a.x - b.x);
  for (const feature of found) feature.draw();
}

interface Spot {
  hill: number;
  wood: number;
  /**
   * Tiles to the nearest course of any kind.
   */
  room: number;
  /**
   * One chance for all the choices, compared with several limits in turn. Moving a limit therefore
   * also changes what is left for the cases after it.
   */
  chosen: number;
  scale: number;
  seed: number;
}

function chooseFeature({ pen, land, size }: Region, spot: Spot): ((x: number, y: number) => void) | null {
  const { hill, wood, room, chosen, scale, seed } = spot;
  // On a small map only hills and woods can be told apart.
  if (size < 160 && (hill < 0.56 || chosen > 0.62) && (wood < 0.5 || chosen > 0.4)) return null;
  // Hills come first and need more room than the rest because of their wide foot. Where `chosen`
  // is 0.62 or more, a cell in the hills falls through to the cases below, which leaves gaps for
  // trees between the hills.
  if (hill > 0.56 && room > 0.16 && chosen < 0.62)
    return (x, y) => mountain(pen, x, y, size * 0.15 * scale * (0.6 + hill), land, seed);
  if (wood > 0.5 && chosen < 0.86)
    return (x, y) => {
      // Two seeds in three give a pine in the first tree colour, the third a leaf tree in the
      // second. An odd seed adds a smaller pine to the right, slightly lower and drawn later, so
      // it stands in front.
      const kind = seed % 3 ? pine : leafTree;
      kind(pen, x, y, size * 0.115 * scale, seed, seed % 3 ? land.tree : land.secondTree);
      if (seed % 2) pine(pen, x + size * 0.042, y + size * 0.012, size * 0.085 * scale, seed + 3, land.tree);
    };
  // Houses keep near a course, within 0.24 tiles. On open ground a `chosen` below 0.15 gives a
  // lone tree, below 0.5 grass, and from there to 0.95 the land stays bare.
  if (chosen > 0.95 && room < 0.24) return (x, y) => house(pen, x, y, size * 0.095, { bays: 3 });
  if (chosen < 0.15) return (x, y) => leafTree(pen, x, y, size * 0.09 * scale, seed, land.secondTree);
  if (chosen < 0.5)
    return (x, y) =>
      grass(
        pen,
        x - size * 0.03,
        y - size * 0.01,
        size * 0.06,
        size * 0.02,
        3,
        seed,
        mix(land.tree, land.base, 0.4),
        size / 560,
      );
  return null;
}

/** One ink hill that melts into the land at its foot. */
function mountain(pen: Pen, x: number, y: number, width: number, land: Land, seed: number): void {
  // `width` is half the foot, which runs from `px(-1)` to `px(1)`. The seed varies the hill: 7
  // gives a height of 1.05 widths with the peak left of the middle, while an even seed mirrors it.
  const height = width * (0.85 + (seed % 5) * 0.1);
  const flip = seed % 2 ? 1 : -1;
  const px = (part: number) => x + part * width * flip;
  pen.beginPath();
  pen.moveTo(px(-1), y);
  // Up to the main peak, down to a shoulder at 0.52 of the height, and out to the foot on the
  // other side.
  pen.bezierCurveTo(px(-0.5), y - height * 0.1, px(-0.4), y - height, px(-0.08), y - height);
  pen.bezierCurveTo(px(0.16), y - height, px(0.2), y - height * 0.52, px(0.42), y - height * 0.52);
  pen.bezierCurveTo(px(0.6), y - height * 0.52, px(0.7), y - height * 0.05, px(1), y);
  fill(pen, down(pen, y - height, y + 2, land.hillTop, land.hillLow, alpha(land.base, 0)));
  for (const [top, low, lean] of [
    [0.93, 0.3, -0.1],
    [0.8, 0.36, 0.12],
    [0.48, 0.12, 0.46],
  ] as const) {
    // Three faint folds run down the slopes, placed with `px` so that they are mirrored along with
    // the outline.
    brush(
      pen,
      px(lean * 0.6),
      y - height * top,
      px(lean + 0.06),
      y - (height * (top + low)) / 2,
      px(lean),
      y - height * low,
      width * 0.022,
      alpha(NIGHT.deep, 0.2),
    );
  }
}

// ---------------------------------------------------------------- hexagons

export const TERRAINS = [
  'grass',
  'forest',
  'hill',
  'water',
  'sand',
  'snow',
  'road',
  'swamp',
  'village',
  'fog',
] as const;
/**
 * Taken from the list, so both tables below must have an entry for each terrain: a new name does
 * not compile until it has colours and details.
 */
export type Terrain = (typeof TERRAINS)[number];

const TERRAIN_COLOURS: Record<Terrain, readonly [string, string]> = {
  grass: ['#D5DFBE', '#B3C89E'],
  forest: ['#BFD0AA', '#8FB08C'],
  hill: ['#D3D2BA', '#A9B2A0'],
  water: ['#B5D3D2', '#79A8AE'],
  sand: ['#EEDDB2', '#D2B480'],
  snow: ['#FAFCFB', '#CBD9DE'],
  road: ['#EBDDB8', '#CDB88C'],
  swamp: ['#B4BD98', '#7F9078'],
  village: ['#E3DDBE', '#C2BE98'],
  fog: ['#E9ECE4', '#B9C4C0'],
};

/**
 * The first corner is at -90 degrees, straight up. With a radius of 100 the first two corners are
 * (0, -100) and (86.6, -50); a `squash` of 0.5 halves just the heights.
 */
function traceHexagon(pen: Pen, x: number, y: number, radius: number, squash: number): void {
  pen.beginPath();
  for (let i = 0; i < 6; i++) {
    const angle = ((60 * i - 90) * Math.PI) / 180;
    pen.lineTo(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius * squash);
  }
  pen.closePath();
}

/** One upright cell of a campaign map. `squash` below 1 lays it on the ground. */
export function hexCell(
  pen: Pen,
  terrain: Terrain,
  x: number,
  y: number,
  radius: number,
  id: string | number = 0,
  squash = 1,
): void {
  const [light, dark] = TERRAIN_COLOURS[terrain];
  // Slightly smaller than the cell, so that the outer half of the outline ends about at the true
  // edge and neighbours do not paint over each other's rims.
  traceHexagon(pen, x, y, radius * 0.985, squash);
  fill(pen, round(pen, x - radius * 0.2, y - radius * 0.3, radius * 1.3, light, mix(light, dark, 0.4), dark));
  stroke(pen, alpha(darker(dark, 0.45), 0.6), radius * 0.03);
  traceHexagon(pen, x, y, radius * 0.9, squash);
  stroke(pen, alpha(WHITE, 0.35), radius * 0.02);
  // The same terrain and id give the same picture each time. Cells that should differ need ids of
  // their own, since the default is 0 for all.
  const next = chance(hash(`${terrain}${id}`));
  const turn = next() * 6;
  // A spiral spreads any number of things evenly over the cell.
  const spot = (i: number, count: number) => {
    // The square root keeps the density even, as the area grows with the square of the reach. Of
    // four things the first lies 0.19 radii from the middle and the last 0.55; none gets beyond
    // 0.6. The turn of 2.4 between them is close to the golden angle, so they do not line up in
    // rays.
    const reach = radius * 0.6 * Math.sqrt((i + 0.4) / count);
    return [
      x + Math.cos(turn + i * 2.4) * reach,
      y + (Math.sin(turn + i * 2.4) * reach * 0.85 + radius * 0.06) * squash,
    ] as const;
  };
  const several = (count: number, draw: (x: number, y: number) => void) => {
    // Sorted from back to front before drawing, so that nearer trees and hills cover those behind
    // them.
    Array.from({ length: count }, (_, i) => spot(i, count))
      .sort((a, b) => a[1] - b[1])
      .forEach(([left, top]) => {
        draw(left, top);
      });
  };
  TERRAIN_DETAILS[terrain](pen, several, radius, next, [x, y]);
}

type Several = (count: number, draw: (x: number, y: number) => void) => void;
/**
 * Hills on hexagons need a land for their colours, and a cell belongs to no map that could give
 * one, so they take the first.
 */
const SOUTH = LANDS[0] as Land;

const TERRAIN_DETAILS: Record<
  Terrain,
  (pen: Pen, several: Several, r: number, next: () => number, centre: readonly [number, number]) => void
> = {
  grass: (pen, several, r, next) =>
    several(4, (x, y) => grass(pen, x, y, 1, 1, 1, Math.floor(next() * 99), '#6F9470', r / 55)),
  // The foot is set 0.2 radii below its place because a pine grows upward from there; otherwise
  // the wood would sit too high in the cell. Hills and snowy pines do the same.
  forest: (pen, several, r, next) =>
    several(7, (x, y) => pine(pen, x, y + r * 0.2, r * 0.58, Math.floor(next() * 99) + 1)),
  hill: (pen, several, r, next) =>
    several(4, (x, y) => mountain(pen, x, y + r * 0.2, r * 0.42, SOUTH, Math.floor(next() * 9) + 1)),
  water: (pen, several, r) =>
    several(9, (x, y) => brush(pen, x - r * 0.2, y, x, y - 2, x + r * 0.2, y, r * 0.018, alpha(WHITE, 0.6))),
  sand: (pen, several, r) =>
    several(7, (x, y) =>
      brush(pen, x - r * 0.24, y, x, y - r * 0.06, x + r * 0.24, y, r * 0.02, alpha('#A87B40', 0.36)),
    ),
  snow: (pen, several, r, next) =>
    several(3, (x, y) => pine(pen, x, y + r * 0.2, r * 0.5, Math.floor(next() * 99) + 1, '#8DA9AE')),
  road: (pen, several, r) =>
    several(8, (x, y) => {
      circle(pen, x, y, r * 0.07);
      fill(pen, alpha('#8A7752', 0.28));
    }),
  swamp: (pen, several, r, next) =>
    several(6, (x, y) => {
      softOval(pen, x, y, r * 0.26, r * 0.1, '#5F7F74', 0.7);
      grass(pen, x, y, 1, 1, 1, Math.floor(next() * 99), '#4F6650', r / 50);
    }),
  // Two houses at fixed places instead of the spiral, which is why this entry takes the cell's
  // centre. The second stands lower and is larger, so it is drawn last, in front of the first.
  village: (pen, _several, r, _next, [x, y]) => {
    house(pen, x - r * 0.3, y - r * 0.02, r * 0.62, { bays: 3 });
    house(pen, x + r * 0.26, y + r * 0.3, r * 0.76, { bays: 3 });
  },
  fog: (pen, several, r) => several(7, (x, y) => softOval(pen, x, y, r * 0.5, r * 0.24, MIST, 0.9)),
};

/** The gold rim of a cell that can be chosen. */
export function hexHighlight(pen: Pen, x: number, y: number, radius: number, squash = 1): void {
  // Goes over a cell that is already drawn and needs the same place, radius and `squash` to fit
  // it. The thin gold leaves the terrain visible.
  traceHexagon(pen, x, y, radius * 0.94, squash);
  fill(pen, alpha(GOLD.light, 0.28));
  stroke(pen, GOLD.base, radius * 0.06);
}

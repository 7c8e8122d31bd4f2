/** The lands through which the journeys lead, and what lies on the table while the dice roll. */

import { building, house } from '../buildings';
import { alpha, at, type Chance, chance, down, fill, hash, oval, type Pen, pick, round, stroke } from '../canvas';
import { bamboo, boat, grass, leafTree, pine, rock, softOval, willow } from '../nature';
import { GOLD, JADE, NIGHT, PAPER, VERMILION, WHITE } from '../palette';
import { junk } from '../things/boats';
import { haystack, scarecrow, sheaf } from '../things/harvest';
import { lampPost } from '../things/lamps';
import { lotusBed, reeds } from '../things/plants';
import { bridges, inkPeak, river, road, smoothWay } from '../wars/land';
import { boardStep } from './board';

/**
 * Paints the landscapes of a dice journey: the ground of a board piece by piece, map pages with
 * three countries each, and a few simple pictures for the table and the screen. A table of
 * countries supplies colours and lists of drawing functions. Board and page both lay down ground,
 * water, road and bridges in that order, then set plants and buildings sorted by their foot, so
 * that near things cover far ones. Choices come from seeds and cell positions, which lets
 * separately painted pieces of one board meet without a seam.
 */
type Spot = readonly [x: number, y: number];

/**
 * `country` chooses the landscape and also seeds its details. The order of `way` gives the blocks
 * their numbers, and its last place is the goal.
 */
export interface Board {
  readonly country: number;
  readonly width: number;
  readonly height: number;
  /** The blocks in their order. */
  readonly way: readonly Spot[];
}

/**
 * A square window on the board, given by its upper left corner and its side in the board's own
 * coordinates.
 */
interface Part {
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

/**
 * `x` and `y` mark the place where the thing stands; it rises from there towards smaller y. The
 * seed varies its size or shape, though some things ignore it.
 */
type Thing = (pen: Pen, x: number, y: number, seed: number) => void;

/**
 * Lists the looks from which a landscape is put together. An entry that appears twice in `plants`
 * takes two places in the list from which one is picked.
 */
interface Country {
  readonly ground: readonly [high: string, low: string];
  readonly patches: readonly [light: string, dark: string];
  readonly blades: string;
  readonly plants: readonly Thing[];
  /** What stands only here and there. */
  readonly sights: readonly Thing[];
  /**
   * Left out for dry land, which then gets neither rivers nor bridges nor boats.
   */
  readonly water?: string;
}

/**
 * Adds 0 to 39 to the height: with the default of 120, seed 95 gives 95 % 40 = 15 and a tree of
 * 135.
 */
const tree =
  (colour: string, height = 120): Thing =>
  (pen, x, y, seed) =>
    leafTree(pen, x, y, height + (seed % 40), seed, colour);
const stone: Thing = (pen, x, y, seed) => rock(pen, x, y, 34 + (seed % 26));
const needles =
  (colour: string): Thing =>
  (pen, x, y, seed) =>
    pine(pen, x, y, 130 + (seed % 60), seed, colour);
/**
 * The snow lies at fixed heights on the pine, in patches that widen downwards like its branches.
 */
const snowy: Thing = (pen, x, y, seed) => {
  pine(pen, x, y, 130 + (seed % 50), seed, '#7F9FA2');
  for (const [left, top, wide] of [
    [0, -104, 26],
    [-12, -76, 34],
    [10, -50, 40],
  ] as const)
    softOval(pen, x + left, y + top, wide, 9, WHITE, 0.95);
};
const home =
  (width: number): Thing =>
  (pen, x, y) =>
    house(pen, x, y, width, { lit: true, lanterns: 'right' });

/** From the sea in the south to the snow in the north. */
const COUNTRIES: readonly Country[] = [
  {
    ground: ['#E6E2C0', '#EAD9AE'],
    patches: ['#F6EED0', '#CFD3A4'],
    blades: '#8FA070',
    plants: [stone, tree('#7FA06E', 96), (pen, x, y, seed) => reeds(pen, x, y, 60, seed), stone],
    sights: [home(170), (pen, x, y) => building(pen, 'dock', x, y, 210)],
    water: '#6FAFBA',
  },
  {
    ground: ['#C3D4A8', '#A9C39A'],
    patches: ['#DDE4B8', '#8FB392'],
    blades: '#4F7F6A',
    plants: [
      (pen, x, y, seed) => willow(pen, x, y, 150, seed),
      tree('#6B9A72'),
      tree('#D98F9A', 100),
      (pen, x, y, seed) => reeds(pen, x, y, 56, seed),
    ],
    sights: [home(190), (pen, x, y) => building(pen, 'inn', x, y, 220)],
    water: '#76ADB2',
  },
  {
    ground: ['#B9CDA4', '#9DBB94'],
    patches: ['#D3DDAE', '#7FA587'],
    blades: '#3F6A5B',
    plants: [1, 2, 3].map(
      (more): Thing =>
        (pen, x, y, seed) =>
          bamboo(pen, x, y, 190 + (seed % 50), seed + more),
    ),
    sights: [home(180), (pen, x, y) => building(pen, 'library', x, y, 210)],
  },
  {
    ground: ['#E5DBA8', '#D9C88A'],
    patches: ['#F3E9BE', '#C4B874'],
    blades: '#A08C48',
    plants: [
      (pen, x, y, seed) => sheaf(pen, x, y, 84, seed),
      tree('#B9934A'),
      (pen, x, y, seed) => haystack(pen, x, y, 110, seed),
      tree('#8F9A52'),
    ],
    sights: [home(200), (pen, x, y) => scarecrow(pen, x, y, 130), (pen, x, y) => building(pen, 'market', x, y, 220)],
  },
  {
    ground: ['#D9CBB2', '#C9B08E'],
    patches: ['#EADFC8', '#B09878'],
    blades: '#8C7A56',
    plants: [
      needles('#55746A'),
      stone,
      (pen, x, y, seed) => inkPeak(pen, x, y + 20, 120, 170, seed, '#7C7A72', '#D0BFA2'),
      needles('#6E7F5E'),
    ],
    sights: [home(170), (pen, x, y) => building(pen, 'camp', x, y, 210)],
  },
  {
    ground: ['#EDF1F0', '#DCE6E8'],
    patches: [WHITE, '#C4D4DA'],
    blades: '#A9BCC2',
    plants: [snowy, snowy, (pen, x, y, seed) => rock(pen, x, y, 40 + (seed % 20), '#F2F6F6', '#9FB2BA')],
    sights: [
      (pen, x, y) => house(pen, x, y, 180, { lit: true, roof: { top: '#F4F8F8', low: '#B9CBD2' } }),
      (pen, x, y) => lampPost(pen, x, y, 150),
    ],
    water: '#B4D0DA',
  },
];

/** Things farther away than this don't reach into a tile. */
const REACH = 260;
/**
 * The grid on which `thingsBeside` spreads its finds, at most one to a cell.
 */
const CELL = { width: 150, height: 118 };
/** Of so many places one has a sight. */
const SIGHT_EVERY = 9;
const BLOCK_WIDTH = 176;

/**
 * Counts height differences one and a half times, since the ground is seen at a slant: a thing 90
 * straight above a block is as far away as one 135 beside it.
 */
const distance = ([x, y]: Spot, left: number, top: number, flat = 1.5) => Math.hypot(x - left, (y - top) * flat);

/** The ground of a board with its road and its blocks, as far as it reaches into `part`. */
export function journeyGround(pen: Pen, { country, width, height, way }: Board, part: Part): void {
  const land = COUNTRIES[country % COUNTRIES.length]!;
  // The gradient spans the whole board although only the window is filled; measured by the window,
  // the colours would jump at each seam.
  pen.fillStyle = down(pen, 0, height, ...land.ground);
  pen.fillRect(part.x, part.y, part.size, part.size);
  // Every patch of the board is painted for every part. Skipping one before its five numbers are
  // drawn would move all those after it, and neighbouring parts would no longer match.
  const next = chance(country + 31);
  for (let i = 0; i < height / 9; i++) {
    const [x, y, wide, high] = [next() * width, next() * height, 90 + next() * 170, 40 + next() * 60];
    softOval(pen, x, y, wide, high, pick(land.patches, next()), 0.42);
  }
  grass(pen, 0, 0, width, height, height / 7, country + 5, land.blades, 1.2);
  const courses = land.water ? waters(country, width, height) : [];
  for (const course of courses) river(pen, course, WATER_WIDTH, land.water);
  const toWater = distanceTo(courses);
  road(pen, way, 40);
  // A bridge belongs where the road's point lies within half the river's width of its midline,
  // here less than 75.
  bridges(pen, way, 40, (x, y) => toWater(x, y) < WATER_WIDTH / 2);
  // The margins differ because things rise from their foot. One standing 260 below the window may
  // still reach into it, while one above it hardly reaches down. A window from y 512 with size 512
  // takes feet between 412 and 1284.
  const isNear = (x: number, y: number) =>
    x > part.x - REACH && x < part.x + part.size + REACH && y > part.y - 100 && y < part.y + part.size + REACH;
  for (const thing of thingsBeside(land, { width, height, way, toWater, seed: country * 7 + 3 }))
    if (isNear(thing.x, thing.y)) thing.draw(pen);
  // Blocks come after the plants and so are never covered by them.
  for (const [index, [x, y]] of way.entries()) {
    if (!isNear(x, y)) continue;
    boardStep(pen, x, y, BLOCK_WIDTH, index === way.length - 1 ? 'end' : 'ahead', index + 1);
  }
}

/**
 * Also sets the distances around a river: bridges below half of it, no plants below the whole,
 * boats only below 0.16 of it, which is 24 from the midline.
 */
const WATER_WIDTH = 150;

/** How far a place is from the nearest of these courses. */
function distanceTo(courses: readonly (readonly Spot[])[]): (x: number, y: number) => number {
  // Measures to the points of the smoothed line, not to the stretches between them. Without
  // courses the result stays Infinity, so dry land fails every test for nearness to water.
  const steps = courses.flatMap((course) => smoothWay(course));
  return (left, top) => steps.reduce((nearest, { x, y }) => Math.min(nearest, Math.hypot(x - left, y - top)), Infinity);
}

/** Water crosses the road between its bends, or lies along the shore. */
function waters(country: number, width: number, height: number): readonly (readonly Spot[])[] {
  // The lines run 100 past the upper and lower edges, which keeps the river's ends out of sight.
  const along = Array.from({ length: 24 }, (_, i): Spot => [18 + Math.sin(i) * 22, (i / 23) * (height + 200) - 100]);
  if (country === 0) return [along, along.map(([x, y]) => [width - x, y] as const)];
  const across = (top: number) =>
    Array.from({ length: 16 }, (_, i): Spot => [(i / 15) * (width + 200) - 100, top + Math.sin(i * 1.1) * 26]);
  // The river at 44 percent of the height is there for every watered country but the coast;
  // country 1 gets another at 16 percent.
  return [across(height * 0.44), ...(country === 1 ? [across(height * 0.16)] : [])];
}

interface Around {
  readonly width: number;
  readonly height: number;
  readonly way: readonly Spot[];
  readonly toWater: (x: number, y: number) => number;
  readonly seed: number;
}

/** Trees, houses and boats where nobody walks, from the far ones to the near ones. */
function thingsBeside(land: Country, { width, height, way, toWater, seed }: Around) {
  const found: { x: number; y: number; draw: (pen: Pen) => void }[] = [];
  // Goes one row and one column beyond the edge, so the border isn't bare.
  for (let row = 0; row * CELL.height < height + CELL.height; row++) {
    for (let column = 0; column * CELL.width < width + CELL.width; column++) {
      // Hashes seed and cell, for example `3at0_2` for column 0 and row 2. Each cell has its own
      // random numbers, so a rejected place changes nothing in the others.
      const kind = hash(`${seed}at${column}_${row}`);
      const next = chance(kind);
      // Shifts the thing by up to 0.7 of a cell: column 2 gives an x from 300 to 405.
      const x = Math.round((column + next() * 0.7) * CELL.width);
      const y = Math.round((row + next() * 0.7) * CELL.height);
      const room = Math.min(...way.map((place) => distance(place, x, y)));
      const shore = toWater(x, y);
      if (shore < WATER_WIDTH) {
        // Boats keep to the middle of the stream, well away from the blocks, and appear in only
        // half of the cells that qualify. `next` is used again when the boat is painted, so an
        // entry should be painted only once for its look to repeat.
        if (shore < WATER_WIDTH * 0.16 && room > 200 && kind % 2 === 0)
          found.push({ x, y, draw: (pen) => afloat(pen, x, y, next) });
        continue;
      }
      const isSight = kind % SIGHT_EVERY === 0 && room > 250;
      // What stands below a block would hide it.
      const hides = way.some(([left, top]) => Math.abs(left - x) < 130 && y > top && y - top < 165);
      // With a block at (400, 300), a tree at (500, 420) is about 206 away by `distance` and
      // passes the first test. It is 100 to the side and 120 below, though, so it would grow up in
      // front of the block and is dropped.
      if (room < 135 || hides) continue;
      const draw = pick(isSight ? land.sights : land.plants, next());
      found.push({ x, y, draw: (pen) => draw(pen, x, y, kind % 1000) });
    }
  }
  return found.sort((a, b) => a.y - b.y);
}

function afloat(pen: Pen, x: number, y: number, next: Chance): void {
  // The arrow functions bring their own sizes and ignore the 110, which only `boat` receives.
  const draw = pick(
    [boat, (one: Pen) => junk(one, x, y, 120, PAPER.mid), (one: Pen) => lotusBed(one, x, y, 70, 3)],
    next(),
  );
  draw(pen, x, y, 110);
}

const PAGE_WATER = 92;

/** One page of the map of journeys: three countries, the next one above the last. */
export function journeyPage(pen: Pen, page: number, width: number, height: number): void {
  // Pages count from 1: page 2 takes the countries 3, 4 and 5. Indexes past the end of the table
  // fall back to the first country.
  const lands = [0, 1, 2].map((index) => COUNTRIES[(page - 1) * 3 + index] ?? COUNTRIES[0]!);
  const [first, second, third] = lands as [Country, Country, Country];
  pen.fillStyle = down(
    pen,
    0,
    height,
    first.ground[0],
    first.ground[1],
    second.ground[0],
    second.ground[1],
    third.ground[0],
  );
  pen.fillRect(0, 0, width, height);
  const next = chance(page * 17);
  const band = height / 3;
  for (let i = 0; i < 120; i++) {
    // `y` is drawn first because it decides whose colours the patch gets. The limit of 2 keeps the
    // lowest edge in the last band.
    const y = next() * height;
    const land = lands[Math.min(2, Math.floor(y / band))]!;
    softOval(pen, next() * width, y, 80 + next() * 160, 30 + next() * 60, pick(land.patches, next()), 0.4);
  }
  const courses: Spot[][] = [];
  for (const [index, land] of lands.entries()) {
    const top = index * band;
    grass(pen, 0, top, width, band, 46, index + page, land.blades, 1.1);
    if (!land.water) continue;
    // The river runs near the bottom of its band: with bands of 500, the second lies around 500 +
    // 465 = 965.
    const course = Array.from(
      { length: 12 },
      (_, i): Spot => [(i / 11) * (width + 160) - 80, top + band * 0.93 + Math.sin(i + index) * 24],
    );
    river(pen, course, PAGE_WATER, land.water);
    courses.push(course);
  }
  const way = pageWay(width, height);
  const [toWater, toWay] = [distanceTo(courses), distanceTo([way])];
  road(pen, way, 30);
  bridges(pen, way, 30, (x, y) => toWater(x, y) < PAGE_WATER / 2);
  const things: { y: number; draw: () => void }[] = [];
  for (let i = 0; i < 96; i++) {
    const [x, y] = [next() * width, 60 + next() * (height - 60)];
    const land = lands[Math.min(2, Math.floor(y / band))]!;
    const seed = Math.floor(next() * 1000);
    // Also tests a point 60 higher, since a thing with its foot clear of the road could still
    // cover it with its upper part. The numbers for place, seed and kind are drawn even if the
    // place is refused, so the later ones stay put.
    const isFree = toWater(x, y) > PAGE_WATER && Math.min(toWay(x, y), toWay(x, y - 60)) > 80;
    const draw = pick(i % 8 === 0 ? land.sights : land.plants, next());
    // Draws at the origin and lets `at` move and shrink the thing, so it keeps its foot at (x, y).
    if (isFree) things.push({ y, draw: () => at(pen, x, y, () => draw(pen, 0, 0, seed), 0.78) });
  }
  for (const { draw } of things.sort((a, b) => a.y - b.y)) draw();
}

/**
 * A winding road from 2 percent of the height to the lower edge, at most 26 percent of the width
 * from the middle. The first spot lies at about 0.65 of the width.
 */
const pageWay = (width: number, height: number): Spot[] =>
  [0.02, 0.14, 0.26, 0.38, 0.5, 0.62, 0.74, 0.86, 1].map(
    (part, i): Spot => [width * (0.5 + Math.sin(i * 1.6 + 0.6) * 0.26), height * part],
  );

/** A shallow bowl of red lacquer, lined with green felt, in which the die comes to rest. */
export function diceBowl(pen: Pen, width: number, height: number): void {
  const [x, y, wide] = [width / 2, height * 0.44, width * 0.48];
  const high = wide * 0.42;
  softOval(pen, x, y + high * 0.5, wide * 1.02, high * 0.9, NIGHT.deep, 0.5);
  // The outer wall is the same oval as the rim, moved down by a fifth of its height. The rim
  // covers all but its lower edge, which gives the bowl its depth.
  oval(pen, x, y + high * 0.2, wide, high);
  fill(pen, down(pen, y, y + high * 1.3, VERMILION.dark, '#3B0E0A'));
  oval(pen, x, y, wide, high);
  fill(pen, down(pen, y - high, y + high, VERMILION.light, VERMILION.base, VERMILION.dark));
  stroke(pen, GOLD.base, 4);
  oval(pen, x, y + 3, wide * 0.86, high * 0.82);
  fill(pen, round(pen, x, y - high * 0.2, wide, '#4F9A80', JADE.base, JADE.dark));
  stroke(pen, GOLD.light, 3);
}

/** The light over the country that was entered last. */
export function chosenCountry(pen: Pen, width: number, height: number): void {
  softOval(pen, width / 2, height / 2, width * 0.5, height * 0.5, GOLD.light, 0.95);
  softOval(pen, width / 2, height / 2, width * 0.36, height * 0.34, WHITE, 0.7);
}

/** Night rises from the lower edge, so that buttons stand out from the land. */
export function eveningEdge(pen: Pen, width: number, height: number): void {
  pen.fillStyle = down(pen, 0, height, alpha(NIGHT.deep, 0), alpha(NIGHT.deep, 0.72), alpha(NIGHT.deep, 0.94));
  pen.fillRect(0, 0, width, height);
}

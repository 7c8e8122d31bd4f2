/**
 * Backgrounds. A scene is a table: sky, light, mountain ranges, ground and the things that stand on it.
 * The same scene fills a whole phone screen, a banner or a square: heights follow the space there is.
 */

import { BUILDING_KINDS, type BuildingKind, bridge, building, lantern, memorialArch } from './buildings';
import {
  across,
  alpha,
  at,
  brush,
  type Chance,
  chance,
  circle,
  down,
  fill,
  hash,
  lighter,
  mix,
  oval,
  type Pen,
  pick,
  polygon,
  round,
  stroke,
} from './canvas';
import { beast } from './games/beasts';
import {
  bamboo,
  birds,
  blossom,
  boat,
  cloud,
  grass,
  leafTree,
  mistBand,
  pine,
  plumBranch,
  ridge,
  rock,
  softOval,
  water,
  willow,
} from './nature';
import { GOLD, MIST, NIGHT, PAPER, SCREEN, VERMILION, WHITE } from './palette';
import { HOURS, type Hour } from './rooms/stage';
import { rainfall } from './things/air';
import { sheaf } from './things/harvest';
import { jetty } from './things/jetty';
import { city } from './wars/cities';

/**
 * The kind steers more than the ground itself: 'water' makes drawGround stop early and makes place
 * put an islet under whatever needs land, and 'snow' gives the pines a paler green.
 */
type GroundKind = 'grass' | 'path' | 'stone' | 'water' | 'sand' | 'snow' | 'boards';
/**
 * A new name needs an entry in PLANT_SIZES and in PLANTS, since both are records over this type.
 * place asks isBuilding first, so a name that also stands in BUILDING_KINDS is drawn by building
 * and never reaches PLANTS.
 */
type PlantKind =
  | 'bush'
  | 'lotus'
  | 'pine'
  | 'willow'
  | 'tree'
  | 'maple'
  | 'plum'
  | 'deadTree'
  | 'bamboo'
  | 'rock'
  | 'boat'
  | 'jetty'
  | 'bridge'
  | 'stele'
  | 'cactus'
  | 'banner'
  | 'sheaf'
  | 'cabbages'
  | 'goose'
  | 'citadel'
  | 'tents'
  | 'lampArch';
/**
 * fillAir draws these over the finished picture, except 'stars', which belong behind the mountains
 * and are drawn by stars. 'lanterns' get both: stars behind and lanterns in front.
 */
type Air = 'snow' | 'rain' | 'petals' | 'stars' | 'leaves' | 'birds' | 'lanterns' | 'dust';

/** What, where across the picture (0 to 1), how far below the horizon and how large (points on a phone screen). */
type Thing = readonly [kind: PlantKind | BuildingKind, x: number, below: number, size: number];

/**
 * Shares run from 0 to 1 across the width, while sizes and distances are in points that place and
 * the other helpers multiply by the stage's unit. That is why one table serves a phone screen as
 * well as a small card.
 */
interface Outdoors {
  sky: readonly string[];
  /**
   * `x` is a share of the width and `size` the radius of the disc in points. Without a light the
   * cloud is left out too, and atHour adds none.
   */
  light?: { x: number; size: number; colour: string; glow: string };
  /** Crest colours of the mountain ranges from far to near. */
  ranges: readonly string[];
  /**
   * The feet of the ranges fade into this colour and bands of it cover each seam, so it should
   * suit both the last sky colour and the far ground.
   */
  mist: string;
  /**
   * `far` is the colour near the horizon, `near` the one at the lower edge. Rocks, grass and slabs
   * mix their own colours from these two.
   */
  ground: { kind: GroundKind; far: string; near: string };
  /**
   * The order in the table matters only between things with the same `below`: drawing goes by that
   * number, and the sort is stable.
   */
  things: readonly Thing[];
  /** What frames the foreground left and right when the picture is tall. */
  sides: readonly PlantKind[];
  air?: Air;
  /** Part of a tall picture above the ground, where people stand higher up than usual. */
  horizon?: number;
}

/**
 * `wall` holds the colour of the middle and then that of the upper and lower end; `floor` runs
 * from the back wall to the viewer. `furniture` names the function in FURNITURE, and 'coffin' also
 * takes the windows out of the back wall.
 */
interface Room {
  wall: readonly [string, string];
  floor: readonly [string, string];
  wood: string;
  furniture: 'books' | 'throne' | 'tables' | 'weapons' | 'screen' | 'coffin' | 'furnace';
}

/**
 * Skies are listed from the upper edge of the picture down to the horizon, with as many colours as
 * wanted.
 */
const DAY = ['#BFD5D2', '#DDE6DA', '#F6ECD5', '#F2E4C8'];
const DUSK = ['#3B5A64', '#7C8F8C', '#E0B48C', '#F0CFA4'];
const DARK = ['#101C26', '#1F3440', '#35525C', '#5C7C80'];
const SUN = { x: 0.27, size: 50, colour: '#EE9A74', glow: '#FFE2B4' };
const MOON = { x: 0.72, size: 58, colour: '#F8F1D8', glow: '#CFE0DC' };
const GREEN_RANGES = ['#A9C3C2', '#7FA3A2'];

/**
 * This stands outside OUTDOORS because wideArena spreads it and changes only the horizon; an
 * object literal can't refer to its own entries while it is being built.
 */
const ARENA: Outdoors = {
  sides: ['banner', 'banner'],
  sky: DUSK,
  light: { ...SUN, x: 0.5 },
  ranges: ['#6F8A8C', '#3F5F66'],
  mist: '#F0D2AE',
  ground: { kind: 'stone', far: '#D3C4A4', near: '#62767A' },
  things: [
    ['house', 0.13, 14, 190],
    ['house', 0.87, 14, 190],
    ['banner', 0.29, 24, 190],
    ['banner', 0.69, 24, 190],
  ],
};

/**
 * Read ['house', 0.74, 26, 210] as: 74% across, foot 26 points below the horizon, 210 points
 * large. At a width of 900 and a unit of 1 that is x 666 and 26 pixels below the horizon.
 * `satisfies` checks each entry yet keeps the exact keys, from which SceneKind is made.
 */
const OUTDOORS = {
  hills: {
    sides: ['pine', 'rock'],
    sky: DAY,
    light: SUN,
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'grass', far: '#A8BF9F', near: '#7FA088' },
    air: 'birds',
    things: [
      ['pine', 0.07, 20, 170],
      ['pine', 0.2, 6, 110],
      ['house', 0.74, 26, 210],
      ['pine', 0.93, 34, 190],
      ['rock', 0.3, 60, 26],
      ['rock', 0.36, 66, 15],
    ],
  },
  herbGarden: {
    sides: [],
    sky: DAY,
    light: SUN,
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'grass', far: '#A8BF9F', near: '#86A884' },
    air: 'birds',
    things: [
      ['pine', 0.04, 18, 170],
      ['tree', 0.16, 24, 120],
      ['house', 0.36, 26, 170],
      ['bamboo', 0.47, 14, 190],
      ['bamboo', 0.485, 20, 230],
      ['bamboo', 0.5, 16, 260],
      ['bamboo', 0.517, 22, 210],
      ['tree', 0.62, 22, 130],
      ['pine', 0.78, 14, 120],
      ['willow', 0.93, 30, 170],
    ],
  },
  /** Beds behind a farm, and who doesn't leave them. */
  kitchenGarden: {
    sides: ['bush', 'bush'],
    sky: DAY,
    light: SUN,
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'grass', far: '#B9CB98', near: '#8CA874' },
    things: [
      ['tree', 0.07, 16, 150],
      ['farm', 0.24, 20, 230],
      ['willow', 0.95, 24, 190],
      ['cabbages', 0.52, 44, 150],
      ['cabbages', 0.84, 52, 170],
      ['goose', 0.42, 96, 74],
      ['goose', 0.56, 120, 92],
      ['goose', 0.72, 104, 80],
      ['cabbages', 0.16, 118, 200],
    ],
  },
  wheatField: {
    sides: ['sheaf', 'sheaf'],
    sky: DAY,
    light: { ...SUN, x: 0.6 },
    ranges: ['#A9C3A0', '#C4B878'],
    mist: '#FBF2D2',
    ground: { kind: 'path', far: '#E8C878', near: '#C0944A' },
    air: 'birds',
    things: [
      ['tree', 0.06, 14, 150],
      ['farm', 0.76, 16, 210],
      ['sheaf', 0.14, 60, 90],
      ['sheaf', 0.27, 90, 120],
      ['sheaf', 0.66, 62, 90],
      ['sheaf', 0.88, 96, 130],
    ],
  },
  /** A street at night; every window is awake. */
  rain: {
    sides: ['bush', 'rock'],
    sky: ['#16242C', '#2B434E', '#5A757A'],
    ranges: ['#3C5862', '#2A424C'],
    mist: '#7C9496',
    ground: { kind: 'stone', far: '#6E8284', near: '#2C4048' },
    air: 'rain',
    things: [
      ['house', 0.14, 14, 210],
      ['inn', 0.5, 16, 280],
      ['house', 0.86, 22, 230],
      ['willow', 0.02, 60, 220],
    ],
  },
  valley: {
    sides: ['tree', 'bush'],
    sky: DAY,
    light: SUN,
    ranges: ['#B9CFCB', '#9DBAB5', '#7FA3A2'],
    mist: MIST,
    ground: { kind: 'path', far: '#B0C5A2', near: '#93AD8E' },
    air: 'birds',
    things: [
      ['pine', 0.04, 12, 130],
      ['pine', 0.33, 6, 90],
      ['pine', 0.68, 8, 100],
      ['pine', 0.97, 16, 140],
    ],
  },
  /** A paved court in a valley, for the houses of a guild. */
  guildYard: {
    sides: [],
    sky: DAY,
    light: SUN,
    ranges: ['#B9CFCB', '#9DBAB5', '#7FA3A2'],
    mist: MIST,
    ground: { kind: 'stone', far: '#DAD6C0', near: '#A3AE98' },
    air: 'birds',
    things: [
      ['pine', 0.2, 12, 130],
      ['pine', 0.38, 6, 90],
      ['pine', 0.63, 8, 100],
      ['pine', 0.85, 16, 140],
    ],
  },
  lake: {
    sides: ['lotus', 'lotus'],
    sky: DAY,
    light: { ...SUN, x: 0.66 },
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'water', far: '#D3DFD2', near: '#4F7F86' },
    air: 'birds',
    things: [
      ['willow', 0.1, 40, 260],
      // Narrow screens show four fifths of the width.
      ['house', 0.77, 16, 190],
      ['boat', 0.36, 120, 190],
      ['boat', 0.5, 50, 90],
      ['rock', 0.02, 60, 60],
      ['rock', 0.97, 30, 50],
    ],
  },
  /** The same water for those who sit at it: the angler's place is at the end of the planks. */
  fishing: {
    sides: ['lotus', 'lotus'],
    sky: DAY,
    light: { ...SUN, x: 0.66 },
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'water', far: '#D3DFD2', near: '#4F7F86' },
    air: 'birds',
    things: [
      ['willow', 0.1, 40, 260],
      ['house', 0.77, 16, 190],
      ['boat', 0.24, 96, 110],
      ['rock', 0.02, 60, 60],
      ['rock', 0.97, 30, 50],
      ['jetty', 0.4825, 104, 100],
    ],
  },
  night: {
    sides: ['pine', 'rock'],
    sky: DARK,
    light: MOON,
    ranges: ['#3F5F68', '#2A454F'],
    mist: '#8FA9AA',
    ground: { kind: 'path', far: '#3E5A5A', near: '#1F343A' },
    air: 'stars',
    things: [
      ['tower', 0.16, 10, 170],
      ['hall', 0.52, 26, 330],
      ['house', 0.88, 34, 210],
      ['pine', 0.32, 30, 110],
      ['pine', 0.73, 36, 130],
    ],
  },
  bamboo: {
    sides: ['rock', 'bush'],
    sky: ['#C9DCCB', '#DDE8D2', '#EEF0DA'],
    ranges: ['#B5CDB9'],
    mist: '#EFF3E2',
    ground: { kind: 'path', far: '#A9C29A', near: '#66886C' },
    air: 'leaves',
    things: [
      ['bamboo', 0.04, 30, 620],
      ['bamboo', 0.12, 60, 760],
      ['bamboo', 0.22, 14, 520],
      ['bamboo', 0.31, 4, 430],
      ['bamboo', 0.7, 6, 450],
      ['bamboo', 0.8, 18, 560],
      ['bamboo', 0.9, 56, 740],
      ['bamboo', 0.98, 90, 840],
      ['rock', 0.2, 90, 34],
      ['rock', 0.84, 110, 42],
    ],
  },
  desert: {
    sides: ['rock', 'cactus'],
    sky: ['#D8C9A8', '#F0DDB4', '#F8E8C4'],
    light: { ...SUN, x: 0.62 },
    ranges: ['#D9BE90', '#C79F6A'],
    mist: '#F6E6C4',
    ground: { kind: 'sand', far: '#E9CF9C', near: '#C0935A' },
    air: 'dust',
    things: [
      ['gate', 0.24, 20, 230],
      ['cactus', 0.66, 30, 70],
      ['rock', 0.86, 50, 60],
      ['rock', 0.79, 56, 34],
      ['deadTree', 0.93, 44, 150],
      ['banner', 0.48, 40, 150],
    ],
  },
  snow: {
    sides: ['pine', 'rock'],
    sky: ['#AFC4CC', '#CFDCE0', '#EDF1F0'],
    ranges: ['#C3D3DA', '#9FB7C1'],
    mist: '#F6F9F8',
    ground: { kind: 'snow', far: '#F4F8F8', near: '#C3D3DA' },
    air: 'snow',
    things: [
      ['pine', 0.07, 26, 190],
      ['pine', 0.17, 8, 120],
      ['house', 0.52, 20, 250],
      ['plum', 0.82, 50, 200],
      ['pine', 0.95, 30, 170],
      ['rock', 0.3, 70, 30],
    ],
  },
  /** Who guards the way up stands in the gate, so it is higher than he; the lamps of the summit burn far behind. */
  summit: {
    sides: ['pine', 'rock'],
    sky: ['#4A6472', '#8FA3A8', '#E3CFB4', '#F3DDB8'],
    ranges: ['#9FB4BE', '#7C98A4'],
    mist: '#EFEDE6',
    ground: { kind: 'snow', far: '#F1F3F1', near: '#B4C7D0' },
    air: 'snow',
    horizon: 0.42,
    things: [
      ['tower', 0.583, 0, 270],
      ['pine', 0.09, 14, 250],
      ['pine', 0.2, 6, 170],
      ['lampArch', 0.583, 60, 630],
    ],
  },
  arena: ARENA,
  /** A whole guild stands round its opponent, up to the middle of the screen. */
  wideArena: { ...ARENA, horizon: 0.36 },
  /** Opponents wait up to the upper edge, so the ground begins there. */
  ring: {
    horizon: 0.2,
    sides: ['banner', 'banner'],
    sky: DUSK,
    ranges: ['#6F8A8C', '#3F5F66'],
    mist: '#F0D2AE',
    ground: { kind: 'stone', far: '#D3C4A4', near: '#62767A' },
    things: [
      ['house', 0.22, 14, 170],
      ['hall', 0.5, 10, 230],
      ['house', 0.78, 14, 170],
    ],
  },
  town: {
    sides: ['bush', 'tree'],
    sky: DAY,
    light: SUN,
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'path', far: '#A8BF9F', near: '#86A48C' },
    things: [
      ['tower', 0.16, 10, 190],
      ['hall', 0.5, 16, 330],
      ['house', 0.84, 26, 220],
      ['willow', 0.05, 190, 200],
      ['pine', 0.95, 200, 170],
    ],
  },
  market: {
    sides: ['bush', 'banner'],
    sky: DAY,
    ranges: ['#A9C3C2'],
    mist: MIST,
    ground: { kind: 'stone', far: '#E3D8BE', near: '#A79C84' },
    things: [
      ['market', 0.2, 40, 300],
      ['inn', 0.56, 20, 260],
      ['market', 0.88, 56, 320],
      ['tree', 0.4, 30, 130],
    ],
  },
  dock: {
    sides: ['lotus', 'lotus'],
    sky: ['#BCD0CE', '#E4E6D4', '#F6E3C2'],
    light: { ...SUN, x: 0.7 },
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'water', far: '#D0DDD2', near: '#4A7880' },
    air: 'birds',
    things: [
      ['dock', 0.26, 46, 400],
      ['boat', 0.74, 60, 170],
      ['boat', 0.56, 20, 80],
      ['boat', 0.88, 150, 250],
    ],
  },
  temple: {
    sides: ['pine', 'rock'],
    sky: ['#D6DCCB', '#F0E6CC', '#F6E2BE'],
    ranges: ['#A9C3B6', '#7FA393'],
    mist: '#F4EFDC',
    ground: { kind: 'stone', far: '#DDD2B6', near: '#8F9484' },
    things: [
      ['temple', 0.5, 20, 400],
      ['tower', 0.12, 10, 170],
      ['pine', 0.88, 20, 220],
      ['pine', 0.3, 50, 130],
      ['tree', 0.98, 60, 170],
    ],
  },
  palace: {
    sides: ['banner', 'stele'],
    sky: DUSK,
    ranges: ['#7C9497'],
    mist: '#EFD8B4',
    ground: { kind: 'stone', far: '#D9CBAC', near: '#7A8380' },
    things: [
      ['gate', 0.5, 18, 420],
      ['library', 0.1, 10, 220],
      ['library', 0.9, 10, 220],
    ],
  },
  garden: {
    sides: ['plum', 'bush'],
    sky: ['#CFE0D6', '#F2EBD6', '#F8E0D0'],
    light: { ...SUN, x: 0.5 },
    ranges: ['#B5CEC6'],
    mist: '#F8F0E2',
    ground: { kind: 'grass', far: '#B5CBA2', near: '#84A684' },
    air: 'petals',
    things: [
      ['plum', 0.12, 40, 280],
      ['house', 0.5, 8, 200],
      ['bridge', 0.46, 120, 230],
      ['plum', 0.9, 60, 300],
      ['rock', 0.72, 90, 40],
      ['willow', 0.27, 20, 150],
    ],
  },
  autumn: {
    sides: ['maple', 'rock'],
    sky: ['#CBD3C6', '#F2E3C2', '#F6D2A4'],
    light: SUN,
    ranges: ['#C9B48E', '#A88A62'],
    mist: '#F7E8CC',
    ground: { kind: 'path', far: '#D2BE86', near: '#9A8252' },
    air: 'leaves',
    things: [
      ['maple', 0.08, 40, 280],
      ['shrine', 0.5, 24, 230],
      ['maple', 0.26, 10, 150],
      ['maple', 0.76, 14, 170],
      ['maple', 0.94, 60, 310],
    ],
  },
  camp: {
    sides: ['banner', 'rock'],
    sky: DUSK,
    ranges: ['#8B8F7C', '#5F6F66'],
    mist: '#E6CFA8',
    ground: { kind: 'sand', far: '#CDB88A', near: '#8A7752' },
    air: 'dust',
    things: [
      ['camp', 0.24, 30, 330],
      ['rivalCamp', 0.76, 40, 340],
      ['banner', 0.5, 40, 230],
      ['deadTree', 0.97, 20, 170],
    ],
  },
  /** The plain before a town: whoever wants it camps on both sides of the road. */
  siege: {
    sides: ['banner', 'bush'],
    sky: DAY,
    light: { ...SUN, x: 0.78 },
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'path', far: '#B4C79E', near: '#8CA874' },
    things: [
      ['pine', 0.05, 4, 120],
      ['pine', 0.2, 2, 90],
      ['pine', 0.84, 4, 100],
      ['pine', 0.95, 6, 130],
      ['tents', 0.13, 104, 190],
      ['rivalCamp', 0.88, 104, 190],
      ['banner', 0.27, 122, 130],
      ['banner', 0.73, 122, 130],
    ],
  },
  /** Three sides, one city, and its roofs burn already. */
  fronts: {
    sides: ['banner', 'rock'],
    sky: DUSK,
    light: { ...SUN, x: 0.2 },
    ranges: ['#6F8A8C', '#4A666A'],
    mist: '#F0D2AE',
    ground: { kind: 'path', far: '#C9BC94', near: '#8A8460' },
    air: 'dust',
    things: [
      ['citadel', 0.5, 46, 470],
      ['tents', 0.11, 66, 230],
      ['rivalCamp', 0.89, 66, 230],
      ['banner', 0.25, 96, 170],
      ['banner', 0.73, 96, 170],
    ],
  },
  /** What passes behind a cart: no light that would pass as well, and both ends alike. */
  highway: {
    sides: [],
    sky: DAY,
    ranges: GREEN_RANGES,
    mist: MIST,
    ground: { kind: 'sand', far: '#E6D3A0', near: '#C4A06A' },
    things: [
      ['tree', 0.08, 8, 170],
      ['farm', 0.2, 8, 190],
      ['pine', 0.36, 6, 170],
      ['bush', 0.44, 20, 60],
      ['gate', 0.62, 14, 250],
      ['banner', 0.79, 18, 150],
      ['pine', 0.88, 6, 190],
      ['rock', 0.96, 26, 40],
    ],
  },
  tomb: {
    sides: ['deadTree', 'stele'],
    sky: ['#16222A', '#2F444A', '#5A6E6A'],
    light: { ...MOON, x: 0.3 },
    ranges: ['#3E5658', '#2B4044'],
    mist: '#9FB0A6',
    ground: { kind: 'stone', far: '#7F8C82', near: '#2F4044' },
    things: [
      ['tomb', 0.5, 20, 420],
      ['stele', 0.16, 60, 120],
      ['stele', 0.84, 60, 120],
      ['deadTree', 0.06, 40, 260],
      ['deadTree', 0.95, 50, 240],
    ],
  },
  peak: {
    sides: ['rock', 'pine'],
    sky: ['#8FB3BC', '#C9DCD8', '#F4EBD4'],
    light: { ...SUN, x: 0.6 },
    ranges: ['#B9D0D0', '#8DB0B2', '#5F8A8E'],
    mist: '#FBF8EC',
    ground: { kind: 'stone', far: '#C3C8B6', near: '#6C827E' },
    air: 'birds',
    things: [
      ['pine', 0.1, 30, 280],
      ['shrine', 0.66, 14, 190],
      ['rock', 0.3, 40, 60],
      ['rock', 0.92, 50, 100],
      ['pine', 0.88, 40, 170],
    ],
  },
  /** What is seen from the storeys of a tower: the ground lies far below a sea of clouds. */
  aloft: {
    horizon: 0.74,
    sides: [],
    sky: ['#7FA9B8', '#B4CFD0', '#DCE6DA', '#F4EBD4'],
    light: { ...SUN, x: 0.86 },
    ranges: ['#B9D0D0', '#8DB0B2', '#6F9A9C'],
    mist: '#FBF8EC',
    ground: { kind: 'snow', far: '#FBF8EC', near: '#CFE0DE' },
    air: 'birds',
    things: [],
  },
  festival: {
    sides: ['bush', 'rock'],
    sky: DARK,
    light: MOON,
    ranges: ['#3F5F68'],
    mist: '#A98F78',
    ground: { kind: 'path', far: '#6A5F50', near: '#2F3A3C' },
    air: 'lanterns',
    things: [
      ['inn', 0.2, 20, 290],
      ['hall', 0.58, 10, 300],
      ['market', 0.92, 46, 300],
      ['willow', 0.02, 90, 220],
    ],
  },
} satisfies Record<string, Outdoors>;

/**
 * A name here must not occur in OUTDOORS as well: scene looks there first, so the room would never
 * be drawn.
 */
const ROOMS = {
  study: { wall: ['#E6D9BC', '#CDBB94'], floor: ['#A9744A', '#5E3A26'], wood: '#7A4630', furniture: 'books' },
  hall: { wall: ['#D9C7A2', '#B59B70'], floor: ['#8E5A40', '#45281E'], wood: '#8C3A2C', furniture: 'throne' },
  innRoom: { wall: ['#EBD9B4', '#D0B483'], floor: ['#B98A5C', '#6A4630'], wood: '#8C5636', furniture: 'tables' },
  armoury: { wall: ['#B9B5A2', '#8C8F82'], floor: ['#8A7A62', '#43403A'], wood: '#5E4636', furniture: 'weapons' },
  chamber: { wall: ['#EAD9CE', '#D0B3A8'], floor: ['#A9786A', '#5E3A36'], wood: '#8A4640', furniture: 'screen' },
  vault: { wall: ['#56666A', '#33444A'], floor: ['#5E6E6C', '#22323A'], wood: '#4A5A5C', furniture: 'coffin' },
  smithy: { wall: ['#9A7A60', '#6A4E3E'], floor: ['#6E5644', '#2E2420'], wood: '#4E3628', furniture: 'furnace' },
} satisfies Record<string, Room>;

export type SceneKind = keyof typeof OUTDOORS | keyof typeof ROOMS;

/**
 * Object.keys returns plain strings, hence the cast. Outdoor places come first, then rooms, each
 * in the order of its table.
 */
export const SCENE_KINDS = [...Object.keys(OUTDOORS), ...Object.keys(ROOMS)] as SceneKind[];

/** The space a scene fills. `unit` is one point of a phone screen. */
interface Stage {
  pen: Pen;
  width: number;
  height: number;
  /**
   * A y in pixels of the picture, not a share as in Outdoors. Rooms use it too: their floor begins
   * 60 units below it.
   */
  horizon: number;
  /**
   * Multiply by this whatever is given in points. Only shares of width or height go without it.
   */
  unit: number;
  /**
   * One stream of numbers for the whole picture. Each call moves it on, so an added, removed or
   * reordered call changes whatever is drawn after it. Helpers that start their own chance from a
   * seed don't disturb it.
   */
  next: Chance;
}

/** An `hour` takes the place of the light that the place has by itself. */
export function scene(
  pen: Pen,
  kind: SceneKind,
  width: number,
  height: number,
  id: string | number = kind,
  hour?: Hour,
): void {
  // A square counts as tall (900 is more than 810) and so gets the tall horizon, but drawOutdoors
  // gives it no foreground, since that asks for more height than width.
  const tall = height > width * 0.9;
  // On the longest screens there is more ground before the viewer, and not more sky.
  const laid = Math.min(height, (width * SCREEN.height) / SCREEN.width);
  // Undefined means that the kind is a room. The later branches rely on this, and so does the
  // horizon, which then falls back to 0.44 in tall pictures.
  const view: Outdoors | undefined = kind in OUTDOORS ? OUTDOORS[kind as keyof typeof OUTDOORS] : undefined;
  // A scene's own horizon counts only in tall pictures; flat ones use 0.66. The unit is the
  // smaller of two ratios, so that things fit both ways: a banner of 900 by 450 gets min(1, 450 /
  // 560), about 0.8. The seed comes from the id, so the same id and size give the same picture
  // again.
  const stage: Stage = {
    pen,
    width,
    height,
    horizon: laid * (tall ? (view?.horizon ?? 0.44) : 0.66),
    unit: Math.min(width / 900, height / (tall ? 1000 : 560)),
    next: chance(hash(id) + 11),
  };
  // Slabs, glows and side plants reach beyond the edges on purpose. The clip cuts them off at the
  // picture, which matters when it is only a part of a larger canvas, and the restore at the end
  // lifts it again.
  pen.save();
  pen.beginPath();
  pen.rect(0, 0, width, height);
  pen.clip();
  // An hour changes outdoor places only; a room is drawn the same with or without it.
  if (view && hour) {
    drawOutdoors(stage, atHour(view, hour));
    // Whatever stands there has the colours of the day.
    pen.fillStyle = alpha(hour.tone, hour.tint * 1.5);
    // This wash lies over everything, sky and air included, so it has to come after drawOutdoors.
    // A tint of 0.2 would cover at 0.3.
    pen.fillRect(0, 0, width, height);
  } else if (view) drawOutdoors(stage, view);
  else drawRoom(stage, ROOMS[kind as keyof typeof ROOMS]);
  pen.restore();
}

// ---------------------------------------------------------------- outdoors

function atHour(view: Outdoors, hour: Hour): Outdoors {
  // Returns a changed copy, because the view is the shared table entry and must stay as it is.
  // Ground, things, sides and horizon are kept. The hour brings its own list of ranges, so their
  // number may change as well.
  const { sky, orb, glow, ranges, mist } = hour;
  // The place decides where the light stands and how large it is, the hour only its colours. A
  // place without a light stays without one.
  const light = view.light && { ...view.light, colour: orb, glow };
  // The comparison is by identity, so the caller must pass HOURS.night itself; an equal copy would
  // leave the birds in the sky. Other kinds of air, such as rain, stay at night.
  const air = hour === HOURS.night && view.air === 'birds' ? 'stars' : view.air;
  // The two conditional spreads leave a key out instead of setting it to undefined. Nothing old
  // can shine through, since both are missing only where the view had none either.
  return { ...view, sky, ranges, mist, ...(light && { light }), ...(air && { air }) };
}

/**
 * Paints from back to front: sky, stars, light, ranges, ground, things, side plants, air. Each
 * step covers parts of the earlier ones, so the order can't be changed freely.
 */
function drawOutdoors(stage: Stage, view: Outdoors): void {
  const { pen, width, height, horizon, unit, next } = stage;
  // The gradient ends at the horizon, but the fill goes down to the lower edge: the ground's rim
  // is curved and begins 20 units below the horizon at the left, where a shorter fill would leave
  // a gap.
  pen.fillStyle = down(pen, 0, horizon, ...view.sky);
  pen.fillRect(0, 0, width, height);
  // Stars come before the light and the ranges, so that both hide those behind them.
  if (view.air === 'stars' || view.air === 'lanterns') stars(stage);
  if (view.light) heavenlyLight(stage, view.light);
  view.ranges.forEach((crest, i) => {
    // Runs up to 1 for the nearest range. With two ranges it is 0.5 and 1: the far one stands 40
    // units above the horizon and rises 315, the near one stands at 20 and rises 270, so the far
    // crest can still show above the near one.
    const near = (i + 1) / view.ranges.length;
    // The number of peaks grows with the width in units, so a broad banner gets more mountains and
    // not stretched ones: at 900 units the nearest range has 4, at 1800 it has 8. The seed adds
    // the index, so that two equal draws still give different crests.
    ridge(pen, {
      x: 0,
      y: horizon - unit * (60 - near * 40),
      width,
      rise: unit * (360 - near * 90),
      seed: Math.floor(next() * 900) + i,
      peaks: Math.max(2.4, (width / unit / 900) * (3 + near)),
      top: crest,
      middle: mix(crest, view.mist, 0.34),
      foot: view.mist,
      depth: unit * 70,
    });
    // Each range gets its mist before the next is drawn. That sets them apart in depth; one band
    // after the loop would veil them all alike.
    mistBand(pen, 0, horizon - unit * (70 - near * 45), width, unit * 130, view.mist, 0.82, i + 3);
  });
  // Among the kinds of air only 'lanterns' starts with 'lan', so the cloud is left out where
  // lanterns rise. A view without air passes the test.
  if (view.light && !view.air?.startsWith('lan'))
    cloud(pen, width * 0.72, horizon - unit * 210, unit * 330, view.mist, 0.75);
  // The ground covers the feet of the ranges, and the band after it hides the seam between the
  // two.
  drawGround(stage, view.ground);
  mistBand(pen, 0, horizon + unit * 6, width, unit * 60, view.mist, 0.6, 9);
  const things: readonly Thing[] = view.things;
  // Sorted on a copy, since the list belongs to the shared table. A smaller `below` means farther
  // away, so those are drawn first and nearer things overlap them.
  for (const thing of [...things].sort((a, b) => a[2] - b[2])) place(stage, thing, view);
  // The check for an empty list is needed: foreground takes a remainder by the number of sides,
  // which would be NaN for none.
  if (height > width && view.sides.length > 0) foreground(stage, view);
  if (view.air) fillAir(stage, view.air);
}

/** Near things stand at the edges only, so that the middle stays free for people. */
function foreground(stage: Stage, view: Outdoors): void {
  // The height of the ground in points, because place expects distances in points and multiplies
  // by the unit itself. The rows below are shares of this depth.
  const depth = (stage.height - stage.horizon) / stage.unit;
  [0.24, 0.4, 0.58, 0.78, 0.97].forEach((down_, row) => {
    for (const side of [0, 1]) {
      // Row and side must be both even or both odd, so each row gets one thing and they alternate:
      // left in rows 0, 2 and 4, right in rows 1 and 3.
      if ((row + side) % 2) continue;
      const kind = pick(view.sides, ((row >> 1) + side) % view.sides.length);
      // A banner stands right at the edge. Others keep between 1.5% and 8.5% of the width away
      // from it, so that they don't line up. A banner takes no number from the stream.
      const edge = kind === 'banner' ? 0.004 : 0.015 + stage.next() * 0.07;
      // Nearer rows are larger: the first gets about 0.95 of the usual height, the last about
      // 1.57. A pine of 260 points thus grows from 248 to 409.
      place(stage, [kind, side ? 1 - edge : edge, depth * down_, PLANT_SIZES[kind] * (0.75 + down_ * 0.85)], view);
    }
  });
}

function heavenlyLight({ pen, width, horizon, unit }: Stage, light: NonNullable<Outdoors['light']>): void {
  const x = width * light.x;
  // Normally 380 units above the horizon. In flat pictures that would be at or beyond the upper
  // edge, so the light moves to 32% of the sky: with a horizon of 297 and a unit of 0.8, 297 - 304
  // is -7, not more than 32, and y becomes 95.
  const y = horizon - unit * 380 > 40 * unit ? horizon - unit * 380 : horizon * 0.32;
  // The glow has five times the radius of a 50 point disc and must come first, or it would wash
  // the disc out.
  softOval(pen, x, y, unit * 250, unit * 250, light.glow, 0.95);
  circle(pen, x, y, light.size * unit);
  fill(pen, down(pen, y - light.size * unit, y + light.size * unit, light.colour, lighter(light.colour, 0.35)));
}

function drawGround({ pen, width, height, horizon, unit, next }: Stage, ground: Outdoors['ground']): void {
  const depth = height - horizon;
  // Water brings its own surface from a straight horizon and needs none of the steps below. It
  // also leaves the stream untouched, whereas other grounds take one number from it.
  if (ground.kind === 'water') {
    water(pen, 0, horizon, width, depth, ground.far, ground.near);
    return;
  }
  pen.beginPath();
  pen.moveTo(0, horizon + unit * 20);
  // A gentle swell: the rim starts 20 units below the horizon, climbs to about 6 above it in the
  // middle and ends 22 below, so the land doesn't look ruled.
  pen.bezierCurveTo(width * 0.3, horizon - unit * 16, width * 0.62, horizon - unit * 14, width, horizon + unit * 22);
  pen.lineTo(width, height);
  pen.lineTo(0, height);
  fill(pen, down(pen, horizon, height, lighter(ground.far, 0.2), ground.far, ground.near));
  // One number serves patches, ripples and grass, which each start their own chance from it. The
  // grass areas add 1 and 2, so that they don't repeat each other.
  const seed = Math.floor(next() * 999);
  // Paved grounds get their variety from the shading of single slabs instead.
  if (ground.kind !== 'stone' && ground.kind !== 'boards')
    patches(pen, width, horizon + unit * 50, height, ground, seed);
  if (ground.kind === 'stone') slabs(pen, width, horizon + unit * 8, height, ground.near, 8);
  if (ground.kind === 'boards') slabs(pen, width, horizon, height, ground.near, 14);
  // The path comes after the patches, which would stain it, and before the grass, which grows over
  // its lower edges.
  if (ground.kind === 'path') footpath(pen, width, horizon, height, unit, ground);
  if (ground.kind === 'sand' || ground.kind === 'snow') ripples(pen, width, horizon, height, ground, seed);
  // Both kinds have grass in the left and right third. The middle is filled for 'grass' only, so
  // that a path stays bare.
  if (ground.kind === 'grass' || ground.kind === 'path') {
    const patch = mix(ground.near, NIGHT.base, 0.14);
    grass(pen, 0, horizon + unit * 40, width * 0.34, depth * 0.9, 26, seed, patch, unit * 1.5);
    grass(pen, width * 0.66, horizon + unit * 40, width * 0.34, depth * 0.9, 26, seed + 1, patch, unit * 1.5);
    if (ground.kind === 'grass')
      grass(pen, width * 0.3, horizon + unit * 90, width * 0.4, depth * 0.8, 18, seed + 2, patch, unit * 1.5);
  }
}

/** Light and shade that keep a wide field from looking flat. */
function patches(pen: Pen, width: number, top: number, bottom: number, ground: Outdoors['ground'], seed: number): void {
  const next = chance(seed);
  for (let i = 0; i < 16; i++) {
    // This one number sets both place and size: farther patches are narrow and flat, near ones up
    // to 40% of the width. That keeps the perspective right, so don't draw the size separately.
    const depth = next();
    const colour = i % 2 ? mix(ground.far, WHITE, 0.4) : mix(ground.near, NIGHT.base, 0.16);
    softOval(
      pen,
      next() * width,
      top + depth * (bottom - top),
      width * (0.14 + depth * 0.26),
      (bottom - top) * (0.015 + depth * 0.06),
      colour,
      0.42,
    );
  }
}

/** Stone slabs that grow toward the viewer. */
function slabs(pen: Pen, width: number, top: number, bottom: number, colour: string, columns: number): void {
  // A fixed seed: pavings of the same shape are shaded alike in each picture, whatever its id.
  const next = chance(5);
  // Turns a share across the floor into an x that spreads with depth. The paving is 1.05 times the
  // width at the top and 1.8 times at the bottom, so 0 lies at -0.025 of the width above and at
  // -0.4 below, and joints run outward toward the viewer.
  const edge = (part: number, y: number) =>
    width / 2 + (part - 0.5) * width * (1.05 + ((y - top) / (bottom - top)) * 0.75);
  // The first row takes 3.2% of the depth and each further one is 15% higher, which makes 13 rows
  // at any height. The last one overhangs the bottom and is left to the clip.
  let step = (bottom - top) * 0.032;
  for (let y = top, row = 0; y < bottom; y += step, step *= 1.15, row++) {
    // One slab more on both sides, since every second row is shifted by half a slab and would
    // otherwise leave a gap at the edge.
    for (let i = -1; i <= columns; i++) {
      const left = (i + (row % 2) / 2) / columns;
      const right = left + 1 / columns;
      polygon(pen, [
        [edge(left, y), y],
        [edge(right, y), y],
        [edge(right, y + step), y + step],
        [edge(left, y + step), y + step],
      ]);
      // The first number decides between light and shade, the second how strong. At most 10%
      // either way, so the colours of the ground keep showing.
      fill(pen, next() < 0.5 ? alpha(WHITE, next() * 0.1) : alpha(NIGHT.deep, next() * 0.09));
      stroke(pen, alpha(mix(colour, NIGHT.deep, 0.55), 0.26), 1.5);
    }
  }
}

/**
 * A path that is 52 units wide at the horizon and 60% of the picture at the lower edge. Its two
 * sides follow different curves, which makes it wind rather than open like a wedge.
 */
function footpath(
  pen: Pen,
  width: number,
  top: number,
  bottom: number,
  unit: number,
  ground: Outdoors['ground'],
): void {
  const pale = mix(ground.far, PAPER.mid, 0.62);
  const middle = width / 2;
  pen.save();
  pen.beginPath();
  pen.moveTo(middle - 26 * unit, top);
  pen.bezierCurveTo(
    middle + 20 * unit,
    top + (bottom - top) * 0.2,
    middle - 170 * unit,
    top + (bottom - top) * 0.4,
    middle - width * 0.3,
    bottom,
  );
  pen.lineTo(middle + width * 0.3, bottom);
  pen.bezierCurveTo(
    middle + 150 * unit,
    top + (bottom - top) * 0.5,
    middle + 110 * unit,
    top + (bottom - top) * 0.2,
    middle + 26 * unit,
    top,
  );
  fill(pen, down(pen, top, bottom, pale, mix(pale, ground.near, 0.3)));
  // The clip uses the outline that was just filled, so nothing may start a new path in between.
  pen.clip();
  // The slabs cover more than the path: at the lower edge they reach from -0.36 to 1.26 of the
  // width, the path from 0.2 to 0.8. The clip cuts them to its shape.
  slabs(pen, width * 0.9, top, bottom, ground.near, 9);
  // Without this the grass that drawGround adds next would show on the path only.
  pen.restore();
}

function ripples(pen: Pen, width: number, top: number, bottom: number, ground: Outdoors['ground'], seed: number): void {
  const next = chance(seed);
  for (let i = 0; i < 70; i++) {
    const depth = next();
    // Squaring crowds the ripples toward the horizon, as distance does: a depth of 0.5 lands only
    // a quarter of the way down.
    const y = top + 20 + depth * depth * (bottom - top);
    const x = next() * width;
    // Half the length of a ripple. It grows with depth from about 2% of the width far away to
    // about 31% close by; the stroke gets thicker in the same way.
    const reach = width * (0.06 + next() * 0.16) * (0.4 + depth);
    const colour = next() < 0.5 ? alpha(WHITE, 0.34) : alpha(mix(ground.near, NIGHT.base, 0.2), 0.16);
    brush(pen, x - reach, y, x, y - 8 * (0.3 + depth), x + reach, y, 1.5 + depth * 3, colour);
  }
}

/** What stands on the water itself has its own posts. */
const needsLand = (kind: PlantKind | BuildingKind): boolean =>
  kind === 'willow' || (isBuilding(kind) && kind !== 'dock');

/** Grass with a stony edge, and its shade on the water. */
function islet(pen: Pen, x: number, y: number, size: number, seed: number): void {
  const next = chance(seed);
  const reach = size * 0.74;
  // The middle of the island lies a little below the foot of what stands on it. The grass then
  // reaches from 0.045 of the size behind the foot to 0.145 before it, so the foot is on land.
  const low = y + size * 0.05;
  softOval(pen, x, low + size * 0.13, reach * 1.12, size * 0.13, '#3F6A70', 0.4);
  // The stone oval sits lower than the grass that follows and is slightly larger, so a strip of
  // 0.04 of the size stays visible at the front as the bank.
  oval(pen, x, low + size * 0.035, reach, size * 0.1);
  fill(pen, down(pen, low, low + size * 0.135, '#8E9C86', '#5F7670'));
  oval(pen, x, low, reach * 0.985, size * 0.095);
  fill(pen, down(pen, low - size * 0.1, low + size * 0.1, '#B4CBA4', '#86AA88'));
  for (const side of [-0.94, -0.78, -0.3, 0.46, 0.86, 0.99]) {
    // Puts each stone on the front rim of an ellipse. At 0.86 the root is about 0.51, so the stone
    // lies 0.08 of the size below the middle. Places in the list must stay between -1 and 1, or
    // the root is NaN.
    const edge = low + size * 0.12 * Math.sqrt(1 - side * side) + size * 0.02;
    rock(pen, x + reach * side, edge, size * (0.03 + next() * 0.035));
  }
  for (let i = 0; i < 12; i++) {
    const left = x + (next() - 0.5) * reach * 1.7;
    brush(
      pen,
      left,
      low + size * 0.05,
      left + 2,
      low + size * 0.02,
      left + 3,
      low - size * 0.015,
      size * 0.008,
      '#5F8A6C',
    );
  }
}

/**
 * The list is widened to strings because includes on a typed array would refuse other names. As a
 * type guard it lets place index PLANTS with what is left over.
 */
const isBuilding = (kind: string): kind is BuildingKind => (BUILDING_KINDS as string[]).includes(kind);

function place(stage: Stage, [kind, part, below, size]: Thing, view: Outdoors): void {
  const { pen, width, horizon, unit, next } = stage;
  const x = part * width;
  const y = horizon + below * unit;
  const reach = size * unit;
  // A whole number from 1 to 99, taken for each thing even if its drawing ignores it, so swapping
  // the kind of a thing leaves the later ones as they were. Several plants use whether it is odd
  // or even to choose a colour or a direction.
  const seed = Math.floor(next() * 99) + 1;
  // The land comes first, so that the thing stands on it. Buildings get no seed, but their islet
  // does.
  if (view.ground.kind === 'water' && needsLand(kind)) islet(pen, x, y, reach, seed);
  if (isBuilding(kind)) building(pen, kind, x, y, reach);
  else PLANTS[kind](pen, x, y, reach, seed, view);
}

/** Usual heights beside a person of about 200 points. */
const PLANT_SIZES: Record<PlantKind, number> = {
  pine: 260,
  willow: 300,
  tree: 260,
  maple: 270,
  plum: 260,
  deadTree: 260,
  bamboo: 500,
  rock: 70,
  boat: 200,
  jetty: 100,
  bridge: 200,
  stele: 120,
  cactus: 90,
  banner: 190,
  sheaf: 130,
  cabbages: 150,
  goose: 90,
  bush: 90,
  lotus: 60,
  citadel: 400,
  tents: 200,
  lampArch: 600,
};

/**
 * x and y are pixels and mark where the thing stands; size is in pixels too, already multiplied by
 * the unit. Most of the table passes on to a shared drawing, and the view is there for those that
 * take colours from the ground.
 */
const PLANTS: Record<PlantKind, (pen: Pen, x: number, y: number, size: number, seed: number, view: Outdoors) => void> =
  {
    pine: (pen, x, y, size, seed, view) =>
      pine(pen, x, y, size, seed, view.ground.kind === 'snow' ? '#6F8E92' : '#3F6660'),
    willow: (pen, x, y, size, seed) => willow(pen, x, y, size, seed),
    tree: (pen, x, y, size, seed) => leafTree(pen, x, y, size, seed),
    // One seed in three is divisible by 3 and gives a yellow tree, the others are red.
    maple: (pen, x, y, size, seed) => leafTree(pen, x, y, size, seed, seed % 3 ? '#C8643A' : '#D99A3E'),
    plum: (pen, x, y, size, seed) => leafTree(pen, x, y, size, seed, '#DE9C90'),
    bamboo: (pen, x, y, size, seed) => bamboo(pen, x, y, size, seed, seed % 2 ? '#4F7F62' : '#3F6A5B'),
    // Half of the rock's colour comes from the ground, so the same stone fits sand, snow and
    // grass.
    rock: (pen, x, y, size, _seed, view) =>
      rock(pen, x, y, size, mix('#C4CBC0', view.ground.far, 0.5), mix('#7F8F8B', view.ground.near, 0.5)),
    jetty: (pen, x, y, size) => jetty(pen, x, y, size),
    boat: (pen, x, y, size, seed) => boat(pen, x, y, size, seed % 2 ? 1 : -1),
    // The pool is drawn here because a bridge may stand on grass, as in the garden, where nothing
    // else would run beneath it.
    bridge: (pen, x, y, size) => {
      softOval(pen, x, y + size * 0.04, size * 0.75, size * 0.16, '#8FB9BC', 0.95);
      bridge(pen, x, y, size);
    },
    // Seven overlapping ovals make the bush. The flowers have a loop of their own afterwards, as
    // later leaves would cover them.
    bush: (pen, x, y, size, seed) => {
      const next = chance(seed);
      softOval(pen, x, y, size * 1.1, size * 0.16, NIGHT.deep, 0.3);
      for (let i = 0; i < 7; i++) {
        const left = x + (next() - 0.5) * size * 1.5;
        const top = y - size * (0.16 + next() * 0.3);
        oval(pen, left, top, size * 0.36, size * 0.3);
        fill(pen, down(pen, top - size * 0.3, top + size * 0.3, '#A9C79A', '#5C8A6C'));
      }
      for (let i = 0; i < 9; i++)
        blossom(
          pen,
          x + (next() - 0.5) * size * 1.6,
          y - size * (0.1 + next() * 0.45),
          size * 0.045,
          pick(['#F4D9D0', '#F3E6B4'], next()),
        );
    },
    lotus: (pen, x, y, size, seed) => {
      const next = chance(seed);
      for (let i = 0; i < 5; i++) {
        const left = x + (next() - 0.5) * size * 3;
        const top = y + (next() - 0.5) * size * 1.1;
        oval(pen, left, top, size * 0.5, size * 0.19);
        fill(pen, down(pen, top - size * 0.2, top + size * 0.2, '#9CC296', '#4F8264'));
        // About half of the leaves stay without a flower and skip the stalk and petals.
        if (next() < 0.5) continue;
        brush(pen, left, top, left + 2, top - size * 0.3, left, top - size * 0.55, size * 0.025, '#4F8264');
        // The outer petals come first and the upright one last, so that it lies in front. Its lean
        // of 0 counts as false, which gives it the paler colour.
        for (const lean of [-0.7, 0.7, -0.3, 0.3, 0]) {
          at(
            pen,
            left,
            top - size * 0.5,
            () => brush(pen, 0, 0, 0, -size * 0.16, 0, -size * 0.34, size * 0.09, lean ? '#EFB3A4' : '#F9DED2'),
            1,
            1,
            lean,
          );
        }
      }
    },
    stele: (pen, x, y, size) => {
      // One gradient over the full height serves shaft and base, so the base gets the dark lower
      // end of it.
      pen.fillStyle = down(pen, y - size, y, '#A9B2A8', '#57655F');
      pen.fillRect(x - size * 0.2, y - size, size * 0.4, size);
      pen.fillRect(x - size * 0.28, y - size * 0.1, size * 0.56, size * 0.1);
      for (const row of [0.24, 0.4, 0.56])
        brush(
          pen,
          x,
          y - size * (row + 0.12),
          x + 1,
          y - size * row,
          x,
          y - size * (row - 0.02),
          size * 0.03,
          'rgba(30,42,42,.45)',
        );
    },
    // Four stems grow from one foot. The bend of each lies at 40% of its lean and half its height,
    // so they rise steeply and then spread. The tallest one has the full size.
    cactus: (pen, x, y, size) => {
      for (const [lean, tall] of [
        [-0.5, 0.5],
        [-0.2, 0.8],
        [0.15, 1],
        [0.5, 0.6],
      ] as const)
        brush(
          pen,
          x,
          y,
          x + lean * size * 0.4,
          y - size * tall * 0.5,
          x + lean * size,
          y - size * tall,
          size * 0.05,
          '#8F8A52',
        );
    },
    deadTree: (pen, x, y, size, seed) => {
      const next = chance(seed);
      brush(pen, x, y, x - size * 0.06, y - size * 0.4, x + size * 0.03, y - size * 0.9, size * 0.055, '#4A4038');
      for (let i = 0; i < 9; i++) {
        // Branches start from 35% to 83% of the height, alternating left and right, and `reach`
        // makes the upper ones shorter on the whole.
        const up = 0.35 + i * 0.06;
        const side = i % 2 ? 1 : -1;
        const reach = size * (0.34 - up * 0.14) * (0.8 + next() * 0.5);
        brush(
          pen,
          x - size * 0.02,
          y - size * up,
          x + side * reach * 0.5,
          y - size * up - reach * 0.3,
          x + side * reach,
          y - size * up - reach * (0.5 + next() * 0.5),
          size * 0.016,
          '#4A4038',
        );
      }
    },
    sheaf: (pen, x, y, size, seed) => sheaf(pen, x, y, size, seed),
    citadel: (pen, x, y, size) => city(pen, 'prefecture', x, y, size, { burning: true }),
    // The building 'camp' under a plant name, so isBuilding doesn't see it and it has a usual size
    // in PLANT_SIZES.
    tents: (pen, x, y, size) => building(pen, 'camp', x, y, size),
    lampArch: (pen, x, y, size) => memorialArch(pen, x, y, size, '灯火'),
    // beast gets a factor here and not a height: a goose of 91 points at a unit of 1 is drawn at
    // 1.3.
    goose: (pen, x, y, size, seed) => beast(pen, x, y, { kind: 'goose', size: size / 70, facing: seed % 2 ? 1 : -1 }),
    cabbages: (pen, x, y, size) => {
      // The index of the entry is the row: 0 is the back one at 0.8 of the width, 1 the front one,
      // 0.16 of the size lower. Back to front, so the nearer heads overlap.
      for (const [row, wide] of [0.8, 1].entries()) {
        const low = y + row * size * 0.16;
        softOval(pen, x, low, size * 0.62 * wide, size * 0.07, '#7A5C3A', 0.8);
        for (let i = -2; i <= 2; i++) {
          const left = x + i * size * 0.23 * wide;
          // Three ovals inside one another, from the dark outer leaves to the pale heart. Largest
          // first, or it would hide the others.
          for (const [grow, colour] of [
            [1, '#5F9260'],
            [0.72, '#8FBF7C'],
            [0.42, '#CFE3A8'],
          ] as const) {
            oval(pen, left, low - size * 0.05, size * 0.1 * wide * grow, size * 0.075 * wide * grow);
            fill(pen, colour);
          }
        }
      }
    },
    banner: (pen, x, y, size, seed) => {
      // Odd seeds give red cloth, even ones blue, so neighbours can differ without the table
      // saying so.
      const colour = seed % 2 ? VERMILION.base : '#3F6A7C';
      pen.fillStyle = '#5E3A28';
      pen.fillRect(x - size * 0.014, y - size, size * 0.028, size);
      // The cloth hangs to the right of the pole. The third point is drawn in to 0.22 between two
      // at 0.26, which makes the free edge look blown.
      polygon(pen, [
        [x, y - size * 0.96],
        [x + size * 0.26, y - size * 0.93],
        [x + size * 0.22, y - size * 0.66],
        [x + size * 0.26, y - size * 0.36],
        [x, y - size * 0.42],
      ]);
      fill(pen, down(pen, y - size, y - size * 0.36, lighter(colour, 0.16), mix(colour, NIGHT.deep, 0.2)));
      circle(pen, x + size * 0.12, y - size * 0.68, size * 0.05);
      stroke(pen, GOLD.light, size * 0.014);
    },
  };

// ---------------------------------------------------------------- air

function stars({ pen, width, horizon, next }: Stage): void {
  // Each star takes four numbers from the shared stream, 280 in all, so a scene with stars gets
  // other mountains than the same scene without them.
  for (let i = 0; i < 70; i++) {
    // Stars fill the upper four fifths of the sky. Their radius is in pixels and not in units, so
    // they don't vanish in small pictures.
    circle(pen, next() * width, next() * horizon * 0.8, 0.6 + next() * 1.5);
    fill(pen, alpha('#FFF8DC', 0.25 + next() * 0.6));
  }
}

function fillAir(stage: Stage, air: Air): void {
  const { pen, width, height, horizon, unit, next } = stage;
  // Spreads things over the whole picture with a size between 0.5 and 1.5. Callers that want a
  // narrower band squeeze the y themselves.
  const scatter = (count: number, draw: (x: number, y: number, size: number) => void) => {
    for (let i = 0; i < count; i++) draw(next() * width, next() * height, 0.5 + next());
  };
  if (air === 'birds') birds(pen, width * 0.4, horizon - unit * 330, unit * 1.1, '#5C7A7E');
  if (air === 'rain') {
    // Thinner drops couldn't be seen on a card.
    const size = Math.max(0.8, unit);
    // The area is divided by the size because at scales it up again. With a width of 450 and a
    // unit of 0.5 the size is 0.8, and rain over 562.5 points fills exactly 450 pixels.
    at(pen, 0, 0, () => rainfall(pen, next, width / size, 0, height / size), size);
  }
  if (air === 'snow')
    scatter(130, (x, y, size) => {
      circle(pen, x, y, size * 3.2 * unit);
      // Larger flakes are nearer and therefore denser: from 0.65 for the smallest to 0.95 for the
      // largest.
      fill(pen, alpha(WHITE, 0.5 + size * 0.3));
    });
  if (air === 'petals')
    scatter(40, (x, y, size) =>
      blossom(pen, x, y, size * 4.4 * unit, pick(['#F4D9D0', '#E59A8C', '#D7735F'], size - 0.5)),
    );
  if (air === 'leaves')
    scatter(34, (x, y, size) =>
      brush(
        pen,
        x,
        y,
        x + 8 * size * unit,
        y - 6 * unit,
        x + 18 * size * unit,
        y + 4 * unit,
        4 * unit,
        alpha('#C98A45', 0.75),
      ),
    );
  // Squeezes y into a strip of 120 units below the horizon, so the dust drifts along the ground
  // and not through the sky.
  if (air === 'dust')
    scatter(9, (x, y, size) =>
      softOval(pen, x, horizon + (y / height) * unit * 120, unit * 190 * size, unit * 26, '#F3DDB0', 0.55),
    );
  // Here y is squeezed into the upper 90% of the sky, so that no lantern floats before the ground.
  if (air === 'lanterns') scatter(26, (x, y, size) => lantern(pen, x, (y / height) * horizon * 0.9, unit * 12 * size));
}

// ---------------------------------------------------------------- rooms

function drawRoom(stage: Stage, room: Room): void {
  const { pen, width, height, unit } = stage;
  // The y where wall and floor meet. It is handed on to the furniture, which measures its heights
  // upward from it.
  const floor = stage.horizon + unit * 60;
  // The second colour stands at both ends, so the wall is lightest in the middle and darkens
  // toward ceiling and floor.
  pen.fillStyle = down(pen, 0, floor, room.wall[1], room.wall[0], room.wall[1]);
  pen.fillRect(0, 0, width, floor);
  pen.fillStyle = down(pen, floor, height, ...room.floor);
  pen.fillRect(0, floor, width, height - floor);
  slabs(pen, width, floor, height, room.floor[1], 7);
  // From here on the order makes the depth: wall, furniture before it, pillars nearer than both,
  // beams over the tops of the pillars, and at last the warm light on the floor.
  backWall(stage, room, floor);
  FURNITURE[room.furniture](stage, floor, room);
  for (const part of [0.04, 0.96]) pillar(stage, part * width, floor + unit * 70, unit * 46, room.wood);
  beams(stage, room.wood);
  softOval(pen, width / 2, floor + unit * 150, width * 0.5, unit * 120, '#FFE2A8', 0.3);
  // Lanterns hang 520 units above the floor, but at least 70 from the upper edge. In flat pictures
  // they would otherwise slip behind the beams' place or out of sight.
  for (const part of [0.2, 0.8]) lantern(pen, width * part, Math.max(unit * 70, floor - unit * 520), unit * 26);
}

function backWall({ pen, width, unit }: Stage, room: Room, floor: number): void {
  // A pane is about 180 units wide: 900 units give 5. Never fewer than 4, so narrow rooms get
  // slimmer windows instead of one or two broad ones.
  const panes = Math.max(4, Math.round(width / (unit * 180)));
  const tall = Math.min(floor * 0.8, unit * 420);
  for (let i = 0; i < panes; i++) {
    const left = (i * width) / panes;
    const pane = width / panes;
    // A tomb has no windows. Only the panes are skipped; the skirting board after the loop is
    // still drawn.
    if (room.furniture === 'coffin') continue;
    const x = left + pane * 0.12;
    const y = floor - tall * 0.92;
    pen.fillStyle = down(pen, y, y + tall * 0.6, '#F6E7C0', '#E3C48A');
    pen.fillRect(x, y, pane * 0.76, tall * 0.6);
    pen.beginPath();
    pen.rect(x, y, pane * 0.76, tall * 0.6);
    // Four bars each way split the window into 25 fields. They join the frame in one path, so a
    // single stroke draws the whole lattice evenly.
    for (let bar = 1; bar < 5; bar++) {
      pen.moveTo(x + (pane * 0.76 * bar) / 5, y);
      pen.lineTo(x + (pane * 0.76 * bar) / 5, y + tall * 0.6);
      pen.moveTo(x, y + (tall * 0.6 * bar) / 5);
      pen.lineTo(x + pane * 0.76, y + (tall * 0.6 * bar) / 5);
    }
    stroke(pen, room.wood, unit * 4);
  }
  // The gradient spans 60 units but only the lowest 22 are filled, so the board shows just its
  // darker part.
  pen.fillStyle = down(pen, floor - unit * 60, floor, room.wood, mix(room.wood, NIGHT.deep, 0.5));
  pen.fillRect(0, floor - unit * 22, width, unit * 22);
}

function pillar({ pen }: Stage, x: number, foot: number, thick: number, wood: string): void {
  pen.fillStyle = across(pen, x - thick / 2, x + thick / 2, mix(wood, WHITE, 0.2), wood, mix(wood, NIGHT.deep, 0.5));
  pen.fillRect(x - thick / 2, 0, thick, foot);
  pen.fillStyle = down(pen, foot - thick * 0.5, foot, '#B9B5A2', '#6F7368');
  // The stone base is wider than the shaft and ends a tenth of its thickness below the foot, which
  // hides the lower edge of the wood.
  pen.fillRect(x - thick * 0.8, foot - thick * 0.4, thick * 1.6, thick * 0.5);
}

function beams({ pen, width, unit }: Stage, wood: string): void {
  pen.fillStyle = down(pen, 0, unit * 56, mix(wood, NIGHT.deep, 0.6), wood);
  pen.fillRect(0, 0, width, unit * 46);
  pen.fillStyle = alpha(GOLD.base, 0.7);
  pen.fillRect(0, unit * 40, width, unit * 3);
  const drape = unit * 90;
  for (const side of [0, 1]) {
    const edge = side * width;
    // Mirrors the curtain, so that both corners use the same numbers: 34% of the width along the
    // beam and down to 180 units at the edge.
    const inward = side ? -1 : 1;
    pen.beginPath();
    pen.moveTo(edge, unit * 44);
    pen.lineTo(edge + inward * width * 0.34, unit * 44);
    pen.quadraticCurveTo(edge + inward * width * 0.16, drape * 1.3, edge, drape * 2);
    fill(pen, alpha(VERMILION.dark, 0.72));
  }
}

function table({ pen, unit }: Stage, x: number, y: number, size: number, wood: string): void {
  const width = size * unit;
  pen.fillStyle = down(pen, y - width * 0.3, y, lighter(wood, 0.25), mix(wood, NIGHT.deep, 0.3));
  pen.fillRect(x - width / 2, y - width * 0.34, width, width * 0.07);
  // The numbers are the left edges of the legs, each 0.08 wide. So -0.44 to -0.36 and 0.36 to 0.44
  // are symmetrical although they don't look it.
  for (const side of [-0.44, 0.36]) pen.fillRect(x + side * width, y - width * 0.3, width * 0.08, width * 0.32);
}

/**
 * Each function draws between the back wall and the pillars. `floor` is the foot of the wall, so a
 * minus goes up the wall and a plus comes toward the viewer.
 */
const FURNITURE: Record<Room['furniture'], (stage: Stage, floor: number, room: Room) => void> = {
  books(stage, floor, room) {
    const { pen, width, unit, next } = stage;
    for (const part of [0.2, 0.8]) {
      const left = width * part - unit * 110;
      pen.fillStyle = mix(room.wood, NIGHT.deep, 0.35);
      pen.fillRect(left, floor - unit * 330, unit * 220, unit * 332);
      for (let row = 0; row < 4; row++) {
        // Eleven books at a distance of 18.4 end at 209 of the shelf's 220 units. A twelfth would
        // stick out.
        for (let i = 0; i < 11; i++) {
          const tall = unit * (46 + next() * 16);
          pen.fillStyle = pick(['#3F6C7C', '#8A4A3A', '#5F7F62', '#C4A05A', '#6A5580', '#E3D3AC'], next());
          // The lower edge works out at 250 - row * 80 above the floor, exactly the top of the
          // board drawn after the row. Change both together, or the books float.
          pen.fillRect(
            left + unit * (10 + i * 18.4),
            floor - unit * (252 - row * 80) - tall + unit * 2,
            unit * 15,
            tall,
          );
        }
        pen.fillStyle = room.wood;
        pen.fillRect(left, floor - unit * (250 - row * 80), unit * 220, unit * 9);
      }
    }
    table(stage, width / 2, floor + unit * 60, 260, room.wood);
  },
  throne(stage, floor) {
    const { pen, width, unit } = stage;
    const x = width / 2;
    // All three steps share this gradient, so the lower ones come out darker by themselves. Each
    // is 40 units wider on both sides and 22 lower than the one above.
    pen.fillStyle = down(pen, floor - unit * 20, floor + unit * 70, '#C9BFA2', '#7F7A68');
    for (let step = 0; step < 3; step++)
      pen.fillRect(x - unit * (170 + step * 40), floor + unit * (step * 22 - 16), unit * (340 + step * 80), unit * 20);
    // Inside, the numbers are points with 0 at the foot and minus upward; at scales them by the
    // unit, so none of them needs it.
    at(
      pen,
      x,
      floor - unit * 14,
      () => {
        pen.fillStyle = down(pen, -230, 0, '#E2B860', '#8A5E24');
        pen.fillRect(-92, -230, 184, 150);
        pen.fillStyle = VERMILION.base;
        pen.fillRect(-74, -212, 148, 124);
        pen.fillStyle = down(pen, -90, 0, '#D9A94B', '#7A4E1C');
        pen.fillRect(-112, -92, 224, 30);
        for (const side of [-112, 84]) pen.fillRect(side, -92, 28, 92);
        circle(pen, 0, -150, 34);
        stroke(pen, GOLD.light, 6);
      },
      unit,
    );
    // Slightly transparent, so the joints of the floor still show through the carpet. It widens
    // from 120 to 380 units toward the lower edge, in line with the slabs.
    pen.fillStyle = down(
      pen,
      floor + unit * 50,
      stage.height,
      alpha(VERMILION.base, 0.85),
      alpha(VERMILION.dark, 0.85),
    );
    pen.beginPath();
    pen.moveTo(x - unit * 60, floor + unit * 50);
    pen.lineTo(x + unit * 60, floor + unit * 50);
    pen.lineTo(x + unit * 190, stage.height);
    pen.lineTo(x - unit * 190, stage.height);
    pen.fill();
  },
  tables(stage, floor, room) {
    const { pen, width, unit } = stage;
    // The middle table is nearer, lower and larger and therefore comes last, so that it overlaps
    // the other two where the room is narrow.
    for (const [part, below, size] of [
      [0.24, 40, 210],
      [0.76, 40, 210],
      [0.5, 150, 270],
    ] as const) {
      const y = floor + below * unit;
      table(stage, width * part, y, size, room.wood);
      for (const side of [-0.3, 0.1]) {
        oval(pen, width * part + side * size * unit, y - size * unit * 0.4, unit * 15, unit * 18);
        fill(
          pen,
          round(pen, width * part + side * size * unit - 4, y - size * unit * 0.44, unit * 24, '#C98F66', '#6A3E28'),
        );
      }
    }
  },
  weapons(stage, floor, room) {
    const { pen, width, unit } = stage;
    for (const part of [0.24, 0.76]) {
      const x = width * part;
      for (let i = -3; i <= 3; i++) {
        const left = x + i * unit * 28;
        pen.fillStyle = '#6D4526';
        pen.fillRect(left - unit * 3, floor - unit * 230, unit * 6, unit * 236);
        // The blade reaches down to 228 units, just below the top of the shaft at 230, so no gap
        // opens between them.
        polygon(pen, [
          [left, floor - unit * 292],
          [left + unit * 10, floor - unit * 250],
          [left, floor - unit * 228],
          [left - unit * 10, floor - unit * 250],
        ]);
        fill(pen, down(pen, floor - unit * 292, floor - unit * 228, '#F8FCF8', '#8FA6AC'));
      }
      // The rails come after the seven shafts, so that the spears seem to stand behind them.
      pen.fillStyle = room.wood;
      for (const up of [170, 40]) pen.fillRect(x - unit * 110, floor - up * unit, unit * 220, unit * 14);
    }
  },
  screen(stage, floor) {
    const { pen, width, unit } = stage;
    for (let i = 0; i < 4; i++) {
      // Panels are 128 wide at a distance of 130, which leaves a fold of 2 units between them and
      // centres the screen.
      const left = width / 2 + (i - 2) * unit * 130;
      pen.fillStyle = '#7A4030';
      pen.fillRect(left, floor - unit * 300, unit * 128, unit * 312);
      pen.fillStyle = down(pen, floor - unit * 290, floor, '#FBF4E4', '#E3D3B4');
      pen.fillRect(left + unit * 8, floor - unit * 290, unit * 112, unit * 290);
    }
    // Drawn after the last panel, so one branch can run across the folds.
    plumBranch(pen, width / 2 - unit * 240, floor - unit * 60, unit * 1.9, 5);
  },
  coffin(stage, floor) {
    const { pen, width, unit } = stage;
    at(
      pen,
      width / 2,
      floor + unit * 50,
      () => {
        pen.fillStyle = down(pen, -120, 0, '#8FA09C', '#3F5052');
        pen.fillRect(-190, -100, 380, 100);
        // The lid juts out 20 points on both sides and reaches 4 points below the top of the
        // chest, so no line of wall shows between them.
        pen.fillStyle = down(pen, -140, -90, '#B4C1BA', '#6A7C7A');
        pen.fillRect(-210, -134, 420, 38);
        pen.strokeStyle = 'rgba(20,32,36,.5)';
        pen.lineWidth = 4;
        for (const side of [-120, 0, 120]) pen.strokeRect(side - 44, -82, 88, 62);
      },
      unit,
    );
    // Two more lanterns, low beside the coffin; drawRoom still hangs its own pair above.
    for (const part of [0.18, 0.82]) lantern(pen, width * part, floor - unit * 40, unit * 22);
  },
  furnace(stage, floor) {
    const { pen, width, unit } = stage;
    // The glow lies behind the furnace, so that it shows around the dark body and not on it.
    softOval(pen, width / 2, floor - unit * 80, unit * 330, unit * 300, '#FF9A45', 0.75);
    at(
      pen,
      width / 2,
      floor + unit * 30,
      () => {
        // polygon only lays the outline. The colour set here is used by the plain fill after it.
        pen.fillStyle = down(pen, -290, 0, '#8C7A6A', '#3A302A');
        polygon(pen, [
          [-150, 0],
          [-120, -250],
          [-60, -300],
          [60, -300],
          [120, -250],
          [150, 0],
        ]);
        pen.fill();
        pen.beginPath();
        // From PI to 0 the arc runs over the top, since y points down. With the two lines it makes
        // a vaulted mouth.
        pen.arc(0, -100, 74, Math.PI, 0);
        pen.lineTo(74, -10);
        pen.lineTo(-74, -10);
        fill(pen, round(pen, 0, -50, 110, '#FFF3B8', '#F59A3C', '#B5391F'));
        stroke(pen, '#2A1F1A', 8);
      },
      unit,
    );
  },
};

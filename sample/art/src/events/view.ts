/** What a page of an event shows where its list leaves room. */

import { BUILDING_KINDS } from '../buildings';
import { chance, hash, mix, type Pen, pick } from '../canvas';
import { insideFrame, pictureFrame } from '../hung';
import { mistBand, softOval } from '../nature';
import { NIGHT } from '../palette';
import { riverLamp, stoneLamp, warmLight } from '../things/lamps';
import { bough } from '../things/plants';
import { PROPS, type Prop, type PropKind } from './props';
import { bankOf, drawAir, drawDistance, drawGround, pavedWay } from './scene';
import type { EventScene, EventTheme } from './theme';

const WIDTH = 900;
/** Where the ground begins, as a part of the height. */
const HORIZON = 0.46;

/** The banner shows an event by day or by night; here the other half of the day has come. */
const DUSK = {
  sky: ['#4A6080', '#A08894', '#F0B084', '#FBD8A6'],
  light: { size: 66, colour: '#F27E52', glow: '#FFCB90' },
  tone: '#7A5660',
  mist: '#F5D2AC',
};
const DAWN = {
  sky: ['#7FA4BA', '#BFD2D2', '#F4DEC8', '#FCEBCF'],
  light: { size: 54, colour: '#F6B08A', glow: '#FFEBC8' },
  tone: '#A9BDB4',
  mist: '#F6EFDF',
};

const PLANTS: readonly PropKind[] = ['pine', 'willow', 'tree', 'bamboo'];
const HOUSES: readonly string[] = [...BUILDING_KINDS, 'snowHouse', 'snowHall', 'teaHouse', 'highTower'];
/** What an event is about, and of which there may be many: how large it is beside a lamp. */
const GOODS: Partial<Record<PropKind, number>> = {
  riverLamp: 0.5,
  dragonBoat: 1.3,
  junk: 0.9,
  boat: 0.9,
  lotus: 0.5,
  leaf: 0.9,
  peony: 0.9,
  sheaf: 0.8,
  pinwheel: 0.8,
  sacks: 0.8,
  chest: 0.7,
  pageRack: 0.9,
  target: 0.9,
  pennant: 1,
  fire: 0.5,
  greatFire: 0.7,
  candle: 0.5,
  clock: 0.7,
  pot: 1,
  bowls: 0.4,
  herbRack: 1.2,
  pole: 0.9,
  iceCart: 1.1,
  desk: 0.8,
  furnace: 0.9,
  item: 0.6,
  pet: 0.7,
};
/** They stand for an event that has nothing else. */
const SMALL: readonly PropKind[] = ['item', 'pet'];
const AFLOAT: readonly PropKind[] = ['riverLamp', 'dragonBoat', 'junk', 'boat', 'lotus', 'leaf'];
const ALOFT: readonly PropKind[] = ['geese', 'magpies', 'kite', 'longKite', 'letterKite', 'skyLantern', 'firework'];

/** Houses under the hills: x, below the horizon, size. */
const VILLAGE = [
  [322, 2, 112],
  [590, 3, 116],
  [386, 8, 138],
  [532, 10, 150],
] as const;
const GROVE = [
  [250, 4, 90],
  [680, 3, 100],
  [150, 14, 150],
  [772, 16, 160],
  [20, 40, 230],
  [884, 44, 240],
] as const;

/** Stalks of bamboo stand together, so far beside each other in parts of their height; a single one looks like a mast. */
const STALKS = [-0.24, -0.1, 0, 0.14, 0.26];

function atOtherHour(scene: EventScene, horizon: number, x: number): EventScene {
  const hour = scene.stars ? DAWN : DUSK;
  const { far, near, kind } = scene.ground;
  return {
    ...scene,
    sky: hour.sky.map((colour, i) => mix(colour, pick(scene.sky, i), scene.stars ? 0.1 : 0.3)),
    stars: false,
    light: { ...hour.light, x, y: horizon * 0.56 },
    hills: scene.hills.map((colour) => mix(colour, hour.tone, 0.45)),
    mist: hour.mist,
    ground: { kind, far: mix(far, hour.mist, 0.3), near: mix(near, hour.tone, 0.36) },
  };
}

/** The event's country at another hour, without its people: a way with lamps leads to the houses, past what it is about. */
export function eventView(
  pen: Pen,
  width: number,
  height: number,
  { scene, title, ornament, palette }: EventTheme,
): void {
  const unit = width / WIDTH;
  const bottom = height / unit;
  const horizon = bottom * HORIZON;
  const seed = title.charCodeAt(1);
  const view = atOtherHour(scene, horizon, pick([300, 450, 600], seed % 3));
  const isWater = scene.ground.kind === 'water';
  const first = (kinds: readonly string[]) => scene.stands.find(([kind]) => kinds.includes(kind));
  const draw = (kind: PropKind, x: number, y: number, size: number, detail = '') =>
    (PROPS[kind] as Prop)(pen, x, y, size, detail, seed + Math.round(x));
  // It hangs on paper.
  pen.save();
  insideFrame(pen, width, height);
  pen.scale(unit, unit);
  drawDistance(pen, view, horizon, bottom, seed + 4);
  drawGround(pen, view, horizon, bottom, seed);
  if (!isWater) pavedWay(pen, view.ground, horizon, bottom);
  const [house = 'house'] = first(HOUSES) ?? [];
  for (const [x, below, size] of VILLAGE) draw(house, x, horizon + below, size);
  const [plant = 'tree', , , , leaves] = first(PLANTS) ?? [];
  const colour = mix(leaves ?? bankOf(view).near, view.hills.at(-1) ?? view.mist, 0.35);
  const stalks = plant === 'bamboo' ? STALKS : [0];
  for (const [x, below, size] of GROVE) {
    if (isWater && below >= 20) continue;
    for (const aside of stalks) draw(plant, x + aside * size, horizon + below, size * (1 - Math.abs(aside)), colour);
  }
  mistBand(pen, 0, horizon + 16, WIDTH, 50, view.mist, 0.5, 5);
  alongTheWay(pen, scene, horizon, bottom, draw);
  for (const [kind, x, y, size, detail] of scene.hangs) if (ALOFT.includes(kind)) draw(kind, x, y, size, detail);
  if (scene.air) drawAir(pen, scene.air, bottom, seed + 2);
  bough(pen, ornament.bough, -6, -10, 300, seed, 1);
  pen.restore();
  pictureFrame(pen, width, height, palette.silk[2]);
}

/** Lamps on both sides, larger toward the viewer, and outside of them what the event is about. */
function alongTheWay(
  pen: Pen,
  scene: EventScene,
  horizon: number,
  bottom: number,
  draw: (kind: PropKind, x: number, y: number, size: number, detail?: string) => void,
): void {
  const isWater = scene.ground.kind === 'water';
  const things = scene.stands.filter(
    ([kind], i, all) =>
      kind in GOODS && (!isWater || AFLOAT.includes(kind)) && all.findIndex(([other]) => other === kind) === i,
  );
  const large = things.filter(([kind]) => !SMALL.includes(kind));
  const goods = large.length > 0 ? large : things.slice(0, 1);
  const next = chance(hash(scene.mist));
  for (const [row, depth] of [0.09, 0.19, 0.32, 0.49, 0.72].entries()) {
    const y = horizon + 16 + depth ** 1.15 * (bottom - horizon);
    const half = 60 + depth * 190;
    for (const side of [-1, 1]) {
      const lamp = 450 + side * half + (isWater ? (next() - 0.5) * 140 * depth : 0);
      if (isWater) riverLamp(pen, lamp, y, 14 + depth * 44);
      else {
        warmLight(pen, lamp, y - depth * 60, 24 + depth * 70, 24 + depth * 70, '#FFB45A', 0.26);
        stoneLamp(pen, lamp, y, 26 + depth * 110);
      }
      // They stand in turns left and right of the way, and not in rank and file.
      const good = goods[row % Math.max(1, goods.length)];
      if (!good || (row + (side + 1) / 2) % 2) continue;
      const size = (60 + depth * 220) * GOODS[good[0]]!;
      const x = 450 + side * (half + 60 + size * 0.5 + next() * 40);
      const low = y + 10 + depth * 40;
      if (!isWater) softOval(pen, x, low, size * 0.5, size * 0.07, NIGHT.deep, 0.3);
      draw(good[0], x, low, size, good[4]);
    }
  }
}

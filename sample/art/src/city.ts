/** The main city: a panorama twice as wide as a phone screen. The far picture moves slower than the near one. */

import { type BuildingKind, building, memorialArch } from './buildings';
import { alpha, chance, circle, down, fill, mix, type Pen, polygon, round } from './canvas';
import { birds, boat, cloud, grass, leafTree, mistBand, pine, ridge, softOval, water, willow } from './nature';
import { MIST, NIGHT, PAPER } from './palette';
import { HOURS } from './rooms/stage';
import { stars } from './things/air';

export const CITY = { width: 1800, height: 2048 };

/** Where the hills end and the town begins, and the street at its foot on which people walk. */
const HORIZON = 1040;
const STREET = { top: 1636, bottom: 2010 };

const HILLS = { far: '#B4C8A6', near: '#88A78D' };
const STONE = { far: '#E4D9BF', near: '#C6BB9F' };

/** Each building with its doorstep; the far row first, so that nearer ones stand in front. */
const BUILDINGS: readonly (readonly [kind: BuildingKind, x: number, y: number, width: number])[] = [
  ['tower', 170, 1150, 250],
  ['manuals', 510, 1170, 340],
  ['mine', 1255, 1150, 230],
  // The main view's buttons stand at the right edge.
  ['arena', 1550, 1180, 280],
  ['forge', 215, 1560, 350],
  ['market', 570, 1580, 340],
  ['inn', 1230, 1570, 380],
  ['camp', 1620, 1570, 330],
];

interface Sky {
  readonly air: readonly string[];
  /** Around the sun or the moon. */
  readonly shine: string;
  readonly disc: readonly [string, string];
  /** The mountains from far to near, and the mist between them. */
  readonly ranges: readonly string[];
  readonly mist: string;
}

const DAY: Sky = {
  air: ['#BFD5D2', '#DDE6DA', '#F6ECD5', MIST],
  shine: alpha('#FFE2B4', 0.9),
  disc: ['#EE9A74', '#F6BE98'],
  ranges: ['#B9CFCB', '#9DBAB5', '#7FA3A2'],
  mist: MIST,
};
/** As in the rooms' windows. */
const DUSK: Sky = {
  air: [...HOURS.dusk.sky, HOURS.dusk.mist],
  shine: alpha(HOURS.dusk.glow, 0.9),
  disc: ['#E8744C', '#F7A877'],
  ranges: ['#B79C92', '#9C8A8C', '#5F6677'],
  mist: HOURS.dusk.mist,
};
const DARK: Sky = {
  air: ['#12202A', '#1C3340', '#2F4F5B', '#3D5F69'],
  shine: alpha('#BFD5D2', 0.4),
  disc: ['#F6EFD8', '#DDDCC6'],
  ranges: ['#34535E', '#2A454F', '#203842'],
  mist: '#3D5F69',
};

/** Mountains under the sun. */
export function cityFar(pen: Pen): void {
  sky(pen, DAY);
  birds(pen, 760, 690, 1.3, NIGHT.raised);
  cloud(pen, 1300, 760, 360, MIST, 0.75);
}

/** The same while the sun rises or sets. */
export function cityFarAtDusk(pen: Pen): void {
  sky(pen, DUSK);
  cloud(pen, 1300, 760, 360, DUSK.mist, 0.75);
}

/** The same under the moon. */
export function cityFarByNight(pen: Pen): void {
  sky(pen, DARK);
  stars(pen, chance(23), CITY.width, 60, 640, 130);
}

function sky(pen: Pen, { air, shine, disc, ranges, mist }: Sky): void {
  const { width } = CITY;
  pen.fillStyle = down(pen, 0, HORIZON, ...air);
  pen.fillRect(0, 0, width, CITY.height);
  pen.fillStyle = round(pen, 500, 640, 420, shine, alpha(mist, 0));
  pen.fillRect(0, 200, width, 900);
  circle(pen, 500, 640, 62);
  fill(pen, down(pen, 578, 702, ...disc));
  ranges.forEach((top, i) => {
    const y = HORIZON - 70 + i * 34;
    const range = { x: 0, width, peaks: 5 + i, seed: 17 + i * 5, rise: 330 - i * 60, depth: 80 };
    ridge(pen, { ...range, y, top, middle: mix(top, mist, 0.34), foot: mist });
    mistBand(pen, 0, y + 10, width, 130, mist, 0.82, i + 3);
  });
}

/** The town on its slope; the sky stays open. */
export function cityNear(pen: Pen): void {
  slope(pen);
  lanes(pen);
  pond(pen);
  street(pen);
  trees(pen);
  memorialArch(pen, 610, 1356, 270, '栖灯镇');
  for (const [kind, x, y, width] of BUILDINGS) {
    softOval(pen, x, y + 4, width * 0.56, 26, NIGHT.deep, 0.2);
    building(pen, kind, x, y, width);
  }
  willow(pen, 400, 1612, 250, 4);
  willow(pen, 1430, 1614, 240, 7);
}

/** The last sun lies on the town, and the first lamps burn. */
export const cityNearAtDusk = (pen: Pen): void => lightWindows(pen, alpha(HOURS.dusk.tone, 0.2), 0.4);

/** The town sleeps; light falls out of its windows. */
export const cityNearByNight = (pen: Pen): void => lightWindows(pen, alpha('#143346', 0.56), 0.62);

function lightWindows(pen: Pen, shade: string, light: number): void {
  cityNear(pen);
  pen.save();
  // What is clear stays clear: the sky shines through.
  pen.globalCompositeOperation = 'source-atop';
  pen.fillStyle = shade;
  pen.fillRect(0, 0, CITY.width, CITY.height);
  for (const [, x, y, width] of BUILDINGS) {
    const [middle, reach] = [y - width * 0.16, width * 0.6];
    const rays = [light, light / 3, 0].map((part) => alpha('#FFC878', part));
    pen.fillStyle = round(pen, x, middle, reach, ...rays);
    pen.fillRect(x - reach, middle - reach, reach * 2, reach * 2);
  }
  pen.restore();
}

function slope(pen: Pen): void {
  const { width, height } = CITY;
  pen.beginPath();
  pen.moveTo(0, HORIZON + 30);
  pen.bezierCurveTo(width * 0.3, HORIZON - 26, width * 0.62, HORIZON - 20, width, HORIZON + 34);
  pen.lineTo(width, height);
  pen.lineTo(0, height);
  fill(pen, down(pen, HORIZON, height, mix(HILLS.far, PAPER.light, 0.3), HILLS.far, HILLS.near));
  const next = chance(31);
  for (let i = 0; i < 18; i++) {
    const y = HORIZON + 90 + next() * 520;
    const colour = i % 2 ? mix(HILLS.far, PAPER.light, 0.4) : mix(HILLS.near, NIGHT.base, 0.12);
    softOval(pen, next() * width, y, 160 + next() * 260, 18 + next() * 26, colour, 0.4);
  }
  mistBand(pen, 0, HORIZON + 30, width, 120, MIST, 0.7, 9);
  grass(pen, 0, HORIZON + 90, width, 520, 70, 12, mix(HILLS.near, NIGHT.base, 0.16), 1.5);
}

/** A quiet water between the shops, with the ferry on it. */
function pond(pen: Pen): void {
  pen.save();
  pen.beginPath();
  pen.ellipse(900, 1540, 190, 62, 0, 0, Math.PI * 2);
  fill(pen, '#D9D3B8');
  pen.beginPath();
  pen.ellipse(900, 1540, 180, 55, 0, 0, Math.PI * 2);
  pen.clip();
  water(pen, 700, 1480, 400, 120, '#A9CBC8', '#5F939A');
  pen.restore();
  boat(pen, 930, 1556, 130);
}

/** Stone paths from the gate and the doors down to the street. */
function lanes(pen: Pen): void {
  const lane = (x: number, y: number, endX: number, endY: number, near: number, far = near * 0.6) => {
    pen.beginPath();
    pen.moveTo(x - far, y);
    pen.quadraticCurveTo(x - far, (y + endY) / 2, endX - near, endY);
    pen.lineTo(endX + near, endY);
    pen.quadraticCurveTo(x + far, (y + endY) / 2, x + far, y);
    fill(pen, down(pen, y, endY, STONE.far, mix(STONE.far, STONE.near, 0.5)));
  };
  lane(910, HORIZON + 16, 900, 1470, 70, 6);
  lane(760, 1500, 730, STREET.top + 20, 44);
  lane(1040, 1500, 1060, STREET.top + 20, 44);
  for (const [, x, y] of BUILDINGS.slice(0, 4)) lane(x, y, x + (900 - x) * 0.25, 1400, 22);
  for (const [, x, y] of BUILDINGS.slice(4)) lane(x, y, x, STREET.top + 20, 40);
  pen.beginPath();
  pen.moveTo(240, 1372);
  pen.quadraticCurveTo(900, 1440, 1560, 1372);
  pen.strokeStyle = mix(STONE.far, STONE.near, 0.3);
  pen.lineWidth = 42;
  pen.stroke();
}

/** Long slabs in rows that grow toward the viewer. */
function street(pen: Pen): void {
  const { width, height } = CITY;
  pen.fillStyle = down(pen, STREET.top, STREET.bottom, STONE.far, STONE.near);
  pen.fillRect(0, STREET.top, width, STREET.bottom - STREET.top);
  pen.strokeStyle = alpha(NIGHT.raised, 0.2);
  pen.lineWidth = 2;
  const next = chance(8);
  let step = 34;
  for (let y = STREET.top, row = 0; y < STREET.bottom; y += step, step *= 1.16, row++) {
    const bottom = Math.min(y + step, STREET.bottom);
    const length = step * 3.4;
    for (let x = -((row * 0.37) % 1) * length; x < width; x += length) {
      polygon(pen, [
        [x, y],
        [x + length, y],
        [x + length, bottom],
        [x, bottom],
      ]);
      pen.fillStyle = alpha(next() < 0.5 ? PAPER.light : NIGHT.pale, 0.04 + next() * 0.1);
      pen.fill();
      pen.stroke();
    }
  }
  for (const [y, thickness] of [
    [STREET.top - 10, 14],
    [STREET.bottom, height - STREET.bottom],
  ] as const) {
    pen.fillStyle = down(pen, y, y + thickness, '#A9A086', '#847C68');
    pen.fillRect(0, y, width, thickness);
  }
}

function trees(pen: Pen): void {
  for (const [x, y, size] of [
    [340, 1140, 150],
    [700, 1150, 130],
    [1110, 1145, 140],
    [1440, 1150, 130],
    [1770, 1170, 170],
    [20, 1180, 170],
  ] as const) {
    pine(pen, x, y, size, x);
  }
  leafTree(pen, 700, 1350, 150, 3);
  leafTree(pen, 1100, 1355, 150, 6);
  leafTree(pen, 1420, 1400, 130, 9);
  leafTree(pen, 380, 1400, 130, 12);
}

import { alpha, at, brush, circle, down, fill, oval, type Pen, polygon } from '../canvas';
import { softOval } from '../nature';
import { GOLD, NIGHT, VERMILION } from '../palette';
import { box } from '../things/parts';
import { jar } from '../things/yard';
import { stool, table } from './cupboards';
import { candle, candleStand, goods, openBooks } from './furniture';
import { ORCHARD, treeBed } from './orchard';
import { type RoomKind, room } from './room';
import type { RoomPlan } from './stage';

/** Things are placed in points of this picture; windows show it from x 120 and y 200 on. */
const WIDTH = 1140;
const HEIGHT = 2300;
const MIDDLE = WIDTH / 2;
/** Where the wall ends: high up, since people, cards and books need the floor. */
const WALL = 810;

interface Hall {
  readonly room: RoomKind | RoomPlan;
  /** 1 dusk, 2 night, 3 day. */
  readonly hour: number;
  /** Height of the carpet. */
  readonly middle?: number | undefined;
  readonly wall?: number;
  readonly isCold?: boolean;
  readonly furnish?: (pen: Pen) => void;
}

/** Things are written in a box 100 points high. */
const stand = (pen: Pen, x: number, y: number, size: number, draw: () => void) => at(pen, x, y, draw, size / 100);

/** Candles along both sides lead the eye into the hall; nearer ones are larger and farther out. */
function candles(pen: Pen, rows: readonly (readonly [out: number, y: number, size: number])[]): void {
  for (const [out, y, size] of rows) {
    for (const side of [-1, 1]) {
      softOval(pen, MIDDLE + side * out, y + 6, size * 0.9, size * 0.3, '#FFC87A', 0.34);
      stand(pen, MIDDLE + side * out, y, size, () => candleStand(pen));
    }
  }
}

/** Low desks with paper and brush wait for those who are examined. */
function desks(pen: Pen, wood: string, rows: readonly (readonly [out: number, y: number, size: number])[]): void {
  for (const [out, y, size] of rows) {
    for (const side of [-1, 1])
      stand(pen, MIDDLE + side * out, y, size, () => {
        table(pen, wood);
        goods(pen, 'scroll', -14, -56, 22);
        goods(pen, 'brush', 14, -57, 18);
        goods(pen, 'ink', 32, -54, 13);
      });
  }
}

/** Silk before the wall: what stands there would be cut by the counters in front of it. */
function silkHanging(pen: Pen): void {
  const [left, right, top, foot] = [64, WIDTH - 64, 78, 640];
  pen.fillStyle = down(pen, top, foot, '#5A2F2A', '#834A3A');
  pen.fillRect(left, top, right - left, foot - top);
  for (let x = left + 34; x < right; x += 46) {
    brush(pen, x, top, x + 5, (top + foot) / 2, x, foot, 9, alpha(NIGHT.deep, 0.2));
    brush(pen, x + 18, top, x + 22, (top + foot) / 2, x + 18, foot, 6, alpha(GOLD.light, 0.08));
  }
  pen.fillStyle = GOLD.dark;
  pen.fillRect(left, foot - 26, right - left, 5);
  pen.fillStyle = GOLD.base;
  pen.fillRect(left, foot - 14, right - left, 14);
}

/** A large table, looked down on: cards are dealt on its cloth. */
function cardTable(pen: Pen): void {
  const [top, foot] = [690, 1500];
  const half = (y: number) => 386 + ((y - top) / (foot - top)) * 74;
  const sheet = (grow: number, paint: string | CanvasGradient) => {
    polygon(pen, [
      [MIDDLE - half(top) - grow, top - grow * 0.6],
      [MIDDLE + half(top) + grow, top - grow * 0.6],
      [MIDDLE + half(foot) + grow, foot + grow * 0.6],
      [MIDDLE - half(foot) - grow, foot + grow * 0.6],
    ]);
    fill(pen, paint);
  };
  softOval(pen, MIDDLE, foot + 90, 560, 90, NIGHT.deep, 0.6);
  for (const side of [-1, 1]) box(pen, MIDDLE + side * 424 - 24, foot, 48, 150, '#7A4630', '#2E1A14');
  box(pen, MIDDLE - half(foot) - 34, foot + 16, half(foot) * 2 + 68, 50, '#9A5A3A', '#4A281C');
  sheet(34, down(pen, top, foot, '#8A4E32', '#C08052'));
  sheet(4, GOLD.base);
  sheet(0, down(pen, top, foot, '#24484E', '#33626A'));
  sheet(-22, alpha(GOLD.base, 0.7));
  sheet(-25, down(pen, top, foot, '#28505A', '#386A72'));
  at(pen, MIDDLE, (top + foot) / 2, () => {
    for (const [size, paint] of [
      [150, alpha(GOLD.base, 0.3)],
      [132, '#30606A'],
      [70, alpha(GOLD.base, 0.3)],
      [58, '#30606A'],
    ] as const) {
      circle(pen, 0, 0, size);
      fill(pen, paint);
    }
  });
  for (const [x, y] of [
    [-352, 752],
    [352, 752],
  ] as const) {
    softOval(pen, MIDDLE + x, y - 30, 150, 120, '#FFC87A', 0.4);
    candle(pen, MIDDLE + x, y, 74);
  }
}

const HALLS = {
  /** Somebody has been reading. */
  library: {
    room: 'library',
    hour: 3,
    middle: 1360,
    furnish(pen) {
      candles(pen, [
        [392, 1120, 210],
        [476, 1420, 270],
      ]);
      for (const side of [-1, 1]) stand(pen, MIDDLE + side * 262, 1396, 190, () => stool(pen, '#7A4630'));
      stand(pen, MIDDLE, 1420, 380, () => openBooks(pen));
    },
  },
  exam: {
    room: 'library',
    hour: 3,
    middle: 1300,
    furnish(pen) {
      desks(pen, '#7A4630', [
        [372, 1010, 150],
        [430, 1240, 184],
        [484, 1520, 220],
      ]);
      candles(pen, [
        [290, 940, 170],
        [470, 1720, 290],
      ]);
    },
  },
  palace: {
    room: 'fame',
    hour: 3,
    furnish(pen) {
      desks(pen, '#8C3A2C', [
        [330, 1100, 160],
        [392, 1310, 196],
        [464, 1580, 236],
      ]);
      candles(pen, [
        [240, 1010, 170],
        [300, 1440, 250],
        [430, 1790, 310],
      ]);
    },
  },
  inn: {
    room: 'inn',
    hour: 1,
    // So low that title bar and greeting cover the signs on it.
    wall: 650,
    middle: 1380,
    furnish(pen) {
      candles(pen, [[420, 1180, 230]]);
      // The boards of the inn hang below them.
      for (const [x, size, colour, letter] of [
        [226, 150, '#8A4A34', '酒'],
        [316, 112, '#5E7F7C', '茶'],
        [900, 144, '#A87A45', '醋'],
      ] as const)
        stand(pen, x, 1232 + size * 0.2, size, () => jar(pen, colour, letter));
    },
  },
  /** Seats stand in rows from the railing down. */
  terrace: {
    room: 'terrace',
    hour: 1,
    wall: 650,
    middle: 1850,
    furnish(pen) {
      candles(pen, [
        [430, 1010, 190],
        [490, 1600, 270],
      ]);
    },
  },
  cards: {
    room: 'inn',
    hour: 2,
    isCold: true,
    furnish(pen) {
      silkHanging(pen);
      cardTable(pen);
      for (const x of [0.24, 0.76])
        stand(pen, WIDTH * x, 1800, 260, () => {
          stool(pen, '#8C4F32');
          oval(pen, 0, -50, 20, 5);
          fill(pen, VERMILION.base);
        });
    },
  },
  /** As their rooms stand behind other windows. */
  counting: { room: 'counting', hour: 3, wall: 1014, middle: 1622 },
  oath: { room: 'oath', hour: 2, wall: 912 },
  garden: { room: 'garden', hour: 3, wall: 816 },
  study: { room: 'library', hour: 2, wall: 1014, middle: 1622 },
  /** The tree of treasures stands in its middle, and somebody has been here. */
  orchard: { room: ORCHARD, hour: 3, wall: 850, furnish: treeBed },
} satisfies Record<string, Hall>;

export const HALL_NAMES = Object.keys(HALLS) as (keyof typeof HALLS)[];

/** A hall from its beams to the boards before the viewer's feet. */
export function wholeHall(pen: Pen, width: number, height: number, name: keyof typeof HALLS): void {
  const hall: Hall = HALLS[name];
  pen.scale(width / WIDTH, height / HEIGHT);
  room(pen, WIDTH, HEIGHT, hall.room, hall.hour, {
    wall: (hall.wall ?? WALL) / HEIGHT,
    middle: hall.middle,
    isCold: hall.isCold,
  });
  hall.furnish?.(pen);
}

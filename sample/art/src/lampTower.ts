/** The tower with a lamp on each floor, to which all who want to rise to the next realm find their way. */

import { building, memorialArch, STONE } from './buildings';
import { alpha, down, fill, mix, oval, type Pen, stroke } from './canvas';
import { pine, softOval } from './nature';
import { NIGHT, PAPER } from './palette';
import { silkLantern, stoneLamp } from './things/lamps';

/** The tower stands so far above the middle of its terrace; the way ends so far below it. */
const TERRACE = { reach: 380, height: 120, tower: 40, way: 420 };
/** The tips of its eaves, from the lowest: so far beside its middle, and above that of the terrace. */
const EAVES = [
  [222, 164],
  [194, 268],
  [167, 357],
  [143, 434],
  [123, 506],
] as const;

function way(pen: Pen): void {
  pen.beginPath();
  pen.moveTo(-54, 60);
  pen.quadraticCurveTo(-70, 240, -140, TERRACE.way);
  pen.lineTo(110, TERRACE.way);
  pen.quadraticCurveTo(60, 240, 54, 60);
  fill(pen, down(pen, 60, TERRACE.way, '#E4D9BF', alpha('#E4D9BF', 0)));
}

function terrace(pen: Pen): void {
  const { reach, height } = TERRACE;
  softOval(pen, 0, 26, reach * 1.12, height * 1.16, NIGHT.deep, 0.3);
  for (const [part, lower, colour] of [
    [1, 22, mix(STONE[1], NIGHT.deep, 0.24)],
    [1, 0, STONE[0]],
    [0.8, 0, mix(STONE[0], STONE[1], 0.4)],
    [0.8, -14, mix(STONE[0], PAPER.light, 0.35)],
  ] as const) {
    oval(pen, 0, lower, reach * part, height * part);
    fill(pen, colour);
    stroke(pen, alpha(NIGHT.raised, 0.3), 2);
  }
}

/** Its terrace has its middle on (x, y). */
export function lampTower(pen: Pen, x: number, y: number): void {
  pen.save();
  pen.translate(x, y);
  way(pen);
  terrace(pen);
  for (const side of [-1, 1]) {
    pine(pen, side * 300, -10, 250, 5 + side);
    pine(pen, side * 230, -56, 190, 9 + side);
  }
  softOval(pen, 0, -380, 330, 420, '#FFE2A4', 0.5);
  building(pen, 'tower', 0, -TERRACE.tower, 560);
  for (const [out, up] of EAVES) for (const side of [-1, 1]) silkLantern(pen, side * out, 18 - up, 13);
  memorialArch(pen, 0, 74, 330, '登高');
  for (const side of [-1, 1]) {
    stoneLamp(pen, side * 250, 66, 96);
    stoneLamp(pen, side * 130, 190, 110);
  }
  pen.restore();
}

/** Nobody walks there, as seen from the middle of its terrace: he would seem to float before its walls. */
export const isBehindTower = (x: number, y: number): boolean => Math.abs(x) < TERRACE.reach && y < 100 && y > -560;

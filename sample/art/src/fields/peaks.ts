/** Steep peaks behind everything else: they fill the sky that only tall screens show. */

import { alpha, brush, type Chance, down, fill, mix, type Pen } from '../canvas';
import { birds, cloud } from '../nature';
import { NIGHT, WHITE } from '../palette';
import type { Sky } from './backdrop';
import { FAR, MIDDLE, WIDTH } from './ground';

/** From far to near: middle, width, and how much of the free sky each one climbs. The middle stays open for the light. */
const PEAKS = [
  [0.16, 250, 0.5],
  [0.9, 270, 0.66],
  [0.72, 170, 0.24],
  [0.03, 300, 0.86],
  [0.31, 150, 0.2],
] as const;

/** The lower ridges hide the feet. */
const FOOT = FAR - 60;
/** Where the peaks of the usual screen end. */
const LOW = 380;

interface Peak {
  x: number;
  top: number;
  width: number;
  colour: string;
  mist: string;
}

function smoothLine(pen: Pen, points: readonly (readonly [number, number])[]): void {
  points.slice(1).forEach(([x, y], index) => {
    const [fromX, fromY] = points[index] ?? [x, y];
    pen.quadraticCurveTo(fromX, fromY, (fromX + x) / 2, (fromY + y) / 2);
  });
}

/** A round pillar of rock whose foot lies in the mist. */
function peak(pen: Pen, { x, top, width, colour, mist }: Peak, next: Chance): void {
  const height = FOOT - top;
  const half = (part: number) => width * (0.34 * (1 - (1 - Math.min(1, part * 3.4)) ** 2) ** 0.5 + 0.2 * part ** 1.6);
  const edge = (way: number): [number, number][] =>
    Array.from({ length: 10 }, (_, step) => {
      const part = (step + 0.4) / 10;
      return [x + way * half(part) * (0.88 + next() * 0.22), top + height * part];
    });
  pen.beginPath();
  pen.moveTo(x - width * 0.5, FOOT);
  smoothLine(pen, [...edge(-1).reverse(), [x, top], ...edge(1), [x + width * 0.5, FOOT]]);
  pen.closePath();
  fill(pen, down(pen, top, FOOT, colour, mix(colour, mist, 0.3), alpha(mist, 0)));
  pen.save();
  pen.clip();
  for (let i = 0; i < 16; i++) {
    const part = next() ** 1.3 * 0.7;
    const from = x + (next() * 2 - 1) * half(part);
    const y = top + part * height;
    const long = 60 + next() * 90;
    const shade = i % 3 ? alpha(mix(colour, NIGHT.deep, 0.5), 0.16) : alpha(WHITE, 0.16);
    brush(pen, from, y, from + next() * 14 - 7, y + long / 2, from + next() * 22 - 11, y + long, 5, shade);
  }
  pen.restore();
}

/** Above the screen of the layouts: nothing there, nothing drawn. */
export function peaks(pen: Pen, { colours, mist, ridges, light }: Sky, top: number, next: Chance): void {
  if (top > -100) return;
  const middle = colours[Math.floor(colours.length / 2)] ?? mist;
  const far = mix(ridges?.[0] ?? middle, middle, 0.55);
  PEAKS.forEach(([part, width, climb], index) => {
    const clear = light ? light.size + width * 0.6 : 0;
    const fromLight = part * WIDTH - (light?.x ?? 0);
    const isBeforeLight = Math.abs(fromLight) < clear;
    if (isBeforeLight && climb < 0.4) return;
    // High ones make room: a cliff as dark as the sky would look like a moon cut in half.
    const x = isBeforeLight && light ? light.x + Math.sign(fromLight) * clear : part * WIDTH;
    const peakTop = LOW + (top + 130 - LOW) * climb;
    const colour = mix(far, ridges?.[0] ?? far, index * 0.12);
    peak(pen, { x, top: peakTop, width, colour, mist }, next);
    cloud(pen, x + (next() - 0.5) * 160, peakTop + (FOOT - peakTop) * 0.42, width * 1.5, mist, 0.5);
  });
  birds(pen, MIDDLE + 40, top + 330, 1.3, mix(far, NIGHT.deep, 0.3));
}

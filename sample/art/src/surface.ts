/**
 * Faces, collars and belts are written once, as seen from the front, in the words of an SVG path.
 * A surface puts each point where it shows once the body has turned and bent.
 */

import type { Pen } from './canvas';
import type { Point } from './skeleton';

export type Surface = (x: number, y: number) => Point;

/** Where a mark `x` from the middle of a round body shows after a turn; what is out of sight stays on the edge. */
export function aroundBody(x: number, halfWidth: number, yaw: number): number {
  if (yaw === 0) return x;
  const share = Math.max(-1, Math.min(1, x / halfWidth));
  const beyond = x - share * halfWidth;
  const angle = Math.max(-Math.PI / 2, Math.min(Math.PI / 2, Math.asin(share) + yaw));
  return halfWidth * Math.sin(angle) + beyond * Math.max(0, Math.cos(yaw));
}

/** How much of a mark's own width still shows: 1 in front, 0 at the edge, negative behind. */
export function facing(x: number, halfWidth: number, yaw: number): number {
  return Math.cos(Math.asin(Math.max(-1, Math.min(1, x / halfWidth))) + yaw);
}

type Step = readonly [word: string, ...numbers: number[]];
const parsed = new Map<string, Step[]>();

function stepsOf(path: string): Step[] {
  let steps = parsed.get(path);
  if (!steps) {
    steps = (path.match(/[MLQCZ][^MLQCZ]*/g) ?? []).map(
      (part): Step => [part.charAt(0), ...(part.match(/-?[\d.]+/g) ?? []).map(Number)],
    );
    parsed.set(path, steps);
  }
  return steps;
}

/** Traces a path of M, L, Q, C and Z through a surface. */
export function traceOn(pen: Pen, surface: Surface, path: string): void {
  pen.beginPath();
  for (const [word, ...numbers] of stepsOf(path)) {
    const points: Point[] = [];
    for (let i = 0; i + 1 < numbers.length; i += 2)
      points.push(surface(numbers[i] as number, numbers[i + 1] as number));
    const [a, b, c] = points as [Point, Point, Point];
    if (word === 'M') pen.moveTo(a.x, a.y);
    else if (word === 'L') pen.lineTo(a.x, a.y);
    else if (word === 'Q') pen.quadraticCurveTo(a.x, a.y, b.x, b.y);
    else if (word === 'C') pen.bezierCurveTo(a.x, a.y, b.x, b.y, c.x, c.y);
    else pen.closePath();
  }
}

/** Cloth and hair: sheets between two bent edges, hanging from the body and following it late. */

import type { Paint, Pen } from './canvas';
import type { Point, Skeleton } from './skeleton';

/** The body now, and where it was one, two and three short moments ago. */
export type Motion = readonly [now: Skeleton, Skeleton, Skeleton, Skeleton];

/** A curve from its start past a bend to its end. */
export type Edge = readonly [start: Point, bend: Point, end: Point];

export interface Cloth {
  left: Edge;
  right: Edge;
  /** How far the middle of the hem hangs below its corners. */
  sag: number;
}

/** Cloth that touches the ground lies on it, a little behind the feet. */
const GROUND = -7;

export const mixPoint = (a: Point, b: Point, share: number): Point => ({
  x: a.x + (b.x - a.x) * share,
  y: a.y + (b.y - a.y) * share,
});
export const away = (from: Point, x: number, y: number): Point => ({ x: from.x + x, y: from.y + y });

/** The curve through three points, written as an edge. */
export function through(start: Point, middle: Point, end: Point): Edge {
  const straight = mixPoint(start, end, 0.5);
  return [start, { x: 2 * middle.x - straight.x, y: 2 * middle.y - straight.y }, end];
}

export function alongEdge([start, bend, end]: Edge, share: number): Point {
  return mixPoint(mixPoint(start, bend, share), mixPoint(bend, end, share), share);
}

/**
 * Each joint of hanging cloth wants to hang below the place its anchor had a moment ago;
 * then it is pulled back to its length and never sinks into the ground.
 */
export function hanging(motion: Motion, anchor: (body: Skeleton) => Point, length: number, spread = 0): Edge {
  const front = Math.sin(motion[0].chestYaw);
  const top = anchor(motion[0]);
  const joint = (above: Point, then: Skeleton, part: number): Point => {
    const late = anchor(then);
    const behind = late.x - top.x;
    // What hangs down the back cannot swing forward through the body.
    const free = behind * front > 0 ? 1 - Math.abs(front) : 1;
    const x = top.x + behind * free + spread * part - above.x;
    const y = top.y + (late.y - top.y) * 0.45 + length * part - above.y;
    const pull = length / 2 / (Math.hypot(x, y) || 1);
    return { x: above.x + x * pull, y: Math.min(GROUND, above.y + y * pull) };
  };
  const middle = joint(top, motion[1], 0.5);
  return through(top, middle, joint(middle, motion[3], 1));
}

// ---------------------------------------------------------------- drawing

export function traceCloth(pen: Pen, { left, right, sag }: Cloth): void {
  pen.beginPath();
  pen.moveTo(left[0].x, left[0].y);
  pen.quadraticCurveTo(left[1].x, left[1].y, left[2].x, left[2].y);
  hemLine(pen, left[2], right[2], sag);
  pen.quadraticCurveTo(right[1].x, right[1].y, right[0].x, right[0].y);
  pen.closePath();
}

function hemLine(pen: Pen, from: Point, to: Point, sag: number): void {
  pen.quadraticCurveTo((from.x + to.x) / 2, (from.y + to.y) / 2 + sag * 2, to.x, to.y);
}

/** One thread of the cloth: 0 is the left edge, 1 the right. */
function thread({ left, right }: Cloth, share: number): Edge {
  return [mixPoint(left[0], right[0], share), mixPoint(left[1], right[1], share), mixPoint(left[2], right[2], share)];
}

/** A strip down the sheet; its sides are given across the top and across the hem, from 0 to 1. */
export function fillStrip(
  pen: Pen,
  cloth: Cloth,
  top: readonly [number, number],
  hem: readonly [number, number],
  colour: Paint,
): void {
  const side = (from: number, to: number): Edge => {
    const [start, upperBend] = thread(cloth, from);
    const [, lowerBend, end] = thread(cloth, to);
    return [start, mixPoint(upperBend, lowerBend, 0.5), away(end, 0, 4 * to * (1 - to) * cloth.sag)];
  };
  traceCloth(pen, { left: side(top[0], hem[0]), right: side(top[1], hem[1]), sag: 0 });
  pen.fillStyle = colour;
  pen.fill();
}

/** A border along the hem, from a share of the length downward. */
export function hemBand(pen: Pen, { left, right, sag }: Cloth, from: number, colour: Paint): void {
  const start = alongEdge(left, from);
  pen.beginPath();
  pen.moveTo(start.x, start.y);
  hemLine(pen, start, alongEdge(right, from), sag);
  pen.lineTo(right[2].x, right[2].y);
  hemLine(pen, right[2], left[2], sag);
  pen.closePath();
  pen.fillStyle = colour;
  pen.fill();
}

/** A fold: a brush stroke from a place across the top to one across the hem. */
export function fold(
  pen: Pen,
  cloth: Cloth,
  top: number,
  hem: number,
  width: number,
  colour: Paint,
  from = 0.08,
  to = 0.97,
): void {
  const upper = thread(cloth, top);
  const lower = thread(cloth, hem);
  const middle = mixPoint(alongEdge(upper, 0.5), alongEdge(lower, 0.5), 0.5);
  const [start, bend, end] = through(alongEdge(upper, from), middle, alongEdge(lower, to));
  const far = Math.hypot(end.x - start.x, end.y - start.y) || 1;
  const sideX = (-(end.y - start.y) / far) * width;
  const sideY = ((end.x - start.x) / far) * width;
  pen.beginPath();
  pen.moveTo(start.x, start.y);
  pen.quadraticCurveTo(bend.x + sideX, bend.y + sideY, end.x, end.y);
  pen.quadraticCurveTo(bend.x - sideX, bend.y - sideY, start.x, start.y);
  pen.fillStyle = colour;
  pen.fill();
}

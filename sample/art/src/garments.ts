/** The upper part of robe and coat, with collar and sash. */

import { across, brush, circle, darker, down, fill, lighter, mix, type Pen, stroke } from './canvas';
import { alongEdge, hanging, type Motion, through } from './cloth';
import { lineOf, SEAM } from './limbs';
import { GOLD, JADE, VERMILION } from './palette';
import type { Person } from './person';
import type { Skeleton } from './skeleton';
import { aroundBody, type Surface, traceOn } from './surface';

/** Trunk space: 0 at the neck, 98 at the waist, shoulders 34 to each side. */
const TRUNK = 98;
const CHEST_RADIUS = 31;
/** A chest is less deep than wide. */
const DEPTH = 0.5;

/** `place` says how far from the spine a point shows. */
function trunkSurface(body: Skeleton, place: (x: number) => number): Surface {
  const [start, bend, end] = through(body.neck, body.middle, body.waist);
  const { girth } = body.build;
  return (x, y) => {
    const share = y / TRUNK;
    const point = alongEdge([start, bend, end], share);
    const wayX = (bend.x - start.x) * (1 - share) + (end.x - bend.x) * share;
    const wayY = (bend.y - start.y) * (1 - share) + (end.y - bend.y) * share;
    const far = Math.hypot(wayX, wayY) || 1;
    const aside = place(x) * girth;
    return { x: point.x + (wayY / far) * aside, y: point.y - (wayX / far) * aside };
  };
}

/** Half a trunk's width at a turn, against its front view. */
export const shownWidth = (yaw: number) => Math.hypot(Math.cos(yaw), DEPTH * Math.sin(yaw));

/** The silhouette of the trunk at any turn. */
const outlineSurface = (body: Skeleton) => trunkSurface(body, (x) => x * shownWidth(body.chestYaw));

/** Marks on the chest. The collar always runs from the viewer's upper right to lower left, also when mirrored. */
function chestSurface(body: Skeleton, mirrored: boolean): Surface {
  const width = shownWidth(body.chestYaw);
  const hand = mirrored ? -1 : 1;
  return trunkSurface(body, (x) => aroundBody(x * hand, CHEST_RADIUS, body.chestYaw) * width);
}

const TORSO = {
  woman: 'M-27 18C-23 7 -8 1 0 1C8 1 23 7 27 18C30 38 24 64 21 98L-21 98C-24 64 -30 38 -27 18Z',
  man: 'M-33 19C-28 7 -10 0 0 0C10 0 28 7 33 19C35 40 28 64 25 98L-25 98C-28 64 -35 40 -33 19Z',
};

/** Cloth round a body: light in the middle, dark at the sides. */
export function clothPaint(pen: Pen, colour: string, left: number, right: number) {
  return across(pen, left, right, darker(colour, 0.34), colour, lighter(colour, 0.22), colour, darker(colour, 0.34));
}

export function drawTrunk(pen: Pen, person: Person, body: Skeleton, mirrored: boolean): void {
  const { cloth, trim } = person.robe;
  const outline = outlineSurface(body);
  const wide = 36 * body.build.girth;
  const middle = (body.neck.x + body.waist.x) / 2;
  traceOn(pen, outline, person.woman ? TORSO.woman : TORSO.man);
  fill(pen, clothPaint(pen, cloth, middle - wide, middle + wide));
  stroke(pen, SEAM, lineOf(body));
  if (Math.cos(body.chestYaw) < 0) return;
  const chest = chestSurface(body, mirrored);
  const seam = lineOf(body, 1);
  const part = (path: string, colour: string, line: boolean) => {
    traceOn(pen, chest, path);
    fill(pen, colour);
    if (line) stroke(pen, SEAM, seam);
  };
  part('M-10 -2L10 -2L0 17Z', mix(person.skin, '#A8704E', 0.14), false);
  part('M-12 -1L-7 -2L2 14L7 -2L12 -1L-2 28Z', '#FAF3E4', false);
  part('M-18 3L-10 -1L3 30L-3 42Z', darker(trim, 0.12), true);
  part('M9 -2L19 3C13 34 -2 62 -14 88L-24 88C-8 56 4 28 9 -2Z', trim, true);
}

export function drawSash(pen: Pen, person: Person, motion: Motion, mirrored: boolean): void {
  const body = motion[0];
  const { sash } = person.robe;
  const { girth, trunk } = body.build;
  const outline = outlineSurface(body);
  traceOn(pen, outline, 'M-26 76Q0 85 26 76L27 97Q0 106 -27 97Z');
  fill(pen, down(pen, body.waist.y - 22, body.waist.y + 4, lighter(sash, 0.2), sash));
  stroke(pen, SEAM, lineOf(body, 1.2));
  if (Math.cos(body.chestYaw) < -0.2) return;
  const front = (then: Skeleton) => chestSurface(then, mirrored)(1, 94);
  const length = trunk * 0.95;
  for (const [aside, colour, width] of [
    [-9, sash, 4.6],
    [7, lighter(sash, 0.16), 3.8],
  ] as const) {
    const tail = hanging(motion, front, length * (aside < 0 ? 1 : 0.86), aside);
    brush(pen, tail[0].x, tail[0].y, tail[1].x, tail[1].y, tail[2].x, tail[2].y, width * girth, colour);
  }
  traceOn(pen, chestSurface(body, mirrored), 'M-5 82L7 82L7 97L-5 97Z');
  fill(pen, GOLD.base);
  stroke(pen, SEAM, lineOf(body, 1));
  drawPendant(pen, motion, mirrored);
}

function drawPendant(pen: Pen, motion: Motion, mirrored: boolean): void {
  const { girth } = motion[0].build;
  const cord = hanging(motion, (then) => chestSurface(then, mirrored)(19, 98), 24 * girth);
  const end = cord[2];
  brush(pen, end.x, end.y, end.x - 1, end.y + 10, end.x, end.y + 20 * girth, 2.4 * girth, VERMILION.base);
  circle(pen, end.x, end.y, 4.6 * girth);
  fill(pen, JADE.light);
  stroke(pen, SEAM, 1);
}

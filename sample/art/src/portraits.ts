/** People standing still: the head on its coloured ground, and the whole figure for the hero's page. */

import { buildOf, TALL } from './build';
import { alpha, at, circle, darker, down, fill, lighter, mix, notched, type Pen, smoothNoise, stroke } from './canvas';
import type { Motion } from './cloth';
import { drawPerson, type Manner } from './figure';
import { drawGroundShadow } from './flourishes';
import { NIGHT, quality, WHITE } from './palette';
import { type Person, personOf } from './person';
import { posed } from './poses';
import { type Skeleton, skeletonOf } from './skeleton';

const PORTRAIT_YAW = 20;
const STILL: Manner = { mood: 'calm', weaponPlace: 'hand', palms: false, detailed: true, mirrored: false };

const standing = (person: Person): Skeleton => skeletonOf(posed(person.weapon), buildOf(person, TALL), PORTRAIT_YAW);

const still = (body: Skeleton): Motion => [body, body, body, body];

export interface PortraitOrder {
  id: string;
  known?: Partial<Person>;
  mirrored?: boolean;
}

/** The whole figure, feet at the origin, `height` points from the feet to the top of the hair. */
export function fullPortrait(pen: Pen, order: PortraitOrder & { height: number; shadow?: boolean }): void {
  const person = personOf(order.id, order.known);
  const scale = order.height / TALL.height;
  at(
    pen,
    0,
    0,
    () => {
      if (order.shadow !== false) drawGroundShadow(pen, 0, 84, 1);
      drawPerson(pen, person, still(standing(person)), { ...STILL, mirrored: order.mirrored ?? false });
    },
    scale,
  );
}

export const HEAD = 150;
/** The chin stands at this height of the picture, the figure is drawn at this size. */
const CHIN_Y = 112;
const HEAD_SCALE = 1.18;

/** Head and shoulders in a notched frame of the quality's colour, 150 points wide from the origin. */
export function headPortrait(pen: Pen, order: PortraitOrder & { quality?: number }): void {
  const { frame, tint } = quality(order.quality ?? 3);
  notched(pen, 0, 0, HEAD, HEAD, 13);
  fill(pen, frame);
  pen.save();
  notched(pen, 6, 6, HEAD - 12, HEAD - 12, 12);
  pen.clip();
  drawHeadGround(pen, frame, tint);
  const person = personOf(order.id, order.known);
  const body = standing(person);
  at(
    pen,
    HEAD / 2 - (body.chin.x + Math.sin(body.faceYaw) * 4) * HEAD_SCALE,
    CHIN_Y - body.chin.y * HEAD_SCALE,
    () => {
      // Weapons would cross the face of a picture this close.
      drawPerson(pen, { ...person, weapon: 'none' }, still(body), { ...STILL, mirrored: order.mirrored ?? false });
    },
    HEAD_SCALE,
  );
  pen.restore();
  notched(pen, 6, 6, HEAD - 12, HEAD - 12, 12);
  stroke(pen, alpha(WHITE, 0.8), 1.8);
  notched(pen, 1, 1, HEAD - 2, HEAD - 2, 13);
  stroke(pen, darker(frame, 0.55), 2.4);
}

function drawHeadGround(pen: Pen, frame: string, tint: string): void {
  pen.fillStyle = down(pen, 0, HEAD, lighter(tint, 0.5), tint, mix(frame, NIGHT.base, 0.25));
  pen.fillRect(0, 0, HEAD, HEAD);
  circle(pen, 108, 44, 26);
  fill(pen, alpha(WHITE, 0.35));
  const height = smoothNoise(7);
  pen.beginPath();
  pen.moveTo(0, HEAD);
  for (let x = 0; x <= HEAD; x += 3) pen.lineTo(x, 104 - 54 * height(x / 42 + 3) - 8 * height(x / 11));
  pen.lineTo(HEAD, HEAD);
  pen.closePath();
  fill(pen, down(pen, 40, 130, alpha(frame, 0.5), alpha(frame, 0)));
}

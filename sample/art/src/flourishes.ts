/** What belongs to a figure but is not of its body: shadow, the trail of a blade, the stars of a dazed head. */

import { alpha, at, fill, type Pen, round, stroke } from './canvas';
import { type Motion, through } from './cloth';
import { GOLD, WHITE } from './palette';
import type { Person, Weapon } from './person';
import type { Point, Skeleton } from './skeleton';
import { REACH } from './weapons';

/** Blades that move less than this between two moments leave no trail. */
const SLOW = 26;

/** A soft shadow on the ground, in figure units. */
export function drawGroundShadow(pen: Pen, x: number, width: number, strength: number): void {
  at(
    pen,
    x,
    0,
    () => {
      pen.fillStyle = round(pen, 0, 0, width, `rgba(15,28,32,${0.5 * strength})`, 'rgba(15,28,32,0)');
      pen.beginPath();
      pen.arc(0, 0, width, 0, Math.PI * 2);
      pen.fill();
    },
    1,
    0.2,
  );
}

/** The air a fast blade leaves bright behind it. */
export function drawTrail(pen: Pen, person: Person, motion: Motion): void {
  if (person.weapon === 'none') return;
  const [now, last, before] = motion;
  const point = (body: Skeleton) => bladePoint(body, person.weapon, 0.98);
  const middle = (body: Skeleton) => bladePoint(body, person.weapon, 0.55);
  const [start, bend, end] = through(point(now), point(last), point(before));
  const speed = Math.hypot(start.x - point(last).x, start.y - point(last).y);
  if (speed < SLOW) return;
  const air = pen.createLinearGradient(start.x, start.y, end.x, end.y);
  air.addColorStop(0, alpha(WHITE, Math.min(0.75, speed / 110)));
  air.addColorStop(1, alpha(WHITE, 0));
  pen.beginPath();
  pen.moveTo(start.x, start.y);
  pen.quadraticCurveTo(bend.x, bend.y, end.x, end.y);
  pen.quadraticCurveTo(middle(last).x, middle(last).y, middle(now).x, middle(now).y);
  pen.closePath();
  fill(pen, air);
}

function bladePoint(body: Skeleton, weapon: Weapon, share: number): Point {
  const reach = REACH[weapon] * body.build.weapon.long * share;
  const { hand } = body.arms[0];
  return { x: hand.x + body.weapon.x * reach, y: hand.y + body.weapon.y * reach };
}

export function drawStars(pen: Pen, body: Skeleton, progress: number): void {
  const size = body.build.head;
  for (let i = 0; i < 4; i++) {
    const angle = (progress + i / 4) * Math.PI * 2;
    const x = body.chin.x + Math.cos(angle) * 34 * size;
    const y = body.chin.y - 62 * size + Math.sin(angle) * 8 * size;
    pen.beginPath();
    for (let tip = 0; tip < 10; tip++) {
      const reach = tip % 2 ? 3.6 : 8;
      pen.lineTo(x + Math.sin(tip * Math.PI * 0.2) * reach, y - Math.cos(tip * Math.PI * 0.2) * reach);
    }
    pen.closePath();
    fill(pen, GOLD.light);
    stroke(pen, GOLD.dark, 1.6);
  }
}

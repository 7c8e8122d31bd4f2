/** A whole person, back to front. One set of drawings serves every pose, view and size. */

import { at, down, fill, mix, type Pen } from './canvas';
import { drawCloak, drawScarf } from './cloak';
import type { Motion } from './cloth';
import { drawFace, type Mood } from './face';
import { drawSash, drawTrunk } from './garments';
import { drawEars, drawHairDown, drawHeaddress, drawLocks, drawSkull } from './hair';
import { drawHand, drawLeg, drawShoulderPlate, drawSleeve } from './limbs';
import type { Person } from './person';
import type { Skeleton } from './skeleton';
import { drawSkirt } from './skirt';
import { drawWeapon } from './weapons';

/**
 * Draws a person by painting parts over one another, with the order worked out anew from the pose.
 * The skeleton tells which arm, leg or side of the body is further away, and those parts go first;
 * what hangs on the back goes first or late, depending on the way the chest faces. Body parts read
 * the present pose, while cloth and hair get the whole motion. The weapon is drawn in one of three
 * places in that order, by where the manner puts it.
 */
export type WeaponPlace = 'hand' | 'back' | 'lap';

export interface Manner {
  mood: Mood;
  /** On the back or across the knees, both hands are free. */
  weaponPlace: WeaponPlace;
  palms: boolean;
  /** Patterns and fine lines for portraits. */
  detailed: boolean;
  /** The picture will be shown mirrored. */
  mirrored: boolean;
}

/** Draws in figure units, feet at 0. */
export function drawPerson(pen: Pen, person: Person, motion: Motion, manner: Manner): void {
  const body = motion[0];
  pen.lineJoin = 'round';
  // Beyond a quarter turn the cosine is negative and the back faces the viewer. Cloak, hair and
  // slung weapon must then cover the trunk and head instead of lying under them.
  const away = Math.cos(body.chestYaw) < 0;
  const behind = () => {
    if (manner.weaponPlace === 'back') drawSlungWeapon(pen, person, body);
    if (person.cloak) drawCloak(pen, person, motion);
    else if (person.woman && !person.armoured) drawScarf(pen, person, motion);
    drawHairDown(pen, person, motion);
  };
  const arms = [0, 1] as const;
  // An arm is behind the body when its hand and elbow are further from the viewer than the chest.
  const isFar = (i: 0 | 1) => (body.arms[i].elbow.near + body.arms[i].hand.near) / 2 < body.middle.near - 4;
  // A near shoulder stands before the head, so a raised arm crosses the face and not the other way round.
  const isNear = (i: 0 | 1) => !isFar(i) && body.arms[i].shoulder.near > body.neck.near + 12;

  if (!away) behind();
  // Three passes share out the arms: far ones here, middle ones after the sash, near ones last.
  // `isNear` rules out `isFar`, so each arm is drawn exactly once.
  for (const i of arms) if (isFar(i)) drawArm(pen, person, motion, i, manner, true);
  // The leg with the further hip goes first and is marked as the far one. With equal hips, leg 1
  // goes first.
  const [first, second] = body.legs[0].hip.near < body.legs[1].hip.near ? ([0, 1] as const) : ([1, 0] as const);
  drawLeg(pen, person, body, body.legs[first], true);
  drawLeg(pen, person, body, body.legs[second], false);
  drawSkirt(pen, person, motion, manner.detailed);
  if (manner.weaponPlace === 'lap') drawLaidWeapon(pen, person, body);
  drawTrunk(pen, person, body, manner.mirrored);
  drawSash(pen, person, motion, manner.mirrored);
  for (const i of arms) if (!isFar(i) && !isNear(i)) drawArm(pen, person, motion, i, manner, false);
  drawHead(pen, person, body, manner);
  if (away) behind();
  for (const i of arms) if (isNear(i)) drawArm(pen, person, motion, i, manner, false);
}

function drawArm(pen: Pen, person: Person, motion: Motion, i: 0 | 1, manner: Manner, dim: boolean): void {
  const body = motion[0];
  const late = motion[2];
  const arm = body.arms[i];
  // Only arm 0 holds the weapon. It is drawn before the hand, so the fingers close over the grip.
  if (i === 0 && manner.weaponPlace === 'hand') drawHeldWeapon(pen, person, body);
  // With armour the hand goes under the sleeve and the shoulder plate on top; without it the hand
  // lies over the sleeve.
  if (person.armoured) drawHand(pen, person, body, arm, manner.palms, manner.detailed);
  drawSleeve(pen, person, body, arm, late.arms[i].hand, dim);
  if (person.armoured) drawShoulderPlate(pen, person, body, arm);
  else drawHand(pen, person, body, arm, manner.palms, manner.detailed);
}

function drawHeldWeapon(pen: Pen, person: Person, body: Skeleton): void {
  const { hand } = body.arms[0];
  const { weapon, build } = body;
  // A weapon pointing toward or away from the viewer looks shorter: (0.3, 0.4) gives half its
  // length. Below 0.42 it shrinks no further, so it doesn't vanish.
  const shown = Math.max(0.42, Math.hypot(weapon.x, weapon.y));
  at(
    pen,
    hand.x,
    hand.y,
    () => drawWeapon(pen, person.weapon),
    build.weapon.thick,
    build.weapon.long * shown,
    Math.atan2(weapon.x, -weapon.y),
  );
}

/** Grip over the shoulder, point toward the other hip. */
function drawSlungWeapon(pen: Pen, person: Person, body: Skeleton): void {
  const lean = Math.atan2(body.neck.x - body.waist.x, body.waist.y - body.neck.y);
  const { neck, build } = body;
  const aside = Math.sin(body.chestYaw) * 16;
  at(
    pen,
    neck.x - aside - 6,
    neck.y - 8,
    () => drawWeapon(pen, person.weapon),
    build.weapon.long,
    build.weapon.long * 0.85,
    lean + Math.PI + 0.42,
  );
}

function drawLaidWeapon(pen: Pen, person: Person, body: Skeleton): void {
  const { waist, legs, build } = body;
  // Rests 14 units above the midpoint of both knees, turned 1.5 radians, just short of level.
  const y = (legs[0].knee.y + legs[1].knee.y) / 2 - 14;
  at(pen, waist.x - 24, y, () => drawWeapon(pen, person.weapon), build.weapon.long, build.weapon.long * 0.9, 1.5);
}

function drawHead(pen: Pen, person: Person, body: Skeleton, manner: Manner): void {
  const { build, chin, faceYaw } = body;
  drawNeck(pen, person, body);
  at(
    pen,
    chin.x,
    chin.y,
    () => {
      drawSkull(pen, person, faceYaw);
      if (!person.woman || person.headdress === 'shaven') drawEars(pen, person, faceYaw);
      // The face is left out only from about 139 degrees of turn; at 120 degrees the cosine is
      // -0.5 and it is still drawn.
      if (Math.cos(faceYaw) > -0.75) drawFace(pen, person, faceYaw, manner.mood, manner.detailed);
      drawLocks(pen, person, faceYaw);
      drawHeaddress(pen, person, faceYaw);
    },
    build.head,
    build.head,
    body.headTilt,
  );
}

function drawNeck(pen: Pen, person: Person, { neck, chin, build }: Skeleton): void {
  const half = (person.woman ? 7.5 : 10) * build.girth;
  pen.beginPath();
  pen.moveTo(chin.x - half, chin.y - 8);
  pen.quadraticCurveTo(neck.x - half, neck.y, neck.x - half * 1.5, neck.y + 5);
  pen.lineTo(neck.x, neck.y + 15);
  pen.lineTo(neck.x + half * 1.5, neck.y + 5);
  pen.quadraticCurveTo(neck.x + half, neck.y, chin.x + half, chin.y - 8);
  pen.closePath();
  fill(pen, down(pen, chin.y - 4, neck.y + 14, mix(person.skin, '#8A5236', 0.44), mix(person.skin, '#A8704E', 0.16)));
}

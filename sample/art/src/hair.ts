/** Hair and what is worn on it. Head space as for faces. */

import { across, alpha, brush, circle, down, fill, mix, outline, oval, type Pen, rounded, stroke } from './canvas';
import { type Cloth, fold, hanging, type Motion, traceCloth } from './cloth';
import { GOLD, INK, JADE, VERMILION, WHITE } from './palette';
import type { Headdress, Person } from './person';
import type { Point, Skeleton } from './skeleton';

const LINE = alpha(INK.title, 0.85);
const sheen = (person: Person) => mix(person.hair, '#8FA3A6', 0.3);

/** From head space to the picture. */
export function onHead(body: Skeleton, x: number, y: number): Point {
  // The point is turned about the chin, which is the origin of head space, then scaled and moved
  // to the chin's place. Up is negative: without tilt and at head size 0.8, (5, -30) lands 4 to
  // the right of the chin and 24 above it.
  const sin = Math.sin(body.headTilt);
  const cos = Math.cos(body.headTilt);
  const size = body.build.head;
  return { x: body.chin.x + (x * cos - y * sin) * size, y: body.chin.y + (x * sin + y * cos) * size };
}

/** The skull is as deep as it is wide: from the side its back stands out behind the face. */
const backOfHead = (body: Skeleton) => -Math.sin(body.faceYaw) * 5;

/** Loose hair and ribbons down the back; in front views they belong behind the body. */
export function drawHairDown(pen: Pen, person: Person, motion: Motion): void {
  const body = motion[0];
  const size = body.build.head;
  if (hairIsLoose(person)) {
    // Hair shrinks less than the head does: at head size 0.6 the factor is 0.82, so a woman's 78
    // becomes about 64.
    const length = (person.woman ? 78 : 44) * (0.55 + 0.45 * size);
    const width = person.woman ? 19 : 15;
    const spread = person.woman ? 11 : 4;
    // Turned aside, less of the hair shows beyond the face.
    const edge = (then: Skeleton, side: 1 | -1) =>
      onHead(then, backOfHead(then) + side * width * (1 - Math.max(0, side * Math.sin(then.faceYaw)) * 0.7), -30);
    // The edges are given as functions of a pose because `hanging` works on the whole motion and
    // not on one skeleton. With the face turned fully to the right, a woman's edges start at -24
    // and about 0.7, so the hair hangs behind the head.
    const hair: Cloth = {
      left: hanging(motion, (then) => edge(then, -1), length + 18 * size, -spread),
      right: hanging(motion, (then) => edge(then, 1), length + 18 * size, spread),
      sag: 5,
    };
    traceCloth(pen, hair);
    fill(pen, across(pen, hair.left[0].x, hair.right[0].x, person.hair, sheen(person), person.hair));
    for (const at of [0.25, 0.5, 0.75]) fold(pen, hair, at, at, 1.6 * size, alpha(WHITE, 0.1), 0.3);
  }
  // Tail and ribbons come after the loose hair and lie on top of it. A headband can have both,
  // while a long tail replaces the loose hair.
  if (person.headdress === 'long tail') drawTail(pen, person, motion);
  if (person.headdress === 'headband') drawRibbons(pen, person, motion, -40, 40);
  if (person.headdress === 'official cap') drawRibbons(pen, person, motion, -48, 34);
}

/**
 * A woman's hair is loose unless she is shaven or wears the long tail, which drawTail paints. A
 * man also needs a hairline of 3 or more.
 */
const hairIsLoose = (person: Person) =>
  person.headdress !== 'shaven' &&
  (person.woman ? person.headdress !== 'long tail' : person.hairline >= 3 && person.headdress !== 'long tail');

function drawTail(pen: Pen, person: Person, motion: Motion): void {
  const size = motion[0].build.head;
  // The root moves against the direction of the face, up to 17 units, so the tail sits at the back
  // of the head when seen from the side.
  const root = (then: Skeleton, aside: number) => onHead(then, -Math.sin(then.faceYaw) * 17 + aside, -57);
  const length = (person.woman ? 84 : 66) * (0.5 + 0.5 * size);
  const tail: Cloth = {
    left: hanging(motion, (then) => root(then, -5), length, -16),
    right: hanging(motion, (then) => root(then, 5), length * 0.92, 4),
    sag: 4,
  };
  traceCloth(pen, tail);
  fill(pen, down(pen, tail.left[0].y, tail.left[2].y, sheen(person), person.hair));
  fold(pen, tail, 0.5, 0.5, 1.6 * size, alpha(WHITE, 0.12));
}

function drawRibbons(pen: Pen, person: Person, motion: Motion, height: number, length: number): void {
  const size = motion[0].build.head;
  const colour = person.headdress === 'headband' ? person.robe.sash : INK.text;
  for (const aside of [-3, 3]) {
    // Both ribbons start at one knot and part through the last value, which is -18 for one and 6
    // for the other. A yaw of exactly 0 counts as 0.5 here, which puts the knot about 9.6 to the
    // left and not in the middle.
    const ribbon = hanging(
      motion,
      (then) => onHead(then, -Math.sin(then.faceYaw || 0.5) * 20, height),
      length * (0.6 + 0.4 * size),
      aside * 4 - 6,
    );
    brush(pen, ribbon[0].x, ribbon[0].y, ribbon[1].x, ribbon[1].y, ribbon[2].x, ribbon[2].y, 2.4 * size, colour);
  }
}

/** The hair that covers the skull; the face is drawn over it. */
export function drawSkull(pen: Pen, person: Person, yaw: number): void {
  const shift = -Math.sin(yaw) * 4;
  // How far down the hair reaches: a man's ends at -20 beside his face, but at -8 when he is seen
  // from behind, where it has to cover the nape.
  const low = person.woman ? -10 : Math.cos(yaw) < 0 ? -8 : -20;
  pen.save();
  pen.translate(shift, 0);
  if (person.headdress === 'shaven') {
    fill(
      pen,
      down(pen, -60, -4, mix(person.skin, WHITE, 0.2), person.skin),
      outline('M-20 -14C-24 -44 -17 -60 0 -60C17 -60 24 -44 20 -14C14 -4 -14 -4 -20 -14Z'),
    );
    // The stroke leaves out the lower curve of the filled shape, so no line runs across the head
    // where the face is drawn.
    stroke(pen, alpha('#5A3A2C', 0.65), 1.2, outline('M-20 -14C-24 -44 -17 -60 0 -60C17 -60 24 -44 20 -14'));
  } else {
    // On the side the face looks to, the cheek shows and the hair ends higher.
    const ahead = Math.cos(yaw) > 0 ? Math.sin(yaw) * 14 : 0;
    // Just one side gives way. At a yaw of 0.5 `ahead` is about 6.7, so the right edge moves in to
    // 14.8 and the left stays at -21.5; at -0.5 it is the other way round.
    const left = -21.5 - Math.min(0, ahead);
    const right = 21.5 - Math.max(0, ahead);
    pen.beginPath();
    pen.moveTo(left, low);
    pen.bezierCurveTo(-27, -44, -18, -61, 0, -61);
    pen.bezierCurveTo(18, -61, 27, -44, right, low);
    pen.bezierCurveTo(right - 7, low + 8, left + 7, low + 8, left, low);
    pen.closePath();
    fill(pen, down(pen, -60, -12, sheen(person), person.hair));
    stroke(pen, alpha(INK.title, 0.5), 0.9);
    pen.lineCap = 'round';
    for (const x of [-11, -4, 4, 11]) {
      pen.beginPath();
      pen.moveTo(x * 0.4, -58.5);
      pen.quadraticCurveTo(x, -55, x * 1.4, -48);
      stroke(pen, alpha('#C8D6D6', 0.22), 1.2);
    }
  }
  pen.restore();
}

export function drawEars(pen: Pen, person: Person, yaw: number): void {
  for (const side of [-1, 1]) {
    // An ear sits a quarter turn from the face. The sine of its angle gives the place across the
    // head, the cosine tells whether it points to the viewer. At yaw 0.5 the right ear has a
    // cosine of -0.48 and is skipped, while the left one shows at about -18.
    const angle = (side * Math.PI) / 2 + yaw;
    if (Math.cos(angle) < -0.2) continue;
    oval(pen, Math.sin(angle) * 20.5, -20, 3.4 + Math.abs(Math.sin(yaw)) * 1.4, 6, side * -0.1);
    fill(pen, mix(person.skin, '#C08A66', 0.22));
    stroke(pen, alpha('#5A3A2C', 0.5), 0.9);
  }
}

/** Locks that fall beside a woman's face, sideburns on a man's. */
export function drawLocks(pen: Pen, person: Person, yaw: number): void {
  if (person.headdress === 'shaven' || Math.cos(yaw) < 0.2) return;
  for (const side of [-1, 1]) {
    // The lock on the side the face turns to disappears once the sine of the yaw passes 0.35, at
    // about 20 degrees; the other one stays.
    if (side * Math.sin(yaw) > 0.35) continue;
    const x = Math.sin(side * 1.3 + yaw) * 21;
    if (person.woman) brush(pen, x - side, -28, x + side * 4, -6, x, 16, 2.3, person.hair);
    else brush(pen, x * 0.96, -34, x * 0.97, -26, x * 0.93, -13, 2.4, person.hair);
  }
}

type Draw = (pen: Pen, person: Person, yaw: number) => void;

const hairFill = (pen: Pen, person: Person) => down(pen, -84, -56, sheen(person), person.hair);

/**
 * The outline can be left out for shapes that should merge with the skull, as the long tail's base
 * does.
 */
function shape(pen: Pen, path: string, colour: string | CanvasGradient, line = true): void {
  fill(pen, colour, outline(path));
  if (line) stroke(pen, LINE, 1.1, outline(path));
}

function topknot(pen: Pen, person: Person): void {
  shape(pen, 'M-7 -57C-13 -71 -7 -79 0 -79C7 -79 13 -71 7 -57Z', hairFill(pen, person));
}

/**
 * Each entry draws in head space, on a pen that drawHeaddress has already shifted and will
 * restore. An entry may therefore move the pen itself, as the long tail does.
 */
const HEADDRESSES: Record<Headdress, Draw> = {
  crown(pen, person) {
    topknot(pen, person);
    brush(pen, -19, -63, 0, -60, 17, -60, 1.4, GOLD.light);
    shape(pen, 'M-9.5 -67L-7.5 -57L7.5 -57L9.5 -67L4 -63.5L0 -71L-4 -63.5Z', GOLD.base);
  },
  'straw hat'(pen) {
    const path = 'M-52 -36C-30 -54 -10 -73 0 -79C10 -73 30 -54 52 -36C28 -45 -28 -45 -52 -36Z';
    shape(pen, path, down(pen, -80, -38, '#E3C58A', '#9C7842'));
    for (let i = -5; i <= 5; i++)
      brush(pen, i * 0.6, -76, i * 4.6, -60, i * 8.6, -43 + Math.abs(i) * 0.9, 0.5, 'rgba(90,60,20,.5)');
    // The woven rings widen with their distance from the tip near -80: the one at -62 reaches 20.7
    // to each side, the one at -52 reaches 32.2.
    for (const y of [-62, -52])
      brush(pen, (y + 80) * -1.15, y + 6, 0, y - 3, (y + 80) * 1.15, y + 6, 0.7, 'rgba(90,60,20,.42)');
  },
  headband(pen, person) {
    topknot(pen, person);
    shape(pen, 'M-22.5 -42Q0 -50 22.5 -42L22.5 -36Q0 -44 -22.5 -36Z', person.robe.sash);
  },
  'official cap'(pen, _person, yaw) {
    shape(
      pen,
      'M-21 -45C-23 -60 -17 -76 -13 -78C-5 -74 5 -74 13 -78C17 -76 23 -60 21 -45C10 -51 -10 -51 -21 -45Z',
      down(pen, -78, -46, '#4D5659', INK.title),
    );
    if (Math.cos(yaw) < 0) return;
    // The 4 is half the width of the stone and keeps it centred; with the turn it slides towards
    // the side the face looks to.
    rounded(pen, Math.sin(yaw) * 18 - 4, -60, 8, 7, 1.5);
    fill(pen, JADE.light);
    stroke(pen, LINE, 1);
  },
  'long tail'(pen, person, yaw) {
    pen.translate(-Math.sin(yaw) * 9, 0);
    shape(pen, 'M-8 -56C-8 -64 8 -64 8 -56Z', hairFill(pen, person), false);
    rounded(pen, -6, -66, 12, 7.5, 2);
    fill(pen, person.robe.sash);
    stroke(pen, LINE, 1);
  },
  shaven(pen, _person, yaw) {
    // The marks belong to the front of the head, so they vanish before the face is fully in
    // profile.
    if (Math.cos(yaw) < 0.3) return;
    for (const x of [-5, 0, 5])
      for (const y of [-50, -45.5]) {
        circle(pen, x + Math.sin(yaw) * 14, y, 1);
        fill(pen, VERMILION.dark);
      }
  },
  buns(pen, person) {
    for (const side of [-1, 1]) {
      circle(pen, side * 17, -56, 9.5);
      fill(pen, hairFill(pen, person));
      stroke(pen, LINE, 1);
      pen.beginPath();
      pen.arc(side * 14, -51.5, 7.4, -0.6, 2.4);
      stroke(pen, person.robe.sash, 2.6);
      brush(pen, side * 20, -50, side * 27, -38, side * 24, -22, 2, person.robe.sash);
    }
  },
  'flower pin'(pen, person) {
    shape(pen, 'M-9 -56C-18 -70 -8 -82 3 -80C16 -78 14 -64 9 -56Z', hairFill(pen, person));
    brush(pen, -22, -74, 0, -66, 22, -62, 1.8, GOLD.base);
    for (let i = 0; i < 5; i++) {
      circle(pen, -13 + Math.cos(i * 1.257) * 3.9, -58 + Math.sin(i * 1.257) * 3.9, 2.9);
      fill(pen, '#F4D0C6');
    }
    circle(pen, -13, -58, 1.9);
    fill(pen, GOLD.base);
  },
  veil(pen, person) {
    // The cloth is mixed well towards white and stays slightly transparent, so the hair below
    // still shows through.
    const cloth = alpha(mix(person.robe.cloth, WHITE, 0.62), 0.86);
    shape(
      pen,
      'M-25 -40C-22 -70 22 -70 25 -40C30 -20 31 -8 34 8C28 5 25 -4 23.5 -16C21 -42 13 -53 0 -54C-13 -53 -21 -42 -23.5 -16C-25 -4 -28 5 -34 8C-31 -8 -30 -20 -25 -40Z',
      cloth,
    );
    circle(pen, 0, -58, 3);
    fill(pen, GOLD.base);
  },
  'double loop'(pen, person) {
    for (const side of [-1, 1]) {
      oval(pen, side * 8.5, -67, 6.5, 10.5, side * 0.35);
      // One oval is stroked twice, 7 wide in dark and 5.4 in hair colour. That leaves an edge of
      // 0.8 on both sides and keeps the loop open in the middle.
      stroke(pen, LINE, 7);
      stroke(pen, person.hair, 5.4);
    }
    rounded(pen, -15, -62, 30, 3, 1);
    fill(pen, GOLD.base);
    for (const side of [-1, 1]) {
      circle(pen, side * 15, -60, 3.2);
      fill(pen, VERMILION.light);
      brush(pen, side * 15, -57, side * 17, -50, side * 15, -44, 1.2, GOLD.light);
    }
  },
};

export function drawHeaddress(pen: Pen, person: Person, yaw: number): void {
  pen.save();
  // The same shift as in drawSkull; if the two differ, the headdress slides off the hair when the
  // head turns.
  pen.translate(-Math.sin(yaw) * 4, 0);
  HEADDRESSES[person.headdress](pen, person, yaw);
  pen.restore();
}

/** Arms in their sleeves, legs in trousers and boots. */

import { across, alpha, darker, fill, lighter, mix, oval, type Paint, type Pen, stroke } from './canvas';
import { away, mixPoint } from './cloth';
import { INK } from './palette';
import type { Person } from './person';
import type { ArmJoints, LegJoints, Point, Skeleton } from './skeleton';

export const SEAM = alpha(INK.title, 0.8);
const LEATHER = '#3A484E';

/**
 * Outlines keep their proportion to the figure: the drawing widths in this module are given for a
 * build whose `line` is 1.
 */
export const lineOf = (body: Skeleton, width = 1.5) => width * body.build.line;

/**
 * Gives a direction of length 1. Where both points coincide, the divisor 1 stands in for 0, so the
 * result is (0, 0) and not NaN, which would spoil every point worked out from it.
 */
function unit(from: Point, to: Point): Point {
  const far = Math.hypot(to.x - from.x, to.y - from.y) || 1;
  return { x: (to.x - from.x) / far, y: (to.y - from.y) / far };
}

/** A bent tube of cloth: its two sides as lines with one rounded corner. */
interface Tube {
  /**
   * The names fit a limb that runs to the right. One that hangs down has `upper` on the right, and
   * one that runs to the left has it below, so ask for the outer or lower side instead of trusting
   * the name.
   */
  upper: readonly [start: Point, bend: Point, mouth: Point];
  lower: readonly [start: Point, bend: Point, mouth: Point];
  /** Directions of its first and second half. */
  first: Point;
  second: Point;
}

const NOWHERE: Point = { x: 0, y: 0 };

/** `widths` are half widths at start, bend and end; `droop` pulls the lower corner of the mouth down. */
function tubeOf(
  start: Point,
  bend: Point,
  end: Point,
  widths: readonly [number, number, number],
  droop = NOWHERE,
): Tube {
  const first = unit(start, bend);
  const second = unit(bend, end);
  // The direction halfway between both halves, across which the corner is widened. The tiny x
  // matters when a limb folds straight back on itself: the sum would be (0, 0), and the corner
  // would lose its width.
  const middle = unit(NOWHERE, { x: first.x + second.x || 1e-6, y: first.y + second.y });
  // Whichever corner of the mouth is lower takes the droop, without a jump when the arm swings past.
  const lowerShare = Math.max(0, Math.min(1, 0.5 + second.x));
  // On the inside of a sharp bend the two halves meet further from the bone.
  const inside = 1 / Math.max(0.5, Math.sqrt((1 + first.x * second.x + first.y * second.y) / 2));
  // In canvas coordinates, where y grows downward, a negative cross product is a turn toward the
  // `upper` side. From (1, 0) to (0, -1) it is -1, so the upper corner lies inside the bend and
  // gets the `inside` factor, here about 1.41.
  const bendsUp = first.x * second.y - first.y * second.x < 0;
  const side = (sign: 1 | -1, share: number, isInside: boolean): Tube['upper'] => {
    const beside = (point: Point, way: Point, width: number, drooping: number) =>
      away(point, sign * way.y * width + droop.x * drooping, -sign * way.x * width + droop.y * drooping);
    // The droop grows along the tube: none at the start, which has to stay on the body, 30% of
    // this side's share at the corner, and the whole share at the mouth.
    return [
      beside(start, first, widths[0], 0),
      beside(bend, middle, widths[1] * (isInside ? inside : 1), share * 0.3),
      beside(end, second, widths[2], share),
    ];
  };
  // Both shares add up to 1. With `second.x` at 0.2 the lower side takes 0.7 of the droop and the
  // upper 0.3; from 0.5 on the lower side takes it all, and from -0.5 down the upper, which is
  // then the one below.
  return { upper: side(1, 1 - lowerShare, bendsUp), lower: side(-1, lowerShare, !bendsUp), first, second };
}

/** Fills the tube and draws its sides and mouth. Where it grows out of the body only the outer half of its top has a line. */
function drawTube(pen: Pen, body: Skeleton, { upper, lower, first, second }: Tube, colour: Paint, width = 1.5): void {
  // The start is capped by a curve that rises against the limb's direction by 0.35 of its width: a
  // start 23 wide gets control points about 8 further back.
  const round = Math.hypot(upper[0].x - lower[0].x, upper[0].y - lower[0].y) * 0.35;
  const above = (point: Point): Point => away(point, -first.x * round, -first.y * round);
  const top = above(mixPoint(upper[0], lower[0], 0.5));
  const fromMiddle = (point: Point) => Math.hypot(point.x - body.middle.x, point.y - body.middle.y);
  const upperIsOuter = fromMiddle(upper[0]) > fromMiddle(lower[0]);
  // Runs from the start along the upper side, round the mouth and back along the lower side. The
  // flags add the two halves of the cap: both for the fill, one for the outline, so that no line
  // cuts the limb off from the body.
  const trace = (startAtTop: boolean, endAtTop: boolean) => {
    pen.beginPath();
    pen.moveTo(...pair(startAtTop ? top : upper[0]));
    if (startAtTop) pen.quadraticCurveTo(...pair(above(upper[0])), ...pair(upper[0]));
    bendLine(pen, ...upper);
    pen.quadraticCurveTo(...mouthBend(upper[2], lower[2], second), ...pair(lower[2]));
    bendLine(pen, lower[2], lower[1], lower[0]);
    if (endAtTop) pen.quadraticCurveTo(...pair(above(lower[0])), ...pair(top));
  };
  trace(true, true);
  fill(pen, colour);
  trace(upperIsOuter, !upperIsOuter);
  stroke(pen, SEAM, lineOf(body, width));
}

const pair = ({ x, y }: Point): [number, number] => [x, y];

/** The mouth of a sleeve is round: its edge bows toward the hand. */
function mouthBend(upper: Point, lower: Point, way: Point): [number, number] {
  // A quadratic curve gets halfway to its control point, so a mouth 20 wide has a bow of 4.8 but
  // bulges by 2.4.
  const bow = Math.hypot(upper.x - lower.x, upper.y - lower.y) * 0.24;
  return [(upper.x + lower.x) / 2 + way.x * bow, (upper.y + lower.y) / 2 + way.y * bow];
}

/** A line with one rounded corner. */
function bendLine(pen: Pen, start: Point, corner: Point, end: Point): void {
  // The pen must already be at `start`, which serves here just to find where the rounding begins.
  // The line is straight for 55% of the first half, passes inside the corner, and is straight
  // again from 45% of the second.
  const before = mixPoint(start, corner, 0.55);
  const after = mixPoint(corner, end, 0.45);
  pen.lineTo(before.x, before.y);
  pen.quadraticCurveTo(corner.x, corner.y, after.x, after.y);
  pen.lineTo(end.x, end.y);
}

/** `late` is where the hand was a moment ago: the mouth of a wide sleeve still hangs there. */
export function drawSleeve(pen: Pen, person: Person, body: Skeleton, arm: ArmJoints, late: Point, dim: boolean): void {
  const { girth, upperArm, foreArm } = body.build;
  const { cloth, trim } = person.robe;
  const size = (upperArm + foreArm) / 110;
  const base = dim ? darker(cloth, 0.24) : cloth;
  const paint = across(pen, arm.shoulder.x - 24, arm.shoulder.x + 30, darker(base, 0.2), base, lighter(base, 0.14));
  const way = unit(arm.elbow, arm.hand);
  if (person.armoured) {
    drawTube(
      pen,
      body,
      tubeOf(arm.shoulder, arm.elbow, mixPoint(arm.elbow, arm.hand, 0.5), [11.5 * girth, 11 * girth, 9 * girth]),
      paint,
    );
    // Comes after the cloth because it begins at 0.36 of the forearm while the short sleeve
    // reaches to 0.5: the leather has to cover the sleeve's mouth.
    drawBracer(pen, person, body, arm);
    return;
  }
  const mouth = body.build.sleeve;
  // A level forearm lets the cloth hang furthest, 30 points at an arm length of 110; one that
  // points straight down has no droop.
  const droop = 30 * size * Math.abs(way.x);
  // The mouth trails the hand by part of the way, within limits, so that a fast blow does not tear
  // the sleeve off the arm: a hand 100 points ahead gives 45, cut to 26.
  const lag = {
    x: Math.max(-26, Math.min(26, (late.x - arm.hand.x) * 0.45)),
    y: Math.max(-14, Math.min(18, (late.y - arm.hand.y) * 0.35)),
  };
  const wrist = mixPoint(arm.elbow, arm.hand, 0.93);
  const sleeve = tubeOf(arm.shoulder, arm.elbow, wrist, [12 * girth, (13 + mouth) * 0.52 * girth, mouth * girth], {
    x: lag.x,
    y: droop + lag.y,
  });
  drawTube(pen, body, sleeve, paint);
  const [upper, lower] = [sleeve.upper[2], sleeve.lower[2]];
  // The trim is a band between the mouth's edge and the same curve moved 5 points back toward the
  // elbow. It uses the same `mouthBend` as the tube, so its outer edge falls exactly on the
  // sleeve's.
  const inner = { x: -way.x * 5 * girth, y: -way.y * 5 * girth };
  pen.beginPath();
  pen.moveTo(upper.x, upper.y);
  const [bendX, bendY] = mouthBend(upper, lower, way);
  pen.quadraticCurveTo(bendX, bendY, lower.x, lower.y);
  pen.lineTo(lower.x + inner.x, lower.y + inner.y);
  pen.quadraticCurveTo(bendX + inner.x, bendY + inner.y, upper.x + inner.x, upper.y + inner.y);
  pen.closePath();
  fill(pen, dim ? darker(trim, 0.2) : trim);
  stroke(pen, SEAM, lineOf(body, 0.9));
}

function drawBracer(pen: Pen, person: Person, body: Skeleton, arm: ArmJoints): void {
  const { girth } = body.build;
  const start = mixPoint(arm.elbow, arm.hand, 0.36);
  const middle = mixPoint(arm.elbow, arm.hand, 0.65);
  const end = mixPoint(arm.elbow, arm.hand, 0.94);
  drawTube(pen, body, tubeOf(start, middle, end, [8.5 * girth, 7.5 * girth, 6.5 * girth]), LEATHER, 1.2);
  pen.beginPath();
  pen.moveTo(start.x, start.y);
  pen.lineTo(end.x, end.y);
  stroke(pen, alpha(person.robe.trim, 0.55), 1.6);
}

export function drawHand(
  pen: Pen,
  person: Person,
  body: Skeleton,
  arm: ArmJoints,
  open: boolean,
  fingers = false,
): void {
  const size = body.build.hands;
  const way = unit(arm.elbow, arm.hand);
  const middle = away(arm.hand, way.x * 4 * size, way.y * 4 * size);
  const turn = Math.atan2(way.y, way.x);
  const skin = mix(person.skin, '#C98F6E', 0.12);
  if (open) {
    // A pushing palm stands upright before the wrist.
    oval(pen, middle.x + way.x * 2 * size, middle.y - 4 * size, 4.2 * size, 8.2 * size, 0.12);
  } else {
    oval(pen, middle.x, middle.y, 6.6 * size, 5.6 * size, turn);
  }
  fill(pen, skin);
  stroke(pen, alpha('#4A2E22', 0.85), lineOf(body, 1));
  if (!fingers) return;
  // The finger lines lie side by side across the hand's direction and spread a little: for a hand
  // pointing right, the outer one runs from (1.2, 2.6) to (5.4, 2.86) beside the middle.
  for (const aside of [-2.6, 0, 2.6]) {
    pen.beginPath();
    pen.moveTo(middle.x + way.x * 1.2 - way.y * aside, middle.y + way.y * 1.2 + way.x * aside);
    pen.lineTo(middle.x + way.x * 5.4 - way.y * aside * 1.1, middle.y + way.y * 5.4 + way.x * aside * 1.1);
    stroke(pen, alpha('#7A4A36', 0.8), 0.8);
  }
}

export function drawShoulderPlate(pen: Pen, person: Person, body: Skeleton, arm: ArmJoints): void {
  const { girth } = body.build;
  const way = unit(arm.shoulder, arm.elbow);
  pen.save();
  pen.translate(arm.shoulder.x, arm.shoulder.y);
  // Turns the plate so that its own y axis follows the upper arm. An arm that hangs straight down
  // has an angle of 90 degrees, which leaves no turn.
  pen.rotate(Math.atan2(way.y, way.x) - Math.PI / 2);
  pen.scale(girth, girth * (body.build.upperArm / 56) ** 0.5);
  const { sash, trim } = person.robe;
  // From the lowest plate to the highest, so that each overlaps the one below it like scales.
  for (const [top, width] of [
    [12, 15],
    [3, 16],
    [-7, 15.5],
  ] as const) {
    pen.beginPath();
    pen.moveTo(-width, top);
    pen.quadraticCurveTo(-width, top - 10, 0, top - 11);
    pen.quadraticCurveTo(width, top - 10, width, top);
    pen.quadraticCurveTo(0, top + 9, -width, top);
    fill(pen, across(pen, -16, 16, darker(sash, 0.25), lighter(sash, 0.22), sash));
    stroke(pen, SEAM, lineOf(body, 1.1));
  }
  pen.beginPath();
  pen.moveTo(-14, 13);
  pen.quadraticCurveTo(0, 21, 14, 13);
  stroke(pen, alpha(trim, 0.7), 2);
  pen.restore();
}

export function drawLeg(pen: Pen, person: Person, body: Skeleton, leg: LegJoints, dim: boolean): void {
  const { girth, hands } = body.build;
  const cloth = person.armoured ? darker(person.robe.trim, 0.45) : darker(person.robe.cloth, 0.42);
  drawTube(
    pen,
    body,
    tubeOf(leg.hip, leg.knee, leg.ankle, [13 * girth, 11.5 * girth, 8 * girth]),
    dim ? darker(cloth, 0.3) : cloth,
  );
  const boot = dim ? INK.title : '#3A4549';
  // Armour comes with high boots, from 0.32 of the shin; others begin at 0.58. The boot is painted
  // over the trousers, and the shoe over the boot's lower end.
  const top = mixPoint(leg.knee, leg.ankle, person.armoured ? 0.32 : 0.58);
  const middle = mixPoint(top, leg.ankle, 0.5);
  drawTube(pen, body, tubeOf(top, middle, leg.ankle, [10 * girth, 9 * girth, 7.4 * girth]), boot, 1.2);
  drawShoe(pen, body, leg, boot, hands);
  if (!person.armoured) return;
  const way = unit(top, leg.ankle);
  pen.beginPath();
  pen.moveTo(top.x + way.y * 10 * girth, top.y - way.x * 10 * girth);
  pen.lineTo(top.x - way.y * 10 * girth, top.y + way.x * 10 * girth);
  stroke(pen, person.robe.trim, 4);
}

function drawShoe(pen: Pen, body: Skeleton, leg: LegJoints, colour: string, size: number): void {
  const { ankle, toe } = leg;
  const length = Math.hypot(toe.x - ankle.x, toe.y - ankle.y);
  // The tip's curve adds up to 11 sizes to `long`, so the foot's length is shortened first. A very
  // short foot stops at 0 instead of turning the shoe inside out.
  const long = Math.max(0, length - 5 * size);
  pen.save();
  pen.translate(ankle.x, ankle.y);
  if (Math.abs(toe.x - ankle.x) < 9 * size && toe.y > ankle.y - 9 * size) {
    // Seen from before or behind, the tip hides the rest of the shoe.
    pen.beginPath();
    pen.moveTo(-6.5 * size, -5 * size);
    pen.quadraticCurveTo(-9.5 * size, 8 * size, 0, 8.4 * size);
    pen.quadraticCurveTo(9.5 * size, 8 * size, 6.5 * size, -5 * size);
  } else {
    pen.rotate(Math.atan2(toe.y - ankle.y, toe.x - ankle.x));
    // Turning toward a toe on the left sets the shoe on its head, with the sole at the top.
    // Mirroring its y axis brings the sole down again.
    if (toe.x < ankle.x - 1) pen.scale(1, -1);
    pen.beginPath();
    pen.moveTo(-7 * size, 7 * size);
    pen.quadraticCurveTo(-9 * size, -3 * size, -5 * size, -7 * size);
    pen.lineTo(5 * size, -6 * size);
    pen.quadraticCurveTo(long, -3 * size, long + 7 * size, 1 * size);
    pen.quadraticCurveTo(long + 11 * size, 5 * size, long + 5 * size, 7.4 * size);
  }
  pen.closePath();
  fill(pen, colour);
  stroke(pen, SEAM, lineOf(body, 1.2));
  pen.restore();
}

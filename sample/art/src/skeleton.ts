/** The body behind every drawing: a pose becomes joints in space, and those become points on the picture. */

import { type Build, legLength } from './build';
import type { Arm, Foot, Pose } from './poses';

export interface Point {
  x: number;
  y: number;
}

/** A point on the picture (feet at 0, y downward) that still knows how near to the viewer it is. */
export interface Joint extends Point {
  near: number;
}

/** Right and left; the right hand holds the weapon. */
export type Pair<T> = readonly [right: T, left: T];

export type ArmJoints = Record<'shoulder' | 'elbow' | 'hand', Joint>;
export type LegJoints = Record<'hip' | 'knee' | 'ankle' | 'toe', Joint>;

export interface Skeleton {
  build: Build;
  waist: Joint;
  /** The trunk bends in the middle of the back. */
  middle: Joint;
  neck: Joint;
  chin: Joint;
  arms: Pair<ArmJoints>;
  legs: Pair<LegJoints>;
  /** Where chest, hips and face look, in radians: 0 at the viewer, a quarter turn to the right, half a turn away. */
  chestYaw: number;
  hipYaw: number;
  faceYaw: number;
  /** Turn of the head on the picture. */
  headTilt: number;
  /** From the hand toward the point of the weapon; shorter than 1 when it points at the viewer. */
  weapon: Joint;
}

/** The ground is seen slightly from above: what is nearer stands lower on the picture. */
const LOOK_DOWN = 0.17;
const RADIANS = Math.PI / 180;
/** From the ankle to the tip of the foot. */
const TOES = 19;
/** Legs are never quite straight. */
const REACH = 0.995;

/** A place in the body's own space: forward, up, and toward the right hand. */
type Place = readonly [forward: number, up: number, aside: number];
type Side = 1 | -1;

const add = (a: Place, b: Place, times = 1): Place => [a[0] + b[0] * times, a[1] + b[1] * times, a[2] + b[2] * times];
const both = <T>(make: (side: Side, i: 0 | 1) => T): Pair<T> => [make(1, 0), make(-1, 1)];

/** Directions are given like hands of a clock: 0 hangs down, 90 points forward, 180 up. */
function direction(angle: number, aside = 0): Place {
  const flat = Math.cos(aside * RADIANS);
  return [Math.sin(angle * RADIANS) * flat, -Math.cos(angle * RADIANS) * flat, Math.sin(aside * RADIANS)];
}

/** `ahead` moves the whole figure forward, in leg lengths: where it was a moment ago it stood behind. */
export function skeletonOf(pose: Pose, build: Build, yaw: number, ahead = 0): Skeleton {
  const legs = legLength(build);
  const degrees = yaw + pose.turn;
  const view = degrees * RADIANS;
  const show = projection(view, pose.lift * legs, ahead * legs);

  const ankles = both((side, i) => anklePlace(i ? pose.leftFoot : pose.rightFoot, pose.stance, build, side));
  const waist = settledHips(pose, build, ankles);
  const middle = add(waist, direction(180 - pose.lean), build.trunk * 0.45);
  const neck = add(middle, direction(180 - pose.lean - pose.arch), build.trunk * 0.55);
  const chin = add(neck, direction(180 - (pose.lean + pose.arch + pose.nod) / 2), build.neck);
  const weapon = direction(...pose.blade);
  const right = armPlaces(pose.rightArm, pose.twist, build, middle, neck, 1);
  const left = reachingForShaft(
    armPlaces(pose.leftArm, pose.twist, build, middle, neck, -1),
    right.hand,
    weapon,
    pose,
    build,
  );
  const nod = pose.nod * RADIANS;

  return {
    build,
    waist: show(waist),
    middle: show(middle),
    neck: show(neck),
    chin: show(chin),
    arms: both((_, i) => {
      const arm = i ? left : right;
      return { shoulder: show(arm.shoulder), elbow: show(arm.elbow), hand: show(arm.hand) };
    }),
    legs: both((side, i) => {
      const hip = add(waist, [0, 0, side * build.hipWidth]);
      const { bend, end } = bendLeg(hip, ankles[i], build, side, pose.splay);
      const toe = add(end, direction(90 - (i ? pose.leftFoot : pose.rightFoot)[2], side * 10), TOES * build.hands);
      return { hip: show(hip), knee: show(bend), ankle: show(end), toe: show(toe) };
    }),
    hipYaw: shownYaw(degrees) * RADIANS,
    chestYaw: shownYaw(degrees + pose.twist * 0.25) * RADIANS,
    faceYaw: shownYaw(degrees + pose.look, 0.4) * RADIANS,
    headTilt: Math.atan2(Math.sin(nod) * Math.sin(view), Math.cos(nod)),
    weapon: projection(view, 0, 0)(weapon),
  };
}

function projection(yaw: number, lift: number, ahead: number): (place: Place) => Joint {
  const sin = Math.sin(yaw);
  const cos = Math.cos(yaw);
  return ([forward, up, aside]) => {
    const near = (forward + ahead) * cos + aside * sin;
    return { x: (forward + ahead) * sin - aside * cos, y: -up - lift + near * LOOK_DOWN, near };
  };
}

/** Clothes and face turn less than the limbs do, so that a figure in side view still shows its front. */
function shownYaw(degrees: number, share = 0.6): number {
  const full = ((((degrees + 180) % 360) + 360) % 360) - 180;
  const size = Math.abs(full);
  // Between 80 and 100 degrees the front turns out of sight quickly.
  const quick = (90 - 80 * share) / 10;
  const shown = size < 80 ? size * share : size < 100 ? 90 + (size - 90) * quick : 180 - (180 - size) * share;
  return Math.sign(full) * shown;
}

// ---------------------------------------------------------------- limbs

/** A limb of two bones from its root toward an end; `bulge` is the way its bend points. */
function twoBones(
  root: Place,
  wanted: Place,
  upper: number,
  lower: number,
  bulge: (way: Place) => Place,
): { bend: Place; end: Place } {
  const way = add(wanted, root, -1);
  const far = Math.hypot(...way) || 1;
  const unit: Place = [way[0] / far, way[1] / far, way[2] / far];
  const length = Math.min(far, (upper + lower) * 0.999);
  const along = (length * length + upper ** 2 - lower ** 2) / (2 * length);
  const out = Math.sqrt(Math.max(0, upper ** 2 - along ** 2));
  return { bend: add(add(root, unit, along), bulge(unit), out), end: add(root, unit, length) };
}

function anklePlace([forward, up, toeDown]: Foot, stance: number, build: Build, side: Side): Place {
  // On tiptoe the heel rises by as much as the toes point down.
  const heel = Math.max(0, Math.sin(toeDown * RADIANS)) * TOES * build.hands;
  return [forward * legLength(build), up * legLength(build) + build.ankle + heel, side * build.hipWidth * (1 + stance)];
}

/** Hips sink until both legs reach their feet: a planted foot never slides to meet the body. */
function settledHips(pose: Pose, build: Build, ankles: Pair<Place>): Place {
  const reach = legLength(build) * REACH;
  const forward = pose.hips[0] * legLength(build);
  const aside = pose.sway * legLength(build);
  const highest = both((side, i) => {
    const [ankleForward, ankleUp, ankleAside] = ankles[i];
    const away = Math.hypot(ankleForward - forward, ankleAside - aside - side * build.hipWidth);
    return away < reach ? ankleUp + Math.sqrt(reach * reach - away * away) : Infinity;
  });
  return [forward, Math.min(build.ankle + reach + pose.hips[1] * legLength(build), ...highest), aside];
}

function bendLeg(hip: Place, ankle: Place, build: Build, side: Side, splay: number) {
  const open = splay * RADIANS;
  return twoBones(hip, ankle, build.thigh, build.shin, ([forward, up]) => [
    -up * Math.cos(open),
    forward * Math.cos(open),
    side * Math.sin(open),
  ]);
}

type ArmPlaces = Record<'shoulder' | 'elbow' | 'hand', Place>;

function armPlaces(
  [raise, elbowBend, out]: Arm,
  twist: number,
  build: Build,
  middle: Place,
  neck: Place,
  side: Side,
): ArmPlaces {
  const sin = Math.sin(twist * RADIANS);
  const cos = Math.cos(twist * RADIANS);
  const twisted = ([forward, up, aside]: Place): Place => [
    forward * cos + aside * sin,
    up,
    aside * cos - forward * sin,
  ];
  const root: Place = [neck[0] + (middle[0] - neck[0]) * 0.32, neck[1] + (middle[1] - neck[1]) * 0.32, neck[2]];
  const shoulder = add(root, twisted([0, 0, side * build.shoulderWidth]));
  const elbow = add(shoulder, twisted(direction(raise, side * out)), build.upperArm);
  // A bent elbow brings the hand in front of the body.
  const hand = add(elbow, twisted(direction(raise + elbowBend, side * (out - elbowBend * 0.22))), build.foreArm);
  return { shoulder, elbow, hand };
}

/** The left hand takes hold of the weapon behind the right one. */
function reachingForShaft(arm: ArmPlaces, hold: Place, weapon: Place, { grip, gripAt }: Pose, build: Build): ArmPlaces {
  if (grip === 0) return arm;
  const shaft = add(hold, weapon, -build.foreArm * gripAt);
  const wanted = add(arm.hand, add(shaft, arm.hand, -1), grip);
  const { bend, end } = twoBones(arm.shoulder, wanted, build.upperArm, build.foreArm, ([forward, up]) => [
    up,
    -forward,
    0,
  ]);
  return { shoulder: arm.shoulder, elbow: bend, hand: end };
}

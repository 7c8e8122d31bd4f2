/** Poses as plain numbers, and the way from one to the next. */

import type { Weapon } from './person';

/**
 * Angles are degrees on a clock beside the body: 0 hangs down, 90 points forward, 180 up, -90 back.
 * Distances are leg lengths, so that one pose serves tall and small figures.
 */
export type Arm = readonly [raise: number, elbow: number, aside: number];
export type Foot = readonly [forward: number, up: number, toeDown: number];

export interface Pose {
  /** Hips against a straight stand above the middle of the feet. */
  hips: readonly [forward: number, up: number];
  /** The whole figure above the ground. */
  lift: number;
  /** Weight toward the weapon hand. */
  sway: number;
  /** Trunk forward, then the upper back against it, then the head against the vertical. */
  lean: number;
  arch: number;
  nod: number;
  /** Whole body, shoulders against hips, and head against body, about the vertical. */
  turn: number;
  twist: number;
  look: number;
  rightArm: Arm;
  leftArm: Arm;
  rightFoot: Foot;
  leftFoot: Foot;
  /** Feet further apart sideways; knees outward in degrees. */
  stance: number;
  splay: number;
  blade: readonly [angle: number, aside: number];
  /** 1: the left hand holds on as well, so many forearms behind the right one. */
  grip: number;
  gripAt: number;
}

const STANDING: Pose = {
  hips: [0, -0.02],
  lift: 0,
  sway: 0,
  lean: 2,
  arch: -2,
  nod: 0,
  turn: 0,
  twist: 0,
  look: 0,
  rightArm: [6, 22, 14],
  leftArm: [4, 24, 14],
  rightFoot: [-0.13, 0, 0],
  leftFoot: [0.13, 0, 0],
  stance: 0.15,
  splay: 8,
  blade: [40, 12],
  grip: 0,
  gripAt: 0.95,
};

/** How each weapon is carried at rest; every action starts and ends here. */
const CARRIED: Record<Weapon, Partial<Pose>> = {
  sword: { rightArm: [2, 30, 16], blade: [52, 14] },
  sabre: { rightArm: [4, 34, 18], blade: [58, 12] },
  // Over the shoulder: upright it would cross the face in half of the views.
  spear: { rightArm: [22, 96, 14], blade: [250, 4] },
  fan: { rightArm: [18, 104, 8], blade: [158, 12] },
  flute: { rightArm: [22, 88, 10], blade: [128, -18], leftArm: [-14, 34, 10] },
  none: { rightArm: [8, 40, 10], leftArm: [12, 44, 10] },
};

/** At ease: the sword rests on the shoulder, the flute is played. */
const RELAXED: Record<Weapon, Partial<Pose>> = {
  sword: { rightArm: [30, 96, 14], blade: [214, 10], leftArm: [-24, 98, 34] },
  sabre: { rightArm: [24, 104, 16], blade: [222, 10], leftArm: [-24, 98, 34] },
  spear: { rightArm: [24, 100, 16], leftArm: [-24, 98, 34], blade: [252, 4] },
  fan: { rightArm: [20, 112, 8], blade: [150, 16], leftArm: [-34, 40, 6] },
  flute: { rightArm: [40, 106, 52], leftArm: [52, 108, 0], blade: [90, 86] },
  none: { rightArm: [-34, 44, 4], leftArm: [-34, 44, 4] },
};

export function relaxed(weapon: Weapon): Pose {
  return { ...STANDING, ...RELAXED[weapon] };
}

export function carried(weapon: Weapon): Pose {
  return { ...STANDING, ...CARRIED[weapon] };
}

/** For portraits: arms a little away from the body, so that sleeves and weapon show. */
const POSED: Record<Weapon, Partial<Pose>> = {
  sword: { rightArm: [4, 30, 28], leftArm: [10, 74, 24], blade: [18, 34] },
  sabre: { rightArm: [4, 26, 28], leftArm: [6, 40, 24], blade: [18, 32] },
  spear: { rightArm: [24, 70, 40], leftArm: [10, 66, 24], blade: [178, 6] },
  fan: { rightArm: [24, 112, 14], leftArm: [8, 60, 24], blade: [170, 14] },
  flute: { rightArm: [18, 96, 12], leftArm: [14, 90, 18], blade: [96, 76], grip: 1, gripAt: 0.6 },
  // Fist in palm, the greeting of the rivers and lakes.
  none: { rightArm: [12, 100, 7], leftArm: [12, 100, 7], blade: [90, 90], grip: 1, gripAt: 0.2 },
};

export function posed(weapon: Weapon): Pose {
  return { ...STANDING, rightFoot: [-0.04, 0, 0], leftFoot: [0.08, 0, 0], ...POSED[weapon] };
}

type Numbers = number | readonly number[];

/** The pose at `share` of the way between two others. */
export function between(from: Pose, to: Pose, share: number): Pose {
  const result: Record<string, Numbers> = {};
  for (const part of Object.keys(from) as (keyof Pose)[]) result[part] = mixed(from[part], to[part], share);
  return result as unknown as Pose;
}

function mixed(from: Numbers, to: Numbers, share: number): Numbers {
  if (typeof from === 'number') return from + ((to as number) - from) * share;
  return from.map((value, i) => value + (((to as readonly number[])[i] as number) - value) * share);
}

/** `strike` gathers speed, `settle` loses it, `glide` does both. */
export type Pace = 'glide' | 'strike' | 'settle' | 'even';

const PACES: Record<Pace, (share: number) => number> = {
  glide: (t) => t * t * (3 - 2 * t),
  strike: (t) => t * t,
  settle: (t) => 1 - (1 - t) * (1 - t),
  even: (t) => t,
};

export interface Key {
  /** Moment between 0 and 1. */
  at: number;
  /** What differs from the carried pose. */
  pose: Partial<Pose>;
  /** How the body moves toward this key. */
  pace?: Pace;
}

/** The pose of a chain of keys at a moment between 0 and 1. */
export function poseOfKeys(keys: readonly Key[], weapon: Weapon, moment: number): Pose {
  const base = carried(weapon);
  // Only a spear is long enough for both hands.
  const full = ({ pose }: Key): Pose => ({ ...base, ...pose, grip: weapon === 'spear' ? (pose.grip ?? 0) : 0 });
  const next = keys.findIndex((key) => key.at >= moment);
  if (next === 0) return full(keys[0] as Key);
  if (next < 0) return full(keys[keys.length - 1] as Key);
  const from = keys[next - 1] as Key;
  const to = keys[next] as Key;
  const share = PACES[to.pace ?? 'glide']((moment - from.at) / (to.at - from.at));
  const [start, end] = [full(from), full(to)];
  const pose = between(start, end, share);
  return {
    ...pose,
    rightFoot: stepped(pose.rightFoot, start.rightFoot, end.rightFoot, share),
    leftFoot: stepped(pose.leftFoot, start.leftFoot, end.leftFoot, share),
  };
}

/** A foot that changes its place is lifted on the way, never dragged. */
function stepped(foot: Foot, start: Foot, end: Foot, share: number): Foot {
  const way = Math.abs(end[0] - start[0]);
  return way < 0.01 ? foot : [foot[0], foot[1] + Math.sin(Math.PI * share) * Math.min(0.12, way * 0.5), foot[2]];
}

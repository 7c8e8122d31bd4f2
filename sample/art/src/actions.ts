/** What people do, and the one call that draws them doing it. */

import { type Build, buildOf, legLength, SMALL } from './build';
import type { Pen } from './canvas';
import type { Motion } from './cloth';
import type { Mood } from './face';
import { drawPerson, type WeaponPlace } from './figure';
import { drawGroundShadow, drawStars, drawTrail } from './flourishes';
import { gaitPose, RUN, travelOf, WALK } from './gait';
import * as moves from './moves';
import { type Person, personOf, type Weapon } from './person';
import { carried, type Key, type Pose, poseOfKeys, relaxed } from './poses';
import { type Skeleton, skeletonOf } from './skeleton';

export interface Action {
  seconds: number;
  loops: boolean;
  /** Ground the engine should cover while the action runs once, in leg lengths. */
  travel: number;
  /** Pulls cloth and hair back as if the figure covered this ground as well. */
  wind?: (moment: number) => number;
  weaponPlace?: WeaponPlace;
  palms?: boolean;
  mood?: (moment: number) => Mood;
  /** When the blow falls: the air behind the weapon lights up and the mouth opens. */
  blow?: readonly [from: number, to: number];
  /** Stars round the head. */
  stars?: boolean;
  pose: (moment: number, weapon: Weapon) => Pose;
}

const TURN = Math.PI * 2;

/** A chain of poses played once. */
function once(seconds: number, keys: readonly Key[], more: Partial<Action> = {}): Action {
  return { seconds, loops: false, travel: 0, pose: (moment, weapon) => poseOfKeys(keys, weapon, moment), ...more };
}

/** Even someone who stands still has the wind in his clothes. */
const breeze = (moment: number) => 0.7 + 0.7 * Math.sin(moment * TURN);

/** A pose that breathes or sways; `wave` runs from -1 to 1 and back. */
function swaying(
  seconds: number,
  pose: (base: Pose, wave: number, late: number) => Partial<Pose>,
  more: Partial<Action> = {},
  start: (weapon: Weapon) => Pose = carried,
): Action {
  return {
    seconds,
    loops: true,
    travel: 0,
    wind: breeze,
    pose: (moment, weapon) => {
      const base = start(weapon);
      return { ...base, ...pose(base, Math.sin(moment * TURN), Math.sin(moment * TURN - 0.9)) };
    },
    ...more,
  };
}

const moved = (arm: Pose['rightArm'], raise: number, elbow = 0): Pose['rightArm'] => [
  arm[0] + raise,
  arm[1] + elbow,
  arm[2],
];

/** The salute of one hand in the other, before the chest. */
function folded(seconds: number, lean: number): Action {
  return swaying(
    seconds,
    (_base, wave, late) => ({
      lean: lean + late,
      nod: 4 + 2 * wave,
      rightArm: [44 + wave, 74 + 2 * late, 8],
      leftArm: [46 + wave, 72 + 2 * late, 8],
    }),
    { weaponPlace: 'back' },
  );
}

const pain = (): Mood => 'pain';

export const ACTIONS = {
  stand: swaying(16 / 12, (base, wave, late) => ({
    hips: [0, -0.04 + 0.018 * wave],
    lean: 2 + 1.5 * late,
    arch: -2 + 3 * wave,
    nod: 1.5 * late,
    rightArm: moved(base.rightArm, 3 * late, 5 * wave),
    leftArm: moved(base.leftArm, 3 * late, 5 * wave),
    blade: [base.blade[0] + 4 * late, base.blade[1]],
  })),
  relax: swaying(
    1.5,
    (base, wave, late) => ({
      ...base,
      hips: [-0.02, -0.03 + 0.01 * wave],
      sway: 0.04 * late,
      lean: -1 + late,
      arch: 2 * wave,
      nod: 2 * late,
      turn: -26,
      look: 10 * wave,
      rightFoot: [-0.05, 0, 0],
      leftFoot: [0.2, 0, 0],
      rightArm: moved(base.rightArm, 2 * late, 4 * wave),
      leftArm: moved(base.leftArm, 2 * late, 3 * wave),
      blade: [base.blade[0] + 5 * late, base.blade[1]],
    }),
    {},
    relaxed,
  ),
  walk: {
    seconds: 10 / 12,
    loops: true,
    travel: travelOf(WALK),
    pose: (moment, weapon) => gaitPose(WALK, weapon, moment),
  },
  run: { seconds: 8 / 12, loops: true, travel: travelOf(RUN), pose: (moment, weapon) => gaitPose(RUN, weapon, moment) },
  att1: once(1, moves.SLASH, { blow: [0.4, 0.7] }),
  att2: once(0.92, moves.THRUST, { blow: [0.36, 0.66] }),
  att3: once(1.08, moves.SPIN, { blow: [0.3, 0.7] }),
  att4: once(1.17, moves.LEAP, { blow: [0.45, 0.75] }),
  att5: once(1, moves.PALMS, { blow: [0.38, 0.74], weaponPlace: 'back', palms: true }),
  att14: once(1.08, moves.DRAW_AND_SWEEP, { blow: [0.42, 0.7] }),
  hit1: once(0.42, moves.HIT_HEAD, { mood: pain }),
  hit2: once(0.5, moves.HIT_BELLY, { mood: pain }),
  hit3: once(0.5, moves.HIT_SPUN, { mood: pain }),
  dead: once(1.08, moves.FALL, { mood: (moment) => (moment < 0.6 ? 'pain' : 'asleep') }),
  win: once(1.33, moves.TRIUMPH, { blow: [0.28, 0.6] }),
  xuanyun: swaying(
    16 / 12,
    (base, wave, late) => ({
      hips: [0.03 * wave, -0.12 + 0.02 * late],
      sway: 0.05 * late,
      lean: 8 + 9 * wave,
      arch: 8,
      nod: 16 + 12 * late,
      twist: 8 * late,
      rightArm: [14 + 8 * late, 14, 14],
      leftArm: [20 + 8 * wave, 16, 14],
      blade: [base.blade[0] * 0.4, 10],
    }),
    { mood: () => 'dazed', stars: true },
  ),
  rest: swaying(
    16 / 12,
    (_base, wave, late) => ({
      hips: [-0.1, -0.88],
      lean: 1 + late,
      arch: -2 + 2 * wave,
      nod: 4 + late,
      turn: -38,
      rightArm: [28, 40 + wave, 26],
      leftArm: [28, 40 + wave, 26],
      rightFoot: [0.16, 0, 0],
      leftFoot: [0.2, 0, 0],
      stance: -1.6,
      splay: 78,
    }),
    { mood: () => 'asleep', weaponPlace: 'lap' },
  ),
  fly1: once(1, moves.FLIGHT, { wind: () => 4 }),
  pkstand: swaying(8 / 12, (base, wave, late) => ({
    hips: [0.03, -0.14 + 0.035 * wave],
    lean: 10 + late,
    nod: -4,
    twist: -8,
    rightArm: [base.rightArm[0] + 14, 62 + 4 * late, 12],
    leftArm: [52 + 4 * late, 62, 10],
    rightFoot: [-0.24, 0, 14],
    leftFoot: [0.22, 0, 0],
  })),
  pkwave: swaying(8 / 12, (_base, wave, late) => ({
    hips: [0, -0.05 + 0.02 * late],
    lean: -2,
    arch: -4,
    nod: -4,
    leftArm: [112 + 6 * late, 48 + 30 * wave, 14],
  })),
  // Sworn brothers and their guests stand with folded hands, and drink.
  jieyidj1: folded(18 / 12, 0),
  jieyidj2: folded(16 / 12, 5),
  jieyijj1: once(1.5, moves.TOAST, { weaponPlace: 'back' }),
  jieyijj2: once(1.3, moves.TOAST, { weaponPlace: 'back' }),
  pkjump: once(0.75, moves.HURDLE, { wind: () => 2.4 }),
  pkdead: once(1, moves.TRIP, { mood: (moment) => (moment < 0.6 ? 'pain' : 'asleep') }),
} satisfies Record<string, Action>;

export type ActionName = keyof typeof ACTIONS;

/** Map directions; the other three are these mirrored. */
export type Way = 0 | 1 | 2 | 3 | 4;
const YAWS: Record<Way, number> = { 0: 180, 1: 138, 2: 66, 3: 40, 4: 0 };

/** Cloth shows where the body was one to three of these moments ago. */
const LATE_SECONDS = 0.055;

export interface FigureOrder {
  id: string;
  action: ActionName;
  /** From 0 to 1. */
  progress: number;
  /** 0 up, 1 up and right, 2 right, 3 down and right, 4 down. */
  way?: Way;
  /** Points from the feet to the top of the hair when standing. */
  height: number;
  /** What the game knows about this person better than chance. */
  known?: Partial<Person>;
  /** The picture will be shown mirrored: the collar is drawn so that it ends up the right way round. */
  mirrored?: boolean;
  shadow?: boolean;
}

/** Draws one moment of an action with the feet at the origin. */
export function drawFigure(pen: Pen, order: FigureOrder): void {
  const action: Action = ACTIONS[order.action];
  const person = personOf(order.id, order.known);
  const build = buildOf(person, SMALL);
  const motion = motionOf(action, person, order.progress, build, YAWS[order.way ?? 2]);
  const body = motion[0];
  const scale = order.height / build.height;
  const weaponPlace = action.weaponPlace ?? 'hand';
  const [from, to] = action.blow ?? [Infinity, Infinity];
  const striking = order.progress >= from && order.progress <= to;
  pen.save();
  pen.scale(scale, scale);
  if (order.shadow !== false)
    drawGroundShadow(pen, (body.waist.x + body.neck.x) / 2, 62, Math.max(0.4, 1 + (body.legs[0].ankle.y + 10) / 200));
  if (striking && weaponPlace === 'hand') drawTrail(pen, person, motion);
  drawPerson(pen, person, motion, {
    mood: striking ? 'shout' : (action.mood?.(order.progress) ?? 'calm'),
    weaponPlace,
    palms: action.palms ?? false,
    detailed: false,
    mirrored: order.mirrored ?? false,
  });
  if (action.stars) drawStars(pen, body, order.progress);
  pen.restore();
}

/** Points a figure in side view moves on while the action runs once. */
export function groundCovered(action: ActionName, height: number): number {
  const across = Math.sin((YAWS[2] * Math.PI) / 180);
  return ACTIONS[action].travel * across * legLength(SMALL) * (height / SMALL.height);
}

function motionOf(action: Action, person: Person, progress: number, build: Build, yaw: number): Motion {
  const speed = action.travel + (action.wind?.(progress) ?? 0);
  const before = (steps: number): Skeleton => {
    const passed = (steps * LATE_SECONDS) / action.seconds;
    const moment = progress - passed;
    const then = action.loops ? moment - Math.floor(moment) : Math.max(0, moment);
    return skeletonOf(action.pose(then, person.weapon), build, yaw, -passed * speed);
  };
  return [before(0), before(1), before(2), before(3)];
}

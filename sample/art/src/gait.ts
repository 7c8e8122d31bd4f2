/** Walking and running. */

import type { Weapon } from './person';
import { type Arm, carried, type Foot, type Pose } from './poses';

export interface Gait {
  /** Ground covered by one step of a planted foot. */
  step: number;
  /** Share of the time a foot stands. */
  planted: number;
  lift: number;
  lean: number;
  bounce: number;
  crouch: number;
  armSwing: number;
  elbow: number;
}

export const WALK: Gait = {
  step: 0.72,
  planted: 0.58,
  lift: 0.12,
  lean: 5,
  bounce: 0.022,
  crouch: -0.05,
  armSwing: 26,
  elbow: 24,
};
export const RUN: Gait = {
  step: 0.86,
  planted: 0.38,
  lift: 0.34,
  lean: 17,
  bounce: 0.06,
  crouch: -0.12,
  armSwing: 46,
  elbow: 78,
};

/** Ground covered in one cycle, in leg lengths: a planted foot moves back exactly as fast as the body moves on. */
export const travelOf = (gait: Gait) => gait.step / gait.planted;

export function gaitPose(gait: Gait, weapon: Weapon, moment: number): Pose {
  const base = carried(weapon);
  const swing = Math.cos(moment * Math.PI * 2);
  const hop = Math.cos(moment * Math.PI * 4 - (gait.planted < 0.5 ? 0.6 : 0.9));
  const holding = weapon === 'none' ? 1 : weapon === 'sword' || weapon === 'sabre' ? 0.6 : 0.25;
  return {
    ...base,
    hips: [0, gait.crouch - gait.bounce * hop],
    lift: 0,
    lean: gait.lean,
    nod: gait.lean * 0.3,
    twist: -10 * swing,
    sway: 0.02 * Math.sin(moment * Math.PI * 2),
    rightArm: swungArm(base.rightArm, -swing * gait.armSwing * holding, gait.elbow * holding),
    leftArm: [swing * gait.armSwing, gait.elbow, 10],
    rightFoot: stridingFoot(gait, moment),
    leftFoot: stridingFoot(gait, moment + 0.5),
    stance: -0.3,
    splay: 4,
    blade: [base.blade[0] - swing * gait.armSwing * holding * 0.5, base.blade[1]],
  };
}

function swungArm(arm: Arm, swing: number, elbow: number): Arm {
  return [arm[0] + swing, Math.max(arm[1], elbow), arm[2]];
}

function stridingFoot(gait: Gait, moment: number): Foot {
  const phase = moment - Math.floor(moment);
  if (phase < gait.planted) {
    const done = phase / gait.planted;
    return [gait.step * (0.5 - done), 0, done > 0.8 ? (done - 0.8) * 120 : done < 0.12 ? (done - 0.12) * 160 : 0];
  }
  const done = (phase - gait.planted) / (1 - gait.planted);
  const up = Math.sin(Math.PI * done) * gait.lift * (1.2 - 0.5 * done);
  return [gait.step * swung(done, (1 - gait.planted) / gait.planted), up, 62 * (1 - done) ** 1.4 - 20 * done];
}

/** From -0.5 to 0.5; leaves and meets the ground as fast as the ground passes by, so that no foot scrapes. */
function swung(done: number, ground: number): number {
  const ease = done * done * (3 - 2 * done);
  return ease - 0.5 - ground * (done * (1 - done) ** 2 - done * done * (1 - done));
}

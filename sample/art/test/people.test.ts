import { expect, test } from 'vitest';
import { ACTIONS, type Action, type ActionName } from '../src/actions';
import { SMALL } from '../src/build';
import type { Weapon } from '../src/person';
import { skeletonOf } from '../src/skeleton';

const WEAPONS: Weapon[] = ['sword', 'sabre', 'spear', 'fan', 'flute', 'none'];
const STEPS = 96;

/** The body in side view, moved on as the engine moves it. */
function momentOf(action: Action, weapon: Weapon, moment: number) {
  const pose = action.pose(moment, weapon);
  const body = skeletonOf(pose, SMALL, 90, moment * action.travel);
  return {
    turn: pose.turn,
    feet: [pose.rightFoot, pose.leftFoot].map(([, up], i) => ({
      planted: up < 0.001 && pose.lift < 0.001,
      x: body.legs[i as 0 | 1].ankle.x,
    })),
  };
}

test.each(Object.keys(ACTIONS) as ActionName[])('%s: a planted foot stays where it stands', (name) => {
  for (const weapon of WEAPONS) {
    for (let step = 1; step <= STEPS; step++) {
      const before = momentOf(ACTIONS[name], weapon, (step - 1) / STEPS);
      const now = momentOf(ACTIONS[name], weapon, step / STEPS);
      if (before.turn !== now.turn) continue;
      now.feet.forEach((foot, i) => {
        const last = before.feet[i];
        if (foot.planted && last?.planted) expect(Math.abs(foot.x - last.x), `${weapon}, step ${step}`).toBeLessThan(1);
      });
    }
  }
});

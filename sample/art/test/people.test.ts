/*
 * Guards two things that go wrong unnoticed when poses or clothes change: feet that slide over the
 * ground, and heads cut off by the frame of a portrait. The first is reckoned from the skeleton
 * alone, by comparing neighbouring moments of an action; the second paints portraits and looks for
 * colour along the edges.
 */
import { beforeAll, expect, test } from 'vitest';
import { prepareDrawing } from '../../assets/drawing';
import { ACTIONS, type Action, type ActionName } from '../src/actions';
import { SMALL } from '../src/build';
import { at, paint, penOf } from '../src/canvas';
import { CAST } from '../src/cast';
import { COMPANIONS } from '../src/companions';
import { FOES } from '../src/foes';
import { HEROES } from '../src/heroes';
import type { Weapon } from '../src/person';
import { bust } from '../src/portraits';
import { skeletonOf } from '../src/skeleton';

beforeAll(prepareDrawing);

const WEAPONS: Weapon[] = ['sword', 'sabre', 'spear', 'fan', 'flute', 'none'];
/**
 * Step 96 is moment 1, so an action is checked from its start to its very end.
 */
const STEPS = 96;

/** The body in side view, moved on as the engine moves it. */
function momentOf(action: Action, weapon: Weapon, moment: number) {
  // The body moves on by its share of the travel, so a standing foot must move back in the pose by
  // as much to keep its x.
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
      // When the figure turns between two steps, the x of its feet cannot be compared.
      if (before.turn !== now.turn) continue;
      now.feet.forEach((foot, i) => {
        const last = before.feet[i];
        // A foot that is just lifting or landing is left out, as it has to be down at both
        // moments.
        if (foot.planted && last?.planted) expect(Math.abs(foot.x - last.x), `${weapon}, step ${step}`).toBeLessThan(1);
      });
    }
  }
});

test('hats and hair stay inside the picture, however high the face and whatever is worn', () => {
  const size = 132;
  const chin = 102;
  /** What is carried on the back may go on beyond the frame. */
  const known = { load: undefined, weapon: 'none', ownBlade: undefined, cloak: false } as const;
  const cut = Object.keys({ ...HEROES, ...COMPANIONS, ...FOES, ...CAST }).filter((id) => {
    const picture = paint(size, size, 1, (pen) =>
      at(pen, size / 2, chin, () => bust(pen, { id, known }, 1.135, { up: chin, aside: size / 2 })),
    );
    // Untouched pixels are zero in all four bytes, so any other value means that something was
    // drawn there.
    const read = (x: number, y: number, width: number, height: number) =>
      penOf(picture)
        .getImageData(x, y, width, height)
        .data.some((value) => value > 0);
    // The sides are read only down to row 71, 30 above the chin; what lies lower may touch them.
    const brim = chin - 30;
    return read(0, 0, size, 1) || read(0, 0, 1, brim) || read(size - 1, 0, 1, brim);
  });
  expect(cut).toEqual([]);
});

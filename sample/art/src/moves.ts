/** The blows, falls and leaps, as chains of key poses. Moments run from 0 to 1. */

import type { Key, Pose } from './poses';

/**
 * Both feet are kept together as one unit, so a key can spread a whole footing in one go. Because
 * each constant below is a literal of this type, the compiler rejects other fields in it, and
 * spreading one can change nothing but the feet.
 */
type Stance = Pick<Pose, 'rightFoot' | 'leftFoot'>;

/**
 * The wind-up footing, with the feet 0.5 apart, from -0.3 to 0.2. The right foot has the same
 * place here as in LUNGE and DEEP_LUNGE, so going from this to either of them moves only the left
 * foot forward. A new place for the right foot must go into all three, or it will slide during the
 * blow.
 */
const COILED: Stance = { rightFoot: [-0.3, 0, 0], leftFoot: [0.2, 0, 0] };
/**
 * The left foot lands 0.32 ahead of where COILED has it, which widens the stance to 0.82. The
 * right foot stays in place and only its third number changes, from 0 to 20.
 */
const LUNGE: Stance = { rightFoot: [-0.3, 0, 20], leftFoot: [0.52, 0, 0] };
/**
 * Reaches 0.1 further than LUNGE, for the thrust, whose hips also go further forward: 0.34 at
 * most, against 0.22 in the slash.
 */
const DEEP_LUNGE: Stance = { rightFoot: [-0.3, 0, 26], leftFoot: [0.62, 0, 0] };
/**
 * Used only for the landing of LEAP. Its two keys there share it, so the feet stay planted while
 * the body sinks a little more.
 */
const KNEELING: Stance = { rightFoot: [-0.34, 0, 34], leftFoot: [0.46, 0, 0] };

/**
 * The key at 0.34 repeats the wind-up at 0.26 with slightly larger values, so the figure still
 * creeps back before the blow. Then the first number of `blade` drops from 246 to 72 within 0.12
 * of the move, and the pose at 0.72 nearly holds the end of the swing. The keys must stay in
 * rising order of `at`. `grip` is 1 in the five keys between the empty first and last poses, so a
 * key added among them needs it too.
 */
export const SLASH: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.26,
    pose: {
      hips: [-0.08, -0.1],
      lean: -10,
      arch: -6,
      nod: -4,
      twist: -32,
      rightArm: [196, 46, 10],
      leftArm: [72, 30, 14],
      blade: [236, 8],
      grip: 1,
      ...COILED,
    },
  },
  {
    at: 0.34,
    pose: {
      hips: [-0.1, -0.12],
      lean: -12,
      arch: -6,
      nod: -4,
      twist: -36,
      rightArm: [200, 50, 10],
      leftArm: [74, 26, 14],
      blade: [246, 8],
      grip: 1,
      ...COILED,
    },
  },
  {
    at: 0.46,
    pace: 'strike',
    pose: {
      hips: [0.2, -0.2],
      lean: 24,
      arch: 10,
      nod: 4,
      twist: 28,
      rightArm: [78, 8, 6],
      leftArm: [-46, 34, 24],
      blade: [72, 0],
      grip: 1,
      ...LUNGE,
    },
  },
  {
    at: 0.56,
    pace: 'settle',
    pose: {
      hips: [0.22, -0.24],
      lean: 30,
      arch: 12,
      nod: 4,
      twist: 36,
      rightArm: [42, 10, -6],
      leftArm: [-56, 34, 26],
      blade: [22, -8],
      grip: 1,
      ...LUNGE,
    },
  },
  {
    at: 0.72,
    pose: {
      hips: [0.2, -0.22],
      lean: 26,
      arch: 10,
      nod: 4,
      twist: 32,
      rightArm: [40, 12, -4],
      leftArm: [-50, 34, 24],
      blade: [20, -6],
      grip: 1,
      ...LUNGE,
    },
  },
  { at: 1, pose: {} },
];

/**
 * The blade hardly turns here: its first number goes from 94 to 90 and stays there. The reach
 * comes from the right arm, whose second number falls from 118 to 2, and from the hips, which
 * travel from -0.14 to 0.3 between the same two keys. Altering the arm without the blade would
 * spoil the straight line of the stab.
 */
export const THRUST: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.3,
    pose: {
      hips: [-0.14, -0.16],
      lean: -6,
      twist: -38,
      rightArm: [-46, 118, 10],
      leftArm: [84, 12, 8],
      blade: [94, 0],
      grip: 1,
      ...COILED,
    },
  },
  {
    at: 0.42,
    pace: 'strike',
    pose: {
      hips: [0.3, -0.26],
      lean: 18,
      arch: 4,
      twist: 34,
      rightArm: [88, 2, 0],
      leftArm: [-78, 10, 20],
      blade: [90, 0],
      grip: 1,
      ...DEEP_LUNGE,
    },
  },
  {
    at: 0.62,
    pace: 'settle',
    pose: {
      hips: [0.34, -0.28],
      lean: 21,
      arch: 4,
      twist: 38,
      rightArm: [89, 0, 0],
      leftArm: [-84, 6, 20],
      blade: [90, 0],
      grip: 1,
      ...DEEP_LUNGE,
    },
  },
  { at: 1, pose: {} },
];

/**
 * `turn` first goes back to -56, then through 130 and 350 to 360. The last key keeps 360 where
 * other moves end in an empty pose; without it the end would no longer name the full turn that the
 * keys before it have built up. `lift` is set only at 0.44, in the middle of the spin, together
 * with a raised left foot.
 */
export const SPIN: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.2,
    pose: {
      hips: [0, -0.24],
      lean: 14,
      turn: -56,
      twist: -20,
      rightArm: [60, 40, -20],
      leftArm: [40, 40, 20],
      blade: [70, -40],
    },
  },
  {
    at: 0.44,
    pace: 'strike',
    pose: {
      hips: [0, -0.06],
      lift: 0.16,
      lean: 4,
      turn: 130,
      rightArm: [86, 4, 66],
      leftArm: [84, 4, 66],
      blade: [90, 66],
      leftFoot: [0.12, 0.16, 30],
    },
  },
  {
    at: 0.66,
    pace: 'settle',
    pose: {
      hips: [0.06, -0.26],
      lean: 16,
      turn: 350,
      twist: 10,
      rightArm: [84, 4, 30],
      leftArm: [-60, 10, 40],
      blade: [88, 24],
      leftFoot: [0.36, 0, 0],
      rightFoot: [-0.3, 0, 16],
    },
  },
  {
    at: 0.78,
    pose: {
      hips: [0.06, -0.24],
      lean: 14,
      turn: 360,
      twist: 18,
      rightArm: [78, 6, 20],
      leftArm: [-60, 14, 40],
      blade: [80, 12],
      leftFoot: [0.36, 0, 0],
      rightFoot: [-0.3, 0, 16],
    },
  },
  { at: 1, pose: { turn: 360 } },
];

/**
 * A crouch with the hips at -0.36 comes before the jump. `lift` is 0.66 at 0.4 and 0.68 at 0.5, so
 * the figure hangs near the top while the blade goes back from 240 to 252. The key at 0.62 leaves
 * `lift` out and drops the hips to -0.4: landing and blow are one key, and the blade covers 190 in
 * 0.12 of the move.
 */
export const LEAP: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.16,
    pose: { hips: [0, -0.36], lean: 26, nod: -8, rightArm: [-44, 24, 14], leftArm: [-44, 24, 14], blade: [20, 0] },
  },
  {
    at: 0.4,
    pace: 'settle',
    pose: {
      lift: 0.66,
      hips: [0, -0.04],
      lean: -10,
      arch: -12,
      nod: 6,
      rightArm: [188, 52, 8],
      leftArm: [170, 50, 6],
      blade: [240, 0],
      grip: 1,
      rightFoot: [-0.36, 0.3, 60],
      leftFoot: [0.2, 0.36, 20],
    },
  },
  {
    at: 0.5,
    pose: {
      lift: 0.68,
      hips: [0.02, -0.04],
      lean: -14,
      arch: -14,
      nod: 8,
      rightArm: [196, 56, 8],
      leftArm: [176, 54, 6],
      blade: [252, 0],
      grip: 1,
      rightFoot: [-0.4, 0.34, 60],
      leftFoot: [0.24, 0.38, 20],
    },
  },
  {
    at: 0.62,
    pace: 'strike',
    pose: {
      hips: [0.12, -0.4],
      lean: 32,
      arch: 12,
      nod: -4,
      rightArm: [68, 6, 0],
      leftArm: [66, 16, 0],
      blade: [62, 0],
      grip: 1,
      ...KNEELING,
    },
  },
  {
    at: 0.78,
    pace: 'settle',
    pose: {
      hips: [0.12, -0.42],
      lean: 34,
      arch: 14,
      nod: -4,
      rightArm: [60, 8, 0],
      leftArm: [58, 18, 0],
      blade: [50, 0],
      grip: 1,
      ...KNEELING,
    },
  },
  { at: 1, pose: {} },
];

/**
 * The first and last keys spell out the same raised arms instead of an empty pose, so the move
 * ends as it began; change the two together. No key sets `blade` or `grip`. Both arms strike at
 * once, their second number falling from 128 to 2 between 0.3 and 0.42.
 */
export const PALMS: readonly Key[] = [
  { at: 0, pose: { rightArm: [8, 40, 10], leftArm: [12, 44, 10] } },
  {
    at: 0.3,
    pose: { hips: [-0.12, -0.22], lean: -6, nod: 2, rightArm: [-54, 128, 16], leftArm: [-50, 128, 16], ...COILED },
  },
  {
    at: 0.42,
    pace: 'strike',
    pose: { hips: [0.22, -0.26], lean: 16, arch: 4, rightArm: [90, 2, -4], leftArm: [94, 2, -6], ...LUNGE },
  },
  {
    at: 0.7,
    pace: 'settle',
    pose: { hips: [0.26, -0.28], lean: 20, arch: 4, rightArm: [90, 0, -4], leftArm: [94, 0, -6], ...LUNGE },
  },
  { at: 1, pose: { rightArm: [8, 40, 10], leftArm: [12, 44, 10] } },
];

/**
 * The blade swings the opposite way from SLASH: its first number climbs from -72 to 80 in the
 * strike, then on to 130 and 136. The body rises with it, the hips going from -0.3 to -0.16 and
 * `lean` from 20 to -3. Those directions belong together when a key is adjusted.
 */
export const DRAW_AND_SWEEP: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.26,
    pose: {
      hips: [-0.06, -0.28],
      lean: 18,
      arch: 6,
      nod: -8,
      twist: 30,
      rightArm: [26, 44, -18],
      leftArm: [10, 70, 6],
      blade: [-64, 14],
      ...COILED,
    },
  },
  {
    at: 0.36,
    pose: {
      hips: [-0.08, -0.3],
      lean: 20,
      arch: 6,
      nod: -8,
      twist: 34,
      rightArm: [22, 48, -18],
      leftArm: [8, 74, 6],
      blade: [-72, 14],
      ...COILED,
    },
  },
  {
    at: 0.48,
    pace: 'strike',
    pose: {
      hips: [0.16, -0.22],
      lean: 8,
      twist: -6,
      rightArm: [82, 2, 14],
      leftArm: [-60, 20, 30],
      blade: [80, 20],
      ...LUNGE,
    },
  },
  {
    at: 0.6,
    pace: 'settle',
    pose: {
      hips: [0.18, -0.17],
      lean: -2,
      arch: -4,
      twist: -16,
      rightArm: [99, 2, 14],
      leftArm: [-66, 10, 30],
      blade: [130, 14],
      ...LUNGE,
    },
  },
  {
    at: 0.76,
    pose: {
      hips: [0.17, -0.16],
      lean: -3,
      arch: -4,
      twist: -18,
      rightArm: [101, 3, 14],
      leftArm: [-62, 12, 30],
      blade: [136, 14],
      ...LUNGE,
    },
  },
  { at: 1, pose: {} },
];

/**
 * Starts inside the recoil, with `lean` at -13 and `nod` at -22 in the key at 0, because a hit has
 * no wind-up. The recoil is deepest at 0.3, and the remaining 0.7 leads back to the empty pose.
 */
export const HIT_HEAD: readonly Key[] = [
  {
    at: 0,
    pose: { hips: [-0.1, -0.06], lean: -13, arch: -6, nod: -22, rightArm: [30, 24, 26], leftArm: [36, 28, 26] },
  },
  {
    at: 0.3,
    pace: 'settle',
    pose: {
      hips: [-0.16, -0.1],
      lean: -20,
      arch: -10,
      nod: -30,
      twist: 14,
      rightArm: [46, 24, 34],
      leftArm: [58, 30, 34],
      blade: [84, 20],
    },
  },
  { at: 1, pose: {} },
];

/**
 * The body folds the other way from HIT_HEAD: `lean` grows from 26 to 40 and `nod` from 20 to 34,
 * while the hips are still pushed back, from -0.16 to -0.26. The signs of `lean` and `nod` are
 * what tell the two hits apart.
 */
export const HIT_BELLY: readonly Key[] = [
  { at: 0, pose: { hips: [-0.16, -0.12], lean: 26, arch: 10, nod: 20, rightArm: [30, 30, 16], leftArm: [30, 56, 8] } },
  {
    at: 0.35,
    pace: 'settle',
    pose: {
      hips: [-0.26, -0.2],
      lean: 40,
      arch: 18,
      nod: 34,
      rightArm: [50, 34, 16],
      leftArm: [44, 76, 0],
      blade: [50, 14],
      rightFoot: [-0.34, 0, 0],
      leftFoot: [0.13, 0, 0],
    },
  },
  { at: 1, pose: {} },
];

/**
 * Adds `turn` to the recoil, from -16 to -46, with a `twist` of the same sign. Both feet are
 * placed anew at 0.35, 0.52 apart and shifted back, so that they follow the hips.
 */
export const HIT_SPUN: readonly Key[] = [
  {
    at: 0,
    pose: { hips: [-0.1, -0.06], turn: -16, lean: -10, nod: -14, rightArm: [-10, 30, 34], leftArm: [50, 24, 30] },
  },
  {
    at: 0.35,
    pace: 'settle',
    pose: {
      hips: [-0.22, -0.16],
      lean: -16,
      nod: -18,
      turn: -46,
      twist: -20,
      rightArm: [-30, 30, 50],
      leftArm: [80, 20, 40],
      blade: [10, 40],
      rightFoot: [-0.42, 0, 0],
      leftFoot: [0.1, 0, 20],
    },
  },
  { at: 1, pose: {} },
];

/**
 * The final pose of FALL, kept apart because three of its keys build on it. Two of them hold this
 * very object, so code that changed the pose of one key in place would change the other as well.
 */
const LYING: Partial<Pose> = {
  hips: [-0.2, -0.93],
  lean: -87,
  arch: -2,
  nod: -84,
  rightArm: [84, 4, 26],
  leftArm: [-96, 20, 30],
  blade: [86, 40],
  rightFoot: [0.74, 0, -62],
  leftFoot: [0.7, 0.05, -50],
  stance: 0.7,
  splay: 10,
};

/**
 * Ends on the ground instead of in an empty pose, and the last two keys are the same, so the body
 * lies still from 0.72 on. The key at 0.62 spreads LYING first and then overrides it: the feet are
 * still at 0.16 and 0.26 where LYING has 0 and 0.05. With the spread placed last, those overrides
 * would be lost and the limbs would no longer arrive after the body.
 */
export const FALL: readonly Key[] = [
  { at: 0, pose: {} },
  {
    at: 0.18,
    pace: 'settle',
    pose: {
      hips: [-0.16, -0.08],
      lean: -20,
      arch: -10,
      nod: -26,
      rightArm: [70, 20, 30],
      leftArm: [84, 20, 30],
      blade: [110, 20],
    },
  },
  {
    at: 0.44,
    pose: {
      hips: [-0.3, -0.5],
      lean: -38,
      arch: -6,
      nod: -30,
      rightArm: [96, 10, 34],
      leftArm: [104, 10, 34],
      blade: [120, 30],
      leftFoot: [0.26, 0, -20],
    },
  },
  {
    at: 0.62,
    pace: 'strike',
    pose: {
      ...LYING,
      lean: -80,
      nod: -70,
      rightArm: [120, 6, 34],
      leftArm: [-130, 10, 30],
      rightFoot: [0.7, 0.16, -50],
      leftFoot: [0.62, 0.26, -40],
    },
  },
  { at: 0.72, pace: 'strike', pose: LYING },
  { at: 1, pose: LYING },
];

/**
 * The counterpart of LYING for a fall to the front: `lean` is 86 instead of -87, and the feet lie
 * behind the hips, not before them.
 */
const PRONE: Partial<Pose> = {
  hips: [0.1, -0.92],
  lean: 86,
  arch: 2,
  nod: 76,
  rightArm: [92, 10, 30],
  leftArm: [100, 40, 30],
  blade: [90, 30],
  rightFoot: [-0.84, 0, 80],
  leftFoot: [-0.8, 0.02, 80],
  stance: 0.6,
  splay: 0,
};

/**
 * Begins with a `lean` of 12, as though already moving, and never returns to standing. The key at
 * 0.5 takes the hips from PRONE but keeps the feet up at 0.4 and 0.3, so the legs come down last,
 * by 0.64. From there to the end the pose does not change.
 */
export const TRIP: readonly Key[] = [
  { at: 0, pose: { lean: 12 } },
  {
    at: 0.24,
    pose: {
      hips: [0.1, -0.12],
      lean: 40,
      nod: 10,
      rightArm: [110, 10, 20],
      leftArm: [120, 10, 20],
      blade: [100, 20],
      rightFoot: [-0.5, 0.2, 60],
      leftFoot: [0.13, 0, 0],
    },
  },
  {
    at: 0.5,
    pace: 'strike',
    pose: { ...PRONE, lift: 0.02, lean: 78, nod: 50, rightFoot: [-0.8, 0.4, 90], leftFoot: [-0.7, 0.3, 90] },
  },
  { at: 0.64, pace: 'settle', pose: PRONE },
  { at: 1, pose: PRONE },
];

/**
 * Ends in a pose meant to be held, not in an empty one. From 0.34 on each key repeats a `turn` of
 * -46; a key without it would break the facing. The last three only differ slightly, with the
 * blade at 172, 178 and 176, which lets the figure breathe and come to rest.
 */
export const TRIUMPH: readonly Key[] = [
  { at: 0, pose: {} },
  { at: 0.16, pose: { hips: [0, -0.16], lean: 12, rightArm: [40, 60, 10], leftArm: [10, 60, 20], blade: [120, 0] } },
  {
    at: 0.34,
    pace: 'settle',
    pose: {
      lift: 0.1,
      lean: -6,
      arch: -8,
      nod: -8,
      turn: -46,
      rightArm: [168, 8, 34],
      leftArm: [-10, 100, 44],
      blade: [176, 20],
      rightFoot: [-0.13, 0, 30],
      leftFoot: [0.13, 0, 30],
    },
  },
  {
    at: 0.46,
    pace: 'strike',
    pose: {
      hips: [0, -0.1],
      lean: 0,
      arch: -6,
      nod: -8,
      turn: -46,
      rightArm: [160, 14, 38],
      leftArm: [-10, 102, 44],
      blade: [172, 20],
    },
  },
  {
    at: 0.7,
    pose: {
      hips: [0, -0.02],
      lean: -4,
      arch: -8,
      nod: -10,
      turn: -46,
      rightArm: [168, 8, 36],
      leftArm: [-10, 102, 44],
      blade: [178, 20],
    },
  },
  {
    at: 1,
    pose: {
      hips: [0, -0.03],
      lean: -3,
      arch: -8,
      nod: -9,
      turn: -46,
      rightArm: [166, 9, 36],
      leftArm: [-10, 102, 44],
      blade: [176, 20],
    },
  },
];

/**
 * The stretch from 0.32 to 0.7 is the flight proper: `lift` only creeps from 0.4 to 0.46, and its
 * closing key has the pace 'even', the only one in these moves. The crouch at 0.12 and the landing
 * at 0.86 leave `lift` out. The ends are a slight forward lean, 10 and 8, in place of an empty
 * pose.
 */
export const FLIGHT: readonly Key[] = [
  { at: 0, pose: { hips: [0, -0.1], lean: 10 } },
  {
    at: 0.12,
    pose: {
      hips: [0.04, -0.36],
      lean: 34,
      nod: -14,
      rightArm: [-50, 20, 16],
      leftArm: [-46, 20, 16],
      blade: [-30, 10],
    },
  },
  {
    at: 0.32,
    pace: 'settle',
    pose: {
      lift: 0.4,
      lean: 40,
      arch: -10,
      nod: -8,
      rightArm: [-64, 8, 20],
      leftArm: [104, 6, 10],
      blade: [-80, 16],
      rightFoot: [-0.8, 0.28, 80],
      leftFoot: [0.2, 0.36, 50],
    },
  },
  {
    at: 0.7,
    pace: 'even',
    pose: {
      lift: 0.46,
      lean: 46,
      arch: -12,
      nod: -10,
      rightArm: [-70, 6, 20],
      leftArm: [100, 4, 10],
      blade: [-84, 16],
      rightFoot: [-0.84, 0.36, 84],
      leftFoot: [0.16, 0.42, 56],
    },
  },
  {
    at: 0.86,
    pose: {
      hips: [0, -0.3],
      lean: 24,
      nod: -6,
      rightArm: [-40, 20, 30],
      leftArm: [60, 20, 30],
      blade: [-20, 16],
      rightFoot: [-0.24, 0, 20],
      leftFoot: [0.24, 0, 0],
    },
  },
  { at: 1, pose: { hips: [0, -0.06], lean: 8 } },
];

/**
 * Starts and ends leaning forward, 14 and 12, so it suits a figure that is already running. `lift`
 * stands only in the middle key, with both feet drawn up; the low hips before and after it, -0.32
 * and -0.3, are the take-off and the landing.
 */
export const HURDLE: readonly Key[] = [
  {
    at: 0,
    pose: { hips: [0, -0.1], lean: 14, leftArm: [-30, 70, 10], rightFoot: [-0.13, 0, 0], leftFoot: [0.13, 0, 0] },
  },
  { at: 0.18, pose: { hips: [0, -0.32], lean: 26, leftArm: [-50, 50, 14] } },
  {
    at: 0.48,
    pace: 'settle',
    pose: {
      lift: 0.62,
      lean: 16,
      nod: -4,
      rightArm: [40, 60, 24],
      leftArm: [120, 30, 14],
      blade: [80, 10],
      rightFoot: [-0.5, 0.34, 60],
      leftFoot: [0.36, 0.4, 0],
    },
  },
  { at: 0.8, pace: 'strike', pose: { hips: [0, -0.3], lean: 24, leftArm: [40, 40, 24] } },
  { at: 1, pose: { hips: [0, -0.08], lean: 12 } },
];

/** Lifts the bowl, empties it and shows that nothing is left. */
export const TOAST: readonly Key[] = [
  { at: 0, pose: { rightArm: [44, 74, 8], leftArm: [46, 72, 8] } },
  { at: 0.26, pose: { lean: 6, nod: 8, rightArm: [72, 46, 8], leftArm: [70, 48, 8] } },
  { at: 0.52, pose: { lean: -8, arch: -8, nod: -18, rightArm: [78, 104, 10], leftArm: [74, 100, 10] } },
  { at: 0.72, pose: { lean: -10, arch: -10, nod: -22, rightArm: [82, 108, 10], leftArm: [78, 104, 10] } },
  { at: 1, pose: { lean: 4, nod: 2, rightArm: [76, 22, 8], leftArm: [40, 70, 8] } },
];

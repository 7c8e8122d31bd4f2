/** The pets: sitting or standing beside their owner, drawn like the objects of the bag. */

import { at, fill, hash, mix, oval, type Pen, pick } from './canvas';
import { ItemArt, type ItemDrawing } from './itemArt';
import { GOLD, INK, VERMILION } from './palette';
import { boxShape, mirrored, ovalShape } from './shapes';

const EYE = INK.title;
/**
 * Three tones from light to dark, in the same form as the other colour triples handed to `side`,
 * `ball` and `top`.
 */
const CREAM = ['#FFFDF6', '#F3E6CC', '#D8C29A'];

/** Two eyes with a light in each, `gap` points from the middle. */
function eyes(a: ItemArt, x: number, y: number, gap: number, size: number): void {
  // The white light sits up and to the right in both eyes instead of being mirrored, so the pair
  // looks lit from one side. For the fox (x -2, y -18, gap 10, size 3.6) the pupils stand at x -12
  // and 8, each with its light 1.08 to the right and about 1.3 higher.
  for (const side of [-1, 1]) {
    a.flat(ovalShape(x + side * gap, y, size * 0.85, size), EYE);
    a.flat(ovalShape(x + side * gap + size * 0.3, y - size * 0.36, size * 0.3), '#FFFFFF');
  }
}

/**
 * The control point hangs 0.55 of the width below `y`, so the band itself sags half as far. The
 * bell, at 0.36, covers that lowest point: for the fox (y 6, width 13) the band bottoms out near
 * 9.6 and the bell's middle lies near 10.7.
 */
function collar(a: ItemArt, x: number, y: number, width: number): void {
  a.line(`M${x - width} ${y}Q${x} ${y + width * 0.55} ${x + width} ${y}`, VERMILION.base, 4);
  a.ball(ovalShape(x, y + width * 0.36, 3.6), ['#FBE9B4', '#D9A94B', '#95651F'], 1.4);
}

/**
 * Parts are painted from back to front, so the order of the calls decides what covers what.
 * `satisfies` checks the entries as drawings but keeps their names as literal keys, from which
 * `CreatureKind` is made.
 */
const CREATURES = {
  fox(a) {
    a.ball('M14 40C44 44 50 14 40 -8C36 6 22 4 16 20Z', a.tones(0.3), 2.4);
    a.flat('M40 -8C46 4 46 12 42 20C36 16 34 8 40 -8Z', '#FFF8EA');
    a.side('M-16 -2C-26 14 -24 34 -20 42L18 42C24 32 22 12 12 -2Z', a.tones(0.35));
    a.flat('M-10 4C-14 18 -10 32 -2 36C6 32 8 16 4 4Z', '#FFF8EA');
    a.top('M-30 -46L-8 -34L4 -34L26 -46C26 -28 24 -14 14 -6L-2 4L-18 -6C-28 -14 -30 -28 -30 -46Z', a.tones(0.35, 0.1));
    a.flat('M-22 -16L-2 2L18 -16C12 -12 4 -12 -2 -6C-8 -12 -16 -12 -22 -16Z', '#FFF8EA');
    eyes(a, -2, -18, 10, 3.6);
    a.flat(ovalShape(-2, 0, 3, 2.4), EYE);
    collar(a, -2, 6, 13);
  },
  tiger(a) {
    // The same path is stroked twice, 9 wide in the dark tone and then 5 wide in the body colour,
    // which leaves a dark rim of 2 on both sides. The two paths must stay identical.
    a.line('M22 34C44 34 44 8 36 0', '#2A2F31', 9);
    a.line('M22 34C44 34 44 8 36 0', a.body, 5);
    a.side('M-24 4C-32 22 -28 38 -24 42L24 42C28 36 32 20 20 4Z', a.tones(0.4));
    a.flat('M-10 14C-12 28 -8 36 0 38C8 36 12 26 8 14Z', '#FFF8EA');
    a.ball(ovalShape(-24, -36, 9) + ovalShape(20, -36, 9), a.tones(0.3));
    a.top(
      'M-2 -46C26 -46 34 -26 30 -10C26 6 12 10 -2 10C-16 10 -30 6 -34 -10C-38 -26 -30 -46 -2 -46Z',
      a.tones(0.5, 0.1),
    );
    a.flat(ovalShape(-2, -1, 14, 9), '#FFF8EA');
    a.line(
      'M-2 -44L-2 -32M-10 -42L-8 -33M6 -42L4 -33M-33 -16L-23 -14M-31 -7L-22 -7M29 -16L19 -14M27 -7L18 -7M-26 18L-18 20M-26 28L-18 28M22 18L14 20M23 28L16 28',
      '#4A3020',
      3.4,
    );
    eyes(a, -2, -15, 12, 4);
    a.flat('M-6 -6L2 -6L-2 -2Z', '#8A3A30');
    a.line('M-2 -2L-2 2M-9 3Q-5 7 -2 2Q1 7 5 3', '#4A3020', 2);
  },
  crane(a) {
    a.line('M-4 26L-6 48M8 26L10 48M-6 48L-14 48M10 48L2 48', '#3A4448', 3);
    a.side('M-28 8C-20 -8 10 -12 26 -2L46 8C36 12 40 18 30 20C18 30 -14 32 -28 8Z', ['#FFFFFF', '#F1F3EE', '#B9C8C8']);
    a.flat('M14 4L48 8L38 13L42 19L28 21L8 16Z', '#2B3538');
    // The neck gets its rim like the tiger's tail: 11 wide under 6.4 leaves 2.3 on both sides.
    a.line('M-20 4C-34 -8 -12 -22 -20 -36', '#2A2F31', 11);
    a.line('M-20 4C-34 -8 -12 -22 -20 -36', '#FFFFFF', 6.4);
    a.ball(ovalShape(-22, -39, 8, 7), ['#FFFFFF', '#E4E9E4'], 2.2);
    a.flat('M-28 -43C-24 -50 -16 -48 -14 -42C-18 -45 -24 -45 -28 -43Z', VERMILION.base);
    a.flat('M-29 -40L-48 -34L-28 -35Z', '#4A5254');
    a.flat(ovalShape(-24, -39, 1.8), EYE);
    a.line('M-6 2C4 -2 14 0 22 6M-4 10C6 8 12 10 18 14', 'rgba(75,109,118,.5)', 2);
  },
  deer(a) {
    // The legs come before the trunk so that it hides their upper ends.
    for (const x of [-16, -6, 12, 22]) a.side(boxShape(x, 18, 6, 28), a.tones(0.2, 0.3), 2);
    a.side('M-20 4C-10 -4 20 -6 30 4C34 14 30 24 22 26L-12 26C-22 22 -24 12 -20 4Z', a.tones(0.4));
    a.side('M-20 12L-30 -18L-16 -22L-4 4Z', a.tones(0.4));
    a.line(
      'M-24 -34C-30 -44 -26 -50 -32 -54M-26 -42L-36 -44M-16 -34C-12 -44 -16 -50 -10 -54M-14 -42L-4 -44',
      '#6D4526',
      3.4,
    );
    a.top('M-28 -34C-16 -38 -10 -30 -12 -22C-16 -14 -32 -12 -42 -16C-44 -22 -36 -30 -28 -34Z', a.tones(0.45, 0.1));
    a.flat(ovalShape(-26, -26, 2.6, 3), EYE);
    a.flat(ovalShape(-41, -19, 2.4), EYE);
    for (const [x, y] of [
      [-6, 6],
      [4, 2],
      [14, 6],
      [22, 12],
      [2, 13],
      [12, 16],
    ] as const)
      a.flat(ovalShape(x, y, 2.6), '#FFF8EA');
    collar(a, -16, -6, 9);
  },
  turtle(a) {
    for (const x of [-26, 16]) a.ball(ovalShape(x, 30, 10, 8), ['#A9C79A', '#5F8F62', '#3A6147'], 2.2);
    a.ball('M-30 8C-50 4 -50 -16 -38 -18C-28 -18 -24 -6 -20 4Z', ['#C4DBAE', '#7FA36E', '#4A6E4A']);
    a.flat(ovalShape(-40, -9, 2.4, 2.8), EYE);
    // The shell is painted over the feet and the root of the neck. It alone takes the coat's
    // tones; the skin has fixed greens.
    a.top('M-34 22C-34 -24 36 -30 42 22C20 32 -14 32 -34 22Z', a.tones(0.5));
    a.line(
      'M-12 -8L4 -14L20 -8L20 8L4 14L-12 8ZM-12 -8L-24 -2M-12 8L-26 16M20 -8L32 -2M20 8L34 16M4 14L4 28M4 -14L4 -16',
      'rgba(240,221,172,.8)',
      2.4,
    );
  },
  hawk(a) {
    a.line('M-6 34L-8 44M8 34L10 44', GOLD.dark, 4);
    a.side('M-8 -22C-26 -10 -26 26 -6 38L4 48L14 36C30 20 26 -10 10 -22Z', a.tones(0.35));
    a.flat('M-6 -8C-14 8 -10 24 2 32C14 24 16 6 8 -8Z', '#F3E6CC');
    a.line('M-4 2L4 6M-4 12L6 16M0 22L8 24', a.body, 2.4);
    a.side('M14 -14C36 -4 38 24 22 44C20 30 12 18 12 0Z', a.tones(0.1, 0.4));
    a.ball(ovalShape(0, -29, 15, 14), a.tones(0.4, 0.1));
    a.flat('M-13 -29L-26 -22L-12 -21Z', GOLD.base);
    a.flat(ovalShape(-6, -32, 3.2), '#FBE9B4');
    // The pupil is shifted 0.4 towards the beak inside the pale disc, which makes the hawk look
    // ahead.
    a.flat(ovalShape(-6.4, -32, 1.8), EYE);
    a.line('M-14 -38L-1 -35', '#2A2F31', 2.6);
  },
  rabbit(a) {
    // One path serves both ears. They end at y -30, while the head, painted later, reaches up to
    // -34 and covers their roots.
    const ear = 'M-6 -30C-22 -40 -20 -62 -12 -60C-4 -58 0 -42 0 -30Z';
    a.side(ear, CREAM);
    a.side(mirrored(ear), CREAM);
    a.ball(ovalShape(24, 30, 9), CREAM, 2.2);
    a.side('M-18 2C-32 18 -28 38 -20 42L20 42C30 36 30 16 16 2Z', CREAM);
    a.top(ovalShape(0, -14, 24, 20), CREAM);
    eyes(a, 0, -15, 10, 3.8);
    a.flat('M-3 -7L3 -7L0 -3.6Z', '#D9705E');
    a.flat(ovalShape(-16, -7, 4.4, 2.8) + ovalShape(16, -7, 4.4, 2.8), 'rgba(222,92,70,.3)');
    collar(a, 0, 4, 14);
  },
} satisfies Record<string, ItemDrawing>;

export type CreatureKind = keyof typeof CREATURES;
/**
 * `creature` chooses by position in this list, so adding, removing or reordering entries of
 * `CREATURES` gives existing ids another animal. With seven kinds, a hash of 16 leaves 2, the
 * crane.
 */
export const CREATURE_KINDS = Object.keys(CREATURES) as CreatureKind[];

/**
 * Typed by `CreatureKind`, so a new animal without a coat does not compile.
 */
const COATS: Record<CreatureKind, string> = {
  fox: '#D9733A',
  tiger: '#E5A04A',
  crane: '#E9EEEA',
  deer: '#B9804A',
  turtle: '#5F8578',
  hawk: '#7A5A40',
  rabbit: '#F3E6CC',
};

/** A pet of `size` points standing in the middle of its box; one id is always the same animal. */
export function creature(pen: Pen, id: string, x: number, y: number, size: number): void {
  const kind = pick(CREATURE_KINDS, hash(id) % CREATURE_KINDS.length);
  at(
    pen,
    x,
    y,
    () => {
      pen.lineJoin = pen.lineCap = 'round';
      // The shadow goes first, so that the feet stand on it.
      oval(pen, 0, 44, 40, 6);
      fill(pen, 'rgba(20,30,32,.24)');
      // The suffix gives the coat a hash of its own, so animals of one kind can still differ in
      // tint.
      const lean = pick(['#B8443A', '#F0DDAC', '#4B6D76'], hash(`${id}coat`) % 3);
      CREATURES[kind](new ItemArt(pen, '', mix(COATS[kind], lean, 0.12)));
    },
    size / 116,
  );
}

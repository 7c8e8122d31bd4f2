/** Signs for the game's systems: one light colour on a lacquer disc, cut like a seal. */

import { at, fill, hash, outline, type Pen, pick, stroke } from './canvas';
import { disc, type RoundColour } from './controls';
import { boxShape, flowerShape, mirrored, ovalShape, starShape } from './shapes';

/**
 * One layer of a sign. `line` and `cut` are independent, which gives four kinds: light area, light
 * line, line in the ground colour and area in the ground colour. The four small helpers below
 * build one kind each, so the tables hardly ever need to spell out the fields.
 */
interface SignPart {
  /**
   * Path data in the sign's own units: 0,0 is the centre, y grows downwards, and 100 units become
   * the `size` given to `sign`. Shapes therefore stay within about 50 of the centre. One string
   * may hold several closed pieces, each with its own M, and they are then painted in one go with
   * the same colour and width.
   */
  shape: string;
  /** Width of a line; a part without one is filled. */
  line?: number;
  /** Cut out: drawn in the colour of the ground. */
  cut?: boolean;
}

/**
 * Leaves out both `line` and `cut`, so `sign` fills the shape in the light colour. Most signs
 * begin with such a body, because cuts and holes only show on something light.
 */
const solid = (shape: string): SignPart => ({ shape });
/**
 * The width is in sign units and shrinks with the picture: the default of 6 is about 3 wide when
 * the sign is drawn at size 50. Thin details ask for 3 to 5, and signs made mainly of lines for 7
 * to 11.
 */
const line = (shape: string, width = 6): SignPart => ({ shape, line: width });
/**
 * A stroke in the ground colour. It has to follow the light part it crosses in the list, since
 * before that part it would be painted over, and on bare ground it would not be seen. The default
 * is one unit thinner than that of `line`.
 */
const cut = (shape: string, width = 5): SignPart => ({ shape, line: width, cut: true });
/**
 * The same as `cut` but without a width, so the whole area is filled with the ground colour. A
 * later `solid` may put something light back inside, as the book, the eye and the envelope do.
 */
const hole = (shape: string): SignPart => ({ shape, cut: true });
/**
 * Joins a shape and its mirror image into one string, so that a symmetrical pair stays a single
 * part with one colour. Only one side has to be written: the lotus gives its right-hand petals,
 * all at x of 14 or more, and so the two halves do not touch. The joining works because path data
 * may start a new piece at any M.
 */
const both = (shape: string) => shape + mirrored(shape);

/**
 * Three closed pieces in one part: y from -54 to 14, from 16 to 24 and from 27 to 46. The gaps of
 * 2 and 3 between them let the ground show through, which sets the pieces apart without any cut.
 * Together they are 100 high, so this sign takes up the full `size`; a longer blade would stick
 * out of it.
 */
const BLADE = 'M-5 14L-5 -44L0 -54L5 -44L5 14ZM-15 16L15 16L13 24L-13 24ZM-4 27L4 27L4 46L-4 46Z';
/**
 * Shared by `inn` and `house`. Its flat lower edge lies at y = -10, and the walls of both signs
 * start at -6, so a strip of 4 units of ground separates roof and walls. Moving that edge changes
 * the gap in both signs. The widest point is 46 to either side, at y = -18.
 */
const ROOF = 'M0 -44C8 -30 30 -22 46 -18L42 -10L-42 -10L-46 -18C-30 -22 -8 -30 0 -44Z';

/**
 * The parts of a sign are listed from back to front, and later ones cover earlier ones. In `book`
 * a light cover comes first, then the cut lines, then a hole from -6 to 18 across, and last a
 * light label from 0 to 12 that leaves a rim of 6 round it. `satisfies` checks every list against
 * SignPart but keeps the exact keys, which `Sign` is made from. Keys are also looked up without
 * regard to case, so two of them must differ in more than capitals.
 */
const SIGNS = {
  hero: [
    solid('M0 -44C16 -30 34 -22 46 -12C20 -18 -20 -18 -46 -12C-34 -22 -16 -30 0 -44Z'),
    solid('M-17 -11C-17 12 -8 20 0 20C8 20 17 12 17 -11C6 -14 -6 -14 -17 -11Z'),
    solid('M-40 44C-38 24 -22 18 -12 18L0 34L12 18C22 18 38 24 40 44Z'),
  ],
  bag: [
    solid('M-14 -18C-46 2 -42 42 -20 43L20 43C42 42 46 2 14 -18Z'),
    solid('M-15 -24L-21 -43L-7 -36L0 -44L7 -36L21 -43L15 -24Z'),
    cut('M-20 12Q0 24 20 12M0 18L0 30'),
  ],
  book: [
    solid('M-34 -38L26 -38C32 -38 34 -34 34 -30L34 40L-26 40C-32 40 -34 36 -34 32Z'),
    cut('M-20 -38L-20 40'),
    cut('M-34 -20L-20 -20M-34 0L-20 0M-34 20L-20 20', 4),
    hole(boxShape(-6, -28, 24, 38)),
    solid(boxShape(0, -22, 12, 26)),
  ],
  openBook: [
    solid(
      'M-4 -28C-16 -38 -34 -38 -46 -32L-46 30C-34 24 -16 26 -4 36ZM4 -28C16 -38 34 -38 46 -32L46 30C34 24 16 26 4 36Z',
    ),
    cut('M-36 -18L-14 -16M-36 -4L-14 -2M-36 10L-14 12M36 -18L14 -16M36 -4L14 -2M36 10L14 12', 4),
  ],
  flag: [
    solid(boxShape(-32, -44, 7, 90)),
    solid('M-22 -40C0 -30 14 -46 40 -36L30 -14L40 8C14 0 0 14 -22 4Z'),
    cut('M-8 -16L18 -18', 6),
  ],
  map: [
    solid('M-46 38L-18 -14L-4 10L14 -30L46 38Z'),
    solid(ovalShape(-18, -30, 10)),
    cut('M14 -14L6 10M-18 2L-24 18', 4),
  ],
  gift: [
    solid(boxShape(-36, -8, 72, 50)),
    solid(boxShape(-42, -24, 84, 13)),
    cut('M0 -24L0 42', 8),
    solid('M0 -24C-30 -26 -28 -50 -12 -46C-4 -44 0 -32 0 -24C0 -32 4 -44 12 -46C28 -50 30 -26 0 -24Z'),
  ],
  lantern: [
    solid(boxShape(-14, -34, 28, 7)),
    solid('M-16 -25C-48 -14 -48 18 -16 27L16 27C48 18 48 -14 16 -25Z'),
    solid(boxShape(-14, 29, 28, 6)),
    cut('M-9 -24C-22 -8 -22 10 -9 26M9 -24C22 -8 22 10 9 26', 4),
    line('M0 -48L0 -36M-6 37L-8 48M6 37L8 48M0 37L0 49', 4),
  ],
  calendar: [
    solid(boxShape(-38, -32, 76, 74)),
    cut('M-38 -12L38 -12', 6),
    line('M-18 -42L-18 -26M18 -42L18 -26', 8),
    cut('M-16 14L-4 26L20 2', 8),
  ],
  tower: [
    solid(
      'M-20 -20Q-10 -24 -9 -35L9 -35Q10 -24 20 -20ZM-28 4Q-14 0 -13 -11L13 -11Q14 0 28 4ZM-36 28Q-18 24 -16 13L16 13Q18 24 36 28Z',
    ),
    solid('M-11 -18L11 -18L11 -10L-11 -10ZM-15 6L15 6L15 14L-15 14ZM-20 30L20 30L20 38L-20 38Z'),
    solid(boxShape(-3, -48, 6, 12)),
    solid(boxShape(-30, 40, 60, 6)),
  ],
  shop: [
    solid('M-40 -34L40 -34L46 -10L-46 -10Z'),
    cut('M-20 -34L-22 -10M0 -34L0 -10M20 -34L22 -10', 4),
    solid(boxShape(-38, -4, 76, 46)),
    hole(boxShape(-12, 10, 24, 32)),
  ],
  coin: [solid(ovalShape(0, 0, 42)), cut(ovalShape(0, 0, 34), 4), hole(boxShape(-12, -12, 24, 24))],
  drum: [
    solid('M-32 -20C-42 0 -42 20 -32 34L32 34C42 20 42 0 32 -20Z'),
    solid(ovalShape(0, -22, 32, 11)),
    cut(ovalShape(0, -22, 32, 11), 4),
    cut('M-34 0L-20 22L-6 0L6 22L20 0L34 22', 4),
    line('M-40 -44L-8 -26M40 -44L8 -26'),
  ],
  mail: [solid(boxShape(-42, -28, 84, 60)), cut('M-40 -26L0 8L40 -26', 6)],
  friend: [
    solid(ovalShape(-16, -18, 14) + ovalShape(20, -12, 12)),
    solid('M-42 34C-42 6 8 6 8 34Z'),
    solid('M14 34C14 20 10 10 8 8C20 0 44 8 44 34Z'),
  ],
  gourd: [
    solid(ovalShape(0, -18, 17)),
    solid(ovalShape(0, 18, 27)),
    solid(boxShape(-5, -46, 10, 14)),
    cut('M-12 -2Q0 4 12 -2'),
    line('M14 0Q30 4 34 20', 4),
  ],
  scroll: [
    solid(boxShape(-30, -30, 60, 60)),
    solid(boxShape(-40, -38, 12, 76) + boxShape(28, -38, 12, 76)),
    cut('M-16 -12L16 -12M-16 2L16 2M-16 16L6 16'),
  ],
  rank: [
    solid(boxShape(-14, -20, 28, 64)),
    solid(boxShape(-42, 2, 25, 42)),
    solid(boxShape(17, 14, 25, 30)),
    solid(starShape(0, -36, 5, 14, 6)),
  ],
  gear: [solid(starShape(0, 0, 8, 44, 33, -78)), solid(ovalShape(0, 0, 34)), hole(ovalShape(0, 0, 13))],
  fan: [
    solid('M0 38L-46 -12C-30 -44 30 -44 46 -12Z'),
    cut('M0 38L-30 -24M0 38L-11 -33M0 38L11 -33M0 38L30 -24', 3.5),
    cut('M-18 14C-8 4 8 4 18 14', 4),
  ],
  chat: [
    solid('M-44 -32L44 -32L44 20L-4 20L-22 40L-20 20L-44 20Z'),
    hole(ovalShape(-20, -6, 5) + ovalShape(0, -6, 5) + ovalShape(20, -6, 5)),
  ],
  arena: [line('M-36 -44L20 24M36 -44L-20 24', 9), solid('M30 18L14 34L20 42L38 24ZM-30 18L-14 34L-20 42L-38 24Z')],
  target: [
    line(ovalShape(-4, 4, 36), 7),
    line(ovalShape(-4, 4, 19), 7),
    solid(ovalShape(-4, 4, 6)),
    line('M-4 4L40 -40M28 -42L28 -28L42 -28', 6),
  ],
  bow: [
    line('M-20 -44C36 -30 36 30 -20 44', 8),
    line('M-20 -44L-20 44', 3.5),
    line('M-40 0L40 0', 5),
    solid('M46 0L30 -9L30 9Z'),
  ],
  inn: [
    solid(ROOF),
    solid(boxShape(-34, -6, 68, 48)),
    hole('M-12 42L-12 16C-12 4 12 4 12 16L12 42Z'),
    hole(boxShape(-28, 4, 10, 12) + boxShape(18, 4, 10, 12)),
  ],
  house: [
    solid(ROOF),
    solid(boxShape(-32, -6, 14, 46) + boxShape(18, -6, 14, 46)),
    solid(boxShape(-18, -6, 36, 10)),
    solid(boxShape(-42, 40, 84, 6)),
  ],
  gate: [
    solid('M-46 -26C-20 -30 -10 -38 -8 -44L8 -44C10 -38 20 -30 46 -26L42 -18L-42 -18Z'),
    solid(boxShape(-32, -14, 9, 58) + boxShape(23, -14, 9, 58)),
    solid(boxShape(-40, -4, 80, 9)),
  ],
  chest: [
    solid('M-40 -6C-40 -30 -28 -36 -16 -36L16 -36C28 -36 40 -30 40 -6Z'),
    solid(boxShape(-40, -1, 80, 39)),
    hole(boxShape(-9, -12, 18, 20)),
    solid(boxShape(-4, -7, 8, 10)),
  ],
  key: [line(ovalShape(-18, -18, 16), 9), line('M-6 -6L36 36M24 24L36 14M32 32L42 24', 8)],
  dice: [
    solid('M-34 -14L0 -36L34 -14L0 8Z'),
    solid('M-36 -8L-3 14L-3 46L-36 24Z'),
    solid('M36 -8L3 14L3 46L36 24Z'),
    hole(ovalShape(0, -14, 8, 5) + ovalShape(-26, 8, 4, 5) + ovalShape(-13, 29, 4, 5) + ovalShape(19, 18, 4, 6)),
  ],
  compass: [line(ovalShape(0, 0, 40), 7), solid('M22 -22L8 8L-22 22L-8 -8Z'), hole(ovalShape(0, 0, 5))],
  horse: [
    solid('M-18 44C-22 16 -6 8 -4 -6L-24 8C-34 10 -38 0 -32 -6L-8 -32L-8 -46L6 -36C34 -28 38 8 30 44Z'),
    hole(ovalShape(-6, -20, 4)),
    cut('M16 -18C24 -6 26 12 22 28', 4),
  ],
  cart: [
    solid('M-44 -30C-30 -44 14 -44 28 -30L24 -24L-40 -24Z'),
    solid(boxShape(-36, -22, 7, 28) + boxShape(13, -22, 7, 28)),
    solid('M-44 6L30 6L50 0L50 7L28 17L-44 17Z'),
    line(ovalShape(-10, 26, 17), 6),
    line('M-10 10L-10 42M-26 26L6 26', 4),
  ],
  boat: [
    solid('M-46 8L46 8C38 26 28 34 16 34L-20 34C-34 34 -42 24 -46 8Z'),
    solid('M-4 -44L-4 2L-36 2C-28 -18 -18 -34 -4 -44ZM4 -34C18 -26 28 -12 32 2L4 2Z'),
  ],
  fish: [
    solid('M-24 2C-12 -26 20 -26 42 2C20 28 -12 28 -24 2Z'),
    solid('M-22 2L-46 -20C-40 -6 -40 8 -46 22Z'),
    hole(ovalShape(24, -5, 5)),
    cut('M10 -14C4 -4 4 6 10 16', 4),
  ],
  kite: [
    solid('M0 -46L34 -12L0 26L-34 -12Z'),
    cut('M0 -46L0 26M-34 -12L34 -12', 4),
    line('M0 26C-10 34 12 38 0 48', 5),
  ],
  heart: [solid('M0 40C-52 8 -42 -32 -18 -34C-8 -34 -2 -28 0 -18C2 -28 8 -34 18 -34C42 -32 52 8 0 40Z')],
  flower: [solid(flowerShape(0, 0, 5, 24, 19)), hole(ovalShape(0, 0, 11)), solid(ovalShape(0, 0, 6))],
  lotus: [
    solid('M0 -38C14 -20 14 6 0 22C-14 6 -14 -20 0 -38Z'),
    solid(both('M14 20C16 4 24 -10 34 -18C40 0 32 16 14 20Z')),
    solid(both('M20 26C32 22 40 14 46 6C46 26 34 36 16 34Z')),
    line('M-34 42L34 42', 5),
  ],
  moon: [
    solid('M14 -42C-24 -42 -42 -14 -34 14C-26 42 12 50 36 26C6 30 -12 10 -8 -12C-6 -26 2 -36 14 -42Z'),
    solid(starShape(26, -16, 5, 13, 6)),
  ],
  snow: [
    line(
      'M0 -42L0 42M-36 -21L36 21M36 -21L-36 21M-10 -34L0 -24L10 -34M-10 34L0 24L10 34M-34 -8L-22 -13L-24 -27M34 8L22 13L24 27M34 -8L22 -13L24 -27M-34 8L-22 13L-24 27',
      5.5,
    ),
  ],
  sun: [
    solid(ovalShape(0, 0, 21)),
    line('M0 -44L0 -32M0 32L0 44M-44 0L-32 0M32 0L44 0M-31 -31L-23 -23M23 23L31 31M31 -31L23 -23M-23 23L-31 31', 7),
  ],
  firework: [
    line('M0 -8L0 -42M8 -2L36 -20M8 8L36 24M0 14L0 44M-8 8L-36 24M-8 -2L-36 -20', 6),
    solid(ovalShape(0, 3, 8)),
    solid(
      ovalShape(18, -34, 4) +
        ovalShape(-18, -34, 4) +
        ovalShape(42, 2, 4) +
        ovalShape(-42, 2, 4) +
        ovalShape(20, 38, 4) +
        ovalShape(-20, 38, 4),
    ),
  ],
  envelope: [
    solid(boxShape(-30, -44, 60, 88)),
    cut('M-30 -22C-12 -6 12 -6 30 -22', 5),
    hole(ovalShape(0, 2, 14)),
    solid(boxShape(-5, -3, 10, 10)),
  ],
  star: [solid(starShape(0, 3, 5, 46, 20))],
  crown: [
    solid('M-42 -22L-20 2L0 -36L20 2L42 -22L34 26L-34 26Z'),
    solid(boxShape(-34, 31, 68, 9)),
    solid(ovalShape(-42, -26, 5) + ovalShape(0, -41, 5) + ovalShape(42, -26, 5)),
  ],
  medal: [
    solid('M-22 -46L-4 -46L4 -16L-8 -8ZM22 -46L4 -46L-4 -16L8 -8Z'),
    solid(ovalShape(0, 16, 28)),
    hole(starShape(0, 16, 5, 17, 8)),
  ],
  frame: [
    solid(
      'M-28 -42L28 -42A14 14 0 0 0 42 -28L42 28A14 14 0 0 0 28 42L-28 42A14 14 0 0 0 -42 28L-42 -28A14 14 0 0 0 -28 -42Z',
    ),
    hole(boxShape(-27, -27, 54, 54)),
    solid(ovalShape(0, -8, 10)),
    solid('M-20 24C-20 2 20 2 20 24Z'),
  ],
  smile: [
    solid(ovalShape(0, 0, 42)),
    hole(ovalShape(-14, -10, 5, 7) + ovalShape(14, -10, 5, 7)),
    cut('M-20 10C-10 26 10 26 20 10', 6),
  ],
  search: [line(ovalShape(-8, -8, 26), 9), line('M12 12L38 38', 11)],
  lock: [
    line('M-18 -6L-18 -20C-18 -44 18 -44 18 -20L18 -6', 8),
    solid(boxShape(-30, -8, 60, 48)),
    hole(ovalShape(0, 10, 7)),
    cut('M0 12L0 26', 6),
  ],
  clock: [solid(ovalShape(0, 0, 42)), cut('M0 -24L0 2L18 12', 7)],
  hourglass: [
    solid('M-28 -38L28 -38C28 -14 8 -8 8 0C8 8 28 14 28 38L-28 38C-28 14 -8 8 -8 0C-8 -8 -28 -14 -28 -38Z'),
    solid(boxShape(-34, -46, 68, 9) + boxShape(-34, 37, 68, 9)),
    hole('M-16 32L16 32C14 20 4 18 0 12C-4 18 -14 20 -16 32Z'),
  ],
  bell: [
    solid('M0 -42C26 -40 24 -10 28 10L40 26L-40 26L-28 10C-24 -10 -26 -40 0 -42Z'),
    solid('M-10 31L10 31C8 42 -8 42 -10 31Z'),
  ],
  horn: [
    solid('M-42 -14L-18 -14L26 -40L26 36L-18 10L-42 10Z'),
    line('M36 -16C42 -8 42 6 36 14', 6),
    solid('M-32 14L-18 14L-12 40L-26 40Z'),
  ],
  sword: [solid(BLADE)],
  hammer: [solid('M-40 -36L20 -36L34 -24L20 -10L-40 -10Z'), solid(boxShape(-16, -6, 12, 52))],
  anvil: [
    solid('M-46 -16L-14 -16L-14 -24L42 -24C40 -8 26 -2 12 0L14 18L30 30L-26 30L-12 18L-12 0C-28 0 -40 -4 -46 -16Z'),
    line('M-6 -42L10 -30M22 -46L16 -32', 6),
  ],
  armour: [
    solid('M-16 -42C-8 -32 8 -32 16 -42L42 -30L36 -6L26 -10L28 40L-28 40L-26 -10L-36 -6L-42 -30Z'),
    cut('M-26 14L26 14', 6),
    hole(ovalShape(0, -6, 7)),
  ],
  fire: [
    solid(
      'M2 -48C8 -28 34 -14 32 14C30 34 16 44 0 44C-18 44 -32 34 -32 12C-32 -2 -22 -10 -20 -24C-10 -18 -6 -12 -6 -4C2 -18 4 -32 2 -48Z',
    ),
    hole('M2 2C8 12 16 16 14 28C12 36 6 38 0 38C-8 38 -14 32 -12 24C-10 16 0 12 2 2Z'),
  ],
  leaf: [
    solid('M38 -40C-12 -44 -44 -10 -32 30C10 40 44 8 38 -40Z'),
    cut('M-40 40C-20 10 0 -6 24 -26M-16 6L-20 -14M0 -8L18 -2', 4.5),
  ],
  paw: [
    solid('M0 -4C18 -4 30 18 26 32C20 42 8 34 0 34C-8 34 -20 42 -26 32C-30 18 -18 -4 0 -4Z'),
    solid(
      ovalShape(-30, -8, 9, 12) + ovalShape(-12, -28, 9, 13) + ovalShape(12, -28, 9, 13) + ovalShape(30, -8, 9, 12),
    ),
  ],
  tree: [
    solid(ovalShape(-20, -10, 20) + ovalShape(20, -10, 20)),
    solid(ovalShape(0, -26, 22)),
    solid('M-6 -10L6 -10L8 42L-8 42Z'),
    hole(boxShape(-26, -15, 8, 8) + boxShape(16, -15, 8, 8) + boxShape(-4, -32, 8, 8)),
  ],
  mountain: [solid('M-46 40L-14 -40L6 0L16 -16L46 40Z'), cut('M-14 -22L-20 2L-10 14', 5)],
  seal: [
    solid('M-12 -46C-4 -50 4 -50 12 -46L10 -12L-10 -12Z'),
    solid(boxShape(-32, -10, 64, 34)),
    solid(boxShape(-38, 30, 76, 9)),
    cut('M-18 2L18 2M-18 13L18 13', 4),
  ],
  token: [
    solid('M0 -48L16 -38L30 -38L30 18C30 30 16 34 0 42C-16 34 -30 30 -30 18L-30 -38L-16 -38Z'),
    cut('M0 -26L0 18M-14 -14L14 -14M-14 4L14 4', 6),
  ],
  shield: [
    solid('M0 -44C16 -34 30 -32 40 -32C42 4 28 32 0 46C-28 32 -42 4 -40 -32C-30 -32 -16 -34 0 -44Z'),
    cut('M-16 0L-4 13L18 -12', 8),
  ],
  wheel: [line(ovalShape(0, 0, 38), 8), line('M0 -36L0 36M-31 -18L31 18M-31 18L31 -18', 5), solid(ovalShape(0, 0, 10))],
  cards: [
    solid('M-40 -22L-10 -38L18 18L-12 34Z'),
    solid('M-4 -34L36 -34L36 32L-4 32Z'),
    cut('M-4 -34L-4 32', 4),
    hole(starShape(16, -1, 4, 15, 6)),
  ],
  puzzle: [
    solid(
      'M-36 -18L-12 -18C-20 -36 12 -40 6 -18L30 -18L30 2C46 -4 46 26 30 18L30 40L-36 40L-36 18C-20 24 -20 -2 -36 4Z',
    ),
  ],
  fist: [
    solid(
      'M-32 -18C-32 -30 -16 -30 -14 -22C-14 -34 4 -34 4 -22C6 -32 22 -32 22 -20C26 -28 38 -24 36 -12L34 14C32 26 24 30 20 30L20 46L-18 46L-18 30C-30 22 -32 8 -32 -18Z',
    ),
    cut('M-14 -20L-14 -4M4 -20L4 -4M22 -18L22 -4M-30 4C-14 -2 4 2 8 10', 4.5),
  ],
  meditate: [
    solid(ovalShape(0, -32, 12)),
    solid('M0 -17C18 -16 22 0 22 14L44 30C40 42 20 44 0 38C-20 44 -40 42 -44 30L-22 14C-22 0 -18 -16 0 -17Z'),
    cut('M-18 22C-6 30 6 30 18 22', 5),
  ],
  scales: [
    line('M0 -42L0 38M-34 -26L34 -26M-20 40L20 40', 6),
    solid('M-50 6L-18 6C-20 20 -48 20 -50 6ZM18 6L50 6C48 20 20 20 18 6Z'),
    line('M-34 -26L-46 6M-34 -26L-22 6M34 -26L22 6M34 -26L46 6', 3),
  ],
  hands: [
    solid('M-46 -20L-24 -26L-2 -14L10 -22L28 -24L46 -16L46 14L34 18L8 38L-8 36L-36 14L-46 12Z'),
    cut('M-2 -14L-16 2C-12 8 -4 6 4 -2L28 18M14 10L22 24M2 16L12 30', 4.5),
  ],
  wine: [
    solid('M-16 -24C-44 -12 -42 32 -22 42L22 42C42 32 44 -12 16 -24Z'),
    solid('M-22 -30C-20 -46 20 -46 22 -30Z'),
    hole('M0 -12L20 9L0 30L-20 9Z'),
    solid('M0 -2L11 9L0 20L-11 9Z'),
  ],
  tea: [
    solid('M-24 -12C-36 6 -28 30 -16 34L18 34C30 30 38 6 26 -12Z'),
    solid('M-22 -18C-16 -30 18 -30 24 -18Z'),
    solid(ovalShape(1, -32, 6)),
    solid('M-26 6L-48 -14L-40 -18L-24 -6Z'),
    line('M28 -4C50 -12 48 24 28 20', 6),
  ],
  tent: [solid('M0 -40L44 38L-44 38Z'), hole('M0 -6L16 38L-16 38Z'), line('M0 -40L0 -50M0 -49L14 -45L0 -41', 4)],
  mask: [
    solid('M-40 -24C-14 -34 14 -34 40 -24C42 10 20 38 0 38C-20 38 -42 10 -40 -24Z'),
    hole('M-28 -6C-20 -16 -10 -14 -6 -4C-14 2 -22 0 -28 -6ZM28 -6C20 -16 10 -14 6 -4C14 2 22 0 28 -6Z'),
    cut('M-10 20Q0 26 10 20', 5),
  ],
  eye: [solid('M-46 0C-24 -34 24 -34 46 0C24 34 -24 34 -46 0Z'), hole(ovalShape(0, 0, 17)), solid(ovalShape(0, 0, 8))],
  up: [solid('M0 -44L38 -2L16 -2L16 18L-16 18L-16 -2L-38 -2Z'), solid(boxShape(-16, 25, 32, 12))],
  bolt: [solid('M10 -48L-28 8L-4 8L-12 48L30 -12L6 -12Z')],
  feast: [
    solid('M-44 -2L44 -2C42 26 26 36 14 36L-14 36C-26 36 -42 26 -44 -2Z'),
    line('M-20 -12C-26 -22 -14 -28 -20 -40M0 -12C-6 -22 6 -28 0 -40M20 -12C14 -22 26 -28 20 -40', 5.5),
  ],
  brush: [solid('M20 -46L36 -32L2 6L-12 -8Z'), solid('M-16 -4L-2 10C-6 30 -24 36 -42 40C-34 26 -34 8 -16 -4Z')],
  music: [
    solid(ovalShape(-20, 30, 14, 11) + ovalShape(26, 20, 14, 11)),
    line('M-9 30L-9 -30L37 -40L37 20', 7),
    line('M-9 -16L37 -26', 7),
  ],
  note: [solid(boxShape(-32, -42, 64, 84)), cut('M-18 -24L18 -24M-18 -8L18 -8M-18 8L18 8M-18 24L4 24', 5)],
  share: [
    line('M-22 0L24 -24M-22 0L24 24', 6),
    solid(ovalShape(-26, 0, 13) + ovalShape(26, -26, 13) + ovalShape(26, 26, 13)),
  ],
  thumb: [
    solid('M-40 -4L-22 -4L-22 38L-40 38Z'),
    solid('M-16 -4L4 -42C16 -44 18 -30 12 -10L38 -10C46 -8 42 2 38 6C44 10 40 20 34 20C38 26 32 36 26 36L-16 36Z'),
  ],
  ticket: [
    solid('M-46 -24L46 -24L46 -8C36 -6 36 6 46 8L46 24L-46 24L-46 8C-36 6 -36 -6 -46 -8Z'),
    cut('M16 -24L16 24', 4),
    hole(starShape(-12, 0, 5, 14, 6)),
  ],
  headset: [
    line('M-34 10L-34 -4C-34 -50 34 -50 34 -4L34 10', 7),
    solid(boxShape(-44, 2, 16, 28) + boxShape(28, 2, 16, 28)),
    line('M36 30C34 42 20 44 8 44', 5),
    solid(ovalShape(4, 44, 6)),
  ],
  home: [solid('M0 -42L46 0L34 0L34 40L-34 40L-34 0L-46 0Z'), hole(boxShape(-10, 10, 20, 30))],
  leave: [line('M8 -36L-32 -36L-32 36L8 36', 8), line('M-10 0L40 0M24 -18L42 0L24 18', 8)],
  gem: [solid('M-22 -34L22 -34L44 -8L0 42L-44 -8Z'), cut('M-44 -8L44 -8M-22 -34L-12 -8L0 42L12 -8L22 -34', 4)],
  cauldron: [
    solid('M-38 -12L38 -12C42 18 24 32 12 32L-12 32C-24 32 -42 18 -38 -12Z'),
    solid(boxShape(-44, -22, 88, 7)),
    solid('M-26 30L-16 34L-20 48L-28 48ZM26 30L16 34L20 48L28 48Z'),
    line('M-24 -22L-24 -38L-12 -38M24 -22L24 -38L12 -38', 6),
  ],
  peak: [
    solid('M0 -46L8 -30L26 -30L12 -18L16 -2L0 -12L-16 -2L-12 -18L-26 -30L-8 -30Z'),
    solid('M-46 42L-14 2L0 18L14 2L46 42Z'),
  ],
  anchor: [
    line('M0 -24L0 40M-16 -14L16 -14', 7),
    line(ovalShape(0, -34, 9), 6),
    line('M-38 8C-36 32 -18 42 0 42C18 42 36 32 38 8', 7),
    solid('M-38 -6L-26 12L-48 14ZM38 -6L48 14L26 12Z'),
  ],
  refresh: [
    line('M-30 -12C-22 -36 14 -42 30 -18M30 12C22 36 -14 42 -30 18', 9),
    solid('M42 -34L40 -4L13 -16ZM-42 34L-40 4L-13 16Z'),
  ],
  list: [
    line('M-16 -28L38 -28M-16 0L38 0M-16 28L38 28', 8),
    solid(ovalShape(-34, -28, 6) + ovalShape(-34, 0, 6) + ovalShape(-34, 28, 6)),
  ],
} satisfies Record<string, readonly SignPart[]>;

/**
 * Follows the keys of SIGNS, so a new entry there is a valid name at once. Renaming or removing
 * one makes the compiler point to the rows of SIGN_WORDS and DISC_COLOURS that still use the old
 * name. Plain strings passed to `signOf` or `signFor` are not checked this way; those show up only
 * when the program runs.
 */
export type Sign = keyof typeof SIGNS;

/**
 * The cast is needed because Object.keys is typed as plain strings; it holds as long as SIGNS gets
 * no entries beyond those written in it. `signOf` searches this list before it tries any pattern,
 * and `signFor` takes its substitute from it. It is read when the module loads, so it has to stay
 * below SIGNS.
 */
export const SIGN_NAMES = Object.keys(SIGNS) as Sign[];

/** Draws only the sign, in `light`, with lines in `ground` cut into it. */
export function sign(pen: Pen, name: Sign, x: number, y: number, size: number, light: string, ground: string): void {
  // Everything in the callback is drawn in sign units: x and y become the origin, and the last
  // argument turns 100 units into `size`. With size 54 the scale is 0.54, so a point at 40 lands
  // 21.6 from the centre and a line of 6 becomes 3.24 wide. The position given is thus the middle
  // of the sign and not its corner.
  at(
    pen,
    x,
    y,
    () => {
      // Set before the loop because it applies to every stroked part. Round caps lengthen an open
      // line by half its width at each end: the shaft in `bow`, from -40 to 40 with width 5,
      // really reaches from -42.5 to 42.5. Leave that room when placing a line close to another
      // part or to the edge.
      pen.lineJoin = pen.lineCap = 'round';
      // The order of the list is the order of painting. For `eye` this gives a light almond, then
      // a ground-coloured oval of 17, then a light pupil of 8; with the last two swapped, the
      // pupil would vanish under the oval.
      for (const part of SIGNS[name] as readonly SignPart[]) {
        // Nothing is erased: a cut is paint in the colour of the ground. It looks like a gap only
        // if `ground` is the colour that really lies behind the sign, so a caller drawing on
        // another background has to pass that colour along.
        const colour = part.cut ? ground : light;
        // A width of 0 counts as no width, and the part would be filled instead of left out. Each
        // part hands over its own outline, unlike the calls in the pagoda pictures, which leave it
        // out and paint the path last built on the pen. So no part depends on the path of the one
        // before.
        if (part.line) stroke(pen, colour, part.line, outline(part.shape));
        else fill(pen, colour, outline(part.shape));
      }
    },
    size / 100,
  );
}

/** Words of picture names and the sign they ask for. The first match counts. */
const SIGN_WORDS: readonly (readonly [string, Sign])[] = [
  ['refresh|shuaxin', 'refresh'],
  ['lianhua', 'lotus'],
  ['jiayuan', 'house'],
  ['gfhs|gfhy|juexue|cangjing', 'book'],
  ['xkhy|jiaose|^my$', 'hero'],
  ['zbdz', 'anvil'],
  ['wanansi', 'tower'],
  ['jianwen', 'openBook'],
  ['jianzhu', 'house'],
  ['zbhs|zhuangbei|daojian', 'sword'],
  ['chanye', 'scales'],
  ['qizhi', 'flag'],
  ['yuanjun', 'horn'],
  ['yuanfen', 'hands'],
  ['xinyuan', 'lantern'],
  ['juexing', 'star'],
  ['huodong', 'firework'],
  ['duihua', 'chat'],
  ['flame', 'fire'],
  ['rili', 'calendar'],
  ['minmap', 'map'],
  ['machine', 'hammer'],
  ['qlf_buff', 'shield'],
  ['weizhi|xzwz', 'compass'],
  ['^cha$', 'tea'],
  ['midao', 'gate'],
  ['feilongqi', 'flag'],
  ['zhengbian', 'crown'],
  ['gongji|xuanzhan|zhandou|duizhan|_gj$', 'arena'],
  ['fangshou|_fs$', 'shield'],
  ['shuoming', 'scroll'],
  ['jianshe', 'house'],
  ['mingdan|namelist', 'list'],
  ['jinru|enter', 'gate'],
  ['yuyin|voice', 'horn'],
  ['quxiao|cancel', 'leave'],
  ['xingshang', 'cart'],
  ['saodang', 'horse'],
  ['tujian', 'openBook'],
  ['jineng', 'fist'],
  ['qianwang|goto', 'horse'],
  ['beibao|bag|beib', 'bag'],
  ['xiake|xk|hero|general|gen', 'hero'],
  ['gongfa|gf|wuxue|skill|miji|cjg', 'book'],
  ['buzhen|zhen|zhenrong|form', 'arena'],
  ['banghui|faction|bh|bp|menpai', 'flag'],
  ['jianghu|jh|map|ditu|dt', 'map'],
  ['libao|lb|gift|fuli|fl|jiangli|jl', 'gift'],
  ['denglong|yuanxiao|hd|deng', 'lantern'],
  ['qiandao|qd|sign|denglu|dl', 'calendar'],
  ['ta$|_ta|was|pagoda|tower|yongch', 'tower'],
  ['shangdian|shop|sd$|sc$|sd_|market|jishi', 'shop'],
  ['chongzhi|recharge|cz|pay|coin|jinbi|tongbi', 'coin'],
  ['leitai|lt|pk|arena|duijue|tiaozhan', 'drum'],
  ['mail|youjian', 'mail'],
  ['haoyou|friend|hy', 'friend'],
  ['liandan|dan|lianyao|yao', 'gourd'],
  ['xuanshang|xs|renwu|task|rw', 'scroll'],
  ['rank|paihang|ph', 'rank'],
  ['set|shezhi', 'gear'],
  ['chat|liaotian|pindao', 'chat'],
  ['kezhan|kz|jiu|inn', 'inn'],
  ['lingdi|manor|zhuangyuan', 'house'],
  ['baoxiang|bx|box|baoku|bk|xunbao|xb', 'chest'],
  ['key|yaoshi', 'key'],
  ['sz|shaizi|dice|youli|travel', 'dice'],
  ['tansuo|gumu|luopan', 'compass'],
  ['ma$|horse|zuoqi', 'horse'],
  ['yunbiao|biaoju|biao|xingshang|cart', 'cart'],
  ['longzhou|boat|chuan|dw', 'boat'],
  ['fish|diaoyu', 'fish'],
  ['fengzheng|kite', 'kite'],
  ['archery|shejian|gongjian', 'bow'],
  ['aixin|heart|qingren|love', 'heart'],
  ['hua$|flower|meihua', 'flower'],
  ['lian$|hehua', 'lotus'],
  ['zhongqiu|yue|moon', 'moon'],
  ['snow|xue', 'snow'],
  ['yanhua|xinnian|newyear', 'firework'],
  ['hongbao|redb', 'envelope'],
  ['star|xing', 'star'],
  ['vip|tequan|tq|privilege', 'crown'],
  ['chenghao|title|mingwang', 'medal'],
  ['frame|touxiang|head', 'frame'],
  ['face|biaoqing', 'smile'],
  ['chakan|search|sousuo', 'search'],
  ['lock|suo', 'lock'],
  ['time|shijian|xianshi', 'clock'],
  ['notice|gonggao|tips', 'bell'],
  ['shenbin|sb|zb|equip|weapon|wuqi', 'sword'],
  ['duanzao|dz|forge|qianghua', 'anvil'],
  ['hot|huo', 'fire'],
  ['caiyao|cao|yaocai', 'leaf'],
  ['pet|chongwu|cw', 'paw'],
  ['yaoqianshu|tree|shu', 'tree'],
  ['shilian|sl|trial', 'mountain'],
  ['guanzhi|office|official', 'seal'],
  ['ling$|lingpai|token|miling', 'token'],
  ['def$|guard', 'shield'],
  ['zhuanpan|zp|wheel|plate', 'wheel'],
  ['fanpai|fp|card', 'cards'],
  ['pingtu|pt|puzzle', 'puzzle'],
  ['liangong|ng|xiulian|xl', 'meditate'],
  ['paimai|auction|jiaoyi', 'scales'],
  ['jieyi|jy|guanxi', 'hands'],
  ['daozei|mask|tufei', 'mask'],
  ['yulan|preview|look', 'eye'],
  ['shengji|up|tupo', 'up'],
  ['tili|jingli|power|zhanli', 'bolt'],
  ['wucan|lunch|yanhui', 'feast'],
  ['dati|quiz|wenda|kaoshi|keju', 'brush'],
  ['sound|yinyue|yuyin', 'music'],
  ['log|jilu|rizhi|zhanbao|report', 'note'],
  ['share|fenxiang|yaoqing|yqyl', 'share'],
  ['zan|like', 'thumb'],
  ['quan|ticket', 'ticket'],
  ['kefu|service', 'headset'],
  ['home|zhujie|huicheng', 'home'],
  ['exit|likai|tuichu', 'leave'],
  ['war|zhanyi|zhandou|fight|gongji', 'arena'],
  ['fuben|fb', 'gate'],
  ['qiyu|event', 'star'],
  ['saiji|season', 'peak'],
  ['more|gengduo', 'list'],
];

/** Short words only count when they stand alone: "ng" is a sign for practice, but no part of "shengji". */
const SIGN_PATTERNS = SIGN_WORDS.map(([words, name]) => {
  // Wraps each run of one to three letters in a test that no small letter stands on either side.
  // 'beibao|bag|beib' keeps its longer words and gets a guarded `bag`, which fits "icon_bag" and
  // "bag2" but not "baggage". The checks round the run make sure that it is a whole word of the
  // row, so "shop" is not wrapped in part. Words touching ^, $ or _ are left as written, because
  // they already say where they may stand: `ma$` fits any name ending in "ma". Words of four
  // letters or more match anywhere in a name.
  const alone = words.replace(/(?<![a-z$^_])[a-z]{1,3}(?![a-z$_])/g, '(?<![a-z])$&(?![a-z])');
  // Built once at load and in the order of the rows, which decides between several fits: "lianhua"
  // meets the row for `lotus` long before `hua$` could make it a `flower`. Put a special word
  // above a general one. There is no flag for ignoring case, so "SHANGDIAN" finds nothing,
  // although a sign's own name is found in any spelling of capitals. There is no global flag
  // either; with one, `test` would remember its last position and give changing answers for the
  // same name.
  return [new RegExp(alone), name] as const;
});

/** The sign for a picture name, which may be its own. */
export const signOf = (name: string): Sign | undefined =>
  SIGN_NAMES.find((sign) => sign.toLowerCase() === name.toLowerCase()) ??
  SIGN_PATTERNS.find(([pattern]) => pattern.test(name))?.[1];

/** The same for drawing: a name without a known word is a mistake, and always gets the same sign. */
export function signFor(name: string): Sign {
  // Inside this function `sign` is the name that was found, or undefined, and hides the drawing
  // function of the same name. The lookup runs once, and both the warning and the return value
  // rely on its result.
  const sign = signOf(name);
  // Only a failed lookup gets here, since every key of SIGNS is a non-empty string and so counts
  // as true. Nothing remembers which names were reported, so a picture drawn again warns again.
  // Code that only wants to ask whether a sign exists should call `signOf`, which stays silent and
  // returns undefined.
  if (!sign) console.warn(`nobody knows the sign ${name}`);
  return sign ?? pick(SIGN_NAMES, hash(name) % SIGN_NAMES.length);
}

/** Most discs are night silk; a few colours tell festive things, trade and nature apart. */
const DISC_COLOURS: Partial<Record<Sign, RoundColour>> = {
  gift: 'red',
  lantern: 'red',
  envelope: 'red',
  firework: 'red',
  heart: 'red',
  fire: 'red',
  coin: 'gold',
  crown: 'gold',
  medal: 'gold',
  drum: 'gold',
  chest: 'gold',
  ticket: 'gold',
  scales: 'gold',
  wheel: 'gold',
  scroll: 'gold',
  map: 'jade',
  gourd: 'jade',
  leaf: 'jade',
  fish: 'jade',
  paw: 'jade',
  tree: 'jade',
  lotus: 'jade',
  flower: 'jade',
  boat: 'jade',
};

/** A sign on its disc; the colour belongs to the sign, so that one system looks the same everywhere. */
export function signButton(pen: Pen, name: Sign, x: number, y: number, radius: number, colour?: RoundColour): void {
  // The disc has to come first, or it would cover the sign. Its return value is the colour that
  // `sign` needs for cuts and holes, so that the square in `coin` looks like an opening onto the
  // disc. A colour from the caller wins over the table, and the table over night: `coin` is gold
  // unless told otherwise, while `sword` has no entry and ends up on night.
  const ground = disc(pen, x, y, radius, colour ?? DISC_COLOURS[name] ?? 'night');
  // The size is a little more than half the diameter, which leaves a rim of disc all round. With a
  // radius of 50 the sign gets size 54 and scale 0.54, so the tip of the sword, 54 units above the
  // centre, ends about 29 from the middle. Raising the factor brings the corners of wide signs
  // closer to the edge of the disc.
  sign(pen, name, x, y, radius * 1.08, '#FFF6E2', ground);
}

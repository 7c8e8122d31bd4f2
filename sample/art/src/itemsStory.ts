/** What the road leaves in the player's hands: things that are one of a kind. */

import { CREAM, type ItemArt, type ItemDrawing, TIMBER } from './itemArt';
import { INK, VERMILION } from './palette';
import { flowerShape, ovalShape } from './shapes';

const STRAW = ['#F6DFA4', '#D9B06A', '#8F6430'];
const WAX = ['#EE8468', VERMILION.base, VERMILION.dark];

/** The mark of the road: a snuffed wick that has opened like a flower. */
function lampMark(a: ItemArt, x: number, y: number, size: number, colour: string): void {
  // Both measures grow with size: 15 gives 8.25 and 6.3. The flower has no heart of its own;
  // lampFlower, salve and blankLetter lay a dot of about a quarter of size over it afterwards.
  a.flat(flowerShape(x, y, 5, size * 0.55, size * 0.42), colour);
}

/** `brim` leads from the right tip to the middle or beyond. */
function straw(a: ItemArt, brim: string): void {
  // The cord goes first, so the hat hides both ends at y 16 and only the loop shows below the
  // brim, down to y 35.5.
  a.line('M-22 16C-16 42 16 42 22 16', VERMILION.base, 3);
  // Whatever brim draws is spliced in at the right tip (46, 14), and the next curve starts where
  // brim stops. It must open with a path command and must not close the path.
  a.top(`M0 -34C8 -30 34 -4 46 14${brim}C-12 28 -36 24 -46 14C-34 -4 -8 -30 0 -34Z`, STRAW);
  // The lowest band breaks off at x 18 and resumes at x 30, which spares the notch that rainHat
  // cuts up to (19, 15).
  a.line('M-12 -20Q0 -14 12 -20M-24 -6Q0 4 24 -6M-35 7Q-4 20 18 13M30 11L36 7', 'rgba(94,62,26,.5)', 2);
  a.line('M0 -32L0 24M-3 -30L-24 21M3 -30L30 18', 'rgba(94,62,26,.35)', 1.6);
}

/**
 * satisfies checks each entry against ItemDrawing and still keeps the exact keys. WORN_ITEMS has a
 * rope too, so spreading both tables into one object would leave only the later one.
 */
export const STORY_ITEMS = {
  strawHat: (a) => straw(a, 'C32 26 12 27 0 27'),
  /** Its brim has lost a corner. */
  rainHat: (a) => straw(a, 'C40 20 32 23 25 24L19 15L12 26'),
  lampFlower(a) {
    a.flat(ovalShape(0, -10, 40, 38), 'rgba(250,196,92,.28)');
    a.flat(ovalShape(0, -10, 28, 30), 'rgba(252,214,120,.4)');
    a.top('M2 -46C6 -30 24 -18 22 4C20 20 12 26 0 26C-12 26 -21 19 -22 4C-22 -8 -10 -20 2 -46Z', [
      '#FFE9A0',
      '#F6A94C',
      '#DE6A34',
    ]);
    lampMark(a, 0, 4, 15, '#FFF8DC');
    a.flat(ovalShape(0, 4, 4), '#E07A38');
    // The wick runs on to y 30, and the cup drawn next covers it from y 24 down.
    a.line('M0 14L0 30', '#4A3020', 4);
    a.top('M-38 24L38 24C34 44 18 50 0 50C-18 50 -34 44 -38 24Z', CREAM);
    a.label(0, 37, 24, VERMILION.dark);
  },
  /** Worn on one end, cut on the other. */
  rope(a) {
    const coil = ovalShape(0, 18, 36, 15) + ovalShape(0, 6, 36, 15) + ovalShape(0, -6, 36, 15);
    const end = 'M30 -10C44 -22 30 -38 8 -34';
    // Each way is stroked dark at 13 and then light at 8.4, which leaves a border of 2.3 on both
    // sides. The coil is finished before the end begins, so the loose end lies on top.
    for (const way of [coil, end]) {
      a.line(way, '#4E3218', 13);
      a.line(way, '#D8AE72', 8.4);
    }
    a.line('M-30 22L-24 30M-12 28L-7 35M8 28L13 35M24 22L30 28M-28 -10L-22 -3M-10 4L-5 11M10 4L15 10', '#8F6430', 2.4);
    a.flat('M9 -41L4 -41L3 -27L9 -27Z', '#FBEBC4');
  },
  /** Each of its keepers has cut a mark into the handle. */
  ladle(a) {
    a.turned(0.62, () => {
      a.side('M-4 -52L5 -52L6 8L-5 8Z', TIMBER, 2.2);
      a.line('M-4 -44L5 -42M-4 -37L5 -35M-4 -30L5 -28M-4 -23L5 -21M-4 -16L5 -14', 'rgba(60,32,16,.7)', 2);
      a.line('M0 -52C-10 -62 10 -62 1 -52', VERMILION.base, 3);
      a.top('M-24 6L25 6C28 30 16 44 0 44C-16 44 -27 30 -24 6Z', TIMBER);
      a.top(ovalShape(0, 7, 25, 8), ['#8A5636', '#5C3522']);
      a.flat(ovalShape(0, 9, 19, 5), '#F0B24C');
      a.flat(ovalShape(-6, 8, 6, 2), '#FFF0B4');
    });
    // Stands outside the turn, so the drop hangs straight while the ladle leans.
    a.flat('M-42 22C-36 30 -34 36 -38 41C-42 45 -48 43 -48 37C-48 32 -44 28 -42 22Z', '#F0B24C');
  },
  /** Nobody may lift the lid. */
  stewpot(a) {
    a.flat('M-26 50C-34 40 -18 36 -22 26C-8 32 -10 40 0 28C8 38 10 32 20 26C18 36 34 40 26 50Z', '#F08A3A');
    a.flat('M-12 50C-14 44 -4 42 -2 36C4 42 14 44 12 50Z', '#FFE9A6');
    a.side('M-42 -12L42 -12C46 22 26 36 12 36L-12 36C-26 36 -46 22 -42 -12Z', ['#7F8E92', '#43545A', '#1B272C']);
    a.line('M-43 0C-56 -2 -56 14 -42 12M43 0C56 -2 56 14 42 12', '#2B383D', 4.6);
    a.top('M-46 -12C-40 -30 40 -30 46 -12C44 -6 -44 -6 -46 -12Z', TIMBER);
    a.line('M-24 -23L-20 -9M0 -26L0 -8M24 -23L20 -9', 'rgba(60,32,16,.5)', 2);
    a.top('M-9 -36L9 -36L7 -25L-7 -25Z', TIMBER);
    // The strip starts above the lid's lower edge and runs down the pot, so it has to be drawn
    // after both.
    a.top('M-13 -12L15 -10L13 24L-15 22Z', CREAM, 1.8);
    a.line('M-7 -3L9 -2M-8 5L8 6M-8 13L3 14', VERMILION.base, 2.6);
    a.line('M-30 -31C-36 -37 -26 -42 -30 -48M30 -31C24 -37 34 -42 30 -48', 'rgba(255,255,255,.75)', 4);
  },
  oar(a) {
    a.turned(0.7, () => {
      a.side('M-4 -50L4 -50L5 12L-5 12Z', TIMBER, 2.2);
      a.side('M-5 6C-17 14 -17 40 -10 50L10 50C17 40 17 14 5 6Z', TIMBER);
      a.line('M0 18L0 42M-6 22L-6 36M6 22L6 36', 'rgba(60,32,16,.5)', 2.2);
      a.line('M-7 -50L7 -50', '#5C3522', 6);
    });
  },
  salve(a) {
    a.side('M-38 4L38 4L36 26C24 38 -24 38 -36 26Z', ['#C98A6A', '#8F4A33', '#5A2A1E']);
    a.top(ovalShape(0, 2, 39, 21), ['#E8B08C', '#A85C42']);
    a.line(ovalShape(0, 1, 31, 15), 'rgba(255,240,210,.55)', 2);
    lampMark(a, 0, 0, 14, '#FBE3B4');
    a.flat(ovalShape(0, 0, 3.4), '#A85C42');
  },
  /** Half a thumb stands beside the flower. */
  waxSeal(a) {
    a.top('M-30 -30C-14 -44 14 -42 30 -30C44 -18 42 14 32 28C18 42 -14 44 -30 30C-44 18 -42 -16 -30 -30Z', WAX);
    a.line(ovalShape(0, 0, 27), 'rgba(90,20,14,.5)', 2.6);
    // Shifted 9 to the left, which leaves the right side to the three arcs that start at x 10.
    lampMark(a, -9, 0, 17, '#F9C2A8');
    a.line('M10 -18C24 -16 24 16 10 18M10 -11C17 -9 17 9 10 11M10 -4C12 -2 12 2 10 4', '#F9C2A8', 2.6);
  },
  /** Nothing is written on it. */
  blankLetter(a) {
    a.turned(-0.08, () => {
      a.top('M-40 -26L40 -26L40 28L-40 28Z', CREAM);
      // The folds meet at (0, 6), the point the wax is centred on, so the seal covers the join.
      a.line('M-40 -26L0 6L40 -26M-40 28L-12 -3M40 28L12 -3', 'rgba(43,53,56,.35)', 2);
      a.ball(ovalShape(0, 6, 13), WAX, 2);
      lampMark(a, 0, 6, 8, '#FBD8C4');
      a.flat(ovalShape(0, 6, 2), INK.text);
    });
  },
} satisfies Record<string, ItemDrawing>;

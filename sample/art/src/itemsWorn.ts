/** What a hero carries and wears. */

import { BRASS, type ItemArt, type ItemDrawing, SILVER, STEEL, TIMBER } from './itemArt';
import { GOLD, JADE, PAPER, VERMILION } from './palette';
import { boxShape, mirrored, ovalShape, starShape } from './shapes';

/**
 * One tilt for sword, brokenBlade, sabre, dagger, spear and staff, so they lie alike. The sword's
 * tassel is placed by hand to suit this value and has to move with it.
 */
const LEAN = 0.72;
const GRIP = ['#8A4638', '#5B271D'];
const ROPE = ['#E6C98E', '#A87B40'];

function needles(a: ItemArt, count: number): void {
  // The spread is fixed and the count only sets the spacing: i goes from -2 to 2, so 5 needles
  // stand 1 apart and 12 stand 4/11 apart. The count must be at least 2, because 1 divides by zero
  // and leaves a single needle at the far left.
  const step = 4 / (count - 1);
  // The bound is 2.01 because adding 4/11 eleven times may land a hair above 2, and an exact 2
  // could then drop the last needle. The last value given to side shrinks with the spacing: 1.6
  // for five needles, 0.58 for twelve.
  for (let i = -2; i <= 2.01; i += step)
    a.turned(i * 0.22, () => a.side('M-2 34L-1 -44L1 -44L2 34Z', SILVER, Math.min(1.6, step * 1.6)), i * 4, 2);
  // Drawn after the needles to cover their lower ends.
  a.top('M-20 14L20 14L16 38L-16 38Z', a.tones());
  a.goldBand(-18, 20, 36, 4);
}

export const WORN_ITEMS = {
  sword(a) {
    a.turned(LEAN, () => {
      a.side('M-5 18L-4 -42L0 -52L4 -42L5 18Z', STEEL, 2.2);
      a.line('M0 -46L0 16', 'rgba(50,80,88,.6)', 1.2);
      a.top('M-14 17Q0 23 14 17L12 25Q0 28 -12 25Z', BRASS, 2.2);
      a.side(boxShape(-3.6, 26, 7.2, 18), GRIP, 2);
      a.ball(ovalShape(0, 47, 5), BRASS, 2);
    });
    // Outside the turn, so that the tassel hangs straight down. The pommel at (0, 47), turned by
    // 0.72, comes to about (-31, 35), and the tassel is set just below that.
    a.tassel(-31, 38);
  },
  /** The upper half of a sword. */
  brokenBlade(a) {
    a.turned(LEAN, () => {
      a.side('M-9 22L-7 -30L0 -46L7 -30L9 34L3 26L-2 32L-5 20Z', STEEL, 2.4);
      a.line('M0 -38L0 18', 'rgba(50,80,88,.6)', 1.4);
    });
  },
  /** A torn piece of armour with its rivets. */
  brokenPlate(a) {
    a.side('M-32 -26L30 -32L34 6L22 2L18 20L4 14L-6 32L-16 18L-30 24Z', STEEL, 2.6);
    // The rivets follow the upper edge, which climbs 6 over 62 from left to right: x -20 gives y
    // -16, 0 gives -18 and 20 gives -20.
    for (const x of [-20, 0, 20]) a.ball(ovalShape(x, -18 - x / 10, 4), BRASS, 1.8);
  },
  sabre(a) {
    a.turned(LEAN, () => {
      a.side('M-4 18L-5 -20C-6 -38 0 -48 10 -52C12 -34 9 -8 6 18Z', STEEL, 2.4);
      a.line('M4 -40C5 -20 3 0 2 16', 'rgba(50,80,88,.5)', 1.4);
      a.top(ovalShape(1, 21, 12, 5), BRASS, 2.2);
      a.side(boxShape(-3, 26, 8, 20), ['#4C5E66', '#25333A'], 2);
      a.line(ovalShape(1, 50, 5), GOLD.base, 3.5);
    });
  },
  dagger(a) {
    a.turned(LEAN, () => {
      a.side('M-7 8L-5 -28L0 -46L5 -28L7 8Z', STEEL);
      a.line('M0 -38L0 6', 'rgba(50,80,88,.6)', 1.4);
      a.top('M-17 6L17 6L13 15L-13 15Z', BRASS, 2.2);
      a.side(boxShape(-4.5, 15, 9, 20), a.tones(), 2);
      a.ball(ovalShape(0, 39, 6), ['#FFD3C6', VERMILION.base, VERMILION.dark], 2);
    });
  },
  spear(a) {
    a.turned(LEAN, () => {
      a.side(boxShape(-2.6, -22, 5.2, 76), ['#B9784C', '#6A3C25'], 2);
      a.side('M0 -58L8 -34L3 -22L-3 -22L-8 -34Z', STEEL, 2.2);
      // Head and shaft only meet at y -22; the fringe starts at -23 and hides the seam.
      a.top('M-6 -23L6 -23L11 -2L4 -8L0 2L-4 -8L-11 -2Z', ['#E0705A', VERMILION.base], 1.8);
    });
  },
  staff(a) {
    a.turned(LEAN, () => {
      a.side(boxShape(-4, -54, 8, 108), TIMBER, 2.4);
      // Each band is 8 high, so those at -54 and 46 end flush with the shaft's tips, and the two
      // inner ones mirror each other about the middle.
      for (const y of [-54, -34, 26, 46]) a.side(boxShape(-5.5, y, 11, 8), BRASS, 1.8);
    });
  },
  bow(a) {
    a.turned(0.35, () => {
      a.line('M-14 -44L-14 44', '#EFE6D0', 2);
      a.top('M-16 -46C20 -34 22 -14 14 0C22 14 20 34 -16 46L-14 40C10 30 12 14 5 0C12 -14 10 -30 -14 -40Z', TIMBER);
      a.side(boxShape(5, -9, 10, 18), ['#D4614A', '#7C2319'], 2);
      a.line('M-30 0L34 0', '#8A6A3A', 3);
      a.flat('M46 0L32 -7L36 0L32 7Z', '#52676E');
    });
  },
  whip(a) {
    a.line('M-26 34C-44 -2 -30 -38 2 -36C34 -34 34 2 8 6C-14 8 -12 -16 4 -14', '#2A2F31', 9);
    // The same path again, narrower, leaves 2 of the dark stroke on both sides; the two strings
    // have to stay identical.
    a.line('M-26 34C-44 -2 -30 -38 2 -36C34 -34 34 2 8 6C-14 8 -12 -16 4 -14', '#B9784C', 5);
    a.turned(-0.4, () => a.side(boxShape(-6, -4, 12, 26), GRIP), -20, 26);
    a.tassel(4, -12);
  },
  dart(a) {
    for (const [x, y, turn] of [
      [-14, 8, -0.5],
      [14, -8, 0.35],
    ] as const) {
      a.turned(
        turn,
        () => {
          a.side('M0 -34L12 0L0 10L-12 0Z', STEEL);
          a.line('M0 -30L0 8', 'rgba(50,80,88,.5)', 1.4);
          a.line(ovalShape(0, 17, 6), '#52676E', 3.6);
          // Inside the turn, so this tassel leans with its dart, unlike the sword's.
          a.tassel(0, 24);
        },
        x,
        y,
        0.92,
      );
    }
  },
  axe(a) {
    a.turned(0.55, () => {
      a.side(boxShape(-3.5, -40, 7, 88), TIMBER, 2.2);
      a.side('M4 -40C22 -46 34 -34 36 -16C38 0 30 8 22 12C22 -2 14 -10 4 -12Z', STEEL);
      a.side('M-4 -34L-18 -30L-18 -18L-4 -14Z', STEEL, 2.2);
    });
  },
  hammer(a) {
    a.turned(0.6, () => {
      a.side(boxShape(-3.5, -14, 7, 62), TIMBER, 2.2);
      a.top('M-30 -42L26 -42L32 -28L26 -14L-30 -14Z', STEEL);
      a.side(boxShape(-8, -43, 16, 30), BRASS, 2);
    });
  },
  fan(a) {
    a.top('M0 36L-46 -8C-30 -36 30 -36 46 -8Z', ['#FBF5E4', '#EADDB8', '#C7AA72']);
    // Ribs near the middle reach higher, to follow the curved upper edge: x 0 ends at y -29.5, x
    // 15 at -25.75 and x 30 at -22.
    for (const x of [-30, -15, 0, 15, 30])
      a.line(`M0 36L${x} ${-22 - (30 - Math.abs(x)) * 0.25}`, 'rgba(106,74,43,.6)', 1.4);
    // T mirrors the previous control point about (10, -12), which gives (26, 0), so the wave rises
    // first and then dips without a kink.
    a.line('M-26 -10Q-6 -24 10 -12T32 -12', '#4B6D76', 3.4);
    a.ball(ovalShape(0, 35, 4.5), BRASS, 2);
    a.tassel(0, 38);
  },
  shield(a) {
    a.side('M0 -42C14 -34 28 -32 36 -32C38 4 26 30 0 44C-26 30 -38 4 -36 -32C-28 -32 -14 -34 0 -42Z', a.tones());
    a.line('M0 -33C12 -27 21 -25 28 -25C29 3 20 23 0 34C-20 23 -29 3 -28 -25C-21 -25 -12 -27 0 -33Z', GOLD.light, 2.4);
    a.ball(ovalShape(0, 0, 13), BRASS, 2);
    // The label stands 1 below the centre of its disc, here as in armour, jade and medal.
    a.label(0, 1, 18, '#6B4717');
  },
  armour(a) {
    const skirt = 'M-24 14L24 14L32 42C12 47 -12 47 -32 42Z';
    a.top(skirt, a.tones(0.05, 0.4));
    // Half the width grows by a quarter of the depth below y 14, from 28.25 at y 23 to 32.5 at y
    // 40, so the lines keep to the flare of the skirt.
    for (const y of [23, 32, 40])
      a.line(`M${-26 - (y - 14) * 0.25} ${y}L${26 + (y - 14) * 0.25} ${y}`, 'rgba(240,221,172,.6)', 1.6);
    for (let x = -20; x <= 20; x += 8) a.line(`M${x} 15L${x * 1.2} 43`, 'rgba(240,221,172,.5)', 1.4);
    a.side('M-14 -42C-8 -33 8 -33 14 -42L24 -36C22 -20 25 -4 24 10L-24 10C-25 -4 -22 -20 -24 -36Z', a.tones());
    const shoulder = 'M20 -39C38 -38 46 -22 42 -6C32 -4 25 -12 21 -24Z';
    a.top(shoulder, BRASS);
    a.top(mirrored(shoulder), BRASS);
    // The body ends at y 10 and the skirt begins at y 14; this sash spans 7 to 16 and closes the
    // gap, so it comes after both.
    a.side(boxShape(-25, 7, 50, 9), ['#D4614A', '#7C2319'], 2);
    a.ball(ovalShape(0, -13, 13), BRASS, 2);
    a.label(0, -12, 17, '#6B4717');
  },
  robe(a) {
    a.side('M-14 -40L14 -40L46 -22L38 4L26 -4L30 42L-30 42L-26 -4L-38 4L-46 -22Z', a.tones());
    a.line('M14 -40L-6 -4L-6 42M-14 -40L2 -12', PAPER.mid, 5);
    a.side(boxShape(-26, -2, 52, 9), ['#D4614A', '#7C2319'], 1.8);
    a.line('M12 8L16 42M-18 8L-20 42', 'rgba(27,35,38,.3)', 1.6);
  },
  helmet(a) {
    a.top('M0 -48L5 -34L-5 -34Z', ['#E0705A', VERMILION.base], 1.8);
    a.side('M-30 14C-34 -24 -18 -36 0 -36C18 -36 34 -24 30 14Z', STEEL);
    a.line('M0 -35L0 12', 'rgba(50,80,88,.5)', 2);
    a.top('M-34 8L34 8L34 17L-34 17Z', BRASS, 2.2);
    a.top('M-32 18L-14 18L-18 42L-32 36ZM32 18L14 18L18 42L32 36Z', a.tones());
    a.ball(ovalShape(0, 0, 8), BRASS, 2);
  },
  crown(a) {
    a.top('M-36 -20L-20 0L0 -36L20 0L36 -20L30 28L-30 28Z', a.tones(0.6));
    a.top('M-32 20L32 20L30 32L-30 32Z', a.tones(0.6), 2.2);
    for (const [x, y] of [
      [0, -38],
      [-37, -22],
      [37, -22],
    ] as const)
      a.ball(ovalShape(x, y, 5), ['#FFD3C6', VERMILION.base], 2);
    a.ball(ovalShape(0, 8, 8), ['#E2F3E4', JADE.base, JADE.dark], 2);
  },
  mask(a) {
    a.side('M-34 -30C-12 -40 12 -40 34 -30C38 4 22 40 0 42C-22 40 -38 4 -34 -30Z', ['#FFFDF6', '#F0E6D2', '#C6B798']);
    a.flat(
      'M-25 -8C-18 -17 -10 -15 -6 -6C-12 -3 -20 -3 -25 -8ZM25 -8C18 -17 10 -15 6 -6C12 -3 20 -3 25 -8Z',
      '#2A2F31',
    );
    a.line('M-28 -22Q-16 -30 -5 -20M28 -22Q16 -30 5 -20', VERMILION.base, 5);
    a.line('M-9 20Q0 26 9 20', VERMILION.dark, 4);
    a.flat('M0 -36L5 -24L0 -14L-5 -24Z', VERMILION.base);
  },
  boots(a) {
    for (const [x, y] of [
      [-16, -8],
      [4, 8],
    ] as const) {
      // The turn is 0; the call is here for the shift, so one drawing serves both boots and the
      // second overlaps the first.
      a.turned(
        0,
        () => {
          a.side('M-13 -34L9 -34L10 6C24 8 30 16 28 26L-14 26Z', a.tones(0.25));
          a.top(boxShape(-15, 25, 44, 7), [PAPER.light, PAPER.low], 2.4);
          a.goldBand(-12, -33, 20, 6);
        },
        x,
        y,
      );
    }
  },
  /** Two soles of plaited straw, with the cords that hold them. */
  sandals(a) {
    // A third of x serves as y, so the left sandal sits about 6.3 above the middle and the right
    // one as far below.
    for (const x of [-19, 19]) {
      a.turned(
        0.3,
        () => {
          a.side(
            'M0 -42C15 -42 17 -20 13 -4C11 8 15 18 13 30C11 44 -11 44 -13 30C-15 18 -11 8 -13 -4C-17 -20 -15 -42 0 -42Z',
            ROPE,
          );
          a.line('M-13 -26L13 -26M-14 -14L14 -14M-11 -2L11 -2M-11 10L11 10M-13 22L13 22M-11 33L11 33', '#9C6F34', 2);
          a.line('M0 -30C-4 -14 -13 -6 -15 8M0 -30C4 -14 13 -6 15 8', VERMILION.base, 5);
        },
        x,
        x / 3,
      );
    }
  },
  belt(a) {
    a.top('M-46 -6C-20 10 20 10 46 -6L44 14C20 30 -20 30 -44 14Z', a.tones());
    a.line('M-44 0C-20 15 20 15 44 0M-43 9C-20 24 20 24 43 9', GOLD.light, 1.8);
    a.top(boxShape(-15, -6, 30, 34), BRASS);
    a.ball(ovalShape(0, 11, 9), ['#E2F3E4', JADE.base, JADE.dark], 2);
  },
  bracer(a) {
    for (const [x, turn] of [
      [-17, -0.22],
      [17, 0.22],
    ] as const) {
      a.turned(
        turn,
        () => {
          a.side('M-15 -32L15 -32L12 30L-12 30Z', a.tones());
          a.side(boxShape(-16.5, -36, 33, 8), BRASS, 2);
          a.side(boxShape(-13.5, 26, 27, 7), BRASS, 2);
          a.line('M-11 -18L11 -10M11 -18L-11 -10M-10 0L10 8M10 0L-10 8', 'rgba(240,221,172,.75)', 2.2);
        },
        x,
        2,
        0.9,
      );
    }
  },
  ring(a) {
    a.line(ovalShape(0, 14, 25), '#6B4717', 12);
    a.line(ovalShape(0, 14, 25), '#E9C063', 7.5);
    a.line('M-20 2A25 25 0 0 1 -6 -8', '#FFF6D6', 3);
    a.ball('M0 -42L18 -26L12 -8L-12 -8L-18 -26Z', a.tones(0.7));
    a.line('M-17 -26L17 -26M-6 -26L0 -10L6 -26', 'rgba(255,255,255,.6)', 1.6);
  },
  necklace(a) {
    a.line('M-34 -34C-34 6 -16 18 0 20C16 18 34 6 34 -34', '#6B4717', 5);
    // t runs from -1 to 1 in steps of 0.2. The cube keeps the beads low in the middle and lifts
    // them steeply at the sides: y is 16 at t 0, 5.2 at 0.6 and -34 at 1, where the cord ends.
    for (let i = 0; i < 11; i++) {
      const t = -1 + i / 5;
      a.ball(ovalShape(t * 34, 16 - Math.abs(t * t * t) * 50, 5), BRASS, 1.6);
    }
    a.ball('M0 16L14 28L0 46L-14 28Z', a.tones(0.7));
  },
  jade(a) {
    a.cord(0, -24);
    a.ball(ovalShape(0, 4, 30), ['#E2F3E4', '#8CC2A6', '#4B8C76']);
    // Without a letter a small dark disc reads as the hole in the stone; with one, a wider pale
    // disc makes a ground for it.
    a.ball(ovalShape(0, 4, a.letter ? 15 : 11), a.letter ? ['#F7FBF2', '#DDEBD8'] : ['#2E4852', '#1F323B'], 2);
    a.label(0, 5, 20, '#2D5A4B');
    a.line('M-21 -6C-17 -15 -10 -19 -2 -20', 'rgba(255,255,255,.6)', 3);
    a.tassel(0, 34);
  },
  hairpin(a) {
    a.turned(-0.75, () => {
      a.side('M-2.5 -16L2.5 -16L1 50L-1 50Z', a.tones(), 2);
      // Five petals share the point (0, -18) and turn in steps of 0.62, from -1.24 to 1.24, so
      // they form a fan and not a full ring.
      for (let i = 0; i < 5; i++)
        a.turned(
          (i - 2) * 0.62,
          () => a.top('M0 -4C12 -12 10 -28 0 -32C-10 -28 -12 -12 0 -4Z', ['#FBD9CE', '#E5826F'], 2),
          0,
          -18,
          0.9,
        );
      a.ball(ovalShape(0, -20, 6), BRASS, 1.8);
    });
    // Strings and pearls stand outside the turn and so hang straight; each string ends where its
    // pearl begins, at y 8 and y 10.
    a.line('M-30 -14L-30 8M-22 -20L-22 10', GOLD.base, 1.8);
    a.ball(ovalShape(-30, 12, 4), ['#FFFFFF', '#D9E4E0'], 1.4);
    a.ball(ovalShape(-22, 14, 4), ['#FFFFFF', '#D9E4E0'], 1.4);
  },
  // Calls the function above, not itself: a property name is not in scope here.
  needles: (a) => needles(a, 5),
  /** One of the thirteen is lost. */
  twelveNeedles: (a) => needles(a, 12),
  saddle(a) {
    a.top('M-40 8C-40 -6 -34 -22 -26 -26C-20 -12 16 -12 24 -30C36 -26 40 -8 40 8C20 18 -20 18 -40 8Z', TIMBER);
    a.top('M-30 13L30 13L24 38L-24 38Z', a.tones());
    a.line('M-27 19L27 19', GOLD.light, 2.4);
    a.line('M0 14L0 30', '#2A2F31', 2);
    a.line('M-9 44A9 9 0 1 1 9 44Z', '#8B9A9E', 4);
  },
  rope(a) {
    // Drawn from the top down, so each coil lies over the one above it.
    for (const y of [-20, -6, 8, 22]) a.top(ovalShape(0, y, 34, 12), ROPE);
    a.line('M34 22C44 26 44 38 34 42', '#A87B40', 6);
  },
  chain(a) {
    for (const [x, y] of [
      [-24, 22],
      [-8, 8],
      [8, -8],
      [24, -22],
    ] as const)
      a.turned(
        0.78,
        () => {
          // Each link gets both strokes before the next begins, so a link lies whole over the one
          // to its lower left.
          a.line(ovalShape(0, 0, 8, 13), '#2A2F31', 9);
          a.line(ovalShape(0, 0, 8, 13), '#B4C4C6', 4.5);
        },
        x,
        y,
      );
  },
  medal(a) {
    a.side('M-16 -46L16 -46L10 -14L-10 -14Z', ['#D4614A', '#B33B2B', '#7C2319']);
    a.top(starShape(0, 12, 12, 32, 26), BRASS);
    a.ball(ovalShape(0, 12, 19), BRASS, 2);
    a.label(0, 13, 22, '#6B4717');
    // Without a letter, the star fills the centre where the label would stand.
    if (!a.letter) a.flat(starShape(0, 12, 5, 13, 6), '#8A5D1E');
  },
} satisfies Record<string, ItemDrawing>;

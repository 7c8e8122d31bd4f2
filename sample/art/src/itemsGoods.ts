/** Books, food, boxes, raw materials, money and all other things a bag may hold. */

import { BRASS, CREAM, type ItemArt, type ItemDrawing, SILVER, STEEL, TIMBER } from './itemArt';
import { GOLD, INK, JADE, NIGHT, OUTLINE, PAPER, VERMILION } from './palette';
import { boxShape, flowerShape, mirrored, ovalShape, starShape } from './shapes';

/**
 * These lists run from light to dark, the order in which top, side and ball spread them. In a ball
 * the three colours stand at 0, 0.5 and 1 of the reach, so the first one is the lit spot.
 */
const RED = ['#E0705A', VERMILION.base, VERMILION.dark];
const GREEN = ['#A9D3A2', '#5F8F62', '#3A6147'];
const CLAY = ['#B8805A', '#7E4B30', '#4C2B1D'];
const PORCELAIN = ['#FFFFFF', '#E8EEEA', '#B5C6C4'];
/**
 * Half transparent, so the gradient below still tints the gleam and one colour serves on any body.
 */
const SHINE = 'rgba(255,255,255,.6)';

/** Paper diamond with a thin line: the label on bottles and jars. */
const diamondShape = (x: number, y: number, r: number) => `M${x} ${y - r}L${x + r} ${y}L${x} ${y + r}L${x - r} ${y}Z`;

/**
 * The keys of this table and of those below become ItemKind in items.ts, which is why they end
 * with satisfies and not with a wider type. A new method is a new kind. The tables are spread into
 * one object there, so a key used twice would silently keep the later drawing.
 */
export const READING_ITEMS = {
  // Parts are painted from back to front. The block of pages reaches x 34 and y 42 while the cover
  // ends at 29 and 35, so strips of paper stay visible on the right and below. Drawn after the
  // cover, the pages would hide it.
  book(a) {
    a.turned(-0.1, () => {
      a.top(boxShape(-29, -34, 63, 76), CREAM, 2.4);
      for (const y of [38, 36.2, 34.4]) a.line(`M-27 ${y}L31 ${y}`, '#B9A67C', 1.2);
      a.side(boxShape(-33, -40, 62, 75), a.tones(0.2, 0.25));
      a.line('M20 -40L20 35M20 -28L29 -28M20 -10L29 -10M20 8L29 8M20 24L29 24', PAPER.light, 2);
      // A line width of 0 makes part() skip the ink line; the thin gold frame takes its place.
      a.top(boxShape(-26, -32, 26, 50), [PAPER.light, PAPER.mid], 0);
      a.line(boxShape(-24, -30, 22, 46), GOLD.dark, 1.4);
      a.label(-13, -7, 22, INK.text);
      // label() draws nothing for an empty letter, so these strokes stand in for the writing.
      // Other labelled kinds below use the same test: a label or a sign, but not both.
      if (!a.letter) a.line('M-13 -24L-13 10M-18 -20L-18 4M-8 -20L-8 6', 'rgba(43,53,56,.6)', 2);
    });
  },
  scroll(a) {
    a.turned(-0.22, () => {
      a.top(boxShape(-32, -21, 64, 42), CREAM);
      // The brass rod is 66 high and the wooden handle over it 52, both centred on y 0. So 7 units
      // of brass stick out above and below the wood.
      for (const x of [-35, 35]) {
        a.side(boxShape(x - 4, -33, 8, 66), BRASS, 2);
        a.side(boxShape(x - 7, -26, 14, 52), ['#9E5A3C', '#6D3322']);
      }
      a.label(0, 1, 30, INK.text);
      if (!a.letter) a.line('M-18 -10L18 -10M-18 0L18 0M-18 10L8 10', 'rgba(43,53,56,.5)', 2.4);
    });
  },
  page(a) {
    // The rear sheet leans the other way and is moved by (6, 2), so its edges show behind the
    // front one. It must come first.
    a.turned(0.2, () => a.top('M-22 -34L24 -38L28 26L18 34L4 28L-8 36L-20 30Z', ['#E9DCBA', '#C9B583'], 2.2), 6, 2);
    a.turned(-0.12, () => {
      a.top('M-28 -36L20 -36L24 20L14 32L6 26L-6 36L-16 28L-26 32Z', CREAM);
      a.line('M12 -26L12 16M2 -26L2 20M-8 -26L-8 12M-18 -26L-18 18', 'rgba(43,53,56,.5)', 2.6);
      if (a.letter) {
        // The pale disc covers the lines of writing under the letter, which would otherwise run
        // through it. The letter sits one unit below the middle of its disc, as do the labels of
        // the bottle, jar, pouch and envelope on theirs.
        a.flat(ovalShape(-3, -5, 15), PAPER.light);
        a.label(-3, -4, 24, VERMILION.base);
      }
    });
  },
  // This kind shares its name with the field a.letter, the character for the label; the two have
  // nothing to do with each other.
  letter(a) {
    a.turned(-0.08, () => {
      a.top(boxShape(-24, -40, 48, 80), CREAM);
      // Slicing off the third tone leaves a gradient from the lighter tone to the plain body
      // colour, without a dark end. The pale label stands on this strip, so the strip is what
      // shows the item's colour.
      a.top(boxShape(-10, -30, 20, 52), a.tones(0.25, 0).slice(0, 2), 2);
      a.label(0, -4, 18, PAPER.light);
      // The flap's point at (0, -30) meets the upper edge of the strip, which starts at y -30.
      a.line('M-24 -40L0 -30L24 -40', 'rgba(43,53,56,.4)', 2);
      a.ball(ovalShape(0, 32, 6), RED, 1.6);
    });
  },
  map(a) {
    // The upper and lower edges bend at x -16 and x 14, and the fold lines below stand at the same
    // two places. Move the corners and the folds together. The colours are fixed, so the body
    // colour has no effect here.
    a.top('M-42 -26L-16 -34L14 -26L42 -34L42 26L14 34L-16 26L-42 34Z', CREAM);
    a.line('M-16 -33L-16 26M14 -26L14 33', 'rgba(133,99,43,.5)', 1.8);
    a.flat('M-34 16L-24 -4L-18 6L-10 -12L0 14Z', '#7FA39A');
    a.line('M-34 24C-18 14 -6 28 10 16C18 10 24 14 36 8', '#6FA8B8', 4);
    a.line('M22 -18L34 -6M34 -18L22 -6', VERMILION.base, 4.6);
  },
  painting(a) {
    a.top(boxShape(-27, -34, 54, 70), CREAM);
    a.top(boxShape(-20, -26, 40, 50), ['#CFE0DA', '#F3EAD0'], 1.6);
    a.flat('M-18 20L-8 -6L0 8L8 -10L18 20Z', '#6E9492');
    a.flat(ovalShape(9, -17, 5), VERMILION.light);
    // The rods come after the paper, because they lie over its ends: the paper runs from y -34 to
    // 36, the rods cover -38 to -31 and 34 to 41. The cord then starts at the top edge of the
    // upper rod.
    for (const y of [-38, 34]) a.side(boxShape(-33, y, 66, 7), TIMBER, 2.2);
    a.line('M-18 -38L0 -48L18 -38', VERMILION.base, 2.4);
  },
  ticket(a) {
    a.turned(-0.14, () => {
      // The curves between y -8 and 8 bite into both short sides. With control points at x 36 the
      // curve gets as far as x 38, so a notch is 6 units deep.
      a.top('M-44 -22L44 -22L44 -8C36 -8 36 8 44 8L44 22L-44 22L-44 8C-36 8 -36 -8 -44 -8Z', a.tones(0.5, 0.15));
      a.line('M20 -18L20 18', 'rgba(255,255,255,.7)', 2.2);
      a.line('M-30 -14L12 -14M-30 14L12 14', 'rgba(255,250,230,.7)', 1.8);
      // The label is centred at x -9, the middle of the two printed lines from -30 to 12, and not
      // on the whole ticket, whose right end is a stub beyond the line at x 20.
      a.label(-9, 1, 24, '#FFF8E6');
      if (!a.letter) a.flat(starShape(-9, 0, 5, 11, 5), '#FFF3D0');
    });
  },
  banknote(a) {
    a.turned(0.1, () => a.top(boxShape(-22, -38, 48, 78), ['#D9C896', '#B59F66'], 2), 4, 0);
    a.turned(-0.06, () => {
      a.top(boxShape(-26, -40, 50, 78), CREAM);
      a.line(boxShape(-21, -35, 40, 68), '#A0703A', 1.8);
      a.top(ovalShape(-1, -10, 13), RED, 0);
      a.label(-1, -9, 17, PAPER.light);
      a.line('M-14 12L12 12M-14 20L12 20M-14 28L4 28', 'rgba(43,53,56,.55)', 2.2);
    });
  },
  talisman(a) {
    a.turned(0.08, () => {
      // The signs are a fixed path, so neither the letter nor the body colour changes this
      // picture.
      a.top(boxShape(-19, -44, 38, 88), ['#FCE9A8', '#E9C25E', '#C79736']);
      a.line(
        'M-10 -32L10 -32M0 -38L0 -18M-10 -18C8 -22 10 -8 -6 -6C12 -4 8 10 -8 8C10 12 8 24 -2 24L0 36M-8 32L8 32',
        VERMILION.base,
        3.2,
      );
    });
  },
  token(a) {
    a.top('M0 -46L16 -36L28 -36L28 18C28 28 14 32 0 38C-14 32 -28 28 -28 18L-28 -36L-16 -36Z', a.tones());
    a.line('M0 -38L13 -30L22 -30L22 14C22 22 11 26 0 31C-11 26 -22 22 -22 14L-22 -30L-13 -30Z', GOLD.light, 1.8);
    a.label(0, -4, 32, '#FFF4D4');
    if (!a.letter) a.line('M-12 6C-16 -10 0 -18 4 -8C16 -12 18 4 8 6Z', '#FFF4D4', 3);
    // The tassel hangs from the lower point at y 38 and ends 16 units further down, at 54.
    // items.ts paints an object on a square that ends 58 units from the middle, so anything longer
    // would be cut off.
    a.tassel(0, 38);
  },
  tally(a) {
    a.side(
      'M-40 12C-44 -8 -30 -14 -16 -12C-8 -30 8 -32 14 -20C28 -26 40 -14 36 -2C46 2 44 18 32 18L30 30L20 30L18 20L-14 20L-18 30L-28 30L-28 18C-36 18 -40 16 -40 12Z',
      BRASS,
    );
    a.line('M-14 -8C-4 -2 8 -2 18 -10M-20 2C-6 8 12 8 26 0', 'rgba(107,71,23,.7)', 2.4);
    a.flat(ovalShape(26, -8, 2.6), '#3B2A10');
    a.label(-1, 7, 19, '#5A3A10');
  },
  seal(a) {
    a.top('M-14 -40C-4 -46 4 -46 14 -40L10 -12L-10 -12Z', a.tones(0.6));
    // The block starts at y -14, a little above the knob's foot at -12, and so covers the foot's
    // ink line. The two look like one piece only in this order.
    a.side(boxShape(-26, -14, 52, 34), a.tones(0.5));
    a.top(boxShape(-26, 18, 52, 12), RED);
    a.label(0, 3, 24, '#FFF8E6');
    // This bar keeps 6 units off the red face, which ends at y 30, and has no ink line: it reads
    // as the colour left on paper and not as part of the seal.
    a.flat(boxShape(-26, 36, 52, 4), VERMILION.light);
  },
} satisfies Record<string, ItemDrawing>;

/**
 * It stands outside the table because shrimpBowl draws it too. As a const it must come before
 * FOOD_ITEMS, which reads it while the module loads.
 */
const bowl: ItemDrawing = (a) => {
  a.top('M-34 -2C-26 -24 26 -24 34 -2Z', ['#FFF6DE', '#E6C98E']);
  for (const [x, y] of [
    [-14, -10],
    [4, -14],
    [18, -8],
  ] as const)
    a.ball(ovalShape(x, y, 7), a.tones(0.5), 1.8);
  // The china comes after the food, so that its rim at y -2 closes the lower edge of the heap. The
  // chopsticks follow last, since they lie across both.
  a.top('M-42 -2L42 -2C40 26 24 36 14 36L-14 36C-24 36 -40 26 -42 -2Z', PORCELAIN);
  a.line('M-38 12C-16 20 16 20 38 12', '#4583B8', 3);
  a.line('M8 -12L38 -42M16 -10L44 -36', '#8A4A33', 4);
};

export const FOOD_ITEMS = {
  bottle(a) {
    a.side(
      'M-8 -26C-8 -16 -30 -12 -30 14C-30 34 -18 42 0 42C18 42 30 34 30 14C30 -12 8 -16 8 -26Z',
      a.tones(0.62, 0.35),
    );
    a.top('M-12 -26C-14 -38 -8 -46 0 -46C8 -46 14 -38 12 -26Z', RED);
    // Covers y -29 to -24 and with it the seam at -26, where stopper and neck meet.
    a.goldBand(-11, -29, 22, 5);
    a.flat(diamondShape(0, 14, 21), PAPER.light);
    a.line(diamondShape(0, 14, 18), GOLD.dark, 1.4);
    a.label(0, 15, 22, INK.text);
    // Without a letter a red ball marks the label, so that the paper diamond does not look empty.
    if (!a.letter) a.ball(ovalShape(0, 14, 7), RED, 1.4);
  },
  pill(a) {
    a.top('M-40 4C-38 30 -24 40 0 40C24 40 38 30 40 4Z', PORCELAIN);
    a.line('M-36 16C-20 26 20 26 36 16', '#6F93B8', 2.6);
    // The largest ball comes last and lies in front of the other two. The label below is centred
    // on this one, so it has to stay at (0, -14) or move together with it.
    for (const [x, y, r] of [
      [-20, -2, 13],
      [18, -3, 13],
      [0, -14, 15],
    ] as const)
      a.ball(ovalShape(x, y, r), a.tones(0.7, 0.35));
    a.label(0, -13, 17, '#FFF8E6');
    // The rim is painted a second time over the pills. Without it they would lie in front of the
    // dish instead of in it: the left pill reaches down to y 11, the rim begins near y 8 there.
    a.top('M-42 2C-20 12 20 12 42 2L40 10C20 19 -20 19 -40 10Z', PORCELAIN, 2.2);
  },
  jar(a) {
    // With a letter the jar is always brown clay; the colour given counts only for a jar without
    // one.
    a.side('M-20 -24C-40 -14 -38 30 -22 40L22 40C38 30 40 -14 20 -24Z', a.letter ? CLAY : a.tones());
    a.top('M-24 -22C-22 -40 22 -40 24 -22C12 -17 -12 -17 -24 -22Z', ['#E4C68F', '#A87B40']);
    a.line('M-22 -24C-10 -20 10 -20 22 -24', VERMILION.base, 3.4);
    // The red diamond is there in both cases. It carries either the letter or a smaller golden
    // diamond, 9 units in reach instead of 22.
    a.flat(diamondShape(0, 10, 22), VERMILION.base);
    a.label(0, 11, 24, GOLD.light);
    if (!a.letter) a.flat(diamondShape(0, 10, 9), GOLD.light);
  },
  gourd(a) {
    a.side('M-5 -34C-22 -30 -22 -8 -11 -4C-36 2 -34 42 0 42C34 42 36 2 11 -4C22 -8 22 -30 5 -34Z', a.tones(0.5, 0.35));
    a.top('M-5 -34C-8 -42 2 -48 10 -46L8 -40C4 -40 5 -36 5 -33Z', GREEN, 2);
    // The cord crosses the waist at y -4, where the two bulbs meet, and so hides the narrow joint.
    // The tassel below starts beside its right end.
    a.line('M-12 -3Q0 4 12 -3', VERMILION.base, 5);
    a.line('M-20 12C-20 4 -14 0 -10 0M-10 -22C-9 -26 -7 -28 -4 -29', SHINE, 3.4);
    a.label(0, 20, 22, '#5A3A10');
    a.tassel(13, 0);
  },
  tea(a) {
    // The same path is drawn twice, 8 wide in dark and then 4 wide in the body colour, which
    // leaves a dark edge of 2 units on both sides. It comes before the pot, which covers the ends
    // of the handle.
    a.line('M28 -2C48 -10 46 24 26 20', '#2A2F31', 8);
    a.line('M28 -2C48 -10 46 24 26 20', a.body, 4);
    a.top('M-26 4L-46 -14L-40 -18L-22 -8Z', a.tones());
    a.side('M-26 -12C-38 4 -30 32 -18 34L18 34C30 32 38 4 26 -12Z', a.tones(0.5));
    a.top('M-22 -12C-16 -26 16 -26 22 -12Z', a.tones(0.6));
    a.ball(ovalShape(0, -26, 5), BRASS, 2);
    a.line('M-14 -38C-18 -44 -10 -46 -14 -52M10 -38C6 -44 14 -46 10 -52', 'rgba(255,255,255,.85)', 3);
  },
  bowl,
  /** Two shrimps curl on the noodles. */
  shrimpBowl(a) {
    // This calls the shared drawing above, not the entry of the table. It must come first, because
    // the shrimps lie on top of the finished bowl.
    bowl(a);
    for (const [x, y] of [
      [-16, -14],
      [8, -18],
    ] as const) {
      // Both arcs are placed relative to (x, y), so a shrimp moves as a whole. The dark one is 9
      // wide and the pale one 4, which leaves a red back and belly round a light middle.
      a.line(`M${x - 9} ${y + 6}C${x - 12} ${y - 10} ${x + 12} ${y - 12} ${x + 10} ${y + 4}`, '#C8402F', 9);
      a.line(`M${x - 8} ${y + 3}C${x - 9} ${y - 8} ${x + 10} ${y - 9} ${x + 9} ${y + 2}`, '#F3A07A', 4);
    }
  },
  bun(a) {
    a.top('M-40 24C-40 -8 -22 -28 0 -30C22 -28 40 -8 40 24C22 34 -22 34 -40 24Z', ['#FFFFFF', '#F7EBD2', '#D9C199']);
    // The three folds start from one point, (0, -28), just under the top of the dough.
    a.line('M0 -28C-4 -18 -16 -12 -22 -2M0 -28C2 -16 2 -10 0 2M0 -28C6 -18 16 -12 22 -2', 'rgba(133,99,43,.6)', 2.4);
    a.flat(ovalShape(0, 12, 6), VERMILION.light);
    // The lower edge of the dough sags to about y 31, but the tray begins at 26 and is painted
    // later, so the bun seems to sit in it.
    a.top('M-44 26L44 26L36 38L-36 38Z', ['#D9B878', '#9C7842']);
  },
  /** Flat and baked brown, with sesame on it. */
  flatbread(a) {
    // The thickness is a trick: two ovals of the same size, the dark one 8 units lower. Only its
    // lower crescent stays visible as the baked edge.
    a.top(ovalShape(0, 12, 42, 28), ['#B97B3A', '#8A5423']);
    a.top(ovalShape(0, 4, 42, 28), ['#F8DCA2', '#E3AE63', '#C98A45']);
    a.line(ovalShape(0, 4, 33, 20), 'rgba(138,84,35,.5)', 2.4);
    // Fixed places and no chance: the same path must always give the same picture.
    const seeds = [
      [-22, 0],
      [-12, 12],
      [-9, -7],
      [2, 3],
      [10, -9],
      [13, 14],
      [23, 3],
    ] as const;
    for (const [x, y] of seeds) a.flat(ovalShape(x, y, 3.4, 2.2), '#FFF6DC');
  },
  /** Folded in layers, green with spring onions. */
  pancake(a) {
    // As with the flatbread, a darker oval below gives the thickness: it ends at y 40, the upper
    // one at 31, so 9 units of edge show in the middle.
    a.top(ovalShape(0, 14, 44, 26), ['#D9A04E', '#A8702C']);
    a.top(ovalShape(0, 4, 44, 27), ['#FBE9B4', '#EFC46F', '#D79A45']);
    a.line('M-30 8C-26 -12 20 -16 28 0C32 14 -10 20 -14 8C-16 0 6 -4 10 4', 'rgba(150,95,35,.6)', 3);
    for (const [x, y] of [
      [-28, -2],
      [-20, 14],
      [-4, -12],
      [-2, 16],
      [14, -10],
      [18, 12],
      [32, 4],
      [0, 4],
    ] as const)
      a.flat(ovalShape(x, y, 5, 3), '#4F8A3C');
  },
  mooncake(a) {
    a.top('M-38 4C-38 22 -24 34 0 34C24 34 38 22 38 4Z', ['#C98A45', '#8A5423']);
    // A slightly larger dark flower lies under the golden one and shows round it as an edge. That
    // is why the golden flower and the disc on it get a line width of 0: ink lines there would
    // separate parts that should look like one crust.
    a.flat(flowerShape(0, 0, 12, 30, 11), OUTLINE);
    a.top(flowerShape(0, 0, 12, 29, 9), ['#F6D48F', '#D9964A'], 0);
    a.top(ovalShape(0, 0, 31), ['#F6D48F', '#D9964A'], 0);
    a.line(ovalShape(0, 0, 26), '#8A5423', 2.4);
    a.label(0, 1, 28, '#7A4412');
    if (!a.letter) a.line(flowerShape(0, 0, 5, 9, 8), '#8A5423', 2.4);
  },
  dumpling(a) {
    // The leaf green is fixed and the string goes on last, since it ties the whole bundle.
    a.top('M0 -38C10 -34 40 22 38 28C34 38 -34 38 -38 28C-40 22 -10 -34 0 -38Z', GREEN);
    a.line('M0 -36C-4 -10 -14 20 -26 32M0 -36C6 -10 14 16 26 32', 'rgba(255,255,255,.35)', 2.4);
    a.line('M-22 2L22 2M-30 18L30 18M0 2L0 34', '#C0392B', 4);
  },
  peach(a) {
    a.ball('M0 -26C10 -40 38 -26 36 4C34 28 14 38 0 42C-14 38 -34 28 -36 4C-38 -26 -10 -40 0 -26Z', [
      '#FFE9D6',
      '#F2A68C',
      '#CF5747',
    ]);
    a.line('M0 -26Q-10 0 0 36', 'rgba(124,35,25,.45)', 2);
    // leaf() bends the stroke above its higher end by a fifth of its sideways reach. Here the
    // reach is 34 and the higher end -36, so the bend lies at (-19, -42.8).
    a.leaf(-2, -28, -36, -36, 7);
    a.leaf(2, -28, 34, -40, 6, '#47785A');
  },
  fruit(a) {
    // The rows hold three, two and one, from top to bottom, and a later ball covers the edge of
    // those above it. In another order the bunch would seem to lie upside down.
    for (const [x, y] of [
      [-18, -6],
      [0, -8],
      [18, -6],
      [-9, 9],
      [9, 9],
      [0, 25],
    ] as const)
      a.ball(ovalShape(x, y, 11), a.tones(0.7, 0.3), 2.2);
    a.line('M0 -18C0 -30 6 -38 14 -42', '#7A5436', 4.6);
    a.leaf(4, -28, 36, -32, 8);
  },
  fish(a) {
    // The tail comes first: it starts at x -22, inside the body, which begins at -26 and covers
    // its root.
    a.top('M-22 0L-44 -20C-38 -6 -38 8 -44 22Z', a.tones());
    a.top('M-26 2C-14 -24 18 -26 42 0C18 26 -14 24 -26 2Z', a.tones(0.6, 0.2));
    // The fin's foot at y -18 lies on the curve of the back, which rises to about -18.5 there. A
    // change to the body's outline would leave the fin floating or sunk.
    a.top('M-6 -18C4 -32 16 -30 20 -18Z', a.tones(), 2);
    a.line('M20 -14C14 -6 14 6 20 14M4 -8C0 -2 0 4 4 10M-8 -8C-12 -2 -12 4 -8 10', 'rgba(27,35,38,.45)', 2.2);
    a.line('M-20 3C-8 0 4 0 14 1', '#F4FAFA', 2.6);
    a.flat(ovalShape(30, -4, 4), '#FFFDF6');
    // The pupil lies one unit to the right of the white, so the fish looks the way it swims, away
    // from its tail.
    a.flat(ovalShape(31, -4, 2), INK.title);
  },
  meat(a) {
    a.turned(0.5, () => {
      // The bone reaches up to y 8 and the meat, drawn after it, down to 18, so the bone seems to
      // go in. The two knobs hide its other end.
      a.side(boxShape(-4, 8, 8, 34), ['#FFFDF4', '#D8CBAE'], 2.2);
      a.ball(ovalShape(-4, 44, 6), ['#FFFDF4', '#D8CBAE'], 2);
      a.ball(ovalShape(5, 44, 6), ['#FFFDF4', '#D8CBAE'], 2);
      a.ball('M0 18C-26 16 -30 -14 -20 -30C-8 -46 16 -42 24 -24C30 -6 20 16 0 18Z', ['#F2B27A', '#C06A35', '#7D3A1B']);
      a.line('M-14 -16C-12 -26 -4 -32 4 -32', SHINE, 4);
    });
  },
  /** Two legs in their sauce: the dish, and not the strength that one gets from it. */
  braisedLeg(a) {
    a.ball(ovalShape(0, 20, 46, 22), ['#FFFFFF', '#E3EEF0', '#8FB3C4']);
    a.flat(ovalShape(0, 16, 36, 15), '#8A3A1E');
    a.flat(ovalShape(-6, 13, 24, 8), '#B5562C');
    // The third number turns a leg about its own (x, y). Negative leans to the left and positive
    // to the right, so both bones point outwards over the rim of the plate.
    for (const [x, y, turn] of [
      [-13, 3, -0.9],
      [13, 0, 0.75],
    ] as const)
      a.turned(
        turn,
        () => {
          // Inside turned() the leg stands upright with the bone on top. The meat is drawn after
          // the bone and covers its lower end, from y -26 on.
          a.side(boxShape(-3.4, -42, 6.8, 22), ['#FFFDF4', '#D8CBAE'], 2);
          a.ball(ovalShape(-3.4, -43, 5), ['#FFFDF4', '#D8CBAE'], 1.8);
          a.ball(ovalShape(3.6, -43, 5), ['#FFFDF4', '#D8CBAE'], 1.8);
          a.ball('M0 -26C12 -22 22 -6 18 8C14 20 -14 20 -18 8C-22 -6 -12 -22 0 -26Z', [
            '#F0A05A',
            '#B54A24',
            '#6A2214',
          ]);
          a.line('M-10 -2C-9 -10 -4 -14 0 -16', SHINE, 3.4);
        },
        x,
        y,
      );
    for (const [x, y] of [
      [-24, 22],
      [2, 24],
      [26, 18],
      [12, 14],
    ] as const)
      a.flat(ovalShape(x, y, 4.4, 2.2), '#6FA05A');
  },
  egg(a) {
    a.ball('M0 -40C20 -40 32 -4 32 12C32 32 18 42 0 42C-18 42 -32 32 -32 12C-32 -4 -20 -40 0 -40Z', a.tones(0.75, 0.2));
    // The zigzag keeps within x -28 to 28, because it is not clipped: a longer one would stick out
    // of the shell.
    a.line('M-28 8L-14 -2L0 10L14 -2L28 8', GOLD.light, 4);
    a.line('M-14 -14C-12 -24 -8 -28 -4 -30', SHINE, 5);
  },
  candy(a) {
    a.turned(0.5, () => {
      a.line('M0 -46L0 50', '#C9A36A', 4);
      // The balls are 24 across but only 20 apart, so a lower one covers 4 units of the one above
      // and they look threaded tightly. The stick is drawn before them and shows again below y 20.
      for (const y of [-32, -12, 8]) {
        a.ball(ovalShape(0, y, 12), ['#FFB8A6', '#D8402F', '#8F1F16'], 2.2);
        a.line(`M-6 ${y - 4}C-4 ${y - 8} 0 ${y - 9} 3 ${y - 8}`, SHINE, 2.6);
      }
    });
  },
} satisfies Record<string, ItemDrawing>;

export const BOX_ITEMS = {
  chest(a) {
    a.top(boxShape(-38, -4, 76, 40), a.tones(0.12, 0.3));
    // The dark share of 0 keeps the lid from darkening towards its lower edge, so it stands out
    // from the box under it.
    a.top('M-40 -4C-40 -26 -30 -34 -18 -34L18 -34C30 -34 40 -26 40 -4Z', a.tones(0.38, 0));
    a.top('M-31 -32L-23 -34L-23 36L-31 36ZM31 -32L23 -34L23 36L31 36Z', BRASS, 1.6);
    // Covers y -7 to -2 and hides the joint of lid and box at -4. The straps are already drawn, so
    // the band runs across them; the label plate comes later and lies over the band.
    a.goldBand(-39, -7, 78, 5);
    a.top(boxShape(-14, -22, 28, 42), CREAM, 2);
    a.line(boxShape(-11, -19, 22, 36), VERMILION.base, 1.8);
    a.label(0, 0, 21, VERMILION.base);
    if (!a.letter) a.flat(diamondShape(0, -1, 8), VERMILION.base);
  },
  openChest(a) {
    // The strong dark share of 0.5 makes the raised lid look like the shaded inside.
    a.top('M-38 -10C-44 -34 -32 -44 -18 -44L18 -44C32 -44 44 -34 38 -10Z', a.tones(0.1, 0.5));
    a.top('M-34 2C-26 -22 26 -22 34 2Z', ['#FFFBE0', '#F6D070', '#C98A2A'], 0);
    // Lid, glow, coins, front: the order gives the depth. The coins reach down to y 5, 0 or 6, and
    // the front, which starts at y 0 and is painted after them, makes them lie inside.
    for (const [x, y] of [
      [-18, -4],
      [2, -10],
      [18, -3],
    ] as const)
      a.ball(ovalShape(x, y, 9), BRASS, 1.8);
    a.top(boxShape(-40, 0, 80, 38), a.tones(0.2, 0.3));
    a.top('M-31 0L-23 0L-23 38L-31 38ZM31 0L23 0L23 38L31 38Z', BRASS, 1.6);
    a.top(boxShape(-9, -3, 18, 16), BRASS, 2);
  },
  gift(a) {
    a.top(boxShape(-34, -8, 68, 48), a.tones(0.2, 0.25));
    a.top(boxShape(-40, -22, 80, 17), a.tones(0.4, 0.05));
    // The ribbon runs from y -22 to 40, the full height of lid and box, and must follow both to
    // cross the joint.
    a.side(boxShape(-8, -22, 16, 62), BRASS, 2);
    const loop = 'M0 -22C-8 -48 -38 -46 -30 -28C-26 -22 -10 -22 0 -22Z';
    a.top(loop, BRASS, 2.2);
    // The right loop is the mirror image of the left one, so one path keeps the bow even. The ball
    // after it covers the place where both start, at (0, -22).
    a.top(mirrored(loop), BRASS, 2.2);
    a.ball(ovalShape(0, -24, 6), BRASS, 2);
  },
  pouch(a) {
    a.ball('M-14 -18C-44 0 -40 40 -20 41L20 41C40 40 44 0 14 -18Z', a.tones(0.35));
    a.top('M-14 -18C-22 -28 -22 -36 -18 -42L-8 -37L0 -43L8 -37L18 -42C22 -36 22 -28 14 -18Z', a.tones(0.35, 0.2));
    // The cord lies on the seam at y -18, where the neck and the bag are separate shapes, and
    // hides it.
    a.line('M-15 -18Q0 -13 15 -18', GOLD.light, 4);
    a.line('M14 -18Q28 -10 24 4', GOLD.light, 3);
    a.line(ovalShape(0, 14, 17), GOLD.light, 1.6);
    a.label(0, 15, 23, GOLD.light);
    if (!a.letter) a.line(flowerShape(0, 14, 4, 6, 5), GOLD.light, 2);
  },
  envelope(a) {
    a.turned(-0.1, () => {
      a.top(boxShape(-27, -42, 54, 84), RED);
      // The flap's lower edge dips to y -9.5 in the middle. The brass disc round (0, -8) sits on
      // that point like a seal, so flap and disc belong together.
      a.top('M-27 -42L27 -42L27 -20C10 -6 -10 -6 -27 -20Z', ['#EA8068', '#C9432F'], 2.2);
      a.ball(ovalShape(0, -8, 12), BRASS, 2);
      a.label(0, -7, 16, '#6B4717');
      // The square runs from -11.5 to -4.5, so its middle is the disc's middle, y -8. It makes the
      // disc look like a coin with a square hole.
      if (!a.letter) a.flat(boxShape(-3.5, -11.5, 7, 7), '#6B4717');
      a.line('M-16 22L16 22M-10 30L10 30', 'rgba(240,221,172,.7)', 2);
    });
  },
  basket(a) {
    // Handle first, then fruit, then wickerwork. The handle ends at y -6, exactly where the basket
    // begins, and the basket also covers the lower part of the fruit.
    a.line('M-28 -6C-28 -50 28 -50 28 -6', '#6D4526', 6);
    for (const [x, y] of [
      [-16, -10],
      [0, -16],
      [16, -10],
    ] as const)
      a.ball(ovalShape(x, y, 11), a.tones(0.6), 2);
    a.top('M-40 -6L40 -6L30 38L-30 38Z', ['#E2BF83', '#A87B40', '#7A5426']);
    a.line('M-37 6L37 6M-34 18L34 18M-31 29L31 29M-20 -4L-16 36M0 -4L0 36M20 -4L16 36', 'rgba(90,60,20,.55)', 2);
  },
} satisfies Record<string, ItemDrawing>;

function feather(a: ItemArt, colours: readonly string[]): void {
  // Two kinds share this shape and differ only in the colours handed in. side() spreads them
  // across the width, so five colours become five bands along the quill, not rings from tip to
  // foot.
  a.turned(0.6, () => {
    a.side('M0 -48C18 -36 20 4 4 26L-4 26C-20 4 -16 -34 0 -48Z', colours);
    a.line('M0 -42L0 46', '#FFF8E6', 2.6);
    a.line('M-12 -10L0 0L12 -14M-12 6L0 14L12 2M-9 -24L0 -16L9 -28', 'rgba(255,255,255,.5)', 1.6);
  });
}

export const MATERIAL_ITEMS = {
  ore(a) {
    // tones() always returns three colours but its type says only string[]; the cast tells the
    // compiler what that method keeps. If tones() ever gave fewer, this would have to change too.
    const [light, middle, dark] = a.tones(0.5, 0.3) as [string, string, string];
    // Three flat faces, light to dark from left to right, replace a gradient, so that the stone
    // has hard edges. Neighbours share their corners exactly, for example (-6, -36) and (6, 30);
    // move such a corner in each path that names it.
    a.flat('M-38 26L-30 -8L-6 -36L6 30Z', light);
    a.flat('M-6 -36L18 -22L6 30Z', middle);
    a.flat('M18 -22L36 6L38 28L6 30Z', dark);
    a.flat('M-38 26L6 30L38 28L20 40L-20 40Z', '#3A4A54');
    a.flat('M-30 -8L-6 -36L-10 2Z', 'rgba(255,255,255,.45)');
    a.line('M-6 -36L6 30M-38 26L6 30L38 28', 'rgba(27,35,38,.45)', 1.6);
    // The outline comes last, over the seams of the faces. It is wider than INK_LINE, so line()
    // does not multiply it by the ink factor.
    a.line('M-38 26L-30 -8L-6 -36L18 -22L36 6L38 28L20 40L-20 40Z', '#2A2F31', 2.8);
  },
  pebble(a) {
    a.ball(ovalShape(0, 6, 38, 27), a.tones(0.6, 0.3));
    a.line('M-25 0C-20 -10 -8 -14 6 -13', SHINE, 5);
  },
  gem(a) {
    a.side('M-20 -32L20 -32L38 -8L0 40L-38 -8Z', a.tones(0.3, 0.35));
    // The facets are only veils of white and dark over one gradient, so they work with any body
    // colour. They get brighter towards the upper left, where the light comes from.
    a.flat('M-20 -32L0 -32L-14 -8L-38 -8Z', 'rgba(255,255,255,.5)');
    a.flat('M-14 -8L14 -8L0 -32Z', 'rgba(255,255,255,.7)');
    a.flat('M-38 -8L-14 -8L0 40Z', 'rgba(255,255,255,.2)');
    a.flat('M14 -8L38 -8L0 40Z', 'rgba(27,35,38,.25)');
    a.line('M-38 -8L38 -8M-14 -8L0 40L14 -8', 'rgba(255,255,255,.5)', 1.4);
  },
  crystal(a) {
    // The two at the sides come first and are smaller, so the upright one stands in front of them.
    // The fourth number scales the whole drawing with its ink: at 0.7 the line of 2.4 becomes
    // about 1.7.
    for (const [x, y, turn, size] of [
      [-18, 12, -0.4, 0.7],
      [18, 12, 0.42, 0.74],
      [0, 0, 0, 1],
    ] as const) {
      a.turned(
        turn,
        () => {
          a.side('M-11 34L-13 -18L0 -44L13 -18L11 34Z', a.tones(0.6, 0.3), 2.4);
          a.flat('M-13 -18L0 -44L0 -12L-4 34L-11 34Z', 'rgba(255,255,255,.35)');
        },
        x,
        y,
        size,
      );
    }
  },
  pearl(a) {
    // The body colour tints only the shell; the pearl itself stays white. The shell's upper edge
    // dips to y 22 in the middle, and the pearl ends at 21, so it rests there.
    a.top('M-42 16C-30 40 30 40 42 16C20 24 -20 24 -42 16Z', a.tones(0.4));
    a.ball(ovalShape(0, -4, 25), ['#FFFFFF', '#E7EEF0', '#A9BCC6']);
    a.line('M-14 -10C-12 -20 -6 -24 2 -24', '#FFFFFF', 5);
    a.line('M-36 20C-20 30 20 30 36 20', SHINE, 2);
  },
  bar(a) {
    for (const [x, y] of [
      [-14, 16],
      [16, 16],
      [1, -8],
    ] as const) {
      // An angle of 0 makes turned() a plain move to (x, y). The path can then be written once
      // round its own middle, here and in the wood, mushroom and coin.
      a.turned(
        0,
        () => {
          a.top('M-24 12L-16 -10L16 -10L24 12Z', a.tones(0.5, 0.35), 2.4);
          a.flat('M-16 -10L16 -10L14 -4L-14 -4Z', 'rgba(255,255,255,.45)');
        },
        x,
        y,
      );
    }
  },
  silk(a) {
    a.side('M-38 -14L28 -14L28 26L-38 26Z', a.tones(0.4));
    // The oval is the end of the roll: with its middle at y 6 and a half height of 20 it spans -14
    // to 26, just like the roll's side. Change both together.
    a.ball(ovalShape(28, 6, 11, 20), a.tones(0.6, 0.1));
    a.line('M28 -6C20 -4 20 16 28 16C34 14 33 2 28 3', 'rgba(27,35,38,.5)', 2.2);
    a.top('M-38 24L-10 24L-16 44L-42 42Z', a.tones(0.55, 0.1));
    a.line('M-26 -14L-26 24M-6 -14L-6 26', GOLD.light, 3);
    a.line(flowerShape(-16, 6, 5, 4, 3.4), GOLD.light, 1.6);
  },
  wood(a) {
    // The right log comes last. It begins at x -14 and so hides the cut end of the left log at x
    // 8; two cut ends stay in sight, one above and one below.
    for (const [x, y] of [
      [-4, -14],
      [-14, 8],
      [10, 8],
    ] as const) {
      a.turned(
        0,
        () => {
          a.top(boxShape(-24, -10, 46, 20), ['#C08A5C', '#7D4C30'], 2.4);
          a.ball(ovalShape(22, 0, 6, 10), ['#F8E6C0', '#E0BE86'], 2.2);
          a.line(ovalShape(22, 0, 2.4, 4.4), '#A46A42', 1.4);
        },
        x,
        y,
      );
    }
  },
  feather: (a) => feather(a, a.tones(0.6)),
  brightFeather: (a) => feather(a, ['#E0705A', '#F0C24E', '#5FA884', '#4B83AE', '#7F5AA2']),
  herb(a) {
    // The stalks end under the leaves that follow, so the leaves hide their blunt tips.
    a.line('M0 44C-2 20 4 4 0 -20M0 20C10 14 18 8 24 -2M-1 10C-10 4 -18 -2 -24 -12', '#5A7A48', 4.4);
    for (const [x, y, turn] of [
      [0, -26, 0],
      [27, -8, 0.8],
      [-27, -18, -0.7],
      [18, 16, 1.5],
      [-18, 14, -1.5],
    ] as const) {
      a.turned(
        turn,
        () => {
          a.side('M0 16C-14 6 -12 -14 0 -20C12 -14 14 6 0 16Z', a.tones(0.5), 2.2);
          a.line('M0 12L0 -14', 'rgba(255,255,255,.45)', 1.6);
        },
        x,
        y,
      );
    }
  },
  mushroom(a) {
    // Stems come before caps, whose lower edges cover the ends. The short stem ends at (20, 6),
    // under the small cap round (24, 4); a cap that is moved needs its stem moved too.
    a.line('M4 42Q-4 16 0 -2M0 22Q14 16 20 6', '#7A5436', 6);
    for (const [x, y, size] of [
      [24, 4, 0.54],
      [-5, -6, 1],
    ] as const) {
      a.turned(
        0,
        () => {
          a.top('M-32 0C-32 -30 32 -30 32 0Q0 12 -32 0Z', a.tones(0.45, 0.1));
          a.line('M-19 -7Q0 -1 19 -7M-12 -15Q0 -11 12 -15', 'rgba(255,243,208,.8)', 1.8);
        },
        x,
        y,
        size,
      );
    }
    a.leaf(-2, 34, -34, 26, 6);
    a.leaf(2, 38, 34, 34, 5);
  },
  ginseng(a) {
    // The side roots start inside the body, at x -14 and 14, and are drawn before it, so they seem
    // to grow out of it.
    a.line(
      'M-4 30C-8 38 -16 42 -22 46M4 30C6 40 14 42 20 48M-14 4C-24 8 -30 4 -36 10M14 4C24 8 28 2 36 6',
      '#B98A52',
      4,
    );
    a.side('M-6 -20C-20 -10 -18 14 -10 30L0 36L10 30C18 14 20 -10 6 -20Z', ['#F7E2B4', '#DDB574', '#A87B40']);
    a.line('M-10 -2L4 -2M-6 10L10 10M-8 20L4 20', 'rgba(133,99,43,.6)', 2);
    for (const [x, y] of [
      [-26, -38],
      [0, -48],
      [26, -38],
    ] as const)
      a.leaf(0, -20, x, y, 7);
    // The berries go on last, over the place where the three leaves fan out from (0, -20).
    for (const [x, y] of [
      [-6, -34],
      [7, -34],
      [0, -40],
    ] as const)
      a.ball(ovalShape(x, y, 4.6), RED, 1.4);
  },
  flower(a) {
    a.line('M0 44C4 28 2 18 0 8', '#5A7A48', 4.6);
    a.leaf(2, 32, 30, 20, 7);
    a.leaf(1, 36, -28, 28, 6);
    // Five petals, 72 degrees apart, turn about (0, -12), the middle of the blossom. A petal is 36
    // long and scaled by 0.92, so the upright one ends near y -45. The golden ball is centred on
    // the same point and covers the feet of the petals.
    for (let i = 0; i < 5; i++)
      a.turned(
        (i * Math.PI * 2) / 5,
        () => a.top('M0 -6C18 -12 16 -34 0 -36C-16 -34 -18 -12 0 -6Z', a.tones(0.65, 0), 2.2),
        0,
        -12,
        0.92,
      );
    a.ball(ovalShape(0, -12, 8), ['#FFF1BE', '#E2A23C'], 2);
  },
  lotus(a) {
    a.top('M-44 26C-30 14 30 14 44 26C30 38 -30 38 -44 26Z', GREEN);
    // From the outermost pair inwards, with the upright petal last, so that it lies in front of
    // the others.
    for (const turn of [-1.05, 1.05, -0.55, 0.55, 0]) {
      a.turned(
        turn,
        () => a.top('M0 6C-16 -8 -12 -32 0 -42C12 -32 16 -8 0 6Z', a.tones(0.75, 0), 2.2),
        0,
        20,
        turn ? 0.95 : 1.1,
      );
    }
  },
  seed(a) {
    for (const [x, y, turn] of [
      [-18, 8, -0.5],
      [16, 12, 0.6],
      [2, -14, 0.1],
    ] as const) {
      a.turned(
        turn,
        () => {
          a.ball('M0 -20C14 -10 14 12 0 18C-14 12 -14 -10 0 -20Z', a.tones(0.5), 2.4);
          a.line('M-4 -8C-6 0 -4 6 -2 10', SHINE, 2.6);
        },
        x,
        y,
      );
    }
    a.leaf(2, -30, 24, -44, 6);
  },
  fang(a) {
    a.turned(0.2, () => {
      a.side('M-16 -30C0 -38 14 -36 20 -28C22 0 10 30 -16 44C-4 20 -8 -6 -16 -30Z', ['#FFFDF4', '#EADFC4', '#B8A57E']);
      // The brass cap follows the tooth and hides its broad, cut root.
      a.top('M-19 -32C0 -42 16 -40 23 -30L20 -20C10 -28 0 -28 -14 -22Z', BRASS, 2.2);
      a.line('M2 -20C4 0 0 16 -8 30', 'rgba(133,99,43,.4)', 2);
    });
  },
  hide(a) {
    a.side(
      'M-14 -44C-6 -36 6 -36 14 -44L20 -28C30 -30 38 -34 44 -30C40 -18 30 -14 28 -4C28 8 38 18 42 30C32 36 24 28 18 24C14 34 8 40 0 46C-8 40 -14 34 -18 24C-24 28 -32 36 -42 30C-38 18 -28 8 -28 -4C-30 -14 -40 -18 -44 -30C-38 -34 -30 -30 -20 -28Z',
      a.tones(0.35),
    );
    a.line('M0 -22L0 22M-16 -6C-10 2 -10 8 -16 14M16 -6C10 2 10 8 16 14', 'rgba(27,35,38,.35)', 3);
  },
  orb(a) {
    // The high light share of 0.9 brings the centre of the gleam close to white, so the ball seems
    // to glow and not just to shine.
    a.ball(ovalShape(0, 2, 32), a.tones(0.9, 0.25));
    a.line('M10 -8A14 14 0 1 0 14 4', 'rgba(255,255,255,.85)', 4);
    a.line('M-22 -6C-20 -16 -12 -22 -4 -23', SHINE, 4);
  },
  soul(a) {
    a.top(
      'M0 -46C6 -26 32 -16 30 12C28 32 14 42 0 42C-14 42 -28 32 -30 12C-30 0 -20 -8 -16 -22C-10 -16 -6 -14 -4 -16C-6 -28 -4 -38 0 -46Z',
      a.tones(0.45, 0.2),
    );
    // The inner flame has no ink line, so it looks like light within the outer one and not like a
    // thing in front of it.
    a.top('M0 -10C4 2 16 8 14 20C12 30 6 34 0 34C-8 34 -14 28 -14 18C-12 8 -2 4 0 -10Z', ['#FFFFFF', '#F3F7E0'], 0);
  },
  star(a) {
    a.top(starShape(0, 2, 5, 42, 20), ['#FFF4C8', '#F0B848', '#B5751E']);
    a.line('M-8 -12L0 -28L8 -12', SHINE, 3);
  },
} satisfies Record<string, ItemDrawing>;

export const MONEY_ITEMS = {
  coin(a) {
    // The smaller coin lies behind and is drawn first; the front one covers most of it.
    for (const [x, y, size] of [
      [9, 8, 0.86],
      [-7, -6, 1],
    ] as const) {
      a.turned(
        0,
        () => {
          a.top(ovalShape(0, 0, 30), ['#F2D58C', '#C99238', '#A46F24'], 3);
          a.line(ovalShape(0, 0, 24), '#FBE9B4', 2);
          // The hole is painted, not taken out. cut() would remove everything drawn so far at that
          // place, here also the coin behind.
          a.flat(boxShape(-8, -8, 16, 16), '#5B3C13');
          a.line(boxShape(-9, -9, 18, 18), '#FBE9B4', 2);
        },
        x,
        y,
        size,
      );
    }
  },
  ingot(a) {
    // The outline, the inner oval and the gleam are the same as in silver below, which differs in
    // its colours. Change the shape in both, or the two kinds no longer match.
    a.top(
      'M-42 -14C-34 -20 -26 -12 -22 -4C-10 2 10 2 22 -4C26 -12 34 -20 42 -14C40 12 28 28 0 28C-28 28 -40 12 -42 -14Z',
      ['#FFF1BE', '#E9B64C', '#B97A22'],
      3,
    );
    a.top(ovalShape(0, -7, 21, 13), ['#FFF7D6', '#F0C25A'], 2.4);
    a.label(0, 16, 17, '#7A4E14');
    a.line('M-34 -6C-32 8 -24 16 -14 20', 'rgba(255,255,255,.6)', 3);
  },
  silver(a) {
    a.top(
      'M-42 -14C-34 -20 -26 -12 -22 -4C-10 2 10 2 22 -4C26 -12 34 -20 42 -14C40 12 28 28 0 28C-28 28 -40 12 -42 -14Z',
      SILVER,
      3,
    );
    a.top(ovalShape(0, -7, 21, 13), ['#FFFFFF', '#CBD6D8'], 2.4);
    a.label(0, 16, 17, '#44575E');
    a.line('M-34 -6C-32 8 -24 16 -14 20', 'rgba(255,255,255,.8)', 3);
  },
  /** Its rabbit carries a lantern. */
  rabbitCoin(a) {
    a.top(ovalShape(0, 0, 42), ['#D7E4E2', '#8FA9AC', '#56727A'], 3);
    a.line(ovalShape(0, 0, 35), '#F4FAF6', 2.4);
    // A lean of -1 or 1 mirrors the ear. The ears end at y -10 and -8 while the face, drawn next,
    // begins at -13, so it covers their roots.
    for (const lean of [-1, 1]) a.top(`M${lean * 3} -10C${lean * 2} -34 ${lean * 14} -36 ${lean * 12} -8Z`, CREAM, 2);
    a.top(ovalShape(0, 4, 17), CREAM, 2);
    for (const x of [-6, 6]) a.flat(ovalShape(x, 2, 2.2), '#2B3538');
    a.top(ovalShape(19, 20, 8), ['#F08A5A', '#C0402C'], 2);
    a.line('M10 14L19 10L19 12', '#6B3B22', 2);
  },
  /** An ear of rice on it; without a hole nobody takes it for money. */
  harvestCoin(a) {
    a.top(ovalShape(0, 0, 42), ['#FFF3C4', '#F0CB5C', '#BC8626'], 3);
    a.line(ovalShape(0, 0, 35), '#FFF8DC', 2.4);
    a.line('M0 28L0 -14', '#4F7A3A', 3);
    a.top(ovalShape(0, -20, 5, 8), ['#9CC46E', '#4F7A3A'], 1.6);
    // Three pairs of grains, left and right of the stalk. For side 1 and y 2 a grain starts at (0,
    // 8) on the stalk, bends up past (4, -6) and has its tip at (17, -8).
    for (const side of [-1, 1])
      for (const y of [-10, 2, 14])
        a.top(
          `M0 ${y + 6}Q${side * 4} ${y - 8} ${side * 17} ${y - 10}Q${side * 15} ${y + 4} 0 ${y + 6}Z`,
          ['#9CC46E', '#4F7A3A'],
          1.6,
        );
  },
  /** A red one with a leaf of autumn. */
  leafCoin(a) {
    a.top(ovalShape(0, 0, 42), ['#F4B49A', '#C9654A', '#7E3326'], 3);
    a.line(ovalShape(0, 0, 35), '#FBDCC6', 2.4);
    a.top(
      'M0 -27L6 -17L16 -21L16 -9L27 -5L19 4L22 15L9 15L0 24L-9 15L-22 15L-19 4L-27 -5L-16 -9L-16 -21L-6 -17Z',
      CREAM,
      2,
    );
    // The middle vein and the two side veins share one path; the side ones branch off at (0, 8).
    a.line('M0 20L0 -14M0 8L-12 -2M0 8L12 -2', '#B0523A', 2);
  },
  coinString(a) {
    a.line('M-30 -36C-10 -46 20 -30 30 -4C36 16 20 36 0 40', VERMILION.base, 3);
    // The places follow the curve of the string, from its upper end to the lower one. A later coin
    // overlaps the one before, which makes them look strung. The holes are painted brown, so the
    // string is not visible through them.
    for (const [x, y] of [
      [-20, -32],
      [-4, -30],
      [10, -22],
      [20, -10],
      [24, 5],
      [19, 20],
      [7, 30],
    ] as const) {
      a.top(ovalShape(x, y, 13), ['#F2D58C', '#C99238', '#A46F24'], 2.2);
      a.flat(boxShape(x - 3.4, y - 3.4, 6.8, 6.8), '#5B3C13');
    }
  },
} satisfies Record<string, ItemDrawing>;

/** The strings lie at these heights. */
function zither(a: ItemArt, strings: readonly number[]): void {
  a.turned(-0.5, () => {
    a.top('M-46 -12C-20 -18 30 -16 46 -10L46 10C30 16 -20 18 -46 12Z', ['#A5603E', '#6D3322', '#45201A']);
    // An empty list draws no string at all, which gives the stringless kind. The factor 0.8 brings
    // the strings closer together to the right, as the board narrows: one at y -6 on the left ends
    // at -4.8.
    for (const y of strings) a.line(`M-42 ${y}L42 ${y * 0.8}`, '#F3E6C4', 1.3);
    a.side(boxShape(28, -12, 5, 24), BRASS, 1.6);
    for (const x of [-30, -18, -6, 6, 18]) a.flat(ovalShape(x, -9.6, 1.7), '#FFF8E6');
  });
  // Outside turned(), so that it hangs straight down while the board leans. Before the turn (36,
  // -8) would be about (35, 10), near the lower edge at the right end. Another angle needs another
  // place here.
  a.tassel(36, -8);
}

/** Sticks that still reach up to `top`. */
const incense =
  (top: number): ItemDrawing =>
  (a) => {
    for (const x of [-10, 0, 10]) {
      // The feet stand at x -10, 0 and 10, the tips at -13, 0 and 13, so the sticks spread a
      // little. With top -28 a stick is 36 high, with -8 only 16.
      a.line(`M${x} 8L${x * 1.3} ${top}`, '#8A4A33', 3.4);
      a.flat(ovalShape(x * 1.3, top - 1, 3.4), '#F0703A');
    }
    // The smoke hangs on `top` as well: it ends at y -52 for the long sticks and at -32 for the
    // stubs.
    a.line(`M0 ${top - 6}C-10 ${top - 12} 8 ${top - 16} 0 ${top - 24}`, 'rgba(245,245,238,.9)', 3);
    // The burner starts at y 6 and is painted after the sticks, whose feet at y 8 vanish in it.
    a.top('M-34 6L34 6C34 22 26 32 18 34L-18 34C-26 32 -34 22 -34 6Z', BRASS);
    a.top('M-20 34L-12 34L-14 44L-22 44ZM20 34L12 34L14 44L22 44Z', BRASS, 2);
    a.line('M-30 14L30 14', 'rgba(107,71,23,.6)', 2.4);
  };

/**
 * Both incense entries call their maker while this table is built, so that const has to stay above
 * it.
 */
export const PLAY_ITEMS = {
  key(a) {
    a.turned(0.7, () => {
      // The ring is drawn as a dark stroke of 11 and a coloured one of 6.5 on top, which leaves an
      // edge of 2.25 inside and outside. It is open in the middle, which a filled oval would not
      // be.
      a.line(ovalShape(0, -28, 14), OUTLINE, 11);
      a.line(ovalShape(0, -28, 14), a.body, 6.5);
      a.side('M-4 -14L4 -14L4 44L18 44L18 36L12 36L12 30L18 30L18 22L4 22L-4 22Z', a.tones(0.6));
    });
    // Drawn without the turn, so that it hangs straight. The turn of 0.7 takes the ring's middle
    // to about (18, -21); (29, -12) is some 14 units from there, just on the ring.
    a.tassel(29, -12);
  },
  lantern(a) {
    a.line('M0 -48L0 -34', INK.title, 2.4);
    a.ball('M-14 -26C-44 -16 -44 18 -14 27L14 27C44 18 44 -16 14 -26Z', ['#FFE0A0', '#E8624A', '#A92C22']);
    a.line('M-9 -26C-22 -10 -22 12 -9 27M9 -26C22 -10 22 12 9 27', 'rgba(255,226,160,.55)', 2);
    // The caps cover y -34 to -26 and 26 to 34 and close the flat ends of the paper body. The
    // tassel starts where the lower cap ends.
    for (const y of [-34, 26]) a.side(boxShape(-15, y, 30, 8), BRASS, 2);
    a.label(0, 1, 24, '#FFF4D4');
    a.tassel(0, 34);
  },
  firework(a) {
    a.turned(-0.2, () => {
      a.side(boxShape(-13, -18, 26, 60), RED);
      a.side(boxShape(-13, -8, 26, 7), BRASS, 1.8);
      a.side(boxShape(-13, 26, 26, 7), BRASS, 1.8);
      a.label(0, 12, 20, GOLD.light);
      a.line('M0 -18C-2 -26 6 -28 4 -34', '#6B4717', 3);
    });
    // The spark lies outside the turned part. The fuse ends at (4, -34) before the turn and near
    // (-3, -34) after it, so the spark has to follow if the angle changes.
    a.flat(starShape(-3, -38, 8, 15, 5), '#F6C04E');
    a.flat(starShape(-3, -38, 8, 8, 3), '#FFF8DC');
  },
  incense: incense(-28),
  incenseStub: incense(-8),
  dice(a) {
    a.turned(-0.2, () => {
      // The three faces meet in the corner (0, 4) and share their edges, with light on the top and
      // shade on the right. The top shows one dot, the left face two and the right face three.
      a.top('M-32 -12L0 -28L32 -12L0 4Z', ['#FFFFFF', '#F3EBDA']);
      a.side('M-32 -12L0 4L0 40L-32 22Z', ['#F2EAD8', '#DDCFB2']);
      a.side('M32 -12L0 4L0 40L32 22Z', ['#D9CBAC', '#B8A67E']);
      a.flat(ovalShape(0, -12, 8, 4.6), VERMILION.base);
      for (const [x, y] of [
        [-22, 2],
        [-10, 22],
      ] as const)
        a.flat(ovalShape(x, y, 3.6, 5), INK.text);
      for (const [x, y] of [
        [10, 6],
        [16, 13],
        [23, 20],
      ] as const)
        a.flat(ovalShape(x, y, 3.4, 4.8), INK.text);
    });
  },
  chess(a) {
    a.top(ovalShape(14, 16, 26, 20), ['#5A6668', '#1B2326']);
    a.line('M-2 8C2 2 8 0 14 0', 'rgba(255,255,255,.35)', 3);
    // The white stone comes second and covers part of the dark one, so the label is written on it.
    a.top(ovalShape(-12, -6, 28, 22), ['#FFFFFF', '#EDE7D8', '#B9AE94']);
    a.label(-12, -5, 24, VERMILION.base);
  },
  flute(a) {
    a.turned(-0.7, () => {
      a.top(boxShape(-48, -5.5, 96, 11), ['#C6DDB2', '#7FA36E', '#4A6E4A']);
      for (const x of [-24, -12, 0, 12, 24]) a.flat(ovalShape(x, -1, 2.4), INK.title);
      for (const x of [-40, 34]) a.side(boxShape(x, -6.5, 6, 13), BRASS, 1.6);
    });
    // Not turned with the flute, so that it hangs down. Turned back, (-30, 34) lies near (-45, 7),
    // just below the left end of the pipe.
    a.tassel(-30, 34);
  },
  zither: (a) => zither(a, [-6, -2, 2, 6]),
  stringless: (a) => zither(a, []),
  drum(a) {
    a.side('M-34 -18C-42 4 -42 16 -32 34L32 34C42 16 42 4 34 -18Z', RED);
    a.top(ovalShape(0, -18, 34, 13), CREAM);
    // The studs sag towards the middle like the round body: those at x -24 and 24 sit at y 0,
    // those at -8 and 8 at y 3.2.
    for (const x of [-24, -8, 8, 24]) a.ball(ovalShape(x, 0 + (24 - Math.abs(x)) * 0.2, 3), BRASS, 1.2);
    a.line('M-36 24C-14 34 14 34 36 24', GOLD.light, 3);
    a.line('M-40 -46L-6 -22M40 -46L6 -22', '#8A5A33', 5);
  },
  umbrella(a) {
    a.turned(0.35, () => {
      // The handle starts at y -30, well under the canopy, which is painted over it.
      a.line('M0 -30L0 42C0 50 12 50 12 42', '#7A4A2E', 5);
      a.top(
        'M0 -40C30 -36 46 -12 46 4C36 -4 26 -4 18 2C10 -5 -10 -5 -18 2C-26 -4 -36 -4 -46 4C-46 -12 -30 -36 0 -40Z',
        a.tones(0.5),
      );
      a.line('M0 -38C-10 -26 -16 -14 -18 1M0 -38C10 -26 16 -14 18 1', 'rgba(27,35,38,.4)', 2);
      a.flat(flowerShape(-4, -20, 5, 4, 3.2), '#FFF6E2');
    });
  },
  kite(a) {
    a.side('M0 -44L14 -20L46 -26L26 2L8 4L12 26L0 18L-12 26L-8 4L-26 2L-46 -26L-14 -20Z', a.tones(0.5));
    a.line('M0 -40L0 18M-38 -22L0 -10L38 -22', 'rgba(255,250,230,.8)', 2.4);
    a.flat(ovalShape(0, -18, 5), GOLD.light);
    a.line('M0 22C-8 32 10 36 2 48', VERMILION.base, 3);
  },
  mirror(a) {
    a.line(ovalShape(0, -8, 30), '#6B4717', 11);
    a.line(ovalShape(0, -8, 30), '#E9C063', 6.5);
    // The frame's dark stroke reaches inwards to 30 - 5.5, or 24.5. The glass has a radius of 25
    // and so leaves no gap between the two.
    a.ball(ovalShape(0, -8, 25), ['#FFFFFF', '#CFE2E6', '#8FB2BC'], 1.6);
    a.line('M-14 -4L4 -24M-8 6L14 -18', 'rgba(255,255,255,.85)', 4);
    a.side('M-4 25L4 25L6 46L-6 46Z', BRASS, 2);
    a.tassel(0, 34);
  },
  brush(a) {
    a.turned(0.6, () => {
      a.side(boxShape(-4, -48, 8, 60), a.tones(0.4));
      // The band covers y 8 to 16: the handle ends beneath it at 12, and the hair starts at its
      // lower edge.
      a.side(boxShape(-6, 8, 12, 8), BRASS, 1.8);
      a.top('M-7 16C-11 26 -6 34 0 48C6 34 11 26 7 16Z', ['#FFF8E6', '#9A9A8E', '#1B2326'], 2.2);
    });
  },
  ink(a) {
    a.top('M-38 8L38 8L32 34L-32 34Z', a.tones(0.2, 0.4));
    a.top(ovalShape(0, 8, 38, 14), a.tones(0.3, 0.2));
    // The pool is a smaller oval set a little to the right and down, so more of the stone's rim
    // shows on the far left. The stick is drawn after it and seems to stand in the ink.
    a.flat(ovalShape(4, 10, 24, 8), INK.title);
    a.turned(
      -0.5,
      () => {
        a.side(boxShape(-8, -40, 16, 44), ['#4A5254', '#1B2326'], 2.2);
        a.line('M0 -34L0 -8', GOLD.base, 3);
      },
      12,
      4,
    );
  },
  rod(a) {
    a.line('M-36 42L34 -40', '#6D4526', 5);
    a.line('M-36 42L-20 23', '#2A2F31', 8);
    a.line('M34 -40C40 -10 36 8 32 22', '#8B9A9E', 1.8);
    // The float is centred on the line's end and covers it; it spans y 14 to 26, and the hook's
    // shank goes on from 26.
    a.ball(ovalShape(32, 20, 6), RED, 2);
    a.line('M32 26L32 36A6 6 0 0 1 20 34', '#52676E', 3);
  },
  pick(a) {
    a.turned(0.6, () => {
      a.side(boxShape(-3.5, -30, 7, 78), TIMBER, 2.2);
      // The head lies over the handle, which sticks out a little above it.
      a.top('M-44 -14C-26 -42 26 -42 44 -14C22 -30 -22 -30 -44 -14Z', STEEL);
    });
  },
  bell(a) {
    a.line(ovalShape(0, -38, 6), '#8A5D1E', 4);
    a.side('M0 -34C20 -34 22 -10 24 10L32 24L-32 24L-24 10C-22 -10 -20 -34 0 -34Z', BRASS);
    a.line('M-24 8L24 8M-28 18L28 18', 'rgba(107,71,23,.6)', 2.4);
    // The clapper starts at y 24, the height of the rim, so it hangs below the bell and not in
    // front of it.
    a.ball(ovalShape(0, 30, 6), BRASS, 2.2);
    a.label(0, -8, 19, '#6B4717');
  },
  heart(a) {
    a.ball('M0 38C-48 8 -40 -30 -18 -32C-8 -32 -2 -26 0 -18C2 -26 8 -32 18 -32C40 -30 48 8 0 38Z', [
      '#FFC4B6',
      '#DE5444',
      '#A3271D',
    ]);
    a.line('M-26 -8C-26 -18 -20 -22 -14 -22', SHINE, 5);
  },
  flame(a) {
    a.top(
      'M2 -48C8 -28 34 -14 30 14C28 34 14 42 0 42C-16 42 -30 32 -30 12C-30 -2 -20 -10 -18 -24C-10 -18 -6 -12 -6 -6C2 -18 4 -32 2 -48Z',
      ['#F7B267', '#E2603C', '#A92C22'],
    );
    // The inner flame has no ink line and ends at y 38, inside the outer one, whose foot is at 42.
    a.top('M2 -6C8 6 18 12 16 24C14 34 6 38 0 38C-8 38 -16 32 -14 20C-10 12 0 8 2 -6Z', ['#FFF6C8', '#F8CD63'], 0);
  },
  compass(a) {
    // With eight points the sides of an octagon of radius 42 come to 42 * cos 22.5°, about 38.8,
    // near the middle. An inner radius of 39 therefore makes them almost straight, and the wood is
    // an octagon rather than a star.
    a.top(starShape(0, 0, 8, 42, 39, -67.5), TIMBER);
    a.ball(ovalShape(0, 0, 28), ['#FFFBEA', '#EBD9AE'], 2);
    a.line(ovalShape(0, 0, 20), 'rgba(133,99,43,.6)', 1.6);
    a.turned(0.6, () => {
      a.flat('M0 -24L6 0L-6 0Z', VERMILION.base);
      a.flat('M0 24L6 0L-6 0Z', NIGHT.raised);
    });
    // The pin covers the place where the red and the dark half of the needle meet.
    a.ball(ovalShape(0, 0, 4.4), BRASS, 1.4);
  },
  knot(a) {
    a.cord(0, -28);
    // The whole band is drawn in dark first and then again narrower in light. Both lines must keep
    // the same path, or the dark edge gets uneven.
    a.line('M0 -28L22 -6L0 16L-22 -6ZM0 -16L22 6L0 28L-22 6Z', VERMILION.dark, 11);
    a.line('M0 -28L22 -6L0 16L-22 -6ZM0 -16L22 6L0 28L-22 6Z', '#DD5A46', 6.5);
    a.ball(ovalShape(0, 0, 6), ['#E2F3E4', JADE.base], 2);
    a.tassel(0, 30);
  },
  flag(a) {
    a.side(boxShape(-33, -46, 6, 92), TIMBER, 2);
    // The cloth starts at x -27, where the pole ends, so the two touch without a gap.
    a.top('M-27 -42C-4 -32 14 -48 42 -38L32 -14L42 10C14 2 -4 16 -27 6Z', a.tones(0.35, 0.2));
    a.label(2, -17, 28, '#FFF4D4');
    if (!a.letter) a.line('M-12 -22C0 -18 10 -26 24 -22M-12 -12C0 -8 10 -16 24 -12', 'rgba(255,244,212,.85)', 3);
    a.ball(ovalShape(-30, -47, 5), BRASS, 1.8);
  },
  smile(a) {
    a.ball(ovalShape(0, 0, 36), ['#FFF1B8', '#F5C04A', '#C98A2A']);
    // Two shapes joined into one string are one path and are filled in one go, both eyes here and
    // both cheeks below.
    a.flat(ovalShape(-13, -7, 4.4, 6) + ovalShape(13, -7, 4.4, 6), '#4A3214');
    a.line('M-17 9C-8 23 8 23 17 9', '#4A3214', 4.4);
    a.flat(ovalShape(-23, 6, 6, 4) + ovalShape(23, 6, 6, 4), 'rgba(222,92,70,.5)');
  },
  lightning(a) {
    a.top('M8 -46L-26 6L-4 6L-12 46L28 -10L6 -10Z', ['#FFF6C8', '#F4C24C', '#C98A2A']);
  },
  shoe(a) {
    // The colours are fixed: straw stays straw, whatever colour the item's name asks for.
    a.top('M-42 22C-40 4 -24 -2 -12 -14C-4 -6 8 -4 16 -16L40 -10C46 4 44 20 40 24Z', ['#F2DDA8', '#CFA55E', '#97703A']);
    a.line('M-34 12L40 12M-22 2L-14 22M-6 -6L2 22M12 -8L18 22M26 -12L32 22', 'rgba(107,71,23,.5)', 2.2);
    a.line('M-12 -14C0 -26 10 -26 16 -16', VERMILION.base, 4);
  },
} satisfies Record<string, ItemDrawing>;

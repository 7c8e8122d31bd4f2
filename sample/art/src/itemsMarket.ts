/** Goods of markets and roads that look like no others of their family: bamboo is no log, a card no ticket. */

import { BRASS, CREAM, ItemArt, type ItemDrawing, SILVER, STEEL, TIMBER } from './itemArt';
import { PLAY_ITEMS, READING_ITEMS } from './itemsGoods';
import { shoe } from './itemsRelics';
import { WORN_ITEMS } from './itemsWorn';
import { INK, OUTLINE, PAPER, VERMILION } from './palette';
import { boxShape, flowerShape, ovalShape } from './shapes';

const SHINE = 'rgba(255,255,255,.6)';
const STEM = '#5A7A48';
const PORCELAIN = ['#FFFFFF', '#E8EEEA', '#B5C6C4'];

/** Three grains on each side of a stalk, from its tip down. */
function ear(a: ItemArt, turn: number): void {
  a.turned(
    turn,
    () => {
      a.line('M0 0L0 -64', STEM, 4);
      for (const y of [-38, -50, -62])
        for (const side of [-1, 1])
          a.turned(side * 0.5, () => a.top(ovalShape(0, 0, 5, 10), a.tones(0.5, 0.2), 2), side * 7, y);
      a.top(ovalShape(0, -74, 5, 10), a.tones(0.5, 0.2), 2);
    },
    0,
    42,
  );
}

const unlabelled = (a: ItemArt) => new ItemArt(a.pen, '', a.body, a.ink);

export const MARKET_ITEMS = {
  // Food
  plums(a) {
    a.line('M-16 0C-10 -22 0 -34 12 -42M16 4C14 -16 12 -30 12 -42', '#7A5436', 4);
    a.leaf(12, -40, 42, -34, 8);
    for (const [x, y] of [
      [-18, 14],
      [17, 18],
    ] as const) {
      a.ball(ovalShape(x, y, 20), a.tones(0.6, 0.3));
      a.line(`M${x + 2} ${y - 17}C${x + 10} ${y - 6} ${x + 10} ${y + 6} ${x + 3} ${y + 16}`, 'rgba(27,35,38,.35)', 2.2);
      a.line(`M${x - 12} ${y - 3}C${x - 11} ${y - 9} ${x - 8} ${y - 12} ${x - 4} ${y - 13}`, SHINE, 3.4);
    }
  },
  pear(a) {
    a.line('M0 -26C0 -36 4 -42 10 -46', '#7A5436', 5);
    a.ball(
      'M0 -28C14 -28 14 -12 20 -2C38 16 28 42 0 42C-28 42 -38 16 -20 -2C-14 -12 -14 -28 0 -28Z',
      a.tones(0.6, 0.3),
    );
    a.line('M-22 16C-22 8 -16 4 -13 -2', SHINE, 4);
    a.leaf(4, -32, 34, -36, 8);
  },
  /** Broken off in lumps. */
  sugar(a) {
    for (const [x, y, turn] of [
      [-16, 18, -0.1],
      [18, 20, 0.15],
      [1, -8, 0.3],
    ] as const)
      a.turned(
        turn,
        () => {
          a.top('M-20 -6L-4 -16L18 -10L20 10L2 18L-18 12Z', a.tones(0.3, 0.3), 2.4);
          a.flat('M-17 -6L-4 -14L16 -9L2 -1Z', 'rgba(255,255,255,.45)');
        },
        x,
        y,
      );
  },
  riceCake(a) {
    a.top('M-40 0L0 18L0 38L-40 18Z', ['#F3E4C0', '#D9C199']);
    a.top('M40 0L0 18L0 38L40 18Z', ['#E3CFA2', '#BFA473']);
    a.top('M0 -20L40 0L0 18L-40 0Z', ['#FFFFFF', '#F9EED4']);
    for (const [x, y] of [
      [-18, 0],
      [-2, -9],
      [2, 6],
      [18, -1],
    ] as const)
      a.flat(flowerShape(x, y, 4, 3, 2.6), '#E29A2C');
  },
  riceBalls(a) {
    for (const [x, y] of [
      [-19, 14],
      [19, 14],
      [0, -12],
    ] as const) {
      a.ball(ovalShape(x, y, 22), ['#FFFFFF', '#F7F1E2', '#CFC4A8']);
      a.line(
        `M${x - 9} ${y - 6}l5 -2M${x + 2} ${y - 9}l5 2M${x - 4} ${y + 3}l5 1M${x + 7} ${y + 4}l4 -3`,
        '#C9BC9C',
        2,
      );
    }
  },
  bambooRice(a) {
    a.turned(-0.3, () => {
      a.top('M-42 -6L42 -6C42 22 34 28 24 28L-24 28C-34 28 -42 22 -42 -6Z', ['#A9CF8C', '#6E9C58', '#42693C']);
      a.top('M-36 -6C-30 -24 30 -24 36 -6Z', ['#FFFFFF', '#EFE6CE']);
      a.line('M-22 -12l6 -2M-6 -16l6 1M10 -12l6 -2M-12 -9l5 1M22 -10l5 1', '#C9BC9C', 2.2);
      a.line('M-14 -4L-14 27M16 -4L16 27', 'rgba(40,70,40,.55)', 2.6);
    });
  },
  /** Printed with a face like the end tile of a roof. */
  smilingCake(a) {
    a.top(ovalShape(0, 4, 40), ['#C98A45', '#8A5423']);
    a.top(ovalShape(0, 0, 40), ['#F8DCA2', '#E3AE63']);
    a.line(ovalShape(0, 0, 31), '#A8702C', 2.6);
    a.line('M-17 -6C-14 -13 -8 -13 -5 -6M17 -6C14 -13 8 -13 5 -6M-16 8C-8 21 8 21 16 8', '#7A4412', 4);
  },
  /** Slices on a string. */
  driedMeat(a) {
    a.line('M-42 -34L42 -34', '#A87B40', 5);
    for (const [x, low] of [
      [-25, 30],
      [0, 42],
      [25, 26],
    ] as const) {
      a.line(`M${x} -36L${x} -24`, '#A87B40', 3.4);
      a.side(`M${x - 10} -26L${x + 9} -28L${x + 11} ${low - 6}L${x} ${low}L${x - 11} ${low - 4}Z`, [
        '#D9846A',
        '#A8483A',
        '#6E2A22',
      ]);
      a.line(`M${x - 3} -20L${x - 3} ${low - 10}M${x + 5} -16L${x + 5} ${low - 16}`, '#F3CDB0', 2.8);
    }
  },
  /** Cold, with the plum at the bottom. */
  plumDrink(a) {
    a.top('M-42 -8L42 -8C40 24 24 36 14 36L-14 36C-24 36 -40 24 -42 -8Z', PORCELAIN);
    a.line('M-38 10C-16 18 16 18 38 10', '#4583B8', 3);
    a.top(ovalShape(0, -8, 42, 16), ['#7A2432', '#B8485A']);
    a.ball(ovalShape(8, -7, 10, 8), ['#8F5A3A', '#4A1E22'], 2);
    a.line('M-28 -10C-22 -16 -14 -18 -6 -18', SHINE, 3);
  },

  // Materials
  bamboo(a) {
    for (const [x, top] of [
      [-20, -34],
      [0, -44],
      [20, -28],
    ] as const) {
      a.side(boxShape(x - 8, top, 16, 42 - top), a.tones(0.5, 0.35), 2.4);
      a.top(ovalShape(x, top, 8, 4), ['#F8E6C0', '#D9C48C'], 2);
      for (const y of [top + 22, top + 46]) a.line(`M${x - 8} ${y}L${x + 8} ${y}`, OUTLINE, 2.6);
    }
    a.leaf(20, -8, 46, -22, 8);
    a.leaf(-20, 4, -46, -8, 8);
  },
  charcoal(a) {
    for (const [x, y] of [
      [-14, 14],
      [14, 16],
      [0, -8],
    ] as const) {
      a.top(boxShape(x - 26, y - 10, 46, 20), ['#6A7072', '#2B3133'], 2.4);
      a.ball(ovalShape(x + 20, y, 6, 10), ['#8A9092', '#4A5153'], 2.2);
      a.line(`M${x + 16} ${y}L${x + 24} ${y}M${x - 20} ${y - 3}L${x - 4} ${y - 3}`, INK.title, 2);
    }
  },
  /** Wound on a reel. */
  thread(a) {
    a.side(boxShape(-20, -24, 40, 50), a.tones(0.5));
    for (let y = -18; y < 24; y += 7) a.line(`M-19 ${y}L19 ${y + 4}`, SHINE, 2);
    for (const y of [-36, 24]) a.top(boxShape(-28, y, 56, 12), TIMBER);
    a.line('M20 16C40 14 28 38 44 40', a.body, 3.4);
  },
  whetstone(a) {
    a.top('M-44 6L30 6L30 28L-44 28Z', a.tones(0.1, 0.3));
    a.top('M30 6L44 -10L44 12L30 28Z', a.tones(0, 0.45));
    a.top('M-44 6L-30 -10L44 -10L30 6Z', a.tones(0.7, 0));
    a.line('M-22 -4L0 -4M-14 1L20 1M8 -6L28 -6', SHINE, 2.4);
  },
  /** Struck against each other. */
  flints(a) {
    a.turned(0.5, () => a.top('M-20 -10L4 -18L20 -4L16 14L-12 16Z', ['#B9A9A0', '#6E5F5C'], 2.6), -22, 12);
    a.turned(-0.4, () => a.top('M-18 -12L8 -16L20 2L10 16L-16 12Z', ['#A99A94', '#5E5250'], 2.6), 22, 12);
    a.line('M0 -12L0 -36M-8 -14L-20 -32M8 -14L20 -32', '#F08A3C', 4.6);
  },
  antler(a) {
    const way =
      'M-18 42C-8 18 -20 2 -8 -14C0 -26 4 -34 2 -48M-13 14C4 10 16 2 20 -14M-8 -14C-20 -20 -28 -28 -28 -40M12 4C26 4 34 -4 38 -14';
    a.line(way, OUTLINE, 13);
    a.line(way, '#D9BC8A', 8);
    a.line('M-15 30C-10 14 -18 2 -8 -12', '#F8E6C0', 2.6);
  },
  jadeBlank(a) {
    a.ball('M-26 -26C-8 -38 20 -34 32 -16C40 4 30 30 8 36C-14 40 -36 26 -36 4C-36 -10 -34 -20 -26 -26Z', [
      '#E2F3E4',
      '#8CC2A6',
      '#4B8C76',
    ]);
    a.line('M-24 0C-22 -12 -16 -18 -6 -22', SHINE, 4);
  },
  /** Small flowers close together on a twig. */
  blossoms(a) {
    a.line('M-34 38C-14 24 10 0 30 -36', '#7A5436', 5);
    a.leaf(-20, 28, -44, 0, 9);
    a.leaf(0, 8, 42, 22, 9);
    for (const [x, y] of [
      [-8, -4],
      [6, -22],
      [24, -8],
      [10, 4],
      [26, -32],
      [-8, -26],
    ] as const) {
      a.top(flowerShape(x, y, 4, 6, 5.4), a.tones(0.5, 0), 2);
      a.flat(ovalShape(x, y, 3), '#FFF1BE');
    }
  },
  sevenPetals(a) {
    a.line('M0 44C4 28 2 18 0 8', STEM, 4.6);
    a.leaf(2, 36, 30, 16, 7);
    a.leaf(1, 38, -30, 18, 7);
    for (let i = 0; i < 7; i++)
      a.turned(
        (i * Math.PI * 2) / 7,
        () => a.top('M0 -6C12 -14 9 -30 0 -36C-9 -30 -12 -14 0 -6Z', a.tones(0.65, 0), 2.2),
        0,
        -10,
      );
    a.ball(ovalShape(0, -10, 7), ['#FFF1BE', '#E2A23C'], 2);
  },
  snowflake(a) {
    for (const [colour, width] of [
      [OUTLINE, 11],
      ['#F4FAFC', 5.6],
    ] as const)
      for (let i = 0; i < 6; i++)
        a.turned((i * Math.PI) / 3, () => a.line('M0 0L0 -42M0 -20L-11 -31M0 -20L11 -31', colour, width));
  },
  wheat(a) {
    for (const turn of [-0.42, 0.42, 0]) ear(a, turn);
    a.line('M-10 22L10 22', VERMILION.base, 6);
  },
  reeds(a) {
    for (const [x, turn] of [
      [-8, -0.35],
      [8, 0.3],
      [0, -0.02],
    ] as const)
      a.turned(
        turn,
        () => {
          a.line('M0 0L0 -50', STEM, 4);
          a.side('M0 -34C-12 -44 -12 -66 4 -86C14 -68 12 -46 0 -34Z', ['#FFFFFF', '#E9E0CC', '#C2B594'], 2.2);
          a.line('M0 -40L3 -76M-4 -52L-2 -64M6 -50L6 -64', '#B5A47E', 1.8);
        },
        x,
        44,
      );
  },

  // Things of use
  silverBits(a) {
    for (const shape of [
      'M-40 6L-26 -12L-8 -6L-6 14L-24 26L-38 20Z',
      'M2 -2L8 -26L30 -24L38 -6L22 8Z',
      'M2 20L18 14L34 22L28 36L8 38Z',
      'M-18 -22L-6 -34L4 -24L-6 -14Z',
    ])
      a.top(shape, SILVER);
    a.line('M-30 4L-22 -5M12 -18L24 -17M12 24L20 21', '#FFFFFF', 3.4);
  },
  comb(a) {
    a.top('M-42 4C-36 -34 36 -34 42 4Z', ['#E2F3E4', '#8CC2A6', '#4B8C76']);
    for (let x = -36; x <= 36; x += 9) a.side(boxShape(x - 2.6, 2, 5.2, 30), ['#CFE9D6', '#6FAF92'], 1.8);
    a.line('M-26 -8C-16 -20 16 -20 26 -8', SHINE, 3);
  },
  hoe(a) {
    a.turned(0.6, () => {
      a.side(boxShape(-3.5, -36, 7, 84), TIMBER, 2.2);
      a.top('M-6 -42L8 -42L8 -30L-6 -30Z', STEEL, 2.2);
      a.top('M-6 -40L-34 -30L-42 -4L-22 -10L-6 -30Z', STEEL);
    });
  },
  furHat(a) {
    a.top('M-34 -2C-34 -34 -18 -42 0 -42C18 -42 34 -34 34 -2Z', a.tones(0.6, 0.15));
    a.top('M-36 8L-18 8L-16 42C-28 44 -38 36 -36 8ZM36 8L18 8L16 42C28 44 38 36 36 8Z', a.tones(0.4, 0.25));
    const fur = Array.from({ length: 7 }, (_, i) => ovalShape(-36 + i * 12, 4, 9, 11)).join('');
    a.line(fur, OUTLINE, 4.6);
    a.flat(fur, PAPER.light);
  },
  /** Burnt on one end, to be held by the other. */
  burningBranch(a) {
    a.turned(0.5, () => {
      a.side('M-5 -10L5 -10L6 50L-5 50Z', TIMBER, 2.4);
      a.flat('M-4 -9L4 -9L5 8L-4 4Z', INK.title);
      a.leaf(2, 28, 30, 14, 5, '#47785A');
      a.leaf(-2, 34, -28, 22, 5, '#47785A');
      a.turned(-0.5, () => PLAY_ITEMS.flame(a), 0, -26, 0.56);
    });
  },
  greeting(a) {
    a.turned(-0.08, () => {
      a.top('M-24 -36L34 -30L34 36L-24 38Z', CREAM);
      a.top('M-34 -32L22 -38L22 34L-34 40Z', a.tones(0.3, 0.1));
      a.line('M-28 -26L16 -31L16 28L-28 33Z', 'rgba(255,243,208,.85)', 2);
      a.label(-6, 1, 28, '#FFF4D4');
    });
  },
  bambooStaff(a) {
    a.turned(0.72, () => {
      a.side(boxShape(-5, -54, 10, 108), ['#B9D89A', '#7FA560', '#4B7040'], 2.4);
      for (const y of [-32, -8, 16, 38]) a.line(`M-6 ${y}L6 ${y}`, OUTLINE, 3);
      a.leaf(4, -32, 22, -46, 6);
    });
  },
  /** Rusted into its sheath. */
  sheathedSabre(a) {
    a.turned(0.72, () => {
      a.side('M-7 18L-8 -22C-8 -42 0 -52 12 -56C16 -34 12 -8 9 18Z', ['#C98A62', '#8F5638', '#5A3626']);
      a.line('M-4 -8L10 -10M-4 4L9 3M2 -34L11 -36', '#E0A878', 2.6);
      a.top(ovalShape(1, 21, 12, 5), ['#C98A62', '#6E4630'], 2.2);
      a.side(boxShape(-3, 26, 8, 22), ['#4C5E66', '#25333A'], 2);
    });
  },
  /** The handle of an umbrella, and a blade where its point should be. */
  umbrellaSword(a) {
    a.turned(0.72, () => {
      a.side('M-4 -24L0 -56L4 -24Z', STEEL, 2.2);
      a.top('M-5 -26L5 -26L13 20L7 16L0 22L-7 16L-13 20Z', a.tones());
      a.line('M0 -22L0 18M-3 -20L-7 14M3 -20L7 14', SHINE, 1.8);
      a.line('M0 22L0 40C0 52 14 52 14 42', OUTLINE, 8);
      a.line('M0 22L0 40C0 52 14 52 14 42', '#B9784C', 4);
    });
  },
  /** No blade, only a ray. */
  lightSword(a) {
    a.turned(0.72, () => {
      for (const [half, colour] of [
        [13, 'rgba(252,206,104,.35)'],
        [8, 'rgba(253,224,150,.7)'],
        [3.6, '#FFFBE6'],
      ] as const)
        a.flat(`M${-half} 18L0 -58L${half} 18Z`, colour);
      a.top('M-14 17Q0 23 14 17L12 25Q0 28 -12 25Z', BRASS, 2.2);
      a.side(boxShape(-3.6, 26, 7.2, 18), TIMBER, 2);
      a.ball(ovalShape(0, 47, 5), BRASS, 2);
    });
  },
  /** Yes, no, and who knows. */
  threeBeads(a) {
    a.line('M-46 0L46 0', OUTLINE, 8);
    a.line('M-46 0L46 0', '#B9784C', 4);
    for (const x of [-27, 0, 27]) {
      a.ball(`M${x - 13} 0L${x - 6} -19L${x + 6} -19L${x + 13} 0L${x + 6} 19L${x - 6} 19Z`, a.tones(0.6, 0.3));
      a.line(`M${x - 12} 0L${x + 12} 0`, SHINE, 2);
    }
  },
  clogs(a) {
    for (const [x, y] of [
      [-8, -16],
      [8, 16],
    ] as const)
      a.turned(
        0,
        () => {
          for (const tooth of [-22, 14]) a.side(boxShape(tooth, 4, 9, 14), TIMBER, 2.2);
          a.top('M-38 -4C-30 -12 28 -12 36 -4L34 6L-36 6Z', TIMBER);
          a.line('M-14 -6C-4 -22 14 -22 20 -6', OUTLINE, 8);
          a.line('M-14 -6C-4 -22 14 -22 20 -6', VERMILION.base, 4.4);
        },
        x,
        y,
      );
  },
  clothShoe: (a) => a.turned(0.3, () => shoe(a, 0, 0)),

  // Broken, halved or empty
  halfTally(a) {
    const draw = () => {
      READING_ITEMS.tally(unlabelled(a));
      a.cut('M2 -50L8 -20L-2 -6L8 8L0 20L4 50L-60 50L-60 -50Z', 'M7 -24L-2 -6L8 8L1 19');
    };
    a.turned(0, draw, -30, -2, 1.4);
  },
  crackedJade(a) {
    WORN_ITEMS.jade(unlabelled(a));
    a.cut('M32 -32L6 -30L14 -14L28 -6L40 -10Z', 'M10 -24L14 -14L28 -6');
    a.line('M14 -14L4 -2L8 10L-6 18L-10 32', OUTLINE, 2.8);
  },
  tornMap(a) {
    READING_ITEMS.map(a);
    a.cut('M-50 -50L-14 -50L-18 -26L-26 -22L-28 -10L-50 -4Z', 'M-17 -33L-18 -26L-26 -22L-28 -10L-42 -6');
  },
  emptySack(a) {
    a.top('M-38 26C-34 8 -24 2 -26 -14L24 -18C22 0 36 8 40 26C24 34 -22 36 -38 26Z', a.tones(0.35));
    a.top('M-28 -14C-32 -30 -22 -34 -12 -26C0 -34 14 -36 26 -18C14 -8 -14 -6 -28 -14Z', [INK.title, '#4A3A2A']);
    a.line('M-14 -4C-18 8 -12 16 -20 26M8 -6C4 8 14 14 10 28M22 0C20 10 26 14 26 22', 'rgba(27,35,38,.4)', 2.6);
  },
} satisfies Record<string, ItemDrawing>;

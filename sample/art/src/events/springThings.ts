/** What stands in the middle of single pages of spring's events: lamps, herbs, kites, fields, burrows. */

import {
  across,
  alpha,
  at,
  brush,
  chance,
  circle,
  darker,
  down,
  fill,
  lighter,
  notched,
  outline,
  oval,
  type Pen,
  pick,
  polygon,
  stroke,
} from '../canvas';
import { MOLE_EFFECTS } from '../games/moles';
import { drawItem } from '../items';
import { softOval } from '../nature';
import { GOLD, NIGHT, VERMILION } from '../palette';
import { sheaf } from '../things/harvest';
import { silkLantern } from '../things/lamps';
import { leafAt } from '../things/plants';
import { kite } from './festival';
import { PROPS, type Prop } from './props';
import { letterKite, longKite } from './roadThings';
import { drawDistance, drawGround, eventScene, pavedWay } from './scene';
import type { EventTheme } from './theme';

/**
 * Builds a table of pictures that share one signature: a pen, the width and height to fill, and
 * the theme of the event. Most of them save the pen, scale it from a fixed box to the size asked
 * for, paint from back to front and restore it, so that later strokes cover earlier ones and no
 * setting leaks out. Street, sky and yard also read the theme and hand a changed copy of its scene
 * to the scenery helpers. Lamps, herbs, kites and fields come from functions that take a flag or a
 * number and return the picture.
 */
type Draw = (pen: Pen, width: number, height: number, theme: EventTheme) => void;

/** A lantern on its cord, dark or burning. */
const lamp =
  (burns: boolean): Draw =>
  (pen, width, height) => {
    stroke(pen, '#5A2A20', 3, outline(`M${width / 2} 0L${width / 2} ${height * 0.3}`));
    silkLantern(pen, width / 2, height * 0.5, width * 0.18, burns ? '谜' : '', burns ? '#DB4A30' : '#6C4A50', burns);
  };

/** What the lanterns hang from. */
const cord: Draw = (pen, width, height) => {
  // The lowest point of the curve is halfway between its ends and its control point: at a height
  // of 40 that is 37.5, from 3 and 72. The dark stroke adds 2.5 and so just touches the lower
  // edge.
  const sag = outline(`M0 3Q${width / 2} ${height * 2 - 8} ${width} 3`);
  stroke(pen, '#3A1E1A', 5, sag);
  stroke(pen, '#B4553A', 2.4, sag);
};

/**
 * In units of a street 900 wide. It replaces the x and y of the theme's light, whose other values
 * stay.
 */
const MOON = { x: 690, y: 640 };
/** The paving of the street, and where it begins. */
const STREET = { kind: 'stone', far: '#8A6A7C', near: '#3E3A58' } as const;
/**
 * In the same units, so a picture must be taller than 930/900 of its width to show paving: 900 by
 * 1600 leaves 670 for it.
 */
const STREET_TOP = 930;
/** Houses along the street, the nearest last. */
const HOUSES: EventTheme['scene']['stands'] = [
  ['inn', 450, 6, 200],
  ['house', 236, 26, 200],
  ['house', 668, 30, 210],
  ['house', 92, 130, 290],
  ['market', 806, 140, 300],
  ['market', 92, 330, 400],
  ['inn', 822, 340, 360],
];

/** A street between its houses, with nothing in the sky yet. */
const street: Draw = (pen, width, height, theme) => {
  // The light is taken out because a theme may have none; it goes back, at its new place, when
  // there was one.
  const { light, ...scene } = theme.scene;
  // One factor serves both axes, so houses keep their proportions and a taller picture shows more
  // street: 1800 by 3200 gives a unit of 2 and a bottom of 1600.
  const unit = width / 900;
  const bottom = height / unit;
  const seed = theme.title.charCodeAt(0);
  // Low enough for every screen.
  const view = { ...scene, ground: STREET, ...(light && { light: { ...light, ...MOON } }) };
  pen.save();
  pen.scale(unit, unit);
  drawDistance(pen, view, STREET_TOP, bottom, seed);
  drawGround(pen, view, STREET_TOP, bottom, seed);
  pavedWay(pen, STREET, STREET_TOP, bottom);
  // Painted in the order of the list, y 6 to 340, so that near houses cover far ones. Adding i
  // gives two houses of one kind different seeds.
  HOUSES.forEach(([kind, x, y, size, detail], i) => {
    (PROPS[kind] as Prop)(pen, x, STREET_TOP + y, size, detail ?? '', seed + i);
  });
  pen.restore();
};

// ---------------------------------------------------------------- herbs on cards

interface Herb {
  leaf: string;
  long: number;
  wide: number;
  leaves: number;
  /** What is seen above the leaves, or below the earth. */
  flower?: string;
  /**
   * Flowers become ears instead of six petals; without a flower this has no effect.
   */
  spikes?: boolean;
  /**
   * Colour of three strands in the earth; the middle one is thicker and a little lighter.
   */
  root?: string;
}

/**
 * The position sets the name: entry 0 becomes pic1 and entry 7 becomes pic8. A ninth entry would
 * take the place of the sweet, and a new order would give known names other pictures.
 */
const HERBS: readonly Herb[] = [
  { leaf: '#5C9A62', long: 42, wide: 15, leaves: 7, flower: '#B9A06A', spikes: true },
  { leaf: '#4FA878', long: 26, wide: 11, leaves: 12, flower: '#C9A8E0' },
  { leaf: '#8FA88A', long: 34, wide: 6, leaves: 15 },
  { leaf: '#5A8E5E', long: 38, wide: 12, leaves: 3, flower: '#8FB08A', root: '#E9DDC0' },
  { leaf: '#4C9470', long: 60, wide: 5, leaves: 8, flower: '#C9A24E', spikes: true },
  { leaf: '#6FA85C', long: 30, wide: 8, leaves: 9, flower: '#F0A030' },
  { leaf: '#4A8454', long: 28, wide: 13, leaves: 9, root: '#8A5A38' },
  { leaf: '#8AA83E', long: 38, wide: 7, leaves: 7, flower: '#F4E6B0' },
];

/**
 * Draws round the origin, with stalks rising from y 18 and roots reaching 48. The card puts this
 * at 80, 84 and enlarges it by 1.25, so the top flower at -40 lands at 34 and the roots end at 144
 * of 160.
 */
function herbPlant(pen: Pen, { leaf, long, wide, leaves, flower, spikes, root }: Herb, seed: number): void {
  const next = chance(seed);
  if (root)
    for (const lean of [-14, 0, 13])
      brush(pen, 0, 18, lean * 0.6, 34, lean, 48, lean ? 4 : 9, lean ? root : lighter(root, 0.1));
  for (let i = 0; i < leaves; i++) {
    // Spreads the leaves from 0 to 1. A single leaf takes the middle, since leaves - 1 would
    // divide by zero.
    const part = leaves > 1 ? i / (leaves - 1) : 0.5;
    // Negative angles point upward on a canvas. Three leaves get -18, -90 and -162 degrees, a fan
    // from right to left.
    const turn = -Math.PI * (0.1 + part * 0.8);
    // Leaves 0, 3, 6 and so on start 14 higher, which gives the plant a second tier.
    const high = i % 3 ? 0 : -14;
    leafAt(
      pen,
      (part - 0.5) * -8,
      20 + high,
      long * (0.86 + next() * 0.3),
      wide,
      turn,
      pick([leaf, lighter(leaf, 0.14), darker(leaf, 0.12)], next()),
    );
  }
  if (!flower) return;
  for (const [x, y] of [
    [0, -40],
    [-22, -28],
    [22, -30],
  ] as const) {
    // The stalk goes first and stops 8 below the middle of the head, which is then painted over
    // it.
    brush(pen, 0, 18, x * 0.4, -8, x, y + 8, 2.4, darker(leaf, 0.1));
    if (spikes) {
      // The side ears lean outward by 22 / 90, about 14 degrees, and the middle one stands
      // straight.
      oval(pen, x, y, 5, 15, x / 90);
      fill(pen, across(pen, x - 5, x + 5, lighter(flower, 0.3), flower, darker(flower, 0.3)));
      continue;
    }
    for (let i = 0; i < 6; i++) leafAt(pen, x, y, 13, 5, (i / 6) * Math.PI * 2, flower);
    circle(pen, x, y, 4);
    fill(pen, darker(flower, 0.3));
  }
}

/** One of nine herbs on a slip of paper; the ninth is a sweet. */
const herb =
  (index: number): Draw =>
  (pen, width, height) => {
    pen.save();
    pen.scale(width / 160, height / 160);
    notched(pen, 3, 3, 154, 154, 12);
    fill(pen, down(pen, 0, 160, '#FDF8E8', '#EADFC0'));
    softOval(pen, 80, 84, 66, 62, '#CFE0B4', 0.7);
    notched(pen, 8, 8, 144, 144, 10);
    stroke(pen, alpha('#7E9A62', 0.8), 2);
    // Index 8 lies past the end of HERBS, so plant is undefined and the sweet is drawn.
    const plant = HERBS[index];
    if (plant) at(pen, 80, 84, () => herbPlant(pen, plant, index + 5), 1.25);
    else drawItem(pen, 'candy', 80, 80, 112);
    pen.restore();
  };

/** The back of a card: one hasn't met this herb yet. */
const herbBack: Draw = (pen, width, height) => {
  pen.save();
  pen.scale(width / 160, height / 160);
  // The same outer shape as on the front, so a card keeps its outline when it is turned.
  notched(pen, 3, 3, 154, 154, 12);
  fill(pen, down(pen, 0, 160, '#6E8A5A', '#46603E'));
  notched(pen, 10, 10, 140, 140, 10);
  stroke(pen, alpha(GOLD.base, 0.7), 2);
  for (let i = 0; i < 8; i++) leafAt(pen, 80, 80, 40, 11, (i / 8) * Math.PI * 2, '#86A36C');
  // Comes after the leaves to cover the point where they meet.
  circle(pen, 80, 80, 15);
  fill(pen, '#DCE6C0');
  stroke(pen, '#46603E', 3);
  pen.restore();
};

// ---------------------------------------------------------------- kites

const KITES: Readonly<Record<number, (pen: Pen) => void>> = {
  1: (pen) => kite(pen, 120, 92, 84, '#D8502E'),
  2: (pen) => longKite(pen, 16, 168, 190),
  3: (pen) => letterKite(pen, 120, 78, 92),
};

const flying =
  (index: number): Draw =>
  (pen, width, height) => {
    pen.save();
    pen.scale(width / 240, height / 240);
    // A number that KITES lacks leaves the picture empty.
    KITES[index]?.(pen);
    pen.restore();
  };

/** The village, the tower and the sea over which kites fly, without the guests of the banner. */
const sky: Draw = (pen, width, height, theme) => {
  // The tree shares x and y with its isle, and so does the tower; a pair has to be moved together.
  const stands: EventTheme['scene']['stands'] = [
    ['isle', 90, 14, 200, '#9CC878'],
    ['tree', 90, 14, 110, '#8FBF7A'],
    ['isle', 450, 12, 300, '#9CC878'],
    ['tower', 450, 12, 190],
    ['junk', 800, 0, 150],
  ];
  const hangs: EventTheme['scene']['hangs'] = [
    ['cloud', 180, 90, 260],
    ['cloud', 660, 150, 300],
    ['cloud', 420, 300, 220],
  ];
  // The spreads build a new theme, so the one passed in stays as it was.
  eventScene(pen, width, height, { ...theme, scene: { ...theme.scene, stands, hangs } });
};

// ---------------------------------------------------------------- wheat

/** The outline of a field in a box of 270 x 230: it lies flat below, the wheat rises above it. */
const PLOT = [
  [141, 64],
  [4, 146],
  [128, 222],
  [266, 134],
] as const;

/** A field with ripe wheat, or with stubble. */
const plot =
  (isRipe: boolean): Draw =>
  (pen, width, height) => {
    pen.save();
    pen.scale(width / 270, height / 230);
    const next = chance(isRipe ? 5 : 9);
    polygon(pen, PLOT);
    fill(pen, down(pen, 64, 222, isRipe ? '#C98F3A' : '#B98A5A', isRipe ? '#8E5F28' : '#8A6042'));
    stroke(pen, '#5E3F24', 3);
    const rows = 13;
    for (let row = 0; row < rows; row++)
      for (let i = 0; i < 15; i++) {
        // Along leads from the top corner of the plot to the left one, across to the right one;
        // half of both gives 135, 143, about the middle. Inside this loop across is a number and
        // hides the gradient function of that name.
        const [across, along] = [(row + 0.5) / rows, (i + 0.5 + next() * 0.4) / 15.5];
        const x = 141 + (4 - 141) * along + (266 - 141) * across;
        const y = 64 + (146 - 64) * along + (134 - 64) * across + 3;
        if (!isRipe) {
          brush(pen, x, y, x + 1, y - 4, x + 2, y - 8, 1.8, pick(['#E3C27A', '#CBA25A'], next()));
          continue;
        }
        // Stalks of 34 to 48 rise from the ground. The top corner of the plot lies as low as 64 so
        // that the rearmost ears still fit in the box.
        const tall = 34 + next() * 14;
        brush(pen, x, y, x + 1, y - tall * 0.6, x + 5, y - tall, 1.8, pick(['#C98F2E', '#E8B84C', '#A87426'], next()));
        leafAt(pen, x + 4, y - tall + 3, 15, 3.8, -1.1, pick(['#F6D678', '#E9B546', '#D99C34'], next()));
      }
    pen.restore();
  };

/** The plaque that feeds its owner every day. */
const goldenCard: Draw = (pen, width, height) => {
  pen.save();
  pen.scale(width / 620, height / 400);
  softOval(pen, 310, 376, 280, 20, NIGHT.deep, 0.5);
  notched(pen, 14, 14, 592, 352, 30);
  fill(pen, down(pen, 14, 366, '#FFF2BE', '#F0C85A', '#C58A2C', '#E8BC56'));
  stroke(pen, '#6E4418', 6);
  notched(pen, 34, 34, 552, 312, 22);
  stroke(pen, alpha('#7A4A1A', 0.8), 3);
  for (let i = 0; i < 16; i++) {
    // Rays stand 22.5 degrees apart and reach 230 sideways but 140 up and down, to suit the wide
    // plate; they end inside the inner frame.
    const turn = (i / 16) * Math.PI * 2;
    brush(
      pen,
      310,
      190,
      310 + Math.cos(turn) * 110,
      190 + Math.sin(turn) * 70,
      310 + Math.cos(turn) * 230,
      190 + Math.sin(turn) * 140,
      10,
      alpha('#FFF8DC', 0.5),
    );
  }
  sheaf(pen, 170, 318, 236, 3);
  sheaf(pen, 450, 318, 236, 8);
  at(
    pen,
    310,
    196,
    () => {
      const blade = outline('M-78 28C-70 -70 46 -106 96 -36C50 -66 -26 -50 -46 30Z');
      fill(pen, across(pen, -78, 96, '#FFFBE0', '#FFD75A', '#C07A1C'), blade);
      stroke(pen, '#4A3620', 4, blade);
      const handle = outline('M-63 24Q-60 72 -42 116');
      pen.lineCap = 'round';
      // One line drawn three times, thinner each time, gives a dark rim, the wood and a light
      // streak. This width hides the picture's own.
      for (const [wood, width] of [
        ['#4A3620', 25],
        ['#9A5C38', 18],
        ['#C98A58', 6],
      ] as const)
        stroke(pen, wood, width, handle);
      // Comes last, since the band lies over the joint of blade and handle.
      stroke(pen, VERMILION.base, 9, outline('M-72 38L-50 34'));
    },
    1.12,
  );
  pen.restore();
};

// ---------------------------------------------------------------- moles

/** A hole in the wet mud, seen from before. */
const burrow: Draw = (pen, width, height) => {
  pen.save();
  pen.scale(width / 300, height / 150);
  softOval(pen, 150, 92, 150, 56, NIGHT.deep, 0.35);
  oval(pen, 150, 78, 132, 58);
  fill(pen, down(pen, 20, 136, '#C99A6C', '#8E6242'));
  stroke(pen, '#5A3A28', 3);
  // The hole sits 8 higher than the mud round it and is smaller, so the rim is 10 wide at the back
  // and 26 in front, which makes the front look nearer.
  oval(pen, 150, 70, 104, 40);
  fill(pen, down(pen, 30, 110, '#2A1812', '#5A3A28'));
  stroke(pen, '#3E271C', 3);
  for (const [x, y, size] of [
    [36, 84, 13],
    [62, 112, 10],
    [248, 102, 14],
    [222, 124, 9],
  ] as const) {
    oval(pen, x, y, size, size * 0.66);
    fill(pen, '#B98A62');
    stroke(pen, alpha('#5A3A28', 0.7), 2);
  }
  pen.restore();
};

/** The yard below the new wall: wet mud with the prints of small feet. */
const yard: Draw = (pen, width, height, theme) => {
  const next = chance(12);
  // The mud painted next hides the lower part of this scene, so its stands are left out and its
  // hangs kept.
  eventScene(pen, width, height, { ...theme, scene: { ...theme.scene, stands: [], hangs: theme.scene.hangs } });
  const top = height * 0.46;
  pen.beginPath();
  pen.moveTo(0, top + 14);
  pen.bezierCurveTo(width * 0.3, top - 22, width * 0.64, top + 18, width, top - 6);
  pen.lineTo(width, height);
  pen.lineTo(0, height);
  fill(pen, down(pen, top, height, '#D2A679', '#B07F56', '#7E563C'));
  for (let i = 0; i < 60; i++) {
    // Prints begin 40 below the edge of the mud, so even their toes, 9 higher, stay clear of its
    // wave.
    const [x, y] = [next() * width, top + 40 + next() * (height - top)];
    oval(pen, x, y, 9, 5.4, next() * 3);
    fill(pen, alpha('#6E4A34', 0.34));
    for (const toe of [-7, 0, 7]) {
      circle(pen, x + toe, y - 9, 2);
      fill(pen, alpha('#6E4A34', 0.3));
    }
  }
  // Lower than the page's upper edge, which leaves little of the sky.
  PROPS.house(pen, width * 0.73, top + 68, width * 0.24);
  PROPS.pinwheel(pen, width * 0.12, top + 84, width * 0.13, '', 1);
  PROPS.pinwheel(pen, width * 0.21, top + 56, width * 0.1, '', 2);
};

/** Who looks out of the holes until the game begins; the holes are the game's. */
const waiting_moles: Draw = (pen, width, height) => {
  pen.save();
  pen.scale(width / 900, height / 970);
  const { moleWait, hatMoleWait, dollMoleWait } = MOLE_EFFECTS;
  // Time 0 holds the movement at its first moment, since this is a still picture.
  at(pen, 450, 134, () => moleWait.draw({ pen, time: 0 }));
  at(pen, 154, 390, () => hatMoleWait.draw({ pen, time: 0 }));
  at(pen, 746, 390, () => dollMoleWait.draw({ pen, time: 0 }));
  pen.restore();
};

/**
 * The pic names count from 1 while herb counts from 0, so pic1 shows HERBS[0] and pic9 the sweet.
 * Elsewhere a 0 in the name marks the dark lamp, the back of a card or the cut field.
 */
export const SPRING_THINGS = {
  lamp_0: lamp(false),
  lamp_1: lamp(true),
  cord,
  street,
  ...Object.fromEntries(Array.from({ length: 9 }, (_, index) => [`pic${index + 1}`, herb(index)])),
  herb_0: herbBack,
  kite_1: flying(1),
  kite_2: flying(2),
  kite_3: flying(3),
  sky,
  plot_0: plot(false),
  plot_1: plot(true),
  sickle_card: goldenCard,
  burrow,
  yard,
  waiting_moles,
} satisfies Record<string, Draw>;

/** What an encounter is about, on a card: a thing before the country in which it happens. */

import { alpha, at, brush, chance, circle, down, fill, notched, type Pen, stroke, write } from './canvas';
import { ItemArt, TIMBER } from './itemArt';
import { drawItem } from './items';
import { mistBand, ridge, softOval, water } from './nature';
import { GOLD, MIST, NIGHT, PAPER, VERMILION } from './palette';
import { silhouette } from './rooms/pedestals';
import { boxShape } from './shapes';
import { rainfall } from './things/air';
import { ferry } from './things/boats';
import { horse } from './wars/riders';

/** Cards are drawn in this size. */
const SIZE = 400;
/**
 * The line where sky meets ground; 100 of the card's 400 points lie below it.
 */
const GROUND = 300;

/**
 * Has to be passed on as this very array: `country` tells day from evening by identity, not by the
 * colours.
 */
const DAY = ['#BFD5D2', '#E6E8D8', '#F6ECD5'];
const EVENING = ['#2B4554', '#5E8088', '#A9BDB0'];

/**
 * Lays the backdrop from far to near: sky, sun or moon, hills, ground, mist. The sky is filled
 * over the whole card and the ground then covers its lower quarter.
 */
function country(pen: Pen, sky: readonly string[], ground: readonly [string, string]): void {
  pen.fillStyle = down(pen, 0, GROUND, ...sky);
  pen.fillRect(0, 0, SIZE, SIZE);
  circle(pen, 296, 92, 30);
  // A sky other than DAY gets the pale disc, even a bright one such as that of the umbrella.
  fill(pen, sky === DAY ? '#F0A582' : '#FBF3D6');
  ridge(pen, {
    x: 0,
    y: GROUND - 8,
    width: SIZE,
    rise: 150,
    seed: 21,
    peaks: 2.6,
    top: alpha('#7FA3A2', 0.8),
    middle: '#B5CBC4',
    foot: MIST,
    depth: 40,
  });
  pen.fillStyle = down(pen, GROUND, SIZE, ...ground);
  pen.fillRect(0, GROUND, SIZE, SIZE - GROUND);
  // Begins 22 points above the ground line and hides the hard seam between hills and ground.
  mistBand(pen, 0, GROUND - 22, SIZE, 52, MIST, 0.8, 4);
}

const meadow = (pen: Pen) => country(pen, DAY, ['#B9CCA2', '#8FAE8A']);
const boards = (pen: Pen) => country(pen, DAY, ['#C79A6C', '#8A5C3E']);

/**
 * Stories paint in card units, 400 by 400, with no care for the frame. `satisfies` keeps the exact
 * keys, from which `isStory` gets its type.
 */
const STORIES = {
  /** A lent umbrella stands in the rain without its owner. */
  umbrella(pen) {
    country(pen, ['#8FA9AC', '#BFCFCA', '#DDE2D2'], ['#A9B7A4', '#74897E']);
    softOval(pen, 200, 342, 120, 16, NIGHT.deep, 0.3);
    drawItem(pen, 'paperUmbrella', 200, 208, 280);
    // Rain comes after the umbrella and so falls in front of it.
    rainfall(pen, chance(7), SIZE, 0, SIZE, 46);
  },
  /** Lots in their tube; one has jumped out, and promises everything. */
  lot(pen) {
    boards(pen);
    softOval(pen, 196, 352, 96, 14, NIGHT.deep, 0.4);
    const a = new ItemArt(pen, '', '#8A5636', 0.8);
    at(pen, 192, 236, () => {
      // The lots lean outwards, the more the farther they stand from the middle. Their lower ends,
      // at y 24 to 36, are covered by the tube, which is drawn later and starts at y -22.
      for (const [x, lean, top] of [
        [-26, -0.2, -86],
        [-10, -0.08, -96],
        [26, 0.2, -84],
      ] as const)
        a.turned(lean, () => a.side(boxShape(x - 6, top, 12, 120), ['#F3DDA6', '#C79A50'], 2.4));
      a.turned(0.1, () => {
        // Its top is 54 points above the next highest lot, yet its foot at y 20 still ends behind
        // the tube.
        a.side(boxShape(-4, -150, 34, 170), ['#FFF3CE', '#E3BE74'], 2.6);
        a.flat(boxShape(-4, -150, 34, 22), VERMILION.base);
        // The letters are written one by one to stand below each other, at y -102 and -68.
        for (const [i, letter] of [...'大吉'].entries())
          write(pen, letter, 13, -102 + i * 34, 28, VERMILION.dark, { align: 'center', weight: 900 });
      });
      a.side('M-52 -22L52 -22L46 112L-46 112Z', TIMBER, 3);
      for (const y of [-8, 92]) a.flat(boxShape(-50, y, 100, 7), GOLD.base);
      write(pen, '签', 0, 46, 52, GOLD.light, { align: 'center', weight: 900 });
    });
  },
  /** Three of them, still warm. */
  bread(pen) {
    boards(pen);
    softOval(pen, 200, 344, 130, 18, NIGHT.deep, 0.4);
    // The upper loaf is last in the list, so it lies on the other two.
    for (const [x, y] of [
      [148, 278],
      [258, 280],
      [204, 216],
    ] as const)
      drawItem(pen, 'flatbread', x, y, 170);
  },
  /** He has stood there since this morning. */
  mule(pen) {
    meadow(pen);
    horse(pen, 186, 348, 160, '#A8443A', '#8E8478', 0);
  },
  /** Somebody cut out of red paper, who looks away. */
  papercut(pen) {
    boards(pen);
    at(
      pen,
      200,
      204,
      () => {
        // The shadow is as large as the sheet but shows only 8 points at the right and at the
        // foot, as the sheet covers the rest.
        pen.fillStyle = alpha(NIGHT.deep, 0.26);
        pen.fillRect(-92, -122, 200, 262);
        pen.fillStyle = down(pen, -132, 132, '#D4614A', '#B33B2B');
        pen.fillRect(-100, -132, 200, 264);
        circle(pen, 0, 0, 90);
        fill(pen, PAPER.light);
        // The figure has the red of the sheet's lower end, so on the pale disc it looks like paper
        // left standing.
        silhouette(pen, 0, 82, { id: '1000302', height: 166, mirrored: true }, '#B33B2B', 1);
        notched(pen, -88, -120, 176, 240, 14);
        stroke(pen, PAPER.light, 4);
      },
      1,
      1,
      -0.06,
    );
  },
  zither(pen) {
    meadow(pen);
    softOval(pen, 200, 338, 130, 18, NIGHT.deep, 0.36);
    drawItem(pen, 'zither', 200, 232, 290);
  },
  /** One moon in the sky, and two in the river. */
  moon(pen) {
    country(pen, EVENING, ['#3F6A74', '#1F3B46']);
    // The water starts at y 234 and is 166 high, which takes it exactly to the card's lower edge.
    water(pen, 0, GROUND - 66, SIZE, SIZE - GROUND + 66, '#7FA3A2', '#1F3B46', 5);
    // The first reflection lies straight below the moon of `country`, at x 296; the second has no
    // moon above it.
    for (const [x, y, size] of [
      [296, 286, 26],
      [236, 344, 32],
    ] as const) {
      softOval(pen, x, y, size * 2.4, size, '#FBF3D6', 0.6);
      pen.save();
      pen.scale(1, 0.44);
      // The scale flattens the circle but would also lift it, so y is divided first: 286 / 0.44 is
      // 650, which lands on 286 again.
      circle(pen, x, y / 0.44, size);
      fill(pen, '#FFF8DC');
      pen.restore();
      for (const side of [-1, 1])
        brush(pen, x + side * size * 1.9, y + 7, x, y + 10, x - side * size, y + 7, 1.6, alpha('#FFF8DC', 0.7));
    }
    ferry(pen, 118, 300, 170, '渡');
  },
  letter(pen) {
    boards(pen);
    softOval(pen, 200, 344, 110, 16, NIGHT.deep, 0.4);
    drawItem(pen, 'unfinishedLetter', 200, 216, 270);
  },
} satisfies Record<string, (pen: Pen) => void>;

const isStory = (name: string): name is keyof typeof STORIES => name in STORIES;

/**
 * Stretches the square card to the box, on both axes separately. An unknown name is reported on
 * the console and gets the umbrella, so a card is still drawn.
 */
export function encounterCard(pen: Pen, width: number, height: number, name: string): void {
  if (!isStory(name)) console.warn(`nobody knows what the encounter ${name} is about`);
  pen.save();
  pen.scale(width / SIZE, height / SIZE);
  notched(pen, 6, 6, SIZE - 12, SIZE - 12, 26);
  // A second save, so that the clip can be dropped before the frame is stroked; under the clip the
  // outer half of the frame would be cut away.
  pen.save();
  pen.clip();
  STORIES[isStory(name) ? name : 'umbrella'](pen);
  pen.restore();
  notched(pen, 6, 6, SIZE - 12, SIZE - 12, 26);
  stroke(pen, NIGHT.raised, 7);
  notched(pen, 15, 15, SIZE - 30, SIZE - 30, 22);
  stroke(pen, alpha(GOLD.base, 0.8), 2.4);
  pen.restore();
}

/** The paintings that events cut into pieces. */

import { alpha, at, chance, down, fill, outline, type Pen, pick, stroke, write } from '../canvas';
import { softOval } from '../nature';
import { PAPER, VERMILION } from '../palette';
import { lateGatePlace } from './lateGate';
import { eventScene } from './scene';
import type { EventTheme } from './theme';
import { EVENT_THEMES } from './themes';

const CLAY = ['#E2BC86', '#D2A46C', '#B98852'] as const;
const PAINTS = ['#C8452F', '#2F6E80', '#E2903A', '#5C8A4E', '#7A4E8A', '#F2E4C4'];
/**
 * For each finger the x and y of its root, its length, and its slant in degrees.
 */
const FINGERS = [
  [-34, -6, 20, -52],
  [-18, -36, 19, -14],
  [0, -42, 21, 0],
  [18, -36, 19, 13],
  [33, -20, 16, 28],
] as const;

/**
 * The hand is laid out on 80 points and scaled to `size`; `turn` is in radians, unlike the slant
 * of the fingers.
 */
function handPrint(pen: Pen, x: number, y: number, size: number, turn: number, colour: string): void {
  at(
    pen,
    x,
    y,
    () => {
      pen.rotate(turn);
      pen.globalAlpha = 0.86;
      fill(pen, colour, outline('M-24 -14C-30 14 -18 34 2 34C22 34 30 12 24 -16C10 -24 -10 -24 -24 -14Z'));
      for (const [fx, fy, length, angle] of FINGERS) {
        // Saved for each finger, or the shifts and turns would add up from one to the next.
        pen.save();
        pen.translate(fx * 0.78, fy * 0.62);
        pen.rotate((angle * Math.PI) / 180);
        pen.beginPath();
        // `length` is half the ellipse. A finger of 21 reaches 35.7 beyond its root and 6.3 back
        // into the palm, so no gap opens between them.
        pen.ellipse(0, -length * 0.7, 6.5, length, 0, 0, Math.PI * 2);
        fill(pen, colour);
        pen.restore();
      }
    },
    size / 80,
  );
}

/** A mud wall with the hands of all who were there; the smallest is at the lower left. */
function wallOfHands(pen: Pen, width: number, height: number): void {
  // One fixed row of numbers serves stains, scratches and hands in turn; a change to an earlier
  // loop moves all that follows.
  const next = chance(61);
  pen.fillStyle = down(pen, 0, height, ...CLAY);
  pen.fillRect(0, 0, width, height);
  for (let i = 0; i < 60; i++) {
    softOval(
      pen,
      next() * width,
      next() * height,
      40 + next() * 90,
      14 + next() * 30,
      pick(['#F0D2A0', '#A87844'], next()),
      0.16,
    );
  }
  pen.lineCap = 'round';
  for (let i = 0; i < 340; i++) {
    const x = next() * width;
    const y = next() * height;
    const turn = next() * Math.PI;
    pen.beginPath();
    pen.moveTo(x, y);
    pen.lineTo(x + Math.cos(turn) * 16, y + Math.sin(turn) * 16);
    stroke(pen, alpha(pick(['#8C6236', '#F6DFAE'], next()), 0.5), 2);
  }
  // The shadow of a kite that flies in front of the wall.
  fill(pen, alpha('#5E3E20', 0.24), outline('M560 60L690 150L610 300L490 190Z'));
  pen.beginPath();
  // The string starts at the lower corner of the kite. Both are in plain points and do not grow
  // with the painting.
  pen.moveTo(610, 300);
  pen.bezierCurveTo(640, 380, 560, 430, 600, 540);
  stroke(pen, alpha('#5E3E20', 0.24), 5);
  for (let row = 0; row < 4; row++) {
    for (let column = 0; column < 5; column++) {
      // Leaves the lower left free for the smallest hand, so the grid has 19.
      if (row === 3 && column === 0) continue;
      // Hands stray up to 0.2 of a column to either side of its middle, enough to break the grid.
      const x = (column + 0.5 + (next() - 0.5) * 0.4) * (width / 5);
      const y = (row + 0.55 + (next() - 0.5) * 0.34) * (height / 4);
      handPrint(pen, x, y, 92 + next() * 56, (next() - 0.5) * 0.9, pick(PAINTS, next()));
    }
  }
  // 50 points against 92 to 148 for the others, and at a fixed place.
  handPrint(pen, 84, height - 84, 50, -0.2, PAINTS[0]!);
}

/**
 * Keyed by the title of a theme, so themes with the same title would share a painting.
 */
const NAMED: Readonly<Record<string, (pen: Pen, width: number, height: number) => void>> = {
  [EVENT_THEMES.children.title]: wallOfHands,
  [EVENT_THEMES.dusk.title]: (pen, width, height) => lateGatePlace(pen, width, height, EVENT_THEMES.dusk),
  // Shows the summer scene with a red seal in the lower right corner.
  [EVENT_THEMES.archery.title]: (pen, width, height) => {
    eventScene(pen, width, height, EVENT_THEMES.summer);
    pen.fillStyle = VERMILION.base;
    pen.fillRect(width - 86, height - 92, 58, 58);
    write(pen, '未完', width - 57, height - 62, 24, PAPER.light, { align: 'center', weight: 900 });
  },
};

/** A painting is nearly square: of a wide place it shows the part where something happens. */
const CLOSER = 1.42;

/** Most show the place of their event. */
export function eventPainting(pen: Pen, width: number, height: number, theme: EventTheme): void {
  // Without an entry the scene is drawn 1.42 times as wide as the painting and pushed left. At a
  // width of 1000 it runs from -420 to 1000, so its right part is seen.
  const draw = NAMED[theme.title];
  if (draw) draw(pen, width, height);
  else at(pen, width * (1 - CLOSER), 0, () => eventScene(pen, width * CLOSER, height, theme));
}

/** The first post house on a rainy night: twice as wide as a screen, for the stages of a chapter. */

import { building, house } from '../buildings';
import { alpha, brush, chance, down, fill, mix, type Pen, polygon, stroke } from '../canvas';
import { mistBand, ridge, softOval } from '../nature';
import { NIGHT, WHITE } from '../palette';
import { lampPost, warmLight } from '../things/lamps';
import { jars } from '../things/yard';
import { rain } from './ground';

/**
 * Paints a street with an inn at night in one pass from back to front, so whatever is drawn later
 * covers what came before: sky and ridges, houses, the glow and the inn, wet ground, reflections,
 * lamp posts, jars, and rain last. The origin is first moved down by ABOVE, which puts the top of
 * the screen at y 0 and the extra sky at negative y. Paving, puddles and rain draw from the same
 * `next`, so one more call early on shifts everything after it.
 */
const WIDTH = 1800;
/** Where the screen begins in the picture, and how high it is. */
const ABOVE = 448;
const HEIGHT = 1600;
const FAR = 800;
const INN = { x: 420, width: 700 };
const HOUSES = [
  [1010, 330],
  [1360, 300],
  [1680, 340],
] as const;

export function rainyPost(pen: Pen): void {
  const next = chance(41);
  pen.save();
  pen.translate(0, ABOVE);
  sky(pen);
  for (const [x, width] of HOUSES) {
    house(pen, x, FAR - 4, width, {
      bays: 5,
      wall: '#6E7672',
      lanterns: 'none',
      roof: { top: '#34484F', low: '#1E2E35' },
    });
  }
  warmLight(pen, INN.x, FAR - 190, 560, 340, '#C9803A', 0.42);
  building(pen, 'inn', INN.x, FAR + 4, INN.width);
  wetStones(pen, next);
  for (const [x, wide, long, strength] of [
    [INN.x, 90, 420, 0.6],
    [INN.x - 210, 40, 260, 0.4],
    [INN.x + 210, 40, 260, 0.4],
    [1010, 26, 170, 0.22],
    [1360, 26, 170, 0.2],
    [1680, 26, 170, 0.2],
  ] as const)
    warmLight(pen, x, FAR + long * 0.7, wide, long, '#E8973F', strength);
  lampPost(pen, 830, 1010, 210, -1);
  lampPost(pen, 1530, 1010, 210);
  jars(pen, 24, 905, 84, 3);
  // Two passes, 900 apart, cover the width of 1800. Both go on with the same `next`, so the second
  // doesn't start the sequence again.
  for (const x of [0, 900]) {
    pen.save();
    pen.translate(x, 0);
    rain(pen, next, -ABOVE);
    pen.restore();
  }
  pen.restore();
}

function sky(pen: Pen): void {
  pen.fillStyle = down(pen, -ABOVE, FAR, '#0C161E', '#1D323C', '#3F5A60');
  // Starting at -448, the rectangle needs 1600 + 448 to reach the lower edge.
  pen.fillRect(0, -ABOVE, WIDTH, HEIGHT + ABOVE);
  for (const [i, crest] of ['#2C444C', '#22383F'].entries()) {
    const y = FAR - 130 + i * 50;
    ridge(pen, {
      x: -20,
      y,
      width: WIDTH + 40,
      rise: 460 - i * 120,
      seed: 17 + i,
      peaks: 5 + i,
      depth: 90,
      top: crest,
      middle: mix(crest, '#51696C', 0.36),
      foot: '#51696C',
    });
    mistBand(pen, 0, y, WIDTH, 130, '#51696C', 0.7, i + 3);
  }
}

/** Flagstones that grow toward the viewer, with puddles. */
function wetStones(pen: Pen, next: () => number): void {
  pen.fillStyle = down(pen, FAR, HEIGHT, '#55696C', '#2C4149', '#14222A');
  pen.fillRect(0, FAR, WIDTH, HEIGHT - FAR);
  let step = 30;
  // `y` moves on by the row just painted before `step` grows: rows start at 800, 830 and 865.1.
  // The other way round would leave gaps.
  for (let [y, row] = [FAR, 0]; y < HEIGHT; y += step, step *= 1.17, row++) {
    const width = step * 4.4;
    // Odd rows start half a stone further left, so joints don't line up.
    for (let x = -(row % 2) * (width / 2); x < WIDTH; x += width) {
      polygon(pen, [
        [x, y],
        [x + width, y],
        [x + width, y + step],
        [x, y + step],
      ]);
      fill(pen, next() < 0.5 ? alpha(WHITE, next() * 0.07) : alpha(NIGHT.deep, next() * 0.14));
      stroke(pen, alpha(NIGHT.deep, 0.28), 1.6);
      brush(pen, x + 4, y + 2, x + width / 2, y + 2, x + width - 6, y + 2, 1, alpha(WHITE, 0.14));
    }
  }
  for (let i = 0; i < 16; i++) {
    const [x, y] = [next() * WIDTH, FAR + 60 + next() * 620];
    softOval(pen, x, y, 90 + next() * 90, 12 + next() * 16, '#8FA9AE', 0.32);
  }
}

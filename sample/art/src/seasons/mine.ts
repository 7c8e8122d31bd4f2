/*
 * Paints a mine scene 900 units wide from back to front, since later shapes cover earlier ones:
 * rock, ground, gallery, frames, veins, rails, lamps, barrow and last the vignette. The parts hang
 * from the floor height, so they move together when it changes, while their horizontal places are
 * fixed. The wall stones use the stage's random source, but veins and ground patches have seeded
 * ones of their own, so a change there leaves the stones as they are.
 */
import {
  across,
  alpha,
  brush,
  chance,
  circle,
  down,
  fill,
  hash,
  outline,
  type Pen,
  polygon,
  round,
  stroke,
} from '../canvas';
import { softOval } from '../nature';
import { NIGHT } from '../palette';
import { flame, warmLight } from '../things/lamps';
import { box } from '../things/parts';
import { type SeasonPlace, vignette } from './place';

const WOOD = ['#A87A4C', '#6A4226', '#3A2418'] as const;

/** Veins of gold that run through the rock. */
function vein(pen: Pen, x: number, y: number, reach: number, seed: number): void {
  const next = chance(hash(`vein${seed}`));
  let [left, top] = [x, y];
  for (let step = 0; step < 9; step++) {
    // A negative reach runs the vein leftwards, so the height uses its absolute value. With next()
    // from 0 to 1, a reach of 26 moves 15.6 to 28.6 sideways and from 11.4 up to 17.2 down.
    const [right, low] = [left + reach * (0.6 + next() * 0.5), top + (next() - 0.4) * Math.abs(reach) * 1.1];
    brush(pen, left, top, (left + right) / 2, top - 14, right, low, 4 + next() * 7, '#D9A23A');
    brush(pen, left, top - 2, (left + right) / 2, top - 17, right, low - 2, 2, '#FFE9A6');
    if (next() < 0.5) {
      circle(pen, right, low, 5 + next() * 7);
      fill(pen, round(pen, right - 3, low - 3, 12, '#FFF2C0', '#C98A2A'));
    }
    [left, top] = [right, low];
  }
}

/** Two posts and a beam; each frame stands a little deeper in the hill. */
function frame(pen: Pen, floor: number, half: number, tall: number, thick: number): void {
  for (const side of [-1, 1]) {
    const x = 450 + side * half - thick / 2;
    pen.fillStyle = across(pen, x, x + thick, ...WOOD);
    pen.fillRect(x, floor - tall, thick, tall);
  }
  // The beam rests on the posts and juts out half a thickness on each side: for half 92 and thick
  // 14 it spans 344 to 556, the posts 351 to 549.
  box(pen, 450 - half - thick, floor - tall - thick, half * 2 + thick * 2, thick, WOOD[0], WOOD[2]);
}

function nuggets(pen: Pen, x: number, y: number): void {
  for (const [dx, dy] of [
    [-36, -4],
    [-8, -14],
    [20, -8],
    [42, 0],
  ] as const) {
    circle(pen, x + dx, y + dy, 20);
    fill(pen, round(pen, x + dx - 6, y + dy - 6, 24, '#FFF2C0', '#E2B24C', '#A26F22'));
  }
}

/** A barrow with what was dug today. */
function barrow(pen: Pen, x: number, y: number): void {
  softOval(pen, x, y + 4, 90, 14, NIGHT.deep, 0.6);
  // The nuggets come before the tub, whose front then hides their lower parts and makes them lie
  // inside.
  nuggets(pen, x, y - 70);
  polygon(pen, [
    [x - 72, y - 72],
    [x + 72, y - 72],
    [x + 52, y - 20],
    [x - 52, y - 20],
  ]);
  fill(pen, down(pen, y - 72, y - 20, WOOD[0], WOOD[2]));
  for (const side of [-1, 1]) {
    circle(pen, x + side * 36, y - 14, 18);
    stroke(pen, '#2B1815', 7);
  }
}

/** Where the rails run, so far below the gallery's mouth: between those who dig, and at last to the barrow. */
function middleOf(below: number): number {
  const turned = Math.min(1, Math.max(0, (below - 770) / 170));
  // The track starts at 450, settles near 344, then eases left between 770 and 940 to end at 196.
  // Halfway, at 855, the bend has taken 74 and the middle is 270.
  return 344 + 106 * Math.exp(-below / 60) - 148 * turned * turned * (3 - 2 * turned);
}

/**
 * Half the distance between the rails at the top; 400 units further down it has grown to 19.2.
 */
const GAUGE = 12;
const NEARER = 0.018;

function rails(pen: Pen, top: number, height: number): void {
  const halfOf = (below: number) => GAUGE + below * NEARER;
  const end = height - top + 40;
  for (let below = 4; below < end; below += 15 + below * 0.035) {
    const [x, half, thick] = [middleOf(below), halfOf(below) * 1.35, 5 + below * 0.008];
    // Tilts each sleeper against the slope of the track: where the track drifts left, the right
    // end sits lower.
    const lean = (middleOf(below + 5) - middleOf(below - 5)) * half * 0.06;
    polygon(pen, [
      [x - half, top + below + lean],
      [x + half, top + below - lean],
      [x + half, top + below - lean + thick],
      [x - half, top + below + lean + thick],
    ]);
    fill(pen, WOOD[1]);
  }
  for (const side of [-1, 1]) {
    const edge = (below: number, outer: number): [number, number] => [
      middleOf(below) + side * halfOf(below) + outer * (1 + below * 0.003),
      top + below,
    ];
    const steps = Array.from({ length: Math.ceil(end / 10) }, (_, step) => step * 10);
    // One closed band: down the left edge, then back up the right. The reversal changes steps in
    // place, so the downward pass must come first.
    polygon(pen, [...steps.map((below) => edge(below, -1)), ...steps.reverse().map((below) => edge(below, 1))]);
    fill(pen, '#A9A69A');
  }
}

/** The ground of the cave, lighter than its walls and lit from the gallery. */
function trodden(pen: Pen, floor: number, height: number): void {
  fill(
    pen,
    down(pen, floor, height, '#8A6E50', '#6E5842', '#574739', '#463A30'),
    outline(`M0 ${floor + 26}Q230 ${floor + 2} 450 ${floor + 10}Q680 ${floor + 2} 900 ${floor + 30}V${height}H0Z`),
  );
  const next = chance(hash('trodden'));
  for (let i = 0; i < 40; i++) {
    // One number sets both depth and size, so patches grow towards the viewer.
    const part = next();
    const y = floor + 50 + part * (height - floor);
    softOval(pen, next() * 900, y, 60 + part * 120, 8 + part * 22, next() < 0.5 ? '#B0906A' : '#2F2620', 0.22);
  }
}

/** A gallery in a hill of gold, lit by oil lamps. */
export const mine: SeasonPlace = {
  // All who dig stand on it, the farthest row too.
  floor: 430,
  hour: 'night',
  people: [],
  draw(stage) {
    const { pen, floor, height, next } = stage;
    pen.fillStyle = down(pen, 0, height, '#2B2A2C', '#4A4038', '#3A332E', '#231F20');
    pen.fillRect(0, 0, 900, height);
    for (let i = 0; i < 150; i++) {
      const [x, y, size] = [next() * 900, next() * height, 40 + next() * 90];
      polygon(pen, [
        [x - size, y],
        [x - size * 0.3, y - size * 0.6],
        [x + size * 0.8, y - size * 0.3],
        [x + size * 0.5, y + size * 0.4],
      ]);
      fill(pen, next() < 0.5 ? alpha('#8A7458', next() * 0.16) : alpha(NIGHT.deep, next() * 0.26));
    }
    trodden(pen, floor, height);
    const gallery = outline(
      `M210 ${floor + 20}C200 ${floor - 300} 290 ${floor - 420} 450 ${floor - 424}C610 ${floor - 420} 700 ${floor - 300} 690 ${floor + 20}Z`,
    );
    fill(pen, down(pen, floor - 420, floor, '#14110F', '#3B2A1A'), gallery);
    warmLight(pen, 450, floor - 120, 220, 240, '#FFB45A', 0.55);
    // Smallest first, so that the nearer, larger frames overlap the deeper ones.
    for (const [half, tall, thick] of [
      [92, 190, 14],
      [142, 280, 20],
      [206, 380, 30],
    ] as const)
      frame(pen, floor + 14, half, tall, thick);
    for (const [x, below, reach, seed] of [
      [10, -380, 26, 1],
      [890, -300, -25, 2],
    ] as const)
      vein(pen, x, floor + below, reach, seed);
    rails(pen, floor - 8, height);
    for (const x of [150, 750]) {
      warmLight(pen, x, floor - 130, 190, 190, '#FF9A3C', 0.5);
      flame(pen, x, floor - 110, 60);
      box(pen, x - 20, floor - 112, 40, 12, '#8A8478', '#3A3A38');
    }
    // Tied to the end of the rails: they start at floor - 8, so this is 938 along them, where
    // middleOf gives about 196. Move both together.
    barrow(pen, 196, floor + 930);
    vignette(pen, height, 0.4);
  },
};

/** The yard behind the tavern, where stones are thrown for wine. */

import { building } from '../buildings';
import { alpha, brush, chance, circle, down, type Pen, stroke } from '../canvas';
import { crescent } from '../events/eveningThings';
import { lanternCord } from '../events/festival';
import { bamboo, mistBand, ridge, softOval } from '../nature';
import { NIGHT } from '../palette';
import { stars } from '../things/air';
import { jars } from '../things/yard';
import { targetBoard, targetCart } from './archery';

const HORIZON = 560;
/** The lid of a vat: from the rim to the middle. */
const LID = [
  '#E8D2A2',
  '#D2B27C',
  '#8C5A38',
  '#7A4A2E',
  '#2F6A5C',
  '#2F6A5C',
  '#C8402F',
  '#B33B2B',
  '#F2C14E',
  '#FFE39A',
];
/** Jars along both walls: how far down the yard, and how many. */
const STACKS = [
  [0.04, 2],
  [0.16, 3],
  [0.34, 2],
  [0.6, 3],
  [0.94, 2],
] as const;

/** The whole screen behind the target. */
export function stoneYard(pen: Pen): void {
  sky(pen);
  building(pen, 'inn', 690, HORIZON + 22, 330);
  bamboo(pen, 90, HORIZON + 20, 300, 4, '#2C5A48');
  bamboo(pen, 190, HORIZON + 12, 230, 9, '#356A54');
  ground(pen);
  lanternCord(pen, -20, 178, 560, 40, 6, 24);
  const edge = (depth: number) => 300 + depth * 240;
  for (const [depth, count] of STACKS) {
    const y = HORIZON + 40 + depth * (1600 - HORIZON);
    const size = 74 + depth * 150;
    // Jars stand in a row to the right of their place.
    jars(pen, 450 - edge(depth) - (count - 1) * size * 0.4, y, size, count);
    jars(pen, 450 + edge(depth) - (count - 1) * size * 0.4, y, size, count);
  }
}

function sky(pen: Pen): void {
  pen.fillStyle = down(pen, 0, HORIZON, '#0A2423', '#1C4A43', '#5E8E70', '#D2B878');
  pen.fillRect(0, 0, 900, HORIZON + 40);
  stars(pen, chance(17), 900, 0, 380);
  crescent(pen, 250, 330, 40, '#F6E6B0');
  const hills = { x: -20, width: 940, foot: '#8EB090' };
  ridge(pen, { ...hills, y: 520, rise: 170, seed: 12, peaks: 3, top: '#2C5A50', middle: '#4E7E6C', depth: 30 });
  ridge(pen, { ...hills, y: 545, rise: 90, seed: 31, peaks: 5, top: '#20473F', middle: '#3E6E5E', depth: 24 });
  mistBand(pen, 0, 520, 900, 70, '#9ABA98', 0.6, 5);
}

/** Worn slabs, lit by the lanterns; their joints run to a point behind the target. */
function ground(pen: Pen): void {
  pen.fillStyle = down(pen, HORIZON, 1600, '#8FA686', '#5C7C6C', '#2C4A44', '#1A332F');
  pen.fillRect(0, HORIZON, 900, 1600 - HORIZON);
  for (let row = 0, y = HORIZON + 14; y < 1600; row++, y += 14 + row * 9) {
    const spread = (at: number) => 0.3 + ((at - HORIZON) / 1040) * 1.6;
    const next = y + 14 + (row + 1) * 9;
    brush(pen, 0, y, 450, y + 1, 900, y, 1 + row * 0.12, alpha(NIGHT.deep, 0.3));
    for (let i = -7; i <= 7; i++) {
      const part = (i + (row % 2) / 2) * 130;
      const [from, to] = [450 + part * spread(y), 450 + part * spread(next)];
      brush(pen, from, y, (from + to) / 2, (y + next) / 2, to, next, 1 + row * 0.1, alpha(NIGHT.deep, 0.26));
    }
  }
  softOval(pen, 450, 790, 380, 150, '#FFD28A', 0.34);
  softOval(pen, 450, 1240, 420, 240, '#FFD28A', 0.16);
}

/** The lid of the largest vat on a cart, with rings for those who count. */
export function lidTarget(pen: Pen, x: number, y: number, radius: number): void {
  targetCart(pen, x, y, radius);
  targetBoard(pen, x, y, radius, [], LID);
  circle(pen, x, y, radius * 1.13);
  stroke(pen, '#5C3522', radius * 0.05);
  for (const side of [-1, 1]) jars(pen, x + side * radius * 0.86, y + radius * 1.5, radius * 0.5, 1);
}

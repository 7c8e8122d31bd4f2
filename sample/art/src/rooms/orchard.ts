/** A walled garden for one tree. */

import { alpha, at, fill, oval, type Pen, stroke } from '../canvas';
import { drawItem } from '../items';
import { stoneBed } from '../moneyTree';
import { birds, cloud, grass, leafTree, pine } from '../nature';
import { WHITE } from '../palette';
import { stoneLamp } from '../things/lamps';
import { box } from '../things/parts';
import { jar, rope } from '../things/yard';
import { yardWall } from './shell';
import { lit, openSky, type RoomPlan } from './stage';

export const ORCHARD: RoomPlan = {
  floor: [0.6, 0.45],
  hour: 'day',
  open: true,
  draw(stage) {
    const { pen, width, height, floor, unit } = stage;
    openSky(stage, { x: 0.74, y: 0.42, size: 62 });
    cloud(pen, width * 0.22, floor * 0.5, 260 * unit, WHITE, 0.6);
    birds(pen, width * 0.3, floor * 0.62, unit * 1.2, '#4B6D76');
    for (const [x, size] of [
      [0.13, 330],
      [0.3, 240],
      [0.7, 250],
      [0.9, 350],
    ] as const)
      pine(pen, width * x, floor - 40 * unit, size * unit, Math.floor(size), lit(stage, '#5A8478'));
    yardWall(stage);
    box(pen, 0, floor, width, height - floor, lit(stage, '#BCD0A0'), lit(stage, '#86A874'));
    for (const x of [0.15, 0.95])
      leafTree(pen, width * x, floor + 30 * unit, 190 * unit, Math.floor(x * 90), lit(stage, '#8FB08A'));
    grass(pen, 0, floor + 40 * unit, width, height - floor, 160, 8, lit(stage, '#6F9A64'), unit * 1.5);
  },
};

/** In points of a whole hall: where the tree will stand. */
const TREE = { x: 570, y: 1226 };
/** Over the wall, along a rope: so they came, and so they went. */
const LOST = [
  [806, 1180, 34],
  [846, 1112, 30],
  [872, 1050, 26],
  [890, 1000, 22],
] as const;

/** The bed of the tree, what waters it, and what thieves have lost on their way to the wall. */
export function treeBed(pen: Pen): void {
  stoneBed(pen, TREE.x, TREE.y, 290);
  for (const x of [196, 944]) at(pen, x, 1190, () => stoneLamp(pen, 0, 0, 190));
  at(pen, 268, 1236, () => jar(pen, '#5E7F7C', '水'), 1.3);
  rope(pen, 902, 676, 906, 872, 4);
  rope(pen, 906, 872, 950, 886, 22);
  for (const side of [-1, 1]) {
    pen.beginPath();
    pen.arc(902 + side * 10, 678, 10, Math.PI, Math.PI * 2);
    stroke(pen, '#C4CCC8', 5);
  }
  for (const [x, y, size] of LOST) drawItem(pen, 'coin', x, y, size);
  for (const [i, [x, y, size]] of LOST.entries())
    for (const side of [-1, 1]) {
      oval(pen, x + 26 + side * size * 0.36, y + side * 9, size * 0.2, size * 0.11);
      fill(pen, alpha('#4E6644', 0.5 - i * 0.05));
    }
}

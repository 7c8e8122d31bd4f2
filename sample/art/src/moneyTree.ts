import { at, darker, down, fill, lighter, oval, type Pen } from './canvas';
import { drawItem } from './items';
import { leafTree, rock, softOval } from './nature';
import { NIGHT } from './palette';

/** Place and size of each coin in the leaves, and where it comes to lie, in parts of the tree's height. */
const COINS = [
  [-0.27, -0.5, 0.13, 0.01],
  [-0.12, -0.68, 0.12, 0.06],
  [0.02, -0.5, 0.15, 0.07],
  [0.14, -0.74, 0.11, 0.05],
  [0.27, -0.54, 0.13, 0],
] as const;
const ON_THE_GROUND = [
  [-0.18, -0.03, 0.12, 0],
  [0.17, -0.02, 0.13, 0],
] as const;
const SWINGS = 4;
const LEAVES = '#D9A33C';

/** A round bed of earth; `half` is half its width, without the rim of stones. */
export function stoneBed(pen: Pen, x: number, y: number, half: number): void {
  at(
    pen,
    x,
    y,
    () => {
      softOval(pen, 0, 30, 380, 120, NIGHT.deep, 0.26);
      for (const [grow, colour] of [
        [1.08, '#8E9384'],
        [1.04, '#E3DCC4'],
        [0.94, '#A98A5C'],
        [0.9, '#C4A26C'],
      ] as const) {
        oval(pen, 0, 0, 290 * grow, 92 * grow);
        fill(pen, down(pen, -92, 92, lighter(colour, 0.14), darker(colour, 0.1)));
      }
      for (let i = 0; i < 26; i++) {
        const turn = (i / 26) * Math.PI * 2;
        rock(pen, Math.cos(turn) * 302, Math.sin(turn) * 98 + 12, 26 + (i % 3) * 5, '#E6E2D2', '#9AA094');
      }
    },
    half / 290,
  );
}

/** The tree in its bed, in a square round (0, 0) with sides of 200. */
export function plantedMoneyTree(pen: Pen, time = 0): void {
  stoneBed(pen, 0, 64, 76);
  moneyTree(pen, 0, 68, 166, time);
}

/** A tree full of coins. `time` from 0 to 1 shakes it: the crown sways, and coins fall. */
export function moneyTree(pen: Pen, x: number, foot: number, height: number, time = 0): void {
  const coin = ([left, top, size, ground]: readonly [number, number, number, number], fall = 0) =>
    drawItem(pen, 'coin', left * height, Math.min(ground, top + fall) * height, size * height);
  at(pen, x, foot, () => {
    const sway = Math.sin(time * Math.PI * 2 * SWINGS) * 0.07 * (1 - time);
    at(pen, 0, 0, () => leafTree(pen, 0, 0, height, 7, LEAVES), 1, 1, sway);
    for (const place of ON_THE_GROUND) coin(place);
    for (const place of COINS) coin(place);
    if (time > 0) for (const [i, place] of COINS.entries()) coin(place, (time * (1 + i * 0.15)) ** 2 * 0.9);
  });
}

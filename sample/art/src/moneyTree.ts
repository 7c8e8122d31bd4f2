import { at, type Pen } from './canvas';
import { drawItem } from './items';
import { leafTree } from './nature';
import { GOLD } from './palette';

/** Place and size of each coin in the leaves, in parts of the tree's height. */
const COINS = [
  [-0.27, -0.5, 0.13],
  [-0.12, -0.68, 0.12],
  [0.02, -0.5, 0.15],
  [0.14, -0.74, 0.11],
  [0.27, -0.54, 0.13],
] as const;
const ON_THE_GROUND = [
  [-0.18, -0.03, 0.12],
  [0.17, -0.02, 0.13],
] as const;
const SWINGS = 4;

/** A tree full of coins. `time` from 0 to 1 shakes it: the crown sways, and coins fall. */
export function moneyTree(pen: Pen, x: number, foot: number, height: number, time = 0): void {
  const coin = ([left, top, size]: readonly [number, number, number], fall = 0) =>
    drawItem(pen, 'coin', left * height, Math.min(-0.03, top + fall) * height, size * height);
  at(pen, x, foot, () => {
    const sway = Math.sin(time * Math.PI * 2 * SWINGS) * 0.07 * (1 - time);
    at(pen, 0, 0, () => leafTree(pen, 0, 0, height, 7, GOLD.base), 1, 1, sway);
    for (const place of ON_THE_GROUND) coin(place);
    for (const place of COINS) coin(place);
    if (time > 0) for (const [i, place] of COINS.entries()) coin(place, (time * (1 + i * 0.15)) ** 2 * 0.9);
  });
}

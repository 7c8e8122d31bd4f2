/** Seats that an event sells, from the bench at the back to the chair in front. */

import { at, type Pen } from '../canvas';
import { drawItem } from '../items';
import { softOval } from '../nature';
import { stool, table } from '../rooms/cupboards';
import { highSeat } from '../rooms/furniture';
import { silkLantern } from '../things/lamps';

const WOOD = '#8A5634';
/** They are drawn in a box of 160, with their feet on this line. */
const BOX = 160;
const FLOOR = 142;

const SEATS: readonly ((pen: Pen) => void)[] = [
  (pen) => {
    for (const x of [46, 114]) at(pen, x, FLOOR, () => stool(pen, WOOD), 1.15);
    drawItem(pen, 'bun', 114, 78, 34);
  },
  (pen) => {
    at(pen, 80, FLOOR - 10, () => table(pen, WOOD, '#2E6B62'), 1.3);
    drawItem(pen, 'tea', 62, 52, 48);
    drawItem(pen, 'bun', 108, 58, 32);
    for (const x of [24, 136]) at(pen, x, FLOOR + 6, () => stool(pen, WOOD), 0.76);
  },
  (pen) => {
    softOval(pen, 80, 80, 78, 74, '#F6C65A', 0.5);
    at(pen, 80, FLOOR, () => highSeat(pen), 1.24);
    for (const x of [16, 144]) silkLantern(pen, x, 44, 13);
  },
];

/** The seat of that number, from 1. */
export function eventSeat(pen: Pen, number: number, width: number, height: number): void {
  const size = Math.min(width, height);
  const draw = SEATS[number - 1] ?? SEATS[0]!;
  at(pen, (width - size) / 2, (height - size) / 2, () => draw(pen), size / BOX);
}

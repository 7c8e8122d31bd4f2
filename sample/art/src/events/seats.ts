/** Seats that an event sells, from the bench at the back to the chair in front. */

import { at, darker, down, fill, lighter, type Pen, polygon } from '../canvas';
import { drawItem } from '../items';
import { softOval } from '../nature';
import { stool, table } from '../rooms/cupboards';
import { highSeat } from '../rooms/furniture';
import { silkLantern } from '../things/lamps';

const WOOD = '#8A5634';
/** They are drawn in a box of 160, with their feet on this line. */
const BOX = 160;
const FLOOR = 142;

/** Room for three who like each other. */
function bench(pen: Pen): void {
  const top = FLOOR - 58;
  softOval(pen, 80, FLOOR, 74, 8, '#3A2A1C', 0.35);
  for (const [x, foot] of [
    [32, 18],
    [128, 142],
  ] as const) {
    polygon(pen, [
      [x - 6, top],
      [x + 6, top],
      [foot + 6, FLOOR],
      [foot - 6, FLOOR],
    ]);
    fill(pen, down(pen, top, FLOOR, WOOD, darker(WOOD, 0.4)));
  }
  pen.fillStyle = darker(WOOD, 0.35);
  pen.fillRect(6, top - 2, 148, 12);
  pen.fillStyle = lighter(WOOD, 0.3);
  pen.fillRect(6, top - 8, 148, 10);
}

const SEATS: readonly ((pen: Pen) => void)[] = [
  (pen) => {
    bench(pen);
    drawItem(pen, 'bun', 112, 62, 40);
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
    for (const x of [30, 130]) silkLantern(pen, x, 32, 11);
  },
];

/** The seat of that number, from 1. */
export function eventSeat(pen: Pen, number: number, width: number, height: number): void {
  const size = Math.min(width, height);
  const draw = SEATS[number - 1] ?? SEATS[0]!;
  at(pen, (width - size) / 2, (height - size) / 2, () => draw(pen), size / BOX);
}

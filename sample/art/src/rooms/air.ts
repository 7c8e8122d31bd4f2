/** What rises and flies in the air of a room. */

import { alpha, at, brush, down, fill, outline, type Pen } from '../canvas';
import { NIGHT, WHITE } from '../palette';

/** A wisp that winds upwards and fades. */
export function steam(pen: Pen, width: number, height: number): void {
  const wisp = outline('M17 84C32 66 6 50 14 32C20 20 14 10 18 2C26 14 28 26 22 38C16 54 38 62 17 84Z');
  at(pen, 0, 0, () => fill(pen, down(pen, 0, 84, alpha(WHITE, 0.2), WHITE), wisp), width / 36, height / 84);
}

/** Seen from far away, with its wings spread. */
export function bird(pen: Pen, width: number, height: number): void {
  const [x, y] = [width / 2, height * 0.62];
  for (const side of [-1, 1])
    brush(
      pen,
      x,
      y,
      x + side * width * 0.2,
      y - height * 0.62,
      x + side * width * 0.46,
      y - height * 0.2,
      3,
      NIGHT.pale,
    );
}

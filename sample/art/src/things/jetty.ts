/** A landing stage that runs from the viewer out into the water. */

import { alpha, chance, darker, down, fill, lighter, mix, type Pen, polygon, stroke } from '../canvas';
import { softOval } from '../nature';
import { NIGHT } from '../palette';
import { lampPost } from './lamps';
import { jars, post } from './yard';

const WOOD = ['#D3AE7E', '#B98A58', '#7E5638'] as const;
/** Its edges part by so much of its length. */
const SPREAD = 0.27;
/** In widths of its head. */
const LENGTH = 12;

/** `width` is that of its head, at whose middle (x, y) lies. */
export function jetty(pen: Pen, x: number, y: number, width: number): void {
  const half = (down_: number) => width / 2 + down_ * SPREAD;
  const end = LENGTH * width;
  softOval(pen, x, y + width * 0.3, width * 1.1, width * 0.3, '#1F4A56', 0.5);
  polygon(pen, [
    [x - half(0), y],
    [x + half(0), y],
    [x + half(end), y + end],
    [x - half(end), y + end],
  ]);
  fill(pen, down(pen, y, y + end, ...WOOD));
  const next = chance(7);
  for (let top = 0, deep = width * 0.13; top < end; top += deep, deep *= 1.075) {
    const [near, far] = [half(top + deep), half(top)];
    polygon(pen, [
      [x - far, y + top],
      [x + far, y + top],
      [x + near, y + top + deep],
      [x - near, y + top + deep],
    ]);
    fill(pen, next() < 0.5 ? alpha(lighter(WOOD[0], 0.4), next() * 0.3) : alpha(NIGHT.deep, next() * 0.12));
    stroke(pen, alpha(darker(WOOD[2], 0.4), 0.5), 1.2 + deep * 0.02);
  }
  for (const down_ of [0.04, 1.1, 2.7, 5]) {
    const reach = half(down_ * width) + width * 0.04;
    for (const side of [-1, 1])
      post(
        pen,
        x + side * reach,
        y + (down_ + 0.15) * width,
        width * (0.42 + down_ * 0.09),
        mix(WOOD[2], WOOD[1], 0.3),
      );
  }
  lampPost(pen, x - half(2 * width) + width * 0.2, y + 2 * width, width * 1.9, -1);
  jars(pen, x + half(2.2 * width) - width * 0.55, y + 2.2 * width, width * 0.5, 2);
}

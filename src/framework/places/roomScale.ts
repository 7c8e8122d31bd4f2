import type { Image } from '../../engine';

/** Where wall and floor of a room meet, as a part of its height: in a wide box, in a tall one. */
export type Floor = readonly [wide: number, tall: number];

/** The height at which they meet in this picture, and one point of what stands there. */
export function roomScale({ width, height }: Pick<Image, 'width' | 'height'>, [wide, tall]: Floor) {
  const floor = height * (height > width * 0.9 ? tall : wide);
  return { floor, unit: Math.min(width / 900, floor / 310) };
}

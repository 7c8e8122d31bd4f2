import type { Point } from './geometry';

/** Where the pointer was last, in points of the stage. */
export const pointerPlace: Point = { x: 0, y: 0 };

/** The heights of the pictures of places are a seventh apart. */
const STEP = Math.log(1.15);

/**
 * The height in which the picture for a box of this height is drawn. Boxes follow the screen, and there are as many heights
 * of screens as phones: they share pictures, and nobody sees that one is higher by a fourteenth than it was drawn.
 */
export const placeHeight = (height: number): number => Math.round(Math.exp(Math.round(Math.log(height) / STEP) * STEP));

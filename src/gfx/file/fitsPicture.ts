/*
 * Tests rectangles against the size of a picture: without a texture it returns false silently,
 * with one that is too small it also warns.
 */
import { Frame, type Rect } from '../../engine';

/** Whether a picture is loaded and holds all these parts. */
export function fitsPicture(path: string, parts: readonly Readonly<Rect>[]): boolean {
  const whole = new Frame(path).texture;
  if (!whole) return false;
  const fits = parts.every(({ x, y, width, height }) => {
    const isInside = x >= 0 && y >= 0 && x + width <= whole.width && y + height <= whole.height;
    // A negative width could still pass the sums above.
    return isInside && width >= 0 && height >= 0;
  });
  if (!fits) console.warn(`${path} is smaller than the file beside it says`);
  return fits;
}

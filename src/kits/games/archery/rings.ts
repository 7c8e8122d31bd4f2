/** Width of one ring in points; outside the tenth nothing counts. */
export const RING = 10;
const BEST = 10;

/** The ring at a place from the middle of the target: 10 within the first ten points, 0 from a hundred on. */
export const ringAt = (x: number, y: number): number => Math.max(0, BEST - Math.floor(Math.hypot(x, y) / RING));

const MARKS = 3;

/** How many of the marks are lit for a wind: rows 2 to 4 blow to the right, 5 to 7 to the left. */
export function marksOf(wind: number): { readonly left: number; readonly right: number } {
  const right = wind - 1;
  const left = wind - 1 - MARKS;
  if (right > 0 && right <= MARKS) return { left: 0, right };
  return { left: left > 0 && left <= MARKS ? left : 0, right: 0 };
}

import type { Point } from '../../../../engine';

/** The first change, written "x_y", that lies within reach of the finger to both sides. */
export function changeAt(changes: readonly string[], finger: Point, reach: number): string | undefined {
  return changes.find((change) => {
    const [x = 0, y = 0] = change.split('_').map(Number);
    return Math.abs(finger.x - x) <= reach && Math.abs(finger.y - y) <= reach;
  });
}

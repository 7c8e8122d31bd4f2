import type { Point } from './geometry';
import type { Container } from './pixi';

/** Moves `point` from the space inside `container` up to the space inside `end`, an ancestor or none. */
export function ascend(container: Container, end: Container | null, point: Point): void {
  for (let at: Container | null = container; at !== null && at !== end; at = at.parent) {
    at.updateLocalTransform();
    const { a, b, c, d, tx, ty } = at.localTransform;
    const { x, y } = point;
    point.x = a * x + c * y + tx;
    point.y = b * x + d * y + ty;
  }
}

/**
 * Moves `point` from the space inside `end` down to the space inside `container`.
 * False when a scale of 0 on the way leaves no such place; the point is then 0, 0.
 */
export function descend(end: Container | null, container: Container, point: Point): boolean {
  if (container === end) return true;
  if (container.parent && !descend(end, container.parent, point)) return false;
  container.updateLocalTransform();
  const { a, b, c, d, tx, ty } = container.localTransform;
  const determinant = a * d - b * c;
  if (determinant === 0) {
    point.x = 0;
    point.y = 0;
    return false;
  }
  const x = point.x - tx;
  const y = point.y - ty;
  point.x = (d * x - c * y) / determinant;
  point.y = (a * y - b * x) / determinant;
  return true;
}

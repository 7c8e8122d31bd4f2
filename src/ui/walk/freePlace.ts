import type { Point } from '../../engine';

/** Names nearer than this cover each other. */
const NAME = { width: 130, height: 44 };
/** So many places are looked at before somebody goes to the emptiest. */
const LOOKS = 16;

const apart = (a: Point, b: Point): number =>
  Math.max(Math.abs(a.x - b.x) / NAME.width, Math.abs(a.y - b.y) / NAME.height);

/** One of the places that `anywhere` gives, where the names of the `others` are far. */
export function freePlace(others: readonly Point[], anywhere: () => Point): Point {
  const room = (place: Point) => Math.min(...others.map((other) => apart(place, other)));
  return Array.from({ length: LOOKS }, anywhere).reduce((best, place) => (room(place) > room(best) ? place : best));
}

import type { Point } from '../../engine';

/** Nobody touches another with so much between them: names beside each other, bodies under names, or bodies alone. */
const APART = { name: 140, body: 80, line: 84, height: 210 };
/** So many places are looked at before somebody goes to the emptiest. */
const LOOKS = 120;

function apart(a: Point, b: Point): number {
  const [aside, below] = [Math.abs(a.x - b.x), Math.abs(a.y - b.y)];
  return Math.max(aside / APART.name, below / APART.height, Math.min(aside / APART.body, below / APART.line));
}

/** How much room a place has: from 1 on nobody touches any of the `others`. */
export const roomAt = (place: Point, others: readonly Point[]): number =>
  Math.min(...others.map((other) => apart(place, other)));

/** One of the places that `anywhere` gives, where the `others` and their names are far. */
export function freePlace(others: readonly Point[], anywhere: () => Point): Point {
  const places = Array.from({ length: LOOKS }, anywhere);
  return places.reduce((best, place) => (roomAt(place, others) > roomAt(best, others) ? place : best));
}

import type { Point } from '../../engine';

/** Nobody touches another with so much between them: names beside each other, bodies under names, or bodies alone. */
const APART = { name: 140, body: 80, line: 84, height: 210 };
/** So many places are looked at before somebody goes to the emptiest. */
const LOOKS = 120;

function apart(a: Point, b: Point): number {
  const [aside, below] = [Math.abs(a.x - b.x), Math.abs(a.y - b.y)];
  return Math.max(aside / APART.name, below / APART.height, Math.min(aside / APART.body, below / APART.line));
}

/** One of the places that `anywhere` gives, where the `others` and their names are far. */
export function freePlace(others: readonly Point[], anywhere: () => Point): Point {
  const room = (place: Point) => Math.min(...others.map((other) => apart(place, other)));
  return Array.from({ length: LOOKS }, anywhere).reduce((best, place) => (room(place) > room(best) ? place : best));
}

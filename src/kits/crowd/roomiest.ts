import type { Point } from '../../engine';

const DRAWS = 300;
/** What somebody takes up with his name and title; a small figure may stand before another's feet. */
const NAMED = { width: 170, height: 160 };

/** Of several places drawn by chance the one with most room to those that are taken, so that names can be read. */
export function roomiest(draw: () => Point, taken: readonly Point[], one = NAMED): Point {
  const roomAt = ({ x, y }: Point) =>
    Math.min(...taken.map((other) => Math.max(Math.abs(other.x - x) / one.width, Math.abs(other.y - y) / one.height)));
  const spots = Array.from({ length: DRAWS }, draw);
  return spots.reduce((best, spot) => (roomAt(spot) > roomAt(best) ? spot : best));
}

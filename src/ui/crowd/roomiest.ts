import type { Point } from '../../engine';

const DRAWS = 100;
/** What somebody takes up with his name and title. */
const NAMED = { width: 150, height: 140 };

/** Of several places drawn by chance the one with most room to those that are taken, so that names can be read. */
export function roomiest(draw: () => Point, taken: readonly Point[]): Point {
  const roomAt = ({ x, y }: Point) =>
    Math.min(
      ...taken.map((other) => Math.max(Math.abs(other.x - x) / NAMED.width, Math.abs(other.y - y) / NAMED.height)),
    );
  const spots = Array.from({ length: DRAWS }, draw);
  return spots.reduce((best, spot) => (roomAt(spot) > roomAt(best) ? spot : best));
}

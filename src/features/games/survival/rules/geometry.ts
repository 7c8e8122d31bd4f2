export interface Place {
  x: number;
  y: number;
}

const ROUND = 360;
const RADIANS = Math.PI / 180;

/** Asked thousands of times in a step, so without `Math.hypot`, which is many times slower. */
export function distance(a: Place, b: Place): number {
  const x = a.x - b.x;
  const y = a.y - b.y;
  return Math.sqrt(x * x + y * y);
}

/** The last one within reach. Many swords look for one in each step, so most are ruled out by one subtraction. */
export function lastWithin<T extends { readonly place: Place }>(
  all: readonly T[],
  { x, y }: Place,
  reach: number,
): T | undefined {
  for (let i = all.length - 1; i >= 0; i--) {
    const { place } = all[i]!;
    const off = place.x - x;
    if (off > reach || off < -reach) continue;
    if (off * off + (place.y - y) ** 2 <= reach * reach) return all[i];
  }
  return undefined;
}

/** The way that an angle points: 0 right, 90 down. */
export const towards = (angle: number): Place => ({ x: Math.cos(angle * RADIANS), y: Math.sin(angle * RADIANS) });

/** The angle from one place to another, from 0 up to 360. */
export const bearing = (from: Place, to: Place): number =>
  (Math.atan2(to.y - from.y, to.x - from.x) / RADIANS + ROUND) % ROUND;

/** One of eight ways: 0 up, then clockwise. */
export const wayOf = (angle: number): number => (Math.round(angle / 45) + 2) % 8;
export const angleOf = (way: number): number => ((way + 6) % 8) * 45;

/** How far apart two angles are, across 0 as well. */
export const apart = (a: number, b: number): number => {
  const between = Math.abs(a - b) % ROUND;
  return Math.min(between, ROUND - between);
};

/** A box along a way; `from` is the middle of its near side. */
export interface Strip {
  readonly from: Place;
  readonly way: Place;
  readonly width: number;
  readonly length: number;
}

const BODY = { half: 25, height: 100 };
const CORNERS = [
  [-BODY.half, 0],
  [-BODY.half, -BODY.height],
  [BODY.half, -BODY.height],
  [BODY.half, 0],
] as const;

/** Whether a corner of the body that stands on `feet` lies inside; the edge itself is outside. */
export function covers({ from, way, width, length }: Strip, feet: Place): boolean {
  return CORNERS.some(([left, up]) => {
    const x = feet.x + left - from.x;
    const y = feet.y + up - from.y;
    const along = x * way.x + y * way.y;
    const across = y * way.x - x * way.y;
    return along > 0 && along < length && Math.abs(across) < width / 2;
  });
}

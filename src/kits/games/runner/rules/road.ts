/** Depth of one row of the road. */
export const ROW_DEPTH = 100;
/** The hero's row, counted from the one under the camera. */
export const HERO_ROW = 3;
/** Rows that are seen at once. */
export const ROWS_AHEAD = 37;

const SPARE_ROWS = 10;
const FILLERS_FIRST = 3;
/** Rows that the filler and one more stretch have at least. */
const PAIR = 11;

export type Chance = () => number;

export const oneOf = <T>(all: readonly T[], chance: Chance): T | undefined => all[Math.floor(chance() * all.length)];

/** How many rows a run of this length passes. */
export const rowsOf = (distance: number): number => Math.ceil(distance / ROW_DEPTH) + ROWS_AHEAD + SPARE_ROWS;

/**
 * The whole road: for each row the numbers of the things on its three lanes, "030" for one in the middle. The first
 * stretch is the filler between the others.
 */
export function layRoad(stretches: readonly string[], rows: number, chance: Chance): string[] {
  const [filler = '', ...others] = stretches;
  const road: string[] = [];
  const lay = (stretch: string) => road.push(...stretch.split('_').filter(Boolean));
  for (let i = 0; i < FILLERS_FIRST; i++) lay(filler);
  for (let i = 0; i <= Math.ceil(rows / PAIR); i++) {
    lay(filler);
    lay(oneOf(others, chance) ?? '');
  }
  return road;
}

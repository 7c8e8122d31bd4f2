import type { KaiXueFloor } from '../../../proto';

type Place = readonly [layer: number, index: number];

/** Where the prizes of a draw stand: every place that holds the same thing in the same number. */
export function placesOf(prizes: string, floors: readonly KaiXueFloor[]): Place[] {
  const won = new Set(prizes.split(','));
  return floors.flatMap(({ floor, items }) =>
    items.flatMap(({ type, id, num }, index): Place[] => (won.has(`${type}_${id}_${num}`) ? [[floor, index]] : [])),
  );
}

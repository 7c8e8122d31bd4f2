/** Places that share a reward; tables write them as "4_10" or "4-10". */
export interface Bands {
  /** The last place that has a row. */
  readonly places: number;
  rowOf(place: number): number | undefined;
}

export const rangeOf = (text: string): readonly [first: number, last: number] => {
  const [first = 0, last = first] = text.split(/[-_]/).map(Number);
  return [first, last];
};

/** Takes rows with the places that they hold. */
export function bands(rows: readonly (readonly [row: number, places: string])[]): Bands {
  const ranges = rows.map(([row, places]) => [row, ...rangeOf(places)] as const);
  return {
    places: Math.max(0, ...ranges.map(([, , last]) => last)),
    rowOf: (place) => ranges.find(([, first, last]) => place >= first && place <= last)?.[0],
  };
}

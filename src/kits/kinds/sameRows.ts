/** Whether the places still hold all rows that there are: a new day, or the next stage, may bring others. */
export const hasSameRows = (places: readonly number[], ids: readonly number[]): boolean =>
  places.length === ids.length && ids.every((id) => places.includes(id));

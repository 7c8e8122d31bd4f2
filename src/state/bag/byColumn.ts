import type { Item } from '../../proto';

/** Sorts by a table's column, then by id. */
export function byColumn(sortKey: (id: number) => number): (a: Item, b: Item) => number {
  return (a, b) => sortKey(a.id) - sortKey(b.id) || a.id - b.id;
}

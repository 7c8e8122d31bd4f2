import type { AttrId, ShowBagType } from '../../defs/GameEnum';
import type { GC_1204, Item } from '../../proto';

/** Keeps what the role has beside the bag's own things, such as weapons, and what is counted like them, such as points. */
export interface Keeper {
  /** How much the role has, by kind. */
  readonly counts?: { readonly [kind in AttrId]?: (id: number) => number };
  /** What these tabs of the bag show. */
  readonly tabs?: { readonly [tab in ShowBagType]?: () => Item[] };
  /** Something has come or gone. */
  changed?(message: GC_1204): void;
}

const keepers: Keeper[] = [];

export function keeps(keeper: Keeper): void {
  keepers.push(keeper);
}

export function tellKeepers(message: GC_1204): void {
  for (const keeper of keepers) keeper.changed?.(message);
}

/** Nothing for what the bag holds itself. */
export function keptInTab(tab: ShowBagType): Item[] | undefined {
  return keepers.find(({ tabs }) => tabs?.[tab])?.tabs?.[tab]?.();
}

/** Nothing for kinds that nobody keeps. */
export function keptNumber(kind: AttrId, id: number): number | undefined {
  return keepers.find(({ counts }) => counts?.[kind])?.counts?.[kind]?.(id);
}

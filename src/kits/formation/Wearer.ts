import type { GongFaItem } from '../../proto';
import { getLeix } from '../../state/manuals/manualRows';

/** A hero, or a group of a contest, with numbered slots for manuals. He wears one of each type. */
export interface Wearer {
  /** What he wears, by slot. */
  worn(slot: number): GongFaItem | null;
  wornTypes(): readonly number[];
  /** Manuals to choose from, the best first. */
  free(): GongFaItem[];
  dress(manual: GongFaItem, slot: number): void;
  /** Finds a slot by himself. */
  wear(manual: GongFaItem): void;
  takeOff(manual: GongFaItem): void;
  /** Tells what a manual is. */
  tell(manual: GongFaItem): void;
}

/** An occupied slot can take another manual of its type; for an empty one, those of worn types stand last. */
export function choicesFor(wearer: Wearer, slot: number): { manuals: GongFaItem[]; wornTypes: readonly number[] } {
  const wornTypes = wearer.wornTypes();
  const isFree = ({ id }: GongFaItem) => !wornTypes.includes(getLeix(id));
  const manuals = wearer.free();
  const worn = wearer.worn(slot);
  if (!worn) {
    return { manuals: [...manuals.filter(isFree), ...manuals.filter((manual) => !isFree(manual))], wornTypes };
  }
  const type = getLeix(worn.id);
  return { manuals: manuals.filter((manual) => isFree(manual) || getLeix(manual.id) === type), wornTypes: [] };
}

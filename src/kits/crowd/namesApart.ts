import type { Rect } from '../../engine';

/** Names have outlines, which don't touch either. */
const GAP = 8;

/** Somebody with a name over his head. */
export interface Named {
  /** What the name covers, in the points of the ground that all stand on. */
  readonly infoArea: Rect;
  showsInfo: boolean;
}

/** Nobody's name is written over that of somebody before him, nor over what else is `taken`. */
export function writeNamesApart(people: readonly Named[], taken: Rect[] = []): void {
  for (const one of people) {
    const area = one.infoArea;
    const isFree = !taken.some((other) => overlap(area, other));
    one.showsInfo = isFree;
    if (isFree) taken.push(area);
  }
}

const apart = (from: number, length: number, other: number, otherLength: number): boolean =>
  from >= other + otherLength + GAP || other >= from + length + GAP;

const overlap = (a: Rect, b: Rect): boolean =>
  !apart(a.x, a.width, b.x, b.width) && !apart(a.y, a.height, b.y, b.height);

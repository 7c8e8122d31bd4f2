export interface Placed {
  readonly x: number;
  readonly y: number;
}

/** Sorts in place by y, then x: who stands farther up is drawn first. Hardly anything moves between two passes. */
export function byDepth<T extends Placed>(all: T[]): T[] {
  for (let i = 1; i < all.length; i++) {
    const one = all[i]!;
    let place = i;
    while (place > 0 && isBehind(one, all[place - 1]!)) {
      all[place] = all[place - 1]!;
      place -= 1;
    }
    all[place] = one;
  }
  return all;
}

const isBehind = (one: Placed, other: Placed) => one.y < other.y || (one.y === other.y && one.x < other.x);

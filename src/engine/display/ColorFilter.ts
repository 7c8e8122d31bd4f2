const SIDE = 5;

/**
 * Changes the colours of a node with a matrix of four rows (red, green, blue, alpha) by five columns; the last column
 * is added, in parts of 255. Keep and share one object for each matrix.
 */
export class ColorFilter {
  private static count = 0;

  readonly id = `color${ColorFilter.count++}`;
  /** This filter followed by another one. */
  private readonly followed = new Map<ColorFilter, ColorFilter>();

  constructor(readonly matrix: readonly number[]) {}

  /** The same object for the same two filters. */
  followedBy(next: ColorFilter): ColorFilter {
    let both = this.followed.get(next);
    if (both === undefined) {
      both = new ColorFilter(multiply(next.matrix, this.matrix));
      this.followed.set(next, both);
    }
    return both;
  }
}

function multiply(second: readonly number[], first: readonly number[]): number[] {
  return second.map((value, i) => {
    const column = i % SIDE;
    const row = i - column;
    let sum = column === SIDE - 1 ? value : 0;
    for (let k = 0; k < SIDE - 1; k++) sum += second[row + k]! * first[k * SIDE + column]!;
    return sum;
  });
}

const LUMA = [0.3086, 0.6094, 0.082, 0, 0];
const ALPHA = [0, 0, 0, 1, 0];

export const grayFilter = new ColorFilter([...LUMA, ...LUMA, ...LUMA, ...ALPHA]);
export const darkFilter = new ColorFilter([0.5, 0, 0, 0, 0, 0, 0.5, 0, 0, 0, 0, 0, 0.5, 0, 0, ...ALPHA]);

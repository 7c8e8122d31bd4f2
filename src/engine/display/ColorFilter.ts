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

  /** What changes the colours of texts. */
  readonly onTexts: ColorFilter;

  constructor(
    readonly matrix: readonly number[],
    onTexts?: ColorFilter,
  ) {
    this.onTexts = onTexts ?? this;
  }

  /** The same object for the same two filters. */
  followedBy(next: ColorFilter): ColorFilter {
    let both = this.followed.get(next);
    if (both === undefined) {
      const isOneForAll = this.onTexts === this && next.onTexts === next;
      const onTexts = isOneForAll ? undefined : this.onTexts.followedBy(next.onTexts);
      both = new ColorFilter(multiply(next.matrix, this.matrix), onTexts);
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

/** Takes the colours out: only a share of light and dark is left, on a ground of its own. */
const washed = (share: number, ...ground: readonly [red: number, green: number, blue: number]): number[] => [
  ...ground.flatMap((base) => [...LUMA.slice(0, 3).map((part) => part * share), base / 255, 0]),
  ...ALPHA,
];

/** A picture that is off looks like a sketch on grey paper. */
export const grayFilter = new ColorFilter(washed(0.6, 86, 80, 68));

/** Any text becomes ink; of its colour only what is red or green is left, as prices tell by it what is lacking. */
const inkFilter = new ColorFilter([0.6, -0.6, 0, 0, 106, -0.55, 0.55, 0, 0, 100, -0.5, 0.5, 0, 0, 85, ...ALPHA]);
/** A plate with words that is off: paper grey, whatever colour it had, and quieter than all that can be touched. */
export const offFilter = new ColorFilter(washed(0.2, 181, 174, 156), inkFilter);

export const darkFilter = new ColorFilter([0.5, 0, 0, 0, 0, 0, 0.5, 0, 0, 0, 0, 0, 0.5, 0, 0, ...ALPHA]);

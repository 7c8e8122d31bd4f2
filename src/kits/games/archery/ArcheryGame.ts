/** What the host of a range decides. */
export interface ArcheryGame {
  /** Where the target turns, and where it rests. */
  readonly sweep: readonly [left: number, rest: number, right: number];
  /** Milliseconds that an arrow flies. */
  readonly flight: number;
  /** How far the aim shakes, in points. */
  readonly tremor: number;
  /** Points sideways for one unit of wind. */
  readonly push: number;
  /** What the player sees now. `wind` chooses the marks, `force` moves arrows: to the left below 0. */
  readonly shown: {
    readonly arrows: number;
    readonly speed: number;
    readonly wind: number;
    readonly force: number;
    /** The target stands still. */
    readonly held: boolean;
  };
  /** Why a press does nothing; "" refuses without a word. */
  refusal(): string | null;
  /** The rewards take no presses meanwhile. */
  aiming?(on: boolean): void;
  /** An arrow has come down at (x, y) from the middle of the target. The next one waits for `Range.next`. */
  shot(ring: number, x: number, y: number): void;
  /** Stones are thrown by hand. */
  readonly throwsStones?: boolean;
  /** What flies, and what draws the throw, where it isn't the bow. */
  readonly effects: { readonly flight: number; readonly bow?: number };
}

export const USUAL_SWEEP = [-380, -112, 180] as const;
export const FLIGHT_EFFECT = 20066;

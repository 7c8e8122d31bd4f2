/** What differs between the running games. */
export interface RunnerGame {
  readonly tables: {
    /** What lies on the road. Columns: `model`, `hasDead`, `hurtEff`, `type`, `value`. */
    readonly items: string;
    /** Stretches of road, in column `data`. */
    readonly road: string;
    /** What stands beside it, in column `info`. */
    readonly roadside: string;
    /** Numbers, in column `args`. */
    readonly control: string;
  };
  /** Rows of the control table: seconds, hit points, speed of a jump and its growth, speed of the run and its growth. */
  readonly rows?: readonly [number, number, number, number, number, number];
  readonly music: string;
  /** Folder of ground, roadside and things to gather. */
  readonly art: string;
  /** The runner's model. */
  readonly figure: number | string;
  /** Milliseconds of his steps. */
  readonly cycle?: number;
  /** What is gathered sounds and flies to the score. */
  readonly fliesIcons?: boolean;
  /** The mark on which he starts. */
  readonly startMark?: string;
}

export const USUAL_ROWS = [3, 4, 7, 8, 9, 10] as const;
export const USUAL_CYCLE = 600;

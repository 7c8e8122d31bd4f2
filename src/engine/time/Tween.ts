import type { Ease } from './ease';
import type { Callback } from './Handler';
import type { Owned } from './OwnerIndex';

export interface TweenRun {
  stop(): void;
  readonly active: boolean;
}

type Numbers = Record<string, number>;

/** One running change of numeric properties. */
export class Tween implements TweenRun, Owned {
  previousOwned: Owned | null = null;
  nextOwned: Owned | null = null;
  private readonly names: readonly string[];
  private readonly from: number[] = [];
  private readonly to: number[] = [];
  private begun = false;

  /** `backwards`: the given values are the start, the present ones the end. */
  constructor(
    private readonly end: (tween: Tween) => void,
    public target: object | null,
    private readonly props: Readonly<Numbers>,
    private readonly backwards: boolean,
    readonly startTime: number,
    readonly ms: number,
    private readonly ease: Ease,
    public complete: Callback | null,
    /** Frame of the adding; the tween moves from the next one on. */
    readonly addedFrame: number,
  ) {
    this.names = Object.keys(props);
  }

  get active(): boolean {
    return this.target !== null;
  }

  stop(): void {
    this.end(this);
  }

  /** Reads the start values. */
  begin(): void {
    if (this.begun) return;
    this.begun = true;
    const values = this.target as Numbers;
    for (const name of this.names) {
      const present = Number(values[name]) || 0;
      const given = this.props[name]!;
      this.from.push(this.backwards ? given : present);
      this.to.push(this.backwards ? present : given);
      if (this.backwards) values[name] = given;
    }
  }

  /** Sets the values for the time passed since the start; true at the end. */
  move(passed: number): boolean {
    const done = !(passed < this.ms);
    const ratio = done ? 1 : this.ease(passed / this.ms);
    for (let i = 0; i < this.names.length; i++) {
      // A setter may have ended this tween, or its target.
      const values = this.target as Numbers | null;
      if (!values) return false;
      const to = this.to[i]!;
      const from = this.from[i]!;
      values[this.names[i]!] = done ? to : from + (to - from) * ratio;
    }
    return done;
  }
}

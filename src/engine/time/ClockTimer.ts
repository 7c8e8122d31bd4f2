import type { Method } from './Method';
import type { Owned } from './OwnerIndex';

export interface Timer {
  stop(): void;
  readonly active: boolean;
}

/** One waiting call of the clock. */
export class ClockTimer implements Timer, Owned {
  previousOwned: Owned | null = null;
  nextOwned: Owned | null = null;
  /** Place in the heap, -1 outside. */
  heapIndex = -1;

  /** `due` and `every` count milliseconds or frames; `every` 0 runs once. */
  constructor(
    private readonly end: (timer: ClockTimer) => void,
    public owner: object | null,
    public method: Method | null,
    public args: readonly unknown[] | null,
    public due: number,
    readonly every: number,
    readonly order: number,
  ) {}

  get active(): boolean {
    return this.owner !== null;
  }

  stop(): void {
    this.end(this);
  }
}

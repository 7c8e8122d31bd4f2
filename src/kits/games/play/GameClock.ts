/** Milliseconds of one step of the rules. */
export const STEP = 1000 / 60;
/** A phone that can't keep pace plays slower and never jumps. */
const MOST_STEPS = 15;
const LONGEST_GAP = 1000;
/** A frame of exactly one step may come a hair short of it. */
const ROUNDING = 1e-6;

export interface GameTimer {
  stop(): void;
}

/** `play` stands still in a pause; `life` goes on, for what nobody can hold back any more. */
export type GameTime = 'play' | 'life';

interface Waiting {
  readonly due: number;
  readonly time: GameTime;
  readonly call: () => void;
}

/** The time of one round. The rules run in steps; the picture stands `blend` of a step further. */
export class GameClock {
  private readonly reasons = new Set<string>();
  private readonly times: Record<GameTime, number> = { play: 0, life: 0 };
  private waiting: Waiting[] = [];
  private rest = 0;

  /** Milliseconds played. */
  get now(): number {
    return this.times.play;
  }

  get life(): number {
    return this.times.life;
  }

  get blend(): number {
    return this.runs ? Math.min(1, this.rest / STEP) : 0;
  }

  get runs(): boolean {
    return this.reasons.size === 0;
  }

  stop(reason: string): void {
    this.reasons.add(reason);
  }

  /** Time runs when no reason is left. */
  go(reason: string): void {
    this.reasons.delete(reason);
  }

  after(ms: number, call: () => void, time: GameTime = 'play'): GameTimer {
    const entry: Waiting = { due: this.times[time] + ms, time, call };
    this.waiting.push(entry);
    return { stop: () => this.drop(entry) };
  }

  /** Called once a frame, in pauses too. A gap of more than a second is not played. */
  advance(ms: number, step: () => void): void {
    if (ms > LONGEST_GAP) return;
    this.rest = Math.min(this.rest + ms, MOST_STEPS * STEP);
    while (this.rest >= STEP - ROUNDING) {
      this.rest = Math.max(0, this.rest - STEP);
      this.times.life += STEP;
      const plays = this.runs;
      if (plays) this.times.play += STEP;
      this.ring();
      if (plays && this.runs) step();
    }
  }

  /** The round is over: nothing of it fires into the next one. */
  reset(): void {
    this.waiting = [];
    this.reasons.clear();
    this.times.play = this.times.life = this.rest = 0;
  }

  private ring(): void {
    const due = this.waiting.filter((entry) => entry.due <= this.times[entry.time] + ROUNDING);
    if (due.length === 0) return;
    due.sort((a, b) => a.due - b.due);
    for (const entry of due) if (this.drop(entry)) entry.call();
  }

  private drop(entry: Waiting): boolean {
    const index = this.waiting.indexOf(entry);
    if (index >= 0) this.waiting.splice(index, 1);
    return index >= 0;
  }
}

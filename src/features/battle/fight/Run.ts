import { BattleTimer } from './BattleTimer';

/**
 * The steps under way. A skip, the next wave or another fight ends it: what it has begun goes no further, and what it
 * holds is put right.
 */
export class Run {
  isOver = false;
  private readonly timer = new BattleTimer();
  private readonly held = new Set<() => void>();

  /** At the speed of the replay; a wait of 0 is over at once. */
  once(ms: number, call: () => void): void {
    if (!this.isOver) this.timer.once(ms, call);
  }

  /** A continuation that does nothing once the run is over. */
  guard(call: () => void): () => void {
    return () => {
      if (!this.isOver) call();
    };
  }

  /** Something that has to be put right, by calling the result or by the end, whichever comes first. */
  hold(undo: () => void): () => void {
    const release = () => {
      if (this.held.delete(release)) undo();
    };
    this.held.add(release);
    return release;
  }

  update(now: number): void {
    this.timer.Update(now);
  }

  end(): void {
    this.isOver = true;
    this.timer.Reset();
    for (const release of [...this.held]) release();
  }
}

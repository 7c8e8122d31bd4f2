import { clock } from '../../../engine';
import { BattleSpeed } from './BattleSpeed';

interface BattleTimerItem {
  readonly id: number;
  /** As asked for, at speed 1. */
  readonly useTime: number;
  readonly beginTime: number;
  readonly run: () => void;
}

/** The clock of a replay. Waits follow its speed even while they run. */
export class BattleTimer {
  private list: BattleTimerItem[] = [];
  private lastId = 0;

  /** A wait of 0 is over at once; only others have an id. */
  once(wait: number, run: () => void): number | undefined {
    if (!wait) {
      run();
      return undefined;
    }
    this.lastId++;
    this.list.push({ id: this.lastId, useTime: Math.max(0, wait), beginTime: clock.now, run });
    return this.lastId;
  }

  RemoveTimer(id: number): boolean {
    const before = this.list.length;
    this.list = this.list.filter((item) => item.id !== id);
    return this.list.length < before;
  }

  /** Runs what is due, the oldest first. What that adds or drops counts from the next frame on, or at once. */
  Update(now: number): void {
    const due = this.list.filter(({ useTime, beginTime }) => BattleSpeed.getTime(useTime) + beginTime <= now);
    for (const item of due) {
      if (!this.list.includes(item)) continue;
      this.list = this.list.filter((other) => other !== item);
      item.run();
    }
  }

  Reset(): void {
    this.list = [];
  }
}

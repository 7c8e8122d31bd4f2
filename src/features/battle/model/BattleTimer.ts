import { clock } from '../../../engine';
import { BattleSpeed } from './BattleSpeed';

interface BattleTimerItem {
  readonly id: number;
  /** As asked for, at speed 1. */
  readonly useTime: number;
  readonly beginTime: number;
  readonly run: () => void;
}

/** The battle's clock. Waits follow the speed of the replay even while they run. */
export class BattleTimer {
  private static list: BattleTimerItem[] = [];
  private static lastId = 0;

  /** A wait of 0 is over at once; only others have an id. */
  static once(wait: number, run: () => void): number | undefined {
    if (!wait) {
      run();
      return undefined;
    }
    BattleTimer.lastId++;
    BattleTimer.list.push({ id: BattleTimer.lastId, useTime: Math.max(0, wait), beginTime: clock.now, run });
    return BattleTimer.lastId;
  }

  static RemoveTimer(id: number): boolean {
    const before = BattleTimer.list.length;
    BattleTimer.list = BattleTimer.list.filter((item) => item.id !== id);
    return BattleTimer.list.length < before;
  }

  /** Runs what is due, the oldest first. What that adds or drops counts from the next frame on, or at once. */
  static Update(now: number): void {
    const due = BattleTimer.list.filter(({ useTime, beginTime }) => BattleSpeed.getTime(useTime) + beginTime <= now);
    for (const item of due) {
      if (!BattleTimer.list.includes(item)) continue;
      BattleTimer.list = BattleTimer.list.filter((other) => other !== item);
      item.run();
    }
  }

  static Reset(): void {
    BattleTimer.list = [];
  }
}

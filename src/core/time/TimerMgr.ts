import type { Method } from '../../engine';
import { TimerItem } from './TimerItem';

/** Counted timers added before the finished ones are swept out. */
const PURGE_AFTER = 100;

/** Numbers that never come twice; 0 and -1 mean "no timer". */
class IdGen {
  private last = 0;

  Gen(): number {
    return ++this.last;
  }
}

/** The game timers that don't belong to a view. They survive log-outs; callers remove their own. */
export class TimerMgr {
  private static readonly inst = new TimerMgr();

  readonly _timerDict = new Map<number, TimerItem>();
  private addCount = 0;
  private readonly idGen = new IdGen();

  static gInst(): TimerMgr {
    return TimerMgr.inst;
  }

  /**
   * Calls `method` every `delay` ms, `count` times (0 is once, below 0 until removed). The result is the id for
   * `RemoveTimer`; it is above 0, or -1 without a method.
   */
  static AddTimer(
    delay: number,
    count: number,
    caller: object | null,
    method: Method | null | undefined,
    args: readonly unknown[] | null = null,
  ): number {
    if (delay === 0) console.log('TimerMgr.AddTimer delay==0了，小心使用，现在强行改成1');
    if (!method) return -1;
    return TimerMgr.inst.add(delay || 1, count, caller, method, args);
  }

  static RemoveTimer(id: number): void {
    TimerMgr.inst.remove(id);
  }

  /** Called by every tick of the main loop. */
  CheckDelete(): void {
    if (this.addCount <= PURGE_AFTER) return;
    this.addCount = 0;
    for (const [id, item] of this._timerDict) {
      if (item.isdelete) this._timerDict.delete(id);
      else if (item.loopCount >= 0) this.addCount++;
    }
  }

  private add(delay: number, count: number, caller: object | null, method: Method, args: readonly unknown[] | null) {
    if (count >= 0) this.addCount++;
    const item = new TimerItem(this.idGen.Gen(), delay, count, caller, method, args);
    this._timerDict.set(item.id, item);
    item.Run();
    return item.id;
  }

  private remove(id: number): void {
    this._timerDict.get(id)?.Stop();
    this._timerDict.delete(id);
  }
}

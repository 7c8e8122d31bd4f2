import { clock, type Method, type Timer } from '../../engine';
import { SafeHandler } from './SafeHandler';

/** One timer of `TimerMgr`. */
export class TimerItem {
  currCount = 0;
  isdelete = false;
  private timer: Timer | null = null;
  private readonly handler: SafeHandler;

  /** A `loopCount` below 0 runs until the timer is removed; 0 runs once, like 1. */
  constructor(
    public id: number,
    readonly delay: number,
    readonly loopCount: number,
    caller: object | null,
    method: Method,
    args: readonly unknown[] | null,
  ) {
    this.handler = SafeHandler.create(caller, method, args, false);
  }

  Run(): void {
    this.timer = clock.loop(this.delay, this, this.runOnce);
  }

  Stop(): void {
    // The handler of an ended timer may already serve another one.
    if (this.isdelete) return;
    this.timer?.stop();
    this.handler.recover();
    this.currCount = 0;
    this.id = 0;
    this.isdelete = true;
  }

  private runOnce(): void {
    try {
      this.handler.run();
    } finally {
      this.countRun();
    }
  }

  private countRun(): void {
    if (this.isdelete) return;
    this.currCount++;
    const callerGone = this.handler.method === null;
    if (callerGone || (this.loopCount >= 0 && this.currCount >= this.loopCount)) this.Stop();
  }
}

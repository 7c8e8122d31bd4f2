import type { UILayer } from '../../../../framework/UILayer';
import { STEventRunType } from '../STEventRunType';

/** One event of a small story. Its kinds say what happens in `awake`. */
export abstract class TimedEvent {
  /** Milliseconds from the start of the group, and how long the event lasts after that; 0 for no set time. */
  waitTime = 0;
  timelen = 0;
  /** Events that follow each other with the same number start together. */
  group = 0;
  /** Ends by its own action and plays alone. */
  stop = false;
  /** The end of this event ends its group. */
  canCallNext = false;
  runType = STEventRunType.none;
  preloadTag = false;
  /** The group is over; whoever plays the story sets it. */
  over: () => void = () => {};
  /** The window that the player has to close before the story goes on. */
  protected box: UILayer | null = null;
  private firstTime = 0;

  constructor(readonly tbid: string) {}

  abstract awake(): void;

  preloadRes(): void {}

  /** Takes an event that follows into this one; false when they don't belong together. */
  takeIn(_next: TimedEvent): boolean {
    return false;
  }

  dispose(): void {
    this.runType = STEventRunType.destroy;
  }

  /** From the start of the group to the end of the event. */
  get duration(): number {
    return this.waitTime + Math.max(0, this.timelen);
  }

  run(now: number): void {
    if (this.runType === STEventRunType.destroy) return;
    if (this.runType === STEventRunType.none) {
      this.firstTime = now;
      this.reach(STEventRunType.initres);
      if (this.waitTime >= 1) return;
    }
    const passed = now - this.firstTime;
    if (this.runType === STEventRunType.initres && passed >= this.waitTime) {
      this.awake();
      this.reach(STEventRunType.run);
    }
    // A fight that came in between has closed it unread.
    if (this.runType === STEventRunType.run && this.box?.isdelete) this.awake();
    const isTimeOver = this.timelen > 0 ? passed >= this.duration : !this.stop;
    if (this.runType === STEventRunType.run && isTimeOver) this.reach(STEventRunType.runtowait);
    if (this.runType === STEventRunType.runtowait && this.canCallNext) this.finish();
  }

  /** Ends the event and its group. */
  finish(): void {
    if (this.runType >= STEventRunType.end) return;
    this.runType = STEventRunType.end;
    this.over();
  }

  private reach(state: STEventRunType): void {
    this.runType = Math.max(this.runType, state);
  }
}

/*
 * Drives a label through two timers: a repeating one that rewrites the seconds and a single one
 * that ends the count and runs the callback. Init starts both, Clear drops both, and reaching the
 * end clears before calling back.
 */
import { GameUtil } from '../../core/text/GameUtil';
import { SafeHandler } from '../../core/time/SafeHandler';
import { TimerMgr } from '../../core/time/TimerMgr';
import type { Label, Method } from '../../engine';

const SECOND = 1000;

/** A label that counts whole seconds down and calls back at the end. */
export class CountDownLabel {
  private label: Label | null = null;
  private caller: object | null = null;
  private method: Method | null = null;
  private autoCloseTime = 3000;
  private downTimeDes = '';
  /** Seconds left. */
  private ttt = 3;
  private timers: readonly number[] = [];

  /** `format` has "{0}" for the seconds left. */
  Init(label: Label, caller: object, method: Method, ms = 0, format = ''): void {
    this.label = label;
    this.caller = caller;
    this.method = method;
    // Part seconds are cut off: 5500 ms gives 5 and a run of 5000 ms. Without ms the stored time
    // is used, 3000 until a call sets another. Below 1000 ms the result is 0, and Init logs and
    // returns without timers, so no callback follows.
    this.ttt = Math.floor((ms || this.autoCloseTime) / SECOND);
    this.autoCloseTime = this.ttt * SECOND;
    this.downTimeDes = format || this.downTimeDes;
    if (this.ttt <= 0) {
      console.log('时间设置有错，请注意，单位是毫秒');
      return;
    }
    this.timers = [
      TimerMgr.AddTimer(SECOND, this.ttt, this, this.tick),
      TimerMgr.AddTimer(this.autoCloseTime, 1, this, this.end),
    ];
    // Draws the starting number at once, since the repeating timer first fires after a second;
    // 3000 ms therefore begins with 3, then 2, then 1.
    this.tick();
  }

  Clear(): void {
    for (const timer of this.timers) TimerMgr.RemoveTimer(timer);
    this.timers = [];
    this.caller = null;
    this.method = null;
  }

  /**
   * Without a format the seconds still run down but the label's text is left alone.
   */
  private tick(): void {
    if (this.label && !this.label.destroyed && this.downTimeDes) {
      this.label.text = GameUtil.format(this.downTimeDes, this.ttt);
    }
    this.ttt--;
  }

  private end(): void {
    const { label, caller, method } = this;
    // Clear empties caller and method, hence the copies above. Clearing before the callback also
    // lets the callback call Init again without losing its new timers. A destroyed label means no
    // callback.
    this.Clear();
    if (label && !label.destroyed) SafeHandler.create(caller, method).run();
  }
}

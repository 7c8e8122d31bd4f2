import { GameUtil } from '../core/text/GameUtil';
import { ServerTime } from '../core/time/ServerTime';
import { TimerMgr } from '../core/time/TimerMgr';
import { Button, HtmlLabel, type Label } from '../engine';
import { Hearer } from './Hearer';

const SECOND = 1000;

/** What can show the time left. */
export type TimeLabel = Label | HtmlLabel | Button;
/** With "{0}" for the two largest units, or what makes the whole text from the seconds left. */
export type TimeFormat = string | ((seconds: number) => string);

/** Views, their pages and parts: their timers end with them. */
export abstract class Timed extends Hearer {
  private timerIds: number[] = [];
  private readonly countDowns = new Map<TimeLabel, { readonly timer: number; readonly until: number }>();

  /** A timer that comes `count` times. */
  AddBaseTimer(
    delay: number,
    count: number,
    caller: object,
    method: (...args: never[]) => unknown,
    args?: readonly unknown[],
  ): number {
    const id = TimerMgr.AddTimer(delay, count, caller, method, args);
    this.timerIds.push(id);
    return id;
  }

  /** Calls it again and again, as long as the view is there. */
  every(ms: number, call: () => void): number {
    return this.AddBaseTimer(ms, -1, this, call);
  }

  /** Calls it once, if the view is still there. */
  after(ms: number, call: () => void): number {
    return this.AddBaseTimer(ms, 1, this, call);
  }

  /** Ends a timer of the view, or all of them. */
  deleteBaseTimer(id: number, all = false): void {
    const ended = all ? this.timerIds : this.timerIds.filter((other) => other === id);
    this.timerIds = all ? [] : this.timerIds.filter((other) => other !== id);
    for (const timer of ended) TimerMgr.RemoveTimer(timer);
  }

  /**
   * Shows every second how long it is until `end`, a server time. Another call for the same label takes its place.
   * `format` has "{0}" for the two largest units, or makes the whole text from the seconds left, also from 0. `done`
   * comes when the time runs out, but not for a time that was over before; answers whether it runs.
   *
   *     this.countDown(this.ui.lb_time, PBfish.endTime, Lang.v('activity', 'time_1'), () => PBfish.ask());
   */
  countDown(label: TimeLabel, end: number, format: TimeFormat = '{0}', done?: () => void): boolean {
    const until = ServerTime.changeTime(end);
    const show = () => {
      const seconds = Math.max(0, Math.ceil((until - ServerTime.GetServerTime()) / SECOND));
      if (!label.destroyed) write(label, textOf(format, seconds, until));
      return seconds > 0;
    };
    const runs = show();
    const last = this.countDowns.get(label);
    // Drawn anew between the end and the last beat, which still has to tell it.
    if (!runs && last?.until === until) return false;
    if (last) this.deleteBaseTimer(last.timer);
    if (!runs) return false;
    const timer = this.every(SECOND, () => {
      if (show()) return;
      this.deleteBaseTimer(timer);
      done?.();
    });
    this.countDowns.set(label, { timer, until });
    return true;
  }
}

function textOf(format: TimeFormat, seconds: number, until: number): string {
  if (typeof format !== 'string') return format(seconds);
  return seconds > 0 ? GameUtil.format(format, ServerTime.distServerTimeStr(until)) : '';
}

function write(label: TimeLabel, text: string): void {
  if (label instanceof HtmlLabel) label.html = text;
  else if (label instanceof Button) label.label = text;
  else label.text = text;
}

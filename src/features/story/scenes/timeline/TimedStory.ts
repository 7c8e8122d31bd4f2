import { TimerMgr } from '../../../../core/time/TimerMgr';
import { clock } from '../../../../engine';
import { STEventRunType } from '../STEventRunType';
import type { TimedEvent } from './TimedEvent';

/** Events behind the running ones whose files are loaded ahead. */
const PRELOADED = 5;

/** Plays the events of a small story, group after group. The large ones of the campaign have `StoryMng`. */
export class TimedStory<Event extends TimedEvent> {
  private eventAll: Event[] = [];
  private eventBaseRun: Event[] = [];
  /** What earlier groups have left on the screen lives until the end. */
  private eventBaseOut: Event[] = [];
  private playOnePart = false;
  private timerId = 0;

  /** `ended` runs after the last group. */
  constructor(private readonly ended: () => void = () => {}) {}

  get playing(): boolean {
    return this.eventAll.length > 0 || this.eventBaseRun.length > 0;
  }

  /** The event that waits behind the running group. */
  get next(): Event | undefined {
    return this.eventAll[0];
  }

  play(events: readonly Event[]): void {
    this.dispose();
    this.eventAll = [...events];
    for (const event of events) {
      event.over = () => {
        this.playOnePart = true;
      };
    }
    this.timerId = TimerMgr.AddTimer(1, -1, this, this.loopTimer);
    this.callNext();
  }

  dispose(): void {
    TimerMgr.RemoveTimer(this.timerId);
    this.playOnePart = false;
    for (const event of [...this.eventBaseOut, ...this.eventBaseRun]) event.dispose();
    this.eventAll = [];
    this.eventBaseRun = [];
    this.eventBaseOut = [];
  }

  /** A view that held the story is done. */
  playNextGroupByExt(): void {
    if (this.eventBaseRun.length > 0) this.callNext();
  }

  private loopTimer(): void {
    for (const event of [...this.eventBaseRun]) event.run(clock.now);
    if (this.playOnePart) this.callNext();
  }

  private callNext(): void {
    this.playOnePart = false;
    for (const event of this.eventBaseRun) event.runType = Math.max(event.runType, STEventRunType.end);
    this.eventBaseOut.push(...this.eventBaseRun);
    this.eventBaseRun = this.takeGroup();
    const [first] = this.eventBaseRun;
    if (!first) {
      this.ended();
      return;
    }
    while (this.eventAll[0] && first.takeIn(this.eventAll[0])) this.eventAll.shift();
    this.chooseLast();
    this.preload();
    console.log('将要执行==》', this.eventBaseRun.map(({ tbid }) => `${tbid},`).join(''));
  }

  private takeGroup(): Event[] {
    const [first] = this.eventAll;
    if (!first) return [];
    const end = this.eventAll.findIndex(
      ({ stop, group }, index) => index > 0 && (first.stop || stop || group !== first.group),
    );
    return this.eventAll.splice(0, end < 0 ? this.eventAll.length : end);
  }

  /** The event that ends last ends the group; of equal ones the later in the table. */
  private chooseLast(): void {
    if (this.eventBaseRun.some(({ stop }) => stop)) return;
    const end = Math.max(...this.eventBaseRun.map(({ endTime }) => endTime));
    const last = this.eventBaseRun.findLast(({ endTime }) => endTime === end);
    if (last) last.canCallNext = true;
  }

  private preload(): void {
    for (const event of [...this.eventBaseRun, ...this.eventAll.slice(0, PRELOADED)]) {
      if (!event.preloadTag) event.preloadRes();
      event.preloadTag = true;
    }
  }
}

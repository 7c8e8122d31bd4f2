import { TimerMgr } from '../../../../core/time/TimerMgr';
import { clock } from '../../../../engine';
import { EventPlayer } from '../EventPlayer';
import type { TimedEvent } from './TimedEvent';

/** Plays a small story. The large ones of the campaign have `StoryMng`. */
export class TimedStory<Event extends TimedEvent> extends EventPlayer<Event> {
  private timerId = 0;

  /** `ended` runs after the last group. */
  constructor(private readonly ended: () => void = () => {}) {
    super();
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
    this.clearEvents();
  }

  /** A view that held the story is done. */
  playNextGroupByExt(): void {
    if (this.eventBaseRun.length > 0) this.callNext();
  }

  private loopTimer(): void {
    if (this.isInterrupted) return;
    for (const event of [...this.eventBaseRun]) event.run(clock.now);
    if (this.playOnePart) this.callNext();
  }

  private callNext(): void {
    this.endGroup();
    if (this.eventAll.length > 0) this.startGroup();
    else this.ended();
  }

  protected override playTogether(first: Event, event: Event): boolean {
    return !first.stop && !event.stop && event.group === first.group;
  }
}

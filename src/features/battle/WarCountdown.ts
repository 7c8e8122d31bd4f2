import { EventMng } from '../../core/data/registry/EventMng';
import { TimerMgr } from '../../core/time/TimerMgr';

const SECOND = 1000;
const NONE = -1;

/** Seconds that count down to 0; each change is an event. A new value goes on with the running beat. */
export class WarCountdown {
  left = 0;
  private timer = NONE;

  constructor(private readonly changed: 'ListwarSoloTime' | 'ListwarCallTime') {}

  start(): void {
    if (this.timer !== NONE || this.left <= 0) return;
    EventMng.instance.event(this.changed);
    this.timer = TimerMgr.AddTimer(SECOND, -1, this, this.tick);
  }

  stop(): void {
    if (this.timer !== NONE) TimerMgr.RemoveTimer(this.timer);
    this.timer = NONE;
  }

  private tick(): void {
    this.left--;
    EventMng.instance.event(this.changed);
    if (this.left <= 0) this.stop();
  }
}

import { GameUtil } from '../../core/text/GameUtil';
import { ServerTime } from '../../core/time/ServerTime';

/** When something was written down, in the time of the device. */
export class LogTime {
  readonly year: number;
  readonly month: number;
  readonly day: number;
  /** Hours and minutes. */
  readonly timesec: string;

  constructor(ts: number) {
    const time = new Date(ServerTime.changeTime(ts));
    this.year = time.getFullYear();
    this.month = time.getMonth() + 1;
    this.day = time.getDate();
    this.timesec = `${GameUtil.numToStr2(time.getHours())}:${GameUtil.numToStr2(time.getMinutes())}`;
  }

  get date(): string {
    return `${this.year}-${this.month}-${this.day}`;
  }
}

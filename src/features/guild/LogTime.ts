import { ServerTime } from '../../core/time/ServerTime';

const twoDigits = (value: number) => String(value).padStart(2, '0');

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
    this.timesec = `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
  }

  get date(): string {
    return `${this.year}-${this.month}-${this.day}`;
  }
}

import { ServerTime } from '../../core/time/ServerTime';

/** When something was written down, in the time of the device. */
export class LogTime {
  readonly date: string;
  /** Hours and minutes. */
  readonly timesec: string;

  constructor(ts: number) {
    this.date = ServerTime.toDay(ts);
    this.timesec = ServerTime.toTargetTime_HM(ts);
  }
}

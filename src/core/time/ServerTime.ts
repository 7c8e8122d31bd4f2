import { clock } from '../../engine';
import { Changing } from '../data/changes';
import { PBrole } from '../data/PBrole';
import { GameUtil } from '../text/GameUtil';
import { Lang } from '../text/Lang';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const MONTH = 30 * DAY;
const YEAR = 12 * MONTH;
/** Times below count as seconds. */
const MILLISECONDS_FROM = 99999999999;
/** The server's day is the one of UTC+8. */
const SERVER_ZONE = 8 * HOUR;

const two = GameUtil.numToStr2;

/** What belongs to two neighbouring units of a duration in milliseconds. */
interface TwoUnits {
  key: 'timedes1' | 'timedes2' | 'timedes3' | 'timedes4' | 'timedes5';
  big: number;
  small: number;
}

/** The client's clock, which runs on from the last time that the server sent, and the texts of times. */
export class ServerTime {
  private static serverTime = -1;
  private static localTimeMask = 0;
  private static lastAdd = 0;
  /** What was drawn from the time holds for the day. Whatever shows less than that counts down. */
  private static readonly day = new Changing();
  private static dayStart = 0;

  static SetServerTime(ms: number): void {
    if (ms === 0) {
      console.error('服务器时间,给了个===>0');
      return;
    }
    ServerTime.serverTime = ms;
    ServerTime.localTimeMask = clock.wallTime;
    ServerTime.lastAdd = 0;
    const dayStart = ServerTime.GetTimeZero(ms);
    if (dayStart !== ServerTime.dayStart) ServerTime.day.changed();
    ServerTime.dayStart = dayStart;
  }

  /** Milliseconds; between two times from the server it never runs backwards. */
  static GetServerTime(): number {
    ServerTime.day.noteRead();
    if (ServerTime.serverTime === -1) ServerTime.SetServerTime(clock.wallTime);
    ServerTime.lastAdd = Math.max(ServerTime.lastAdd, clock.wallTime - ServerTime.localTimeMask);
    return ServerTime.serverTime + ServerTime.lastAdd;
  }

  static GetServerTimeSec(): number {
    return Math.floor(ServerTime.GetServerTime() / SECOND);
  }

  /** The server's time so many seconds from now; 0 for none. */
  static after(seconds: number): number {
    return seconds > 0 ? ServerTime.GetServerTime() + seconds * SECOND : 0;
  }

  static getOneDayMs(): number {
    return DAY;
  }

  /** Seconds or milliseconds, as milliseconds. */
  static changeTime(time: number): number {
    return time < MILLISECONDS_FROM ? time * SECOND : time;
  }

  // ---- Days of the server ----

  static GetTimeZero(time: number): number {
    const ms = ServerTime.changeTime(time);
    return ms - ((ms + SERVER_ZONE) % DAY);
  }

  static GetServerTimeZero(): number {
    return ServerTime.GetTimeZero(ServerTime.GetServerTime());
  }

  /** 1 for Monday to 7 for Sunday. */
  static getWeekDay(ms: number): number {
    return serverDate(ms).getUTCDay() || 7;
  }

  static getNextDayZeroTimeS(): number {
    const now = ServerTime.GetServerTime();
    return (ServerTime.GetTimeZero(now) + DAY - now) / SECOND;
  }

  static getNextWeekOneZeroTimeS(): number {
    const daysLeft = 7 - ServerTime.getWeekDay(ServerTime.GetServerTime());
    return ServerTime.getNextDayZeroTimeS() + (daysLeft * DAY) / SECOND;
  }

  /** Milliseconds from midnight to "hour:minute". */
  static getStrToMinute(text: string): number {
    const [hour, minute] = text.split(':');
    return Number(hour) * HOUR + Number(minute) * MINUTE;
  }

  /** Whether it is between the two "hour:minute" of today, both included. */
  static getInTimeStatus(start: string, end: string): boolean {
    const now = ServerTime.GetServerTime();
    const time = now - ServerTime.GetTimeZero(now);
    return ServerTime.getStrToMinute(start) <= time && time <= ServerTime.getStrToMinute(end);
  }

  /** Day 1 is the first 24 hours of the server. */
  static getKaifuDay(): number {
    return daysSince(PBrole.getKaifuTime());
  }

  /** Days since servers were merged; 0 when they never were. */
  static getHefuDay(): number {
    const start = PBrole.getHefuTime();
    return start > 0 ? daysSince(start) : 0;
  }

  static getSeasonDay(): number {
    const start = PBrole.getSaiJiStartTime();
    return start > 0 ? daysSince(start) : 0;
  }

  static getKaifuXDayTimestamp(days: number): number {
    return PBrole.getKaifuTime() * SECOND + days * DAY;
  }

  static isSameDay(a: number, b: number): boolean {
    return ServerTime.GetTimeZero(a) === ServerTime.GetTimeZero(b);
  }

  // ---- Texts of points in time ----

  /** 2024-3-5 9:07, in the time of the device like the next five. */
  static toDateYMD_HM(time: number): string {
    const date = deviceDate(time);
    return `${ServerTime.toDay(time)} ${date.getHours()}:${two(date.getMinutes())}`;
  }

  static toDateYMD_HMS(time: number): string {
    return `${ServerTime.toDateYMD_HM(time)}:${two(deviceDate(time).getSeconds())}`;
  }

  static toTargetTime_HMS(time: number): string {
    return `${ServerTime.toTargetTime_HM(time)}:${two(deviceDate(time).getSeconds())}`;
  }

  /** 2024.3.5 */
  static toDateYMD(time: number): string {
    return dayFields(time).join('.');
  }

  /** 2024-3-5 */
  static toDay(time: number): string {
    return dayFields(time).join('-');
  }

  /** 09:05 */
  static toTargetTime_HM(time: number): string {
    const date = deviceDate(time);
    return clockText(date.getHours(), date.getMinutes());
  }

  /** 今天9:05, 昨天9:05 or 3/5 9:05. */
  static getDateStatus(time: number): string {
    const ms = ServerTime.changeTime(time);
    const date = serverDate(ms);
    const clockText = `${date.getUTCHours()}:${two(date.getUTCMinutes())}`;
    const today = ServerTime.GetServerTimeZero();
    if (ms >= today) return Lang.v('common', 'tday') + clockText;
    if (ms >= today - DAY) return Lang.v('common', 'yday') + clockText;
    return `${date.getUTCMonth() + 1}/${date.getUTCDate()} ${clockText}`;
  }

  /** 周三09:05 */
  static getOpenTimeWeekStr(ms: number): string {
    const date = serverDate(ms);
    const weekDay = Lang.v('common', `zhou${ServerTime.getWeekDay(ms)}`);
    return `${weekDay}${two(date.getUTCHours())}:${two(date.getUTCMinutes())}`;
  }

  // ---- Texts of durations in seconds ----

  static toClockHMS(seconds: number): string {
    return clockText(Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, Math.floor(seconds) % 60);
  }

  static toClockHM(seconds: number): string {
    return clockText(Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60);
  }

  static toClockMS(seconds: number): string {
    return clockText(Math.floor(seconds / 60), Math.floor(seconds) % 60);
  }

  static toClockDH(seconds: number): string {
    return twoUnitsText(splitDuration(seconds * SECOND, DAY));
  }

  /** 2时5分 */
  static getUpdateTimeHMStr(seconds: number): string {
    const { key, big, small } = splitDuration(seconds * SECOND, HOUR);
    const units = key === 'timedes4' ? ['time_hour', 'time_minute'] : ['time_minute', 'time_second'];
    return `${big}${Lang.v('common', units[0]!)}${small}${Lang.v('common', units[1]!)}`;
  }

  // ---- Texts of the time left ----

  static distServerSecondStr(time: number): string {
    return Math.floor(timeLeft(time) / SECOND) + Lang.v('common', 'time_second');
  }

  /** The two largest units: 3天5时. */
  static distServerTimeStr(time: number): string {
    return twoUnitsText(splitDuration(timeLeft(time)));
  }

  static toChineseTime(time: number): string {
    return ServerTime.distServerTimeStr(time);
  }

  /** The same with seconds rounded up, and without a smaller unit of 0: 2天. */
  static upTimeShow(time: number): string {
    const left = Math.ceil(timeLeft(time) / SECOND) * SECOND;
    if (left < MINUTE) return left / SECOND + Lang.v('common', 'time_second');
    const units = splitDuration(left);
    const single = SINGLE_UNIT[units.key];
    return units.small === 0 && single ? units.big + Lang.v('common', single) : twoUnitsText(units);
  }

  /** The distance to now in one unit: 3天前, 5分后. With `future`, a time that has passed counts as now. */
  static getDistNowTimeStr(time: number, future = false): string {
    const passed = ServerTime.GetServerTime() - ServerTime.changeTime(time);
    const ahead = passed < 0 || future;
    const distance = passed < 0 ? -passed : future ? 0 : passed;
    const [unit, key] = DISTANCE_UNITS.find(([length]) => distance >= length) ?? [SECOND, 'time_second'];
    return Math.floor(distance / unit) + Lang.v('common', key) + Lang.v('common', ahead ? 'time_ho' : 'time_qian');
  }
}

const SINGLE_UNIT: Partial<Record<TwoUnits['key'], string>> = {
  timedes3: 'time_day',
  timedes4: 'time_hour',
  timedes5: 'time_minute',
};

const DISTANCE_UNITS = [
  [DAY, 'time_day'],
  [HOUR, 'time_hour'],
  [MINUTE, 'time_minute'],
] as const;

const UNITS = [
  ['timedes1', YEAR, MONTH],
  ['timedes2', MONTH, DAY],
  ['timedes3', DAY, HOUR],
  ['timedes4', HOUR, MINUTE],
  ['timedes5', MINUTE, SECOND],
] as const;

/** The largest unit that isn't 0, at most `largest`, and the next smaller one. */
function splitDuration(ms: number, largest = YEAR): TwoUnits {
  const [key, big, small] = UNITS.find(([, unit]) => unit <= largest && ms >= unit) ?? UNITS[4];
  return { key, big: Math.floor(ms / big), small: Math.floor((ms % big) / small) };
}

function twoUnitsText({ key, big, small }: TwoUnits): string {
  return GameUtil.format(Lang.v('common', key), big, small);
}

function clockText(...fields: readonly number[]): string {
  return fields.map(two).join(':');
}

function timeLeft(time: number): number {
  return Math.max(ServerTime.changeTime(time) - ServerTime.GetServerTime(), 0);
}

/** Started days since a time in seconds. */
function daysSince(start: number): number {
  return Math.ceil((ServerTime.GetServerTime() - start * SECOND) / DAY);
}

/** Its UTC fields read as the server's calendar. */
function serverDate(ms: number): Date {
  return new Date(ms + SERVER_ZONE);
}

function deviceDate(time: number): Date {
  return new Date(ServerTime.changeTime(time));
}

function dayFields(time: number): number[] {
  const date = deviceDate(time);
  return [date.getFullYear(), date.getMonth() + 1, date.getDate()];
}

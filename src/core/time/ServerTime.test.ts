/*
 * Runs the server clock on a fake device clock and checks the calendar, the clock texts and the
 * durations built on it. Every test starts with the server at `MONDAY`, and expected values are
 * distances from that moment. The clock is static, so setting it anew before each test also drops
 * the progress an earlier test made.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { usePlatform } from '../../engine';
import { fillLang } from '../data/testing';
import { ServerTime } from './ServerTime';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Monday, 00:30 of the server, still Sunday in London. */
const MONDAY = Date.parse('2024-01-01T00:30:00+08:00');

/**
 * Read through a closure, so a test moves time by changing it.
 */
let device: number;

beforeAll(() => {
  const units = ['time_day=天', 'time_hour=时', 'time_minute=分', 'time_second=秒', 'time_qian=前', 'time_ho=后'];
  const pairs = ['timedes1={0}年{1}月', 'timedes2={0}月{1}天', 'timedes3={0}天{1}时', 'timedes4={0}时{1}分'];
  fillLang({ common: [...units, ...pairs, 'timedes5={0}分{1}秒', 'tday=今天', 'yday=昨天', 'zhou1=周一'] });
});

beforeEach(() => {
  device = 1_000_000;
  // Must come before `SetServerTime`, which remembers the device's time as the zero point for
  // later progress.
  usePlatform({ wallTime: () => device });
  ServerTime.SetServerTime(MONDAY);
});

afterEach(() => {
  vi.restoreAllMocks();
});

describe('clock', () => {
  it('runs on with the device and never back', () => {
    device += 5000;
    expect(ServerTime.GetServerTime()).toBe(MONDAY + 5000);
    // The device is now 15 seconds behind its start, but the largest progress seen, 5 seconds, is
    // kept. Only a new time from the server can set the clock back, as below.
    device -= 20_000;
    expect(ServerTime.GetServerTime()).toBe(MONDAY + 5000);
    ServerTime.SetServerTime(MONDAY + 1000);
    expect(ServerTime.GetServerTime()).toBe(MONDAY + 1000);
  });

  it('refuses a time of 0', () => {
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    ServerTime.SetServerTime(0);
    expect(error).toHaveBeenCalledWith('服务器时间,给了个===>0');
    expect(ServerTime.GetServerTime()).toBe(MONDAY);
  });

  it('tells seconds from milliseconds', () => {
    // The limit itself already counts as milliseconds; one less is still seconds.
    expect(ServerTime.changeTime(99999999998)).toBe(99999999998000);
    expect(ServerTime.changeTime(99999999999)).toBe(99999999999);
  });
});

describe('days are those of UTC+8', () => {
  // The reads are functions because this table is built before `beforeEach` sets the clock. The
  // time to Monday is a week less half an hour, since on a Monday the next one is meant. An empty
  // start has no minute and becomes NaN, with which every comparison is false.
  it.each([
    ['week day', () => ServerTime.getWeekDay(MONDAY), 1],
    ['week day of a Sunday', () => ServerTime.getWeekDay(MONDAY - HOUR), 7],
    ['midnight', () => ServerTime.GetTimeZero(MONDAY / 1000), Date.parse('2023-12-31T16:00:00Z')],
    ['time to midnight', () => ServerTime.getNextDayZeroTimeS(), 23.5 * 3600],
    ['time to Monday', () => ServerTime.getNextWeekOneZeroTimeS(), (7 * 24 - 0.5) * 3600],
    ['same day', () => ServerTime.isSameDay(MONDAY, MONDAY + 23 * HOUR), true],
    ['another day', () => ServerTime.isSameDay(MONDAY, MONDAY - HOUR), false],
    ['inside a window, ends included', () => ServerTime.getInTimeStatus('00:30', '0:30'), true],
    ['outside a window', () => ServerTime.getInTimeStatus('00:31', '23:59'), false],
    ['a window without sense', () => ServerTime.getInTimeStatus('', '23:59'), false],
  ])('%s', (_name, read, expected) => {
    expect(read()).toBe(expected);
  });
});

describe('texts', () => {
  // The largest unit of a clock text isn't wrapped: 360061.9 seconds are 100 hours, 1 minute and 1
  // second, the fraction dropped. Likewise 26 hours stay hours instead of turning into a day and 2
  // hours.
  it.each([
    ['a later time of today', () => ServerTime.getDateStatus(MONDAY + 9 * HOUR), '今天9:30'],
    ['yesterday', () => ServerTime.getDateStatus(MONDAY - HOUR), '昨天23:30'],
    ['an older day', () => ServerTime.getDateStatus(MONDAY - 2 * DAY), '12/30 0:30'],
    ['a week day', () => ServerTime.getOpenTimeWeekStr(MONDAY), '周一00:30'],
    ['many hours', () => ServerTime.toClockHMS(360_061.9), '100:01:01'],
    ['many minutes', () => ServerTime.toClockMS(6001), '100:01'],
    ['a day and hours', () => ServerTime.toClockDH(90_000), '1天1时'],
    ['hours and minutes', () => ServerTime.getUpdateTimeHMStr(26 * 3600 + 300), '26时5分'],
    ['minutes and seconds', () => ServerTime.getUpdateTimeHMStr(65), '1分5秒'],
  ])('%s', (_name, read, expected) => {
    expect(read()).toBe(expected);
  });

  // A year counts 360 days and a month 30, so 400 days are 1 year and 1 month, with 10 days
  // dropped. 59.5 seconds are cut to 59 in the first text but rounded up to a full minute in the
  // second. Times in the past count as 0.
  it.each([
    [400 * DAY, '1年1月', '1年1月'],
    [2 * DAY, '2天0时', '2天'],
    [2 * DAY + 1000, '2天0时', '2天'],
    [2 * DAY + HOUR, '2天1时', '2天1时'],
    [59_500, '0分59秒', '1分'],
    [-5000, '0分0秒', '0秒'],
  ])('%i ms left are %s, rounded %s', (left, text, rounded) => {
    expect(ServerTime.distServerTimeStr(MONDAY + left)).toBe(text);
    expect(ServerTime.upTimeShow(MONDAY + left)).toBe(rounded);
  });

  // Only whole units count, so 3.5 days give 3. With `future` set, a time 5 seconds past becomes 0
  // seconds ahead.
  it.each([
    [-3.5 * DAY, false, '3天前'],
    [5 * 60_000, false, '5分后'],
    [-5000, true, '0秒后'],
  ])('%i ms away is %s', (distance, future, text) => {
    expect(ServerTime.getDistNowTimeStr(MONDAY + distance, future)).toBe(text);
  });
});

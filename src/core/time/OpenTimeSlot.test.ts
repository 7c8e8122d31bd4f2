/*
 * Checks which slot is picked from a table text and how its start is worded, at moments in the
 * first week of January 2024. A slot's times and state are fixed while it is parsed, so each case
 * sets the server clock first and parses afterwards. The weekly challenge and the countdown read
 * the same static clock.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import { SysId } from '../../defs/SysId';
import { usePlatform } from '../../engine';
import { provide } from '../data/registry/helpers';
import { fillLang, fillTables } from '../data/testing';
import { OpenTimeSlot, SlotState } from './OpenTimeSlot';
import { ServerTime } from './ServerTime';

const DAYS = ['一', '二', '三', '四', '五', '六', '日'];
const WINDOW = '20:00_21:00';

beforeAll(() => {
  // A device clock that stands still keeps the server time exactly where `SetServerTime` put it.
  usePlatform({ wallTime: () => 0 });
  const opens = DAYS.map((day, index) => `zhou${index + 1}_open=周${day}{0}开启`);
  fillLang({ common: ['tday_open=今天{0}开启', 'tomday_open=明天{0}开启', 'tday=今天', ...opens] });
  // Puts the weekly challenge on day 3, Wednesday, in the window from 20:00 to 21:00.
  fillTables({ const: ['id args', `1079 3,${WINDOW}`] });
});

/** January 2024 began on a Monday. */
const time = (day: number, clock: string) => Date.parse(`2024-01-0${day}T${clock}:00+08:00`);

/** The slot shown on a week day at a time. */
function slotAt(text: string, day: number, clock: string, sysId = 0): OpenTimeSlot {
  ServerTime.SetServerTime(time(day, clock));
  const list: OpenTimeSlot[] = [];
  OpenTimeSlot.parseMoreSlot(text, list, 'para', sysId);
  return OpenTimeSlot.getSlot(list)!;
}

describe('the slot to show', () => {
  // An end is exclusive: at 09:00 the window 08:00_09:00 is over and the next one counts. Slots
  // are sorted by begin, so 08:00 comes up for tomorrow although it is written second. On Friday
  // no listed day is left after 5, so the text wraps to the first, Monday.
  it.each([
    ['before', WINDOW, 1, '19:59', SlotState.unbigin, '今天20:00开启'],
    ['the second window of a day', `08:00_09:00,${WINDOW}`, 1, '09:00', SlotState.unbigin, '今天20:00开启'],
    ['after the last one', `${WINDOW},08:00_09:00`, 1, '21:00', SlotState.end, '明天08:00开启'],
    ['another week day', `1,3,5|${WINDOW}`, 2, '10:00', SlotState.end, '周三20:00开启'],
    ['its week day', `1,3,5|${WINDOW}`, 3, '10:00', SlotState.unbigin, '今天20:00开启'],
    ['after the last week day', `1,3,5|${WINDOW}`, 5, '22:00', SlotState.end, '周一20:00开启'],
  ])('%s', (_name, text, day, clock, state, shown) => {
    const slot = slotAt(text, day, clock);
    expect([slot.tsArrive, slot.getBeginShow(1), slot.para]).toEqual([state, shown, 'para']);
  });

  it('runs from its begin to before its end', () => {
    expect(slotAt(WINDOW, 1, '20:00').tsArrive).toBe(SlotState.inprog);
    // A faction boss window has a field in front, so its begin is read as the second field from
    // the end.
    expect(slotAt(`x_${WINDOW}`, 1, '20:59', SysId.FACTION_BOSS).tsArrive).toBe(SlotState.inprog);
  });

  it('is none for an empty list', () => {
    expect(OpenTimeSlot.getSlot([])).toBeUndefined();
  });

  // The slots fall on days 1, 2, 5 and 6, each moved to its next occurrence. On Saturday at 13:30
  // that day's slot has ended and moves 7 days on, so Monday, 2 days ahead, comes first.
  it.each([
    [1, '21:30', '周二20:00开启'],
    [2, '10:00', '今天20:00开启'],
    [3, '10:00', '周五12:00开启'],
    [6, '13:30', '周一20:00开启'],
  ])('of the peak arena on day %i at %s', (day, clock, shown) => {
    // The peak arena takes its text from here, which is why `slotAt` gets an empty one.
    const system = { getOpenTime: () => '1_2,5_6|20:00_21:00,12:00_13:00' };
    provide('SysOpenMng', { gInst: () => system } as never);
    expect(slotAt('', day, clock, SysId.PEAKARENA).getBeginShow(1)).toBe(shown);
  });
});

// Outside its day, and once its window has ended, the time given is the midnight at which the next
// Wednesday starts, not 20:00.
it.each([
  ['the day before', 2, '10:00', 1, time(3, '00:00')],
  ['its day, before', 3, '10:00', 1, time(3, '20:00')],
  ['running', 3, '20:30', 0, time(3, '21:00')],
  ['its day, after', 3, '21:00', 1, time(3, '00:00') + 7 * ServerTime.getOneDayMs()],
])('weekly challenge: %s', (_name, day, clock, state, next) => {
  ServerTime.SetServerTime(time(day, clock));
  expect(OpenTimeSlot.yongChg()).toEqual([state, next]);
});

it('counts down to zero', () => {
  ServerTime.SetServerTime(time(1, '10:00'));
  // Given in seconds, which `changeTime` scales up. Hours aren't wrapped into days, so 25 stays
  // 25.
  expect(OpenTimeSlot.getDistServerTimeHMS(time(2, '11:01') / 1000)).toBe('25:01:00');
  expect(OpenTimeSlot.getDistServerTimeHMS(time(1, '09:00'))).toBe('00:00:00');
});

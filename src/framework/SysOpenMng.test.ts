/*
 * Checks opening, refusal, time windows and red dots of game systems against small tables filled
 * in before each test. Level 30 and server day 7 are the defaults, which system 5 just meets;
 * tests lower them to provoke a refusal. The openers are mocks, so their calls show what was
 * opened and which tip the player saw.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../core/data/PBrole';
import { UIOpen } from '../core/data/registry/openers';
import { fillLang, fillTables } from '../core/data/testing';
import { NetSocket } from '../core/net/NetSocket';
import { ServerTime } from '../core/time/ServerTime';
import { RedTipMng } from './RedTipMng';
import { SysOpenMng } from './SysOpenMng';
import '../core/data/PBrole';

const systems = SysOpenMng.gInst();
const opened = vi.fn();
const flown = vi.fn();
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);

/**
 * Cells are parted by single spaces, so a double space leaves a column empty. Row 10001 thus has
 * no `func` and names 5 as its `parent`.
 */
const head = 'id func lv openServerDay testj time kaifxshd jinriscxs parentId parent systemRed';

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  fillTables({
    open: [head, '5 BagShow 30 7   1 0 0', '6 Missing 0 0   0 0 5', '7 BagShow 0 0  6,7|20:00_21:00 0 1 0'],
    openchild: [head, '10001  0 0   0 0  5'],
    shopbiaoq: ['id gnkf systemRed', '1 88 5,9'],
  });
  fillLang({
    common: [
      'openlv={0}级开启',
      'dayOpen={0}天后开启',
      'time_week={0}开放',
      'time_period=时间段{0}开放',
      'zhou6=周六',
      'zhou7=周日',
    ],
  });
  Object.assign(UIOpen, { BagShow: opened, FlyWordShow: flown });
  vi.spyOn(PBrole, 'getLV').mockReturnValue(30);
  vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(7);
  RedTipMng.clearData();
});

describe('OpenSys', () => {
  it('opens with the argument, and a child by the opener of its parent with its own id', () => {
    systems.OpenSys(5, 'page');
    // Has no opener of its own, so it uses that of system 5 and passes 10001 instead of `'page'`.
    systems.OpenSys(10001, 'page');
    expect(opened.mock.calls).toEqual([['page'], [10001]]);
  });

  it.each([
    { level: 29, day: 5, tip: '30级开启' },
    { level: 30, day: 5, tip: '2天后开启' },
  ])('tells the first rule that fails: $tip', ({ level, day, tip }) => {
    // At level 29 the day rule fails too but isn't told. At level 30 on day 5, two days are
    // missing to day 7.
    vi.spyOn(PBrole, 'getLV').mockReturnValue(level);
    vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(day);
    systems.OpenSys(5);
    expect([opened.mock.calls, flown.mock.calls]).toEqual([[], [[tip]]]);
  });

  it('tells the server once that a new system was entered', () => {
    RedTipMng.initEnterRedInfo([], []);
    expect(RedTipMng.getRedStatus(5)).toBe(true);
    systems.OpenSys(5);
    // The dot went out with the first entry, so this one sends nothing.
    systems.OpenSys(5);
    expect(sent.mock.calls).toEqual([[1038, { openId: 5 }]]);
    expect(RedTipMng.getRedStatus(5)).toBe(false);
  });

  it('lets a system call once a day, also when the player stays over midnight', () => {
    RedTipMng.initEnterRedInfo([5, 7], [7]);
    expect(RedTipMng.getRedStatus(7)).toBe(false);
    // Only system 7 calls again; system 5 stays entered.
    RedTipMng.newDay();
    expect([5, 7].map(RedTipMng.getRedStatus)).toEqual([false, true]);
  });
});

it('finds the systems below one: children, followers and shop tabs', () => {
  // 10001 and 6 name 5 as their parent, and the shop row lists it in `5,9` and leads to 88.
  expect(systems.getChildOpenId(5)).toEqual([10001, 6, 88]);
});

describe('time windows', () => {
  it.each([
    ['2026-12-26T20:30:00+08:00', true, undefined],
    ['2026-12-26T21:01:00+08:00', false, '时间段20:00-21:00开放'],
    ['2026-12-28T20:30:00+08:00', false, '周六、周日开放'],
  ])('%s → %s', (date, admitted, tip) => {
    // The first two times fall on a Saturday, inside and after the period. The last is a Monday:
    // the hour fits, but the weekday is tested first and gives the tip.
    ServerTime.SetServerTime(Date.parse(date));
    expect(systems.getSysOpenWeekTimeStatus(7, true)).toBe(admitted);
    expect(flown.mock.calls[0]?.[0]).toBe(tip);
  });
});

describe('red dots', () => {
  it('show only for open systems', () => {
    RedTipMng.setRedStatu(5, 3);
    vi.spyOn(PBrole, 'getLV').mockReturnValue(29);
    expect(RedTipMng.getRedStatus(5)).toBe(false);
    // The stored count outlived the lower level, so the dot returns without being set again.
    vi.spyOn(PBrole, 'getLV').mockReturnValue(30);
    expect(RedTipMng.getRedStatus(5)).toBe(true);
  });
});

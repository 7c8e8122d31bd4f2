/*
 * Checks the list of timed activities in ActivityHelp and the sign-in rules of SignInHelp against
 * small tables and a fixed server time. beforeEach sets up tables, texts, stubs and ActivityHelp's
 * data again but doesn't clear PBsignin, so the sign-in tests first hand it the messages they need
 * by calling its handlers directly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { PBroleSys } from '../../../login/PBroleSys';
import { create } from '../../../proto';
import { ActivityHelp } from '../../../state/welfare/ActivityHelp';
import { PBsignin } from './PBsignin';
import { RewardState, SignInHelp } from './SignInHelp';

const NOW = 1_800_000_000;
/**
 * Systems that the stubbed checkOpenSys reports as closed. It is read at each call, so a test can
 * close a system halfway through.
 */
const closed = new Set<number>();
/**
 * The time left is in seconds from NOW; a negative one makes an activity that is already over.
 */
const activity = (id: number, left: number, startTime = NOW - 10) =>
  create('ActivityInfo', { id, startTime, endTime: NOW + left });
const shown = () => ActivityHelp.getXianShiActList().map(({ id, endTime }) => [id, endTime - NOW]);

beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  ServerTime.SetServerTime(NOW * 1000);
  // The first string of a table names its columns, the others are rows. Activities 101 and 102
  // name 100 as their parent in zhuhuodid.
  fillTables({
    activity: ['id jumpSys zhuhuodid', '5 50 0', '6 50 0', '100 0 0', '101 51 100', '102 52 100'],
    qdjiangli: ['id day jiangli', '1 一 a_1_1,a_1_2', '2 二 b_1_1', '3 三 c_1_1'],
    qdgezi: ['id days', '2 28'],
    qdyueleiji: ['id jiangli', '1 3|a_1_1,7|b_1_1'],
    qdchangqi: ['id tianshu jiangli', '1 7 a_1_1', '2 30 b_1_1'],
    qdxiaohao: ['id pay', '1 105_0_25'],
  });
  fillLang({
    activity: ['time_0=未', 'time_1=后', 'time_2=完'],
    common: ['timedes4={0}时{1}分', 'timedes5={0}分{1}秒'],
  });
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockImplementation((id) => !closed.has(id));
  stub(PBroleSys, { getDynIcon: () => null });
  // One merge selects the second variant of a day's reward. Day 1 has one, a_1_2, while day 2
  // falls back to its only one, b_1_1.
  stub(PBrole, { getHeFuNum: () => 1 });
  ActivityHelp.clearData();
  closed.clear();
});

// One activity or none leaves the rest in place, so 7 joins 5 and 6. Two at once drop all three.
test('a longer list replaces what was known, a single activity is added', () => {
  ActivityHelp.updateXianShiAct([activity(5, 60), activity(6, 90)]);
  ActivityHelp.updateXianShiAct([activity(7, 60)]);
  ActivityHelp.updateXianShiAct([]);
  expect([...ActivityHelp.xianShiActDict.keys()]).toEqual([5, 6, 7]);
  ActivityHelp.updateXianShiAct([activity(8, 60), activity(9, 60)]);
  expect([...ActivityHelp.xianShiActDict.keys()]).toEqual([8, 9]);
});

// Activities 5 and 6 both belong to system 50. The text follows 5, which ended five seconds ago,
// until it is dropped; then 6 has 90 seconds left. System 7 has no activity and counts as over.
test('the first activity of a system tells its time, until it is dropped', () => {
  ActivityHelp.updateXianShiAct([activity(6, 90), activity(5, -5)]);
  expect(ActivityHelp.getActTimeStr(50)).toBe('完');
  ActivityHelp.deleteDynAllTimeO();
  expect([ActivityHelp.getActTimeStr(50), ActivityHelp.getActTimeStr(7)]).toEqual(['1分30秒后', '完']);
  expect([50, 7].map((system) => ActivityHelp.isOver(ActivityHelp.closingTime(system)))).toEqual([false, true]);
});

// The parent's own 60 seconds give way to the 70 of its longest child. With system 52 closed only
// 101 counts, which leaves 50, and the parent is shown although it was deleted.
test('activities with a common parent show as that one, until the last of them ends', () => {
  ActivityHelp.updateXianShiAct([activity(101, 50), activity(102, 70), activity(100, 60)]);
  expect(shown()).toEqual([[100, 70]]);
  expect(ActivityHelp.xianShiActDict.get(100)?.endTime).toBe(NOW + 70);
  ActivityHelp.deleteXianShiAct(100);
  closed.add(52);
  expect(shown()).toEqual([[100, 50]]);
});

test('the calendar knows each day, and merged servers give more', () => {
  const days = [{ day: 1, state: 1 }].map((day) => create('QianDaoDay', day));
  PBsignin.NDGC_5171(
    create('GC_5171', { days, curMonthId: 2, curDay: 2, monthCnt: 5, historyCnt: 40, monthRewardConfId: 1 }),
  );
  // Row 2 of qdgezi gives 28 days. Day 1 was signed once, day 2 is today and has no entry, so it
  // counts 0, and day 3 is still to come.
  const month = SignInHelp.setForArrayNew();
  expect([month.length, ...month.slice(0, 3).map(({ getCnt, reward }) => [getCnt, reward])]).toEqual([
    28,
    [1, 'a_1_2'],
    [0, 'b_1_1'],
    [-1, 'c_1_1'],
  ]);
  // This marks the tier of 3 days as received; 5 signed days don't reach the one of 7.
  PBsignin.NDGC_5176(create('GC_5176', { day: 3 }));
  expect(SignInHelp.setLeijiArray().map(({ state }) => state)).toEqual([RewardState.received, RewardState.open]);
  expect([SignInHelp.ShengYubyday(), SignInHelp.historyCanGet()]).toEqual([0, true]);
  // The 40 days in all are enough for both rows, 7 and 30, so something waits until both are
  // claimed.
  for (const id of [1, 2]) PBsignin.NDGC_5175(create('GC_5175', { id }));
  expect([SignInHelp.ShengYubyday(), SignInHelp.historyCanGet()]).toEqual([-1, false]);
});

test('missed days cost half, rounded up, in the month in which the server opened', () => {
  const price = (openMonth: number, discountCnt: number) => {
    PBsignin.NDGC_5171(create('GC_5171', { openMonth, discountCnt }));
    return SignInHelp.getBuqianPrice();
  };
  // Half of 25 is 12.5, which becomes 13. The full 25 is paid when no discount is left or it isn't
  // the opening month.
  expect([price(1, 2), price(1, 0), price(0, 2)]).toEqual([13, 25, 25]);
});

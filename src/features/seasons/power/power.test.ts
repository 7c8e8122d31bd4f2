/*
 * Checks the stores for a power's offices and goals, and the choice of rewards for a member,
 * against small tables made up here. Answers are built with `create` and handed straight to the
 * `NDGC_` methods. The tests share the stores, so these are cleared and the role is set anew
 * before each one.
 */
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillTables } from '../../../core/data/testing';
import { create } from '../../../proto';
import { PBsaiji2guanzhi } from '../../../state/season/PBsaiji2guanzhi';
import { GoalState, PBsaiji2mubiao } from '../../../state/season/PBsaiji2mubiao';
import { Bestowal } from './Bestowal';

const OWN = '7';

beforeAll(() => {
  fillTables({
    s2_position: ['id lv zhiweilx haozl', '11 1 1 1', '12 1 2 0', '41 4 1 1', '42 4 2 0', '81 8 1 1'],
    s2jianghuconst: ['id args', '75 0_1,1_5,2_2'],
    forcetask: ['id force day num', '101 1 1 2', '102 1 3 4', '103 1 6 6', '201 2 1 2'],
  });
});

beforeEach(() => {
  PBrole.rBInfo = create('GC_1001', { rid: OWN, powerInfo: { myPowerId: 1, powerLv: 5 } });
  PBsaiji2guanzhi.clear();
  PBsaiji2mubiao.clear();
});

// Offices come in sets by level, here from 1, 4 and 8. The highest set not above the power's level
// counts, so 7 still gives 41 and 42; level 0 lies under all sets and gets the first.
it.each([
  [0, [11, 12]],
  [3, [11, 12]],
  [4, [41, 42]],
  [7, [41, 42]],
  [20, [81]],
])('has at power level %i the offices %j', (powerLv, offices) => {
  PBrole.rBInfo!.powerInfo!.powerLv = powerLv;
  PBsaiji2guanzhi.NDGC_5801(create('GC_5801', {}));
  expect(PBsaiji2guanzhi.forcePost.map(({ postId }) => postId)).toEqual(offices);
});

it('knows open offices from locked ones, and the own office', () => {
  const forcePost = [create('ForcePost', { postId: 42, roleId: OWN }), create('ForcePost', { postId: 41 })];
  PBsaiji2guanzhi.NDGC_5801(create('GC_5801', { forcePost }));
  expect([PBsaiji2guanzhi.hasOpenList, PBsaiji2guanzhi.isMengzhu()]).toEqual([[42, 41], false]);
  expect(PBrole.getMyPowerOfficeId()).toBe(42);
  forcePost[1]!.roleId = OWN;
  PBsaiji2guanzhi.NDGC_5801(create('GC_5801', { forcePost: [forcePost[1]!] }));
  expect(PBsaiji2guanzhi.isMengzhu()).toBe(true);
});

// The goal shown is the first that is not claimed, even if the answer has no state for it, as with
// 102 in the last case. Goal 103 has day 6 and today is day 2, which leaves 4.
it.each([
  [[GoalState.claimed, GoalState.ready, GoalState.locked], 102],
  [[GoalState.claimed, GoalState.claimed, GoalState.open], 103],
  [[GoalState.claimed], 102],
])('with goals in the states %j shows %i', (states, shown) => {
  const targetInfos = states.map((state, index) => create('ForceTargetInfo', { id: 101 + index, state }));
  PBsaiji2mubiao.NDGC_5766(create('GC_5766', { targetInfos, nowDay: 2 }));
  expect(PBsaiji2mubiao.showForceId()).toBe(shown);
  expect(PBsaiji2mubiao.daysTo(103)).toBe(4);
});

// Office 42 allows two kinds a day: 106_0 from today counts as one and 105_0 as the second, so
// 111_5 is refused until 105_0 is dropped with the amount 0. Choosing 9 after 3 replaces the
// amount.
it('counts what was got today and what is chosen against the limit of the office', () => {
  const bestowal = new Bestowal(() => {});
  expect(bestowal.choose('105_0', 3)).toBe(true);
  expect(bestowal.items).toEqual([]);
  bestowal.chooseMember(create('AwardPlayer', { rid: '8', pos: 42, todayAward: '106_0_50' }));
  expect([bestowal.isGiven('106_0'), bestowal.isGiven('105_0')]).toEqual([true, false]);
  expect(bestowal.choose('105_0', 3)).toBe(true);
  expect(bestowal.choose('111_5', 1)).toBe(false);
  expect(bestowal.choose('105_0', 9)).toBe(true);
  expect(bestowal.items).toEqual(['105_0_9']);
  bestowal.choose('105_0', 0);
  expect(bestowal.choose('111_5', 1)).toBe(true);
  bestowal.chooseMember(create('AwardPlayer', { rid: '9' }));
  expect(bestowal.items).toEqual([]);
});

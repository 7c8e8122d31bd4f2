/*
 * Checks the rules behind the recharge offers without opening a page: the product list, first
 * charge, month and permanent cards, growth funds, daily offers and privileges. Small tables and a
 * fixed clock, role level and server day give each test a known start. The tests then hand server
 * messages straight to the stores and read the outcome through the helpers. Stores are shared by
 * the whole file, so they are cleared before each test, and the steps inside a test build on one
 * another.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillTables } from '../../../core/data/testing';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { ServerTime } from '../../../core/time/ServerTime';
import { create } from '../../../proto';
import { PBprivilege } from '../../../state/recharge/PBprivilege';
import { PrivilegeHelp } from '../../../state/recharge/PrivilegeHelp';
import { MonthCardHelp } from './cards/MonthCardHelp';
import { PBmonthcard } from './cards/PBmonthcard';
import { PByongjiu } from './cards/PByongjiu';
import { MeiRiTeHuiHelp } from './daily/MeiRiTeHuiHelp';
import { PBmeiritehui } from './daily/PBmeiritehui';
import { PBshouchong } from './firstCharge/PBshouchong';
import { ChengZJJHelp } from './fund/ChengZJJHelp';
import { PBchengzjj } from './fund/PBchengzjj';
import { listedProducts } from './list/RechargeView';

/**
 * In seconds, like the times in the messages; the mocked clock multiplies it by 1000.
 */
const NOW = 1_800_000_000;
const DAY = 86_400;

beforeEach(() => {
  vi.spyOn(ServerTime, 'GetServerTime').mockReturnValue(NOW * 1000);
  vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(5);
  vi.spyOn(PBrole, 'getLV').mockReturnValue(15);
  for (const store of [PBmonthcard, PBmeiritehui, PBshouchong, PBchengzjj, PBprivilege]) store.clear();
  // The first string of a table names its columns, and the others are rows with values split by
  // spaces. Several expected results rest on the level of 15 and the server day of 5 set above.
  fillTables({
    chongzhi: ['id type yuanbao tishened eduid', '1 1 300 0 1', '2 1 60 0 1', '3 1 120 1 1', '9 0 5 0 1'],
    shouchong: ['id jine', '1 1', '2 2'],
    meiyuefl: ['id flbs', '30001 1', '30002 1', '30009 1'],
    chengzhangdl: [
      'id jijinlx czid tjz jl',
      '1 1 41 10 105_0_5,111_1_1',
      '2 1 41 15 105_0_7',
      '3 1 41 20 105_0_9',
      '4 2 42 12 105_0_1',
    ],
    meiritehui: ['id type limit recharge reward', '1 0 1 0 1|a', '2 1 2 50 1|b;4|c;8|d', '3 1 1 51 9|e', '7 2 1 52 '],
    jianghutq: ['id tequan canshu', '1 9,12 8,', '2 12,20 3,4'],
  });
});

afterEach(() => {
  vi.restoreAllMocks();
  // Restoring the mocks does not reach a plain flag, so it is put back by hand.
  VexGlobal.TISHEN_RECHANGE_TAG = false;
});

test('the list sells what its table lists; a build under review adds products and sorts them', () => {
  // Product 3 is held back by its tishened mark, and product 9 is not of the listed type.
  expect(listedProducts()).toEqual([1, 2]);
  VexGlobal.TISHEN_RECHANGE_TAG = true;
  // Sorted by yuanbao: 60, 120, 300. Product 9 stays out here too.
  expect(listedProducts()).toEqual([2, 3, 1]);
});

test('the first charge moves on when a reward is claimed, and stays at the last', () => {
  const paid = (...ids: number[]) =>
    PBshouchong.NDGC_5191(create('GC_5191', { rechargeInfo: ids.map((id) => ({ id, received: false })) }));
  const claim = (id: number) => PBshouchong.NDGC_5192(create('GC_5192', { id }));
  // The first claim comes before any payment and must not move the tier; only the claim after
  // paying leads from 1 to 2. No tier follows 2, so the last claim changes nothing.
  const steps = [() => claim(1), () => paid(1), () => claim(1), () => paid(2), () => claim(2)];
  const tiers = steps.map((step) => {
    step();
    return PBshouchong.getRechargeID();
  });
  expect(tiers).toEqual([1, 1, 2, 2, 2]);
});

test('a month card runs until its end and gives its award once a day', () => {
  // An award message that arrives before the card times must not light the red dot.
  PBmonthcard.NDGC_4312(create('GC_4312', { id: 30001 }));
  expect(MonthCardHelp.getallRed()).toBe(0);
  // The first card ends one second short of two days from now. The second ends at this very
  // moment, which already counts as over.
  PBmonthcard.NDGC_4311(create('GC_4311', { ordinaryTime: NOW + 2 * DAY - 1, superTime: NOW }));
  const states = () =>
    [30001, 30002, 30009].map(MonthCardHelp.getItemData).map(({ isBuy, receive }) => [isBuy, receive]);
  expect(states()).toEqual([
    [true, true],
    [false, false],
    [false, false],
  ]);
  // Only full days count, so two days less a second are 1, and a time in the past gives 0 instead
  // of a negative number.
  expect([MonthCardHelp.getShengYuDay(NOW + 2 * DAY - 1), MonthCardHelp.getShengYuDay(NOW - 5)]).toEqual([1, 0]);
  expect(MonthCardHelp.getallRed()).toBe(1);
  // The same message now uses up the award of the day: the card stays bought, but there is nothing
  // to receive.
  PBmonthcard.NDGC_4312(create('GC_4312', { id: 30001 }));
  expect([states()[0], MonthCardHelp.getallRed()]).toEqual([[true, false], 0]);
});

test('the permanent card counts for the role even before its page was opened', () => {
  PBrole.rBInfo = create('GC_1001', {});
  PByongjiu.NDGC_5973();
  // The flag on the role is set although the message of the page, msg_GC_5971, was never received.
  expect([PBrole.rBInfo.yongJiu, PByongjiu.msg_GC_5971]).toEqual([true, null]);
  // The role info is not among the stores cleared before each test.
  PBrole.rBInfo = null;
});

test('growth funds follow one another, and put first what can be claimed', () => {
  // Gives the fund chosen by default, its rows in display order and the row to scroll to. A
  // positive id can be claimed, a negative one cannot.
  const state = () => {
    const type = ChengZJJHelp.DefaultType();
    const rows = ChengZJJHelp.getAllData(type).sort((a, b) => a.sort - b.sort);
    return [type, rows.map(({ id, receive }) => (receive ? id : -id)), ChengZJJHelp.getscrollTo(rows)];
  };
  const fund = (activeCzIds: number[], receivedIds: number[]) =>
    PBchengzjj.NDGC_5251(create('GC_5251', { activeCzIds, receivedIds }));
  expect(state()).toEqual([1, [-1, -2, -3], 0]);
  fund([41], [1]);
  // Row 2 needs level 15, just reached, and comes first; row 3 needs 20; row 1 is claimed already
  // and sinks to the end.
  expect(state()).toEqual([1, [2, -3, -1], 0]);
  fund([41], [1, 2, 3]);
  // With the first fund fully claimed the second takes over. The level is enough for row 4, but
  // product 42 is not active.
  expect(state()).toEqual([2, [-4], 0]);
  fund([41, 42], [1, 2, 3, 4]);
  // No fund follows the second, so it stays the default even when all is claimed.
  expect(state()).toEqual([2, [-4], 0]);
  // Equal items are added up over the rows: 5 + 7 + 9 = 21 of item 105.
  expect(ChengZJJHelp.getAwardNumByType(1).map(({ type, num }) => [type, num])).toEqual([
    [105, 21],
    [111, 1],
  ]);
});

test('the offers of the day know their items, their place and the bundle', () => {
  const deals = () =>
    MeiRiTeHuiHelp.getItemDatas().map(({ id, leftCnt, buyState, sort }) => [id, leftCnt, buyState, sort]);
  const update = (...infos: { id: number; leftCnt: number; buyState: number }[]) =>
    PBmeiritehui.NDGC_5261(create('GC_5261', { infos }));
  // A reward applies from its day onwards until a later one replaces it. On day 5 the second offer
  // has passed 4 but not 8 and gives c, and the third starts only on day 9.
  expect([1, 2, 3].map(MeiRiTeHuiHelp.getItmeRewad)).toEqual(['a', 'c', '']);
  // Before any message the count left comes from the limit column. Row 7 is the bundle and is not
  // listed among the deals.
  expect(deals()).toEqual([
    [1, 1, 0, 1],
    [2, 2, 0, 2],
    [3, 1, 0, 3],
  ]);
  update({ id: 1, leftCnt: 0, buyState: 3 }, { id: 7, leftCnt: 1, buyState: 2 });
  // A deal in state 3 gets 1000 added to its place and so moves behind the open ones.
  expect([deals()[0], MeiRiTeHuiHelp.canAllBuy(), MeiRiTeHuiHelp.getallRed()]).toEqual([[1, 0, 3, 1001], true, 0]);
  update({ id: 7, leftCnt: 0, buyState: 3 });
  expect(MeiRiTeHuiHelp.isCanGetAllRew()).toBe(false);
  // One deal in state 1 is enough to offer the common claim and to count for the red dot.
  update({ id: 2, leftCnt: 0, buyState: 1 });
  expect([MeiRiTeHuiHelp.isCanGetAllRew(), MeiRiTeHuiHelp.getallRed()]).toEqual([true, 1]);
});

test('privileges come with their bags and go when the server lists them no more', () => {
  const tell = (status: string) => PBprivilege.NDGC_1630(create('GC_1630', { status }));
  const active = () => [9, 12, 20, 99].map(PrivilegeHelp.isActivePrivilege);
  // The parts are the bag, its state and its end, here 100 seconds from now.
  tell('2_1_1800000100');
  // Privilege 12 belongs to the first bag that has it.
  expect([active(), PBprivilege.getParams(2), PBprivilege.getParams(1)]).toEqual([
    [false, false, true, false],
    1800000100,
    0,
  ]);
  // Claiming the award does not end the privileges of the bag.
  PBprivilege.NDGC_1631(create('GC_1631', { id: 2 }));
  expect(active()).toEqual([false, false, true, false]);
  // An empty list takes every privilege away, though the end of bag 2 still lies ahead.
  tell('');
  expect(active()).toEqual([false, false, false, false]);
  // Parameters come from the table, whether active or not, and pair with the privileges by
  // position. Privilege 12 is looked up in bag 1, where its value is blank, and not in bag 2,
  // which has 3 for it.
  expect([9, 12, 20, 99].map(PrivilegeHelp.getPrivilegeParamStr)).toEqual(['8', '', '4', '']);
});

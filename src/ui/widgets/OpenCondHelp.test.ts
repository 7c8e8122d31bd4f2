/*
 * Checks the unlock conditions with their reasons, the replay speed, and the summing and writing
 * of attributes. Small tables and language texts are filled in before each test, and fame level
 * and season are stubbed at 2 and 1, so the expected results follow from the values written here.
 * Campaign progress is what varies between cases, through setProgress.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { provide } from '../../core/data/registry/helpers';
import { addOpeners } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { PBmingwang } from '../../state/role/PBmingwang';
import { AttrSum } from './AttrSum';
import { OpenCondHelp } from './OpenCondHelp';

/**
 * Catches the reasons that checkOpen speaks, so a test can read both their text and their number.
 */
const FlyWordShow = vi.fn();
/**
 * With null the whole message is absent, which is another case than progress 0: a stage condition
 * is then met.
 */
const setProgress = (pass: number | null) =>
  provide('PBfuben', { msg_GC_3741: pass === null ? null : { pass } } as never);

beforeEach(() => {
  vi.clearAllMocks();
  addOpeners({ FlyWordShow });
  stub(PBmingwang, { currLV: 2 });
  stub(PBrole, { getSaiJi: () => 1 });
  // The first string of a table names its columns and the others are rows. Stage 1005 lies in
  // chapter 4, which is why its reason speaks of 4 and not of 1005.
  fillTables({
    trunk_event: ['id chapter', '1005 4'],
    mingwang: ['id name', '3 初有口碑'],
    const: ['id args', '45 20,50'],
    attrdefine: ['id name sjlx', '202 气血 0', '203 攻击 1', '210 闪避 100', '211 暴击 10000'],
  });
  fillLang({
    fuben: ['tgzxfbdjz=通关副本第{0}幕'],
    tip: ['xytjch=需名望达到{0}'],
    saiji: ['saijiopen=赛季{0}开启！'],
    common: ['numberW=万'],
  });
});

describe('conditions', () => {
  // Progress matters for kind 1 alone; the rows of kinds 2 and 3 are decided by the stubbed level
  // 2 and season 1.
  it.each([
    ['1_1005', null, true, ''],
    ['1_1005', 1005, true, ''],
    ['1_1005', 1004, false, '通关副本第4幕'],
    ['2_3', 0, false, '需名望达到初有口碑'],
    ['3_1', 0, true, ''],
    ['3_2', 0, false, '赛季2开启！'],
  ])('%s with progress %s', (condition, pass, isMet, reason) => {
    setProgress(pass);
    expect(OpenCondHelp.checkOpen(condition, false)).toBe(isMet);
    expect(FlyWordShow).not.toHaveBeenCalled();
    // Relies on the default of showReason, which is to speak; the call before it had to stay
    // silent.
    OpenCondHelp.checkOpen(condition);
    expect(FlyWordShow.mock.calls).toEqual(isMet ? [] : [[reason]]);
  });

  // The steps are 20 and 50: 19 reaches neither, 20 counts as reached, and 60 is past both and
  // gives speed 3.
  it.each([
    [null, 1],
    [19, 1],
    [20, 2],
    [60, 3],
  ])('progress %s allows speed %i', (pass, rate) => {
    setProgress(pass);
    expect(OpenCondHelp.getBattleRate()).toBe(rate);
  });
});

describe('attributes', () => {
  it('adds up lists, in the order of the ids', () => {
    const sum = new AttrSum();
    sum.parseOrAdd('203_50,202_100');
    sum.parseOrAdd('202_20');
    expect(sum.getListData().map((attr) => [attr.getName(), attr.attrValue])).toEqual([
      ['气血', 120],
      ['攻击', 50],
    ]);
  });

  // The last column of attrdefine sets the scale: 15 of 100 is 15%, 250 of 10000 is 2.5%. The
  // plain form drops the sign for 210 but not for 211. Large numbers are cut, not rounded: 1234567
  // is 123.4567万 and shows 123.4万.
  it.each([
    ['210_15', '15%', '15'],
    ['211_250', '2.5%', '2.5%'],
    ['211_1234', '12.34%', '12.34%'],
    ['203_1234567', '123.4万', '123.4万'],
  ])('writes %s', (entry, shown, plain) => {
    const sum = new AttrSum();
    sum.parseOrAdd(entry);
    const [attr] = sum.getListData();
    expect([attr!.valueShow(), attr!.valueShow(true)]).toEqual([shown, plain]);
  });
});

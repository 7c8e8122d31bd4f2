/*
 * Checks the rules of alchemy and the store against small made-up tables and a stubbed bag.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables, stub } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import { canBuyMaxNum, getHeChengIndex, getStageItemList, getTabList, materialsOf, outcomesOf } from './LianDanHelp';
import { PBliandan } from './PBliandan';

const [HERB, COAL] = [1, 2];
const owned = new Map<number, number>();

// Recipe 1 can be paid with 5 herbs, or with 2 herbs and 1 coal, and brings pills 8, 9 and 10.
fillTables({
  drug: [
    'id lv Unlock quality sort drug ratio',
    `1 1 1 3 1 111_${HERB}_5;111_${HERB}_2,111_${COAL}_1 8_70,9_20,10_10;8_100`,
    `2 1 1 4 1 111_${HERB}_9 11_100`,
    `3 2 3 4 1 111_${COAL}_1 12_100`,
  ],
  drugbranch: ['id number', '8 1', '9 1', '10 1', '11 2', '12 3'],
  drugdoc: ['id lv exp promote', '1 1 0', '2 1 20 4_10', '3 2 40'],
  item: ['id name quality', '8 小 2', '9 中 4', '10 大 5'],
});
stub(PBbag, { getNumById: (id: number) => owned.get(id) ?? 0 });
for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

// The store and the map are shared by all tests, so what one leaves behind would change the next.
beforeEach(() => {
  PBliandan.clear();
  owned.clear();
});

it('counts the pills that the bag can pay, and finds the option that it can', () => {
  const counts = () => [...materialsOf(1).map(canBuyMaxNum), getHeChengIndex(1)];
  expect(counts()).toEqual([0, 0, 0]);
  owned.set(HERB, 4).set(COAL, 9);
  // Four herbs are too few for 5, but make two pills at 2 each, so option 1 is found.
  expect(counts()).toEqual([0, 2, 1]);
  owned.set(HERB, 99_999).set(COAL, 99_999);
  expect(counts()).toEqual([999, 999, 0]);
});

it('shows the most useful recipe first, and locks the stages above the grade', () => {
  const order = () => getStageItemList().map(({ id }) => id);
  owned.set(HERB, 5).set(COAL, 5);
  // Recipe 3 could be paid but is locked at grade 1, so it comes last, even behind recipe 2, which
  // lacks herbs.
  expect(order()).toEqual([1, 2, 3]);
  expect(getTabList()).toEqual([
    { jie: 1, luck: false, red: true },
    { jie: 2, luck: true, red: false },
  ]);
  PBliandan.NDGC_4491(create('GC_4491', { lv: 3 }));
  expect(order()).toEqual([3, 1, 2]);
});

it('lets the first outcomes pay for what the grade adds to good pills', () => {
  const percents = () => outcomesOf(1, 0).map(({ percent }) => percent);
  expect(percents()).toEqual([70, 20, 10]);
  PBliandan.NDGC_4491(create('GC_4491', { lv: 2 }));
  // Grade 2 adds 10 to quality 4, which is pill 9. It goes from 20 to 30, the first pill pays with
  // 70 - 10, and the sum stays 100.
  expect(percents()).toEqual([60, 30, 10]);
});

it('follows a batch, even when its message comes first', () => {
  PBliandan.NDGC_4492({ id: 1, num: 5, endTime: 60, index: 1 });
  // No 4491 came before, so the grade is still the 0 of an empty message.
  expect(PBliandan.info).toMatchObject({ id: 1, num: 5, endTime: 60, lv: 0 });
  PBliandan.NDGC_4493({ lv: 2, exp: 7 });
  expect(PBliandan.info).toMatchObject({ id: 0, num: 0, endTime: 0, lv: 2, exp: 7 });
});

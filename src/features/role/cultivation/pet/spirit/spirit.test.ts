/*
 * Feeds small tables and server messages into PBpet and reads the spirit helpers back, so the
 * rules for levels, slots and attributes are checked without a window. The helpers take no pet, so
 * a test must call `keep` before it reads anything. `fruits` is what the stubbed bag answers for
 * every item, and it returns to 1 before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { fillTables, stub } from '../../../../../core/data/testing';
import { create, type PetVo } from '../../../../../proto';
import { PBbag } from '../../../../../state/bag/PBbag';
import { PBpet } from '../../../../../state/cultivation/PBpet';
import {
  calIsJiHuo,
  calIsLingzhiOpen,
  calIsUnLockC,
  calKongIsFinish,
  getAttrValues,
  getJieIdData,
  showRed,
} from './PetLingZhiHelp';

let fruits = 0;

fillTables({
  cwgnosis: ['id Unlock exercise', '1 3 11_12', '2 5 21'],
  cwexercise: ['id node premise last attribute', '11 111_112 0 0 203_5', '12 121 11 1 203_7', '21 211 0 1 203_9'],
  cwnode: ['id consume attribute', ...[111, 112, 121, 211].map((node) => `${node} 111_1_1 202_${node}`)],
  cwbase: ['id base', '1 202_1000'],
  cwculture: ['id lv num', '1 0 10'],
  cwjj: ['id ex', '0 10', '1 10'],
});
stub(PBbag, { getNumById: () => fruits });
for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});

function keep(fields: Partial<PetVo>): void {
  PBpet.UPDATE_4100(create('GC_4100', { unlock: true, petMap: [create('PetVo', { id: 1, ...fields })] }));
}

beforeEach(() => {
  fruits = 1;
});

it('opens levels by the stage of the pet', () => {
  keep({ step: 2 });
  expect([calIsLingzhiOpen(), showRed(), getJieIdData()]).toEqual([{ boo: false, openId: 0, unlock: 3 }, false, []]);
  keep({ step: 5, gnosis: 1 });
  expect([calIsLingzhiOpen(), getJieIdData()]).toEqual([{ boo: true, openId: 2, unlock: 5 }, [1, 2]]);
  // No row follows level 2, so nothing is left to open: `unlock` falls to 0, and even stage 9
  // gives no red dot.
  keep({ step: 9, gnosis: 2 });
  expect([calIsLingzhiOpen(), showRed()]).toEqual([{ boo: false, openId: 2, unlock: 0 }, false]);
});

it('opens a slot when the one before is full, and the level when the last ones are', () => {
  const state = () => [calKongIsFinish(11), calIsUnLockC(12), calIsJiHuo()];
  keep({ step: 3, gnosisInfo: [{ pos: 11, node: 111 }] });
  // Slot 11 runs from node 111 to 112, so at 111 it is unfinished and slot 12, whose premise is
  // 11, stays shut.
  expect(state()).toEqual([false, false, false]);
  PBpet.NDGC_4051({ id: 1, gnosisInfo: { pos: 11, node: 112 } });
  expect(state()).toEqual([true, true, false]);
  fruits = 0;
  expect(showRed()).toBe(false);
  PBpet.NDGC_4051({ id: 1, gnosisInfo: { pos: 12, node: 121 } });
  // The red dot shows with no fruit left, because a level that is ready is reason enough.
  expect([...state(), showRed()]).toEqual([true, true, true, true]);
});

it('adds the reached nodes, and the reward of full slots', () => {
  keep({ step: 3, gnosisInfo: [{ pos: 11, node: 111 }] });
  expect([...getAttrValues()]).toEqual([[202, 1111]]);
  keep({ step: 5, gnosis: 1 });
  // `gnosis` 1 alone makes slots 11 and 12 count as full: 1000 + 111 + 112 + 121 = 1344, and their
  // rewards give 5 + 7 = 12.
  expect([...getAttrValues()]).toEqual([
    [202, 1344],
    [203, 12],
  ]);
});

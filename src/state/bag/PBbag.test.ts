/*
 * Checks that the bag's counts, lists and marks follow the messages that change it. `PBbag` is one
 * shared object, so it is emptied before each test and filled again through `updateList` or a
 * whole GC_1204 message. A spy takes the place of the redrawing of red tips, so that its calls can
 * be counted.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { NetSocket } from '../../core/net/NetSocket';
import { AttrId, ShowBagType } from '../../defs/GameEnum';
import { SceneMng } from '../../framework/SceneMng';
import { create, encode, type Item } from '../../proto';
import { PBbag } from './PBbag';

const refreshed = vi.spyOn(SceneMng.gInst(), 'updateRedTips').mockReturnValue(undefined);

const unit = (unitId: string, id: number, num = 1, more: Partial<Item> = {}) =>
  create('Item', { unitId, id, num, type: AttrId.Tool, ...more });

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // Items 1 to 3 share a tab and item 4 lies in another. Items 2 and 3 have the same order, and
  // only item 2 asks for a red dot.
  fillTables({ item: ['id bagType order hongdiants', '1 1 9 0', '2 1 3 1', '3 1 3 0', '4 4 1 0'] });
  PBbag.clear();
  refreshed.mockClear();
});

describe('counts', () => {
  it('add up over the stacks, and follow every change', () => {
    // Two stacks of item 1 give 5 + 7 = 12, and the unit id is that of the last stack. The message
    // then deletes one and sets the other to 8, which shows that the sums are made anew.
    PBbag.updateList([unit('11', 1, 5), unit('12', 1, 7)]);
    expect([PBbag.getNumById('1'), PBbag.getItemById(1).unitId]).toEqual([12, '12']);
    PBbag.NDGC_1204(create('GC_1204', { delList: [unit('11', 1)], updateList: [unit('12', 1, 8)] }));
    expect(PBbag.getResouceNum(AttrId.Tool, 1)).toBe(8);
  });

  it('are 0 for what the role has never had', () => {
    expect([PBbag.getItemById(77).num, PBbag.getResouceNum(AttrId.MingWang, 0)]).toEqual([0, 0]);
  });
});

it('keeps unit ids of 64 bits apart, in the bag and in requests', () => {
  // As numbers both ids would be 9007199254740992, and the second unit would overwrite the first.
  PBbag.updateList([unit('9007199254740993', 1), unit('9007199254740992', 2)]);
  const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
  PBbag.askUseTools(PBbag.getItemById(1), 1);
  const [command, fields] = sent.mock.calls[0]!;
  expect(encode(command, fields)).toEqual(encode(1203, { item: { id: 1, unitId: '9007199254740993', num: 1 } }));
  expect(PBbag.allItem.size).toBe(2);
});

// The update brings no expiry, so the known 500 stays. Deletions are applied first; otherwise unit
// 2 would be gone in the end.
it('keeps a known expiry, and a unit that is deleted and added in one message', () => {
  PBbag.updateList([unit('1', 1, 1, { expire: 500 })]);
  PBbag.NDGC_1204(
    create('GC_1204', { delList: [unit('2', 2)], addList: [unit('2', 2)], updateList: [unit('1', 1, 4)] }),
  );
  expect([PBbag.allItem.get('1')?.expire, PBbag.allItem.has('2')]).toEqual([500, true]);
});

it('lists a tab in the order of the table, as copies', () => {
  PBbag.updateList([unit('1', 1), unit('2', 3), unit('3', 2), unit('4', 4)]);
  const tools = PBbag.getBagDataByType(ShowBagType.Tools);
  // Item 2 comes before 3 although both have order 3 and 3 came in first: the lower id wins.
  expect(tools.map((item) => item.id)).toEqual([2, 3, 1]);
  tools[0]!.num = 99;
  expect(PBbag.getNumById(2)).toBe(1);
});

describe('the marks of the bag button', () => {
  const marks = () => [PBbag.red_status, PBbag.red_xing];

  it('show a new item before a red dot, until every stack of it was seen', () => {
    PBbag.updateList([unit('1', 1, 1, { showRed: true }), unit('2', 1, 1, { showRed: true }), unit('3', 2)]);
    PBbag.checkRed();
    expect(marks()).toEqual([false, true]);
    // One call clears both stacks of item 1. What remains is the red dot of item 2, which the new
    // item had covered.
    PBbag.setNewToolsView(1);
    PBbag.checkRed();
    expect(marks()).toEqual([true, false]);
    PBbag.setRedView(2);
    PBbag.checkRed();
    expect(marks()).toEqual([false, false]);
  });

  // The marks are worked out after all lists are applied, and redrawn because the red dot has
  // changed.
  it('are drawn once for a message with 500 changes', () => {
    const addList = Array.from({ length: 500 }, (_, i) => unit(String(i + 1), 2));
    PBbag.NDGC_1204(create('GC_1204', { addList }));
    expect(refreshed).toHaveBeenCalledOnce();
  });
});

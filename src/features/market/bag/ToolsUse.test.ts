/*
 * Plays the bag's use, sell and compose pop-ups from the tap on an item to the request that goes
 * out. Layers and pointer events are real, while the socket is mocked, so tests read the last
 * message from `sent` and feed replies in through `answer`. Between tests the layers and recorded
 * calls are cleared.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { Unanswered } from '../../../core/net/Unanswered';
import { AttrId } from '../../../defs/GameEnum';
import { Box, clock, type Node, pointer, startEngine } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create } from '../../../proto';
import { ItemHelp } from './ItemHelp';
import type { ToolsCompose } from './ToolsCompose';
import { ToolsHelp } from './ToolsHelp';
import type { ToolsUse1 } from './ToolsUse1';
import type { ToolsUse2 } from './ToolsUse2';
import type { ToolsUse2Unit } from './ToolsUse2Unit';

const [PILL, TICKET, STONE, PICK_ONE, GIFT, PIECE] = [1, 2, 3, 4, 5, 6];
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const ConfirmShow = vi.fn();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Two spaces in a row leave a column empty. The ticket's `useWay` 0_10 names system 10, the
  // stone has no use at all, and three pieces (111_1_3) make one pill.
  fillTables({
    item: [
      'id name quality useWay useEffect sellPrice hc tips',
      '1 药<丸> 2 0_0 common:111_9_1 106_0_60',
      '2 船票 2 0_10 ',
      '3 石头 2  ',
      '4 自选 2 0_0 selectitem:111_1_1,111_2_2,111_3_3,111_1_4,111_2_5 ',
      '5 礼包 2 0_0 libao:111_1_1,111_2_1 ',
      '6 碎片 2   106_0_5 111_1_3',
    ],
  });
  fillLang({ bag: ['shiyong=使用', 'qushiyong=去使用', 'shifouchushou=是否出售{0}'] });
  addOpeners({ ConfirmShow });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  UILayerMng.gInst().removeAll();
  // Forgets the calls but keeps the mocked return values, so `request()` is undefined until a test
  // sends something.
  vi.clearAllMocks();
});

/** Taps an item in the bag, of which the stack holds `num`. */
function open<View>(id: number | undefined, num: number): View {
  ToolsHelp.BagUnitClick(create('Item', { type: AttrId.Tool, id: id!, unitId: '77', num }));
  return UILayerMng.gInst().gCLayer() as View;
}

function tap(node: Node): void {
  // Time passes first so that the opening of the layer is over; the point is then taken from where
  // the node really is.
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

function answer(cmd: number, message = {}): void {
  // `update` carries just the command number, so the message must be in place before it runs.
  NetSocket.currProto = message;
  UILayerMng.gInst().update(cmd);
}

const request = () => sent.mock.calls.at(-1);
const isOpen = () => UILayerMng.gInst().getLayerCount() > 0;

it.each([
  ['one pill', PILL, 1, { use: true, all: false, sell: true, label: '使用' }],
  ['pills', PILL, 5, { use: true, all: true, sell: true, label: '使用' }],
  ['what another system uses', TICKET, 5, { use: true, all: false, sell: false, label: '去使用' }],
  ['what has no use', STONE, 5, { use: false, all: false, sell: false, label: '' }],
])('%s: shows only what can be done', (_name, id, num, shown) => {
  const { btn_use, btn_useall, spr_more, spr_sell } = open<ToolsUse1>(id, num).ui;
  expect({ use: btn_use.visible, all: btn_useall.visible, sell: spr_sell.visible, label: btn_use.label }).toEqual(
    shown,
  );
  // Without the count row and the second button, the use button moves to x 0.
  expect([spr_more.visible, btn_use.x === 0]).toEqual([shown.all, !shown.all]);
});

// With 5 in the stack, 99 is cut to 5 and 0 is raised to 1. A number with leading zeros becomes 1,
// not 7 cut to 5.
it.each([
  ['3', 3],
  ['99', 5],
  ['007', 1],
  ['0', 1],
])('uses what was typed as "%s": %i', (typed, num) => {
  const { ui } = open<ToolsUse1>(PILL, 5);
  ui.ip_num.text = typed;
  clock.step(60);
  expect(ui.ip_num.text).toBe(String(num));
  tap(ui.btn_use);
  expect(request()).toMatchObject([1203, { item: { unitId: '77', num } }]);
  expect(isOpen()).toBe(false);
});

it('counts between 1 and the stack, and uses all of it', () => {
  const { ui } = open<ToolsUse1>(PILL, 15);
  const shown = [ui.btn_sub1, ui.btn_max, ui.btn_max, ui.btn_min].map((button) => {
    tap(button);
    return ui.ip_num.text;
  });
  // The count starts at 1 and can't go lower. `btn_max` adds ten, giving 11 and then 15 instead of
  // 21, and `btn_min` takes ten off, giving 5.
  expect(shown).toEqual(['1', '11', '15', '5']);
  tap(ui.btn_useall);
  // Using all ignores the picked 5 and sends the whole stack.
  expect(request()).toEqual([1203, { item: expect.objectContaining({ num: 15 }) }]);
});

it('keeps what lies below from a finger that goes on touching', () => {
  const below = vi.fn();
  const { btn_use } = open<ToolsUse1>(PILL, 5).ui;
  clock.step(400);
  const { x, y } = btn_use.localToGlobal({ x: btn_use.width / 2, y: btn_use.height / 2 });
  const bag = StageLayers.uiLayer.addChild(new Box().size(900, 1600));
  bag.zOrder = -1;
  bag.mouseEnabled = true;
  bag.on('click', bag, below);
  const touchAgain = (pause: number) => {
    clock.step(pause);
    pointer.down(x, y);
    pointer.up(x, y);
    return below.mock.calls.length;
  };
  // The numbers are pauses before each touch, and the results are the clicks counted so far. The
  // first touch uses the pill and closes the pop-up, the next two are swallowed, and the one after
  // 700 gets through.
  expect([0, 500, 500, 700].map(touchAgain)).toEqual([0, 0, 0, 1]);
  expect(sent).toHaveBeenCalledOnce();
  bag.destroy();
});

it('leads to the system that uses the item', () => {
  const OpenSys = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue(undefined);
  tap(open<ToolsUse1>(TICKET, 1).ui.btn_use);
  // The ticket isn't spent from here: system 10 opens, nothing is sent and the pop-up closes.
  expect([OpenSys.mock.calls, request(), isOpen()]).toEqual([[[10]], undefined, false]);
});

it('sells the stack after a question, and closes only when it is sold', () => {
  const { ui } = open<ToolsUse1>(PILL, 5);
  tap(ui.btn_sell);
  const [question, caller, callback] = ConfirmShow.mock.calls[0]!;
  // The name goes into the question as HTML, so its angle brackets must arrive escaped.
  expect(question).toContain('药&lt;丸&gt;');
  expect(question).toContain('×5');
  // An answer of 0 declines and sends nothing; 1 agrees.
  callback.call(caller, 0);
  expect(request()).toBeUndefined();
  callback.call(caller, 1);
  expect(request()).toMatchObject([1202, { itemList: [{ unitId: '77', num: 5 }] }]);
  // A reply that reports failure leaves the pop-up open, so the player can try again.
  answer(1202, { sellSucc: false });
  expect(isOpen()).toBe(true);
  answer(1202, { sellSucc: true });
  expect(isOpen()).toBe(false);
});

it('opens a box for the thing that was picked, and not without one', () => {
  const view = open<ToolsUse2>(PICK_ONE, 3);
  const { btn_use, lst_items } = view.ui;
  clock.step(400);
  tap(btn_use);
  expect([request(), isOpen()]).toEqual([undefined, true]);
  const rows = lst_items.cells as unknown as readonly ToolsUse2Unit[];
  tap(rows[2]!.btn_choice);
  tap(rows[1]!.btn_choice);
  // The later pick replaces the earlier one. The box holds five things, but the list has cells for
  // the four that fit.
  expect(rows.map((row) => row.img_choice.selected)).toEqual([false, true, false, false]);
  tap(btn_use);
  expect(request()).toEqual([
    1203,
    { item: { id: PICK_ONE, unitId: '77', num: 1 }, target: { type: AttrId.Tool, id: 2 } },
  ]);
  // Opening the box again must drop the old pick, or the button would send a choice the player
  // hasn't made this time.
  open(PICK_ONE, 3);
  expect(ItemHelp.selectBoxCIndex).toBe(-1);
});

// The list grows with its content up to four rows: two things take 2 × 142 = 284, five are held at
// 568. The paper is 597 taller than the list, and `movey` shifts by half the difference from 881,
// so 0 or -142.
it.each([
  [GIFT, 284, 881],
  [PICK_ONE, 568, 1165],
])('box %i has a list of %i points on a paper of %i', (id, list, paper) => {
  const { lst_items, img_bg, movey } = open<ToolsUse2>(id, 1).ui;
  expect([lst_items.height, img_bg.height, movey.y]).toEqual([list, paper, (881 - paper) / 2]);
});

it.each([
  [7, '7/3', '1', false],
  [2, '2/3', '0', true],
])('of %i fragments, %s, composes at first %s', (num, held, count, lacks) => {
  const { ui } = open<ToolsCompose>(PIECE, num);
  expect([ui.item_from.lb_num.text, ui.ip_num.text, ui.lb_clbz.visible]).toEqual([held, count, lacks]);
  tap(ui.btn_max);
  tap(ui.btn_use);
  // From 1, `btn_max` would reach 11 but stops at floor(7 / 3) = 2. With 2 fragments the button is
  // disabled and nothing goes out.
  expect(request()).toEqual(lacks ? undefined : [1205, { unitId: '77', num: 2 }]);
  // The layer closes on the reply alone, even in the case where it sent no request.
  answer(1205);
  expect(isOpen()).toBe(false);
});

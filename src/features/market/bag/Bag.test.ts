/*
 * Drives the bag as a player and the server would: through clicks on tabs and cells, and through
 * updates of PBbag followed by a message to the views. Each test starts with four items and a
 * freshly opened bag, whose marks signs turns into a short string. Outgoing messages are caught by
 * a spy, so none reaches a server.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { AttrId, ShowBagType } from '../../../defs/GameEnum';
import { clock, startEngine } from '../../../engine';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type Item } from '../../../proto';
import type { Bag } from './Bag';
import type { BagBtn } from './BagBtn';
import type { BagUnit } from './BagUnit';
import './index';
import { PBbag } from '../../../state/bag/PBbag';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const [PLAIN, MARKED, NEW, ORE] = [1, 2, 3, 4];

const unit = (id: number, more: Partial<Item> = {}) =>
  create('Item', { id, unitId: String(id), num: 1, type: AttrId.Tool, ...more });

let bag: Bag;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Items 2 and 4 have hongdiants set and so start with a red dot. Item 4 belongs to another tab
  // than the first three.
  fillTables({ item: ['id bagType order hongdiants name', '1 1 1 0 甲', '2 1 2 1 乙', '3 1 3 0 丙', '4 4 1 1 丁'] });
  fillLang({ bag: ['daoju=道具'] });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  // The data must be in place before the bag opens, as opening notes which items the tab shows.
  PBbag.updateBag({ itemList: [unit(PLAIN!), unit(MARKED!), unit(NEW!, { showRed: true }), unit(ORE!)] }, true);
  sent.mockClear();
  UIOpen.BagShow?.();
  bag = UILayerMng.gInst().gCLayer() as Bag;
  clock.step(400);
});

const units = () => bag.ui.lst_items.cells as unknown as readonly BagUnit[];
const tabs = () => bag.ui.spr_tabs.children as readonly BagBtn[];
/**
 * One character for each node: "!" for a red dot, "+" for the mark of something new, "." for
 * neither.
 */
const signs = (nodes: readonly (BagUnit | BagBtn)[]) =>
  nodes.map(({ red_tips, img_x }) => (red_tips.visible ? '!' : img_x.visible ? '+' : '.')).join('');

function openTab(type: ShowBagType): void {
  clock.step(400);
  tabs()
    .find((tab) => tab.type === type)!
    .event('click');
  clock.step(16);
}

it('opens with its tools in a full grid', () => {
  expect(tabs().map((tab) => tab.type)).toEqual([1, 2, 4, 5]);
  // With no spare height, 862 / 160 is rounded up to 6 rows; five places in each make 30, though
  // only three hold an item.
  expect([units().length % 5, bag.ui.lst_items.array.length]).toEqual([0, 30]);
  expect(sent.mock.calls).toEqual([[1206, { tab: ShowBagType.Tools }]]);
});

it('marks what is new until the player leaves the tab', () => {
  // The first tab holds both a red item and a new one, and shows the mark for new.
  expect([signs(units()).slice(0, 4), signs(tabs())]).toEqual(['.!+.', '+.!.']);
  openTab(ShowBagType.GongFa);
  expect(signs(tabs())).toBe('..!.');
  openTab(ShowBagType.Other);
  // Opening the same tab again counts as leaving it, so its marks go too.
  openTab(ShowBagType.Other);
  expect([signs(units())[0], signs(tabs())]).toEqual(['.', '....']);
});

it('takes the marks away when it is closed', () => {
  expect([PBbag.red_status, PBbag.red_xing]).toEqual([false, true]);
  // No other tab is opened here, so the marks depend on dispose leaving the last one.
  bag.close();
  expect([PBbag.getTabMark(ShowBagType.Tools), PBbag.red_xing]).toEqual([0, false]);
});

it('takes the mark from an item that is touched, and opens it', () => {
  units()[2]!.root_item.btn_click.event('click');
  // Once the new item is seen, the red dot of item 2 shows through on the tab.
  expect([signs(units()).slice(0, 4), signs(tabs())]).toEqual(['.!..', '!.!.']);
  expect(UILayerMng.gInst().gCLayer()?.uiName).toBe('uilayer/bag/ToolsUse1.scene');
});

it('follows the changes of the server, and keeps its place after another view', () => {
  const more = Array.from({ length: 200 }, (_, i) => unit(PLAIN!, { unitId: `9${i}` }));
  const change = create('GC_1204', { addList: more, delList: [unit(MARKED!)] });
  PBbag.NDGC_1204(change);
  UILayerMng.gInst().update(1204);
  const { lst_items } = bag.ui;
  // 3 tools + 200 added - 1 deleted = 202, filled up to 205 so that the last row of five is
  // complete.
  expect(lst_items.array.length).toBe(205);
  lst_items.scrollTo(0, 1000);
  units()[0]!.root_item.btn_click.event('click');
  UILayerMng.gInst().removeTLy();
  UILayerMng.gInst().update(1204);
  expect(lst_items.scrollY).toBe(1000);
  openTab(ShowBagType.Tools);
  expect(lst_items.scrollY).toBe(0);
});

it('stays where the player looks when something comes, and shows another tab from its top', () => {
  const { lst_items } = bag.ui;
  const many = Array.from({ length: 60 }, (_, index) => unit(PLAIN!, { unitId: `more ${index}` }));
  PBbag.updateBag({ itemList: many }, true);
  openTab(ShowBagType.Tools);
  lst_items.scrollTo(30);
  const place = lst_items.scrollY;
  // At 0 the comparison below would hold even if the list had jumped to its top.
  expect(place).toBeGreaterThan(0);
  NetSocket.currProto = create('GC_1201');
  bag.netResponse(1201);
  expect(lst_items.scrollY).toBe(place);
  openTab(ShowBagType.Tools);
  expect(lst_items.scrollY).toBe(0);
});

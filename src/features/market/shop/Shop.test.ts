/*
 * Drives the shop window and its buying pop-up through the real engine, with the network, server
 * time, money and system opening replaced by mocks. A test opens a window, taps nodes by position,
 * feeds server answers through `answer`, and then checks what was sent and what is shown. The
 * tables filled once in `beforeAll` set the prices and limits that the expected numbers rest on.
 * Before each test the windows, the store and the mocks are reset, since all of them are shared.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NEW_DAY } from '../../../core/net/commands';
import { NetSocket } from '../../../core/net/NetSocket';
import { Unanswered } from '../../../core/net/Unanswered';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { clock, type Node, pointer, startEngine } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type Fields, type Messages } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import './index';
import { PBshop } from './PBshop';
import type { Shop } from './Shop';
import type { ShopBuyPop, ShopBuyPopData } from './ShopBuyPop';
import type { ShopGoodsItem } from './ShopGoodsItem';
import type { ShopPageItem } from './ShopPageItem';

const [DAILY, CHANGING, CLOSED] = [SysId.SHOP_FACTION, SysId.SHOP_XINGSHANG, SysId.SHOP_GONG_FA];
/** A view waits this long for its pictures. */
const PICTURES_AT_MOST = 2000;
/**
 * In milliseconds, while a shop's `nextTime` is in seconds; hence the division by 1000 in the
 * timed test.
 */
const NOW = Date.UTC(2024, 4, 3, 2);
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const isOpen = vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys');
const now = vi.spyOn(ServerTime, 'GetServerTime');
const fly = vi.fn();
const sources = vi.fn();
/**
 * Read by the mock of `getParaById` at each call, so a test may change it. At 100 apiece, 250 pays
 * for two goods, and a refresh at 300 is too dear.
 */
let money = 250;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(PBrole, 'getParaById').mockImplementation(() => String(money));
  // An empty bag: goods priced in an item, such as `111_9_1`, can't be paid for.
  vi.spyOn(PBbag, 'getNumById').mockReturnValue(0);
  addOpeners({ FlyWordShow: fly, ToolsGetLocalShow: sources });
  // Shops 5 to 8 with system ids 71 to 74. They make the strip of tabs wider than the screen.
  const others = [1, 2, 3, 4].map((id) => `${id + 4} ${70 + id} goods1 0  `);
  // The first line names the columns and spaces part the values, so two spaces in a row leave a
  // column empty. In shop 2 the `use` column lists the refresh prices in turn: free, 100, 300.
  // Goods 1 has a limit of 5, the other two have 0, which means no limit.
  fillTables({
    shopbiaoq: [
      'id gnkf dybq type use dyhb',
      `1 ${DAILY} goods1 1  106_0_0`,
      `2 ${CHANGING} goods1 2 105_0_0,105_0_100,105_0_300 105_0_0`,
      `3 ${CLOSED} goods1 0  `,
      ...others,
    ],
    goods1: ['id item price num', '1 111_1_1 106_0_100 5', '2 111_2_3 106_0_100 0', '3 111_1_1 111_9_1 0'],
    item: ['id name icon quality', '1 面 11 2', '2 鞋 12 2', '9 票 19 2'],
  });
  fillLang({
    shop: ['pop_update_suc=新货', 'pop_no_update_num=用完', 'lb_free=免费', 'lb_limit=限购', 'lm_cansel=可选'],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  UILayerMng.gInst().removeAll();
  // Forgets the recorded calls but keeps the mocked behaviour from `beforeAll`. It comes after
  // `removeAll`, so calls made while windows close are not counted for the next test.
  vi.clearAllMocks();
  PBshop.clear();
  money = 250;
  now.mockReturnValue(NOW);
  // Set again each time, because one test closes every system with `mockReturnValue(false)`.
  isOpen.mockImplementation((id) => id !== CLOSED);
});

const top = <View>() => UILayerMng.gInst().gCLayer() as View;
/**
 * Leaves out 3731, which the window sends by itself on opening, so that purchases and refreshes
 * remain.
 */
const requests = () => sent.mock.calls.filter(([cmd]) => cmd > 3731);

function open(sysId?: number): Shop {
  UIOpen.ShopShow?.(sysId);
  clock.step(PICTURES_AT_MOST);
  return top<Shop>();
}

/**
 * Presses at the node's centre in stage coordinates instead of calling a handler, so a node that
 * is covered or has its mouse switched off does not react.
 */
function tap(node: Node): void {
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

function answer<Cmd extends 3731 | 3732 | 3733>(cmd: Cmd, fields: Fields<Messages[`GC_${Cmd}`]>): void {
  const message = create(`GC_${cmd}`, fields) as never;
  // The store takes the message first and the windows hear of it afterwards; the other way round
  // they would draw the old state.
  PBshop[`NDGC_${cmd}`](message);
  UILayerMng.gInst().update(cmd);
  clock.step(20);
}

/**
 * Answers with two shops; the extra fields go to shop 2, the one whose goods change.
 */
const shops = (fields: object = {}) => answer(3731, { shops: [{ id: 1 }, { id: 2, ...fields }], typeValue: [] });
const shownPage = (view: Shop) => view.ui.list_pages.array.find((page) => (page as { isSelect: boolean }).isSelect);
const shownId = (view: Shop) => (shownPage(view) as { tbLine: { id: string } }).tbLine.id;
const goods = (view: Shop, index: number) => view.ui.list_items.getCell(index) as ShopGoodsItem;

describe('the window', () => {
  it('shows the first open shop when the one that was asked for is closed, and nothing without any', () => {
    expect(shownId(open(CLOSED))).toBe('1');
    UILayerMng.gInst().removeAll();
    isOpen.mockReturnValue(false);
    expect(open(DAILY)).toBeNull();
  });

  it('changes the shop by its tab, once the server has answered', () => {
    const view = open(DAILY);
    const tab = () => (view.ui.list_pages.getCell(1) as ShopPageItem).btn_page;
    // No answer has come yet, so the strip ignores the mouse and shop 1 stays.
    tap(tab());
    expect(shownId(view)).toBe('1');
    shops();
    tap(tab());
    expect(shownId(view)).toBe('2');
    // Opening again does not stack a second window: the one that is there turns to the shop asked
    // for.
    UIOpen.ShopShow?.(DAILY);
    expect([shownId(view), UILayerMng.gInst().getLayerCount()]).toEqual(['1', 1]);
  });

  it('brings the tab of its shop into view', () => {
    // System 74 is the last of six open shops. Their tabs take 6 * 147 = 882, the strip has 900 -
    // 24 = 876, so it must scroll by 6.
    const view = open(74);
    const { width, scrollX } = view.ui.list_pages;
    expect([width, scrollX]).toEqual([876, 6 * 147 - 876]);
  });

  it('asks once for the new goods of a shop whose time has come', () => {
    open(DAILY);
    shops({ nextTime: NOW / 1000 + 2 });
    // Stepping the engine's clock runs the window's timers but does not move the mocked server
    // time, which is still two seconds short.
    clock.step(1000);
    expect(requests()).toEqual([]);
    now.mockReturnValue(NOW + 2000);
    // Three ticks after the hour has come, yet one request: the first tick sets `nextTime` to 0.
    for (let i = 0; i < 3; i++) clock.step(1000);
    expect(requests()).toEqual([[3733, { id: 2, type: 1 }]]);
    answer(3733, { shop: { id: 2 }, type: 1 });
    // A timed refresh is silent; the word is kept for a refresh the player asked for.
    expect(fly).not.toHaveBeenCalled();
  });
});

describe('new goods for the asking', () => {
  // The second column is the number of refreshes already made, which picks the price: 0 is free, 1
  // costs 100, 2 costs 300, and 3 is past the end of the list.
  it.each([
    ['are free at first', 0, { free: '免费', cost: '' }, [[3733, { id: 2, type: 0 }]], []],
    ['then cost something', 1, { free: '', cost: '100' }, [[3733, { id: 2, type: 0 }]], []],
    ['may be too dear', 2, { free: '', cost: '300' }, [], []],
    ['come to an end', 3, { free: '用完', cost: '' }, [], ['用完']],
  ])('%s', (_case, pay, label, asked, said) => {
    const { ui } = open(CHANGING);
    shops({ pay });
    const shown = (node: { visible: boolean }, text: string) => (node.visible ? text : '');
    expect({ free: shown(ui.lb_update, ui.lb_update.text), cost: shown(ui.box_cost, ui.lb_cost.text) }).toEqual(label);
    tap(ui.btn_update);
    // Only the price of 300, above the 250 at hand, leads to the sources of the currency.
    expect([requests(), fly.mock.calls.flat(), sources.mock.calls.length]).toEqual([asked, said, pay === 2 ? 1 : 0]);
  });

  it('are announced', () => {
    open(CHANGING);
    shops();
    // Goods sent by the server replace those of the table: one entry is shown instead of three.
    answer(3733, { shop: { id: 2, goods: [{ onlyId: 0, tid: 2 }] }, type: 0 });
    expect([fly.mock.calls, top<Shop>().ui.list_items.array.length]).toEqual([[['新货']], 1]);
  });

  it('are no matter for shops that keep theirs', () => {
    const { ui } = open(DAILY);
    shops();
    expect([ui.spr_update.visible, ui.lb_time.visible, ui.lb_cd.visible]).toEqual([false, true, false]);
  });
});

describe('buying', () => {
  // Opens the pop-up without a shop behind it. The defaults give goods at 100 apiece without a
  // limit, and a test overrides what it needs.
  const pop = (fields: Partial<ShopBuyPopData> = {}, callback = vi.fn()): ShopBuyPop => {
    const data = {
      protos: [3732] as const,
      goodsStr: '111_1_1',
      priceStr: '106_0_100',
      limitNum: 0,
      buyNum: 0,
      ...fields,
    };
    UIOpen.ShopBuyPopShow?.(data, callback);
    return top<ShopBuyPop>();
  };

  it('goes from the goods through the question to the server, and the count is kept', () => {
    const view = open(DAILY);
    shops();
    tap(goods(view, 0).lb_price);
    const { ui } = top<ShopBuyPop>();
    tap(ui.btn_max);
    // The limit would allow 5, but 250 pays for two at 100, so the most is 2 and the price 200.
    expect([ui.ip_num.text, ui.lb_price.text]).toEqual(['2', '200']);
    tap(ui.btn_buy);
    expect(requests()).toEqual([[3732, { id: 1, gid: 1, num: 2 }]]);
    // The question stays open until the server answers 3732.
    expect(top()).not.toBe(view);
    answer(3732, { id: 1, gid: 1, hadNum: 5 });
    expect(top()).toBe(view);
    // Five of five are bought, so goods 1 is sold out and has moved from the first place to the
    // last.
    expect([goods(view, 2).img_sold.visible, goods(view, 0).img_sold.visible]).toEqual([true, false]);
  });

  it('leads to the sources of a currency that the player lacks', () => {
    const view = open(DAILY);
    shops();
    tap(goods(view, 2).lb_price);
    // The third goods cost one of item 9, and the bag has none: no question opens, and the sources
    // of that item are shown instead.
    expect([top<Shop>() === view, sources.mock.calls[0]?.[0]]).toMatchObject([true, { type: 111, id: 9 }]);
  });

  it.each([
    ['what is left of the limit', { limitNum: 5, buyNum: 4 }, '1', /限购.*1<\/font>\/5/],
    ['what the player can pay for', {}, '2', /可选.*2<\/font>/],
  ])('is bounded by %s', (_case, fields, most, line) => {
    const { ui } = pop(fields);
    // Far more than allowed is typed; the field falls back to 5 - 4 = 1 in the first case and to
    // 250 / 100 = 2 in the second.
    ui.ip_num.text = '99';
    clock.step(60);
    expect([ui.ip_num.text, ui.lb_price.text]).toEqual([most, `${most}00`]);
    expect(ui.lb_limit.html).toMatch(line);
  });

  it('begins anew with the day', () => {
    const view = open(DAILY);
    shops();
    tap(goods(view, 0).lb_price);
    expect(top()).not.toBe(view);
    // The pop-up closes with the new day, and the shop below it remains.
    UILayerMng.gInst().update(NEW_DAY);
    clock.step(400);
    expect(top()).toBe(view);
  });

  it('takes over what was typed last, and wears the title and label of another shop', () => {
    const callback = vi.fn();
    const { ui } = pop({ title: 'res/a/title.png', lable: '兑换', sbAct: true }, callback);
    expect([ui.img_title.skin, ui.lb_title.visible, ui.btn_buy.label]).toEqual(['res/a/title.png', false, '兑换']);
    expect(ui.img_price.skin).toBe('res/common/resicon/163.png');
    clock.step(400);
    // No time passes between typing and the click, so the button must read the field itself and
    // not a number worked out on a later tick.
    ui.ip_num.text = '2';
    ui.btn_buy.event('click');
    expect(callback).toHaveBeenCalledExactlyOnceWith(2);
  });
});

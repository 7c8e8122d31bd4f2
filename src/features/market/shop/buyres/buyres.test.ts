/*
 * Plays through the refill view and the money tree by tapping nodes and feeding in server
 * messages, with the engine's clock moved by hand. `own` and `hold` set what the player has,
 * `open` brings up a view, `tap` presses a node, and `receive` delivers an answer. Outgoing
 * messages, questions and flying words end in mocks, which the tests read. These mocks, the stores
 * and `now` are shared by all tests, and `beforeEach` resets them apart from `now`.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { takeIn } from '../../../../core/data/changes';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId } from '../../../../defs/GameEnum';
import { clock, type Node, pointer, startEngine } from '../../../../engine';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { TipsChildKey, TipsRootHelp } from '../../../../framework/TipsRootHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBroleSys } from '../../../../login/PBroleSys';
import { create } from '../../../../proto';
import { PBbag } from '../../../../state/bag/PBbag';
import '../index';
import type { BuyRes } from './BuyRes';
import { BuyResUnit } from './BuyResUnit';
import type { YaoQianShu } from './YaoQianShu';
import type { YaoQianTip } from './YaoQianTip';

const PICTURES_AT_MOST = 2000;
const SECOND = 1000;
/**
 * Nothing leaves the test. Each call is a command number and its message, such as 1018 with an
 * `attrId`.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const fly = vi.fn();
const ask = vi.fn();
/**
 * The server's time in milliseconds. It is apart from the engine's clock: `clock.step` does not
 * move it.
 */
let now = 1_700_000_000_000;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(ServerTime, 'GetServerTime').mockImplementation(() => now);
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockReturnValue(true);
  vi.spyOn(NetSocket, 'isBreaking').mockReturnValue(false);
  addOpeners({ FlyWordShow: fly, ConfirmCheckShow: ask });
  // The expected numbers follow from these rows. Stamina priced `0,30` means two purchases, one
  // free and one for 30; copper priced `0,20` works alike. At level 10 a purchase gives 60
  // stamina, and row 533 limits the tokens to 20.
  fillTables({
    attrdefine: ['id name pz', '106 铜币 2', '107 体力 3', '117 精力 3', '160 江湖令 4'],
    item: ['id name desc icon quality', '3000020 面 一碗 31 2', '3000021 汤 热的 32 3', '3000022 羊 大块 33 4'],
    const: ['id args', '533 20'],
    res_buy: ['id price', '106 0,20', '107 0,30', '160 50'],
    res_get: ['id gain', '106 1_99_106_0_500', '107 1_5_107_0_10,6_99_107_0_60', '160 1_99_160_0_5'],
    res_crt: ['id tupid pinz', '3 bj_03 5'],
  });
  fillLang({
    tip: ['csdasx=次数达上限', 'yuanbaobz=元宝不足'],
    buyres: [
      'xiacihf=下次:',
      'quanbuhf=全部:',
      'yimang={0}已满',
      'mianfei=免费{0}次',
      'huifui=恢复{0}点{1}',
      'xiangou=限购:{0}',
      'usegold=花费{0}',
    ],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  UILayerMng.gInst().removeAll();
  // Forgets the calls but keeps the implementations set in `beforeAll`. It comes after the views
  // are closed, so calls made by closing them do not count in the next test.
  vi.clearAllMocks();
  PBbag.clear();
  PBrole.clear();
  own(AttrId.Lv, 10);
  own(AttrId.YuanBao, 1000);
  own(AttrId.TiLi, 60);
  // It is static and would outlast a test: an old stamp could hold back the first request of the
  // next one.
  BuyResUnit.lastBuyTime = 0;
});

function own(kind: AttrId, amount: number): void {
  // Changes go through `takeIn`, as received data does, so that an open view redraws at the next
  // step of the clock.
  takeIn(() => PBrole.setAttrs([create('ATTR', { key: kind, value: String(amount) })]));
}

function hold(id: number, num: number): void {
  // The unit id is made from the item's id, which lets a test tell from the message which stack
  // was used.
  takeIn(() => PBbag.updateList([create('Item', { type: AttrId.Tool, id, num, unitId: `u${id}` })]));
}

function open<View>(opener: 'PowerShow' | 'BuyJiangHuLing' | 'YBTreeShow'): View {
  UIOpen[opener]?.();
  // Gives the new view time to be ready before its nodes are read or tapped.
  clock.step(PICTURES_AT_MOST);
  // The cast is not checked, so `View` has to match the opener.
  return UILayerMng.gInst().gCLayer() as View;
}

/**
 * Presses the middle of the node at its place on the stage, so the engine finds the target itself.
 * The clock moves on by 400 ms first, which keeps taps in a row apart.
 */
function tap(node: Node): void {
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

/**
 * Follows the order of a real answer: the command stops waiting, the data is stored, then the open
 * views hear of it and get a frame to redraw. 1002 and 1204 store nothing here, so a test changes
 * the bag or the role beforehand.
 */
function receive(cmd: 1002 | 1018 | 1019 | 1204, message: object = {}): void {
  Unanswered.end(cmd);
  takeIn(() => {
    if (cmd === 1018) PBroleSys.NDGC_1018(message as never);
    if (cmd === 1019) PBroleSys.NDGC_1019(message as never);
  });
  // Has to come before `update`, which carries only the command's number and not the message.
  NetSocket.currProto = message;
  UILayerMng.gInst().update(cmd);
  clock.step(16);
}

/**
 * Drops the colour tags, so that tests compare only what is read.
 */
const textOf = (html: string) => html.replace(/<[^>]*>/g, '');
const rows = (view: BuyRes) => view.ui.pn_item.children as readonly BuyResUnit[];

describe('refilling stamina', () => {
  it('uses what the bag holds, from its stack', () => {
    hold(3000021, 4);
    const view = open<BuyRes>('PowerShow');
    // The item comes first and the purchase last, one step of 160 below it.
    expect(rows(view).map(({ lb_name, y }) => [lb_name.text, y])).toEqual([
      ['汤', 0],
      ['体力', 160],
    ]);
    tap(rows(view)[0]!.btn_use);
    // One is used, though the stack holds four.
    expect(sent.mock.lastCall).toMatchObject([1203, { item: { unitId: 'u3000021', num: 1 } }]);
    PBbag.clear();
    receive(1204);
    // With the bag empty, only the purchase remains.
    expect(rows(view)).toHaveLength(1);
  });

  it('has more room for all three items', () => {
    const height = () => open<BuyRes>('PowerShow').ui.img_bg.height;
    const usual = height();
    UILayerMng.gInst().removeAll();
    // Only all three kinds together make the view grow; the height before, with an empty bag, is
    // the measure.
    for (const id of [3000020, 3000021, 3000022]) hold(id, 1);
    expect(height() - usual).toBeGreaterThanOrEqual(37);
  });

  it('is free, then costs yuanbao, and ends', () => {
    const view = open<BuyRes>('PowerShow');
    const [free] = rows(view);
    expect([free!.lb_free.text, free!.spr_gold.visible, textOf(free!.lb_gain.html)]).toEqual([
      '免费1次',
      false,
      '恢复60点体力',
    ]);
    // Even the free purchase is a request to the server; the row changes only with the answer.
    tap(free!.btn_buy);
    expect(sent.mock.lastCall).toEqual([1018, { attrId: AttrId.TiLi }]);

    receive(1018, { attrId: AttrId.TiLi, buyCnt: 1 });
    // Read again, because the answer has replaced the rows and `free` is no longer in the list.
    const [paid] = rows(view);
    expect([paid!.lb_free.visible, paid!.lb_price.text, textOf(paid!.lb_limit.html)]).toEqual([
      false,
      '30',
      '限购:1/2',
    ]);
    // One yuanbao short of the price of 30.
    own(AttrId.YuanBao, 29);
    clock.step(16);
    tap(rows(view)[0]!.btn_buy);
    receive(1018, { attrId: AttrId.TiLi, buyCnt: 2 });
    tap(rows(view)[0]!.btn_buy);
    // After two purchases the limit is named, although the yuanbao is still just 29.
    expect(fly.mock.calls.flat()).toEqual(['元宝不足', '次数达上限']);
  });

  it('tells when it has recovered, and asks again when the amount changes', () => {
    const { ui } = open<BuyRes>('PowerShow');
    const at = (seconds: number) => now / SECOND + seconds;
    // Due in 61 seconds, shown as 00:01:01; the 0 for `fullTime` stands for already full.
    receive(1019, { attrId: AttrId.TiLi, maxV: 120, nextTime: at(61), fullTime: 0 });
    expect([ui.lb_num, ui.lb_next, ui.lb_full].map(({ html }) => textOf(html))).toEqual([
      '体力:60/120',
      '下次:00:01:01',
      '全部:体力已满',
    ]);
    const asked = () => sent.mock.calls.filter(([cmd]) => cmd === 1019).length;
    // Opening the view has asked already, so only the difference counts.
    const before = asked();
    receive(1002);
    // Arrives at the same server time as the one before, inside the gap, and asks nothing.
    receive(1002);
    expect(asked() - before).toBe(1);
    // Marks the first request as answered, so that only the gap decides about the next.
    Unanswered.end(1019);
    // Exactly the gap of 300 ms, which is enough because the check is `>=`.
    now += 300;
    receive(1002);
    expect(asked() - before).toBe(2);
  });
});

it('refills jianghu tokens only for yuanbao, up to their limit', () => {
  own(AttrId.JiangHuLing, 20);
  const view = open<BuyRes>('BuyJiangHuLing');
  // Tokens show the line against their limit in place of the countdown, and the single row is the
  // purchase.
  expect([view.ui.spr_nogl.visible, textOf(view.ui.lb_gl.html), rows(view).length]).toEqual([false, '江湖令:20/20', 1]);
});

describe('the money tree', () => {
  const tips = () => TipsRootHelp.getChild(TipsChildKey.yaoqianshu).children as readonly YaoQianTip[];
  // `buyCnt` is the number of shakes so far, and the copper already includes the rate.
  const copper = (buyCnt: number, rate = 1) => ({ attrId: AttrId.TongBi, buyCnt, rate, copperNum: 500 * rate });

  it('asks before it costs something, and stops when there are no shakes left', () => {
    const { ui } = open<YaoQianShu>('YBTreeShow');
    tap(ui.btn_click1);
    // The first shake is free: it sends at once and asks nothing.
    expect([ask.mock.calls.length, sent.mock.lastCall]).toEqual([0, [1018, { attrId: AttrId.TongBi }]]);
    // The answer also ends the purchase under way; without it the next shake would be held back.
    receive(1018, copper(1));
    tap(ui.btn_click1);
    const [, question, caller, answered] = ask.mock.lastCall!;
    expect([question, sent.mock.calls.length]).toEqual(['花费20', 1]);
    // 0 declines and 1 agrees, so of these two answers only the second sends, making two messages
    // in all.
    answered.call(caller, 0);
    answered.call(caller, 1);
    expect(sent).toHaveBeenCalledTimes(2);
    receive(1018, copper(2));
    tap(ui.btn_click1);
    // Both shakes are used up: the button is grey and the tap brings no second question.
    expect([ui.btn_click1.gray, ask.mock.calls.length]).toEqual([true, 1]);
  });

  it('shows what each shake has brought, one after the other', () => {
    // Lets the notices of the test before run out, since they would count among the tips here.
    clock.step(3000);
    open('YBTreeShow');
    receive(1018, copper(1));
    receive(1018, copper(2, 3));
    // The second gain is still waiting in the queue.
    expect(tips().map(({ lb_num }) => lb_num.text)).toEqual(['X500']);
    clock.step(310);
    expect(tips().map(({ lb_num, img_crit }) => [lb_num.text, img_crit.visible])).toEqual([
      ['X500', false],
      ['X1500', true],
    ]);
    // Rate 3 leads to row 3 of `res_crt`, which names the picture.
    expect(tips()[1]!.img_crit.skin).toBe('res/buyres/bj_03.png');
  });
});

/*
 * Drives the recharge window the way a player does: the engine runs on a clock that the tests
 * step, and touches come from its pointer. Small tables replace the real ones, and `answer` plays
 * the server. The tests then compare what the labels say with what was sent and what was paid. The
 * spies, the set of closed systems and the time are shared by all tests, so they are put back
 * before each one.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { takeIn } from '../../../core/data/changes';
import { PBrole } from '../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { NetSocket } from '../../../core/net/NetSocket';
import { ProtoReg } from '../../../core/net/ProtoReg';
import { Unanswered } from '../../../core/net/Unanswered';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { type Button, clock, type Label, type Node, pointer, startEngine } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type Fields, type Messages } from '../../../proto';
import { PBvip } from '../../../state/role/PBvip';
import type { Offer } from '../../../ui/widgets/OfferRow';
import type { CustomGiftSel } from './custom/CustomGiftSel';
import { PBcustomgift } from './custom/PBcustomgift';
import type { ZhiGouUI } from './direct/ZhiGou.ui';
import './index';
import type { RechargeViewUI } from './list/RechargeView.ui';
import type { Recharge } from './Recharge';

/** A view waits this long for its pictures. */
const PICTURES_AT_MOST = 2000;
/**
 * In seconds, as the server's messages have it; the mocked server time multiplies it by 1000.
 */
const NOW = 1_800_000_000;
const closed = new Set<number>();
const fly = vi.fn();
/**
 * Nothing goes out to a server; the tests read the recorded calls instead.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const pay = vi.fn();
let now = NOW;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Each system counts as open unless a test puts it into `closed`.
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockImplementation((id) => !closed.has(id));
  // Reads `now` at each call, so a test can let time pass by raising it.
  vi.spyOn(ServerTime, 'GetServerTime').mockImplementation(() => now * 1000);
  // Day 3 lies within the days 1_3 and 3_3 of the custom gifts, but not within 4_9.
  vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(3);
  VexGlobal.Pay = pay;
  ProtoReg.reg(PBvip);
  addOpeners({ FlyWordShow: fly });
  // The first string of a table names its columns, parted by spaces. Doubled spaces leave cells
  // empty, as with `wp2` and `wp3` of gifts 2 and 3.
  fillTables({
    open: ['id name func sort', `${SysId.CHARGE} 钱庄 RechargeSysShow 1`],
    openchild: [
      'id name sort parent',
      `${SysId.MEI_RI_TE_HUI} 特惠 9 ${SysId.CHARGE}`,
      `${SysId.ACTIVITY_TEHUI} 礼包 8 ${SysId.CHARGE}`,
      `${SysId.CUSTOM_GIFT} 定制 7 ${SysId.CHARGE}`,
      `${SysId.MONTH_CARD} 月卡 9 10`,
    ],
    chongzhi: ['id type yuanbao firstGive extraGive eduid', '1 1 60 60 5 1', '2 1 300 300 0 2', '30001 0 0 0 0 2'],
    chongzhiedu: ['id chongzhied', '1 6', '2 30'],
    vip: ['id ex', '0 0', '1 100', '2 400'],
    const: ['id args', '474 10'],
    meiritehui: ['id type limit recharge reward name', '4 1 1 2 1|105_0_1 面', '5 1 1 1 1|105_0_1 茶'],
    meiyuefl: ['id flbs ljfl mrfl', '30001 9 105_0_1 105_0_1'],
    preferentialgift: ['id payID reward num icon', '1 0 105_0_1 1 a', '2 1 105_0_1;105_0_2 9 a'],
    surprisedgift: ['id payID reward num icon', '5 2 105_0_1 2 a'],
    dingzhilb: [
      'id kfts wp wp2 wp3 chongzhiid xgcs lbpz',
      '1 1_3 105_0_1 1;105_0_5,105_0_6|40;105_0_7 105_0_8 2 2 2',
      '2 4_9 105_0_1   0 1 2',
      '3 3_3 105_0_1   0 1 2',
    ],
  });
  fillLang({
    activity: ['tip_0=未开启', 'mianfei=免费', 'btn_lq=领取', 'gotoSel=自选', 'wancheng=完成', 'nextOne=下一个'],
    meirith: ['nobuy={0}不可购买'],
    monthcard: ['lingqu=领取', 'yilingqu=已领取', 'shengyuday=剩{0}天'],
  });
  await startEngine();
  StageLayers.Init();
});

// Windows go before the call records are wiped, so that whatever they send while closing doesn't
// count for the next test. Wiping the records leaves the mocked behaviour in place.
beforeEach(() => {
  UILayerMng.gInst().removeAll();
  vi.clearAllMocks();
  closed.clear();
  PBrole.clear();
  now = NOW;
});

const window = () => UILayerMng.gInst().gCLayer() as Recharge;

/**
 * Stepping over the longest wait for pictures makes the view ready even if none of them has
 * loaded.
 */
function open(sysId?: number): Recharge {
  UIOpen.RechargeShow?.(sysId);
  clock.step(PICTURES_AT_MOST);
  return window();
}

/**
 * Plays one answer from the server. The store takes the message in first, because the windows told
 * by `update` read from the store. The last step of the clock gives them time to redraw.
 */
function answer<Cmd extends 4311 | 4331 | 4332 | 4341 | 4342 | 4344 | 5143 | 5261 | 5263>(
  cmd: Cmd,
  fields: Fields<Messages[`GC_${Cmd}`]>,
): void {
  ProtoReg.funcpb.get(cmd)?.(create(`GC_${cmd}`, fields) as never);
  // Marks the question as answered, so that the same command can be asked again.
  Unanswered.end(cmd);
  UILayerMng.gInst().update(cmd);
  clock.step(20);
}

function reachVip(level: number, experience: number): void {
  const attribute = (key: AttrId, value: number) => create('ATTR', { key, value: String(value) });
  takeIn(() => PBrole.setAttrs([attribute(AttrId.VipLv, level), attribute(AttrId.VipExp, experience)]));
}

/**
 * Walks the tree from the top, a parent before its children. A hidden node is skipped with all
 * that it holds, so the tests count just what the player can see.
 */
function all(name: string, node: Node = window().ui): Node[] {
  if (!node.visible) return [];
  return [...(node.name === name ? [node] : []), ...node.children.flatMap((child) => all(name, child))];
}
/** The button of the first row that has the given node. */
const buttonBeside = (name: string) => all(name)[0]!.parent!.getChildByName('btn_ok') as Button;
const texts = (name: string) => all(name).map((node) => (node as Label).text);

/**
 * Touches the middle of a node. The clock moves on first, which keeps two taps in a row at least
 * 400 apart.
 */
function tap(node: Node | undefined): void {
  clock.step(400);
  const { x, y } = node!.localToGlobal({ x: node!.width / 2, y: node!.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

test('opens on the page with the highest place, on the one that is asked for, or not at all', () => {
  closed.add(SysId.CUSTOM_GIFT);
  const view = open();
  // The offers stand by falling `sort`, 9 before 8, and the plain list comes last. The month card
  // has another parent and gets no page here.
  expect(view.funList.map(({ funId }) => funId)).toEqual([SysId.MEI_RI_TE_HUI, SysId.ACTIVITY_TEHUI, SysId.CHARGE]);
  expect(view.curFun).toBe(SysId.MEI_RI_TE_HUI);
  SysOpenMng.gInst().OpenSys(SysId.CHARGE);
  // A page asked for while the window is open changes that window; no second one is made.
  expect([window() === view, view.curFun]).toEqual([true, SysId.CHARGE]);
  open(SysId.CUSTOM_GIFT);
  // A closed page gives a message, and the window stays where it was.
  expect([fly.mock.calls, view.curFun]).toEqual([[['未开启']], SysId.CHARGE]);
  // An open window keeps its page.
  open();
  expect(view.curFun).toBe(SysId.CHARGE);
});

test('the list shows what the next level takes, and the bonus of the first purchase once', () => {
  reachVip(1, 150);
  open(SysId.CHARGE);
  answer(5143, { czIds: [1] });
  const more = () => (window().getCurChild()!.ui as RechargeViewUI).lb_more.text;
  // Level 2 takes 400, so 250 are missing, and 2500 is ten times that. Product 1 has been bought
  // and shows its `extraGive` of 5; product 2 still shows its `firstGive` of 300.
  expect([texts('lb_bar'), more(), texts('lb_give'), all('img_first').length]).toEqual([
    ['150/400'],
    '2500',
    ['5', '300'],
    1,
  ]);
  reachVip(2, 999);
  answer(5143, { czIds: [1, 2] });
  // At the highest level the bar stops at 400 although the experience is 999. Product 2 is bought
  // now and its `extraGive` is 0, so its bonus disappears.
  expect([texts('lb_bar'), more(), texts('lb_give'), texts('lb_max')]).toEqual([['400/400'], '0', ['5'], ['2']]);
  tap(all('box_click')[1]);
  expect(pay.mock.calls).toEqual([[2]]);
});

test('a deal of the day is paid when the server agrees', () => {
  open(SysId.MEI_RI_TE_HUI);
  answer(5261, { infos: [] });
  tap(buttonBeside('pn_goods'));
  // The tap sends a question with the product from the `recharge` column; no payment has started
  // yet.
  expect(sent.mock.lastCall).toEqual([5263, { czId: 2 }]);
  answer(5263, { available: false });
  // A refusal brings a message with the id of the deal, and nothing is paid.
  expect([fly.mock.calls, pay.mock.calls]).toEqual([[['4不可购买']], []]);
  answer(5263, { available: true });
  expect(pay.mock.calls).toEqual([[2]]);
});

test('who touches two deals on a slow line pays for the first one only', () => {
  open(SysId.MEI_RI_TE_HUI);
  answer(5261, { infos: [] });
  // Both buttons are fetched before the first tap, so both touches fall before the answer.
  const [first, second] = all('pn_goods').map((goods) => goods.parent!.getChildByName('btn_ok'));
  tap(first!);
  tap(second!);
  answer(5263, { available: true });
  // The second tap sends no question while the first is open, so the one answer can't be taken for
  // the other deal.
  expect([sent.mock.calls.filter(([command]) => command === 5263), pay.mock.calls]).toEqual([
    [[5263, { czId: 2 }]],
    [[2]],
  ]);
});

test('a month card that runs out is for sale again within a second', () => {
  UIOpen.PrivilegeActShow?.(SysId.MONTH_CARD);
  clock.step(PICTURES_AT_MOST);
  // One second more than a day, which rounds down to one whole day left.
  answer(4311, { ordinaryTime: NOW + 86_401 });
  const button = () => buttonBeside('lb_buy').label;
  expect([button(), texts('lb_des')]).toEqual(['领取', ['剩1天']]);
  // Now the time equals the card's end, and a card at its end no longer runs.
  now += 86_401;
  clock.step(1000);
  // The price comes by way of `eduid` 2, which stands for 30.
  expect(button()).toBe('￥30');
});

test('direct packs: surprises go when they are sold out, others show their last stage', () => {
  open(SysId.ACTIVITY_TEHUI);
  answer(4331, {
    preferential: [
      { id: 1, buyNum: 1 },
      { id: 2, buyNum: 3, round: 3 },
    ],
    surprised: [{ id: 5 }],
  });
  const rows = () => (window().getCurChild()!.ui as ZhiGouUI).lst_items.array as readonly Offer[];
  const shown = () => rows().map(({ product, rewards }) => [product, rewards]);
  // The surprise comes first. Pack 2 is in round 3 but has two stages, so it shows the second.
  // Pack 1 has used up its single purchase and goes to the end.
  expect(shown()).toEqual([
    [2, '105_0_1'],
    [1, '105_0_2'],
    [0, '105_0_1'],
  ]);
  answer(4332, { surUpdate: { id: 5, buyNum: 2 } });
  // Two of two are bought, so the surprise leaves the list, while the sold-out pack 1 remains.
  expect(shown().map(([product]) => product)).toEqual([1, 0]);
});

test('a custom gift is filled slot by slot, then paid, then claimed', () => {
  open(SysId.CUSTOM_GIFT);
  // The server names gift 2, which isn't on offer on day 3; the store ends up with 1 and 3 from
  // the table.
  answer(4341, { gifts: [{ id: 2 }], drugLv: 20, resetTime: NOW + 60 });
  // Only what the table offers today.
  expect([...PBcustomgift.giftDict.keys()]).toEqual([1, 3]);
  const button = () => buttonBeside('lb_rebate');
  // Sends the last request back as the server's answer, which confirms the choice just made.
  const chosen = () => answer(4342, sent.mock.lastCall![1] as Fields<Messages['GC_4342']>);
  tap(button());
  clock.step(PICTURES_AT_MOST);
  chosen();
  const picker = UILayerMng.gInst().gCLayer() as unknown as CustomGiftSel;
  // Things for a higher level aren't offered.
  expect([picker.ui.lst_items.array.length, picker.ui.btn_next.label]).toEqual([2, '下一个']);
  tap(picker.ui.btn_next);
  chosen();
  // The third slot is the last one, so the button now ends the choice. Its single item is chosen
  // by index 0.
  expect([picker.ui.btn_next.label, sent.mock.lastCall]).toEqual(['完成', [4342, { id: 1, cell: 3, index: 0 }]]);
  tap(picker.ui.btn_next);
  clock.step(PICTURES_AT_MOST);
  // With its slots filled the gift can be bought, and the button shows the price in place of the
  // choice.
  expect(button().label).toBe('￥30');
  tap(button());
  answer(4344, { id: 1, buy: 1 });
  // The payment goes out with product 2, and once the server reports the purchase the same button
  // offers the claim.
  expect([pay.mock.calls, button().label]).toEqual([[[2]], '领取']);
});

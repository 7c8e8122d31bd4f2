/*
 * Drives the caravan window from outside: taps go in through the pointer, and what comes out is
 * read from the nodes and the caught messages. No server takes part; `answer` feeds replies into
 * PBtrade and tells the windows. Tables, texts, holdings and the time are set here, so each
 * expected number follows from them. Most window tests open the window, answer with a shop, tap,
 * and then look at the requests or at the top window.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { ServerTime } from '../../../../core/time/ServerTime';
import { AttrId } from '../../../../defs/GameEnum';
import { clock, type Node, pointer, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create, type Fields, type Messages } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import '../index';
import { PBtrade } from '../../../../state/trade/PBtrade';
import { XingShangHelp } from '../../../../state/trade/XingShangHelp';
import type { XingShang } from './XingShang';
import type { XsDealChildUI } from './XingShang.ui';
import type { XsBuyPop2 } from './XsBuyPop2';
import type { XsCityItem } from './XsCityItem';
import type { XsDealChildItem } from './XsDealChildItem';

const PICTURES_AT_MOST = 2000;
const NOW = 1_700_000_000;
const CITY = 4;
/**
 * Nothing is really sent; the recorded calls serve as the list of requests.
 */
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const now = vi.spyOn(ServerTime, 'GetServerTimeSec');
const FlyWordShow = vi.fn();
/** By attribute for money, by item for goods. */
const held = new Map<number, number>();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Goods are looked up by their id; when the id is 0 or missing, as for money, the type is the
  // key.
  vi.spyOn(CommonHelp, 'getItemOrPropNum').mockImplementation((type, id) => held.get(Number(id) || type) ?? 0);
  addOpeners({ FlyWordShow });
  // Period 1 visits cities 4 and 5, period 2 cities 7 and 5; that only city 5 is in both matters
  // to the test of the new period. Item 1 has a base price of 100, so a discount of 10 makes it
  // 110.
  fillTables({
    item: ['id name icon quality', '11 糕 11 2', '12 茶 12 2'],
    xingshangwp: ['id spid spjg', '1 111_11_1 164_0_100', '2 111_12_1 164_0_30'],
    xingshangmp: ['id xingshangcs menpaizb suoluetu', '1 4_5 10_20_30,40_50_60 a', '2 7_5 10_20_30,40_50_60 a'],
    lingdi: ['id name', '4 栖灯镇', '5 断桥渡', '7 青石镇'],
    const: ['id args', '650 10'],
  });
  fillLang({ xingshang: ['kuatian=new period', 'maiwan=enough', 'qianbugou=too dear', 'jrmr=today'] });
  await startEngine();
  StageLayers.Init();
});

// Windows, trade state and holdings outlive a test unless they are reset here. `clearAllMocks`
// forgets the recorded calls but keeps the mocked results, so the time set above it still holds.
beforeEach(() => {
  UILayerMng.gInst().removeAll();
  PBtrade.clear();
  now.mockReturnValue(NOW);
  held.clear();
  vi.clearAllMocks();
});

const top = <View>() => UILayerMng.gInst().gCLayer() as View;
/**
 * 5233 buys and 5234 sells; 5231, counted below, asks for a city's goods and prices.
 */
const trades = () => sent.mock.calls.filter(([cmd]) => cmd === 5233 || cmd === 5234);
const questions = () => sent.mock.calls.filter(([cmd]) => cmd === 5231).length;

/**
 * The order matters: the reply is stored first, then the wait for it ends, and only then do the
 * windows hear of it, since they draw from what is stored.
 */
function answer<Cmd extends 5231 | 5232 | 5233>(cmd: Cmd, fields: Fields<Messages[`GC_${Cmd}`]>): void {
  PBtrade[`NDGC_${cmd}`](create(`GC_${cmd}`, fields) as never);
  Unanswered.end(cmd);
  UILayerMng.gInst().update(cmd);
  clock.step(20);
}

/**
 * By default item 1 costs 110 and was bought at 120, and the prices hold for another minute.
 * `fields` comes last, so a test can replace any of this.
 */
const shop = (fields: Fields<Messages['GC_5231']> = {}) => {
  const items = [{ itemId: 1, discount: 10, buyPrice: 120 }];
  answer(5231, { id: CITY, items, todayLeftCnt: 10, nextRefreshTs: NOW + 60, rewardTs: NOW + 60, ...fields });
};

function open(): XingShang {
  UIOpen.XingShangShow?.(CITY);
  clock.step(PICTURES_AT_MOST);
  return top<XingShang>();
}

/**
 * Presses the middle of the node in global coordinates instead of calling its handler, so the
 * binding of the click is tested as well.
 */
function tap(node: Node): void {
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
  clock.step(PICTURES_AT_MOST);
}

const goods = (view: XingShang) => (view.ui.spr_child.children[0] as XsDealChildUI).list_item;
const markers = (view: XingShang) =>
  (view.ui.spr_child.children[0] as XsDealChildUI).spr_city.children as readonly XsCityItem[];
const row = (view: XingShang, index: number) => goods(view).getCell(index) as XsDealChildItem;

describe('prices', () => {
  // In the last case exact arithmetic would give 29, yet 28 is required; a tidier formula could
  // break it.
  it.each([
    [100, 10, 110],
    [100, -10, 90],
    [30, 10, 33],
    // As the server rounds.
    [100, -71, 28],
  ])('%i changed by %i per cent is %i', (price, discount, changed) => {
    expect(XingShangHelp.transDisCount(price, discount)).toBe(changed);
  });

  it('says how many the player can pay for', () => {
    held.set(AttrId.XingShang, 250);
    // Raised by 10 per cent, one piece costs 110: two come to 220, while three would need 330.
    expect(XingShangHelp.isCanBuyNum(create('Item', { type: AttrId.XingShang, num: 100 }), 10)).toBe(2);
  });
});

it('tells when the period changes while the player trades, and waits for the next one', () => {
  PBtrade.NDGC_5232(create('GC_5232', { id: 4 }));
  // Each entry holds the number of messages so far and the flag after one reply. The first 5 is a
  // change too, but no city has been visited yet, so nothing is said. The 0 passes silently, the
  // first 6 tells the player and raises the flag, and the second 6 lowers it again.
  const said = [5, 5, 0, 6, 6].map((id, index) => {
    if (index === 1) PBtrade.visit(CITY);
    PBtrade.NDGC_5232(create('GC_5232', { id }));
    return [FlyWordShow.mock.calls.length, PBtrade.errorFlag];
  });
  expect(said).toEqual([
    [0, false],
    [0, false],
    [0, false],
    [1, true],
    [1, false],
  ]);
});

describe('the window', () => {
  // At 110 a piece, 400 pays for three (330), 4000 for more than the two left today, and 100 for
  // none. The last case has the money but nothing left for the day.
  it.each([
    ['buys what money and day allow', { money: 400, left: 10 }, [[5233, { id: CITY, iteamId: 1, cnt: 3 }]], []],
    ['buys no more than today', { money: 4000, left: 2 }, [[5233, { id: CITY, iteamId: 1, cnt: 2 }]], []],
    ['tells that it is too dear', { money: 100, left: 10 }, [], ['too dear']],
    ['tells that it is enough for today', { money: 400, left: 0 }, [], ['enough']],
  ])('%s', (_rule, { money, left }, requests, told) => {
    held.set(AttrId.XingShang, money);
    const view = open();
    shop({ todayLeftCnt: left, buyCntRecoverTs: NOW + 60 });
    tap(row(view, 0).btn_buy);
    const pop = top<XsBuyPop2>();
    // In the refused cases no pop-up opens, so there is no button to tap.
    if (requests.length > 0) tap(pop.ui.btn_buy);
    expect([trades(), FlyWordShow.mock.calls.flat()]).toEqual([requests, told]);
    answer(5233, { todayLeftCnt: 0, buyCntRecoverTs: NOW + 60 });
    // The reply to a purchase must close the pop-up; after a refusal the window was on top all
    // along.
    expect(top()).toBe(view);
  });

  it('sells what the player holds, at a loss if need be', () => {
    held.set(11, 4);
    const view = open();
    shop();
    tap(view.ui.btn_mc);
    expect(goods(view).array).toEqual([1]);
    // Selling at 110 what was bought at 120 loses 10 a piece.
    expect(row(view, 0).lab_profit.html).toContain('>10<');
    tap(row(view, 0).btn_buy);
    // The pop-up starts at all 4 pieces held, so one step down leaves the 3 that are sold.
    tap(top<XsBuyPop2>().ui.btn_reduce);
    tap(top<XsBuyPop2>().ui.btn_buy);
    expect(trades()).toEqual([[5234, { id: CITY, iteamId: 1, cnt: 3 }]]);
  });

  it('asks for no more than the player can pay when prices rise under the question', () => {
    held.set(AttrId.XingShang, 400);
    const view = open();
    shop();
    tap(row(view, 0).btn_buy);
    // The price goes from 110 to 140 while the pop-up is open: 400 now pays for two pieces, 280 in
    // all, instead of three.
    shop({ items: [{ itemId: 1, discount: 40 }] });
    const { lb_num, lb_mc } = top<XsBuyPop2>().ui;
    expect([lb_num.text, lb_mc.html]).toEqual(['2', expect.stringContaining('>280<')]);
  });

  it('shows the prices of the city whose marker is touched, and trades only by them', () => {
    vi.spyOn(XingShangHelp, 'getstatus').mockReturnValue(true);
    held.set(AttrId.XingShang, 400);
    const view = open();
    shop();
    tap(markers(view)[1]!.img_city);
    // The new city has not answered yet, so this tap must neither open a pop-up nor send a trade
    // at the old prices.
    tap(row(view, 0).btn_buy);
    expect([sent.mock.lastCall, top()]).toEqual([[5231, { id: 5 }], view]);
    shop({ id: 5, items: [{ itemId: 1, discount: -10 }] });
    expect([row(view, 0).lab_num.text, markers(view).map(({ img_h }) => img_h.visible)]).toEqual(['90', [false, true]]);
  });

  it('follows the caravan when a new period begins', () => {
    const view = open();
    answer(5232, { id: 1 });
    shop();
    // City 4 is not on the route of period 2, so the window must move to its first city, 7.
    answer(5232, { id: 2 });
    expect(sent.mock.lastCall).toEqual([5231, { id: 7 }]);
    answer(5232, { id: 2 });
    shop({ id: 7 });
    expect(markers(view).map(({ lb_name }) => lb_name.text)).toEqual(['青石镇', '断桥渡']);
  });

  it('asks for new prices once a second while the old ones are over', () => {
    open();
    // The clock stands still at NOW, so prices that end at NOW are over already. Each reply
    // repeats that time, which makes the window ask again a second later.
    shop({ nextRefreshTs: NOW });
    const before = questions();
    for (let second = 0; second < 3; second++) {
      clock.step(1000);
      shop({ nextRefreshTs: NOW });
    }
    expect(questions() - before).toBe(3);
  });
});

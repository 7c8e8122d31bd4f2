import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { ServerTime } from '../../../../core/time/ServerTime';
import { clock, type Node, pointer, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { type AuctionItemVo, create, type Fields, type Messages } from '../../../../proto';
import '../index';
import { AuctionTab, PBpaimai } from '../../../../state/trade/PBpaimai';
import type { PaiMai } from './PaiMai';
import { PaiMaiFenHongHelp } from './PaiMaiFenHongHelp';
import type { PaiMaiSaiXuan } from './PaiMaiSaiXuan';
import { PaiMaiSaiXuanHelp } from './PaiMaiSaiXuanHelp';
import type { PaiMaiUnit } from './PaiMaiUnit';

const PICTURES_AT_MOST = 2000;
/** A Friday. */
const NOW = Date.UTC(2024, 4, 3, 2);
const [ME, OTHER] = ['10001', '10002'];
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const guild = vi.spyOn(PBrole, 'getSect');
const FlyWordShow = vi.fn();
const ConfirmShow = vi.fn();

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(ServerTime, 'GetServerTime').mockReturnValue(NOW);
  vi.spyOn(PBrole, 'getRid').mockReturnValue(ME);
  addOpeners({ FlyWordShow, ConfirmShow });
  fillTables({
    item: ['id name icon quality', '1 丹 11 2', '2 帖 12 3', '3 珠 13 4'],
    auction_select: ['id type propId name', '1 111 2 帖', '2 111 1 丹'],
    pmfenhong: ['id duqulx kaifuts gnid fenhong leix ygzs'],
    const: ['id args', '202 10'],
  });
  fillLang({
    paimai: ['ndqmyjrbh=no guild', 'qingxuanzlx=choose', 'pmstr1=bid {0}', 'pmstr2=buy {0}', 'pmstr3=over {0}'],
    common: ['timedes5={0}:{1}'],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  PBpaimai.clear();
  PBpaimai.lastChoiceType = AuctionTab.guild;
  guild.mockReturnValue('听雨楼');
  vi.clearAllMocks();
});

const listing = (onlyId: string, fields: Partial<AuctionItemVo> = {}): AuctionItemVo =>
  create('AuctionItemVo', { onlyId, reward: '111_1_1', price: 100, onePrice: 999, floorPrice: 50, ...fields });
const top = <View>() => UILayerMng.gInst().gCLayer() as View;
const requests = () => sent.mock.calls.filter(([cmd]) => cmd !== 3215);
const shownIds = (view: PaiMai) =>
  view.ui.lst_cnt.array.map((row) => (row as { listing: AuctionItemVo }).listing.onlyId);

function answer<Cmd extends 3211 | 3212 | 3214 | 3215>(cmd: Cmd, fields: Fields<Messages[`GC_${Cmd}`]>): void {
  PBpaimai[`NDGC_${cmd}`](create(`GC_${cmd}`, fields) as never);
  UILayerMng.gInst().update(cmd);
  clock.step(20);
}

function open(tab: AuctionTab, auctionList: AuctionItemVo[]): PaiMai {
  UIOpen.PaiMaiShow?.();
  clock.step(PICTURES_AT_MOST);
  answer(3215, { auctionList, red: 0, tab, type: 0 });
  return top<PaiMai>();
}

function tap(node: Node): void {
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

describe('the window', () => {
  it('keeps those without a guild in the hall of the whole server', () => {
    guild.mockReturnValue('');
    const view = open(AuctionTab.guild, []);
    expect([PBpaimai.lastChoiceType, view.ui.img_mywp.visible, view.ui.none.visible]).toEqual([1, true, false]);
    tap(view.ui.btn_bhpm);
    expect([FlyWordShow.mock.calls, requests()]).toEqual([[['no guild']], []]);
  });

  it("tells of the next auction while the guild's hall is empty", () => {
    const view = open(AuctionTab.guild, []);
    expect([view.ui.none.visible, view.ui.lb_nothing.visible, view.ui.lst_cnt.visible]).toEqual([true, true, false]);
    tap(view.ui.btn_qfpm);
    expect(requests()).toEqual([[3211, { tab: AuctionTab.all }]]);
    answer(3211, { auctionList: [listing('5')], red: 0, tab: AuctionTab.all, type: 0 });
    expect([shownIds(view), view.ui.none.visible]).toEqual([['5'], false]);
  });

  it('keeps every listing in its place until the next list, and says good-bye once', () => {
    const view = open(AuctionTab.all, [
      listing('1', { rid: OTHER }),
      listing('2', { reward: '111_3_1' }),
      listing('3'),
      listing('4', { price: 300 }),
      listing('5', { reward: '111_2_1' }),
      listing('6', { rid: ME }),
    ]);
    expect(shownIds(view)).toEqual(['6', '5', '4', '3', '2', '1']);
    answer(3212, { type: 1, update: listing('3', { rid: OTHER, price: 900 }), delete: '5', red: 0 });
    answer(3214, { type: 1, onlyId: ['2'] });
    expect(shownIds(view)).toEqual(['6', '4', '3', '1']);
    view.close();
    expect(requests()).toEqual([[3216, {}]]);
  });

  it('shows only the chosen goods, and again all when there are none left or in the other hall', () => {
    const auctionList = [listing('1'), listing('2', { reward: '111_2_1' })];
    const view = open(AuctionTab.all, auctionList);
    tap(view.ui.btn_sx);
    clock.step(PICTURES_AT_MOST);
    const filter = top<PaiMaiSaiXuan>();
    const [all, post] = filter.ui.pn_sel.children;
    tap(post!);
    tap(post!);
    tap(filter.ui.btn_sx);
    expect(FlyWordShow.mock.calls).toEqual([['choose']]);
    tap(post!);
    tap(filter.ui.btn_sx);
    expect([all!.destroyed, shownIds(view)]).toEqual([true, ['2']]);
    const [plain, chosen] = [listing('3'), listing('4', { reward: '111_2_1' })];
    const hall = (...now: AuctionItemVo[]) => answer(3211, { auctionList: now, red: 0, tab: 1, type: 0 });
    hall(plain, chosen);
    expect(shownIds(view)).toEqual(['4']);
    tap(view.ui.btn_qfpm);
    hall(plain, chosen);
    expect(shownIds(view)).toEqual(['4', '3']);
    PaiMaiSaiXuanHelp.selGoods = [{ type: 111, id: 2 }];
    hall(plain);
    expect(shownIds(view)).toEqual(['3']);
  });
});

describe('a bid', () => {
  it.each([
    ['is the price at first', {}, 'bid', 100],
    ['raises what another has bid', { rid: OTHER }, 'bid', 105],
    ['buys at once from that price on', { rid: OTHER, onePrice: 104 }, 'over', -1],
  ])('%s', (_rule, fields, question, price) => {
    const view = open(AuctionTab.all, [listing('9007199254740993', fields)]);
    tap((view.ui.lst_cnt.getCell(0) as PaiMaiUnit).btn_pm1);
    const [text, caller, callback] = ConfirmShow.mock.calls[0]!;
    expect(text).toContain(question);
    callback.call(caller, 0);
    expect(requests()).toEqual([]);
    callback.call(caller, 1);
    expect(requests()).toEqual([[3212, { type: 1, onlyId: '9007199254740993', price }]]);
  });
});

it('finds the events that pay a dividend today', () => {
  const days = vi.spyOn(ServerTime, 'getKaifuDay').mockReturnValue(10);
  fillTables({
    pmfenhong: [
      'id duqulx kaifuts gnid',
      '1 1 1_9 66',
      '2 1 10_20 66',
      '3 2 5_5 66',
      '4 2 5_4 50',
      '5 2 11_5 50',
      '6 2 10_5 50',
    ],
  });
  expect(PaiMaiFenHongHelp.getFHIds()).toEqual([[6], [2, 3]]);
  days.mockRestore();
});

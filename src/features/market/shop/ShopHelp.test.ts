/*
 * Checks the shop rules in ShopHelp against small tables, with clock, role, money and dialogs
 * mocked. The tables and most mocks are set once, while the server's shop data, the money and the
 * VIP level start afresh before each test. Server state enters through PBshop's own message
 * handlers, so the tests also cover how its answers reach the list of goods.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { ServerTime } from '../../../core/time/ServerTime';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { create } from '../../../proto';
import { PBbag } from '../../../state/bag/PBbag';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { PBshop } from './PBshop';
import { type ShopGoods, ShopHelp, ShopUpdateKind } from './ShopHelp';

const [PLAIN, TABS, LOCKS, CLOSED] = [SysId.SHOP, SysId.SHOP_XIAKE, SysId.SHOP_FACTION, SysId.SHOP_GONG_FA];
/**
 * The three ways a refusal reaches the player: a short message, the sources of a currency, and a
 * question.
 */
const fly = vi.fn();
const sources = vi.fn();
const ask = vi.fn();
const held = vi.spyOn(PBbag, 'getResouceNum');
const vip = vi.spyOn(PBrole, 'getVipLv');
/** Friday 10:00 of the server. */
const NOW = Date.UTC(2024, 4, 3, 2);

beforeAll(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockImplementation((id) => id !== CLOSED);
  vi.spyOn(ServerTime, 'GetServerTime').mockReturnValue(NOW);
  vi.spyOn(PBrole, 'getXiaKe').mockReturnValue(1000001);
  // The server opened one day before NOW, so the goods with a threshold of 3 days have two left.
  vi.spyOn(PBrole, 'getKaifuTime').mockReturnValue(NOW / 1000 - 86400);
  addOpeners({ FlyWordShow: fly, ToolsGetLocalShow: sources, ConfirmShow: ask });
  // Stage 31 lies in chapter 2 of trunk_event, so row 16, which needs chapter 3, stays locked
  // throughout.
  provide('PBfuben', { oldGKID: 31 } as never);
  fillLang({
    common: ['timedes3={0}天{1}时'],
    shop: [
      'pop_lock=锁',
      'pop_over_limit=满',
      'lb_lock_2=前{0}',
      'lb_lock_3={0}级',
      'lb_lock_4={0}后',
      'lb_lock_8=赛季{0}',
      'xdayunlock={0}后解锁',
    ],
  });
  // The first string names the columns. 'Goods1' has a capital because ShopHelp lowers table
  // names, the shop ids stand out of order to test the sorting, and the double space in goods2
  // leaves gmcs empty, which means no limit.
  fillTables({
    shopbiaoq: [
      'id gnkf dybq type',
      `10 ${PLAIN} Goods1 1`,
      `2 ${TABS} goods2 2`,
      `3 ${LOCKS} goods3 3`,
      `4 ${CLOSED} goods1 0`,
    ],
    goods1: [
      'id item price num sort',
      '1 111_1_1 106_0_10 2 3',
      '2 111_2_1 106_0_10 0 1',
      '3 111_3_1 105_0_10 3 2',
      '4 111_4_1 106_0_10 0 0',
    ],
    goods2: ['id item price gmcs Tags', '1 111_1_1 106_0_10 0_5,3_10,6_20 1', '2 111_2_1 106_0_10  2'],
    goods3: [
      'id item price num exchan shuzhi',
      '11 111_1_1 106_0_1 0 1 5',
      '12 111_1_1 106_0_1 0 2 5',
      '13 111_1_1 106_0_1 0 3 5',
      '14 111_1_1 106_0_1 0 4 3',
      '16 111_1_1 106_0_1 0 6 3',
      '17 179_71_1 106_0_1 0 7 0',
      '18 179_72_1 106_0_1 0 7 0',
      '19 111_1_1 106_0_1 0 8 0',
      '20 111_1_1 106_0_1 0 0 0',
    ],
    pifu: ['id gid', '71 1000001', '72 1000002'],
    trunk_event: ['id chapter', '31 2'],
  });
});

beforeEach(() => {
  // Clears the recorded calls only; the implementations from beforeAll stay in force.
  vi.clearAllMocks();
  PBshop.clear();
  held.mockReturnValue(100);
  vip.mockReturnValue(0);
});

const ids = (sysId: number, tab = 1) => ShopHelp.getShopGoodsDatas(sysId, tab).map(({ tId }) => tId);
const goods = (sysId: number, tId: number): ShopGoods =>
  ShopHelp.getShopGoodsDatas(sysId, 1).find((entry) => entry.tId === tId)!;
const answer = (shops: object[], typeValue: { type: number; value: string }[] = []) =>
  PBshop.NDGC_3731(create('GC_3731', { shops: shops as never, typeValue }));

describe('what a shop sells', () => {
  // Sort values 1, 2, 3 give rows 2, 3, 1; row 4 has sort 0, is compared by id and so comes last.
  // An offer's onlyId becomes goodsId and finds the bought count; with onlyId 0 the table id
  // serves.
  it('is its whole table until the server names the offers; those keep their own ids', () => {
    expect(ids(PLAIN)).toEqual([2, 3, 1, 4]);
    answer([
      {
        id: 10,
        goods: [
          { onlyId: 77, tid: 3 },
          { onlyId: 0, tid: 2 },
        ],
        goodsBuy: [{ gid: 77, buyNum: 1 }],
      },
    ]);
    expect(ShopHelp.getShopGoodsDatas(PLAIN, 1)).toMatchObject([
      { tId: 2, goodsId: 2, buyNum: 0 },
      { tId: 3, goodsId: 77, buyNum: 1, limitNum: 3, shopId: 10, isLock: false },
    ]);
  });

  // Row 2 has no limit, so 9 bought don't sell it out, while row 3 reaches its limit of 3. The
  // message for shop 99, which the answer didn't name, must change nothing.
  it('puts what is sold out behind everything else', () => {
    answer([{ id: 10, goodsBuy: [{ gid: 2, buyNum: 9 }] }]);
    PBshop.NDGC_3732({ id: 10, gid: 3, hadNum: 3 });
    PBshop.NDGC_3732({ id: 99, gid: 3, hadNum: 3 });
    expect(ids(PLAIN)).toEqual([2, 1, 4, 3]);
  });

  it('is spread over the sub-tabs of tables that have them', () => {
    expect([ShopHelp.getIsShowShopTab(TABS), ids(TABS, 1), ids(TABS, 2)]).toEqual([true, [1], [2]]);
    expect(ShopHelp.getIsShowShopTab(PLAIN)).toBe(false);
  });

  it.each([
    [0, 5],
    [3, 10],
    [4, 20],
  ])('at VIP %i the limit is %i', (level, limit) => {
    // Level 4 has no entry in '0_5,3_10,6_20', so the last one, 20, applies and not that of level
    // 3.
    vip.mockReturnValue(level);
    expect(goods(TABS, 1).limitNum).toBe(limit);
  });
});

describe('locked goods', () => {
  const locked = () => Object.fromEntries(ShopHelp.getShopGoodsDatas(LOCKS, 1).map(({ tId, isLock }) => [tId, isLock]));

  // A value of '0' counts as not begun. Row 11 is missing because its kind hides locked goods, and
  // row 18 because its skin belongs to another role.
  it('stay locked without a value, and hidden when their kind is so', () => {
    answer([], [{ type: 3, value: '0' }]);
    expect(locked()).toEqual({ 12: true, 13: true, 14: true, 16: true, 17: false, 19: true, 20: false });
  });

  // A value of 5 meets a threshold of 5 both for a rank, which may not be above it, and for a
  // level, which may not be below. Chapter and season don't use these values.
  it('open when the value is reached', () => {
    answer(
      [],
      [1, 2, 3, 4].map((type) => ({ type, value: '5' })),
    );
    expect(locked()).toEqual({ 11: false, 12: false, 13: false, 14: false, 16: true, 17: false, 19: true, 20: false });
  });

  it.each([
    [12, '前5'],
    [13, '5级'],
    [14, '2天0时后'],
    [17, ''],
    [19, '赛季{0}'],
  ])('%i says "%s"', (id, text) => {
    const { goodsTBLine, goodsTBName } = goods(LOCKS, id);
    expect(ShopHelp.getGoodsLockDesc(goodsTBLine, goodsTBName)).toBe(text);
  });

  // Leaves seasonInfo set, as beforeEach doesn't reset it. The case of row 19 above needs it unset
  // and so has to run earlier.
  it('of the season tell when they open', () => {
    PBsaiji.seasonInfo = create('SeasonInfo', { seasonId: 2, endTime: NOW / 1000 + 86400 });
    const { goodsTBLine, goodsTBName } = goods(LOCKS, 19);
    expect(ShopHelp.getGoodsLockDesc(goodsTBLine, goodsTBName)).toBe('1天0时后解锁');
  });
});

describe('a purchase', () => {
  // Entries are functions because the tables are filled only after the cases are collected. Each
  // case is checked with and without tip, so a single recorded reaction proves that the second
  // check is silent. Row 1 is both over its limit and too dear, 110 against 100, yet only the
  // limit is told. The yuanbao case drops its limit of 3, which would refuse first.
  it.each<[string, () => ShopGoods, number, unknown[][]]>([
    ['locked', () => goods(LOCKS, 13), 1, [['锁'], [], []]],
    ['above the limit, whatever it costs', () => goods(PLAIN, 1), 11, [['满'], [], []]],
    ['too dear', () => goods(PLAIN, 2), 11, [[], [106], []]],
    ['too dear in yuanbao', () => ({ ...goods(PLAIN, 3), limitNum: 0 }), 11, [[], [], [expect.any(String)]]],
  ])('%s: the player hears why not', (_case, entry, count, [said, shown, asked]) => {
    expect([ShopHelp.checkBuyEnough(entry(), count), ShopHelp.checkBuyEnough(entry(), count, false)]).toEqual([
      false,
      false,
    ]);
    expect(fly.mock.calls.flat()).toEqual(said);
    expect(sources.mock.calls.map(([item]) => item.type)).toEqual(shown);
    expect(ask.mock.calls.map(([text]) => text)).toEqual(asked);
  });

  it('of what the player can pay for goes through', () => {
    // Ten pieces at 10 cost exactly the 100 held, which is enough.
    expect(ShopHelp.checkBuyEnough(goods(PLAIN, 2), 10)).toBe(true);
    expect(held).toHaveBeenCalledWith(AttrId.TongBi, 0);
  });
});

// Ids sort as numbers, so 10 follows 3, and the closed shop is left out. Three tabs fit into three
// places; with two, the list scrolls to the selected index.
it('lists the open shops by row, and scrolls only when they don’t all fit', () => {
  const pages = ShopHelp.getShopPageDatas(PLAIN);
  expect(pages.map(({ tbLine, isSelect }) => [tbLine.id, isSelect])).toEqual([
    ['2', false],
    ['3', false],
    ['10', true],
  ]);
  expect([ShopHelp.getShopPageScrollIndex(pages, 3), ShopHelp.getShopPageScrollIndex(pages, 2)]).toEqual([0, 2]);
});

// From Friday 10:00 it is 14 hours to midnight and two days more to Monday. The server's own time
// is given in seconds, for the shop with row id 2.
it.each([
  [ShopUpdateKind.none, 0],
  [ShopUpdateKind.daily, 14 * 3600],
  [ShopUpdateKind.weekly, (48 + 14) * 3600],
  [ShopUpdateKind.server, 60],
])('kind %i has new goods in %i seconds', (kind, seconds) => {
  answer([{ id: 2, nextTime: NOW / 1000 + 60 }]);
  expect(ShopHelp.getNextUpdateTimeS(kind, TABS)).toBe(seconds);
});

/*
 * Tests the rules by which systems are announced, purchases priced and VIP extras added. Small
 * tables stand in for the game's data, and each test changes role state and then reads either a
 * helper's result or the queue in ReachTarget. That state is shared, so it is cleared before each
 * test.
 */
import { beforeEach, expect, it } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillTables, stub } from '../../../core/data/testing';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { ReachTarget } from '../../../framework/ReachTarget';
import { create } from '../../../proto';
import { PBwanansi } from '../../../state/challenge/PBwanansi';
import { BuyResHelp } from '../../../state/role/BuyResHelp';
import { PBmingwang } from '../../../state/role/PBmingwang';
import { RoleHelp } from '../../../state/role/RoleHelp';
import { VipHelp } from '../../../state/role/VipHelp';

beforeEach(() => {
  PBrole.clear();
  ReachTarget.clear();
  // The first string of a table names its columns, the others are rows with cells parted by
  // spaces. A row that ends in a space leaves its last cell empty, here a system without a further
  // condition.
  fillTables({
    open: ['id lv openServerDay testj', '3 8 0 ', '71 12 0 ', '102 12 0 ', '135 30 0 ', '25 12 0 1_40', '22 12 0 2_5'],
    openchild: ['id lv'],
    gnkqbx: ['id paixuID jiemian', '3 1 0', '71 4 0', '102 2 0', '135 3 0', '25 5 0', '22 6 0'],
    kqxgn: ['id GNKFID SFXS paixu', '1 3 1 1', '2 71 1 9', '3 102 1 2', '4 135 1 1', '5 25 0 0'],
    rolelv: ['id shengjtc', '11 1', '12 1', '13 0'],
    res_buy: ['id price', '106 0,0,20,40', '107 0,30'],
    res_get: ['id gain', '106 1_10_106_0_500,11_20_106_0_900'],
    yjfl: ['id args', '6 3'],
    vip: ['id type2 type11 type12 type13', '0 0 0 0 0', '1 1 2 50 4'],
    const: ['id args', '182 5', '476 3'],
  });
  // Must follow PBrole.clear. Level 12 is just enough for systems 71 and 102 and too low for 135.
  PBrole.attrs.set(AttrId.Lv, '12');
});

/**
 * Reduces the queue to what is called and with which arguments.
 */
const waiting = () => ReachTarget.listTars.map(({ funcName, _args }) => [funcName, _args]);

it('shows the next two systems of a new level', () => {
  // The results are rows of kqxgn, not systems. Above level 8 come rows 3 and 2, both for level
  // 12, sorted by paixu 2 and 9. With true, level 8 itself counts, so row 1 leads and only one
  // place is left. Nothing lies above level 30.
  expect([RoleHelp.getShowId(8), RoleHelp.getShowId(8, true), RoleHelp.getShowId(30)]).toEqual([[3, 2], [1, 3], []]);
});

it('queues the level-up view and the systems that opened with it', () => {
  // The argument is the level before the rise. From 11 to 12 systems 102 and 71 open, in the order
  // of paixuID 2 and 4; 25 and 22 also ask for level 12 but have a further condition.
  RoleHelp.judgeUpshow(11);
  expect(waiting()).toEqual([
    ['LvUpShow', 11],
    ['SysOpenTipShow', [102, 71]],
  ]);
  // Otherwise the entries from the first rise would still be waiting.
  ReachTarget.clear();
  // Several levels at once.
  RoleHelp.judgeUpshow(7);
  // From 7 the rise also passes level 8, which adds system 3.
  expect(waiting()).toContainEqual(['SysOpenTipShow', [3, 102, 71]]);
});

it('announces what the server names, once it is open', () => {
  PBrole.needTipOpenIds = [135, 71, 3];
  RoleHelp.checkOpenUnTip(true);
  // System 135 needs level 30 and is left out; the other two are sorted by paixuID, not by the
  // order in which they were named.
  expect(waiting()).toEqual([['SysOpenTipShow', [3, 71]]]);
});

it('announces systems that open with a fame level, when it has changed', () => {
  PBmingwang.currLV = 4;
  PBmingwang.NDGC_3772(create('GC_3772', { lv: 5 }));
  // The same level a second time adds nothing, so one entry is expected, for system 22 with its
  // condition 2_5.
  PBmingwang.NDGC_3772(create('GC_3772', { lv: 5 }));
  expect(waiting()).toEqual([['SysOpenTipShow', [22]]]);
});

it('prices purchases by how many were made today', () => {
  const state = () => [BuyResHelp.getPrice(AttrId.TongBi), BuyResHelp.getCanBuyCount(AttrId.TongBi).left];
  // Nothing bought yet: the first of the prices 0,0,20,40 holds and four purchases are left. Level
  // 12 falls in the range 11 to 20, which gives 900.
  expect([...state(), BuyResHelp.getCurLvGet(AttrId.TongBi)]).toEqual([0, 4, '106_0_900']);
  PBrole.setBuyResNum(AttrId.TongBi, 2);
  // After two purchases the third price holds, 20, and two are left.
  expect(state()).toEqual([20, 2]);
  PBrole.rBInfo = create('GC_1001', { yongJiu: true });
  // With yongJiu three purchases are free, so the third costs 0 instead of 20; the number left
  // does not change.
  expect([BuyResHelp.freeCountMax(AttrId.TongBi), ...state()]).toEqual([3, 0, 2]);
});

it('adds what the VIP level gives', () => {
  PBrole.attrs.set(AttrId.VipLv, '1');
  stub(PBwanansi, { quickCnt: 1 });
  // The sums follow VIP row 1: 1 + 2 = 3, 50 percent more is 1.5, and 5 + 4 = 9. The list [1, 2]
  // is read by VIP level, which gives 2, and SHOP_XIAKE alone gets more. Level 1 is the highest
  // because the table ends there.
  expect([
    VipHelp.getWanansSeep(),
    VipHelp.getwanansAddMul(),
    VipHelp.getYDbuyLimit(),
    VipHelp.getShopRefresh([1, 2], SysId.SHOP_XIAKE),
    VipHelp.getShopRefresh([1, 2], SysId.SHOP_XIAKE + 1),
    VipHelp.isVipMax(1),
  ]).toEqual([3, 1.5, 9, 4, 2, true]);
});

/*
 * Tests the ring arena without a server: small tables are filled in, replies are built with create
 * and handed straight to the store's NDGC_ handlers, and ArenaFightHelp is then asked what follows
 * from them. The store is one object shared by the tests, so it is cleared before each of them.
 * climbGold alone needs no store and runs on the two bands given here.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { UIOpen } from '../../../../core/data/registry/openers';
import { fillTables } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { PBtheone } from '../../tournament/PBtheone';
import { ArenaFightHelp } from './ArenaFightHelp';
import { climbGold } from './climbGold';
import { PBarenafight } from './PBarenafight';

const BANDS = [
  { best: 1, worst: 10, step: 1, gold: 50 },
  { best: 11, worst: 100, step: 10, gold: 20 },
];
const places = (...ranks: number[]) => ranks.map((sort) => create('ContestRankEntityVo', { sort }));
const canFight = () => ArenaFightHelp.ContestRankEntityVoDatas().map((one) => one.canFight);

beforeEach(() => {
  fillTables({
    const: ['id args', '5 2_20,4_40'],
    broadcast: ['id content', '77 <b>%s</b>到了%s位，{0}！'],
    contest_meirirw: ['id chenggcs', '1 1', '2 3'],
  });
  PBarenafight.clear();
  // A test below writes to data!.maxRank, so data has to be there again after the clearing.
  PBarenafight.data = create('GC_3701');
});

// From 35 to 5, the lower band gives ceil((35 - 11) / 10) = 3 steps of 20 and the upper one 10 - 5
// = 5 steps of 50: 60 + 250 = 310. Reaching 10 just enters the upper band, which counts as one
// step: 60 + 50 = 110. From 35 to 34 is less than a step and still pays for one.
it.each([
  [35, 5, 310],
  [35, 20, 20],
  [35, 34, 20],
  [35, 10, 110],
  [5, 5, 0],
])('climbing from %i to %i brings %i', (best, target, gold) => {
  expect(climbGold(BANDS, best, target)).toBe(gold);
});

it('lets the player challenge the last four in sight, and among the best eight everybody else', () => {
  PBarenafight.mySort = 40;
  PBarenafight.fightList = places(1, 2, 3, 30, 33, 36, 38);
  // Eight answers for seven places: the player, at 40, isn't in the list, so he is added at its
  // end and can't be challenged.
  expect(canFight()).toEqual([false, false, false, true, true, true, true, false]);
  PBarenafight.mySort = 2;
  PBarenafight.fightList = places(1, 2, 3, 4);
  // Here he is in the list already: nobody is added, and just his own place is barred.
  expect(canFight()).toEqual([true, false, true, true]);
});

it('shows the player as strong as he is now, not as he was when he asked', () => {
  vi.spyOn(PBrole, 'getPower').mockReturnValue(900);
  PBarenafight.mySort = 2;
  PBarenafight.fightList = places(1, 2, 3);
  expect(ArenaFightHelp.ContestRankEntityVoDatas()[1]?.record).toMatchObject({ sort: 2, rolePower: '900' });
});

it.each([
  { remainBuy: 4, price: 20 },
  { remainBuy: 2, price: 40 },
  { remainBuy: 0, price: 40 },
])('asks $price with $remainBuy purchases left', ({ remainBuy, price }) => {
  PBarenafight.remainBuy = remainBuy;
  expect(ArenaFightHelp.buyBattleGold()).toBe(price);
});

it('keeps what it knows when a reply is empty', () => {
  PBarenafight.fightList = places(7);
  PBarenafight.mySort = 9;
  PBarenafight.data!.maxRank = 8;
  // Apart from dayWin and recovery the reply holds defaults, which mustn't overwrite the list, the
  // place or the best rank.
  PBarenafight.NDGC_3704(create('GC_3704', { dayWin: 1, recovery: -1 }));
  expect([PBarenafight.fightList.length, PBarenafight.mySort, PBarenafight.data?.maxRank]).toEqual([1, 9, 8]);
  // One win is enough for row 1. Once that is claimed, row 2 is next and needs three wins, so
  // nothing is ready.
  expect([ArenaFightHelp.ISTiaozhanJl(), ArenaFightHelp.getTiaozhanJlId()]).toEqual([true, 1]);
  PBarenafight.NDGC_3710(create('GC_3710', { id: 1 }));
  expect([ArenaFightHelp.ISTiaozhanJl(), ArenaFightHelp.getTiaozhanJlId()]).toEqual([false, 2]);
});

it('tells of a climb with the name as text', () => {
  UIOpen.ReachTargetShow = vi.fn();
  // In a replacement string $& stands for the matched text, and <i> is markup; both must come out
  // as plain characters, for %s and for {0} alike.
  PBarenafight.NDGC_3704(create('GC_3704', { name: '$&<i>', num: 3 }));
  const name = '$&amp;&lt;i&gt;';
  expect(UIOpen.ReachTargetShow).toHaveBeenCalledWith('NoticeShow', `<b>${name}</b>到了3位，${name}！`);
});

it('shows nobody the fights of the account before his', () => {
  PBarenafight.NDGC_3707(create('GC_3707', { reports: [{}] }));
  PBarenafight.clear();
  // Who hasn't fought yet gets an empty list.
  PBarenafight.NDGC_3707(create('GC_3707'));
  expect(PBarenafight.reports).toEqual([]);
});

it('tells the tournament, too, when somebody has taken his place', () => {
  PBtheone.iconTime = create('GC_3901', { contestRank: 46 });
  PBarenafight.NDGC_3704(create('GC_3704', { mysort: 47 }));
  expect([PBarenafight.mySort, PBtheone.iconTime.contestRank]).toEqual([47, 47]);
});

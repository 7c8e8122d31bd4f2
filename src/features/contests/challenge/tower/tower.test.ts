/*
 * Checks the tower against a made-up table of 40 floors: which floors are shown and where, that a
 * climb ends without a jump, when idle awards begin, what a speed-up pays and which special award
 * is next. The tables are refilled and PBwanansi is cleared before each test, so a test sets the
 * topId it needs.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables, stub } from '../../../../core/data/testing';
import { create } from '../../../../proto';
import { PBwanansi } from '../../../../state/challenge/PBwanansi';
import { VipHelp } from '../../../../state/role/VipHelp';
import { climbHeight, middleFloors, restPlace } from './towerPlace';
import { WanansiHelp } from './WanansiHelp';

const FLOORS = 40;
/**
 * Floor 12 gives 106_0_120, so an amount tells which floor it comes from.
 */
const idle = (floor: number) => `106_0_${floor * 10}`;

beforeEach(() => {
  // Floors 10, 20, 30 and 40 have a special award; the others leave the last column empty.
  const award = (floor: number) => (floor % 10 === 0 ? '105_0_50' : '');
  const rows = Array.from({ length: FLOORS }, (_, i) => `${i + 1} 1 ${idle(i + 1)} 111_7_1 ${award(i + 1)}`);
  fillTables({
    wanans: ['id xingji guaji suiji jiangli2', ...rows],
    const: ['id args', '70 10', '71 720', '72 5_2,20_3'],
    quickreturns: ['id shijian xiaohao probability', '1 150  3'],
    vip: ['id type12', '0 10'],
  });
  stub(VipHelp, { getwanansAddMul: () => 1.5 });
  PBwanansi.clear();
});

// 1 and 3 share the place at the foot of the tower, 38 and 41 the one at its top; 41 stands for a
// finished tower.
it.each([
  { topId: 1, lowest: 2, y: -4496 },
  { topId: 3, lowest: 2, y: -4496 },
  { topId: 4, lowest: 2, y: -3560 },
  { topId: 20, lowest: 18, y: -3560 },
  { topId: 38, lowest: 32, y: -1760 },
  { topId: 41, lowest: 32, y: -1760 },
])('shows the floors from $lowest on when floor $topId is next', ({ topId, lowest, y }) => {
  expect([middleFloors(topId, FLOORS)[0], restPlace(topId, FLOORS)]).toEqual([lowest, y]);
});

it('ends each climb where the tower then rests', () => {
  const onScreen = (topId: number, floor: number, sunk = 0) => {
    const index = middleFloors(topId, FLOORS).indexOf(floor);
    // The index counts up from the lowest floor shown, and each floor lies 391 above the one
    // before.
    return restPlace(topId, FLOORS) + sunk + (7 - index) * 391;
  };
  for (const topId of [4, 5, 20, 37]) {
    const height = climbHeight(topId, FLOORS);
    expect(height).toBeGreaterThan(0);
    // The next floor, in the old picture sunk by the climb, has to lie where the new picture puts
    // it, or the redraw would show a jump.
    expect(onScreen(topId - 1, topId, height)).toBe(onScreen(topId, topId));
  }
  expect([2, 3, 38, 41].map((topId) => climbHeight(topId, FLOORS))).toEqual([0, 0, 0, 0]);
});

it('begins to gather with the first floor', () => {
  // The layer is the last cleared floor, so topId is one more; a time of -1 means that nothing
  // gathers yet.
  PBwanansi.NDGC_3761(create('GC_3761', { layer: 0, time: -1 }));
  expect([PBwanansi.topId, PBwanansi.yetTime]).toEqual([1, -1]);
  PBwanansi.NDGC_3762(create('GC_3762', { layer: 1 }));
  expect([PBwanansi.topId, PBwanansi.yetTime]).toEqual([2, 0]);
});

it('pays whole hours and more random items the higher the player stands', () => {
  PBwanansi.topId = 13;
  // 2 hours of 6 units with 120 each and half of it more; 3 items, twice as many from floor 5 on.
  expect(WanansiHelp.speedAward(1).map(({ num }) => num)).toEqual([2160, 9]);
  PBwanansi.topId = 3;
  // The cleared floor is 2, below the first step at 5, so the factor is 1: 3 * 1.5 = 4.5, rounded
  // up to 5.
  expect(WanansiHelp.speedAward(1)[1]?.num).toBe(5);
});

it('shows the first award that is not claimed', () => {
  PBwanansi.topId = 20;
  expect([WanansiHelp.getShowAwardId(), WanansiHelp.specialRed()]).toEqual([10, true]);
  // With 10 claimed, 20 comes next, but at topId 20 that floor is still to be fought, so nothing
  // is ready.
  PBwanansi.special = [10];
  expect([WanansiHelp.getShowAwardId(), WanansiHelp.specialRed()]).toEqual([20, false]);
});

import { beforeEach, expect, it, vi } from 'vitest';
import { UIOpen } from '../../../../core/data/registry/openers';
import { fillTables, stub } from '../../../../core/data/testing';
import { Claim } from '../../../../defs/Claim';
import { create } from '../../../../proto';
import { PrivilegeHelp } from '../../../../state/recharge/PrivilegeHelp';
import { buffText, sumBuffs } from './buffs';
import { PBtoplight } from './PBtoplight';

const run = () => PBtoplight.msg_GC_3791!;

beforeEach(() => {
  fillTables({
    summit_ability: ['id ability describe', '1 203_0.1,202_5 ', '2 203_0.2 ', '3  heals', '4 1_203_12 '],
    summit_shux: ['id describe', '202 life{0}', '203 attack{0}', '1_203 first{0}'],
    jianghutq: ['id canshu', '2 2'],
  });
  UIOpen.ReachTargetShow = vi.fn();
  stub(PrivilegeHelp, { isActivePrivilegeBag: () => false });
  PBtoplight.NDGC_3791(create('GC_3791', { card: 4, allStar: 9, hard: 2, starReward: [3] }));
});

it('tells what a buff changes', () => {
  expect([1, 3, 4].map(buffText)).toEqual(['attack0.1、life5', 'heals', 'first12']);
});

it('adds buffs up by attribute and lists the others below', () => {
  expect(sumBuffs([1, 2, 3, 4])).toEqual({ attributes: ['life5', 'attack0.3'], others: ['heals'] });
});

it('offers a choice after a win and goes on after it', () => {
  PBtoplight.NDGC_3792(create('GC_3792', { card: 5, wait: [1, 2, 3] }));
  expect(run()).toMatchObject({ card: 5, allStar: 9, hard: 2, wait: [1, 2, 3] });
  expect(UIOpen.ReachTargetShow).toHaveBeenCalledWith('TopLightSelectShow');
  PBtoplight.NDGC_3793(create('GC_3793', { card: 5, allStar: 12, addition: 2, starNpcId: [7, 8, 9] }));
  expect(run()).toMatchObject({ allStar: 12, wait: [], addition: [2], starNpcId: [7, 8, 9] });
});

it('opens boxes by stars', () => {
  expect([3, 9, 10].map((stars) => PBtoplight.getRewardStatus(stars))).toEqual([Claim.done, Claim.ready, Claim.locked]);
});

it('allows one reset, and more with the privilege', () => {
  expect(PBtoplight.hasReset()).toBe(true);
  PBtoplight.NDGC_3797(create('GC_3797', { reset: 1 }));
  expect(PBtoplight.hasReset()).toBe(false);
  stub(PrivilegeHelp, { isActivePrivilegeBag: () => true });
  expect(PBtoplight.hasReset()).toBe(true);
  run().reset = 3;
  expect(PBtoplight.hasReset()).toBe(false);
});

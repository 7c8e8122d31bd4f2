/*
 * Checks the share of health left with plain objects in place of units, each with a maximum of
 * 100.
 */
import { expect, it } from 'vitest';
import type { BattleUnit } from '../unit/BattleUnit';
import { SideHealth } from './SideHealth';

const unit = (buId: string, hp: number, direct = 1) =>
  ({ buId, direct, hpBar: { shown: { hp, hpMax: 100 } } }) as unknown as BattleUnit;

it('counts who has fallen, leaves out the other side, and begins anew with the next wave', () => {
  const side = new SideHealth(1);
  expect(side.of([unit('a', 100), unit('b', 100), unit('x', 10, -1)])).toBe(1);
  // The fallen b still counts in the whole: 50 / (100 + 100) = 0.25.
  expect(side.of([unit('a', 50)])).toBe(0.25);
  expect(side.of([])).toBe(0);
  expect(side.of([unit('c', 100)])).toBe(1);
});

it('counts from the beginning who is still on his way', () => {
  const side = new SideHealth(1);
  const team = ['a', 'b'].map((unitid) => ({ unitid, hp: unitid === 'a' ? '40' : '100', maxhp: '100' }));
  // b hasn't arrived and counts from the team: (40 + 100) / 200 = 0.7. Once seen and gone, it
  // leaves 40 / 200 = 0.2.
  expect(side.of([unit('a', 40)], team)).toBe(0.7);
  expect(side.of([unit('a', 40), unit('b', 100)], team)).toBe(0.7);
  expect(side.of([unit('a', 40)], team)).toBe(0.2);
});

import { expect, it } from 'vitest';
import type { BattleUnit } from '../unit/BattleUnit';
import { SideHealth } from './SideHealth';

const unit = (buId: string, hp: number, direct = 1) =>
  ({ buId, direct, hpBar: { shown: { hp, hpMax: 100 } } }) as unknown as BattleUnit;

it('counts who has fallen, leaves out the other side, and begins anew with the next wave', () => {
  const side = new SideHealth(1);
  expect(side.of([unit('a', 100), unit('b', 100), unit('x', 10, -1)])).toBe(1);
  expect(side.of([unit('a', 50)])).toBe(0.25);
  expect(side.of([])).toBe(0);
  expect(side.of([unit('c', 100)])).toBe(1);
});

/*
 * Hurt numbers are placed for stub units on a bare parent sprite, and the exact coordinates show
 * how numbers avoid each other and the field's edge.
 */
import { beforeAll, expect, it } from 'vitest';
import { clock, Sprite, startEngine } from '../../../engine';
import { BattleFlyWord } from './BattleFlyWord';
import type { BattleUnit } from './BattleUnit';

const unitAt = (buId: string, global_x: number, row = 1, isOutSide = true): BattleUnit => {
  const fight = { units: { all: [{ isOutSide }] } };
  return {
    buId,
    global_x,
    global_y: 600,
    direct: 1,
    row,
    fight,
    isDisposed: false,
    getHeadY: () => -100,
  } as never;
};

beforeAll(() => startEngine());

it('keeps the numbers of neighbours who are hit at once apart, and pushes older ones of the same unit away', () => {
  const words = new BattleFlyWord();
  words.parent = new Sprite();
  const [one, beside, far] = [unitAt('1', 300), unitAt('2', 470), unitAt('3', 800)];
  for (const unit of [one, beside, far]) words.hurt(unit, 'hurt', -7452);
  words.hurt(far, 'hurt', -100);
  // The second number would overlap the first at height 420, so it rises by 44; the third stood at
  // 800, 420 until the next hit on its unit moved it by 20 and -44.
  expect(words.parent.children.map(({ x, y }) => [x, y])).toEqual([
    [300, 420],
    [470, 376],
    [820, 376],
    [800, 420],
  ]);
  clock.step(1000);
  clock.step(1000);
  expect(words.parent.numChildren).toBe(0);
});

it('numbers fly up beside who was hit, unless somebody stands there, and stay on the field', () => {
  const words = new BattleFlyWord();
  words.parent = new Sprite();
  words.hurt(unitAt('front', 278, 1, false), 'hurt', -9);
  // Row 2 gives x = 107 - 60 = 47, but a centre may not come nearer to the edge than half the
  // number's width, here 126.
  words.hurt(unitAt('back', 107, 2, false), 'hurt', -745_200);
  expect(words.parent.children.map(({ x, y }) => [x, y])).toEqual([
    [428, 430],
    [126, 520],
  ]);
});

/*
 * Builds two effects from a small table and steps the engine's clock by hand to see where they
 * are. One has a third number in its place and travels, the other has none and stays.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { clock, Sprite } from '../../../engine';
import type { MainBgMove } from './MainBgMove';
import { MainMapDecor } from './MainMapDecor';

beforeAll(() => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  // The two spaces before the last 0 leave the column `xunhuan` empty, so neither effect fades in
  // turns.
  fillTables({
    const: ['id args', '300 30', '301 70'],
    mainscene_assembly: [
      'id main type ziyuan hierarchy gaodu xunhuan guding',
      '1 day 3 4001492 8 700_50  0',
      '2 day 3 4001494 8 100_50_340  0',
    ],
  });
});

it('a cart goes to and fro, looking ahead, while lanterns hang where they are', () => {
  const map = new Sprite();
  const decor = new MainMapDecor(map, new Sprite(), { slowTarget: () => {} } as unknown as MainBgMove);
  decor.build('day', 'res/');
  // Depth 8 belongs to the near layer, which is added third.
  const near = map.getChildAt(2)!;
  const seen = () => near.children.map(({ x, scaleX }) => [Math.round(x), scaleX]);
  clock.step(0);
  // From 100 to 340 are 240 points, 10 seconds at 24 a second, so each step of 5 seconds is half a
  // way.
  const way = [0, 5000, 5000, 5000, 5000].map((ms) => {
    clock.step(ms);
    return seen();
  });
  expect(way.map(([lantern]) => lantern)).toEqual(Array(5).fill([700, 1]));
  expect(way.map(([, cart]) => cart![1])).toEqual([1, 1, -1, -1, 1]);
  expect(way.map(([, cart]) => cart![0])).toEqual([100, 220, 340, 220, 100]);
  decor.clear();
});

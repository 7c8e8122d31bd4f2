/*
 * Checks that a press at different moments of a button's entrance neither stops it nor leaves it
 * displaced or scaled.
 */
import { expect, it, vi } from 'vitest';
import { Button, clock } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { introduce } from './BattleGuide';

it.each([0, 100, 290, 400, 850, 950])('a button touched %i ms after it appeared still arrives', (touched) => {
  const button = new Button().pos(700, 1400);
  UIHelp.AddClick(button, button, () => {}, [], true);
  const arrived = vi.fn();
  introduce(button, new Button(), arrived);
  // 2000 ms outlast the entrance's stages of 300, 500 and 200 ms together.
  for (let ms = 0; ms < 2000; ms += 10) {
    if (ms === touched) button.event('mousedown');
    clock.step(10);
  }
  expect(arrived).toHaveBeenCalledTimes(1);
  expect([button.x, button.y, button.scaleX]).toEqual([700, 1400, 1]);
});

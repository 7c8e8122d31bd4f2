/*
 * Checks that touches just outside the step buttons of the count row still hit them, by testing
 * points around each button.
 */
import { expect, it } from 'vitest';
import { hitTest, layout, layoutClass } from '../../engine';
import { countRow } from './countRow.ui';

const ui = layout('test/CountRow.scene', 720, 400, { _count: countRow(100) });
class CountRowUI extends layoutClass<typeof ui>('test/CountRow.scene') {}

it('a finger that lands a little above, below or beside a step still changes the number', () => {
  const view = new CountRowUI();
  for (const button of [view.btn_min, view.btn_sub1, view.btn_add1, view.btn_max]) {
    const { width, height } = button;
    // The misses are 20 points above and below but 3 at the sides, where the neighbouring parts
    // stand close.
    for (const [x, y] of [
      [width / 2, -20],
      [width / 2, height + 20],
      [-3, height / 2],
      [width + 3, height / 2],
    ] as const)
      expect(hitTest(view, button.localToGlobal({ x, y }))).toBe(button);
  }
});

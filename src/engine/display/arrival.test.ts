/*
 * Steps the shared clock through an arrival and records where the window stands in each drawing
 * that shows it, while its measured place must not move.
 */
import { expect, it } from 'vitest';
import { clock } from '../time/Clock';
import { arrive } from './arrival';
import { Node } from './Node';
import { Stage } from './Stage';

it('is seen on its way up, also after a long first frame, while it is measured in its place', () => {
  const stage = new Stage();
  const [window, button] = [new Node().pos(0, 10), new Node().pos(0, 100)];
  window.addChild(button);
  stage.addChild(window);
  const { view } = window as unknown as { view: { culled: boolean } };
  const seen: number[] = [];
  stage.drawWith(
    () => {
      // Read inside the drawing, as y is put back right after it.
      if (!view.culled) seen.push(window.y);
    },
    () => {},
  );
  arrive(window);
  for (const ms of [500, 500, 500, 100, 16, 16, 100, 100, 100, 100, 100]) {
    clock.step(ms);
    expect(button.localToGlobal({ x: 0, y: 0 }).y).toBe(110);
  }
  // The clock outlives this test and would go on drawing this stage.
  clock.phases.drawing = null;
  // A frame of 500 ms counts as 80 at most: after 16 + 80 of 240 ms the window is still at 10 + 40
  // * 0.6 ** 3, about 18.6.
  expect(seen[1]).toBeGreaterThan(15);
  expect(seen).toEqual([...seen].sort((a, b) => b - a));
  expect(seen.at(-1)).toBe(10);
});

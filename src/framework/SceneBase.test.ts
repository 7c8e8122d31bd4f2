/*
 * Steps a scene through single frames to check that inTurn does one part per frame, pauses while
 * hidden and stops once deleted.
 */
import { expect, it } from 'vitest';
import { clock } from '../engine';
import { SceneBase } from './SceneBase';

it('a scene is built in several frames, waits while it is hidden, and ends with it', () => {
  const done: string[] = [];
  const scene = new (class extends SceneBase {
    override loadSceneViewBack(): void {
      this.inTurn(...['ground', 'view', 'people', 'late'].map((part) => () => void done.push(part)));
    }
  })();
  const frames = (count: number) => {
    for (let i = 0; i < count; i++) clock.step(16);
    return done.length;
  };
  scene.loadSceneViewBack();
  expect([frames(1), frames(1)]).toEqual([1, 2]);
  scene.isactive = false;
  // Hidden frames queue the same steps again, so 'people' is still next.
  expect(frames(3)).toBe(2);
  scene.isactive = true;
  expect(frames(1)).toBe(3);
  scene.isdelete = true;
  frames(2);
  expect(done).toEqual(['ground', 'view', 'people']);
});

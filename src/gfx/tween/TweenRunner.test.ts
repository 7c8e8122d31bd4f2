/*
 * Checks the movement of targets along lists of values, from the curve itself through the runner
 * to the ready-made movements. The clock is stepped by hand, so each expected number follows from
 * the time passed. Much of it concerns endings: which completions run, and which must not, when a
 * movement is replaced, stopped or loses its target.
 */
import { describe, expect, it, vi } from 'vitest';
import { clock, Sprite } from '../../engine';
import { valueAt } from './curve';
import { TweenHelp } from './TweenHelp';
import { TweenRunner } from './TweenRunner';

describe('the way through a list of values', () => {
  it.each([
    { values: [10, 20], at: [10, 12.5, 15, 20] },
    { values: [0, 10, 0], at: [0, 7.5, 10, 0] },
    { values: [0, 1, 4, 9, 16], at: [0, 1, 4, 16] },
    { values: [7], at: [7, 7, 7, 7] },
  ])('$values', ({ values, at }) => {
    // The values are spread evenly over the time from 0 to 1: of five, the second is reached at
    // 0.25.
    expect([0, 0.25, 0.5, 1].map((time) => valueAt(values, time))).toEqual(at);
  });

  it('has no corner at the points between', () => {
    const values = [0, 100, 120, 40];
    const slope = (time: number) => (valueAt(values, time + 1e-6) - valueAt(values, time)) * 1e6;
    // Four values meet at 1/3 and 2/3. The slope is measured just before and just after each, and
    // both must agree.
    for (const joint of [1 / 3, 2 / 3]) expect(slope(joint - 2e-6)).toBeCloseTo(slope(joint), 1);
  });
});

describe('TweenRunner', () => {
  it('moves by the clock and completes with the target and the arguments', () => {
    const target = { x: 5, y: 0 };
    const caller = { update: vi.fn(), complete: vi.fn() };
    TweenRunner.to(target, 200, { x: [0, 100], y: [0, 10, 0] }, caller, caller.complete, caller.update, ['a']);
    // The first value is set at once, before any frame, in place of the old 5.
    expect(target.x).toBe(0);
    clock.step(100);
    expect(target).toEqual({ x: 50, y: 10 });
    clock.step(500);
    clock.step(500);
    expect(target).toEqual({ x: 100, y: 0 });
    // One update at 100 ms and one at the end, where the time is capped; the last step finds no
    // movement left.
    expect(caller.update).toHaveBeenCalledTimes(2);
    expect(caller.complete.mock.calls).toEqual([[target, 'a']]);
  });

  it('a new movement replaces the running one, a stopped one does not complete, and times below 1 take a frame', () => {
    const target = { x: 0 };
    const [replaced, stopped, complete] = [vi.fn(), vi.fn(), vi.fn()];
    TweenRunner.to(target, 100, { x: [0, 100] }, null, replaced);
    TweenRunner.to(target, 100, { x: [0, -100] }, null, stopped);
    clock.step(50);
    TweenRunner.stop(target);
    clock.step(100);
    // The second movement began again at 0 and got halfway to -100; stopping leaves the target
    // there.
    expect(target.x).toBe(-50);
    // The duration is raised to 1 ms, so the first frame completes it.
    TweenRunner.to(target, -5, { x: [0, 3] }, null, complete);
    clock.step(16);
    expect(target.x).toBe(3);
    expect([replaced, stopped, complete].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
  });

  it('drops the movement of a destroyed target, also when that happens on the way, and calls no closed view', () => {
    const [node, other] = [new Sprite(), new Sprite()];
    const complete = vi.fn();
    TweenRunner.to(node, 10, { x: [0, 1] }, null, complete);
    // The target goes during its own update, so the runner must look again before it completes.
    TweenRunner.to(other, 10, { x: [0, 1] }, null, complete, () => other.destroy());
    TweenRunner.to({ x: 0 }, 10, { x: [0, 1] }, { isdelete: true }, complete, complete);
    node.destroy();
    clock.step(20);
    expect(complete).not.toHaveBeenCalled();
  });

  it('a completion may start the next movement of its target', () => {
    const target = { x: 0 };
    // Works because the runner drops the finished movement before it calls the completion; the
    // other way round, the new one would be stopped.
    TweenRunner.to(target, 10, { x: [0, 1] }, null, () => TweenRunner.to(target, 10, { x: [1, 9] }));
    clock.step(10);
    clock.step(10);
    expect(target.x).toBe(9);
  });
});

describe('TweenHelp', () => {
  it('flickers until the owner is gone', () => {
    const [owner, node] = [new Sprite(), new Sprite()];
    TweenHelp.ContinueFlicker(owner, node);
    const seen = [0, 500, 500, 500, 500].map((ms) => {
      clock.step(ms);
      return node.alpha;
    });
    expect(seen).toEqual([0, 0.5, 1, 0.5, 0]);
    owner.destroy();
    for (let i = 0; i < 4; i++) clock.step(1000);
    // The fade under way still ends at 1; the owner is looked at only between two fades.
    expect(node.alpha).toBe(1);
  });

  it('lets a node fly up, then hides it in its place or destroys it', () => {
    const [hidden, destroyed] = [new Sprite().pos(0, 100), new Sprite()];
    TweenHelp.flyAnim(hidden, false);
    TweenHelp.flyAnim(destroyed, true);
    clock.step(350);
    // Half of the 700 ms gives half of the rise by 80 and half of the fade from 1 to 0.5.
    expect([hidden.y, hidden.alpha]).toEqual([60, 0.75]);
    clock.step(350);
    expect([hidden.y, hidden.visible, destroyed.destroyed]).toEqual([100, false, true]);
  });

  it('swings a node between two places', () => {
    const node = new Sprite().pos(10, 0);
    // The longer side counts: 10 points at 24 ms each make 240 ms for one way.
    TweenHelp.ArrowLoopMove(node, 20, 5);
    const seen = [120, 120, 240, 240].map((ms) => {
      clock.step(ms);
      return node.x;
    });
    expect(seen).toEqual([15, 20, 10, 20]);
    node.destroy();
  });
});

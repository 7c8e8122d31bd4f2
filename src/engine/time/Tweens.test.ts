/*
 * Drives the shared `tweens` through the shared `clock` by hand, mostly in frames of 10 ms, and
 * compares the values reached with the share of time passed. Neither object is reset between
 * tests: time runs on, so each test counts from its own start, and the cleanup has to leave no
 * tween behind.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from './Clock';
import { ease } from './ease';
import { Handler } from './Handler';
import { tweens } from './Tweens';

const report = clock.onError;
let target: { x: number; y: number; destroyed: boolean };

function frames(count: number, ms = 10): void {
  for (let i = 0; i < count; i++) clock.step(ms);
}

beforeEach(() => {
  target = { x: 0, y: 0, destroyed: false };
});

afterEach(() => {
  clock.onError = report;
  tweens.clearAll(target);
  expect(tweens.count).toBe(0);
});

it('moves by elapsed time, ends on the exact value and then answers once', () => {
  const done = vi.fn();
  tweens.to(target, { x: 0.3, y: -10 }, 40, null, done);
  clock.step(10);
  // 10 of 40 ms is a quarter of the way from 0 to -10.
  expect(target.y).toBe(-2.5);
  clock.step(35);
  // At 45 ms the end is passed, so the given values are written as they are, without the rounding
  // of an interpolation.
  expect(target).toMatchObject({ x: 0.3, y: -10 });
  frames(2);
  expect(done).toHaveBeenCalledTimes(1);
});

it('reads the start values when the delay is over', () => {
  tweens.to(target, { x: 100 }, 20, null, null, 20);
  clock.step(10);
  target.x = 50;
  frames(2);
  // The 20 ms delay ends in the first of these frames, which reads 50 as the start; the second is
  // 10 of 20 ms on, halfway from 50 to 100.
  expect(target.x).toBe(75);
});

it('runs from given values to the present ones', () => {
  target.x = 10;
  tweens.from(target, { x: 0 }, 20);
  expect(target.x).toBe(0);
  clock.step(10);
  expect(target.x).toBe(5);
  clock.step(10);
  expect(target.x).toBe(10);
});

it('serves as a delay, with a handler as answer', () => {
  const said: unknown[] = [];
  tweens.to(target, {}, 30, null, Handler.create(said, said.push, ['over'], true));
  frames(2);
  expect(said).toEqual([]);
  frames(2);
  expect(said).toEqual(['over']);
});

describe('ending early', () => {
  it('keeps the values reached and does not answer', () => {
    const done = vi.fn();
    tweens.to(target, { x: 100 }, 20, null, done);
    const second = tweens.to(target, { y: 100 }, 20, null, done);
    clock.step(10);
    second.stop();
    expect(second.active).toBe(false);
    clock.step(5);
    tweens.clearAll(target);
    frames(3);
    // `x` ran for 15 of 20 ms, `y` only for 10.
    expect(target).toMatchObject({ x: 75, y: 50 });
    expect(done).not.toHaveBeenCalled();
  });

  it('replaces the earlier ones only on request', () => {
    tweens.to(target, { x: 100 }, 100);
    tweens.to(target, { y: 100 }, 100);
    expect(tweens.count).toBe(2);
    // Replacing goes by target, not by property: the tween of `x` ends too.
    tweens.to(target, { y: 0 }, 100, null, null, 0, true);
    expect(tweens.count).toBe(1);
  });

  it('ends with its target, even when a setter destroys it', () => {
    const done = vi.fn();
    const node = {
      destroyed: false,
      set x(_value: number) {
        this.destroyed = true;
        // Ending the tween inside its own setter clears its target, so `move` stops before `y` and
        // reports no end.
        tweens.clearAll(this);
      },
    };
    tweens.to(node, { x: 1, y: 1 }, 10, null, done);
    tweens.to(target, { x: 100 }, 10, null, done);
    target.destroyed = true;
    frames(2);
    expect(done).not.toHaveBeenCalled();
    expect(target.x).toBe(0);
    expect(tweens.count).toBe(0);
  });
});

it('goes on after errors in setters and answers, and lets an answer start the next tween', () => {
  const errors = vi.fn();
  clock.onError = errors;
  const broken = {
    get x(): number {
      return 0;
    },
    set x(_value: number) {
      throw new Error('setter');
    },
  };
  tweens.to(broken, { x: 1 }, 10);
  tweens.to(target, { x: 1 }, 10, null, () => {
    tweens.to(target, { x: 2 }, 10);
    throw new Error('answer');
  });
  clock.step(10);
  // One error comes from the setter, one from the answer. The tween added by the answer first
  // moves in the next frame.
  expect(errors).toHaveBeenCalledTimes(2);
  expect(target.x).toBe(1);
  clock.step(10);
  expect(target.x).toBe(2);
});

it.each(Object.entries(ease))('%s starts at 0 and ends at 1', (_name, course) => {
  expect(course(0)).toBeCloseTo(0, 10);
  expect(course(1)).toBeCloseTo(1, 10);
  // `expoOut` and `elasticOut` return 1 by a branch of their own at 1; a point just before it
  // tests the formula.
  expect(course(0.999)).toBeCloseTo(1, 1);
});

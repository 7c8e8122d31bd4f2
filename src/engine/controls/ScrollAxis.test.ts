/*
 * Tests the movement along one axis with numbers alone: finger positions and milliseconds go in,
 * offsets come out. The helpers follow the order the class expects, which is hold, then drags with
 * a step after each so that the speed is measured, then release, then steps until nothing moves.
 * Dragging towards smaller positions scrolls forward, so a negative distance raises the offset.
 */
import { describe, expect, it } from 'vitest';
import { ScrollAxis } from './ScrollAxis';

function axis(max: number, elastic = false, value = 0): ScrollAxis {
  const scroll = new ScrollAxis();
  scroll.max = max;
  scroll.elastic = elastic;
  // Must come after the range is set: a jump is clamped to it, and with the initial range of 0 any
  // start would become 0.
  scroll.jump(value);
  return scroll;
}

/** Drags by `distance` over `frames` frames and lets go. */
function flick(scroll: ScrollAxis, distance: number, frames: number, ms = 16): void {
  scroll.hold(0);
  for (let i = 1; i <= frames; i++) {
    scroll.drag((distance * i) / frames);
    scroll.step(ms);
  }
  scroll.release();
}

function settle(scroll: ScrollAxis, ms = 16): number[] {
  const places: number[] = [];
  // The limit of 1000 steps ends the loop even if the axis never came to rest.
  for (let i = 0; i < 1000 && scroll.moving; i++) {
    scroll.step(ms);
    places.push(scroll.value);
  }
  return places;
}

describe('a dragged content', () => {
  it.each([
    ['follows the finger', false, 100, -60, 160],
    ['stops at a hard end', false, 10, 60, 0],
    ['follows half as far beyond an elastic end', true, 10, 60, -25],
    ['stretches the far end too', true, 990, -60, 1025],
  ])('%s', (_, elastic, from, distance, expected) => {
    const scroll = axis(1000, elastic, from);
    scroll.hold(500);
    scroll.drag(500 + distance);
    // Pulling 60 from offset 10 gives -50, shown as -25 at an elastic end; from 990 it gives 1050,
    // shown as 1025.
    expect(scroll.value).toBe(expected);
  });

  it('turns back at once at a hard end', () => {
    const scroll = axis(1000);
    scroll.hold(0);
    scroll.drag(80);
    scroll.drag(70);
    // The pull is clamped during the drag, so the 70 points beyond the end are not owed when the
    // finger turns back.
    expect(scroll.value).toBe(10);
  });

  it('does not jump when caught while its end is stretched', () => {
    const scroll = axis(1000, true);
    scroll.hold(0);
    scroll.drag(80);
    scroll.hold(300);
    scroll.drag(300);
    // Catching at -40 restores the full pull of -80. Taking -40 as the pull would halve it again
    // and jump to -20.
    expect(scroll.value).toBe(-40);
  });

  it('stays in place when everything is in view', () => {
    const scroll = axis(0, true);
    scroll.hold(0);
    scroll.drag(50);
    expect(scroll.value).toBe(0);
  });
});

describe('a released content', () => {
  it('glides on, slower and slower, and rests', () => {
    const scroll = axis(100_000);
    flick(scroll, -200, 5);
    const places = settle(scroll);
    expect(scroll.value).toBeGreaterThan(600);
    // The last step only goes on to a whole point.
    const steps = places.slice(0, -1).map((place, i) => place - (places[i - 1] ?? 200));
    expect(steps.every((step, i) => step <= (steps[i - 1] ?? Number.POSITIVE_INFINITY))).toBe(true);
    expect(scroll.moving).toBe(false);
  });

  it('goes equally far at any frame rate', () => {
    const fast = axis(100_000);
    const slow = axis(100_000);
    flick(fast, -200, 10, 8);
    flick(slow, -200, 10, 8);
    settle(fast, 4);
    settle(slow, 40);
    // Both glides follow the same exact decay. They end below 0.01 points per ms, with at most
    // 0.01 * 325 = 3.25 points left to go, and then round to a whole point.
    expect(Math.abs(fast.value - slow.value)).toBeLessThan(5);
  });

  it('rests when the finger did before', () => {
    const scroll = axis(1000);
    scroll.hold(0);
    scroll.drag(-100);
    for (let i = 0; i < 10; i++) scroll.step(16);
    scroll.release();
    settle(scroll);
    expect(scroll.value).toBe(100);
  });

  it.each([
    ['a stretched end springs back', 60, 0],
    ['a throw beyond the far end comes back', -2000, 1000],
  ])('%s', (_, distance, end) => {
    const scroll = axis(1000, true);
    flick(scroll, distance, 6);
    const places = settle(scroll);
    expect(scroll.value).toBe(end);
    // The finger itself pulls to 2000, shown as 1500. Releasing a stretched end drops the speed,
    // so the content goes no farther.
    expect(Math.max(...places)).toBeLessThan(1600);
  });

  it('a throw against an elastic end swings over it a little', () => {
    const scroll = axis(1000, true, 800);
    flick(scroll, -150, 3);
    const farthest = Math.max(...settle(scroll));
    expect(farthest).toBeGreaterThan(1010);
    // The speed on arrival is capped at 2 points per ms, which carries the spring about 2 / (e *
    // 0.015) = 49 points over the end.
    expect(farthest).toBeLessThan(1100);
    expect(scroll.value).toBe(1000);
  });

  it('a throw against a hard end stops there', () => {
    const scroll = axis(1000, false, 800);
    flick(scroll, -150, 3);
    expect(Math.max(...settle(scroll))).toBe(1000);
  });
});

it('keeps its place in range when the content becomes shorter', () => {
  const scroll = axis(1000, true, 900);
  scroll.max = 300;
  // An axis at rest is clamped as soon as the range is set, without a step; a negative range
  // counts as 0.
  expect(scroll.value).toBe(300);
  scroll.max = -50;
  expect([scroll.value, scroll.max]).toEqual([0, 0]);
});

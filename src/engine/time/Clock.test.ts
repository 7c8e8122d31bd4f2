/*
 * Drives a fresh Clock by hand: the tests register callbacks, move time with step, and compare
 * what the callbacks wrote into the shared `runs`. An Owner supplies callbacks and is also what
 * timers are cleared by, through clearAll or its destroyed flag. Covered are the order inside a
 * frame, the beat of repeated timers, the ways a timer ends, and errors thrown by callbacks.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { Clock } from './Clock';

let clock: Clock;
let runs: string[];

/** An owner whose runs are noted with the time since the start. */
class Owner {
  destroyed = false;

  note(text: string): void {
    runs.push(text);
  }

  time(): void {
    runs.push(String(clock.now - start));
  }
}

let owner: Owner;
let start: number;

function frames(count: number, ms = 10): void {
  for (let i = 0; i < count; i++) clock.step(ms);
}

beforeEach(() => {
  clock = new Clock();
  runs = [];
  owner = new Owner();
  start = clock.now;
});

describe('frame order', () => {
  it('runs timers by due time, tweens, frame timers, the end, layouts, drawing', () => {
    clock.phases.tweens = () => runs.push('tweens');
    clock.phases.layouts = () => runs.push('layouts');
    clock.phases.drawing = () => runs.push('drawing');
    // The end is registered first and still runs after the timers; "early" is registered after
    // "late" but due at 5. "late" and "later" are both due at 9 and keep their order of
    // registration.
    clock.atFrameEnd(owner, owner.note, ['end']);
    clock.everyFrames(1, owner, owner.note, ['frame 1']);
    clock.afterFrames(1, owner, owner.note, ['frame 2']);
    clock.once(9, owner, owner.note, ['late']);
    clock.loop(5, owner, owner.note, ['early']);
    clock.once(9, owner, owner.note, ['later']);
    clock.step(10);
    expect(runs).toEqual(['early', 'late', 'later', 'tweens', 'frame 1', 'frame 2', 'end', 'layouts', 'drawing']);
  });

  it('starts in the next frame what is added during one, but ends the frame with what asks for its end', () => {
    // Both inner timers ask for no delay and still wait for the second step. The end of the frame
    // is asked for twice, one call inside the other, and both run in the first.
    clock.once(1, owner, () => {
      clock.once(0, owner, owner.note, ['once']);
      clock.afterFrames(0, owner, owner.note, ['frames']);
      clock.atFrameEnd(owner, () => clock.atFrameEnd(owner, owner.note, ['end']));
    });
    clock.step(10);
    expect(runs).toEqual(['end']);
    clock.step(10);
    expect(runs).toEqual(['end', 'once', 'frames']);
  });

  it('is not caught by a call that asks for the end of the frame again and again', () => {
    // The step has to return although each call asks for another, and the second step must go on
    // with it. How many run per frame is left open.
    const again = vi.fn(() => clock.atFrameEnd(owner, again));
    clock.atFrameEnd(owner, again);
    clock.step(10);
    const first = again.mock.calls.length;
    clock.step(10);
    expect(again.mock.calls.length).toBeGreaterThan(first);
  });
});

describe('beat', () => {
  it.each([
    ['keeps the beat', 25, [10, 10, 10, 10, 10, 10], ['30', '50']],
    ['runs every frame with 1 ms', 1, [10, 10.5, 10], ['10', '20.5', '30.5']],
    ['drops the runs missed in a stall and stays on the beat', 20, [10, 75, 10, 10, 20], ['85', '105', '125']],
  ])('%s', (_name, ms, steps, expected) => {
    // The next due time counts from the last due time, not from the run: with 25 ms the run at 30
    // is followed by 50, not 60. With 20 ms the step to 85 passes 20, 40, 60 and 80 but runs once,
    // and 100 is met at 105.
    clock.loop(ms, owner, owner.time);
    for (const step of steps) clock.step(step);
    expect(runs).toEqual(expected);
  });

  it('counts frames', () => {
    clock.everyFrames(2, owner, owner.time);
    clock.afterFrames(3, owner, owner.note, ['third']);
    frames(4);
    expect(runs).toEqual(['20', 'third', '40']);
  });

  it.each([Number.NaN, -5, 0, Number.POSITIVE_INFINITY])('stands odd numbers: %s', (odd) => {
    clock.once(odd, owner, owner.note, ['odd']);
    clock.once(5, owner, owner.note, ['plain']);
    clock.step(10);
    expect(runs).toContain('plain');
    expect(runs.length).toBe(odd === Number.POSITIVE_INFINITY ? 1 : 2);
  });
});

describe('ending', () => {
  it('replaces only the waiting timer of the same pair, and only on request', () => {
    clock.once(10, owner, owner.note, ['a']);
    clock.once(10, owner, owner.note, ['b']);
    clock.once(10, owner, owner.time);
    // A pair is owner and method, whatever the arguments: this removes both "a" and "b", while the
    // timer with owner.time stays.
    clock.once(20, owner, owner.note, ['c'], true);
    frames(2);
    expect(runs).toEqual(['10', 'c']);
  });

  it('obeys a clear from inside a callback, for timers, frame timers and the end of the frame', () => {
    const other = new Owner();
    // Registered before the timer it clears, which is due in the same step; the frame timer and
    // the end would come later in it.
    clock.loop(10, owner, () => clock.clearAll(other));
    clock.loop(10, other, other.note, ['timer']);
    clock.everyFrames(1, other, other.note, ['frame']);
    clock.atFrameEnd(other, other.note, ['end']);
    const own = clock.loop(10, owner, () => own.stop());
    frames(3);
    expect(runs).toEqual([]);
    expect(own.active).toBe(false);
    expect(clock.timerCount).toBe(1);
  });

  it('forgets the timers of a destroyed owner', () => {
    clock.loop(10, owner, owner.note, ['x']);
    clock.everyFrames(1, owner, owner.note, ['x']);
    clock.once(10, owner, owner.note, ['x']);
    owner.destroyed = true;
    clock.step(10);
    expect(runs).toEqual([]);
    expect(clock.timerCount).toBe(0);
  });

  it('keeps the order of thousands of timers while owners leave', () => {
    const owners = Array.from({ length: 500 }, () => new Owner());
    const due: number[] = [];
    let random = 1;
    for (let i = 0; i < 5000; i++) {
      random = (random * 16807) % 2147483647;
      const ms = (random % 1000) + 1;
      clock.once(ms, owners[i % 500]!, () => due.push(ms));
    }
    for (let i = 0; i < 500; i += 2) clock.clearAll(owners[i]!);
    expect(clock.timerCount).toBe(2500);
    // A single step makes all of them due, so `due` shows the order in which the clock ran them.
    clock.step(2000);
    expect(due).toHaveLength(2500);
    expect(due).toEqual([...due].sort((a, b) => a - b));
    expect(clock.timerCount).toBe(0);
  });
});

it('hands on the error of a callback and runs the others', () => {
  const errors: unknown[] = [];
  clock.onError = (error) => errors.push(error);
  const fail = (text: string) => {
    throw text;
  };
  clock.loop(1, owner, fail, ['timer']);
  clock.once(1, owner, owner.note, ['timer']);
  clock.everyFrames(1, owner, fail, ['frame']);
  clock.everyFrames(1, owner, owner.note, ['frame']);
  clock.atFrameEnd(owner, fail, ['end']);
  clock.atFrameEnd(owner, owner.note, ['end']);
  clock.phases.layouts = () => fail('layouts');
  clock.step(10);
  clock.step(10);
  // The second step repeats the failing loop and frame timer, which survive their errors; the
  // single calls are gone.
  expect(errors).toEqual(['timer', 'frame', 'end', 'layouts', 'timer', 'frame', 'layouts']);
  expect(runs).toEqual(['timer', 'frame', 'end', 'frame']);
});

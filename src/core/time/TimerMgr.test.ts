/*
 * Steps the engine's clock by hand and counts how often timers and pooled handlers call their
 * owner. The clock, the timer manager and the handler pool are shared by all tests here, so an
 * endless timer has to be removed or lose its caller before its test ends.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { clock } from '../../engine';
import { SafeHandler } from './SafeHandler';
import { TimerMgr } from './TimerMgr';

/**
 * Setting `isdelete` is how a test makes this caller count as gone.
 */
let owner: { isdelete: boolean; run: () => void };

beforeEach(() => {
  owner = { isdelete: false, run: vi.fn() };
});

/**
 * One step is as long as the delay of 10 used below, so each frame is one run of such a timer.
 */
function frames(count: number): void {
  for (let i = 0; i < count; i++) clock.step(10);
}

describe('TimerMgr', () => {
  // A count of 0 ends after the first run because the runs are compared only afterwards. A
  // negative count never ends by itself, hence 10 runs in 10 frames.
  it.each([
    [0, 1],
    [1, 1],
    [3, 3],
    [-1, 10],
  ])('runs a timer with the count %i %i times in ten delays', (count, runs) => {
    const id = TimerMgr.AddTimer(10, count, owner, owner.run);
    frames(10);
    TimerMgr.RemoveTimer(id);
    // A timer that outlived its removal would add runs here.
    frames(3);
    expect(owner.run).toHaveBeenCalledTimes(runs);
  });

  it('takes a delay of 0 as 1 and no method as no timer', () => {
    vi.spyOn(console, 'log').mockImplementation(() => {});
    expect(TimerMgr.AddTimer(0, 1, owner, owner.run)).toBeGreaterThan(0);
    expect(TimerMgr.AddTimer(10, 1, owner, null)).toBe(-1);
    frames(1);
    expect(owner.run).toHaveBeenCalledTimes(1);
  });

  it('ends when the caller is gone, also an endless timer', () => {
    const before = clock.timerCount;
    TimerMgr.AddTimer(10, -1, owner, owner.run);
    frames(1);
    owner.isdelete = true;
    // The first of these frames finds the caller gone and clears the handler, which stops the
    // timer without a call.
    frames(2);
    expect(owner.run).toHaveBeenCalledTimes(1);
    expect(clock.timerCount).toBe(before);
  });

  // Runs are counted in a `finally`, so a throwing method uses up its count too: 2 calls in 5
  // frames.
  it('counts a run that fails', () => {
    vi.spyOn(clock, 'onError').mockImplementation(() => {});
    const fail = vi.fn(() => {
      throw new Error('timer');
    });
    TimerMgr.AddTimer(10, 2, owner, fail);
    frames(5);
    expect(fail).toHaveBeenCalledTimes(2);
  });

  it('sweeps out finished timers and keeps the others', () => {
    const timers = TimerMgr.gInst()._timerDict;
    // After one frame the second timer has 4 runs left, so neither of the two may be swept.
    const kept = [TimerMgr.AddTimer(10, -1, owner, owner.run), TimerMgr.AddTimer(10, 5, owner, owner.run)];
    for (let i = 0; i < 100; i++) TimerMgr.AddTimer(10, 1, owner, owner.run);
    frames(1);
    TimerMgr.gInst().CheckDelete();
    // Compares the whole dictionary, so a live timer left over from another test would fail this
    // too.
    expect([...timers.keys()]).toEqual(kept);
    kept.forEach(TimerMgr.RemoveTimer);
    expect(timers.size).toBe(0);
  });

  it('does no harm to others when a finished timer is removed', () => {
    const finished = TimerMgr.AddTimer(10, 1, owner, () => {});
    frames(1);
    // This timer may get the very handler that the finished one gave back. Removing the old id
    // must not recover it a second time.
    TimerMgr.AddTimer(10, 1, owner, owner.run);
    TimerMgr.RemoveTimer(finished);
    frames(1);
    expect(owner.run).toHaveBeenCalledTimes(1);
  });

  it('lets a timer remove itself', () => {
    const id = TimerMgr.AddTimer(10, -1, owner, () => {
      owner.run();
      // The removal happens in the middle of a run, so the counting that follows must notice the
      // timer is already deleted.
      TimerMgr.RemoveTimer(id);
    });
    frames(3);
    expect(owner.run).toHaveBeenCalledTimes(1);
  });
});

describe('SafeHandler', () => {
  it('does nothing once its caller is gone', () => {
    const handler = SafeHandler.create(owner, owner.run);
    owner.isdelete = true;
    expect(handler.run()).toBeUndefined();
    expect(owner.run).not.toHaveBeenCalled();
    expect(handler.caller).toBeNull();
  });

  it('goes back to its pool once, after one run or on request', () => {
    const single = SafeHandler.create(owner, owner.run);
    single.run();
    // The run has already returned this handler. Were it pooled twice, `first` and `second` would
    // be the same object.
    single.recover();
    const first = SafeHandler.create(owner, owner.run, null, false);
    const second = SafeHandler.create(owner, owner.run, null, false);
    expect(first).toBe(single);
    expect(second).not.toBe(first);
    first.run();
    first.run();
    // One call came from `single` and two from `first`, which isn't returned after a run.
    expect(owner.run).toHaveBeenCalledTimes(3);
    first.recover();
    second.recover();
  });
});

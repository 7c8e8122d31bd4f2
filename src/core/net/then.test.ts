/*
 * Checks when a sequel runs and what drops it; sequels are shared by the module, so they are
 * forgotten before each test.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../../engine';
import { forgetSequels, refuseSequel, runSequel, whenAnswered } from './then';

const go = vi.fn();
beforeEach(() => {
  forgetSequels();
  go.mockClear();
});

// 1002 leaves the sequel waiting, 2552 runs and removes it, and the rest find nothing.
it('runs once with any of its answers', () => {
  whenAnswered([2551, 2552], go);
  for (const command of [1002, 2552, 2551, 2552]) runSequel(command, {});
  expect(go).toHaveBeenCalledTimes(1);
});

it.each([
  ['it was refused', () => refuseSequel()],
  ['it was refused with another question of the same touch', () => refuseSequel(clock.now)],
  ['the answer takes too long', () => clock.step(10_000)],
  ['somebody has logged in anew', forgetSequels],
])('opens nothing later when %s', (_, happens) => {
  whenAnswered(2551, go);
  happens();
  runSequel(2551, {});
  expect(go).not.toHaveBeenCalled();
});

// The refusal is 100 ms older than the sequel, so no time matches it.
it('stays when something older was refused', () => {
  const before = clock.now;
  clock.step(100);
  whenAnswered(2551, go);
  refuseSequel(before);
  runSequel(2551, {});
  expect(go).toHaveBeenCalledTimes(1);
});

/*
 * Checks how pooled callbacks join their arguments, when they go back to the pool, and how
 * `runCallback` treats each kind of callback. The pool is static and hands out the handler
 * returned last, which the identity checks rely on.
 */
import { expect, it, vi } from 'vitest';
import { Handler, runCallback } from './Handler';

it('puts data behind the bound arguments and spreads lists', () => {
  const method = vi.fn();
  const caller = {};
  const handler = Handler.create(caller, method, [1]);
  handler.run();
  handler.runWith('a');
  handler.runWith([2, 3]);
  handler.runWith(undefined);
  expect(method.mock.calls).toEqual([[1], [1, 'a'], [1, 2, 3], [1]]);
  expect(method.mock.contexts[0]).toBe(caller);
});

it('returns to the pool once for each use, after errors too', () => {
  const failing = Handler.create(
    null,
    () => {
      throw new Error('x');
    },
    null,
    true,
  );
  expect(() => failing.run()).toThrow('x');
  // The failed run has already recovered the handler, so its id is 0 and this call must not push
  // it a second time.
  failing.recover();
  expect(failing.id).toBe(0);
  expect(failing.run()).toBeUndefined();
  const next = Handler.create(null, null);
  expect(next).toBe(failing);
  expect(Handler.create(null, null)).not.toBe(next);
});

it('leaves a handler alone that its own call gave away', () => {
  const handler = Handler.create(
    null,
    () => {
      // `create` pops this same handler with a new id, so the cleanup after a `once` call leaves
      // it alone.
      handler.recover();
      return Handler.create(null, null, ['new']);
    },
    null,
    true,
  );
  const taken = handler.run() as Handler;
  expect(taken).toBe(handler);
  expect(taken.args).toEqual(['new']);
});

it('runs handlers, functions and nothing alike', () => {
  const seen: unknown[] = [];
  runCallback(Handler.create(seen, seen.push), true);
  runCallback((data) => seen.push(data), 5);
  runCallback(null);
  expect(seen).toEqual([true, 5]);
});

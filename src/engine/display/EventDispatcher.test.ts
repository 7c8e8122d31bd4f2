/*
 * Fixes the rules of the dispatcher: the order of arguments, one entry for each type, owner and
 * method, the ways to take listeners off, and what a running delivery still reaches.
 */
import { describe, expect, it } from 'vitest';
import { EventDispatcher } from './EventDispatcher';

/**
 * Each call makes a new owner and method, so two recorders never count as the same listener.
 */
function recorder() {
  const calls: unknown[][] = [];
  const owner = {};
  return { calls, owner, method: (...args: unknown[]) => void calls.push(args) };
}

describe('EventDispatcher', () => {
  it('hands over the bound arguments, then the data', () => {
    const { calls, owner, method } = recorder();
    const source = new EventDispatcher().on('a', owner, method, [1, 2]).once('b', owner, method);
    expect(source.event('a', 'x')).toBe(true);
    expect(source.event('b', 'y')).toBe(true);
    // The `once` listener is used up, so nobody is left to hear this.
    expect(source.event('b', 'z')).toBe(false);
    expect(calls).toEqual([[1, 2, 'x'], ['y']]);
  });

  it('keeps the same triple once, with its latest arguments', () => {
    const { calls, owner, method } = recorder();
    const source = new EventDispatcher().on('a', owner, method, [1]).on('a', owner, method, [2]);
    source.event('a', 'x');
    expect(calls).toEqual([[2, 'x']]);
    expect(source.off('a', owner, method).hasListener('a')).toBe(false);
  });

  it('takes off by type and by owner', () => {
    const [a, b] = [recorder(), recorder()];
    const source = new EventDispatcher();
    for (const { owner, method } of [a, b]) source.on('x', owner, method).on('y', owner, method);
    source.offAllCaller(a.owner);
    source.offAll('y');
    source.event('x', 1);
    source.event('y', 2);
    // The first recorder lost both types by its owner, and `y` was dropped for everyone. Only `x`
    // of the second one remains.
    expect([a.calls, b.calls]).toEqual([[], [[1]]]);
    expect(source.offAll().hasListener('x')).toBe(false);
  });

  it('leaves out listeners that were taken off or added during the delivery', () => {
    const { calls, owner, method } = recorder();
    const late = {};
    const source = new EventDispatcher();
    // Added first, so it runs first: it takes off the next listener and adds one for another
    // owner. Neither may hear the event under way.
    source.on('a', source, () => source.off('a', owner, method).on('a', late, method));
    source.on('a', owner, method);
    source.event('a', 1);
    expect(calls).toEqual([]);
  });

  it.each(['destroyed', 'isdelete'])('ends with the owner, who says so by `%s`', (gone) => {
    const { calls, owner, method } = recorder();
    const source = new EventDispatcher().on('a', owner, method);
    source.event('a', 1);
    // Nothing is taken off here; the mark on the owner alone must silence the listener.
    Object.assign(owner, { [gone]: true });
    source.event('a', 2);
    expect(calls).toEqual([[1]]);
    expect(source.hasListener('a')).toBe(false);
  });
});

/*
 * Drives the shared queue with steps that just note their names, and raises by hand the event that
 * a closing pop-up would raise.
 */
import { expect, it } from 'vitest';
import { EventMng } from '../../core/data/registry/EventMng';
import { PopAniQueueMng } from './PopAniQueueMng';

it('starts each step when the one before is over, and forgets them all when told to', () => {
  const queue = PopAniQueueMng.getInstance();
  const begun: string[] = [];
  const over = () => EventMng.instance.event(EventMng.PopAniQueue);
  for (const step of ['a', 'b']) queue.push(() => void begun.push(step));
  // This step is over while it still runs, so a single event brings both it and `c`.
  queue.push(() => {
    begun.push('nothing to show');
    over();
  });
  for (const step of ['c', 'd']) queue.push(() => void begun.push(step));
  expect(begun).toEqual(['a']);
  over();
  expect(begun).toEqual(['a', 'b']);
  over();
  expect([begun, queue.getIsPlaying()]).toEqual([['a', 'b', 'nothing to show', 'c'], true]);
  queue.clearAll();
  // The late event of `c` finds an empty queue, so `d` never begins.
  over();
  expect([begun.length, queue.getIsPlaying()]).toEqual([4, false]);
});

/*
 * Checks that a countdown redrawn between its end and its last beat still calls `done` exactly
 * once.
 */
import { expect, it, vi } from 'vitest';
import { ServerTime } from '../core/time/ServerTime';
import { clock, Label, Node } from '../engine';
import { Timed } from './Timed';

class Part extends Timed {
  readonly canvas = new Node();
}

it('tells the end of a countdown once, also when it is drawn anew just then', () => {
  const now = vi.spyOn(ServerTime, 'GetServerTime').mockReturnValue(1e12);
  const [part, label, done] = [new Part(), new Label(), vi.fn()];
  const draw = () => part.countDown(label, 1e12 + 500, '{0}', done);
  draw();
  now.mockReturnValue(1e12 + 600);
  // The time is over by 100 ms, but the timer hasn't beaten yet; this draw must leave it running.
  draw();
  for (let i = 0; i < 3; i++) clock.step(1000);
  draw();
  clock.step(1000);
  expect(done).toHaveBeenCalledTimes(1);
  now.mockRestore();
});

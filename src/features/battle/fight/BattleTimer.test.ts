/*
 * Drives BattleTimer by handing Update made-up moments, each counted from the engine's clock and
 * not from the moment before.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../../../engine';
import { BattleSpeed } from './BattleSpeed';
import { BattleTimer } from './BattleTimer';

let timer: BattleTimer;
beforeEach(() => {
  timer = new BattleTimer();
});
afterEach(() => {
  // The speed is static, so a test that changes it would slow or hasten the next one.
  BattleSpeed.timeRate = 1;
});

/** Lets the battle's clock see a later moment. */
const later = (ms: number) => timer.Update(clock.now + ms);

it('runs what is due, the oldest first, and at once what need not wait', () => {
  const ran: string[] = [];
  expect(timer.once(0, () => ran.push('now'))).toBeUndefined();
  timer.once(300, () => ran.push('second'));
  timer.once(200, () => ran.push('third'));
  timer.once(100, () => ran.push('first'));
  later(150);
  // Both remaining waits are due by now, and they run in the order they were added, 300 before
  // 200.
  later(400);
  expect(ran).toEqual(['now', 'first', 'second', 'third']);
});

it('follows a change of the speed in the middle of a wait', () => {
  const ran = vi.fn();
  timer.once(1000, ran);
  later(700);
  expect(ran).not.toHaveBeenCalled();
  BattleSpeed.timeRate = 3;
  // At speed 3 the wait shrinks to 1000 * 0.6 = 600 ms, so the same moment is now late enough.
  later(700);
  expect(ran).toHaveBeenCalledTimes(1);
});

it('forgets what was removed or reset, also by what runs before it', () => {
  const ran = vi.fn();
  const id = timer.once(100, ran) ?? 0;
  expect([timer.RemoveTimer(id), timer.RemoveTimer(id)]).toEqual([true, false]);
  timer.once(100, () => timer.Reset());
  timer.once(100, ran);
  later(200);
  expect(ran).not.toHaveBeenCalled();
});

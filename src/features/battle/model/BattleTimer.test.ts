/*
 * Checks the battle's timer by handing it later moments instead of really waiting. The tests cover
 * the order of running, a change of speed during a wait, and the dropping of waits that are
 * already due.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { clock } from '../../../engine';
import { BattleSpeed } from './BattleSpeed';
import { BattleTimer } from './BattleTimer';

// List and speed are static, so a leftover of one test would reach the next.
afterEach(() => {
  BattleTimer.Reset();
  BattleSpeed.timeRate = 1;
});

/** Lets the battle's clock see a later moment. */
const later = (ms: number) => BattleTimer.Update(clock.now + ms);

it('runs what is due, the oldest first, and at once what need not wait', () => {
  const ran: string[] = [];
  expect(BattleTimer.once(0, () => ran.push('now'))).toBeUndefined();
  BattleTimer.once(300, () => ran.push('second'));
  BattleTimer.once(200, () => ran.push('third'));
  BattleTimer.once(100, () => ran.push('first'));
  later(150);
  // At 150 only the wait of 100 was due. At 400 both others are, and they run in the order they
  // were added, although the 200 ended before the 300.
  later(400);
  expect(ran).toEqual(['now', 'first', 'second', 'third']);
});

it('follows a change of the speed in the middle of a wait', () => {
  const ran = vi.fn();
  BattleTimer.once(1000, ran);
  later(700);
  expect(ran).not.toHaveBeenCalled();
  BattleSpeed.timeRate = 3;
  // The same 700 is now enough, because the length is worked out from the speed at each update and
  // not when the wait is added.
  later(700);
  expect(ran).toHaveBeenCalledTimes(1);
});

it('forgets what was removed or reset, also by what runs before it', () => {
  const ran = vi.fn();
  const id = BattleTimer.once(100, ran) ?? 0;
  expect([BattleTimer.RemoveTimer(id), BattleTimer.RemoveTimer(id)]).toEqual([true, false]);
  // Both waits are due in the same update. The first empties the list, and an item no longer in it
  // is passed over.
  BattleTimer.once(100, () => BattleTimer.Reset());
  BattleTimer.once(100, ran);
  later(200);
  expect(ran).not.toHaveBeenCalled();
});

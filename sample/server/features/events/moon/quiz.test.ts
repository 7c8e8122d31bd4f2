/*
 * Plays the roof quiz on fake timers until it is over, then comes up once more and expects a fresh
 * wait at round 0.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const [WAITING, OVER] = [1, 3];

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('who comes up to the roof between two rounds has the next one begin', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(1, { gmStr: 'event Act230912 day 1' });
  client.send(5894, {});
  // Each step fires the timers of one second, so the loop stops soon after state 3 is sent.
  while (client.last(5897)?.state !== OVER) vi.advanceTimersByTime(1000);
  client.send(5894, {});
  expect(client.last(5894)).toMatchObject({ state: WAITING, round: 0 });
});

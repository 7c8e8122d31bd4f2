/*
 * Checks the calendar of signing in and the presents of the first week under a faked clock, so
 * that days pass without waiting.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

const DAY = 86_400_000;

// From 30 March, one sleep leads to the 31st and the next to 1 April, which the test of the new
// month needs.
beforeEach(() => vi.useFakeTimers({ now: Date.UTC(2026, 2, 30, 4) }));
afterEach(() => vi.useRealTimers());

/** Midnight passes; the server looks at the clock every few seconds. */
function sleep(): void {
  vi.setSystemTime(Date.now() + DAY);
  // Setting the time fires no timers; only advancing them lets the server notice the new day.
  vi.advanceTimersByTime(5000);
}

const enter = (account: string) => LocalClient.enter(testServer(Date.now()), account);

test('a new day brings a new place in the calendar, a new month an empty page', () => {
  const client = enter('new');
  client.send(5172, {});
  // Signing again on the same day must leave the count at 1.
  client.send(5172, {});
  expect(client.last(5172)).toMatchObject({ day: { day: 30, state: 1 }, monthCnt: 1 });
  expect(client.last(4141)).toMatchObject({ day: 1 });
  sleep();
  expect(client.last(5171)).toMatchObject({ curDay: 31, monthCnt: 1 });
  expect(client.last(4141)).toMatchObject({ day: 2 });
  sleep();
  expect(client.last(5171)).toMatchObject({ curDay: 1, curMonthId: 4, monthCnt: 0, historyCnt: 1, days: [] });
});

test('whoever recharges signs twice that day', () => {
  const client = enter('achi');
  client.send(5172, {});
  client.send(5173, { day: 30 });
  // Without a payment the second signing gets no answer at all.
  expect(client.last(5173)).toBeUndefined();
  client.send(1, { gmStr: 'cz 71011' });
  expect(client.last(5171)).toMatchObject({ canExtraBuy: true });
  client.send(5173, { day: 30 });
  expect(client.last(5173)).toMatchObject({ day: { day: 30, state: 2 } });
});

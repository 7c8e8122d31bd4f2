/*
 * Checks that a present can't be had early or twice, and that the second one needs its own wait
 * after the first.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

afterEach(() => {
  vi.useRealTimers();
});

test('a present comes once, after its time, and the next one waits anew', () => {
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server);
  const take = (id: number) => {
    // Forgets earlier answers; otherwise a refused request would seem to bring the previous id.
    client.clear();
    client.send(1037, { id });
    return client.last(1037)?.id;
  };
  expect(take(1)).toBeUndefined();
  vi.advanceTimersByTime(301_000);
  expect(take(1)).toBe(1);
  expect(take(1)).toBeUndefined();
  expect(take(2)).toBeUndefined();
  vi.advanceTimersByTime(301_000);
  expect(take(2)).toBe(2);
});

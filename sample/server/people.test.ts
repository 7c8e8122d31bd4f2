/*
 * Drives a test server through a client that enters afresh before each test: requests go out by
 * number, and the newest answer to a number is read back with `last`. The clock is faked, so
 * whatever the server puts off happens only when a test moves the time on.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

let client: LocalClient;

beforeEach(() => {
  vi.useFakeTimers();
  client = LocalClient.enter(testServer(), 'achi');
});
afterEach(() => {
  vi.useRealTimers();
});

const friends = () => {
  client.send(2107, {});
  return client.last(2107)?.friend?.map(({ rid }) => rid ?? '') ?? [];
};

test('somebody who is asked becomes a friend, and one who is blocked is none any more', () => {
  client.send(2101, { type: 0 });
  const [stranger] = client.last(2101)?.friend ?? [];
  const rid = stranger?.rid ?? '';
  client.send(2102, { rid, sid: 0 });
  expect(friends()).not.toContain(rid);
  // Asking alone changes nothing yet; the friend is there once these three seconds have passed.
  vi.advanceTimersByTime(3_000);
  expect(friends()).toContain(rid);
  client.send(2109, { rid });
  expect(friends()).not.toContain(rid);
});

test('a group with a guest of honour swears brotherhood, and is bound when the feast is over', () => {
  const group = () => {
    client.send(5395, {});
    return client.last(5395);
  };
  client.send(5402, { titleName: '添灯人' });
  client.send(5391, { level: 0 });
  // With nobody else in the group the feast doesn't begin, so there is no answer to read.
  expect(client.last(5391)).toBeUndefined();
  client.send(5392, { rid: friends()[0] ?? '' });
  vi.advanceTimersByTime(3_000);
  expect([group()?.state, group()?.data?.length]).toEqual([2, 2]);
  client.send(5391, { level: 0 });
  vi.advanceTimersByTime(3_000);
  client.send(5397, {});
  expect(client.last(5397)).toMatchObject({ state: 0 });
  client.send(5404, {});
  expect(client.last(5404)).toMatchObject({ state: 1 });
  vi.advanceTimersByTime(301_000);
  expect(group()?.state).toBe(1);
});

test('gifts bring a hero closer and are gone then', () => {
  client.send(5531, {});
  const [hero] = client.last(5531)?.intimacyInfos ?? [];
  client.send(5532, { generalId: hero?.generalId ?? '', index: 3, num: 2 });
  expect(client.last(5532)?.intimacyInfo).toMatchObject({ value: (hero?.value ?? 0) + 80 });
  // A thousand more add nothing: the value stays at the 80 points of the two gifts before.
  client.send(5532, { generalId: hero?.generalId ?? '', index: 3, num: 1_000 });
  expect(client.last(5532)?.intimacyInfo).toMatchObject({ value: (hero?.value ?? 0) + 80 });
});

/*
 * Drives the practice rooms through a local client: gathering and breakthrough, buying a second
 * room, and the report after an absence.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

test('a hero gathers inner power up to a barrier, which a breakthrough opens', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(2601, {});
  const { list, recoverTime } = client.last(2601)!;
  const [room] = list;
  expect(Math.floor(recoverTime / 60)).toBe(60);
  // An hour in a first-level room yields 900, but `gain` stops at the barrier of the tenth year,
  // so 180 are left and reported.
  expect(room).toMatchObject({ id: 1, neigongLv: 9, neili: 180, addNeili: 180 });
  client.send(2604, { id: 1, itemId: 3001006 });
  const { succ, room: after } = client.last(2604)!;
  // The attempt is left to chance, so both outcomes are checked.
  expect(after!.neigongLv).toBe(succ ? 10 : 9);
  client.send(2602, { id: 1, xiakeId: '' });
  expect(client.last(2602)!.room).toMatchObject({ xiakeId: '', neigongLv: 0 });
});

test('a new room is paid, and takes nobody who practises elsewhere', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(2601, {});
  const hero = client.last(2601)!.list[0]!.xiakeId;
  client.send(2603, { id: 2 });
  // The hero still sits in room 1, so no 2602 comes back.
  client.send(2602, { id: 2, xiakeId: hero });
  expect([client.last(2603)!.room?.id, client.last(2602)]).toEqual([2, undefined]);
});

test('there is nothing to tell of empty rooms', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(2602, { id: 1, xiakeId: '' });
  server.turnClock(3_600_000);
  client.send(2601, {});
  expect(client.last(2601)!.recoverTime).toBe(0);
});

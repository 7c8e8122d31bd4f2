import { expect, test, vi } from 'vitest';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const MINUTE = 60_000;

test('a cart is sent off, robbed by another player, won back and paid at the end of the road', () => {
  const server = testServer();
  const [owner, thief] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  owner.send(4401, {});
  thief.send(4401, {});
  const cart = owner.last(4401)!.cartList[0]!;
  const { who, id } = cart;

  thief.send(4402, { otherId: who });
  thief.send(4407, { who, id, num: 1 });
  expect(thief.last(4407)).toBeUndefined();

  owner.send(4407, { who, id, num: 1 });
  expect(owner.last(4403)).toMatchObject({ outNpc: 1, update: [{ id, state: 1, ownNum: 1 }] });
  expect(Number(owner.last(4403)!.update[0]!.time) - server.now()).toBeCloseTo(10 * MINUTE, -3);
  expect(thief.last(4402)!.otherCartList).toContainEqual(expect.objectContaining({ id, state: 1 }));

  server.turnClock(5 * MINUTE);
  thief.send(4406, { who, id, num: 2 });
  expect(thief.last(4406)).toMatchObject({ state: -1 });
  expect(owner.last(4403)!.update[0]!.state).toBe(1);
  thief.send(4407, { who, id, num: 2 });
  expect(owner.last(4403)!.update[0]).toMatchObject({ state: -1, otherNum: 2 });

  server.turnClock(2 * MINUTE);
  owner.send(4407, { who, id, num: 3 });
  expect(owner.last(4403)!.update[0]).toMatchObject({ state: 1, ownNum: 3 });
  server.turnClock(8 * MINUTE);
  owner.send(4409, { who, id });
  expect(owner.last(4409)).toMatchObject({ id, outNpc: 0 });
  expect(thief.last(4402)!.otherCartList).not.toContainEqual(expect.objectContaining({ id }));
  expect(owner.last(4415)!.finishId).toEqual([cart.sysId]);
});

test('whichever neighbours somebody looks at, they have carts on the road', () => {
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4401, {});
  const idle = Array.from({ length: 3 }, () => {
    vi.advanceTimersByTime(30 * MINUTE);
    client.send(4405, {});
    return client.last(4405)!.nearHouse.filter(({ who }) => {
      client.send(4402, { otherId: who });
      return client.last(4402)!.otherCartList.every(({ state }) => state === 0);
    });
  });
  vi.useRealTimers();
  expect(idle.flat()).toEqual([]);
});

test('a newcomer, who has no guard left to win a cart back with, is not robbed', () => {
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'newcomer');
  client.send(4401, {});
  for (let guards = 0; guards < 2; guards++) client.send(4414, {});
  for (const { who, id } of client.last(4401)!.cartList) client.send(4407, { who, id, num: 1 });
  vi.advanceTimersByTime(11 * MINUTE);
  vi.useRealTimers();
  client.send(4401, {});
  expect(client.last(4401)).toMatchObject({ cartList: [], outNpc: 0 });
  client.send(4410, {});
  expect(client.last(4410)?.records).toEqual([]);
});

test('behind the last price of the table guards go on to be hired', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4401, {});
  runCommand(server, server.players.get('achi')!, 'item 111_3008535_5000');
  const listed = server.idsOf('goumaibiaoshi').length;
  for (let i = 0; i <= listed; i++) client.send(4414, {});
  expect(client.last(4414)?.buyNpc).toBeGreaterThan(listed);
});

test('new goods cost no turn while every cart is on the road', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'newcomer');
  client.send(4401, {});
  for (let guards = 0; guards < 2; guards++) client.send(4414, {});
  for (const { who, id } of client.last(4401)!.cartList) client.send(4407, { who, id, num: 1 });
  client.send(4416, {});
  expect(client.last(4416)).toBeUndefined();
});

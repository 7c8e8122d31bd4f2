/*
 * Plays the escort requests through LocalClient against a test server: carts leave, are robbed,
 * won back, arrive or are lost, and both sides are told. Time is moved with server.turnClock, or
 * with fake timers where the neighbours have to act by themselves. The expected times follow from
 * 100 points of road a minute for each guard that one side has more than the other.
 */
import { expect, test, vi } from 'vitest';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;

/** An owner whose cart has left, and somebody who looks for carts. */
function onTheRoad() {
  const server = testServer();
  const [owner, thief] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  for (const client of [owner, thief]) client.send(4401, {});
  const { who, id, sysId } = owner.last(4401)!.cartList[0]!;
  owner.send(4407, { who, id, num: 1 });
  const nameOf = (account: string) => server.players.get(account)!.name;
  return { server, owner, thief, who, id, sysId, names: [nameOf('achi'), nameOf('1-achi')] as const };
}

test('a cart is sent off, robbed by another player, won back and paid at the end of the road', () => {
  const server = testServer();
  const [owner, thief] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, '1-achi')];
  owner.send(4401, {});
  thief.send(4401, {});
  const cart = owner.last(4401)!.cartList[0]!;
  const { who, id } = cart;

  thief.send(4402, { otherId: who });
  // The cart still waits without guards, so an attempt to pull it gets no 4407 back.
  thief.send(4407, { who, id, num: 1 });
  expect(thief.last(4407)).toBeUndefined();

  owner.send(4407, { who, id, num: 1 });
  expect(owner.last(4403)).toMatchObject({ outNpc: 1, update: [{ id, state: 1, ownNum: 1 }] });
  // One guard more makes 100 points a minute, so ten minutes mean a road of 1000. The -3 allows
  // half a second of difference.
  expect(Number(owner.last(4403)!.update[0]!.time) - server.now()).toBeCloseTo(10 * MINUTE, -3);
  expect(thief.last(4402)!.otherCartList).toContainEqual(expect.objectContaining({ id, state: 1 }));

  server.turnClock(5 * MINUTE);
  // 4406 only asks what two robbers would bring about: the owner's last 4403 still shows state 1.
  thief.send(4406, { who, id, num: 2 });
  expect(thief.last(4406)).toMatchObject({ state: -1 });
  expect(owner.last(4403)!.update[0]!.state).toBe(1);
  thief.send(4407, { who, id, num: 2 });
  expect(owner.last(4403)!.update[0]).toMatchObject({ state: -1, otherNum: 2 });

  server.turnClock(2 * MINUTE);
  // The cart had come to 500 in five minutes and was pulled back to 300 in two. Three guards
  // against two leave 700 points at 100 a minute, so the eight minutes below are enough.
  owner.send(4407, { who, id, num: 3 });
  expect(owner.last(4403)!.update[0]).toMatchObject({ state: 1, ownNum: 3 });
  server.turnClock(8 * MINUTE);
  owner.send(4409, { who, id });
  expect(owner.last(4409)).toMatchObject({ id, outNpc: 0 });
  expect(thief.last(4402)!.otherCartList).not.toContainEqual(expect.objectContaining({ id }));
  expect(owner.last(4415)!.finishId).toEqual([cart.sysId]);
});

test('whichever neighbours somebody looks at, they have carts on the road', () => {
  // The timers are faked before the server is made, so that what it schedules runs with
  // advanceTimersByTime.
  vi.useFakeTimers();
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4401, {});
  const idle = Array.from({ length: 3 }, () => {
    vi.advanceTimersByTime(30 * MINUTE);
    client.send(4405, {});
    return client.last(4405)!.nearHouse.filter(({ who }) => {
      client.send(4402, { otherId: who });
      // This is also true for an empty list, so a neighbour without any cart counts as idle, too.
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
  // With two more guards each of the newcomer's three carts gets one and none stays free. A
  // neighbour robs only an owner who has at least two guards to spare.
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
  // One request more than the table has rows, so the last hire is beyond its prices.
  for (let i = 0; i <= listed; i++) client.send(4414, {});
  expect(client.last(4414)?.buyNpc).toBeGreaterThan(listed);
});

test('new goods cost no turn while every cart is on the road', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'newcomer');
  client.send(4401, {});
  for (let guards = 0; guards < 2; guards++) client.send(4414, {});
  for (const { who, id } of client.last(4401)!.cartList) client.send(4407, { who, id, num: 1 });
  // Only carts without guards that are still at the start of the road can be changed, and none of
  // these is left.
  client.send(4416, {});
  expect(client.last(4416)).toBeUndefined();
});

test('owner and robber hear the same of a cart that is taken, and the owner in time to win it back', () => {
  const { server, owner, thief, who, id, sysId, names } = onTheRoad();
  // Two against one at the very start: the way back counts as at least 200 points, which takes two
  // minutes at 100 a minute. After the first minute nothing has ended yet.
  thief.send(4407, { who, id, num: 2 });
  expect(owner.last(1005)?.content).toContain(names[1]);
  server.turnClock(MINUTE);
  expect(owner.last(4409)).toBeUndefined();
  server.turnClock(MINUTE);
  for (const client of [owner, thief]) {
    expect(client.last(4409)).toMatchObject({ who, id, outNpc: 0 });
    client.send(4410, {});
  }
  expect(owner.last(4415)).toMatchObject({ beRob: sysId });
  expect(owner.last(4410)?.records).toMatchObject([{ type: 2, sysId, name: names[1] }]);
  expect(thief.last(4410)?.records).toMatchObject([{ type: 1, sysId, name: names[0] }]);
});

test('a robber whose cart is won back hears of it, at once and when it comes home', () => {
  const { server, owner, thief, who, id, names } = onTheRoad();
  thief.send(4407, { who, id, num: 2 });
  owner.send(4407, { who, id, num: 3 });
  expect(thief.last(1005)?.content).toContain(names[0]);
  // Drops the first message, so that the last check can only be met by the one sent when the cart
  // comes home.
  thief.clear();
  server.turnClock(10 * MINUTE);
  expect(thief.last(1005)?.content).toContain(names[0]);
});

test.each([4407, 4408] as const)('an owner hears that the robber has called his guards back: request %i', (command) => {
  const { owner, thief, who, id, names } = onTheRoad();
  thief.send(4407, { who, id, num: 2 });
  owner.clear();
  thief.send(command, { who, id, num: 0 });
  expect(owner.last(4403)?.update[0]).toMatchObject({ state: 1, otherNum: 0 });
  expect(owner.last(1005)?.content).toContain(names[1]);
});

test.each([
  ['comes home', 0, 16, 10],
  ['is robbed', 2, 17, 2],
])('a cart that %s while nobody is there is told in a letter of that time', (_, num, letter, minutes) => {
  const { server, owner, thief, who, id } = onTheRoad();
  owner.close();
  if (num > 0) thief.send(4407, { who, id, num });
  thief.close();
  const due = server.seconds() + minutes * 60;
  // The whole day passes in one jump, yet the letter must bear the moment at which the cart came
  // home or was lost: ten minutes with one guard, two when it is pulled over the 200 points.
  server.turnClock(DAY);
  const again = LocalClient.enter(server, 'achi');
  again.send(1301, { page: 1 });
  const told = again
    .last(1301)!
    .mailList.find(({ mailSysId, sendTime }) => mailSysId === letter && sendTime >= due - 1);
  // This also fails when no letter was found, which the check of fujian alone would let pass.
  expect(told?.sendTime).toBeLessThanOrEqual(due + 1);
  expect(told?.fujian).not.toEqual([]);
});

test('who comes back while his cart is pulled away sees it at once', () => {
  const { owner, thief, server, who, id, sysId } = onTheRoad();
  owner.close();
  thief.send(4407, { who, id, num: 2 });
  // The answer to the login itself carries the kind of the cart that is being pulled away, without
  // a further request.
  expect(LocalClient.enter(server, 'achi').last(1001)?.biaoJu).toMatchObject({ beRob: sysId });
});

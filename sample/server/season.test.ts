/*
 * Plays the server through LocalClient: a test sends a message by its number and reads the last
 * answer of that number. Covered are the points from tasks, a paid article in the shop and the
 * slots of a guild's box. Each test calls testServer for itself.
 */
import { expect, test } from 'vitest';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('tasks bring points, points rewards on two lines, and all is there after a new login', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(4601, {});
  const login = client.last(4601)!.mission.find(({ finish }) => finish === 1)!;
  client.send(4603, { id: login.id });
  expect(client.last(4603)).toMatchObject({ addPoint: 20 });
  // Claims the same task again; only the total of 660 at the end would show points given twice.
  client.send(4603, { id: login.id });
  client.send(1, { gmStr: 'cz 71821' });
  expect(client.last(4604)).toMatchObject({ up: 1 });
  const again = LocalClient.enter(server, 'achi');
  again.send(4601, {});
  expect(again.last(4601)).toMatchObject({ point: 660, up: 1, freeRew: [] });
});

test('tasks of a day bring their points also when nobody has claimed them', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const points = () => {
    client.send(4601, {});
    return client.last(4601)!.point;
  };
  const before = points();
  // Nothing is claimed before the day turns, so the 20 points must come without a message from the
  // client.
  server.turnClock(24 * 3_600_000);
  expect(points()).toBe(before + 20);
});

test('what is paid for waits in the shop until it is taken, and locks and limits hold', () => {
  const client = LocalClient.enter(testServer(), '1-achi');
  const goods = (id: number) => {
    client.send(2710, {});
    return client.last(2710)!.items.find((item) => item.id === id);
  };
  client.send(1, { gmStr: 'cz 71811' });
  expect(goods(207)).toMatchObject({ buyCnt: 1, canGet: true });
  client.send(2711, { id: 207, cnt: 1 });
  client.send(2711, { id: 207, cnt: 1 });
  expect(goods(207)).toMatchObject({ buyCnt: 1, canGet: false });
  // Both orders must fail as a whole: six of 201 leave its count at 0, not at some smaller number.
  client.send(2711, { id: 201, cnt: 6 });
  client.send(2711, { id: 203, cnt: 1 });
  expect([goods(201)?.buyCnt, goods(203)?.buyCnt]).toEqual([0, 0]);
});

test('each member of a guild chooses one slot of a box', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  const box = () => {
    client.send(5658, {});
    return client.last(5658)!.treasureInfo[0]!;
  };
  const free = [1, 2, 3, 4, 5, 6, 7].filter((site) => !box().openInfo.some((slot) => slot.site === site));
  // Tries every free slot though one choice counts: six open at the end means five before, and a
  // second try that changed nothing.
  for (const site of free) client.send(5659, { id: 1, site });
  expect([box().stateForRole, box().openInfo.length]).toEqual([2, 6]);
});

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
  client.send(4603, { id: login.id });
  client.send(1, { gmStr: 'cz 71821' });
  expect(client.last(4604)).toMatchObject({ up: 1 });
  const again = LocalClient.enter(server, 'achi');
  again.send(4601, {});
  expect(again.last(4601)).toMatchObject({ point: 660, up: 1, freeRew: [] });
});

/*
 * Plays logins and role creation against the sample server and checks what each client is told and
 * which roles the server then holds. A 1001 for an unknown account is answered with a 1003 that
 * suggests a name, 1004 makes the role, and 1001 for a known account brings the role's data. The
 * server is asked for anew before each test, and the tests share it through one variable.
 */
import { beforeEach, expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { TipEnum } from '../../../src/proto';
import type { GameServer } from '../core/GameServer';
import { LocalClient } from '../core/LocalClient';
import { testServer } from '../testServer';

let server: GameServer;
beforeEach(() => {
  server = testServer();
});

const login = (client: LocalClient, account: string) =>
  client.send(1001, { account, timestamp: 0, authkey: '', pf: 1, pid: '0' });

test('a new account makes a role and finds it again after a new connection', () => {
  const client = new LocalClient(server);
  login(client, '1-anna');
  const suggested = client.last(1003)?.randomName ?? '';
  client.send(1004, { account: '1-anna', roleName: suggested, xiakeId: 1000002 });
  client.close();

  const again = new LocalClient(server);
  login(again, '1-anna');
  expect(again.last(1001)).toMatchObject({ roleName: suggested, xiakeId: 1000002 });
  expect(again.last(1001)?.roleAttr?.attrs).toContainEqual(expect.objectContaining({ key: AttrId.Lv, value: '1' }));
  expect(again.last(1001)?.bagData?.itemList.length).toBeGreaterThan(0);
});

test('a name that is taken, empty or too long is refused with a text', () => {
  LocalClient.enter(server, '1-anna', '岑半灯');
  // The name is trimmed before it is checked, so the two blanks count as empty. Bert has no role
  // yet, and a refusal must not send him one.
  for (const roleName of ['岑半灯', '  ', '一二三四五六七八']) {
    const client = new LocalClient(server);
    client.send(1004, { account: '1-bert', roleName, xiakeId: 1000001 });
    expect(client.last(1005)?.type, roleName).toBe(TipEnum.FLOWORD);
    expect(client.last(1001), roleName).toBeUndefined();
  }
});

test('a second login ends the first', () => {
  const first = LocalClient.enter(server, '1-anna');
  const second = LocalClient.enter(server, '1-anna');
  expect(first.last(1005)?.type).toBe(TipEnum.OTHER_LOGIN);
  expect(first.closed).toBe(true);
  // Forgets the answers to the login, so the 1007 below can only belong to this request.
  second.clear();
  second.send(1007, { k: 1, v: 0 });
  expect(second.last(1007)).toMatchObject({ k: 1, v: 0 });
});

test('the server starts the same after a reset', () => {
  const suggest = () => {
    const client = new LocalClient(server);
    login(client, '1-anna');
    return client.last(1003)?.randomName;
  };
  const first = suggest();
  LocalClient.enter(server, '1-anna');
  // Anna's role must be gone afterwards, or 1001 would enter it and no name would be suggested.
  server.reset();
  expect(suggest()).toBe(first);
  expect([...server.players.keys()]).toEqual(['1-achi', 'achi']);
});

test('a role that has grown before a feature is first asked for has nothing that it has not earned', () => {
  const client = LocalClient.enter(server);
  server.players.get('guest')!.set([AttrId.Lv, 60]);
  for (const ask of [4321, 4353, 5143, 5331, 5531] as const) client.send(ask, {});
  expect(client.last(4353)).toMatchObject({ first: 0, total: 0 });
  expect(client.last(5143)).toMatchObject({ czIds: [] });
  expect([client.last(4321)?.now, client.last(5331)?.curProgress]).toEqual([1, 0]);
  expect(client.last(5531)?.intimacyInfos).toEqual([]);
});

test('who has a role on another server may skip the stories that he knows', () => {
  const isOld = (account: string, name: string) => LocalClient.enter(server, account, name).last(1001)?.isOld;
  // The entries run from left to right. 2-anna loses its server number and matches the 1-anna made
  // just before, while 1-anna and 2-bert find nobody.
  expect([isOld('1-anna', '安娜'), isOld('2-anna', '小安'), isOld('2-bert', '老柏')]).toEqual([false, true, false]);
});

/*
 * Tests the secret pieces through a local client: feeding one piece to another, and wearing a
 * piece that came out of a box. The second test enters twice on one server, to see that pieces and
 * their wearers outlast a login.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../core/LocalClient';
import { give, itemsOf } from '../../state/bag';
import { testServer } from '../../testServer';

test('a raised piece that is fed to another gives whole points of experience', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(3832, {});
  // Only unworn pieces are used, since a worn one is refused as food.
  const [raised, target, ...food] = client.last(3832)!.secrets.filter(({ gid }) => gid === '');
  client.send(3834, { sid: raised!.sid, materailSids: food.map(({ sid }) => sid) });
  expect(client.last(3834)?.secret?.lv).toBeGreaterThan(0);
  client.send(3834, { sid: target!.sid, materailSids: [raised!.sid] });
  const { secret } = client.last(3834)!;
  // A raised piece is worth its experience times a factor, which can leave a fraction; the
  // remainder must still be whole.
  expect([secret!.sid, secret!.exp % 1]).toEqual([target!.sid, 0]);
});

test('what a newcomer finds in a box can be worn, and is there after the next login', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  give(player, [{ type: 111, id: 3001617, num: 20 }]);
  const { unitId } = itemsOf(player).find(({ id }) => id === 3001617)!;
  client.send(1203, { item: { id: 3001617, unitId, num: 20 } });
  const pieces = client.all(3835).flatMap(({ secret }) => secret);
  // Level 0 leaves out the material pieces, which cannot be worn.
  const { sid } = pieces.find(({ lv }) => lv === 0)!;
  const [hero] = client.last(1001)!.xiakeList!.list;
  client.send(3833, { gid: hero!.id, operation: 2, sid });
  const again = LocalClient.enter(server);
  const { secrets } = again.last(3832)!;
  expect(new Set(secrets.map((piece) => piece.sid)).size).toBe(20);
  expect(secrets.find((piece) => piece.sid === sid)?.gid).toBe(hero!.id);
});

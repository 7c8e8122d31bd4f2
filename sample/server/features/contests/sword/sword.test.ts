/*
 * Plays visits and fights through a local client against a test server and reads the last message
 * of each kind, so the tests see what a player would be sent.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { LEFT } from '../../../state/people/mail';
import { testServer } from '../../../testServer';

test('an entry leads into a room, where a lost fight leads out again', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // The command moves the master straight to his last phase; waiting for it could take up to ten
  // minutes.
  client.send(1, { gmStr: 'master 60' });
  client.send(5601, {});
  expect(client.last(5601)).toMatchObject({ masterCurrentCount: 3, singleCount: 0 });
  expect(client.last(5601)!.masterList.find(({ masterId }) => masterId === 60)?.state).toBe(3);
  client.send(5604, { masterId: 60 });
  const room = client.last(5604)!;
  const own = server.players.get('achi')!.rid;
  expect([room.masterCurrentCount, room.playerList.some(({ rid }) => rid === own)]).toEqual([2, true]);
  // Coming back to the same room costs nothing.
  client.send(5604, { masterId: 60 });
  expect(client.last(5604)!.masterCurrentCount).toBe(2);
  // The other guests are challenged in turn; after a defeat the player is no longer a guest, and
  // the remaining challenges do nothing.
  for (const { rid } of room.playerList.filter((one) => one.rid !== own)) client.send(5607, { masterId: 60, rid });
  expect(client.last(5608)?.atkRid).toBe(own);
  client.send(5609, { masterId: 60 });
  // 5616 tells of a defeat by a guest or by the master, 5610 of a room that closes, as after a win
  // over him.
  const end = client.last(5616) ?? client.last(5610);
  expect(end?.masterId).toBe(60);
  client.send(5604, { masterId: 60 });
  expect(client.last(5613)!.update!.canEnterTime).toBeGreaterThan(server.seconds());
});

test('somebody is fought alone as often as was paid for', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  client.send(5602, { bossType: 0, times: 2 });
  expect(client.last(5602)?.buyCount).toBe(2);
  // Two bought fights and five free ones make seven, so the last two of the nine tries are
  // refused.
  for (let count = 0; count < 9; count++) client.send(5603, {});
  expect(client.last(5603)?.singleCount).toBe(7);
});

test('who is beaten in a room while he is away finds his share in a letter', () => {
  const server = testServer();
  const [client, weak] = [LocalClient.enter(server, 'achi'), LocalClient.enter(server, 'neu')];
  weak.send(1, { gmStr: 'lv 60' });
  client.send(1, { gmStr: 'master 60' });
  for (const one of [client, weak]) one.send(5604, { masterId: 60 });
  const { rid } = server.players.get('neu')!;
  // The connection closes before the duel, because news is only kept for a player who is away.
  weak.close();
  client.send(5607, { masterId: 60, rid });
  const { atkWin, defRid } = client.last(5608)!;
  expect([atkWin, defRid]).toEqual([true, rid]);
  const back = LocalClient.enter(server, 'neu');
  expect(back.last(1005)?.content).toContain(server.players.get('achi')!.name);
  back.send(1301, { page: 1 });
  expect(back.last(1301)!.mailList[0]).toMatchObject({ mailSysId: LEFT, fujian: [{ num: 100 }, { num: 3 }] });
});

import { expect, test } from 'vitest';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { guildsOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';
import { joinGuild } from '../../guild/guildWorld';

const SECOND = 1000;
const DAY = 86_400 * SECOND;
const LETTER = 186;

test('a day of fishing is paid by its place, and the next one begins with all loots', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(3321, {});
  const { grabCnt } = client.last(3321)!;
  server.turnClock(Number(server.setting(118)) * SECOND);
  client.send(3326, {});
  client.send(3324, {});
  const [first, ...others] = client.last(3324)!.targetList;
  const fish = first!.fishList.find(({ num }) => num > 0)!;
  client.send(3325, { rid: first!.rid, id: fish.id });
  expect(client.last(3325)?.grabCnt).toBe(grabCnt - 1);
  client.send(3334, {});
  expect(client.last(3324)!.targetList.map(({ rid }) => rid)).not.toContain(others[0]!.rid);

  server.turnClock(DAY);
  client.send(3321, {});
  expect(client.last(3321)).toMatchObject({ grabCnt, myPersonalInfo: { score: 0 } });
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === LETTER);
  expect(letter?.params[0]).toMatch(/^第\d+名，帮会第\d+名$/);
});

test('what a guild has won is for all its members', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  runCommand(server, player, 'lv 30');
  joinGuild(server, guildsOf(server)[0]!, player.rid);
  server.turnClock(DAY);
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === LETTER);
  expect([letter?.params[0], letter?.fujian.length]).toEqual(['榜外，帮会第1名', 1]);
});

/*
 * Plays the fishing event through client messages on a test server, where `turnClock` moves the
 * time instead of waiting. The tests follow a day from catch to letter, a robbery as both sides
 * see it, and a guild's prize for a member who hasn't fished. Each makes its own server, so they
 * share no state.
 */
import { expect, test } from 'vitest';
import { SysId } from '../../../../../src/defs/SysId';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { guildsOf } from '../../../state/people/guilds';
import { testServer } from '../../../testServer';
import { joinGuild } from '../../guild/guildWorld';
import { stateOf } from './nets';

const SECOND = 1000;
const DAY = 86_400 * SECOND;
const LETTER = 186;

test('a day of fishing is paid by its place, and the next one begins with all loots', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  client.send(3321, {});
  const { grabCnt } = client.last(3321)!;
  // A whole cycle has to pass, or 3326 is dropped without a catch.
  server.turnClock(Number(server.setting(118)) * SECOND);
  client.send(3326, {});
  client.send(3324, {});
  const [first, ...others] = client.last(3324)!.targetList;
  // The travellers' nets are filled at random, so the test looks for a kind that is there.
  const fish = first!.fishList.find(({ num }) => num > 0)!;
  client.send(3325, { rid: first!.rid, id: fish.id });
  expect(client.last(3325)?.grabCnt).toBe(grabCnt - 1);
  client.send(3334, {});
  // 3334 moves the list on by a page, so somebody from the first page must be missing.
  expect(client.last(3324)!.targetList.map(({ rid }) => rid)).not.toContain(others[0]!.rid);

  server.turnClock(DAY);
  client.send(3321, {});
  expect(client.last(3321)).toMatchObject({ grabCnt, myPersonalInfo: { score: 0 } });
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === LETTER);
  expect(letter?.params[0]).toMatch(/^第\d+名，帮会第\d+名$/);
});

test('whose net was robbed while he was away is called to the log, where both tell the same', () => {
  const server = testServer();
  const enter = (account: string) => LocalClient.enter(server, account);
  const [robber, victim] = [enter('achi'), enter('1-achi')];
  const [one, other] = ['achi', '1-achi'].map((account) => server.players.get(account)!);
  victim.send(3321, {});
  const { net } = stateOf(other!);
  const [fish] = net;
  // Of two fish one must be left after the robbery, as checked below.
  fish!.num = 2;
  // He leaves before the robbery, so only the stored unread count can tell him of it.
  victim.close();
  robber.send(3325, { rid: other!.rid, id: fish!.id });

  const back = enter('1-achi');
  const calls = () => back.all(1010).flatMap(({ updateIcon }) => updateIcon.filter(({ id }) => id === SysId.FISH));
  expect(calls().at(-1)?.cnt).toBe(1);
  back.send(3321, {});
  expect(back.last(3321)?.fishList[0]?.num).toBe(1);
  expect(back.last(3330)).toBeDefined();
  for (const client of [robber, back]) client.send(3329, {});
  const [theirs, his] = [robber, back].map((client) => client.last(3329)!.recordList.at(-1)!);
  expect(theirs).toMatchObject({ type: 1, name: other!.name, fishId: fish!.id });
  // Time and fish must agree in both logs; just the type and the name of the other side differ.
  expect(his).toEqual({ ...theirs, type: 2, name: one!.name });
  expect(calls().at(-1)?.cnt).toBe(0);
});

test('what a guild has won is for all its members', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  // The daily payment passes over players without the fishing system, so the guest is raised
  // first.
  runCommand(server, player, 'lv 30');
  joinGuild(server, guildsOf(server)[0]!, player.rid);
  server.turnClock(DAY);
  client.send(1301, { page: 1 });
  const letter = client.last(1301)!.mailList.find(({ mailSysId }) => mailSysId === LETTER);
  expect([letter?.params[0], letter?.fujian.length]).toEqual(['榜外，帮会第1名', 1]);
});

/*
 * Plays the pet's messages through a local client and checks the answers: feeding and rising,
 * unlocking at a later login, skins and passive skills. The last test does the same for a furnace
 * batch. A refused request sends no answer, so `last` being undefined stands for a refusal.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { DAY } from '../../../core/days';
import { runCommand } from '../../../core/developer';
import { LocalClient } from '../../../core/LocalClient';
import { countOf } from '../../../state/bag';
import { grown } from '../../../state/heroes';
import { testServer } from '../../../testServer';

test('a pet is fed until its stage is full, and then rises', () => {
  const client = LocalClient.enter(testServer(), 'achi');
  // This pet starts with 20 experience and a meal adds 10, so three of the nine count and the
  // other six are refused at 50.
  for (let meal = 0; meal < 9; meal++) client.send(4106, { id: 1 });
  expect(client.last(4106)).toMatchObject({ id: 1, exp: 50 });
  client.send(4104, { id: 1 });
  expect(client.last(4104)).toMatchObject({ step: 3, exp: 0 });
  // Without clearing, `last` would still find the answer to the first rise.
  client.clear();
  client.send(4104, { id: 1 });
  expect(client.last(4104)).toBeUndefined();
});

test('who has missed the pet on his way has its strength from his next login on', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'neu', 'neu');
  const player = server.players.get('neu')!;
  runCommand(server, player, 'lv 30');
  client.close();
  // Titles come at midnight, and would count the pet, too.
  server.turnClock(DAY * 1000);
  const before = player.get(AttrId.Power);
  LocalClient.enter(server, 'neu');
  const shown = player.get(AttrId.Power);
  // A fresh reckoning must not change the power, which shows that the login had counted the pet
  // already.
  grown(player);
  expect([shown > before, player.get(AttrId.Power)]).toEqual([true, shown]);
});

test('a drawn skill goes into a slot, and a skin is paid before it is worn', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  // Nothing is paid for skin 2 yet, so it can't be put on.
  client.send(4110, { id: 1, skin: 2 });
  expect(client.last(4110)).toBeUndefined();
  client.send(4109, { id: 1, skinId: 2 });
  client.send(4110, { id: 1, skin: 2 });
  expect(client.last(4110)).toMatchObject({ id: 1, skin: 2 });
  server.random = () => 0;
  client.send(4107, { id: 1 });
  const drawn = client.last(4107)!.toChoice;
  // The first slot holds one of its kind, so it can only take that one's place.
  client.send(4108, { id: 1, type: 0, order: 2 });
  expect(client.last(4108)).toBeUndefined();
  client.send(4108, { id: 1, type: 0, order: 1 });
  expect(client.last(4108)).toMatchObject({ id: 1, toChoice: 0, update: { order: 1, passiveId: drawn } });
});

test('a batch that is stopped at once gives the herbs back and frees the furnace', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const herbs = () => countOf(player, AttrId.Tool, 3001301);
  const before = herbs();
  client.send(4492, { id: 1, num: 10, index: 0 });
  // Ten pieces use 30 herbs, three each; they must all be back after 4494.
  expect([client.last(4492)!.num, before - herbs()]).toEqual([10, 30]);
  client.send(4493, {});
  expect(client.last(4493)).toBeUndefined();
  client.send(4494, {});
  expect(herbs()).toBe(before);
  client.send(4491, {});
  expect(client.last(4491)).toMatchObject({ id: 0, num: 0 });
});

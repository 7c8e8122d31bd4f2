/*
 * Plays the story campaign through a local client against a test server. The tests enter a role,
 * send numbered messages and read the last answer of the same number. Stages must be passed in
 * their order, so the second test first fights its way through all those below 8002 before it can
 * check the peaceful one.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { addHero, companyOf } from './heroes';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('a new role wins the first chapters alone, grows with them, and is led from one guide to the next', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  const stages = server.idsOf('trunk_event').filter((stage) => stage < 4000);
  const guides = stages.map((id) => {
    // Checked before each fight: what the earlier stages gave must already have lifted the role to
    // the level that the next one asks for.
    expect(player.level, `before ${id}`).toBeGreaterThanOrEqual(Number(server.row('trunk_event', id)?.level));
    client.send(3742, { id });
    expect(client.last(3742)?.pass).toBe(id);
    return client.last(4243)?.must;
  });
  expect(guides.slice(0, 4)).toEqual([2002, 2003, 2014, 0]);
  expect([player.get(AttrId.ZhenMaxNum), player.get(AttrId.GeneralExp) > 0]).toEqual([4, true]);
});

test('a stage whose story ends in peace is passed without a fight, and brings what it promises', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'wick');
  const player = server.players.get('wick')!;
  // From the sixth chapter on nobody gets through alone, nor with companions who never learn.
  for (const id of [1000206, 1000311]) addHero(player, id);
  for (const id of server.idsOf('trunk_event').filter((stage) => stage < 8002)) {
    client.send(1171, {});
    for (const hero of companyOf(player).heroes) client.send(1151, { id: hero.id });
    // A lost fight answers with the old `pass`, so the stage is tried again, nine times at most.
    for (let tries = 0; tries < 9 && client.last(3742)?.pass !== id; tries++) client.send(3742, { id });
  }
  const before = player.get(AttrId.GeneralExp);
  client.send(4295, {});
  expect([client.last(4295)?.pass, player.get(AttrId.GeneralExp) > before]).toEqual([8002, true]);
  // Sent again, the message must leave `pass` at 8002 and not run on to a later stage.
  client.send(4295, {});
  expect(client.last(4295)?.pass).toBe(8002);
});

test('the introduction goes on at the next login where it was left', () => {
  const server = testServer();
  // The second login uses the same name on the same server, so the value can only come from what
  // the server has kept.
  LocalClient.enter(server, 'wick').send(1043, { jianghuJuqing: '2_1' });
  expect(LocalClient.enter(server, 'wick').last(1001)?.jianghuJuqing).toBe('2_1');
});

/*
 * Checks assists and wudao skills through a local client on a test server, by the last answer sent
 * or by the hero's own state. Refused requests show in an answer that is missing or a list that
 * has not grown.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { give } from './bag';
import { companyOf } from './heroes';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('only heroes outside the formation assist, each from one open slot', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { heroes, formation } = companyOf(server.players.get('achi')!);
  const [first = '', second = ''] = heroes.map(({ id }) => id).filter((id) => !formation.includes(id));
  const sit = (pos: number, gid: string) => {
    client.send(1182, { pos, gid });
    return client.last(1181)?.assists.map((assist) => [assist.pos, assist.gid]);
  };
  // Both refusals are tried before any assist is accepted, so the feature has sent no 1181 yet.
  expect(sit(1, formation[0]!)).toBeUndefined();
  expect(sit(8, first)).toBeUndefined();
  sit(1, first);
  expect(sit(2, second)).toEqual([
    [1, first],
    [2, second],
  ]);
  // Moving the first hero to slot 2 frees slot 1 and puts the second out.
  expect(sit(2, first)).toEqual([[2, first]]);
  expect(sit(2, '')).toEqual([]);
});

test('a wudao skill is learnt once, for its price', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes.find(({ sysId }) => sysId === 1000501)!;
  give(player, [{ type: AttrId.Tool, id: 3001407, num: 100 }]);
  // The repeated 101 and the 201 have to be refused.
  for (const id of [101, 101, 201]) client.send(5862, { gid: hero.id, id });
  expect(hero.wudaoIds).toEqual([101]);
});

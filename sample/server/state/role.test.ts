/*
 * Sends a guest's requests through a local client and compares the last answer, or the player's
 * state, with what they should have changed. A refusal shows in a value that stays as it was. The
 * hook gives each test a new server, client and player, so no name, purchase or earned look
 * carries over.
 */
import { beforeEach, expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import type { GameServer } from '../core/GameServer';
import { LocalClient } from '../core/LocalClient';
import type { Player } from '../core/Player';
import { testServer } from '../testServer';
import { addHero } from './heroes';
import { awardTitle } from './role';

const COMPANION = 1000206;

let server: GameServer;
let client: LocalClient;
let player: Player;

beforeEach(() => {
  server = testServer();
  client = LocalClient.enter(server);
  player = server.players.get('guest') as Player;
});

test('the first rename is free, the next costs yuanbao and fails without them', () => {
  client.send(1006, { name: '何春粥' });
  expect(client.last(1006)).toMatchObject({ name: '何春粥', changeNameYb: 200 });
  client.send(1006, { name: '许半斤' });
  expect([player.name, player.get(AttrId.YuanBao)]).toEqual(['许半斤', 100]);
  // The second rename has left 100, less than its price of 200, so this one must change nothing.
  client.send(1006, { name: '白茧' });
  expect(player.name).toBe('许半斤');
});

test('a bought resource costs what the table says for that purchase', () => {
  const { yuanbao, stamina } = { yuanbao: player.get(AttrId.YuanBao), stamina: player.get(AttrId.TiLi) };
  client.send(1018, { attrId: AttrId.TiLi });
  client.send(1018, { attrId: AttrId.TiLi });
  expect(player.get(AttrId.TiLi)).toBe(stamina + 120);
  expect(player.get(AttrId.YuanBao)).toBe(yuanbao - 30);
  expect(client.last(1018)?.buyCnt).toBe(2);
});

test('looks that the role owns are kept for the next login, others are refused', () => {
  awardTitle(player, 2, true);
  client.send(1029, { titleId: 2, change: true });
  // Title 15 has not been awarded, so 2 stays on. Frame 102 needs no award: a role begins with 101
  // to 103.
  client.send(1029, { titleId: 15, change: true });
  client.send(1041, { id: 102, change: true });
  client.send(1007, { k: 2, v: 0 });
  const again = LocalClient.enter(server);
  expect(again.last(1001)).toMatchObject({ title: 2, headBox: 102, setup: '1_1,2_0' });
});

test('whoever looks at the card of a role sees the badge of honour that it wears', () => {
  // Badge 1 is owned from the start and 4 is not, so the second request leaves 1 on the card.
  for (const id of [1, 4]) client.send(1027, { id, change: true });
  client.send(1013, { rid: player.rid });
  expect(client.last(1013)?.touxian).toBe(1);
});

test('every walker of the city has a card', () => {
  const walkers = client.last(1024)?.showList ?? [];
  expect(walkers.length).toBeGreaterThan(5);
  for (const { rid, name } of walkers) {
    client.send(1013, { rid });
    expect(client.last(1013)).toMatchObject({ rid, name });
    expect(client.last(1013)?.xiakeList.length).toBeGreaterThan(0);
  }
});

test('the face of a hero can be worn once he has come', () => {
  const wear = () => {
    client.send(1023, { headId: COMPANION });
    return client.last(1023)?.headId;
  };
  // Before the hero has come, the answer still names the face of the role's own hero.
  expect(wear()).toBe(player.heroId);
  addHero(player, COMPANION);
  expect(wear()).toBe(COMPANION);
});

test('a gift code brings its present once', () => {
  const before = player.get(AttrId.YuanBao);
  client.send(1008, { cdkey: '灯还亮着' });
  client.send(1008, { cdkey: '灯还亮着' });
  // Plain objects inherit a property of this name, so a careless lookup among the codes would find
  // something.
  client.send(1008, { cdkey: 'constructor' });
  expect(player.get(AttrId.YuanBao)).toBe(before + 100);
});

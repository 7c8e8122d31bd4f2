/*
 * Plays requests through a local client and checks both the server's state and the last message
 * told. Each test builds its own server, so nothing carries over. Heroes from companyOf are live
 * objects that later requests change in place.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { LocalClient } from '../core/LocalClient';
import { testServer } from '../testServer';
import { give } from './bag';
import { addHero, companyOf, powerOf } from './heroes';

test('what a hero wears and knows counts in his power and in that of the role', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes[1]!;
  const { sbList, gongFaList } = client.last(1001)!;
  const weapon = sbList!.sbList[0]!.id;
  const manual = gongFaList!.list[0]!.unitId;
  const piece = client.last(3832)!.secrets[0]!.sid;
  const deeds = {
    weapon: () => client.send(4364, { id: weapon, gid: hero.id }),
    temper: () => client.send(4362, { id: weapon, num: 10 }),
    manual: () => client.send(1421, { unitId: manual, pos: 1, xiakeUid: hero.id }),
    secret: () => client.send(3833, { gid: hero.id, operation: 2, sid: piece }),
  };
  for (const [name, deed] of Object.entries(deeds)) {
    const before = { hero: Number(hero.zhanli), role: powerOf(player) };
    deed();
    const gain = Number(hero.zhanli) - before.hero;
    expect(gain, name).toBeGreaterThan(0);
    // Equal gains hold only because this hero stands in the formation and the deed changes no
    // other placed hero's power.
    expect(powerOf(player) - before.role, name).toBe(gain);
    const told = client.last(1002)!.attrs.find(({ key }) => key === AttrId.Power);
    expect(told?.value, name).toBe(String(powerOf(player)));
  }
  client.send(4365, { id: weapon });
  expect(client.last(4366)).toBeUndefined();
  client.send(4366, { gid: hero.id });
  expect(client.last(4366)!.attrs).toEqual([]);
});

test('the lead hero rises with the player', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  give(player, [{ type: AttrId.Exp, id: 0, num: 2000 }]);
  // Giving experience raises the player alone; a request has the company counted anew, and the
  // lead hero takes over his level.
  client.send(1171, {});
  expect(player.level).toBeGreaterThan(1);
  expect(client.last(1155)!.updateList[0]).toMatchObject({ sysId: player.heroId, lv: player.level });
});

test('one stroke lets the strongest fight, as many as the role may lead', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  for (const hero of [1000101, 1000201, 1000301]) addHero(player, hero);
  expect(companyOf(player).formation.filter(Boolean)).toHaveLength(2);
  client.send(1171, {});
  const strongest = [...companyOf(player).heroes].sort((a, b) => Number(b.zhanli) - Number(a.zhanli)).slice(0, 2);
  // The answer lists all six slots; empty ones carry an empty id and drop out here.
  const placed = client.last(1171)!.data.flatMap(({ id }) => id || []);
  expect(placed.sort()).toEqual(strongest.map(({ id }) => id).sort());
});

test('a place that a level opens goes to whoever waits for one; who steps back keeps his free', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  const rise = (level: number) => client.send(1, { gmStr: `lv ${level}` });
  for (const hero of [1000206, 1000101]) addHero(player, hero);
  const [, , last] = companyOf(player).heroes;
  const power = powerOf(player);
  // Two places are open at first: the role and 1000206 fill them, so 1000101 waits.
  expect(last!.inMatrix).toBe(0);
  rise(3);
  expect(last!.inMatrix).toBe(1);
  expect(client.last(1170)!.data).toMatchObject([{ id: last!.id }]);
  // His power is read after the rise; minus one lets an exact match pass, and the others may have
  // gained too.
  expect(powerOf(player)).toBeGreaterThan(power + Number(last!.zhanli) - 1);
  client.send(1172, { id: last!.id });
  // Waiting heroes are seated only when a level opens a place. Level 4 opens none, so the slot he
  // left stays empty.
  rise(4);
  expect(last!.inMatrix).toBe(0);
});

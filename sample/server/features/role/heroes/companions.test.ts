/*
 * Plays what heroes do for each other through a local client: assisting, learning and resetting
 * wudao skills, bonds, and teaching. Refusals are seen by state that stays as it was or by an
 * answer that doesn't come. The later tests move the server's clock to see what a new day or a
 * login counts.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { onDeed } from '../../../kits/events/deeds';
import { give } from '../../../state/bag';
import { companyOf } from '../../../state/heroes';
import { testServer } from '../../../testServer';

test('only heroes outside the formation assist, each from one open slot', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { heroes, formation } = companyOf(server.players.get('achi')!);
  // The formation holds ids, so these are two heroes who are free to assist.
  const [first = '', second = ''] = heroes.map(({ id }) => id).filter((id) => !formation.includes(id));
  // Returns the list of assists last reported, as pairs of slot and hero, so after a refusal it
  // would show the earlier list.
  const sit = (pos: number, gid: string) => {
    client.send(1182, { pos, gid });
    return client.last(1181)?.assists.map((assist) => [assist.pos, assist.gid]);
  };
  // Both are refused: one hero stands in the formation, and slot 8 isn't open.
  expect(sit(1, formation[0]!)).toBeUndefined();
  expect(sit(8, first)).toBeUndefined();
  sit(1, first);
  expect(sit(2, second)).toEqual([
    [1, first],
    [2, second],
  ]);
  // Moving to slot 2 clears slot 1 and displaces whoever sat there.
  expect(sit(2, first)).toEqual([[2, first]]);
  expect(sit(2, '')).toEqual([]);
});

test('a wudao skill is learnt once, for its price', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes.find(({ sysId }) => sysId === 1000501)!;
  give(player, [{ type: AttrId.Tool, id: 3001407, num: 100 }]);
  // The second 101 is a repeat and 201 doesn't take; just one skill may be left.
  for (const id of [101, 101, 201]) client.send(5862, { gid: hero.id, id });
  expect(hero.wudaoIds).toEqual([101]);
});

test('insights are given back for their price, once a day', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const hero = companyOf(player).heroes.find(({ sysId }) => sysId === 1000501)!;
  const money = player.get(AttrId.YuanBao);
  const learn = () => client.send(5862, { gid: hero.id, id: 101 });
  const reset = (type: number) => client.send(5863, { gid: hero.id, type });
  give(player, [{ type: AttrId.Tool, id: 3001407, num: 100 }]);
  // Nothing is learnt yet, so this must neither cost anything nor use up the day's reset.
  reset(1);
  learn();
  reset(1);
  expect([hero.wudaoIds, player.get(AttrId.YuanBao)]).toEqual([[], money - 100]);
  learn();
  reset(2);
  expect(hero.wudaoIds).toEqual([101]);
  // The time told is when the next reset is possible, 24 hours on.
  expect(client.last(5861)?.time).toBe(server.seconds() + 24 * 3600);
});

test('a lasting bond needs all its members, awakened or not', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const { heroes } = companyOf(player);
  const ferryman = heroes.find(({ sysId }) => sysId === 1000101)!;
  give(player, [{ type: AttrId.Tool, id: 3001403, num: 10 }]);
  client.send(1154, { id: ferryman.id });
  // Bond 1 is asked for twice and must be entered once; 2 must not be entered.
  for (const fateId of [1, 1, 2]) client.send(1174, { fateId });
  expect([ferryman.sysId, heroes.flatMap(({ activeFateIds }) => activeFateIds)]).toEqual([1000102, [1]]);
});

test('two heroes who teach each other can do what their pages say afterwards, and get back what they knew', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const { heroes, formation } = companyOf(server.players.get('achi')!);
  const ferryman = heroes.find(({ sysId }) => sysId === 1000101)!;
  const cook = heroes.find(({ sysId }) => sysId === 1000305)!;
  // Reads the value after 306_ from the attribute text; undefined when the hero lacks it.
  const thorns = () => [ferryman, cook].map(({ attrs }) => /(?<=306_)\d+/.exec(attrs)?.[0]);
  const before = [ferryman.skills, cook.skills];
  expect([formation.includes(ferryman.id), ...thorns()]).toEqual([true, undefined, '20']);
  client.send(1173, { id: ferryman.id, targetId: cook.id });
  // The lists are compared crosswise: each now has the other's skills, and the value 20 has moved
  // along.
  expect([cook.skills, ferryman.skills, thorns()]).toEqual([...before, ['20', undefined]]);
  // Positions count from 1, so the cook takes the ferryman's place in the formation.
  client.send(1170, { id: cook.id, pos: formation.indexOf(ferryman.id) + 1 });
  client.send(1173, { id: cook.id, targetId: ferryman.id });
  expect([ferryman.skills, cook.skills, thorns()]).toEqual([...before, [undefined, '20']]);
});

test('tasks of the day that ask for lessons are done for who has nobody left to teach', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const lessons = (): unknown[] => {
    server.turnClock(24 * 3_600_000);
    client.send(3971, {});
    return client
      .last(3971)!
      .missions.filter(({ id }) => [2, 3].includes(id))
      .map(({ finish }) => finish);
  };
  // The row without a `nextId` ends its chain; with it and the player's level, no hero has
  // anything left to be taught.
  const last = server.idsOf('xiakjm').find((id) => !server.number('xiakjm', id, 'nextId'))!;
  expect(lessons()).toEqual([0, 0]);
  for (const hero of companyOf(player).heroes) Object.assign(hero, { lv: player.level, jingmai: last });
  expect(lessons()).toEqual([1, 1]);
});

test('events count a day of training for who has nobody below his own level', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const days: number[] = [];
  // `void` discards the number that push returns.
  onDeed(server, (_, deed, times) => void (deed === 'train' && days.push(times)));
  server.turnClock(24 * 3_600_000);
  // While there are heroes below the player's level, the day passes without a deed.
  expect(days).toEqual([]);
  for (const hero of companyOf(player).heroes) hero.lv = player.level;
  server.turnClock(24 * 3_600_000);
  expect(days).toEqual([20]);
});

test('what heroes practised meanwhile is told only to who can spend it', () => {
  const server = testServer();
  const comesBack = () => {
    server.turnClock(3_600_000);
    return LocalClient.enter(server, '1-xinren').last(1030);
  };
  LocalClient.enter(server, '1-xinren').send(1101, {});
  expect(comesBack()).toBeUndefined();
  // The level is what changes between the two returns, each after an hour away.
  server.players.get('1-xinren')!.set([AttrId.Lv, 10]);
  expect(comesBack()?.currXiuWei).toBeGreaterThan(0);
});

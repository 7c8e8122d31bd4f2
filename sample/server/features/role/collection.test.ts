/*
 * Checks what happens to a role's heroes and things through requests, from awakening, skins and
 * the book to resets, melting and wishes. Each test enters a server of its own as the same player
 * and then looks at both sides: the messages that the client got, and the player's state on the
 * server. The hero objects are the server's own, so a reference taken at the start shows later
 * changes without being fetched again.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { countOf, give, itemsOf } from '../../state/bag';
import { companyOf } from '../../state/heroes';
import { testServer } from '../../testServer';

const FERRYMAN = 1000101;
const HEROES = 1;

function enter(): { client: LocalClient; player: Player } {
  const server = testServer();
  return { client: LocalClient.enter(server, 'achi'), player: server.players.get('achi')! };
}
/**
 * Finds a hero by his present sysId. An awakened hero may have another one, so tests fetch him
 * before and then hold on to the object or its id.
 */
const heroOf = (player: Player, kind: number) => companyOf(player).heroes.find(({ sysId }) => sysId === kind)!;
const stones = (player: Player) =>
  give(player, [
    { type: AttrId.Tool, id: 3001403, num: 40 },
    { type: AttrId.Tool, id: 3001404, num: 20 },
  ]);

test('an awakened hero keeps his place, his bonds and his soul stones, and is stronger after the next login', () => {
  const { client, player } = enter();
  const hero = heroOf(player, FERRYMAN);
  const power = Number(hero.zhanli);
  client.send(1154, { id: hero.id });
  // Without stones the request must change nothing.
  expect(hero.juexingLv).toBe(0);
  stones(player);
  // Four requests bring only three steps; the last one must leave him as he is.
  for (let i = 0; i < 4; i++) client.send(1154, { id: hero.id });
  expect([hero.juexingLv, hero.quality, hero.sysId]).toEqual([3, 6, 1000104]);
  expect(Number(hero.zhanli)).toBeGreaterThan(power * 1.15);
  // The awakened hero now bears 1000104, but he still counts as the ferryman, so giving the first
  // form again must not bring a second hero.
  give(player, [{ type: AttrId.General, id: FERRYMAN, num: 1 }]);
  expect(companyOf(player).heroes.filter(({ sysId }) => sysId === FERRYMAN)).toEqual([]);
  const { zhanli } = hero;
  // The next login must arrive at the same strength as the awakening did, and the hero is found by
  // his id because his sysId has changed.
  const { xiakeList } = LocalClient.enter(player.server, 'achi').last(1001) ?? {};
  expect(xiakeList?.list.find(({ id }) => id === hero.id)).toMatchObject({ juexingLv: 3, zhanli });
});

test('the role awakens into new clothes and stays who he is', () => {
  const { client, player } = enter();
  const role = heroOf(player, player.heroId);
  const power = Number(role.zhanli);
  stones(player);
  client.send(1154, { id: role.id });
  // Unlike the ferryman, the role keeps its sysId; only the skin and the quality change.
  expect([role.sysId, role.skinId, role.quality]).toEqual([player.heroId, player.heroId * 100 + 2, 4]);
  expect(Number(role.zhanli)).toBeGreaterThan(power);
});

test('a skin that comes before its hero waits for him', () => {
  const { client, player } = enter();
  give(player, [{ type: AttrId.GenSkin, id: 100060302, num: 1 }]);
  give(player, [{ type: AttrId.General, id: 1000603, num: 1 }]);
  // This only asks for the star of the banner. It makes the server handle a request between the
  // gifts and the look at the hero.
  client.send(1361, {});
  const hero = heroOf(player, 1000603);
  expect(hero.allSkinIds).toContain(100060302);
  // Owning the skin is not enough to wear it: before 1157 the request leaves the first skin on,
  // and after 1157 the same request puts the new one on.
  client.send(1158, { id: hero.id, skinId: 100060302 });
  expect(hero.skinId).toBe(100060301);
  client.send(1157, { id: hero.id, skinId: 100060302 });
  client.send(1158, { id: hero.id, skinId: 100060302 });
  expect(hero.skinId).toBe(100060302);
});

test('each hero is entered once, and things tell of themselves', () => {
  const { client, player } = enter();
  client.send(1221, { type: HEROES });
  const { activeIds = [], canGetIds = [] } = client.last(1221) ?? {};
  expect([activeIds.length, canGetIds.length, player.get(AttrId.Xiayi)]).toEqual([30, 6, 4450]);
  const [first = 0] = canGetIds;
  // The second request finds the hero already entered and must bring nothing more.
  for (let i = 0; i < 2; i++) client.send(1222, { type: HEROES, id: first });
  client.send(1222, { type: HEROES, id: 1000703 });
  const afterwards = player.get(AttrId.Xiayi);
  expect(afterwards).toBeGreaterThan(4450);
  expect(afterwards).toBeLessThan(4450 + 900);
  // Two copies of one manual count as a single find, so they bring 50 and not 100. They are
  // noticed with the next request, which is why 1221 follows.
  give(player, [{ type: AttrId.GongFa, id: 610039, num: 2 }]);
  client.send(1221, { type: HEROES });
  expect(player.get(AttrId.Xiayi)).toBe(afterwards + 50);
});

test('a reset gives back just what was spent, and the level with which the hero came', () => {
  const { client, player } = enter();
  const hero = heroOf(player, 1000202);
  // Level, experience and the pieces in the whole bag are taken together, so a refund that is too
  // small or too large shows up in one comparison.
  const before = [hero.lv, player.get(AttrId.GeneralExp), itemsOf(player).reduce((sum, { num }) => sum + num, 0)];
  for (let i = 0; i < 3; i++) client.send(1151, { id: hero.id });
  client.send(1153, { id: hero.id });
  expect([hero.lv, hero.jingmai]).toEqual([Number(before[0]) + 3, 1]);
  const choice = { type: AttrId.General, strOnlyId: [hero.id], numOnlyId: [] };
  client.send(3823, choice);
  expect([hero.lv, player.get(AttrId.GeneralExp), itemsOf(player).reduce((sum, { num }) => sum + num, 0)]).toEqual(
    before,
  );
  // Read between the two resets, so that it measures the second alone: with nothing left to give
  // back, it must cost nothing.
  const money = player.get(AttrId.YuanBao);
  client.send(3823, choice);
  expect([hero.jingmai, player.get(AttrId.YuanBao)]).toEqual([0, money]);
});

test('only what nobody wears is melted down', () => {
  const { client, player } = enter();
  // Two copies with the same id differ only in their unitId, by which the test can tell afterwards
  // which one is gone.
  const [worn, spare] = itemsOf(player).filter(({ type, id }) => type === AttrId.GongFa && id === 610001);
  const hero = heroOf(player, FERRYMAN);
  client.send(1421, { unitId: worn!.unitId, pos: 1, xiakeUid: hero.id });
  // Both copies are asked for, but the worn one must stay.
  client.send(3830, { param: '610001_1,610001_1' });
  const left = itemsOf(player).map(({ unitId }) => unitId);
  expect([left.includes(worn!.unitId), left.includes(spare!.unitId)]).toEqual([true, false]);
  expect(countOf(player, AttrId.Tool, 3001801)).toBeGreaterThan(0);
});

test('those who are wished for come when the player has walked through the chapters where they live', () => {
  const { player } = enter();
  const { server } = player;
  for (const id of server.idsOf('xinyuan5lc')) {
    const { renwtj, chapter = '' } = server.row('xinyuan5lc', id)!;
    // Chapters are joined by underscores, so for "3_4_5" the stage that is required must lie in
    // chapter 5. This guards the tables and not the code.
    expect(server.row('trunk_event', Number(renwtj))?.chapter).toBe(chapter.split('_').at(-1));
  }
});

test('a wish brings five strangers of fixed qualities', () => {
  const { client, player } = enter();
  client.send(4321, {});
  expect(client.last(4321)).toMatchObject({ now: 3, choice: [] });
  const qualitiesOf = (kinds: readonly number[]) => kinds.map((kind) => player.server.row('xiake', kind)?.pinzhi);
  for (let i = 0; i < 5; i++) {
    client.send(4322, {});
    const choice = client.last(4322)?.choice ?? [];
    // The set shows that nobody is drawn twice, and the joined qualities fix their order too:
    // three of quality 4, then two of quality 5. Five draws make a lucky result less likely.
    expect([new Set(choice).size, qualitiesOf(choice).join('')]).toEqual([5, '44455']);
  }
  const { length } = companyOf(player).heroes;
  // They come when he has come far enough.
  client.send(4323, {});
  expect(companyOf(player).heroes).toHaveLength(length);
  client.send(1, { gmStr: 'stage 7005' });
  // The second request must not bring the five again: the company grows by 5 in all, and the count
  // goes from 3 to 4.
  client.send(4323, {});
  client.send(4323, {});
  expect([companyOf(player).heroes.length, client.last(4323)?.now]).toEqual([length + 5, 4]);
});

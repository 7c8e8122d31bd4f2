/*
 * Plays the item messages 1202, 1203 and 1205 against a server that is made anew for each test,
 * with a LocalClient as the sender. Checks read the player's state, the replies that the client
 * got last, or both. Stocking up and the price test go straight to give and take, without a
 * message.
 */
import { beforeEach, expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import type { GameServer } from '../../core/GameServer';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { countOf, give, itemsOf, take } from '../../state/bag';
import { testServer } from '../../testServer';

/**
 * Each piece is worth 30 TiLi, so the two used below bring 60.
 */
const NOODLES = 3000020;
const CHOICE_BOX = 3001607;
const PAGE = 3001801;
/** A blue manual. */
const BOOK = 610002;
/**
 * SOULS has to equal the recipe's number for SOUL, as one stack must pay for exactly one call.
 */
const [HERO, SOUL, SOULS] = [1000409, 3003037, 40];

let server: GameServer;
let client: LocalClient;
let player: Player;

// Clearing comes last, so that messages of the login can't pass for replies to a test's own
// request.
beforeEach(() => {
  server = testServer();
  client = LocalClient.enter(server);
  player = server.players.get('guest') as Player;
  client.clear();
});

const tool = (id: number, num: number) => ({ type: AttrId.Tool, id, num });
const unitOf = (id: number) => itemsOf(player).find((unit) => unit.id === id);

test('an item that is used gives its content for each piece', () => {
  const before = player.get(AttrId.TiLi);
  client.send(1203, { item: { id: NOODLES, unitId: unitOf(NOODLES)?.unitId ?? '', num: 2 } });
  expect(player.get(AttrId.TiLi)).toBe(before + 60);
  expect(client.last(1204)?.delList).toMatchObject([{ id: NOODLES }]);
  expect(client.last(1005)?.rewards).toMatchObject([{ type: AttrId.TiLi, num: 60 }]);
});

test('more pieces than there are, and a choice that is not offered, change nothing', () => {
  give(player, [tool(CHOICE_BOX, 1)]);
  client.clear();
  const { unitId = '' } = unitOf(CHOICE_BOX) ?? {};
  // The noodles are not among the box's contents, so the content stays empty and no box is taken.
  client.send(1203, { item: { id: CHOICE_BOX, unitId, num: 1 }, target: tool(NOODLES, 1) });
  // This choice is offered, but five boxes are asked for and only one is there.
  client.send(1203, {
    item: { id: CHOICE_BOX, unitId, num: 5 },
    target: { type: AttrId.ShenBing, id: 620003, num: 1 },
  });
  expect(client.last(1204)).toBeUndefined();
  // The same choice for one box works, which also shows that the two refusals left the box in the
  // bag.
  client.send(1203, {
    item: { id: CHOICE_BOX, unitId, num: 1 },
    target: { type: AttrId.ShenBing, id: 620003, num: 1 },
  });
  expect(countOf(player, AttrId.ShenBing, 620003)).toBe(1);
});

test('fragments are composed in the number that the recipe asks for', () => {
  give(player, [tool(PAGE, 25)]);
  // A book costs 10 pages: three would need 30 of the 25, two take 20 and leave 5.
  client.send(1205, { unitId: unitOf(PAGE)?.unitId ?? '', num: 3 });
  expect(countOf(player, AttrId.GongFa, BOOK)).toBe(0);
  client.send(1205, { unitId: unitOf(PAGE)?.unitId ?? '', num: 2 });
  expect([countOf(player, AttrId.GongFa, BOOK), countOf(player, AttrId.Tool, PAGE)]).toEqual([2, 5]);
  expect(client.last(1205)).toMatchObject({ id: BOOK, num: 2 });
});

test('the soul stones of a hero call him, and buy something when he is along already', () => {
  // The first round brings the hero; in the second he is along, so the 40 stones turn into 400 of
  // SoulStone.
  for (let call = 0; call < 2; call++) {
    give(player, [tool(SOUL, SOULS)]);
    client.send(1205, { unitId: unitOf(SOUL)?.unitId ?? '', num: 1 });
  }
  expect(client.last(1205)).toMatchObject({ type: AttrId.SoulStone, num: 10 * SOULS });
  // Who comes once more leaves what would call him.
  give(player, [{ type: AttrId.General, id: HERO, num: 1 }]);
  expect(countOf(player, AttrId.Tool, SOUL)).toBe(SOULS);
});

test('a stack is sold for its price', () => {
  give(player, [tool(PAGE, 4)]);
  const before = player.get(AttrId.TongBi);
  client.send(1202, { itemList: [{ ...unitOf(PAGE), num: 4 }] });
  expect(player.get(AttrId.TongBi)).toBe(before + 4 * 200);
  expect(unitOf(PAGE)).toBeUndefined();
});

test('a price is taken whole or not at all, also when one thing stands in it twice', () => {
  give(player, [tool(PAGE, 3)]);
  // Each entry alone would fit into the 3 pages, but together they ask for 4.
  expect(take(player, [tool(PAGE, 2), tool(PAGE, 2)])).toBe(false);
  expect(countOf(player, AttrId.Tool, PAGE)).toBe(3);
  expect(take(player, [tool(PAGE, 2), tool(PAGE, 1)])).toBe(true);
  expect(unitOf(PAGE)).toBeUndefined();
});

test('experience above several levels raises them all', () => {
  give(player, [{ type: AttrId.Exp, id: 0, num: 3000 }]);
  expect(player.level).toBeGreaterThan(3);
  // What remains must be short of the next level's maxExp, or a level was left out.
  expect(player.get(AttrId.Exp)).toBeLessThan(Number(server.row('rolelv', player.level + 1)?.maxExp));
});

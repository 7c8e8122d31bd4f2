/*
 * Tests what membership in a guild brings a player: stronger heroes, higher limits, meals, merits
 * and the sale of the warehouse. Each test enters the same account on a fresh server, whose clock
 * may start at a given date, sends messages and looks at what has changed.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import type { Player } from '../../core/Player';
import { companyOf } from '../../state/heroes';
import { guildOf } from '../../state/people/guilds';
import { testServer } from '../../testServer';

const HOUR = 3_600_000;
const [HEALTH, STRENGTH, MEALS, WALKS] = [1, 2, 3, 4];

function enter(date?: number) {
  const server = testServer(date);
  const client = LocalClient.enter(server, 'achi');
  return { server, client, player: server.players.get('achi')! };
}

/**
 * Reads one number from the first hero's attribute text, where pairs like "210_5,211_3" stand:
 * asking for 210 gives 5. The start or a comma must come before it, so 210 isn't found inside
 * 1210; a missing attribute counts as 0.
 */
const heroHas = (player: Player, attribute: number) =>
  Number(new RegExp(`(?:^|,)${attribute}_([\\d.]+)`).exec(companyOf(player).heroes[0]!.attrs)?.[1] ?? 0);

test('what a guild practises strengthens heroes, raises limits and brings more of it each day, as long as one is in it', () => {
  const { server, client, player } = enter();
  player.set([AttrId.FactionGongXian, 100_000]);
  const practise = (skill: number, times: number) => {
    for (let level = 0; level < times; level++) client.send(3932, { id: skill });
  };
  const hits = heroHas(player, 210);
  for (const skill of [HEALTH, STRENGTH, MEALS, WALKS]) practise(skill, 10);
  expect(heroHas(player, 210)).toBe(hits + 1);
  client.send(1019, { attrId: AttrId.TiLi });
  // Four levels were there from the start.
  expect([client.last(1019)?.maxV, client.last(3932)?.maxValue]).toEqual([148, 80]);
  player.set([AttrId.TiLi, 500]);
  server.turnClock(24 * HOUR);
  LocalClient.enter(server, 'achi');
  expect(player.get(AttrId.TiLi)).toBe(505);
  const own = guildOf(server, player.rid)!;
  own.members = own.members.filter(({ rid }) => rid !== player.rid);
  client.send(1019, { attrId: AttrId.TiLi });
  // Out of the guild the limit is 120, so 28 of the 148 above came from it.
  expect(
    LocalClient.enter(server, 'achi')
      .last(1001)!
      .resources.find(({ id }) => id === AttrId.TiLi)?.maxValue,
  ).toBe(120);
});

test('the guild cooks at noon and in the evening, and nobody eats twice at one table', () => {
  // Months count from 0, so this is 1 May at 01:00 UTC, nine in the morning by the server's hours.
  const { server, client, player } = enter(Date.UTC(2024, 4, 1, 1));
  const eaten = [9, 12, 13, 16, 18, 19].map((hour, index, hours) => {
    // Turns the clock on by the gap to the hour before: 0, 3, 1, 3, 2, 1.
    server.turnClock((hour - (hours[index - 1] ?? 9)) * HOUR);
    const before = player.get(AttrId.JiangHuLing);
    client.send(3934, {});
    return player.get(AttrId.JiangHuLing) > before;
  });
  // At 13 and 19 he has eaten already; at 9 and 16 nothing is cooked.
  expect(eaten).toEqual([false, true, false, false, true, false]);
});

test('who takes part in what his guild does gets what the window shows, once a day', () => {
  const { client, player } = enter();
  const merits = () => player.get(AttrId.FactionGongXian);
  const before = merits();
  client.send(3911, {});
  client.send(3917, {});
  expect(merits() - before).toBe(200);
  client.send(5233, { id: 1, iteamId: 1, cnt: 1 });
  client.send(5233, { id: 1, iteamId: 1, cnt: 1 });
  expect(merits() - before).toBe(240);
});

test("the warehouse is sold after the guilds' great evening, and everybody gets his share", () => {
  // Wednesday, a quarter past eight in the evening.
  const { server, client, player } = enter(Date.UTC(2024, 4, 1, 12, 15));
  const own = guildOf(server, player.rid)!;
  // Counted before the lots are asked for, since the stock is empty afterwards.
  const kinds = own.stock.size;
  client.send(3211, { tab: 0 });
  const lots = client.last(3211)!;
  expect(own.stock.size).toBe(0);
  expect(lots.auctionList.filter(({ reward }) => reward.startsWith('111_30012')).length).toBeGreaterThan(kinds / 2);
  expect(lots.red).toBeGreaterThan(0);
});

/*
 * Checks when raiders come, which cities they choose and how they leave. The first two tests start
 * the server at a fixed time and move the clock across the hours for wars; the other two call the
 * raiders at once with the command "raid". Results come from raidOf directly or from message 1115,
 * by which clients learn of each change.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { citiesOf, isInReach, mayHoldMore, openCities } from '../../kits/cities/jianghu';
import { guildsOf } from '../../state/people/guilds';
import { testServer } from '../../testServer';
import { driveOff, raidOf } from './raids';

const HOUR = 3_600_000;

// Also runs after a failed test, so that faked time doesn't leak into the next one.
afterEach(() => {
  vi.useRealTimers();
});

it('raiders come in the hours for wars, and only where the player can meet them', () => {
  // Nine in the morning of the game.
  const server = testServer(Date.UTC(2024, 4, 1, 1));
  const client = LocalClient.enter(server, '1-xinren', '新人');
  const player = server.players.get('1-xinren')!;
  expect(raidOf(player)).toBeUndefined();
  // It is noon now, within the hours for wars, so only the missing guild keeps the raiders away.
  server.turnClock(3 * HOUR);
  expect(raidOf(player), 'nobody attacks a city without a guild').toBeUndefined();
  player.set([AttrId.Lv, 20], [AttrId.YuanBao, 10_000]);
  client.send(2554, { armyName: '一人帮' });
  const { cityIds = [] } = raidOf(player) ?? {};
  // Three different cities, none chosen twice.
  expect(new Set(cityIds).size).toBe(3);
  expect(openCities(player)).toEqual(expect.arrayContaining(cityIds));
  // Half past one lies outside the hours again.
  server.turnClock(1.5 * HOUR);
  expect(raidOf(player)).toBeUndefined();
});

it('who waits for the raiders knows at the stroke of the hour that they are there', () => {
  vi.useFakeTimers();
  // Ten seconds to eleven.
  const server = testServer(Date.UTC(2024, 4, 1, 2, 59, 50));
  const client = LocalClient.enter(server, 'achi');
  // Raiders are announced 20 minutes ahead, so ten seconds before they come the cities are still
  // in `yugaoCityIds`.
  const told = client.last(1115)?.yugaoCityIds;
  expect(told?.length).toBeGreaterThan(0);
  // One second past the hour, enough for the check that runs every second.
  vi.advanceTimersByTime(11_000);
  expect(client.last(1115)).toMatchObject({ cityIds: told, yugaoCityIds: [] });
});

it('raiders who have been beaten before a city go from there, and only from there', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  client.send(1, { gmStr: 'raid' });
  const [first = 0, ...others] = raidOf(player)!.cityIds;
  // The first call takes the city off the list, so the second finds nobody there.
  expect([driveOff(player, first), driveOff(player, first)]).toEqual([true, false]);
  expect(client.last(1115)).toMatchObject({ cityIds: others, del: false });
  for (const city of others) driveOff(player, city);
  // With the last city gone no raid is left, and the client is told to remove it.
  expect(client.last(1115)?.del).toBe(true);
});

it('whose guild holds cities beyond the mist can drive raiders away, too', () => {
  const server = testServer();
  for (const guild of guildsOf(server)) {
    const client = LocalClient.enter(server, `1-${guild.name}`, guild.name);
    const player = server.players.get(`1-${guild.name}`)!;
    guild.members.push({ rid: player.rid, position: 0, activity: 0 });
    client.send(1, { gmStr: 'raid' });
    const { cityIds = [] } = raidOf(player) ?? {};
    expect(cityIds, guild.name).not.toEqual([]);
    // Filtering must drop nothing: each city has to be one that the guild may hold and the player
    // can reach.
    expect(cityIds.filter((city) => mayHoldMore(player, guild, city) && isInReach(player, city))).toEqual(cityIds);
    const [city = 0] = cityIds;
    client.send(1523, { cityId: city });
    // Another guild may have been first.
    expect(citiesOf(server).get(city)?.declaredBy, `${guild.name} needs no officer`).toBeDefined();
  }
});

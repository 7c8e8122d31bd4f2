/*
 * Follows one player from nine until half past one on the game's clock: no raid at first, three
 * cities at noon, none again after that.
 */
import { expect, it } from 'vitest';
import { openCities } from './jianghu';
import { LocalClient } from './LocalClient';
import { raidOf } from './raids';
import { testServer } from './testServer';

const HOUR = 3_600_000;

it('raiders come in the hours for wars, and only where the player can meet them', () => {
  // Nine in the morning of the game.
  const server = testServer(Date.UTC(2024, 4, 1, 1));
  LocalClient.enter(server, '1-xinren', '新人');
  const player = server.players.get('1-xinren')!;
  expect(raidOf(player)).toBeUndefined();
  server.turnClock(3 * HOUR);
  // Without a raid the list is empty, so the size check fails plainly.
  const { cityIds = [] } = raidOf(player) ?? {};
  // The set would shrink if a city came twice.
  expect(new Set(cityIds).size).toBe(3);
  expect(openCities(player)).toEqual(expect.arrayContaining(cityIds));
  server.turnClock(1.5 * HOUR);
  expect(raidOf(player)).toBeUndefined();
});

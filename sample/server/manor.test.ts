/*
 * Checks what a guild's offices and cities add to a member's attack and power, measuring before
 * and after each change.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { guildOf } from './guilds';
import { changeCity, citiesOf } from './jianghu';
import { LocalClient } from './LocalClient';
import { helpOfOffices } from './manor';
import { testServer } from './testServer';
import { playerTroop } from './wars/troops';

const [SECOND, PURSE] = [11, 12];

test('offices of a guild help in its wars, and its leader strengthens everybody while it holds a sect', () => {
  const server = testServer();
  const client = LocalClient.enter(server, '1-achi');
  const player = server.players.get('1-achi')!;
  const own = guildOf(server, player.rid)!;
  // Builds the troop anew at each call, so it sees the offices and cities of that moment.
  const attack = () => playerTroop(player, helpOfOffices(player, true)).side.fighters[0]!.attack;
  const before = [attack(), player.get(AttrId.Power)];
  for (const pos of [SECOND, PURSE]) client.send(2593, { rid: own.members[0]!.rid, pos });
  expect(attack()).toBeGreaterThan(before[0]! * 1.02);
  expect(helpOfOffices(player, false)).toEqual([]);
  // No office is taken back here. Losing the cities alone must bring the attack from above 1.02
  // times the first value to below 1.01 times.
  for (const { id, holder } of citiesOf(server).values())
    if (holder === own) changeCity(server, id, { holder: undefined });
  expect(attack()).toBeLessThan(before[0]! * 1.01);
  expect(player.get(AttrId.Power)).toBeLessThan(before[1]!);
});

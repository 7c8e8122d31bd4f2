/*
 * Runs developer commands through a client and checks their limits: level 999 ends at 120 with 6
 * places.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

test('a level brings its places, and nothing can be owed', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const run = (gmStr: string) => client.send(1, { gmStr });
  run('lv 5');
  expect(player.get(AttrId.ZhenMaxNum)).toBeLessThan(6);
  run('lv 999');
  expect([player.level, player.get(AttrId.ZhenMaxNum)]).toEqual([120, 6]);
  // Far more than the player has; the balance of exactly 70 afterwards shows that no debt
  // remained.
  run('reduce 105 999999999');
  run('money 105 70');
  expect(player.get(AttrId.YuanBao)).toBe(70);
});

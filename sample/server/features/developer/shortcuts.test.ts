/*
 * Runs developer commands as chat-like messages of type 1 and checks the limits they keep, reading
 * the player on the server or the answer to a new login.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../../src/defs/GameEnum';
import { LocalClient } from '../../core/LocalClient';
import { testServer } from '../../testServer';

test('a level brings its places, and nothing can be owed', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const run = (gmStr: string) => client.send(1, { gmStr });
  run('lv 5');
  expect(player.get(AttrId.ZhenMaxNum)).toBeLessThan(6);
  run('lv 999');
  expect([player.level, player.get(AttrId.ZhenMaxNum)]).toEqual([120, 6]);
  // Far more than the purse holds: `reduce` stops at 0, so exactly the 70 given next remain, where
  // a debt would have swallowed them.
  run('reduce 105 999999999');
  run('money 105 70');
  expect(player.get(AttrId.YuanBao)).toBe(70);
});

test('who ends the guides comes back without any', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'neu', '惊蛰');
  expect(client.last(1001)!.guideData!.must).toBeGreaterThan(0);
  for (const gmStr of ['god', 'finishNew']) client.send(1, { gmStr });
  const { guideData } = LocalClient.enter(server, 'neu').last(1001)!;
  expect([server.players.get('neu')!.level, guideData!.must, guideData!.many]).toEqual([68, 0, []]);
});

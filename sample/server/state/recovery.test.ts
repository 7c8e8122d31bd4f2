/*
 * Turns the server's clock instead of waiting, then compares the answer to message 1019 with the
 * player's own state.
 */
import { expect, test } from 'vitest';
import { AttrId } from '../../../src/defs/GameEnum';
import { LocalClient } from '../core/LocalClient';
import { testServer } from '../testServer';

const HOUR = 3_600_000;

test('stamina comes back with the hours, never beyond its limit, and the clock tells when', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  player.set([AttrId.TiLi, 100]);
  // 3660 seconds at 360 a point give 10 points and leave 60 over, so the next is due in 300.
  server.turnClock(HOUR + 60_000);
  client.send(1019, { attrId: AttrId.TiLi });
  const { currV, nextTime = 0, fullTime = 0 } = client.last(1019)!;
  expect([currV, player.get(AttrId.TiLi)]).toEqual([110, 110]);
  expect(nextTime - server.seconds()).toBeCloseTo(300, -1);
  expect(fullTime - nextTime).toBe(9 * 360);
  // Time enough for 50 points where 10 are missing; the login collects them.
  server.turnClock(5 * HOUR);
  LocalClient.enter(server);
  expect(player.get(AttrId.TiLi)).toBe(120);
});

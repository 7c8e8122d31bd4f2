/*
 * Fights for two seats in turn through a client and checks that title and power follow the seat.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { LocalClient } from './LocalClient';
import { testServer } from './testServer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it('a seat gives its title, which makes stronger, as long as one sits there', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const sitDown = (seatId: number) => {
    for (let tries = 0; tries < 20; tries++) {
      client.send(3782, { seatId });
      const { lostCnt = 0, playerId = '' } = client.last(3782) ?? {};
      client.send(3783, { seatId, lostCnt, playerId });
      // Just longer than the pause of 300 seconds after a fight, so the next try isn't refused for
      // coming too early.
      vi.advanceTimersByTime(301_000);
    }
    return client
      .last(1028)
      ?.titleList.map(({ id }) => id)
      .filter((id) => id > 40);
  };
  const before = player.get(AttrId.Power);
  expect(sitDown(6)).toEqual([46]);
  expect(player.get(AttrId.Power)).toBeGreaterThan(before);
  // Title 46 must be gone, for winning seat 5 gives up seat 6.
  expect(sitDown(5)).toEqual([45]);
});

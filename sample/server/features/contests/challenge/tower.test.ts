/*
 * Collects the tower's idle award over the same 720 minutes on two servers, once in one go and
 * once every 4 minutes, and checks that attribute 106 comes out nearly equal and the number of
 * items exactly equal.
 */
import { expect, test } from 'vitest';
import { LocalClient } from '../../../core/LocalClient';
import { itemsOf } from '../../../state/bag';
import { testServer } from '../../../testServer';

const MINUTE = 60_000;

test('the tower brings as much to who looks every few minutes, and small things on the way', () => {
  const gained = (every: number) => {
    const server = testServer();
    const client = LocalClient.enter(server, 'achi');
    const player = server.players.get('achi')!;
    // Collects what has gathered so far, so that the difference covers just the 720 minutes.
    client.send(3766, {});
    const held = () => [player.get(106), itemsOf(player).reduce((sum, { num }) => sum + num, 0)];
    const before = held();
    for (let time = 0; time < 720; time += every) {
      server.turnClock(every * MINUTE);
      client.send(3766, {});
    }
    return held().map((num, index) => num - before[index]!);
  };
  const [copper = 0, things] = gained(720);
  expect(things).toBeGreaterThan(0);
  const [often = 0, same] = gained(4);
  expect(same).toBe(things);
  // Only what is rounded up differs.
  expect(often / copper).toBeCloseTo(1, 1);
});

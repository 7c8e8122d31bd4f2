/*
 * Checks titles, frames and badges by asking for the three pages as a client does and comparing
 * the ids in the answers. Developer commands bring the player to the required level, stage, season
 * or city, and a new login shows what has lasted.
 */
import { expect, test } from 'vitest';
import { runCommand } from '../../core/developer';
import { LocalClient } from '../../core/LocalClient';
import { give } from '../../state/bag';
import { testServer } from '../../testServer';

const DAY = 86_400_000;

test('who has done what a title, a frame or a badge asks for has it when he looks, and keeps it', () => {
  const server = testServer();
  const client = LocalClient.enter(server);
  const player = server.players.get('guest')!;
  const owned = (from: LocalClient) => {
    for (const command of [1026, 1028, 1040] as const) from.send(command, {});
    const [titles, frames, badges] = [
      from.last(1028)!.titleList,
      from.last(1040)!.boxList,
      from.last(1026)!.touxianList,
    ];
    return [titles, frames, badges].map((list) => list.map(({ id }) => id));
  };
  // A new player already has three frames and one badge, so the later lists must contain these as
  // well.
  expect(owned(client)).toEqual([[], [101, 102, 103], [1]]);
  runCommand(server, player, 'lv 30');
  runCommand(server, player, 'stage 8005');
  give(player, [{ type: 141, id: 104, num: 1 }]);
  // Stage 8005 brings title 9, frame 112 and badges 3 and 4, and level 30 brings badge 2. Frame
  // 104 is the one handed over directly.
  const earned = [[9], [101, 102, 103, 104, 112], [1, 2, 3, 4]];
  expect(owned(client)).toEqual(earned);
  client.send(1041, { id: 112, change: true });
  const again = LocalClient.enter(server);
  expect([again.last(1001)?.headBox, owned(again)]).toEqual([112, earned]);
});

test('the first of a season wears its frames', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi').send(1, { gmStr: 'season 1 day 60' });
  const player = server.players.get('achi')!;
  player.set([182, 1_000_000]);
  // The value has to be set before the day turns, for the frames are looked for only after that.
  server.turnClock(DAY);
  const client = LocalClient.enter(server, 'achi');
  client.send(1040, {});
  expect(client.last(1040)?.boxList.map(({ id }) => id)).toEqual(expect.arrayContaining([113, 114, 115]));
});

test('the map of powers has cities for the frames of guilds, too', () => {
  const server = testServer();
  LocalClient.enter(server, 'achi').send(1, { gmStr: 'season 2 day 30' });
  const client = LocalClient.enter(server, 'achi');
  const hasFrame = () => {
    client.send(1040, {});
    return client.last(1040)!.boxList.some(({ id }) => id === 108);
  };
  expect(hasFrame()).toBe(false);
  // Frame 108 belongs to city 24 on the usual map but to city 20 on the map of powers, so holding
  // 24 must not bring it here.
  client.send(1, { gmStr: 'city 24' });
  expect(hasFrame()).toBe(false);
  client.send(1, { gmStr: 'city 20' });
  expect(hasFrame()).toBe(true);
});

/*
 * Opens the practice rooms of an account that has everything and follows the two ways to pills:
 * the road to the alchemy, and the daily limit that midnight lifts. `openRooms` sets the shared
 * `player` and returns the page whose buttons the tests touch.
 */
import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import type { Node } from '../../src/engine';
import { Player } from './Player';

const DAY = 24 * 3_600_000;
/** The server's day begins so much earlier than the one of the world. */
const ZONE = 8 * 3_600_000;
const PILL = 3001008;
const A_DAY = '（每日限20颗）';

interface Page extends Node {
  readonly btn_up: Node;
  readonly btn_danyao: Node;
}

let player: Player;
afterEach(() => player.close());

async function openRooms(): Promise<Page> {
  player = await Player.enter('achi');
  player.client.UIOpen.XiuLianShow?.(SysId.XIULIAN_LIANGONG);
  await player.run(1500);
  // What the heroes have practised meanwhile.
  if (player.view === 'LianGongResult') await player.touch('btn_close');
  return player.first((node) => 'btn_up' in node && 'btn_danyao' in node) as Page;
}

test('who looks for pills before a breakthrough comes to the alchemy, and nothing lies over it', async () => {
  const { btn_up } = await openRooms();
  await player.touchNode('the breakthrough', () => btn_up);
  for (const name of ['btn_danyao', 'btn_go']) await player.touch(name);
  await player.run(1000);
  expect([player.view, player.shows('lb_year')]).toEqual(['XiuLian', false]);
  expect(player.errors).toEqual([]);
});

test('a hero who has had his pills of the day takes more at midnight', async () => {
  const { btn_danyao } = await openRooms();
  const role = player.role!;
  // Taken off the role, the method loses its `this`, hence `send.call(role, ...)` in the
  // replacement.
  const { send } = role;
  // He has had all but one already.
  role.send = (command, fields) =>
    command === 2607 ? send.call(role, 2607, { itemStr: `${PILL}_19` }) : send.call(role, command, fields);
  await player.touchNode('the pills', () => btn_danyao);
  // Put back before midnight, or a later 2607 would still claim 19 pills.
  role.send = send;
  expect(player.texts()).toContain(`19${A_DAY}`);
  // Stops 2 s before the server's midnight. With `now()` 2 h past a multiple of `DAY`, 10 h of its
  // day are gone, so it turns by 14 h less 2 s, and the 15 s below cross over.
  player.server.turnClock(DAY - ((player.server.now() + ZONE) % DAY) - 2000);
  await player.run(15_000);
  expect(player.texts()).not.toContain(`19${A_DAY}`);
  expect(player.errors).toEqual([]);
});

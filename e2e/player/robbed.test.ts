/*
 * Lets a second client rob the player of fish and then of points while the record of robberies is
 * open. Both halves go the same way: a robbery lights a red mark, the record shows one line, a
 * second robbery adds another to the open window, and closing it leaves no mark.
 */
import { afterEach, expect, test } from 'vitest';
import { LocalClient } from '../../sample/server/core/LocalClient';
import { stateOf } from '../../sample/server/features/contests/fishing/nets';
import { SysId } from '../../src/defs/SysId';
import { Player } from './Player';

const COOL_DOWN = 31_000;
const FISH = 3001701;
const [ROB_FISH, ROB_POINTS, STRIKE] = [3325, 3916, 3917] as const;

let player: Player;
afterEach(() => player.close());

test('who reads who has robbed him sees the next robbery come, and is called no more', async () => {
  player = await Player.enter('achi');
  const { rid } = player.role!;
  // Points are taken by those of other guilds, or of none.
  const robber = LocalClient.enter(player.server, 'robber', '柳半盏');
  // Counts the texts that name the robber, one for each robbery told.
  const lines = () => player.texts().filter((text) => text.includes('柳半盏')).length;
  const open = async (system: SysId) => {
    player.use('UILayerMng')!.gInst().removeAll();
    player.use('SysOpenMng')!.gInst().OpenSys(system);
    await player.run(1000);
    if (player.shows('btn_no')) await player.touch('btn_no');
  };

  await open(SysId.FISH);
  // Written straight into the server's state, before the robber asks for the same fish.
  stateOf(player.role!).net.find(({ id }) => id === FISH)!.num = 2;
  robber.send(ROB_FISH, { rid, id: FISH });
  await player.see('red_log');
  await player.touch('btn_log');
  await player.run(500);
  expect(lines()).toBe(1);
  robber.send(ROB_FISH, { rid, id: FISH });
  // The window isn't touched in between, so the second line has to come by itself.
  await player.run(500);
  expect(lines()).toBe(2);
  await player.touch('btn_close');
  expect(player.shows('red_log')).toBe(false);

  await open(SysId.FACTION_BOSS);
  player.client.VexGlobal.sendMsg(STRIKE, {});
  await player.run(1000);
  // The strike's fight is cut short, not watched.
  player.use('BattleFlowMng')!.gInst().end();
  await player.run(1000);
  robber.send(ROB_POINTS, { targetRid: rid });
  await player.see('img_red_record');
  await player.touch('btn_record');
  // Lets 31 seconds pass before the same robber takes points again.
  await player.run(COOL_DOWN);
  expect(lines()).toBe(1);
  robber.send(ROB_POINTS, { targetRid: rid });
  await player.run(500);
  expect(lines()).toBe(2);
  await player.touch('btn_close');
  expect(player.shows('img_red_record')).toBe(false);
  expect(player.errors).toEqual([]);
});

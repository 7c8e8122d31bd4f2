/*
 * Plays cases in which something comes twice, too early or not at all while a window or scene
 * loads, and checks where the client ends up. Each test enters as `achi`, lets time run and then
 * looks at the view or the scene and, in two of them, at the collected errors.
 */
import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import { Player } from './Player';

const LOADED = 3000;

let player: Player;
afterEach(() => player.close());

async function open(system: SysId): Promise<void> {
  player = await Player.enter('achi');
  await player.run(1000);
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.run(LOADED);
  // Whatever else the day offers is declined.
  if (player.shows('btn_no')) await player.touch('btn_no');
}

test('who asks twice for the ring arena gets no loading screen that stays', async () => {
  await open(SysId.ARENA_FIGHT);
  player.client.UIOpen.ArenaFightAsk?.();
  await player.run(LOADED);
  await player.touch('btn_zb');
  expect(player.view).toBe('ArenaFightReport');
  expect(player.errors).toEqual([]);
});

test('a tomb war that is over before its scene has loaded leads back to the room', async () => {
  await open(SysId.GUMU_TANSUO);
  const tomb = player.use('PBgumu')!;
  // No time runs between the two states, so the second comes before the scene can have loaded.
  for (const state of [0, 1]) tomb.NDGC_4644({ state });
  await player.run(LOADED);
  await player.see('btn_create');
  expect(player.use('SceneMng')!.gInst().isInBattle()).toBe(false);
  expect(player.errors).toEqual([]);
});

test('a window that is taken away while it loads takes the loading screen along', async () => {
  player = await Player.enter('achi');
  await player.run(1000);
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.JIANGHU_GUANXI);
  // Far less than `LOADED`, so the window is taken away halfway.
  await player.run(100);
  player.use('UILayerMng')!.gInst().removeAll();
  await player.run(LOADED);
  await player.touch('btn_bag');
  expect(player.view).toBe('Bag');
});

import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import type { Node } from '../../src/engine';
import { Player } from './Player';

let player: Player;
afterEach(() => player.close());

test('who looks for pills before a breakthrough comes to the alchemy, and nothing lies over it', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.XiuLianShow?.(SysId.XIULIAN_LIANGONG);
  await player.run(1500);
  // What the heroes have practised meanwhile.
  if (player.view === 'LianGongResult') await player.touch('btn_close');
  const page = player.first((node) => 'btn_up' in node && 'btn_danyao' in node) as
    | (Node & { btn_up: Node })
    | undefined;
  await player.touchNode('the breakthrough', () => page?.btn_up);
  for (const name of ['btn_danyao', 'btn_go']) await player.touch(name);
  await player.run(1000);
  expect([player.view, player.shows('lb_year')]).toEqual(['XiuLian', false]);
  expect(player.errors).toEqual([]);
});

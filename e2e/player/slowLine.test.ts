import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/developer';
import type { Openers } from '../../src/core/data/registry/openers';
import { SysId } from '../../src/defs/GameEnum';
import type { TextInput } from '../../src/engine';
import { Player } from './Player';

const DAY = 24 * 3_600_000;
/** An answer is on its way for so long. */
const SLOW = 1500;
const FRAGMENT = 3001808;

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
  runCommand(player.server, player.role!, `item 111_${FRAGMENT}_60`);
  await clear();
});
afterAll(() => player.close());

/** Puts rewards and views away. */
async function clear(): Promise<void> {
  await player.run(1000);
  for (; player.shows('btn_black'); await player.run(1000)) await player.touchAt(450, 1590);
  player.use('UILayerMng')!.gInst().removeAll();
}

async function open(opener: keyof Openers, ...path: string[]): Promise<void> {
  (player.client.UIOpen as Record<string, () => void>)[opener]!();
  await player.run(1000);
  for (const name of path) await player.touch(name);
}

const compose = async () => {
  const { ToolsHelp, PBbag } = { ToolsHelp: player.use('ToolsHelp')!, PBbag: player.use('PBbag')! };
  ToolsHelp.BagUnitClick(PBbag.getItemById(FRAGMENT));
  await player.run(500);
};
const rename = async () => {
  await open('FactionOpen', 'btn_dating', 'btn_name_xg');
  ((await player.see('inp_name')) as TextInput).text = '半盏灯';
};

const openChangingShop = async () => {
  player.client.UIOpen.ShopShow!(SysId.SHOP_XINGSHANG);
  await player.run(1000);
};

test.each<[what: string, show: () => Promise<void>, button: string, request: number]>([
  ['the money tree', () => open('YBTreeShow'), 'btn_click1', 1018],
  ['stamina', () => open('PowerShow'), 'btn_buy', 1018],
  ['something made of fragments', compose, 'btn_use', 1205],
  ['other goods in a shop', openChangingShop, 'btn_update', 3733],
  ['the goods of a city', () => open('XingShangShow', 'btn_buy'), 'btn_buy', 5233],
  ['practice in the guild', () => open('ArmyXiuLianShow', 'box_click'), 'btn_up', 3932],
  ["the guild's new name", rename, 'btn_yes', 2556],
])('who touches twice on a slow line pays once for %s', async (_, show, button, request) => {
  await show();
  const role = player.role!;
  const { send } = role;
  role.send = (...message) => void setTimeout(() => send.apply(role, message), SLOW);
  const before = player.sent.length;
  await player.touch(button);
  await player.touch(button);
  role.send = send;
  const sent = player.sent.slice(before).filter(({ command }) => command === request);
  await player.run(SLOW);
  await clear();
  expect(sent).toHaveLength(1);
  expect(player.errors).toEqual([]);
});

test('at midnight an open guild takes gifts again', async () => {
  await open('FactionOpen', 'btn_juanxian', 'btn_don');
  await clear();
  await open('FactionOpen', 'btn_juanxian');
  expect((await player.see('btn_don')).disabled).toBe(true);
  player.server.turnClock(DAY);
  await player.run(7000);
  expect((await player.see('btn_don')).disabled).toBe(false);
});

import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/developer';
import { SysId } from '../../src/defs/GameEnum';
import type { List, Node } from '../../src/engine';
import { Player } from './Player';

/** A place beside all things that were won. */
const BESIDE = [450, 1590] as const;

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());
beforeEach(() => player.use('UILayerMng')!.gInst().removeAll());

async function open(name: string, day: number, system: SysId, shows = 'list_tab'): Promise<void> {
  runCommand(player.server, player.role!, `event ${name} day ${day}`);
  await player.run(500);
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.see(shows);
  await player.run(1000);
}

/** The requests that a play has sent. */
async function sentBy(play: () => Promise<void>): Promise<readonly number[]> {
  const before = player.sent.length;
  await play();
  return player.sent.slice(before).map(({ command }) => command);
}

const isShown = (name: string) => player.shows(name);

test('the first touch shows all cards that were drawn, the next one puts them away', async () => {
  await open('Act230316', 1, SysId.ACT_ZHOUMO);
  await player.touch('btn_ten');
  await player.run(950);
  const cards = (await player.see('item_root')).children as readonly Node[];
  const shown = () => cards.filter(({ visible }) => visible).length;
  expect(shown()).toBe(0);
  await player.touchAt(...BESIDE);
  expect([isShown('btn_black'), shown()]).toEqual([true, cards.length]);
  await player.touchAt(...BESIDE);
  expect(isShown('btn_black')).toBe(false);
});

test('a bowl opens before a touch puts it away; then all three show what they hid', async () => {
  await open('Act231123', 1, SysId.ACT_ZHOU_NIAN, 'sp_ways');
  const ways = await player.see('sp_ways');
  await player.touchNode('the bowls', () => ways.children[0]);
  await player.touch('btn_turn');
  await player.touchAt(...BESIDE);
  expect(isShown('btn_black')).toBe(true);
  await player.run(1000);
  await player.touchAt(...BESIDE);
  expect([isShown('btn_black'), isShown('btn_turn')]).toEqual([false, false]);
});

test('a night without a button of its own is taken once, wherever it is touched', async () => {
  await open('NewYear', 3, SysId.ACTIVITY_NEWYEAR_SYS);
  const days = (await player.see('lst_days')) as List;
  const touch = (index: number) => player.touchNode(`night ${index}`, () => days.getCell(index));
  expect(await sentBy(() => touch(2))).toContain(4512);
  await player.run(1000);
  await player.touchAt(...BESIDE);
  expect(await sentBy(() => touch(2))).not.toContain(4512);
});

test('a touch on the wheel while its light runs is told why nothing happens', async () => {
  runCommand(player.server, player.role!, 'additem 111_3008745_10');
  await player.run(1000);
  while (isShown('btn_black')) {
    await player.touchAt(...BESIDE);
    await player.run(1000);
  }
  await open('Act230907', 1, SysId.ACT_JINQIU);
  const tabs = (await player.see('list_tab')) as List;
  await player.touchNode('the wheel', () => tabs.getCell(1));
  const { x, y } = (await player.see('btn_ten')).localToGlobal({ x: 100, y: 40 });
  const touch = () => player.touchAt(x, y);
  expect(await sentBy(touch)).toContain(5873);
  expect(await sentBy(touch)).not.toContain(5873);
  expect(player.texts(player.client.stage)).toContain('转盘滚动中!');
});

test('an event calls from its icon before anybody has looked into it', async () => {
  runCommand(player.server, player.role!, 'event Act230907 day 1');
  await player.loginAgain();
  const isMarked = () => player.client.RedTipMng.getRedStatus(SysId.ACT_JINQIU);
  expect(isMarked()).toBe(true);
  // What comes into the bag has the marks counted anew.
  runCommand(player.server, player.role!, 'item 111_3000020_1');
  await player.run(2000);
  expect(isMarked()).toBe(true);
});

test('steps stand still when their event ends', async () => {
  await open('ShenGong', 1, SysId.SHEN_GONG_XIAN_SHI);
  const tabs = (await player.see('list_tab')) as List;
  await player.touchNode('the targets', () => tabs.getCell(3));
  await player.see('pn_rows');
  player.server.turnClock(30 * 24 * 3_600_000);
  await player.run(7000);
  expect(player.errors).toEqual([]);
});

/*
 * Plays three event windows as one player whom all tests share, so what one test wins or leaves
 * behind is there for the next. Developer commands set the state on the server, touches do the
 * rest, and the checks read the texts and components on the screen. Rewards cover the page after
 * most steps, so they have to be put away before the next touch can count.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import type { Button, List } from '../../src/engine';
import type { Item } from '../../src/proto';
import { Player } from './Player';

const MOMENT = 160;
const PATIENCE = 20_000;
/** Below all rewards. */
const ASIDE = { x: 450, y: 1590 };

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());

/**
 * Runs the game in steps of `MOMENT` until the condition holds, at most 20000 / 160 = 125 times.
 * It is asked before the first step too, so what holds already costs no time.
 */
async function until(holds: () => boolean): Promise<void> {
  for (let passed = 0; passed < PATIENCE && !holds(); passed += MOMENT) await player.run(MOMENT);
  expect(holds()).toBe(true);
}

async function open(event: string, page: number, day = 1): Promise<void> {
  player.use('UILayerMng')!.gInst().removeAll();
  runCommand(player.server, player.role!, `event ${event} day ${day}`);
  await player.run(MOMENT * 4);
  // Without an opener of this name the call does nothing, and the wait below fails the test.
  (player.client.UIOpen as Record<string, ((page: number) => void) | undefined>)[`${event}Ask`]?.(page);
  await until(() => player.view === event);
}

/**
 * Call it only where rewards are due: it first waits for them, and fails when none come.
 */
const putRewardsAway = async () => {
  await until(() => player.shows('btn_black'));
  while (player.shows('btn_black')) await player.touchAt(ASIDE.x, ASIDE.y);
};

const textsOf = (row: unknown) => player.texts(row as Button).join(' ');

test('who comes back stays, and signs for a missed day at a price', async () => {
  runCommand(player.server, player.role!, 'event Act230610 day 3');
  runCommand(player.server, player.role!, 'reunion');
  await player.touch('box_click');
  await player.touch('btn_local');
  // Who stays gets a present.
  await putRewardsAway();
  // On day 3, row 0 is a missed day, row 2 is today and row 3 is still to come.
  const days = (await player.see('lst_days')) as List;
  const day = (index: number) => days.getCell(index) as unknown as { btn_ok: Button };
  expect([0, 2, 3].map((index) => textsOf(day(index)))).toEqual([
    expect.stringContaining('补签'),
    expect.stringContaining('签到'),
    expect.stringContaining('未激活'),
  ]);
  await player.touchNode('the first day', () => day(0).btn_ok);
  await player.touch('btn_yes');
  await putRewardsAway();
  expect(textsOf(day(0))).not.toContain('补签');
});

test('pieces of the painting are seen after what was won, not before', async () => {
  runCommand(player.server, player.role!, 'item 111_3008642_10');
  await open('Act230710', 200);
  // Counts the texts that are a single digit from 1 to 9, the mark of a piece still to be won.
  const missing = () => player.texts().filter((text) => /^[1-9]$/.test(text)).length;
  const before = missing();
  await player.touch('btn_ten');
  await until(() => player.shows('btn_black'));
  expect(missing()).toBe(before);
  await putRewardsAway();
  expect(missing()).toBeLessThan(before);
});

test('a race waits until the rewards of the last one are put away', async () => {
  await open('Act230622', 100);
  await player.touch('btn_game');
  player.client.UIOpen.GoodsFlyMoreShow?.([{ type: 111, id: 3_008_710, num: 2 } as Item]);
  const races = () => player.texts().some((text) => text.startsWith('倒计时'));
  await player.run(6000);
  expect(races()).toBe(false);
  await putRewardsAway();
  await until(races);
  expect(player.errors).toEqual([]);
});

/*
 * Plays the first steps of a new player, and a look into the bag by a ready one, in the iPhone
 * variant of the game. Each test starts its own game, without a role or with the ready one, and it
 * is closed after the test. Errors are fetched from the page at the end, so they have to be
 * awaited.
 */
import { afterEach, expect, test } from 'vitest';
import { READY_ROLE } from './Game';
import { SafariGame } from './SafariGame';

let game: SafariGame;
afterEach(() => game.close());

test('on an iPhone a new player gets from the first page through his first fight to the city', async () => {
  game = await SafariGame.start();
  await game.touch('btn_ok', 'check_both', 'btn_login');
  await game.hurryTo('btn_create');
  // Whoever has just read on by touch may touch once more in vain.
  do await game.touch('txt_input');
  while (!(await game.page.evaluate(() => document.activeElement?.matches('input') ?? false)));
  // The keys go to whatever has the focus, so this has to follow the loop that waits for an input
  // to have it.
  await game.page.type('Wick');
  await game.touch('btn_create');
  await game.hurryTo('btn_tz');
  await game.touch('btn_tz');
  await game.gone('btn_tz');
  await game.hurryTo('btn_bag');
  const name = await game.page.evaluate(() => window.client!.use('PBrole')!.getName());
  expect([name, await game.errors()]).toEqual(['Wick', []]);
});

test('on an iPhone a window shows what the player has', async () => {
  game = await SafariGame.start(READY_ROLE);
  await game.touch('btn_bag');
  await game.waitFor('lst_items');
  await game.touch('btn_close');
  await game.gone('lst_items');
  expect(await game.errors()).toEqual([]);
});

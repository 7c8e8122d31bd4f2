import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

/** The market stands here when the city opens. */
const MARKET = { x: 450, y: 1000 };

let game: Game;
afterEach(() => game.close());

test('the market in the city opens the shop, and the shop sells', async () => {
  game = await Game.enter();
  await game.touchAt(MARKET.x, MARKET.y);
  await game.touch('lb_price', 'btn_add');
  // What is typed takes the place of the number that stands there.
  await game.touch('ip_num');
  await game.page.keyboard.type('1');
  expect(await game.page.locator('input').inputValue()).toBe('1');
  await game.touch('btn_buy');
  await game.logged('parseMsg cmd==> 3732');
  await game.gone('btn_buy');
  expect(game.errors).toEqual([]);
});

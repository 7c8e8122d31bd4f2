/*
 * Buys one good in the season's shop and claims steps of its pass, then reloads the page and
 * checks that both have lasted. Touches wait for the game to rest, and some go to fixed places on
 * the screen. Counts are polled from the client's stores, since they change only when the server
 * has answered.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const TIME = 30_000;
/** The first good of the shop, and the first step of the pass. */
const GOOD = { x: 330, y: 586 };
const STEP = { x: 448, y: 735 };
const ANYWHERE = { x: 450, y: 1350 };
const PASS = 10061;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

const ask = <Answer>(question: string) => game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

/**
 * For things that are touched by place; the pause keeps a window from still moving under the
 * point.
 */
async function touchAt({ x, y }: { x: number; y: number }): Promise<void> {
  await game.rest();
  await game.touchAt(x, y);
}

async function touch(name: string): Promise<void> {
  await game.waitFor(name);
  await game.rest();
  await game.touch(name);
}

test('a good is bought and the pass claimed, and all is still so after a new login', async () => {
  // Undefined until the shop's list has come, so a poll can start at once after the window is
  // opened.
  const bought = () => ask<number | undefined>(`use('PBsaiji').seasonShopDic.get(201)?.buyCnt`);
  await ask('UIOpen.SaiJiShop2Show()');
  await game.waitFor('lst_goods');
  await touchAt(GOOD);
  await game.waitFor('ip_num');
  await touch('btn_buy');
  // The shop knows a good once the server has listed it.
  await game.logged('parseMsg cmd==> 2711');
  // The reward waits for a touch anywhere.
  await game.waitFor('img_hdbg');
  await touchAt(ANYWHERE);
  await game.gone('img_hdbg');

  // Answers the points and the number of free rewards taken; the test uses only the second, at
  // index 1.
  const pass = () =>
    game.page.evaluate(
      `(({ point, freeRew }) => [point, freeRew.length])(window.client.use('PBsaijizhanling'))`,
    ) as Promise<number[]>;
  await ask(`UIOpen.SaijiRankShow(${PASS})`);
  await game.waitFor('btn_take');
  await touchAt(STEP);
  // One touch on the step is enough to bring the list to six.
  await expect.poll(async () => (await pass())[1], { timeout: TIME }).toBe(6);

  // Without this, lines of the first login could pass for those of the second.
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  await ask('UIOpen.SaiJiShop2Show()');
  await expect.poll(bought, { timeout: TIME }).toBe(1);
  // The pass isn't opened again, so its rewards have to be known from the login or the shop's
  // opening.
  await expect.poll(async () => (await pass())[1], { timeout: TIME }).toBe(6);
  expect(game.errors).toEqual([]);
});

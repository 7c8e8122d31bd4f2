import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const BESIDE_REWARDS = [450, 1500] as const;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

const claimed = () =>
  game.page.evaluate(() => {
    const missions = window.client!.use('PBtaskchapter')!.getMissions();
    return missions.filter(({ receive }) => receive === 1).length;
  });

test('a finished mission is claimed by touch', async () => {
  expect(await claimed()).toBe(0);
  await game.touch('btn_chapter');
  // The lowest of the buttons is drawn last, and leads to the chat; the first mission lies on top.
  await game.waitFor('list_items');
  await game.touchAt(740, 680);
  await expect.poll(claimed).toBe(1);
  // The rewards, and the hero who comes with them.
  await game.touchAway('btn_black', ...BESIDE_REWARDS);
  await game.touch('btn_close');
  await game.gone('list_items');
  expect(game.errors).toEqual([]);
});

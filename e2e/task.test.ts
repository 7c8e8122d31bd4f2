import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

/** Clicks closer together than this count as one. */
const CLICK_GAP = 400;
const BESIDE_REWARDS = [450, 1500] as const;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

async function touch(name: string): Promise<void> {
  await game.waitFor(name);
  await game.page.waitForTimeout(CLICK_GAP);
  await game.touch(name);
}

/** The rewards, and the hero who comes with them. */
async function closeRewards(): Promise<void> {
  await game.waitFor('btn_black');
  while (await game.shows('btn_black')) {
    await game.page.waitForTimeout(CLICK_GAP * 3);
    await game.touchAt(...BESIDE_REWARDS);
  }
}

const claimed = () =>
  game.page.evaluate(() => {
    const missions = window.client!.use('PBtaskchapter')!.getMissions();
    return missions.filter(({ receive }) => receive === 1).length;
  });

test('a finished mission is claimed by touch', async () => {
  expect(await claimed()).toBe(0);
  await touch('btn_chapter');
  // The lowest of the buttons is drawn last, and leads to the chat; the first mission lies on top.
  await game.waitFor('list_items');
  await game.page.waitForTimeout(CLICK_GAP);
  await game.touchAt(740, 680);
  await expect.poll(claimed).toBe(1);
  await closeRewards();
  await touch('btn_close');
  await game.gone('list_items');
  expect(game.errors).toEqual([]);
});

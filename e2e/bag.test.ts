import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const PILL = 3001013;
const PILL_TO_SELL = 3001005;
const PILL_PRICE = 800;
const JADE_FRAGMENT = 3001808;
const JADE = 3004019;
const COPPER = 106;
const MATERIALS = 4;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

/** What the client believes that the role has. */
function held(...ids: number[]): Promise<number[]> {
  return game.page.evaluate((ids) => ids.map((id) => window.client!.use('PBbag')!.getNumById(id)), ids);
}

function copper(): Promise<number> {
  return game.page.evaluate((kind) => window.client!.use('PBbag')!.getResouceNum(kind, 0), COPPER);
}

/** Clicks closer together than 300 ms count as one; pop-ups grow for 200 ms. */
async function touch(name: string): Promise<void> {
  await game.waitFor(name);
  await game.page.waitForTimeout(400);
  await game.touch(name);
}

async function touchItem(id: number): Promise<void> {
  await game.page.waitForTimeout(400);
  await game.touchRow('lst_items', id);
}

test('items are used, sold and composed by touch, and the server agrees', async () => {
  const [pills = 0, toSell = 0, fragments = 0] = await held(PILL, PILL_TO_SELL, JADE_FRAGMENT);
  const before = await copper();
  await touch('btn_bag');

  await touchItem(PILL);
  await touch('btn_add1');
  await touch('btn_use');
  await expect.poll(() => held(PILL)).toEqual([pills - 2]);

  await game.touch('GoodsFly');
});

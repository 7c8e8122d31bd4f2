import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

/** The first plate of the menu behind "more": the mailbox. */
const MAILBOX = [482, 573] as const;
const BESIDE_REWARDS = [450, 1500] as const;
/** The first tenth of a drag only tells it from a touch. */
const DRAGGED = 270;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

/** Where the middle of the city is, after a drag of 300 points to the left. */
async function drag(): Promise<number> {
  await game.drag({ x: 700, y: 800 }, { x: 400, y: 800 });
  return (await game.waitFor('viewRoot')).x;
}

test('a finger drags the city, and opens and closes what lies over it', async () => {
  const { x } = await game.waitFor('viewRoot');
  expect(await drag()).toBeCloseTo(x - DRAGGED, 0);

  await game.touch('btn_cultivate');
  await game.waitFor('root_more');
  await game.touchAt(450, 700);
  await game.gone('root_more');
  await game.touch('btn_bag');
  await game.waitFor('lst_items');
  await game.touch('btn_close');
  await game.gone('lst_items');
  expect(await drag()).toBeCloseTo(x - 2 * DRAGGED, 0);
  expect(game.errors).toEqual([]);
});

test('what came by mail flies to the bag', async () => {
  await game.touch('btn_more');
  await game.waitFor('sp_items');
  await game.touchAt(...MAILBOX);
  await game.waitFor('list_mail');
  await game.touch('btn_get');
  await game.touchAway('btn_black', ...BESIDE_REWARDS);
  expect(game.errors).toEqual([]);
});

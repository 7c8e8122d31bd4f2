import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

/** Where the first city stands when the map opens, beside a sign that may be on it. */
const CITY = { x: 510, y: 870 };
/** The first button of its panel. */
const LOOK = { x: 251, y: 765 };
/** The first tenth of a drag only tells it from a touch. */
const DRAGGED = 270;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

test('the way leads to the world map, into a city, and home', async () => {
  await game.touch('btn_fight');
  await game.waitFor('img_thumb');
  await game.entered();
  await game.touchAt(CITY.x, CITY.y);
  await game.waitFor('box_btns');
  await game.touchAt(LOOK.x, LOOK.y);
  await game.waitFor('lb_sight');
  await game.touch('btn_close');
  await game.gone('lb_sight');
  expect(await game.shows('box_btns')).toBe(false);

  await game.drag({ x: 250, y: 1000 }, { x: 250, y: 700 });
  await game.touchAt(CITY.x, CITY.y - DRAGGED);
  await game.waitFor('box_btns');
  await game.touch('btn_main');
  await game.waitFor('viewRoot');
  expect(await game.shows('img_thumb')).toBe(false);
  expect(game.errors).toEqual([]);
});

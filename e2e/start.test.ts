import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

let game: Game;
afterEach(() => game.close());

test.each(['main-*.js', 'host.js'])('a page whose %s was refused starts again by itself', async (file) => {
  game = await Game.start('host.js');
  let asked = 0;
  await game.page.route(`**/${file}`, (route) => {
    asked++;
    return asked === 1 ? route.fulfill({ status: 503 }) : route.continue();
  });
  await game.page.goto(game.address);
  await game.waitFor('btn_login');
  expect(asked).toBeGreaterThan(1);
});

test('no link leads a player past the consent', async () => {
  game = await Game.start('?REQUEST_SL_BY_BG=true&UNSHOW_PRIVACY=true&USERAGREE_NONEED=true&OPENID=achi');
  await game.waitFor('check_both');
});

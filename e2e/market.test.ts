import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

/** The first pass and the first step that it shows, and any place that closes what was received. */
const FIRST_PASS = [147, 454] as const;
const FIRST_STEP = [450, 816] as const;
const ANYWHERE = [450, 1300] as const;
/** What was received shows in a light of its own. */
const RECEIVED = 'img_hdbg';
/** A single thing flies by. */
const WON_ONE = 'root_jl';

let game: Game;
afterEach(() => game.close());

const open = (name: string) => game.page.evaluate((opener) => window.client?.UIOpen[opener]?.(), name);

test('a pass is bought, claimed, and still so after a new login', async () => {
  game = await Game.enter();
  await open('KaoShangLingActAsk');
  await game.touch('btn_buy');
  await game.logged('parseMsg cmd==> 1640');
  await game.touchAway(RECEIVED, ...ANYWHERE);
  // Who has bought it sees the first present that waits.
  await game.touchAt(...FIRST_STEP);
  await game.logged('parseMsg cmd==> 1641');
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  await open('KaoShangLingActAsk');
  await game.waitFor('btn_go');
  await game.touchAt(...FIRST_PASS);
  await game.waitFor('img_bought');
  expect(game.errors).toEqual([]);
});

test('whoever leaves the golden wheel while it runs sees what he has won', async () => {
  game = await Game.enter();
  await open('GoldZhuanPanAsk');
  await game.touch('btn_one');
  await game.logged('parseMsg cmd==> 5282');
  // The light has begun to run, and is far from its end.
  await game.touch('btn_close');
  await game.gone('img_wheel');
  await game.waitFor(WON_ONE);
  expect(game.errors).toEqual([]);
});

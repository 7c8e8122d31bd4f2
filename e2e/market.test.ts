import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

/** The first pass and its first step, and any place that closes what was received. */
const FIRST_PASS = { x: 147, y: 454 };
const FIRST_STEP = { x: 450, y: 812 };
const ANYWHERE = { x: 450, y: 1300 };
/** What was received shows in a light of its own, and stays until everything is there. */
const RECEIVED = 'img_hdbg';
const REVEAL = 2_000;
/** A single thing flies by. */
const WON_ONE = 'root_jl';
/** The light has begun to run, and is far from its end. */
const MID_RUN = 700;

let game: Game;
afterEach(() => game.close());

const open = async (name: string): Promise<void> => {
  await game.page.evaluate((opener) => window.client?.UIOpen[opener]?.(), name);
  await game.rest();
};

test('a pass is bought, claimed, and still so after a new login', async () => {
  game = await Game.enter();
  await open('KaoShangLingActAsk');
  await game.touch('btn_buy');
  await game.logged('parseMsg cmd==> 1640');
  await game.waitFor(RECEIVED);
  await game.page.waitForTimeout(REVEAL);
  await game.touchAt(ANYWHERE.x, ANYWHERE.y);
  await game.gone(RECEIVED);
  await game.rest();
  await game.touchAt(FIRST_STEP.x, FIRST_STEP.y);
  await game.logged('parseMsg cmd==> 1641');
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  await open('KaoShangLingActAsk');
  await game.waitFor('btn_go');
  await game.rest();
  await game.touchAt(FIRST_PASS.x, FIRST_PASS.y);
  await game.waitFor('img_bought');
  expect(game.errors).toEqual([]);
});

test('whoever leaves the golden wheel while it runs sees what he has won', async () => {
  game = await Game.enter();
  await open('GoldZhuanPanAsk');
  await game.touch('btn_one');
  await game.logged('parseMsg cmd==> 5282');
  await game.page.waitForTimeout(MID_RUN);
  await game.touch('btn_close');
  await game.gone('img_wheel');
  await game.waitFor(WON_ONE);
  expect(game.errors).toEqual([]);
});

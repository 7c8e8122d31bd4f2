/*
 * Sends a hero to a field and takes a site in the gold mine, then logs in again and compares both
 * with what was there before. The season is set by a command before the first new login, so the
 * client begins with that day. What the test knows of the levy and the site is read from one store
 * of the client, not from the screen.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const FIELD = 102;
const MINE = 27;
/** What the map looks at stands there. */
const SEEN = { x: 450, y: 905 };

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
  await game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: 'season 2 day 9' })`);
  await comeBack();
});
afterAll(() => game.close());

const ask = <Answer>(question: string) => game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

async function comeBack(): Promise<void> {
  // Old lines go before the reload, so that the new login is judged by its own.
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
}

/** Brings the map to a place, which opens there as a touch would do it. */
async function look(place: number, opens: boolean): Promise<void> {
  await ask(`UIOpen.JiangHuSysShow(${place}, ${opens})`);
  await game.waitFor('img_thumb');
  await game.entered();
}

test('a hero goes on a levy, a site in the gold mine is taken, and both are still there after a new login', async () => {
  await look(FIELD, false);
  // The field was only brought into view, so it takes a touch in its place to open it; the mine
  // below opens by itself.
  await game.touchAt(SEEN.x, SEEN.y);
  await game.touch('btn_go');
  await game.touch('box_clickHead');
  await game.waitFor('lb_nl');
  await game.touch('btn_head');
  await game.gone('lb_nl');
  await game.touch('btn_ok');
  const levies = () => ask<number[]>(`use('PBchanye').zhenShouCity.map(({ id }) => id)`);
  // The whole list is compared, so a second levy would fail here as well.
  await expect.poll(levies).toEqual([FIELD]);
  await ask(`UIOpen.CloseCurrUI()`);
  await ask(`UIOpen.CloseCurrUI()`);

  await look(MINE, true);
  await game.touch('img_add');
  const site = () => ask<number>(`use('PBchanye').goldMySiteId`);
  // A site has to be held before its number is kept, or the comparison after the login would prove
  // nothing.
  await expect.poll(site).toBeGreaterThan(0);
  const own = await site();

  await comeBack();
  await look(MINE, true);
  await expect.poll(site).toBe(own);
  // Read without a poll, as the site from the same store has already arrived.
  expect(await levies()).toEqual([FIELD]);
  expect(game.errors).toEqual([]);
});

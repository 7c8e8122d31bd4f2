import { afterEach, beforeEach, expect, test } from 'vitest';
import { Game } from './Game';

/** Clicks closer together than this count as one. */
const CLICK_GAP = 400;
/** A head that the ready role owns and doesn't wear. */
const OTHER_HEAD = 1_000_101;
/** The first of those who walk through the city. */
const PASSER_BY = '900001';

let game: Game;
beforeEach(async () => {
  game = await Game.enter();
});
afterEach(() => game.close());

async function touch(...names: string[]): Promise<void> {
  for (const name of names) {
    await game.waitFor(name);
    await game.page.waitForTimeout(CLICK_GAP);
    await game.touch(name);
  }
}

test('the player changes name and head, and buys a VIP gift', async () => {
  await touch('btn_head', 'btn_name', 'txt_input');
  await game.page.keyboard.insertText('灯下客');
  await touch('btn_ok');
  await game.logged('parseMsg cmd==> 1006');
  await game.gone('txt_input');

  await touch('btn_head');
  await game.logged('parseMsg cmd==> 1022');
  await game.page.waitForTimeout(CLICK_GAP);
  await game.touchRow('list_look', OTHER_HEAD);
  await touch('btn_wear');
  await game.logged('parseMsg cmd==> 1023');
  await touch('btn_close');
  await game.gone('list_look');

  await touch('btn_vip', 'btn_buy', 'btn_yes');
  await game.logged('parseMsg cmd==> 5141');
  await game.gone('btn_buy');
  const role = await game.page.evaluate(() => {
    const store = window.client!.use('PBrole')!;
    return [store.getName(), store.getHeadId()];
  });
  expect(role).toEqual(['灯下客', OTHER_HEAD]);
  expect(game.errors).toEqual([]);
});

test("another player's card shows his heroes", async () => {
  await game.page.evaluate((rid) => window.client!.use('PBroleSys')!.openPlayerInfo(rid), PASSER_BY);
  await game.waitFor('list_hero');
  // The last name on the card is that of a hero.
  await touch('lb_name');
  await game.waitFor('box_weapons');
  expect(game.errors).toEqual([]);
});

import { afterEach, expect, test } from 'vitest';
import { as, Game } from './Game';

/** A head that the ready role owns and doesn't wear. */
const OTHER_HEAD = 1_000_101;
/** The first of those who walk through the city. */
const PASSER_BY = '900001';

const ENTERED = '登录成功';
/** Belongs to a role that is there from the start. */
const TAKEN_NAME = '檐下阿迟';

let game: Game;
afterEach(() => game.close());

test('a new player hears how it began, makes a hero, and comes back with one touch', async () => {
  game = await Game.start(as('OPENID=wick'));
  await game.touch('btn_ok');
  await game.gone('btn_ok');
  await game.touch('check_both', 'btn_login');
  await game.hurryTo('btn_create');
  await game.type('txt_input', TAKEN_NAME);
  await game.touch('btn_create');
  await game.logged('parseMsg cmd==> 1005');
  await game.type('txt_input', '灯下客');
  await game.touch('btn_create');
  await game.logged(ENTERED);
  // The main city opens after the first fight.
  await game.hurryTo('btn_tz');
  await game.touch('btn_tz');
  await game.hurryTo('btn_bag');

  game.lines.length = 0;
  await game.page.reload();
  await game.touch('btn_login');
  await game.entered();
  const name = await game.page.evaluate(() => window.client!.use('PBrole')!.getName());
  expect([name, game.errors]).toEqual(['灯下客', []]);
});

test('the player changes name and head, and buys a VIP gift', async () => {
  game = await Game.enter();
  await game.touch('btn_head', 'btn_name');
  await game.type('txt_input', '灯下客');
  await game.touch('btn_ok');
  await game.logged('parseMsg cmd==> 1006');
  await game.gone('txt_input');

  await game.touch('btn_head');
  await game.logged('parseMsg cmd==> 1022');
  await game.touchRow('list_look', OTHER_HEAD);
  await game.touch('btn_wear');
  await game.logged('parseMsg cmd==> 1023');
  await game.touch('btn_close');
  await game.gone('list_look');

  await game.touch('btn_vip', 'btn_buy', 'btn_yes');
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
  game = await Game.enter();
  await game.page.evaluate((rid) => window.client!.use('PBroleSys')!.openPlayerInfo(rid), PASSER_BY);
  await game.waitFor('list_hero');
  // The last name on the card is that of a hero.
  await game.touch('lb_name');
  await game.waitFor('box_weapons');
  expect(game.errors).toEqual([]);
});

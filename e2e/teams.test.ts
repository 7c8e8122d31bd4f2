/*
 * Plays one team ride with two clients at once: the captain opens a room, invites a hired
 * companion and the friend, and fights four times, while the friend reloads after the second fight
 * and rejoins. Buttons are touched where the players would touch them. Stores are read or called
 * through window.client where the test needs an id, a state or a quick end to a fight.
 */
import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

/** Four fights, each cut short, and two logins. */
const WHOLE_RIDE = 420_000;
/** On a busy machine a battlefield takes its time. */
const PATIENCE = { timeout: 90_000 };
const FIRST_STATION = { x: 230, y: 1300 };

let captain: Game;
afterEach(() => captain.close());

/**
 * Touches the named things in the given order. Each must be there and the game at rest before its
 * touch, so a list may run through several windows.
 */
async function touch(game: Game, ...names: string[]): Promise<void> {
  for (const name of names) {
    await game.waitFor(name);
    await game.rest();
    await game.touch(name);
  }
}

/** The other ready role, on the developer's page. */
async function logIn(game: Game): Promise<void> {
  // The touch on the account field gives it the keyboard, so Control+A selects the old name and
  // the inserted text replaces it.
  await touch(game, 'btn_ok', 'txt_account');
  await game.page.keyboard.press('Control+A');
  await game.page.keyboard.insertText('achi');
  await touch(game, 'btn_login');
  await game.entered();
}

const beaten = (game: Game) => game.page.evaluate(() => window.client!.use('PBqunxiahuicui')!.finishEventIds_fb.length);

test(
  'two friends and a hired companion ride to the reward, though one loses his connection on the way',
  async () => {
    captain = await Game.enter();
    const friend = await captain.another('dev.html?USERAGREE_NONEED=true');
    await logIn(friend);
    await captain.page.evaluate(() => window.client!.UIOpen.QunXiaHuiCuiShow?.());
    await captain.waitFor('pn_path');
    await captain.page.waitForFunction(() => window.client!.use('PBqunxiahuicui')!.cnt > 0);
    await captain.rest();
    await captain.touchAt(FIRST_STATION.x, FIRST_STATION.y);
    // Who asks for a room chooses its limit in a window with a button of the same name.
    await touch(captain, 'btn_create');
    // The list tells the window from the view behind it, whose button would also answer to
    // btn_create.
    await captain.waitFor('lst_limits');
    await touch(captain, 'btn_create', 'btn_ask', 'btn_type_3');
    // The invitation goes by role id, which only the friend's own client holds as its own.
    const rid = await friend.page.evaluate(() => window.client!.use('PBrole')!.rBInfo!.rid);
    await captain.page.waitForFunction(() =>
      window.client!.use('PBqunxiahuicui')!.invitePlayers.some(({ isJx }) => isJx),
    );
    await captain.page.evaluate((other) => {
      const dungeon = window.client!.use('PBqunxiahuicui')!;
      dungeon.askInvite(dungeon.invitePlayers[0]!.rid, true);
      dungeon.askInvite(other, false);
    }, rid);
    await touch(captain, 'btn_close');
    await friend.page.evaluate(() => window.client!.use('PBqunxiahuicui')!.askApplyList());
    await touch(friend, 'btn_right', 'btn_ready');
    await touch(captain, 'btn_enterMap');
    await friend.waitFor('lbl_time');
    // The goal is a number of finished events, not of fights: with one finished and count at 2, a
    // lost fight leaves the number at 1 and the loop fights again.
    for (let count = 1; count <= 4; count++) {
      // Whoever loses may try again.
      while ((await beaten(captain)) < count) {
        await touch(captain, 'btn_fight');
        await captain.page.waitForFunction(
          () => window.client!.use('BattleFlowMng')!.gInst().battleScene,
          undefined,
          PATIENCE,
        );
        // Can only be called once battleScene is set, hence the wait before it.
        await captain.page.evaluate(() => window.client!.use('BattleFlowMng')!.gInst().end());
      }
      if (count !== 2) continue;
      await friend.page.reload();
      await logIn(friend);
      await touch(friend, 'btn_go');
      await friend.waitFor('lbl_time');
      // The reloaded page has lost its memory, so these two must have come anew from the server.
      expect(await beaten(friend)).toBeGreaterThanOrEqual(2);
    }
    await touch(captain, 'btn_exit');
    await captain.waitFor('btn_jiesan');
    await captain.page.waitForFunction(() => window.client!.use('PBqunxiahuicui')!.hasPass);
    expect([captain, friend].flatMap(({ errors }) => errors)).toEqual([]);
  },
  WHOLE_RIDE,
);

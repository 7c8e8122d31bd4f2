/*
 * Brings two accounts into the peak duel at once, each on a page of its own. Both fill their
 * line-ups before either searches; then both fights are cut short and the two results compared.
 */
import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

/** The account of the other ready role, on the developer's page. */
const OTHER = 'achi';

let first: Game;
afterEach(() => first.close());

const openHall = (game: Game) => game.page.evaluate(() => window.client!.UIOpen.DuijueShow?.());

/** Fills the line-up with the first six heroes of the list. */
async function placeHeroes(game: Game): Promise<void> {
  await game.touch('btn_zhen');
  for (let count = 1; count <= 6; count++) {
    await game.page.evaluate(() => {
      const duel = window.client!.use('PBduijue')!;
      const help = window.client!.use('DuijueHelp')!;
      // A slot without an entry is free, and slotOf gives 0 for a hero not yet placed.
      const free = [1, 2, 3, 4, 5, 6].find((slot) => !duel.xiakeZhenDict.get(slot));
      const hero = help.getGenListSorted().find(({ sysId }) => duel.slotOf(sysId) === 0);
      if (free && hero) duel.askUpZhen(free, hero.sysId);
    });
    // Without this wait the next round could still find the same slot free and ask for the same
    // hero again.
    await game.page.waitForFunction((placed) => window.client!.use('DuijueHelp')!.placedCount() >= placed, count);
  }
  await game.touch('btn_close');
}

test('two who search at the same time meet, fight, and see who has won', async () => {
  first = await Game.enter();
  const second = await first.another('dev.html?USERAGREE_NONEED=true');
  const games = [second, first];
  await second.touch('btn_ok');
  await second.type('txt_account', OTHER);
  await second.touch('btn_login');
  await second.entered();
  for (const game of games) {
    await openHall(game);
    await placeHeroes(game);
  }
  // Pressed together, as each needs the other for an opponent.
  await Promise.all(games.map((game) => game.touch('btn_pipei')));
  const won = await Promise.all(
    games.map(async (game) => {
      await game.logged('战斗开始');
      await game.page.evaluate(() => window.client!.use('BattleFlowMng')!.gInst().end());
      await game.waitFor('box_reward');
      return game.page.evaluate(() => window.client!.use('PBduijue')!.msg_4557?.settle?.isWin);
    }),
  );
  // Either may win, so the sorted pair must hold one loss and one win; a missing result fails.
  expect([...won].sort()).toEqual([0, 1]);
  expect(games.flatMap(({ errors }) => errors)).toEqual([]);
});

/*
 * Plays a race with bets and a battle of camps in one shared game. Developer commands start each
 * event, windows are opened by their openers, and results are read from the client's stores.
 * Amounts are followed step by step: 12 feathers are claimed, 5 are bet, and the prize is worked
 * out from the race's own result.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const TIME = 60_000;
const FEATHER = 3002021;
const BESIDE_REWARDS = [450, 1350] as const;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
  // Both invite to themselves; here they are entered by their openers.
  await game.page.evaluate(`client.use('PBflyrace').autoTipEnter = client.use('PBqlfgame').autoTipEnter = true`);
});
afterAll(() => game.close());

const ask = <Answer>(question: string) => game.page.evaluate(`window.client.${question}`) as Promise<Answer>;
const command = (text: string) => game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: '${text}' })`);

/**
 * Waits for the button and then for the game to rest before it touches, so that a window still on
 * the move isn't missed.
 */
async function touch(name: string): Promise<void> {
  await game.waitFor(name);
  await game.rest();
  await game.touch(name);
}

test('feathers are claimed and bet on a runner, and the result tells of the bet', async () => {
  const feathers = () => ask<number>(`use('CommonHelp').getItemOrPropNum(111, ${FEATHER})`);
  await command('race 1');
  await ask(`UIOpen.FlyRaceShow()`);
  await game.waitFor('btn_support');
  await touch('btn_close');
  await touch('btn_award');
  await expect.poll(feathers, { timeout: TIME }).toBe(12);
  await game.waitFor('btn_black');
  // Goes on touching beside the rewards until none of their windows is left, however many there
  // are.
  while (await game.shows('btn_black')) {
    await game.rest();
    await game.touchAt(...BESIDE_REWARDS);
  }
  await ask(`use('PBflyrace').askBets()`);
  await touch('btn_support');
  await touch('btn_buy');
  // The bet takes 5 of the 12 feathers.
  await expect.poll(feathers, { timeout: TIME }).toBe(7);
  await game.waitFor('lbl_rank');
  const record = await ask<string>(`use('PBflyrace').betRecord`);
  // The record holds the runner's number and the stake, as in 3_5.
  expect(record).toMatch(/^\d_5$/);
  const [winner] = await ask<{ npcId: number; rate: number }[]>(`use('PBflyrace').endInfos`);
  // The runner at the head of endInfos wins. With the record 3_5, a winner 3 and a rate of 2.5,
  // floor(12.5) gives 12 and the bag should hold 19; with another winner it stays at 7.
  const won = record.startsWith(`${winner!.npcId}_`) ? Math.floor(5 * winner!.rate) : 0;
  await expect.poll(feathers, { timeout: TIME }).toBe(7 + won);
  await ask(`UIOpen.CloseCurrUI()`);
  await ask(`UIOpen.CloseCurrUI()`);
});

test('a player takes the command of his camp, and calls for help in the battle', async () => {
  await command('game camp 25');
  await ask(`UIOpen.SgameLightAsk()`);
  await touch('btn_know');
  await touch('btn_qiang');
  const leader = () => ask<string | undefined>(`use('PBqlfgame').msg_1450.commander?.name`);
  // The name of the role is read once, while the commander is polled until the server has named
  // him.
  await expect.poll(leader, { timeout: TIME }).toBe(await ask<string>(`use('PBrole').rBInfo.roleName`));
  await game.gone('lb_gain');
  await touch('btn_tool');
  // The last one lies in the bag, so nobody asks for a price.
  await touch('btn_use');
  // Each poll asks for the ranking again and reads the latest answer at hand, which may still be
  // that of an earlier request. A missing answer counts as 0, so the poll goes on.
  const rank = async () => {
    await ask(`use('PBqlfgame').viewRank()`);
    return ask<number>(`use('PBqlfgame').msg_1457?.myRank?.score ?? 0`);
  };
  await expect.poll(rank, { timeout: TIME, interval: 1000 }).toBeGreaterThan(0);
  // The game is shared, so errors of the race would show here too.
  expect(game.errors).toEqual([]);
});

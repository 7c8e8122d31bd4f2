/*
 * Plays two games of the day through the client: a race with bets in feathers, and a battle
 * between two camps. Developer commands start them, touches make the moves, and the client's
 * models are then compared with the bag that the server keeps for the role. Both tests log in
 * again midway, to show that bet and score outlive the connection. The helpers share the player,
 * so enter has to run before them.
 */
import { afterEach, expect, test } from 'vitest';
import { countOf } from '../../sample/server/state/bag';
import { AttrId } from '../../src/defs/GameEnum';
import type { List, Node } from '../../src/engine';
import { Player } from './Player';

const FEATHER = 3002021;
const SHOES = 3000025;
const SHOES_COST = 4;
const STAKE = 5;
const BELL = 3002028;
const ANYWHERE = [450, 1500] as const;
const SECOND = 1000;
/** Seconds from race to race. */
const CYCLE = 90;

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });
const held = (id: number) => countOf(player.role!, AttrId.Tool, id);

/** Both invite to themselves; here they are entered by their openers. */
async function enter(): Promise<void> {
  player = await Player.enter('achi');
  await player.run(SECOND);
  player.use('PBflyrace')!.autoTipEnter = player.use('PBqlfgame')!.autoTipEnter = true;
}

/** Waits for a view that opens at its hour. */
async function comes(view: string): Promise<void> {
  // Takes at most 90 steps of a second, one whole cycle; if the view has not come by then, the
  // check after the loop fails.
  for (let i = 0; i < CYCLE && player.view !== view; i++) await player.run(SECOND);
  expect(player.view).toBe(view);
}

async function closeRewards(): Promise<void> {
  // Rewards may lie one behind the other, so it touches until no dark ground is left; with none
  // shown it returns at once.
  while (player.shows('btn_black')) await player.touchAt(...ANYWHERE);
}

test('feathers are claimed, bet on a runner, and spent in the shop of the race', async () => {
  await enter();
  command('race 1');
  const race = player.use('PBflyrace')!;
  race.enterFlyrace();
  await player.touch('btn_support');
  // Without a feather nobody bets.
  expect(player.view).toBe('FlySupportSys');
  await player.touch('btn_close');
  await player.touch('btn_award');
  await closeRewards();
  const claimed = held(FEATHER);
  expect(claimed).toBe(12);

  await player.touch('btn_zc');
  await player.touch('btn_support');
  await player.touch('btn_buy');
  expect(held(FEATHER)).toBe(claimed - STAKE);
  await player.loginAgain();
  race.enterFlyrace();
  await player.run(SECOND);
  // The bet must come back from the server after the login: 5 feathers, which leaves 7 of the 12
  // claimed.
  expect(race.betCnt).toBe(STAKE);
  await comes('FlyRacingResultSys');
  const [winner] = race.endInfos;
  // Any runner may win, so both ends are allowed for: a lost bet brings 0, a won one the stake
  // times the rate, rounded down, such as 7 for 5 feathers at 1.5.
  const won = race.hasBetOn(winner!.npcId) ? Math.floor(STAKE * winner!.rate) : 0;
  expect(race.betRecord).toMatch(/^\d_5$/);
  await player.touch('btn_close');
  // The next bets begin.
  await comes('FlySupportSys');
  expect(held(FEATHER)).toBe(claimed - STAKE + won);
  await closeRewards();
  await player.touch('btn_close');
  await player.touch('btn_shop');
  const goods = (await player.see('list_items')) as List;
  await player.touchNode('the shoes', () => goods.getCell(0));
  await player.touch('btn_buy');
  // Even a lost bet leaves 12 - 5 = 7 feathers, so the shoes can be paid for whoever wins, and at
  // least 3 remain.
  expect(held(FEATHER)).toBe(claimed - STAKE + won - SHOES_COST);
  expect(held(SHOES)).toBeGreaterThan(0);
  expect(player.errors).toEqual([]);
});

test('a camp is led, a bell calls for help with its art, and both are there after a new login', async () => {
  await enter();
  command('game camp 40');
  const battle = player.use('PBqlfgame')!;
  battle.askEnterQLF();
  await player.touch('btn_know');
  await player.touch('btn_qiang');
  const { rid } = player.role!;
  expect(battle.msg_1450?.commander?.rid).toBe(rid);

  await player.run(40 * SECOND);
  await player.touch('btn_tool');
  const tools = (await player.see('list')) as List;
  // The row is found by its id, so the test does not depend on the order of the tools.
  const bell = tools.array.findIndex((row) => (row as { id: number }).id === BELL);
  await player.touchNode('the bell', () => (tools.getCell(bell) as unknown as { btn_use: Node }).btn_use);
  if (player.shows('btn_yes')) await player.touch('btn_yes');
  await player.touch('btn_close');
  expect((await player.see('spr_handleskill')).children).toHaveLength(1);
  await player.run(40 * SECOND);
  battle.viewRank();
  await player.run(SECOND);
  const { score } = battle.msg_1457!.myRank!;
  expect(score).toBeGreaterThan(0);

  await player.loginAgain();
  battle.askEnterQLF();
  await player.run(SECOND);
  battle.viewRank();
  await player.run(SECOND);
  expect(battle.msg_1450?.commander?.rid).toBe(rid);
  // The battle goes on while the player logs in, so the score may have grown but must not have
  // fallen.
  expect(battle.msg_1457!.myRank!.score).toBeGreaterThanOrEqual(score);
  expect(player.errors).toEqual([]);
});

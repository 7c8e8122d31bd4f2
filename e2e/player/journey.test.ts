/*
 * Plays journeys by dice and a rescue puzzle, on a good line, a slow one and a broken one. The
 * moves are touches, but costs and prizes are read from the server's role and the messages are
 * counted in player.sent, so a double payment or a lost throw shows. Bad lines are made by
 * delaying or dropping what the server sends. The exact percentages and meetings expected here
 * hold only as long as the dice and the board stay the same for each new player.
 */
import { afterEach, expect, test } from 'vitest';
import { AttrId } from '../../src/defs/GameEnum';
import { SysId } from '../../src/defs/SysId';
import type { List, Node } from '../../src/engine';
import { loseAnswer } from './loseAnswer';
import { Player } from './Player';

const THROW = 3812;
const DEAL = 3813;
/** Prices and the first prize, as the tables have them. */
const ENERGY = 5;
const DIE = 20;
const PRIZE = 50;
const SECOND_REGION_CHEST = 50;
/** The dice roll and the hero crosses a handful of blocks. */
const WALK = 6_000;
/** An answer is on its way for so long. */
const SLOW = 1500;

let player: Player;
afterEach(() => player.close());

/** Whatever else the day offers is declined. */
async function open(): Promise<void> {
  await player.run(1000);
  player.use('SysOpenMng')!.gInst().OpenSys(SysId.TRAVEL);
  await player.run(1000);
  if (player.shows('btn_no')) await player.touch('btn_no');
}

/** The ways into the regions of the first page. */
async function entrances(): Promise<(Node & { readonly img_st: Node; readonly box_click: Node })[]> {
  const pages = (await player.see('list_pages')) as List;
  return (pages.getCell(0) as unknown as { items: never[] }).items;
}

async function enterFirst(): Promise<void> {
  const [first] = await entrances();
  await player.touchNode('the first region', () => first?.box_click);
  await player.see('btn_start');
}

test('a region is crossed: a bought throw during a walk, people on the way, and the prize at its end', async () => {
  player = await Player.enter('achi');
  const held = (kind: AttrId) => player.role!.get(kind);
  // Taken before anything is spent; the sums at the end are reckoned from these two.
  const [energy, money] = [held(AttrId.Travel), held(AttrId.YuanBao)];
  await open();
  await enterFirst();

  // Five blocks, and while he walks four more, which nobody walks before the first are done.
  await player.touch('btn_start');
  // Long enough for the first walk to have begun and too short for it to be over.
  await player.run(1800);
  await player.touch('btn_dice');
  const faces = (await player.see('list_dices')) as List;
  // Cells count from 0, so cell 3 is the face with four.
  await player.touchNode('the four', () => faces.getCell(3));
  await player.touch('btn_yes');
  expect(player.texts()).toContain('已走0%');
  // The phone hides its bars, and the screen gets longer.
  player.client.stage.fit(900, 1700);
  await player.run(WALK);
  expect(player.view).toBe('TravelMerchantPop');
  // The bought throw has cost 20 and the walk is five and four blocks, nine in all, which the
  // board shows as 39%.
  expect(held(AttrId.YuanBao)).toBe(money - DIE);
  await player.touch('btn_close');
  expect(player.texts()).toContain('已走39%');

  await player.touch('btn_start');
  await player.run(WALK);
  expect(player.view).toBe('TravelFightPop');
  await player.touch('btn_close');
  for (let i = 0; i < 2; i++) {
    await player.touch('btn_start');
    await player.run(WALK);
  }
  // Two throws before the merchant, one to the fight and two more to the end make five.
  expect(player.sent.filter(({ command }) => command === THROW)).toHaveLength(5);
  // The bought die was paid for in money, so four throws took energy: 4 * 5 = 20.
  expect(held(AttrId.Travel)).toBe(energy - 4 * ENERGY);
  // Something may have lain on the way, too.
  expect(held(AttrId.YuanBao)).toBeGreaterThanOrEqual(money - DIE + PRIZE);

  await player.loginAgain();
  await open();
  expect((await entrances()).map(({ img_st }) => img_st.visible)).toEqual([false, true, true]);
  expect(player.errors).toEqual([]);
});

test('who travels on and on when the line breaks with an answer travels on', async () => {
  player = await Player.enter('achi');
  await open();
  await enterFirst();
  // Must be set before the touches, so that it is the answer to a throw of this journey that gets
  // lost.
  loseAnswer(player, THROW);
  for (const name of ['box_continue', 'btn_yes']) await player.touch(name);
  await player.run(3 * WALK);
  // More than two throws show that the journey went on by itself after the lost answer.
  expect(player.sent.filter(({ command }) => command === THROW).length).toBeGreaterThan(2);
});

test('who throws the dice before the board has come walks when it is there', async () => {
  player = await Player.enter('achi');
  const { client, world } = player;
  // Only the file of the board is held back, by 3 seconds; other requests are passed on without a
  // wait.
  const wait = (url: string) => (url.includes('travelmap') ? 2 * SLOW : 0);
  client.usePlatform({ http: (request, done) => void setTimeout(() => world.http(request, done), wait(request.url)) });
  await open();
  await enterFirst();
  await player.touch('btn_start');
  await player.run(2 * SLOW + WALK);
  expect(player.texts()).toContain('已走21%');
  await player.touch('btn_start');
  // The early throw was sent once and walked later, so with this one there are two. A third would
  // mean that it had been repeated.
  expect(player.sent.filter(({ command }) => command === THROW)).toHaveLength(2);
});

test('on a slow or broken line nobody pays twice, and who leaves before the dice answer has crossed the region', async () => {
  player = await Player.enter('achi');
  const role = player.role!;
  const { send } = role;
  // Makes the touches while answers take 1.5 seconds, so each touch after the first comes before
  // the first answer. The delayed messages keep the old send, which needs the role as its this;
  // that is why it can be put back before they arrive.
  const slowly = async (...names: string[]) => {
    role.send = (...message) => void setTimeout(() => send.apply(role, message), SLOW);
    for (const name of names) await player.touch(name);
    role.send = send;
    await player.run(SLOW);
  };
  const walk = async () => {
    await player.touch('btn_start');
    await player.run(WALK);
  };
  await open();
  await enterFirst();
  await walk();
  await walk();
  expect(player.view).toBe('TravelMerchantPop');
  await slowly('btn_buy', 'btn_buy');
  // The second touch fell into the wait for the first answer and must not have sent a second deal.
  expect(player.sent.filter(({ command }) => command === DEAL)).toHaveLength(1);
  while (player.shows('btn_black')) await player.touchAt(450, 1590);
  loseAnswer(player, DEAL);
  await player.touch('btn_buy');
  await player.run(8000);
  while (player.shows('btn_black')) await player.touchAt(450, 1590);
  // The answer to this purchase never came, so the client must have learnt from the server, once
  // the line was back, that the thing is bought.
  expect(player.shows('img_already')).toBe(true);
  await player.touch('btn_close');
  await player.run(1000);
  // The merchant can still be visited, but the red mark that calls for attention is gone.
  expect([player.shows('btn_merchant'), player.shows('red_merchant')]).toEqual([true, false]);

  await walk();
  await player.touch('btn_close');
  await walk();
  // The throw is on its way when the view is closed, so its answer finds nobody at the board; the
  // region must count as crossed all the same.
  await slowly('btn_start', 'btn_close');
  while (player.shows('btn_black')) await player.touchAt(450, 1590);
  expect((await entrances()).map(({ img_st }) => img_st.visible)).toEqual([false, true, true]);
  await enterFirst();
  await player.run(1000);
  // Whoever enters again starts from the beginning and not from the last block of the journey
  // before.
  expect(player.texts()).toContain('已走0%');
  expect(player.errors).toEqual([]);
});

test('a rescue is won with all stars, and its chests and score are there after a new login', async () => {
  player = await Player.enter('achi');
  const click = async (...names: string[]) => {
    for (const name of names) await player.touch(name);
  };
  /** The pins from above, each row from the left. */
  const pin = async (index: number) => {
    // Sorted as a copy, since sorting children itself would change the order of the nodes in the
    // client. Higher rows come first, and pins of equal height go by x.
    const pins = [...(await player.see('box_elements')).children[3]!.children].sort((a, b) => a.y - b.y || a.x - b.x);
    await player.touchNode('a pin', () => pins[index]);
    await player.run(3000);
  };
  const openPuzzle = async () => {
    await open();
    await player.touch('btn_game');
    const games = (await player.see('list_items')) as List;
    await player.run(500);
    await player.touchNode(
      'the second puzzle',
      () => (games.getCell(1) as unknown as { btn_entrance: Node }).btn_entrance,
    );
  };
  await openPuzzle();
  await click('btn_start');
  await player.run(5000);
  // The order solves the puzzle. The pins are looked up again for each pull, so an index counts
  // those that are there at that moment.
  await pin(2);
  await pin(1);
  expect(player.view).toBe('TravelGameResult');
  await click('btn_close');

  await player.loginAgain();
  await openPuzzle();
  const chests = (await player.see('list_rewards')) as List;
  const money = player.role!.get(AttrId.YuanBao);
  await player.touchNode('the last chest', () => chests.getCell(2));
  // The stars were won before the new login, so the chest pays its 50 only if the server has kept
  // them.
  expect(player.role!.get(AttrId.YuanBao)).toBe(money + SECOND_REGION_CHEST);
  expect(player.errors).toEqual([]);
});

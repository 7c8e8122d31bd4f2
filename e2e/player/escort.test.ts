/*
 * Plays scenes around carts and compares the screen with what the client's store holds. Each test
 * enters with a new Player in the shared variable, and it is closed afterwards. A message from
 * `tell` or a call of UIOpen sets the scene, touches act on it, and `player.run` gives the answers
 * time to arrive.
 */
import { afterEach, expect, test } from 'vitest';
import { Player } from './Player';

const ON_CARDS = { x: 640, y: 800 };
/** A cart waits in a city for as long as this at most. */
const PATIENCE = 200_000;

let player: Player;
afterEach(() => player.close());

const tell = async (gmStr: string) => {
  player.client.VexGlobal.sendMsg(1, { gmStr });
  await player.run(1500);
};

/**
 * A negative `by` leads to the left: -300 goes from x 640 to 340. The finger lifts where the move
 * ended.
 */
async function swipe(by: number): Promise<void> {
  const { pointer } = player.client;
  pointer.down(ON_CARDS.x, ON_CARDS.y);
  pointer.move(ON_CARDS.x + by, ON_CARDS.y + 10);
  pointer.up(ON_CARDS.x + by, ON_CARDS.y + 10);
  await player.run(500);
}

test('a guild loads its cart, a member guards it, and he robs another one on the map', async () => {
  player = await Player.enter('achi');
  await tell('season 1');
  await player.loginAgain();
  const store = player.use('PBbanghuiyunbiao')!;

  await tell('escort');
  player.client.UIOpen.BangHuiYunBiaoAsk?.();
  await player.see('sp_cars');
  expect(player.texts()).toContain('独轮小车');
  await swipe(-300);
  expect(player.texts()).not.toContain('独轮小车');
  await swipe(300);
  expect(player.texts()).toContain('独轮小车');
  for (let i = 0; i < 2; i++) await player.touch('btn_ok');
  expect(store.ybData).toMatchObject({ lv: 2, num: 2 });
  expect(player.texts()).not.toContain('独轮小车');

  await tell('escort guards');
  await player.touch('btn_def');
  await player.touch('btn_ok');
  expect(store.getDefInfo(store.defPos)?.name).toBe(player.role!.name);
  await player.touch('btn_close');
  await player.touch('btn_close');

  await tell('escort run');
  // The list is read anew at each call, so the loop notices a cart that begins to wait. If none
  // does within 200 steps, taking `cityId` throws and the test fails.
  const waiting = () => store.carList.find(({ state }) => state === 1);
  for (let passed = 0; passed < PATIENCE && !waiting(); passed += 1000) await player.run(1000);
  const { cityId } = waiting()!;
  store.reqAtkInfo(cityId);
  await player.touch('btn_ok');
  const { armyId, otherStong: left } = store.atkWar!;
  expect(armyId).toBe(store.atkList[0]?.armyId);

  // `left` was taken before this login, so the list asked for afterwards has to bring the same
  // strength. The cart is found by its `armyId`, not by its place.
  await player.loginAgain();
  store.reqAtkInfo(cityId);
  await player.run(1000);
  expect(store.atkList.find((cart) => cart.armyId === armyId)?.strong).toBe(left);
  expect(player.errors).toEqual([]);
});

test('what the tiredness of the guards means is told on the screen', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.BiaoJuShow?.();
  await player.touch('btn_bs');
  const [mark] = (await player.see('sp_nodes')).children;
  await player.touchNode('the first mark', () => mark);
  // Both coordinates must be above zero, or the text would begin beyond the left or upper edge.
  const { x, y } = (await player.see('lb_desc')).localToGlobal({ x: 0, y: 0 });
  expect([x > 0, y > 0]).toEqual([true, true]);
});

test('the window of a cart closes when it has arrived', async () => {
  player = await Player.enter('achi');
  player.client.UIOpen.BiaoJuShow?.();
  const cart = () => player.first((node) => node.constructor.name === 'Lane');
  await player.touchNode('a cart', cart);
  await player.touch('btn_yb');
  await player.touchNode('the same cart', cart);
  await player.see('lb_endtime');
  await tell('cart');
  await player.run(1000);
  expect(player.shows('lb_endtime')).toBe(false);
  expect(player.errors).toEqual([]);
});

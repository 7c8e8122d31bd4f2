/*
 * Turns the server's clock to the hours of the daily events and checks that each invites the
 * player once, and that an invitation waits while he is in a game or a war. One player and one
 * world serve all the tests, so a test has to leave its views and scenes behind it. The clock only
 * goes forward.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Player } from './Player';

const SECOND = 1000;
const HOUR = 3_600_000;
const DAY = 24 * HOUR;
const ZONE = 8 * HOUR;

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
  await player.run(SECOND);
});
afterAll(() => player.close());

/** Turns the world's clock on to the next time that it is so late. */
async function turnTo(hour: number): Promise<void> {
  const { server } = player;
  // The zone is added to get the local time of day. From 10:00 to 13 it is 3 hours; from 19:30 to
  // 17 it is -2.5, so a day is added and the clock moves 21.5 hours. If it is that hour already, a
  // whole day passes.
  const ahead = hour * HOUR - ((server.now() + ZONE) % DAY);
  server.turnClock(ahead > 0 ? ahead : ahead + DAY);
  await player.run(6 * SECOND);
}

const views = () => player.use('UILayerMng')!.gInst();
const scenes = () => player.use('SceneMng')!.gInst();

test.each([
  ['the quiz', 13, 'DaTi'],
  ['the fishing', 17, 'Fish'],
  ['the war of the wulin', 17.5, 'WulinfzScene'],
  ['the race over the roofs', 18, 'FlyRacingMainView'],
  ['the battle of two camps', 18.5, 'BattleLight'],
  ['the leader of the jianghu', 19, 'FactionBoss'],
  ['the war of the guilds', 19.5, 'WenDingJHScene'],
])('%s calls the player at its hour, and only once', async (_, hour, place) => {
  await turnTo(hour - 0.1);
  expect(player.shows('btn_yes')).toBe(false);
  await turnTo(hour);
  await player.touch('btn_yes');
  await player.run(3 * SECOND);
  // Some events open a scene and others a view. It is noted here because the scene is closed
  // below.
  const isScene = scenes().activityScene?.configureName === place;
  expect(isScene || views().checkExist(place)).toBe(true);
  views().removeAll();
  if (isScene) scenes().CloseThis();
  await player.run(8 * SECOND);
  expect(player.shows('btn_yes')).toBe(false);
  expect(player.errors).toEqual([]);
});

test.each([
  ['the fishing', 17],
  ['the race over the roofs', 18],
])('%s calls nobody away from a game, but after it', async (_, hour) => {
  await turnTo(hour - 0.1);
  // Nobody has told the client in its leap that yesterday's war is over.
  if (player.shows('btn_no')) await player.touch('btn_no');
  player.client.UIOpen.PaokuShow?.();
  await player.run(3 * SECOND);
  await turnTo(hour);
  expect([player.view, player.shows('btn_yes')]).toEqual(['PaokuMain', false]);
  views().removeAll();
  // The touch needs the invitation to be there, so it proves that it came after the game, and
  // declines it.
  await player.touch('btn_no');
  expect(player.errors).toEqual([]);
});

test('whoever goes to a war is called elsewhere only after it', async () => {
  await turnTo(18);
  await player.see('btn_yes');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'war guild' });
  await player.run(2 * SECOND);
  player.use('PBwendingjh')!.enterScene();
  await player.run(6 * SECOND);
  expect([scenes().activityScene?.configureName, player.shows('btn_yes')]).toEqual(['WenDingJHScene', false]);
  scenes().CloseThis();
  await player.touch('btn_no');
  expect(player.errors).toEqual([]);
});

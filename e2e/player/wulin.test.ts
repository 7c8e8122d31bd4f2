/*
 * Plays one player through the war of the groups, from entering the map to his place in the
 * scores. The test is a single chain: the team has to guard one city before it can be moved to
 * another, and the challenge is fought from there. The store is fetched once and read again after
 * the second login, to see that the team still stands where it was.
 */
import { afterEach, expect, test } from 'vitest';
import { comeAlone, touchPanel, waitForFight } from './cities';
import { Player } from './Player';

const SECOND = 1000;
/** Beside the city that the player's group holds at first. */
const CITY = 11;
const ANYWHERE = [450, 1540] as const;

let player: Player;
// Runs after a failed expectation too, so the player is closed either way.
afterEach(() => player.close());

test('in the war of the three groups a team guards a city, goes to attack another one, loses a challenge, and sees its place', async () => {
  player = await Player.enter('achi');
  player.client.VexGlobal.sendMsg(1, { gmStr: 'war wulin' });
  await player.run(2 * SECOND);
  const wulin = player.use('PBwulinfenzheng')!;
  wulin.askEnterMap();
  await player.run(3 * SECOND);
  expect(player.view).toBe('WulinFirstEnter');
  await player.touchAt(...ANYWHERE);

  await player.touch('img_mydef');
  await player.touch('btn_yes');
  const guarded = wulin.teamCityId;
  // The city is chosen by the game and not by the test, so only its group is compared.
  expect(wulin.cityInfoDict.get(guarded)?.groupId).toBe(wulin.groupId);
  await player.touch('btn_close');

  // The scene's declared type tells nothing of this map, so the cast names just the one method
  // that is used.
  const { map } = player.use('SceneMng')!.gInst().activityScene as unknown as {
    map: { addCityPanel(id: number): void };
  };
  // Puts up the panel of city 11 directly, without a search for it on the map.
  map.addCityPanel(CITY);
  await touchPanel(player, 'war');
  await player.touch('btnInBattle');
  // The team stands in one city at a time.
  await player.touch('btn_yes');
  await player.see('btnOutBattle');
  expect(wulin.teamCityId).toBe(CITY);

  await waitForFight(player);
  comeAlone(player);
  await player.touch('btnSolo');
  await player.touch('btn_yes');
  await player.touch('btnJump');
  expect(player.view).toBe('BattleResultFail');
  await player.touchAt(...ANYWHERE);
  await player.touch('btnClose');

  await player.touch('img_score');
  await player.run(SECOND);
  expect(player.view).toBe('WulinfzWarScore');
  expect(player.texts()).toContain(player.role!.name);
  await player.loginAgain();
  // The map is asked for again after the login, and the city is read once the answer has had two
  // seconds.
  wulin.askEnterMap();
  await player.run(2 * SECOND);
  expect(wulin.teamCityId).toBe(CITY);
  // Comes last, so that it covers errors from the whole run.
  expect(player.errors).toEqual([]);
});

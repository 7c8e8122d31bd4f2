/*
 * Tests what meets the player in the city, on the map and among his friends: rewards that follow
 * one another, a scene taken up again after a login, the pointing finger, and gifts. Touches are
 * mixed with direct calls to the client's models and managers. Between the steps time has to run,
 * since views and answers take a while to come.
 */
import { afterEach, expect, test } from 'vitest';
import { giftsOf } from '../../sample/server/features/people/friends/shown';
import { passedStage } from '../../sample/server/state/story';
import { AttrId } from '../../src/defs/GameEnum';
import type { Node } from '../../src/engine';
import type { FuncScene } from '../../src/features/home/city/FuncScene';
import { create } from '../../src/proto';
import { growUp, knowAllBut } from './grownRole';
import { Player } from './Player';
import { World } from './World';

/** After it a newcomer is shown what he could do. */
const LONG_REST = 20_000;

let player: Player;
afterEach(() => player.close());

test('on the map a reward whose thing was looked at still closes, and the next one comes', async () => {
  player = await Player.enter('achi');
  await player.touch('btn_fight');
  await player.see('btn_main');
  const rewards = player.use('GoodsFlyMore')!;
  // Looked up anew on each call, because curLayer changes when the next reward takes the place of
  // the first.
  const thing = () => rewards.curLayer?.item_root.children[0];
  // Both are asked for at once, so the second has to wait until the first is closed.
  for (const id of [3000020, 3000021]) rewards.show([create('Item', { type: 111, id, num: 1 })]);
  await player.run(3000);
  const first = rewards.curLayer;
  await player.touchNode('the thing', thing);
  expect(player.view).toBe('ToolsTips1');
  // Beside the tip, and then beside the reward.
  for (let i = 0; i < 2; i++) {
    await player.touchAt(20, 20);
    await player.run(1000);
  }
  await player.run(2000);
  expect(rewards.curLayer).not.toBe(first);
  expect(player.first((node) => node === thing())).toBeDefined();
  expect(player.errors).toEqual([]);
});

test('who logs in again in the middle of a scene is in it at once', async () => {
  player = await Player.enter('neu');
  const hears = (words: string) => player.view === 'Talk' && player.texts().join('').includes(words);
  // The role is missing until the login is through, so it is tested first. The texts are joined,
  // as a sentence may be spread over several nodes.
  await player.play({ until: () => player.role && passedStage(player.role) === 2001 && hears('六只，三个人') });
  await player.loginAgain();
  await player.run(2500);
  expect(player.view).toBe('Talk');
  expect(player.errors).toEqual([]);
});

test('one finger at a time points at something in the city', async () => {
  const world = new World();
  knowAllBut(growUp(world.sample.game, 'xuetu', 15), 0);
  player = await Player.join(world, 'xuetu');
  // No guide is left to run.
  Object.assign(player.use('PBnewbie')!, { must: 0, many: [] });
  player.use('NewbieMng')!.gInst().resetData();
  (player.use('SceneMng')!.gInst().activityScene as FuncScene).refWeekGuide();
  // Counts the fingers in a node and below it. A hidden node counts as 0 with everything under it;
  // otherwise the sum starts at 1 for a finger and at 0 for anything else.
  const fingers = (node: Node): number => {
    if (!node.visible) return 0;
    const isFinger = (node as { skin?: string }).skin === 'res/newbie/xszy_finger.png';
    return node.children.reduce((sum, child) => sum + fingers(child), Number(isFinger));
  };
  await player.run(LONG_REST);
  expect([player.view, fingers(player.client.stage)]).toEqual(['FuncScene', 1]);
});

test('what friends give back is collected by the next touch', async () => {
  player = await Player.enter('achi');
  const role = player.role!;
  // With no gifts waiting, the first touch has nothing to collect, and what the second brings must
  // be the friends' answer.
  giftsOf(role).waiting.clear();
  player.client.UIOpen.FriendShow?.();
  await player.touch('btn_get_give');
  // Their gifts are on their way.
  await player.run(4000);
  const before = role.get(AttrId.Travel);
  await player.touch('btn_get_give');
  expect(role.get(AttrId.Travel)).toBeGreaterThan(before);
});

import { afterEach, expect, test } from 'vitest';
import { passedStage } from '../../sample/server/campaign';
import { create } from '../../src/proto';
import { Player } from './Player';

let player: Player;
afterEach(() => player.close());

test('on the map a reward whose thing was looked at still closes, and the next one comes', async () => {
  player = await Player.enter('achi');
  await player.touch('btn_fight');
  await player.see('btn_main');
  const rewards = player.use('GoodsFlyMore')!;
  const thing = () => rewards.curLayer?.item_root.children[0];
  for (const id of [1, 2]) rewards.show([create('Item', { type: 111, id, num: 1 })]);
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
  await player.play({ until: () => player.role && passedStage(player.role) === 2001 && hears('六只，三个人') });
  await player.loginAgain();
  await player.run(2500);
  expect(player.view).toBe('Talk');
  expect(player.errors).toEqual([]);
});

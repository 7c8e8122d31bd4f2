import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const TIME = 30_000;
/** Answers count only a moment after a line came up. */
const READING = 2000;
const ANSWER = 500;

let game: Game;
beforeAll(async () => {
  game = await Game.enter();
});
afterAll(() => game.close());

/** Asks the client in the page. */
const ask = <Answer>(question: string) => game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

async function touch(...names: string[]): Promise<void> {
  for (const name of names) {
    await game.waitFor(name);
    await game.rest();
    await game.touch(name);
  }
}

test('somebody in the city tells his story, and the server remembers how far it has come', async () => {
  const people = () => ask<number[]>(`use('PBqiyu').getQiYuNpcList().map(({ npcId }) => npcId)`);
  const before = await people();
  await ask(`use('SceneMng').gInst().activityScene.forceToPosX(1055)`);
  await touch('btn_talk');
  await game.waitFor('img_btn0');
  while (await game.shows('img_btn0')) {
    await ask(`clock.step(${READING})`);
    await game.touch('img_btn0');
    await game.page.waitForTimeout(ANSWER);
  }
  await expect.poll(people, { timeout: TIME }).not.toEqual(before);
  const after = await people();
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  expect(await people()).toEqual(after);
});

test('a hunted bandit is found on the map and fought', async () => {
  await touch('btn_fight');
  await game.waitFor('img_thumb');
  await game.entered();
  const count = await ask<number>(`use('PBjianghudaozei').daozeiUnits.size`);
  await ask(`UIOpen.DaoZeiShow()`);
  await touch('btn_click');
  await game.waitFor('spr_npc');
  await touch('btn_click');
  const bandits = `window.client.use('PBjianghudaozei').daozeiUnits.size`;
  await game.page.waitForFunction(`${bandits} === ${count - 1}`, undefined, { timeout: TIME });
  await game.waitFor('btnJump');
  expect(game.errors).toEqual([]);
});

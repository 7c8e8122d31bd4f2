import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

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

/** Touches a button until the view with `sign` is gone: views take no touches while they open. */
async function touchAway(button: string, sign = button): Promise<void> {
  await game.waitFor(sign);
  while (await game.shows(sign)) {
    await ask(`clock.step(${READING})`);
    // It may have gone meanwhile.
    const place = await game.find(button);
    if (place) await game.tap(place.x, place.y);
    await game.page.waitForTimeout(ANSWER);
  }
}

test('somebody in the city tells his story, and the server remembers how far it has come', async () => {
  const people = () => ask<number[]>(`use('PBqiyu').getQiYuNpcList().map(({ npcId }) => npcId)`);
  const before = await people();
  await ask(`use('SceneMng').gInst().activityScene.forceToPosX(1055)`);
  await game.touch('btn_talk');
  await touchAway('img_btn0');
  await expect.poll(people).not.toEqual(before);
  const after = await people();
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  expect(await people()).toEqual(after);
});

test('a hunted bandit is found on the map and fought', async () => {
  await game.touch('btn_fight');
  await game.waitFor('img_thumb');
  await game.entered();
  const count = await ask<number>(`use('PBjianghudaozei').daozeiUnits.size`);
  await ask(`UIOpen.DaoZeiShow()`);
  await touchAway('btn_click', 'img_tree');
  await touchAway('btn_click', 'spr_npc');
  const bandits = `window.client.use('PBjianghudaozei').daozeiUnits.size`;
  await game.page.waitForFunction(`${bandits} === ${count - 1}`);
  await game.waitFor('btnJump');
  expect(game.errors).toEqual([]);
});

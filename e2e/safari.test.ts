import { afterEach, expect, test } from 'vitest';
import { as } from './Game';
import { SafariGame } from './SafariGame';

let game: SafariGame;
afterEach(() => game.close());

test('a new player gets from the first page into the first chapter on an iPhone', async () => {
  let t = performance.now();
  const say = async (n: string) => { console.log(n, Math.round(performance.now() - t)); t = performance.now(); await game.shot(`shots/safari/${n}.png`); };
  game = await SafariGame.start(as('OPENID=achi&REQUEST_SL_BY_BG=true&USERAGREE_NONEED=true'));
  await say('start');
  await game.waitFor('btn_bag');
  await say('city');
  await game.touch('btn_bag');
  await game.waitFor('lst_items');
  await say('bag');
  await new Promise((r) => setTimeout(r, 5000));
  await say('bag2');
  const texts = { joined: '👨' + '\u200d👨'.repeat(16000), families: '👨\u200d👩\u200d👧'.repeat(5333), plain: '👨'.repeat(16000), han: '驿'.repeat(16000), marks: 'a' + '\u0301'.repeat(16000) };
  for (const [n, text] of Object.entries(texts)) {
    const a = performance.now();
    await game.page.evaluate((text) => {
      const find = (node: any): any => { for (const c of node.children) { const f = c.visible && ('fontSize' in c && c.text ? c : find(c)); if (f) return f; } };
      const label = find(window.client!.stage);
      const c = new label.constructor(text); c.pos(40, 300); window.client!.stage.addChild(c);
      return new Promise((r) => requestAnimationFrame(() => requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(() => { c.destroy(); r(1); }))))) as any;
    }, text);
    console.log(n, Math.round(performance.now() - a));
  }
  await say('texts');
  expect(await game.errors()).toEqual([]);
});

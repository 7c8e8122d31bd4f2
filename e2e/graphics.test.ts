import { afterAll, beforeAll, expect, test } from 'vitest';
import { digest } from '../sample/assets/digest';
import { ScriptPage } from '../tools/ScriptPage';

const SETTLE = 500;

/** Large and small pictures, one with stretched edges, a text and a plain colour. */
const SCENE = `
  import { Image, Label, loader, stage, startEngine } from '../src/engine';
  (async () => {
    loader.basePath = '/';
    await startEngine({ width: 900, height: 1600, background: '#1f323b' });
    const pictures = ['res/loading/l_0.jpg', 'res/icon/item/3000020.png', 'res/common/element/vq_panel_10.png'];
    await new Promise((done) => loader.load(pictures, done));
    for (const [index, path] of pictures.entries()) stage.addChild(new Image(path)).pos(index * 200, index * 300);
    stage.addChild(new Label('lamp')).pos(40, 1400);
    const { canvas } = stage;
    window.graphics = canvas.getContext('webgl2').getExtension('WEBGL_lose_context');
  })();`;

let page: ScriptPage;

beforeAll(async () => {
  page = await ScriptPage.open({ code: SCENE, folder: import.meta.dirname }, { width: 450, height: 800 });
  await page.page.waitForFunction('window.graphics');
  // However slow the machine is, the scene has been drawn then.
  await page.page.evaluate('new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)))');
});
afterAll(() => page.close());

async function seen(): Promise<string> {
  await page.page.waitForTimeout(SETTLE);
  return digest(await page.page.screenshot());
}

/** What is seen as soon as nothing changes any more. */
async function settled(): Promise<string> {
  let last = '';
  for (let now = await seen(); now !== last; now = await seen()) last = now;
  return last;
}

test('all pictures come back after the device took the graphics memory away, also over a line that is still down', async () => {
  const before = await settled();
  let isDown = true;
  await page.page.route('**/res/**', (route) => (isDown ? route.abort() : route.continue()));
  await page.page.evaluate('window.graphics.loseContext()');
  await page.page.waitForTimeout(SETTLE);
  await page.page.evaluate('window.graphics.restoreContext()');
  expect(await seen()).not.toBe(before);
  isDown = false;
  await expect.poll(seen).toBe(before);
});

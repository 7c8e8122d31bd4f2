/*
 * Checks in a real browser what the engine paints, by comparing digests of screenshots and single
 * pixels. SCENE is code that runs in the page. One page is opened for all tests and stays open
 * between them, so the filter test looks at it after the test before has taken its graphics away
 * and brought them back. The window is half as large as the stage, so places on the stage are
 * halved in a screenshot.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { digest } from '../sample/assets/digest';
import { ScriptPage } from '../tools/ScriptPage';

const SETTLE = 500;

/** Large and small pictures, one with stretched edges, a text, a plain colour, and one colour under several filters. */
const SCENE = `
  import { Box, darkFilter, Image, Label, loader, stage, startEngine } from '../src/engine';
  (async () => {
    loader.basePath = '/';
    await startEngine({ width: 900, height: 1600, background: '#1f323b' });
    const pictures = ['res/loading/l_0.jpg', 'res/icon/item/3000020.png', 'res/common/element/vq_panel_10.png'];
    await new Promise((done) => loader.load(pictures, done));
    for (const [index, path] of pictures.entries()) stage.addChild(new Image(path)).pos(index * 200, index * 300);
    stage.addChild(new Label('lamp')).pos(40, 1400);
    const looks = [[], [darkFilter], [], [darkFilter]];
    for (const [index, filters] of looks.entries()) {
      const box = stage.addChild(new Box()).pos(index * 100, 1500);
      box.graphics.drawRect(0, 0, 100, 100, '#c86432');
      box.filters = filters;
      box.gray = index > 1;
    }
    const { canvas } = stage;
    window.graphics = (canvas.getContext('webgl2') ?? canvas.getContext('webgl')).getExtension('WEBGL_lose_context');
  })();`;

let page: ScriptPage;

async function show(code: string): Promise<ScriptPage> {
  const page = await ScriptPage.open({ code, folder: import.meta.dirname }, { width: 450, height: 800 });
  // The scene sets window.graphics as its last step, so by then the pictures are loaded and
  // everything has been added.
  await page.page.waitForFunction('window.graphics');
  // However slow the machine is, the scene has been drawn then.
  await page.page.evaluate('new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)))');
  return page;
}

beforeAll(async () => {
  page = await show(SCENE);
});
afterAll(() => page.close());

async function seen(on = page): Promise<string> {
  await on.page.waitForTimeout(SETTLE);
  return digest(await on.page.screenshot());
}

/** What is seen as soon as nothing changes any more. */
async function settled(on = page): Promise<string> {
  // Ends once two screenshots in a row, at least SETTLE milliseconds apart, have the same digest.
  // A scene that keeps moving would hold it until the test runs out of time.
  let last = '';
  for (let now = await seen(on); now !== last; now = await seen(on)) last = now;
  return last;
}

/** Runs before the scene: the device has no graphics of these names. */
const without = (names: string) => `{
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (name, options) {
    return /${names}/.test(name) ? null : getContext.call(this, name, options);
  };
}`;

test('a device with WebGL 1 shows the same', async () => {
  // The patch has to stand before the scene, which asks for its context as it starts. The pattern
  // 'webgl2' does not match 'webgl', so WebGL 1 is still given.
  const older = await show(without('webgl2') + SCENE);
  try {
    expect([await settled(older), older.errors]).toEqual([await settled(), []]);
  } finally {
    await older.close();
  }
});

test('all pictures come back after the device took the graphics memory away, also over a line that is still down', async () => {
  const before = await settled();
  let isDown = true;
  // The handler reads isDown at each request, so setting it to false later lets new requests
  // through without another route.
  await page.page.route('**/res/**', (route) => (isDown ? route.abort() : route.continue()));
  await page.page.evaluate('window.graphics.loseContext()');
  await page.page.waitForTimeout(SETTLE);
  await page.page.evaluate('window.graphics.restoreContext()');
  // With the line still down the pictures cannot be loaded again, so the view has to differ from
  // before.
  expect(await seen()).not.toBe(before);
  isDown = false;
  await expect.poll(seen).toBe(before);
});

test('each filter has its own colours', async () => {
  const canvas = createCanvas(450, 800);
  const pen = canvas.getContext('2d');
  pen.drawImage(await loadImage(await page.page.screenshot()), 0, 0);
  // The four boxes are 100 wide and start at y 1500. At half size they are 50 wide from y 750,
  // which puts their middles at x 25, 75, 125 and 175 and y 775. subarray drops the alpha value.
  const colors = [25, 75, 125, 175].map((x) => [...pen.getImageData(x, 775, 1, 1).data.subarray(0, 3)]);
  // In order: plain, darkened, grey, and grey with the dark filter. The plain colour is #c86432,
  // and the dark filter halves each part of it.
  expect(colors).toEqual([
    [200, 100, 50],
    [100, 50, 25],
    [162, 156, 144],
    [124, 118, 106],
  ]);
});

/*
 * Opens the client under bad conditions, such as refused, worthless or stalled files, a doubled
 * start or a browser without WebGL, and checks what the player gets to see. Apart from the consent
 * test, whose whole setup is its query, each test puts its routes or scripts on the page before
 * goto, since they don't touch requests already made.
 */
import { afterEach, expect, test } from 'vitest';
import { Game, READY_ROLE } from './Game';

let game: Game;
afterEach(() => game.close());

test.each(['main-*.js', 'host.js'])('a page whose %s was refused starts again by itself', async (file) => {
  game = await Game.start('host.js');
  let asked = 0;
  await game.page.route(`**/${file}`, (route) => {
    asked++;
    // Only the first request fails, so the test passes only if the page asks again.
    return asked === 1 ? route.fulfill({ status: 503 }) : route.continue();
  });
  await game.page.goto(game.address);
  await game.waitFor('btn_login');
  expect(asked).toBeGreaterThan(1);
});

// Without a status, fulfill answers 200, so nothing but the body shows that the file is worthless.
test.each(['', '{}'])('who gets "%s" in place of each first file at first gets in all the same', async (body) => {
  game = await Game.start('host.js');
  const asked = new Set<string>();
  await game.page.route(/\/(version\d|fileconfig|resself\/all|resself\/data|assets\/ui-)/, (route) => {
    const url = route.request().url();
    // Counted by whole URL: each address is spoiled once, and a retry with another query would be
    // spoiled again.
    const isFirst = !asked.has(url);
    asked.add(url);
    return isFirst ? route.fulfill({ body }) : route.continue();
  });
  await game.page.goto(game.address + READY_ROLE);
  await game.entered();
  expect(asked.size).toBeGreaterThan(4);
});

test('a page whose script stalls offers to start again', async () => {
  game = await Game.start('host.js');
  let asked = 0;
  await game.page.route('**/main-*.js', (route) => {
    asked++;
    // A route left unhandled keeps its request hanging, which is the stall.
    return asked === 1 ? undefined : route.continue();
  });
  // The load event would wait for the hanging script, so goto returns at commit.
  await game.page.goto(game.address, { waitUntil: 'commit' });
  await game.page.locator('#failure').click();
  await game.waitFor('btn_login');
});

test('a host that begins twice at once leads into the game', async () => {
  game = await Game.start('host.js');
  await game.page.route('**/host.js', async (route) => {
    const script = await (await route.fetch()).text();
    // The wrapper runs the first loadJsEnd, then calls gameBegin once more 200 ms later.
    const twice = 'const begin = loadJsEnd; loadJsEnd = () => { begin(); setTimeout(gameBegin, 200); };';
    await route.fulfill({ body: script + twice, contentType: 'text/javascript' });
  });
  await game.page.goto(game.address + READY_ROLE);
  await game.entered();
});

test('a browser without graphics says so', async () => {
  game = await Game.start('host.js');
  await game.page.addInitScript(`{
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (kind, ...options) {
      return kind === '2d' ? getContext.call(this, kind, ...options) : null;
    };
  }`);
  await game.page.goto(game.address);
  await game.page.getByText('点不亮灯').waitFor();
});

test('no link leads a player past the consent', async () => {
  game = await Game.start('?REQUEST_SL_BY_BG=true&UNSHOW_PRIVACY=true&USERAGREE_NONEED=true&OPENID=achi');
  await game.waitFor('check_both');
});

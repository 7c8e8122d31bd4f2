import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

const PLAYER = '?OPENID=lamp';
/** Leads past the login view. */
const DIRECT = `${PLAYER}&REQUEST_SL_BY_BG=true&USERAGREE_NONEED=true`;
const ENTERED = '登录成功';
/** Clicks closer together than this count as one. */
const CLICK_GAP = 400;

let game: Game;
let lines: string[];
afterEach(() => game.close());

async function start(query: string): Promise<void> {
  game = await Game.start('host.js');
  lines = [];
  game.page.on('console', (message) => lines.push(message.text()));
  await game.page.goto(game.address + query);
}

async function touch(name: string): Promise<void> {
  await game.waitFor(name);
  await game.page.waitForTimeout(CLICK_GAP);
  await game.touch(name);
}

async function logged(text: string): Promise<void> {
  await expect.poll(() => lines.some((line) => line.startsWith(text)), { timeout: 15_000 }).toBe(true);
}

test('a new player creates a hero, and comes back with one touch', async () => {
  await start(PLAYER);
  await touch('btn_ok');
  await touch('check_both');
  await touch('btn_login');
  await touch('btn_woman');
  await touch('btn_create');
  await logged(ENTERED);

  lines.length = 0;
  await game.page.reload();
  await touch('btn_ok');
  await touch('btn_login');
  await logged(ENTERED);
  expect(game.errors).toEqual([]);
});

test('the login waits for the list, and survives a cut connection', async () => {
  let questions = 0;
  let connections = 0;
  await start('host.js');
  await game.page.route('**/askLoginServer', (route) => {
    questions++;
    return questions === 1 ? route.fulfill({ body: 'no list' }) : route.continue();
  });
  await game.page.routeWebSocket('**/websocket', (socket) => {
    connections++;
    const isCut = connections === 1;
    const server = socket.connectToServer();
    socket.onMessage((message) => (isCut ? socket.close() : server.send(message)));
  });
  await game.page.goto(game.address + DIRECT);
  await game.waitFor('btn_create');
  expect([questions, connections]).toEqual([2, 2]);
});

test('nobody gets into a closed server, or a game with a forbidden name', async () => {
  await start('host.js');
  const closed = { id: '3', sid: '3', name: '雪岭关', status: 4, ip: 'ws://nowhere', lv: 0 };
  await game.page.route('**/askLoginServer', (route) => route.fulfill({ json: { list: [closed] } }));
  await game.page.goto(`${game.address + PLAYER}&USERAGREE_NONEED=true`);
  await touch('btn_ok');
  await touch('btn_login');
  await game.page.waitForTimeout(CLICK_GAP);
  expect(lines.filter((line) => line.startsWith('开始连接网络'))).toEqual([]);

  await game.page.unroute('**/askLoginServer');
  await game.page.goto(game.address + DIRECT);
  await touch('txt_input');
  await game.page.keyboard.press('Control+A');
  await game.page.keyboard.insertText('代充');
  await touch('btn_create');
  await game.page.waitForTimeout(CLICK_GAP);
  expect(lines.filter((line) => line.endsWith(' 1004'))).toEqual([]);
});

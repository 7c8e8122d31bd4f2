/*
 * Plays logins against a running game: a new player, a broken list or connection, a change of
 * account, and cases that must be refused. Each test starts a game of its own, which is closed
 * after it. Where requests or sockets are caught, a first page is opened, then the routes are set,
 * and only then is the real address loaded, so that they catch its first request. Tests clear
 * game.lines before a step whose log they wait for, so that older lines cannot count.
 */
import type { WebSocketRoute } from 'playwright-core';
import { afterEach, expect, test } from 'vitest';
import { as, Game } from './Game';

/** A new player makes the role at once: the story that leads there has a test of its own. */
const AT_ONCE = 'USE_NEW_CRTROLE=true';
const PLAYER = as(`OPENID=lamp&${AT_ONCE}`);
/** Leads past the login view. */
const DIRECT = `${PLAYER}&REQUEST_SL_BY_BG=true&USERAGREE_NONEED=true`;
const ENTERED = '登录成功';

let game: Game;
afterEach(() => game.close());

async function start(query: string): Promise<void> {
  game = await Game.start('host.js');
  await game.page.goto(game.address + query);
}

test('a new player creates a hero, and comes back with one touch', async () => {
  await start(PLAYER);
  await game.touch('btn_ok', 'check_both', 'btn_login', 'btn_woman', 'btn_create');
  await game.logged(ENTERED);

  // The first login has logged the same text, so without this the wait below could end on that old
  // line.
  game.lines.length = 0;
  await game.page.reload();
  await game.touch('btn_login');
  await game.logged(ENTERED);
  // The present for whoever comes back from his bookmarks waits for this.
  expect(await game.page.evaluate('VexGlobal.IS_ACCESS_AGAIN')).toBe(true);
  expect(game.errors).toEqual([]);
});

test('the login waits for the list, and survives a cut connection', async () => {
  let questions = 0;
  let connections = 0;
  await start('host.js');
  await game.page.route('**/askLoginServer', (route) => {
    questions++;
    // The first answer is no list at all; the client has to ask again to get the real one. That
    // makes two questions.
    return questions === 1 ? route.fulfill({ body: 'no list' }) : route.continue();
  });
  await game.page.routeWebSocket('**/websocket', (socket) => {
    connections++;
    const isCut = connections === 1;
    const server = socket.connectToServer();
    // Once onMessage is set, Playwright no longer passes on what the page sends, so it is sent by
    // hand. The first connection is closed at its first message instead, and the login has to go
    // through the second.
    socket.onMessage((message) => (isCut ? socket.close() : server.send(message)));
  });
  await game.page.goto(game.address + DIRECT);
  await game.waitFor('btn_create');
  expect([questions, connections]).toEqual([2, 2]);
});

test('a connection that breaks in the middle of the game comes back unseen', async () => {
  await start('host.js');
  const connections: WebSocketRoute[] = [];
  await game.page.routeWebSocket('**/websocket', (socket) => {
    connections.push(socket);
    // Without handlers messages pass both ways untouched; the socket is kept only to be closed
    // later.
    socket.connectToServer();
  });
  await game.page.goto(`${game.address + DIRECT}&OPENID=achi&USE_NEW_CRTROLE=false`);
  await game.entered();
  await game.touch('btn_head');
  await game.waitFor('btn_setting');

  game.lines.length = 0;
  await connections[0]!.close();
  await game.logged(ENTERED);
  // One new connection was made, and the main view was not entered afresh, so the player stayed
  // where he was.
  expect([connections.length, game.lines.includes('Main onEnter')]).toEqual([2, false]);
  // The view still stands, and the server answers it.
  await game.touch('btn_head');
  await game.logged('parseMsg cmd==> 1022');
  expect(game.errors).toEqual([]);
});

/** Name, attributes, settings, things and heroes, as the client knows them. */
function knownRole(): Promise<string> {
  return game.page.evaluate(() => {
    const { use } = window.client!;
    const { attrs, settingData } = use('PBrole')!;
    const known = [use('PBrole')!.getName(), attrs, settingData, use('PBbag'), use('PBxiake')];
    return JSON.stringify(known, (name, value: unknown) => {
      // The bag adds up what it holds when somebody asks for the first time.
      if (name === 'holdings') return undefined;
      // JSON would write any Map as {}, and two different roles could look the same. As a list of
      // entries its content counts, and so does its order.
      return value instanceof Map ? [...value] : value;
    });
  });
}

async function logInAs(account: string): Promise<void> {
  await game.type('txt_account', account);
  game.lines.length = 0;
  await game.touch('btn_login');
}

test('another account finds nothing of the last one', async () => {
  await start(`dev.html?USERAGREE_NONEED=true&${AT_ONCE}`);
  await game.touch('btn_ok');
  await logInAs('newcomer');
  await game.touch('btn_create');
  await game.logged(ENTERED);
  const fresh = await knownRole();

  await game.page.goto(`${game.address}dev.html?USERAGREE_NONEED=true`);
  await logInAs('achi');
  await game.entered();
  // Shows that the two roles can be told apart at all; otherwise the last comparison would prove
  // nothing.
  expect(await knownRole()).not.toBe(fresh);
  // Changes the account from within the game, without loading an address, so whatever the client
  // still held of the other role would show up in the next comparison.
  await game.touch('btn_head', 'btn_setting', 'btn_account', 'btn_yes');
  await logInAs('newcomer');
  await game.logged(ENTERED);
  expect(await knownRole()).toBe(fresh);
  expect(game.errors).toEqual([]);
});

test('nobody gets into a closed server, or a game with a forbidden name', async () => {
  await start('host.js');
  const closed = { id: '3', sid: '3', name: '雪岭关', status: 4, ip: 'ws://nowhere', lv: 0 };
  // The only server in the list is the closed one, so there is no other to choose.
  await game.page.route('**/askLoginServer', (route) => route.fulfill({ json: { list: [closed] } }));
  await game.page.goto(`${game.address + PLAYER}&USERAGREE_NONEED=true`);
  await game.touch('btn_ok', 'btn_login');
  // Something that must not happen can be checked only after the client has had time to do it.
  await game.rest();
  expect(game.lines.filter((line) => line.startsWith('开始连接网络'))).toEqual([]);

  await game.page.unroute('**/askLoginServer');
  await game.page.goto(game.address + DIRECT);
  await game.type('txt_input', '代充');
  await game.touch('btn_create');
  await game.rest();
  // The space belongs to the check: a line that ends in 11004 would not count.
  expect(game.lines.filter((line) => line.endsWith(' 1004'))).toEqual([]);
});

/*
 * Runs the sample server on a free local port, gives the client settings that point to it, and
 * logs a guest in until the city's bag can be opened.
 */
import type { AddressInfo } from 'node:net';
import { expect, test } from 'vitest';
import { smallestServer } from '../sample/smallest';
import { Game } from './Game';

test('the smallest server lets a player into the city', async () => {
  // Port 0 lets the system choose, so the real port must be read back for LOGIN_IP.
  const server = smallestServer().listen(0);
  const { port } = server.address() as AddressInfo;
  const game = await Game.start('host.js');
  const settings = {
    LOGIN_IP: `http://127.0.0.1:${port}/`,
    RES_URL: game.address,
    RES_VERSION: '1',
    OPENID: 'guest',
    LOGIN_KEY: 'ticket',
    DEV: 'h5',
  };
  const body = `window.loadJsEnd = () => {
    Object.assign(window.VexGlobal, ${JSON.stringify(settings)});
    window.VexGlobal.ReleaseParaInit();
    window.gameBegin();
  };`;
  // Must be set before goto, or the page loads its own host.js.
  await game.page.route('**/host.js', (route) => route.fulfill({ body, contentType: 'text/javascript' }));
  await game.page.goto(game.address);
  await game.touch('btn_login', 'btn_bag');
  await game.waitFor('btn_close');
  expect(game.errors).toEqual([]);
  await game.close();
  server.close();
});

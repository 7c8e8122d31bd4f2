import { afterEach, expect, test } from 'vitest';
import { Game } from './Game';

const CITY = 12;

let game: Game;
afterEach(() => game.close());

/** Asks a store of the client. */
const ask = <Answer>(question: string) => game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

test('a player joins the war over a city, challenges somebody, leaves, and his people stay', async () => {
  game = await Game.enter();
  // At other hours the gates are bolted. The server's new time ends the connection.
  await game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: 'hour 20' })`);
  game.lines.length = 0;
  await game.page.reload();
  await game.entered();
  await ask(`use('PBjianghuwar').reqWar(${CITY})`);
  await game.touch('btnInBattle');
  await game.waitFor('btnOutBattle');
  await game.touch('btnBattleList', 'btn_close');
  // The first fight begins 20 s after the first attacker has come.
  await game.page.waitForFunction(`window.client.use('ListWarMng').gInst().isFought`);
  await game.touch('btnSolo', 'btn_yes', 'btnJump');
  await game.touch('btnClose');
  await game.gone('btnClose');
  await ask(`use('PBjianghu').reqJianHuData()`);
  await game.logged('parseMsg cmd==> 1101');
  expect(await ask<number[]>(`use('PBjianghu').myFightCityIds`)).toEqual([CITY]);
  expect(game.errors).toEqual([]);
});

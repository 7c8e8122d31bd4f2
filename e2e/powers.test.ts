/*
 * Runs two clients at once, a leader and a member of his power, and checks that what one does
 * reaches the other. Both pages are opened once and shared by the tests, so the second test goes
 * on from the state that the first one leaves. Questions are put to each page as text that is
 * evaluated there, and answers that depend on the server are polled.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

/** The account of the other ready role, on the developer's page. */
const OTHER = 'achi';
const SCOUT = 14;
/** The first free office of the board. */
const FREE_OFFICE = { x: 150, y: 1120 };
const CITY = 4;

let leader: Game;
let member: Game;

/**
 * The question is put right behind "window.client.", so it has to begin with a member of the
 * client.
 */
const ask = <Answer>(game: Game, question: string) =>
  game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

/**
 * The text stands between single quotes in the page, so it can't hold one itself.
 */
const command = (game: Game, text: string) => game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: '${text}' })`);
/**
 * Undefined as long as the role or its power isn't known, which lets a poll begin before the login
 * has brought them.
 */
const office = () => ask<number | undefined>(member, `use('PBrole').rBInfo?.powerInfo?.official`);

async function enterOther(): Promise<void> {
  await member.type('txt_account', OTHER);
  await member.touch('btn_login');
  await member.entered();
}

async function comeBack(): Promise<void> {
  // Emptied before the reload, so that lines of the old page can't be taken for those of the new
  // one.
  member.lines.length = 0;
  await member.page.reload();
  await enterOther();
}

beforeAll(async () => {
  leader = await Game.enter();
  // The second client is made from the first, so the leader has to be there before it.
  member = await leader.another('dev.html?USERAGREE_NONEED=true');
  await member.touch('btn_ok');
  await enterOther();
  await command(member, 'season 2');
  // The member logs in anew between the two commands, so the merit is given to a client that has
  // entered the season.
  await comeBack();
  await command(member, 'merit 300');
});
afterAll(() => leader.close());

test('the leader of a power appoints and rewards a member, who calls for a vote against him', async () => {
  await ask(leader, 'UIOpen.SaijiGuanzhiShow()');
  await leader.waitFor('btn_tequan');
  await leader.touchAt(FREE_OFFICE.x, FREE_OFFICE.y);
  await leader.type('txt_input', '桥头');
  await leader.touch('btn_find', 'btn_right');
  await leader.gone('btn_find');

  await ask(leader, 'UIOpen.SaijiShangciShow()');
  await leader.touch('btn_all');
  await member.waitFor('img_hdbg');

  // The office is read after a fresh login, so it has to come from the server.
  await comeBack();
  await expect.poll(office).toBe(SCOUT);
  await ask(member, 'UIOpen.SaijiGuanzhiShow()');
  await member.touch('btn_tanhe', 'btn_yes');
  await member.logged('parseMsg cmd==> 5805');
  expect([...leader.errors, ...member.errors]).toEqual([]);
});

test('what is built in a city of the power is there for all members', async () => {
  const built = (game: Game) => ask<number | undefined>(game, `use('PBsaijibuild').getHouseInfo(1)?.exp`);
  await ask(leader, `use('PBsaijibuild').reqCity(${CITY})`);
  await leader.touch('btn_ingots');
  await expect.poll(() => built(leader)).toBe(90);
  // Asked only after the leader has seen the 90, so the building is already done when the member's
  // request goes out.
  await ask(member, `use('PBsaijibuild').reqCity(${CITY})`);
  await expect.poll(() => built(member)).toBe(90);
});

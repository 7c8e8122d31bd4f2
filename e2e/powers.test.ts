import { afterAll, beforeAll, expect, test } from 'vitest';
import { Game } from './Game';

const TIME = 60_000;
const WHOLE = 240_000;
/** The account of the other ready role, on the developer's page. */
const OTHER = 'achi';
const SCOUT = 14;
/** The first free office of the board. */
const FREE_OFFICE = { x: 150, y: 1120 };
const CITY = 4;

let leader: Game;
let member: Game;

const ask = <Answer>(game: Game, question: string) =>
  game.page.evaluate(`window.client.${question}`) as Promise<Answer>;

async function touch(game: Game, ...names: string[]): Promise<void> {
  for (const name of names) {
    await game.waitFor(name);
    await game.rest();
    await game.touch(name);
  }
}

const command = (game: Game, text: string) => game.page.evaluate(`VexGlobal.sendMsg(1, { gmStr: '${text}' })`);
const office = () => ask<number | undefined>(member, `use('PBrole').rBInfo?.powerInfo?.official`);

async function enterOther(): Promise<void> {
  await touch(member, 'btn_ok', 'txt_account');
  await member.page.keyboard.press('Control+A');
  await member.page.keyboard.insertText(OTHER);
  await touch(member, 'btn_login');
  await member.entered();
}

async function comeBack(): Promise<void> {
  member.lines.length = 0;
  await member.page.reload();
  await enterOther();
}

beforeAll(async () => {
  leader = await Game.enter();
  member = await leader.another('dev.html?USERAGREE_NONEED=true');
  await enterOther();
  await command(member, 'season 2');
  await comeBack();
  await command(member, 'merit 300');
}, WHOLE);
afterAll(() => leader.close());

test(
  'the leader of a power appoints and rewards a member, who calls for a vote against him',
  async () => {
    await ask(leader, 'UIOpen.SaijiGuanzhiShow()');
    await leader.waitFor('btn_tequan');
    await leader.rest();
    await leader.touchAt(FREE_OFFICE.x, FREE_OFFICE.y);
    await touch(leader, 'txt_input');
    await leader.page.keyboard.insertText('桥头');
    await touch(leader, 'btn_find', 'btn_right');
    await leader.gone('btn_find');

    await ask(leader, 'UIOpen.SaijiShangciShow()');
    await touch(leader, 'btn_all');
    await member.waitFor('img_hdbg');

    await comeBack();
    await expect.poll(office, { timeout: TIME }).toBe(SCOUT);
    await ask(member, 'UIOpen.SaijiGuanzhiShow()');
    await touch(member, 'btn_tanhe', 'btn_yes');
    await member.logged('parseMsg cmd==> 5805');
    expect([...leader.errors, ...member.errors]).toEqual([]);
  },
  WHOLE,
);

test(
  'what is built in a city of the power is there for all members',
  async () => {
    const built = (game: Game) => ask<number | undefined>(game, `use('PBsaijibuild').getHouseInfo(1)?.exp`);
    await ask(leader, `use('PBsaijibuild').reqCity(${CITY})`);
    await touch(leader, 'btn_ingots');
    await expect.poll(() => built(leader), { timeout: TIME }).toBe(90);
    await ask(member, `use('PBsaijibuild').reqCity(${CITY})`);
    await expect.poll(() => built(member), { timeout: TIME }).toBe(90);
  },
  TIME,
);

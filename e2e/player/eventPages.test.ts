/*
 * Checks the pages of events by what they show and by which requests leave the client. `open` sets
 * the day of an event by a command and opens its window, `openPage` goes on to a tab, and `sentBy`
 * tells which requests an action caused. All tests share one Player and one server, so the clock
 * and the bag carry over from test to test, while the windows are removed before each. Tests of
 * slow answers hold messages back and end the delay themselves.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { SysId } from '../../src/defs/SysId';
import type { Button, HtmlLabel, List, Node } from '../../src/engine';
import type { CartCardUI } from '../../src/kits/kinds/CartPage.ui';
import { Player } from './Player';

/** A place beside all things that were won. */
const BESIDE = [450, 1590] as const;
const DAY = 24 * 3_600_000;
/** The server's day begins so much earlier than the one of the world. */
const ZONE = 8 * 3_600_000;

let player: Player;
beforeAll(async () => {
  player = await Player.enter('achi');
});
afterAll(() => player.close());
beforeEach(() => player.use('UILayerMng')!.gInst().removeAll());

/**
 * The day is set before the window opens, so that the page is built for it. `shows` names the node
 * to wait for; windows without tabs are awaited by 'sp_ways'.
 */
async function open(name: string, day: number, system: SysId, shows = 'list_tab'): Promise<void> {
  runCommand(player.server, player.role!, `event ${name} day ${day}`);
  await player.run(500);
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.see(shows);
  await player.run(1000);
}

/**
 * Rewards that lie over the window are put away first, as they would catch the touch meant for the
 * tab. `page` counts from 0.
 */
async function openPage(name: string, day: number, system: SysId, page: number): Promise<void> {
  await open(name, day, system);
  await putAway();
  const tabs = (await player.see('list_tab')) as List;
  await player.touchNode('the page', () => tabs.getCell(page));
  await player.run(1000);
}

/** What was won. */
async function putAway(): Promise<void> {
  // The sheet is looked for again after each second, so several rewards in a row are all put away.
  // If none is shown, nothing is touched.
  for (; isShown('btn_black'); await player.run(1000)) await player.touchAt(...BESIDE);
}

/**
 * `hours` holds the milliseconds since the server's midnight. At 23:00 that is 82,800,000, so the
 * clock goes on by 3,598,000 and stands two seconds before midnight. The run of 15 seconds then
 * crosses it with the page still open.
 */
async function passMidnight(): Promise<void> {
  const hours = new Date(player.server.now() + ZONE).getTime() % DAY;
  player.server.turnClock(DAY - hours - 2000);
  await player.run(15_000);
}

/** The requests that a play has sent. */
async function sentBy(play: () => Promise<void>): Promise<readonly number[]> {
  // Only requests behind this count belong to `play`; those of earlier steps and tests stay out.
  const before = player.sent.length;
  await play();
  return player.sent.slice(before).map(({ command }) => command);
}

const isShown = (name: string) => player.shows(name);

test('the first touch shows all cards that were drawn, the next one puts them away', async () => {
  await open('Act230316', 1, SysId.ACT_ZHOUMO);
  await player.touch('btn_ten');
  // The run stops while the cards exist but none is visible yet, which the first expectation
  // proves. Run on for longer, and the first touch would have nothing left to hurry.
  await player.run(950);
  const cards = (await player.see('item_root')).children as readonly Node[];
  const shown = () => cards.filter(({ visible }) => visible).length;
  expect(shown()).toBe(0);
  await player.touchAt(...BESIDE);
  expect([isShown('btn_black'), shown()]).toEqual([true, cards.length]);
  await player.touchAt(...BESIDE);
  expect(isShown('btn_black')).toBe(false);
});

test('a bowl opens before a touch puts it away; then all three show what they hid', async () => {
  await open('Act231123', 1, SysId.ACT_ZHOU_NIAN, 'sp_ways');
  const ways = await player.see('sp_ways');
  await player.touchNode('the bowls', () => ways.children[0]);
  await player.touch('btn_turn');
  // This touch comes straight after the turn, too early to put the bowl away. The same touch a
  // second later does close it.
  await player.touchAt(...BESIDE);
  expect(isShown('btn_black')).toBe(true);
  await player.run(1000);
  await player.touchAt(...BESIDE);
  expect([isShown('btn_black'), isShown('btn_turn')]).toEqual([false, false]);
});

test('a night without a button of its own is taken once, wherever it is touched', async () => {
  await open('NewYear', 3, SysId.ACTIVITY_NEWYEAR_SYS);
  const days = (await player.see('lst_days')) as List;
  const touch = (index: number) => player.touchNode(`night ${index}`, () => days.getCell(index));
  expect(await sentBy(() => touch(2))).toContain(4512);
  // The reward of the first touch is put away here; otherwise it would catch the second touch, and
  // the missing request would prove nothing.
  await player.run(1000);
  await player.touchAt(...BESIDE);
  expect(await sentBy(() => touch(2))).not.toContain(4512);
});

test('a touch on the wheel while its light runs is told why nothing happens', async () => {
  runCommand(player.server, player.role!, 'additem 111_3008745_10');
  await player.run(1000);
  await putAway();
  await openPage('Act230907', 1, SysId.ACT_JINQIU, 1);
  // The place is measured once and touched by its coordinates, so the second touch lands there
  // whatever has become of the button while the light runs.
  const { x, y } = (await player.see('btn_ten')).localToGlobal({ x: 100, y: 40 });
  const touch = () => player.touchAt(x, y);
  expect(await sentBy(touch)).toContain(5873);
  expect(await sentBy(touch)).not.toContain(5873);
  expect(player.texts(player.client.stage)).toContain('转盘滚动中!');
});

/**
 * The eight seconds must suffice for the client to connect again and to ask, as the rows below
 * look only at requests sent within them.
 */
const breakLine = async () => {
  player.line.cut();
  await player.run(8000);
};
const ranking = () => openPage('Act230725', 2, SysId.ACT_JIA_NIAN_HUA, 6);

test.each([
  ['a siege', 4519, breakLine, () => openPage('NewYear', 2, SysId.ACTIVITY_NEWYEAR_SYS, 1)],
  ['a flash sale', 3992, breakLine, () => open('Act231111', 2, SysId.ACT_SHUANG11)],
  ['a ranking', 5750, breakLine, ranking],
  ['yesterday’s ranking', 5750, passMidnight, ranking],
  ['yesterday’s ways into an event', 5881, passMidnight, () => open('Act230912', 1, SysId.ACT_GUO_QING, 'sp_ways')],
])('who looks at %s when the line breaks or the day ends asks again', async (_, asks, happens, look) => {
  // The look stands outside `sentBy`: a request sent on opening must not pass for the one that the
  // break or midnight has to cause.
  await look();
  expect(await sentBy(happens)).toContain(asks);
});

test('the packs of the next day come into an open page', async () => {
  await openPage('Act230601', 1, SysId.ACT_CHILDRENS, 2);
  // The same list is read before and after midnight, so the fourth pack has to come into the open
  // page without a new opening.
  const packs = (await player.see('lst_offers')) as List;
  expect(packs.array).toHaveLength(3);
  await passMidnight();
  expect(packs.array).toHaveLength(4);
});

test('tonight’s fire is offered after midnight, not last night’s at a higher price', async () => {
  await openPage('Act231007', 1, SysId.ACT_QING_QIU, 1);
  // The label is kept as text and the button looked up again later, so a page that was rebuilt at
  // midnight is compared as well.
  const { label } = (await player.see('btn_go')) as Button;
  await passMidnight();
  expect(((await player.see('btn_go')) as Button).label).toBe(label);
});

test('a score counts once, before the player has read it', async () => {
  await open('Act230907', 1, SysId.ACT_JINQIU);
  // The play ends as soon as the question with 'btn_yes' is there. By then the score must have
  // been sent exactly once, and answering with 'btn_no' must not send it again.
  const play = async () => {
    await player.touch('btn_game');
    while (!isShown('btn_yes')) await player.run(5000);
  };
  expect((await sentBy(play)).filter((command) => command === 5872)).toHaveLength(1);
  expect(await sentBy(() => player.touch('btn_no'))).not.toContain(5872);
});

test('a game of sentences goes on for who has looked at another page between two of them', async () => {
  await open('Act230901', 1, SysId.ACT_XUEHAI);
  await player.touch('btn_game');
  // The game is left only after an answer was sent and five more seconds have passed, so it stands
  // between two sentences.
  while (!player.sent.some(({ command }) => command === 4433)) await player.run(1000);
  await player.run(5000);
  await openPage('Act230901', 1, SysId.ACT_XUEHAI, 2);
  await openPage('Act230901', 1, SysId.ACT_XUEHAI, 0);
  expect(player.texts()).toContain('第2题');
});

test('the purse shows the points that only the forge counts', async () => {
  await openPage('ShenbingdzAct', 1, SysId.ACTIVITY_SHENBING, 3);
  // The message is sent straight from the server's side, with no play before it, so the 7 in the
  // purse can come only from its `point`.
  player.role!.send(4455, { update: { key: 1, value: 1 }, point: 7 });
  await player.run(500);
  expect(((await player.see('lb_res0')) as HtmlLabel).html).toBe('7');
});

test('a cart on a slow line holds all that was touched', async () => {
  await openPage('Act230618', 2, SysId.ACT_JUNESHOPPING, 3);
  const goods = (await player.see('lst_goods')) as List;
  // The row is fetched anew for each touch, as a list may fill its cells again when the count
  // changes.
  const touch = (button: 'btn_more' | 'btn_less') =>
    player.touchNode(button, () => (goods.getCell(0) as CartCardUI)[button]);
  const count = () => (goods.getCell(0) as CartCardUI).ip_num.text;
  const role = player.role!;
  const { send } = role;
  // Each message is held back for 5000, so the four touches are made before the first answer is
  // in. They give 1, 2, 3 and then 2.
  role.send = (...message) => void setTimeout(() => send.apply(role, message), 5000);
  for (const button of ['btn_more', 'btn_more', 'btn_more', 'btn_less'] as const) await touch(button);
  // Messages already held back still go out through the old `send`. The first look at the count
  // comes before them and the second after them, so late answers must not turn it back.
  role.send = send;
  expect(count()).toBe('2');
  await player.run(6000);
  expect(count()).toBe('2');
});

test('an event calls from its icon before anybody has looked into it', async () => {
  runCommand(player.server, player.role!, 'event Act230907 day 1');
  await player.loginAgain();
  // No page is opened in this test, so the mark has to come from what the login brings.
  const isMarked = () => player.client.RedTipMng.getRedStatus(SysId.ACT_JINQIU);
  expect(isMarked()).toBe(true);
  // What comes into the bag has the marks counted anew.
  runCommand(player.server, player.role!, 'item 111_3000020_1');
  await player.run(2000);
  expect(isMarked()).toBe(true);
});

test('steps stand still when their event ends', async () => {
  await openPage('ShenGong', 1, SysId.SHEN_GONG_XIAN_SHI, 3);
  // The steps must be on the screen before the clock jumps 30 days ahead, or there would be
  // nothing that could stumble over the end.
  await player.see('pn_rows');
  player.server.turnClock(30 * 24 * 3_600_000);
  await player.run(7000);
  expect(player.errors).toEqual([]);
});

test('the knots that a friend gives back count on all pages at once', async () => {
  for (const line of ['friend', 'additem 111_3008637_1']) runCommand(player.server, player.role!, line);
  await openPage('Act230520', 1, SysId.ACT_HEATR, 1);
  await player.touch('btn_func');
  const friends = (await player.see('lst_friends')) as List;
  await player.touchNode('the first friend', () => (friends.getCell(0) as unknown as { btn_give: Node }).btn_give);
  await player.touch('btn_ok');
  await player.run(5000);
  // What lies on top is removed, but the event is not opened anew. The steps must show the new
  // count from what the gift on the other page has brought.
  player.use('UILayerMng')!.gInst().removeTLy();
  const tabs = (await player.see('list_tab')) as List;
  await player.touchNode('the steps', () => tabs.getCell(2));
  expect(player.texts()).toContain('当前魅力值:4');
});

test.each([
  ['the wheel', 'Act230907', SysId.ACT_JINQIU, 1, '111_3008745_1', 'btn_one'],
  ['the cards', 'Act230316', SysId.ACT_ZHOUMO, 0, '105_0_100', 'btn_one'],
  ['a box of books', 'ShenGong', SysId.SHEN_GONG_XIAN_SHI, 0, '105_0_100', 'btn_open'],
] as const)(
  'who pays for %s and touches another tab before the answer is there sees what he has won',
  async (_, name, system, page, things, button) => {
    runCommand(player.server, player.role!, `item ${things}`);
    await openPage(name, 2, system, page);
    const tabs = (await player.see('list_tab')) as List;
    // The delay begins only after the page is open, and so holds back the answer to the payment.
    // The touch on the other tab falls into that gap.
    player.world.delay = 2000;
    await player.touch(button);
    // Page 0 goes to tab 1 and every other page to tab 0, so the touch always leads away from the
    // paying page.
    await player.touchNode('another tab', () => tabs.getCell(page === 0 ? 1 : 0));
    player.world.delay = 0;
    for (let seconds = 0; seconds < 10 && !isShown('btn_black'); seconds++) await player.run(1000);
    expect(isShown('btn_black')).toBe(true);
    await putAway();
  },
);

test('no place of a ranking is free before the server has told who holds them', async () => {
  await open('Act230725', 2, SysId.ACT_JIA_NIAN_HUA);
  const tabs = (await player.see('list_tab')) as List;
  player.world.delay = 2000;
  await player.touchNode('the ranking', () => tabs.getCell(6));
  await player.run(1000);
  // The texts are joined so that one pattern searches them all. After 1000 of the 2000 the answer
  // is still on its way, and an empty ranking must not be taken for a free one.
  expect(player.texts().join()).not.toMatch(/虚位以待|未上榜/);
  player.world.delay = 0;
  await player.run(3000);
  expect(player.texts()).toContain('简寻常');
});

import { afterAll, beforeAll, expect, test } from 'vitest';
import { runCommand } from '../../sample/server/core/developer';
import { AttrId } from '../../src/defs/GameEnum';
import type { Node } from '../../src/engine';
import type { EventPage, EventRecord } from '../../src/kits/events/EventRecord';
import { Player } from './Player';

const MOMENT = 96;
const PATIENCE = 3_000;
/** The longest light and drink. */
const SHOW = 12_000;
/** Below all rewards. */
const ASIDE = { x: 450, y: 1590 };
/** So many buttons of a page are pressed. */
const PRESSED = 4;
/** Out of the event, into a game, or only words. */
const ELSEWHERE = /^btn_(close|sm|game|hold|tip|click|res\d|preview|show|head|day|comments)$/;
/** What leads to where a task is done says so. */
const THERE = ['前往', '去攒活跃'];
/** Asked again, it moves on to the next egg. */
const MOVES_ON = 'YuanDanJinDan';
/** What runs by itself. */
const CLOCK = /\d[天时分秒]|\d:\d/;

let player: Player;
/** Requests that the server has refused, with its words; "" when it has said nothing. */
const refused: (readonly [request: number, words: string])[] = [];

beforeAll(async () => {
  player = await Player.enter('achi');
  const { server, role } = player;
  const isEvents = (id: number) => id >= 3_008_600 && id < 3_009_000;
  command(
    `item ${server
      .idsOf('item')
      .filter(isEvents)
      .map((id) => `111_${id}_200`)}`,
  );
  role!.set([AttrId.YuanBao, 100_000], [AttrId.TongBi, 10_000_000]);
  Object.assign(player.client.page, { callPfCharge: (product: number) => command(`cz ${product}`) });
  server.afterRequest(({ answers }, request) => {
    const { content = '' } = (answers.get(1005) ?? {}) as { content?: string };
    if (answers.size === 0 || content) refused.push([request, content]);
  });
});
afterAll(() => player.close());

const command = (line: string) => runCommand(player.server, player.role!, line);
const views = () => player.use('UILayerMng')!.gInst();
const top = () => views().currLayer as { curFun?: number; scene: Node; go(page: number): void } | null;

async function until(holds: () => boolean, patience = PATIENCE): Promise<boolean> {
  for (let passed = 0; passed < patience && !holds(); passed += MOMENT) await player.run(MOMENT);
  return holds();
}

async function open({ name, pages }: EventRecord, page: EventPage): Promise<boolean> {
  views().removeAll();
  const host = pages.find(({ beside }) => beside?.includes(page)) ?? page;
  (player.client.UIOpen as Record<string, ((page: number) => void) | undefined>)[`${name}Ask`]?.(host.id);
  const isShown = await until(() => top()?.curFun === host.id);
  if (host !== page) top()?.go(page.id);
  await player.run(MOMENT * 4);
  return isShown;
}

/** Says yes, buys, sees every show to its end and puts everything away that has come over the page. */
async function settle(home: unknown): Promise<void> {
  await player.run(MOMENT * 4);
  for (let step = 0; step < 12; step++) {
    if (player.shows('btn_yes')) await player.touch('btn_yes');
    else if (player.shows('btn_black')) await player.touchAt(ASIDE.x, ASIDE.y);
    else if (player.view === 'ShopBuyPop' && step < 6) await player.touch('btn_buy');
    else if (top() !== home) views().removeTLy();
    else if (player.shows('btn_hold')) await until(() => !player.shows('btn_hold') || player.shows('btn_black'), SHOW);
    else return;
    await player.run(MOMENT);
  }
}

function buttonsIn(node: Node): Node[] {
  if (!node.visible || node.mouseEnabled === false || node.disabled || node.name === 'list_tab') return [];
  const isButton = node.name.startsWith('btn_') && !ELSEWHERE.test(node.name) && node.hasListener('click');
  return [...(isButton ? [node] : []), ...node.children.flatMap(buttonsIn)];
}

const dotsIn = (node: Node): string[] =>
  node.visible ? [...(node.name.startsWith('img_red') ? ['a dot'] : []), ...node.children.flatMap(dotsIn)] : [];

/** All that the page says of what the player has, may buy and can take. */
const said = (scene: Node): string[] => [...player.texts(scene).filter((text) => !CLOCK.test(text)), ...dotsIn(scene)];

const without = (texts: readonly string[], others: readonly string[]): string[] => {
  const rest = [...others];
  return texts.filter((text) => !rest.includes(text) || !rest.splice(rest.indexOf(text), 1));
};

/** Words that fly over the page have gone. */
async function steady(look: () => readonly string[]): Promise<readonly string[]> {
  for (let before = look(); ; before = look()) {
    await player.run(MOMENT * 6);
    if (String(before) === String(look())) return before;
  }
}

/** Presses what a page has to press, and holds what it says after each press against what the server knows. */
async function faultsOf(record: EventRecord, page: EventPage): Promise<string[]> {
  if (!(await open(record, page))) return [`shows ${player.view}`];
  const home = top()!;
  const faults: string[] = [];
  // What was bought in the first round is taken in the second.
  for (let press = 0; press < 2 * PRESSED; press++) {
    const button = buttonsIn(home.scene)[press % PRESSED];
    if (!button || player.texts(button).some((text) => THERE.includes(text))) continue;
    refused.length = 0;
    const { x, y } = button.localToGlobal({ x: button.width / 2, y: button.height / 2 });
    await player.touchAt(x, y);
    await settle(home);
    // There is plenty of everything: what a page offers can be had.
    faults.push(...refused.map(([request, words]) => `${button.name}: ${request} is refused, "${words}"`));
    if (top() !== home) return [...faults, `${button.name} leads to ${player.view}`];
    const before = await steady(() => said(home.scene));
    (page.store ?? record.store)?.ask();
    await player.run(MOMENT * 4);
    const now = said(home.scene);
    const news = [without(before, now), without(now, before)];
    if (page.name !== MOVES_ON && news.some(({ length }) => length > 0))
      faults.push(`after ${button.name} it says "${news.join('", and when it asks again "')}"`);
  }
  return [...faults, ...player.errors.splice(0)];
}

test('on every page of every event, what was bought, claimed and drawn is what the server says', async () => {
  const found: Record<string, string[]> = {};
  for (const record of player.client.events.values()) {
    command(`event ${record.name} day 1`);
    const { store } = record as { store?: { skipsShow?: boolean } };
    if (store && 'skipsShow' in store) store.skipsShow = true;
    await player.run(MOMENT);
    for (const page of record.pages.flatMap((one) => [one, ...(one.beside ?? [])])) {
      if (page.isListed?.() === false) continue;
      const faults = await faultsOf(record, page);
      if (faults.length > 0) found[`${record.name} ${page.name}`] = faults;
    }
  }
  expect(found).toEqual({});
});

const pageOf = (event: string, id: number): readonly [EventRecord, EventPage] => {
  const record = player.client.events.get(event)!;
  return [record, record.pages.find((page) => page.id === id)!];
};

test('who touches twice on a slow line pays once', async () => {
  const role = player.role!;
  const { send } = role;
  await open(...pageOf('Act230907', 200));
  role.send = (...message) => void setTimeout(() => send.apply(role, message), 1000);
  const before = player.sent.length;
  await player.touch('btn_one');
  await player.touch('btn_one');
  role.send = send;
  expect(player.sent.slice(before).filter(({ command: sent }) => sent === 5873)).toHaveLength(1);
});

test('who is called away while the light runs sees what he has won', async () => {
  const [record, page] = pageOf('Act230901', 200);
  Object.assign(record.store!, { skipsShow: false });
  await open(record, page);
  await player.touch('btn_one');
  expect(player.shows('btn_black')).toBe(false);
  views().removeAll();
  expect(await until(() => player.shows('btn_black'))).toBe(true);
  await settle(top());
});

test('at midnight an open page offers again what there is once a day', async () => {
  await open(...pageOf('Act230907', 500));
  expect(player.texts()).not.toContain('免费');
  player.server.turnClock(24 * 3_600_000);
  expect(await until(() => player.texts().includes('免费'), 8_000)).toBe(true);
});

/*
 * Checks the list of missed plays that can be had back: what it shows, what its buttons send, and
 * when a returning player is told of it. `play` and `open` make up the server's answer and deliver
 * it to the open view; `lines` and `row` then read the list. What the player owns is the single
 * number `money`, and questions and item sources end in mocks.
 */
import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { takeIn } from '../../../../core/data/changes';
import { PBrole } from '../../../../core/data/PBrole';
import { addOpeners, UIOpen } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { clock, type Node, pointer, startEngine } from '../../../../engine';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { create, type RetrieveInfo } from '../../../../proto';
import '../index';
import type { FindResource } from './FindResource';
import { FindResourceDataUI } from './FindResource.ui';
import { FindResourceItem } from './FindResourceItem';
import { PBfind } from './PBfind';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const ask = vi.fn();
const sources = vi.fn();
let money = 0;

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Every parameter yields the same amount, whichever id is asked for, and it is read at each
  // call, so a test can set `money` beforehand.
  vi.spyOn(PBrole, 'getParaById').mockImplementation(() => String(money));
  addOpeners({ ConfirmShow: ask, ToolsGetLocalShow: sources });
  // One play of the first costs 50, one of the second 10; all prices below are multiples of these.
  fillTables({ back: ['id name price system', '1 塔 105_0_50 0', '2 客栈 106_0_10 0'] });
  fillLang({ common: ['dijitian1=第一天', 'dijitian2=第二天'], shop: ['pop_no_enough_confirm=充值？'] });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  UILayerMng.gInst().removeAll();
  vi.clearAllMocks();
  money = 1000;
});

/**
 * What is left to retrieve is `maxCnt` less `boughtCnt`.
 */
const play = (id: number, maxCnt: number, boughtCnt = 0): RetrieveInfo =>
  create('RetrieveInfo', { id, maxCnt, boughtCnt, reward: '106_0_5' });

/**
 * Opens the view first and delivers the answer afterwards, as it happens in the game. Each day
 * gets the time stamp `day * 100`, by which later messages name it: day 1 is 100.
 */
function open(...days: [day: number, ...plays: RetrieveInfo[]][]): FindResource {
  UIOpen.FindResourceShow?.();
  clock.step(2000);
  const dayRetrieveInfos = days.map(([day, ...retrieves]) => ({ day, ts: day * 100, retrieves }));
  PBfind.NDGC_5151(create('GC_5151', { dayRetrieveInfos }));
  UILayerMng.gInst().update(5151);
  clock.step(20);
  return UILayerMng.gInst().gCLayer() as FindResource;
}

function tap(node: Node): void {
  clock.step(400);
  const { x, y } = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  pointer.down(x, y);
  pointer.up(x, y);
}

/**
 * Gives each child's position with its text, a heading by its day and a play by its name and
 * price.
 */
const lines = ({ ui }: FindResource) =>
  ui.pn_context.children.map((row) => {
    if (row instanceof FindResourceDataUI) return [row.y, row.lb_day.text];
    const { lb_name, lb_price } = row as FindResourceItem;
    return [row.y, `${lb_name.text} ${lb_price.text}`];
  });
/**
 * Counts plays only, leaving out the headings of the days.
 */
const row = (view: FindResource, index: number) =>
  view.ui.pn_context.children.filter((node) => node instanceof FindResourceItem)[index]!;

it('lists by day what is left, and drops what was retrieved', () => {
  // The days arrive unsorted, and day 3 has nothing left, so it gets no heading.
  const view = open([2, play(1, 1), play(2, 3, 1)], [3, play(1, 1, 1)], [1, play(1, 2)]);
  // A heading takes 44 and a play 223, with 11 more before the next day: 44 + 223 + 11 is 278.
  // Prices are for all plays left, such as 2 × 50 and (3 − 1) × 10.
  expect(lines(view)).toEqual([
    [0, '第一天'],
    [44, '塔 100'],
    [278, '第二天'],
    [322, '塔 50'],
    [545, '客栈 20'],
  ]);
  expect([view.ui.lb_total.text, view.ui.img_finish.visible]).toEqual(['170', false]);
  // Both plays of day 1 are now retrieved, so its line goes and the heading with it.
  takeIn(() => PBfind.NDGC_5152({ id: 1, ts: 100, curCnt: 2 }));
  clock.step(20);
  expect(lines(view).map(([, text]) => text)).toEqual(['第二天', '塔 50', '客栈 20']);
});

it('retrieves one play of a day, or all', () => {
  const view = open([1, play(1, 2)]);
  tap(row(view, 0).btn_backLook);
  tap(view.ui.btn_afind);
  // The first message, left out here, is the request for the list on opening. A single row names
  // the play and the day; retrieving all needs neither.
  expect(sent.mock.calls.slice(1)).toEqual([
    [5152, { id: 1, ts: 100 }],
    [5153, {}],
  ]);
});

it('leads to more of what the player lacks, and sends nothing', () => {
  // Too little for either price, 50 or 10.
  money = 9;
  const view = open([1, play(1, 1), play(2, 1)]);
  tap(row(view, 0).btn_backLook);
  tap(row(view, 1).btn_backLook);
  tap(view.ui.btn_afind);
  // Three taps lead to two questions and one list of sources; the only message is the request on
  // opening.
  expect([ask.mock.calls.length, sources.mock.calls.length, sent.mock.calls]).toEqual([2, 1, [[5151, {}]]]);
});

it('says so when nothing is left', () => {
  const { ui } = open();
  expect([ui.img_finish.visible, ui.btn_afind.visible]).toEqual([true, false]);
});

// `missed` lists the plays that can still be had back. The table has two, so leaving out play 1
// means it was played, and the player does not count as coming back.
it.each([
  { what: 'played on none of the last days', missed: [1, 2], tells: true },
  { what: 'has played yesterday', missed: [2], tells: false },
])('tells who comes back and $what what he can have back, once a day', ({ missed, tells }) => {
  // Repeats a return to the game: earlier targets are cleared, the welcome begins, and the list
  // arrives after it.
  const comeBack = () => {
    ReachTarget.clear();
    PBfind.welcome(true);
    const plays = missed.map((id) => play(id, 1));
    PBfind.NDGC_5151(create('GC_5151', { dayRetrieveInfos: [{ day: 1, ts: 100, retrieves: plays }] }));
    return ReachTarget.checkExist('FindResourceShow');
  };
  // Without message 1030 nothing is told, and this attempt does not use up the one telling of the
  // day.
  expect(comeBack()).toBe(false);
  PBrole.msg_GC_1030 = create('GC_1030', {});
  // The second return on the same day stays silent in both cases.
  expect([comeBack(), comeBack()]).toEqual([tells, false]);
});

/*
 * Plays what the seasons offer through the real windows: the trial with its hall of seats, a guild
 * mission, the shop and the pass, and the requests at midnight. Each test enters with a player of
 * its own. Buttons without a name of their own are found by label in the display tree, others by
 * name or by fixed place. Fights are ended at once, and what was won or bought is checked again
 * after a new login where it has to last.
 */
import { afterEach, expect, test } from 'vitest';
import { SysId } from '../../src/defs/SysId';
import type { Node } from '../../src/engine';
import { Player } from './Player';

const DAY = 24 * 3_600_000;
/** Whoever loses may try again. */
const TRIES = 20;
const SEAT_TITLE = 33;
/** What the first mission asks for. */
const ARENA_FIGHT = 3704;
const FIGHTS = 10;
/** The place of somebody whom the player beats. */
const WEAK = 300;
const ANYWHERE = [450, 1350] as const;
/** The shop, the first good of its list, and the pass with its first step. */
const SHOP = 10252;
const GOOD = [330, 586] as const;
const PASS = 10061;
const STEP = [448, 735] as const;

let player: Player;
afterEach(() => player.close());

const command = (gmStr: string) => player.client.VexGlobal.sendMsg(1, { gmStr });

/** Whatever else the day offers is declined. */
async function open(system: SysId): Promise<void> {
  player.use('SysOpenMng')!.gInst().OpenSys(system);
  await player.run(1500);
  if (player.shows('btn_no')) await player.touch('btn_no');
}

/** A page of the season's hub. */
async function openPage(page: number): Promise<void> {
  const { UIOpen } = player.client;
  if (page === SHOP) UIOpen.SaiJiShop2Show?.();
  else UIOpen.SaijiRankShow?.(page);
  await player.run(1500);
}

async function putRewardsAway(): Promise<void> {
  await player.see('img_hdbg');
  // Several rewards may come one after another; the loop ends when no window of this kind is left.
  while (player.shows('img_hdbg')) await player.touchAt(...ANYWHERE);
}

/** All nodes that fit and that can be seen. */
function all(fits: (node: Node) => boolean, node: Node = player.client.stage): Node[] {
  // A hidden node hides its children too, so the branch is left out.
  if (!node.visible) return [];
  return [...(fits(node) ? [node] : []), ...node.children.flatMap((child) => all(fits, child))];
}

async function touchFirst(what: string, fits: (node: Node) => boolean): Promise<void> {
  // The node is searched for by a function, not handed over, so it is found when the touch is
  // made.
  await player.touchNode(what, () => all(fits)[0]);
  await player.run(1000);
}

const labelled = (text: string) => (node: Node) => (node as { label?: string }).label === text;

/** Without watching it. */
async function endFight(): Promise<void> {
  await player.run(1500);
  player.use('BattleFlowMng')!.gInst().end();
  await player.run(3000);
}

test('season 1: the last stage opens the hall; stars fill a box, and a seat brings its title', async () => {
  player = await Player.enter('achi');
  command('season 1 day 8');
  await player.run(6000);
  command('trial 9');
  await open(SysId.SAIJI_SHILIAN);
  // A lost fight only uses up one of the tries. The loop ends as soon as the button of the hall is
  // there.
  for (let i = 0; i < TRIES && !player.shows('btn_seat'); i++) {
    await touchFirst('the challenge', labelled('挑战'));
    await endFight();
    if (player.shows('img_hdbg')) await player.touchAt(...ANYWHERE);
    command('trial');
    await player.run(500);
  }
  const title = () => player.use('PBrole')!.rBInfo!.title;
  // Runs until the client itself shows the title. If the tries run out first, the check after the
  // loop fails.
  for (let i = 0; i < TRIES && title() !== SEAT_TITLE; i++) {
    // The window of the seat may still be open from the last round; it is opened only when it
    // isn't.
    if (!player.shows('btn_take')) await player.touch('btn_seat');
    await player.see('btn_take');
    // While a button for a challenge is left it goes first; the seat is fought for after that.
    const next = all(labelled('挑战')).length > 0 ? '挑战' : '夺位';
    await touchFirst(next, labelled(next));
    await endFight();
  }
  expect(title()).toBe(SEAT_TITLE);
  // Found by the name of its class at run time, so renaming the class breaks this line.
  await touchFirst('the box', (node) => node.constructor.name === 'StepChest');
  await player.see('img_hdbg');
  expect(player.errors).toEqual([]);
});

test('a mission of the guild that is fulfilled is paid once, also after a new login', async () => {
  player = await Player.enter('achi');
  await player.run(1000);
  const ready = () => all(labelled('领取')).length;
  await open(SysId.WU_LIN_ZHI);
  await player.see('btn_close');
  expect(ready()).toBe(0);
  // The fights are asked for by message, without a window. Ten of them fulfil the mission.
  for (let i = 0; i < FIGHTS; i++) player.client.VexGlobal.sendMsg(ARENA_FIGHT, { sort: WEAK });
  // The reward is looked for only after a login, so it has to come from what the server has kept.
  await player.loginAgain();
  await open(SysId.WU_LIN_ZHI);
  await touchFirst('the reward', labelled('领取'));
  await player.see('img_hdbg');
  await player.touchAt(...ANYWHERE);
  // Checked at once and after another login: the reward must not be offered twice.
  expect(ready()).toBe(0);
  await player.loginAgain();
  await open(SysId.WU_LIN_ZHI);
  await player.see('btn_close');
  expect(ready()).toBe(0);
  expect(player.errors).toEqual([]);
});

test('a good of the season is bought and a step of the pass claimed, and all is still so after a new login', async () => {
  player = await Player.enter('achi');
  await player.run(1000);
  const bought = () => player.use('PBsaiji')!.seasonShopDic.get(201)?.buyCnt;
  const claimed = () => player.use('PBsaijizhanling')!.freeRew.length;
  await openPage(SHOP);
  await player.see('lst_goods');
  await player.touchAt(...GOOD);
  await player.touch('btn_buy');
  await putRewardsAway();
  expect(bought()).toBe(1);
  await openPage(PASS);
  await player.see('btn_take');
  const before = claimed();
  // A place on the screen, not a node; a change of the window's layout moves the step away from
  // it.
  await player.touchAt(...STEP);
  expect(claimed()).toBeGreaterThan(before);
  const after = claimed();

  await player.loginAgain();
  await openPage(SHOP);
  expect([bought(), claimed()]).toEqual([1, after]);
  expect(player.errors).toEqual([]);
});

test('at midnight an open window asks for what begins anew', async () => {
  player = await Player.enter('achi');
  await player.run(1000);
  const { UIOpen } = player.client;
  // Each window stands beside the command that it has to send when the day changes.
  const windows: readonly (readonly [request: number, open: () => void])[] = [
    [2710, () => UIOpen.SaiJiShop2Show?.()],
    [5851, () => UIOpen.SaijiShiLian2Show?.()],
    [6001, () => UIOpen.SaijiShangciShow?.()],
    [5761, () => UIOpen.BaoKuSysShow?.(100)],
    [5561, () => UIOpen.YongChuangShow?.()],
    [4621, () => UIOpen.GumuTeamShow?.()],
    [5421, () => UIOpen.QunxiaPassShow?.()],
  ];
  for (const [request, open] of windows) {
    open();
    await player.run(1500);
    // Noted after the window has opened, so its first request doesn't count as the one of
    // midnight.
    const before = player.sent.length;
    // A full day crosses midnight exactly once, whatever the hour is.
    player.server.turnClock(DAY);
    await player.run(7000);
    expect(player.sent.slice(before).map(({ command: sent }) => sent)).toContain(request);
    player.use('UILayerMng')!.gInst().removeAll();
  }
  expect(player.errors).toEqual([]);
});

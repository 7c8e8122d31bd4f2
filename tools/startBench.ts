import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext, CDPSession, Page } from 'playwright-core';
import { serveWorld } from '../sample/serve';
import type { Node } from '../src/engine';
import type { Measure } from './bench';
import { launchChromium } from './chromium';
import { median } from './measure';
import { usePhoneFonts } from './phoneFonts';

/** A middling phone on a middling line. */
const SLOWER = 4;
const LINE = { offline: false, latency: 40, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
const SCREEN = { viewport: { width: 390, height: 844 }, hasTouch: true };
const PATIENCE = 120_000;
/** The same visit takes half a second more or less. */
const PLAYERS = 3;
const ROOT = join(import.meta.dirname, '..');
/** Where the texts of the login view stand. */
const TEXTS = [
  'src/login',
  'src/core/boot/loading',
  'sample/server/login/LoginServer.ts',
  'sample/lang/serverinfo.txt',
];

interface Visit {
  seconds: number;
  megabytes: number;
  requests: number;
}

/** A role that has everything, and neither notice nor tick before the start button. */
const READY = 'dev.html?OPENID=achi&IS_DEBUG_LOGIN=false&SHOW_GM_BTN=false&USERAGREE_NONEED=true&GETSRV_BACKG=true';
/** Milliseconds until a finger has found the start button. */
const LOOKS = 2000;

/**
 * How long a player waits for the login view, on the first visit and on the next one, and for the main city. Needs the
 * production build.
 */
export async function measureStart(): Promise<Measure[]> {
  await usePhoneFonts(TEXTS.map(textOf).join(''));
  const world = await serveWorld();
  const browser = await launchChromium();
  try {
    // The world draws its pictures when they are first asked for; that time is not the client's.
    await visit(await browser.newContext(SCREEN), world.address);
    const firsts: Visit[] = [];
    const seconds: Visit[] = [];
    for (let player = 0; player < PLAYERS; player++) {
      const context = await browser.newContext(SCREEN);
      firsts.push(await visit(context, world.address));
      seconds.push(await visit(context, world.address));
      await context.close();
    }
    await enterCity(await browser.newContext(SCREEN), world.address);
    const city = await enterCity(await browser.newContext(SCREEN), world.address);
    return [
      { name: 'first visit: login view', value: middle(firsts, 'seconds'), unit: 's', limit: 3.5 },
      { name: 'first visit: received', value: middle(firsts, 'megabytes'), unit: 'MB', limit: 1.3 },
      { name: 'first visit: requests', value: middle(firsts, 'requests'), unit: '', limit: 40 },
      { name: 'second visit: login view', value: middle(seconds, 'seconds'), unit: 's' },
      { name: 'first visit: main city after the start button', value: city, unit: 's', limit: 4 },
    ];
  } finally {
    await browser.close();
    await world.close();
  }
}

function middle(visits: readonly Visit[], what: keyof Visit): number {
  return median(visits.map((one) => one[what]));
}

function textOf(path: string): string {
  const place = join(ROOT, path);
  if (/\.\w+$/.test(path)) return readFileSync(place, 'utf8');
  return readdirSync(place, { withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ name }) => readFileSync(join(place, name), 'utf8'))
    .join('');
}

/** A page on the phone and its line. */
async function openPage(context: BrowserContext): Promise<{ page: Page; session: CDPSession }> {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.emulateNetworkConditions', LINE);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  return { page, session };
}

async function enterCity(context: BrowserContext, address: string): Promise<number> {
  const { page } = await openPage(context);
  await page.goto(address + READY, { waitUntil: 'commit' });
  await page.waitForFunction(isLoginSeen, undefined, { polling: 20, timeout: PATIENCE });
  await page.waitForTimeout(LOOKS);
  const { x, y } = await page.evaluate(startButton);
  const start = performance.now();
  await page.touchscreen.tap(x, y);
  await page.waitForFunction(isCitySeen, undefined, { polling: 20, timeout: PATIENCE });
  const seconds = (performance.now() - start) / 1000;
  await page.close();
  return seconds;
}

async function visit(context: BrowserContext, address: string): Promise<Visit> {
  const { page, session } = await openPage(context);
  let bytes = 0;
  let requests = 0;
  /** The screens behind the login come when this one stands, and may begin a little before it is seen. */
  const ahead = new Set<string>();
  session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (!ahead.has(requestId)) bytes += encodedDataLength;
  });
  session.on('Network.requestWillBeSent', ({ requestId, request }) => {
    if (request.url.startsWith('http')) requests++;
    if (request.url.includes('/assets/features-')) ahead.add(requestId);
  });
  const start = performance.now();
  await page.goto(address, { waitUntil: 'commit' });
  await page.waitForFunction(isLoginSeen, undefined, { polling: 20, timeout: PATIENCE });
  const seconds = (performance.now() - start) / 1000;
  await page.close();
  return { seconds, megabytes: bytes / 1e6, requests };
}

/** Runs in the page. */
function isLoginSeen(): boolean {
  const root = window.client?.stage.getChildAt(0);
  const isCovered = root?.getChildByName('loadingLayer')?.children.some(({ visible }) => visible) ?? true;
  return !isCovered && Boolean(window.client?.use('UILayerMng')?.gInst().checkExist('login/Login'));
}

/** Runs in the page: where a finger finds the start button. */
function startButton(): { x: number; y: number } {
  const { stage, use } = window.client!;
  const { btn_login } = (use('UILayerMng')!.gInst().gCLayer() as unknown as { ui: { btn_login: Node } }).ui;
  const middle = btn_login.localToGlobal({ x: btn_login.width / 2, y: btn_login.height / 2 });
  const canvas = stage.canvas!.getBoundingClientRect();
  const scale = canvas.width / stage.width;
  return { x: canvas.left + middle.x * scale, y: canvas.top + middle.y * scale };
}

/** Runs in the page. */
function isCitySeen(): boolean {
  const root = window.client?.stage.getChildAt(0);
  const isCovered = root?.getChildByName('loadingLayer')?.children.some(({ visible }) => visible) ?? true;
  return !isCovered && Boolean(window.client?.use('SceneMng')?.gInst().activityScene?.loaded);
}

import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext } from 'playwright-core';
import { serveWorld } from '../sample/serve';
import type { Measure } from './bench';
import { launchChromium } from './chromium';
import { usePhoneFonts } from './phoneFonts';

/** A middling phone on a middling line. */
const SLOWER = 4;
const LINE = { offline: false, latency: 40, downloadThroughput: 10e6 / 8, uploadThroughput: 10e6 / 8 };
const SCREEN = { viewport: { width: 390, height: 844 }, hasTouch: true };
const PATIENCE = 120_000;
const ROOT = join(import.meta.dirname, '..');
/** Where the texts of the login view stand. */
const TEXTS = ['src/login', 'src/core/boot/loading', 'sample/server/LoginServer.ts', 'sample/lang/serverinfo.txt'];

interface Visit {
  seconds: number;
  megabytes: number;
  requests: number;
}

/** How long a player waits for the login view, on the first visit and on the next one. Needs the production build. */
export async function measureStart(): Promise<Measure[]> {
  await usePhoneFonts(TEXTS.map(textOf).join(''));
  const world = await serveWorld();
  const browser = await launchChromium();
  try {
    // The world draws its pictures when they are first asked for; that time is not the client's.
    await visit(await browser.newContext(SCREEN), world.address);
    const context = await browser.newContext(SCREEN);
    const first = await visit(context, world.address);
    const second = await visit(context, world.address);
    return [
      { name: 'first visit: login view', value: first.seconds, unit: 's', limit: 3.5 },
      { name: 'first visit: received', value: first.megabytes, unit: 'MB', limit: 1.5 },
      { name: 'first visit: requests', value: first.requests, unit: '', limit: 40 },
      { name: 'second visit: login view', value: second.seconds, unit: 's' },
    ];
  } finally {
    await browser.close();
    await world.close();
  }
}

function textOf(path: string): string {
  const place = join(ROOT, path);
  if (/\.\w+$/.test(path)) return readFileSync(place, 'utf8');
  return readdirSync(place)
    .map((file) => readFileSync(join(place, file), 'utf8'))
    .join('');
}

async function visit(context: BrowserContext, address: string): Promise<Visit> {
  const page = await context.newPage();
  const session = await context.newCDPSession(page);
  await session.send('Network.enable');
  await session.send('Network.emulateNetworkConditions', LINE);
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  let bytes = 0;
  let requests = 0;
  session.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
  });
  session.on('Network.requestWillBeSent', ({ request }) => {
    if (request.url.startsWith('http')) requests++;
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

/**
 * Looks for files that an installation lacks: npm run build, then npx tsx tools/resources/visit.ts FOLDER VERSION. Page and
 * resources stand on two plain web servers, and players come with phones and accounts that nobody has tried there.
 */
import { readFile } from 'node:fs/promises';
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join, normalize } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import { argumentsOf } from '../../sample/openerArguments';
import { createSampleWorld, type SampleWorld } from '../../sample/server';
import { sendFile, sendText } from '../../sample/server/core/http';
import { launchChromium, PATIENCE } from '../chromium';
import { LEADS_OUT } from './leadsOut';
import { showFight } from './showFight';

const DIST = join(import.meta.dirname, '../../dist');
const PHONES = {
  Android:
    'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/131.0.0.0 Mobile Safari/537.36',
  iPhone:
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.5 Mobile/15E148 Safari/604.1',
};
const SIZES = [
  { width: 360, height: 640 },
  { width: 390, height: 844 },
  { width: 412, height: 980 },
];
/** Everything stands open to this account of the sample server. */
const READY = 'achi';
const CITY = 'FuncScene';
const WINDOWS = 100;
/** Shows the campaign that the player has chosen before. */
const CHOSEN_FIRST = 'ZhanYiMap';
const FIGHTS = 10;
/** Milliseconds of the client's time for a window on one screen, for a fight, and for one step of a story. */
const LOOK = 500;
const FIGHT = 30_000;
const TALK = 1000;
const TOUCHES = 60;
/** So much of it passes at once. */
const STEP = 500;
/** Where an installation has none, the client goes on as after their end. */
const FILMS = /\/resself\/video\//;
/** Milliseconds that a step waits for its files. */
const PATIENT = 2000;

const [folder = '', version = '1'] = process.argv.slice(2);
if (!folder) throw new Error('npx tsx tools/resources/visit.ts FOLDER VERSION');

/** Starts a web server on a free port, and gives its address. */
async function serve(listener: RequestListener, world?: SampleWorld): Promise<string> {
  const server = createServer(listener);
  world?.attach(server);
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
}

function filesOf(root: string): RequestListener {
  return (request, response) => {
    const { pathname } = new URL(request.url ?? '/', 'http://local');
    const name = normalize(decodeURI(pathname === '/' ? '/index.html' : pathname));
    response.setHeader('Access-Control-Allow-Origin', '*');
    readFile(join(root, name)).then(
      (body) => sendFile(request, response, { name, body }),
      () => sendText(response, 404, 'not found'),
    );
  };
}

const settings = (resources: string): string => `window.loadJsEnd = () => {
  Object.assign(window.VexGlobal, {
    LOGIN_IP: location.origin + '/login/', RES_URL: '${resources}', RES_VERSION: '${version}',
    OPENID: location.search.slice(1), DEV: 'h5', REQUEST_SL_BY_BG: true, USERAGREE_NONEED: true,
  });
  window.VexGlobal.ReleaseParaInit();
  window.gameBegin();
};`;

/** A player's page, and the addresses that lead to nothing there. */
class Visit {
  readonly missing = new Set<string>();
  private underWay = 0;

  private constructor(private readonly page: Page) {
    page.on('request', () => this.underWay++);
    page.on('requestfinished', () => this.underWay--);
    page.on('requestfailed', () => this.underWay--);
    page.on('response', (response) => {
      if (response.status() >= 400 && !FILMS.test(response.url())) this.missing.add(response.url());
    });
  }

  static async begin(browser: Browser, address: string, userAgent: string): Promise<Visit> {
    const context = await browser.newContext({ userAgent, viewport: SIZES[0]!, hasTouch: true });
    context.setDefaultTimeout(PATIENCE);
    const visit = new Visit(await context.newPage());
    await visit.page.goto(address);
    return visit;
  }

  async end(): Promise<void> {
    await this.page.context().close();
  }

  /** Follows the game where it leads somebody new. */
  async story(): Promise<void> {
    await this.page.waitForFunction(() => window.client?.stage.getChildAt(0), undefined, { polling: 200 });
    for (let touches = 0; touches < TOUCHES; touches++) {
      await this.pass(TALK);
      const { width, height } = this.page.viewportSize()!;
      await this.page.touchscreen.tap(width / 2, height * 0.8);
    }
  }

  async city(): Promise<void> {
    while ((await this.scene()) !== CITY) await this.page.waitForTimeout(PATIENT);
    await this.pass(TALK);
  }

  async windows(): Promise<void> {
    const names = await this.page.evaluate(() => Object.keys(window.client?.UIOpen ?? {}));
    const windows = names.filter((name) => !LEADS_OUT.test(name) && !(name in argumentsOf()) && name !== CHOSEN_FIRST);
    for (let i = 0; i < WINDOWS; i++) await this.open(windows[Math.floor((i * windows.length) / WINDOWS)] ?? '');
  }

  async fight(begin: () => void): Promise<void> {
    begin();
    for (let waits = 0; (await this.scene()) !== 'BattleScene'; waits++) {
      if (waits === TOUCHES) throw new Error('No fight has begun.');
      await this.pass(TALK);
    }
    await this.pass(FIGHT);
    await this.goHome();
  }

  private async open(name: string): Promise<void> {
    await this.page.evaluate((opener) => void window.client?.UIOpen[opener]?.(), name);
    for (const size of SIZES) {
      await this.page.setViewportSize(size);
      await this.pass(LOOK);
    }
    await this.goHome();
  }

  /** Lets the client's time pass as quickly as its files arrive. */
  private async pass(ms: number): Promise<void> {
    for (let passed = 0; passed < ms; passed += STEP) {
      await this.page.evaluate((step) => window.client?.clock.step(step), STEP);
      const end = performance.now() + PATIENT;
      do await this.page.waitForTimeout(20);
      while (this.underWay > 0 && performance.now() < end);
    }
  }

  private async goHome(): Promise<void> {
    await this.page.evaluate(() => {
      const { use } = window.client!;
      use('UILayerMng')?.gInst().removeAll();
      const scenes = use('SceneMng')?.gInst();
      if (scenes?.activityScene?.configureName !== 'FuncScene') scenes?.RemoveActive();
    });
    await this.pass(STEP);
    if ((await this.scene()) === CITY) return;
    // Some windows lead where only a player finds out.
    await this.page.reload();
    await this.city();
  }

  private scene(): Promise<string | undefined> {
    return this.page.evaluate(() => window.client?.use('SceneMng')?.gInst().activityScene?.configureName);
  }
}

const world = createSampleWorld();
const lineUps = (world.assets.tables.find(({ name }) => name === 'battleout')?.rows ?? []).map(([id]) => Number(id));
const resources = await serve(filesOf(folder));
const page = filesOf(DIST);
const address = await serve((request, response) => {
  if (request.url === '/host.js') response.end(settings(resources));
  else if (request.url?.startsWith('/login/')) world.handle(request, response, () => sendText(response, 404, ''));
  else page(request, response);
}, world);
const browser = await launchChromium();

async function visit(phone: keyof typeof PHONES, account: string, play: (visit: Visit) => Promise<void>) {
  const player = await Visit.begin(browser, `${address}?${account}`, PHONES[phone]);
  await play(player);
  await player.end();
  console.log(`${phone}, ${account}: ${player.missing.size} files are missing`);
  for (const url of player.missing) console.log(`  ${url}`);
  if (player.missing.size > 0) process.exitCode = 1;
}

for (const phone of ['Android', 'iPhone'] as const) {
  await visit(phone, `new${phone}`, (player) => player.story());
  await visit(phone, READY, async (player) => {
    await player.city();
    const role = world.game.players.get(`1-${READY}`)!;
    for (let i = 0; i < FIGHTS; i++)
      await player.fight(() => showFight(role, lineUps[Math.floor(((i + 0.5) * lineUps.length) / FIGHTS)]!));
    await player.windows();
  });
}
await browser.close();
process.exit();

import { type ChildProcess, spawn } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { dirname, join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import type { use } from '../src/core/data/registry/helpers';
import type { clock, hitTest, List, Node, stage } from '../src/engine';
import { collectErrors, launchChromium, PATIENCE } from '../tools/chromium';

/** Milliseconds that an opening view holds touches back, at most. Clicks closer together than 300 count as one. */
const OPENING = 600;
/** Milliseconds between two pictures: drawn in software, sixty a second would keep the whole machine busy. */
const PICTURE_PAUSE = 60;
/** At the same moment on every day, and so early that no event calls the player away from what he is doing. */
const BEGIN = '2024-05-15T05:00+08:00';
const ROOT = join(import.meta.dirname, '..');

/** A player's page with settings in its address; only a developer's page takes an account from there. */
export function as(settings: string): string {
  return `dev.html?IS_DEBUG_LOGIN=false&SHOW_GM_BTN=false&${settings}`;
}

/** Leads past the login with a role that has everything. */
const READY_ROLE = as('OPENID=achi&REQUEST_SL_BY_BG=true&USERAGREE_NONEED=true');

/** The handles that the client gives the page. */
interface Client {
  stage: typeof stage;
  clock: typeof clock;
  hitTest: typeof hitTest;
  UIOpen: Record<string, ((...args: unknown[]) => unknown) | undefined>;
  /** Stores and helpers by name: `client.use('PBbag')`. */
  use: typeof use;
}

declare global {
  interface Window {
    client?: Client;
  }
}

/**
 * The built client in a browser of its own, with its own sample world:
 *
 *     const game = await Game.start();
 *     await game.touch('btn_login');
 *     expect(game.errors).toEqual([]);
 *     await game.close();
 */
export class Game {
  /** What the page reported as errors, uncaught ones included. */
  readonly errors: string[] = [];
  /** The lines that the client wrote to the console. */
  readonly lines: string[] = [];

  private constructor(
    readonly address: string,
    readonly page: Page,
    private readonly browser: Browser,
    private readonly server: ChildProcess,
  ) {
    collectErrors(page, this.errors);
    page.on('console', (message) => this.lines.push(message.text()));
  }

  /** `query` sets the client's settings by the page's address. */
  static async start(query = '', size = { width: 450, height: 800 }): Promise<Game> {
    const server = spawn(join(ROOT, 'node_modules/.bin/tsx'), ['sample/serve.ts'], {
      cwd: ROOT,
      env: { ...process.env, PORT: '0', DATE: BEGIN },
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const address = addressOf(server);
    const browser = await launchChromium();
    try {
      return await Game.open(await address, browser, server, query, size);
    } catch (error) {
      server.kill();
      await browser.close();
      throw error;
    }
  }

  /** The same, logged in and at the main view. */
  static async enter(size?: { width: number; height: number }): Promise<Game> {
    const game = await Game.start(READY_ROLE, size);
    try {
      await game.entered();
      return game;
    } catch (error) {
      await game.close();
      throw error;
    }
  }

  private static async open(
    address: string,
    browser: Browser,
    server: ChildProcess,
    query: string,
    size: { width: number; height: number },
  ): Promise<Game> {
    const context = await browser.newContext({ viewport: size, hasTouch: true });
    // Asked for by the browser itself where a page names none.
    await context.route('**/favicon.ico', (route) => route.fulfill({ status: 204 }));
    await context.addInitScript(`{
      const draw = window.requestAnimationFrame.bind(window);
      window.requestAnimationFrame = (callback) => setTimeout(() => draw(callback), ${PICTURE_PAUSE});
    }`);
    context.setDefaultTimeout(PATIENCE);
    const game = new Game(address, await context.newPage(), browser, server);
    await game.page.goto(address + query);
    return game;
  }

  /** Somebody else in the same world; it ends with this one. */
  another(query: string): Promise<Game> {
    return Game.open(this.address, this.browser, this.server, query, this.page.viewportSize()!);
  }

  /** Waits until the main view can be touched. */
  async entered(): Promise<void> {
    await this.logged('Main onEnter');
    await this.page.waitForFunction(isLoaded, undefined, { polling: 50 });
  }

  async close(): Promise<void> {
    this.server.kill();
    await this.browser.close();
  }

  /** Touches a place of the stage at once, in the stage's points. */
  async tap(x: number, y: number): Promise<void> {
    const place = await this.placeOnPage(x, y);
    await this.page.touchscreen.tap(place.x, place.y);
  }

  /** The same, as soon as an opening view takes touches. */
  async touchAt(x: number, y: number): Promise<void> {
    await this.rest();
    await this.tap(x, y);
  }

  /** Touches a place until the screen no longer shows the node of that name; the first touch may only hurry it. */
  async touchAway(name: string, x: number, y: number): Promise<void> {
    await this.waitFor(name);
    for (await this.rest(); await this.shows(name); await this.rest()) await this.tap(x, y);
  }

  /** Drags a finger over the stage and lets it rest before it leaves. */
  async drag(from: { x: number; y: number }, to: { x: number; y: number }): Promise<void> {
    const fingers = await this.page.context().newCDPSession(this.page);
    const touch = async (type: 'touchStart' | 'touchMove', part: number) => {
      const x = from.x + (to.x - from.x) * part;
      const y = from.y + (to.y - from.y) * part;
      await fingers.send('Input.dispatchTouchEvent', { type, touchPoints: [await this.placeOnPage(x, y)] });
      await this.frames();
    };
    await touch('touchStart', 0);
    for (const part of [0.1, 0.5, 1]) await touch('touchMove', part);
    // A finger that rests leaves no swing.
    await this.rest();
    await fingers.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await fingers.detach();
  }

  private placeOnPage(x: number, y: number): Promise<{ x: number; y: number }> {
    return this.page.evaluate(
      ([x, y]) => {
        const { stage } = window.client!;
        const canvas = stage.canvas!.getBoundingClientRect();
        return {
          x: canvas.left + (x! * canvas.width) / stage.width,
          y: canvas.top + (y! * canvas.height) / stage.height,
        };
      },
      [x, y],
    );
  }

  /**
   * Touches one node after the other, each in its middle as soon as a finger reaches it. The last drawn one of a name
   * counts.
   */
  async touch(...names: string[]): Promise<void> {
    for (const name of names) {
      await this.waitFor(name);
      // Until then it may still be on its way to its place.
      await this.rest();
      const place = await this.waitFor(name, true);
      await this.tap(place.x, place.y);
    }
  }

  /** Scrolls a list to the row of that id, and touches its cell. */
  async touchRow(list: string, id: number): Promise<void> {
    await this.waitFor(list);
    await this.rest();
    const place = await this.page.waitForFunction(middleOfRow, [list, id] as const, { polling: 50 });
    const { x, y } = (await place.jsonValue()) as { x: number; y: number };
    await this.tap(x, y);
  }

  /**
   * The middle of the node of that name, in the stage's points, as soon as the screen shows it. `inReach` waits until no
   * loading screen takes a touch there, either.
   */
  async waitFor(name: string, inReach = false): Promise<{ x: number; y: number }> {
    const found = await this.page.waitForFunction(middleOf, { name, inReach }, { polling: 50 });
    return (await found.jsonValue()) as { x: number; y: number };
  }

  /** The middle of the node of that name, if the screen shows it now. */
  find(name: string): Promise<{ x: number; y: number } | undefined> {
    return this.page.evaluate(middleOf, { name, inReach: false });
  }

  /** Whether the screen shows a node of that name now. */
  async shows(name: string): Promise<boolean> {
    return (await this.find(name)) !== undefined;
  }

  /** Waits until the screen no longer shows a node of that name. */
  async gone(name: string): Promise<void> {
    const end = performance.now() + PATIENCE;
    while (await this.shows(name)) {
      if (performance.now() > end) throw new Error(`"${name}" never went.`);
      await this.page.waitForTimeout(50);
    }
  }

  /** Waits until the client has written a line that begins so. */
  async logged(start: string): Promise<void> {
    const end = performance.now() + PATIENCE;
    while (!this.lines.some((line) => line.startsWith(start))) {
      if (performance.now() > end) throw new Error(`The client never wrote "${start}".\n${this.errors.join('\n')}`);
      await this.page.waitForTimeout(50);
    }
  }

  /** Lets the client's time run on until views that open take touches, and the next click is no double click. */
  rest(): Promise<void> {
    return this.page.evaluate((ms) => window.client!.clock.step(ms), OPENING);
  }

  /** Lets `frames` frames pass. */
  async frames(frames = 2): Promise<void> {
    await this.page.evaluate(async (frames) => {
      for (let i = 0; i < frames; i++) await new Promise(requestAnimationFrame);
    }, frames);
  }

  async shot(file: string): Promise<void> {
    mkdirSync(dirname(file), { recursive: true });
    await this.page.screenshot({ path: file });
  }
}

/** Whether the loading screen is away. Runs in the page. */
function isLoaded(): boolean {
  const layer = window.client?.stage.getChildAt(0)?.getChildByName('loadingLayer');
  return layer?.children.every(({ visible }) => !visible) ?? false;
}

/** Runs in the page. */
function middleOf({ name, inReach }: { name: string; inReach: boolean }): { x: number; y: number } | undefined {
  const { client } = window;
  const find = (node: Node): Node | undefined => {
    if (!node.visible) return undefined;
    for (const child of [...node.children].reverse()) {
      const found = find(child);
      if (found) return found;
    }
    return node.name === name ? node : undefined;
  };
  /** Stage, root, layer, and what lies in it. */
  const layerOf = (node: Node | null): string | undefined => {
    const path: Node[] = [];
    for (let at = node; at; at = at.parent) path.unshift(at);
    return path[2]?.name;
  };
  const node = client && find(client.stage);
  if (!node) return undefined;
  const middle = node.localToGlobal({ x: node.width / 2, y: node.height / 2 });
  if (!inReach) return middle;
  const taker = layerOf(client.hitTest(client.stage, middle));
  return taker === 'loadingLayer' || taker === 'unClickLayer' ? undefined : middle;
}

/** Runs in the page. */
function middleOfRow([name, id]: readonly [list: string, id: number]): { x: number; y: number } | undefined {
  const find = (node: Node): Node | undefined => {
    if (node.name === name) return node;
    for (const child of [...node.children].reverse()) {
      const found = child.visible && find(child);
      if (found) return found;
    }
    return undefined;
  };
  const list = find(window.client!.stage) as List | undefined;
  const index = list?.array.findIndex((row) => (row as { id?: number }).id === id) ?? -1;
  if (!list || index < 0) return undefined;
  list.scrollTo(index);
  const cell = list.getCell(index);
  return cell?.localToGlobal({ x: cell.width / 2, y: cell.height / 2 });
}

/** The address that the server prints when it has started; fails when it ends before. */
function addressOf(server: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    server.stdout?.on('data', (text) => {
      const [address] = /http:\S+/.exec(String(text)) ?? [];
      if (address) resolve(address);
    });
    server.on('close', () => reject(new Error('The sample world did not start.')));
  });
}

import type { ChildProcess } from 'node:child_process';
import { mkdirSync } from 'node:fs';
import { dirname } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import type { Node, Point, TextInput } from '../src/engine';
import { collectErrors, launchChromium, PATIENCE } from '../tools/chromium';
import { drawSeldom, Finger } from './Finger';
import { startWorld } from './startWorld';

const PICTURE_PAUSE = 60;

/** A player's page with settings in its address; only a developer's page takes an account from there. */
export function as(settings: string): string {
  return `dev.html?IS_DEBUG_LOGIN=false&SHOW_GM_BTN=false&${settings}`;
}

/** Leads past the login with a role that has everything. */
export const READY_ROLE = as('OPENID=achi&REQUEST_SL_BY_BG=true&USERAGREE_NONEED=true');

/**
 * The built client in a browser of its own, with its own sample world:
 *
 *     const game = await Game.start();
 *     await game.touch('btn_login');
 *     expect(game.errors).toEqual([]);
 *     await game.close();
 */
export class Game extends Finger {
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
    super();
    collectErrors(page, this.errors);
    page.on('console', (message) => this.lines.push(message.text()));
  }

  /** `query` sets the client's settings by the page's address. */
  static async start(query = '', size = { width: 450, height: 800 }): Promise<Game> {
    const { server, address } = startWorld();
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
  static async enter(size?: { width: number; height: number }, settings = ''): Promise<Game> {
    const game = await Game.start(`${READY_ROLE}&${settings}`, size);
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
    await context.addInitScript(drawSeldom, PICTURE_PAUSE);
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

  /** Types over what a field holds, and waits until the client has taken it. */
  async type(field: string, text: string): Promise<void> {
    // Whoever has just read on by touch may touch once more in vain.
    do await this.touch(field);
    while (!(await this.look(isTyping, null)));
    await this.page.keyboard.press('Control+A');
    await this.page.keyboard.insertText(text);
    await this.lookFor(holds, { field, text });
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

  /** Waits until the client has written a line that begins so. */
  async logged(start: string): Promise<void> {
    const end = performance.now() + PATIENCE;
    while (!this.lines.some((line) => line.startsWith(start))) {
      if (performance.now() > end) throw new Error(`The client never wrote "${start}".\n${this.errors.join('\n')}`);
      await this.page.waitForTimeout(50);
    }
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

  protected override look<A, R>(run: (argument: A) => R, argument: A): Promise<R> {
    return this.page.evaluate(run as (argument: unknown) => R, argument);
  }

  protected override async lookFor<A, R>(run: (argument: A) => R | undefined, argument: A): Promise<R> {
    const found = await this.page.waitForFunction(run as (argument: unknown) => R, argument, { polling: 50 });
    return (await found.jsonValue()) as R;
  }

  protected override press({ x, y }: Point): Promise<void> {
    return this.page.touchscreen.tap(x, y);
  }
}

/** Whether a field has the focus. Runs in the page. */
function isTyping(): boolean {
  return document.activeElement?.matches('input, textarea') ?? false;
}

/** Whether a field of the client holds that text. Runs in the page. */
function holds({ field, text }: { field: string; text: string }): boolean {
  const find = (node: Node): Node | undefined => {
    if (node.name === field) return node;
    for (const child of [...node.children].reverse()) {
      const found = child.visible && find(child);
      if (found) return found;
    }
    return undefined;
  };
  return (find(window.client!.stage) as TextInput | undefined)?.text === text;
}

/** Whether the loading screen is away. Runs in the page. */
function isLoaded(): boolean {
  const layer = window.client?.stage.getChildAt(0)?.getChildByName('loadingLayer');
  return layer?.children.every(({ visible }) => !visible) ?? false;
}

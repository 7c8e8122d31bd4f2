import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Point } from '../src/engine';
import { PATIENCE } from './chromium';
import { findProgram, installPackages } from './installed';

const DRIVER = 'WebKitWebDriver';
const SCREEN = 'Xvfb';
const PACKAGES = ['webkit2gtk-driver', 'xvfb'];
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) ' +
  'Version/18.5 Mobile/15E148 Safari/604.1';
/** The window has a bar above the page. */
const BAR = 38;

/** Installs what Safari's engine needs, if it is missing and that is allowed. */
export function ensureSafari(): void {
  const isThere = () => [DRIVER, SCREEN].every((program) => findProgram(program));
  if (!isThere()) installPackages(...PACKAGES);
  if (!isThere()) throw new Error(`Safari's engine is missing: on Debian "apt-get install ${PACKAGES.join(' ')}".`);
}

/** A page in Safari's engine, as an iPhone shows it. Its driver is spoken to over HTTP. */
export class SafariPage {
  private constructor(
    private readonly session: string,
    private readonly programs: readonly ChildProcess[],
  ) {}

  /** Ends when the page has loaded. */
  static async open(url: string): Promise<SafariPage> {
    ensureSafari();
    const programs: ChildProcess[] = [];
    try {
      const screen = spawn(SCREEN, ['-displayfd', '3', '-screen', '0', '1000x2000x24'], {
        stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
      });
      programs.push(screen);
      const [display] = await once(screen.stdio[3]!, 'data');
      const port = await freePort();
      const env = {
        ...process.env,
        DISPLAY: `:${String(display).trim()}`,
        GDK_BACKEND: 'x11',
        LIBGL_ALWAYS_SOFTWARE: '1',
        // Containers don't let it build one; it only sees pages of this project.
        WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      };
      programs.push(spawn(DRIVER, [`--port=${port}`], { env, stdio: 'ignore' }));
      const driver = `http://127.0.0.1:${port}/session`;
      const browserOptions = { args: ['--automation', `--user-agent=${IPHONE}`] };
      const capabilities = { alwaysMatch: { 'webkitgtk:browserOptions': browserOptions } };
      const { sessionId } = await whenReady(() => ask<{ sessionId: string }>(driver, { capabilities }));
      const page = new SafariPage(`${driver}/${sessionId}`, programs);
      await page.tell('window/rect', { width: 450, height: 974 + BAR });
      await page.tell('url', { url });
      return page;
    } catch (error) {
      for (const program of programs) program.kill();
      throw error;
    }
  }

  /** Runs a function in the page; it must stand on its own. */
  async evaluate<A, R>(run: (argument: A) => R, argument?: A): Promise<R> {
    // JSON has no undefined.
    return ((await this.tell('execute/sync', { script: `return (${run})(...arguments)`, args: [argument] })) ??
      undefined) as R;
  }

  async tap({ x, y }: Point): Promise<void> {
    const place = { x: Math.round(x), y: Math.round(y) };
    const actions = [
      { type: 'pointerMove', ...place },
      { type: 'pointerDown', button: 0 },
      { type: 'pointerUp', button: 0 },
    ];
    await this.tell('actions', { actions: [{ type: 'pointer', id: 'finger', actions }] });
  }

  /** Types into the field that has the focus. */
  async type(text: string): Promise<void> {
    const actions = [...text].flatMap((value) => ['keyDown', 'keyUp'].map((type) => ({ type, value })));
    await this.tell('actions', { actions: [{ type: 'key', id: 'keyboard', actions }] });
  }

  async screenshot(): Promise<Buffer> {
    return Buffer.from((await ask(`${this.session}/screenshot`)) as string, 'base64');
  }

  async close(): Promise<void> {
    await fetch(this.session, { method: 'DELETE' }).catch(() => undefined);
    for (const program of this.programs) program.kill();
  }

  private tell(path: string, body: object): Promise<unknown> {
    return ask(`${this.session}/${path}`, body);
  }
}

/** GET without a body, else POST. */
async function ask<T>(address: string, body?: object): Promise<T> {
  const answer = await fetch(address, body && { method: 'POST', body: JSON.stringify(body) });
  const { value } = (await answer.json()) as { value: T & { error?: string; message?: string } };
  if (!answer.ok) throw new Error(`${value.error}: ${value.message}`);
  return value;
}

/** A program that has just been started refuses connections for a moment. */
async function whenReady<T>(attempt: () => Promise<T>): Promise<T> {
  for (const end = performance.now() + PATIENCE; ; await sleep(100)) {
    try {
      return await attempt();
    } catch (error) {
      if (!(error instanceof TypeError) || performance.now() > end) throw error;
    }
  }
}

async function freePort(): Promise<number> {
  const server = createServer().listen(0, '127.0.0.1');
  await once(server, 'listening');
  const { port } = server.address() as { port: number };
  server.close();
  await once(server, 'close');
  return port;
}

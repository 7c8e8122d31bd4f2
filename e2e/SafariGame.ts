/*
 * Runs the shared touch steps of `Finger` in a `SafariPage`, by supplying the three primitives
 * those steps are built on: one look, a repeated look, and a tap. `start` brings up the sample
 * world, opens the page at its address, and only then slows the drawing and installs the error
 * collectors. Both live in the page's own globals, so a new load of the page would lose them.
 * Whoever starts a game must close it, as it owns the server process as well as the page.
 */
import type { ChildProcess } from 'node:child_process';
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Point } from '../src/engine';
import { PATIENCE } from '../tools/chromium';
import { SafariPage } from '../tools/safari';
import { drawSeldom, Finger } from './Finger';
import { startWorld } from './startWorld';

/** Each picture takes this engine longer than Chromium, and nothing else happens in the page meanwhile. */
const PICTURE_PAUSE = 300;

declare global {
  interface Window {
    /** What this page has reported as errors. */
    failures?: string[];
  }
}

/** The built client in Safari's engine, with its own sample world. */
export class SafariGame extends Finger {
  private constructor(
    readonly page: SafariPage,
    private readonly server: ChildProcess,
  ) {
    super();
  }

  static async start(query = ''): Promise<SafariGame> {
    const { server, address } = startWorld();
    // Still undefined if the address or the opening fails; the catch then has just the server to
    // end.
    let page: SafariPage | undefined;
    try {
      page = await SafariPage.open((await address) + query);
      await page.evaluate(drawSeldom, PICTURE_PAUSE);
      await page.evaluate(collectFailures);
      return new SafariGame(page, server);
    } catch (error) {
      server.kill();
      await page?.close();
      throw error;
    }
  }

  /** What the page has reported since it had loaded. */
  errors(): Promise<string[]> {
    // Reads the list that `collectFailures` put on the window, hence the need to come through
    // `start`.
    return this.page.evaluate(() => window.failures!);
  }

  async shot(file: string): Promise<void> {
    mkdirSync(dirname(file), { recursive: true });
    writeFileSync(file, await this.page.screenshot());
  }

  async close(): Promise<void> {
    this.server.kill();
    await this.page.close();
  }

  protected override look<A, R>(run: (argument: A) => R, argument: A): Promise<R> {
    return this.page.evaluate(run, argument);
  }

  protected override async lookFor<A, R>(run: (argument: A) => R | undefined, argument: A): Promise<R> {
    // Any falsy answer counts as nothing found, so `run` has to return something truthy. No new
    // look begins once PATIENCE is over.
    for (const end = performance.now() + PATIENCE; performance.now() < end; await sleep(50)) {
      const found = await this.page.evaluate(run, argument);
      if (found) return found;
    }
    throw new Error(`Nothing found for ${JSON.stringify(argument)}.`);
  }

  protected override press(place: Point): Promise<void> {
    return this.page.tap(place);
  }
}

/** Runs in the page. */
function collectFailures(): void {
  const failures: string[] = [];
  window.failures = failures;
  const { error } = console;
  // Wrapped, not replaced: the message is noted as one string, its parts joined by spaces, and
  // still reaches the console.
  console.error = (...told) => {
    failures.push(told.join(' '));
    error(...told);
  };
  addEventListener('error', (event) => failures.push(event.message));
  addEventListener('unhandledrejection', ({ reason }) => failures.push(String(reason)));
}

/*
 * Bundles a script in memory, serves it from a local HTTP server in front of a sample world, and
 * opens it in Chromium. The world sees each request first, and what it passes on gets the script
 * or the bare page. Whoever opens a page has to close it, as browser, server and world run until
 * then.
 */
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { build } from 'esbuild';
import type { Browser, Page } from 'playwright-core';
import { createSampleWorld, type SampleWorld } from '../sample/server';
import { collectErrors, launchChromium, PATIENCE } from './chromium';
import { offerProcessorTimes } from './processorTimes';

const HTML = `<!doctype html><meta charset="utf-8"><link rel="icon" href="data:,">
<link rel="stylesheet" href="/fonts/fonts.css"><script type="module" src="/script.js"></script>`;

export interface PageOptions {
  readonly width?: number;
  readonly height?: number;
  readonly port?: number;
  /** Switches for Chromium. */
  readonly args?: readonly string[];
}

/** A module by its file, or its code and the folder from which it imports. */
export type Script = string | { readonly code: string; readonly folder: string };

/** A page that runs one script of its own with the game's files behind it: for measuring and for looking at parts. */
export class ScriptPage {
  readonly errors: string[] = [];

  private constructor(
    readonly page: Page,
    private readonly browser: Browser,
    private readonly server: Server,
    private readonly world: SampleWorld,
  ) {
    // The page has not gone anywhere yet, so errors from loading the script can be caught too.
    collectErrors(page, this.errors);
  }

  static async open(script: Script, { width = 900, height = 1600, port = 0, args = [] }: PageOptions = {}) {
    // Bundling comes first: a script that doesn't build throws before there is a server or browser
    // to close.
    const code = await bundle(script);
    const world = createSampleWorld();
    const server = createServer((request, response) => {
      world.handle(request, response, () => {
        const isScript = request.url === '/script.js';
        response.setHeader('Content-Type', isScript ? 'text/javascript' : 'text/html');
        response.end(isScript ? code : HTML);
      });
    });
    world.attach(server);
    // Port 0 lets the system pick a free one, which `address()` tells only once the server
    // listens.
    await new Promise<void>((resolve) => server.listen(port, '127.0.0.1', resolve));
    const browser = await launchChromium(args);
    const page = await browser.newPage({ viewport: { width, height } });
    page.setDefaultTimeout(PATIENCE);
    await offerProcessorTimes(page);
    const opened = new ScriptPage(page, browser, server, world);
    // `commit` waits only until the answer begins to arrive, so the script may not have run yet
    // when `open` returns.
    await opened.page.goto(`http://127.0.0.1:${(server.address() as AddressInfo).port}/`, { waitUntil: 'commit' });
    return opened;
  }

  async close(): Promise<void> {
    await this.browser.close();
    // `close` alone would only refuse new connections and wait for open ones.
    this.server.closeAllConnections();
    this.server.close();
    await this.world.close();
  }
}

async function bundle(script: Script): Promise<string> {
  const entry =
    typeof script === 'string'
      ? { entryPoints: [script] }
      : { stdin: { contents: script.code, resolveDir: script.folder, loader: 'ts' as const } };
  // With `write: false` the bundle comes back in `outputFiles`. Fields of `import.meta.env` read
  // as undefined in it.
  const result = await build({
    ...entry,
    bundle: true,
    write: false,
    format: 'esm',
    target: 'es2022',
    minifySyntax: true,
    keepNames: true,
    define: { 'import.meta.env': '{}' },
  });
  return result.outputFiles[0]!.text;
}

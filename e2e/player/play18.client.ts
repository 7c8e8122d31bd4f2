import { createRequire, SourceMap } from 'node:module';
import { compileFunction } from 'node:vm';
import { build } from 'esbuild';
// The drawing library, which all clients share, looks for it in the real global object.
import '../../src/engine/display/environment';

/** The parts of a client that a player needs at hand. */
const PARTS = `
  export { use } from './src/core/data/registry/helpers';
  export { PBxuanshang } from './src/features/world/bounties/PBxuanshang'; export { UIOpen } from './src/core/data/registry/openers'; export { NetSocket } from './src/core/net/NetSocket'; export { VexGlobal } from './src/core/host/VexGlobal';
  export * from './src/engine';
  export { hitTest } from './src/engine/display/hitTest';
  export const start = () => import('./src/main');`;

type Engine = typeof import('../../src/engine');
export interface Client extends Engine {
  readonly use: typeof import('../../src/core/data/registry/helpers').use;
  readonly VexGlobal: typeof import('../../src/core/host/VexGlobal').VexGlobal;
  readonly hitTest: typeof import('../../src/engine/display/hitTest').hitTest;
  /** Runs the client's code; its surroundings have to be there before. */
  start(): Promise<unknown>;
  /** The global object as the client sees it. */
  readonly page: { gameBegin(): void };
}

const NAME = 'client.js';

const { outputFiles } = await build({
  stdin: { contents: PARTS, resolveDir: `${import.meta.dirname}/../..` },
  outfile: NAME,
  bundle: true,
  write: false,
  format: 'cjs',
  platform: 'node',
  packages: 'external',
  // Some classes are looked up by their names.
  keepNames: true,
  sourcemap: 'external',
  sourcesContent: false,
  logOverride: { 'empty-import-meta': 'silent' },
});
const [map, code] = outputFiles.map(({ text }) => text) as [string, string];
const places = new SourceMap(JSON.parse(map));

/** Each run of the code is a client of its own, with a console and a global object that it shares with nobody. */
export function newClient(console: Pick<Console, 'log' | 'warn' | 'error'>): Client {
  const page = Object.create(globalThis);
  const module = { exports: {} };
  const run = compileFunction(code, ['module', 'require', 'console', 'globalThis'], { filename: NAME });
  run(module, createRequire(import.meta.url), console, page);
  return { ...(module.exports as Client), page };
}

/** An error with the places in the client's own files. */
export function described(error: unknown): string {
  return String((error as Partial<Error> | undefined)?.stack ?? error).replace(
    /client\.js:(\d+):(\d+)/g,
    (place, line, column) => {
      const origin = places.findEntry(Number(line) - 1, Number(column) - 1);
      return 'originalSource' in origin ? `${origin.originalSource}:${origin.originalLine + 1}` : place;
    },
  );
}

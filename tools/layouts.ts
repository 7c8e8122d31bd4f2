import { readdir } from 'node:fs/promises';
import { join, resolve } from 'node:path';
import { runInThisContext } from 'node:vm';
import { build, type Plugin } from 'esbuild';
import type { LayoutFile } from '../src/engine/layout/LayoutNode';
import { reachable, readSources } from './imports';

const ROOT = resolve(import.meta.dirname, '..');
const ENTRY = 'main.ts';
const ENGINE = join(import.meta.dirname, 'layoutEngine.ts');

/** Layout files import the engine by its folder; the packer gives them the builders instead. */
const enginePlugin: Plugin = {
  name: 'layout-engine',
  setup(build) {
    build.onResolve({ filter: /^\.\.?\/(.*\/)?engine$/ }, () => ({ path: ENGINE }));
  },
};

/** The layouts of what the browser fetches first, and those of the screens behind the login. */
export interface PackedLayouts {
  readonly first: LayoutFile;
  readonly later: LayoutFile;
}

/** Runs all layout files of the client and gives their layouts as the client's layout file holds them. */
export async function packLayouts(root = ROOT): Promise<LayoutFile> {
  return run(root, await layoutFiles(join(root, 'src')));
}

export async function packLayoutsInParts(root = ROOT): Promise<PackedLayouts> {
  const folder = join(root, 'src');
  const files = [...reachable(readSources(folder), ENTRY)].filter((file) => file.endsWith('.ui.ts'));
  const first = await run(
    root,
    files.sort().map((file) => join(folder, file)),
  );
  const later = Object.entries(await packLayouts(root)).filter(([path]) => !Object.hasOwn(first, path));
  return { first, later: Object.fromEntries(later) };
}

async function run(root: string, files: readonly string[]): Promise<LayoutFile> {
  const entry = [...files.map((file) => `import ${JSON.stringify(file)};`), "export { definedLayouts } from 'engine';"];
  const result = await build({
    stdin: { contents: entry.join('\n'), resolveDir: root, loader: 'ts' },
    alias: { engine: ENGINE },
    plugins: [enginePlugin],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'packed',
    platform: 'node',
    // The definitions are marked as free of side effects, and here they are wanted.
    ignoreAnnotations: true,
    logLevel: 'silent',
  });
  const code = result.outputFiles[0]!.text;
  return runInThisContext(`(() => { ${code}\nreturn packed.definedLayouts(); })()`);
}

async function layoutFiles(folder: string): Promise<string[]> {
  const files = await readdir(folder, { recursive: true });
  return files
    .filter((file) => file.endsWith('.ui.ts'))
    .sort()
    .map((file) => join(folder, file));
}

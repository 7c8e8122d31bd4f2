/*
 * Packs layout files written to a temporary folder, and at the end those of the client itself.
 * Packing bundles the files and runs the bundle, so faults in a layout file come out as a rejected
 * promise.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, it, vi } from 'vitest';
import { createLayout, setLayouts, usePlatform } from '../src/engine';
import { packLayouts, packLayoutsInParts } from './layouts';

let folder = '';

/**
 * The '../engine' in these files leads to no file on disk; the packer recognises the import by its
 * ending and puts the builders there.
 */
function write(files: Record<string, string>): string {
  folder = mkdtempSync(join(tmpdir(), 'layouts-'));
  mkdirSync(join(folder, 'src/features/market/bag'), { recursive: true });
  for (const [path, code] of Object.entries(files)) writeFileSync(join(folder, 'src/features/market/bag', path), code);
  return folder;
}

// The last test writes no files, and rmSync without force throws for a folder already gone, hence
// the check and the reset.
afterEach(() => {
  vi.restoreAllMocks();
  if (folder) rmSync(folder, { recursive: true });
  folder = '';
});

// Bag.ts would throw if it were bundled. Cell.ui.ts is imported by the entry and by Bag.ui.ts, yet
// runs once in the bundle, so its path isn't taken twice.
it('packs the layouts of all layout files', async () => {
  const root = write({
    'Cell.ui.ts': `import { image, layout, layoutClass } from '../engine';
      export const cell = layout('bag/Cell', 10, 20, { _bg: image('a.png', { x: 1 }) });
      export class CellUI extends layoutClass<typeof cell>('bag/Cell') {}`,
    'Bag.ui.ts': `import { layout, list } from '../engine'; import { cell } from './Cell.ui';
      const ui = layout('bag/Bag', 30, 40, { list_item: list({ cell, scripts: { plug: { side: 'Top' } } }) });
      export default ui;`,
    'Bag.ts': 'throw new Error("not a layout file");',
  });
  const items = { type: 'List', name: 'list_item', runtime: 'bag/Cell', scripts: { plug: { side: 'Top' } }, props: {} };
  expect(JSON.parse(JSON.stringify(await packLayouts(root)))).toEqual({
    'bag/Cell': {
      type: 'View',
      props: { width: 10, height: 20 },
      children: [{ type: 'Image', props: { skin: 'a.png', x: 1 } }],
    },
    'bag/Bag': { type: 'View', props: { width: 30, height: 40 }, children: [items] },
  });
});

it('keeps the layouts of later screens out of what the browser fetches first', async () => {
  const code = (path: string) => `import { layout } from '../engine'; export default layout('${path}', 1, 1, {});`;
  const root = write({ 'Login.ui.ts': code('login'), 'Bag.ui.ts': code('bag') });
  writeFileSync(
    join(root, 'src/main.ts'),
    "import ui from './features/market/bag/Login.ui'; import type bag from './features/market/bag/Bag.ui';\n" +
      "export const later = () => [ui, import('./features/market/bag/Bag.ui')];",
  );
  const { first, later } = await packLayoutsInParts(root);
  expect([Object.keys(first), Object.keys(later)]).toEqual([['login'], ['bag']]);
});

// Both files share one bundle and thus one set of paths, so the second call throws.
it('refuses two layouts of one path', async () => {
  const code = "import { layout } from '../engine'; layout('bag/Bag', 1, 1, {});";
  await expect(packLayouts(write({ 'A.ui.ts': code, 'B.ui.ts': code }))).rejects.toThrow('"bag/Bag"');
});

it('builds every layout of the client without a complaint', async () => {
  const complaints = vi.spyOn(console, 'error').mockImplementation(() => {});
  usePlatform({ http: () => {} });
  const layouts = await packLayouts();
  // Layouts are created by path alone, so they must be set beforehand, here in the form they have
  // after JSON.
  setLayouts(JSON.parse(JSON.stringify(layouts)));
  for (const path of Object.keys(layouts)) createLayout(path).destroy();
  // Scripts enter with the modules of the client, which are not loaded here.
  const lines = complaints.mock.calls.map(([line]) => String(line)).filter((line) => !line.includes('no script'));
  // Comparing the lines themselves shows the complaints when this fails.
  expect(lines).toEqual([]);
});

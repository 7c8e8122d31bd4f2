/*
 * Checks the layer rules on small source trees written to a temporary folder. The trees are read
 * as text by readSources and judged by layerFaults, so their code never runs and needs no real
 * exports. Whole lists of faults are compared, so a surplus fault fails a test as much as a
 * missing one.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, expect, it } from 'vitest';
import { readSources } from './imports';
import { layerFaults } from './layers';

let folder = '';

/**
 * An engine/index.ts is always there, since '../engine' would otherwise resolve to plain "engine",
 * which matches no layer and counts as a feature, above core and gfx. Call this once per test:
 * afterEach removes just the last folder.
 */
function faultsOf(files: Record<string, string>): string[] {
  folder = mkdtempSync(join(tmpdir(), 'layers-'));
  for (const [path, code] of Object.entries({ 'engine/index.ts': '', ...files })) {
    mkdirSync(dirname(join(folder, path)), { recursive: true });
    writeFileSync(join(folder, path), code);
  }
  return layerFaults(readSources(folder));
}

afterEach(() => rmSync(folder, { recursive: true, force: true }));

it.each([
  ['core/A.ts', "import {\n  B,\n} from '../gfx/B';", 'core/A.ts imports gfx/B.ts of a higher layer'],
  ['core/A.ts', "import type { B } from '../gfx/B';", 'core/A.ts imports gfx/B.ts of a higher layer'],
  ['core/A.ts', "const b = await import('../gfx/B');", 'core/A.ts imports gfx/B.ts of a higher layer'],
  ['gfx/A.ts', "import { Container } from 'pixi.js';", 'gfx/A.ts imports pixi.js, which only the engine may'],
  ['main.ts', "import './features';", 'main.ts imports features.ts, which comes later'],
  ['gfx/A.ui.ts', "import { B } from './B';", 'gfx/A.ui.ts is a layout file and cannot import gfx/B.ts'],
])('finds the fault in %s: %s', (path, code, fault) => {
  expect(faultsOf({ [path]: code, 'gfx/B.ts': '', 'features.ts': '' })).toEqual([fault]);
});

it('accepts imports of lower layers, neighbours, comments and texts', () => {
  const faults = faultsOf({
    'gfx/B.ts': "import { A } from '../core/A'; import { C } from './C';\n// import { D } from '../framework/D';",
    'gfx/C.ts': "export interface C { from: '../framework/D' }",
    'gfx/B.ui.ts': "import { box } from '../engine'; import type { C } from './C';",
    'core/A.ts': "import { box } from '../engine';",
    'framework/D.ts': '',
  });
  expect(faults).toEqual([]);
});

// Shop is a feature, so Bag may ask for it by name. PBrole lies in state, below features but above
// core: Bag could import it, Host could not. Guide's import across groups passes because it is of
// a type.
it('keeps groups of features apart, and lets them ask by name only for what they cannot import', () => {
  const faults = faultsOf({
    'features/bag/Bag.ts': "import { Shop } from '../shop/Shop';\nuse('Shop')?.open();\nuse('PBrole')?.getLV();",
    'features/guide/Guide.ts': "import type { Shop } from '../shop/Shop';",
    'features/shop/Shop.ts': "provide('Shop', Shop);",
    'state/PBrole.ts': "provide('PBrole', PBrole);",
    'core/Host.ts': "use('PBrole')?.getLV();",
  });
  expect(faults).toEqual([
    'features/bag/Bag.ts asks for PBrole, which it can import',
    'features/bag/Bag.ts imports features/shop/Shop.ts of another group',
  ]);
});

// The folder bag/ is in no layer and no group, so nothing but the ring is at fault. Ways start at
// the imported file and end at the importing one.
it('finds files that import each other, and says it when a base class depends on its own subclass', () => {
  const faults = faultsOf({
    'bag/Bag.ts': "import { View } from './View';\nexport class Bag extends View {}",
    'bag/View.ts': "import { open } from './open';\nexport class View {}",
    'bag/open.ts': "import { Bag } from './Bag';\nexport const open = () => new Bag();",
  });
  expect(faults).toEqual([
    'bag/Bag.ts extends a class that depends on it: bag/View.ts → bag/open.ts → bag/Bag.ts',
    'bag/Bag.ts imports itself: bag/View.ts → bag/open.ts → bag/Bag.ts',
    'bag/View.ts imports itself: bag/open.ts → bag/Bag.ts → bag/View.ts',
    'bag/open.ts imports itself: bag/Bag.ts → bag/View.ts → bag/open.ts',
  ]);
});

/** Measures the client in headless Chromium: npm run bench [name…]. Each file in tools/bench is one measurement. */
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { measureMaps } from './mapsBench';
import { ScriptPage } from './ScriptPage';
import { measureStart } from './startBench';

/**
 * One line of the result. A bench is a module that runs in the page:
 *
 *     export default async function (): Promise<Measure[]> { … }
 */
export interface Measure {
  readonly name: string;
  readonly value: number;
  /** "x" for ratios. */
  readonly unit: string;
  /** The largest value that is good. */
  readonly limit?: number;
}

const FOLDER = join(import.meta.dirname, 'bench');
/** No bench may take longer, in milliseconds. */
const LONGEST = 600_000;
const OPTIONS = {
  // Half as large as the design: drawing in software takes its time by the pixel, and the script is what counts.
  width: 450,
  height: 800,
  // Frames follow each other without waiting for the screen.
  // Memory is read after a collection.
  args: ['--disable-frame-rate-limit', '--disable-gpu-vsync', '--js-flags=--expose-gc', '--enable-precise-memory-info'],
};

/** Measured from outside of the page. */
const OUTSIDE: Readonly<Record<string, () => Promise<Measure[]>>> = { start: measureStart, maps: measureMaps };

async function run(name: string): Promise<Measure[]> {
  const code = `import run from ${JSON.stringify(join(FOLDER, name))}; window.result = run();`;
  const page = await ScriptPage.open({ code, folder: FOLDER }, OPTIONS);
  try {
    await page.page.waitForFunction('window.result', undefined, { timeout: LONGEST });
    return (await page.page.evaluate('window.result')) as Measure[];
  } catch (error) {
    console.error(`  failed: ${[String(error), ...page.errors].join('\n')}`);
    process.exitCode = 1;
    return [];
  } finally {
    await page.close();
  }
}

const wanted = process.argv.slice(2);
const names = [...Object.keys(OUTSIDE), ...readdirSync(FOLDER).map((file) => basename(file, '.ts'))].filter(
  (name) => wanted.length === 0 || wanted.includes(name),
);

for (const name of names) {
  console.log(`\n${name}`);
  for (const { name: what, value, unit, limit } of await (OUTSIDE[name]?.() ?? run(name))) {
    const good = limit === undefined || value <= limit;
    const border = limit === undefined ? '' : `  (at most ${Number(limit.toFixed(2))})${good ? '' : '  TOO MUCH'}`;
    console.log(`  ${what.padEnd(60)} ${value.toFixed(2).padStart(9)} ${unit}${border}`);
    if (!good) process.exitCode = 1;
  }
}

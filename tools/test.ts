/** Checks everything: npm test. Each check runs even when an earlier one has failed. */
import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { ensureChromium } from './chromium';
import { ensureSafari } from './safari';

const ROOT = join(import.meta.dirname, '..');
const RESULTS = join(ROOT, '.cache/tests');

interface Count {
  passed: number;
  failed: number;
}

const total: Count = { passed: 0, failed: 0 };

function add({ passed, failed }: Count): void {
  total.passed += passed;
  total.failed += failed;
}

/** Ends when everything that runs so far has been shown. */
let shown: Promise<unknown> = Promise.resolve();

/** Starts a program. What several say at the same time is shown one after the other, in the order of their start. */
function run(title: string, command: string, ...args: string[]): Promise<boolean> {
  const env = { ...process.env, ...(process.stdout.isTTY && { FORCE_COLOR: '1' }) };
  const child = spawn(join(ROOT, 'node_modules/.bin', command), args, { cwd: ROOT, env });
  let waiting: Uint8Array[] | null = [];
  for (const output of [child.stdout, child.stderr]) {
    output.on('data', (text: Uint8Array) => (waiting ? waiting.push(text) : process.stdout.write(text)));
  }
  const passed = new Promise<boolean>((resolve) => {
    child.on('error', () => resolve(false));
    child.on('close', (code) => resolve(code === 0));
  });
  shown = shown.then(() => {
    console.log(`\n== ${title}`);
    for (const text of waiting ?? []) process.stdout.write(text);
    waiting = null;
    return passed;
  });
  return passed;
}

async function check(title: string, command: string, ...args: string[]): Promise<boolean> {
  const passed = await run(title, command, ...args);
  add(passed ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 });
  return passed;
}

/** Runs one group of tests and counts each test. */
async function tests(title: string, project: string): Promise<void> {
  const file = join(RESULTS, `${project}.json`);
  rmSync(file, { force: true });
  const passed = await run(
    title,
    'vitest',
    'run',
    `--project=${project}`,
    '--reporter=default',
    '--reporter=json',
    `--outputFile.json=${file}`,
  );
  const count = countOf(file);
  // A file that does not load, or an error between the tests, fails the run without a failed test.
  if (!passed && count.failed === 0) count.failed = 1;
  add(count);
}

function countOf(file: string): Count {
  try {
    const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(file, 'utf8'));
    return { passed: numPassedTests, failed: numFailedTests };
  } catch {
    return { passed: 0, failed: 0 };
  }
}

/** Installs the browsers while nothing else waits. The tests of one that can't be had fail. */
async function browserTests(): Promise<void> {
  for (const ensure of [ensureChromium, ensureSafari]) {
    try {
      ensure();
    } catch (error) {
      console.error(String(error));
    }
  }
  await tests('browser tests', 'browser');
}

await Promise.all([
  check('types', 'tsc', '--noEmit', '-p', '.'),
  check('format and lint', 'biome', 'check', '.'),
  check('layers', 'tsx', 'tools/checkLayers.ts'),
  tests('unit tests', 'unit'),
  tests('play without a browser', 'player'),
]);
if (await check('production build', 'vite', 'build')) await browserTests();
else console.log('The browser tests need the production build.');

await shown;
console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;

/** Checks everything: npm test. Each check runs even when an earlier one has failed. */
import { spawn } from 'node:child_process';
import { readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { ensureChromium } from './chromium';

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

function run(command: string, ...args: string[]): Promise<boolean> {
  return new Promise((resolve) => {
    const child = spawn(join(ROOT, 'node_modules/.bin', command), args, { cwd: ROOT, stdio: 'inherit' });
    child.on('error', () => resolve(false));
    child.on('close', (code) => resolve(code === 0));
  });
}

async function check(title: string, command: string, ...args: string[]): Promise<boolean> {
  console.log(`\n== ${title}`);
  const passed = await run(command, ...args);
  add(passed ? { passed: 1, failed: 0 } : { passed: 0, failed: 1 });
  return passed;
}

/** Runs one group of tests and counts each test. */
async function tests(title: string, project: string): Promise<void> {
  console.log(`\n== ${title}`);
  const file = join(RESULTS, `${project}.json`);
  rmSync(file, { force: true });
  const passed = await run(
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

async function browserTests(): Promise<void> {
  try {
    ensureChromium();
  } catch (error) {
    console.error(String(error));
    add({ passed: 0, failed: 1 });
    return;
  }
  await tests('browser tests', 'browser');
}

await check('types', 'tsc', '--noEmit', '-p', '.');
await check('format and lint', 'biome', 'check', '.');
await check('layers', 'tsx', 'tools/checkLayers.ts');
await tests('unit tests', 'unit');
if (await check('production build', 'vite', 'build')) await browserTests();
else console.log('The browser tests need the production build.');

console.log(`\n${total.passed} passed, ${total.failed} failed`);
process.exitCode = total.failed > 0 ? 1 : 0;

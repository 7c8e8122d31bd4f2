/** Builds the client, unless nothing has changed since the last build: tsx tools/freshBuild.ts. DIST names another folder. */
import { spawnSync } from 'node:child_process';
import { readdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';

const ROOT = join(import.meta.dirname, '..');
const DIST = resolve(ROOT, process.env.DIST ?? 'dist');
/** What a build is made of. */
const SOURCES = ['src', 'public', 'tools', 'sample/lang', 'index.html', 'vite.config.ts', 'package-lock.json'];

function changedAt(path: string): number {
  const found = statSync(path, { throwIfNoEntry: false });
  if (!found) return 0;
  if (!found.isDirectory()) return found.mtimeMs;
  // A folder's own time tells of files that have gone.
  return Math.max(found.mtimeMs, ...readdirSync(path).map((name) => changedAt(join(path, name))));
}

const newest = Math.max(...SOURCES.map((source) => changedAt(join(ROOT, source))));
if (newest > changedAt(join(DIST, 'index.html'))) {
  const built = spawnSync('npm', ['run', '-s', 'build', '--', '--outDir', DIST, '--emptyOutDir'], {
    cwd: ROOT,
    stdio: ['ignore', 'ignore', 'inherit'],
  });
  process.exitCode = built.status ?? 1;
}

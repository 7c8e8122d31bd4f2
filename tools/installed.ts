import { spawnSync } from 'node:child_process';
import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The path of a program that this machine has. */
export function findProgram(...names: readonly string[]): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find((place) => existsSync(place));
}

/** So often are the lists of packages asked for, ten seconds apart. */
const MOST_TRIES = 12;

/** Installs Debian's packages where that is allowed. */
export function installPackages(...packages: readonly string[]): void {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return;
  console.log(`Installing ${packages.join(', ')} …`);
  const options = { stdio: 'inherit', env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } } as const;
  // A machine that has just started may still be at its own updates, and for the lists apt doesn't wait.
  const update = () => spawnSync('apt-get', ['update', '-qq'], options).status === 0;
  for (let tries = 1; !update() && tries < MOST_TRIES; tries++) spawnSync('sleep', ['10']);
  const patience = ['-o', 'DPkg::Lock::Timeout=300'];
  spawnSync('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...patience, ...packages], options);
}

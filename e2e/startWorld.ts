import { type ChildProcess, spawn } from 'node:child_process';
import { join } from 'node:path';

/** At the same moment on every day, and so early that no event calls the player away from what he is doing. */
const BEGIN = '2024-05-15T05:00+08:00';
const ROOT = join(import.meta.dirname, '..');

/** Serves the built client with a sample world of its own, until the process is ended. */
export function startWorld(): { server: ChildProcess; address: Promise<string> } {
  const server = spawn(join(ROOT, 'node_modules/.bin/tsx'), ['sample/serve.ts'], {
    cwd: ROOT,
    env: { ...process.env, PORT: '0', DATE: BEGIN },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  return { server, address: addressOf(server) };
}

/** The address that the server prints when it has started; fails when it ends before. */
function addressOf(server: ChildProcess): Promise<string> {
  return new Promise((resolve, reject) => {
    server.stdout?.on('data', (text) => {
      const [address] = /http:\S+/.exec(String(text)) ?? [];
      if (address) resolve(address);
    });
    server.on('close', () => reject(new Error('The sample world did not start.')));
  });
}

/** Serves the built client and the sample world on one port: PORT=8080 tsx sample/serve.ts */

import { readdir, readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { createSampleWorld, type SampleWorld, type WorldOptions } from './server';
import { sendFile, sendText } from './server/core/http';

/** `DIST` names another build than the project's own. */
const DIST = process.env.DIST ?? fileURLToPath(new URL('../dist/', import.meta.url));

export interface RunningWorld {
  /** "http://127.0.0.1:8080/" */
  address: string;
  world: SampleWorld;
  close(): Promise<void>;
}

async function sendBuilt(request: IncomingMessage, response: ServerResponse): Promise<void> {
  const { pathname } = new URL(request.url ?? '/', 'http://local');
  // Normalised from the root, so that no name climbs out of the folder.
  const name = normalize(decodeURI(pathname === '/' ? '/index.html' : pathname));
  const read = (file: string) => readFile(join(DIST, file)).catch(() => undefined);
  const [body, packed] = await Promise.all([read(name), read(`${name}.br`)]);
  if (body) sendFile(request, response, { name, body, packed, fixed: name.startsWith('/assets/') });
  else sendText(response, 404, 'not found');
}

async function readLayouts(): Promise<string> {
  const folder = join(DIST, 'assets');
  const names = (await readdir(folder)).filter((file) => /^ui-\w+\.json$/.test(file));
  const files = await Promise.all(names.map((name) => readFile(join(folder, name), 'utf8')));
  return JSON.stringify(Object.assign({}, ...files.map((file) => JSON.parse(file))));
}

/** Starts on the given port, or on a free one, for this machine only. */
export async function serveWorld(port = 0, options: WorldOptions = {}): Promise<RunningWorld> {
  const world = createSampleWorld({ layouts: readLayouts, ...options });
  const server = createServer({ keepAlive: true }, (request, response) => {
    world.handle(request, response, () => sendBuilt(request, response));
  });
  world.attach(server);
  await new Promise<void>((resolve, reject) => {
    server.on('error', reject);
    server.listen(port, '127.0.0.1', resolve);
  });
  return {
    address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`,
    world,
    async close() {
      server.closeAllConnections();
      server.close();
      await world.close();
    },
  };
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const { PORT = '8080', DATE } = process.env;
  // DATE=2024-05-15T05:00+08:00 begins at that moment, whatever the time is.
  const { address } = await serveWorld(Number(PORT), DATE ? { date: Date.parse(DATE) } : {});
  console.log(address);
}

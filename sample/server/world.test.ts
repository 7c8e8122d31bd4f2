/*
 * Tests the sample world over a real HTTP server and a real socket. One world and one server are
 * started before the tests and shared by all of them. The tests go from the files of the start,
 * through caching, sounds and foreign paths, to the name check and a first login.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocket } from 'ws';
import { pack, unpack } from '../../src/proto';
import { createSampleWorld, type SampleWorld } from './index';

let world: SampleWorld;
let server: Server;
let address = '';
/**
 * A directory of its own for each run, so nothing cached earlier can make a test pass; it is
 * removed at the end.
 */
const cache = mkdtempSync(join(tmpdir(), 'sample-'));

beforeAll(async () => {
  world = createSampleWorld({ cache, layouts: async () => '{"login/Login":{}}' });
  // The last argument is the next step for requests that the world does not take. Here it answers
  // 404, which a later test relies on.
  server = createServer((request, response) => world.handle(request, response, () => response.writeHead(404).end()));
  world.attach(server);
  // Port 0 lets the system choose a free one, so the address is known only after listening has
  // begun.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(async () => {
  await world.close();
  server.close();
  rmSync(cache, { recursive: true });
});

const get = (path: string, options?: RequestInit) => fetch(`http://${address}/${path}`, options);

test('every file that the start needs comes under its versioned name and may be kept for ever', async () => {
  const versions = (await (await get('version1.json')).json()) as Record<string, string>;
  const needed = [
    'fileconfig.json',
    'res/ui.json',
    'resself/data/alltbdata.bin',
    'resself/alllanguage.json',
    'resself/bigimageinfo.bin',
    'res/loading/l_0.jpg',
  ];
  for (const path of needed) {
    // The version goes before the first dot: with version 5, `res/ui.json` is asked for as
    // `res/ui_v5.json`.
    const name = path.replace('.', `_v${versions[path]}.`);
    const answer = await get(name);
    // The name is compared with itself only so that a failure shows which file it was.
    expect([name, answer.status, answer.headers.get('cache-control')]).toEqual([
      name,
      200,
      expect.stringContaining('immutable'),
    ]);
    // More than two bytes rules out an empty answer and a bare `{}`.
    expect((await answer.arrayBuffer()).byteLength).toBeGreaterThan(2);
  }
});

test('a plain name is asked for again, and is not sent twice when nothing changed', async () => {
  const first = await get('res/icon/item/3000020.png');
  expect(first.headers.get('content-type')).toBe('image/png');
  // Sends back the tag of the first answer; 304 means that the copy at hand is still good.
  const again = await get('res/icon/item/3000020.png', {
    headers: { 'If-None-Match': first.headers.get('etag') ?? '' },
  });
  expect(again.status).toBe(304);
});

test('a sound is rendered on the first request', async () => {
  const answer = await get('resself/sound/UI/8.mp3');
  expect(answer.headers.get('content-type')).toBe('audio/mpeg');
  expect((await answer.arrayBuffer()).byteLength).toBeGreaterThan(1000);
});

test('what does not belong to the game is left to the next step', async () => {
  // fetch resolves the `..` before sending, so the third path arrives as `/package.json`.
  for (const path of ['', 'src/main.ts', 'res/../package.json', 'resself/sound/none.txt']) {
    expect((await get(path)).status, path).toBe(404);
  }
});

test('a text passes unless a masked word hides in it, with blanks or without', async () => {
  const ask = async (content: string) => {
    const answer = await get('login/createName', {
      method: 'POST',
      body: new URLSearchParams({ channel: '1', content }),
    });
    return ((await answer.json()) as { result: number }).result;
  };
  // 1 lets the text pass and 0 refuses it. The second text has a blank inside the word and an `&`,
  // which the form encoding carries over whole.
  expect([await ask('岑半灯'), await ask('代 充&小铺')]).toEqual([1, 0]);
});

test('the server list leads to a socket that answers a login', async () => {
  const answer = await get('login/askLoginServer', {
    method: 'POST',
    body: new URLSearchParams({ openid: 'a&b', sid: '0' }),
  });
  const { list } = (await answer.json()) as { list: { ip: string }[] };
  const socket = new WebSocket(`${list[0]?.ip}/websocket`);
  // Settles with the first message or error, and sends the login only once the socket is open.
  const reply = await new Promise<Buffer>((resolve, reject) => {
    socket.on('error', reject);
    socket.on('message', (data) => resolve(data as Buffer));
    socket.on('open', () => {
      const data = pack('CG_1001', { account: '1-new', timestamp: 0, authkey: '', pf: 1, pid: '0' });
      const envelope = pack('CMsg', { cmd: 1001, data });
      // Each envelope follows its length, a big-endian number of four bytes that does not count
      // itself. The reply is built the same way, hence the offset of 4 below.
      const head = Buffer.alloc(4);
      head.writeInt32BE(envelope.length);
      socket.send(Buffer.concat([head, envelope]));
    });
  });
  socket.close();
  const envelope = unpack('CMsg', reply.subarray(4));
  expect(reply.readInt32BE()).toBe(reply.length - 4);
  expect(envelope.cmd).toBe(1003);
  expect(unpack('GC_1003', envelope.data).randomName.length).toBeGreaterThan(1);
});

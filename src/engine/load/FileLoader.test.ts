/*
 * Drives a fresh FileLoader through a fake platform. Requests pile up in sent, answer completes
 * the oldest one, and clock.step then delivers the callbacks that wait for the frame's end. Data
 * is therefore cached right after answer, while done needs a step as well. After each test
 * everything loaded is released, and the texture totals must be back at their starting values.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { Texture } from '../display/pixi';
import { usePlatform } from '../platform/current';
import type { HttpRequest } from '../platform/Platform';
import { clock } from '../time/Clock';
import { FileLoader } from './FileLoader';
import { releaseTexture, retainTexture, textureBytes, textureCount } from './textures';

interface Sent {
  request: HttpRequest;
  done(ok: boolean, data?: unknown): void;
}

let loader: FileLoader;
let sent: Sent[];
let closed: number;
let warn: ReturnType<typeof vi.spyOn>;
/**
 * Fonts are read only from a real ArrayBuffer, so a plain object would not do as the default
 * answer.
 */
const bytes = new ArrayBuffer(8);
/**
 * The totals belong to the textures module, not to one loader, so tests compare against these
 * starting values.
 */
const startBytes = textureBytes();
const startCount = textureCount();

/** Answers the oldest waiting request. */
function answer(ok = true, data: unknown = bytes): string {
  // An answer can send the next request within done, which then lands at the end of sent; the loop
  // in loadNow relies on this to drain follow-up requests too.
  const next = sent.shift()!;
  next.done(ok, data);
  return next.request.url;
}

function loadNow(path: string): void {
  loader.load(path);
  while (sent.length > 0) answer();
}

beforeEach(() => {
  loader = new FileLoader();
  sent = [];
  closed = 0;
  warn = vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  usePlatform({
    http: (request, done) => void sent.push({ request, done }),
    decodePicture: (_bytes, done) =>
      done({
        width: 10,
        height: 20,
        source: null,
        close: () => {
          closed++;
        },
      }),
  });
});

afterEach(() => {
  // Atlases need their own list because loadedFiles leaves them out. Both lists are copied before
  // release starts deleting from the cache.
  for (const path of [...loader.loadedFiles(), ...loader.loadedAtlases()]) loader.release(path);
  expect(textureBytes()).toBe(startBytes);
  expect(textureCount()).toBe(startCount);
  warn.mockRestore();
});

describe('answers', () => {
  it('never come inside the call, also for cached files and empty lists', () => {
    loadNow('a.txt');
    clock.step(10);
    const done = vi.fn();
    loader.load('a.txt', done);
    loader.load([], done);
    expect(sent).toHaveLength(0);
    expect(done).not.toHaveBeenCalled();
    clock.step(10);
    expect(done.mock.calls).toEqual([[true], [true]]);
  });

  it('come once for a list, with progress, and false when one file failed; the others stay', () => {
    const done = vi.fn();
    const progress = vi.fn();
    loader.load(['a.json', { url: 'b.bin', type: 'text' }, 'c.bin'], done, 1, progress);
    // The extension decides for a.json, the explicit type overrides it for b.bin, and the unknown
    // extension of c.bin falls back to binary.
    expect(sent.map(({ request }) => request.responseType)).toEqual(['json', 'text', 'binary']);
    answer(true, { x: 1 });
    clock.step(10);
    answer(false);
    answer(true);
    clock.step(10);
    clock.step(10);
    // A failed file counts as progress too: with 3 files the ratio after the first is 1 - 2/3,
    // which times 3 rounds to 1.
    expect(progress.mock.calls.map(([ratio]) => Math.round(ratio * 3))).toEqual([1, 2, 3]);
    expect(done.mock.calls).toEqual([[false]]);
    expect(loader.loadedFiles()).toEqual(['a.json', 'c.bin']);
    expect(loader.get('a.json')).toEqual({ x: 1 });
    expect(loader.get('b.bin')).toBeUndefined();
    expect(warn.mock.calls).toEqual([['text "b.bin" not loaded from b.bin']]);
  });

  it('fail for a picture that cannot be decoded', () => {
    // Only the decoder is replaced; the test still needs the http function from beforeEach. The
    // download succeeds and decoding gives null, so the warning says "cannot be read" instead of
    // "not loaded".
    usePlatform({ decodePicture: (_bytes, done) => done(null) });
    const done = vi.fn();
    loader.load('a.png', done);
    answer();
    clock.step(10);
    expect(done).toHaveBeenCalledWith(false);
    expect(warn.mock.calls).toEqual([['image "a.png" cannot be read from a.png']]);
  });
});

describe('fetching', () => {
  it('is shared by equal requests and tried again after a failure', () => {
    const done = vi.fn();
    loader.load('a.bin', done);
    loader.load('a.bin', done);
    expect(sent).toHaveLength(1);
    answer(false);
    clock.step(10);
    expect(done.mock.calls).toEqual([[false], [false]]);
    loader.load('a.bin', done);
    // The failed job has left the job table and nothing was cached, so the same path goes out as a
    // new request.
    expect(sent).toHaveLength(1);
    answer();
  });

  it('runs a limited number at once, the urgent first, and lets a file be hurried', () => {
    const urls = (priority: number) => Array.from({ length: 6 }, (_, i) => `${priority}-${i}.bin`);
    loader.load(urls(3), null, 3);
    expect(sent).toHaveLength(6);
    loader.load(urls(9), null, 9);
    loader.load(urls(2), null, 2);
    loader.load('0.bin', null, 0);
    // This file already waits at priority 4, since 9 is clamped to that. Hurrying puts it in row 0
    // behind 0.bin, and its old entry in row 4 is skipped later.
    loader.load('9-5.bin', null, 0);
    const order: string[] = [];
    // Each answer frees one of the six places and starts the next job at once, so sent is empty
    // only when the queue is.
    while (sent.length > 0) order.push(answer());
    expect(order).toEqual([...urls(3), '0.bin', '9-5.bin', ...urls(2), ...urls(9).slice(0, 5)]);
  });
});

describe('versions', () => {
  it('name the file only while fetching; whole addresses stay', () => {
    loader.basePath = 'https://cdn/';
    // Only the first dot is replaced, so res/a.txt is fetched as res/a_v2.txt while the cache
    // keeps the logical path as its key.
    loader.versions = (path) => path.replace('.', '_v2.');
    loadNow('res/a.txt');
    expect(loader.loadedFiles()).toEqual(['res/a.txt']);
    expect(loader.fullUrl('res/a.txt')).toBe('https://cdn/res/a_v2.txt');
    expect(loader.fullUrl('https://other/face.png')).toBe('https://other/face.png');
  });

  it('that change while a file is under way bring the new file', () => {
    const done = vi.fn();
    loader.load('a.txt', done);
    loader.versions = (path) => `new/${path}`;
    // The address no longer matches the one requested, so the loader drops this data and fetches
    // again within the same job. The caller hears nothing until the second answer.
    answer(true, 'old');
    clock.step(10);
    expect(done).not.toHaveBeenCalled();
    expect(answer(true, 'new')).toBe('new/a.txt');
    clock.step(10);
    expect(done.mock.calls).toEqual([[true]]);
    expect(loader.get('a.txt')).toBe('new');
  });
});

describe('pictures in use', () => {
  it('leave the cache at once and are destroyed with their last user', () => {
    loadNow('a.png');
    const texture = loader.get('a.png') as Texture;
    // A picture of 10 by 20 pixels at 4 bytes each makes 800.
    expect(textureBytes() - startBytes).toBe(800);
    retainTexture(texture);
    retainTexture(texture);
    loader.release('a.png');
    expect(loader.get('a.png')).toBeUndefined();
    releaseTexture(texture);
    expect(texture.source.destroyed).toBe(false);
    releaseTexture(texture);
    expect(texture.source.destroyed).toBe(true);
    expect(closed).toBe(1);
  });

  it('stay cached without users, and can be reloaded while shown', () => {
    loadNow('a.png');
    const old = loader.get('a.png') as Texture;
    retainTexture(old);
    releaseTexture(old);
    expect(old.source.destroyed).toBe(false);
    retainTexture(old);
    loader.onReloaded = vi.fn();
    // The old texture leaves the cache before the new request goes out, but its one remaining user
    // keeps it alive. From then on that user alone decides when it is destroyed.
    loader.reload(['a.png']);
    answer();
    clock.step(10);
    expect(loader.onReloaded).toHaveBeenCalledWith(['a.png']);
    const fresh = loader.get('a.png') as Texture;
    expect(fresh).not.toBe(old);
    expect(old.source.destroyed).toBe(false);
    releaseTexture(old);
    expect(old.source.destroyed).toBe(true);
    expect(fresh.source.destroyed).toBe(false);
  });
});

describe('atlases', () => {
  const file = { picture: 'atlas/bag.png', frames: { 'res/bag/a.png': [0, 0, 4, 5], 'res/bag/b.png': [4, 0, 6, 5] } };

  beforeEach(() => {
    loader.setAtlasIndex({ 'atlas/bag.atlas': { folder: 'res/bag/', images: ['a.png', 'b.png'] } });
  });

  it('come with the first packed picture that is asked for', () => {
    const done = vi.fn();
    // Both pictures lead to the same atlas, so one job holds this call twice. Its count still
    // falls from 2 to 0, and done comes once.
    loader.load(['res/bag/a.png', 'res/bag/b.png'], done);
    expect(answer(true, file)).toBe('atlas/bag.atlas');
    expect(answer()).toBe('atlas/bag.png');
    expect(sent).toHaveLength(0);
    clock.step(10);
    expect(done).toHaveBeenCalledWith(true);
    const part = loader.get('res/bag/b.png') as Texture;
    expect([part.width, part.height]).toEqual([6, 5]);
    expect(loader.loadedAtlases()).toEqual(['atlas/bag.atlas']);
    expect(loader.loadedFiles()).toEqual([]);
    retainTexture(part);
    loader.release('atlas/bag.atlas');
    // A part shares its source with the whole atlas picture, so retaining the part keeps the
    // source alive after the atlas is released.
    expect(part.source.destroyed).toBe(false);
    releaseTexture(part);
    expect(part.source.destroyed).toBe(true);
  });

  it.each([null, {}, { picture: 'x.png' }, { picture: 'x.png', frames: { a: 'no' } }])(
    'that are broken fail: %j',
    (broken) => {
      const done = vi.fn();
      loader.load('res/bag/a.png', done);
      // The download itself succeeds; the check of the atlas file rejects the content before its
      // picture is requested, so one answer is enough. A null passes through as it is, because the
      // default applies only to undefined.
      answer(true, broken);
      clock.step(10);
      expect(done).toHaveBeenCalledWith(false);
    },
  );
});

it('answers a font with its family name', () => {
  const addFont = vi.fn((_family: string, _bytes: ArrayBuffer, done: (ok: boolean) => void) => done(true));
  usePlatform({ addFont });
  loadNow('font/fzlb.ttf');
  // The family is the last path segment without its extension, and the cache keeps that name
  // instead of the bytes.
  expect(loader.get('font/fzlb.ttf')).toBe('fzlb');
  expect(addFont).toHaveBeenCalledWith('fzlb', bytes, expect.anything());
});

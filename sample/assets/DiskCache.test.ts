/*
 * Checks that DiskCache makes a file once per edition, keeps it on disk, tries again after a
 * failure and clears out editions long unused. Each test gets an empty root folder of its own.
 * Further DiskCache objects on that root stand for a restart or another process, since such
 * objects share the disk but no memory.
 */
import { existsSync, mkdirSync, mkdtempSync, rmSync, utimesSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DiskCache } from './DiskCache';

let root = '';
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'cache-'));
});
afterEach(() => rmSync(root, { recursive: true }));

test('a file is made once, also when asked for twice at a time and after a restart', async () => {
  let made = 0;
  const make = async () => Buffer.from(`file ${++made}`);
  const cache = new DiskCache(root, 'one');
  // Both calls get the same promise, so `made` stops at 1. The next object finds that file on
  // disk, while edition "two" looks in another folder and has to make "file 2".
  await Promise.all([cache.get('a', make), cache.get('a', make)]);
  expect(String(await new DiskCache(root, 'one').get('a', make))).toBe('file 1');
  expect(String(await new DiskCache(root, 'two').get('a', make))).toBe('file 2');
});

test('two worlds can make the same file at the same moment', async () => {
  const make = async () => Buffer.from('made');
  const files = await Promise.all([1, 2].map(() => new DiskCache(root, 'one').get('a', make)));
  expect(files.map(String)).toEqual(['made', 'made']);
});

test('a failure is tried again', async () => {
  const cache = new DiskCache(root, 'one');
  await expect(cache.get('a', () => Promise.reject(new Error('no')))).rejects.toThrow('no');
  expect(String(await cache.get('a', async () => Buffer.from('yes')))).toBe('yes');
});

test('what was asked for before a change is still known', async () => {
  const make = async () => Buffer.from('');
  await new DiskCache(root, 'one').get('a', make);
  // With `false` the file "b" is stored but its name is not noted, so the last object finds only
  // "a".
  await new DiskCache(root, 'one', false).get('b', make);
  expect(new DiskCache(root, 'two').names).toEqual(['a']);
});

test('old editions go', () => {
  const old = join(root, 'old');
  mkdirSync(old);
  utimesSync(old, new Date(0), new Date(0));
  new DiskCache(root, 'one');
  expect([existsSync(old), existsSync(join(root, 'one'))]).toEqual([false, true]);
});

test('a world that plays in another year keeps its files when the next one starts', async () => {
  // Only the clock is faked. DiskCache takes the time from its folder on disk, so "one" is not
  // stamped 2020 and "two" doesn't take it for outdated.
  vi.useFakeTimers({ now: Date.UTC(2020, 0), toFake: ['Date'] });
  const past = new DiskCache(root, 'one');
  vi.useRealTimers();
  new DiskCache(root, 'two');
  expect(String(await past.get('a', async () => Buffer.from('made')))).toBe('made');
});

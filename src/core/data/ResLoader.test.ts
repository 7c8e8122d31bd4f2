/*
 * Drives the retry loop of ResLoader with a fake platform and a hand-stepped clock, so that no
 * real network or waiting is involved. A test sets the answers, calls loadSuc and then steps the
 * clock past the retries; the requests, the done mock and the children of the stage show the
 * outcome.
 */
import { afterEach, beforeEach, expect, it, type Mock, vi } from 'vitest';
import { clock, loader, stage, usePlatform } from '../../engine';
import { ResLoader } from './ResLoader';

const bytes = new ArrayBuffer(4);

let answers: Record<string, unknown[]>;
let requests: string[];
let caller: { isdelete: boolean };
let done: Mock<() => void>;

/** Each request of a file gets the next of its answers; without one it fails. */
beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  requests = [];
  caller = { isdelete: false };
  done = vi.fn();
  usePlatform({
    http({ url }, answer) {
      requests.push(url);
      const data = answers[url]?.shift();
      answer(data !== undefined, data);
    },
  });
});

afterEach(() => {
  // Ends retries still pending: a gone caller stops the loop at its next answer, and two seconds
  // outlast the retry delay of one. Only then is the cache emptied for the next test.
  caller.isdelete = true;
  seconds(2);
  for (const path of loader.loadedFiles()) loader.release(path);
});

function seconds(count: number): void {
  // Ten steps of 101 ms pass 1010 ms, just over the retry delay of 1000.
  for (let i = 0; i < count * 10; i++) clock.step(101);
}

it('asks again for what is missing or empty until all is there', () => {
  answers = { 'a.json': [{}, { a: 1 }], 'a.txt': ['a'], 'a.bin': [new ArrayBuffer(0), bytes] };
  ResLoader.loadSuc(['a.json', 'a.txt', 'a.bin'], caller, done, 0, ['extra']);
  clock.step(10);
  expect(done).not.toHaveBeenCalled();
  seconds(2);
  expect(done.mock.calls).toEqual([['extra', true]]);
  expect(requests).toEqual(['a.json', 'a.txt', 'a.bin', 'a.json', 'a.bin']);
});

it('has only what has come damaged fetched anew', () => {
  const renew = vi.fn();
  usePlatform({ renew });
  // b.json arrives with no keys and is dropped, while b.txt stays cached, so only the former is
  // lacking when the retry renews.
  answers = { 'b.json': [{}, { b: 1 }], 'b.txt': ['b'] };
  ResLoader.loadSuc(['b.json', 'b.txt'], caller, done);
  seconds(2);
  expect(renew.mock.calls).toEqual([['b.json']]);
});

it('asks again for a missing file that has a test', () => {
  answers = {};
  // A single character fails this test, so 'a' is asked for again although it isn't empty.
  ResLoader.test('tables.txt', (tables: string) => tables.length > 1);
  ResLoader.loadSuc('tables.txt', caller, done);
  clock.step(10);
  answers = { 'tables.txt': ['a', 'all'] };
  seconds(3);
  expect([done.mock.calls.length, loader.get('tables.txt')]).toEqual([1, 'all']);
});

it('takes an empty file whose test passes', () => {
  answers = { 'names.json': [{}] };
  ResLoader.test('names.json', (names) => names instanceof Object);
  ResLoader.loadSuc('names.json', caller, done);
  clock.step(10);
  expect(done).toHaveBeenCalledOnce();
});

it('tells the player after some tries and goes on', () => {
  answers = {};
  ResLoader.loadSuc('a.bin', caller, done);
  seconds(9);
  expect(stage.numChildren).toBe(1);
  answers = { 'a.bin': [bytes] };
  seconds(2);
  expect([done.mock.calls.length, stage.numChildren]).toEqual([1, 0]);
});

it('tells the player soon when a file stalls', () => {
  // Each request fails only when its timeout is up, so the 15 seconds can run out before five
  // tries do.
  usePlatform({ http: ({ timeout = 0 }, answer) => clock.once(timeout, answer, () => answer(false, null)) });
  ResLoader.loadSuc('a.json', caller, done);
  seconds(16);
  expect(stage.numChildren).toBe(1);
});

it('ends when the caller is gone', () => {
  answers = {};
  ResLoader.loadSuc('a.bin', caller, done);
  seconds(2);
  caller.isdelete = true;
  answers = { 'a.bin': [bytes] };
  seconds(2);
  // The retry already scheduled may still make a request, so the count is taken after it.
  const { length } = requests;
  seconds(3);
  expect(requests).toHaveLength(length);
  expect(done).not.toHaveBeenCalled();
});

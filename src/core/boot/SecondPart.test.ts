/*
 * Drives SecondPart and MissingCode through a fetch that fails until the last step, while the
 * engine's clock is stepped by hand. The steps build on each other: the growing pause, the waiting
 * callbacks and the count of failures are static and carry over.
 */
import { expect, it, vi } from 'vitest';
import { clock, usePlatform } from '../../engine';
import { addOpeners } from '../data/registry/openers';
import { fillLang } from '../data/testing';
import { SecondPart } from './SecondPart';

const FlyWordShow = vi.fn();
const ForceRefVer = vi.fn();
/**
 * A real timeout fires after the pending promise callbacks, so the outcome of a fetch has been
 * handled by then.
 */
const settled = () => new Promise((done) => setTimeout(done));

async function pass(seconds: number): Promise<void> {
  // One big step would not do: each retry is scheduled only when the failure before it has been
  // handled.
  for (let i = 0; i < seconds; i++) {
    clock.step(1000);
    await settled();
  }
}

it('asks less and less often for code that is gone, and offers a new start once the player waits for it', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  fillLang({ serverinfo: ['ljfwqsb=连不上'] });
  addOpeners({ FlyWordShow, ForceRefVer });
  let isOnline = false;
  const renew = vi.fn().mockResolvedValue(undefined);
  const page = { querySelectorAll: () => [{ href: 'features.js' }] } as unknown as Document;
  usePlatform({ http: (_request, done) => done(isOnline, ''), renew, page });
  const fetch = vi.fn().mockRejectedValue(new Error('404'));
  SecondPart.fetch = fetch;

  SecondPart.load();
  await pass(60);
  // Pauses of 1, 2, 4, 8, 16 and then 30 seconds leave room for six attempts.
  expect(fetch.mock.calls.length).toBeLessThan(8);
  expect(FlyWordShow).not.toHaveBeenCalled();

  const done = vi.fn();
  const waits = fetch.mock.calls.length;
  SecondPart.load(done);
  await settled();
  expect([fetch.mock.calls.length, FlyWordShow.mock.calls.length]).toEqual([waits + 1, 1]);
  await pass(31);
  // A new page can't be had, either.
  expect([FlyWordShow.mock.calls.length, ForceRefVer.mock.calls.length]).toEqual([2, 0]);
  isOnline = true;
  await pass(31);
  expect(ForceRefVer).toHaveBeenCalledOnce();
  // The browser may hold a damaged answer, which the new start would get, too.
  expect(renew).toHaveBeenCalledWith('features.js');

  fetch.mockResolvedValue({});
  await pass(31);
  expect(done).toHaveBeenCalledOnce();
});

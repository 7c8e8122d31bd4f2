/*
 * Checks when an answer counts as late and what happens to requests without one. The tests set the
 * player's place themselves and step the clock, because an errand notes its place only at the end
 * of a frame.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { clock } from '../../engine';
import { Errand, type Place } from './Errand';

const [city, market, bag] = [{}, {}, {}];
let place: Place;
beforeEach(() => {
  place = { ground: city, views: [] };
  Errand.whereabouts = () => place;
});

it('lets go of the windows of a request that nobody answers', () => {
  for (const command of [1, 2]) {
    Errand.ask(command);
    clock.step(20_000);
  }
  // Old requests are dropped when the next one is made, so this third one clears the second.
  Errand.ask(3);
  expect(Reflect.get(Errand, 'asked')).toHaveProperty('size', 1);
});

it.each([
  ['who stays', () => place, false],
  ['who has gone to the market', () => ({ ground: market, views: [] }), true],
  ['who has opened his bag', () => ({ ground: city, views: [bag] }), true],
])('%s', (_who, goes, isLate) => {
  const seen: boolean[][] = [];
  const look = () => seen.push([Errand.isLate, Errand.canWait]);
  Errand.ask(1);
  Errand.askToLook(2);
  // Without this frame no place would be noted, and nothing could be late.
  clock.step(100);
  place = goes();
  for (const command of [1, 2]) Errand.answer(command, look);
  expect(seen).toEqual([
    [isLate, false],
    [isLate, true],
  ]);
});

it('news whose window comes when the player has gone on are told later', () => {
  const later = vi.fn();
  // The request made inside tell belongs to the same errand, so its late answer still finds
  // `later`.
  Errand.tell(() => Errand.ask(1), later);
  clock.step(100);
  place = { ground: market, views: [] };
  Errand.answer(1, () => Errand.isLate && Errand.canWait && Errand.miss());
  expect(later).toHaveBeenCalledTimes(1);
});

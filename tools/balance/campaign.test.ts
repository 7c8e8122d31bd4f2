/*
 * Plays whole campaigns for two kinds of players and holds their defeats and narrow wins within
 * bounds. The server's luck starts from a fixed number, so chance doesn't vary between runs.
 */
import { expect, test } from 'vitest';
import { type Met, playCampaign } from './campaign';

// `npx tsx tools/balance.ts opponents` brings back what has lost its balance.
const PLAYS = 5;

/**
 * Divides by plays, not stages: 10 defeats in 5 plays give 2.
 */
const perPlay = (plays: readonly Met[][], value: (one: Met) => number): number =>
  plays.flat().reduce((sum, one) => sum + value(one), 0) / plays.length;

test('who raises his heroes hardly loses, but has some narrow fights', () => {
  const plays = playCampaign('keen', PLAYS);
  expect(perPlay(plays, ({ lost }) => lost)).toBeLessThan(2.5);
  const narrow = perPlay(plays, ({ isNarrow }) => Number(isNarrow));
  expect(narrow).toBeGreaterThan(9);
  expect(narrow).toBeLessThan(20);
});

test('who only follows the finger loses a few fights, and goes on after the advice', () => {
  const plays = playCampaign('led', PLAYS);
  const lost = perPlay(plays, (one) => one.lost);
  expect(lost).toBeGreaterThan(2);
  expect(lost).toBeLessThan(6);
  // No single stage may cost four defeats in any play.
  expect(Math.max(...plays.flat().map((one) => one.lost))).toBeLessThan(4);
});

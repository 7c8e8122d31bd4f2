import { expect, test } from 'vitest';
import { type Met, playCampaign } from './campaign';

const PLAYS = 5;

const perPlay = (plays: readonly Met[][], value: (one: Met) => number): number =>
  plays.flat().reduce((sum, one) => sum + value(one), 0) / plays.length;

// `npx tsx tools/balance.ts opponents` measures the opponents anew.
test('who raises his heroes wins, though some fights are narrow; who only follows the finger learns it from a few defeats', () => {
  const keen = playCampaign('keen', PLAYS);
  expect(perPlay(keen, ({ lost }) => lost)).toBeLessThan(2);
  const narrow = perPlay(keen, ({ isNarrow }) => Number(isNarrow));
  expect(narrow).toBeGreaterThan(9);
  expect(narrow).toBeLessThan(20);
  const led = playCampaign('led', PLAYS);
  const lost = perPlay(led, (one) => one.lost);
  expect(lost).toBeGreaterThan(2);
  expect(lost).toBeLessThan(6);
});

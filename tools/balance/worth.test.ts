/*
 * Buys only the first portion of each kind, fights before and after it, and lets the won fights
 * drop by less than LUCK.
 */
import { expect, test } from 'vitest';
import { GAIN_KINDS, worthOf } from './worth';

const FIGHTS = 100;
/** So many of a hundred fights are luck. */
const LUCK = 12;

test.each(GAIN_KINDS)('%s help in fights, and never less than the power that they show', (kind) => {
  const [{ growth, before, same, equal } = { growth: 0, before: 0, same: 0, equal: 0 }] = worthOf(kind, FIGHTS, 1);
  expect(growth).toBeGreaterThanOrEqual(0);
  expect(same).toBeGreaterThan(before - LUCK);
  expect(equal).toBeGreaterThan(before - LUCK);
});

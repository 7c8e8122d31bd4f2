/*
 * Checks passedOf and nextStage together, with progress before, inside, at the end of and beyond
 * the ladder.
 */
import { expect, it } from 'vitest';
import { nextStage, passedOf } from './stageProgress';

/**
 * The numbers 11 to 20: 5 lies before them and counts as 0, 34 is cut to 20.
 */
const STAGES = Array.from({ length: 10 }, (_, index) => index + 11);

it.each([
  { progress: 5, passed: 0, next: 11 },
  { progress: 12, passed: 12, next: 13 },
  { progress: 20, passed: 20, next: 20 },
  { progress: 34, passed: 20, next: 20 },
])('after stage $progress of a ladder from 11 to 20 comes $next', ({ progress, passed, next }) => {
  expect([passedOf(STAGES, progress), nextStage(STAGES, progress)]).toEqual([passed, next]);
});

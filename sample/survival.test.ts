/*
 * Plays whole survival rounds with simulated players and puts bounds on the outcome. The sample
 * tables have to be loaded before the first round, since a round takes its data from them.
 */
import { beforeAll, expect, test } from 'vitest';
import { beginner, loadSampleTables, playSurvival, practised } from './survivalPlayers';

beforeAll(() => loadSampleTables());

test('a beginner wins the first level of the survival game', () => {
  // Seeds run from 1 to 20, so two lost rounds still pass.
  const wins = Array.from({ length: 20 }, (_, seed) => playSurvival('yd', 1, beginner, seed + 1)).filter(
    ({ isWon }) => isWon,
  );
  expect(wins.length).toBeGreaterThanOrEqual(18);
});

test('who plays on from level to level is offered as much as who begins at the level', () => {
  let hero: ReturnType<typeof playSurvival>['hero'] | undefined;
  for (let level = 1; level < 5; level++) hero = playSurvival('yd', level, practised, level, hero).hero;
  const [on, anew] = [hero, undefined].map((before) => playSurvival('yd', 5, practised, 1, before).picks);
  expect(on).toBeGreaterThanOrEqual(anew!);
});

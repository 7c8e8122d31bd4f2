import { beforeAll, expect, test } from 'vitest';
import { beginner, loadSampleTables, playSurvival } from './survivalPlayers';

beforeAll(() => loadSampleTables());

test('a beginner wins the first level of the survival game', () => {
  const wins = Array.from({ length: 20 }, (_, seed) => playSurvival('yd', 1, beginner, seed + 1)).filter(
    ({ isWon }) => isWon,
  );
  expect(wins.length).toBeGreaterThanOrEqual(18);
});

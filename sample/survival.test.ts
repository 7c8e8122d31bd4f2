import { join } from 'node:path';
import { beforeAll, expect, test, vi } from 'vitest';
import { TableMng } from '../src/core/data/TableMng';
import { loader } from '../src/engine';
import { Survival } from '../src/features/games/survival/rules/Survival';
import { dataOf } from '../src/features/games/survival/tables';
import { GameClock, STEP } from '../src/ui/games/play/GameClock';
import { packTables, readTables } from './assets/tables';

const LONGEST = 5 * 60 * 1000;
const BOUNDS = { left: 20, right: 2025, top: 240, bottom: 1580 };

beforeAll(() => {
  const get = vi.spyOn(loader, 'get').mockReturnValue(packTables(readTables(join(import.meta.dirname, 'tables'))));
  TableMng.loadAllData();
  get.mockRestore();
});

function chance(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 1664525 + 1013904223) % 4294967296;
    return state / 4294967296;
  };
}

/** Somebody who only stands there and takes the middle card. */
function beginnerWins(level: number, seed: number): boolean {
  const time = new GameClock();
  let isWon: boolean | null = null;
  const pick = () => {
    const ids = round.offer();
    const id = ids[Math.min(1, ids.length - 1)];
    if (id !== undefined) round.choose(id);
  };
  const nothing = () => {};
  const round: Survival = new Survival(
    level,
    dataOf('yd', level),
    { bounds: BOUNDS, height: 1600, screen: () => BOUNDS },
    time,
    {
      hit: nothing,
      hurt: nothing,
      healed: nothing,
      ball: nothing,
      attack: nothing,
      boss: nothing,
      levelUp: pick,
      warning: () => time.after(2000, pick),
      over: (won) => {
        isWon = won;
      },
    },
    chance(seed),
  );
  while (isWon === null && time.now < LONGEST) time.advance(STEP, () => round.step());
  return isWon === true;
}

test('a beginner wins the first level of the survival game', () => {
  const wins = Array.from({ length: 20 }, (_, seed) => beginnerWins(1, seed + 1)).filter(Boolean);
  expect(wins.length).toBeGreaterThanOrEqual(18);
});

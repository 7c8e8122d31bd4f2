/*
 * Plays whole rounds of the rules on a real `GameClock`, without any picture, and compares what
 * the callbacks heard.
 */
import { expect, test } from 'vitest';
import { GameClock, STEP } from '../../play/GameClock';
import { RunnerRules } from './RunnerRules';

/**
 * Without growth the run covers 1800 points in its 3 seconds, and a jump takes 460 / 1400 of a
 * second, about 329 ms.
 */
const NUMBERS = { seconds: 3, lives: 20, jump: 1400, jumpGrowth: 0, speed: 600, growth: 0 };
/**
 * The place in the list is the id: 1 brings 3 points, 3 takes all 20 hit points at once.
 */
const ITEMS = [undefined, { points: 3, damage: 0 }, undefined, { points: 0, damage: 20 }];

/** The road from row 0 on; nothing lies on the first four. */
function run(road: readonly string[], leaps: Readonly<Record<number, number>> = {}) {
  const time = new GameClock();
  const heard: string[] = [];
  const rules = new RunnerRules(NUMBERS, ['000', '000', '000', '000', ...road], (id) => ITEMS[id], time, {
    hit: (item, lane, row) => heard.push(`${item} on ${lane} in ${row}`),
    jumped: () => {},
    landed: () => {},
    over: (isDead) => heard.push(isDead ? 'dead' : 'done'),
  });
  // 240 steps are 4 seconds, one more than the round has, so a second end would be heard.
  for (let step = 0; step < 240; step++) {
    rules.leap(leaps[step] ?? 0);
    time.advance(STEP, () => rules.step());
  }
  return { heard, score: rules.score };
}

test('each thing on the way is hit once, and the round ends once', () => {
  expect(run(['010', '010', '100'])).toEqual({ heard: ['1 on 1 in 4', '1 on 1 in 5', 'done'], score: 6 });
});

test('what is passed in the air does no harm, what lies where he lands does', () => {
  const { heard } = run(['030', '030', '001'], { 8: 1 });
  expect(heard).toEqual(['1 on 2 in 6', 'done']);
});

test('after the last hit point nothing more is hit', () => {
  expect(run(['030', '010', '030'])).toEqual({ heard: ['3 on 1 in 4', 'dead'], score: 0 });
});

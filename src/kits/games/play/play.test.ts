/*
 * Checks the round's clock and the drawing order with hand-fed frames, so no real time passes and
 * the counts are exact.
 */
import { expect, test } from 'vitest';
import { byDepth } from './byDepth';
import { GameClock, STEP } from './GameClock';

test('overlapping pauses stop the game until the last one ends, while life goes on', () => {
  const time = new GameClock();
  const heard: string[] = [];
  let steps = 0;
  const frames = (count: number) => {
    for (let i = 0; i < count; i++) time.advance(STEP, () => steps++);
  };
  // 100 ms are six steps of 1000 / 60, so one `frames(6)` is just enough for either timer.
  time.after(100, () => heard.push('play'));
  time.after(100, () => heard.push('life'), 'life');
  time.stop('pick');
  time.stop('menu');
  frames(6);
  time.go('pick');
  frames(6);
  expect([steps, heard]).toEqual([0, ['life']]);
  time.go('menu');
  frames(6);
  expect([steps, heard]).toEqual([6, ['life', 'play']]);
});

test('a stall is played slower, a longer gap not at all, and nothing fires after the round', () => {
  const time = new GameClock();
  let steps = 0;
  // 900 ms would make 54 steps, but the clock keeps no more than 15 of them.
  time.advance(900, () => steps++);
  expect(steps).toBe(15);
  time.advance(1001, () => steps++);
  expect(steps).toBe(15);
  // Due after one step; three steps after the reset must still not call it.
  time.after(STEP, () => steps++);
  time.reset();
  time.advance(STEP * 3, () => {});
  expect(steps).toBe(15);
});

test('figures are drawn from the farthest to the nearest', () => {
  const places = [
    { x: 1, y: 3 },
    { x: 2, y: 1 },
    { x: 1, y: 1 },
  ];
  expect(byDepth(places).map(({ x, y }) => [x, y])).toEqual([
    [1, 1],
    [2, 1],
    [1, 3],
  ]);
});

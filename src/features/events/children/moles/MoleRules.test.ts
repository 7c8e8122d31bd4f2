/*
 * Checks the waves, the scoring and the end of the mole game with scripted chances and a clock
 * moved by hand. The helper sets up rules on a fresh clock and records what they report; a test
 * then lets time pass, taps and compares. Chances are used up in a fixed order: the size of a
 * wave, then a hole and a kind for each mole.
 */
import { expect, it } from 'vitest';
import { GameClock, STEP } from '../../../../kits/games/play/GameClock';
import { type MolePhase, MoleRules } from './MoleRules';

const NUMBERS = {
  seconds: 10,
  chances: [60, 30],
  pause: 2000,
  sizes: [2, 3],
  tapPause: 150,
  rises: 300,
  waits: 1000,
  sinks: 300,
} as const;
const KINDS = [
  { points: 2, gives: true, taps: 1, reels: [400] },
  { points: 5, gives: true, taps: 2, reels: [400, 400] },
  { points: 5, gives: false, taps: 1, reels: [400] },
];

/** A game in which chance answers these numbers, then always the last of them. */
function play(...chances: number[]) {
  const time = new GameClock();
  const seen: [hole: number, kind: number, phase: MolePhase][] = [];
  let overs = 0;
  const rules = new MoleRules(NUMBERS, KINDS, time, () => (chances.length > 1 ? chances.shift()! : chances[0]!), {
    phase: (hole, kind, phase) => seen.push([hole, kind, phase]),
    scored: () => undefined,
    // Rules past their time report the end on every step, so the clock is stopped to keep the
    // count at one.
    over: () => {
      overs++;
      time.stop('over');
    },
  });
  const run = (ms: number) => {
    for (let passed = 0; passed < ms; passed += STEP) time.advance(STEP, () => rules.step());
  };
  return { rules, run, seen, time, overs: () => overs };
}

it('lets moles come in waves into free holes, by their chances', () => {
  // 0.49 gives 49, below 50, so the wave has 2 moles. 59 is below 60 and means the first kind, 60
  // already the second. The second mole gets hole 1, because hole 0 is no longer free.
  const { run, seen } = play(0.49, 0, 0.59, 0, 0.6, 0);
  run(STEP);
  expect(seen).toEqual([
    [0, 0, 'rises'],
    [1, 1, 'rises'],
  ]);
});

it('counts a mole when it has taken all its hits, before it sinks', () => {
  const { rules, run } = play(0.4, 0, 0.7, 0, 0.95, 0);
  run(400);
  expect([rules.tap(0), rules.score]).toEqual(['struck', 0]);
  expect(rules.tap(0)).toBe('tooFast');
  run(200);
  expect([rules.tap(0), rules.score]).toEqual(['struck', 5]);
  expect([rules.tap(1), rules.score]).toEqual(['struck', 0]);
  // The last blow at 600 reels the mole for 400, so at 1100 it is sinking and its hole is shut.
  // Hole 5 is empty but open.
  run(500);
  expect([rules.tap(0), rules.tap(5)]).toEqual(['miss', 'hit']);
});

it('ends after its time, however long the pauses were', () => {
  const { run, time, overs } = play(0);
  run(5000);
  time.stop('menu');
  run(60_000);
  time.go('menu');
  run(4900);
  expect(overs()).toBe(0);
  run(200);
  expect(overs()).toBe(1);
});

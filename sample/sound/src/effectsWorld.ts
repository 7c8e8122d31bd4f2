/** Sounds of things and people around the heroes. */

import { clink, coins, cry, rush, rustle, thud, tone } from './gestures';
import { about, BLOW, drops, type Effect, hit, hooves, type Layer, SIGN, TOUCH } from './layers';

/** Wood that sticks and gives way, again and again, each time a little higher. */
const creak = (times: number) =>
  Array.from({ length: times }, (_, i): Layer => [0.1 + i * (0.055 - i * 0.0009), 0.18, hit('fish', 0.5, 300 + i * 9)]);

/**
 * This table is spread last into `EFFECTS`, so a name also used in one of the others would play
 * the sound from here.
 */
export const WORLD = {
  steps: {
    seconds: 0.9,
    loud: TOUCH + 2,
    // Two steps, 0.42 s apart, each with its own pitch and its own grit.
    layers: (next) =>
      [0, 0.42].flatMap((at): Layer[] => [
        [at, 0.8, thud(about(130, next), 0.1)],
        [at + 0.01, 0.6, rustle(0.1, 7, 1500, next)],
      ]),
  },
  horse: { seconds: 1.3, loud: SIGN, layers: (next) => hooves([0, 0.1, 0.24, 0.5, 0.6, 0.74, 1, 1.1], next) },
  doorOpens: {
    seconds: 1.2,
    loud: SIGN - 1,
    echo: 0.25,
    // The creaks quicken from 0.054 to 0.027 s apart and climb from 300 to 444 Hz. The seventeenth
    // falls at 0.1 + 16 * 0.0406 = 0.7496, right before the thud at 0.75, so another number of
    // creaks needs another time there.
    layers: (next) => [
      [0, 0.6, hit('rim', 0.7, 380)],
      ...creak(17),
      [0.75, 0.6, thud(110, 0.2)],
      [0.1, 0.15, rustle(0.6, 20, 800, next)],
    ],
  },
  doorCloses: {
    seconds: 0.8,
    loud: SIGN,
    echo: 0.3,
    // The air peaks at 0.8 * 0.2 = 0.16 s, where the door strikes; the rim follows at 0.24.
    layers: (next) => [
      [0, 0.4, rush({ seconds: 0.2, path: [200, 420, 260], top: 0.8 }, next)],
      [0.16, 1, thud(90, 0.3)],
      [0.16, 0.6, hit('fish', 0.8, 210)],
      [0.24, 0.4, hit('rim', 0.6, 420)],
    ],
  },
  coin: {
    seconds: 0.4,
    loud: TOUCH + 4,
    layers: (next) => [
      [0, 0.8, clink(about(2700, next, 0.08), 0.3, next)],
      [0.06, 0.4, clink(about(3100, next, 0.08), 0.2, next)],
    ],
  },
  coins: {
    seconds: 0.9,
    loud: SIGN - 1,
    // `coins` here is the imported function, not this entry. Its fourteen coins start within 0.6
    // s.
    layers: (next) => [
      [0, 1, coins(14, 0.85, next)],
      [0, 0.2, rustle(0.4, 12, 1400, next)],
    ],
  },
  page: {
    seconds: 0.45,
    loud: TOUCH + 2,
    layers: (next) => [
      [0, 0.8, rush({ seconds: 0.26, path: [1300, 3000, 1800], top: 0.6, sharpness: 0.9 }, next)],
      [0.05, 0.5, rustle(0.3, 18, 3200, next)],
    ],
  },
  scroll: {
    seconds: 0.9,
    loud: TOUCH + 4,
    // The two rims frame the rustle, which runs from 0 to 0.7.
    layers: (next) => [
      [0, 0.7, rustle(0.7, 56, 2300, next)],
      [0.02, 0.3, hit('rim', 0.6, 520)],
      [0.68, 0.5, hit('rim', 0.6, 460)],
    ],
  },
  brush: {
    seconds: 0.6,
    loud: TOUCH,
    // With a single layer its strength of 1 means nothing; `loud` alone decides.
    layers: (next) => [[0, 1, rush({ seconds: 0.5, path: [1600, 2500, 1300], top: 0.35, sharpness: 0.8 }, next)]],
  },
  seal: {
    seconds: 0.35,
    loud: SIGN - 1,
    layers: (next) => [
      [0, 1, thud(140, 0.14)],
      [0, 0.6, hit('rim', 0.7, 430)],
      [0.04, 0.3, rustle(0.15, 8, 2600, next)],
    ],
  },
  teaPoured: {
    seconds: 1.4,
    loud: TOUCH + 3,
    // The air rises to its very end, 1300 to 2600 Hz, as in a vessel that fills.
    layers: (next) => [
      [0, 0.8, drops(58, 1.3, 650, 1500, next)],
      [0, 0.12, rush({ seconds: 1.3, path: [1300, 1900, 2600], top: 0.6 }, next)],
    ],
  },
  bell: { seconds: 1.5, loud: SIGN, echo: 0.4, layers: () => [[0, 1, hit('bell', 0.8, tone(-5))]] },
  fireworks: {
    seconds: 1.5,
    loud: SIGN + 1,
    echo: 0.35,
    // The rise ends at 0.5, and the bang starts exactly there; sixty crackling touches follow from
    // 0.58 to 1.38.
    layers: (next) => [
      [0, 0.5, rush({ seconds: 0.5, path: [900, 2000, 2700], top: 0.7, sharpness: 4 }, next)],
      [0.5, 1, thud(90, 0.35)],
      [0.58, 0.7, rustle(0.8, 60, 3000, next)],
    ],
  },
  gong: { seconds: 1.5, loud: BLOW - 1, echo: 0.3, layers: () => [[0, 1, hit('gong', 0.9)]] },
  drum: { seconds: 1.2, loud: BLOW, echo: 0.2, layers: () => [[0, 1, hit('lowDrum', 1)]] },
  chess: {
    seconds: 0.2,
    loud: TOUCH + 2,
    // The small spread of 0.05 keeps the pieces alike from one move to the next.
    layers: (next) => [
      [0, 1, hit('clapper', 0.7, about(980, next, 0.05))],
      [0, 0.5, thud(230, 0.07)],
    ],
  },
  cry: { seconds: 0.6, loud: SIGN - 1, echo: 0.15, layers: (next) => [[0, 1, cry(next)]] },
} as const satisfies Record<string, Effect>;

/** Sounds of weapons, hands, elements and of what they hit. */

import { blade, call, clink, rush, rustle, scrape, strings, thud, tone } from './gestures';
import { about, BLOW, drops, type Effect, hit, type Layer, SIGN } from './layers';
import { nature } from './nature';
import type { Chance } from './signal';
import { LUTE, SILK } from './strings';
import { burst } from './struck';
import { PIPE } from './winds';

/**
 * The pitch glides by ratio, not in even steps: towards a top of 3900 it passes about 1870 Hz
 * halfway up from 900. It is loudest at half its length and silent at both ends, so callers time
 * their steel by that middle, 0.085 s into a sweep of 0.17.
 */
const sweep = (next: Chance, seconds: number, top: number) =>
  rush({ seconds, path: [900, about(top, next), 1500], top: 0.5, sharpness: 2.4 }, next);

/**
 * A layer is its start in seconds, its strength and its sound. `playEffect` brings the finished
 * mix to `loud`, so strengths count only against each other within one effect. Layers are built
 * from top to bottom out of one stream of chance, and a rush draws from it for every sample: a
 * new, longer or moved layer changes the random ones after it. Names must differ from those in the
 * other two tables, since a later table replaces an equal name without a word.
 */
export const FIGHT = {
  swordCut: {
    seconds: 0.6,
    loud: BLOW - 3,
    echo: 0.15,
    // The sweep peaks at 0.11 s, just after the blade has come in. `scrape` rings on for 0.4 s
    // beyond the 0.12 it is given, so it ends at 0.58 and still fits into 0.6.
    layers: (next) => [
      [0, 1, sweep(next, 0.22, 3900)],
      [0.06, 0.5, scrape(about(2100, next), 0.12, next)],
      [0.1, 0.28, blade(about(2100, next), 0.45, next)],
    ],
  },
  swordThrust: {
    seconds: 0.5,
    loud: BLOW - 3,
    echo: 0.12,
    layers: (next) => [
      [0, 1, rush({ seconds: 0.15, path: [1400, about(4600, next), 2800], top: 0.75, sharpness: 3 }, next)],
      [0.1, 0.3, blade(about(2500, next), 0.35, next)],
    ],
  },
  swordRain: {
    seconds: 1,
    loud: BLOW - 3,
    echo: 0.2,
    // `flatMap` lays six cuts of two layers each into one flat list. The last blade starts at 0.58
    // and ends at 0.93, inside the one second there is.
    layers: (next) =>
      [0, 0.1, 0.19, 0.31, 0.4, 0.5].flatMap((at): Layer[] => [
        [at, 0.8, sweep(next, 0.17, 4200)],
        [at + 0.08, 0.16, blade(about(2300, next, 0.2), 0.35, next)],
      ]),
  },
  sabreCut: {
    seconds: 0.7,
    loud: BLOW,
    echo: 0.15,
    layers: (next) => [
      [0, 1, sweep(next, 0.3, 2300)],
      [0.17, 0.6, thud(110, 0.2)],
      [0.16, 0.28, blade(about(1250, next), 0.5, next)],
    ],
  },
  steelMeets: {
    seconds: 0.8,
    loud: BLOW,
    echo: 0.2,
    layers: (next) => [
      [0, 0.7, blade(about(1700, next), 0.7, next)],
      [0, 0.5, blade(about(2350, next), 0.5, next)],
      [0, 0.5, clink(900, 0.12, next)],
      [0.01, 0.15, scrape(about(1900, next), 0.16, next)],
    ],
  },
  swordDrawn: {
    seconds: 0.9,
    loud: BLOW - 2,
    echo: 0.2,
    // `scrape` is loudest at 0.72 of its length, here 0.36 * 0.72 = 0.26 s, and at that moment the
    // blade begins to sing. Their pitches are asked for separately, so they need not be equal.
    layers: (next) => [
      [0, 0.9, scrape(about(1950, next), 0.36, next)],
      [0.26, 0.45, blade(about(1950, next), 0.6, next)],
    ],
  },
  palm: {
    seconds: 0.6,
    loud: BLOW,
    echo: 0.15,
    // A strength above 1 does no harm, because the whole mix is levelled afterwards. The five
    // touches of the rustle all begin within 0.03 s of the blow.
    layers: (next) => [
      [0, 0.7, rush({ seconds: 0.24, path: [250, 800, 400], top: 0.6 }, next)],
      [0.12, 1, thud(about(95, next), 0.3)],
      [0.12, 2, rustle(0.06, 5, 1200, next)],
    ],
  },
  palmWave: {
    seconds: 1.1,
    loud: BLOW,
    echo: 0.25,
    layers: (next) => [
      [0, 0.9, rush({ seconds: 0.9, path: [140, 900, 220], top: 0.3, sharpness: 1.2 }, next)],
      [0.2, 1, thud(about(70, next), 0.5)],
      [0.2, 0.5, hit('lowDrum', 0.7)],
    ],
  },
  fist: {
    seconds: 0.35,
    loud: BLOW,
    // Without `echo` no room is added. The blow falls at 0.07, shortly before the rush peaks at
    // 0.084.
    layers: (next) => [
      [0, 0.4, rush({ seconds: 0.12, path: [400, 1500, 800], top: 0.7 }, next)],
      [0.07, 1, thud(about(125, next), 0.18)],
      [0.07, 2, rustle(0.05, 5, 1700, next)],
    ],
  },
  staff: {
    seconds: 0.5,
    loud: BLOW,
    layers: (next) => [
      [0, 0.8, rush({ seconds: 0.26, path: [350, 1100, 500], top: 0.6, sharpness: 2.2 }, next)],
      [0.16, 0.9, hit('fish', 0.9, about(330, next))],
      [0.16, 0.6, thud(140, 0.14)],
    ],
  },
  bowShot: {
    seconds: 0.7,
    loud: BLOW - 1,
    echo: 0.12,
    // Step -8 lies two octaves down, on the third tone of the scale: 587.33 * 2 ** (-2 + 4 / 12),
    // about 185 Hz, close to the thud. With a single string the pause of 0 has no effect.
    layers: (next) => [
      [0, 0.7, strings([-8], 0, 0.2, LUTE)],
      [0, 0.5, thud(180, 0.08)],
      [0.02, 0.8, rush({ seconds: 0.4, path: [3000, 3600, 1300], top: 0.15, sharpness: 3 }, next)],
    ],
  },
  arrowHits: {
    seconds: 0.45,
    loud: BLOW - 1,
    layers: (next) => [
      [0, 0.5, rush({ seconds: 0.12, path: [1500, 3400, 3000], top: 0.85, sharpness: 3 }, next)],
      [0.1, 1, hit('fish', 0.9, about(290, next))],
      [0.1, 0.5, thud(150, 0.1)],
    ],
  },
  darts: {
    seconds: 0.6,
    loud: BLOW - 2,
    // Each clink starts 0.01 s before its rush runs out. The last is over at 0.42, just where the
    // closing fade, 30% of 0.6 s, begins.
    layers: (next) =>
      [0, 0.06, 0.13, 0.19].flatMap((at): Layer[] => [
        [at, 0.7, rush({ seconds: 0.12, path: [2400, about(5000, next), 3200], top: 0.4, sharpness: 3.2 }, next)],
        [at + 0.11, 0.2, clink(about(2600, next), 0.12, next)],
      ]),
  },
  whip: {
    seconds: 0.5,
    loud: BLOW - 1,
    echo: 0.2,
    // The rush swells for 0.9 of its 0.22 s, until 0.198, so the burst at 0.2 comes at its height.
    layers: (next) => [
      [0, 0.7, rush({ seconds: 0.22, path: [300, 2600, 2200], top: 0.9, sharpness: 2 }, next)],
      [0.2, 1, burst(2600, 0.03, 0.9, 4)],
    ],
  },
  struckBody: {
    seconds: 0.35,
    loud: BLOW,
    layers: (next) => [
      [0, 1, thud(about(115, next), 0.2)],
      [0, 2, rustle(0.08, 7, about(1300, next), next)],
    ],
  },
  struckArmour: {
    seconds: 0.5,
    loud: BLOW,
    echo: 0.1,
    layers: (next) => [
      [0, 0.7, clink(about(720, next), 0.3, next)],
      [0, 0.9, thud(150, 0.16)],
      [0.02, 0.3, clink(about(1500, next), 0.2, next)],
    ],
  },
  warded: {
    seconds: 0.6,
    loud: BLOW - 1,
    echo: 0.2,
    layers: (next) => [
      [0, 0.7, hit('bowl', 0.6, about(392, next, 0.03))],
      [0, 0.7, thud(180, 0.12)],
      [0, 0.3, rush({ seconds: 0.3, path: [1600, 1100, 500], top: 0.1 }, next)],
    ],
  },
  falls: {
    seconds: 0.8,
    loud: BLOW - 1,
    // The layers are not in order of time. Each is placed by its start, but the order of the list
    // still settles which draws of chance each rustle gets.
    layers: (next) => [
      [0, 0.5, rustle(0.3, 14, 900, next)],
      [0.2, 1, thud(85, 0.3)],
      [0.33, 0.5, thud(100, 0.2)],
      [0.22, 0.4, rustle(0.4, 16, 1500, next)],
    ],
  },
  fire: {
    seconds: 1.3,
    loud: BLOW,
    echo: 0.15,
    // `nature` gets a whole number drawn from `next`, such as 250000 for 0.25, so that it too
    // depends on the seed of the effect.
    layers: (next) => [
      [0, 1, rush({ seconds: 1, path: [220, 950, 260], top: 0.22, sharpness: 0.9 }, next)],
      [0.05, 0.7, nature('fire', 1.2, Math.floor(next() * 1e6))],
      [0, 0.6, thud(80, 0.3)],
    ],
  },
  ice: {
    seconds: 1.1,
    loud: BLOW - 1,
    echo: 0.3,
    // The clinks are 0.05 s apart and at most 0.03 late, so they can't overtake each other. The
    // ninth starts by 0.55 and is over by 0.85.
    layers: (next) => [
      [0, 0.3, rush({ seconds: 0.4, path: [1800, 4800, 3600], top: 0.6, sharpness: 1.5 }, next)],
      ...Array.from(
        { length: 9 },
        (_, i): Layer => [0.12 + i * 0.05 + next() * 0.03, 0.6, clink(about(2900, next, 0.35), 0.3, next)],
      ),
      [0.1, 0.35, rustle(0.3, 20, 3300, next)],
    ],
  },
  thunder: {
    seconds: 1.5,
    loud: BLOW + 1,
    echo: 0.35,
    // The overtones of the thud, 2.3 and 5.7 times 58 Hz, lie at about 133 and 331 and carry it
    // where 58 Hz can't be heard.
    layers: (next) => [
      [0, 0.8, rustle(0.16, 26, 2300, next)],
      [0.03, 1, thud(58, 0.7)],
      [0.04, 1, rush({ seconds: 1.4, path: [700, 240, 90], top: 0.04, sharpness: 0.7 }, next)],
      [0.35, 0.8, rush({ seconds: 0.9, path: [120, 200, 80], top: 0.2, sharpness: 0.7 }, next)],
    ],
  },
  gale: {
    seconds: 1.3,
    loud: BLOW - 1,
    echo: 0.15,
    layers: (next) => [
      [0, 1, rush({ seconds: 1.2, path: [260, 1250, 300], top: 0.45, sharpness: 2.2 }, next)],
      [0.1, 0.5, rush({ seconds: 0.9, path: [500, 2100, 700], top: 0.5, sharpness: 3 }, next)],
    ],
  },
  wave: {
    seconds: 1.3,
    loud: BLOW - 1,
    echo: 0.15,
    layers: (next) => [
      [0, 0.9, rush({ seconds: 1.1, path: [300, 1000, 500], top: 0.35, sharpness: 0.7 }, next)],
      [0.15, 0.6, drops(36, 1.1, 420, 1700, next)],
      [0.2, 0.5, thud(75, 0.3)],
    ],
  },
  poison: {
    seconds: 1,
    loud: BLOW - 3,
    echo: 0.15,
    layers: (next) => [
      [0, 0.8, drops(20, 0.9, 190, 620, next)],
      [0, 0.3, rush({ seconds: 0.9, path: [2600, 3600, 2400], top: 0.4, sharpness: 1.6 }, next)],
    ],
  },
  earth: {
    seconds: 1.1,
    loud: BLOW,
    echo: 0.2,
    layers: (next) => [
      [0, 1, thud(62, 0.6)],
      [0.04, 0.8, rustle(0.9, 46, 620, next)],
      [0.1, 0.4, rustle(0.8, 30, 1500, next)],
    ],
  },
  heal: {
    seconds: 1.5,
    loud: SIGN,
    echo: 0.45,
    // The fourth string is plucked at 0.33, the chime follows at 0.36 and the pipe changes to its
    // second note at 0.4.
    layers: (next) => [
      [0, 0.6, strings([0, 2, 4, 7], 0.11, 0.9, SILK)],
      [
        0.1,
        0.3,
        call(PIPE, [
          [4, 0.3],
          [5, 0.6],
        ]),
      ],
      [0.36, 0.3, hit('chime', 0.5, tone(9))],
      [0, 0.15, rush({ seconds: 1.2, path: [900, 2200, 1800], top: 0.5 }, next)],
    ],
  },
  strengthens: {
    seconds: 1.1,
    loud: SIGN + 1,
    echo: 0.3,
    // The path ends higher than its middle, so the air goes on rising while it fades; `weakens`
    // sinks throughout instead.
    layers: (next) => [
      [0, 0.6, rush({ seconds: 0.7, path: [180, 1100, 1500], top: 0.65 }, next)],
      [0.2, 0.7, hit('bowl', 0.7, tone(0))],
      [0.24, 0.5, strings([0, 2, 5], 0.07, 0.7)],
    ],
  },
  weakens: {
    seconds: 1,
    loud: SIGN,
    echo: 0.25,
    // Steps below 0 wrap into the octave beneath: -2 gives 440 Hz, and -5 gives half of 587.33,
    // about 294.
    layers: (next) => [
      [0, 0.6, rush({ seconds: 0.7, path: [1300, 600, 170], top: 0.2 }, next)],
      [0.06, 0.7, strings([0, -2, -5], 0.1, 0.7, SILK)],
    ],
  },
  innerForce: {
    seconds: 1.4,
    loud: BLOW - 2,
    echo: 0.3,
    // The air swells until 0.9 s, the moment the thud ends, and the bowl is struck on the way
    // there.
    layers: (next) => [
      [0, 0.9, rush({ seconds: 1.2, path: [110, 480, 900], top: 0.75, sharpness: 1.3 }, next)],
      [0.5, 0.4, hit('bowl', 0.7, 220)],
      [0.1, 0.6, thud(60, 0.8)],
    ],
  },
  sounding: {
    seconds: 1.2,
    loud: BLOW - 2,
    echo: 0.35,
    layers: (next) => [
      [0, 1, strings([5, 4, 2, 0, -1], 0.045, 0.9)],
      [0.1, 0.3, rush({ seconds: 0.5, path: [600, 1900, 800] }, next)],
    ],
  },
} as const satisfies Record<string, Effect>;

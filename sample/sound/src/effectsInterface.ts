/** Sounds of the interface and of small games. */

import { blade, call, clink, coins, rush, rustle, scrape, strings, thud, tone } from './gestures';
import { about, BLOW, drops, type Effect, hit, hooves, type Layer, SIGN, TOUCH } from './layers';
import { birdCall, drop, nature } from './nature';
import { LUTE, SILK } from './strings';
import { FLUTE, PIPE } from './winds';

/**
 * `playEffect` reads `loud` in decibels: 6 more is about twice the amplitude, and `TOUCH + 4` is
 * about 1.58 times `TOUCH`. `seconds` is the whole length, and its last 30% fades to silence, so a
 * layer that starts there is hardly heard. `satisfies` checks each entry and gives `next` its
 * type, while the names stay exact for `EffectName`.
 */
export const INTERFACE = {
  reward: {
    seconds: 1.3,
    loud: SIGN,
    echo: 0.25,
    // `coins` keeps 0.25 s free at its end, so nine coins start within the first 0.5 s and the
    // last can ring out.
    layers: (next) => [
      [0, 0.5, coins(9, 0.75, next)],
      [0.1, 0.7, hit('chime', 0.8, tone(7))],
      [0.32, 0.7, hit('chime', 0.7, tone(5))],
    ],
  },
  powerUp: {
    seconds: 0.9,
    loud: SIGN,
    echo: 0.25,
    // The rush is loudest at 0.85 * 0.42 = 0.357 s, and drum and bowl strike right there. A change
    // to its length or `top` has to move them as well.
    layers: (next) => [
      [0, 0.8, rush({ seconds: 0.42, path: [220, 1100, 2400], top: 0.85 }, next)],
      [0.36, 0.9, hit('drum', 0.8)],
      [0.36, 0.5, hit('bowl', 0.9, tone(2))],
    ],
  },
  levelUp: {
    seconds: 1.5,
    loud: SIGN + 2,
    echo: 0.35,
    // Eight strings climb from step -5, about 294 Hz, to step 7, about 1480. The last is plucked
    // at 0.37, and bell and chime answer at 0.42, close to the peak of the air at 0.44.
    layers: (next) => [
      [0, 0.8, hit('drum', 0.8)],
      [0.02, 0.8, strings([-5, -3, -1, 0, 2, 4, 5, 7], 0.05, 1)],
      [0.42, 0.5, hit('bell', 0.7, tone(0))],
      [0.42, 0.45, hit('chime', 0.8, tone(7))],
      [0.05, 0.25, rush({ seconds: 0.6, path: [400, 2400, 1500], top: 0.65 }, next)],
    ],
  },
  bagOpen: {
    seconds: 0.42,
    loud: TOUCH + 2,
    layers: (next) => [
      [0, 0.9, rustle(0.3, 26, 1500, next)],
      [0.02, 0.5, thud(170, 0.12)],
      [0.2, 0.4, hit('rim', 0.5, 480)],
    ],
  },
  popupOpen: {
    seconds: 0.5,
    loud: TOUCH + 2,
    echo: 0.15,
    // Two strings rise from 587 to 740 Hz; `popupClose` falls from 740 to 494. The second rings
    // until 0.485, so `seconds` leaves little to spare.
    layers: (next) => [
      [0, 0.5, rustle(0.16, 16, 3000, next)],
      [0.03, 0.7, strings([0, 2], 0.055, 0.4, SILK)],
    ],
  },
  popupClose: {
    seconds: 0.42,
    loud: TOUCH,
    echo: 0.12,
    layers: (next) => [
      [0, 0.45, rustle(0.12, 12, 2400, next)],
      [0.02, 0.7, strings([2, -1], 0.05, 0.32, SILK)],
    ],
  },
  tab: {
    seconds: 0.2,
    loud: TOUCH,
    // The three layers start within 0.015 s and are heard as one touch.
    layers: (next) => [
      [0, 0.6, hit('rim', 0.5, 700)],
      [0.015, 0.5, rustle(0.09, 8, 3200, next)],
      [0.01, 0.4, strings([2], 0, 0.16, SILK)],
    ],
  },
  click: {
    seconds: 0.12,
    loud: TOUCH + 4,
    // Nothing here takes `next`, so the seed does not change the click. The string ends at 0.102
    // of 0.12 s, already within the closing fade.
    layers: () => [
      [0, 0.7, hit('fish', 0.5, 620)],
      [0.002, 0.35, strings([0], 0, 0.1, SILK)],
    ],
  },
  newSystem: {
    seconds: 1.6,
    loud: SIGN + 1,
    echo: 0.4,
    // The bells go down and then up: steps 5, 3 and 7 are about 1175, 880 and 1480 Hz.
    layers: () => [
      [0, 0.8, hit('bell', 0.8, tone(5))],
      [0.3, 0.8, hit('bell', 0.8, tone(3))],
      [0.6, 0.9, hit('bell', 0.9, tone(7))],
    ],
  },
  itemFlies: {
    seconds: 0.42,
    loud: TOUCH + 2,
    echo: 0.12,
    // The string is plucked at 0.13, just after the rush peaks at 0.12, and ends at 0.41 of 0.42
    // s.
    layers: (next) => [
      [0, 0.5, rush({ seconds: 0.2, path: [700, 2200, 1200], top: 0.6 }, next)],
      [0.13, 0.7, strings([5], 0, 0.28)],
      [0.14, 0.4, thud(190, 0.1)],
    ],
  },
  battleStart: {
    seconds: 1.5,
    loud: BLOW,
    echo: 0.3,
    // The scrape is loudest at 0.32 + 0.72 * 0.3 = 0.536 s, and the blade rings out of it at 0.54.
    // Both are given 1850 Hz, so they pass for the same steel; keep the two numbers equal.
    layers: (next) => [
      [0, 0.9, hit('lowDrum', 0.9)],
      [0.2, 1, hit('lowDrum', 1)],
      [0.2, 0.5, hit('gong', 0.7)],
      [0.32, 0.6, scrape(1850, 0.3, next)],
      [0.54, 0.35, blade(1850, 0.8, next)],
    ],
  },
  lost: {
    seconds: 1.5,
    loud: SIGN + 1,
    echo: 0.4,
    // The strings sink from about 494 to 247 Hz. The last is plucked at 0.65 and would ring until
    // 1.55, beyond the 1.5 s there are; the closing fade has silenced it by then.
    layers: () => [
      [0, 0.7, hit('lowDrum', 0.6)],
      [0.05, 0.9, strings([-1, -3, -4, -6], 0.2, 0.9, SILK)],
      [0, 0.3, hit('gong', 0.35, 82)],
    ],
  },
  won: {
    seconds: 1.5,
    loud: SIGN + 3,
    echo: 0.3,
    // Everything runs towards 0.24 s: the drums come every 0.12, the fifth string is plucked at
    // 0.02 + 4 * 0.055 = 0.24, and there the low drum, the small gong and the flute come in.
    layers: () => [
      [0, 0.6, hit('drum', 0.7)],
      [0.12, 0.6, hit('drum', 0.8)],
      [0.24, 0.9, hit('lowDrum', 0.9)],
      [0.24, 0.35, hit('smallGong', 0.8)],
      [0.02, 0.6, strings([0, 2, 4, 5, 7], 0.055, 0.7)],
      [
        0.24,
        0.45,
        call(FLUTE, [
          [2, 0.13],
          [4, 0.13],
          [5, 0.34],
        ]),
      ],
    ],
  },
  strongEnemy: {
    seconds: 1.5,
    loud: BLOW,
    echo: 0.35,
    // Two drum beats 0.16 s apart lead to the third at 0.32, which low drum, cymbals and gong
    // share.
    layers: (next) => [
      [0, 0.9, hit('drum', 0.9)],
      [0.16, 0.6, hit('drum', 0.7)],
      [0.32, 0.8, hit('lowDrum', 1)],
      [0.32, 0.5, hit('cymbals', 0.8)],
      [0.32, 0.7, hit('gong', 0.9)],
      [0.1, 0.4, rush({ seconds: 1.1, path: [200, 620, 160], top: 0.4 }, next)],
    ],
  },
  heroLevelUp: {
    seconds: 0.9,
    loud: SIGN,
    echo: 0.2,
    // With a pause of 0.012 the three strings are only 0.024 s apart from first to last, a strum
    // and not a tune.
    layers: () => [
      [0, 0.5, hit('block', 0.7)],
      [0.11, 0.6, hit('block', 0.8)],
      [0.22, 0.9, strings([-3, 0, 2], 0.012, 0.65, LUTE)],
    ],
  },
  meridianOpens: {
    seconds: 1.1,
    loud: SIGN,
    echo: 0.35,
    layers: (next) => [
      [0, 0.5, rush({ seconds: 0.7, path: [180, 700, 420], top: 0.5 }, next)],
      [0.12, 0.7, hit('bowl', 0.7, tone(-1))],
      [0.3, 0.4, strings([4], 0, 0.7)],
    ],
  },
  meridianBreaks: {
    seconds: 1.5,
    loud: SIGN + 2,
    echo: 0.4,
    // The rush peaks at 0.4, in the middle of the drum, the bowl and the first string, which come
    // at 0.36, 0.38 and 0.42.
    layers: (next) => [
      [0, 0.6, rush({ seconds: 0.5, path: [200, 1500, 700], top: 0.8 }, next)],
      [0.36, 0.8, hit('lowDrum', 0.8)],
      [0.38, 0.7, hit('bowl', 0.9, tone(0))],
      [0.42, 0.7, strings([0, 2, 5, 7], 0.06, 0.8)],
    ],
  },
  weaponHardened: {
    seconds: 1,
    loud: SIGN + 2,
    echo: 0.2,
    // Two strokes, 0.24 s apart; the second clink is about 5% higher and rings longer, and the
    // blade sings on after it.
    layers: (next) => [
      [0, 0.8, clink(1150, 0.5, next)],
      [0, 0.7, thud(210, 0.12)],
      [0.24, 0.9, clink(1210, 0.6, next)],
      [0.24, 0.7, thud(210, 0.12)],
      [0.3, 0.25, blade(2100, 0.6, next)],
    ],
  },
  weaponBreaks: {
    seconds: 1.5,
    loud: SIGN + 3,
    echo: 0.35,
    layers: (next) => [
      [0, 0.9, clink(980, 0.6, next)],
      [0, 0.9, thud(170, 0.16)],
      [0.1, 0.5, rush({ seconds: 0.7, path: [300, 2800, 1600], top: 0.45 }, next)],
      [0.32, 0.45, blade(1750, 1.1, next)],
      [0.36, 0.7, strings([0, 2, 4, 5], 0.06, 0.9)],
    ],
  },
  cardsDealt: {
    seconds: 0.8,
    loud: TOUCH + 3,
    // Six cards, 0.105 s apart; the last starts at 0.525. Each draws its strength first, then its
    // pitch and then its noise, so swapping these changes the sound of a given seed.
    layers: (next) =>
      Array.from(
        { length: 6 },
        (_, i): Layer => [
          i * 0.105,
          0.7 + next() * 0.3,
          rush({ seconds: 0.1, path: [1500, about(3300, next), 1900], top: 0.7, sharpness: 1.1 }, next),
        ],
      ),
  },
  cardTurned: {
    seconds: 0.6,
    loud: TOUCH + 3,
    echo: 0.15,
    layers: (next) => [
      [0, 0.8, rush({ seconds: 0.14, path: [1200, 3000, 1600], top: 0.5, sharpness: 1 }, next)],
      [0.11, 0.5, hit('rim', 0.5, 560)],
      [0.12, 0.4, hit('chime', 0.5, tone(5))],
    ],
  },
  bookDrawn: {
    seconds: 1.4,
    loud: SIGN,
    echo: 0.3,
    // The fifth string starts at 0.3 + 4 * 0.1 = 0.7 and ends at 1.4, exactly with the effect.
    layers: (next) => [
      [0, 0.9, rustle(0.55, 40, 2600, next)],
      [0.3, 0.8, strings([5, 4, 2, 0, -2], 0.1, 0.7, SILK)],
    ],
  },
  bookShown: {
    seconds: 1,
    loud: SIGN - 1,
    echo: 0.35,
    layers: (next) => [
      [0, 0.7, rustle(0.15, 12, 2800, next)],
      [
        0.08,
        0.7,
        call(PIPE, [
          [0, 0.12],
          [2, 0.6],
        ]),
      ],
    ],
  },
  flames: {
    seconds: 1.5,
    loud: SIGN,
    // The fire is asked for as long as the effect itself, so only the closing fade ends it.
    layers: (next) => [
      [0, 1, nature('fire', 1.5, Math.floor(next() * 1e6))],
      [0, 0.3, rush({ seconds: 1.4, path: [250, 600, 300], top: 0.3 }, next)],
    ],
  },
  potLid: {
    seconds: 0.8,
    loud: SIGN - 2,
    echo: 0.2,
    // Each clink is weaker and shorter than the one before, and the gaps shrink from 0.11 to 0.08
    // s, as when a lid settles.
    layers: (next) => [
      [0, 0.9, clink(640, 0.55, next)],
      [0.11, 0.45, clink(690, 0.35, next)],
      [0.19, 0.25, clink(670, 0.25, next)],
      [0, 0.4, thud(200, 0.08)],
    ],
  },
  herbs: {
    seconds: 0.6,
    loud: TOUCH + 3,
    layers: (next) => [
      [0, 0.9, rustle(0.5, 40, 2100, next)],
      [0.2, 0.4, rustle(0.2, 12, 900, next)],
    ],
  },
  potBoils: {
    seconds: 1.4,
    loud: SIGN - 2,
    layers: (next) => [
      [0, 0.8, drops(34, 1.4, 240, 780, next)],
      [0, 0.1, rush({ seconds: 1.4, path: [900, 1500, 1100], top: 0.5, sharpness: 0.8 }, next)],
    ],
  },
  cartLeaves: {
    seconds: 1.5,
    loud: SIGN,
    echo: 0.15,
    // `hooves` gives several layers, hence the spread. Its times are pairs 0.13 s apart, repeated
    // every 0.36.
    layers: (next) => [
      ...hooves([0, 0.13, 0.36, 0.49, 0.72, 0.85, 1.08, 1.21], next),
      [0, 0.35, rustle(1.4, 40, 520, next)],
      [0.2, 0.2, hit('chime', 0.5, tone(8))],
      [0.56, 0.15, hit('chime', 0.4, tone(8))],
    ],
  },
  dice: {
    seconds: 1,
    loud: SIGN - 1,
    echo: 0.1,
    // The gaps narrow towards the end, down to 0.03 s, while the strength falls from 0.9 to 0.34.
    // It would drop below 0 from a fourteenth throw on, which turns the wave over instead of
    // silencing it.
    layers: (next) =>
      [0, 0.09, 0.2, 0.29, 0.42, 0.5, 0.56, 0.61, 0.64].map(
        (at, i): Layer => [at, 0.9 - i * 0.07, hit('clapper', 0.7, about(1500, next, 0.2))],
      ),
  },
  noteOne: { seconds: 0.9, loud: SIGN - 2, echo: 0.3, layers: () => [[0, 1, strings([0, 2], 0.1, 0.75)]] },
  noteTwo: { seconds: 0.9, loud: SIGN - 2, echo: 0.3, layers: () => [[0, 1, strings([2, 4], 0.1, 0.75)]] },
  noteThree: { seconds: 0.9, loud: SIGN - 2, echo: 0.3, layers: () => [[0, 1, strings([4, 5], 0.1, 0.75)]] },
  noteFour: {
    seconds: 1.1,
    loud: SIGN - 1,
    echo: 0.35,
    // The chime joins the third string at 0.2, on the same step 7.
    layers: () => [
      [0, 1, strings([4, 5, 7], 0.1, 0.85)],
      [0.2, 0.3, hit('chime', 0.6, tone(7))],
    ],
  },
  rodCast: {
    seconds: 1,
    loud: SIGN - 1,
    echo: 0.1,
    // The rush is over at 0.32 and the drop falls at 0.62; between them only the echo is left.
    layers: (next) => [
      [0, 0.8, rush({ seconds: 0.32, path: [500, 2300, 1000], top: 0.6, sharpness: 2.5 }, next)],
      [0.62, 0.9, drop(420, next)],
      [0.65, 0.4, drops(6, 0.3, 600, 1500, next)],
    ],
  },
  rodLifted: {
    seconds: 1,
    loud: SIGN - 1,
    echo: 0.1,
    layers: (next) => [
      [0, 0.5, rush({ seconds: 0.4, path: [400, 1300, 900], top: 0.4, sharpness: 0.9 }, next)],
      [0.04, 0.8, drops(12, 0.8, 500, 1700, next)],
      [0.1, 0.35, rush({ seconds: 0.3, path: [600, 1900, 900], sharpness: 2.4 }, next)],
    ],
  },
  stream: { seconds: 1.5, loud: SIGN - 3, layers: (next) => [[0, 1, nature('water', 1.5, Math.floor(next() * 1e6))]] },
  shore: {
    seconds: 1.5,
    loud: TOUCH + 2,
    echo: 0.3,
    // The water has a fixed number and is the same for every seed, unlike in `stream`; only the
    // birds change.
    layers: (next) => [
      [0.1, 0.5, birdCall(next)],
      [0.75, 0.3, birdCall(next)],
      [0, 0.25, nature('water', 1.5, 5)],
    ],
  },
  melon: {
    seconds: 0.45,
    loud: SIGN,
    layers: (next) => [
      [0, 0.8, thud(150, 0.14)],
      [0, 0.5, hit('fish', 0.6, 260)],
      [0.015, 0.6, rustle(0.16, 18, 1300, next)],
      [0.05, 0.5, drops(6, 0.28, 350, 900, next)],
    ],
  },
  jump: {
    seconds: 0.36,
    loud: TOUCH + 3,
    layers: (next) => [
      [0, 0.9, rush({ seconds: 0.28, path: [350, 1300, 1700], top: 0.5 }, next)],
      [0, 0.35, rustle(0.16, 9, 900, next)],
    ],
  },
  stone: {
    seconds: 0.45,
    loud: SIGN,
    layers: (next) => [
      [0, 0.7, clink(380, 0.16, next)],
      [0, 0.9, thud(120, 0.16)],
      [0.03, 0.5, rustle(0.3, 16, 1700, next)],
    ],
  },
  wheat: {
    seconds: 0.4,
    loud: TOUCH + 4,
    layers: (next) => [
      [0, 0.6, rush({ seconds: 0.16, path: [1500, 4200, 2600], top: 0.5, sharpness: 2.6 }, next)],
      [0.06, 0.8, rustle(0.26, 26, 2900, next)],
    ],
  },
  mallet: {
    seconds: 0.36,
    loud: SIGN,
    // The blow at 0.075 comes just before the air is loudest, at 0.08.
    layers: (next) => [
      [0, 0.4, rush({ seconds: 0.1, path: [400, 1300, 700], top: 0.8 }, next)],
      [0.075, 1, thud(135, 0.16)],
      [0.075, 0.6, hit('fish', 0.7, 310)],
    ],
  },
  moleDizzy: {
    seconds: 0.8,
    loud: SIGN - 2,
    echo: 0.15,
    // `Layer` on the arrow keeps the entries tuples, so that `concat` accepts one more. That one
    // sounds at 0 although it stands last.
    layers: () =>
      [5, 7, 5, 4]
        .map((step, i): Layer => [i * 0.1, 0.5, hit('chime', 0.5, tone(step))])
        .concat([[0, 0.4, hit('fish', 0.5, 470)]]),
  },
  gameOver: {
    seconds: 1.4,
    loud: SIGN + 1,
    echo: 0.3,
    layers: () => [
      [0, 0.8, hit('smallGong', 0.8)],
      [0.22, 0.8, hit('smallGong', 0.9, 392)],
      [0.22, 0.6, hit('lowDrum', 0.7)],
    ],
  },
} as const satisfies Record<string, Effect>;

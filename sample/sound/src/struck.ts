/** Drums, wood and metal: tables of the tones that ring in a thing, and the noise of the stroke. */

import { chance, count, lowpass, mix, movingBand, RATE, ring, type Sound, shape, silence, type Tone } from './signal';

export interface Struck {
  /** The lowest tone in hertz. */
  pitch: number;
  /** Tones as factors of the lowest, with their loudness and the seconds they last. */
  tones: readonly Tone[];
  seconds: number;
  /** The stroke itself: where its noise lies, how long it lasts, how loud it is. */
  stroke?: readonly [frequency: number, seconds: number, level: number];
  /** A skin that is stretched by the stroke sounds higher at first, by this factor. */
  drop?: number;
  /** Seconds in which a broad sheet of metal wakes. */
  bloom?: number;
  level: number;
}

const SKIN: readonly Tone[] = [
  [1, 0.9, 0.9],
  [1.59, 0.62, 0.5],
  [2.14, 0.5, 0.36],
  [2.3, 0.34, 0.3],
  [2.65, 0.3, 0.24],
  [2.92, 0.24, 0.2],
  [3.6, 0.18, 0.14],
  [4.9, 0.1, 0.08],
];

/** Tones of a sheet of metal: many, close together, none a multiple of another. */
function sheet(seed: number, tones: number, spread: number, longest: number, tilt: number): readonly Tone[] {
  const next = chance(seed);
  return Array.from({ length: tones }, (_, i) => {
    const factor = i === 0 ? 1 : 1 + (i + next() * 0.8) * spread * (1 + i / tones);
    return [factor, (0.35 + next() * 0.65) / factor ** tilt, longest * (0.35 + 0.65 / factor ** 0.7)] as const;
  });
}

export const STRUCK = {
  lowDrum: { pitch: 74, tones: SKIN, seconds: 1.5, stroke: [640, 0.045, 0.9], drop: 1.5, level: 0.95 },
  drum: {
    pitch: 118,
    tones: SKIN.map(([f, l, s]) => [f, l, s * 0.62] as const),
    seconds: 0.9,
    stroke: [1100, 0.03, 0.8],
    drop: 1.35,
    level: 0.95,
  },
  handDrum: {
    pitch: 245,
    tones: SKIN.map(([f, l, s]) => [f, l, s * 0.3] as const),
    seconds: 0.4,
    stroke: [2200, 0.016, 0.7],
    drop: 1.18,
    level: 0.85,
  },
  rim: {
    pitch: 620,
    tones: [
      [1, 0.7, 0.07],
      [1.72, 0.6, 0.05],
      [2.9, 0.3, 0.035],
    ],
    seconds: 0.16,
    stroke: [2600, 0.008, 0.5],
    level: 0.7,
  },
  block: {
    pitch: 760,
    tones: [
      [1, 1, 0.13],
      [1.51, 0.35, 0.08],
      [2.68, 0.25, 0.045],
    ],
    seconds: 0.24,
    stroke: [1800, 0.005, 0.35],
    level: 0.7,
  },
  fish: {
    pitch: 395,
    tones: [
      [1, 1, 0.2],
      [1.48, 0.3, 0.11],
      [2.6, 0.16, 0.05],
    ],
    seconds: 0.32,
    stroke: [900, 0.006, 0.25],
    level: 0.8,
  },
  clapper: {
    pitch: 1180,
    tones: [
      [1, 0.8, 0.06],
      [1.38, 0.7, 0.05],
      [2.2, 0.4, 0.03],
    ],
    seconds: 0.14,
    stroke: [3000, 0.006, 0.6],
    level: 0.7,
  },
  gong: {
    pitch: 98,
    tones: sheet(11, 26, 0.37, 5.2, 0.9),
    seconds: 5,
    stroke: [260, 0.06, 0.35],
    bloom: 0.1,
    level: 0.75,
  },
  smallGong: {
    pitch: 415,
    tones: sheet(12, 14, 0.46, 1.3, 1.15),
    seconds: 1.3,
    stroke: [1300, 0.012, 0.25],
    bloom: 0.015,
    level: 0.42,
  },
  cymbals: { pitch: 540, tones: sheet(13, 34, 0.22, 0.95, 0.85), seconds: 1, stroke: [4200, 0.09, 0.5], level: 0.4 },
  bell: {
    pitch: 587,
    tones: [
      [0.5, 0.4, 3.6],
      [1, 1, 2.8],
      [1.003, 0.5, 2.8],
      [1.19, 0.32, 1.9],
      [1.5, 0.22, 1.5],
      [2, 0.35, 1.3],
      [2.66, 0.16, 0.8],
      [4.1, 0.07, 0.4],
    ],
    seconds: 3,
    stroke: [2400, 0.004, 0.08],
    bloom: 0.008,
    level: 0.5,
  },
  chime: {
    pitch: 1175,
    tones: [
      [1, 1, 1.9],
      [1.0022, 0.6, 1.9],
      [2.74, 0.3, 0.7],
      [5.32, 0.1, 0.25],
    ],
    seconds: 1.8,
    stroke: [4000, 0.003, 0.06],
    bloom: 0.005,
    level: 0.36,
  },
  bowl: {
    pitch: 294,
    tones: [
      [1, 1, 4.5],
      [1.004, 0.7, 4.5],
      [2.71, 0.4, 2.6],
      [5.1, 0.14, 1.1],
      [8.1, 0.04, 0.5],
    ],
    seconds: 4.2,
    stroke: [900, 0.01, 0.08],
    bloom: 0.02,
    level: 0.5,
  },
} as const satisfies Record<string, Struck>;

export type StruckName = keyof typeof STRUCK;

/** Strikes a thing. `pitch` replaces its own lowest tone; a soft stroke wakes fewer high tones. */
export function strike(thing: Struck, strength = 1, pitch = thing.pitch, seed = 1): Sound {
  const next = chance(seed);
  const soft = 0.9 * (1 - Math.min(1, strength));
  const tones = thing.tones.map(
    ([factor, loudness, fade]) =>
      [pitch * factor * (1 + (next() - 0.5) * 0.002), loudness * factor ** -soft * (0.9 + next() * 0.2), fade] as const,
  );
  const sound = thing.drop ? skin(tones, thing.seconds, thing.drop) : ring(tones, thing.seconds, thing.bloom);
  if (thing.stroke) {
    const [frequency, seconds, loudness] = thing.stroke;
    mix(sound, burst(frequency * (0.6 + 0.4 * strength), seconds, loudness * strength, seed + 1), 0);
  }
  const end = count(0.05);
  return shape(sound, (value, i) => value * strength * thing.level * 0.6 * Math.min(1, (sound.length - i) / end));
}

/** Tones that start high and settle at once, as a drumhead does. */
function skin(tones: readonly Tone[], seconds: number, drop: number): Sound {
  const sound = silence(seconds);
  tones.forEach(([frequency, loudness, fade], index) => {
    const loss = 10 ** (-3 / (fade * RATE));
    const over = (drop - 1) / (1 + index * 0.5);
    const end = Math.min(sound.length, count(fade * 1.3));
    let [x, y, cos, sin] = [loudness, 0, 1, 0];
    for (let i = 0; i < end; i++) {
      if (i % 16 === 0) {
        const step = (2 * Math.PI * frequency * (1 + over * Math.exp(-i / (0.028 * RATE)))) / RATE;
        cos = Math.cos(step) * loss;
        sin = Math.sin(step) * loss;
      }
      const next = x * cos - y * sin;
      y = x * sin + y * cos;
      x = next;
      sound[i] = (sound[i] as number) + y;
    }
  });
  return sound;
}

/** A short breath of noise around one pitch. */
export function burst(frequency: number, seconds: number, loudness: number, seed: number): Sound {
  const next = chance(seed);
  const band = movingBand(0.8);
  const dull = lowpass(frequency * 3);
  const loss = Math.exp(-4 / (seconds * RATE));
  const memory = { now: loudness * 2.4 };
  return shape(silence(seconds * 1.8), (_, i) => {
    memory.now *= loss;
    return dull(band(next() * 2 - 1, frequency)) * memory.now * Math.min(1, i / 20);
  });
}

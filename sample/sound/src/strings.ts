/** Plucked strings: a wave runs round a line as long as one period and loses its brightness on the way. */

import { type Chance, chance, RATE, type Sound, shape, silence } from './signal';

export interface StringKind {
  /** Where it is plucked, as a part of its length. Nearer to the end is thinner and brighter. */
  pluckAt: number;
  /** Seconds until the tone of a string of 220 Hz has faded by 60 dB. */
  ring: number;
  /** The same for what it sounds at 5000 Hz. */
  sparkle: number;
  /** Breadth of the fingertip or nail, in thousandths of a second. */
  finger: number;
  /** How much the nail scrapes. */
  scrape: number;
}

export const ZITHER: StringKind = { pluckAt: 0.14, ring: 4.6, sparkle: 1.1, finger: 0.1, scrape: 0.05 };
export const LUTE: StringKind = { pluckAt: 0.11, ring: 1.7, sparkle: 0.5, finger: 0.1, scrape: 0.09 };
export const SILK: StringKind = { pluckAt: 0.22, ring: 5.5, sparkle: 0.7, finger: 0.32, scrape: 0.03 };

/** The pitch of a string while it sounds, as a factor of its own pitch. */
export type Bend = (time: number) => number;

const LINE = 4096;
const REFERENCE = 5000;

/** Plucks one string. A soft pluck is rounder, not only quieter. */
export function pluck(
  kind: StringKind,
  frequency: number,
  strength: number,
  seconds: number,
  seed: number,
  bend?: Bend,
): Sound {
  const sound = silence(seconds);
  const next = chance(seed);
  // Every string moves in two directions that differ by a hair; together they breathe.
  addString(sound, kind, frequency, strength, next, 0.62, bend);
  addString(sound, kind, frequency * (1.0004 + next() * 0.0005), strength, next, 0.38, bend);
  // In the end a hand is laid on the string.
  const damped = Math.ceil(sound.length * 0.35);
  return shape(sound, (value, i) => {
    const rest = Math.min(1, (sound.length - 1 - i) / damped);
    return value * rest * rest;
  });
}

function addString(
  sound: Sound,
  kind: StringKind,
  frequency: number,
  strength: number,
  next: Chance,
  share: number,
  bend?: Bend,
): void {
  const fade = kind.ring * (220 / frequency) ** 0.55;
  const gain = 10 ** (-3 / (frequency * fade));
  const highGain = Math.min(0.9999, 10 ** (-3 / (frequency * Math.min(kind.sparkle, fade))) / gain);
  const blur = blurFor(highGain);
  const line = new Float32Array(LINE);
  const period = RATE / frequency;
  const filled = Math.ceil(period) + 4;
  fillWithPluck(line, filled, period, kind, strength, next);

  let last = 0;
  let delay = period - blur;
  for (let i = 0; i < sound.length; i++) {
    if (bend && (i & 15) === 0) delay = period / bend(i / RATE) - blur;
    const write = filled + i;
    const place = write - delay;
    const whole = Math.floor(place);
    const t = place - whole;
    const a = line[(whole - 1) & (LINE - 1)] as number;
    const b = line[whole & (LINE - 1)] as number;
    const c = line[(whole + 1) & (LINE - 1)] as number;
    const d = line[(whole + 2) & (LINE - 1)] as number;
    const t1 = t - 1;
    const t2 = t - 2;
    const t3 = t + 1;
    const value = (d * t3 * t * t1 - a * t * t1 * t2) / 6 + (b * t3 * t1 * t2 - c * t3 * t * t2) / 2;
    line[write & (LINE - 1)] = gain * (value + (last - value) * blur);
    last = value;
    const attack = i < 44 ? i / 44 : 1;
    sound[i] = (sound[i] as number) + value * share * attack;
  }
}

/** How far neighbouring samples must melt into each other for a loss of `gain` per round at the reference pitch. */
function blurFor(gain: number): number {
  const turn = 1 - Math.cos((2 * Math.PI * REFERENCE) / RATE);
  const product = Math.min(0.249, (1 - gain * gain) / (2 * turn));
  return (1 - Math.sqrt(1 - 4 * product)) / 2;
}

/** The force of a string on its bridge after a pluck: a short high part and a long low part, rounded by the finger. */
function fillWithPluck(
  line: Float32Array,
  filled: number,
  period: number,
  kind: StringKind,
  strength: number,
  next: Chance,
): void {
  const edge = (kind.finger * RATE) / 1000 / (0.45 + strength);
  const high = kind.pluckAt * period;
  const loudness = strength * 0.9;
  for (let i = 0; i < filled; i++) {
    const place = ((i % period) + period) % period;
    const rise =
      smooth((place + edge / 2) / edge) -
      smooth((place - high + edge / 2) / edge) +
      smooth((place - period + edge / 2) / edge);
    line[i] = loudness * (rise - kind.pluckAt + (next() - 0.5) * kind.scrape * 2);
  }
}

const smooth = (part: number) => (part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part));

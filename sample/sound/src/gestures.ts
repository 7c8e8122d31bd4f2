/** The movements effects are put together from: air, cloth, paper, metal, wood and single tones. */

import { PLAYERS, resound } from './players';
import {
  type Chance,
  count,
  lowpass,
  mix,
  movingBand,
  pick,
  RATE,
  ring,
  ringAlong,
  type Sound,
  shape,
  silence,
  type Tone,
} from './signal';
import { LUTE, pluck, SILK, type StringKind, ZITHER } from './strings';
import { type Sung, sing, type Voice } from './winds';

/** Step 1 of the scale all tones of the interface belong to. */
const HOME = 587.33;
const SCALE = [0, 2, 4, 7, 9] as const;

/** Steps of the scale counted from 0, upwards and downwards through all octaves. */
export const tone = (step: number) => HOME * 2 ** (Math.floor(step / 5) + (SCALE[((step % 5) + 5) % 5] as number) / 12);

interface Rush {
  seconds: number;
  /** Where the rush begins, is loudest and ends, in hertz. */
  path: readonly [number, number, number];
  /** The moment it is loudest, as a part of its length. */
  top?: number;
  sharpness?: number;
}

/** Air that something moves through. */
export function rush({ seconds, path, top = 0.45, sharpness = 1.8 }: Rush, next: Chance): Sound {
  const band = movingBand(sharpness);
  const [from, middle, to] = path;
  const memory = { pitch: from };
  return shape(silence(seconds), (_, i) => {
    const part = i / RATE / seconds;
    const near = part < top ? part / top : Math.max(0, 1 - part) / (1 - top);
    if (i % 32 === 0) memory.pitch = part < top ? from * (middle / from) ** near : to * (middle / to) ** near;
    return band(next() * 2 - 1, memory.pitch) * near * near * (3 - 2 * near) * 1.4;
  });
}

/** Many small touches of one stuff: paper, cloth, straw, gravel. `grain` is their pitch in hertz. */
export function rustle(seconds: number, touches: number, grain: number, next: Chance): Sound {
  const sound = silence(seconds);
  for (let i = 0; i < touches; i++) {
    const band = movingBand(0.9);
    const pitch = grain * (0.6 + next() * 0.9);
    const fade = 60 + next() * 260;
    const touch = shape(
      silence(0.03),
      (_, k) => band(next() * 2 - 1, pitch) * Math.exp(-k / fade) * Math.min(1, k / 24),
    );
    const place = (i + next()) / touches;
    mix(
      sound,
      touch,
      count(place * Math.max(0, seconds - 0.03)),
      (0.35 + 0.65 * next()) * Math.sin(Math.PI * (0.12 + 0.82 * place)),
    );
  }
  return sound;
}

/** A soft blow: a body that gives way. Its overtones let it be heard where deep tones are not. */
export function thud(frequency: number, seconds: number): Sound {
  return shape(silence(seconds), (_, i) => {
    const part = i / RATE / seconds;
    const time = i / RATE;
    const turn = frequency * (time + 0.03 * (1 - Math.exp(-time / 0.02)));
    const wave =
      Math.sin(2 * Math.PI * turn) +
      0.7 * Math.sin(2 * Math.PI * 2.3 * turn) * Math.exp(-time / 0.05) +
      0.8 * Math.sin(2 * Math.PI * 5.7 * turn) * Math.exp(-time / 0.03);
    return Math.tanh(1.7 * wave * Math.exp(-5 * part)) * 0.8 * (1 - part) * Math.min(1, i / 30);
  });
}

const BLADE = [1, 1.58, 2.24, 2.92, 3.55, 4.1] as const;

/** Thin steel that sings on. */
export function blade(frequency: number, seconds: number, next: Chance): Sound {
  const tones = BLADE.flatMap((factor, i): Tone[] => {
    const pitch = frequency * factor * (1 + (next() - 0.5) * 0.03);
    const fade = seconds / (1 + i * 0.35);
    return [
      [pitch, 0.34 / (1 + i * 0.55), fade],
      [pitch * 1.004, 0.2 / (1 + i * 0.55), fade],
    ];
  });
  return ring(tones, seconds, 0.004);
}

/** Steel drawn along something hard: the rush wakes the tones of the blade. */
export function scrape(frequency: number, seconds: number, next: Chance): Sound {
  const touch = silence(seconds + 0.4);
  mix(
    touch,
    rush({ seconds, path: [frequency * 1.3, frequency * 2.6, frequency * 2.2], top: 0.72, sharpness: 1 }, next),
    0,
  );
  const sound = touch.map((value) => value * 0.16);
  for (const [i, factor] of BLADE.entries()) {
    ringAlong(sound, touch, frequency * factor * (1 + (next() - 0.5) * 0.04), 14 + i * 6, 12 / (1 + i * 0.5));
  }
  return sound;
}

/** A thick thing of metal, stone or clay that is struck: short and dull with few tones. */
export function clink(frequency: number, seconds: number, next: Chance): Sound {
  const tones = [1, 1.83, 2.71, 3.9].map(
    (factor, i): Tone => [frequency * factor * (1 + (next() - 0.5) * 0.06), 0.5 / (1 + i), seconds / (1 + i * 0.6)],
  );
  return ring(tones, seconds, 0.002);
}

/** Small coins that fall on each other. */
export function coins(number: number, seconds: number, next: Chance): Sound {
  const sound = silence(seconds);
  for (let i = 0; i < number; i++) {
    mix(
      sound,
      clink(2300 + next() * 1500, 0.12 + next() * 0.12, next),
      count((i / number) * (seconds - 0.25) * (0.8 + next() * 0.2)),
      0.5 + next() * 0.4,
    );
  }
  return sound;
}

/** Seconds a string sounds that only leads to the next. */
const PASSING = 0.55;

/** Several strings one after another, each `pause` seconds later; the last one rings for `ringing` seconds. */
export function strings(steps: readonly number[], pause: number, ringing = 0.9, kind: StringKind = ZITHER): Sound {
  const sound = silence((steps.length - 1) * pause + ringing);
  steps.forEach((step, i) => {
    const seconds = i === steps.length - 1 ? ringing : Math.min(ringing, PASSING);
    mix(
      sound,
      pluck(kind, tone(step), 0.55 + (0.25 * i) / steps.length, seconds, Math.round(step) + 90),
      count(i * pause),
    );
  });
  const { body } = kind === LUTE ? PLAYERS.lute : kind === SILK ? PLAYERS.silk : PLAYERS.zither;
  return body ? resound(sound, { ...body, wood: body.wood.slice(1, 4) }) : sound;
}

/** A short phrase on a flute or fiddle: steps of the scale and their seconds. */
export function call(voice: Voice, notes: readonly (readonly [step: number, seconds: number])[]): Sound {
  let at = 0;
  const sung = notes.map(([step, seconds]): Sung => {
    const note = { at, length: seconds, frequency: tone(step), strength: 0.75 };
    at += seconds;
    return note;
  });
  return sing(voice, sung, notes.length);
}

// ---------------------------------------------------------------- voices

/** Resonances of the throat for a few open sounds. */
const VOWELS = [
  [760, 1220, 2600],
  [560, 1750, 2500],
  [480, 900, 2400],
  [640, 1080, 2500],
] as const;

/** A short cry without words, half of it breath. */
export function cry(next: Chance): Sound {
  const high = next() < 0.45;
  const pitch = (high ? 235 : 125) * (0.9 + next() * 0.25);
  const seconds = 0.22 + next() * 0.2;
  const vowel = pick(VOWELS, next());
  const dull = lowpass(1100);
  const wave = { turn: 0.1 };
  const throat = shape(silence(seconds + 0.06), (_, i) => {
    const part = i / RATE / seconds;
    const force = Math.min(1, part / 0.16) * Math.max(0, 1 - part) ** 1.2;
    wave.turn += (pitch * (1.12 + 0.2 * Math.sin(Math.PI * Math.min(1, part * 1.4)) - 0.3 * part)) / RATE;
    const fold = Math.sin(Math.PI * wave.turn) ** 4 - 0.375;
    return (dull(fold) * 1.1 + (next() - 0.5) * (0.5 + 0.7 * part)) * force;
  });
  const mouth = shape(throat.slice(), (value) => value * 0.06);
  for (const [i, formant] of vowel.entries())
    ringAlong(mouth, throat, formant * (high ? 1.15 : 1), 90 + i * 60, 1 / (1 + i * 0.9));
  return mouth;
}

/** Flutes, fiddles and reeds. One breath or one bow carries a whole phrase, so a phrase is one sound. */

import {
  type Chance,
  chance,
  count,
  highpass,
  lowpass,
  movingBand,
  RATE,
  ring,
  type Sound,
  shape,
  silence,
} from './signal';

export interface Sung {
  /** Seconds from the beginning of the phrase. */
  at: number;
  length: number;
  frequency: number;
  strength: number;
  /** The pitch this note is reached from: slowly in a slide, quickly in a grace note. */
  from?: number;
  grace?: boolean;
}

export interface Voice {
  /** Seconds a note needs to speak and to die away. */
  attack: number;
  release: number;
  /** Seconds it takes from one pitch to the next. */
  glide: number;
  /** How far the pitch swings on a long note, in hundredths of a semitone, and how often in a second. */
  swing: number;
  swings: number;
  /** The overtones of a pipe. A bowed voice has them all and needs no list. */
  overtones?: readonly number[];
  /** The rush of the breath or the hair of the bow. */
  air: number;
}

export const FLUTE: Voice = {
  attack: 0.03,
  release: 0.07,
  glide: 0.012,
  swing: 13,
  swings: 5.1,
  overtones: [1, 0.62, 0.45, 0.3, 0.19, 0.12, 0.07, 0.045, 0.03],
  air: 0.05,
};
export const PIPE: Voice = {
  attack: 0.055,
  release: 0.11,
  glide: 0.02,
  swing: 10,
  swings: 4.6,
  overtones: [1, 0.3, 0.22, 0.1, 0.05, 0.028, 0.014],
  air: 0.07,
};
export const FIDDLE: Voice = { attack: 0.05, release: 0.1, glide: 0.03, swing: 24, swings: 5.7, air: 0.03 };

interface Course {
  /** Hertz, sample by sample. */
  pitch: Sound;
  /** Loudness from 0 to about 1. */
  force: Sound;
}

const STEP = 32;

/** Plays the notes of one phrase; they stand in order and do not overlap. */
export function sing(voice: Voice, notes: readonly Sung[], seed: number): Sound {
  const last = notes[notes.length - 1];
  if (!last) return silence(0);
  const next = chance(seed);
  const course = follow(voice, notes, last.at + last.length + voice.release * 6, next);
  return voice.overtones ? blow(voice, voice.overtones, course, next) : bow(voice, course, next);
}

function follow(voice: Voice, notes: readonly Sung[], seconds: number, next: Chance): Course {
  const pitch = silence(seconds);
  const force = silence(seconds);
  const rise = 1 - Math.exp(-STEP / (RATE * voice.attack));
  const fall = 1 - Math.exp(-STEP / (RATE * voice.release));
  const drift = lowpass(3 * STEP);
  let index = 0;
  let now = Math.log2((notes[0] as Sung).frequency) - 0.025;
  let loudness = 0;
  let swingTurn = next();
  for (let i = 0; i < pitch.length; i += STEP) {
    const time = i / RATE;
    while (index + 1 < notes.length && time >= (notes[index + 1] as Sung).at) index++;
    const note = notes[index] as Sung;
    const since = time - note.at;
    const part = since / note.length;

    const wanted = Math.log2(note.from && since < (note.grace ? 0.07 : 0.05) ? note.from : note.frequency);
    const glide = note.from && !note.grace ? 0.055 : voice.glide;
    now += (wanted - now) * (1 - Math.exp(-STEP / (RATE * glide)));

    // A long note swells a little and only then begins to swing.
    const swell = note.length > 0.5 ? 0.82 + 0.26 * Math.sin(Math.PI * Math.min(1, part) ** 0.8) : 1;
    const tongue = since < 0.025 && !note.from ? 0.72 : 1;
    const target = part < 1 ? note.strength * swell * tongue : 0;
    loudness += (target - loudness) * (target > loudness ? rise : fall);
    swingTurn += (voice.swings * (0.94 + 0.12 * next()) * STEP) / RATE;
    const depth = Math.min(1, Math.max(0, (since - 0.22) / 0.5)) * (note.length > 0.35 ? 1 : 0);
    const swing = depth * Math.sin(2 * Math.PI * swingTurn);
    const wander = drift(next() - 0.5) * 0.06;

    const hertz = 2 ** (now + (voice.swing * swing) / 1200 + wander);
    const strength = loudness * (1 + 0.07 * swing);
    const lastHertz = pitch[i - 1] ?? hertz;
    const lastStrength = force[i - 1] ?? 0;
    for (let k = 0; k < STEP && i + k < pitch.length; k++) {
      const share = (k + 1) / STEP;
      pitch[i + k] = lastHertz + (hertz - lastHertz) * share;
      force[i + k] = lastStrength + (strength - lastStrength) * share;
    }
  }
  return { pitch, force };
}

/** A pipe: a few overtones that come out as the breath grows, and the breath itself. */
function blow(voice: Voice, overtones: readonly number[], { pitch, force }: Course, next: Chance): Sound {
  const near = movingBand(2.5);
  const edge = highpass(2600);
  const soft = lowpass(5200);
  const heard = lowpass(14);
  const wave = { turn: 0.001, second: 0.1 };
  return shape(force, (loudness, i) => {
    const hertz = pitch[i] as number;
    if (i % STEP === 0) wave.second = hertz * 2;
    wave.turn += hertz / RATE;
    const angle = wave.turn * 2 * Math.PI;
    const twice = 2 * Math.cos(angle);
    const bright = 0.5 + 0.55 * loudness;
    let before = 0;
    let now = Math.sin(angle);
    let share = 1;
    let sum = 0;
    for (const overtone of overtones) {
      sum += now * overtone * share;
      const later = twice * now - before;
      before = now;
      now = later;
      share *= bright;
    }
    const white = next() * 2 - 1;
    const chiff = Math.max(0, loudness - heard(loudness)) * 3;
    const air = near(white, wave.second) * 1.2 + soft(edge(white)) * 0.3;
    return 0.5 * loudness * (sum + air * voice.air * (1 + chiff) * 4);
  });
}

/** A bowed string: a saw-toothed wave whose corners are rounded, with the grain of the hair on it. */
function bow(voice: Voice, { pitch, force }: Course, next: Chance): Sound {
  const grain = highpass(1800);
  const wave = { turn: 0.001, round: 0.001 };
  return shape(force, (loudness, i) => {
    const step = (pitch[i] as number) / RATE;
    wave.turn += step;
    if (wave.turn > 1) wave.turn -= 1;
    const open = (2 * Math.PI * (1500 + 5200 * loudness)) / RATE;
    wave.round += ((sawtooth(wave.turn, step) - wave.round) * open) / (1 + open);
    const hair = grain(next() - 0.5) * voice.air * (0.4 + wave.turn) * 3;
    return loudness * (wave.round * 0.6 + hair);
  });
}

/** A falling edge without the false tones a bare one would bring. */
function sawtooth(turn: number, step: number): number {
  const wave = 2 * turn - 1;
  if (turn < step) return wave + (turn / step - 1) ** 2;
  if (turn > 1 - step) return wave - ((turn - 1) / step + 1) ** 2;
  return wave;
}

// ---------------------------------------------------------------- held tones

/** Comes and goes slowly; the last `release` seconds are the going. */
function breathe(sound: Sound, attack: number, release: number): Sound {
  const rise = count(attack);
  const fall = count(release);
  return shape(sound, (value, i) => {
    const part = Math.min(1, i / rise, (sound.length - i) / fall);
    return value * part * part * (3 - 2 * part);
  });
}

const REED = [1, 0.4, 0.34, 0.12, 0.09, 0.04, 0.03] as const;
const STEADY = 1000;

/** A mouth organ: still, clear pipes, two to each tone. */
export function reed(frequency: number, seconds: number, strength: number): Sound {
  const pipes = REED.flatMap((overtone, i) => [
    [frequency * (i + 1), overtone * strength * 0.25, STEADY] as const,
    [frequency * (i + 1) * 1.0021, overtone * strength * 0.16, STEADY] as const,
  ]);
  return breathe(ring(pipes, seconds), Math.min(0.5, seconds * 0.35), Math.min(0.8, seconds * 0.4));
}

/** Several low fiddles at once; a quick `attack` makes them drive, a slow one makes them carry. */
export function bows(frequency: number, seconds: number, strength: number, seed: number, attack = 0.3): Sound {
  const sound = silence(seconds);
  const next = chance(seed);
  const dark = 450 + 1300 * strength;
  for (const detuned of [0.9972, 1, 1.0026]) {
    const round = lowpass(dark);
    const rounder = lowpass(dark * 2.2);
    const sway = 4.6 + next();
    const wave = { turn: next(), step: 0.001 };
    shape(sound, (sum, i) => {
      if (i % 64 === 0) wave.step = (frequency * (detuned + 0.002 * Math.sin((2 * Math.PI * sway * i) / RATE))) / RATE;
      wave.turn += wave.step;
      if (wave.turn > 1) wave.turn -= 1;
      return sum + rounder(round(sawtooth(wave.turn, wave.step))) * strength * 0.4;
    });
  }
  return breathe(sound, Math.min(attack, seconds * 0.35), Math.min(0.45, seconds * 0.4));
}

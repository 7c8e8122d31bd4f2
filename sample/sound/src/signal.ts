/** Sounds are lists of samples between -1 and 1. These are the few words all of them are made with. */

export const RATE = 44100;

export type Sound = Float32Array;
export type Filter = (value: number) => number;
export type Chance = () => number;

export const count = (seconds: number) => Math.max(1, Math.round(seconds * RATE));
export const silence = (seconds: number): Sound => new Float32Array(count(seconds));

// ---------------------------------------------------------------- chance

/** A number for a name; equal names give equal numbers. */
export function hash(id: string | number): number {
  const text = String(id);
  let value = 2166136261;
  for (let i = 0; i < text.length; i++) value = Math.imul(value ^ text.charCodeAt(i), 16777619);
  return value >>> 0;
}

/** Numbers from 0 to 1 that are the same for the same seed. */
export function chance(seed: number): Chance {
  const memory = new Int32Array([seed]);
  return () => {
    const state = ((memory[0] as number) + 0x6d2b79f5) | 0;
    memory[0] = state;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

export const pick = <T>(list: readonly T[], part: number): T =>
  list[Math.min(list.length - 1, Math.floor(part * list.length))] as T;

// ---------------------------------------------------------------- whole sounds

/** Replaces every sample by what `change` makes of it. */
export function shape(sound: Sound, change: (value: number, i: number) => number): Sound {
  for (let i = 0; i < sound.length; i++) sound[i] = change(sound[i] as number, i);
  return sound;
}

/** Adds one sound to another, starting `at` a sample. What would stand past the end is left out. */
export function mix(into: Sound, sound: Sound, at: number, level = 1): void {
  const end = Math.min(sound.length, into.length - at);
  for (let i = Math.max(0, -at); i < end; i++) into[at + i] = (into[at + i] as number) + (sound[i] as number) * level;
}

/** Lays what stands past `length` over the beginning, so that a loop carries its own echo. */
export function fold(sound: Sound, length: number): Sound {
  const loop = sound.subarray(0, length);
  for (let at = length; at < sound.length; at += length) mix(loop, sound.subarray(at, at + length), 0);
  return loop;
}

/** Changes a loop by a filter that has heard its end already when it begins. */
export function shapeLoop(loop: Sound, filter: (value: number, i: number) => number, before = 0.1): Sound {
  for (let i = Math.max(0, loop.length - count(before)); i < loop.length; i++) filter(loop[i] as number, i);
  return shape(loop, filter);
}

export function peak(sound: Sound): number {
  let most = 0;
  for (let i = 0; i < sound.length; i++) most = Math.max(most, Math.abs(sound[i] as number));
  return most;
}

/** Makes the loudest sample as loud as `level`. */
export function level(sound: Sound, loudest: number): Sound {
  const factor = loudest / (peak(sound) || 1);
  return shape(sound, (value) => value * factor);
}

// ---------------------------------------------------------------- filters

// What a filter remembers stands in an object: a number that a function merely encloses is slow to change.

/** Far below hearing. Without it, filters that fade in silence reach numbers processors are very slow with. */
const HUM = 1e-20;

export function lowpass(frequency: number): Filter {
  const share = 1 - Math.exp((-2 * Math.PI * frequency) / RATE);
  const memory = { now: HUM };
  return (value) => {
    memory.now += (value - memory.now) * share + HUM;
    return memory.now;
  };
}

export function highpass(frequency: number): Filter {
  const low = lowpass(frequency);
  return (value) => value - low(value);
}

const SILENT = 1e-7;

/** Adds to `into` how a thing of one pitch rings along with `sound`; `width` is the breadth of its band in hertz. */
export function ringAlong(
  into: Sound,
  sound: Sound,
  frequency: number,
  width: number,
  loudness: number,
  lead = 0,
): void {
  const radius = Math.exp((-Math.PI * width) / RATE);
  const turn = 2 * radius * Math.cos((2 * Math.PI * frequency) / RATE);
  const gain = (loudness * (1 - radius * radius)) / 2;
  const loss = radius * radius;
  let [in1, in2, out1, out2] = [0, 0, 0, 0];
  for (let i = -Math.min(lead, sound.length); i < sound.length; i++) {
    const value = sound[i < 0 ? i + sound.length : i] as number;
    if (value === 0 && Math.abs(out1) + Math.abs(out2) + Math.abs(in2) < SILENT) {
      out1 = out2 = in1 = in2 = 0;
      continue;
    }
    const out = gain * (value - in2) + turn * out1 - loss * out2;
    in2 = in1;
    in1 = value;
    out2 = out1;
    out1 = out;
    if (i >= 0) into[i] = (into[i] as number) + out;
  }
}

/** A band that can move while it sounds; a higher `sharpness` makes it narrower. */
export function movingBand(sharpness: number): (value: number, frequency: number) => number {
  const damping = 1 / sharpness;
  const memory = { band: HUM, low: HUM, g: HUM, frequency: HUM };
  return (value, frequency) => {
    if (frequency !== memory.frequency) {
      memory.frequency = frequency;
      memory.g = Math.tan((Math.PI * Math.min(frequency, RATE * 0.45)) / RATE);
    }
    const { band, low, g } = memory;
    const high = (value - (damping + g) * band - low) / (1 + g * (damping + g));
    const middle = g * high + band;
    memory.band = g * high + middle;
    memory.low = 2 * g * middle + low;
    return middle * damping;
  };
}

// ---------------------------------------------------------------- things that ring

/** One tone of a struck thing; `seconds` is the time in which it fades by 60 dB. */
export type Tone = readonly [frequency: number, level: number, seconds: number];

/** Adds fading tones. With `bloom` they swell for that many seconds first, as in a gong. */
export function ring(tones: readonly Tone[], seconds: number, bloom = 0): Sound {
  const sound = silence(seconds);
  for (const [frequency, loudness, fade] of tones) {
    if (frequency > RATE * 0.45) continue;
    addTone(sound, frequency, loudness, fade);
    if (bloom > 0) addTone(sound, frequency, -loudness, Math.min(fade * 0.5, bloom * 3));
  }
  return sound;
}

function addTone(sound: Sound, frequency: number, loudness: number, fade: number): void {
  const radius = 10 ** (-3 / (fade * RATE));
  const step = (2 * Math.PI * frequency) / RATE;
  const turn = 2 * radius * Math.cos(step);
  const loss = radius * radius;
  const end = Math.min(sound.length, count(fade * 1.4));
  let before = 0;
  let now = loudness * Math.sin(step) * radius;
  for (let i = 1; i < end; i++) {
    sound[i] = (sound[i] as number) + now;
    const next = turn * now - loss * before;
    before = now;
    now = next;
  }
}

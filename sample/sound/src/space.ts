/** The room a sound stands in, its loudness, and the last touch before it is heard. */

import { count, type Filter, peak, RATE, type Sound, shape } from './signal';

export interface Room {
  /** 1 is a hall with a high roof. */
  size: number;
  /** Seconds until the echo has faded by 60 dB. */
  seconds: number;
  /** How much of the high tones each wall takes, 0 to 1. */
  softness: number;
}

export const HALL: Room = { size: 1, seconds: 2.3, softness: 0.2 };
export const COURT: Room = { size: 0.75, seconds: 1.5, softness: 0.26 };
export const CHAMBER: Room = { size: 0.42, seconds: 0.7, softness: 0.3 };

const WALLS = [0.0297, 0.0371, 0.0411, 0.0437, 0.0531, 0.0613, 0.0679, 0.0739] as const;
const SCATTER = [0.0048, 0.0036, 0.0127, 0.0093] as const;

/** Spreads a stroke into a little cloud, so that the walls do not throw it back as single clicks. */
function scatter(length: number): Filter {
  const line = new Float32Array(length);
  let at = 0;
  return (value) => {
    const before = line[at] as number;
    const now = value + before * 0.62;
    line[at] = now;
    at = at + 1 === line.length ? 0 : at + 1;
    return before - now * 0.62;
  };
}

/**
 * Adds the echo of `sent` to both sides: eight lines of different length that feed each other.
 * Walls swallow the highest tones, so the echo needs only every second sample. A loop is led in by its own end.
 */
export function addRoom(room: Room, sent: Sound, left: Sound, right: Sound, loops: boolean): void {
  const rate = RATE / 2;
  const [first, second, third, fourth] = SCATTER.map((seconds) =>
    scatter(Math.round(seconds * (0.5 + room.size / 2) * rate)),
  ) as [Filter, Filter, Filter, Filter];
  const lengths = new Int32Array(WALLS.map((seconds) => Math.round(seconds * room.size * rate)));
  const starts = lengths.map((_, k) => lengths.subarray(0, k).reduce((sum, length) => sum + length, 0));
  const ends = starts.map((start, k) => start + (lengths[k] as number));
  const lines = new Float32Array(ends[7] as number);
  const gains = Float32Array.from(lengths, (length) => 10 ** ((-3 * length) / (room.seconds * rate)));
  const places = starts.slice();
  const soft = new Float32Array(8);
  const heard = new Float32Array(8);
  const lead = loops ? Math.min(sent.length, count(room.seconds * 1.2)) & ~1 : 0;
  let [lastNear, lastFar] = [0, 0];

  for (let i = -lead; i < sent.length; i += 2) {
    const from = i < 0 ? i + sent.length : i;
    const value = fourth(third(second(first(((sent[from] as number) + (sent[from + 1] ?? 0)) / 2))));
    let sum = 0;
    for (let k = 0; k < 8; k++) {
      const out = lines[places[k] as number] as number;
      const dull = out + ((soft[k] as number) - out) * room.softness;
      soft[k] = dull;
      const kept = dull * (gains[k] as number);
      heard[k] = kept;
      sum += kept;
    }
    const shared = value - sum / 4;
    let near = 0;
    let far = 0;
    for (let k = 0; k < 8; k++) {
      const kept = heard[k] as number;
      const at = places[k] as number;
      lines[at] = shared + kept;
      places[k] = at + 1 === (ends[k] as number) ? (starts[k] as number) : at + 1;
      const signed = (k & 2) === 0 ? kept * 0.35 : kept * -0.35;
      if ((k & 1) === 0) near += signed;
      else far += signed;
    }
    if (i >= 0) {
      left[i] = (left[i] as number) + (lastNear + near) / 2;
      right[i] = (right[i] as number) + (lastFar + far) / 2;
      if (i + 1 < sent.length) {
        left[i + 1] = (left[i + 1] as number) + near;
        right[i + 1] = (right[i + 1] as number) + far;
      }
    }
    lastNear = near;
    lastFar = far;
  }
}

// ---------------------------------------------------------------- loudness

/** Weighs a sound as the ear does, with a little more treble and little bass, and adds its power block by block. */
function addPower(power: Float64Array, block: number, sound: Sound): void {
  let [a1, a2, b1, b2] = [0, 0, 0, 0];
  for (let i = 0; i < sound.length; i++) {
    const value = sound[i] as number;
    const shelf = 1.530841 * value + a1;
    a1 = -2.65098 * value + 1.663655 * shelf + a2;
    a2 = 1.169079 * value - 0.712595 * shelf;
    const out = shelf + b1;
    b1 = -2 * shelf + 1.98917 * out + b2;
    b2 = shelf - 0.989199 * out;
    const at = Math.floor(i / block);
    power[at] = (power[at] as number) + (out * out) / block;
  }
}

/** Loudness in LUFS: what the ear makes of the parts that are not silent. */
export function loudness(channels: readonly Sound[]): number {
  const block = count(0.1);
  const length = channels[0]?.length ?? 0;
  const power = new Float64Array(Math.max(1, Math.ceil(length / block)));
  for (const channel of channels) addPower(power, block, channel);
  const mono = channels.length === 1 ? 2 : 1;
  const mean = (list: Float64Array) => (list.reduce((sum, value) => sum + value, 0) / (list.length || 1)) * mono;
  const audible = power.filter((value) => value * mono > 1e-7);
  const heard = audible.filter((value) => value * mono > mean(audible) * 0.1);
  return -0.691 + 10 * Math.log10(mean(heard) + 1e-12);
}

// ---------------------------------------------------------------- limiter

const WINDOW = 64;
const REACH = 10;

/** Turns down only around the moments that are too loud, the same on all channels and across the seam of a loop. */
export function limit(channels: readonly Sound[], ceiling: number): void {
  const length = channels[0]?.length ?? 0;
  if (!channels.some((channel) => peak(channel) > ceiling)) return;
  const windows = Math.ceil(length / WINDOW);
  const wanted = new Float32Array(windows).fill(1);
  for (const channel of channels) {
    for (let i = 0; i < length; i++) {
      const window = Math.floor(i / WINDOW);
      const size = Math.abs(channel[i] as number);
      if (size * (wanted[window] as number) > ceiling) wanted[window] = ceiling / size;
    }
  }
  const at = (list: Float32Array, i: number) => list[(i + windows) % windows] as number;
  const lowest = wanted.map((_, i) => {
    let least = 1;
    for (let k = i - REACH - 1; k <= i + REACH + 1; k++) least = Math.min(least, at(wanted, k));
    return least;
  });
  const gains = lowest.map((_, i) => {
    let sum = 0;
    for (let k = i - REACH; k <= i + REACH; k++) sum += at(lowest, k);
    return sum / (2 * REACH + 1);
  });
  for (const channel of channels) {
    shape(channel, (value, i) => {
      const place = i / WINDOW - 0.5;
      const whole = Math.floor(place);
      const from = at(gains, whole);
      return value * (from + (at(gains, whole + 1) - from) * (place - whole));
    });
  }
}

/** Wind, water, birds and fire: sounds without a beat, as long as they are asked for. */

import {
  type Chance,
  chance,
  count,
  highpass,
  lowpass,
  mix,
  movingBand,
  pick,
  RATE,
  type Sound,
  shape,
  silence,
} from './signal';

/**
 * Rises from 0 to 1 and back along half a sine. Times outside the length are held at its ends,
 * where the value is practically 0.
 */
const swellOf = (time: number, length: number) => Math.sin(Math.PI * Math.min(1, Math.max(0, time / length)));

/** Slow chance: wanders between 0 and 1, about `changes` times a second. */
function wandering(next: Chance, changes: number): () => number {
  // The first place is drawn too, so that two wanderers do not turn at the same moment.
  const way = { from: next(), to: next(), place: next() };
  return () => {
    way.place += changes / RATE;
    if (way.place >= 1) {
      way.from = way.to;
      way.to = next();
      // Keeps the remainder instead of going back to 0, so the pace does not drift.
      way.place -= 1;
    }
    // The curve is flat at both ends of each way, so a new goal makes no corner.
    return way.from + (way.to - way.from) * way.place * way.place * (3 - 2 * way.place);
  };
}

function wind(seconds: number, next: Chance): Sound {
  const gust = wandering(next, 0.35);
  const turn = wandering(next, 0.8);
  const band = movingBand(1.6);
  const dull = lowpass(900);
  return shape(silence(seconds), () => {
    // Read once for each sample, as every call moves the gust on. One force drives both pitch and
    // loudness: with force and turn at 0.5 the band sits at 485 Hz and the level factor is 1.
    const force = gust();
    return dull(band(next() * 2 - 1, 180 + 520 * force + 90 * turn())) * (0.25 + 0.75 * force) * 1.6;
  });
}

/** A drop closes a bubble, and the bubble sings upwards for a moment. */
export function drop(frequency: number, next: Chance): Sound {
  const seconds = 0.03 + 9 / frequency + next() * 0.03;
  const rise = 0.25 + next() * 0.6;
  return shape(silence(seconds), (_, i) => {
    const part = i / RATE / seconds;
    // This is the phase, not the pitch. The third makes its slope come out as frequency * (1 +
    // rise * part²), so the pitch ends higher by 25 to 85 percent.
    const turn = (frequency * (1 + (rise * part * part) / 3) * i) / RATE;
    // The first 40 samples fade in and the last factor falls to 0, so neither end clicks.
    return Math.sin(2 * Math.PI * turn) * Math.exp(-5 * part) * Math.min(1, i / 40) * (1 - part);
  });
}

function scatterDrops(
  sound: Sound,
  perSecond: number,
  from: number,
  to: number,
  loudness: number,
  next: Chance,
): Sound {
  // Drops are added to the given sound itself. Pitches are drawn evenly by ratio: between 420 and
  // 1900 Hz the middle draw gives 893 Hz, not 1160.
  const drops = (sound.length / RATE) * perSecond;
  for (let i = 0; i < drops; i++)
    mix(
      sound,
      drop(from * (to / from) ** next(), next),
      Math.floor(next() * sound.length),
      loudness * (0.3 + 0.7 * next()),
    );
  return sound;
}

function water(seconds: number, next: Chance): Sound {
  const flow = wandering(next, 0.7);
  // Filters are made once, outside the step for each sample, because they carry their state from
  // one sample to the next.
  const low = lowpass(1600);
  const lower = lowpass(2600);
  const high = highpass(350);
  const sound = shape(silence(seconds), () => high(lower(low(next() * 2 - 1))) * (0.12 + 0.1 * flow()));
  return scatterDrops(sound, 14, 420, 1900, 0.12, next);
}

/** One bird's call: a few whistled curves. */
export function birdCall(next: Chance): Sound {
  const base = 2300 + next() * 1500;
  const curve = pick(
    [
      [1, 1.18, 1.04],
      [1.2, 1, 1.1],
      [1, 1.06, 0.92],
      [0.95, 1.25, 1.2],
    ] as const,
    next(),
  );
  const notes = 2 + Math.floor(next() * 4);
  const seconds = 0.07 + next() * 0.08;
  // Notes start 1.5 lengths apart, so 1.6 lengths for each leaves room for the last one to end.
  const sound = silence(notes * seconds * 1.6 + 0.05);
  for (let n = 0; n < notes; n++) {
    const pitch = base * (1 - n * 0.025);
    const wave = { turn: 0.1 };
    const note = shape(silence(seconds), (_, i) => {
      const part = i / RATE / seconds;
      const bend =
        part < 0.5 ? curve[0] + (curve[1] - curve[0]) * part * 2 : curve[1] + (curve[2] - curve[1]) * (part * 2 - 1);
      // The phase is summed step by step, so the tone stays unbroken while the pitch bends. A base
      // of 2800 Hz on the first curve goes to 3304 and then 2912 Hz.
      wave.turn += (pitch * bend) / RATE;
      return Math.sin(2 * Math.PI * wave.turn) * swellOf(part, 1) ** 1.5;
    });
    mix(sound, note, count(n * seconds * 1.5), 0.8 - n * 0.08);
  }
  return sound;
}

function birds(seconds: number, next: Chance): Sound {
  const sound = silence(seconds);
  const far = lowpass(3800);
  // A call lasts at most 1.25 s, so one that begins just before this limit still fits. A stretch
  // of two seconds or less has no birds.
  for (let at = next() * 3; at < seconds - 2; at += 2.5 + next() * 6) {
    const call = birdCall(next);
    const distance = 0.25 + next() * 0.75;
    mix(sound, call, count(at), 0.16 * distance);
    if (next() < 0.5) mix(sound, call, count(at + 0.7 + next() * 0.5), 0.12 * distance);
  }
  return shape(sound, far);
}

function crickets(seconds: number, next: Chance): Sound {
  const sound = silence(seconds);
  for (const [pitch, pause, loudness] of [
    [3900, 1.1, 0.05],
    [4350, 1.7, 0.032],
  ] as const) {
    // The shortest pause, 0.88 s, is longer than a chirp of 0.42 s, so chirps of one pitch never
    // overlap. Each holds about eight pulses.
    for (let at = next(); at < seconds - 1; at += pause * (0.8 + next() * 0.7)) {
      const start = count(at);
      const end = Math.min(sound.length, start + count(0.42));
      for (let i = start; i < end; i++) {
        const time = (i - start) / RATE;
        const pulse = Math.max(0, Math.sin(2 * Math.PI * 19 * time)) ** 2 * swellOf(time, 0.42);
        sound[i] = (sound[i] as number) + Math.sin(2 * Math.PI * pitch * time) * pulse * loudness;
      }
    }
  }
  return sound;
}

function fire(seconds: number, next: Chance): Sound {
  const flame = wandering(next, 5);
  const roar = lowpass(240);
  const sound = shape(silence(seconds), () => roar(next() * 2 - 1) * (0.5 + flame()) * 1.1);
  const cracks = seconds * 13;
  for (let i = 0; i < cracks; i++) {
    const at = Math.floor(next() * sound.length);
    // The cube makes most cracks small: a draw of 0.5 gives 0.125, a crack of 6.5 ms at level
    // 0.34.
    const size = next() ** 3;
    const band = movingBand(1.2);
    const pitch = 900 + next() * 2600;
    mix(
      sound,
      shape(silence(0.004 + 0.02 * size), (_, k) => band(next() * 2 - 1, pitch) * Math.exp(-k / 160)),
      at,
      0.25 + 0.7 * size,
    );
  }
  return sound;
}

function rain(seconds: number, next: Chance): Sound {
  const low = lowpass(5200);
  const high = highpass(900);
  const sound = shape(silence(seconds), () => high(low(next() * 2 - 1)) * 0.14);
  return scatterDrops(sound, 26, 900, 3200, 0.07, next);
}

const KINDS = { wind, water, birds, crickets, fire, rain } as const;

export type NatureName = keyof typeof KINDS;

/**
 * Each call starts its own chance from the seed, so the same name, length and seed give the same
 * sound again.
 */
export const nature = (name: NatureName, seconds: number, seed: number): Sound => KINDS[name](seconds, chance(seed));

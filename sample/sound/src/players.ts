/** The players: each turns its notes into one track, in the manner of its instrument. */

import type { Note, PlayerName } from './score';
import { chance, count, lowpass, mix, ringAlong, type Sound, shapeLoop } from './signal';
import { type Bend, LUTE, pluck, SILK, type StringKind, ZITHER } from './strings';
import { STRUCK, strike } from './struck';
import { bows, FIDDLE, FLUTE, PIPE, reed, type Sung, sing, type Voice } from './winds';

/** A note in seconds. */
export interface Played extends Note {
  start: number;
  seconds: number;
}

export type Play = (notes: readonly Played[], track: Sound) => void;

/** Where a player sits and how it is heard there. */
export interface Seat {
  level: number;
  /** From -1 on the left to 1 on the right. */
  side: number;
  /** How much of it the room gives back. */
  echo: number;
}

export interface Player extends Seat {
  play: Play;
  body?: Body;
}

export const hertz = (key: number) => 440 * 2 ** ((key - 69) / 12);

// ---------------------------------------------------------------- plucked

/** The left hand: it presses a long tone into a slow swing, or draws one pitch up into the next. */
function leftHand(note: Played): [name: string, bend?: Bend] {
  if (note.from !== undefined && !note.grace) {
    const interval = 2 ** ((note.from - note.key) / 12);
    return [`slide${note.from - note.key}`, (time) => interval + (1 - interval) * rise((time - 0.07) / 0.13)];
  }
  if (note.seconds < 1.1) return ['plain'];
  return [
    'press',
    (time) =>
      1 +
      0.0045 * rise((time - 0.35) / 0.5) * Math.max(0, 1 - time / 2.6) * Math.sin(2 * Math.PI * 4.9 * (time - 0.35)),
  ];
}

const rise = (part: number) => (part <= 0 ? 0 : part >= 1 ? 1 : part * part * (3 - 2 * part));

/** Notes shorter than this many seconds are damped soon, or a fast run would blur. */
const QUICK = 0.4;
/** Seconds between two strokes of a roll. */
const ROLL = 0.082;

function plucked(kind: StringKind, seconds: number, rolls: boolean): Play {
  return (notes, track) => {
    const strings = new Map<string, Sound>();
    /** The same string sounds alike each time; two versions keep it from sounding the very same. */
    const string = (note: Played, strength: number, version: number) => {
      const firmness = Math.ceil(strength * 4) / 4;
      const [name, bend] = leftHand(note);
      const ringing = note.seconds < QUICK ? seconds * 0.4 : seconds;
      const id = `${note.key} ${firmness} ${name} ${ringing} ${version % 2}`;
      let sound = strings.get(id);
      if (!sound) {
        sound = pluck(kind, hertz(note.key), firmness, ringing, note.key * 7 + (version % 2), bend);
        strings.set(id, sound);
      }
      return [sound, strength / firmness] as const;
    };
    notes.forEach((note, index) => {
      const add = (at: number, strength: number, version: number) => {
        const [sound, level] = string(note, strength, version);
        mix(track, sound, count(at), level);
      };
      if (note.grace && note.from !== undefined) {
        const [sound] = string({ ...note, key: note.from, seconds: 0, from: undefined }, note.strength * 0.6, index);
        mix(track, sound.subarray(0, count(0.09)), count(note.start - 0.07), 0.5);
      }
      add(note.start, note.strength, index);
      if (!rolls || note.seconds < 0.75) return;
      // Five fingers roll over the string, never quite evenly.
      const next = chance(note.key);
      const strokes = Math.floor((note.seconds - 0.1) / ROLL);
      for (let i = 1; i < strokes; i++) {
        const part = i / strokes;
        add(
          note.start + (i + (next() - 0.5) * 0.18) * ROLL,
          note.strength * (0.42 + 0.3 * Math.sin(Math.PI * part)),
          index + i,
        );
      }
    });
  };
}

// ---------------------------------------------------------------- sung and held

/** After a tone longer than this a player takes a breath, both in seconds. */
const LONG = 1.4;
const BREATH = 0.16;

function sung(voice: Voice): Play {
  return (notes, track) => {
    let phrase: Played[] = [];
    const finish = () => {
      const first = phrase[0];
      if (!first) return;
      const notesOf = phrase.map(
        (note): Sung => ({
          at: note.start - first.start,
          length: note.seconds > LONG ? note.seconds - BREATH : note.seconds,
          frequency: hertz(note.key),
          strength: note.strength,
          ...(note.from === undefined ? {} : { from: hertz(note.from), grace: note.grace ?? false }),
        }),
      );
      // A breath begins before it is heard.
      mix(track, sing(voice, notesOf, first.key + phrase.length), count(Math.max(0, first.start - voice.attack * 0.6)));
      phrase = [];
    };
    for (const note of notes) {
      const before = phrase[phrase.length - 1];
      if (before && note.start > before.start + before.seconds + 0.05) finish();
      phrase.push(note);
      if (note.seconds > LONG) finish();
    }
    finish();
  };
}

function held(
  tone: (frequency: number, seconds: number, strength: number, seed: number) => Sound,
  release: number,
): Play {
  return (notes, track) => {
    const tones = new Map<string, Sound>();
    for (const note of notes) {
      const id = `${note.key} ${note.seconds.toFixed(2)} ${note.strength.toFixed(1)}`;
      const sound = tones.get(id) ?? tone(hertz(note.key), note.seconds + release, note.strength, note.key);
      tones.set(id, sound);
      mix(track, sound, count(note.start));
    }
  };
}

const tuned = (thing: typeof STRUCK.chime | typeof STRUCK.bell) =>
  held((frequency, _seconds, strength, seed) => strike(thing, strength, frequency, seed), 0);

// ---------------------------------------------------------------- bodies

type Wood = readonly [frequency: number, width: number, level: number];

/** The wood and skin around a string, or the wall of a pipe. */
export interface Body {
  /** How much comes straight from the string. */
  straight: number;
  wood: readonly Wood[];
  /** Above this pitch it grows quiet. */
  softest: number;
}

const body = (straight: number, wood: readonly Wood[], softest: number): Body => ({ straight, wood, softest });

/** A body answers only to low tones, so one sample in four is enough for it. */
const SPARSE = 4;

/** Lets a whole track sound through a body. */
export function resound(track: Sound, { straight, wood, softest }: Body): Sound {
  const few = new Float32Array(Math.ceil(track.length / SPARSE) + 1);
  for (let i = 0; i < track.length; i++) {
    const at = i >> 2;
    few[at] = (few[at] as number) + (track[i] as number) / SPARSE;
  }
  const answer = new Float32Array(few.length);
  for (const [frequency, width, level] of wood)
    ringAlong(answer, few, frequency * SPARSE, width * SPARSE, level, few.length >> 3);
  const soft = lowpass(softest);
  return shapeLoop(track, (value, i) => {
    const at = i >> 2;
    const from = answer[at] as number;
    return soft(value * straight + from + ((answer[at + 1] as number) - from) * ((i & 3) / SPARSE));
  });
}

const LONG_BOARD: readonly Wood[] = [
  [118, 22, 0.9],
  [205, 28, 1],
  [318, 38, 0.8],
  [470, 60, 0.6],
  [720, 90, 0.4],
  [1150, 160, 0.3],
];
const PEAR: readonly Wood[] = [
  [235, 40, 0.8],
  [410, 55, 1],
  [640, 80, 0.9],
  [980, 130, 0.7],
  [1650, 260, 0.5],
];
const SNAKE_SKIN: readonly Wood[] = [
  [390, 90, 1.1],
  [760, 140, 1.3],
  [1250, 260, 0.9],
  [2500, 600, 0.9],
];

export const PLAYERS: Record<PlayerName, Player> = {
  zither: {
    play: plucked(ZITHER, 3, false),
    body: body(0.75, LONG_BOARD, 10000),
    level: 0.85,
    side: -0.25,
    echo: 0.32,
  },
  silk: { play: plucked(SILK, 3.6, false), body: body(0.5, LONG_BOARD, 6000), level: 0.62, side: -0.1, echo: 0.4 },
  lute: { play: plucked(LUTE, 1.3, true), body: body(0.5, PEAR, 8000), level: 0.9, side: 0.3, echo: 0.25 },
  flute: { play: sung(FLUTE), body: body(1, [], 7500), level: 0.36, side: 0.18, echo: 0.42 },
  pipe: { play: sung(PIPE), body: body(1, [], 5500), level: 0.42, side: 0.12, echo: 0.5 },
  fiddle: { play: sung(FIDDLE), body: body(0.45, SNAKE_SKIN, 7000), level: 0.45, side: -0.15, echo: 0.4 },
  reeds: { play: held(reed, 0.7), body: body(1, [], 3200), level: 0.2, side: 0.35, echo: 0.5 },
  bows: { play: held(bows, 0.4), level: 0.24, side: -0.35, echo: 0.35 },
  lowBows: {
    play: held((frequency, seconds, strength, seed) => bows(frequency, seconds, strength, seed, 0.03), 0.06),
    level: 0.34,
    side: -0.2,
    echo: 0.2,
  },
  chimes: { play: tuned(STRUCK.chime), level: 0.7, side: 0.4, echo: 0.5 },
  bells: { play: tuned(STRUCK.bell), level: 0.7, side: -0.4, echo: 0.45 },
};

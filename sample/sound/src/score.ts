/**
 * Music is written in numbers: 1 2 3 5 6 are the steps of the scale, ' and , an octave up and down, 0 is a rest.
 * A blank separates beats, | separates bars. What stands together shares its beat equally; - holds the note on.
 * Signs before a number: / slides up to it, ^ touches the step above first.
 */

import type { NatureName } from './nature';
import type { Room } from './space';
import type { StruckName } from './struck';

export type PlayerName =
  'zither' | 'silk' | 'lute' | 'flute' | 'pipe' | 'fiddle' | 'reeds' | 'bows' | 'lowBows' | 'chimes' | 'bells';

interface Touch {
  /** Octaves above the written place. */
  octave?: number;
  /** Loudness; 1 is as written. */
  level?: number;
}

export type Part = Touch &
  (
    | { by: PlayerName; tune: string }
    /** One bar or several: each sign is an equal share of the bar and names a tone of the bar's chord; '.' rests. */
    | { by: PlayerName; figure: string }
    /** Tones of the chord that sound through the bar. */
    | { by: PlayerName; hold: string }
    /** Strokes on a drum, as in a figure: X strong, x middling, o soft. */
    | { by: StruckName; beat: string }
  );

export interface Section {
  /** The root of the chord of each bar; their number is the length of the section. */
  roots: string;
  parts: readonly Part[];
}

export interface Piece {
  title: string;
  /** The pitch of 1 as a key of the piano: 60 is the middle C. */
  key: number;
  /** Beats in a minute, and in a bar. */
  tempo: number;
  beats: number;
  /** How much the tempo breathes with each phrase; 0 is strict. */
  sway: number;
  room: Room;
  /** Plays to its end and does not come back. */
  once?: boolean;
  /** What is heard around the players. */
  around?: Partial<Record<NatureName, number>>;
  form: readonly Section[];
}

export interface Note {
  /** Beats from the beginning of the piece. */
  at: number;
  length: number;
  /** Key of the piano. */
  key: number;
  strength: number;
  /** The neighbour this note is reached from. */
  from?: number;
  grace?: boolean;
}

const STEPS = [0, 0, 2, 4, 5, 7, 9, 11] as const;
const BELOW = [0, -3, -2, -2, -3, -3, -2, -2] as const;
const ABOVE = [0, 2, 2, 3, 3, 2, 3, 3] as const;

const stepKey = (step: string, octave: string) =>
  (STEPS[Number(step)] as number) + 12 * [...octave].reduce((sum, sign) => sum + (sign === "'" ? 1 : -1), 0);

export function readTune(tune: string, beats: number): Note[] {
  const notes: Note[] = [];
  let holding: Note | undefined;
  tune
    .trim()
    .split('|')
    .forEach((bar, barIndex) => {
      const words = bar.trim().split(/\s+/);
      if (words.length !== beats)
        throw new Error(`Bar ${barIndex + 1} has ${words.length} beats instead of ${beats}: ${bar}`);
      words.forEach((word, beat) => {
        const signs = word.match(/-|[/^]?[0-7][',]*/g) ?? [];
        signs.forEach((sign, index) => {
          const at = barIndex * beats + beat + index / signs.length;
          if (sign === '-') {
            if (holding) holding.length += 1 / signs.length;
            return;
          }
          const [, mark, step, octave] = /([/^]?)(\d)(.*)/.exec(sign) as unknown as [string, string, string, string];
          holding = undefined;
          if (step === '0') return;
          const key = stepKey(step, octave);
          holding = { at, length: 1 / signs.length, key, strength: accent(at, beats) };
          if (mark) {
            holding.from = key + ((mark === '/' ? BELOW : ABOVE)[Number(step)] as number);
            holding.grace = mark === '^';
          }
          notes.push(holding);
        });
      });
    });
  return notes;
}

/** First beats weigh most, then the middle of the bar, then the other beats. */
function accent(at: number, beats: number): number {
  const place = at % beats;
  if (place === 0) return 0.8;
  if (place === beats / 2) return 0.72;
  return Number.isInteger(place) ? 0.66 : 0.58;
}

/** Tones over each root, in steps of the scale: root, fifth, octave and the colours above. None rubs against another. */
const CHORDS: Record<string, readonly string[]> = {
  1: ['1,', '5,', '1', '2', '3', '5', "1'", "3'"],
  2: ['2,', '6,', '2', '3', '5', '6', "2'", "5'"],
  3: ['3,', '6,', '1', '3', '5', '6', "1'", "3'"],
  4: ['4,', '1', '2', '5', '6', "1'", "2'", "5'"],
  5: ['5,,', '2,', '5,', '6,', '2', '5', '6', "2'"],
  6: ['6,,', '3,', '6,', '1', '3', '6', "1'", "3'"],
};

function chordKey(root: string, index: string): number {
  const tone = CHORDS[root]?.[Number(index)];
  if (!tone) throw new Error(`No tone ${index} over ${root}`);
  return stepKey(tone.charAt(0), tone.slice(1));
}

export const readRoots = (roots: string) => roots.replace(/\|/g, ' ').trim().split(/\s+/);

const bars = (pattern: string) => pattern.split('|').map((bar) => bar.replace(/\s/g, ''));

/** Each tone lasts until the next one of its figure. */
export function readFigure(figure: string, roots: readonly string[], beats: number): Note[] {
  const patterns = bars(figure);
  return roots.flatMap((root, bar) => {
    const signs = [...(patterns[bar % patterns.length] as string)];
    return signs.flatMap((sign, i) => {
      if (sign === '.') return [];
      const at = bar * beats + (i * beats) / signs.length;
      const until = signs.findIndex((other, k) => k > i && other !== '.');
      const length = (((until < 0 ? signs.length : until) - i) * beats) / signs.length;
      return [{ at, length, key: chordKey(root, sign), strength: accent(at, beats) * 0.85 }];
    });
  });
}

export function readHold(hold: string, roots: readonly string[], beats: number): Note[] {
  return roots.flatMap((root, bar) => {
    if (bar > 0 && roots[bar - 1] === root) return [];
    let length = 1;
    while (roots[bar + length] === root) length++;
    return [...hold].map((index) => ({
      at: bar * beats,
      length: length * beats,
      key: chordKey(root, index),
      strength: 0.6,
    }));
  });
}

const STROKES: Record<string, number> = { X: 1, x: 0.72, o: 0.45 };

export function readBeat(beat: string, length: number, beats: number): Note[] {
  const patterns = bars(beat);
  return Array.from({ length }, (_, bar) => {
    const signs = [...(patterns[bar % patterns.length] as string)];
    return signs.flatMap((sign, i) => {
      const strength = STROKES[sign];
      return strength
        ? [{ at: bar * beats + (i * beats) / signs.length, length: beats / signs.length, key: 0, strength }]
        : [];
    });
  }).flat();
}

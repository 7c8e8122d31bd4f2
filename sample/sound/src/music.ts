/** Plays a written piece: reads the parts, gives each player its track, and puts them into one room. */

import { type NatureName, nature } from './nature';
import { PLAYERS, type Played, resound, type Seat } from './players';
import {
  type Note,
  type Part,
  type Piece,
  type PlayerName,
  readBeat,
  readFigure,
  readHold,
  readRoots,
  readTune,
} from './score';
import { chance, count, fold, hash, highpass, lowpass, mix, RATE, type Sound, shape, shapeLoop } from './signal';
import { addRoom, limit, loudness } from './space';
import { STRUCK, type StruckName, strike } from './struck';

/** Effects, which tell something, stand out from it. */
const LOUDNESS = -23;
const CEILING = 0.84;
const LAST_ECHO = 1.5;
const LONGEST_TONE = 6;

/** Seconds at which a beat falls. The tempo leans forward in the middle of four bars and rests at their end. */
export function clockOf(piece: Piece, beats: number): (beat: number) => number {
  const phrase = piece.beats * 4;
  // The second at which each beat begins. The loop stores one step more than the piece has beats,
  // so that the clock still finds a next entry when it is asked for the very end.
  const times = [0];
  for (let beat = 0; beat <= beats; beat++) {
    const place = beat % phrase;
    const rest = place === phrase - 1 ? 1.2 : 0;
    // A factor above 1 stretches the beat. At tempo 58, sway 0.05 and four beats a bar, a plain
    // beat lasts 1.034 s, the eighth of the phrase 0.984 s, and the last, with its rest, 1.147 s.
    const slower = 1 + piece.sway * (Math.cos((2 * Math.PI * (place + 0.5)) / phrase) + rest);
    times.push((times[beat] as number) + (60 / piece.tempo) * slower);
  }
  return (beat) => {
    // Time runs evenly between two stored beats. A beat past the end stays on the last stored step
    // and goes on at its pace.
    const whole = Math.min(times.length - 2, Math.floor(beat));
    const from = times[whole] as number;
    return from + ((times[whole + 1] as number) - from) * (beat - whole);
  };
}

function readPart(part: Part, roots: readonly string[], beats: number): Note[] {
  if ('tune' in part) {
    const notes = readTune(part.tune, beats);
    // A tune needs exactly one bar for each root, and a bar sign at its very end would count as
    // one more. The other kinds of part are not checked here.
    const bars = part.tune.split('|').length;
    if (bars !== roots.length) throw new Error(`A tune of ${bars} bars in a section of ${roots.length}: ${part.tune}`);
    return notes;
  }
  if ('figure' in part) return readFigure(part.figure, roots, beats);
  if ('hold' in part) return readHold(part.hold, roots, beats);
  return readBeat(part.beat, roots.length, beats);
}

/** All notes of a piece by who plays them, in beats. */
export function readPiece(piece: Piece): { notes: Map<string, Note[]>; beats: number } {
  const notes = new Map<string, Note[]>();
  let start = 0;
  for (const section of piece.form) {
    const roots = readRoots(section.roots);
    const length = roots.length * piece.beats;
    for (const part of section.parts) {
      const list = notes.get(part.by) ?? [];
      notes.set(part.by, list);
      const shift = 12 * (part.octave ?? 0) + piece.key;
      for (const note of readPart(part, roots, piece.beats)) {
        // Each phrase grows towards its middle.
        const arch = 0.92 + 0.16 * Math.sin((Math.PI * (note.at % (piece.beats * 4))) / (piece.beats * 4));
        // `from` moves with the key, and is left out where it was absent, since undefined plus a
        // number is NaN. Key 60 with octave 1 gives a shift of 72. A strength of 0.8 at level 0.9
        // in mid-phrase becomes 0.8 * 1.08 * 0.9 = 0.78.
        list.push({
          ...note,
          at: note.at + start,
          key: note.key + shift,
          ...(note.from === undefined ? {} : { from: note.from + shift }),
          strength: Math.min(1, note.strength * arch * (part.level ?? 1)),
        });
      }
    }
    start += length;
  }
  // Parts of one player share a list across sections and within one. Later steps go by place in
  // it: the chance offsets, and which of three strokes a drum takes.
  for (const list of notes.values()) list.sort((a, b) => a.at - b.at);
  return { notes, beats: start };
}

const isStruck = (name: string): name is StruckName => name in STRUCK;

function strikeAll(name: StruckName, notes: readonly Played[], track: Sound): void {
  const strokes = new Map<string, Sound>();
  notes.forEach((note, index) => {
    // Five firmnesses with three variants each keep a track to fifteen strokes at most. Firmness
    // is rounded up and the mix makes up the difference: 0.63 is struck at 0.8 and mixed at 0.79.
    const firmness = Math.ceil(note.strength * 5) / 5;
    const id = `${firmness} ${index % 3}`;
    const sound = strokes.get(id) ?? strike(STRUCK[name], firmness, undefined, index % 3);
    strokes.set(id, sound);
    mix(track, sound, count(note.start), note.strength / firmness);
  });
}

const DRUM_SEATS: Partial<Record<StruckName, Seat>> = {
  lowDrum: { side: 0, echo: 0.22, level: 0.66 },
  drum: { side: 0.12, echo: 0.22, level: 1.3 },
  handDrum: { side: -0.3, echo: 0.2, level: 1.2 },
  gong: { side: 0.2, echo: 0.35, level: 1 },
  smallGong: { side: 0.4, echo: 0.25, level: 1.1 },
  cymbals: { side: -0.4, echo: 0.25, level: 0.8 },
};
const OTHER_SEAT: Seat = { side: 0.25, echo: 0.3, level: 0.8 };

export interface Recording {
  channels: Sound[];
  loop: boolean;
}

/** `solo` lets only one player be heard, at its own loudness. */
export function playPiece(piece: Piece, solo?: string): Recording {
  const { notes, beats } = readPiece(piece);
  const clock = clockOf(piece, beats);
  const loops = !piece.once;
  const length = count(clock(beats) + (loops ? 0 : LAST_ECHO));
  const [left, right, sent] = [new Float32Array(length), new Float32Array(length), new Float32Array(length)];
  const place = (sound: Sound, { level, side, echo }: Seat) => {
    // Side runs from -1, left, to 1, right, at constant power; the middle gives each channel the
    // plain level. Side 0.4 at level 1.1 gives 0.71 left and 1.39 right. The room's share does not
    // depend on the side.
    const turn = ((side + 1) * Math.PI) / 4;
    const [toLeft, toRight, toRoom] = [
      level * Math.cos(turn) * Math.SQRT2,
      level * Math.sin(turn) * Math.SQRT2,
      level * echo,
    ];
    for (let i = 0; i < length; i++) {
      const value = sound[i] as number;
      if (value === 0) continue;
      left[i] = (left[i] as number) + value * toLeft;
      right[i] = (right[i] as number) + value * toRight;
      sent[i] = (sent[i] as number) + value * toRoom;
    }
  };

  for (const [name, list] of notes) {
    if (solo && solo !== name) continue;
    // The seed comes from title and player, so a player keeps the same small offsets alone or with
    // the others. A new title changes them.
    const next = chance(hash(piece.title + name));
    const played = list.map((note): Played => {
      const start = clock(note.at);
      // Nobody plays exactly on the beat, least of all in a free tempo.
      return {
        ...note,
        start: Math.max(0, start + (next() - 0.4) * (0.006 + 0.2 * piece.sway)),
        seconds: clock(note.at + note.length) - start,
      };
    });
    // The extra seconds take tones still ringing at the end. A loop folds them back into its
    // length; a piece played once is cut there, after its last echo.
    const track = new Float32Array(length + count(LONGEST_TONE));
    const player = isStruck(name) ? undefined : PLAYERS[name as PlayerName];
    if (player) player.play(played, track);
    else strikeAll(name as StruckName, played, track);
    const heard = loops ? fold(track, length) : track.subarray(0, length);
    place(player?.body ? resound(heard, player.body) : heard, player ?? DRUM_SEATS[name as StruckName] ?? OTHER_SEAT);
  }

  for (const [name, level] of Object.entries(piece.around ?? {})) {
    if (solo && solo !== name) continue;
    place(around(name as NatureName, length, hash(piece.title)), { level, side: 0, echo: 0.15 });
  }

  addRoom(piece.room, sent, left, right, loops);
  const channels = [left, right];
  for (const channel of channels) {
    // A little more air than the microphone caught.
    const dull = lowpass(4500);
    const clean = highpass(30);
    // Below the filter's edge both terms nearly cancel to the value itself; far above it, about
    // 1.8 times the value remains.
    shapeLoop(channel, (value) => clean(1.8 * value - 0.8 * dull(value)));
  }
  if (solo) return { channels, loop: loops };
  // Measured after room and filters, since both change the loudness. A mix at -29 is raised by 6
  // dB, about twice. The limit comes last because this gain can lift peaks over the ceiling.
  const gain = 10 ** ((LOUDNESS - loudness(channels)) / 20);
  for (const channel of channels) shape(channel, (value) => value * gain);
  limit(channels, CEILING);
  return { channels, loop: loops };
}

/** A stretch of nature whose end flows into its beginning. */
function around(name: NatureName, length: number, seed: number): Sound {
  const seam = count(2);
  const long = nature(name, (length + seam) / RATE, seed);
  const last = long.length - seam;
  // The two ends are unrelated noise, so they cross as sine and cosine, whose squares add up to 1;
  // straight fades would leave a dip in the loudness at the seam.
  shape(long, (value, i) => {
    if (i < seam) return value * Math.sin((Math.PI / 2) * (i / seam));
    if (i > last) return value * Math.cos((Math.PI / 2) * ((i - last) / seam));
    return value;
  });
  return fold(long, length);
}

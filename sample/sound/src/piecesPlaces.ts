/** Music of places: the gate, the town, the road, the inn, the lake. */

import type { Piece } from './score';
import { COURT, HALL } from './space';

// ---------------------------------------------------------------- 云山初见

const CLOUDS = "3 - 5 6 | 2' - 1'6 - | 5 - 35 2 | /3 - - - | 3 - 5 6 | /3' - 2'1' 6 | 5 - 61' 2' | 1' - - -";
/**
 * Eight bars against the eight roots '1 6 4 6 | 2 6 5 1'. It starts at 5', above the 3' that tops
 * CLOUDS, then sinks through both halves to a held low 1. The long notes in bars four and eight
 * leave the gaps that the pipe answers in login, so a change of rhythm there must be matched in
 * the pipe's tune.
 */
const CLOUDS_FAR =
  "/5' - 3'5' 2' | 3' - 1'2' 6 | ^1' - 61' 5 | 6 - - 0 | /2' - 3'2' 1' | 6 - 56 3 | 5 - 2 35 | 1 - - -";
/**
 * Repeats the last four bars of CLOUDS note for note, and the roots under it, '1 6 5 1', are the
 * ones that carry those bars in the full tune. A change to the second half of CLOUDS has to be
 * copied here, or the return no longer matches what was heard before.
 */
const CLOUDS_HOME = "3 - 5 6 | /3' - 2'1' 6 | 5 - 61' 2' | 1' - - -";

/**
 * Sections run 2, 8, 8 and 4 bars, with one root to a bar, and each written tune has as many bars
 * as its section has roots. Inside a tune the spaces part the four beats: "1,2,3,5,6,1235 6 1' -"
 * is four groups, the first packing nine notes into one beat. In the third section the pipe waits
 * until the fiddle holds its 6 in bar four, and its closing "35 6" climbs into the return of the
 * tune.
 */
const login: Piece = {
  title: '云山初见',
  key: 62,
  tempo: 66,
  beats: 4,
  sway: 0.045,
  room: HALL,
  around: { wind: 0.1, birds: 0.25 },
  form: [
    {
      roots: '1 6',
      parts: [
        { by: 'zither', tune: "1,2,3,5,6,1235 6 1' - | 3' 2' 6 -", level: 0.75 },
        { by: 'reeds', hold: '12' },
        { by: 'bells', tune: '1 - - - | 6, - - -', level: 0.6 },
        { by: 'gong', beat: 'o|.', level: 0.6 },
      ],
    },
    {
      roots: '1 2 5 6 | 1 6 5 1',
      parts: [
        { by: 'pipe', tune: CLOUDS },
        { by: 'silk', figure: '0.2.4.5.|0.2.5.4.' },
        { by: 'reeds', hold: '2', level: 0.7 },
        { by: 'bows', hold: '0', level: 0.6 },
      ],
    },
    {
      roots: '1 6 4 6 | 2 6 5 1',
      parts: [
        { by: 'fiddle', tune: CLOUDS_FAR, level: 0.85 },
        { by: 'zither', figure: '0.245.4.|0.2.5642', level: 0.85 },
        {
          by: 'pipe',
          tune: "0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 0 56 1' | 2' - - - | 0 0 0 0 | 0 0 0 0 | 0 0 35 6",
          level: 0.6,
        },
        { by: 'bows', hold: '02', level: 0.7 },
        { by: 'lowDrum', beat: 'o.......|........', level: 0.7 },
      ],
    },
    {
      roots: '1 6 5 1',
      parts: [
        { by: 'pipe', tune: CLOUDS_HOME },
        { by: 'zither', tune: CLOUDS_HOME, level: 0.6 },
        { by: 'silk', figure: '0.2.4.5.' },
        { by: 'reeds', hold: '12', level: 0.8 },
        { by: 'bows', hold: '0', level: 0.7 },
        { by: 'chimes', tune: "0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 5' 3' 1'", level: 0.5 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 烟雨长街

const STREET = "35 6 - 5 | 61' 5 3 - | 2 35 6 3 | 2 - - 0 | 35 6 - 1' | 2'1' 65 6 - | 5 3 25 32 | 1 - - 0";
/**
 * Answers STREET from higher up, with 6 in bar four and 1' at the end. The opening section of
 * cityArrival's last tune is not drawn from here: its first six bars are written out again there,
 * so an edit to those bars must be made in both places.
 */
const STREET_REPLY =
  "6 1' /2' 3'2' | 1' 6 5 - | 6 56 3 5 | /6 - - 0 | 1' 6 1'2' 3' | 2' 1'6 5 3 | 5 6 1' 62' | 1' - - 0";
/**
 * Carries STREET in three sections, one in cityArrival and two in city, so a change is heard in
 * both pieces. Bar four puts the tune's long 2 over root 5, a fifth above it, which leaves the
 * first half open; bar eight sets 1 over 1 and closes.
 */
const STREET_ROOTS = '1 6 2 5 | 1 4 5 1';
/**
 * Eight roots for the eight bars of STREET_REPLY. The reply in cityArrival has its own list, '6 4
 * 1 6 | 1 2 5', which stops one root sooner and does not follow a change made here.
 */
const REPLY_ROOTS = '6 4 1 6 | 1 2 5 1';

/**
 * The one piece marked `once`, and it is built to end open. Its last section has seven bars, not
 * eight: the flute follows STREET_REPLY for six, then holds 5 over root 5 where the reply would
 * run on to 1'. Key, tempo, beats and room equal those of city, which begins on root 1, so keep
 * the four in step if the one is to lead into the other.
 */
const cityArrival: Piece = {
  title: '入城',
  key: 65,
  tempo: 80,
  beats: 4,
  sway: 0.03,
  room: COURT,
  once: true,
  around: { birds: 0.3 },
  form: [
    {
      roots: '1 5',
      parts: [
        { by: 'zither', tune: "1,2,3,5,6,1235 61' 2' - | 5'3'2'1'6532 1 5, -", level: 0.85 },
        { by: 'reeds', hold: '12' },
        { by: 'smallGong', beat: 'o...|....', level: 0.6 },
        { by: 'lowDrum', beat: 'x...|x.oo', level: 0.7 },
      ],
    },
    {
      roots: STREET_ROOTS,
      parts: [
        { by: 'flute', tune: STREET, level: 0.85 },
        { by: 'zither', figure: '0.24.54.|0.2.4.2.' },
        { by: 'lute', figure: '..4...5.', level: 0.6 },
        { by: 'reeds', hold: '2', level: 0.7 },
        { by: 'lowDrum', beat: 'x.....o.', level: 0.6 },
        { by: 'block', beat: '..o...o.', level: 0.6 },
      ],
    },
    {
      roots: '6 4 1 6 | 1 2 5',
      parts: [
        {
          by: 'flute',
          tune: "6 1' /2' 3'2' | 1' 6 5 - | 6 56 3 5 | /6 - - 0 | 1' 6 1'2' 3' | 2' 1'6 5 3 | 5 - - -",
          level: 0.85,
        },
        { by: 'zither', figure: '0.24.54.|0.2.4.2.' },
        { by: 'bows', hold: '02', level: 0.6 },
        { by: 'lowDrum', beat: 'x.....o.', level: 0.6 },
        { by: 'block', beat: '..o...o.', level: 0.6 },
      ],
    },
  ],
};

/**
 * Zither, flute and lute carry the tune in turn, and whoever gives it up moves to a figure or to
 * short answers. In the last section the flute speaks where the lute holds or rests: 5'3' falls on
 * the held beat of bar two, "56 1'" on the end of bar four. Its final "35 6" equals the opening of
 * STREET, so the end also works as an upbeat to the start.
 */
const city: Piece = {
  title: '烟雨长街',
  key: 65,
  tempo: 80,
  beats: 4,
  sway: 0.025,
  room: COURT,
  around: { birds: 0.28, water: 0.12 },
  form: [
    {
      roots: STREET_ROOTS,
      parts: [
        { by: 'zither', tune: STREET },
        { by: 'silk', figure: '0.2.5.4.' },
        { by: 'reeds', hold: '2', level: 0.6 },
        { by: 'fish', beat: 'o.......|....o...', level: 0.6 },
      ],
    },
    {
      roots: REPLY_ROOTS,
      parts: [
        { by: 'flute', tune: STREET_REPLY, level: 0.8 },
        { by: 'zither', figure: '0.245.4.|0.2.5.42', level: 0.8 },
        { by: 'bows', hold: '02', level: 0.5 },
        { by: 'handDrum', beat: 'o..o..o.', level: 0.6 },
        { by: 'fish', beat: '....o...', level: 0.6 },
      ],
    },
    {
      roots: STREET_ROOTS,
      parts: [
        { by: 'lute', tune: STREET, level: 0.85 },
        {
          by: 'flute',
          tune: "0 0 0 0 | 0 0 0 5'3' | 2' - - 0 | 0 0 56 1' | 6 - - 0 | 0 0 0 0 | 2' - - 0 | 0 0 35 6",
          level: 0.6,
        },
        { by: 'zither', figure: '0.24.54.|0.2.4.2.', level: 0.75 },
        { by: 'reeds', hold: '12', level: 0.6 },
        { by: 'handDrum', beat: 'o..o..o.', level: 0.5 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 月下灯影

const LANTERNS = "6 - 3' 2' | 1'2' 6 - - | 5 - 6 1' | /3 - - - | 2 - 35 6 | 5 3 2 - | 3 - 56 1 | 6, - - -";
/**
 * Ends on 3 over root 6, a fifth above it, so the tune stays unsettled. The four bars that follow
 * in cityNight bring the line down to 6, and supply the close; used alone, this tune would hang.
 */
const LANTERNS_FAR = "/3' - 2'3' 5' | 2' - 1' 6 | ^1' 6 5 3 | 5 - - - | 6 - 1'6 5 | 3 5 2 - | 3 6, 1 2 | 3 - - -";

/**
 * Twenty bars in 8, 8 and 4, without a single `beat` part: the pulse comes from the silk and
 * zither figures alone. Apart from the 3' at the very start, the chimes sound where the tune holds
 * a long note, as in bars four and eight of the first section, so they must move along if LANTERNS
 * changes its rhythm.
 */
const cityNight: Piece = {
  title: '月下灯影',
  key: 64,
  tempo: 62,
  beats: 4,
  sway: 0.045,
  room: HALL,
  around: { crickets: 0.5, wind: 0.08 },
  form: [
    {
      roots: '6 6 4 6 | 2 5 1 6',
      parts: [
        { by: 'silk', tune: LANTERNS, level: 1 },
        { by: 'reeds', hold: '12', level: 0.6 },
        { by: 'zither', figure: '0...4...|0...5.4.', level: 0.6 },
        {
          by: 'chimes',
          tune: "3' - - - | 0 0 0 0 | 0 0 0 0 | 0 0 6' - | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 3' 6' -",
          level: 0.4,
        },
      ],
    },
    {
      roots: '6 2 1 5 | 4 5 6 6',
      parts: [
        { by: 'pipe', tune: LANTERNS_FAR, level: 0.9 },
        { by: 'silk', figure: '0.2.4.5.|0.2.5.4.' },
        { by: 'bows', hold: '0', level: 0.6 },
        { by: 'reeds', hold: '2', level: 0.5 },
      ],
    },
    {
      roots: '4 6 2 6',
      parts: [
        { by: 'pipe', tune: '6 - 56 1 | 3 - - - | 2 - 35 2 | 6, - - -', level: 0.75 },
        { by: 'silk', figure: '0.2.4.5.' },
        { by: 'reeds', hold: '12', level: 0.6 },
        { by: 'chimes', tune: "0 0 0 0 | 0 0 3' 6' | 0 0 0 0 | 0 0 3' -", level: 0.4 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 千里江湖

const ROAD = "5 - 2' 1' | 6 - 56 1' | /2' - 3' 2'6 | 1' - - 0 | 5 - 2' 1' | 6 1' 5 3 | 2 - 3 56 | 5 - - 0";
/**
 * Climbs to 5', where ROAD goes no higher than 3', yet comes home to the same 5 over root 5. That
 * shared ending lets ROAD follow it without a join being heard.
 */
const ROAD_FAR = "3' 2'3' /5' - | 3' 2' 1' 6 | 2' 1'2' /3' - | 2' - - 0 | 1' 61' 2' - | 6 5 3 5 | 6 - 2 3 | 5 - - 0";

/**
 * Turns around 5, not 1: three of the four sections begin on root 5 and all four end on it. The
 * last has two bars and no tune, only figure, held tones and drums, which gives a breather before
 * a start on the same root. In the third section the drum pattern is spelled out for four bars so
 * that its last, 'x.oox.oo', can strike six times where the others strike three.
 */
const world: Piece = {
  title: '千里江湖',
  key: 62,
  tempo: 94,
  beats: 4,
  sway: 0.02,
  room: HALL,
  around: { wind: 0.14 },
  form: [
    {
      roots: '5 4 2 1 | 5 6 2 5',
      parts: [
        { by: 'flute', tune: ROAD, level: 0.9 },
        { by: 'zither', figure: '0.2.4.2.|0.245.4.' },
        { by: 'bows', hold: '02', level: 0.55 },
        { by: 'drum', beat: 'x..o..o.', level: 0.55 },
        { by: 'lowDrum', beat: 'x.......', level: 0.8 },
      ],
    },
    {
      roots: '1 6 2 5 | 4 1 2 5',
      parts: [
        { by: 'fiddle', tune: ROAD_FAR, level: 0.85 },
        { by: 'lute', figure: '0.2.4.2.|02.2.4.2', level: 0.8 },
        { by: 'zither', figure: '..5...6.', level: 0.5 },
        { by: 'bows', hold: '02', level: 0.6 },
        { by: 'drum', beat: 'x..o..oo', level: 0.6 },
        { by: 'lowDrum', beat: 'x.......', level: 0.9 },
      ],
    },
    {
      roots: '5 4 2 1 | 5 6 2 5',
      parts: [
        { by: 'flute', tune: ROAD, level: 0.85 },
        { by: 'zither', tune: ROAD, level: 0.9 },
        { by: 'lute', figure: '0.2.4.2.', level: 0.7 },
        { by: 'bows', hold: '02', level: 0.6 },
        { by: 'drum', beat: 'x..o..o.|x..o..o.|x..o..o.|x.oox.oo', level: 0.6 },
        { by: 'lowDrum', beat: 'x.......', level: 0.9 },
      ],
    },
    {
      roots: '5 5',
      parts: [
        { by: 'zither', figure: '0.2.4.2.', level: 0.9 },
        { by: 'drum', beat: 'x..o..o.', level: 0.6 },
        { by: 'lowDrum', beat: 'x.......', level: 0.8 },
        { by: 'bows', hold: '02', level: 0.6 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 酒旗风

const TAVERN = "3 56 5 3 | 2 35 2 - | 1 23 5 6 | ^3 - - 0 | 6 1'6 5 3 | 5 65 3 2 | 1 2 35 2 | 1 - - 0";
/**
 * The first four bars each end on a held note, so the flute gets room to breathe; the player ends
 * a phrase after a long tone or at a gap. Bars five to seven then move without a hold, down to a
 * low 6, before the 1.
 */
const TAVERN_REPLY = "1' 61' /2' - | 1' 6 5 - | 6 56 1' - | 6 5 3 - | 2 2 35 6 | 5 3 2 1 | 6, 1 2 32 | 1 - - 0";

/**
 * No reeds, bows or `around` here, so nothing sustained fills the gaps and the plucked parts and
 * the two percussion parts keep the time. A lute tune gets rolled strokes on notes of 0.75 seconds
 * or more, while the zither, which takes the tune later, strikes each note once. The block's
 * fourth bar, '..ooo.o.', is thicker because TAVERN is holding its 3 there.
 */
const inn: Piece = {
  title: '酒旗风',
  key: 67,
  tempo: 100,
  beats: 4,
  sway: 0.012,
  room: COURT,
  form: [
    {
      roots: '1 2 1 6 | 6 5 5 1',
      parts: [
        { by: 'lute', tune: TAVERN },
        { by: 'silk', figure: '0.2.1.2.' },
        { by: 'block', beat: '..o..oo.', level: 0.7 },
        { by: 'handDrum', beat: 'x..o..x.', level: 0.7 },
      ],
    },
    {
      roots: '4 1 6 1 | 2 1 5 1',
      parts: [
        { by: 'flute', tune: TAVERN_REPLY, level: 0.8 },
        { by: 'lute', figure: '0.2.4.2.', level: 0.75 },
        { by: 'zither', figure: '..4...5.', level: 0.6 },
        { by: 'block', beat: '..o..oo.', level: 0.7 },
        { by: 'handDrum', beat: 'x..ox.o.', level: 0.7 },
      ],
    },
    {
      roots: '1 2 1 6 | 6 5 5 1',
      parts: [
        { by: 'zither', tune: TAVERN, level: 0.95 },
        {
          by: 'flute',
          tune: "0 0 0 0 | 0 0 0 56 | 1' - - 0 | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 3'2' 1' 0",
          level: 0.6,
        },
        { by: 'lute', figure: '0.2.1.2.', level: 0.75 },
        { by: 'block', beat: '..o..oo.|..o..oo.|..o..oo.|..ooo.o.', level: 0.7 },
        { by: 'handDrum', beat: 'x..o..x.', level: 0.7 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 灯会

const FAIR = "3 6 53 6 | 1' 6 5 - | 3 6 53 5 | 2 - - 0 | 3 6 53 6 | 1'2' 6 1' - | 2' 1'6 5 6 | 1' - - 0";
/**
 * Written with the lute in mind as much as the fiddle that doubles it: groups such as "3'3'" and
 * "22" split a beat into two strokes of one pitch. Bars five and six are the same shape one step
 * apart, "22 3 5 -" and then "33 5 6 -".
 */
const FAIR_REPLY = "3'3' 2' 3' - | 1'1' 6 1' - | 6 1'6 5 3 | 5 - - 0 | 22 3 5 - | 33 5 6 - | 1' 61' 2' 3' | 1' - - 0";

/**
 * Opens with four bars of percussion over a lute figure that stays on root 1. Three drum bars are
 * alike and the fourth, 'x.x.xxx.', raises the `x` strokes from two to five to announce the tune.
 * `octave: 1` lifts the flute, so when the fiddle joins it on FAIR in the last section the two are
 * apart and not in unison.
 */
const festival: Piece = {
  title: '满城灯火',
  key: 62,
  tempo: 124,
  beats: 4,
  sway: 0.006,
  room: COURT,
  form: [
    {
      roots: '1 1 1 1',
      parts: [
        { by: 'drum', beat: 'x.oox.o.|x.oox.o.|x.oox.o.|x.x.xxx.', level: 0.8 },
        { by: 'smallGong', beat: 'x...o...', level: 0.7 },
        { by: 'cymbals', beat: '..o...o.', level: 0.6 },
        { by: 'lute', figure: '0.2.0.2.', level: 0.8 },
      ],
    },
    {
      roots: '1 1 6 2 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: FAIR, octave: 1, level: 0.8 },
        { by: 'lute', figure: '0.2.4.2.', level: 0.85 },
        { by: 'zither', figure: '0...5...', level: 0.7 },
        { by: 'drum', beat: 'x.o.x.oo', level: 0.6 },
        { by: 'smallGong', beat: 'o.......|....o...', level: 0.6 },
        { by: 'block', beat: '..o...o.', level: 0.6 },
      ],
    },
    {
      roots: '1 4 6 5 | 5 6 2 1',
      parts: [
        { by: 'lute', tune: FAIR_REPLY },
        { by: 'fiddle', tune: FAIR_REPLY, level: 0.6 },
        { by: 'zither', figure: '0.2.4.2.', level: 0.85 },
        { by: 'drum', beat: 'x.o.x.oo', level: 0.65 },
        { by: 'cymbals', beat: '..o...o.', level: 0.5 },
      ],
    },
    {
      roots: '1 1 6 2 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: FAIR, octave: 1, level: 0.8 },
        { by: 'fiddle', tune: FAIR, level: 0.6 },
        { by: 'lute', figure: '02.24.2.', level: 0.85 },
        { by: 'zither', figure: '0...5...', level: 0.7 },
        { by: 'drum', beat: 'x.oox.oo', level: 0.7 },
        { by: 'smallGong', beat: 'o...o...', level: 0.6 },
        { by: 'cymbals', beat: '..o...o.', level: 0.5 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 垂钓, 炉火, 竞渡

const lake: Piece = {
  title: '寒江垂钓',
  key: 65,
  tempo: 60,
  beats: 4,
  sway: 0.05,
  room: HALL,
  around: { water: 0.4, birds: 0.3, wind: 0.05 },
  form: [
    {
      roots: '1 6 2 6 | 1 4 5 1',
      parts: [
        { by: 'zither', tune: "/5 - - 3 | 6 - 5 - | 2 - - 35 | /3 - - 0 | 5 - - 6 | /1' - 6 - | 5 - 3 25 | 1 - - 0" },
        { by: 'silk', figure: '0...2...', level: 0.8 },
        { by: 'reeds', hold: '2', level: 0.4 },
      ],
    },
    {
      roots: '1 4 2 1 | 6 1 5 1',
      parts: [
        {
          by: 'pipe',
          tune: "/3' - - 2' | 1' - 6 - | 2' - 1' 6 | 5 - - 0 | /6 - - 1' | 5 - 3 - | 2 - 35 2 | 1 - - 0",
          level: 0.85,
        },
        { by: 'silk', figure: '0.2.4...|0.2.5...', level: 0.9 },
        { by: 'reeds', hold: '2', level: 0.4 },
      ],
    },
  ],
};

/**
 * Both sections begin and end on root 2, which makes 2 the home tone. Chimes and bells ring for
 * their own time whatever length is written, since their player ignores a note's seconds. The
 * bells can therefore strike in every other bar and sound on into the rests; their notes fit the
 * roots, 2 over 2, 1 over 4 as its fifth, 2 over 2 and 5 over 5.
 */
const furnace: Piece = {
  title: '丹炉夜火',
  key: 62,
  tempo: 72,
  beats: 4,
  sway: 0.02,
  room: HALL,
  around: { fire: 0.22 },
  form: [
    {
      roots: '2 4 2 2 | 5 4 5 2',
      parts: [
        {
          by: 'chimes',
          tune: "2 - 5 6 | 1' - 6 5 | 6 - 2' 1' | 6 - - 0 | 5 - 6 1' | 2' - 1' 6 | 5 - 65 3 | 2 - - 0",
          octave: 1,
          level: 0.7,
        },
        { by: 'silk', figure: '0.2.4.2.' },
        { by: 'reeds', hold: '12', level: 0.7 },
        { by: 'fish', beat: 'o...o...', level: 0.5 },
      ],
    },
    {
      roots: '2 5 4 2 | 2 4 5 2',
      parts: [
        {
          by: 'pipe',
          tune: "/6 - - 5 | 2 - 35 - | 1 - 2 5 | /6 - - 0 | 2' - - 1' | 6 - 56 - | 5 - 3 5 | 2 - - 0",
          level: 0.85,
        },
        { by: 'silk', figure: '0.2.4.5.' },
        {
          by: 'bells',
          tune: '2, - - - | 0 0 0 0 | 1 - - - | 0 0 0 0 | 2, - - - | 0 0 0 0 | 5, - - - | 0 0 0 0',
          level: 0.5,
        },
        { by: 'bows', hold: '0', level: 0.5 },
        { by: 'fish', beat: 'o...o...', level: 0.5 },
      ],
    },
  ],
};

/**
 * Keeps mostly to one note a beat, with just two split beats, 65 and 52, so it stays clear at the
 * speed of race. Both outer sections of that piece use it over the same eight roots.
 */
const CANTER = "1 3 5 3 | 6 5 3 - | 2 3 5 2 | 3 - - 0 | 1 3 5 6 | 1' 65 6 - | 5 6 52 3 | 1 - - 0";

/**
 * The quickest piece here and the only one with `sway` at 0. Read as beats a minute, 132 makes a
 * beat about 0.45 seconds, so the lute strikes one-beat notes once and rolls those of two beats,
 * about 0.91 seconds. The block pattern is the same in all three sections and binds them, while
 * the hand drum gives way to the drum at the end.
 */
const race: Piece = {
  title: '竞渡',
  key: 67,
  tempo: 132,
  beats: 4,
  sway: 0,
  room: COURT,
  form: [
    {
      roots: '1 6 5 1 | 1 4 5 1',
      parts: [
        { by: 'lute', tune: CANTER },
        { by: 'zither', figure: '0.2.0.2.', level: 0.8 },
        { by: 'block', beat: 'o.ooo.oo', level: 0.6 },
        { by: 'handDrum', beat: 'x.o.x.o.', level: 0.7 },
      ],
    },
    {
      roots: '4 1 2 6 | 6 1 5 1',
      parts: [
        {
          by: 'flute',
          tune: "65 6 1' - | 65 3 5 - | 35 6 2' 1' | 6 - - 0 | 3' 2'1' 6 - | 1' 65 3 - | 2 35 6 2 | 1 - - 0",
          level: 0.85,
        },
        { by: 'lute', figure: '02.2.42.', level: 0.8 },
        { by: 'zither', figure: '0...5...', level: 0.7 },
        { by: 'block', beat: 'o.ooo.oo', level: 0.6 },
        { by: 'handDrum', beat: 'x.o.x.oo', level: 0.7 },
      ],
    },
    {
      roots: '1 6 5 1 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: CANTER, level: 0.85 },
        { by: 'lute', tune: CANTER, level: 0.8 },
        { by: 'zither', figure: '0.2.4.2.', level: 0.8 },
        { by: 'block', beat: 'o.ooo.oo', level: 0.6 },
        { by: 'drum', beat: 'x...x.o.', level: 0.6 },
      ],
    },
  ],
};

/**
 * The file's only export, so a piece left out of it cannot be reached from outside. The shorthand
 * turns each constant's name into its key, which means that renaming a constant renames the key
 * for callers too. `as const` makes the entries readonly to the type checker; it freezes nothing
 * at run time.
 */
export const PLACES = { login, cityArrival, city, cityNight, world, inn, festival, lake, furnace, race } as const;

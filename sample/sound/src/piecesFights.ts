/** Music of fights: the duel, the strong enemy, the war of guilds, and what comes after. */

import type { Piece } from './score';
import { COURT, HALL } from './space';

// ---------------------------------------------------------------- 刀光

const BLADES = "6 61' 6 5 | 3 35 6 - | 6 61' 2' 1'6 | 5 3 5 - | 6 61' 6 5 | 3 2 35 2 | 1 23 5 35 | 6 - - 0";
/**
 * Eight bars for the eight roots of the third section, where the fiddle alone has it. Adding or
 * dropping a bar here without changing those roots makes readPart throw.
 */
const BLADES_HIGH = "/3' - - 2' | 1'2' 6 - - | /2' - - 1' | 61' 5 - - | 6 - 1' 2' | 3' - /5' - | 3' 2' 1' 2' | 6 - - 0";
/**
 * Two bars that differ only in their last sign but one. The zither plays them in the second and
 * fourth sections and the lute in the third, so a change here is heard from both.
 */
const RUNNING = '0202 0202|0202 0242';
/**
 * Shared by the second and third sections. The last section writes its own low drum, which a
 * change here does not reach.
 */
const DRIVE = 'x..x..x.|x..x..xo';

/**
 * Four bars of opening and three sections of eight make 28 bars, or 112 beats. Without sway, each
 * beat lasts 60 / 138 s and the loop 48.7 s. The second and fourth sections have the same roots,
 * which lets BLADES return there, first on the lute and then on flute and lute together. Parts of
 * the lute from three sections end up on one track. `once` is not set, so the piece loops.
 */
const battle: Piece = {
  title: '刀光',
  key: 65,
  tempo: 138,
  beats: 4,
  sway: 0,
  room: COURT,
  form: [
    {
      roots: '6 6 6 6',
      parts: [
        { by: 'lowDrum', beat: 'X..x..X.|X..x..X.|X..x..X.|X.xxX.xx' },
        { by: 'drum', beat: '..oo..oo..oo..oo|..oo..oo..ooooxx', level: 0.7 },
        { by: 'lowBows', figure: '00.0.00.', level: 0.9 },
        { by: 'gong', beat: 'o...|....|....|....', level: 0.6 },
      ],
    },
    {
      roots: '6 6 2 5 | 6 2 1 6',
      parts: [
        { by: 'lute', tune: BLADES },
        { by: 'lowBows', figure: '00.0.00.', level: 0.9 },
        { by: 'zither', figure: RUNNING, level: 0.55 },
        { by: 'lowDrum', beat: DRIVE },
        { by: 'drum', beat: '..oo..o.', level: 0.7 },
        { by: 'clapper', beat: '..o...o.', level: 0.7 },
      ],
    },
    {
      roots: '6 6 2 4 | 4 1 5 6',
      parts: [
        { by: 'fiddle', tune: BLADES_HIGH, level: 0.95 },
        { by: 'lute', figure: RUNNING, level: 0.85 },
        { by: 'bows', hold: '02', level: 0.7 },
        { by: 'lowBows', figure: '0..0..0.', level: 0.9 },
        { by: 'lowDrum', beat: DRIVE },
        { by: 'drum', beat: '..oo..oo..oo..oo', level: 0.6 },
        { by: 'cymbals', beat: 'o...|....', level: 0.6 },
      ],
    },
    {
      roots: '6 6 2 5 | 6 2 1 6',
      parts: [
        { by: 'flute', tune: BLADES, level: 0.8 },
        { by: 'lute', tune: BLADES, level: 0.85 },
        { by: 'zither', figure: RUNNING, level: 0.55 },
        { by: 'lowBows', figure: '00.0.00.', level: 0.9 },
        { by: 'lowDrum', beat: 'X..x..x.|x..x..xx' },
        { by: 'drum', beat: '..oo..oo', level: 0.7 },
        { by: 'clapper', beat: '..o...o.', level: 0.7 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 强敌

const SHADOW = '6, - - 1 | 2 1 6, - | /3 - - 2 | 12 6, - - | 6, - - 1 | 2 3 /5 - | 6 5 3 2 | 3 - - 0';
/**
 * Fiddle and pipe play this together in the third section, the pipe at 0.6 against 0.95, so one
 * edit changes both. It must keep eight bars, one for each root there.
 */
const SHADOW_HIGH = "/6 - 5 6 | 1' - 6 - | 5 - 3 5 | /6 - - 0 | 2' - 1' 2' | /3' - 2'1' 6 | 5 3 2 5 | 6 - - 0";

/**
 * Sections of 4, 8, 8 and 4 bars give 96 beats, 51.4 s at this tempo. The last section drops the
 * fiddle and gives the lute a tune of four bars, since it has only four roots. Its drum is written
 * out for all four bars because the fourth is fuller, just before the loop returns to the opening.
 */
const boss: Piece = {
  title: '强敌',
  key: 62,
  tempo: 112,
  beats: 4,
  sway: 0,
  room: HALL,
  form: [
    {
      roots: '6 6 6 6',
      parts: [
        { by: 'lowDrum', beat: 'X.....x.|X.....x.|X.....x.|X.x.X.xx' },
        { by: 'gong', beat: 'x...|....|o...|....', level: 0.8 },
        { by: 'lowBows', figure: '0..0..0.', level: 1 },
        { by: 'bows', hold: '01', level: 0.7 },
      ],
    },
    {
      roots: '6 2 6 4 | 6 5 2 6',
      parts: [
        { by: 'fiddle', tune: SHADOW, level: 0.9 },
        { by: 'lowBows', figure: '0..0..0.', level: 1 },
        { by: 'lute', figure: '..2..24.', level: 0.8 },
        { by: 'lowDrum', beat: 'X..x..x.' },
        { by: 'rim', beat: '....o.oo', level: 0.8 },
        { by: 'gong', beat: 'o...|....|....|....', level: 0.6 },
      ],
    },
    {
      roots: '6 4 1 6 | 2 6 5 6',
      parts: [
        { by: 'fiddle', tune: SHADOW_HIGH, level: 0.95 },
        { by: 'pipe', tune: SHADOW_HIGH, level: 0.6 },
        { by: 'lute', figure: '02.202.2', level: 0.85 },
        { by: 'bows', hold: '02', level: 0.8 },
        { by: 'lowBows', figure: '0..0..0.', level: 1 },
        { by: 'lowDrum', beat: 'X..x..x.|X..x.xxx' },
        { by: 'drum', beat: '..o...oo', level: 0.7 },
        { by: 'cymbals', beat: 'o...|....|....|....', level: 0.7 },
      ],
    },
    {
      roots: '6 5 2 6',
      parts: [
        { by: 'lute', tune: '6, - - 1 | 2 3 5 - | 6 5 3 2 | 3 - - 0', level: 0.95 },
        { by: 'lowBows', figure: '0..0..0.', level: 1 },
        { by: 'lowDrum', beat: 'X..x..x.' },
        { by: 'drum', beat: '..o...oo|..o...oo|..o...oo|oooxoxxx', level: 0.75 },
        { by: 'gong', beat: 'o...|....|....|....', level: 0.7 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 群雄

const BANNERS = "1' 1'5 5 6 | 5 - 3 - | 2 26 6 1' | 6 - 5 - | 3' 2'3' /5' 3' | 2' 1' 6 - | 5 61' 2' 3' | 1' - - 0";
/**
 * Both halves begin with the same bar and part ways after it. The section ends on root 5, and the
 * next one opens on root 1 with BANNERS again, so a new ending here should still lead there.
 */
const BANNERS_REPLY = "6 - 6 1' | 2' - 1'6 5 | 3 - 5 6 | 3 - - 0 | 6 - 6 1' | /3' - 2'1' 6 | 2' - 5 6 | 5 - - 0";

/**
 * 28 bars at half a second a beat make exactly 56 s. BANNERS is heard twice over the same eight
 * roots, first from fiddle and flute, then from flute and lute. The title is more than a label: it
 * seeds the small shifts in time of every player, so renaming the piece also changes how it
 * sounds.
 */
const guildWar: Piece = {
  title: '群雄并起',
  key: 60,
  tempo: 120,
  beats: 4,
  sway: 0,
  room: HALL,
  form: [
    {
      roots: '1 1 5 5',
      parts: [
        { by: 'lowDrum', beat: 'X...X...|X...X.xx|X...X...|X.x.X.xx' },
        { by: 'drum', beat: '..xo..xo|..xo..xx', level: 0.8 },
        { by: 'gong', beat: 'o...|....|....|....', level: 0.7 },
        { by: 'bows', hold: '02', level: 0.7 },
        { by: 'lowBows', figure: '0.0.0.0.', level: 0.9 },
      ],
    },
    {
      roots: '1 1 2 4 | 1 4 5 1',
      parts: [
        { by: 'fiddle', tune: BANNERS, level: 0.9 },
        { by: 'flute', tune: BANNERS, level: 0.75 },
        { by: 'lute', figure: '02.202.2', level: 0.85 },
        { by: 'lowBows', figure: '0.0.0.0.', level: 0.9 },
        { by: 'lowDrum', beat: 'X..xX...|X..xX.x.' },
        { by: 'drum', beat: '..o...oo', level: 0.7 },
      ],
    },
    {
      roots: '6 2 1 6 | 6 1 2 5',
      parts: [
        { by: 'fiddle', tune: BANNERS_REPLY, level: 0.95 },
        { by: 'zither', figure: '0242 0242', level: 0.6 },
        { by: 'bows', hold: '02', level: 0.8 },
        { by: 'lowDrum', beat: 'X.....x.|X...x.x.' },
        { by: 'rim', beat: '..o...oo', level: 0.8 },
        { by: 'cymbals', beat: 'o...|....|....|....', level: 0.7 },
      ],
    },
    {
      roots: '1 1 2 4 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: BANNERS, level: 0.85 },
        { by: 'lute', tune: BANNERS, level: 0.9 },
        { by: 'bows', hold: '02', level: 0.75 },
        { by: 'lowBows', figure: '0.0.0.0.', level: 0.9 },
        { by: 'lowDrum', beat: 'X..xX...|X..xX.xx' },
        { by: 'drum', beat: '..oo..oo', level: 0.75 },
        { by: 'smallGong', beat: 'o...|....', level: 0.6 },
      ],
    },
  ],
};

// ---------------------------------------------------------------- 凯旋, 归途

const TRIUMPH = "5 - 1' 1'2' | /3' - 2'1' 6 | 2' - 6 1' | 5 - - 0 | 3' - /5' 3' | 2' 1' 6 - | 2' 3'2' 1' 6 | 1' - - 0";

/**
 * The last section's flute tune repeats bars five to eight of TRIUMPH, written out by hand, and
 * the lute has it without the slash; a change to TRIUMPH has to be carried over to both. The
 * chimes sound only in the fourth and eighth bars, but their tune spells out the empty bars too,
 * because a tune needs a bar for every root. With this light sway a beat of 0.625 s becomes 0.641
 * s at the end of a phrase. `once` is not set, so this piece loops too.
 */
const victory: Piece = {
  title: '凯旋',
  key: 62,
  tempo: 96,
  beats: 4,
  sway: 0.012,
  room: HALL,
  form: [
    {
      roots: '1 6 2 5 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: TRIUMPH, level: 0.9 },
        { by: 'fiddle', tune: TRIUMPH, level: 0.6 },
        { by: 'zither', figure: '0.245.4.|0.2.5.42', level: 0.75 },
        { by: 'reeds', hold: '24', level: 0.7 },
        { by: 'lowDrum', beat: 'x...x...', level: 0.8 },
        { by: 'drum', beat: '..oo..o.', level: 0.6 },
        { by: 'smallGong', beat: 'x...|....|o...|....', level: 0.6 },
      ],
    },
    {
      roots: '6 1 4 2 | 6 1 5 1',
      parts: [
        {
          by: 'zither',
          tune: "6 - 1' 6 | 5 - 35 3 | 1' - 6 1' | 2' - - 0 | /3' - 2' 1' | 6 - 5 3 | 2 - 56 2' | 1' - - 0",
        },
        { by: 'silk', figure: '0.2.4.2.' },
        { by: 'bows', hold: '02', level: 0.6 },
        { by: 'lowDrum', beat: 'x.....o.', level: 0.7 },
        {
          by: 'chimes',
          tune: "0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 2' 5' 6' | 0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 1' 3' 5'",
          level: 0.5,
        },
      ],
    },
    {
      roots: '1 4 5 1',
      parts: [
        { by: 'flute', tune: "3' - /5' 3' | 2' 1' 6 - | 2' 3'2' 1' 6 | 1' - - 0", level: 0.9 },
        { by: 'lute', tune: "3' - 5' 3' | 2' 1' 6 - | 2' 3'2' 1' 6 | 1' - - 0", level: 0.7 },
        { by: 'zither', figure: '0.245.4.', level: 0.75 },
        { by: 'reeds', hold: '24', level: 0.7 },
        { by: 'lowDrum', beat: 'x...x...', level: 0.8 },
        { by: 'drum', beat: '..oo..o.', level: 0.6 },
      ],
    },
  ],
};

/**
 * The strongest sway of these five pieces, and the only one with nature around it: wind at 0.16,
 * fitted to the length of the loop. The pipe's tune is written low and raised by `octave`, so its
 * shift is 60 + 12 = 72. The silk goes from a figure to a tune between the sections and stays on
 * one track. The clock counts phrases of four bars from the start of the piece, the swell of
 * strength from the start of each section; they agree here because the first section has eight
 * bars.
 */
const defeat: Piece = {
  title: '归途',
  key: 60,
  tempo: 58,
  beats: 4,
  sway: 0.05,
  room: HALL,
  around: { wind: 0.16 },
  form: [
    {
      roots: '1 6 4 5 | 6 1 5 6',
      parts: [
        {
          by: 'pipe',
          tune: '/3 - 2 1 | 6, - - 0 | 2 - 1 6, | 5, - - 0 | 3 - 5 6 | /5 - 3 2 | 3 - 21 2 | 6, - - 0',
          octave: 1,
          level: 0.85,
        },
        { by: 'silk', figure: '0.2.4...|0.2.5...' },
        { by: 'bows', hold: '0', level: 0.6 },
      ],
    },
    {
      roots: '4 1 2 6',
      parts: [
        { by: 'silk', tune: "6 - 1' 6 | 5 - 3 - | 2 - 35 2 | 6, - - 0" },
        { by: 'reeds', hold: '12', level: 0.6 },
        { by: 'lowDrum', beat: 'o.......', level: 0.5 },
        { by: 'zither', figure: '0...4...', level: 0.6 },
      ],
    },
  ],
};

/**
 * A piece added here gets no id by itself; it also needs a row in MUSIC. Ids without a row choose
 * among those that share their first five digits: 6000307 takes one of battle, boss and guildWar,
 * and 6000605 takes victory or defeat.
 */
export const FIGHTS = { battle, boss, guildWar, victory, defeat } as const;

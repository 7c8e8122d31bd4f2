/** Music for stories: a farewell, a clear morning, a danger that is only felt. */

import type { Piece } from './score';
import { COURT, HALL } from './space';

/**
 * Both halves sink to the same low 6 over root 6. A comma lowers only the digit before it, so
 * "26," is a 2 followed by a low 6.
 */
const PETALS = '/6 - - 5 | 3 - 2 1 | 2 - 35 2 | /6, - - 0 | 1 - 2 3 | /5 - 3 2 | 1 - 26, 1 | 6, - - 0';
/**
 * Stops on 3 over root 6, a fifth above it, and so does not settle as PETALS does.
 */
const PETALS_HIGH = "/3' - 2' 1' | 6 - 1'6 5 | /6 - 5 3 | 2 - - 0 | 3 - 5 6 | /1' - 6 5 | 3 - 21 2 | 3 - - 0";

/**
 * One bar of zither and bows sets root 6 before the fiddle enters. The pipe has a single answer: 5
 * 6 under the fiddle's rest in bar four, reaching 1' in bar five.
 */
const sad: Piece = {
  title: '落花',
  key: 64,
  tempo: 56,
  beats: 4,
  sway: 0.055,
  room: HALL,
  form: [
    {
      roots: '6',
      parts: [
        { by: 'zither', figure: '0.2.4.5.', level: 0.8 },
        { by: 'bows', hold: '0', level: 0.5 },
      ],
    },
    {
      roots: '6 1 2 6 | 6 5 4 6',
      parts: [
        { by: 'fiddle', tune: PETALS, level: 0.9 },
        { by: 'zither', figure: '0.2.4.5.|0.2.5.4.', level: 0.8 },
        { by: 'bows', hold: '0', level: 0.6 },
      ],
    },
    {
      roots: '6 4 1 5 | 1 4 2 6',
      parts: [
        { by: 'fiddle', tune: PETALS_HIGH, level: 0.95 },
        { by: 'zither', figure: '0.245.4.|0.2.5642', level: 0.8 },
        { by: 'bows', hold: '02', level: 0.7 },
        {
          by: 'pipe',
          tune: "0 0 0 0 | 0 0 0 0 | 0 0 0 0 | 0 0 5 6 | 1' - - 0 | 0 0 0 0 | 0 0 0 0 | 0 0 0 0",
          level: 0.6,
        },
      ],
    },
  ],
};

/**
 * Bars one and five are alike; the halves part after that, the first stopping on 2 over root 5,
 * the second closing on 1.
 */
const MORNING = "1 2 /3 - | 5 32 3 - | 6 5 3 5 | 2 - - 0 | 1 2 /3 - | 5 61' 5 - | 3 52 1 6, | 1 - - 0";
/**
 * Begins on 6 over root 4 and returns to 1 over 1, ready for MORNING to come back.
 */
const MORNING_REPLY = "/6 - 1' 6 | 5 - 3 5 | 6 - 2' 1' | 6 - - 0 | /3' - 2' 1' | 6 1' 5 - | 6 53 2 5 | 1 - - 0";

/**
 * The flute leads first, then answers the zither at a lower level. Its entries sit on held or
 * resting beats of MORNING, so the two tunes must be edited together.
 */
const bright: Piece = {
  title: '新晴',
  key: 67,
  tempo: 90,
  beats: 4,
  sway: 0.025,
  room: COURT,
  around: { birds: 0.35 },
  form: [
    {
      roots: '1 1 6 5 | 1 4 5 1',
      parts: [
        { by: 'flute', tune: MORNING, level: 0.85 },
        { by: 'zither', figure: '0.2.4.2.|0.245.4.' },
        { by: 'reeds', hold: '2', level: 0.6 },
      ],
    },
    {
      roots: '4 1 2 6 | 6 1 5 1',
      parts: [
        { by: 'fiddle', tune: MORNING_REPLY, level: 0.8 },
        { by: 'lute', figure: '0.2.4.2.', level: 0.8 },
        { by: 'bows', hold: '02', level: 0.6 },
        { by: 'handDrum', beat: 'o..o..o.', level: 0.6 },
      ],
    },
    {
      roots: '1 1 6 5 | 1 4 5 1',
      parts: [
        { by: 'zither', tune: MORNING },
        {
          by: 'flute',
          tune: "0 0 0 5' | 3' - - 0 | 0 0 0 0 | 0 0 56 1' | 3' - - 0 | 0 0 0 0 | 0 0 0 0 | 0 0 35 6",
          level: 0.6,
        },
        { by: 'silk', figure: '0.2.4.2.' },
        { by: 'reeds', hold: '12', level: 0.6 },
        { by: 'handDrum', beat: 'o..o..o.', level: 0.6 },
      ],
    },
  ],
};

/**
 * Unease comes from low, sparse parts. The bows' usual release is 0.4 seconds, but lowBows stop
 * after 0.06, so '0...0.0.' stays three separate strokes. The silk figure leaves the first half of
 * each bar to them. The gong is written four steps to a bar, not eight, and strikes once in four
 * bars.
 */
const tense: Piece = {
  title: '暗流',
  key: 60,
  tempo: 76,
  beats: 4,
  sway: 0.01,
  room: HALL,
  around: { wind: 0.2 },
  form: [
    {
      roots: '6 6 2 6 | 6 4 5 6',
      parts: [
        { by: 'silk', tune: '6, - - 0 | 1 - 6, - | 2 - - 1 | 6, - - 0 | 3 - - 2 | 1 - 6, - | 5, - 6, 1 | 6, - - 0' },
        { by: 'bows', hold: '01', level: 0.8 },
        { by: 'lowDrum', beat: 'x.o.....|........', level: 0.7 },
        { by: 'fish', beat: '........|......o.', level: 0.6 },
      ],
    },
    {
      roots: '6 2 4 6 | 2 4 5 6',
      parts: [
        {
          by: 'pipe',
          tune: '/6 - - 5 | 2 - 3 - | 1 - - 2 | /6, - - 0 | 2 - 3 5 | /6 - - 5 | 3 - 2 5, | 6, - - 0',
          level: 0.8,
        },
        { by: 'lowBows', figure: '0...0.0.', level: 0.7 },
        { by: 'bows', hold: '12', level: 0.7 },
        { by: 'silk', figure: '....4.2.', level: 0.7 },
        { by: 'lowDrum', beat: 'x.o.....|x.....o.', level: 0.75 },
        { by: 'gong', beat: 'o...|....|....|....', level: 0.4 },
      ],
    },
  ],
};

/**
 * Keys come from the constants' names, as in PLACES, and the tunes stay private to the module.
 */
export const STORIES = { sad, bright, tense } as const;

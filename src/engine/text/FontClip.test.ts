/*
 * Checks how `FontClip` lays out a value as glyphs cut from one picture. Before each test the
 * network and the decoder are replaced by ones that deliver a picture of six cells, one for each
 * character of the sheet, and a new clip is put on the stage. `load` steps the clock until the
 * glyph size is known; later changes are looked at after one more step. Afterwards the clip is
 * destroyed, its skin released and the headless platform put back.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import type { PixiSprite } from '../display/pixi';
import { stage } from '../display/Stage';
import { loader } from '../load/loader';
import { usePlatform } from '../platform/current';
import { headlessPlatform } from '../platform/headless';
import { clock } from '../time/Clock';
import { FontClip } from './FontClip';

const SKIN = 'res/num/test.png';
const CELL = 20;
let clip: FontClip;

/** What is shown: each glyph by its character in the sheet ("_" = empty cell), and its place. */
function shown(): string {
  const { content } = clip as unknown as { content: { children: PixiSprite[] } };
  // The frame's place in the picture gives the character: x = 60 is cell 60 / 20 = 3, a `+`.
  return content.children
    .map(({ texture, x }) => `${texture.width === CELL ? clip.sheet[texture.frame.x / CELL] : '_'}${x}`)
    .join(' ');
}

async function load(): Promise<void> {
  clip.skin = SKIN;
  while (clip.glyphWidth === 0) {
    // A real timer lets the queued answer of `http` come in; stepping the clock alone would never
    // give it a turn.
    await new Promise((resolve) => setTimeout(resolve));
    clock.step(16);
  }
}

beforeEach(() => {
  const picture = { width: 6 * CELL, height: 30, source: null, close: () => undefined };
  usePlatform({
    http: (_request, done) => queueMicrotask(() => done(true, new ArrayBuffer(1))),
    decodePicture: (_bytes, done) => done(picture),
  });
  clip = stage.addChild(new FontClip());
  clip.sheet = '012+ab';
});
afterEach(() => {
  clip.destroy();
  loader.release(SKIN);
  usePlatform(headlessPlatform());
});

it('has no size until its picture is there', async () => {
  clip.value = '+12';
  expect([clip.glyphWidth, clip.width, clip.height]).toEqual([0, 0, 0]);
  await load();
  expect([clip.glyphWidth, clip.width, clip.height]).toEqual([CELL, 3 * CELL, 30]);
});

// Each expected entry is a character followed by its x. In the middle, two cells take 40 of 100,
// so the first starts at 30: `130`. With `spaceX` -4 the second starts at 20 - 4 = 16: `216`.
it.each<[string, Partial<FontClip>, string]>([
  ['a number', { value: '+20' }, '+0 220 040'],
  ['a unit of two cells', { value: '1ab' }, '10 a20 b40'],
  ['an unknown character as an empty cell', { value: '1?2' }, '10 _20 240'],
  ['cells apart', { value: '12', spaceX: -4 }, '10 216'],
  ['in the middle', { value: '12', width: 100, align: 'center' }, '130 250'],
  ['on the right', { value: '12', width: 100, align: 'right' }, '160 280'],
])('shows %s', async (_name, props, expected) => {
  await load();
  Object.assign(clip, props);
  clock.step(16);
  expect(shown()).toBe(expected);
});

it('leaves nothing of a longer value', async () => {
  await load();
  clip.value = '120';
  clock.step(16);
  clip.value = '2';
  clock.step(16);
  // The two spare sprites stay as empty cells, yet the width counts only the one character.
  expect([shown(), clip.width]).toEqual(['20 _20 _40', CELL]);
});

/*
 * Holds the drawn pictures to what the game relies on: tiles that join, a picture for each listed
 * path, names that lead to the right things, and letters and words that come out as they should.
 * Most checks paint for real and compare the bytes that `pixels` reads back, so they need the
 * drawing prepared first. Where a list of offenders is compared with an empty one, a failure names
 * them.
 */
import { readFileSync } from 'node:fs';
import { beforeAll, expect, test } from 'vitest';
import { prepareDrawing } from '../../assets/drawing';
import { type Picture, paint, penOf, write } from '../src/canvas';
import { AUTUMN_THEMES } from '../src/events/autumnThemes';
import { MARKET_THEMES } from '../src/events/marketThemes';
import { SEASON_THEMES } from '../src/events/seasonThemes';
import { SPRING_THEMES } from '../src/events/springThemes';
import { SUMMER_THEMES } from '../src/events/summerThemes';
import { WINTER_THEMES } from '../src/events/winterThemes';
import { drawPicture, naturalSize, usePictureWords } from '../src/index';
import { type ItemKind, itemColour, itemKind } from '../src/items';
import { mapRegion, mapTile } from '../src/maps';

beforeAll(prepareDrawing);

const pixels = (picture: Picture) => penOf(picture).getImageData(0, 0, picture.width, picture.height).data;

test('map tiles join without a seam', () => {
  const size = 256;
  for (const id of ['1', '2', '9']) {
    const whole = pixels(paint(size * 2, size * 2, 1, (pen) => mapRegion(pen, id, 2, 1, 2, 2, size)));
    const joined = pixels(
      paint(size * 2, size * 2, 1, (pen) => {
        for (const column of [0, 1])
          for (const row of [0, 1]) {
            // Without save and restore the shift of one tile would add to that of the next.
            pen.save();
            pen.translate(column * size, row * size);
            mapTile(pen, id, column + 2, row + 1, size);
            pen.restore();
          }
      }),
    );
    let differing = 0;
    // This counts colour bytes, not pixels. Of the 1,048,576 in a picture of 512 by 512, at most
    // 524 may be off by more than 12, which leaves room for smoothing along the tile edges.
    for (let i = 0; i < whole.length; i++) if (Math.abs((whole[i] as number) - (joined[i] as number)) > 12) differing++;
    expect(differing / whole.length).toBeLessThan(0.0005);
  }
});

test('every path of the game gives a picture that is not empty, and always the same', () => {
  const paths = readFileSync(new URL('paths.txt', import.meta.url), 'utf8')
    .trim()
    .split('\n');
  const draw = (path: string) => Buffer.from(pixels(drawPicture(path, { scale: 0.25 })).buffer);
  expect(paths.filter((path) => !draw(path).some((value) => value > 0))).toEqual([]);
  // Only every fortieth path is drawn twice more for the comparison.
  expect(paths.filter((path, i) => i % 40 === 0 && !draw(path).equals(draw(path)))).toEqual([]);
});

test('no event takes the face of another by taking its name', () => {
  const sets = [SPRING_THEMES, SUMMER_THEMES, AUTUMN_THEMES, WINTER_THEMES, MARKET_THEMES, SEASON_THEMES];
  const names = sets.flatMap((set) => Object.keys(set));
  // A name that was already met earlier in the list has its first place elsewhere.
  expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
});

test.each([
  ['踏雪铜牌', 'token', '#B8703A'],
  ['寒铁矿石', 'ore', '#4B83AE'],
  ['白菜种子', 'seed', '#A9B8BA'],
  ['莲背荷花', 'lotus', undefined],
  ['竹筒米饭', 'bambooRice', undefined],
  ['半块虎符', 'halfTally', undefined],
  ['空粮袋', 'emptySack', undefined],
])('%s looks like what the end of its name says, and is made of that', (name, kind, colour) => {
  expect(itemKind('1', name)).toBe(kind);
  // Kinds without a colour in the table are checked for their shape alone.
  if (colour) expect(itemColour(kind as ItemKind, '1', name)).toBe(colour);
});

test('digit sheets hold one equal cell for each glyph the game writes', () => {
  expect(naturalSize('res/fight/fight_ptsh.png').width).toBe(16 * 36);
  expect(naturalSize('res/common/number/vq_textnum_01.png').width).toBe(22 * 32);
});

test('an accent stands on its own letter, not on the next', () => {
  const edgeOf = (letter: string) => {
    // The rightmost column with clear ink: every fourth byte is the opacity of a pixel, and the
    // remainder by the width of 99 is its column. Faint edges up to 99 do not count.
    const inked = pixels(paint(99, 60, 1, (pen) => write(pen, letter, 9, 30, 40, '#000000')));
    return Math.max(...Array.from({ length: 99 * 60 }, (_, i) => ((inked[i * 4 + 3] ?? 0) > 99 ? i % 99 : 0)));
  };
  // The last letter is taken apart into its base and separate marks, so that accents which come as
  // characters of their own are checked too.
  for (const letter of ['ề', 'ế', 'ồ', 'ờ'.normalize('NFD')]) expect(edgeOf(letter)).toBeLessThanOrEqual(edgeOf('ở'));
});

test('words are drawn in the language of the game, in titles as on walls', () => {
  const painted = () =>
    ['shengdan/title', 'shengong/banner', 'shengdan/banner'].map((path) => pixels(drawPicture(`res/${path}.png`)));
  const before = painted();
  usePictureWords({ 初雪敲门: 'Tuyết đầu mùa', 轻声: 'Khẽ thôi' });
  const after = painted();
  // The words are shared by all drawing in this process, so they are taken back before anything
  // else is painted; `after` is already complete here.
  usePictureWords({});
  const isSame = (picture: (typeof after)[number], i: number) =>
    Buffer.from(picture).equals(Buffer.from(before[i] ?? []));
  // The third picture must stay as it was, so that new words do not disturb pictures that show
  // none of them.
  expect(after.map(isSame)).toEqual([false, false, true]);
});

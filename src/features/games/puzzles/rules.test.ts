/*
 * Checks rules of the crossword, the search for differences and the jigsaw on plain data, without
 * a view. The numbers lie just inside and just outside each limit.
 */
import { expect, test } from 'vitest';
import { nextGap, readCards, readSentences } from './crossword/words';
import { changeAt } from './difference/changeAt';
import { boardText, type Slot, slotFor, slotUnder, swap } from './jigsaw/pieces';

test('gaps count over all sentences, and the search for an empty one goes round', () => {
  const sentences = readSentences('{风}雨同{舟}|雨过{天}晴');
  const [first, second, third] = sentences.flatMap(({ gaps }) => gaps);
  expect(sentences.map(({ pieces }) => pieces)).toEqual([
    ['', '雨同', ''],
    ['雨过', '晴'],
  ]);
  // The cards are indexes from 0 into the words: 2, 0 and 3.
  expect(readCards('2_0_3', ['风', '舟', '天', '云']).map(({ word }) => word)).toEqual(['天', '风', '云']);
  Object.assign(first!, { word: '风' });
  Object.assign(third!, { word: '天' });
  // The search starts at the last gap and goes round past the filled first one.
  expect(nextGap(sentences, third!)).toBe(second);
  Object.assign(second!, { word: '舟' });
  expect(nextGap(sentences, second!)).toBeUndefined();
});

test('a change is found within reach, the first of the table before the nearest', () => {
  const changes = ['100_200', '130_200'];
  // Reach counts by axis, with 40 included: the second change is nearer, but the first is 40 away
  // on both axes and wins.
  expect(changeAt(changes, { x: 140, y: 160 }, 40)).toBe('100_200');
  expect(changeAt(changes, { x: 141, y: 200 }, 40)).toBe('130_200');
  expect(changeAt(changes, { x: 100, y: 241 }, 40)).toBeUndefined();
});

test('pieces change places, fit only their shape, and let the finger through where they are hollow', () => {
  const slot = (x: number, shape: number): Slot => ({
    shape,
    x,
    y: 0,
    width: 200,
    height: 180,
    holes: [{ x: 0, y: 60, width: 30, height: 60 }],
    piece: undefined,
  });
  const slots = [slot(0, 1), slot(200, 1), slot(400, 2)];
  const tray = { shape: 1, piece: { id: 7, order: 2 } };
  // 241 is 41 away from the slot at 200; 240 in the next line still fits.
  expect(slotFor(slots, 1, 241, 0)).toBeUndefined();
  expect(slotFor(slots, 1, 240, 30)).toBe(slots[1]);
  expect(slotFor(slots, 1, 410, 0)).toBeUndefined();
  swap(tray, slots[1]!);
  expect([boardText(slots), tray.piece]).toEqual(['_2_', undefined]);
  expect(slotUnder(slots, 240, 90)).toBe(slots[1]);
  // 15 into the slot and 90 down lies in its hole.
  expect(slotUnder(slots, 215, 90)).toBeUndefined();
  expect(slotUnder(slots, 20, 20)).toBeUndefined();
});

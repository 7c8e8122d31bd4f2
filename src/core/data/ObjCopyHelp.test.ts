/*
 * Checks that a copy shares no nested data with its source and that padding ends on a full page or
 * line.
 */
import { expect, it } from 'vitest';
import { ObjCopyHelp } from './ObjCopyHelp';

it('copies deeply and keeps the defaults of a message', () => {
  const message = Object.assign(Object.create({ expire: 9 }), { list: [{ id: 1 }] });
  const copy = ObjCopyHelp.deepCopy(message);
  copy.list[0].id = 2;
  expect([message.list[0].id, copy.expire, Object.hasOwn(copy, 'expire')]).toEqual([1, 9, false]);
});

// With 7 entries and one row, a page holds 4, so the length rounds up to two lines, 8.
it.each([
  [3, 2, 8],
  [7, 1, 8],
  [8, 1, 8],
])('pads %i entries to pages of 4 x %i', (length, rows, padded) => {
  const list = Array.from({ length }, () => 1);
  ObjCopyHelp.fillArray(list, 0, 4, rows);
  expect(list).toHaveLength(padded);
});

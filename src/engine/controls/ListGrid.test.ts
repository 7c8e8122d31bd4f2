/*
 * Checks how ListGrid turns a shape into places, with plain numbers and no display objects. A
 * fixed shape of ten cells is altered by a few fields and arranged once; then the line counts, the
 * content size, the places by index, the lines in view and the way back from a point to an index
 * are read.
 */
import { describe, expect, it } from 'vitest';
import { type GridShape, ListGrid } from './ListGrid';

/**
 * Cells of 100 by 50 with gaps of 10 and 5 repeat at a pitch of 110 and 55. No gap follows the
 * last cell, so ten rows are 9 * 55 + 50 = 545 high.
 */
const shape: GridShape = {
  count: 10,
  cellWidth: 100,
  cellHeight: 50,
  spaceX: 10,
  spaceY: 5,
  repeatX: 0,
  repeatY: 0,
  width: undefined,
  height: undefined,
  vertical: true,
  horizontal: false,
};

function grid(changes: Partial<GridShape>): ListGrid {
  const made = new ListGrid();
  made.arrange({ ...shape, ...changes });
  return made;
}

describe('content', () => {
  const sideways = { vertical: false, horizontal: true };
  const still = { vertical: false, horizontal: false };
  it.each([
    ['one column without a width', {}, 1, 10, 100, 545],
    ['as many columns as fit', { width: 330 }, 3, 4, 320, 215],
    ['the given columns', { repeatX: 4, width: 150 }, 4, 3, 430, 160],
    ['never less than one column', { width: 20 }, 1, 10, 100, 545],
    ['one row sideways', { ...sideways, repeatX: 5 }, 1, 10, 1090, 50],
    ['two rows sideways', { ...sideways, repeatY: 2 }, 2, 5, 540, 105],
    ['a still row', { ...still, repeatY: 1 }, 10, 1, 1090, 50],
    ['a still grid shows only what it has places for', { ...still, repeatX: 3, repeatY: 2 }, 3, 2, 320, 105],
    ['nothing', { count: 0 }, 1, 0, 0, 0],
    ['fewer rows than columns', { repeatX: 5, count: 2 }, 5, 1, 210, 50],
  ])('%s', (_, changes, perLine, lines, width, height) => {
    const made = grid(changes);
    expect([made.perLine, made.lines, made.contentWidth, made.contentHeight]).toEqual([perLine, lines, width, height]);
  });
});

it('places cells along rows, and along columns when it scrolls sideways', () => {
  const rows = grid({ repeatX: 3 });
  expect([rows.xOf(4), rows.yOf(4)]).toEqual([110, 55]);
  const columns = grid({ repeatY: 3, vertical: false, horizontal: true });
  expect([columns.xOf(4), columns.yOf(4)]).toEqual([110, 55]);
  expect([columns.xOf(2), columns.yOf(2)]).toEqual([0, 110]);
});

it.each([
  ['at the start', 0, 0, 4],
  ['a sliver of the next line', 5.5, 0, 4],
  ['the gap belongs to no line', 50, 1, 5],
  ['at the end', 345, 6, 10],
  ['beyond the end', 400, 7, 10],
  ['before the start', -60, 0, 3],
])('lines in view: %s', (_, scrolled, first, end) => {
  const made = grid({ height: 200 });
  expect([made.firstLine(scrolled), made.endLine(scrolled, 200)]).toEqual([first, end]);
  // The bound is ceil((200 + 50) / 55) = 5 lines, whatever the offset.
  expect(end - first).toBeLessThanOrEqual(made.linesInView);
});

it.each([
  ['a cell', 115, 60, 4],
  ['between columns', 105, 20, -1],
  ['between rows', 20, 52, -1],
  ['outside', 330, 20, -1],
  ['before the start', -5, 20, -1],
  ['an empty place of the last row', 115, 170, -1],
])('cell at a point: %s', (_, x, y, index) => {
  // The point (115, 170) is place 1 of row 3, which would be index 10, and the count of 10 rules
  // it out.
  expect(grid({ repeatX: 3 }).indexAt(x, y)).toBe(index);
});

/*
 * Runs a real `List` on the stage, with the clock stepped by hand and touches sent through
 * `pointer`. The render handler notes each row it draws, so the tests can tell which cells were
 * drawn again and which were merely kept or moved. Reading `cells` or calling `getCell` completes
 * the layout by itself, so a test about frames has to look at `drawn` first. Unless a test changes
 * it, the view is 200 high and the cells 50, which makes four rows.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { fillInTurn } from '../display/arrival';
import { Box } from '../display/Box';
import { pointer } from '../display/Pointer';
import { stage } from '../display/Stage';
import { clock } from '../time/Clock';
import { Handler } from '../time/Handler';
import { List } from './List';

class Cell extends Box {
  static made = 0;
  /**
   * Stays -1 until the render handler has run for this cell.
   */
  row = -1;

  constructor() {
    super();
    Cell.made++;
    this.size(100, 50);
  }
}

let list: List<Cell, string>;
let drawn: number[];

const rows = (count: number) => Array.from({ length: count }, (_, i) => `row ${i}`);
const shown = () => list.cells.map((cell) => cell.row);

/** Draws a frame and tells which rows were rendered in it. */
function frame(ms = 16): number[] {
  // A new array for each frame, so the result holds only what this step rendered.
  drawn = [];
  clock.step(ms);
  return drawn;
}

beforeEach(() => {
  list = new List();
  list.cellClass = Cell;
  list.size(100, 200);
  list.renderHandler = (cell, index) => {
    cell.row = index;
    drawn.push(index);
  };
  stage.addChild(list);
  drawn = [];
  Cell.made = 0;
});
// Also runs after a test that destroyed the list itself; a second `destroy` returns at once.
afterEach(() => list.destroy());

describe('cells', () => {
  it('exist only for rows in view and are used again', () => {
    list.array = rows(10_000);
    frame();
    expect(shown()).toEqual([0, 1, 2, 3]);
    for (let y = 0; y < 5000; y += 70) {
      list.scrollY = y;
      frame();
    }
    // A view of 200 that starts within a row touches five rows: at 70 these are rows 1 to 5.
    expect(Cell.made).toBeLessThanOrEqual(5);
    // The last scroll place is 4970, so row 99, from 4950 to 5000, is still partly in view while
    // row 3 has long lost its cell.
    expect([list.getCell(3), list.getCell(99)?.row, list.getCell(-1), list.getCell(1e6)]).toEqual([
      undefined,
      99,
      undefined,
      undefined,
    ]);
  });

  it('show the same rows again after the list was empty', () => {
    list.array = rows(3);
    frame();
    const before = [...list.cells];
    list.array = [];
    frame();
    list.array = rows(3);
    frame();
    // Spare cells are taken in the order they were released, so each row gets back the cell that
    // already shows its content.
    expect([...list.cells].map((cell) => before.indexOf(cell))).toEqual([0, 1, 2]);
  });

  it('come two lines a frame while their window opens, and a touch selects none that is not there yet', () => {
    fillInTurn(list);
    list.array = rows(100);
    const selected = vi.fn();
    list.selectable = true;
    list.selectHandler = selected;
    const tap = (y: number) => {
      pointer.down(50, y);
      pointer.up(50, y);
    };
    expect(frame()).toEqual([]);
    expect(frame()).toEqual([0, 1]);
    // 175 lies in row 3, which is in view but has no cell yet, so the tap finds no index.
    tap(175);
    expect(selected).not.toHaveBeenCalled();
    expect(frame()).toEqual([2, 3]);
    tap(175);
    expect(selected).toHaveBeenCalledWith(3);
  });

  it('are all there for whoever asks for one', () => {
    fillInTurn(list);
    list.array = rows(100);
    frame();
    // `getCell` fills all missing rows regardless of the limit per frame, which leaves nothing for
    // the next frame.
    expect(list.getCell(3)?.row).toBe(3);
    expect(frame()).toEqual([]);
  });

  // Row 4 starts at 200, so a scroll of half a pixel brings it in. With a space of 10 the rows
  // start at 0, 60, 120 and 180: the same four stay in view and their cells only move.
  it.each<[string, () => void, number[]]>([
    ['a sliver of the next row draws it', () => (list.scrollY = 0.5), [4]],
    ['a scroll draws the new row only', () => (list.scrollY = 50), [4]],
    ['a jump draws all', () => list.scrollTo(50), [50, 51, 52, 53]],
    ['new data draws all', () => (list.array = rows(10)), [0, 1, 2, 3]],
    ['refresh draws all', () => list.refresh(), [0, 1, 2, 3]],
    ['a larger view draws what is new', () => (list.height = 300), [4, 5]],
    ['more space between the rows draws nothing', () => (list.spaceY = 10), []],
    ['an equal value draws nothing', () => (list.repeatX = 0), []],
    ['a selection draws nothing', () => (list.selectedIndex = 2), []],
  ])('%s', (_, change, expected) => {
    list.array = rows(100);
    frame();
    change();
    expect(frame()).toEqual(expected);
    // A second frame without a change must draw nothing, or the list would be rendering all the
    // time.
    expect(frame()).toEqual([]);
  });

  it('are drawn before the next frame shows, or at once when they are read', () => {
    list.array = rows(3);
    expect(drawn).toEqual([]);
    expect(list.getCell(1)?.row).toBe(1);
    expect(frame()).toEqual([]);
    list.scrollTo(0);
    list.array = rows(2);
    expect(list.cells.length).toBe(2);
  });

  it('lie in their places, also far down', () => {
    list.array = rows(100_000);
    // Cell places count from the last multiple of 65536. Row 1309 starts at 65450, just before the
    // first one; row 1311 starts at 65550 and its cell gets y 14.
    for (const index of [0, 1309, 1311, 99_990]) {
      list.scrollTo(index);
      expect(list.getCell(index)?.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 0, y: 0 });
      expect(list.getCell(index + 1)?.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 0, y: 50 });
      expect(list.getCell(index)?.y).toBeLessThan(70_000);
    }
  });

  it('leave the screen with their rows and come back', () => {
    list.array = rows(4);
    frame();
    list.array = rows(1);
    frame();
    expect(list.numChildren).toBe(1);
    list.array = rows(4);
    expect(shown()).toEqual([0, 1, 2, 3]);
    // The three cells that left the screen were kept as spares, so no new ones are made.
    expect(Cell.made).toBe(4);
    const { cells } = list;
    list.destroy();
    expect(cells.every((cell) => cell.destroyed)).toBe(true);
    // Whoever still fills it draws nothing.
    drawn = [];
    list.array = rows(3);
    list.scrollTo(2);
    expect([drawn, list.scrollY]).toEqual([[], 0]);
  });

  it('are drawn although one row fails', () => {
    const report = vi.spyOn(clock, 'onError').mockImplementation(() => {});
    list.renderHandler = (cell, index) => {
      if (index === 1) throw new Error('broken row');
      cell.row = index;
    };
    list.array = rows(3);
    // The failing row keeps its cell, which still says -1, and the rows after it are rendered as
    // usual.
    expect(shown()).toEqual([0, -1, 2]);
    expect(report).toHaveBeenCalledTimes(1);
    report.mockRestore();
  });

  it('stand side by side in a list that scrolls sideways', () => {
    list.horizontal = true;
    list.spaceX = 10;
    list.size(250, 50);
    list.array = rows(9);
    list.scrollTo(3);
    expect(shown()).toEqual([3, 4, 5]);
    expect(list.getCell(4)?.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 110, y: 0 });
    // Nine cells with their gaps, less the gap after the last one and the width of the view: 730.
    expect(list.maxScrollX).toBe(9 * 110 - 10 - 250);
  });
});

describe('new data', () => {
  // Eight rows are 400 high, which leaves 200 to scroll; two rows fit into the view. The selection
  // stays 7 even when there is no such row any more.
  it.each([
    ['keeps the scroll place', 100, 500, 500],
    ['clamps it', 8, 500, 200],
    ['of one page goes to the start', 2, 500, 0],
  ])('%s', (_, count, from, to) => {
    list.array = rows(100);
    list.scrollY = from;
    list.selectedIndex = 7;
    list.array = rows(count);
    expect([list.scrollY, list.selectedIndex]).toEqual([to, 7]);
  });

  it('changes the natural size at once', () => {
    const plain = new List();
    plain.cellClass = Cell;
    plain.array = rows(3);
    expect([plain.width, plain.height]).toEqual([100, 150]);
    // Two rows now make the natural height of 100, and the third remains as 50 to scroll.
    plain.repeatY = 2;
    expect([plain.height, plain.maxScrollY]).toEqual([100, 50]);
    plain.destroy();
  });
});

describe('selection', () => {
  const tap = (y: number, to = y) => {
    pointer.down(50, y);
    pointer.up(50, to);
  };

  it('follows taps when it may, and runs the handler at each change', () => {
    const chosen: number[] = [];
    list.selectHandler = (index) => chosen.push(index);
    list.array = rows(100);
    // With this scroll, 60 lies in row 1 and 130 in row 3. 124 is at 149 in the content, the last
    // pixel of row 2, so a press at 130 released there selects nothing.
    list.scrollY = 25;
    frame();
    tap(60);
    expect(list.selectedIndex).toBe(-1);
    list.selectable = true;
    tap(60);
    tap(60);
    tap(130, 124);
    tap(130);
    list.selectedIndex = 3;
    list.selectedIndex = 70;
    expect(chosen).toEqual([1, 3, 70]);
  });

  it('may be set back by the handler', () => {
    list.selectHandler = Handler.create(list, (index: number) => {
      // The inner assignment runs the handler once more, with 1, and ends there.
      if (index === 2) list.selectedIndex = 1;
    });
    list.selectedIndex = 1;
    list.selectedIndex = 2;
    expect(list.selectedIndex).toBe(1);
  });

  it('comes from buttons within a cell too', () => {
    list.selectable = true;
    list.array = rows(4);
    const inside = new Box().size(20, 20);
    // The touch now hits this box instead of the list, so the row has to be found by the cell that
    // contains the target.
    inside.mouseEnabled = true;
    list.getCell(2)?.addChild(inside);
    pointer.down(10, 110);
    pointer.up(10, 110);
    expect(list.selectedIndex).toBe(2);
  });

  it('is not made by a scroll', () => {
    list.selectable = true;
    list.array = rows(100);
    frame();
    pointer.down(50, 150);
    pointer.move(50, 120);
    pointer.move(50, 140);
    // The finger is released where it went down, so the place alone would pass for a tap on row 3.
    pointer.up(50, 150);
    expect(list.selectedIndex).toBe(-1);
  });
});

it('follows a finger without being asked, and leaves touches to what lies behind it while all rows fit', () => {
  const behind = new Box().size(100, 200);
  let touches = 0;
  behind.on('mousedown', behind, () => touches++);
  stage.addChildAt(behind, 0);
  const dragUp = (count: number): number => {
    list.array = rows(count);
    frame();
    pointer.down(50, 150);
    pointer.move(50, 130);
    pointer.move(50, 90);
    pointer.up(50, 90);
    return list.scrollY;
  };
  // Four rows fit exactly, so the touch goes to the box behind. With forty the list takes it, and
  // the count stays 1. The scroll of 40 is the way from 130 to 90; the first move doesn't count.
  expect([dragUp(4), touches]).toEqual([0, 1]);
  expect([dragUp(40), touches]).toEqual([40, 1]);
  behind.destroy();
});

it('slides to a row, until a finger stops it', () => {
  list.array = rows(100);
  list.tweenTo(20, 100);
  // 60 of the 100 ms have passed after these two frames, so the list must be on its way to row 20
  // at 1000.
  frame(50);
  frame(10);
  expect(list.scrollY).toBeGreaterThan(0);
  expect(list.scrollY).toBeLessThan(1000);
  frame(100);
  expect(list.scrollY).toBe(1000);
  list.tweenTo(0, 100);
  frame(16);
  pointer.down(50, 50);
  // Read after the touch, which stops the slide; the long frame that follows would otherwise
  // finish it at 0.
  const caught = list.scrollY;
  frame(200);
  expect(list.scrollY).toBe(caught);
  pointer.up(50, 50);
});

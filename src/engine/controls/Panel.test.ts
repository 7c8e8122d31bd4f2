/*
 * Drives a Panel on the real stage, pointer, clock and tweens, and reads back its scroll offsets
 * and events. Most cases share a view of 300 by 400 over a content 1000 high, which leaves a range
 * of 600 points. Time passes only where a test steps the clock, so throws and springs need
 * explicit frames, while offsets set by code can be read at once.
 */
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { Box } from '../display/Box';
import { pointer } from '../display/Pointer';
import { stage } from '../display/Stage';
import { clock } from '../time/Clock';
import { tweens } from '../time/Tweens';
import { Panel } from './Panel';

let panel: Panel;
let content: Box;

beforeEach(() => {
  panel = new Panel();
  content = new Box().size(300, 1000);
  panel.addChild(content);
  panel.vertical = true;
  panel.size(300, 400);
  stage.addChild(panel);
});
// Harmless after a test that has destroyed the panel itself, because a second destroy returns at
// once.
afterEach(() => panel.destroy());

function drag(fromX: number, fromY: number, dx: number, dy: number): void {
  pointer.down(fromX, fromY);
  for (let i = 1; i <= 10; i++) pointer.move(fromX + (dx * i) / 10, fromY + (dy * i) / 10);
  // The finger rests, so that nothing is thrown.
  for (let i = 0; i < 10; i++) clock.step(16);
  // Each resting frame quarters the measured speed. 90 points in the first frame of 16 ms count as
  // about 4.2 points per ms, and nine frames later far less than the 0.01 below which a release
  // throws nothing.
  pointer.up(fromX + dx, fromY + dy);
}

/**
 * 200 frames are 3200 ms. Even the fastest throw, 8 points per ms, needs only about 2200 ms to
 * fall below the slowest speed.
 */
function settle(): void {
  for (let i = 0; i < 200; i++) clock.step(16);
}

describe('a panel that does not scroll', () => {
  it('is a progress bar: its width cuts the fill, which keeps its size', () => {
    const bar = new Panel();
    const fill = new Box().size(200, 20);
    fill.mouseEnabled = true;
    bar.addChild(fill);
    stage.addChild(bar);
    expect([bar.width, bar.height]).toEqual([200, 20]);
    bar.width = 60;
    expect([bar.width, bar.height, fill.width, bar.maxScrollX]).toEqual([60, 20, 200, 0]);
    const hit = (x: number) => {
      let clicked = false;
      fill.once('click', bar, () => (clicked = true));
      pointer.down(x, 10);
      pointer.up(x, 10);
      return clicked;
    };
    // Both points lie on the fill, which is still 200 wide, but 70 is beyond the cut at 60.
    expect([hit(50), hit(70)]).toEqual([true, false]);
    bar.destroy();
  });

  it('lets presses through to what lies below', () => {
    panel.vertical = false;
    pointer.down(50, 50);
    pointer.move(50, 10);
    pointer.up(50, 10);
    expect(panel.scrollY).toBe(0);
  });
});

it.each([
  ['grows with its content', () => content.size(300, 1500), 1100],
  ['follows a child that moved', () => content.pos(0, 50), 650],
  ['can be set by hand', () => (panel.contentHeight = 2000), 1600],
  ['ends with the content', () => content.size(300, 100), 0],
  ['leaves hidden children out', () => (content.visible = false), 0],
])('the scroll range %s', (_, change, max) => {
  change();
  // The range is the content's far edge less the view of 400, and never below 0: a child moved
  // down by 50 gives 50 + 1000 - 400 = 650, and a content of 100 gives 0.
  expect(panel.maxScrollY).toBe(max);
});

it('keeps its place within a shorter content', () => {
  panel.scrollY = 600;
  content.height = 700;
  // Reading the offset first flushes the pending layout, which shortens the range to 700 - 400 and
  // pulls the resting axis back into it.
  expect(panel.scrollY).toBe(300);
});

it('moves by code and by tweens, and tells each movement', () => {
  let told = 0;
  panel.on('scroll', panel, () => told++);
  panel.scrollTo(50, 5000);
  // Without horizontal scrolling the range along x is 0, so the 50 is dropped; 5000 is cut to the
  // end at 600.
  expect([panel.scrollX, panel.scrollY]).toEqual([0, 600]);
  panel.scrollY = 600;
  // One event for the jump to 600, none for setting the same place again.
  expect(told).toBe(1);
  tweens.to(panel, { scrollY: 100 }, 100);
  settle();
  expect(panel.scrollY).toBe(100);
  expect(content.localToGlobal({ x: 0, y: 0 })).toEqual({ x: 0, y: -100 });
});

describe('a finger', () => {
  it('scrolls after 10 points, and cancels only the click', () => {
    const events: string[] = [];
    for (const type of ['mouseup', 'click']) content.on(type, content, () => events.push(type));
    pointer.down(50, 300);
    pointer.move(50, 291);
    expect(panel.scrollY).toBe(0);
    pointer.up(50, 291);
    expect(events).toEqual(['mouseup', 'click']);
    events.length = 0;
    drag(50, 300, 0, -100);
    // The first 10 of the 100 points only start the scrolling; the content follows the remaining
    // 90.
    expect(panel.scrollY).toBe(90);
    expect(events).toEqual(['mouseup']);
  });

  it('throws the content, which rests on a whole point', () => {
    pointer.down(50, 300);
    for (let i = 1; i <= 5; i++) {
      pointer.move(50, 300 - 20 * i);
      clock.step(16);
    }
    pointer.up(50, 200);
    settle();
    expect(panel.scrollY).toBeGreaterThan(200);
    expect(panel.scrollY % 1).toBe(0);
    // The panel takes its frame timer off the clock once both axes are at rest.
    expect(clock.timerCount).toBe(0);
  });

  it('moves a scaled panel by its own measure', () => {
    panel.scale(0.5, 0.5);
    drag(50, 150, 0, -60);
    // The finger moves in steps of 6, so scrolling starts at 12. The other 48 points of the stage
    // are 96 in a panel of half the size.
    expect(panel.scrollY).toBe(96);
  });

  it('stretches elastic ends, which swing back', () => {
    panel.elastic = true;
    drag(50, 100, 0, 100);
    // 90 points of pull beyond the end count half.
    expect(panel.scrollY).toBe(-45);
    settle();
    expect(panel.scrollY).toBe(0);
    // Now everything fits into the view, and a range of 0 does not stretch even when elastic.
    content.height = 300;
    drag(50, 100, 0, 100);
    expect(panel.scrollY).toBe(0);
  });

  it('has no effect without touch scrolling', () => {
    panel.touchScroll = false;
    drag(50, 300, 0, -100);
    expect(panel.scrollY).toBe(0);
  });
});

describe('nested panels', () => {
  let row: Panel;
  beforeEach(() => {
    row = new Panel();
    row.horizontal = true;
    row.size(300, 100);
    row.addChild(new Box().size(900, 100));
    panel.addChild(row);
  });

  it.each([
    ['sideways moves the row', -100, -20, 90, 0],
    ['upwards moves the page', -20, -100, 0, 90],
  ])('a drag %s', (_, dx, dy, x, y) => {
    drag(200, 50, dx, dy);
    expect([row.scrollX, panel.scrollY]).toEqual([x, y]);
  });

  // The row may scroll up and down here, but its content is as high as its view, so it has no
  // range to offer a finger.
  it('a row whose content fits leaves the drag to the page', () => {
    row.horizontal = false;
    row.vertical = true;
    drag(200, 50, 0, -100);
    expect([row.scrollY, panel.scrollY]).toEqual([0, 90]);
  });

  it('the wheel turns the one that it fits', () => {
    // The wheel events below carry no position, so the pointer has to be over the row beforehand.
    pointer.move(200, 50);
    stage.event('wheel', { deltaX: 0, deltaY: 40 });
    stage.event('wheel', { deltaX: 30, deltaY: 0 });
    expect([row.scrollX, panel.scrollY]).toEqual([30, 40]);
  });
});

it('a panel that is destroyed under the finger leaves the pointer free', () => {
  pointer.down(50, 300);
  pointer.move(50, 250);
  // The drag is under way by now, with a frame timer running; neither that timer nor the listener
  // for moves may outlive the panel.
  panel.destroy();
  pointer.move(50, 200);
  pointer.up(50, 200);
  clock.step(16);
  expect([clock.timerCount, stage.hasListener('mousemove')]).toEqual([0, false]);
});

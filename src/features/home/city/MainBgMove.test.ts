/*
 * Tests the scrolling of the city with a real pointer and a clock moved by hand. Each test gets a
 * fresh city 1800 points wide on a screen of 900, with two entrances, a far layer and a road that
 * reports where it was touched. `drag` leaves the finger down, so a test can go on moving it or
 * choose the moment of lifting; `touch` lifts it as well.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { fillTables } from '../../../core/data/testing';
import { Box, clock, type Node, pointer, stage, startEngine } from '../../../engine';
import { MainBgMove } from './MainBgMove';

const FRAME = 1000 / 60;
/** The city is 900 points wider than the screen. */
const END = 900;
let root: Box;
let far: Node;
let move: MainBgMove;
let opened: string[];

/**
 * Subtracting from 0 instead of negating avoids -0, which `toBe(0)` and `toEqual` would not accept
 * as 0.
 */
const offset = () => 0 - root.x;

/**
 * One frame passes before each move. The first move beyond 5 points just begins the drag, so with
 * 800, 790, 690 the city shifts by the last 100 and not by 110.
 */
function drag(...xs: readonly number[]): void {
  const [first = 0, ...others] = xs;
  pointer.down(first, 500);
  for (const x of others) {
    clock.step(FRAME);
    pointer.move(x, 500);
  }
}

function touch(from: number, to = from): void {
  drag(from, to);
  pointer.up(to, 500);
}

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
});

function build(inertia: number): void {
  // Must come before `MainBgMove` is made, which reads the inertia in its constructor.
  fillTables({ const: ['id args', `302 ${inertia}`] });
  root = stage.addChild(new Box().size(1800, 1600));
  const surface = root.addChild(new Box().size(1800, 1600));
  surface.mouseEnabled = true;
  far = root.addChild(new Box());
  opened = [];
  move = new MainBgMove(root, surface, 1800);
  move.slowTarget([{ layer: far, rate: 30 }]);
  for (const [name, x] of [
    ['smithy', 100],
    ['inn', 300],
  ] as const) {
    // The entrances reach from 100 to 200 and from 300 to 400, and from 450 to 550 in height, so a
    // finger at height 500 meets them.
    move.AddClick({ x, y: 450, width: 100, height: 100 }, opened, () => opened.push(name));
  }
  move.AddClickBg(({ x }) => opened.push(`road ${x}`));
}

beforeEach(() => build(200));
afterEach(() => {
  move.dispose();
  root.destroy();
});

describe('a touch', () => {
  it.each([
    ['opens the entrance under it', 150, 150, ['smithy']],
    ['may tremble by 5 points', 150, 155, ['smithy']],
    ['is a drag from 6 points on', 150, 156, []],
    ['opens nothing when it ends on another entrance', 198, 302, []],
    ['sends the role there beside the entrances', 600, 600, ['road 600']],
  ])('%s', (_what, from, to, expected) => {
    touch(from, to);
    expect(opened).toEqual(expected);
  });

  it('finds the entrances where the city has been dragged to', () => {
    move.forceToPosX(200);
    // 150 on the screen is now 350 in the city, inside the inn.
    touch(150);
    expect(opened).toEqual(['inn']);
  });

  it('is ignored while a story holds the role', () => {
    move.canClickMap = false;
    touch(150);
    touch(700, 300);
    expect([opened, offset()]).toEqual([[], 0]);
  });
});

describe('a drag', () => {
  it('may begin on somebody, who answers a touch alone', () => {
    const somebody = root.addChild(new Box().size(100, 100).pos(800, 450));
    somebody.on('click', opened, () => opened.push('somebody'));
    drag(850, 840, 740);
    pointer.up(740, 500);
    expect([offset(), opened]).toEqual([100, []]);
    // The city has moved by 100, so 750 on the screen is 850 in the city, where somebody stands.
    touch(750);
    expect(opened).toEqual(['somebody']);
  });

  it('moves the city between its edges, and the far layer less', () => {
    drag(800, 790, 690);
    // The far layer has a rate of 30 and is pushed back by 70 of the 100, so it seems to move by
    // 30.
    expect([offset(), far.x]).toEqual([100, 70]);
    // 190 points back from an offset of 100 would lead to -90; the city stops at 0.
    pointer.move(880, 500);
    expect(offset()).toBe(0);
    pointer.up(880, 500);
    move.forceToPosX(600);
    drag(880, 870, 10);
    expect(offset()).toBe(END);
    pointer.up(10, 500);
  });

  it('swings on after a flick, slower from frame to frame', () => {
    drag(800, 790, 690);
    pointer.up(690, 500);
    const steps = Array.from({ length: 3 }, () => {
      const before = offset();
      clock.step(FRAME);
      return offset() - before;
    });
    // The inertia of 200 gives a factor of 0.95 * 200 / 280 = 0.679, so a last move of 100 is
    // followed by a step of 67.9.
    expect(steps[0]).toBeCloseTo(67.9, 1);
    expect(steps[1]! / steps[0]!).toBeCloseTo(0.679, 3);
    clock.step(3000);
    expect(clock.timerCount).toBe(0);
  });

  it('swings as far on a slow screen as on a fast one', () => {
    const reach = (ms: number) => {
      move.forceToPosX(0);
      drag(800, 790, 760);
      pointer.up(760, 500);
      for (let time = 0; time < 1000; time += ms) clock.step(ms);
      return offset();
    };
    // The two are near each other but not equal: both drag by 30 first, then the swing brings half
    // frames to about 100 and whole frames to about 93. The check allows a difference of 0.5 in
    // the ratio.
    expect(reach(FRAME / 2) / reach(FRAME)).toBeCloseTo(1, 0);
  });

  it('stops dead when the finger rested before it left, and when it touches again', () => {
    drag(800, 790, 690);
    // One millisecond beyond the 100 within which lifting the finger still counts as a flick.
    clock.step(101);
    pointer.up(690, 500);
    clock.step(FRAME);
    expect(offset()).toBe(100);
    drag(800, 790, 690);
    pointer.up(690, 500);
    pointer.down(500, 500);
    clock.step(FRAME);
    expect(offset()).toBe(200);
    pointer.up(500, 500);
  });

  it('with the strongest swing ends only at the edge', () => {
    move.dispose();
    root.destroy();
    // 0.95 * 295 / 280 is just above 1 and is cut to 1, so the swing does not slow down. At 30
    // points a frame it needs 29 frames from 30 to 900, and 40 are enough to see it stop.
    build(295);
    drag(800, 790, 760);
    pointer.up(760, 500);
    for (let i = 0; i < 40; i++) clock.step(FRAME);
    expect(offset()).toBe(END);
    expect(clock.timerCount).toBe(0);
  });
});

describe('a glide', () => {
  it('takes its time, ignores touches, and keeps the far layer along', () => {
    move.tweenToOpenID(400, 1000);
    clock.step(0);
    clock.step(500);
    // Half the time has brought half the way, so the glide runs evenly.
    expect(offset()).toBeCloseTo(200, 0);
    expect(far.x).toBeCloseTo(140, 0);
    touch(150);
    expect(opened).toEqual([]);
    clock.step(600);
    expect([offset(), far.x]).toEqual([400, 280]);
    touch(150);
    // 150 on the screen is 550 in the city, past both entrances, so the road answers.
    expect(opened).toEqual(['road 550']);
    expect(clock.timerCount).toBe(0);
  });

  it('ends at the edge', () => {
    move.tweenToOpenID(5000, 100);
    clock.step(0);
    clock.step(200);
    expect(offset()).toBe(END);
  });
});

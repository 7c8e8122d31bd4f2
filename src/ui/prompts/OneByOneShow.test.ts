/*
 * Checks the timing, scrolling and ending of OneByOneShow on plain boxes, laid out like the cells
 * of a reward, five to a line. The engine's clock is moved by hand, so nothing waits for real
 * time. A slot is 1000 / 12 ms, and cells come two slots apart after a delay of 500 ms.
 */
import { beforeAll, expect, it, vi } from 'vitest';
import { Box, clock, Panel, Sprite, startEngine } from '../../engine';
import { OneByOneShow, type RevealedCell } from './OneByOneShow';

const SIZE = 144;
const GAP = 30;

function cell(parent: Sprite | Panel, index: number): RevealedCell {
  const body = new Box().size(SIZE, SIZE);
  body.pos((index % 5) * (SIZE + GAP), Math.floor(index / 5) * (SIZE + GAP));
  parent.addChild(body);
  const Visible = (visible: boolean) => {
    body.visible = visible;
  };
  return { body, Visible, GetH: () => SIZE, ResetPosToCenter: () => {} };
}

function reveal<P extends Sprite | Panel>(parent: P, count: number) {
  const cells = Array.from({ length: count }, (_, index) => cell(parent, index));
  const shown = () => cells.filter(({ body }) => body.visible).length;
  return { parent, shown, run: OneByOneShow.append(parent, cells, 5, GAP, 500) };
}

function longList(count: number) {
  const panel = new Panel();
  panel.vertical = true;
  panel.size(900, 2 * SIZE + GAP + 20);
  return reveal(panel, count);
}

function frames(ms: number): void {
  for (let passed = 0; passed < ms; passed += 10) clock.step(10);
}

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
});

it('shows the third of three cells four slots after the first', () => {
  const { shown, run } = reveal(new Sprite(), 3);
  // The cells come at 500, 667 and 833 ms; the looks at 490, 510, 820 and 850 ms lie just before
  // or after these.
  const counts = [490, 20, 310, 30].map((ms) => {
    frames(ms);
    return shown();
  });
  expect(counts).toEqual([0, 1, 2, 3]);
  frames(400);
  expect(run.clickEnd()).toBe(true);
});

it('scrolls to the third line when its first cell comes', () => {
  const { parent, shown } = longList(12);
  // The tenth cell comes at 2000 ms, the eleventh, which opens the third line, at 2167 ms. This
  // look falls between them, so nothing has scrolled yet.
  frames(500 + 9 * 167 + 20);
  expect([shown(), parent.scrollY]).toEqual([10, 0]);
  frames(350);
  expect([shown() > 10, parent.scrollY]).toEqual([true, parent.maxScrollY]);
});

it('shows everything at the first touch, and is over at the second', () => {
  const { parent, shown, run } = longList(22);
  frames(700);
  expect([run.clickEnd(), shown(), parent.scrollY]).toEqual([false, 22, parent.maxScrollY]);
  expect(run.clickEnd()).toBe(true);
  // Long enough for every timer that was pending at the first touch; one left over would pull the
  // list back to an earlier line.
  frames(3000);
  expect(parent.scrollY).toBe(parent.maxScrollY);
});

it('ends when its parent has gone', () => {
  const { parent, run } = reveal(new Sprite(), 5);
  const timers = clock.timerCount;
  parent.destroy();
  frames(520);
  // The first timer finds the parent destroyed and clears the other four with it.
  expect([run.isdelete, clock.timerCount]).toEqual([true, timers - 5]);
});

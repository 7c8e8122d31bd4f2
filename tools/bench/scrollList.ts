/*
 * Times a frame of scrolling in a list of 20 rows and in one of 10,000, and reckons how many times
 * longer the long one takes. One builder makes both lists, and their pictures are loaded before
 * the timing begins. In each round the lists go onto the stage one after the other, scroll along
 * the same path and leave it again, so neither is there while the other is measured.
 */
import { Box, clock, Image, Label, List, stage, startEngine } from '../../src/engine';
import type { Measure } from '../bench';
import { median, scriptTime } from '../measure';

const ROUNDS = 21;
const FRAMES = 300;
const STEP = 13;
const PICTURES = 20;

class Row extends Box {
  readonly icon = this.addChild(new Image());
  readonly title = this.addChild(new Label());

  constructor() {
    super();
    this.size(820, 156);
    this.title.pos(170, 50);
  }
}

function createList(count: number): List<Row, number> {
  const list = new List<Row, number>();
  list.cellClass = Row;
  list.size(820, 700);
  list.renderHandler = (cell, index) => {
    // The numbers repeat: row 19 shows 3020 and row 20 shows 3001 again, so the long list needs no
    // more pictures than the short one.
    cell.icon.skin = `res/icon/item/${3001 + (index % PICTURES)}.png`;
    cell.title.text = `第${index}行`;
  };
  list.array = Array.from({ length: count }, (_, i) => i);
  return list;
}

const rest = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Rows without their pictures would be measured far too fast. */
async function loadPictures(list: List<Row, number>): Promise<void> {
  stage.addChild(list);
  for (let row = 0; row < PICTURES; row += 3) {
    list.scrollTo(row);
    for (let tries = 0; list.cells.some((cell) => cell.icon.width === 0); tries++) {
      if (tries > 200) throw new Error('The pictures of the list do not arrive');
      await rest(50);
    }
  }
  list.removeSelf();
}

/** Milliseconds of a frame in which the list scrolls up and down its first rows. */
function scroll(list: List<Row, number>): number {
  stage.addChild(list);
  list.scrollTo(0, 0);
  clock.step(16);
  let total = 0;
  let step = STEP;
  for (let frame = 0; frame < FRAMES; frame++) {
    // Turns before leaving the range of 0 to 2300: 176 steps of 13 reach 2288, the next would give
    // 2301, so the remaining 124 frames go back to 676.
    if (list.scrollY + step > 2300 || list.scrollY + step < 0) step = -step;
    total += scriptTime(() => {
      list.scrollY += step;
      clock.step(16);
    });
  }
  list.removeSelf();
  return total / FRAMES;
}

/** A long list against a short one, in alternating rounds. */
export default async function scrollList(): Promise<Measure[]> {
  await startEngine({ width: 900, height: 1600 });
  const short = createList(20);
  const long = createList(10_000);
  await loadPictures(short);
  await loadPictures(long);
  const times: { short: number[]; long: number[] } = { short: [], long: [] };
  for (let round = 0; round < ROUNDS; round++) {
    times.short.push(scroll(short));
    times.long.push(scroll(long));
    await rest(20);
  }
  // Compared round by round, so that a slow spell of the machine weighs on both sides of a ratio.
  const ratios = times.long.map((time, round) => time / times.short[round]!);
  return [
    { name: 'a frame of scrolling 20 rows', value: median(times.short), unit: 'ms' },
    { name: 'a frame of scrolling 10,000 rows', value: median(times.long), unit: 'ms' },
    { name: '10,000 rows against 20', value: median(ratios), unit: 'x', limit: 1.25 },
  ];
}

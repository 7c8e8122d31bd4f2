/*
 * Checks the two layout steps of a window on plain records, so no engine node is needed: reachDown
 * gives papers the free height of a screen, and endPapers takes back what their rows don't fill.
 * Expected places keep the order of the input parts.
 */
import { expect, it } from 'vitest';
import { endPapers, reachDown } from './fit';
import type { Part, Role } from './parts';

const part = (role: Role, top: number, end: number, rows?: number): Part => ({ role, top, end, rows });
const places = (parts: readonly Part[]) => parts.map(({ top, end }) => [top, end]);

/** A note, a paper with a list and a button below it, and tabs under the paper. */
const WINDOW = [
  part('paper', 120, 420),
  part('paper', 440, 1340),
  part('list', 460, 1200, 400),
  part('other', 1220, 1300),
  part('tabs', 1360, 1460),
];

it('gives the room below to the lowest paper and its list; the rest goes along', () => {
  // The tabs end lowest, so 1960 - 20 - 1460 leaves 480 for everything from the second paper on.
  expect(places(reachDown(WINDOW, 1960))).toEqual([
    [120, 420],
    [440, 1820],
    [460, 1680],
    [1700, 1780],
    [1840, 1940],
  ]);
});

it('ends above what keeps to the lower edge of the screen; a ground reaches the edge', () => {
  const back = part('pinned', 1860, 1960);
  expect(places(reachDown([...WINDOW, back], 1960))[1]).toEqual([440, 1720]);
  // A ground skips both the gap of 20 and the pinned part: 1960 - 1600 adds 360.
  expect(places(reachDown([part('ground', 420, 1600), back], 1960))).toEqual([
    [420, 1960],
    [1860, 1960],
  ]);
});

it('keeps a button at its place on a paper that hides a shorter one', () => {
  const window = [part('paper', 276, 1400), part('paper', 812, 1622), part('other', 1452, 1536)];
  // Neither paper begins below the other, so both count as lowest and share one end.
  expect(places(reachDown(window, 1960))).toEqual([
    [276, 1940],
    [812, 1940],
    [1452, 1536],
  ]);
});

it('ends with the rows; what stands under the paper stays', () => {
  // Rows end at 460 + 400 = 860, which frees 1200 - 860 = 340.
  expect(places(endPapers(WINDOW))).toEqual([
    [120, 420],
    [440, 1000],
    [460, 860],
    [880, 960],
    [1360, 1460],
  ]);
});

it('shortens the frame of the list that has fewer rows, not of one above it', () => {
  const [upper, lower] = [part('frame', 100, 500), part('frame', 520, 920)];
  const lists = [part('list', 120, 480, 360), part('list', 540, 900, 180)];
  // The lower rows end at 720 and free 180; the upper list ends above that already, so its frame
  // keeps its height.
  const [, ...inside] = places(endPapers([part('paper', 0, 1000), upper, lower, ...lists], true));
  expect(inside).toEqual([
    [100, 500],
    [520, 740],
    [120, 480],
    [540, 720],
  ]);
});

it('reaches down to tabs at its foot', () => {
  const [, paper, list] = WINDOW as [Part, Part, Part];
  // Tabs that begin below the list's end count as a foot, so nothing shrinks despite the few rows.
  const window = [paper, list, part('tabs', 1220, 1300)];
  expect(endPapers(window)).toEqual(window);
});

it('leaves room for what stands beside the rows, and brings up what an empty list says', () => {
  const [note, paper, list, button] = WINDOW as [Part, Part, Part, Part];
  const words = part('other', 760, 900);
  expect(places(endPapers([note, paper, list, button, words]))[1]).toEqual([440, 1040]);
  // The words rise by 760 - 460 - 36 = 264 to end at 636; with 40 below them the list ends at 676,
  // which frees 524.
  expect(places(endPapers([note, paper, { ...list, rows: 0 }, button, words])).slice(1)).toEqual([
    [440, 816],
    [460, 676],
    [696, 776],
    [496, 636],
  ]);
});

/*
 * Checks how many steps the light takes over a tower and which cells stay lit at the end.
 */
import { expect, it } from 'vitest';
import { towerLight } from './towerLight';

const SIZES = [6, 5, 4, 4];

it('looks for a single prize along its layer and rests on it', () => {
  const steps = towerLight(SIZES, [[1, 4]]);
  expect(steps).toHaveLength(3 * 6 + 5);
  expect(steps.at(-1)).toEqual([[1, 4]]);
});

it('looks along one layer for a single prize that stands there twice', () => {
  const twice = [
    [1, 2],
    [1, 4],
  ] as const;
  // Without `true`, two prizes would be sought layer by layer.
  const steps = towerLight(SIZES, twice, true);
  expect(steps).toHaveLength(3 * 6 + 5);
  expect(steps.at(-1)).toEqual(twice);
});

it('looks for many from the top down and leaves all of them lit', () => {
  const steps = towerLight(SIZES, [
    [3, 1],
    [4, 2],
    [3, 1],
  ]);
  // Each lap is four layers and a dark step; the sweep then crosses four cells of layer 4 and two
  // of layer 3.
  expect(steps).toHaveLength(3 * 5 + 6);
  expect(steps[4]).toEqual([]);
  expect(steps.at(-1)).toEqual([
    [4, 2],
    [3, 1],
  ]);
});

it('lights nothing for prizes without a cell', () => {
  expect(towerLight(SIZES, [])).toEqual([]);
  // Layer 9 has no size, so there are no cells to lap or sweep.
  expect(towerLight(SIZES, [[9, 0]])).toHaveLength(0);
});

/*
 * Checks the arithmetic of the tree of 31 matches in both directions, and the result that a
 * player's last match gives him.
 */
import { expect, it } from 'vitest';
import { create } from '../../../proto';
import { before, next, reached, roundOf, winner } from './bracket';

const match = (roundId: number, oneId: string, twoId: string, numOne: number, numTwo: number) =>
  create('Chart', { roundId, oneId, twoId, numOne, numTwo });

it('leads from the first match to the final, and back', () => {
  const way = [1];
  while (way.at(-1)! < 31) way.push(next(way.at(-1)!));
  expect(way).toEqual([1, 17, 25, 29, 31]);
  expect([16, 24, 28, 30].map(next)).toEqual([24, 28, 30, 31]);
  expect([17, 24, 31].map((match) => [before(match, 1), before(match, 2)])).toEqual([
    [1, 2],
    [15, 16],
    [29, 30],
  ]);
  expect([1, 16, 17, 24, 25, 28, 29, 30, 31].map(roundOf)).toEqual([0, 0, 1, 1, 2, 2, 3, 3, 4]);
});

it('says how far somebody has come', () => {
  // Here a wins match 1 but loses 17, so the later match counts and gives 16q. e plays nowhere and
  // the empty id is never matched, so both give wsb.
  const charts = [match(1, 'a', 'b', 3, 1), match(17, 'a', 'c', 1, 3), match(31, 'c', 'd', 2, 3)];
  expect(['b', 'a', 'c', 'd', 'e', ''].map((rid) => reached(charts, rid))).toEqual([
    '32q',
    '16q',
    'yajun',
    'guanjun',
    'wsb',
    'wsb',
  ]);
  // At 2:2 neither side has the three games a win needs.
  expect(winner(match(31, 'c', 'd', 2, 2))).toBeNull();
});

/*
 * Tests how the quiz state takes in messages and how `DaTiHelp` picks entries and finds rewards.
 * Each case starts from a cleared `PBdati` that has received one opening message, with question 4
 * and the players a and b at position 0.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables } from '../core/testing';
import { create, type People } from '../proto';
import { DaTiHelp } from './DaTiHelp';
import { PBdati, QuizState } from './PBdati';

const person = (rid: string, pos = 0): People => create('People', { rid, pos });

beforeEach(() => {
  PBdati.clear();
  PBdati.NDGC_5101(create('GC_5101', { state: QuizState.starting, id: 4, posInfo: [person('a'), person('b')] }));
});

// An update for b replaces his entry in place, while the unknown c is added at the end.
it('knows everybody by the last message about him', () => {
  PBdati.NDGC_5103({ update: person('b', 1) });
  PBdati.NDGC_5103({ update: person('c') });
  expect(PBdati.roleList.map(({ rid, pos }) => rid + pos)).toEqual(['a0', 'b1', 'c0']);
});

it('keeps the question when a message names none, and hears nothing more outside', () => {
  PBdati.NDGC_5104(create('GC_5104', { state: QuizState.revealed }));
  expect([PBdati.state, PBdati.titleId]).toEqual([QuizState.revealed, 4]);
  // With `init` off, the next message must change neither the state nor the question.
  PBdati.init = false;
  PBdati.NDGC_5104(create('GC_5104', { state: QuizState.over, id: 5 }));
  expect([PBdati.state, PBdati.titleId]).toEqual([QuizState.revealed, 4]);
});

it.each([
  { from: 5, left: 2 },
  { from: 2, left: 0 },
])('takes up to three of $from', ({ from, left }) => {
  const list = Array.from({ length: from }, (_, i) => i);
  const taken = DaTiHelp.getRandomArr(list);
  expect(list).toHaveLength(left);
  // Taken and remaining entries together must give the whole list again, so nothing is lost or
  // drawn twice.
  expect([...taken, ...list].sort()).toEqual(Array.from({ length: from }, (_, i) => i));
});

it.each([
  [1, 'a'],
  [3, 'b'],
  [4, ''],
])('place %i is worth "%s"', (rank, reward) => {
  // The second column is a range of places: 3 falls into 2_3, and 4 lies in no range and gives an
  // empty string.
  fillTables({ datijifen: ['id rank reward', '1 1_1 a', '2 2_3 b'] });
  expect(DaTiHelp.getRankRoleAward(rank)).toBe(reward);
});

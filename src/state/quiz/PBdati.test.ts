/*
 * Feeds server messages straight into the `PBdati` store and checks the fields they leave behind,
 * then checks the `DaTiHelp` rules against small tables filled per test. The store is one shared
 * object, so each test starts from a cleared one with a fresh entry message.
 */
import { beforeEach, expect, it } from 'vitest';
import { fillTables } from '../../core/data/testing';
import { DaTiHelp } from '../../features/contests/quiz/DaTiHelp';
import { create, type People } from '../../proto';
import { PBdati, QuizState } from './PBdati';

const person = (rid: string, pos = 0): People => create('People', { rid, pos });

beforeEach(() => {
  PBdati.clear();
  // The entry message also sets `init`; without it the store would drop the 5104 and 5110 messages
  // sent below.
  PBdati.NDGC_5101(create('GC_5101', { state: QuizState.starting, id: 4, posInfo: [person('a'), person('b')] }));
});

it('knows everybody by the last message about him', () => {
  PBdati.NDGC_5103({ update: person('b', 1) });
  PBdati.NDGC_5103({ update: person('c') });
  // A side of 9 is neither left nor right, so the store turns it into left and 'd0' is expected.
  PBdati.NDGC_5103({ update: person('d', 9) });
  PBdati.NDGC_5106({ rid: 'a' });
  expect(PBdati.roleList.map(({ rid, pos }) => rid + pos)).toEqual(['b1', 'c0', 'd0']);
});

it('keeps the question when a message names none, and hears nothing more outside', () => {
  // No id is given, and the store takes over only ids above 0, so question 4 stays.
  PBdati.NDGC_5104(create('GC_5104', { state: QuizState.revealed }));
  expect([PBdati.state, PBdati.titleId]).toEqual([QuizState.revealed, 4]);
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
  // The picked entries are removed from the list that was passed in: 5 leaves 2, and 2 leaves
  // none.
  expect(list).toHaveLength(left);
  expect([...taken, ...list].sort()).toEqual(Array.from({ length: from }, (_, i) => i));
});

it.each([
  [1, 'a'],
  [3, 'b'],
  [4, ''],
])('place %i is worth "%s"', (rank, reward) => {
  // Both ends of a rank range count: 3 still falls into 2_3, while 4 lies in no row and earns an
  // empty reward.
  fillTables({ datijifen: ['id rank reward', '1 1_1 a', '2 2_3 b'] });
  expect(DaTiHelp.getRankRoleAward(rank)).toBe(reward);
});

it('the palace exam keeps its own numbers, and a settlement ends it', () => {
  PBdati.NDGC_5101(create('GC_5101', { type: 1, goldNum: 900, key: 3 }));
  PBdati.NDGC_5110(create('GC_5110', { state: QuizState.answering, right: 2, remain: 7 }));
  expect(PBdati).toMatchObject({ maxGoldNum: 900, maxKey: 3, maxKeyNum: 2, maxRemain: 7, maxSettle: null });
  PBdati.NDGC_5113({ settle: create('AnswerSettle', { rank: 4 }) });
  expect(PBdati.maxSettle?.rank).toBe(4);
  // Entering the exam again drops the old settlement, so a past result can't show in a new round.
  PBdati.NDGC_5101(create('GC_5101', { type: 1 }));
  expect(PBdati.maxSettle).toBeNull();
});

it('offers the options of a question, and a comment on the result', () => {
  fillTables({
    palacekey: ['id Test', '11 1', '12 1', '21 2'],
    palaceevaluate: ['id range text icon', '1 0_2 少 a', '2 3_9 多 b'],
  });
  expect(DaTiHelp.getTitleOptionList(1).sort()).toEqual([11, 12]);
  expect(DaTiHelp.getMaxEndDianPingInfo(3)).toEqual({ text: '多', icon: 'b' });
  // A result beyond the last range gets empty texts and not the nearest comment.
  expect(DaTiHelp.getMaxEndDianPingInfo(10)).toEqual({ text: '', icon: '' });
});

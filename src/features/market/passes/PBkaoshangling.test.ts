/*
 * Checks that answers, which carry no page number, are filed in the order of the questions.
 */
import { expect, it } from 'vitest';
import { Unanswered } from '../../../core/net/Unanswered';
import { create } from '../../../proto';
import { PBkaoshangling } from './PBkaoshangling';

const answer = (id: number) =>
  PBkaoshangling.NDGC_1640(create('GC_1640', { infos: [{ id, buy: false, rewards: [] }] }));

it('gives each page its own passes, however often the player turns to and fro before they come', () => {
  const [MAIN, TOWER] = [1, 2];
  for (const page of [MAIN, TOWER, MAIN]) PBkaoshangling.reqData(page);
  answer(10);
  answer(20);
  Unanswered.end(1640);
  Unanswered.end(1640);
  PBkaoshangling.reqData(TOWER);
  answer(21);
  // Had the repeated question for MAIN joined the queue, 21 would now stand under MAIN instead of
  // TOWER.
  expect([MAIN, TOWER].map((page) => PBkaoshangling.listOf(page)[0]?.id)).toEqual([10, 21]);
});

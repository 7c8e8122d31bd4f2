/*
 * Plays the final and the way into it through a local client, with fake timers in place of
 * waiting. The first test joins by developer command and answers six questions; the second earns
 * its invitation in the ordinary quiz and then turns the clock to the hour of the exam.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AttrId } from '../../../../../src/defs/GameEnum';
import { LocalClient } from '../../../core/LocalClient';
import { testServer } from '../../../testServer';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the exam goes on while one is away, counts one rank, and shares its prize', () => {
  const server = testServer();
  const client = LocalClient.enter(server, 'achi');
  const player = server.players.get('achi')!;
  const before = player.get(AttrId.YuanBao);
  // Joins without an invitation and at any hour.
  client.send(1, { gmStr: 'exam' });
  client.send(5106, {});
  // The first question comes after 6 s, while he is away, so the exam is 2 s into it when he
  // returns.
  vi.advanceTimersByTime(8_000);
  client.send(5101, {});
  expect(client.last(5101)).toMatchObject({ type: 1, state: 2, life: 2 });

  /** The question is shown again with a life less after a wrong answer. */
  const answer = (isRight: boolean) => {
    // On his return the question came with 5101; later ones come with 5110.
    const { id } = client.last(5110) ?? client.last(5101)!;
    const right = Number(server.row('palacetest', id)?.trueKey);
    client.send(5111, { key: isRight ? right : right + 1 });
    // Old messages go before the clock moves, so that the next look finds the new question.
    client.clear();
    // 12 s for the answer and 5 s for the reveal lead 2 s into the next question.
    vi.advanceTimersByTime(17_000);
  };
  answer(false);
  expect(client.last(5110)).toMatchObject({ state: 2, life: 1, right: 0 });
  for (let i = 0; i < 5; i++) answer(true);
  const { trueNum, rank, time } = client.last(5113)!.settle!;
  expect(trueNum).toBe(5);
  // Six questions have 72 s; he has answered each at once.
  expect(time).toBeLessThan(20);
  expect(player.get(AttrId.YuanBao)).toBeGreaterThan(before);
  client.send(5112, {});
  expect(client.last(5112)!.myRank).toMatchObject({ rank, point: 5 });
});

test('who has answered enough questions is let into the exam at its hour, not before', () => {
  // Half an hour before it.
  const server = testServer(Date.UTC(2024, 4, 1, 10, 30));
  const client = LocalClient.enter(server, 'achi');
  client.send(5101, {});
  // Leaves time for enough quiz questions to earn the invitation.
  vi.advanceTimersByTime(10 * 60_000);
  expect(client.all(5104).some(({ answerUp }) => answerUp)).toBe(true);
  // Only the exam's reply to 5101 carries a type; the quiz's has none.
  const isExam = () => {
    client.send(5101, {});
    return Boolean(client.last(5101)?.type);
  };
  // Has to be asked before the clock turns: he is invited by now, but the hour hasn't come.
  const before = isExam();
  server.turnClock(30 * 60_000);
  vi.advanceTimersByTime(10_000);
  // The main screen calls him there: nothing else leads in at this hour.
  const { id = 0, status } = client.last(1017) ?? {};
  expect([status, server.row('yugao', id)?.note]).toEqual([1, '殿试']);
  expect([before, isExam()]).toEqual([false, true]);
});

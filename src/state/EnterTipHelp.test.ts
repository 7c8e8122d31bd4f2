/*
 * Checks when `EnterTipHelp` passes an invitation on and when it holds it back. The fishing store,
 * the guide and the sword war are replaced by plain objects whose flags the tests switch, and a
 * mock records what would be queued. The role, the day and the last events live in static fields
 * that no test resets, so only the mocks and flags start afresh each time.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { provide } from '../core/data/registry/helpers';
import { addOpeners } from '../core/data/registry/openers';
import { stub } from '../core/data/testing';
import { ServerTime } from '../core/time/ServerTime';
import { ReachTarget } from '../framework/ReachTarget';
import { SceneMng } from '../framework/SceneMng';
import { EnterTipHelp } from './EnterTipHelp';
import { PBfish } from './fishing/PBfish';
import { NewbieTask } from './newbie/NewbieTask';

const ReachTargetShow = vi.fn();
addOpeners({ ReachTargetShow });
const fish = { autoTipEnter: false };
const guide = { isHasTask: () => false };
const swordWar = { isBossScene: false };
stub(PBfish, fish);
stub(NewbieTask, guide);
provide('PBdaojianwar', swordWar as never);
const AllowPopUI = vi.spyOn(SceneMng, 'AllowPopUI');

beforeEach(() => {
  ReachTargetShow.mockClear();
  AllowPopUI.mockReturnValue(true);
  Object.assign(guide, { isHasTask: () => false });
  swordWar.isBossScene = false;
  fish.autoTipEnter = false;
});

// Kind 3 passes on the caller's argument, 5 replaces 9 with a fixed 0, and 28 passes none. Kinds 4
// and 99 have no entry and do nothing.
it.each([
  [3, [7, true], [['QiYuTipShow', [7, true], false]]],
  [5, 9, [['FishEnterShow', 0, false]]],
  [10, 12, [['KeZhanNewXiaKeTipShow', 12, false]]],
  [28, 1, [['DaTiMaxTipShow', undefined, false]]],
  [4, 1, []],
  [99, 1, []],
])('kind %i with %j queues %j', (kind, argument, queued) => {
  EnterTipHelp.open(kind, argument);
  expect([ReachTargetShow.mock.calls, fish.autoTipEnter]).toEqual([queued, kind === 5]);
});

// The third argument tells the queue to wait. The store is marked on queueing, not on showing, so
// a second offer can't slip in meanwhile.
it('waits for the end of a battle, and remembers at once that the event has offered itself', () => {
  AllowPopUI.mockReturnValue(false);
  EnterTipHelp.open(5);
  expect([ReachTargetShow.mock.calls, fish.autoTipEnter]).toEqual([[['FishEnterShow', 0, true]], true]);
});

// The store stays unmarked too, so the invitation isn't used up and can come later.
it.each([
  ['a guide task', () => Object.assign(guide, { isHasTask: () => true })],
  ['the boss of the sword war', () => Object.assign(swordWar, { isBossScene: true })],
])('does nothing during %s', (_case, begin) => {
  begin();
  EnterTipHelp.open(5);
  expect([ReachTargetShow.mock.calls, fish.autoTipEnter]).toEqual([[], false]);
});

// Waiting entries are compared by content: a new array [7, true] matches the queued one and is
// dropped, while [7, false] differs and goes through.
it('tells once what the server tells again while it still waits', () => {
  ReachTarget.addTarget('QiYuTipShow', [7, true]);
  for (const isFinish of [true, false]) EnterTipHelp.open(3, [7, isFinish]);
  expect(ReachTargetShow.mock.calls).toEqual([['QiYuTipShow', [7, false], false]]);
  // The queue is shared, so the entry added above has to go.
  ReachTarget.clear();
});

it('offers an event once a day', () => {
  for (const hour of [1, 2, 24]) {
    // The new day clears the mark, which makes the third offer the second one shown.
    if (hour === 24) EnterTipHelp.newDay();
    EnterTipHelp.offer(5);
  }
  expect(ReachTargetShow).toHaveBeenCalledTimes(2);
});

it('offers the final of an event on the same day', () => {
  // Two rows of the day's events under one kind. The change from 3 to 8 clears the mark; the
  // repeats don't.
  const [QUIZ, FINAL] = [3, 8];
  for (const event of [QUIZ, QUIZ, FINAL, FINAL]) EnterTipHelp.offer(5, event);
  expect(ReachTargetShow).toHaveBeenCalledTimes(2);
});

it('invites nobody back to an event where he has been, but to the next one', () => {
  // Marks event 11 as already offered, so only 12 gets through.
  EnterTipHelp.knows(5, 11);
  for (const event of [11, 12]) EnterTipHelp.offer(5, event);
  expect(ReachTargetShow).toHaveBeenCalledTimes(1);
});

it('invites whoever comes with another role or on another day anew', () => {
  const today = vi.spyOn(ServerTime, 'GetServerTimeZero');
  const logins = [
    ['one', 1],
    ['one', 1],
    ['two', 1],
    ['two', 2],
    ['two', 2],
  ] as const;
  const wereInvited = logins.map(([role, day]) => {
    today.mockReturnValue(day);
    EnterTipHelp.begin(role);
    // Read between `begin` and `open`: it shows whether entering the game has kept the mark of the
    // login before.
    const wasInvited = fish.autoTipEnter;
    EnterTipHelp.open(5);
    return wasInvited;
  });
  today.mockRestore();
  // The mark survives only a login with the same role on the same day, which are the second and
  // the last.
  expect(wereInvited).toEqual([false, true, false, false, true]);
});

/*
 * Checks when inviteToEvent asks the player, what each answer leads to, and what withdraws an open
 * question. The confirm box, the pop-up queue and the closing of windows are replaced by spies, so
 * the cases count calls and hand in the answer themselves. Events and clock are the real ones.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { EventMng } from '../../core/data/registry/EventMng';
import { clock } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { UILayerMng } from '../../framework/UILayerMng';
import { Confirm } from './Confirm';
import { inviteToEvent } from './inviteToEvent';

const next = vi.spyOn(ReachTarget, 'showNextOutFb').mockImplementation(() => {});
const closeAll = vi.spyOn(UILayerMng.gInst(), 'removeAll').mockImplementation(() => {});
/**
 * Its `ui` is the caller under which the listeners and the timer are registered, so one object
 * serves all cases.
 */
const question = { ui: {}, close: vi.fn() };
const ask = vi.spyOn(Confirm, 'showCountDown').mockReturnValue(question as unknown as Confirm);
const enter = vi.fn();

// The mocked close() removes nothing, so listeners and the timer of one case would otherwise fire
// in the next.
beforeEach(() => {
  vi.clearAllMocks();
  EventMng.instance.offAllCaller(question.ui);
  clock.clearAll(question.ui);
});

// `asks`, `entered` and `goesOn` are expected numbers of calls; an `answer` of null means that the
// question never comes.
it.each([
  { what: 'an event that is over', isOn: false, asks: 0, answer: null, entered: 0, goesOn: 1 },
  { what: 'a window that is open', isOn: true, windows: 1, asks: 0, answer: null, entered: 0, goesOn: 1 },
  { what: 'the place of the event itself', isOn: true, isThere: true, asks: 0, answer: null, entered: 0, goesOn: 1 },
  { what: 'a refusal', isOn: true, asks: 1, answer: 0, entered: 0, goesOn: 1 },
  { what: 'a yes, or no answer in time', isOn: true, asks: 1, answer: 1, entered: 1, goesOn: 0 },
  { what: 'a yes after the end', isOn: true, ends: true, asks: 1, answer: 1, entered: 0, goesOn: 1 },
])('$what', ({ isOn, ends = false, windows = 0, isThere = false, asks, answer, entered, goesOn }) => {
  vi.spyOn(UILayerMng.gInst(), 'checkExist').mockReturnValue(isThere);
  vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(windows);
  inviteToEvent({
    text: '开始了',
    countdown: '{0}',
    // With `ends` the event runs until the question has been put and is over by the time of the
    // answer.
    isOn: () => isOn && !(ends && ask.mock.calls.length > 0),
    leavesWindows: true,
    place: 'Fish',
    enter,
  });
  // The fifth argument of showCountDown is the callback for the answer.
  if (answer !== null) ask.mock.calls[0]?.[4](answer);
  // `entered` stands twice because windows are closed exactly when the player goes in.
  expect([ask.mock.calls.length, enter.mock.calls.length, closeAll.mock.calls.length, next.mock.calls.length]).toEqual([
    asks,
    entered,
    entered,
    goesOn,
  ]);
});

// The pop-up goes back into the queue instead of being used up, so putBack is called.
it('waits for the end of a fight that begins before the answer', () => {
  const putBack = vi.spyOn(ReachTarget, 'putBack').mockImplementation(() => {});
  inviteToEvent({ text: '开始了', countdown: '{0}', isOn: () => true, enter });
  EventMng.instance.event(EventMng.BattleOpen);
  expect([question.close.mock.calls.length, putBack.mock.calls.length, enter.mock.calls.length]).toEqual([1, 1, 0]);
});

it('goes with its event', () => {
  let isOn = true;
  vi.spyOn(UILayerMng.gInst(), 'checkExist').mockReturnValue(false);
  inviteToEvent({ text: '开始了', countdown: '{0}', isOn: () => isOn, enter });
  // Longer than the 500 ms between two looks, so the running event has been looked at and the
  // question left open.
  clock.step(1000);
  expect(question.close).not.toHaveBeenCalled();
  isOn = false;
  clock.step(1000);
  expect([question.close.mock.calls.length, next.mock.calls.length, enter.mock.calls.length]).toEqual([1, 1, 0]);
});

// The first change of layers happens elsewhere and leaves the question open. The second finds him
// there and withdraws it; the third is no longer heard, so the counts stay at 1.
it('goes when the player arrives by himself', () => {
  const isThere = vi.spyOn(UILayerMng.gInst(), 'checkExist').mockReturnValue(false);
  inviteToEvent({ text: '开始了', countdown: '{0}', isOn: () => true, place: 'Fish', enter });
  EventMng.instance.event(EventMng.LayerNumChange, true);
  expect(question.close).not.toHaveBeenCalled();
  isThere.mockReturnValue(true);
  EventMng.instance.event(EventMng.LayerNumChange, true);
  EventMng.instance.event(EventMng.LayerNumChange, true);
  expect([question.close.mock.calls.length, next.mock.calls.length, enter.mock.calls.length]).toEqual([1, 1, 0]);
});

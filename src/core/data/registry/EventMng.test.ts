/*
 * Drives the one shared hub, so a case has to take its listeners off again or leave them to owners
 * that are gone; otherwise they would hear the events of later cases. Handlers note their calls,
 * which shows who was reached, in what order and with which arguments.
 */
import { expect, it, vi } from 'vitest';
import { clock } from '../../../engine';
import { EventMng } from './EventMng';

const hub = EventMng.instance;

it('spreads a list and hands on a single value or a list in a list', () => {
  const owner = {};
  const got: unknown[][] = [];
  const note = (...args: unknown[]) => got.push(args);
  hub.on(EventMng.LEVELUP, owner, note);
  hub.on(EventMng.LayerNumChange, owner, note);
  hub.on(EventMng.JiangHuPosWatch, owner, note);
  hub.on(EventMng.StoryEventCall, owner, note);
  hub.event(EventMng.LEVELUP);
  hub.event(EventMng.LayerNumChange, false);
  hub.event(EventMng.JiangHuPosWatch, [3, 4, true]);
  // The hub spreads the outer list, so the handler gets the inner one as its single argument.
  hub.event(EventMng.StoryEventCall, [['movecamera', 5]]);
  hub.offAllCaller(owner);
  hub.event(EventMng.LEVELUP);
  expect(got).toEqual([[], [false], [3, 4, true], [['movecamera', 5]]]);
});

it('stays consistent while handlers add, remove and raise', () => {
  const runs: string[] = [];
  const late = { run: () => runs.push('late') };
  const other = { run: () => runs.push('other') };
  const once = {
    run() {
      runs.push('once');
      hub.off(EventMng.BattleEnd, other, other.run);
      hub.on(EventMng.BattleEnd, late, late.run);
      // `once` has left the list before its handler runs, so this nested event reaches only
      // `late`. The outer delivery still walks the old list, where `other` is inactive by now and
      // `late` is missing.
      hub.event(EventMng.BattleEnd);
    },
  };
  hub.once(EventMng.BattleEnd, once, once.run);
  hub.on(EventMng.BattleEnd, other, other.run);
  hub.event(EventMng.BattleEnd);
  hub.offAllCaller(late);
  expect(runs).toEqual(['once', 'late']);
});

it('reaches the other listeners when one fails', () => {
  const error = new Error('handler');
  const report = vi.spyOn(clock, 'onError').mockImplementation(() => {});
  const owner = { run: vi.fn() };
  // Added first, so that it throws before `owner.run` has its turn.
  hub.on(EventMng.WarRound, owner, () => {
    throw error;
  });
  hub.on(EventMng.WarRound, owner, owner.run);
  hub.event(EventMng.WarRound);
  hub.offAllCaller(owner);
  expect(owner.run).toHaveBeenCalledTimes(1);
  expect(report).toHaveBeenCalledWith(error);
});

it('forgets listeners whose owner is gone, also where no such event comes any more', () => {
  // Either flag alone marks an owner as gone.
  const views = [{ isdelete: true }, { destroyed: true }].map((gone) => ({ ...gone, run: vi.fn() }));
  for (const view of views) hub.on(EventMng.WarRound, view, view.run);
  hub.event(EventMng.WarRound);
  for (const view of views) expect(view.run).not.toHaveBeenCalled();
});

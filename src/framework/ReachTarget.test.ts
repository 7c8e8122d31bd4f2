/*
 * Checks how ReachTarget orders, holds back and passes on pop-ups, with recording functions in
 * place of the real openers. A test queues entries with addTarget, calls show() or showAll(), and
 * compares what the openers pushed into shown. beforeEach starts from an empty queue, a standing
 * scene and no open view; a test that needs an obstacle sets it up itself. Stepping the clock runs
 * the timer that moves the queue on.
 */
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../core/data/PBrole';
import { EventMng } from '../core/data/registry/EventMng';
import { UIOpen } from '../core/data/registry/openers';
import { fillTables } from '../core/data/testing';
import { StageLayers } from '../core/host/StageLayers';
import { SceneLoadType, SceneType } from '../defs/GameEnum';
import { Box, clock, storage } from '../engine';
import { create } from '../proto';
import { ReachCallTime, ReachTarget } from './ReachTarget';
import type { SceneBase } from './SceneBase';
import { SceneMng } from './SceneMng';
import type { UILayer } from './UILayer';
import { UILayerMng } from './UILayerMng';

const scenes = SceneMng.gInst();
const shown: unknown[] = [];
const openers = UIOpen as Record<string, (argument: unknown) => void>;
const names = ['LvUpShow', 'SysOpenTipShow', 'NoticeShow', 'GeneralGetTipShow', 'GenXiuweiTipOffShow'];

/**
 * Empties the queue as far as the moment allows. show() refuses while isShowTarg is set, so each
 * pop-up is marked as over before the next call. The array is the shared one, so a second call in
 * a test also returns what came before.
 */
function showAll(moment?: ReachCallTime): unknown[] {
  while (ReachTarget.show(moment)) ReachTarget.isShowTarg = false;
  return shown;
}

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // System 20 has jiemian 1, so its tip, alone in a list, waits under fb_battleend; 21 keeps
  // just_ui_zero.
  fillTables({ gnkqbx: ['id jiemian', '20 1', '21 0'] });
  for (const name of names) openers[name] = (argument) => shown.push(argument ?? name);
  shown.length = 0;
  ReachTarget.clear();
  scenes.activityScene = { sceneType: SceneType.Manor } as SceneBase;
  scenes.loadType = SceneLoadType.runtime_;
  vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(0);
  vi.spyOn(storage, 'setItem');
});

afterAll(() => {
  for (const name of names) delete openers[name];
  scenes.activityScene = null;
});

describe('waiting pop-ups', () => {
  it('come by priority, then in the order of their arrival', () => {
    ReachTarget.addTarget('NoticeShow', 'first notice');
    ReachTarget.addTarget('SysOpenTipShow', 'system');
    ReachTarget.addTarget('NoticeShow', 'second notice');
    ReachTarget.addTarget('LvUpShow', 'level');
    // Priorities 90, 92 and 100 decide. addTarget inserts before the first higher number, so the
    // two notices of 100 keep their order.
    expect(showAll()).toEqual(['level', 'system', 'first notice', 'second notice']);
  });

  it('keep only the latest level-up', () => {
    ReachTarget.addTarget('LvUpShow', 11);
    ReachTarget.addTarget('LvUpShow', 12);
    expect(showAll()).toEqual([12]);
  });

  it('come one at a time', () => {
    ReachTarget.addTarget('NoticeShow', 1);
    ReachTarget.addTarget('NoticeShow', 2);
    ReachTarget.show();
    ReachTarget.show();
    expect(shown).toEqual([1]);
  });

  it('leave the screen to the view below when none has anything to show', () => {
    // This opener ends its own pop-up while show() still runs, so the second is called inside the
    // first, and both are gone when the outer call answers false.
    openers.NoticeShow = () => ReachTarget.showNextOutFb();
    for (const notice of [1, 2]) ReachTarget.addTarget('NoticeShow', notice);
    expect([ReachTarget.show(), ReachTarget.getTargetNum()]).toEqual([false, 0]);
  });

  it('go on when one has opened nothing, but not over a question', () => {
    for (const text of [1, 2]) ReachTarget.addTarget('NoticeShow', text);
    const question = StageLayers.comfireLayer.addChild(new Box());
    ReachTarget.show();
    // 3000 is past the 2500 after which goOnWhenQuiet looks. The question on the layer makes it
    // start the timer again instead of calling the next.
    clock.step(3000);
    expect(shown).toEqual([1]);
    question.destroy();
    clock.step(3000);
    expect(shown).toEqual([1, 2]);
  });

  it('go on, too, when the player has gone on from a window of theirs to one of his own', () => {
    for (const text of [1, 2]) ReachTarget.addTarget('NoticeShow', text);
    ReachTarget.show();
    const views = UILayerMng.gInst();
    // In both rounds the view differs from the one before the call. While it shows news the timer
    // starts anew; once it doesn't, the second notice comes. Each mocked value serves one look of
    // the timer.
    for (const isNews of [true, false]) {
      vi.spyOn(views, 'gCLayer').mockReturnValueOnce({} as UILayer);
      vi.spyOn(views, 'showsNews', 'get').mockReturnValueOnce(isNews);
      clock.step(3000);
      expect(shown).toEqual(isNews ? [1] : [1, 2]);
    }
  });

  it('tell when the last one is over that opened no window', () => {
    const over = vi.fn();
    EventMng.instance.on(EventMng.NewbieLayerCntChange, over, over);
    for (const text of [1, 2]) ReachTarget.addTarget('NoticeShow', text);
    ReachTarget.show();
    ReachTarget.showNextOutFb();
    // The first call still brought up notice 2; only the second finds the queue empty and sends
    // the event.
    expect(over).not.toHaveBeenCalled();
    ReachTarget.showNextOutFb();
    expect(over).toHaveBeenCalledOnce();
    EventMng.instance.offAllCaller(over);
  });

  it.each([
    ['in a battle', () => (scenes.activityScene = { sceneType: SceneType.Battle } as SceneBase)],
    ['while a scene loads', () => scenes.LoadBegin()],
    ['without a scene', () => (scenes.activityScene = null)],
    [
      'while the result of a fight is to be seen first',
      () => vi.spyOn(UILayerMng.gInst(), 'holdsNews', 'get').mockReturnValueOnce(true),
    ],
  ])('wait %s', (_when, prepare) => {
    prepare();
    ReachTarget.addTarget('NoticeShow', 1);
    expect([showAll(), ReachTarget.getTargetNum()]).toEqual([[], 1]);
  });

  // With a view open, just_ui_zero never passes. [20] passes as a single campaign unlock; [20, 21]
  // has two ids and so doesn't.
  it.each([
    { systems: [21], moment: ReachCallTime.unlimit, comes: false },
    { systems: [20], moment: ReachCallTime.fb_battleend, comes: true },
    { systems: [20, 21], moment: ReachCallTime.fb_battleend, comes: false },
  ])('over an open view: new systems $systems at moment $moment → $comes', ({ systems, moment, comes }) => {
    vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(1);
    ReachTarget.addTarget('SysOpenTipShow', systems);
    expect(showAll(moment)).toEqual(comes ? [systems] : []);
  });

  it('of the time away come before new systems, and never into a story', () => {
    const layers = vi.spyOn(UILayerMng.gInst(), 'getLayerCount').mockReturnValue(1);
    ReachTarget.addTarget('SysOpenTipShow', [21]);
    ReachTarget.addTarget('GenXiuweiTipOffShow', 'practised');
    expect(showAll()).toEqual([]);
    layers.mockReturnValue(0);
    expect(showAll()).toEqual(['practised', [21]]);
  });

  it('are not held up by a screen that does not exist', () => {
    ReachTarget.addTarget('LianXuPayTipShow');
    ReachTarget.addTarget('NoticeShow', 1);
    // Priority 89 comes first but has no opener, so call() goes straight on to the notice; the
    // second show() finds that one still on screen.
    ReachTarget.show();
    ReachTarget.show();
    expect(shown).toEqual([1]);
  });

  it('that tell of gifts are still there when the page has been loaded anew, until they have been seen', () => {
    const companion = { kind: 7, isFirst: true };
    ReachTarget.addTarget('GeneralGetTipShow', companion);
    ReachTarget.addTarget('NoticeShow', 1);
    const reload = () => {
      ReachTarget.clear();
      ReachTarget.recallGifts();
      ReachTarget.recallGifts();
    };
    reload();
    expect(showAll()).toEqual([companion]);
    reload();
    // Still one entry in shown: showing the companion removed it from storage, so this reload
    // brought nothing back.
    expect(showAll()).toEqual([companion]);
  });

  // '{' fails to parse, 7 and null are no arrays, and the list holds a number and a name that
  // isn't among the gifts.
  it.each(['{', '7', '[3, ["MailShow"]]', 'null'])('are none where the device has kept %s', (rubbish) => {
    ReachTarget.addTarget('LvUpShow', 11);
    const [key = ''] = vi.mocked(storage.setItem).mock.lastCall ?? [];
    storage.setItem(key, rubbish);
    ReachTarget.clear();
    ReachTarget.recallGifts();
    expect(ReachTarget.getTargetNum()).toBe(0);
  });

  it('that tell of gifts are nothing to a role who has the same number on another server', () => {
    const enter = (createRoleTime: number) => {
      PBrole.rBInfo = create('GC_1001', { rid: '1', createRoleTime });
      ReachTarget.clear();
      ReachTarget.recallGifts();
      return ReachTarget.getTargetNum();
    };
    enter(100);
    ReachTarget.addTarget('LvUpShow', 11);
    // The storage key contains createRoleTime: 200 finds nothing, 100 finds the level-up again.
    const waiting = [200, 100].map(enter);
    PBrole.rBInfo = null;
    expect(waiting).toEqual([0, 1]);
  });
});

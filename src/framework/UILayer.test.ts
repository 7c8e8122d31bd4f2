/*
 * Drives real views through opening, stacking, covering and closing on a hand-stepped clock, and
 * checks what the player would then see or touch. Small layouts of chosen heights stand for full,
 * pop-up and half-screen views, and one test class of UILayer records what reaches it. Every test
 * works on the same view manager, so the stack is emptied before each one, while the clock and the
 * time of the last click run on from test to test. Time passes only when a test steps the clock,
 * so animations, preloads and delayed hiding can be caught halfway.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { EventMng } from '../core/data/registry/EventMng';
import { StageLayers } from '../core/host/StageLayers';
import { Errand } from '../core/net/Errand';
import { NetResend } from '../core/net/NetResend';
import { box, clock, Image, layout, layoutClass, pointer, stage, startEngine } from '../engine';
import { UIHelp } from './UIHelp';
import { UILayer } from './UILayer';
import { UILayerMng } from './UILayerMng';
import { UICountChange, UIType } from './UIType';

const root = (height: number) => ({ root: box({ width: 600, height }, { btn_close: box({ width: 72, height: 72 }) }) });
const full = layout('uilayer/test/Full.scene', 900, 1600, root(1600));
/**
 * With a pop-up gap of 50 against a design height of 1600, 1550 is the lowest layout that still
 * counts as full, and 1549 is the first pop-up.
 */
const lower = layout('uilayer/test/Lower.scene', 900, 1550, root(1550));
const small = layout('uilayer/test/Small.scene', 600, 400, root(400));
const high = layout('uilayer/test/High.scene', 600, 1549, root(1549));
const half = layout('uilayer/test/Half.scene', 900, 1600, root(1600));
class FullUI extends layoutClass<typeof full>('uilayer/test/Full.scene') {}
class LowerUI extends layoutClass<typeof lower>('uilayer/test/Lower.scene') {}
class SmallUI extends layoutClass<typeof small>('uilayer/test/Small.scene') {}
class HighUI extends layoutClass<typeof high>('uilayer/test/High.scene') {}
class HalfUI extends layoutClass<typeof half>('uilayer/test/Half.scene') {}

const views = UILayerMng.gInst();

/**
 * `closesAt` lets a view close itself in the middle of a command. `goods` is a plain field, so it
 * becomes part of the subject by which two openings of the same path are compared.
 */
class View extends UILayer {
  readonly heard: number[] = [];
  closesAt = 0;
  goods: object = {};

  override netResponse(cmd: number): void {
    this.heard.push(cmd);
    if (cmd === this.closesAt) this.close();
  }
}

function open(ui: ConstructorParameters<typeof View>[0], options: Partial<View> = {}): View {
  // The options must be in place before `open`, which copies the fields as the view's subject and
  // reads choices such as `uiType` while it builds.
  const view = Object.assign(new View(ui), options);
  view.open();
  return view;
}

/**
 * Goes in steps of 10 ms rather than one leap, so `frames(350)` makes 35 steps and repeating
 * timers come due one by one.
 */
function frames(ms: number): void {
  for (let passed = 0; passed < ms; passed += 10) clock.step(10);
}

beforeAll(async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
});

// A view left open by one test would shift the orders and counts of the next.
beforeEach(() => views.removeAll());

describe('the kind of a view follows from the height of its layout', () => {
  it.each([
    [FullUI, UIType.FullUI],
    [LowerUI, UIType.FullUI],
    [HighUI, UIType.PopUI],
  ])('%#', (ui, kind) => {
    // Each view asks to be a pop-up, yet the height decides: 1600 and 1550 end as full views. Only
    // a half-screen view keeps the kind it was given.
    expect(open(ui, { uiType: UIType.PopUI }).uiType).toBe(kind);
  });
});

it('closes by its button, unless the view gives that another task', () => {
  const [plain, other] = [open(FullUI), open(LowerUI)];
  const task = vi.fn();
  // Binds the button a second time. The new click has to take the place of the view's own `close`,
  // not join it.
  UIHelp.AddClick(other.ui.named('btn_close')!, other, task);
  for (const view of [other, plain]) {
    // The gap of 300 ms between clicks counts over all buttons, so without this step the click on
    // the second view would be dropped.
    clock.step(400);
    view.ui.named('btn_close')!.event('click');
  }
  expect([task.mock.calls.length, other.isdelete, plain.isdelete]).toEqual([1, false, true]);
});

it('calls the method of a click with its own arguments only', () => {
  // The optional second parameter is the trap: if the click's event were handed on, it would land
  // there instead of the default.
  const answer = vi.fn((_operation: number, _who = 'everybody') => {});
  const button = open(FullUI).ui.named('btn_close')!;
  UIHelp.AddClick(button, button, answer, [1]);
  clock.step(400);
  button.event('click', { type: 'click' });
  expect(answer.mock.calls).toEqual([[1]]);
});

it('takes one of two quick clicks, but each of a button that repeats, which holds up no other', () => {
  const clicks: string[] = [];
  const { ui } = open(FullUI);
  const [send, more] = [ui, ui.named('btn_close')!];
  UIHelp.AddClick(send, ui, () => clicks.push('send'));
  UIHelp.AddClick(more, ui, () => clicks.push('more'), [], 'repeats');
  clock.step(400);
  // Clicks come at 0, 50, 100, 150 and 200 ms. The repeating button never sets the time of the
  // last click, so `send` passes at 100; the one at 150 falls within its 300 ms and is lost.
  for (const button of [more, more, send, send, more]) {
    button.event('click');
    clock.step(50);
  }
  expect(clicks).toEqual(['more', 'more', 'send', 'more']);
});

describe('the view stack', () => {
  it('orders full views, and goes back to the one below', () => {
    const all = [FullUI, LowerUI, SmallUI].map((ui) => open(ui));
    // Orders rise by 3 from 100. A view's touch blocker lies at its order less 1, so that of the
    // second view, at 102, still covers the first.
    expect(all.map((view) => view.getOrder())).toEqual([100, 103, 106]);
    all[2]!.close();
    expect(views.gCLayer()).toBe(all[1]);
    expect(all[1]!.scene?.visible).toBe(true);
  });

  it('draws a half-screen view lowest, and starts anew above it', () => {
    const orders = [open(HalfUI, { uiType: UIType.HalfUI }), open(FullUI), open(LowerUI)].map((view) =>
      view.getOrder(),
    );
    expect(orders).toEqual([10, 100, 103]);
  });

  it('links the view above a removed one to the one below it', () => {
    const [first, middle, last] = [open(FullUI), open(LowerUI), open(SmallUI)];
    // The middle view goes while another lies on it, so closing the last one must lead to the
    // first and not to the view already gone.
    middle.close();
    last.close();
    expect(views.gCLayer()).toBe(first);
  });

  // Both views are pop-ups with a mask of their own; two visible masks would darken the screen
  // twice. The lower one gets its mask back even under a full view.
  it.each([false, true])('darkens the screen with one mask only, a full view above: %s', (isCovered) => {
    const [below, above] = [open(SmallUI), open(HighUI)];
    if (isCovered) open(FullUI);
    expect(below.getBlackBg()?.visible).toBe(false);
    above.close();
    expect(below.getBlackBg()?.visible).toBe(true);
  });

  // A view that stays for a battle holds those below it too, while those above it are closed: with
  // number 1 kept, the third goes. The ones that remain are hidden, not destroyed.
  it.each([
    { kept: 2, expected: 3 },
    { kept: 1, expected: 2 },
  ])('keeps views for a battle: $expected of three when number $kept stays', ({ kept, expected }) => {
    const all = [FullUI, LowerUI, SmallUI].map((ui, index) => open(ui, { keepForBattle: index === kept }));
    views.removeAll(true);
    expect(views.getLayerCount()).toBe(expected);
    expect(all.slice(0, expected).map((view) => view.scene?.visible)).toEqual(Array(expected).fill(false));
  });

  it('brings an open view back instead of opening it twice', () => {
    const first = open(FullUI);
    open(LowerUI);
    // The path and the fields match the open view, so that one returns to the top, what lay above
    // it is removed, and the new object never enters the stack.
    open(FullUI);
    expect(views.getAllLayer()).toEqual([first]);
  });

  it('opens a view anew when it has something else to show', () => {
    const goods = (id: number) => ({ goods: { type: 111, id } });
    open(SmallUI, goods(1));
    const shop = open(FullUI);
    const other = open(SmallUI, goods(2));
    expect(views.getAllLayer()).toEqual([shop, other]);
    // `goods(2)` makes a new object each time, so subjects must be compared by content and not by
    // identity.
    open(SmallUI, goods(2));
    expect(views.getAllLayer()).toEqual([shop, other]);
  });

  it('leaves the screen to the view below when a view closes while it opens', () => {
    UILayerMng.uiCountCg = UICountChange.none;
    // `refreshRedTip` runs inside `init`, when the view is already on the stack. Opening must then
    // stop short and not overwrite the `delete` state with `addfinish`.
    const shy = Object.assign(new View(SmallUI), { refreshRedTip: () => shy.close() });
    shy.open();
    expect(UILayerMng.uiCountCg).toBe(UICountChange.delete);
  });

  it('closes everything for a half-screen view, without a blank picture between', () => {
    const old = open(FullUI);
    const display = old.sceneParent!;
    // A file to load delays the moment the new view is seen. Until then the old view's display is
    // held back from destruction, though the view itself has left the stack.
    open(HalfUI, { uiType: UIType.HalfUI, loadList: ['res/late.png'] });
    expect(views.getLayerCount()).toBe(1);
    expect(display.destroyed).toBe(false);
    // Preloading is given up after 2000 ms at most, so by 2100 the new view is shown and the old
    // display has gone.
    frames(2100);
    expect(display.destroyed).toBe(true);
  });

  it('passes a command once to each view, also when one closes itself', () => {
    // The upper view leaves the stack during the round of the command, which must neither skip the
    // lower view nor reach it twice.
    const [below, above] = [open(FullUI), open(LowerUI, { closesAt: 1201 })];
    views.update(1201);
    expect([below.heard, above.heard]).toEqual([[1201], [1201]]);
  });
});

describe('a pop-up', () => {
  function touchOutside(): void {
    pointer.down(5, 5);
    pointer.up(5, 5);
  }

  it('closes by a touch beside it, but not while it opens', () => {
    const view = open(SmallUI);
    // The opening animation blocks closing for 210 ms: the touch at 100 is ignored, the one at 250
    // closes.
    frames(100);
    touchOutside();
    expect(view.isdelete).toBe(false);
    frames(150);
    touchOutside();
    expect(view.isdelete).toBe(true);
  });

  it('stays open for a touch on its body', () => {
    const view = open(SmallUI);
    frames(250);
    // On a screen of 900 by 1600 the body of 600 by 400 lies centred, from 150 to 750 across and
    // 600 to 1000 down, so this hits its middle.
    pointer.down(450, 800);
    pointer.up(450, 800);
    expect(view.isdelete).toBe(false);
  });
});

describe('a view that covers another', () => {
  it('hides it after 1.5 s and shows it again when it closes', () => {
    const [below, above] = [open(FullUI), open(LowerUI)];
    // Hiding waits 1500 ms from the moment the view is shown, so 1400 falls before it and 1600
    // after.
    frames(1400);
    expect(below.scene?.visible).toBe(true);
    frames(200);
    expect(below.scene?.visible).toBe(false);
    above.close();
    expect(below.scene?.visible).toBe(true);
  });
});

it('hides what lies below as long as its own pictures are on their way, unless it leaves that in sight', () => {
  const [window, sign] = [open(FullUI), open(LowerUI, { uihideIgnore: true })];
  // The night picture is put in as the lowest child, under the layout. A view with `uihideIgnore`
  // gets none, so its first child is the layout itself.
  expect([window, sign].map((view) => view.sceneParent!.children[0] instanceof Image)).toEqual([true, false]);
});

it('dims what lies below a card, and leaves it in sight', () => {
  const [below, card] = [open(FullUI), open(LowerUI, { advAddMask: true })];
  frames(1600);
  expect(below.scene?.visible).toBe(true);
  // The mask is the only picture: a card gets no night picture, and its timer for hiding the view
  // below is never set.
  expect(card.sceneParent!.children.filter((child) => child instanceof Image)).toEqual([card.getBlackBg()]);
});

it('leaves nothing in sight of a fight that began in it', () => {
  const { sceneParent } = open(FullUI, { keepForBattle: true });
  views.keepUIVisible(false);
  expect(sceneParent!.children.filter(({ visible }) => visible)).toEqual([]);
});

it('opens no more where its answer comes late, and leaves the loading screen to the scene that loads now', () => {
  const late = vi.spyOn(Errand, 'isLate', 'get').mockReturnValue(true);
  // While a scene loads, that scene takes the loading screen away itself, so a late view must
  // leave it alone; in the second half nobody else would.
  UILayerMng.sceneLoading = true;
  LoadingBig.show();
  open(FullUI);
  frames(1000);
  expect([views.getLayerCount(), LoadingBig.status]).toEqual([0, true]);
  UILayerMng.sceneLoading = false;
  open(FullUI);
  frames(1000);
  expect([views.getLayerCount(), LoadingBig.status]).toEqual([0, false]);
  late.mockRestore();
});

it('has timers that come once or again and again', () => {
  const view = open(FullUI);
  const [once, again] = [vi.fn(), vi.fn()];
  view.after(100, once);
  view.every(100, again);
  frames(350);
  expect([once.mock.calls.length, again.mock.calls.length]).toEqual([1, 3]);
});

describe('what a view leaves behind', () => {
  const listener = vi.fn();
  afterEach(() => listener.mockReset());

  it('is nothing: no node, timer or listener', () => {
    // Lets timers and animations of earlier tests run out, so that the counts taken next are
    // steady.
    frames(7000);
    const before = [StageLayers.uiLayer.numChildren, StageLayers.unClickLayer.numChildren, clock.timerCount];
    const view = open(SmallUI);
    view.every(10, listener);
    // The view has to be the caller here, since closing takes off listeners by their caller.
    EventMng.instance.on(EventMng.LEVELUP, view, listener);
    view.close();
    // A second disposal after `close` must do nothing.
    view.dispose();
    EventMng.instance.event(EventMng.LEVELUP);
    frames(7000);
    expect(listener).not.toHaveBeenCalled();
    expect([StageLayers.uiLayer.numChildren, StageLayers.unClickLayer.numChildren, clock.timerCount]).toEqual(before);
  });

  it('is nothing either when it fails to build', () => {
    class Broken extends UILayer {
      override init(): void {
        // The base call has already put the view on the stack, so the failure comes at the point
        // where there is most to take back.
        super.init();
        throw new Error('broken');
      }
    }
    const nodes = StageLayers.uiLayer.numChildren;
    expect(() => new Broken(FullUI).open()).toThrow('broken');
    expect(views.getLayerCount()).toBe(0);
    expect(StageLayers.uiLayer.numChildren).toBe(nodes);
    expect(NetResend.uiAddStatus).toBe(0);
    expect(stage.destroyed).toBe(false);
  });

  it('is nothing either when it fails to close, and the view below goes on', () => {
    const report = vi.spyOn(clock, 'onError').mockImplementation(() => {});
    const below = open(FullUI);
    const nodes = StageLayers.uiLayer.numChildren;
    const broken = open(SmallUI, {
      // Throws before the normal disposal is reached. The view must still be released, and the
      // error goes to `clock.onError` instead of the caller.
      onExit: () => {
        throw new Error('broken');
      },
    });
    broken.close();
    expect([views.gCLayer(), StageLayers.uiLayer.numChildren]).toEqual([below, nodes]);
    expect(report).toHaveBeenCalledOnce();
    report.mockRestore();
  });

  it('closing may close the view below, too', () => {
    const first = open(FullUI);
    const second = open(LowerUI);
    const dispose = () => second.close();
    const third = open(SmallUI);
    // Closes the second view while the third is still leaving, so the view to return to must be
    // looked up after that and not before.
    third.onExit = dispose;
    third.close();
    expect(views.gCLayer()).toBe(first);
  });
});

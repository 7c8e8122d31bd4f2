import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../core/data/PBrole';
import { EventMng } from '../../core/data/registry/EventMng';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { UISound } from '../../core/host/UISound';
import { NetSocket } from '../../core/net/NetSocket';
import { clock, type Node, startEngine } from '../../engine';
import { ReachTarget } from '../../framework/ReachTarget';
import { TipsChildKey, TipsRootHelp } from '../../framework/TipsRootHelp';
import { create } from '../../proto';
import { ConfirmBuy } from './ConfirmBuy';
import type { ConfirmBuyUI } from './ConfirmBuy.ui';
import { FlyWord } from './FlyWord';
import { FlyWordImge } from './FlyWordImge';
import { FlyWordSecond } from './FlyWordSecond';
import { GoodsFlyOne } from './GoodsFlyOne';
import { GoodsFlyOrWord } from './GoodsFlyOrWord';
import { PopAniQueueMng } from './PopAniQueueMng';
import { PowerChange } from './PowerChange';
import type { PowerChangeUI } from './PowerChange.ui';
import '../../core/host/plugins';

/**
 * `getPower` reads the field when it is called, so a test changes the power by assigning
 * `role.power`. Every parameter is 100, which is also what the purchases below can spend.
 */
const role = { showPowerAnim: true, showPowerOffY: 0, power: 0, getPower: () => role.power, getParaById: () => 100 };
const released = vi.spyOn(ReachTarget, 'showNextOutFb').mockImplementation(() => {});
const isBreaking = vi.spyOn(NetSocket, 'isBreaking');
const sound = vi.spyOn(UISound, 'playUISound').mockImplementation(() => {});
/**
 * Taken before `StageLayers.Init` runs, so this relies on `Init` keeping these same nodes.
 */
const { tipLayer, powerLayer } = StageLayers;

const item = (num = 1) => create('Item', { type: 111, id: 5, num });

/**
 * Small steps let a tween or timer that starts at the end of another begin close to its proper
 * time. A rest is rounded up: 505 ms would pass as 51 steps, 510 ms.
 */
function frames(ms: number): void {
  for (let passed = 0; passed < ms; passed += 10) clock.step(10);
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({ item: ['id name quality icon', '5 面 2 noodles'], attrdefine: ['id name pz', '105 元宝 5'] });
  fillLang({ common: ['nonum=不足'] });
  stub(PBrole, role);
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  // Time runs out before the layers are emptied and the mocks cleared, so that a late callback of
  // the last test isn't counted in the next.
  frames(2000);
  for (const layer of [tipLayer, powerLayer]) layer.destroyChildren();
  PopAniQueueMng.getInstance().clearAll();
  isBreaking.mockReturnValue(false);
  role.showPowerAnim = true;
  for (const mock of [released, sound]) mock.mockClear();
});

describe('single rewards', () => {
  const holder = () => TipsRootHelp.getChild(TipsChildKey.flyone);

  it('wait for the pop-up on the screen, and let the next one come after a second', () => {
    const queue = PopAniQueueMng.getInstance();
    const next = vi.fn();
    // Takes the queue and never reports its end, like a pop-up that stays open until the event
    // below.
    queue.push(() => {});
    GoodsFlyOne.showAll([item(), item()]);
    queue.push(next);
    frames(500);
    expect(holder().numChildren).toBe(0);
    // What was on the screen has closed.
    EventMng.instance.event(EventMng.PopAniQueue);
    expect(holder().numChildren).toBe(1);
    // After 900 ms the rewards still hold the queue, after 1100 ms they have let it go.
    frames(900);
    expect(next).not.toHaveBeenCalled();
    frames(200);
    expect(next).toHaveBeenCalledOnce();
  });

  it('are at most three, one above the other, and join those on the screen', () => {
    GoodsFlyOne.showAll([item(1), item(2)]);
    GoodsFlyOne.showAll([item(3), item(4), item(5)]);
    frames(1300);
    const tops = holder().children.map(({ y }) => y);
    // Of the five, three are left: the oldest stands highest at 570, the next at 662, the newest
    // at 754.
    expect(tops).toEqual([754 - 2 * 92, 754 - 92, 754]);
    frames(2000);
    expect(holder().numChildren).toBe(0);
  });
});

it('piles up a list, and takes it away as a whole', () => {
  GoodsFlyOrWord.show([
    { type: 0, str: '一' },
    { type: 1, item: item() },
    { type: 0, str: '二' },
    { type: 0, str: '三' },
  ]);
  frames(610);
  const middle = 754;
  frames(200);
  // After 810 ms all four lines are there, 110 apart, the first of the list on top. At 1310 ms
  // they are gone together.
  expect(tipLayer.children.map(({ y }) => middle - y)).toEqual([330, 220, 110, 0]);
  frames(500);
  expect(tipLayer.numChildren).toBe(0);
});

it('shows nothing without a connection, but lets the next pop-up come', () => {
  isBreaking.mockReturnValue(true);
  FlyWordImge.show({ src: 'a.png', type: 1 });
  FlyWordSecond.show(['攻击']);
  // The two calls together release the queue once, not once each.
  expect([tipLayer.numChildren, released.mock.calls.length]).toEqual([0, 1]);
});

it('puts new lines about attributes in the place of the old', () => {
  FlyWordSecond.show(['一', '二']);
  FlyWordSecond.show(['三']);
  expect(tipLayer.numChildren).toBe(1);
  frames(1010);
  expect(tipLayer.numChildren).toBe(0);
});

describe('the change of power', () => {
  const shown = () => powerLayer.children as readonly PowerChangeUI[];

  // Old power, new power, the texts of gain and loss, and the sounds. Only one of the two texts is
  // filled, and only a gain is heard.
  it.each([
    ['a gain', 1000, 1345, ['+345', ''], [[UISound.zlts_2]]],
    ['a loss', 1345, 1000, ['', '-345'], []],
  ])('%s', (_case, old, now, texts, sounds) => {
    role.power = now;
    PowerChange.show(old);
    const [ui] = shown();
    // The number starts at the old power and has reached the new one 510 ms later.
    expect([[ui?.fc_add.value, ui?.fc_sub.value], ui?.fc_power.value]).toEqual([texts, String(old)]);
    expect(sound.mock.calls).toEqual(sounds);
    frames(510);
    expect(ui?.fc_power.value).toBe(String(now));
    frames(800);
    expect(shown()).toEqual([]);
  });

  // In each case nothing appears. The queue is released only if `ReachTarget` is showing
  // something, so the first call, made without that, must leave it alone.
  it.each([
    ['no old power', 0, 5, true],
    ['the same power', 5, 5, true],
    ['a window that hides it', 1, 5, false],
  ])('is not shown for %s; the queue that asked goes on', (_case, old, now, showPowerAnim) => {
    Object.assign(role, { power: now, showPowerAnim });
    PowerChange.show(old);
    expect([shown(), released.mock.calls.length]).toEqual([[], 0]);
    const isShowing = vi.spyOn(ReachTarget, 'isShowing').mockReturnValue(true);
    PowerChange.show(old);
    expect([shown(), released.mock.calls.length]).toEqual([[], 1]);
    isShowing.mockRestore();
  });

  it('lets the queue go on when it has been seen, also after a newer one', () => {
    role.power = 5;
    const isShowing = vi.spyOn(ReachTarget, 'isShowing').mockReturnValue(true);
    PowerChange.show(1);
    frames(300);
    // Comes while the first is still on the screen and replaces it. The one release at the end
    // shows that the replaced notice doesn't let the queue go on as well.
    PowerChange.show(2);
    expect(shown()).toHaveLength(1);
    frames(1310);
    expect([shown(), released.mock.calls.length]).toEqual([[], 1]);
    isShowing.mockRestore();
  });
});

describe('the purchase of several', () => {
  const bought: number[] = [];
  const caller = {};
  const open = (most: number): ConfirmBuyUI => {
    // The price is 30 of attribute 105 apiece, so with 100 at hand three can be paid for (90), but
    // not four (120).
    ConfirmBuy.show('?', caller, (count) => void bought.push(count), '105_0_30', most);
    return StageLayers.comfireLayer.children.at(-1) as ConfirmBuyUI;
  };
  // Time passes before each click, so that several clicks on one button don't fall into the same
  // moment.
  const touch = (node: Node) => {
    frames(310);
    node.event('click');
  };

  // The last button ends the purchase; the count is the one shown just before it. The third row
  // proves the upper limit: from 1, three additions stop at 3, and one step back gives 2. The
  // fourth proves the lower one, as the count stays at 1.
  it.each([
    [['btn_yes'], 1, [1]],
    [['btn_add', 'btn_add', 'btn_yes'], 3, [3]],
    [['btn_add', 'btn_add', 'btn_add', 'btn_sub', 'btn_yes'], 2, [2]],
    [['btn_sub', 'btn_center'], 1, [1]],
    [['btn_add', 'btn_no'], 2, []],
    [['bg'], 1, []],
  ] as const)('%j', (buttons, count, expected) => {
    bought.length = 0;
    const ui = open(3);
    for (const button of buttons.slice(0, -1)) touch(ui[button]);
    expect([ui.lab_num.text, ui.lab_expend.text]).toEqual([String(count), String(30 * count)]);
    touch(ui[buttons.at(-1)!]);
    expect([bought, ui.destroyed]).toEqual([expected, true]);
  });

  it('tells what is short', () => {
    bought.length = 0;
    const show = vi.spyOn(FlyWord, 'show');
    const ui = open(9);
    // Nine would cost 270. The window closes all the same, and the notice joins the name from the
    // table with the text `nonum`.
    touch(ui.btn_max);
    touch(ui.btn_yes);
    expect([bought, show.mock.calls, ui.destroyed]).toEqual([[], [['元宝不足']], true]);
  });
});

/*
 * Checks the question box from the outside: it opens boxes through Confirm or the openers, touches
 * their buttons and compares the answers that the callback has collected. Time passes only where a
 * test steps the engine's clock, so countdowns and the look for a gone owner run without real
 * waiting. Confirm keeps static state and the layers are shared, so the reset before each test is
 * what makes the tests independent of their order.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { provide } from '../../core/data/registry/helpers';
import { UIOpen } from '../../core/data/registry/openers';
import { fillLang } from '../../core/data/testing';
import { StageLayers } from '../../core/host/StageLayers';
import { VexGlobal } from '../../core/host/VexGlobal';
import { ProtoReg } from '../../core/net/ProtoReg';
import { Uncheck } from '../../defs/GameEnum';
import { clock, type Node, startEngine } from '../../engine';
import { UILayerMng } from '../../framework/UILayerMng';
import { Confirm, ConfirmType } from './Confirm';
import './index';
import '../../login/session/HostBridge';
import '../../core/host/plugins';

/**
 * Confirm fetches these two by name through the registry. The tests change the fields in place, so
 * the objects must stay the same ones that were provided.
 */
const account = { needForceUpdate: false };
const role = { loginOtherTips: '' };
const answers: number[] = [];
const caller = {};
const callback = (answer: number) => void answers.push(answer);
const forceRefIndex = vi.fn();

function touch(node: Node): void {
  // The step outlasts the 100 ms for which a new box blocks clicks. It also runs the look for the
  // owner, which comes every 500 ms.
  clock.step(1000);
  node.event('click');
}

/**
 * Openers and reConnect hand back no box, so the tests read it from the layer on which it stands.
 */
function boxes(layer = StageLayers.comfireLayer): Confirm['ui'][] {
  return [...layer.children] as Confirm['ui'][];
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  provide('AccountHelp', account as never);
  provide('PBroleSys', role as never);
  // Each entry is a key and its text; the expectations below compare these short texts.
  fillLang({ serverinfo: ['dqwljc=断了', 'chongshi=重试', 'fanghuidl=返回', 'bbgxxycxjryx=更新', 'tingfuweihz=维护'] });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  answers.length = 0;
  account.needForceUpdate = false;
  role.loginOtherTips = '';
  Object.assign(VexGlobal, { LONGINOUT_DH: false, MULLOGIN_EXITGAME: false, IS_APP: false, forceRefIndex });
  Confirm.isCallCon = Confirm.istipserverstop = false;
  // clear closes only reconnect prompts. Other boxes go with the children of their layer below,
  // and the next Confirm drops the destroyed ones from its set.
  Confirm.clear();
  StageLayers.comfireLayer.destroyChildren();
  StageLayers.breakTips.destroyChildren();
  vi.unstubAllGlobals();
  forceRefIndex.mockClear();
});

describe('the answers', () => {
  const { yesNo, center } = ConfirmType;
  // With one button each answer becomes yes, so its background gives 1, where the box with two
  // buttons gives 101.
  it.each([
    [yesNo, 'btn_yes', 1],
    [yesNo, 'btn_no', 0],
    [yesNo, 'btn_close', 0],
    [yesNo, 'bg', 101],
    [center, 'btn_center', 1],
    [center, 'bg', 1],
  ] as const)('type %i, %s: %i', (type, button, answer) => {
    const { ui } = Confirm.show('?', caller, callback, type, true);
    touch(ui[button]);
    expect([answers, ui.destroyed]).toEqual([[answer], true]);
  });

  it('come once, and never for a caller that has gone', () => {
    const { ui } = Confirm.show('?', caller, callback);
    touch(ui.btn_no);
    // The first answer has closed the box and let go of the callback, so this touch adds nothing.
    touch(ui.btn_yes);
    touch(Confirm.show('?', { isdelete: true }, callback).ui.btn_yes);
    expect(answers).toEqual([0]);
  });

  it('do not come from a background that was not asked for', () => {
    const { ui } = Confirm.show('?', caller, callback);
    touch(ui.bg);
    expect([answers, ui.destroyed]).toEqual([[], false]);
  });
});

it('takes the place of the same question', () => {
  // The third text equals the first, so the constructor closes the first box without an answer;
  // the second has another text and stays.
  const [first, other, again] = ['去吗？', '走吗？', '去吗？'].map((text) => Confirm.show(text, caller, callback).ui);
  expect([first?.destroyed, other?.destroyed, again?.destroyed, answers]).toEqual([true, false, false, []]);
});

it('goes with the window that has asked', () => {
  const owner = { isdelete: false };
  const { ui } = Confirm.show('去吗？', owner, callback);
  // Two looks pass here while the owner still exists, which shows that the looking alone does not
  // close the box.
  clock.step(1000);
  const stood = !ui.destroyed;
  owner.isdelete = true;
  clock.step(1000);
  expect([stood, ui.destroyed, answers]).toEqual([true, true, []]);
});

it('goes with the window that has led to it, when a store asks', () => {
  const window = { isdelete: false };
  // This caller has no isdelete, so the box takes the first open window as its owner at its first
  // look. It keeps that owner, which is why the mock can go right after the first step.
  const windows = vi.spyOn(UILayerMng.gInst(), 'windows', 'get').mockReturnValue([window as never]);
  const { ui } = Confirm.show('去吗？', caller, callback);
  clock.step(1000);
  windows.mockRestore();
  const stood = !ui.destroyed;
  window.isdelete = true;
  clock.step(1000);
  expect([stood, ui.destroyed, answers]).toEqual([true, true, []]);
});

it('shows given texts on the buttons, the first on "no"', () => {
  // The texts come in the order no, yes.
  UIOpen.ConfirmShow?.('?', caller, callback, false, 'left', '', ['再想想', '好']);
  const [ui] = boxes();
  expect([ui?.btn_no.label, ui?.btn_yes.label, ui?.lb_content.align]).toEqual(['再想想', '好', 'left']);
});

describe('a countdown', () => {
  it('says yes at its end', () => {
    // The index in read is the number of seconds passed: read[0] is 20秒, read[19] is 1秒, and the
    // twentieth step closes the box and answers 1.
    const { ui } = Confirm.showCountDown('?', 20_000, '{0}秒', caller, callback);
    const read = [ui.lb_cdown.text];
    for (let second = 0; second < 20; second++) {
      clock.step(1000);
      read.push(ui.destroyed ? 'gone' : ui.lb_cdown.text);
    }
    expect([read[0], read[1], read[19], read[20], answers]).toEqual(['20秒', '19秒', '1秒', 'gone', [1]]);
  });

  it('ends with the first answer', () => {
    touch(Confirm.showCountDown('?', 20_000, '{0}', caller, callback).ui.btn_no);
    // Closing has cleared the countdown, so going past its 20 seconds brings no second answer.
    clock.step(30_000);
    expect(answers).toEqual([0]);
  });

  it('of less than a second leaves the box to the player', () => {
    // With 900 ms there is neither an answer nor a closing. The caller has no isdelete and a
    // countdown is set, so no look for an owner closes the box either.
    const { ui } = Confirm.showCountDown('?', 900, '{0}', caller, callback);
    clock.step(5000);
    expect([answers, ui.destroyed]).toEqual([[], false]);
  });
});

describe('a question that can be silenced', () => {
  // A silenced question opens no box: showCheck returns null, and this gives undefined.
  const ask = () => Confirm.showCheck(Uncheck.solo, '?', caller, callback)?.ui;

  // Both btn_no and btn_close answer 0, which takes the tick back, so the question comes again.
  // After yes the tick stays, and the second ask answers 1 at once.
  it.each([
    ['btn_yes', true],
    ['btn_no', false],
    ['btn_close', false],
  ] as const)('after the tick and %s: silenced %s', (button, silenced) => {
    const ui = ask()!;
    touch(ui.btn_check);
    expect(ui.spr_choice.selected).toBe(true);
    touch(ui[button]);
    // Drops the answer of the first box, so that only what the second ask brings is compared.
    answers.length = 0;
    expect([ask() === undefined, answers]).toEqual([silenced, silenced ? [1] : []]);
  });

  it('is asked again after a log-out', () => {
    const ui = ask()!;
    touch(ui.btn_check);
    touch(ui.btn_yes);
    // This has to empty the ticks that Confirm keeps; otherwise ask would answer yes and open
    // nothing.
    ProtoReg.clearAll();
    expect(ask()).toBeDefined();
  });
});

describe('the reconnect prompt', () => {
  const ask = () => {
    Confirm.reConnect(caller, callback);
    return boxes(StageLayers.breakTips);
  };

  it('stands alone, and another can come after its answer', () => {
    // This call sets isCallCon, so the next one returns early and the layer holds one prompt.
    ask();
    const [ui, second] = ask();
    expect([ui?.btn_yes.label, ui?.btn_no.label, second]).toEqual(['重试', '返回', undefined]);
    touch(ui!.btn_yes);
    // The answer has reset isCallCon and destroyed the old prompt, so a new ask leaves exactly one
    // box again.
    expect([answers, Confirm.isCallCon, ask().length]).toEqual([[1], false, 1]);
  });

  it('does not come when the host wants a new version', () => {
    account.needForceUpdate = true;
    expect(ask()).toEqual([]);
  });

  // The last column is what the callback receives: nothing when the host takes over, because
  // answer then returns before it closes the box, and 0 when the host has no way to log out.
  it.each([
    ['the host page logs in again', { MULLOGIN_EXITGAME: true }, { reloginsdkh5: true }, 'reloginsdkh5', []],
    ['the flag of the host page', {}, { reloginsdkh5: true, h5nuvaplatform: 1 }, 'reloginsdkh5', []],
    ['the app logs out', { IS_APP: true }, { native: true }, 'loginOut', []],
    ['a host without a way leaves it to the client', {}, {}, '', [0]],
    ['the same with one button', { MULLOGIN_EXITGAME: true }, {}, '', [0]],
  ] as const)('after a login elsewhere: %s', (_case, settings, host, called, expected) => {
    const calls: string[] = [];
    const hook = (name: string) => () => void calls.push(name);
    if ('reloginsdkh5' in host) vi.stubGlobal('reloginsdkh5', hook('reloginsdkh5'));
    if ('h5nuvaplatform' in host) vi.stubGlobal('h5nuvaplatform', 1);
    if ('native' in host) vi.stubGlobal('native', { loginOut: hook('loginOut') });
    // The buttons log out only when this flag is set and loginOtherTips holds a text.
    Object.assign(VexGlobal, { LONGINOUT_DH: true }, settings);
    role.loginOtherTips = '别处登录';
    const [ui] = ask();
    // The tip is emptied as it is shown, so that a later prompt does not repeat it.
    expect([ui?.lb_content.html, role.loginOtherTips]).toEqual(['别处登录', '']);
    touch(ui!.btn_no);
    expect([calls, answers]).toEqual([called ? [called] : [], expected]);
  });
});

// The last column tells whether the notice marks the servers as stopped, which only ForceRefGame
// does.
it.each([
  ['ForceRefVer', '更新', false],
  ['ForceRefGame', '维护', true],
] as const)('%s takes the place of the reconnect prompt and starts the client again', (opener, text, isStopped) => {
  Confirm.reConnect(caller, callback);
  UIOpen[opener]?.();
  const shown = boxes(StageLayers.breakTips);
  // The notice clears the layer before it appears, so its text is the only one there.
  expect(shown.map((ui) => ui.lb_content.html)).toEqual([text]);
  expect([Confirm.isCallCon, Confirm.istipserverstop, answers]).toEqual([false, isStopped, []]);
  // The notice has no callback; its button resets the stop flag and calls forceRefIndex once.
  touch(shown[0]!.btn_center);
  expect([Confirm.istipserverstop, forceRefIndex.mock.calls.length]).toEqual([false, 1]);
});

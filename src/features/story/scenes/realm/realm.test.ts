/*
 * Plays realm tasks from small tables and checks when they are reported as finished, then checks
 * the zones and the single stroke of the chopping game. Time passes only through the engine's
 * clock, which the tests step by hand, and messages to the server are caught by a spy. The story
 * manager and the layers are shared by all tests, so they are emptied before each one.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { Unanswered } from '../../../../core/net/Unanswered';
import { clock, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { PBjingjie } from '../../../../state/scenes/PBjingjie';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { JingJieTaskState } from './JingJieHelp';
import { effectAt, JingJiePiChai } from './JingJiePiChai';
import { JingJieStoryMng } from './JingJieStoryMng';
import { JingJieTaskHelp } from './JingJieTaskHelp';
import type { TalkJJ } from './TalkJJ';

/**
 * Each number is both the id of a task and the `bianzu` of its story. It is not the type: task 9
 * has type 5, a challenge.
 */
const [TALK, CHOP, BODY, PAUSE] = [3, 4, 1, 9];
const HP = 202;
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const stories = JingJieStoryMng.gInst();
const talk = () => UILayerMng.gInst().getLayerByName('talk/TalkJJ') as TalkJJ | null;

/**
 * Goes in steps of 20 ms and rounds up, so that timers and frames run as they would in play;
 * wait(50) lets 60 ms pass.
 */
function wait(ms: number): void {
  for (let passed = 0; passed < ms; passed += 20) clock.step(20);
}

function setTask(renWuId: number): void {
  PBjingjie.NDGC_5581({
    tiaoJian: { renWuId, nowRenWuState: JingJieTaskState.accept, needProcess: 1, nowProcess: 0 },
  });
}

function begin(task: number): void {
  setTask(task);
  stories.start(task);
  wait(40);
}

/**
 * Clicks a named part of the layer in front. If there is no such layer or part, nothing happens,
 * so a test has to check the outcome and not rely on the touch.
 */
function touch(name: string): void {
  wait(400);
  UILayerMng.gInst().gCLayer()?.scene?.named(name)?.event('click');
}

beforeAll(async () => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // strengthPanel takes 0 for each attribute when there is no role, so without this the values of
  // getGenAttr would not be asked for.
  vi.spyOn(XiakeHelp, 'getRole').mockReturnValue({} as never);
  fillLang({ jingjie: ['btntype1=去', 'btntype4=劈'] });
  // Fields are parted by single spaces, and two spaces in a row leave a field empty, as the
  // content and juqwb of the pauses are.
  fillTables({
    const: ['id args'],
    battleout: ['id name tx', '7 婆婆 0'],
    jingjrenwu: [
      'id renwnpc jiequrw type limit1',
      `${TALK} 1 ${TALK} 3 `,
      `${CHOP} 1 ${CHOP} 4 `,
      `${BODY} 1 ${BODY} 1 ${HP}_500`,
      `${PAUSE} 1 ${PAUSE} 5 `,
    ],
    jingjiejq: [
      'id bianzu type content juqwb delaytime tongshibf timelen',
      `1 ${TALK} 1 7 一 0 1 0`,
      `2 ${TALK} 1 7 二 0 2 0`,
      `3 ${CHOP} 1 7 一 0 1 0`,
      `4 ${CHOP} 1 7  0 1 0`,
      `5 ${BODY} 1 7 气血{0} 0 1 0`,
      `6 ${PAUSE} 2   0 1 500`,
      `7 ${PAUSE} 2   300 1 100`,
    ],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  Unanswered.end(1001);
  stories.dispose();
  UILayerMng.gInst().removeAll();
  StageLayers.unClickLayer.destroyChildren();
  wait(400);
  // Cleared last, so that calls made while the old layers and timers run out are not counted in
  // the next test.
  vi.clearAllMocks();
});

describe("a realm's task", () => {
  it('is done when its talk has been heard', () => {
    begin(TALK);
    // Two lines need at most two touches each: one to complete the writing and one to go on.
    for (let i = 0; i < 4; i++) touch('btn_content');
    expect([talk(), sent.mock.calls]).toEqual([null, [[5582, { renWuId: TALK }]]]);
    // Nobody is sent there again until the server has counted it.
    expect(JingJieTaskHelp.getTarNpc()).toBe(0);
  });

  it('is the one that is done, though the next one has come meanwhile', () => {
    begin(TALK);
    // The next task arrives while the story of the first is being told; the report must still name
    // task 3 and not task 1.
    setTask(BODY);
    for (let i = 0; i < 4; i++) touch('btn_content');
    expect(sent.mock.calls).toEqual([[5582, { renWuId: TALK }]]);
  });

  it('asks for a deed in the place of the last line, and waits for it', () => {
    begin(CHOP);
    for (let i = 0; i < 3; i++) touch('btn_content');
    // Long enough for the timer of AutoNext to go on by itself, which it must not do while the
    // button waits.
    wait(12_000);
    const ui = talk()?.ui;
    expect([ui?.spr_other.visible, ui?.btn_spe.label, ui?.lb_nextt.text]).toEqual([true, '劈', '']);
    touch('btn_spe');
    expect([talk(), UILayerMng.gInst().checkExist('jingjie/JingJiePiChai')]).toEqual([null, true]);
    // Opening the scene is not the deed: the task is reported by the stroke.
    expect(sent).not.toHaveBeenCalled();
  });

  it.each([
    [600, '#0b8940', '1'],
    [499, '#ce5344', '0'],
  ])('shows whether the role is strong enough with %i', (value, colour, count) => {
    vi.spyOn(XiakeHelp, 'getGenAttr').mockReturnValue(value);
    begin(BODY);
    const [panel] = talk()?.ui.spr_othercnt.children ?? [];
    const { html } = (panel as unknown as { lb_des1: { html: string } }).lb_des1;
    expect(html).toMatch(new RegExp(`气血<font[^>]*${colour}[^>]*>${value}</font> <font[^>]*${colour}[^>]*>${count}<`));
  });

  // Both rows are in group 1 and run side by side. The first lasts from 0 to 500 ms, the second
  // from 300 to 400. At 440 ms the second is over but the story is not; at 640 ms both are, and
  // the task is reported.
  it('of a challenge is done when its story is over, at the end of the longest event', () => {
    begin(PAUSE);
    wait(400);
    expect(sent).not.toHaveBeenCalled();
    wait(200);
    expect(sent.mock.calls).toEqual([[5582, { renWuId: PAUSE }]]);
  });
});

describe('chopping wood', () => {
  // A zone includes its beginning but not its end: 361 is in the best zone, 399 falls to the one
  // around it, and 479 is a miss. The values 77 and 685 are the ends of the track.
  it.each([
    [361, 490_516_301],
    [399, 480_201_204],
    [479, 480_202_102],
    [288, 480_201_204],
    [77, 480_202_102],
    [685, 480_202_102],
  ])('with the arrow at %i plays effect %i', (x, effect) => expect(effectAt(x)).toBe(effect));

  it('takes one stroke, after the start and not before', () => {
    JingJiePiChai.create();
    touch('btn_view');
    // Longer than the 1000 ms after which a stroke closes the scene, so a layer that is still open
    // proves that the early touch was ignored.
    wait(1100);
    expect(UILayerMng.gInst().getLayerCount()).toBe(1);
    touch('btn_game');
    touch('btn_view');
    // The first stroke has stopped the arrow, so this one finds it not running and must not send a
    // second report.
    touch('btn_view');
    wait(1100);
    expect([UILayerMng.gInst().getLayerCount(), sent.mock.calls.length]).toEqual([0, 1]);
  });

  it('is done also when the player leaves before he has seen the result', () => {
    JingJiePiChai.create();
    touch('btn_game');
    touch('btn_view');
    // Takes the layer away before its closing timer is due. The report was sent within the stroke
    // and so does not depend on that timer.
    UILayerMng.gInst().removeTLy();
    wait(1100);
    expect(sent).toHaveBeenCalledOnce();
  });
});

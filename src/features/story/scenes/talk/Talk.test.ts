/*
 * Checks dialogues from the first letter to the end: plain lines, outlaws with an answer, and
 * encounters that ask the server. The tables are filled with small rows, the server's calls are
 * replaced by mocks, and the clock is stepped by hand. A test opens a talk, touches it or answers,
 * and looks at the written text, at the calls of `ended` or `reqNpc`, and at whether `talk()`
 * still finds the layer.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { provide } from '../../../../core/data/registry/helpers';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { NetSocket } from '../../../../core/net/NetSocket';
import { box, clock, layout, layoutClass, pointer, startEngine } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { view } from '../../../../framework/view';
import { create } from '../../../../proto';
import { TalkInfo } from '../../../../state/scenes/TalkInfo';
import { PopAniQueueMng } from '../../../../ui/prompts/PopAniQueueMng';
import '../../../../framework/openers';
import { Talk } from './Talk';
import type { TalkAnswersUI } from './TalkAnswers.ui';
import { BountyTalk } from './TalkXuanS';

const aside = layout('uilayer/test/Aside.scene', 900, 1600, { root: box({ width: 900, height: 1600 }) });
class AsideUI extends layoutClass<typeof aside>('uilayer/test/Aside.scene') {}
/**
 * A bare view that stands for anything that may open after a dialogue.
 */
class Aside extends view(AsideUI) {}
const ended = vi.fn();
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const reqNpc = vi.fn();
/**
 * Gives null once the talk has closed, which the tests use as proof of its end.
 */
const talk = () => UILayerMng.gInst().getLayerByName('talk/Talk') as Talk | null;
const line = (content: string, more: Partial<TalkInfo> = {}) => new TalkInfo({ talkName: '甲', content, ...more });

function wait(ms: number): void {
  for (let passed = 0; passed < ms; passed += 20) clock.step(20);
}

function touch(name = 'btn_content'): void {
  // Time must pass before the click; one test below clicks without it to show that answers are not
  // heard at once.
  wait(400);
  talk()?.ui.named(name)?.event('click');
}

const answers = () => talk()?.ui.spr_other.children[0] as TalkAnswersUI;

function answer(index: 0 | 1): void {
  wait(400);
  answers().buttons[index].event('click');
}

beforeAll(async () => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  // Encounter 6 was left at row 4 and any other at row 2; the tests below expect the talk to
  // resume there.
  provide('PBqiyu', { reqNpc, getQiYuNpc: (_: number, npc: number) => ({ curProgress: npc === 6 ? 4 : 2 }) } as never);
  fillLang({ common: ['dsmxiayij={0}秒', 'qiecuo=切磋'] });
  fillTables({
    const: ['id args', '446 4000', '517 打', '518 走'],
    xiake: ['id moxingid'],
    battleout: ['id name tx', '7 老王 0'],
    bhxs: ['id name NPCdesc NPCsuccess success', '1 大盗 来！ 服了 走吧'],
    qynpc: ['id dh Model type', '5 1_3 7 3', '6 4_5 7 1'],
    dialogue: [
      'id desc type choice1 choice2',
      '1 一 1_1 好 坏',
      '2 二 1_2,2_4 好 坏',
      '3 三 1_1 好 坏',
      `4 ${'长'.repeat(99)} 1_1 好 坏`,
      '5 三 1_1 好 坏',
    ],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  StageLayers.unClickLayer.destroyChildren();
  vi.clearAllMocks();
});

describe('a dialogue', () => {
  it('writes a line bit by bit; a touch completes it, the next one leads on', () => {
    Talk.create([line('一二三四五六七八九十'), line('后来')], ended);
    // Three letters are written at once. The first `showNext` only completes the line, the second
    // leads on, and the next line, two letters long, is there in full.
    expect(talk()?.ui.lb_cnt.html).toBe('一二三');
    talk()?.showNext();
    expect(talk()?.ui.lb_cnt.html).toBe('一二三四五六七八九十');
    talk()?.showNext();
    expect(talk()?.ui.lb_cnt.html).toBe('后来');
  });

  it('keeps colours and line breaks while it writes', () => {
    Talk.create([line("甲\\n<font color='#ff0000'>乙丙丁戊己</font>")]);
    // Only letters count towards the three: the break and the tag are free, and the tag is closed
    // again although its text is cut.
    expect(talk()?.ui.lb_cnt.html).toMatch(/^甲<br \/><font[^>]*>乙丙<\/font>$/);
  });

  it('goes on by itself, and tells its end once', () => {
    const closed = vi.fn();
    EventMng.instance.once(EventMng.NewbieTalkClose, closed, closed);
    Talk.create([line('一'), line('二')], ended);
    expect(talk()?.ui.lb_nextt.text).toBe('4秒');
    // Two lines of 4 seconds end at 8000; the test looks at 7900 and at 8100.
    wait(7900);
    expect(ended).not.toHaveBeenCalled();
    wait(200);
    expect([ended.mock.calls.length, closed.mock.calls.length, talk()]).toEqual([1, 1, null]);
  });

  it('waits as long as a reward lies over it', () => {
    Talk.create([line('一')], ended);
    // This reward never ends by itself; the event below takes it away.
    PopAniQueueMng.getInstance().push(() => {});
    wait(9000);
    expect(ended).not.toHaveBeenCalled();
    EventMng.instance.event(EventMng.PopAniQueue);
    // The last restart comes at about 9000, so the line must last nearly 4 seconds more and then
    // end once.
    wait(3900);
    expect(ended).not.toHaveBeenCalled();
    wait(1200);
    expect(ended).toHaveBeenCalledOnce();
  });

  it('lets a line lead to a view, which leads back', () => {
    const open = vi.fn();
    addOpeners({ ZhanYiChoice: open } as object);
    Talk.create([line('一', { funcForZy: 'ZhanYiChoice' }), line('二')], ended);
    touch();
    // Longer than two lines would take, so the countdown must have stopped while the other view is
    // open.
    wait(9000);
    expect([open.mock.calls.length, talk()?.ui.lb_cnt.html]).toEqual([1, '一']);
    talk()?.showNext();
    expect(talk()?.ui.lb_cnt.html).toBe('二');
  });

  it('takes the touch after its last line, too, and so does a view that comes by itself then', () => {
    const isHeld = () => StageLayers.uiLayerUnClick.visible;
    Talk.create([line('一')]);
    touch();
    // The talk is gone, but a layer still catches touches, so that a finger tapping on does not
    // hit what lies below.
    expect([talk(), isHeld()]).toEqual([null, true]);
    // A new dialogue lifts the hold at once, since it is to be touched itself.
    Talk.create([line('二')]);
    expect(isHeld()).toBe(false);
    touch();
    wait(1000);
    expect(isHeld()).toBe(false);
    // No touch came just before, so this view counts as coming by itself and is held.
    Aside.create();
    expect(isHeld()).toBe(true);
    wait(1000);
    UILayerMng.gInst().removeAll();
    // A click at this very moment marks the next view as opened by the player, and it is not held.
    UIHelp.lastClick = clock.now;
    Aside.create();
    expect(isHeld()).toBe(false);
  });

  it('is over for a finger that touches on in the same place when that rests or moves on, and soon in any case', () => {
    const { uiLayerUnClick } = StageLayers;
    // Measures how long the hold lasts when the finger goes on touching every 500 ms at a distance
    // of `place` from the first touch. Ten touches at most, so that a hold that never ends fails
    // the test and does not hang it.
    const heldFor = (place: number) => {
      Talk.create([line('一')]);
      touch();
      pointer.move(place, 0);
      const end = clock.now;
      for (let touches = 0; uiLayerUnClick.visible && touches < 10; touches++) {
        wait(500);
        uiLayerUnClick.event('click');
      }
      // Back to the start, so that the second measurement begins like the first.
      pointer.move(0, 0);
      return clock.now - end;
    };
    // Near the first touch the hold lasts 3000 ms despite the touches; far from it, it ends after
    // 1000.
    expect([heldFor(20), heldFor(400)]).toEqual([3000, 1000]);
  });
});

describe('an outlaw', () => {
  const bounty = { tbid: 1, npcid: 7, ttype: 1, playerNum: 1 };

  it('waits for an answer', () => {
    Talk.createXuanS({ ...bounty, battleAfter: BountyTalk.before }, ended);
    touch();
    // Twice the time of a line: a question must not be passed over by the countdown.
    wait(9000);
    expect(ended).not.toHaveBeenCalled();
    answer(1);
    // One call with the index of the answer, and the talk is closed.
    expect([ended.mock.calls, talk()]).toEqual([[[1]], null]);
  });

  it('who has surrendered gets a last word and no answer', () => {
    Talk.createXuanS({ ...bounty, battleAfter: BountyTalk.accepted }, ended);
    touch();
    touch();
    // One call without any argument, unlike the one after an answer.
    expect([ended.mock.calls, talk()]).toEqual([[[]], null]);
  });
});

describe('somebody in an encounter', () => {
  it('goes on where the talk was left, and hears answers after a moment only', () => {
    Talk.createQiYu(9, 5);
    // Clicked directly, without the wait in `touch`, so that the answers appear at the very start.
    talk()!.ui.btn_content.event('click');
    expect(answers().lb_cnt.html).toBe('二');
    // This answer comes after 400 ms and must be ignored; the same one at 1600 is sent.
    answer(1);
    expect(reqNpc).not.toHaveBeenCalled();
    wait(800);
    answer(1);
    expect([reqNpc.mock.calls, talk()]).toEqual([[[9, 5, '2_2']], null]);
  });

  it('says the next line once he was answered, though the last one was long', () => {
    Talk.createQiYu(9, 6);
    // Row 4 has 99 letters; the next line must appear although that one may still be being
    // written.
    wait(1000);
    answer(0);
    // Put in place before `netResponse`, which is told only the number of the message.
    NetSocket.currProto = create('GC_5205', { adventureId: 9, npcId: 6 });
    talk()!.netResponse(5205);
    expect(answers().lb_cnt.html).toBe('三');
  });

  it('is left without a word to the server when he only talks', () => {
    Talk.createQiYu(9, 5);
    wait(1000);
    answer(0);
    // The first answer closes the talk with neither a request nor a message, whereas the second
    // one above did ask the server.
    expect([reqNpc.mock.calls, sent.mock.calls, talk()]).toEqual([[], [], null]);
  });
});

/*
 * Checks the screens that run by time and the cards that wait for a touch, with the engine's clock
 * stepped by hand. Each test opens something through its `create`, lets time pass with `wait` or
 * clicks a node with `touch`, and then compares the calls of the shared `ended` with the number of
 * open layers. Times in a test add up, and each `touch` adds 400 ms of its own.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole, ROLE_HEROES } from '../../../../core/data/PBrole';
import { fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { clock, Label, type LayoutView, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { KeZhanXiaKeUnlock } from '../cards/KeZhanXiaKeUnlock';
import { StoryChaHua } from '../cards/StoryChaHua';
import { StoryLetter } from '../cards/StoryLetter';
import { StoryMng } from '../StoryMng';
import { StoryAside } from './StoryAside';
import { StoryBlackCap } from './StoryBlackCap';
import { StoryBlackMulEff } from './StoryBlackMulEff';
import { StoryBlackPic } from './StoryBlackPic';
import type { StoryBlackPicUI } from './StoryBlackPic.ui';
import { StoryBlackPicLine } from './StoryBlackPicLine';
import type { StoryBlackPicLineUI } from './StoryBlackPicLine.ui';

const ended = vi.fn();
/**
 * Looked up anew at each call, since the current layer changes as screens open and close.
 */
const top = <UI extends LayoutView>() => UILayerMng.gInst().gCLayer()?.scene as UI;

function wait(ms: number): void {
  // Small steps let a timer that was started by another timer run out at its proper moment.
  for (let passed = 0; passed < ms; passed += 10) clock.step(10);
}

function touch(name: string): void {
  wait(400);
  top().named(name)?.event('click');
}

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({ const: ['id args'] });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  // Layers go first and the mocks are cleared last, so that nothing a closing layer calls is
  // counted in the next test. Clearing forgets the calls but keeps the console silent.
  UILayerMng.gInst().removeAll();
  StageLayers.unClickLayer.destroyChildren();
  vi.clearAllMocks();
});

describe('a screen that tells by itself', () => {
  // With a fade of 500 and a time of 3000, way 2 fades from 2500 to 3000 and way 3 from 3000 to
  // 3500. The test looks 50 ms before and after each end.
  it.each([
    ['is cut', 1, 3000],
    ['fades as the last part of its time', 2, 3000],
    ['fades after its time', 3, 3500],
  ])('%s, and the story hears of it then', (_name, leave, end) => {
    StoryAside.create(`30_1_${leave}_500_一行_另一行`, ended, 3000);
    wait(end - 50);
    expect(ended).not.toHaveBeenCalled();
    wait(100);
    expect([ended.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([1, 0]);
  });

  it('gives way to the next of its kind', () => {
    StoryBlackCap.create('40_0_3_800_甲', null, 1000);
    // The first caption fades from 1000 to 1800, so at 1010 it is still there when the second
    // opens. One layer afterwards shows that it was removed.
    wait(1010);
    StoryBlackCap.create('40_0_1_0_乙', ended, 1000);
    wait(900);
    expect([UILayerMng.gInst().getLayerCount(), ended.mock.calls.length]).toEqual([1, 0]);
    wait(200);
    expect(ended).toHaveBeenCalledOnce();
  });

  it('unrolls words of letters in their full size, lying on their side', () => {
    StoryBlackCap.create('40_1_1_800_đèn còn sáng', null, 3000);
    const caption = top().children.find((node) => node instanceof Label) as Label;
    // The waits add up to 0, 400 and 900 ms, which is the start, the middle and after the end of
    // an unrolling of 800. The text's layout must be the same each time, though the label's own
    // height grows.
    const seen = [0, 400, 500].map((ms) => {
      wait(ms);
      const { turned, scale, height } = caption.textLayout;
      return [turned, scale, height];
    });
    expect(seen).toEqual(Array(3).fill([true, 1, 240]));
    expect(caption.height).toBe(240);
  });

  it('does not open without a text', () => {
    StoryBlackCap.create('', ended, 1000);
    StoryBlackPic.create('', ended, 1000);
    // Both screens call `ended` at once and leave no layer behind.
    expect([ended.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([2, 0]);
  });

  it('puts pictures one below the other', () => {
    StoryBlackPic.create('0|1|0|100|(a,400_300,b,400_200)', null, 1000);
    const { spr_bg } = top<StoryBlackPicUI>();
    // The second picture starts at 300 + 100, and the column is moved up by half of 700, the last
    // gap included.
    expect([spr_bg.y, spr_bg.children.map(({ y }) => y)]).toEqual([-350, [0, 400]]);
  });

  // Each place text fills the last two fields, side and shift. The row counts 260 with its gaps;
  // an empty text centres it at 130 without a shift.
  it.each([
    ['in the middle', '', 130, 0],
    ['at the left edge', '1_20|1_30', -450 + 260 + 20, -30],
    ['at the right edge', '3_20|2_30', 450 - 20, 30],
  ])('puts pictures side by side from right to left, %s', (_name, place, x, y) => {
    StoryBlackPicLine.create(`1|0|1|0|30|(a,1,100_300,b,3,100_200)|${place}`, null, 1000);
    const { spr_bg } = top<StoryBlackPicLineUI>();
    expect([spr_bg.x, spr_bg.y, spr_bg.children.map((panel) => [panel.x, panel.y])]).toEqual([
      x,
      y,
      [
        [-100, -150],
        [-230, -50],
      ],
    ]);
  });

  it('keeps its black ground a moment when the story goes on at once', () => {
    StoryBlackMulEff.create('2,450,800,1,50|4000004_0_100', ended, 500, true);
    // At 510 the story has gone on, but the layer stays until 1500; the second wait passes that,
    // and `ended` must not be called again.
    wait(510);
    expect([ended.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([1, 1]);
    wait(1010);
    expect([ended.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([1, 0]);
  });
});

describe('a card that waits for the player', () => {
  it('is a letter: the first touch opens it, one after it could be read puts it away', () => {
    StoryLetter.create('feng,xin', ended, 7);
    touch('btn_close');
    // This touch comes at 800, too soon after the one at 400 that opened the letter, so it must
    // not close it. The last one comes at 1900.
    touch('btn_close');
    expect(ended).not.toHaveBeenCalled();
    wait(700);
    touch('btn_close');
    expect([ended.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([1, 0]);
  });

  it('is the letter of the guide, which needs no touch', () => {
    StoryLetter.createNewbie('feng,xin');
    // The letter is still in view at 6000 and must be gone by 10100, without any touch.
    wait(6000);
    expect(top().named('img_letter')?.visible).toBe(true);
    wait(4100);
    expect(UILayerMng.gInst().getLayerCount()).toBe(0);
  });

  it('shows the picture for the sex of the role, for a second at least', () => {
    vi.spyOn(PBrole, 'getXiaKe').mockReturnValue(ROLE_HEROES.woman);
    StoryChaHua.create('1|him,2|her,灯花', ended);
    expect(top().named('img_pic')).toMatchObject({ skin: 'res/story/her.png' });
    // The touch at 400 falls within the first second and is ignored; the next comes at 1500 and
    // closes the picture.
    touch('btn_close');
    expect(ended).not.toHaveBeenCalled();
    wait(700);
    touch('btn_close');
    expect(ended).toHaveBeenCalledOnce();
  });

  it('introduces a hero, and the story goes on when it closes', () => {
    const goOn = vi.spyOn(StoryMng.gInst(), 'playNextGroupByExt');
    KeZhanXiaKeUnlock.create(2);
    // The card takes no input at 500 and does so at 2700, before its button is used.
    wait(500);
    expect(top().mouseEnabled).toBe(false);
    wait(2200);
    expect(top().mouseEnabled).toBe(true);
    touch('btn_ok');
    expect([goOn.mock.calls.length, UILayerMng.gInst().getLayerCount()]).toEqual([1, 0]);
  });
});

/*
 * Plays the introduction through its scene and story managers on a table of six rows, while
 * sending, effects, campaign data and the campaign's opener are replaced by mocks. Time is moved
 * on by wait(), which steps the engine's clock. The objects `role` and `campaign` are shared by
 * the tests: each test sets progress and fights there before it calls start(). Between tests the
 * managers and the recorded calls are cleared, but these two objects keep their last values.
 */
import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { PBrole } from '../../../../core/data/PBrole';
import { provide } from '../../../../core/data/registry/helpers';
import { addOpeners } from '../../../../core/data/registry/openers';
import { fillTables } from '../../../../core/data/testing';
import { StageLayers } from '../../../../core/host/StageLayers';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { NetSocket } from '../../../../core/net/NetSocket';
import { clock, runCallback, startEngine } from '../../../../engine';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import type { Talk } from '../talk/Talk';
import { ChurujhSceneMng } from './ChurujhSceneMng';
import { ChurujhStoryMng } from './ChurujhStoryMng';
import { CrjhPlotTagHelp } from './CrjhPlotTagHelp';

const views = UILayerMng.gInst();
const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const FuBenShow = vi.fn();
/**
 * Registered once; tests replace the message inside it, so readers of the registered object see
 * the new numbers.
 */
const campaign = { msg_GC_3741: { pass: 0, maxId: 0 } };
/**
 * This same object becomes PBrole.rBInfo, so a test's progress and what savePlotTag writes land in
 * one place.
 */
const role = { jianghuJuqing: '' };

function wait(ms: number): void {
  // Steps of 20 ms: wait(100) makes five, so what one step starts can go on in the next. Other
  // lengths are rounded up to a whole step.
  for (let passed = 0; passed < ms; passed += 20) clock.step(20);
}

function touch(name: string): void {
  // The view gets 400 ms to open first. If the button isn't there, nothing is clicked and no error
  // is thrown; that shows up in later expectations.
  wait(400);
  views.gCLayer()?.scene?.named(name)?.event('click');
}

beforeAll(async () => {
  for (const kind of ['log', 'warn', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  VexGlobal.USE_NEW_CRTROLE = true;
  PBrole.rBInfo = role as never;
  provide('PBfuben', campaign as never);
  // Reports the effect as complete at once, so code that waits for its end goes straight on.
  vi.spyOn(EffectMng, 'addEffect').mockImplementation((_id, _parent, { complete = null } = {}) => {
    runCallback(complete);
    return {} as never;
  });
  addOpeners({ FuBenShow });
  // Cells are parted by single spaces, so two spaces at the end of a row leave content and
  // extparam empty. Row 3 asks a question, and row 4 is the dialogue in the same group that takes
  // the answer in.
  fillTables({
    const: ['id args'],
    churujhnpc: ['id name look', '1 婆婆 0'],
    battleout: ['id tx'],
    churujhjq: [
      'id scenetag grouptag eventtype waittime usetime content extparam',
      '1 1 1 2 0 100  ',
      '2 1 2 2 0 100  ',
      '3 2 1 14 0 0 哪样？|柴|水 _1_劈柴|_1_挑水',
      '4 2 1 1 0 0 _1_成。 ',
      '5 3 1 16 0 0 1 ',
      '6 3 2 1 0 0 _1_好斧。 ',
    ],
  });
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  // The managers are singletons, so a story or view left open would reach into the next test.
  // Clearing the mocks drops their calls but keeps what they do.
  ChurujhStoryMng.gInst().dispose();
  views.removeAll();
  StageLayers.unClickLayer.destroyChildren();
  vi.clearAllMocks();
});

describe('the introduction of a new role', () => {
  it.each([
    ['begins in the city', '', 0, 0, 1, true],
    ['stays there until the first fight', '1_2', 0, 0, 1, true],
    ['leads to the campaign', '1_2', 5, 0, 1, false],
    ['goes on in the room', '1_2', 5, 12, 2, true],
    ['goes on where it was left', '2_0', 5, 12, 2, true],
    ['ends', '3_2', 5, 12, 4, false],
  ])('%s', (_name, progress, pass, maxId, scene, plays) => {
    role.jianghuJuqing = progress;
    campaign.msg_GC_3741 = { pass, maxId };
    // A static field outlives a test, so the scene is set back by hand.
    CrjhPlotTagHelp.crjhScnTag = 1;
    ChurujhSceneMng.gInst().start();
    expect([CrjhPlotTagHelp.crjhScnTag, ChurujhStoryMng.gInst().playing]).toEqual([scene, plays]);
    // The campaign opens by itself in just one of the cases: pass 5 with maxId 0.
    expect(FuBenShow.mock.calls.length).toBe(maxId === 0 && pass > 0 ? 1 : 0);
  });

  it('asks a question, speaks the answer, and lets the role chop wood', () => {
    role.jianghuJuqing = '1_2';
    campaign.msg_GC_3741 = { pass: 5, maxId: 12 };
    ChurujhSceneMng.gInst().start();
    wait(100);
    // A fight that comes in between closes the question; it is asked again.
    views.removeAll(true);
    wait(100);
    touch('btn_ch1');
    wait(300);
    const { ui } = views.getLayerByName('talk/Talk') as Talk;
    // The box begins with the second answer from row 3; the line of row 4 comes after it, which is
    // why two touches follow.
    expect(ui.lb_cnt.html).toBe('挑水');
    touch('btn_content');
    touch('btn_content');
    wait(100);
    // Comparing the whole list also proves that nothing else was sent up to here: scene 2, group 1
    // is reported once.
    expect(sent.mock.calls).toEqual([[1043, { jianghuJuqing: '2_1' }]]);
    expect(views.gCLayer()?.uiName).toContain('ChurujhPiChai');
    touch('btn_bgclick');
    wait(3000);
    // Row 6 is a dialogue in scene 3, group 2, so a talk box must be open again after the
    // chopping.
    expect(views.checkExist('talk/Talk')).toBe(true);
  });

  it('leads on the map to the first chapter, and goes on in the room when that is over', () => {
    const mask = { showMaskDir: vi.fn() };
    provide('NewbieMask', { gInst: () => mask } as never);
    role.jianghuJuqing = '';
    const scenes = ChurujhSceneMng.gInst();
    scenes.start();
    expect(scenes.leadsToCampaign).toBe(true);
    scenes.pointAtChapter({ x: 1, y: 2 });
    // The third argument is the callback for the touch; running it stands for the player touching
    // the chapter.
    runCallback(mask.showMaskDir.mock.calls[0]?.[2]);
    expect([FuBenShow.mock.calls.length, ChurujhStoryMng.gInst().playing]).toEqual([1, false]);
    role.jianghuJuqing = '1_2';
    campaign.msg_GC_3741 = { pass: 5, maxId: 1 };
    scenes.chapterOver();
    expect([scenes.leadsToCampaign, views.gCLayer()?.uiName]).toEqual([false, expect.stringContaining('ChurujhLayer')]);
  });
});

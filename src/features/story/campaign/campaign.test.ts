import { beforeEach, expect, test, vi } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { provide } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../../core/data/testing';
import { NetSocket } from '../../../core/net/NetSocket';
import { StoryConst } from '../../../defs/StoryConst';
import { SysId } from '../../../defs/SysId';
import { create } from '../../../proto';
import { FuBenHelp } from './FuBenHelp';
import { FuBenPlotHelp } from './FuBenPlotHelp';
import { FuBenChapterNode } from './map/FuBenChapterNode';
import { FuBenChapterStatus, FuBenMapHelp } from './map/FuBenMapHelp';
import { FuBenMapUnitUI } from './map/FuBenMapUnit.ui';
import { PBfuben } from './PBfuben';
import { ALL_PASSED, CHAPTER_PASSED } from './progress';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
/** The slots that the story player holds; each plays in a system. */
let slots: { funcId: number; slots: string }[] = [];
const playedElsewhere = vi.fn();

beforeEach(() => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({
    trunk_event: [
      'id chapter next juqing juqinghou tgjqpb',
      '1001 1 1002 11  0',
      '1002 1 2001   1',
      '2001 2 2002 21|22 23 2',
      '2002 2 0   3',
    ],
    trunk_chapter: ['id level reward reward_xk mapid', '1 1 5_1 0 201', '2 3 5_2 7 202|203'],
    trunk_story: ['id type', '500 29'],
    const: ['id args', '444 1', '445 1002'],
    fubenjqsj: ['id', '1', '2'],
  });
  fillLang({ fuben: ['chongzfb={0}/{1}', 'chongzcsyw=完'] });
  provide('StoryGroupHelp', {
    getStoryData: (text: string) =>
      text.split(',').map((slots) => ({ funcId: text === '23' ? 9 : SysId.FUBEN, slots })),
  } as never);
  provide('StoryMng', {
    gInst: () => ({
      getWantPlaySlot: () => slots[0] ?? null,
      saveStoryData: (found: typeof slots) => {
        slots = found;
      },
      noSlotData: () => slots.length === 0,
      playByOtherFunc: playedElsewhere,
    }),
  } as never);
  slots = [];
  playedElsewhere.mockClear();
  sent.mockClear();
  PBfuben.clear();
  FuBenHelp.resetData();
});

const enter = (pass: number, maxId = 0) => PBfuben.NDGC_3741(create('GC_3741', { pass, maxId }));

test.each([
  ['a new role', 0, 1001, 1, 0],
  ['within a chapter', 1001, 1002, 1, 0],
  ['at the end of a chapter', 1002, CHAPTER_PASSED, 1, 1],
  ['with the chapter told to its end', 1002, 2001, 2, 1, 1],
  ['at the end of all', 2002, ALL_PASSED, 2, 2],
])('%s knows its next stage', (_name, pass, next, chapter, cleared, maxId = 0) => {
  enter(pass, maxId);
  expect([FuBenHelp.getBattlePass(), PBfuben.passChap, FuBenHelp.maxPassGkID()]).toEqual([next, chapter, cleared]);
});

test('a chapter ends when its last story is over, and the next one begins with the answer', () => {
  enter(1002);
  FuBenHelp.caluNewCanBattle(true);
  expect(sent).toHaveBeenCalledWith(4292, { id: 1 });
  expect(FuBenMapHelp.correctionPassEnd).toBe(true);
  PBfuben.NDGC_4292(create('GC_4292', { id: 1 }));
  expect(FuBenHelp.status_sd).toBe(true);
  FuBenHelp.caluNewCanBattle(true);
  expect([PBfuben.passChap, FuBenHelp.getBattlePass()]).toEqual([2, 2001]);
  FuBenMapHelp.initStatus();
  expect([...FuBenMapHelp.dictMapStatus]).toEqual([
    [1, FuBenChapterStatus.finish],
    [2, FuBenChapterStatus.battle],
  ]);
});

test('the finger that reminds of the campaign goes with the last chapter', () => {
  fillTables({
    trunk_event: ['id chapter next juqing juqinghou tgjqpb', '5001 5 6001   0', '6001 6 0   0'],
    trunk_chapter: ['id level', '5 1', '6 1'],
  });
  const points = (pass: number) => {
    enter(pass);
    return FuBenHelp.weekGuideCond6();
  };
  expect([points(5001), points(6001)]).toEqual([true, false]);
});

test('a lost fight changes nothing', () => {
  enter(1001);
  PBfuben.NDGC_3742(create('GC_3742', { pass: 1001 }));
  expect([PBfuben.passSuc, FuBenHelp.getBattlePass()]).toEqual([false, 1002]);
  PBfuben.NDGC_3742(create('GC_3742', { pass: 1002 }));
  expect(PBfuben.passSuc).toBe(true);
});

test('stories play before the next fight and after the last one, some of them elsewhere', () => {
  enter(0);
  expect(FuBenPlotHelp.checkPlaySlot()).toBe(false);
  expect([slots[0]?.slots, FuBenPlotHelp.plotFront]).toEqual(['11', true]);
  slots = [];
  enter(2001);
  expect(FuBenPlotHelp.checkPlaySlot()).toBe(false);
  expect(slots).toEqual([]);
  fillTables({ trunk_event: ['id chapter next juqing juqinghou tgjqpb', '2001 2 0  23 2'] });
  expect(FuBenPlotHelp.checkPlaySlot()).toBe(true);
  expect([playedElsewhere.mock.lastCall, FuBenPlotHelp.plotFront]).toEqual([[9], false]);
});

test('the story before a fight plays once: then comes the fight', () => {
  enter(0);
  FuBenPlotHelp.checkPlaySlot();
  slots = [];
  const dealPass = vi.fn();
  FuBenPlotHelp.StoryEventCall(
    { setJumpStatus: vi.fn(), dealPass, viewBattlePass: FuBenHelp.getBattlePass() } as never,
    [StoryConst.storyend],
  );
  expect([slots, dealPass.mock.calls.length]).toEqual([[], 1]);
});

test('a story that takes the place of the fight is followed by the next one', () => {
  enter(0);
  FuBenPlotHelp.checkPlaySlot();
  slots = [];
  const view = { setJumpStatus: vi.fn(), dealPass: vi.fn(), viewBattlePass: 999 };
  FuBenPlotHelp.StoryEventCall(view as never, [StoryConst.storyend]);
  expect(slots).toHaveLength(1);
});

test('the second way of a fork leads to its own stories and map', () => {
  enter(1002, 1);
  FuBenHelp.caluNewCanBattle(false);
  const story = () => FuBenPlotHelp.haveStoryPlay()[0] as unknown as { slots: string };
  expect([story().slots, FuBenHelp.getSelMapId(2)]).toEqual(['21', 202]);
  PBfuben.saveSelResult();
  expect([story().slots, FuBenHelp.getSelMapId(2)]).toEqual(['22', 203]);
  expect(sent).toHaveBeenCalledWith(4296, { jc: 2 });
});

test.each([
  [0, true, true],
  [1, false, true],
  [2, true, false],
  [3, false, false],
])('with the rule %i a story can be skipped before the fight: %s, after it: %s', (rule, before, after) => {
  fillTables({ trunk_event: ['id chapter next juqing juqinghou tgjqpb', `1001 1 1002   ${rule}`, '1002 1 0   0'] });
  enter(0);
  FuBenPlotHelp.plotFront = true;
  expect(FuBenPlotHelp.getJumpStautsByTB()).toBe(before);
  FuBenPlotHelp.plotFront = false;
  expect(FuBenPlotHelp.getJumpStautsByTB()).toBe(after);
});

test('rewards of chapters can be claimed once their chapter is cleared', () => {
  const opened: string[] = [];
  UIOpen.FuBenRewardShow = () => void opened.push('milestones');
  UIOpen.FuBenProListShow = () => void opened.push('list');
  enter(0);
  expect(FuBenHelp.canGetRewardCount()).toBe(1);
  enter(2002);
  expect(FuBenHelp.canGetRewardCount()).toBe(0);
  FuBenHelp.openRewardUI();
  PBfuben.NDGC_3745(create('GC_3745', { rewards: [1, 2] }));
  expect(FuBenHelp.canGetRewardCount()).toBe(-1);
  FuBenHelp.openRewardUI();
  expect(opened).toEqual(['milestones', 'list']);
});

test('the last chapter can be entered until its closing story has been told', () => {
  const opened: string[] = [];
  UIOpen.FuBenShow = () => void opened.push('chapter');
  UIOpen.FlyWordShow = () => void opened.push('nothing more');
  stub(PBrole, { getLV: () => 9 });
  const chapter = new FuBenChapterNode(2, { getMapUniUI: () => new FuBenMapUnitUI(), pushMapUniUI: () => {} });
  FuBenHelp.canBattlePass = ALL_PASSED;
  FuBenMapHelp.correctionPassEnd = false;
  for (const maxId of [1, 2]) {
    enter(2002, maxId);
    chapter.updateInfo();
    chapter.setInView(true);
    chapter.tap();
  }
  expect(opened).toEqual(['chapter', 'nothing more']);
});

test('missions of the story are counted and replaced by their ids', () => {
  enter(0);
  const update = [create('MissionVo', { id: 1, finish: 1 })];
  PBfuben.NDGC_4293(create('GC_4293', { update }));
  expect([FuBenHelp.getMissInfo(), PBfuben.getMissStatus(1), PBfuben.getMissStatus(2)]).toEqual([[2, 1, 0], 1, 3]);
  PBfuben.NDGC_4293(create('GC_4293', { update: [create('MissionVo', { id: 1, finish: 1, receive: 1 })] }));
  expect(FuBenHelp.getMissInfo()).toEqual([2, 1, 1]);
});

test('the host page hears of each sweep that goes out, and not of each touch', () => {
  const told = vi.fn();
  Object.assign(globalThis, { zhifubaohld_addnum: told });
  for (const count of [5, 5, 1]) PBfuben.sd(0, count);
  expect([told.mock.calls, sent.mock.calls.length]).toEqual([[[5]], 1]);
});

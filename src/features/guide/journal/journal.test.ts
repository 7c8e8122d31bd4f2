/*
 * Checks the journal's rules without its windows: which stage award is current, which updates the
 * store takes and how finished tasks are announced. Small tables stand in for the game's, and the
 * notice is driven by stepping the engine's clock. The tests share the role's attributes and the
 * store, so each sets the values it relies on.
 */
import { describe, expect, it } from 'vitest';
import { PBrole } from '../../../core/data/PBrole';
import { fillLang, fillTables } from '../../../core/data/testing';
import { AttrId } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { clock } from '../../../engine';
import { TipsChildKey, TipsRootHelp } from '../../../framework/TipsRootHelp';
import { create } from '../../../proto';
import { JianWenLuHelp, TaskStatus } from '../../../state/journal/JianWenLuHelp';
import { JianWenLuTaskTip } from './JianWenLuTaskTip';
import { PBjianwenlu } from './PBjianwenlu';

/**
 * The chapter has two stages, parted by a semicolon: the first needs 30 points, the second 60.
 * Reading the journal needs level 10.
 */
const CHAPTER = 101;
fillTables({
  chapter: ['id integralreward', `${CHAPTER} 156_0_30,105_0_50;156_0_60,138_2_1`],
  task: ['id details', '1 闯关', '2 说话', '3 寄信'],
  open: ['id lv openServerDay testj', `${SysId.KNOWLEDGE} 10 0 `],
});
fillLang({ jianwenlu: ['msg_0=江湖见闻录完成', 'msg_1=记下{0}件'] });

const chapter = (point: number, chapterRew: number) => create('AchieveChapterVo', { id: CHAPTER, point, chapterRew });

describe('the stage award', () => {
  // Stages are claimed in turn: 60 points with none claimed still offer the stage of 30. With one
  // claimed the next needs 60, so 59 is open and 60 is ready. With both claimed the last stage
  // stays on show as claimed.
  it.each([
    { point: 29, claimed: 0, state: TaskStatus.open, need: 30 },
    { point: 30, claimed: 0, state: TaskStatus.ready, need: 30 },
    { point: 60, claimed: 0, state: TaskStatus.ready, need: 30 },
    { point: 59, claimed: 1, state: TaskStatus.open, need: 60 },
    { point: 60, claimed: 1, state: TaskStatus.ready, need: 60 },
    { point: 99, claimed: 2, state: TaskStatus.claimed, need: 60 },
  ])('$point points with $claimed claimed', ({ point, claimed, state, need }) => {
    expect(JianWenLuHelp.getTaskExpInfo(chapter(point, claimed))).toMatchObject({ state, need: { num: need } });
  });
});

it('takes updates of the open category only', () => {
  const missions = [create('MissionVo', { id: 1, finish: 1 })];
  PBjianwenlu.typeData = create('GC_3871', { type: 1, chapterData: [{ ...chapter(0, 0), missions }] });
  const update = create('MissionVo', { id: 1, finish: 1, receive: 1 });
  // The same chapter id under type 2 must change nothing, neither points nor mission; under type 1
  // the same update takes effect.
  PBjianwenlu.NDGC_3872({ type: 2, cid: CHAPTER, update, point: 10 });
  expect(PBjianwenlu.getTabInfo(CHAPTER)).toMatchObject({ point: 0, missions: [{ receive: 0 }] });
  PBjianwenlu.NDGC_3872({ type: 1, cid: CHAPTER, update, point: 10 });
  expect(PBjianwenlu.getTabInfo(CHAPTER)).toMatchObject({ point: 10, missions: [{ receive: 1 }] });
});

it('announces what is finished together in one notice, to those who can read the journal', () => {
  const shown = () =>
    TipsRootHelp.getChild(TipsChildKey.jianwenlu).children.map((tip) => (tip as JianWenLuTaskTip).lb_msg.text);
  // Level 9 is one short, so the task is dropped and not kept for later: at level 10 only the
  // newly announced one appears.
  PBrole.attrs.set(AttrId.Lv, '9');
  JianWenLuTaskTip.show(1);
  // Exactly the gathering time, so the notice is made within this step.
  clock.step(300);
  expect(shown()).toEqual([]);
  PBrole.attrs.set(AttrId.Lv, '10');
  JianWenLuTaskTip.show(1);
  clock.step(300);
  expect(shown()).toEqual(['闯关']);
  for (const task of [1, 2, 3]) JianWenLuTaskTip.show(task);
  clock.step(300);
  // One text and not two: the earlier notice has not faded yet after 300 ms, but the new one
  // replaces it.
  expect(shown()).toEqual(['记下3件']);
});

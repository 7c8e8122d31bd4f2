/*
 * Feeds hand-built server messages into the task stores and checks what the helpers make of them.
 * The stores are shared objects, so each test begins by clearing two of them and loading chapter 7
 * anew, with mission 1 finished and two others open. Small tables and texts stand in for the
 * game's own, which keeps the expected numbers easy to trace. Spies on opening systems and on the
 * bag's points replace the rest of the game where a test needs them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { addOpeners, UIOpen } from '../../core/data/registry/openers';
import { fillLang, fillTables, stub } from '../../core/data/testing';
import { AttrId } from '../../defs/GameEnum';
import { SysId } from '../../defs/SysId';
import { FontClip, HtmlLabel } from '../../engine';
import { SysOpenMng } from '../../framework/SysOpenMng';
import { create, type MissionVo } from '../../proto';
import { PrivilegeHelp } from '../recharge/PrivilegeHelp';
import '../../features/guide/task/index';
import { PBbag } from '../bag/PBbag';
import { openTaskSystem } from './openTaskSystem';
import { PBtask } from './PBtask';
import { PBtaskchapter } from './PBtaskchapter';
import { PBtaskdaily } from './PBtaskdaily';
import { TaskChapterHelp } from './TaskChapterHelp';
import { TaskDailyHelp } from './TaskDailyHelp';

const DONE = { finish: 1, receive: 0 };
const CLAIMED = { finish: 1, receive: 1 };
/**
 * Progress is text, as the code under test converts it with Number.
 */
const mission = (id: number, more: Partial<MissionVo> = {}) => create('MissionVo', { id, progress: '0', ...more });
const chapter = (mg: number, more: object = {}) =>
  create('GC_3961', { mg, missions: [mission(1, DONE), mission(2), mission(3)], ...more });
const ids = (missions: readonly MissionVo[]) => missions.map(({ id }) => id);

beforeEach(() => {
  // The first string of each table names its columns, and the others are rows in that order. Rows
  // may end early: box 2 has no value for jiangjutq.
  fillTables({
    chaptertask: ['id chapter desc degree', '1 7 甲 5', '2 7 乙 5'],
    chapterreward: ['id lv', '8 20'],
    taskdaily: ['id sort', '1 30', '2 20', '3 10', '4 40'],
    taskdailyactivity: [
      'id target reward jiangjutq',
      '1 20 106_0_1 105_0_1',
      '2 40 a',
      '3 100 b',
      '4 120 c',
      '5 140 d',
    ],
  });
  fillLang({ taskchapter: ['lb_lock={0}|{1}|{2}', 'lb_receive=完', 'lb_progress={0}/{1}', 'lb_goto_confirm=去'] });
  PBtask.clear();
  PBtaskchapter.clear();
  PBtaskchapter.NDGC_3961(chapter(7));
});

// The digits in received are the receive flags of missions 1 to 3 after the answer. States 2 to 5
// mark all three as claimed, while state 1 only replaces mission 2 and the unknown state 9 changes
// nothing. The current chapter stays 7 in every case, even when chapter 8 already waits.
it.each([
  [
    { state: 1, update: mission(2, DONE) },
    { open: true, locked: 0, waits: undefined, received: '000' },
  ],
  [
    { state: 2, chapterData: chapter(8) },
    { open: true, locked: 0, waits: 8, received: '111' },
  ],
  [{ state: 3 }, { open: false, locked: 0, waits: undefined, received: '111' }],
  [{ state: 4 }, { open: false, locked: 0, waits: undefined, received: '111' }],
  [
    { state: 5, toUnLock: 8 },
    { open: false, locked: 8, waits: undefined, received: '111' },
  ],
  [{ state: 9 }, { open: true, locked: 0, waits: undefined, received: '000' }],
])('a claim answered by %j', (answer, { open, locked, waits, received }) => {
  PBtaskchapter.NDGC_3962(create('GC_3962', answer));
  expect(PBtaskchapter.missions.map(({ receive }) => receive).join('')).toBe(received);
  expect([!PBtaskchapter.isHideChapter(), PBtaskchapter.getUnLockId()]).toEqual([open, locked]);
  expect([PBtaskchapter.getWaitChapterId(), PBtaskchapter.getChapterId()]).toEqual([waits, 7]);
});

// The store is cleared again so that isOpen starts out false. The message names a lock of 1, yet
// toUnLock must remain 0.
it('a chapter that is not offered yet changes the missions only', () => {
  PBtaskchapter.clear();
  PBtaskchapter.NDGC_3961(chapter(7, { toUnLock: 1 }));
  expect([PBtaskchapter.isOpen, PBtaskchapter.toUnLock, PBtaskchapter.mg]).toEqual([false, 0, 7]);
});

// The message carries no chapter data, so id and missions are emptied while isOpen keeps the true
// that the set-up gave it.
it('a message of the old chain without a chapter takes the chapter away, and the offer stays', () => {
  PBtask.NDGC_3802(create('GC_3802', { curMission: mission(1) }));
  expect([PBtaskchapter.mg, PBtaskchapter.missions, PBtaskchapter.isOpen, PBtask.isHide()]).toEqual([
    0,
    [],
    true,
    true,
  ]);
});

it('a closed chapter is forgotten, a locked one not', () => {
  PBtaskchapter.NDGC_3963(create('GC_3963', { state: 5, toUnLock: 8 }));
  PBtaskchapter.forgetClosed();
  expect([PBtaskchapter.getChapterId(), PBtaskchapter.getUnLockId()]).toEqual([0, 8]);
});

// Each case is compared with the chapter 7 of the set-up. A single difference in id, box, mission
// count, progress or mission id is enough to make the answer false.
it.each([
  ['the same', {}, true],
  ['another chapter', { mg: 8 }, false],
  ['a claimed box', { box: 1 }, false],
  ['a mission less', { missions: [mission(1, DONE), mission(2)] }, false],
  ['progress', { missions: [mission(1, DONE), mission(2, { progress: '3' }), mission(3)] }, false],
  ['another mission', { missions: [mission(1, DONE), mission(2), mission(4)] }, false],
])('after a reconnect: %s', (_name, more, isRight) => {
  expect(PBtaskchapter.checkRight(chapter(7, more))).toBe(isRight);
});

// Chapter missions of equal state go by id, daily ones by the sort column: 2 with 20 comes before
// 1 with 30. Mission 3 has the lowest sort value, 10, and still ends last because it is claimed.
it('claimed missions sink, finished ones rise', () => {
  PBtaskchapter.missions = [mission(1, CLAIMED), mission(4), mission(3, DONE), mission(2)];
  expect(ids(TaskChapterHelp.getTaskChapterDatas())).toEqual([3, 2, 4, 1]);
  PBtaskdaily.missions = [mission(1), mission(2), mission(3, CLAIMED), mission(4, DONE)];
  expect(ids(TaskDailyHelp.getTaskDailyDatas())).toEqual([4, 2, 1, 3]);
});

it('the plaque names the next mission, the end of the chapter or the lock', () => {
  const [number, text, progress] = [new FontClip(), new HtmlLabel(), new HtmlLabel()];
  const plaque = () => {
    const isFinished = TaskChapterHelp.setMainChapterTaskDes(number, text, progress);
    // The font tags are stripped, so colours play no part in the comparison.
    return [number.value, text.html.replace(/<[^>]+>/g, ''), progress.visible, isFinished];
  };
  // Progress 9 is beyond the degree of 5, so the line below must read 5/5.
  PBtaskchapter.missions = [mission(2, { progress: '9', ...DONE })];
  expect(plaque()).toEqual(['7', '乙', true, true]);
  expect(progress.html.replace(/<[^>]+>/g, '')).toBe('5/5');
  PBtaskchapter.missions = [mission(1, CLAIMED)];
  expect(plaque()).toEqual(['7', '完', false, false]);
  // The claimed mission is still in the store, but the lock wins. Row 8 asks for level 20 and the
  // player has 0, which gives 20|0|20.
  PBtaskchapter.toUnLock = 8;
  expect(plaque()).toEqual(['8', '20|0|20', false, false]);
});

// The store holds no current missions here, so the plaque falls back on the waiting chapter 8. The
// update must reach the mission inside that waiting chapter, and the lock must be gone, or the
// result would be false.
it('a chapter that begins with a level goes on while it waits to be shown, and the plaque tells of it', () => {
  const plaque = [new FontClip(), new HtmlLabel(), new HtmlLabel()] as const;
  PBtaskchapter.NDGC_3961(chapter(0, { missions: [], toUnLock: 8 }));
  TaskChapterHelp.setMainChapterTaskDes(...plaque);
  PBtask.NDGC_3804(create('GC_3804', { chapterData: chapter(8, { missions: [mission(2)] }) }));
  PBtaskchapter.NDGC_3964(create('GC_3964', { update: [mission(2, { ...DONE, progress: '5' })] }));
  expect([TaskChapterHelp.setMainChapterTaskDes(...plaque), plaque[1].html]).toEqual([true, '乙']);
});

// Three touches give only two recorded calls: the second finds the chapter open and does nothing.
// The third meets the lock, and the replaced confirmation answers yes at once.
it('a touch on the plaque leads to the missions, or to the campaign while a level is missing', () => {
  const opened = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue(undefined);
  UIOpen.ConfirmShow = ((_text: string, _caller: object, answer: (yes: number) => void) => answer(1)) as never;
  TaskChapterHelp.handleMainViewTask();
  PBtaskchapter.updateChapterOpen(true);
  TaskChapterHelp.handleMainViewTask();
  PBtaskchapter.toUnLock = 8;
  TaskChapterHelp.handleMainViewTask();
  expect(opened.mock.calls).toEqual([[SysId.TASK_CHAPTER], [SysId.FUBEN]]);
});

// Boxes ask for 20, 40, 100, 120 and 140 points and stand 140 apart. With 70 points the bar is
// past the second box by 30 of 60, so 140 * (1 + 0.5) = 210. With 139 it is 140 * (3 + 19/20) =
// 553, and beyond the last box it stays at 560.
it.each([
  [0, 0],
  [20, 0],
  [30, 70],
  [40, 140],
  [70, 210],
  [139, 553],
  [140, 560],
  [999, 560],
])('with %i points the bar is %i wide', (score, width) => {
  vi.spyOn(PBbag, 'getResouceNum').mockImplementation((type) => (type === AttrId.TaskDailyScore ? score : 0));
  expect(TaskDailyHelp.getProgressW()).toBe(width);
});

// Box 1 has an extra reward, joined to the normal one by a comma. Box 2 has none, so the privilege
// adds nothing to it.
it('a box brings more to the holder of the privilege', () => {
  stub(PrivilegeHelp, { isActivePrivilege: (id: number) => id === 12 });
  expect([1, 2].map(TaskDailyHelp.getBoxRewardStr)).toEqual(['106_0_1,105_0_1', 'a']);
});

// With no hero to raise and none for the meridians, the fallback shows one message and opens the
// campaign without an argument.
it('leads to what raises the player when nobody has a level left to gain, and says why', () => {
  const open = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue(undefined as never);
  const FlyWordShow = vi.fn();
  addOpeners({ FlyWordShow });
  openTaskSystem(SysId.XIAKE);
  expect([open.mock.lastCall, FlyWordShow.mock.calls.length]).toEqual([[SysId.FUBEN], 1]);
});

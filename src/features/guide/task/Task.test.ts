import { beforeAll, beforeEach, expect, it, vi } from 'vitest';
import { takeIn } from '../../../core/data/changes';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { fillLang, fillTables } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { SysId } from '../../../defs/SysId';
import { clock, startEngine } from '../../../engine';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UILayerMng } from '../../../framework/UILayerMng';
import { create, type MissionVo } from '../../../proto';
import './index';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { PBtaskdaily } from '../../../state/task/PBtaskdaily';
import type { Task } from './Task';
import type { TaskBtn } from './TaskBtn';
import type { TaskChapterUI } from './TaskChapter.ui';
import type { TaskChapterItem } from './TaskChapterItem';
import type { TaskDailyUI } from './TaskDaily.ui';
import type { TaskDailyRewardItem } from './TaskDailyRewardItem';

const sent = vi.spyOn(NetSocket, 'sendMsg').mockReturnValue(undefined as never);
const closedSystems = new Set<number>();
const said: string[] = [];

const mission = (id: number, finish: number, receive = 0): MissionVo =>
  create('MissionVo', { id, progress: '1', finish, receive });
const chapter = (mg: number, missions: MissionVo[]) => create('GC_3961', { mg, missions });
const view = () => UILayerMng.gInst().getLayerByName('task/Task') as Task | null;
const pages = () => (view()!.ui.list_pages.cells as unknown as readonly TaskBtn[]).map(({ lb_name }) => lb_name.text);
const page = <UI>() => view()!.ui.box_func.children.find(({ visible }) => visible) as unknown as UI;
const rows = () => page<TaskChapterUI>().list_items.cells as unknown as readonly TaskChapterItem[];

beforeAll(async () => {
  for (const kind of ['log', 'warn'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  fillTables({
    open: ['id name func', '136 差 TaskShow'],
    openchild: ['id name func parent', '10033 章 TaskShow 136', '10034 日 TaskDailyShow 136'],
    chaptertask: ['id chapter desc degree system', '1 7 甲 1 52', '2 7 乙 5 60_3'],
    chapterreward: ['id target', '7 雨夜', '8 断桥'],
    taskdaily: ['id name degree system', '1 吃 1 52'],
    taskdailyactivity: ['id target reward', '1 0 a', '2 20 b'],
  });
  fillLang({ task: ['pop_no_task=无', 'noexit=缺'] });
  vi.spyOn(SysOpenMng.gInst(), 'checkOpenSys').mockImplementation((id) => !closedSystems.has(id));
  await startEngine();
  StageLayers.Init();
});

beforeEach(() => {
  UILayerMng.gInst().removeAll();
  clock.step(10_000);
  closedSystems.clear();
  said.length = 0;
  UIOpen.FlyWordShow = (text: string) => void said.push(text);
  PBtaskchapter.clear();
  PBtaskchapter.NDGC_3961(chapter(7, [mission(1, 1), mission(2, 0)]));
  sent.mockClear();
});

it('opens on the chapter and claims a finished mission', () => {
  UIOpen.TaskShow?.();
  clock.step(400);
  expect([pages(), page<TaskChapterUI>().lb_title.text]).toEqual([['章', '日'], '雨夜']);
  rows()[0]!.btn_func.event('click');
  expect(sent.mock.calls).toEqual([[3962, { id: 1 }]]);
  takeIn(() => PBtaskchapter.NDGC_3962(create('GC_3962', { state: 1, update: mission(1, 1, 1) })));
  UILayerMng.gInst().update(3962);
  clock.step(400);
  expect(rows().map(({ btn_func, img_finish }) => [btn_func.visible, img_finish.visible])).toEqual([
    [true, false],
    [false, true],
  ]);
});

it('an unfinished mission leads to its system, with its argument', () => {
  const open = vi.spyOn(SysOpenMng.gInst(), 'OpenSys').mockReturnValue(undefined);
  UIOpen.TaskShow?.();
  clock.step(400);
  rows()[1]!.btn_func.event('click');
  expect([open.mock.calls, view()]).toEqual([[[60, 3]], null]);
  open.mockRestore();
});

it('the box waits for every mission', () => {
  UIOpen.TaskShow?.();
  clock.step(400);
  const ui = page<TaskChapterUI>();
  const shown = () => [ui.btn_reward, ui.img_finish, ui.img_wdc].findIndex(({ visible }) => visible);
  expect(shown()).toBe(2);
  takeIn(() => PBtaskchapter.NDGC_3964(create('GC_3964', { update: [mission(2, 1)] })));
  clock.step(16);
  expect(shown()).toBe(0);
  ui.btn_reward.event('click');
  expect(sent.mock.calls).toEqual([[3963, {}]]);
});

it('without a chapter the tasks of the day open, and a single page has no buttons', () => {
  PBtaskchapter.clear();
  UIOpen.TaskShow?.();
  expect([sent.mock.calls, view()!.ui.list_pages.visible]).toEqual([[[3971, {}]], false]);
  PBtaskdaily.NDGC_3971(create('GC_3971', { missions: [mission(1, 1)], rew: [] }));
  UILayerMng.gInst().update(3971);
  clock.step(400);
  const boxes = page<TaskDailyUI>().list_rewards.cells as unknown as readonly TaskDailyRewardItem[];
  expect(boxes.map(({ img_red }) => img_red.visible)).toEqual([true, false]);
  boxes[0]!.img_box.event('click');
  expect(sent).toHaveBeenLastCalledWith(3973, { id: 1 });
});

it('says so when there is nothing to do', () => {
  PBtaskchapter.clear();
  closedSystems.add(SysId.TASK_DAILY);
  UIOpen.TaskShow?.();
  expect([said, view()]).toEqual([['无'], null]);
});

it('a new chapter takes over under its animation, and the view appears behind it', () => {
  UIOpen.TaskShow?.();
  takeIn(() => PBtaskchapter.NDGC_3963(create('GC_3963', { state: 2, chapterData: chapter(8, [mission(1, 0)]) })));
  UIOpen.TaskChapterOpenShow?.(8);
  expect([PBtaskchapter.getChapterId(), view()!.scene!.visible, PBtaskchapter.getChapterOpen()]).toEqual([
    8,
    false,
    true,
  ]);
  const next = vi.fn();
  EventMng.instance.on(EventMng.PopAniQueue, next, next);
  for (let time = 0; time < 4100; time += 50) clock.step(50);
  expect([view()!.scene!.visible, next.mock.calls.length]).toEqual([true, 0]);
  for (let time = 0; time < 500; time += 50) clock.step(50);
  expect([next.mock.calls.length, StageLayers.getTipsCh().numChildren]).toEqual([1, 0]);
  view()!.close();
  expect(PBtaskchapter.getChapterOpen()).toBe(false);
  EventMng.instance.offAllCaller(next);
});

it('an animation without a chapter to show leaves nothing behind', () => {
  UIOpen.TaskChapterOpenShow?.(8);
  expect([PBtaskchapter.getChapterOpen(), view(), PBtaskchapter.getChapterId()]).toEqual([false, null, 7]);
});

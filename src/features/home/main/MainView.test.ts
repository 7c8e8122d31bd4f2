import { beforeAll, beforeEach, describe, expect, it, vi } from 'vitest';
import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { addOpeners } from '../../../core/data/registry/openers';
import { fillTables, stub } from '../../../core/data/testing';
import { StageLayers } from '../../../core/host/StageLayers';
import { NetSocket } from '../../../core/net/NetSocket';
import { SceneType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { box, clock, layout, layoutClass, Sprite, startEngine } from '../../../engine';
import { SceneBase } from '../../../framework/SceneBase';
import { SceneMng } from '../../../framework/SceneMng';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { TopShowType } from '../../../framework/UIType';
import { create } from '../../../proto';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskHelp } from '../../../state/task/TaskHelp';
import { MainView } from './MainView';

const task = layout('uilayer/task/Task.scene', 900, 1600, { root: box() });
/**
 * MainView looks for this view under 'task/Task' when it decides how a new chapter is shown.
 */
class TaskUI extends layoutClass<typeof task>('uilayer/task/Task.scene') {}
class Task extends UILayer {}

/**
 * A minimal owner for the view. It makes the view its layer, shows itself and then switches the
 * overlay on; without that last call the rules for city and map in showJiangHu wouldn't run.
 */
class Place extends SceneBase {
  readonly view = new MainView(true);

  override loadSceneViewBack(): void {
    this.sceneView = new Sprite();
    this.createUI(this.view);
    this.Show();
    this.view.setSceneDynVisible(true);
  }
}

const opened: unknown[] = [];
/**
 * Chapter 3 waits and the chapter isn't hidden, so the chapter's plaque has a reason to show and
 * message 3962 has something to open.
 */
const chapters = {
  isHideChapter: () => false,
  getUnLockId: () => 0,
  getWaitChapterId: () => 3,
  updateChapterOpen: vi.fn(),
};

/**
 * A second call without a Clear puts the new scene in front of the former one, which the tests
 * about resting and about the map rely on.
 */
function enter(type = SceneType.Manor): MainView {
  const place = new Place();
  SceneMng.gInst().Open(`Scene${type}`, type, place);
  return place.view;
}

beforeAll(async () => {
  for (const method of ['log', 'warn', 'error'] as const) vi.spyOn(console, method).mockImplementation(() => {});
  vi.spyOn(LoadingBig, 'show').mockImplementation(() => {});
  await startEngine();
  StageLayers.Init();
  stub(PBtaskchapter, chapters);
  stub(TaskHelp, { isShowMainTask: () => false });
  addOpeners({
    ReachTargetShow: (opener: string, argument: unknown) => opened.push(`later ${opener} ${argument}`),
    TaskChapterOpenShow: (id: number) => opened.push(`chapter ${id}`),
    FactionRPRecShow: () => opened.push('packet'),
  } as object);
  // The double space in a row leaves the column between empty: `func` in `open`, `icon` in
  // `gengd`.
  fillTables({
    open: ['id name func lv', `${SysId.BIAOJU} 镖局  0`],
    gengd: ['id tapy name icon position', `1 ${SysId.PET} 灵宠  0_0`, `2 ${SysId.FRIEND} 故人  0_0`],
  });
});

beforeEach(() => {
  // Emptied in place, because the openers registered in beforeAll hold on to this very array.
  opened.length = 0;
  UILayerMng.gInst().removeAll();
  SceneMng.gInst().Clear();
});

it.each([
  ['ShowAll', true, true],
  ['ShowRight', true, true],
  ['ShowLeft', false, true],
  ['Hide', false, false],
] as const)('%s of a half-screen view leaves the right %s, the role %s', (kind, right, left) => {
  const view = enter();
  view.onOpenHalfUI(TopShowType[kind]);
  expect([view.ui.top_right.visible, view.ui.top_left.visible]).toEqual([right, left]);
});

it('piles up the side buttons whose systems are open', () => {
  const { btn_more, btn_task, btn_biaoju } = enter().sceneDyn;
  // The stub hides the task button, so the next open one moves down to index 1, at -1 * 138.
  expect([btn_more.y, btn_task.visible, btn_biaoju.y]).toEqual([0, false, -138]);
});

it('knows the button of a system; the training comes before the menu of the rest', () => {
  const view = enter();
  const { ui, sceneDyn } = view;
  // PET and FRIEND both have a row in `gengd`, yet PET must lead to the training button. SHOP has
  // no button at all.
  const buttons = [SysId.PET, SysId.FRIEND, SysId.BAG, SysId.SHOP].map((id) => view.getBtnComp(id));
  expect(buttons).toEqual([ui.btn_cultivate, sceneDyn.btn_more, ui.btn_bag, undefined]);
});

it('lets a view shrink into its button with the city in sight', () => {
  const view = enter();
  const { sceneDyn } = view;
  new Task(TaskUI).open();
  const wait = (ms: number) => {
    for (let passed = 0; passed < ms; passed += 20) clock.step(20);
  };
  // Long enough for the opened view to hide the overlay: 80 steps of 20.
  wait(1600);
  expect(sceneDyn.visible).toBe(false);
  view.animateToMainBtn(SysId.BAG);
  // The city is back at once, while the shrinking view still counts as a layer until its animation
  // ends.
  expect([sceneDyn.visible, UILayerMng.gInst().getLayerCount()]).toEqual([true, 1]);
  wait(400);
  expect(UILayerMng.gInst().getLayerCount()).toBe(0);
});

it('rests behind another scene, and shows everything anew when its own one comes back', () => {
  const view = enter();
  const updated = vi.spyOn(view.activiIconShow, 'updateInfo');
  enter(SceneType.Battle);
  // 1002 refreshes red dots for a view in front; here it must not reach the activity icons.
  view.netResponse(1002);
  expect(updated).not.toHaveBeenCalled();
  SceneMng.gInst().RemoveActive();
  expect(updated).toHaveBeenCalled();
});

it('shows no tasks over the world map', () => {
  expect(enter().sceneDyn.btn_chapter.visible).toBe(true);
  const view = enter(SceneType.JiangHu);
  view.updateTasks();
  expect([view.sceneDyn.btn_chapter.visible, view.sceneDyn.bottom_right.visible]).toEqual([false, false]);
});

describe('a message that', () => {
  const send = (view: MainView, cmd: 2585 | 3962) => {
    // The handler takes its message from currProto, so it is set before the command is announced.
    if (cmd === 2585) NetSocket.currProto = create('GC_2585', { newRedbag: { id: 1 } });
    view.netResponse(cmd);
  };

  it('opens a chapter shows it at once beside the missions, else in its turn', () => {
    const view = enter();
    send(view, 3962);
    new Task(TaskUI).open();
    send(view, 3962);
    // The first 3962 comes with no view open and is put off; the second finds the missions open
    // and shows the chapter directly.
    expect(opened).toEqual(['later TaskChapterOpenShow 3', 'chapter 3']);
  });

  it('brings a red packet opens it only when no view is open', () => {
    const view = enter();
    send(view, 2585);
    new Task(TaskUI).open();
    send(view, 2585);
    expect(opened).toEqual(['packet']);
  });
});

it('leaves nothing behind', () => {
  const nodes = StageLayers.uiLayer.numChildren;
  // Lets timers that are due settle before the count is taken; the step after Clear does the same
  // for the second count.
  clock.step(20);
  const { timerCount } = clock;
  enter();
  SceneMng.gInst().Clear();
  clock.step(20);
  expect([StageLayers.uiLayer.numChildren, clock.timerCount]).toEqual([nodes, timerCount]);
});

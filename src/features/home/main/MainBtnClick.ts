/*
 * Binds the buttons of the main view to what they open. The bottom row goes through
 * `onBtnLeftBottom`, which also accepts a button's name directly, while the dynamic buttons each
 * get their own handler. Two of the bottom buttons can change the scene; they first note in
 * `NewbieTask.willChangeScene` whether that is going to happen.
 */
import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { ResRelease } from '../../../core/data/ResRelease';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { SceneType } from '../../../defs/GameEnum';
import { SysId } from '../../../defs/SysId';
import { TiaozhanTabType } from '../../../defs/TiaozhanTabType';
import type { Node } from '../../../engine';
import { MainSceneHelp } from '../../../framework/MainSceneHelp';
import { SceneMng } from '../../../framework/SceneMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { PBchat } from '../../../state/chat/PBchat';
import { NewbieTask } from '../../../state/newbie/NewbieTask';
import { MainTaskHelp } from '../../../state/task/MainTaskHelp';
import { PBtaskchapter } from '../../../state/task/PBtaskchapter';
import { TaskChapterHelp } from '../../../state/task/TaskChapterHelp';
import { MainFuncMore } from './MainFuncMore';
import type { MainViewUI } from './MainView.ui';
import type { MainViewDynUI } from './MainViewDyn.ui';
import { openView } from './openView';

type BottomButton = 'btn_main' | 'btn_gen' | 'btn_cultivate' | 'btn_cont' | 'btn_bag' | 'btn_fight';

/**
 * These names are keys of `MainViewUI` and also select the branch in `onBtnLeftBottom`, so both
 * places must know a new one.
 */
const BOTTOM_BUTTONS: readonly BottomButton[] = [
  'btn_main',
  'btn_gen',
  'btn_cultivate',
  'btn_cont',
  'btn_bag',
  'btn_fight',
];

/**
 * Not a mere question: the answer is also stored for the newbie tasks, and false overwrites an
 * earlier true.
 */
function willChangeScene(type: SceneType): boolean {
  const changes = !SceneMng.gInst().isIn(type);
  NewbieTask.willChangeScene = changes;
  return changes;
}

/** What the buttons of the main view do; the newbie guide presses them by name. */
export class MainBtnClick {
  bindBottom(ui: MainViewUI): void {
    for (const name of BOTTOM_BUTTONS) this.bind(ui[name], () => this.onBtnLeftBottom(name));
    // The button is hidden but stays bound, and `onBtnLeftBottom('btn_fight')` still works.
    if (VexGlobal.TISHEN_TAG) ui.btn_fight.visible = false;
  }

  bindDyn(ui: MainViewDynUI): void {
    this.bind(ui.btn_gm, () => openView('GM', 0));
    this.bind(ui.btn_task, () => SysOpenMng.gInst().OpenSys(SysId.TASK));
    this.bind(ui.btn_more, () => MainFuncMore.create());
    this.bind(ui.btn_chat, () => openView('ChatShow', SysId.CHAT, PBchat.msgShowType));
    this.bind(ui.btn_biaoju, () => openView('BiaoJuShow', SysId.BIAOJU));
    this.bind(ui.btn_timeplay, () => {
      ResRelease.deleteUnUse();
      openView('TiaozhanSysShow', SysId.TIAOZHAN, 0, TiaozhanTabType.Tiaozhan);
    });
    this.bind(ui.btn_maintask, () => {
      ResRelease.deleteUnUse();
      MainTaskHelp.handleTask();
    });
    this.bind(ui.btn_chapter, () => TaskChapterHelp.handleMainViewTask());
  }

  /**
   * `btn_fight` has no test of its own and takes the last branch, as would any name added without
   * one.
   */
  onBtnLeftBottom(name: BottomButton): void {
    // While this flag is set, the whole bottom row ignores presses. If the feature isn't
    // registered the flag is undefined and presses go through.
    const effectRuns = use('FuBenMapHelp')?.unclickBtn;
    if (effectRuns) {
      console.log('FuBenMapHelp.unclickBtn=', effectRuns);
      return;
    }
    if (name === 'btn_main') this.goToCity(name);
    else if (name === 'btn_gen') openView('GenStrongSysShow', SysId.XIAKE);
    else if (name === 'btn_cultivate') UIOpen.PeiyangViewShow?.();
    else if (name === 'btn_bag') openView('BagShow', SysId.BAG);
    else if (name === 'btn_cont') SysOpenMng.gInst().OpenSys(SysId.FACTION);
    else this.goToJiangHu();
  }

  /**
   * Takes the same way as a press on `btn_chapter`, but marks the chapter as not open first.
   */
  onBtnChapterTaskNewbie(): void {
    PBtaskchapter.updateChapterOpen(false);
    TaskChapterHelp.handleMainViewTask();
  }

  private bind(button: Node, click: () => void): void {
    // The handlers are arrow functions that keep their own `this`; the instance is passed as the
    // caller that the click is registered for.
    UIHelp.AddClick(button, this, click, [], true);
  }

  /**
   * Clears all layers in either case. Who is in the city already only gets the top and bottom bars
   * back; otherwise the loading view comes up and the current scene closes.
   */
  private goToCity(name: string): void {
    console.log('tag==', name);
    // Asked before anything closes, so that the answer is about the scene in which the button was
    // pressed.
    const changes = willChangeScene(SceneType.Manor);
    UILayerMng.gInst().removeAll();
    ResRelease.deleteUnUse();
    if (!changes) {
      MainSceneHelp.showTopAndBot();
      return;
    }
    SceneMng.gInst().showLoading(30);
    SceneMng.gInst().CloseThis();
    // Only the scene in front can be moved.
    MainSceneHelp.resetMainCamera();
    LoadingBig.hide();
  }

  private goToJiangHu(): void {
    ResRelease.deleteUnUse();
    // A newcomer is told that the world isn't open yet, and stays.
    if (SysOpenMng.gInst().checkOpenSys(SysId.JIANGHU, false)) willChangeScene(SceneType.JiangHu);
    // Runs whether or not the check passed. If it failed, `willChangeScene` keeps the value it had
    // before.
    SysOpenMng.gInst().OpenSys(SysId.JIANGHU);
  }
}

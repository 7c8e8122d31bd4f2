import { EventMng } from '../../core/EventMng';
import { findOpener } from '../../core/registry/openers';
import { SceneType, type SysId } from '../../defs/GameEnum';
import type { List, Node } from '../../engine';
import { MainSceneHelp } from '../../ui/framework/MainSceneHelp';
import { SceneMng } from '../../ui/framework/SceneMng';
import { UILayerMng } from '../../ui/framework/UILayerMng';
import type { MainView } from '../../ui/main/MainView';
import type { FuncScene } from '../../ui/maincity/FuncScene';
import type { Locator } from './guideSteps';
import { PBnewbie } from './PBnewbie';

// What guides point at, ask and do. Everything is looked up when a step is shown: views come and go meanwhile.

/** The last drawn node of that name which can be seen. */
function find(root: Node | null | undefined, name: string): Node | undefined {
  if (!root?.visible) return undefined;
  for (const child of [...root.children].reverse()) {
    const found = find(child, name);
    if (found) return found;
  }
  return root.name === name ? root : undefined;
}

const mainView = () => SceneMng.gInst().activityScene?.uiLayer as MainView | null | undefined;

/** A node of the view in front, or of the page that it shows. */
export const getCurLayerChild =
  (name: string): Locator =>
  () =>
    find(UILayerMng.gInst().gCLayer()?.scene, name);

/** A cell of a list, or a node in it. */
export const getCurrListItem =
  (list: string, index: number, child = ''): Locator =>
  () => {
    const cell = (getCurLayerChild(list)() as List | undefined)?.getCell(index);
    return child ? find(cell, child) : cell;
  };

/** A button of the main menu. */
export const getHomeUiButton =
  (name: string): Locator =>
  () =>
    find(mainView()?.ui, name);

/** A button above the main menu. */
export const getHomeDynUiButton =
  (name: string): Locator =>
  () =>
    find(mainView()?.sceneDyn, name);

/** An entrance in the main city, which moves into sight. */
export const getHomeSceneButton =
  (sysId: SysId): Locator =>
  () => {
    const city = SceneMng.gInst().activityScene;
    if (city?.sceneType !== SceneType.Manor) return undefined;
    MainSceneHelp.forceToPosXOpenID(sysId);
    return (city as FuncScene).getFuncBtn().getBtnComp(sysId);
  };

export const checkNotInHome = (): boolean => SceneMng.gInst().activityScene?.sceneType !== SceneType.Manor;

export const closeCurLayer = (): void => UILayerMng.gInst().removeTLy();
export const dirCloseAllUI = (): void => UILayerMng.gInst().removeAll();

export const gotoSysUi =
  (opener: string, ...args: readonly unknown[]) =>
  (): boolean => {
    findOpener(opener)?.(...args);
    return true;
  };

/** Tells the server that the guide has been run. */
export const taskOverSend = (taskId: number) => (): boolean => {
  PBnewbie.sendOpenTask(taskId);
  return true;
};

/** Looks for the next guide. */
export const eventNewbieMsg = (): void => EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);

import { SceneType } from '../defs/GameEnum';
import type { LayoutView, Point } from '../engine';
import { hasMainBars } from './MainBars';
import type { SceneBase } from './SceneBase';
import { SceneMng } from './SceneMng';
import { UILayerMng } from './UILayerMng';

/** What the main city offers to other screens; the city's scene class implements it. */
export interface MainCity {
  forceToPosX(x: number): void;
  forceToPosXOpenID(sysId: number): void;
  /** Where the entrance of a system stands on the screen. */
  getPosXOpenID(sysId: number): Point;
  tweenToOpenID(sysId: number, option?: unknown): void;
  setFuncSceneBtnMaoPao(text: string, sysId: number): void;
  refWeekGuide(): void;
}

function isMainCity(scene: SceneBase | null): scene is SceneBase & MainCity {
  return scene?.sceneType === SceneType.Manor && 'forceToPosX' in scene;
}

/** Answers questions about the scenes for other screens. */
export class MainSceneHelp {
  static isMainScene(): boolean {
    const type = SceneMng.gInst().activityScene?.sceneType;
    return type === SceneType.Manor || type === SceneType.JiangHu;
  }

  static getMainScene(): SceneBase | null {
    return MainSceneHelp.topmost(SceneType.Manor);
  }

  static getJiangHuScene(): SceneBase | null {
    return MainSceneHelp.topmost(SceneType.JiangHu);
  }

  static showTopAndBot(): void {
    const view = MainSceneHelp.activeCity()?.uiLayer;
    if (hasMainBars(view)) view.showTopAndBot();
  }

  /** The layout in front: of the top view, or of the scene's own one. */
  static getCurUIScene(): LayoutView | null {
    const view = UILayerMng.gInst().gCLayer() ?? SceneMng.gInst().activityScene?.uiLayer;
    return view?.scene ?? null;
  }

  static keepActSceneUIVisible(visible: boolean): void {
    SceneMng.gInst().activityScene?.uiLayer?.keepUIVisible(visible);
  }

  static forceToPosX(x: number): void {
    MainSceneHelp.activeCity()?.forceToPosX(x);
  }

  static forceToPosXOpenID(sysId: number): void {
    MainSceneHelp.activeCity()?.forceToPosXOpenID(sysId);
  }

  /** Where the entrance of a system stands; nothing outside the city. */
  static getPosXOpenID(sysId: number): Point | null {
    return MainSceneHelp.activeCity()?.getPosXOpenID(sysId) ?? null;
  }

  static tweenToMainSceneOpenID(sysId: number, option?: unknown): void {
    const city = MainSceneHelp.getMainScene();
    if (isMainCity(city)) city.tweenToOpenID(sysId, option);
  }

  static resetMainCamera(): void {
    MainSceneHelp.forceToPosX(0);
  }

  static setFuncSceneBtnMaoPao(text: string, sysId: number): void {
    MainSceneHelp.activeCity()?.setFuncSceneBtnMaoPao(text, sysId);
  }

  static refWeekGuide(): void {
    const city = MainSceneHelp.getMainScene();
    if (isMainCity(city)) city.refWeekGuide();
  }

  private static activeCity(): (SceneBase & MainCity) | null {
    const scene = SceneMng.gInst().activityScene;
    return isMainCity(scene) ? scene : null;
  }

  private static topmost(type: SceneType): SceneBase | null {
    return SceneMng.GetQueueScene().findLast((scene) => scene.sceneType === type) ?? null;
  }
}

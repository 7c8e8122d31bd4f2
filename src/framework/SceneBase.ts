import { EventMng } from '../core/data/registry/EventMng';
import { ScreenInfo } from '../core/host/ScreenInfo';
import { StageLayers } from '../core/host/StageLayers';
import { TimerMgr } from '../core/time/TimerMgr';
import { SceneType, ViewType } from '../defs/GameEnum';
import { clock, type Node } from '../engine';
import { Hearer } from './Hearer';
import { SceneMng } from './SceneMng';
import type { UILayer } from './UILayer';
import { UILayerMng } from './UILayerMng';
import { UICountChange } from './UIType';

const HIDE_AFTER = 1500;

/** One place of the game that lies under the views: a display of its own and one own view. */
export abstract class SceneBase extends Hearer {
  sceneType = SceneType.First;
  configureName = '';
  viewType = ViewType.None;
  uiLayer: UILayer | null = null;
  sceneView: Node | null = null;
  bgMusicId = '';
  loaded = false;
  isdelete = false;
  isactive = true;
  /** Here others count on the player: nobody calls him elsewhere. */
  readonly isWar: boolean = false;
  private hideTimerId = 0;

  protected override get canvas(): Node | null {
    return this.sceneView;
  }

  Start(): void {
    UILayerMng.sceneLoading = true;
    UILayerMng.gInst().removeAll(this.sceneType === SceneType.Battle);
    UILayerMng.uiCountCg = UICountChange.none;
    this.loadSceneViewBack();
    if (this.sceneView) StageLayers.mapLayer.addChild(this.sceneView);
    this.resetSize();
  }

  /** Makes `sceneView` and then, at once or after loading, calls `createUI`. */
  abstract loadSceneViewBack(): void;

  /** Opens the scene's own view. */
  createUI(view: UILayer): void {
    this.openUI(view);
    this.finishUI();
  }

  /** The first half: the view is there, and hears messages. */
  protected openUI(view: UILayer): void {
    SceneMng.gInst().showLoading(99);
    UILayerMng.sceneLoading = false;
    if (this.isdelete) return;
    this.uiLayer = view;
    view.openInScene();
    this.loaded = true;
  }

  protected finishUI(): void {
    if (this.isdelete) return;
    this.loadUIViewBack();
    this.refreshRedTip();
  }

  /**
   * Does these one after the other, each in a frame of its own: all at once would take long. While the scene is hidden they
   * wait.
   */
  protected inTurn(...steps: readonly (() => void)[]): void {
    const [step, ...rest] = steps;
    if (!step) return;
    clock.afterFrames(1, this, () => {
      const isShown = this.isactive;
      this.inTurn(...(isShown ? rest : steps));
      if (isShown) step();
    });
  }

  /** The own view is in place. */
  loadUIViewBack(): void {}

  /** An existing scene is opened again; it hears with what. */
  CloneData(_scene: SceneBase | null): void {}

  refreshRedTip(): void {}

  LayerCountCh(): void {}

  Show(): void {
    this.isactive = true;
    this.cancelHide();
    if (this.sceneView) this.sceneView.visible = true;
    this.uiLayer?.updateTopResShow();
    this.uiLayer?.setSceneVisible(true);
    SceneMng.gInst().LoadEnd();
  }

  Hide(): void {
    this.isactive = false;
    if (this.sceneView) this.sceneView.visible = false;
    this.uiLayer?.setSceneVisible(false);
  }

  ShowByUIChange(): void {
    this.cancelHide();
    if (this.sceneView) this.sceneView.visible = true;
    this.uiLayer?.visibleByUIChange(true);
  }

  /** A view covers the scene: it goes out of sight a little later. */
  HideByUIChange(): void {
    if (this.sceneType === SceneType.Battle) {
      console.log('战斗场景不隐藏');
      return;
    }
    this.cancelHide();
    if (!this.sceneView || this.sceneView.destroyed || !this.sceneView.visible) return;
    this.hideTimerId = TimerMgr.AddTimer(HIDE_AFTER, 1, this, this.HideByTimer);
  }

  Destroy(): void {
    this.cancelHide();
    this.isactive = false;
    this.isdelete = true;
    this.sceneView?.destroy();
    this.uiLayer?.dispose();
  }

  override netResponse(cmd: number): void {
    const view = this.uiLayer;
    if (view) {
      view.netResponse(cmd);
      view.refByNetData();
      EventMng.instance.event(EventMng.NewbieNet, cmd);
    }
    super.netResponse(cmd);
  }

  resetSize(): void {
    this.sceneView?.size(ScreenInfo.width, ScreenInfo.height);
    this.uiLayer?.resize();
  }

  private HideByTimer(): void {
    console.log('HideByTimer', this.configureName, this.isactive);
    if (this.isdelete || !this.isactive || !UILayerMng.gInst().haveFullUIOrShowBot().covered) return;
    if (this.sceneView) this.sceneView.visible = false;
    this.uiLayer?.visibleByUIChange(false);
  }

  private cancelHide(): void {
    TimerMgr.RemoveTimer(this.hideTimerId);
    this.hideTimerId = 0;
  }
}

import { EventMng } from '../core/data/registry/EventMng';
import { provide } from '../core/data/registry/helpers';
import { ScreenInfo } from '../core/host/ScreenInfo';
import { StageLayers } from '../core/host/StageLayers';
import { Errand } from '../core/net/Errand';
import { SafeHandler } from '../core/time/SafeHandler';
import { TimerMgr } from '../core/time/TimerMgr';
import { Box, clock, Image, type Node, type Point, tweens } from '../engine';
import type { UILayer } from './UILayer';
import { BottomShowType, UICountChange, UIType } from './UIType';

const FIRST_ORDER = 100;
const ORDER_STEP = 3;
const HALF_UI_ORDER = 10;
const CLOSE_ANIMATION = 300;
const CLOSED_SCALE = 0.01;

/** Whether `name` means the view with this layout path; short forms are "bag/Bag" and "Bag". */
export function isViewName(uiName: string, name: string): boolean {
  if (uiName === name) return true;
  const path = name.endsWith('.scene') ? name : `${name}.scene`;
  return uiName === path || uiName.endsWith(`/${path}`);
}

/** The one stack of open views. */
export class UILayerMng {
  static uiCountCg = UICountChange.none;
  /** True while a scene starts; no view opens then. */
  static sceneLoading = false;
  private static inst: UILayerMng | null = null;

  /** All open views, the lowest first. What is in front, what lies below and which mask darkens follows from it. */
  arrLayer: UILayer[] = [];
  /** Views that have opened by themselves. */
  private readonly news = new WeakSet<UILayer>();

  static gInst(): UILayerMng {
    UILayerMng.inst ??= new UILayerMng();
    return UILayerMng.inst;
  }

  /** The dark mask under a pop-up. */
  static addBlackBg(parent?: Node): Image {
    const mask = new Image('res/common/element/vq_mask_02.png');
    mask.sliceGrid = '2,2,2,2';
    mask.size(3000, 5000);
    parent?.addChildAt(mask, 0);
    return mask;
  }

  /** Takes every click for a while, so that nothing is touched while a view opens. */
  static addUnClickBg(_unused?: unknown, time = 5000): void {
    const blocker = new Box().size(ScreenInfo.width, ScreenInfo.height);
    blocker.mouseEnabled = true;
    StageLayers.unClickLayer.addChild(blocker);
    TimerMgr.AddTimer(time, 1, blocker, blocker.destroy);
  }

  /** Closes a view while it shrinks into a point of its layout. */
  static playLayerCloseScaleAni(layer: UILayer, point: Point, callback?: () => void): void {
    const scene = layer.scene;
    if (!scene) return;
    UILayerMng.addUnClickBg(null, CLOSE_ANIMATION);
    const x = Math.trunc(point.x);
    const y = Math.trunc(point.y);
    const isPopUp = layer.uiType === UIType.PopUI;
    const left = isPopUp ? x : scene.x + x;
    const top = isPopUp ? y : scene.y + y;
    scene.pivot(x, y).pos(left, top);
    const close = () => {
      callback?.();
      UILayerMng.gInst().removeLy(layer);
    };
    const complete = SafeHandler.create(layer, close);
    tweens.to(scene, { scaleX: CLOSED_SCALE, scaleY: CLOSED_SCALE }, CLOSE_ANIMATION, null, complete);
  }

  get currLayer(): UILayer | null {
    return this.arrLayer.at(-1) ?? null;
  }

  /** What a window covers is neither painted nor drawn anew. */
  hideBelow(layer: UILayer): void {
    for (const below of this.arrLayer.slice(0, Math.max(0, this.arrLayer.indexOf(layer)))) below.setSceneVisible(false);
  }

  /** What the player sees again: from the top down to the first view that covers all others. */
  private showFromTop(): void {
    const layers = this.liveFromTop();
    const covering = layers.findIndex(({ replacesBelow }) => replacesBelow);
    for (const layer of covering < 0 ? layers : layers.slice(0, covering + 1)) layer.showAgain();
  }

  addLy(layer: UILayer): void {
    if (Errand.isNews) this.news.add(layer);
    const below = this.currLayer;
    layer.setOrder(this.orderAbove(below, layer));
    below?.onExit();
    this.arrLayer.push(layer);
    EventMng.instance.event(EventMng.LayerNumChange, true);
  }

  /** Puts a view in the place of the top view, which is disposed. */
  replaceLy(layer: UILayer): void {
    const old = this.arrLayer.pop();
    if (!old) {
      this.addLy(layer);
      return;
    }
    layer.setOrder(old.getOrder());
    this.arrLayer.push(layer);
    old.dispose();
  }

  removeLy(layer: UILayer | null | undefined): void {
    if (!layer?.scene) return;
    const isTop = layer === this.currLayer;
    if (!this.takeOut(layer)) return;
    layer.leaveStack();
    this.showFromTop();
    this.showOneMask();
    EventMng.instance.event(EventMng.LayerNumChange, false);
    if (isTop) UILayerMng.uiCountCg = UICountChange.delete;
  }

  removeTLy(): void {
    console.log('RemoveTopLayer()');
    this.removeLy(this.currLayer);
  }

  removeByName(name: string): void {
    this.removeLy(this.getLayerByName(name));
  }

  /** Removes every view above the named one. */
  romoveAfterUIByName(name: string): void {
    const layer = this.getLayerByName(name);
    if (!layer) return;
    for (const above of this.arrLayer.slice(this.arrLayer.indexOf(layer) + 1).reverse()) this.removeLy(above);
  }

  /** Disposes the views from the top; in keep mode only down to a half-screen view or one that outlives a battle. */
  removeAll(keep = false, notify = true): void {
    const count = this.arrLayer.length;
    let kept: UILayer | null = null;
    while (!kept && this.arrLayer.length > 0) {
      const top = this.arrLayer.at(-1)!;
      if (keep && (top.uiType === UIType.HalfUI || top.keepForBattle)) {
        kept = top;
        break;
      }
      this.arrLayer.pop();
      top.leaveStack();
    }
    if (kept) this.keepUIVisible(false);
    if (notify) EventMng.instance.event(EventMng.LayerNumChange, false);
    if (this.arrLayer.length !== count) UILayerMng.uiCountCg = UICountChange.delete;
  }

  removeAllExceptCur(): void {
    const top = this.currLayer;
    const others = this.arrLayer.filter((layer) => layer !== top).reverse();
    this.arrLayer = top ? [top] : [];
    for (const layer of others) layer.leaveStack();
    EventMng.instance.event(EventMng.LayerNumChange, false);
  }

  /** Passes a received command to every view that is open now, the top one first. */
  update(cmd: number): void {
    for (const layer of this.liveFromTop()) {
      if (!layer.isdelete && this.arrLayer.includes(layer)) clock.guard(() => layer.visit(cmd));
    }
  }

  refreshRedTip(): void {
    for (const layer of this.liveFromTop()) layer.refreshRedTip();
  }

  resizeAll(): void {
    for (const layer of this.liveFromTop()) layer.resize();
  }

  updateTopResShow(): void {
    for (const layer of this.liveFromTop()) layer.updateTopResShow();
  }

  keepUIVisible(visible: boolean): void {
    const layers = this.liveFromTop();
    for (const layer of layers) layer.keepUIVisible(visible);
    const top = layers[0];
    if (visible) this.showOneMask();
    if (!top || top.layerActive === visible) return;
    if (visible) top.onEnter();
    else top.onExit();
  }

  /** Of all masks only the uppermost darkens the screen. */
  showOneMask(): void {
    const shown = this.liveFromTop().filter(({ canVisible }) => canVisible);
    const masks = shown.flatMap((layer) => layer.getBlackBg() ?? []);
    for (const [index, mask] of masks.entries()) mask.visible = index === 0;
  }

  gCLayer(): UILayer | null {
    return this.currLayer;
  }

  gHalfLayer(): UILayer | null {
    return this.liveFromTop().find((layer) => layer.uiType === UIType.HalfUI) ?? null;
  }

  checkExist(name: string): boolean {
    return this.getLayerByName(name) !== null;
  }

  getLayerByName(name: string): UILayer | null {
    return this.liveFromTop().find((layer) => isViewName(layer.uiName, name)) ?? null;
  }

  getLayerCount(): number {
    return this.arrLayer.length;
  }

  getAllLayer(): readonly UILayer[] {
    return this.arrLayer;
  }

  /** Whether an open view covers the scene, and whether one of those wants the main view's bottom bar. */
  haveFullUIOrShowBot(): { covered: boolean; showBottom: boolean } {
    const covering = this.arrLayer.filter((view) => !view.isdelete && view.replacesBelow);
    return {
      covered: covering.length > 0,
      showBottom: covering.some((view) => view.mainBottomShow === BottomShowType.Show),
    };
  }

  /** Where the player has gone: no signs or stories over the screen, and no news. The top one first. */
  get windows(): readonly UILayer[] {
    return this.liveFromTop().filter((layer) => layer.isWindow && !this.news.has(layer));
  }

  /** Whether one of them comes before all news, also below a small window of its own. */
  get holdsNews(): boolean {
    return this.liveFromTop().some((layer) => layer.holdsNews);
  }

  /** Whether one of them came by itself. */
  get showsNews(): boolean {
    return this.liveFromTop().some((layer) => this.news.has(layer));
  }

  private liveFromTop(): UILayer[] {
    return this.arrLayer.filter((layer) => !layer.isdelete).reverse();
  }

  private orderAbove(below: UILayer | null, layer: UILayer): number {
    if (layer.uiType === UIType.HalfUI) return HALF_UI_ORDER;
    return !below || below.uiType === UIType.HalfUI ? FIRST_ORDER : below.getOrder() + ORDER_STEP;
  }

  private takeOut(layer: UILayer): boolean {
    const index = this.arrLayer.indexOf(layer);
    if (index >= 0) this.arrLayer.splice(index, 1);
    return index >= 0;
  }
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    UILayerMng: typeof UILayerMng;
  }
}
provide('UILayerMng', UILayerMng);

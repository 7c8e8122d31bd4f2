import { BigImgPreload } from '../core/boot/loading/BigImgPreload';
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { LoadingSpinner } from '../core/boot/loading/LoadingSpinner';
import { ResRelease } from '../core/data/ResRelease';
import { EventMng } from '../core/data/registry/EventMng';
import { ScreenAdapt } from '../core/host/ScreenAdapt';
import { ScreenInfo } from '../core/host/ScreenInfo';
import { StageLayers } from '../core/host/StageLayers';
import { UISound } from '../core/host/UISound';
import { VexGlobal } from '../core/host/VexGlobal';
import { Errand } from '../core/net/Errand';
import { NetResend } from '../core/net/NetResend';
import { GameUtil } from '../core/text/GameUtil';
import { SafeHandler } from '../core/time/SafeHandler';
import {
  arrive,
  Box,
  clock,
  drawLater,
  type FileRequest,
  fillInTurn,
  hasLayout,
  Image,
  type LayoutView,
  layoutHeight,
  layoutResources,
  loader,
  type Node,
  Sprite,
  stage,
  tweens,
} from '../engine';
import { WindowFit } from './fit/WindowFit';
// Layouts name them.
import './places/RoomPicture';
import './places/Spare';
import { arriveAfterReading } from './reading';
import { isSameSubject } from './subject';
import { Timed } from './Timed';
import { UIHelp } from './UIHelp';
import { UILayerMng } from './UILayerMng';
import { BottomShowType, type StoryLayerType, TopShowType, UICountChange, UIType } from './UIType';

/** A layout more than this much shorter than the design is a pop-up. */
const POPUP_GAP = 50;
const OPEN_ANIMATION = 200;
const OPEN_ANIMATION_END = 210;
const PRELOAD_AT_MOST = 2000;
const HIDE_BELOW_AFTER = 1500;
const NIGHT = 'res/common/element/vq_nightbg.png';
const SCENE_VIEW_ORDER = 50;

/** A layout class: `export class BagUI extends layoutClass<typeof ui>(path) {}`. */
export interface LayoutClass<UI extends LayoutView> {
  new (): UI;
  readonly path: string;
}

/** The bar of resources that a view may show; it lives with the widgets. */
export interface ResourceBar {
  updateShow(): void;
  changeResIcon(ids: readonly number[], extra?: readonly number[]): void;
  place(): void;
}

/**
 * Base of every view. A view passes its layout class to the constructor and is opened by its own static `create`. One
 * without arguments has both from `view`. The layout's `btn_close` closes it.
 *
 *     static create(item: Item): void {
 *       new ItemTip(item).open();
 *     }
 */
export abstract class UILayer<UI extends LayoutView = LayoutView> extends Timed {
  /** The layout's nodes. They stay readable after the view has closed and then ignore everything. */
  ui!: UI;
  /** The layout while the view is live. */
  scene: UI | null = null;
  sceneParent: Sprite | null = null;
  spUnClick: Box | null = null;
  uiName = '';
  uiType = UIType.FullUI;
  posRoot: Node | null = null;
  blackBg: Image | null = null;
  dw = 900;
  dh = 1600;

  layerActive = false;
  initSuccess = false;
  onenterCallOnce = false;
  isdelete = false;
  canVisible = true;
  canAutoClose = true;
  canPlayBgMus = false;

  // What a view may choose before it opens.
  mngByScene = false;
  uihideIgnore = false;
  keepForBattle = false;
  clickAnyClose = false;
  clickBlankUnClose = false;
  showAnima = true;
  noHalfShowTopOrBot = false;
  onenterUnGuide = false;
  unHideSceneParent = false;
  unPreLoadImg = false;
  /** Papers keep to the screen and to their rows. What shows a field full of people has none, and changes all the time. */
  hasPapers = true;
  advAddMask = false;
  replace = false;
  mainTopShow = TopShowType.ShowAll;
  mainBottomShow = BottomShowType.Show;
  readonly loadList: FileRequest[] = [];

  /** The layers on which a story may act. */
  storyCtrLv = new Map<StoryLayerType, Node>();
  protected sTopResShow: ResourceBar | null = null;
  private order = 0;
  private clickexitebg: Box | null = null;
  private loadSmall: LoadingSpinner | null = null;
  private night: Image | null = null;
  private dalayLayerSpr: Sprite[] = [];
  private iscallLoadImg = false;
  /** The view's fields when it was told to open. */
  private subject: object = {};

  constructor(private readonly layout: LayoutClass<UI>) {
    super();
  }

  protected override get canvas(): Node | null {
    return this.scene;
  }

  /** Brings an open view back instead of opening it twice; answers whether there was one. */
  static unAddExist(path: string): boolean {
    if (!UILayerMng.gInst().checkExist(path)) return false;
    console.log('界面===》', path, '已经存在，本次不添加！');
    StageLayers.unClickLayer.destroyChildren();
    return true;
  }

  /** A window for which somebody has asked elsewhere doesn't open any more; a small one may tell what he has won. */
  open(replace = false, path = this.layout.path): void {
    if (!Errand.isLate || !(this.fillsScreen() || (this.isWindow && Errand.canWait))) {
      this.loadScene(path, replace);
      return;
    }
    // Some cover the screen while they load. A scene that loads now uncovers it by itself.
    if (LoadingBig.status && !UILayerMng.sceneLoading) LoadingBig.hide();
    Errand.miss();
    this.missed();
  }

  /** The player had gone before the view opened. Where he came in with it, the server hears that he has left. */
  protected missed(): void {}

  private fillsScreen(): boolean {
    const isHigh = layoutHeight(this.layout.path) - stage.designHeight >= -POPUP_GAP;
    return this.isWindow && (isHigh || this.uiType === UIType.HalfUI);
  }

  loadScene(path: string, replace = false): void {
    if (UILayerMng.sceneLoading) return;
    this.subject = { ...this };
    UILayerMng.addUnClickBg();
    this.uiName = path;
    console.log('想要打开界面=》', path);
    this.replace = replace;
    this.onLoadScene();
  }

  onLoadScene(): void {
    if (!hasLayout(this.layout.path)) {
      console.log('UILayer Init() error====>', this.uiName);
      StageLayers.unClickLayer.destroyChildren();
      return;
    }
    if (UILayer.unAddExist(this.uiName) && this.showOpenView()) return;
    NetResend.uiAddStatus = 1;
    try {
      this.onConfigLoaded_UILayer();
    } catch (error) {
      this.discard();
      throw error;
    } finally {
      NetResend.uiAddStatus = 0;
    }
    // One that has closed itself while it opened leaves the screen to the view below.
    if (!this.isdelete) UILayerMng.uiCountCg = UICountChange.addfinish;
  }

  /** Opens the view as the own view of a scene, under the view stack. */
  openInScene(): void {
    this.mngByScene = true;
    this.uiName = this.layout.path;
    this.initBefore();
    this.init();
    this.firstShowScene();
    this.onEnter();
    this.refByNetData();
    if (this.sceneParent) drawLater(this.sceneParent);
  }

  // ---- hooks ----

  /** Builds the view; derived views call the base first and then fill their nodes. */
  init(): void {
    this.buildScene();
    if (!this.mngByScene) {
      if (this.replace) UILayerMng.gInst().replaceLy(this);
      else UILayerMng.gInst().addLy(this);
    } else this.setSRootOrder(SCENE_VIEW_ORDER);
    this.initSuccess = true;
    if (this.uiType === UIType.PopUI) this.darkenBelow();
    this.resize();
    if (this.hasPapers && !this.mngByScene)
      this.ui.addScript(new WindowFit(this.uiType === UIType.PopUI ? this.posRoot : null));
    if (this.uiType === UIType.PopUI) this.initPopUp();
    else if (this.clickAnyClose) this.AddClickExiteBg();
    this.refreshRedTip();
    console.log('UILayer Init() suc====>', this.uiName);
    this.HalfUIOpenEvent();
    StageLayers.unClickLayer.destroyChildren();
  }

  /** The view is seen for the first time. */
  firstShowScene(): void {}

  /** The open animation of a pop-up has ended. */
  HalfUIShowEnd(): void {
    this.scene?.scale(1, 1);
  }

  onEnter(): void {
    if (!this.onenterCallOnce) arriveAfterReading();
    this.layerActive = true;
    this.onenterCallOnce = true;
    console.log('进入UI界面=======', this.uiName);
    if (!this.onenterUnGuide) EventMng.instance.event(EventMng.NewbieOnEnter);
  }

  onExit(): void {
    if (!this.layerActive) return;
    this.layerActive = false;
    EventMng.instance.event(EventMng.NewbieOnExit, this.uiName);
  }

  /** Redraws from the stores: after the view was entered, and after every server message. */
  refByNetData(): void {}

  refreshRedTip(): void {}

  setUIVisibleByStory(_visible: boolean): void {}

  visibleByUIChange(visible: boolean): void {
    this.setSceneVisible(visible);
  }

  resize(): void {
    const scene = this.scene;
    if (!scene) return;
    const { width, height } = ScreenInfo;
    scene.size(width, height);
    this.spUnClick?.size(width, height);
    this.night?.size(width, height);
    if (this.uiType === UIType.PopUI) {
      scene.pivot(width / 2, height / 2).pos(width / 2, height / 2);
      this.resizeMask();
    }
    if (this.posRoot) this.placeRoot(this.posRoot);
    else console.log(this.uiName, '根节点root不存在!');
    this.sTopResShow?.place();
  }

  dispose(): void {
    if (this.isdelete) return;
    if (this.uiType === UIType.PopUI) UISound.playUISound(UISound.tcgb_6);
    this.release();
    ResRelease.keepWithin();
    EventMng.instance.event(EventMng.NewbieOnDispose, this.uiName);
  }

  // ---- services for derived views ----

  /** Closes the view. */
  close(): void {
    UILayerMng.gInst().removeLy(this);
  }

  getExitBg(): Box | null {
    return this.clickexitebg;
  }

  getBlackBg(): Image | null {
    return this.blackBg;
  }

  getOrder(): number {
    return this.order;
  }

  setOrder(order: number): void {
    this.order = order;
    this.setSRootOrder(order);
  }

  setSRootOrder(order: number): void {
    if (this.sceneParent) this.sceneParent.zOrder = order;
    if (this.spUnClick) this.spUnClick.zOrder = order - 1;
  }

  setSceneVisible(visible: boolean): void {
    if (this.scene) this.scene.visible = visible;
    if (this.night) this.night.visible = visible;
    if (this.spUnClick) this.spUnClick.visible = visible;
  }

  /** Shows the layout again after the view above it has gone. */
  showAgain(): void {
    if (this.canVisible && this.scene) this.setSceneVisible(true);
  }

  keepUIVisible(visible: boolean): void {
    this.canVisible = visible;
    if (this.blackBg) this.blackBg.visible = visible;
    this.setSceneVisible(visible);
  }

  AddBlackBg(): void {
    if (this.mngByScene || this.blackBg || !this.sceneParent) return;
    this.blackBg = UILayerMng.addBlackBg(this.sceneParent);
  }

  AddClickExiteBg(): void {
    if (this.mngByScene || !this.scene) return;
    const catcher = new Box().size(10000, 5000).pos(-2000, -1500);
    catcher.mouseEnabled = true;
    catcher.on('click', this, this.onClickOutside);
    this.scene.addChildAt(catcher, 0);
    this.clickexitebg = catcher;
  }

  HalfUIOpenEvent(): void {
    if (this.uiType !== UIType.HalfUI && !this.noHalfShowTopOrBot) return;
    EventMng.instance.event(EventMng.OpenHalfUI, this.mainTopShow);
    EventMng.instance.event(EventMng.ShowBottomUI, this.mainBottomShow);
  }

  /** Hears one received command. */
  visit(cmd: number): void {
    if (cmd === GameUtil.NETACCEPTED || !this.initSuccess || this.isdelete) return;
    this.netResponse(cmd);
    this.refByNetData();
    EventMng.instance.event(EventMng.NewbieNet, cmd);
  }

  saveStoryLayer(layers: ReadonlyMap<StoryLayerType, Node>): void {
    this.storyCtrLv = new Map(layers);
  }

  setTopResShow(bar: ResourceBar | null): void {
    this.sTopResShow = bar;
  }

  updateTopResShow(): void {
    this.sTopResShow?.updateShow();
  }

  changeCommonResIcon(ids: readonly number[], extra: readonly number[] = []): void {
    this.sTopResShow?.changeResIcon(ids, extra);
  }

  /** The atlas that holds the pictures of the view's system, when the atlas index knows one. */
  GetSysAtlast(): string | undefined {
    const parts = this.uiName.split('/');
    const atlas = `res/atlas/res/${parts[1]}.atlas`;
    if (parts.length > 2 && VexGlobal.CheckAtlasExits(atlas)) {
      console.log('系统图集存在======》', atlas);
      return atlas;
    }
    console.log('不存在系统图集！！！！！！', atlas);
    return undefined;
  }

  // ---- opening ----

  private onConfigLoaded_UILayer(): void {
    if (this.uiType === UIType.HalfUI) this.dealHalfUI();
    this.initBefore();
    this.addSPUnClick();
    const preloading = this.culaPreLoad();
    this.init();
    if (this.isdelete) return;
    if (!preloading) this.firstShowScene();
    if (!this.isdelete) this.onEnter();
    if (!this.isdelete) this.refByNetData();
    if (!preloading) this.shown();
  }

  /** An open view of the same path comes back to the top; one that is broken or shows something else makes room. */
  private showOpenView(): boolean {
    const open = UILayerMng.gInst().getLayerByName(this.uiName);
    if (!open) return false;
    if (open.initSuccess && open.canVisible && isSameSubject(open.subject, this.subject)) {
      UILayerMng.gInst().romoveAfterUIByName(this.uiName);
      console.log('界面已存在 直接显示');
      return true;
    }
    UILayerMng.gInst().removeLy(open);
    return false;
  }

  private initBefore(): void {
    this.sceneParent = new Sprite();
    this.sceneParent.name = 'sceneParent';
    StageLayers.uiLayer.addChild(this.sceneParent);
    fillInTurn(this.sceneParent);
    if (this.advAddMask) this.AddBlackBg();
  }

  private addSPUnClick(): void {
    const swallower = new Box().size(ScreenInfo.width, ScreenInfo.height);
    swallower.name = 'spUnClick';
    swallower.mouseEnabled = true;
    swallower.on('click', this, () => console.log('spUnClick'));
    StageLayers.uiLayer.addChild(swallower);
    this.spUnClick = swallower;
    this.loadSmall = LoadingSpinner.Show(swallower);
  }

  private buildScene(): void {
    const scene = new this.layout();
    this.ui = scene;
    this.scene = scene;
    this.dw = scene.width;
    this.dh = scene.height;
    if (this.uiType !== UIType.HalfUI) {
      this.uiType = this.dh - stage.designHeight < -POPUP_GAP ? UIType.PopUI : UIType.FullUI;
    }
    if (this.uiType === UIType.PopUI) UISound.playUISound(UISound.tytc_5);
    scene.size(ScreenInfo.width, ScreenInfo.height);
    this.sceneParent?.addChild(scene);
    this.posRoot = scene.getChildByName('root') ?? null;
    this.coverBelow();
    // A view may bind another click to it.
    const close = scene.named('btn_close');
    if (close) UIHelp.AddClick(close, this, this.close, [], true);
  }

  /** What a window covers doesn't shine through while its pictures are on their way. */
  private coverBelow(): void {
    const covers = this.uiType === UIType.FullUI && this.replacesBelow && !this.mngByScene;
    if (!covers || this.posRoot?.children.some(({ fitAs }) => fitAs === 'night')) return;
    this.night = this.sceneParent?.addChildAt(new Image(NIGHT), 0) ?? null;
  }

  private darkenBelow(): void {
    this.canPlayBgMus = true;
    this.AddBlackBg();
    UILayerMng.gInst().showOneMask();
  }

  private initPopUp(): void {
    const scene = this.scene;
    if (!scene) return;
    this.AddClickExiteBg();
    scene.mouseThrough = true;
    if (!this.clickAnyClose) this.posRoot?.addChildAt(this.bodyCatcher(), 0);
    if (!this.showAnima) {
      this.HalfUIShowEnd();
      return;
    }
    this.canAutoClose = false;
    scene.scale(0.01, 0.01);
    tweens.to(scene, { scaleX: 1, scaleY: 1 }, OPEN_ANIMATION);
    this.after(OPEN_ANIMATION_END, () => this.openAnimationEnd());
  }

  /** Takes the clicks that land on a pop-up's body, so that they do not close it. */
  private bodyCatcher(): Box {
    const body = new Box().size(this.dw, this.dh);
    body.mouseEnabled = true;
    body.fitAs = 'body';
    return body;
  }

  private openAnimationEnd(): void {
    if (!this.scene) return;
    tweens.clearAll(this.scene);
    this.canAutoClose = true;
    this.HalfUIShowEnd();
  }

  private onClickOutside(): void {
    if (this.canAutoClose && !this.clickBlankUnClose) this.close();
  }

  private resizeMask(): void {
    if (!this.blackBg) return;
    this.blackBg.anchorX = this.blackBg.anchorY = 0.5;
    this.blackBg.size(ScreenInfo.width, ScreenInfo.height).pos(ScreenInfo.width / 2, ScreenInfo.height / 2);
  }

  private placeRoot(root: Node): void {
    const { width, height } = ScreenInfo;
    if (this.uiType === UIType.PopUI) root.pos((width - this.dw) / 2, (height - this.dh) / 2);
    else if (this.uiType === UIType.HalfUI) root.pos(0, (height - stage.designHeight) / 2);
    else if (root.fitAs === 'window') root.pos(0, ScreenAdapt.getTopBarH());
    else root.pos(0, (this.dh - stage.designHeight) / 2);
  }

  // ---- pictures that load before the view is seen ----

  private culaPreLoad(): boolean {
    if (this.unPreLoadImg) return false;
    const files: FileRequest[] = [];
    BigImgPreload.gInst().checkPreLoad(files, layoutResources(this.layout.path), 1);
    const atlas = this.GetSysAtlast();
    if (atlas) files.push(atlas);
    files.push(...this.loadList);
    if (files.length === 0) return false;
    if (this.sceneParent && !this.unHideSceneParent) this.sceneParent.visible = false;
    loader.load(files, SafeHandler.create(this, this.preLoadImgB));
    this.after(PRELOAD_AT_MOST, () => this.preLoadImgB());
    return true;
  }

  private preLoadImgB(): void {
    if (this.iscallLoadImg || this.isdelete || !this.sceneParent) return;
    this.iscallLoadImg = true;
    this.sceneParent.visible = true;
    this.firstShowScene();
    this.shown();
  }

  private shown(): void {
    if (this.arrives()) arrive(this.sceneParent!);
    this.disposeDelaySpr();
    this.hideBelowSoon();
    if (!this.isdelete) EventMng.instance.event(EventMng.FullLayerHideScene);
  }

  /** Whether the view is more than a sign or a story that lies over the screen. */
  get isWindow(): boolean {
    return !this.uihideIgnore;
  }

  /** What it shows or is about to show comes first: news and invitations wait until it has been closed. */
  get holdsNews(): boolean {
    return false;
  }

  /** Whether the player sees this view instead of what lies below. One with a dark mask only dims it. */
  get replacesBelow(): boolean {
    return this.uiType !== UIType.PopUI && !this.uihideIgnore && !this.advAddMask;
  }

  /** One that takes the place of another is there at once: in between, what lies below would shine through. */
  private arrives(): boolean {
    const isFirst = !this.replace && this.dalayLayerSpr.length === 0;
    return this.isWindow && isFirst && this.uiType !== UIType.PopUI && !this.isdelete;
  }

  private hideBelowSoon(): void {
    this.loadSmall?.dispose();
    if (!this.isdelete && this.replacesBelow) {
      this.after(HIDE_BELOW_AFTER, () => UILayerMng.gInst().hideBelow(this));
    }
  }

  // ---- half-screen views ----

  /** A half-screen view closes every other view; what they showed stays until the new view is seen. */
  private dealHalfUI(): void {
    const views = UILayerMng.gInst();
    const old = views.gHalfLayer() ?? views.gCLayer();
    const display = old?.removeExitsHalf();
    if (display) this.dalayLayerSpr.push(display);
    views.removeAll();
  }

  private removeExitsHalf(): Sprite | null {
    const display = this.sceneParent;
    this.sceneParent = null;
    if (!display) return null;
    tweens.clearAll(display);
    clock.clearAll(display);
    return display;
  }

  private disposeDelaySpr(): void {
    for (const display of this.dalayLayerSpr) display.destroy();
    this.dalayLayerSpr = [];
  }

  // ---- closing ----

  /** Leaves the stack for good. A mistake of the view must not leave its touch blocker behind. */
  leaveStack(): void {
    try {
      this.onExit();
      this.dispose();
    } catch (error) {
      this.release();
      clock.onError(error);
    }
  }

  private release(): void {
    this.disposeDelaySpr();
    EventMng.instance.offAllCaller(this);
    this.deleteBaseTimer(0, true);
    this.loadSmall?.dispose();
    this.loadSmall = null;
    this.spUnClick?.destroy();
    this.spUnClick = null;
    this.sceneParent?.destroy();
    this.sceneParent = null;
    this.scene = null;
    this.blackBg = null;
    this.night = null;
    this.clickexitebg = null;
    this.sTopResShow = null;
    this.storyCtrLv.clear();
    this.isdelete = true;
  }

  /** Takes away a view that could not be built, with everything that it has put on the screen. */
  private discard(): void {
    if (this.initSuccess) this.close();
    this.release();
    StageLayers.unClickLayer.destroyChildren();
  }
}

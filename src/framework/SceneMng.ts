/*
 * Keeps at most one live scene for each type and a stack whose top is the active scene, underneath
 * the views of `UILayerMng`. `Open` starts a new scene or brings a live one back to the top; when
 * the active one is removed, the scene below returns, or the main city opens if none is left.
 * `loadType` tells whether a load is under way, and the scene's own red dots and resource bars
 * refresh only at runtime. Events of the view stack and a check in every frame decide when the
 * active scene hides, shows or is entered again. `Errand` and `ReachTarget` also learn from here
 * what the player stands on.
 */
import { LoadingBig } from '../core/boot/loading/LoadingBig';
import { letLook } from '../core/data/changes';
import { PBrole } from '../core/data/PBrole';
import { EventMng } from '../core/data/registry/EventMng';
import { provide, use } from '../core/data/registry/helpers';
import { SoundMng } from '../core/host/SoundMng';
import { Errand } from '../core/net/Errand';
import { TimerMgr } from '../core/time/TimerMgr';
import { SceneLoadType, SceneType } from '../defs/GameEnum';
import { clock } from '../engine';
import { hasMainBars } from './MainBars';
import { ReachCallTime, ReachTarget } from './ReachTarget';
import type { SceneBase } from './SceneBase';
import { UILayerMng } from './UILayerMng';
import { BottomShowType, UICountChange, UIType } from './UIType';

const JIANGHU_HIDE_DELAY = 1000;
const HIDE_SPEED = 2;
const HIDE_SPEED_AFTER_BATTLE = 10;

type SceneFactory = () => SceneBase;
const factories = new Map<string, SceneFactory>();

/** Makes a scene known by name. */
export function registerScene(name: string, factory: SceneFactory): void {
  // A later registration under the same name replaces the earlier one.
  factories.set(name, factory);
}

/** The scenes under the views: one for each type, the active one on top of a stack. */
export class SceneMng {
  /** While set, the scenes ignore changes of the view stack: a story hides the city's contents. */
  static unCheckLayerC = false;
  private static inst: SceneMng | null = null;

  activityScene: SceneBase | null = null;
  /**
   * Null until something is first opened. `LoadBegin` sets `loading_`, and `LoadEnd` or a refused
   * `Open` sets `runtime_`.
   */
  loadType: SceneLoadType | null = null;
  /**
   * The key equals the scene's own `sceneType`; `forget` relies on that to remove the right entry.
   */
  private readonly dictScene = new Map<SceneType, SceneBase>();
  /**
   * Bottom first. A reopened scene is pushed again, so it may stand here twice: city, map, city.
   * `forget` takes out all its entries at once.
   */
  private queueScene: SceneBase[] = [];

  /**
   * The listeners are attached with the first `gInst()`; until then changes of the view stack
   * reach no scene.
   */
  private constructor() {
    EventMng.instance.on(EventMng.LayerNumChange, this, this.LayerCountCh);
    EventMng.instance.on(EventMng.FullLayerHideScene, this, this.checkHideByFullUI);
  }

  static gInst(): SceneMng {
    SceneMng.inst ??= new SceneMng();
    return SceneMng.inst;
  }

  /**
   * Hands out the live array, not a copy. `forget` and `Clear` put a new array in its place, so
   * ask again instead of keeping the result.
   */
  static GetQueueScene(): readonly SceneBase[] {
    return SceneMng.gInst().queueScene;
  }

  static AllowPopUI(): boolean {
    return !SceneMng.gInst().isInBattle();
  }

  // ---- openers ----

  /** Opens a scene by the name under which its feature has entered it. */
  static OpenByName(name: string, type: SceneType): void {
    const scenes = SceneMng.gInst();
    // The factory runs only if no scene of that name lives under the type, so returning to a live
    // one builds no spare instance. An unknown name yields null, which `Open` turns down.
    const isLive = scenes.dictScene.get(type)?.configureName === name;
    scenes.Open(name, type, isLive ? null : (factories.get(name)?.() ?? null));
  }

  /**
   * Also the way out for `RemoveActive` when the stack has run empty.
   */
  static OpenFuncScene(): void {
    if (SceneMng.gInst().isIn(SceneType.Manor)) return;
    SceneMng.gInst().showLoading(30);
    SceneMng.OpenByName('FuncScene', SceneType.Manor);
  }

  static OpenBattleScene(): void {
    SceneMng.OpenByName('BattleScene', SceneType.Battle);
  }

  static OpenJiangHuScene(): void {
    LoadingBig.resetNowPro();
    SceneMng.OpenByName('JiangHuScene', SceneType.JiangHu);
  }

  /**
   * Has the same type as `JiangHuScene`, so opening either one ends the other in `CheckExits`.
   */
  static OpenWulinfzScene(): void {
    LoadingBig.resetNowPro();
    SceneMng.OpenByName('WulinfzScene', SceneType.JiangHu);
  }

  /**
   * Deferred by a timer that fires once, so the checks in `openWenDingNow` judge the state at that
   * later moment, not at the call.
   */
  static OpenWenDingJH(): void {
    TimerMgr.AddTimer(1, 1, SceneMng, SceneMng.openWenDingNow);
  }

  static OpenJiangHuBigWarScene(): void {
    LoadingBig.resetNowPro();
    SceneMng.OpenByName('JiangHuBigWarScene', SceneType.Second);
  }

  private static openWenDingNow(): void {
    if (SceneMng.gInst().activityScene?.configureName === 'WenDingJHScene') {
      console.log('已经在问鼎江湖场景了');
      return;
    }
    if (!use('PBwendingjh')?.msg_5051) return;
    LoadingBig.resetNowPro();
    SceneMng.OpenByName('WenDingJHScene', SceneType.Second);
  }

  // ---- opening and closing ----

  Open(name: string, type: SceneType, scene: SceneBase | null): void {
    if (this.activityScene?.configureName === name) {
      console.log(name, '场景已经打开了，不用重复添加');
      return;
    }
    // Without an instance only a live scene of that name can be opened. This is settled before
    // anything is hidden, so a refused call leaves the shown scene as it was, and `runtime_` lets
    // its refreshes go on.
    if (!scene && this.dictScene.get(type)?.configureName !== name) {
      this.loadType = SceneLoadType.runtime_;
      console.log('打开场景==》classInst不能为空');
      return;
    }
    // Has to come before `Hide()` below: it may destroy the active scene and set `activityScene`
    // to null, and then there is nothing left to hide.
    const existing = this.CheckExits(name, type);
    if (!this.activityScene) this.showLoading(70);
    // A live scene counts before the one passed in, and a scene with `isWar` is announced like a
    // battle whatever its type.
    if (type === SceneType.Battle || (existing ?? scene)?.isWar) EventMng.instance.event(EventMng.BattleOpen);
    this.LoadBegin();
    this.activityScene?.Hide();
    if (existing) this.reopen(existing, scene);
    else if (scene) this.start(name, type, scene);
  }

  /**
   * The main city is never removed, since it is what the player falls back to when no other scene
   * is left.
   */
  RemoveActive(): void {
    const scene = this.activityScene;
    if (!scene || scene.sceneType === SceneType.Manor) return;
    this.DeleteScene(scene.sceneType);
    if (!this.activityScene) {
      SceneMng.OpenFuncScene();
      return;
    }
    // Only the return from a fight shows the loading screen again, already at 100 percent and
    // fading at the faster speed.
    if (scene.sceneType === SceneType.Battle) {
      this.showLoading(100);
      LoadingBig.hide(undefined, HIDE_SPEED_AFTER_BATTLE);
    }
  }

  CloseThis(): void {
    this.RemoveActive();
  }

  /** Ends a scene, wherever it lies: a fight may cover it. */
  end(scene: SceneBase): void {
    if (scene === this.activityScene) this.RemoveActive();
    else this.DeleteScene(scene.sceneType);
  }

  /**
   * A covered scene is just dropped from the stack. The active one is hidden first, then
   * destroyed, and the new top of the stack takes over. `wasActive` is kept because the stack
   * changes in between.
   */
  DeleteScene(type: SceneType): void {
    UILayerMng.sceneLoading = false;
    const scene = this.dictScene.get(type);
    if (!scene) return;
    const wasActive = scene === this.activityScene;
    if (wasActive) scene.Hide();
    this.forget(scene);
    if (!wasActive) return;
    this.activityScene = this.queueScene.at(-1) ?? null;
    if (this.activityScene) this.returnTo(this.activityScene, type === SceneType.Battle);
  }

  /** Ends every scene, at a log-out and on a fresh login. */
  Clear(): void {
    // Hides the active scene while it still exists; after the loop every scene is destroyed.
    this.activityScene?.Hide();
    for (const scene of this.dictScene.values()) scene.Destroy();
    this.dictScene.clear();
    this.queueScene = [];
    this.activityScene = null;
    UILayerMng.sceneLoading = false;
    LoadingBig.isUnderWay = false;
  }

  /** The live scene of that type and name; one of another name gives way. */
  CheckExits(name: string, type: SceneType): SceneBase | null {
    const scene = this.dictScene.get(type);
    if (!scene || scene.configureName === name) return scene ?? null;
    // Cleared so that `Open` doesn't call `Hide()` on a scene that `forget` is about to destroy.
    // For example, `WulinfzScene` asked for over an active `JiangHuScene` ends up here.
    if (scene === this.activityScene) this.activityScene = null;
    this.forget(scene);
    return null;
  }

  LoadBegin(): void {
    this.loadType = SceneLoadType.loading_;
  }

  LoadEnd(): void {
    LoadingBig.isUnderWay = true;
    ReachTarget.isShowTarg = false;
    this.SceneSoundStatus();
    const isJiangHu = this.isIn(SceneType.JiangHu);
    LoadingBig.hide(isJiangHu ? JIANGHU_HIDE_DELAY : undefined, HIDE_SPEED);
    // Must be set before the refresh below, which does nothing in any other state.
    this.loadType = SceneLoadType.runtime_;
    // Counts that came while the scene was loading are not on it yet.
    this.refreshRedTip();
    ReachTarget.showOutFb();
  }

  // ---- every frame, every message ----

  /** Settles what happened to the view stack since the last frame. */
  checkUIOP(): void {
    // The mark is taken and reset before it is acted on, so a change that `viewLeft` itself causes
    // is left for the next frame. Only a deletion leads to anything here.
    const change = UILayerMng.uiCountCg;
    UILayerMng.uiCountCg = UICountChange.none;
    if (change === UICountChange.delete) this.viewLeft();
  }

  /**
   * Goes by ascending type over a copy of the keys and looks each scene up again, because a
   * handler may end or open scenes on the way. A scene that is gone or not loaded yet is passed
   * over.
   */
  netResponse(cmd: number): void {
    for (const type of [...this.dictScene.keys()].sort((a, b) => a - b)) {
      const scene = this.dictScene.get(type);
      if (scene?.loaded) clock.guard(() => scene.netResponse(cmd));
    }
  }

  /** Red dots have changed: all open views and the scene look at theirs. */
  updateRedTips(): void {
    letLook(() => {
      UILayerMng.gInst().refreshRedTip();
      this.refreshRedTip();
    });
  }

  refreshRedTip(): void {
    if (this.loadType === SceneLoadType.runtime_) this.activityScene?.refreshRedTip();
  }

  /** The player has more or less of something: the bars of all open views and of the scene's own one show it. */
  updateTopResShow(): void {
    UILayerMng.gInst().updateTopResShow();
    const view = this.activityScene?.uiLayer;
    if (this.loadType === SceneLoadType.runtime_ && view && !view.isdelete) view.updateTopResShow();
  }

  resizeAll(): void {
    for (const scene of this.dictScene.values()) scene.resetSize();
  }

  showLoading(percent: number): void {
    LoadingBig.show();
    LoadingBig.setPro(percent);
  }

  isIn(type: SceneType): boolean {
    return this.activityScene?.sceneType === type;
  }

  isInBattle(): boolean {
    return this.isIn(SceneType.Battle);
  }

  // ---- music ----

  /** Brings back the scene's own music, unless the player has switched it off. */
  SceneSoundStatus(on = PBrole.getMusic()): void {
    // With music off, the scene's track is still noted in `curMusic`, so that
    // `OpenOrCloseSound(true)` can start it later.
    const scene = this.activityScene;
    if (!on) {
      SoundMng.curMusic = scene?.bgMusicId ?? '';
      SoundMng.stopMusic();
      return;
    }
    const progress = use('PBfuben')?.msg_GC_3741;
    // New means that the progress message is there but has neither `pass` nor `plotId`; then no
    // scene music starts. A message that hasn't come doesn't count as new.
    const isNew = progress !== undefined && progress !== null && !progress.pass && !progress.plotId;
    if (!isNew && scene?.bgMusicId) SoundMng.playBgMusic(scene.bgMusicId);
  }

  OpenOrCloseSound(on: boolean): void {
    if (!on) {
      SoundMng.stopMusic();
      return;
    }
    // The noted track wins over the scene's own, and the note is cleared once it is used.
    const music = SoundMng.curMusic || this.activityScene?.bgMusicId;
    SoundMng.curMusic = '';
    if (music) SoundMng.playBgMusic(music);
  }

  /** Closes the top view while it shrinks into the main view's button of that system. */
  animateToMainBtn(sysId: number, kind?: number): void {
    // Looks at the active scene first, then down the stack, for the nearest view with main bars.
    // The queue is copied because `reverse()` would turn the real stack around. If none has bars,
    // the top view goes without the animation.
    const owner = [this.activityScene, ...[...this.queueScene].reverse()].find((scene) => hasMainBars(scene?.uiLayer));
    const view = owner?.uiLayer;
    if (hasMainBars(view)) view.animateToMainBtn(sysId, kind);
    else UILayerMng.gInst().removeTLy();
  }

  // ---- inside ----

  private start(name: string, type: SceneType, scene: SceneBase): void {
    this.showLoading(70);
    // Drops a mark left from the views before; otherwise the next `checkUIOP` would act on it as
    // if a view had closed over this scene.
    UILayerMng.uiCountCg = UICountChange.none;
    // Name, type and both collections are filled before `Start()`, so whatever it runs at once,
    // such as `LoadEnd`, already finds this scene active.
    scene.configureName = name;
    scene.sceneType = type;
    this.activityScene = scene;
    this.dictScene.set(type, scene);
    this.queueScene.push(scene);
    scene.Start();
  }

  /**
   * Brings a live scene up again without `Start()`: it takes over the data of the wanted instance,
   * which may be null, and its view is entered before the scene shows. For a battle the kept views
   * stay but turn invisible; for other scenes none are kept.
   */
  private reopen(scene: SceneBase, wanted: SceneBase | null): void {
    const isBattle = scene.sceneType === SceneType.Battle;
    if (isBattle) this.showLoading(70);
    this.clearViews(isBattle);
    UILayerMng.sceneLoading = false;
    this.activityScene = scene;
    this.queueScene.push(scene);
    scene.CloneData(wanted);
    scene.uiLayer?.onEnter();
    scene.Show();
    UILayerMng.gInst().keepUIVisible(!isBattle);
    if (!isBattle) EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  }

  /**
   * Destroys the scene and removes every trace of it, but chooses no successor; that and
   * `activityScene` are the caller's business.
   */
  private forget(scene: SceneBase): void {
    scene.Destroy();
    this.dictScene.delete(scene.sceneType);
    this.queueScene = this.queueScene.filter((other) => other !== scene);
  }

  /**
   * The mark is reset because clearing is no closing by the player; left in place, it could make
   * the next frame enter the scene's view a second time.
   */
  private clearViews(keep: boolean): void {
    UILayerMng.gInst().removeAll(keep, false);
    UILayerMng.uiCountCg = UICountChange.none;
  }

  /** The scene on top of it has ended. */
  private returnTo(scene: SceneBase, afterBattle: boolean): void {
    // After a fight the views that waited below it survive; after another scene the stack is
    // cleared.
    this.clearViews(afterBattle);
    const isBattle = scene.sceneType === SceneType.Battle;
    const view = scene.uiLayer;
    if (view) {
      // The flag is raised only for this one `onEnter()`, when views still lie above the scene,
      // and then gets its old value back.
      const unGuide = view.onenterUnGuide;
      view.onenterUnGuide ||= !isBattle && UILayerMng.gInst().getLayerCount() > 0;
      view.onEnter();
      view.onenterUnGuide = unGuide;
    }
    scene.Show();
    if (!isBattle) UILayerMng.gInst().keepUIVisible(true);
    // Comes after `Show()` and after the kept views are visible again: a full view among them has
    // to hide the scene once more.
    this.hideUnderUI(scene);
    // A guide may have led here from a map.
    const isFree = !isBattle && UILayerMng.gInst().getLayerCount() === 0;
    if (isFree) EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  }

  private hideUnderUI(scene: SceneBase): void {
    // The two answers are independent: a scene can be covered and still have to show its bottom
    // bar.
    const { covered, showBottom } = UILayerMng.gInst().haveFullUIOrShowBot();
    if (covered) scene.HideByUIChange();
    if (!showBottom) return;
    scene.uiLayer?.setSceneVisible(true);
    EventMng.instance.event(EventMng.ShowBottomUI, BottomShowType.Show);
  }

  /**
   * Enters whatever is on top after a view has closed: the next view, or the scene's own if none
   * is left. Without an active scene only a view can be entered.
   */
  private viewLeft(): void {
    const views = UILayerMng.gInst();
    const top = views.gCLayer();
    if (!this.activityScene) {
      if (top && !top.isdelete) top.onEnter();
      return;
    }
    const queue = ReachTarget;
    queue.isShowTarg = false;
    // Nothing is entered in a fight, nor when `ReachTarget` has just shown something that needs
    // the room. `showOnFb` is tried only if `showOutFb` showed nothing.
    if (this.isInBattle() || ((queue.showOutFb() || queue.showOnFb()) && queue.needsRoom())) return;
    queue.nowShowType = ReachCallTime.unlimit;
    const entered = top ?? this.activityScene.uiLayer;
    if (top) console.log('checkUIOP');
    // A view that hasn't finished its setup, or is already deleted, is not entered.
    if (entered?.initSuccess && !entered.isdelete) entered.onEnter();
    EventMng.instance.event(EventMng.NewbieLayerCntChange);
  }

  /**
   * The scene hears of every change, but only a closing can uncover it. It then shows at once if
   * no full view remains, while hiding is left to the scene's own delay.
   */
  private LayerCountCh(added: boolean): void {
    const scene = this.activityScene;
    if (SceneMng.unCheckLayerC || !scene) return;
    scene.LayerCountCh();
    if (added) return;
    if (!UILayerMng.gInst().haveFullUIOrShowBot().covered) scene.ShowByUIChange();
    UILayerMng.gInst().gCLayer()?.HalfUIOpenEvent();
  }

  private checkHideByFullUI(): void {
    this.activityScene?.HideByUIChange();
  }
}

declare module '../core/data/registry/helpers' {
  interface Helpers {
    SceneMng: typeof SceneMng;
  }
}
provide('SceneMng', SceneMng);

// Tells an errand what the player stands on: a window that is no pop-up, or else the active scene.
// Pop-ups never count as ground, though they are listed among the views.
Errand.whereabouts = () => {
  const views = UILayerMng.gInst().windows;
  const scenes = SceneMng.gInst();
  // In a fight the windows below only wait for its end.
  const window = scenes.isInBattle() ? undefined : views.find(({ uiType }) => uiType !== UIType.PopUI);
  return { ground: window ?? scenes.activityScene, views };
};

// False without a scene, in a fight and during a load. A `loadType` of null doesn't count as
// loading.
ReachTarget.hasGround = () => {
  const { activityScene, loadType } = SceneMng.gInst();
  return activityScene !== null && activityScene.sceneType !== SceneType.Battle && loadType !== SceneLoadType.loading_;
};

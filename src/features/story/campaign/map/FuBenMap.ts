/*
 * Opens the campaign map, moves the role's head along it and reminds of the next chapter with a
 * finger. The static create either goes straight into a chapter or opens the map; init then starts
 * loading, and mapLoaded places the nodes, the head and the finger. When word comes that a chapter
 * has ended, the head walks to the next place, and walkEnd brings stage, statuses, effects and
 * nodes up to date in that order. Flags in FuBenMapHelp hold back touches on the nodes meanwhile.
 */
import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { SafeHandler } from '../../../../core/time/SafeHandler';
import { AttrId, ResPos } from '../../../../defs/GameEnum';
import { NewbieLoadUIType } from '../../../../defs/NewbieLoadUIType';
import { clock, Image, loader, type Point, Sprite } from '../../../../engine';
import { MainSceneHelp } from '../../../../framework/MainSceneHelp';
import { ReachCallTime, ReachTarget } from '../../../../framework/ReachTarget';
import { SceneMng } from '../../../../framework/SceneMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { TopShowType, UIType } from '../../../../framework/UIType';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { GeomUtil } from '../../../../gfx/GeomUtil';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../../gfx/map/MapVo';
import { ActionName } from '../../../../gfx/model/ActionName';
import { GuideArrow } from '../../../../gfx/tween/GuideArrow';
import { TweenRunner } from '../../../../gfx/tween/TweenRunner';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { TopResShow } from '../../../../ui/widgets/TopResShow';
import { FuBenHelp } from '../FuBenHelp';
import { FuBenPlotHelp } from '../FuBenPlotHelp';
import { PBfuben } from '../PBfuben';
import { ALL_PASSED, CHAPTER_PASSED, chapterOf, getBattlePass } from '../progress';
import { FuBenComBtn } from '../stage/FuBenComBtn';
import { FuBenChapterMap } from './FuBenChapterMap';
import { FuBenMapUI } from './FuBenMap.ui';
import { FuBenMapHelp } from './FuBenMapHelp';
import { FuBenWalkConst } from './FuBenWalkConst';
import { HeroWalk } from './HeroWalk';

const CHAPTER_MAP = 110001;
const REVIEW_MAP = 110002;
/** The pin leans while it rests, and stands upright while it walks. */
const rotah_num = 60;
const REST_X = 45;
const WALK_TIME = 2000;
const HEAD_GLOW = 4000589;
const FINGER_GLOW = 4000090;
const FINGER = 'res/newbie/xszy_finger.png';
const ABOVE_ALL = 999;
/** The finger points at the house and leaves its name free. */
const OVER_NAME = 80;
/** The loading screen stays until the land can be seen, but never longer than this. */
const LAND_COMES = 4000;
const LOOKS_EVERY = 100;
/** After this many chapters the same places stand for the next ones. */
const BATCH = 100;

/** The chapters of the campaign on a map, with the role's head on the present one. */
export class FuBenMap extends UILayer<FuBenMapUI> {
  static readonly fuBenMapName = FuBenMapUI.path;

  readonly fubenCom = new FuBenComBtn(false);
  topRes: TopResShow | null = null;
  /**
   * Null until the map's data has arrived, so clicks and messages before that leave the map alone.
   */
  private fbMapBG: FuBenChapterMap | null = null;
  private heroes: HeroWalk | null = null;
  private parentGuide: Sprite | null = null;
  /**
   * Set just around one direct call of walkEnd, which then renumbers the places for the next
   * batch.
   */
  private rollToOne = false;
  /**
   * The loading screen is hidden once per map, though the poll, the time limit and dispose all ask
   * for it.
   */
  private iscallhide = false;
  /** A walk ended while a pop-up covered the map. */
  private haveHandleUI = false;

  override uiType = UIType.HalfUI;
  override mainTopShow = TopShowType.Hide;
  override canPlayBgMus = true;
  override unHideSceneParent = true;

  /** With `autoEnter` the player goes on into the chapter, if the level is high enough. */
  static create(autoEnter = false): void {
    if (autoEnter && FuBenMap.enterChapter()) return;
    FuBenMapHelp.initStatus();
    if (!UILayerMng.gInst().checkExist(FuBenMap.fuBenMapName)) {
      LoadingBig.show();
      LoadingBig.setPro(30);
    }
    FuBenHelp.canBattlePass = 0;
    new FuBenMap(FuBenMapUI).open();
  }

  /**
   * Returns true when it has opened the chapter; on false, create goes on to open the map.
   */
  private static enterChapter(): boolean {
    FuBenHelp.caluNewCanBattle(false);
    const stage = getBattlePass();
    if (stage === ALL_PASSED) return false;
    // Stories still to be played hold the player in the old chapter.
    const isNext = stage === CHAPTER_PASSED && FuBenPlotHelp.haveStoryPlay().length === 0;
    const passed = chapterOf(PBfuben.msg_GC_3741?.pass ?? 0);
    // A stage above 0 names its own chapter. With the chapter over and no story left, a pass in
    // chapter 4 leads to 5; otherwise passChap stays.
    const chapter = stage > 0 ? chapterOf(stage) : isNext ? passed + 1 : PBfuben.passChap;
    // Checked before passChap is written, so a level that is too low leaves the present chapter
    // unchanged.
    if (TableMng.v_n('trunk_chapter', chapter, 'level') > PBrole.getLV()) return false;
    PBfuben.passChap = chapter;
    FuBenHelp.culaPassBat();
    FuBenMapHelp.initStatus();
    UIOpen.FuBenShow?.();
    return true;
  }

  override init(): void {
    super.init();
    this.hear([1154, 1204], () => this.fubenCom.showJuex());
    this.hear(3742, () => {
      this.fubenCom.updateOpenView();
      this.fubenCom.showJuex();
      this.deleteWeekGuide();
    });
    // Whatever brings experience here may open the next chapter.
    this.hear(1002, () => this.fbMapBG?.refreshCityALL());
    this.hear([3745, 4293], () => this.fubenCom.refreshRedTip());
    this.hear(4292, ({ id }) => this.chapterEnded(id));
    this.hear(4294, () => this.fubenCom.updateOpenView());
    const { ui } = this;
    // These flags are static and outlive a closed map; left set, they would block touches on the
    // new one. sendUnCorr4292 is kept, since mapLoaded still reads it.
    FuBenMapHelp.correctionPassEnd = FuBenMapHelp.headRunning = false;
    this.topRes = TopResShow.create(this, [AttrId.TiLi], ResPos.Right_down);
    this.fubenCom.hangAtTitle(this.topRes);
    this.rotaHead(rotah_num);
    ui.spr_com.addChild(this.fubenCom);
    this.findStage();
    this.shows(() => this.showHead());
    FuBenWalkConst.initPara();
    this.shows(() => this.showHeroes());
    this.loadMap();
    clock.everyFrames(1, this, this.eachFrame);
    // A click on the head does what a click on the present chapter's node does, while the guide's
    // head merely scrolls there.
    UIHelp.AddClick(ui.img_head, this, () => this.fbMapBG?.getCityById(PBfuben.passChap)?.tap());
    UIHelp.AddClick(ui.guide_head, this, () => this.fbMapBG?.watchCity(PBfuben.passChap));
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.FuBenComBtnList);
    ui.pos_walk.visible = ui.pos_head.visible = !VexGlobal.shangshiCgUI();
  }

  override onEnter(): void {
    super.onEnter();
    if (!this.haveHandleUI) return;
    // Cleared first, so one walk sends the event once.
    this.haveHandleUI = false;
    EventMng.instance.event(EventMng.NewbieFubenMapWalkEnd);
  }

  override refreshRedTip(): void {
    this.fubenCom.refreshRedTip();
  }

  /** Title and buttons keep to the upper edge, as on the stages: the next chapter stands below them. */
  override resize(): void {
    super.resize();
    this.posRoot?.pos(0, 0);
  }

  override dispose(): void {
    if (this.isdelete) return;
    clock.clearAll(this);
    ReachTarget.waits = false;
    // A map closed while loading would otherwise leave the loading screen up.
    this.hideLoading();
    MainSceneHelp.resetMainCamera();
    // Normally cleared by mapLoaded, which returns early on a closed map.
    FuBenMapHelp.sendUnCorr4292 = false;
    this.heroes?.dispose();
    TweenRunner.stop(this.ui.spr_head);
    this.fbMapBG?.close();
    super.dispose();
    SceneMng.gInst().refreshRedTip();
    SceneMng.gInst().SceneSoundStatus();
  }

  getFbMapBG(): FuBenChapterMap | null {
    return this.fbMapBG;
  }

  saoDangShow(shown: boolean): void {
    this.fubenCom.saoDangShow(shown);
  }

  // ---- the map ----

  private showHeroes(): void {
    this.heroes?.dispose();
    this.heroes = new HeroWalk(this.ui.spr_movebg, this.ui.rootgen);
  }

  private showHead(): void {
    this.ui.img_head.skin = this.ui.guide_head.skin = HeadItemHelp.getHeadIcon(PBrole.getHeadId(), true);
  }

  private loadMap(): void {
    LoadingBig.setPro(50);
    const mapId = VexGlobal.shangshiCgUI() ? REVIEW_MAP : CHAPTER_MAP;
    MapDataMng.instance.Decode(mapId, SafeHandler.create(this, this.mapLoaded), true, false, true);
  }

  private mapLoaded(mapVo: MapVo): void {
    // The data can arrive after the map was closed, and a second arrival must not build a second
    // map.
    if (this.isdelete || this.fbMapBG) return;
    const { ui } = this;
    const map = new FuBenChapterMap();
    this.fbMapBG = map;
    map.open(mapVo.mapId, mapVo.mapWidth, mapVo.mapHeight, 1, ui.btnroot);
    LoadingBig.setPro(80);
    map.setMapVo(mapVo);
    EffectMng.addEffect(HEAD_GLOW, ui.effhead, { loop: true });
    // Inside the map the head scrolls along with it, and its position is in map coordinates.
    map.uiSprite.addChild(ui.spr_head);
    this.updateMapUnit();
    map.updateRectByNet();
    EventMng.instance.event(EventMng.NewbieFubenMap);
    // Looks every 100 until nothing is loading; the limit of 4000 below hides the screen even if
    // loading goes on.
    const looks = this.every(LOOKS_EVERY, () => {
      if (loader.pending > 0) return;
      this.deleteBaseTimer(looks);
      this.hideLoading();
    });
    this.after(LAND_COMES, () => this.hideLoading());
    this.parentGuide = map.uiSprite.addChild(new Sprite());
    this.parentGuide.zOrder = ABOVE_ALL;
    // A chapter's end reported while opening may start a walk, so the finger waits as long as a
    // walk takes, 2000.
    if (FuBenMapHelp.sendUnCorr4292) this.after(WALK_TIME, () => this.fubenWeekGuide());
    else this.fubenWeekGuide();
    FuBenMapHelp.sendUnCorr4292 = false;
    this.after(1, () => this.leadNewRole());
  }

  /** The introduction of a new role goes on in the first chapter. */
  private leadNewRole(): void {
    const introduction = use('ChurujhSceneMng')?.gInst();
    const first = this.fbMapBG?.getCityById(1);
    if (!introduction?.leadsToCampaign || !first || FuBenHelp.getMaxFinishPlot() > 0) return;
    introduction.pointAtChapter(first.localToGlobal({ x: 0, y: 0 }));
  }

  private hideLoading(): void {
    if (this.iscallhide) return;
    this.iscallhide = true;
    LoadingBig.hide();
  }

  /**
   * Must run before the nodes are refreshed, because their status check reads canBattlePass.
   */
  private findStage(): void {
    FuBenHelp.canBattlePass = getBattlePass();
    FuBenHelp.caluNewCanBattle(true);
    this.fubenCom.updateTitle();
  }

  private updateMapUnit(): void {
    const city = this.fbMapBG?.getCityVoById(PBfuben.passChap);
    if (city) this.ui.spr_head.pos(city.x, city.y);
    this.fbMapBG?.refreshCityALL();
  }

  private rotaHead(angle: number): void {
    const { rota_head, rota_headicon, pos_head } = this.ui;
    rota_head.rotation = angle;
    // Turned back by the same angle, the face stays upright: 60 and -60 add up to 0.
    rota_headicon.rotation = -angle;
    pos_head.x = angle === rotah_num ? REST_X : 0;
  }

  private eachFrame(): void {
    this.heroes?.moveBg();
    this.checkGuide();
    // A guide has a finger of its own.
    if (this.parentGuide?.numChildren && !FuBenHelp.weekGuideCond6()) this.deleteWeekGuide();
  }

  /** Points to the head while it is off the screen. */
  private checkGuide(): void {
    if (!this.fbMapBG) return;
    const { spr_head, rootguide, guide_head, guiderota } = this.ui;
    const head = spr_head.localToGlobal({ x: 0, y: 0 });
    const { width, height } = ScreenInfo;
    // True once the head's point is past an edge: with a width of 900, x = 920 gives 470, more
    // than 450.
    rootguide.visible = Math.abs(head.x - width / 2) > width / 2 || Math.abs(head.y - height / 2) > height / 2;
    if (rootguide.visible) guiderota.rotation = angleTo(UIHelp.localToGlobal(guide_head), head);
  }

  // ---- the finger that reminds of the next chapter ----

  private fubenWeekGuide(): void {
    // Adds a finger only if none is there; before the map is loaded there is no parent and nothing
    // is added.
    const { parentGuide } = this;
    if (!FuBenHelp.weekGuideCond6()) this.deleteWeekGuide();
    else if (parentGuide?.numChildren === 0) this.addFinger(parentGuide);
  }

  private addFinger(parent: Sprite): void {
    const finger = parent.addChild(new Sprite());
    const city = this.fbMapBG?.getCityVoById(FuBenHelp.getWeekGuideGKID());
    // A place at y 700 gets its finger at 620; if the chapter has no place here, it falls back to
    // 0, -80.
    finger.pos(city?.x ?? 0, (city?.y ?? 0) - OVER_NAME);
    finger.skewX = 180;
    EffectMng.addEffect(FINGER_GLOW, finger, { loop: true });
    const hand = finger.addChild(new Sprite());
    hand.rotation = -180;
    GuideArrow.NewGuideArrow1(this, hand.addChild(new Image(FINGER)));
  }

  deleteWeekGuide(): void {
    this.parentGuide?.destroyChildren();
  }

  // ---- to the next chapter ----

  private chapterEnded(chapter: number): void {
    this.visibleByUIChange(true);
    FuBenMapHelp.correctionPassEnd = false;
    use('NewbieMng')?.gInst().NewbieFubenMapWalkBegin();
    // After a broken line the login has told already that the next one is open.
    this.walkAnimBegin(chapter - PBfuben.passChap);
    this.saoDangShow(true);
  }

  /**
   * The offset turns passChap back into the chapter that has ended: if 7 ended and passChap is
   * already 8, it is -1 and the walk starts at 7.
   */
  walkAnimBegin(offset = 0): void {
    const map = this.fbMapBG;
    const from = PBfuben.passChap + offset;
    if (getBattlePass() === ALL_PASSED || !map) {
      this.walkEnd();
    } else if (from > 0 && from % BATCH === 0) {
      // Chapter 100 and its successor 101 lie in different batches, so the head doesn't walk; the
      // places are renumbered instead.
      this.rollToOne = true;
      this.walkEnd();
      this.rollToOne = false;
    } else this.walk(map, from);
  }

  walkAnimBeginNewbie(offset: number): void {
    // Jumps to the start first, so the walk begins in sight.
    this.fbMapBG?.watchCity(PBfuben.passChap + offset);
    this.walkAnimBegin(offset);
  }

  private walk(map: FuBenChapterMap, from: number): void {
    map.watchCityTween(from + 1, WALK_TIME, 0);
    const route = map.getWalkPath(from + 1, from);
    if (!route) {
      // Without a route the head isn't led along; updateMapUnit in walkEnd sets it down at
      // passChap.
      this.walkEnd();
      return;
    }
    const { effhead, spr_head } = this.ui;
    this.deleteWeekGuide();
    effhead.visible = false;
    this.rotaHead(0);
    this.heroes?.setActionUnit(ActionName.run);
    // The tween gets a list for each axis: points 10,20 and 30,40 become x 10, 30 and y 20, 40.
    TweenRunner.to(spr_head, WALK_TIME, { x: route.map(([x]) => x), y: route.map(([, y]) => y) });
    FuBenMapHelp.headRunning = true;
    // Waits as long as the tween runs, so the head has arrived when the map is brought up to date.
    this.after(WALK_TIME, () => this.walkEnd());
  }

  private walkEnd(): void {
    // Cleared ahead of the isdelete check, since both flags are shared and must not stay set when
    // the map is gone.
    FuBenMapHelp.headRunning = false;
    ReachTarget.waits = false;
    if (this.isdelete) return;
    const map = this.fbMapBG;
    this.heroes?.setActionUnit(ActionName.walk2);
    this.rotaHead(rotah_num);
    this.ui.effhead.visible = true;
    // The stage and the statuses come before the redraw, because nodes and mist read what these
    // two calls set.
    this.findStage();
    FuBenMapHelp.initStatus();
    if (this.rollToOne) {
      // Gives the nodes the chapter numbers of the new batch; updateMapUnit below redraws them.
      map?.resetMapInit();
      map?.watchCity(PBfuben.passChap);
    }
    // Forced, because the map may not have left its cell although the statuses have changed.
    map?.updateRectByNet();
    this.updateMapUnit();
    this.fubenWeekGuide();
    FuBenPlotHelp.showRecuit(ReachCallTime.fb_pass);
    if (!ReachTarget.isShowTarg) ReachTarget.show(ReachCallTime.fb_battleend);
    // What lies over the map goes first, also a window that the player has opened meanwhile.
    if (ReachTarget.isShowTarg || UILayerMng.gInst().gCLayer() !== this) this.haveHandleUI = true;
    else EventMng.instance.event(EventMng.NewbieFubenMapWalkEnd);
  }
}

/** How far a pin whose tip points down has to turn so that it points from one place to another. */
function angleTo(from: Point, to: Point): number {
  // A point angle of 90 needs no turn, as that is the way the tip points already.
  return GeomUtil.getPointAngle(from.x, from.y, to.x, to.y) - 90;
}

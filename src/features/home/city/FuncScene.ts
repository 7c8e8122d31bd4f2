/*
 * Runs the main city: joins the scrolling, entrances, scenery, crowd, encounters and story into
 * one scene and passes messages and calls from other screens on to them. A timer asks which map
 * suits the server's time; its pictures are loaded and then built by the scenery part. The first
 * finished map also shows the scene, starts the timers that move and sort the crowd, and opens the
 * campaign if the player is to be led there. Later maps just replace the scenery and place the
 * crowd anew. `Destroy` stops the timers before it takes the parts down.
 */
import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { PreLoadMng } from '../../../core/boot/loading/PreLoadMng';
import { PBrole } from '../../../core/data/PBrole';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { UIOpen } from '../../../core/data/registry/openers';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { SoundMng } from '../../../core/host/SoundMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { SafeHandler } from '../../../core/time/SafeHandler';
import { ServerTime } from '../../../core/time/ServerTime';
import { TimerMgr } from '../../../core/time/TimerMgr';
import { ViewType } from '../../../defs/GameEnum';
import type { Method, Node, Point, Rect } from '../../../engine';
import type { MainCity } from '../../../framework/MainSceneHelp';
import { ReachTarget } from '../../../framework/ReachTarget';
import { RunSceneHelp } from '../../../framework/RunSceneHelp';
import { SceneBase } from '../../../framework/SceneBase';
import { SceneMng } from '../../../framework/SceneMng';
import { CrowdWalkArea } from '../../../kits/crowd/CrowdWalkArea';
import { CrowdWalkConf } from '../../../kits/crowd/CrowdWalkConf';
import { MainCityCrowd } from '../../../kits/crowd/MainCityCrowd';
import { MainView } from '../main/MainView';
import { FuncSceneUI } from './FuncScene.ui';
import { MainBgMove } from './MainBgMove';
import { MainCityPlot } from './MainCityPlot';
import { MainMapBtnMng } from './MainMapBtnMng';
import { MainMapChangeMng } from './MainMapChangeMng';
import { MainMapDecor } from './MainMapDecor';

/**
 * Width and height are written in the layout of `FuncSceneUI` too, and must be changed in both
 * places.
 */
const MAP_WIDTH = 1800;
const MAP_HEIGHT = 2048;
export const MAP_FOLDER = 'resself/model/skeleton/mainscene/';
/**
 * A new time of day can therefore show up to a minute late, plus the time for loading.
 */
const CHECK_MAP_EVERY = 60_000;
const REFRESH_CROWD_EVERY = 1000;
const SORT_CROWD_EVERY = 40;
/** New players are led into the campaign until this level. */
const LED_UNTIL_LEVEL = 10;

/**
 * Null when no encounters are registered, which is why `mapNpcMng` is used with `?.` throughout.
 */
function makeEncounters() {
  const Encounters = use('QiYuMapNpcMng');
  return Encounters ? new Encounters() : null;
}

/** The main city, where the player stands between everything else. */
export class FuncScene extends SceneBase implements MainCity {
  override viewType = ViewType.MainView;
  override bgMusicId = SoundMng.MUSIC_CITY;
  /**
   * The order of these fields matters, as they are initialised from top to bottom: `ui` is read by
   * nearly all that follow, and `bgMove` is handed to the entrances, the scenery and the story.
   */
  readonly ui = new FuncSceneUI();
  readonly mainLayer = new MainView(true);
  private readonly mapCgMng = new MainMapChangeMng();
  private readonly bgMove = new MainBgMove(this.ui.viewRoot, this.ui.box_bg, MAP_WIDTH);
  readonly funcBtn = new MainMapBtnMng(this.ui.buildRoot, this.bgMove);
  private readonly decor = new MainMapDecor(this.ui.sprmap, this.ui.screenEff, this.bgMove);
  private readonly crowd = new MainCityCrowd(this.ui.playRoot);
  private readonly plot = new MainCityPlot(this.ui, this.bgMove, this.mainLayer);
  private readonly mapNpcMng = makeEncounters();
  private roadInfo: CrowdWalkArea | null = null;
  /**
   * The map asked for last, which may still be loading. Empty until the first choice.
   */
  private wantLoadMapId = '';
  /**
   * Turns true with the first finished map and stays so.
   */
  private isshowmap = false;
  private autoEnterFb = false;
  private readonly timers: number[] = [];

  override loadSceneViewBack(): void {
    CrowdWalkConf.load();
    this.sceneView = this.ui;
    this.createUI(this.mainLayer);
  }

  override loadUIViewBack(): void {
    this.hear([1002, 3742], () => this.refMapBtn());
    this.hear([1027, 1029], () => this.gather());
    this.hear([1154, 1157, 1158], () => this.crowd.rebuildOwn());
    this.hear(1260, () => RunSceneHelp.enterRunScene());
    this.hear(1336, () => this.checkStarEvent());
    this.bgMove.AddClickBg((point) => this.crowd.sendOwn(point));
    this.mapNpcMng?.Init(this.ui.npcRoot, 0);
    const campaign = use('FuBenHelp');
    // Below level 10 the campaign decides whether it opens by itself; from level 10 on it is not
    // asked. A player who is already inside it is taken back at any level.
    const isLed = PBrole.getLV() < LED_UNTIL_LEVEL && campaign?.checkAutoEnterFb();
    this.autoEnterFb = Boolean(isLed || campaign?.isInScene());
    // The bar stops short of its end when the campaign is to open right after the city.
    LoadingBig.setPro(this.autoEnterFb ? 85 : 100);
    this.repeat(CHECK_MAP_EVERY, this.checkMapChange);
    // Chooses the first map now instead of a minute later, when the timer would.
    this.checkMapChange();
  }

  override Show(): void {
    super.Show();
    // Clothes are changed elsewhere, too.
    this.crowd.rebuildOwn();
    this.mainLayer.setSceneDynVisible(true);
    this.refMapBtn();
    this.checkStarEvent();
  }

  override Hide(): void {
    super.Hide();
    this.mainLayer.setSceneDynVisible(false);
  }

  override resetSize(): void {
    super.resetSize();
    // The bottom of the city rests on the bottom of the screen, and what does not fit is cut off
    // above: a height of 1600 gives -448.
    this.ui.manorRoot.y = ScreenInfo.height - MAP_HEIGHT;
    this.bgMove.resize();
  }

  override netResponse(cmd: number): void {
    super.netResponse(cmd);
    this.mapNpcMng?.netResponse(cmd);
  }

  override refreshRedTip(): void {
    this.mainLayer.refreshRedTip();
    this.funcBtn.refreshRedTip();
  }

  override Destroy(): void {
    // Timers go first, so that none of them calls a part that has been disposed of.
    for (const timer of this.timers) TimerMgr.RemoveTimer(timer);
    EventMng.instance.offAllCaller(this);
    this.plot.dispose();
    this.crowd.dispose();
    this.decor.clear();
    this.bgMove.dispose();
    this.mapNpcMng?.delRes();
    super.Destroy();
  }

  // ---- for other screens and the guide ----

  getFuncBtn(): MainMapBtnMng {
    return this.funcBtn;
  }

  getBtnComp(sysId: number): Node | undefined {
    return this.funcBtn.getBtnComp(sysId);
  }

  AddClick(area: Rect, owner: object, method: Method, args?: readonly unknown[]): void {
    this.bgMove.AddClick(area, owner, method, args);
  }

  forceToPosX(x: number): void {
    // Callers name the point that is to be in the middle, while `bgMove` counts from the left
    // edge. On a screen 900 wide, 700 becomes 250. Close to the ends of the city the point stays
    // off centre, because the movement is limited to the map.
    this.bgMove.forceToPosX(x - ScreenInfo.width / 2);
  }

  forceToPosXOpenID(sysId: number): void {
    const x = this.funcBtn.getPosX(sysId);
    // An entrance without a known place leaves the view where it is.
    if (x !== undefined) this.forceToPosX(x);
  }

  /** Where the entrance of a system is on the screen. */
  getPosXOpenID(sysId: number): Point {
    // A system without an entrance yields the upper left corner, which a caller cannot tell from a
    // real answer.
    return this.getBtnComp(sysId)?.localToGlobal({ x: 0, y: 0 }) ?? { x: 0, y: 0 };
  }

  tweenToOpenID(sysId: number, ms = 400): void {
    const x = this.funcBtn.getPosX(sysId);
    if (x !== undefined) this.bgMove.tweenToOpenID(x - ScreenInfo.width / 2, ms);
  }

  setFuncSceneBtnMaoPao(text: string, sysId: number): void {
    this.funcBtn.setMaoPaoText(text, sysId);
  }

  refWeekGuide(): void {
    this.funcBtn.fubenWeekGuide();
  }

  // ---- the map ----

  private refMapBtn(): void {
    this.funcBtn.checkVisible();
    this.funcBtn.fubenWeekGuide();
  }

  private checkStarEvent(): void {
    this.decor.checkStarEvent();
    this.funcBtn.dyrBtnCheck();
  }

  private checkMapChange(): void {
    // Before the first map the check must run even if another scene is in front, or the city would
    // never be finished. After that it rests while the player is elsewhere, and a change missed
    // meanwhile is caught by the next check after he returns.
    if (this.isshowmap && SceneMng.gInst().activityScene !== this) return;
    const mapId = this.mapCgMng.choose(ServerTime.GetServerTime(), this.wantLoadMapId);
    if (mapId === this.wantLoadMapId) return;
    // Noted before loading starts, for two reasons: the next check does not ask for the same map
    // again, and `loadMapResCB` can recognise an answer that has become outdated.
    this.wantLoadMapId = mapId;
    this.roadInfo = new CrowdWalkArea();
    this.roadInfo.InitArea(mapId);
    const folder = `${MAP_FOLDER}${mapId}/`;
    const loaded = SafeHandler.create(this, this.loadMapResCB, [mapId, folder]);
    PreLoadMng.instance.loadFuncSceneRes(mapId, folder, loaded);
  }

  private loadMapResCB(mapId: string, folder: string): void {
    // A newer choice may have overtaken this one.
    if (mapId !== this.wantLoadMapId) return;
    this.decor.build(mapId, folder);
    // The scenery has to be built by now, since the first call may show the city at once.
    if (!this.isshowmap) this.firstMapShown();
    this.gather();
  }

  private firstMapShown(): void {
    // Set first, so that this method runs once. A second run would start all the timers below
    // again.
    this.isshowmap = true;
    this.plot.listen();
    // Whoever is led on at once finds there what has waited for him.
    ReachTarget.waits = this.autoEnterFb;
    // Another scene may have opened while the map was loading.
    if (SceneMng.gInst().activityScene === this) this.Show();
    // Taken back at once, so that it holds for nothing but the `Show` above.
    ReachTarget.waits = false;
    // With the new way of creating a role its own scene takes over, and the campaign is not opened
    // from here even if `autoEnterFb` is set.
    if (VexGlobal.USE_NEW_CRTROLE) use('ChurujhSceneMng')?.gInst().start();
    else if (this.autoEnterFb) UIOpen.FuBenShow?.();
    this.repeat(REFRESH_CROWD_EVERY, this.gather);
    // In the simulator the crowd is sorted just once a second, as part of `gather`.
    if (!VexGlobal.IsSimulator()) this.repeat(SORT_CROWD_EVERY, this.sortCrowd);
    this.repeat(1, this.everyFrame);
    EventMng.instance.event(EventMng.NewbieWaitLoaded, 0);
  }

  /** Whoever comes stands in his place, and his name in its own, before anybody sees him. */
  private gather(): void {
    this.crowd.refresh(this.roadInfo, this.mapNpcMng?.places);
    this.sortCrowd();
  }

  private sortCrowd(): void {
    // People, the signs of encounters and the boards of entrances are sorted together, so that
    // each can stand before or behind the others. A hidden city skips the work.
    if (this.ui.visible) this.crowd.sort(this.roadInfo, this.mapNpcMng?.signs, this.funcBtn.boards);
  }

  private everyFrame(): void {
    if (!this.ui.visible) return;
    this.crowd.moveOwn();
    this.decor.update();
  }

  private repeat(ms: number, method: Method): void {
    // -1 repeats without end. The number is kept because `Destroy` can remove only the timers
    // noted here.
    this.timers.push(TimerMgr.AddTimer(ms, -1, this, method));
  }
}

/*
 * Runs the window in which a hexagonal campaign is played: it loads the map, passes server
 * messages on to it and keeps the progress bars and the pointer to the player current. init
 * registers the listeners and asks for the map data; mapLoaded then builds the ZhanYiHexMap on
 * which the messages act. They come in through hearOnMap or, where a story may follow, through
 * hearChange. A fight's result is parked in `held` until checkEvent passes it to the story check,
 * possibly after a scroll has been chosen. dispose closes the map and clears the stories.
 */
import { LoadingBig } from '../../../../core/boot/loading/LoadingBig';
import { PBrole } from '../../../../core/data/PBrole';
import { EventMng } from '../../../../core/data/registry/EventMng';
import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { ask } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { ScreenAdapt } from '../../../../core/host/ScreenAdapt';
import { ScreenInfo } from '../../../../core/host/ScreenInfo';
import { LOGIN } from '../../../../core/net/commands';
import { GameUtil } from '../../../../core/text/GameUtil';
import { Lang } from '../../../../core/text/Lang';
import { SafeHandler } from '../../../../core/time/SafeHandler';
import { clock, type Node, type Point, tweens } from '../../../../engine';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { UILayerMng } from '../../../../framework/UILayerMng';
import { BottomShowType, StoryLayerType, TopShowType } from '../../../../framework/UIType';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { EffectSprite } from '../../../../gfx/effect/EffectSprite';
import { GeomHelp } from '../../../../gfx/GeomHelp';
import { GeomUtil } from '../../../../gfx/GeomUtil';
import { MapDataMng } from '../../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../../gfx/map/MapVo';
import type { GC_5004, GC_5012, GC_5014, GC_5022, Responses } from '../../../../proto';
import { CommonBtnHelp } from '../../../../ui/widgets/CommonBtnHelp';
import { HeadItemHelp } from '../../../../ui/widgets/HeadItemHelp';
import { fly } from './fly';
import { ZhanYiHexMap } from './map/ZhanYiHexMap';
import { pulse, showWood } from './map/ZhanYiHorseName';
import { PBzhanyi } from './PBzhanyi';
import { ZhanYiCanjuan } from './scrolls/ZhanYiCanjuan';
import { ZhanYiCanjuanItem2 } from './scrolls/ZhanYiCanjuanItem';
import { EventType, WarId } from './ZhanYiConst';
import { ZhanYiEnd } from './ZhanYiEnd';
import { ZhanYiFBUI } from './ZhanYiFB.ui';
import { ZhanYiHelp } from './ZhanYiHelp';
import { ZhanYiPlotHelp } from './ZhanYiPlotHelp';

const RULES = 28;
const BAR = 130;
const WOOD_BAR = 147;
const STORY_AFTER = 600;
/** Then the way back is free, although the map has not come yet. */
const MAP_PATIENCE = 10_000;
const END_AFTER = 200;
const GUIDE_EVERY = 10;
/**
 * A whole fade takes 100 + 500 + 300 + 500 = 1400: wait, darken, stay dark, lighten. `half` is the
 * opacity of the dusk in showMaskTween.
 */
const FADE = { delay: 100, time: 500, dark: 300, half: 0.8 };
const GATE_OPENS = 600;
/**
 * `height` is how far above the button the flight ends; `drop` is the time the last fall takes.
 */
const SCROLL = { size: 0.2, flight: 500, drop: 100, height: 150, effect: 4000687, after: 200 };
/** The pointer to the player keeps clear of the edges and of the plate on the upper left. */
const GUIDE = { side: 70, top: 290, bottom: 220, plateX: 280, plateY: 405, woodPlate: 65 };

/**
 * Looked up anew at every call and possibly absent, hence the optional calls on its result.
 */
const stories = () => use('StoryMng')?.gInst();

function showHealing(map: ZhanYiHexMap, command: number, note: string): void {
  fly(note);
  map._horse?.setBuffEffe(command);
}

/** A hexagonal campaign as it is played. It stays open below its fights. */
export class ZhanYiFB extends UILayer<ZhanYiFBUI> {
  override mainTopShow = TopShowType.Hide;
  override mainBottomShow = BottomShowType.Hide;
  override noHalfShowTopOrBot = true;
  override keepForBattle = true;

  /**
   * Null until the map data has arrived and again after dispose; hearOnMap drops messages while it
   * is null.
   */
  zhanyiMap: ZhanYiHexMap | null = null;
  /**
   * Taken from PBzhanyi when loading starts, so that the request after a new login names the same
   * opening even if the shared value has changed since.
   */
  private _openId = 0;
  /** The loading screen still lies over it. */
  private isCovered = true;
  /** The result of a fight waits until the fight and the choice after it are over. */
  private held: GC_5004 | null = null;

  static create(): void {
    // An open one has nothing to load, so nothing would take the loading screen away.
    if (!UILayerMng.gInst().checkExist('ZhanYiFB')) {
      LoadingBig.show();
      LoadingBig.setPro(100);
    }
    new ZhanYiFB(ZhanYiFBUI).open();
  }

  override init(): void {
    super.init();
    // Listening starts before the map is asked for, since the handlers look for the map when a
    // message arrives and not when they are registered.
    this.listen();
    const { ui } = this;
    CommonBtnHelp.close(ui.sp_close, false);
    this.loadMap();
    // Until the campaign's data is there, a click on these buttons does nothing.
    const bind = (button: Node, action: () => void) =>
      UIHelp.AddClick(button, this, () => PBzhanyi.zhanYiData && action(), [], true);
    bind(ui.btn_weizhi, () => this.zhanyiMap?.watchHorsePos());
    bind(ui.guide_head, () => this.zhanyiMap?.watchHorsePos());
    bind(ui.btn_buzhen, () => this.leaveMapFor(() => UIOpen.ZhanYiZhengShow?.()));
    bind(ui.btn_canjuan, () => this.leaveMapFor(() => ZhanYiCanjuan.create()));
    bind(ui.btn_chongzhi, () => this.leaveMapFor(() => this.askReset()));
    bind(ui.btn_sm, () => this.leaveMapFor(() => UIOpen.WanFaShouMShow?.(RULES)));
    ui.lb_name.text = this.campaignName;
    ui.lb_goal.text = TableMng.v_s('fubenzhangjie', PBzhanyi.nowZyId, 'bjjs');
    ui.guide_head.skin = ui.img_guide.skin = HeadItemHelp.getHeadIcon(PBrole.getHeadId(), true);
    this.updateReward();
    const events = EventMng.instance;
    events.on(EventMng.ZhanYiCanJuanMove, this, this.scrollFlies);
    events.on(EventMng.ZhanYiCanJuanSelClose, this, this.checkEvent);
    events.on(EventMng.BattleEnd, this, this.battleEnd);
    events.on(EventMng.StoryEventCall, this, (command: readonly unknown[]) => this.StoryEventCall(command));
    events.on(EventMng.NewbieAwardClose, this, this.awardShowEnd);
  }

  private get campaignName(): string {
    return TableMng.v_s('fubenzhangjie', PBzhanyi.nowZyId, 'name');
  }

  /**
   * The player's walk is stopped first, so that he does not go on walking beneath the window that
   * opens.
   */
  private leaveMapFor(open: () => void): void {
    this.zhanyiMap?.setHorseStop();
    open();
  }

  private askReset(): void {
    ask(this, GameUtil.format(Lang.v('zhanyi', 'tip_1'), this.campaignName), () =>
      PBzhanyi.reqFuBenChonZhi(PBzhanyi.nowZyId),
    );
  }

  // ---- the map ----

  private loadMap(): void {
    this._openId = PBzhanyi.openId;
    const mapId = TableMng.v_n('fubenzhangjie', PBzhanyi.nowZyId, 'dtid');
    // The data may arrive after the window has closed; mapLoaded then finds no scene and builds
    // nothing.
    MapDataMng.gInst().Decode6bian(mapId, SafeHandler.create(this, this.mapLoaded), true);
    this.after(MAP_PATIENCE, () => {
      if (!this.zhanyiMap) this.uncover();
    });
  }

  private mapLoaded(record: MapVo): void {
    if (!this.scene) return;
    const { spt_map, root_unit } = this.ui;
    ZhanYiHelp.isopen = true;
    const map = new ZhanYiHexMap(this);
    this.zhanyiMap = map;
    map.open(record.mapId, record.mapWidth, record.mapHeight, 1, spt_map);
    map.setMapVo(record);
    stories()?.dispose();
    this.saveStoryLayer(
      new Map([
        [StoryLayerType.MapBg, spt_map],
        [StoryLayerType.NpcCtr, root_unit],
      ]),
    );
    // The loading screen goes before the campaign's opening story is entered, so that the story
    // does not start hidden beneath it.
    this.after(STORY_AFTER, () => {
      this.uncover();
      ZhanYiPlotHelp.enterFuben(PBzhanyi.nowZyId);
    });
    this.updateHorseHp();
    this.every(GUIDE_EVERY, () => this.checkGuide());
  }

  private uncover(): void {
    // The loaded map, the patience timer and dispose can all get here; the flag lets the first one
    // hide the loading screen and makes the others harmless, even if another window shows that
    // screen by then.
    if (!this.isCovered) return;
    this.isCovered = false;
    LoadingBig.hide();
  }

  /** Points at the player while he is off the screen. */
  private checkGuide(): void {
    const horse = this.zhanyiMap?._horse;
    if (!horse || !this.zhanyiMap) return;
    const { box_guide, guiderota } = this.ui;
    const { width, height } = ScreenInfo;
    const place = this.zhanyiMap.localToGlobal(horse.place);
    // A place is off the screen when it lies further from the middle than half the size. At width
    // 900, x = -10 is 460 from the middle, more than 450, so the pointer shows; x = 0 is exactly
    // 450 away and still counts as on the screen.
    box_guide.visible = Math.abs(place.x - width / 2) > width / 2 || Math.abs(place.y - height / 2) > height / 2;
    if (!box_guide.visible) return;
    const { x, y } = this.guidePlace(place);
    box_guide.pos(x, y);
    // The pin hangs down by itself.
    guiderota.rotation = GeomUtil.getPointAngle(x, y, place.x, place.y) - 90;
  }

  private guidePlace({ x, y }: Point): Point {
    const { width, height } = ScreenInfo;
    const top = ScreenAdapt.getTopBarH();
    // The player's place is pulled inside the margins, so the pointer stays at the edge nearest to
    // him.
    const at = {
      x: Math.min(width - GUIDE.side, Math.max(GUIDE.side, x)),
      y: Math.min(height - GUIDE.bottom, Math.max(GUIDE.top + top, y)),
    };
    // On a 900 by 1600 screen with no top bar, a player at (-50, 200) is first pulled to (70,
    // 290). That lies under the plate, left of 280 and above 405, so y becomes 405. In War_8 the
    // plate reaches down to 470.
    const plate = GUIDE.plateY + top + (PBzhanyi.isNowWarId(WarId.War_8) ? GUIDE.woodPlate : 0);
    if (at.x < GUIDE.plateX && at.y < plate) at.y = plate;
    return at;
  }

  // ---- messages ----

  private listen(): void {
    // After a login the campaign's data is requested again for the map that is already open.
    this.hearOnMap(LOGIN, () => PBzhanyi.reqZhanYiData(this._openId));
    this.hearOnMap(5001, (map) => {
      map.updateEventShowAll();
      if (map.boat.isLeftBehind) this.vehicleChanged(map);
    });
    this.hearOnMap(5004, (map, message) => {
      map.loadResPlotHouZhi();
      // The result is only stored here; the story check for it waits for checkEvent. A further
      // 5004 before that would replace it.
      this.held = message;
      map.hideEvent();
      map.updateEventShowNowId(false);
    });
    this.hearOnMap(5005, (map, message) => {
      map.loadResPlotHouZhi();
      map.delDiXingSelEff();
      ZhanYiPlotHelp.plotPassCheck(5005, message);
      map.updateEventShowNowId(false);
    });
    this.hearChange(5006, (map) => showHealing(map, 5006, 'event_tip_1006'));
    this.hearChange(5007, (map) => showHealing(map, 5007, 'event_tip_1007'));
    this.hearChange(5008, () => this.updateReward());
    this.hearChange(5012, (_map, message) => this.woodFound(message));
    this.hearChange(5014, (map, message) => this.wayChosen(map, message));
    this.hearChange(5017, () => this.updateReward());
    // These commands need no display of their own, just the common steps of hearChange.
    for (const cmd of [5011, 5013, 5016, 5023, 5024] as const) this.hearChange(cmd);
    this.hearOnMap(5009, () => {
      this.close();
      // create runs a frame after close. If it still found the old window open, it would not bring
      // up the loading screen.
      clock.afterFrames(1, ZhanYiFB, ZhanYiFB.create);
    });
    this.hearOnMap(5018, (map) => {
      pulse(this.ui.lb_hp);
      // This also refreshes the boat through updateChuanHpExp; the call after it handles what the
      // command itself changed.
      this.updateHorseHp();
      map.boat.updateChuanHpExpCmd();
    });
    this.hearOnMap(5019, (map) => this.vehicleChanged(map));
    this.hearOnMap(5022, (map, message) => this.routeChanged(map, message));
    this.hearOnMap([5026, 5027], () => {
      if (PBzhanyi.getAllXkHpDieStatus()) this.allFallen();
    });
  }

  /** Nobody can go on; the player may begin anew at once. */
  private allFallen(): void {
    // Agreeing asks the server for a reset, declining leaves the campaign.
    ask(
      this,
      Lang.v('zhanyi', 'tip_8'),
      () => PBzhanyi.reqFuBenChonZhi(PBzhanyi.nowZyId),
      () => this.close(),
    );
  }

  /** Messages count while there is a map. */
  private hearOnMap<C extends keyof Responses>(
    commands: C | readonly C[],
    take: (map: ZhanYiHexMap, message: Responses[C]) => void,
  ): void {
    this.hear(commands, (message) => {
      if (this.zhanyiMap) take(this.zhanyiMap, message);
    });
  }

  /** Something on the map has changed, and perhaps a story tells of it. */
  private hearChange<C extends keyof Responses>(
    command: C,
    show?: (map: ZhanYiHexMap, message: Responses[C]) => void,
  ): void {
    // The order matters: the selection effect goes first, then the command's own display runs,
    // then the story check, and the events are refreshed last, so they reflect what the earlier
    // steps did.
    this.hearOnMap(command, (map, message) => {
      map.delDiXingSelEff();
      map.loadResPlotHouZhi();
      show?.(map, message);
      ZhanYiPlotHelp.plotPassCheck(command, message);
      map.updateEventShowNowId();
    });
  }

  private woodFound({ updateEvent }: GC_5012): void {
    // Events of other types pass without a note, but still go through the common steps of
    // hearChange.
    if (ZhanYiHelp.getEventType(updateEvent.id) === EventType.Type1030) fly('event_tip_1030');
  }

  private wayChosen(map: ZhanYiHexMap, message: GC_5014): void {
    // With a reveal pending, the follow-up events are left to showMaskTween, which runs them in
    // the dark. Returning here skips just the display; hearChange goes on with its story check.
    if (ZhanYiPlotHelp.hasReveal()) {
      this.showMaskTween();
      return;
    }
    map.updateEventTabShowAll();
    // If the message leads to a story event, the follow-up events are not run here.
    if (!ZhanYiHelp.getZyPlotEventId(message)) map.plotHouZhiEventAll();
  }

  private vehicleChanged(map: ZhanYiHexMap): void {
    map.delDiXingSelEff();
    // horseGotoId is a pending order, and 0 or less means there is none. It is cleared below once
    // the request is made, so that a later 5001 or 5019 does not send it again.
    if (PBzhanyi.horseGotoId <= 0) return;
    map.boat.reqHorseStatus(PBzhanyi.horseGotoId);
    this.updateHorseHp();
    PBzhanyi.horseGotoId = 0;
  }

  private routeChanged(map: ZhanYiHexMap, message: GC_5022): void {
    map.delDiXingSelEff();
    const id = PBzhanyi.cmd5022EventId;
    // The story is taken when there is an event, its type names a story and the boat's story
    // status allows it. If one of these fails, the follow-up events run at once.
    if (id > 0 && TableMng.v_s('shijianlx', id, 'juqing') && PBzhanyi.getHorseChuanResPlotStatus()) {
      ZhanYiPlotHelp.plotPassCheck(5022, message);
      PBzhanyi.reqChuanResPlot();
    } else map.plotHouZhiEventAllRun();
  }

  // ---- fights and scrolls ----

  private battleEnd(): void {
    // Afterwards `held` is either settled at once or, when a scroll is on offer, left for the
    // closing of the choice or the landing of the scroll.
    stories()?.disposeEndBattlePlot();
    // The choice of a scroll, which opens now, comes before the story after the fight.
    if (!this.offersScroll || PBzhanyi.isPkPlotTypeStatus(PBzhanyi.pkEndPlotType)) this.checkEvent();
  }

  private get offersScroll(): boolean {
    // No held result, an unknown event and an empty list of choices all count as no offer.
    return this.held !== null && (ZhanYiHelp.getBattleZjEvent(this.held.id)?.toChose.length ?? 0) > 0;
  }

  checkEvent(): void {
    const { held } = this;
    // Emptied before the story check, because the end of a fight, a closed choice and a landed
    // scroll all lead here; the result is thus told once. Without one, the follow-up events are
    // still updated.
    this.held = null;
    if (held) ZhanYiPlotHelp.plotPassCheck(5004, held);
    this.zhanyiMap?.updateHouZhiEvent();
  }

  /** A chosen scroll flies to the others. */
  private scrollFlies(): void {
    const { selCanJuanId, selCanJuanPos } = PBzhanyi;
    if (selCanJuanId <= 0 || !this.scene) return;
    // Cleared at once, so that a repeated event does not start a second flight.
    PBzhanyi.selCanJuanId = 0;
    // Input stays blocked during the flight. The block is lifted after landing, or by dispose if
    // the window closes before that.
    UIOpen.UnClickLayer?.(true, this);
    const scroll = this.scene.addChild(new ZhanYiCanjuanItem2());
    scroll.setData(selCanJuanId);
    // The pivot at the top middle makes the scroll shrink evenly towards its centre line. The
    // position must then be moved by half the width: a scroll 200 wide that starts at x = 100 is
    // placed at 200, and its left edge stays at 100.
    scroll.pivot(scroll.width / 2, 0);
    // Without a remembered position it starts centred: on a 900 wide screen, a scroll 200 wide
    // gets x = 350.
    const start = selCanJuanPos ?? { x: (ScreenInfo.width - scroll.width) / 2, y: ScreenInfo.height / 2 };
    scroll.pos(start.x + scroll.width / 2, start.y);
    const { btn_canjuan, sp_cj } = this.ui;
    const { x, y } = GeomHelp.middleOf(btn_canjuan);
    const { size, flight, drop, height, effect, after } = SCROLL;
    // Two tweens in a row: the scroll shrinks to a fifth on its way to a point 150 above the
    // button, then falls onto it. Only after that is it destroyed and the effect played.
    tweens.to(scroll, { x, y: y - height, scaleX: size, scaleY: size }, flight, null, () =>
      tweens.to(scroll, { y }, drop, null, () => {
        scroll.destroy();
        EffectMng.addEffect(effect, sp_cj);
        this.after(after, () => {
          UIOpen.UnClickLayer?.(false, this);
          this.checkEvent();
        });
      }),
    );
  }

  // ---- progress ----

  private updateReward(): void {
    const { lb_pro1, pn_pro1, lb_pro2, pn_pro2, lb_exp } = this.ui;
    const { ptNow, ptMax, xyNow, xyMax, expStr } = ZhanYiHelp.getWarExpInfo(PBzhanyi.nowZyId);
    lb_pro1.text = `${ptNow}/${ptMax}`;
    // The share of the full width: 30 of 120 gives 130 * 30 / 120 = 32.5. A maximum of 0 leaves
    // the bar empty instead of dividing by zero.
    pn_pro1.width = ptMax > 0 ? (BAR * ptNow) / ptMax : 0;
    lb_pro2.text = `${xyNow}/${xyMax}`;
    pn_pro2.width = xyMax > 0 ? (BAR * xyNow) / xyMax : 0;
    lb_exp.text = `${Lang.v('zhanyi', 'msg_0')}${expStr}`;
  }

  /** After each reward: perhaps it was the last that the campaign's end needed. */
  private awardShowEnd(): void {
    const { exp, type } = ZhanYiHelp.getZhanYiEndNum();
    // Below the threshold nothing happens, and the next closed reward checks again.
    if (ZhanYiHelp.getWarExpInfo(PBzhanyi.nowZyId).exp < exp) return;
    // Both effects of the end panel are loaded ahead, as it plays them one after the other with
    // just a few frames between.
    EffectSprite.preloadRes(TableMng.v_n('zhanyitgwb', type, 'texiaocx'));
    EffectSprite.preloadRes(TableMng.v_n('zhanyitgwb', type, 'texiaoxh'));
    this.zhanyiMap?.delMaskImgShow();
    const showEnd = () => ZhanYiEnd.create(PBzhanyi.nowZyId, exp, type);
    // The panel waits a moment and is then handed to afterStory, so that it does not cut into a
    // story.
    this.after(END_AFTER, () => ZhanYiPlotHelp.afterStory(showEnd));
  }

  private updateHorseHp(): void {
    const { img_hp, pl_hp, lb_hp } = this.ui;
    img_hp.visible = PBzhanyi.isNowWarId(WarId.War_8);
    // Called in every campaign, although the frame around the bar is visible in War_8 alone.
    showWood(pl_hp, lb_hp, WOOD_BAR);
    this.zhanyiMap?.boat.updateChuanHpExp();
  }

  // ---- stories and fades ----

  StoryEventCall(args: readonly unknown[]): void {
    if (this.scene) ZhanYiPlotHelp.StoryEventCall(this, args);
  }

  /** The campaign's way is chosen; the map changes in the dusk. */
  showMaskTween(): void {
    // The map counts as busy with a story from before the darkening until the light is fully back.
    this.zhanyiMap?.setPloting(true);
    this.fade(
      FADE.half,
      () => {
        this.zhanyiMap?.plotHouZhiEventAll();
        this.zhanyiMap?.setPlotSelHorseShow();
      },
      () => this.zhanyiMap?.setPloting(false),
    );
  }

  showEvent1034MaskTween(gateId: number): void {
    // Full darkness hides the change of place. The light starts to return after 300 and needs 500,
    // so the gate, due at 600, goes up while the picture is clearing and can be seen moving.
    this.fade(1, () => {
      this.zhanyiMap?.gates.runEvent1034GotoShow(gateId);
      this.after(GATE_OPENS, () => this.zhanyiMap?.gates.runEvent1034Up(gateId));
    });
  }

  /**
   * Darkens the screen, runs inTheDark at the darkest point and done when the mask is gone again.
   */
  private fade(alpha: number, inTheDark: () => void, done: () => void = () => {}): void {
    const { img_mask } = this.ui;
    img_mask.visible = true;
    img_mask.alpha = 0;
    const lift = () => {
      // Runs before the dark pause begins, which gives the changed map 300 to settle before the
      // light returns.
      inTheDark();
      const end = () => {
        img_mask.visible = false;
        done();
      };
      tweens.to(img_mask, { alpha: 0 }, FADE.time, null, end, FADE.dark);
    };
    tweens.to(img_mask, { alpha }, FADE.time, null, lift, FADE.delay);
  }

  override dispose(): void {
    // Stands before the guard, so that blocked input is freed even when the window is already
    // deleted.
    UIOpen.UnClickLayer?.(false, this);
    if (this.isdelete) return;
    this.uncover();
    ZhanYiHelp.isopen = false;
    this.zhanyiMap?.close();
    // From here on, late messages, timers and fade steps find no map and pass it by.
    this.zhanyiMap = null;
    stories()?.clearAndDispose();
    super.dispose();
  }
}

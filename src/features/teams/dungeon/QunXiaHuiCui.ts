/*
 * Runs the screen of a ride from its loading cover to its end. `create` checks that the ride still
 * lasts, `init` starts decoding the map, and `mapLoaded` builds it; from then on `goOn` leads
 * either to the next opponent or to the result. What the server has told lies in `PBqunxiahuicui`,
 * and the handlers here read it from there. An end that comes during a fight is only noted in
 * `isTold`, and `onEnter` closes the window afterwards. `dispose` clears the shared state and asks
 * the server where the player is now.
 */
import { LoadingBig } from '../../../core/boot/loading/LoadingBig';
import { EventMng } from '../../../core/data/registry/EventMng';
import { use } from '../../../core/data/registry/helpers';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { powerText } from '../../../core/text/powerText';
import { SafeHandler } from '../../../core/time/SafeHandler';
import { ServerTime } from '../../../core/time/ServerTime';
import { ReachTarget } from '../../../framework/ReachTarget';
import { SceneMng } from '../../../framework/SceneMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { BottomShowType, TopShowType } from '../../../framework/UIType';
import { view } from '../../../framework/view';
import { MapDataMng } from '../../../gfx/map/MapDataMng';
import type { MapVo } from '../../../gfx/map/MapVo';
import type { QxhcFuBenPlayer } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { QunXiaHuiCuiUI, QunxiaMemberUI } from './dungeon.ui';
import { PBqunxiahuicui, Where } from './PBqunxiahuicui';
import { enemyOf, nextEvent, RULES, rideEvents, text } from './QunxiaHelp';
import { QunxiaMap } from './QunxiaMap';
import { QunxiaOverView } from './QunxiaOverView';

const HEAD = 92;
const LOADING_ENDS = 900;
/** What the captain has closed: a result of this kind. */
const Closed = { victory: 1, defeat: 2 } as const;
const HERE = '#7fe0a0';
const AWAY = '#b3bfbb';

/**
 * Being away outweighs leading: a captain who is offline is shown as absent, not as captain.
 */
class Member extends QunxiaMemberUI {
  constructor({ name, quality, zhanLi, head, headBox, lv, isLeader, isOnline }: QxhcFuBenPlayer) {
    super();
    const item = HeadItemHelp.Create1(this.sp_head, HEAD);
    item.updateIcon(head);
    item.updateFrame(headBox);
    item.updateLv(lv);
    this.lb_name.text = name;
    this.lb_name.color = GameColor.getColorScene(quality);
    this.lb_power.text = powerText(zhanLi);
    this.lb_state.text = isOnline ? (isLeader ? '带队' : '同行中') : '走神了';
    this.lb_state.color = isOnline ? HERE : AWAY;
  }
}

/** The ride through a chapter. It stays open below its fights, and ends once: by its result, its time or the server. */
export class QunXiaHuiCui extends view(QunXiaHuiCuiUI) {
  override mainTopShow = TopShowType.Hide;
  override mainBottomShow = BottomShowType.Hide;
  override noHalfShowTopOrBot = true;
  override keepForBattle = true;

  private map: QunxiaMap | null = null;
  /**
   * Until the map is decoded the loading cover is up, and `dispose` must take it down if the
   * window closes first.
   */
  private isLoading = true;
  /** The player has seen how it ended, or its time has run out. */
  private isTold = false;

  /** A ride that is over isn't entered again. */
  static override get create(): () => void {
    return () => {
      const { curState, expireTs_fb } = PBqunxiahuicui;
      // The second of expiry itself counts as over: with an end at 100 and a server time of 100 no
      // ride is opened.
      const isOver = curState !== Where.rides || expireTs_fb <= ServerTime.GetServerTimeSec();
      if (isOver || UILayerMng.gInst().checkExist('QunXiaHuiCui')) {
        ReachTarget.showNextOutFb();
        return;
      }
      // The cover goes up before the window opens, since `init` starts the decoding. `mapLoaded`
      // or an early `dispose` takes it down.
      LoadingBig.show();
      LoadingBig.setPro(100);
      new QunXiaHuiCui().open();
    };
  }

  override init(): void {
    super.init();
    const { ui } = this;
    const { fbId_fb, expireTs_fb } = PBqunxiahuicui;
    ui.lb_title.text = TableMng.v_s('fubengk', fbId_fb, 'mingc');
    tellRules(ui.btn_sm, RULES);
    // With no event left this would send 0, but `draw` hides the button in that case.
    UIHelp.AddClick(ui.btn_fight, this, () => PBqunxiahuicui.askBattle(nextEvent() ?? 0), [], true);
    const left = (seconds: number) => GameUtil.format(Lang.v('fish', 'jsdjs'), ServerTime.toClockHMS(seconds));
    this.countDown(ui.lbl_time, expireTs_fb, left, () => this.leave());
    this.listen();
    this.shows(() => this.draw());
    const mapId = TableMng.v_n('fubengk', fbId_fb, 'ditid');
    MapDataMng.gInst().Decode6bian(mapId, SafeHandler.create(this, this.mapLoaded), true);
  }

  private listen(): void {
    // After a new login the server is asked whether the ride still goes on. When the end is
    // already known this is left out, for an answer of "outside" would close the window over the
    // result.
    this.hear(LOGIN, () => {
      if (!this.isTold && !PBqunxiahuicui.over_fb) PBqunxiahuicui.renew();
    });
    // It may have ended while the line was broken.
    this.hear(5431, () => {
      if (PBqunxiahuicui.curState !== Where.rides) this.leave();
    });
    // Only a record that belongs to the fight now on the screen marks it as one of the ride; a
    // report of some other fight changes nothing.
    this.hear(1801, (record) => {
      const shown = use('BattleMng')?.gInst().record.fightData?.initdata;
      if (shown && shown === record.initdata) PBqunxiahuicui.isFighting = true;
    });
    // This can come again while the ride is open, so horse and events are set anew. Below another
    // layer the horse waits, and `onEnter` sends it on later.
    this.hear(5436, () => {
      this.map?.setHorsePos();
      this.map?.showEvents();
      if (this.layerActive) this.goOn();
    });
    // A result that arrives during the ride's own fight isn't shown over it; `goOn` finds it in
    // `over_fb` later.
    this.hear(5443, () => {
      if (this.layerActive && !PBqunxiahuicui.isFighting) this.goOn();
    });
    this.hear(5444, () => this.map?.goSync(PBqunxiahuicui.posX_fb, PBqunxiahuicui.posY_fb));
    this.hear(5446, () => this.leave());
    const events = EventMng.instance;
    events.on(EventMng.CloseBattleResultVictory, this, () => this.resultClosed(Closed.victory));
    events.on(EventMng.CloseBattleResultFail, this, () => this.resultClosed(Closed.defeat));
    events.on(EventMng.BattleEnd, this, () => {
      PBqunxiahuicui.isFighting = false;
    });
  }

  private mapLoaded(record: MapVo): void {
    this.isLoading = false;
    // The window may have gone while the map was decoded. No map is built then, but the cover
    // still has to go.
    if (!this.scene) {
      LoadingBig.hide();
      return;
    }
    const map = new QunxiaMap();
    this.map = map;
    map.open(record.mapId, record.mapWidth, record.mapHeight, 1, this.ui.spt_map);
    map.setMapVo(record);
    LoadingBig.hide(LOADING_ENDS);
    // An earlier `onEnter` found no map and did nothing, so the ride sets off here.
    this.goOn();
  }

  override onEnter(): void {
    super.onEnter();
    // `isTold` is set once the result has been opened or the ride has ended behind a fight, so
    // coming back to this window means leaving it.
    if (this.isTold) this.after(1, () => this.leave());
    else this.goOn();
  }

  /** To the next one who bars the way, or to the end. */
  private goOn(): void {
    if (!this.map) return;
    // A known end goes before any event that is still open.
    if (PBqunxiahuicui.over_fb) {
      this.isTold = true;
      QunxiaOverView.create();
      return;
    }
    // When all are beaten and no result has come yet, the way leads to the first event: with 11
    // and 12 both finished, to 11. A chapter without events leads nowhere.
    const next = nextEvent() ?? rideEvents()[0];
    if (next !== undefined) this.map.goToEvent(next);
  }

  /** The captain's client tells the others, whose fight ends with his. */
  private resultClosed(type: number): void {
    if (PBqunxiahuicui.isFighting && PBqunxiahuicui.isLeader_fb) PBqunxiahuicui.askSyncHandler(type);
  }

  private draw(): void {
    const { ui } = this;
    const { teamates_fb, isLeader_fb, finishEventIds_fb } = PBqunxiahuicui;
    // A copy, so the order in the store stays as it came. The captain moves to the front and the
    // others keep their order.
    const party = [...teamates_fb].sort((a, b) => Number(b.isLeader) - Number(a.isLeader));
    for (const place of [0, 1, 2]) {
      const holder = ui.named(`sp_member_${place}`)!;
      holder.destroyChildren();
      if (party[place]) holder.addChild(new Member(party[place]));
    }
    const events = rideEvents();
    // With 2 of 5 events finished the line reads ◆◆◇◇◇.
    const done = events.filter((id) => finishEventIds_fb.includes(id)).length;
    ui.lb_done.text = text('broken', '◆'.repeat(done) + '◇'.repeat(events.length - done));
    const next = nextEvent();
    ui.lb_next.text = next ? text('next', TableMng.v_s('battleout', enemyOf(next), 'name')) : text('sucTip_2');
    ui.lb_hint.text = isLeader_fb ? '点他，或点挑战，三人一起上' : '走到跟前，由队长开战';
    ui.btn_fight.visible = isLeader_fb && next !== undefined;
  }

  private leave(): void {
    // The clock, a status and an exit message can each lead here, so a second call must do
    // nothing.
    if (this.isdelete) return;
    // Who watches a fight sees its end first; `onEnter` leads on then.
    if (SceneMng.gInst().isInBattle()) {
      this.isTold = true;
      return;
    }
    UILayerMng.gInst().removeByName('QunxiaOverView');
    this.close();
  }

  override dispose(): void {
    // A second pass would clear the state of whatever has begun since and ask for the status
    // again.
    if (this.isdelete) return;
    if (this.isLoading) LoadingBig.hide();
    this.map?.close();
    this.map = null;
    PBqunxiahuicui.over_fb = null;
    PBqunxiahuicui.isFighting = false;
    PBqunxiahuicui.curState = 0;
    super.dispose();
    // Asked last, when the old state is cleared. The answer opens the room or the list of
    // chapters, or asks for the ride again.
    PBqunxiahuicui.askStatus();
  }
}

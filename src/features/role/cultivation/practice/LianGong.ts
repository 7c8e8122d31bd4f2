/*
 * Shows the practice rooms and sends what the player does in them to the server. Requests go out
 * through PBliangong, and the numbered answers come back to the listeners set up in `createNode`,
 * which redraw the page from PBliangong's state. `_selRoomId` decides what the upper half shows
 * and which room the buttons act on. Clicks do nothing until the first list of rooms has set
 * `isNet`. Between answers `updateTime` keeps the countdown running and asks again when the data
 * is old.
 */
import { use } from '../../../../core/data/registry/helpers';
import { ask, say } from '../../../../core/data/registry/prompts';
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { HtmlText } from '../../../../core/text/HtmlText';
import { ServerTime } from '../../../../core/time/ServerTime';
import { SysId } from '../../../../defs/SysId';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { UIHelp } from '../../../../framework/UIHelp';
import { EffectMng } from '../../../../gfx/effect/EffectMng';
import { SkeletonMng } from '../../../../gfx/skeleton/SkeletonMng';
import type { NeiGongRoom } from '../../../../proto';
import { CommonHelp } from '../../../../state/CommonHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { ConsumeHelp } from '../../../../ui/widgets/ConsumeHelp';
import { GoodsInfoHelp } from '../../../../ui/widgets/GoodsInfoHelp';
import { tellRules } from '../../../../ui/widgets/tellRules';
import { XiuLianChildPage } from '../XiuLianChildPage';
import { LianGongItemUI, LianGongUI } from './LianGong.ui';
import { LianGongAttr } from './LianGongAttr';
import { LianGongDanYao } from './LianGongDanYao';
import { LianGongDanYaoXiaKe } from './LianGongDanYaoXiaKe';
import {
  allRooms,
  canBreakThrough,
  getRoomAllLockStatus,
  getRoomLockRes,
  getXiaKeKongStatus,
  heroOf,
  nextYear,
  practiceText,
  roomBonus,
  roomLevel,
  roomName,
} from './LianGongHelp';
import { LianGongRoom } from './LianGongRoom';
import { LianGongUp } from './LianGongUp';
import { LianGongUpDanYao } from './LianGongUpDanYao';
import { LianGongUpTip } from './LianGongUpTip';
import { LianGongXiaKe } from './LianGongXiaKe';
import { PBliangong, UpType } from './PBliangong';

const RULES = 70;
const SECOND = 1000;
/**
 * Widest fill of `pn_bar` in pixels, 4 less than the 625 of the whole bar in the layout.
 */
const BAR = 621;
const GREEN = '#0b8940';
const EFFECT = { tries: 4001070, succeeds: 4001071, fails: 4001072 };
const FIGURE_SCALE = 0.4;
/** After so many seconds the rooms are asked for again. */
const STALE = 61;
/**
 * Answers that redraw the page at once. 2604 stays out of the list, because `showAttempt` redraws
 * only when its effect has ended.
 */
const REFRESHES = [2601, 2602, 2603, 2605, 2606, 1204] as const;

interface RoomRow {
  readonly id: number;
  readonly isSelected: boolean;
  readonly select: () => void;
}

class LianGongItem extends LianGongItemUI {
  /**
   * A row has three states: locked (no room data), free (a room without a hero) and taken. Each
   * mark is switched both on and off here, so a row that changes state keeps nothing of the old
   * one.
   */
  refreshData({ id, isSelected, select }: RoomRow): void {
    const room = PBliangong.getRoomInfo(id);
    const hero = heroOf(room);
    const isFree = room !== undefined && !hero;
    this.img_sel.visible = isSelected;
    this.lb_name.text = roomName(id);
    this.lb_room_lv.text = practiceText('lb_room_lv', roomLevel(id));
    this.img_lock.visible = !room;
    this.img_add.visible = isFree;
    this.img_red_add.visible = isFree && getXiaKeKongStatus();
    this.img_bg.visible = this.img_head.visible = hero !== undefined;
    if (hero) {
      this.img_bg.skin = `res/common/element/${XiakeHelp.pinzHeadBgImgDict[hero.quality]}`;
      this.img_head.skin = XiakeHelp.getHeadSkin(hero);
    }
    if (room) this.lb_msg.html = practiceText(hero ? 'lb_nl' : 'lb_kx', HtmlText.font(room.neigongLv, GREEN));
    // An opened room passes 0, which hides the price icon and returns before `lb_msg` is touched;
    // otherwise the price would overwrite the text set just above.
    this.showPrice(room === undefined ? id : 0);
    UIHelp.AddClick(this.btn_sel, this, select);
  }

  private showPrice(lockedRoom: number): void {
    const cost = lockedRoom > 0 ? getRoomLockRes(lockedRoom) : undefined;
    this.img_res.visible = cost !== undefined;
    if (!cost) return;
    const held = CommonHelp.getItemOrPropNum(cost.type, cost.id);
    this.img_res.skin = GoodsInfoHelp.getNIQInfo(cost.id, cost.type).iconskin;
    this.lb_msg.html = ConsumeHelp.getResLbShow(held, cost.num, true, 0, GREEN);
  }
}

/** The practice rooms, a page of the cultivation window: heroes sit in them and gather inner power. */
export class LianGong extends XiuLianChildPage<LianGongUI> {
  private _selRoomId = 1;
  /** The hero whose figure stands on the page. */
  private _xkId = '';
  /** Whose pills the player wants to see; he may turn to another room before they come. */
  private askedRoom = 0;
  /** A breakthrough is being shown; its button waits for the end. */
  private isTrying = false;
  /** When the rooms were told last, in seconds. */
  private _upTime = 0;

  override updateTime(): void {
    if (!this.checkStatus()) return;
    this.showRest();
    if (now() - this._upTime > STALE) {
      // The time is stamped before the answer comes, or each further call would send another
      // request meanwhile. With the last answer at 1000, second 1061 is still fresh and 1062 asks
      // again.
      this._upTime = now();
      PBliangong.reqData();
    }
  }

  protected override createNode(): LianGongUI {
    this.hear([2601, 2602], () => {
      this._upTime = now();
      this.isNet = true;
    });
    this.hear(2603, ({ room }) => {
      say(practiceText('tip_8'));
      // A newly opened room becomes the selected one. `redraw`, which also listens to 2603, reads
      // this field, so this listener is registered ahead of it.
      this._selRoomId = room?.id ?? this._selRoomId;
    });
    this.hear(REFRESHES, () => this.redraw());
    this.hear(2604, ({ succ, room }) => this.showAttempt(succ, room?.id ?? this._selRoomId));
    this.hear(2607, () => this.showPills(LianGongDanYao));
    this.hear(2608, () => this.showPills(LianGongDanYaoXiaKe));
    const scene = new LianGongUI();
    const click = (node: typeof scene.btn_up, act: () => void) =>
      UIHelp.AddClick(node, this, () => this.isNet && act(), [], true);
    click(scene.btn_up, () => this.breakThrough());
    click(scene.btn_xiake, () => LianGongXiaKe.create(this._selRoomId));
    click(scene.btn_add, () => this.placeHero());
    click(scene.btn_danyao, () => this.askPills(PBliangong.reqDanYao));
    click(scene.btn_fuyong, () => this.askPills(PBliangong.reqDanYaoXiaKe));
    click(scene.btn_attr, () => LianGongAttr.create(this._selRoomId));
    click(scene.btn_lv, () => LianGongRoom.create());
    tellRules(scene.btn_sm, RULES);
    // Hidden until the first `redraw` or `showRest` knows the state of the room; otherwise they
    // would show before any data has come.
    for (const part of [scene.btn_add, scene.sp_xk, scene.btn_up, scene.btn_lv]) part.visible = false;
    return scene;
  }

  protected override updateInfo(): void {
    PBliangong.reqData();
  }

  private get room(): NeiGongRoom | undefined {
    return PBliangong.getRoomInfo(this._selRoomId);
  }

  private redraw(): void {
    const { scene, room, _selRoomId } = this;
    if (!this.checkStatus() || !scene) return;
    const rows = allRooms().map((id) => ({ id, isSelected: id === _selRoomId, select: () => this.select(id) }));
    UIHelp.fillList(scene.pl_item, LianGongItem, rows);
    const isFree = room !== undefined && !room.xiakeId;
    scene.img_name.text = roomName(_selRoomId);
    scene.lb_title.html = practiceText('lb_0') + HtmlText.font(roomBonus(_selRoomId), GREEN);
    scene.btn_add.visible = isFree;
    scene.img_red_add.visible = isFree && getXiaKeKongStatus();
    scene.btn_lv.visible = getRoomAllLockStatus();
    scene.sp_xk.visible = scene.sp_xiake.visible = Boolean(room?.xiakeId);
    if (room?.xiakeId) this.showHero(scene, room);
    this.showRest();
  }

  private showHero(scene: LianGongUI, room: NeiGongRoom): void {
    const { need, isTop } = nextYear(room);
    scene.fc_lv.value = String(room.neigongLv);
    scene.lb_bar.text = isTop
      ? practiceText('lb_exp_max')
      : `${GameUtil.numberShow(room.neili)}/${GameUtil.numberShow(need)}`;
    // With 300 of 400 gathered the fill is floor(0.75 * 621) = 465. It is held between 1 and 621,
    // so power beyond the need doesn't run out of the frame.
    scene.pn_bar.width = Math.max(1, Math.min(BAR, Math.floor((room.neili / need) * BAR)));
    scene.btn_danyao.visible = SysOpenMng.gInst().checkOpenSys(SysId.XIULIAN_DANYAO, false);
    // `redraw` runs after many answers, so the figure is built again only for another hero. An
    // empty room merely hides it, and coming back to the same hero finds it still there.
    if (room.xiakeId === this._xkId) return;
    this._xkId = room.xiakeId;
    scene.sp_xiake.destroyChildren();
    const model = XiakeHelp.getXiakePifuMox(room.xiakeId);
    const y = TableMng.v_n('modelheight', model, 'xk_offsety');
    if (model > 0) SkeletonMng.addXiaKeZS(model, scene.sp_xiake, 0, y, FIGURE_SCALE);
  }

  /** How long the hero must rest before he can try again. */
  private get rest(): number {
    const { room } = this;
    // `cd` is the second at which the rest ends: 1000 at second 940 leaves 60. A time already past
    // gives 0, as does a room that isn't ready for a breakthrough.
    return room && canBreakThrough(room) ? Math.max(0, room.cd - now()) : 0;
  }

  private showRest(): void {
    const { scene, room, rest } = this;
    if (!scene) return;
    scene.btn_up.visible = !this.isTrying && room !== undefined && canBreakThrough(room);
    scene.btn_up.label = rest > 0 ? '歇着' : '突破';
    scene.btn_up.gray = rest > 0;
    scene.lb_up_cd.text = rest > 0 ? practiceText('lb_m', ServerTime.toClockDH(rest)) : '';
  }

  private showAttempt(succeeds: boolean, roomId: number): void {
    const { scene } = this;
    if (!scene) return;
    // With `UpType.rest` no attempt is played; a redraw is enough to bring the button and its
    // countdown up to date.
    if (PBliangong.upType === UpType.rest) {
      this.redraw();
      return;
    }
    // Set before `showRest`, which reads it to hide the button, so no second attempt can be
    // started from the page while the effect runs.
    this.isTrying = true;
    this.showRest();
    scene.sp_up_eff.destroyChildren();
    EffectMng.addEffect(EFFECT.tries, scene.sp_up_eff);
    EffectMng.addEffect(succeeds ? EFFECT.succeeds : EFFECT.fails, scene.sp_up_eff, {
      complete: () => {
        // Cleared first, for two reasons: `redraw` reaches `showRest`, which would keep the button
        // hidden, and a page whose scene is gone must not stay locked.
        this.isTrying = false;
        if (!this.scene) return;
        this.redraw();
        if (!succeeds) LianGongUpTip.create(roomId);
      },
    });
  }

  // ---- touches ----

  private select(id: number): void {
    // An opened room is just selected. For a locked one the price decides: too little in the bag
    // leads to `GetLocal` for that item, enough leads to a question, and only a yes sends the
    // request. A locked room without a price doesn't react.
    const cost = getRoomLockRes(id);
    if (PBliangong.getRoomInfo(id)) {
      this._selRoomId = id;
      this.redraw();
    } else if (cost && !CommonHelp.checkPropEnough(cost)) use('ToolsHelp')?.GetLocal(cost.type, cost.id);
    else if (cost) ask(this, practiceText('tip_10', ConsumeHelp.getConsumeStr(cost)), () => PBliangong.reqRoomLock(id));
  }

  private placeHero(): void {
    if (getXiaKeKongStatus()) LianGongXiaKe.create(this._selRoomId);
    else say(practiceText('tip_0'));
  }

  /**
   * Notes the room before asking, since the answer carries none to `showPills`. `_xkId` is the
   * hero of the selected room here, because the pill buttons sit in `sp_xk`, which is visible only
   * with a hero. The request is called without a `this`, so it must not need one.
   */
  private askPills(ask: (hero: string) => void): void {
    this.askedRoom = this._selRoomId;
    ask(this._xkId);
  }

  private showPills(view: { create(room: number): void }): void {
    // 0 means that the page awaits nothing. Thus pill data that LianGongDanYao asks for itself on
    // a renewal doesn't open a second window.
    if (this.askedRoom > 0) view.create(this.askedRoom);
    this.askedRoom = 0;
  }

  private breakThrough(): void {
    // A rested hero goes on to the attempt; a resting one is offered pills that shorten the wait,
    // and the chosen pill is sent for the selected room.
    if (this.rest === 0) LianGongUp.create(this._selRoomId);
    else LianGongUpDanYao.create(this._selRoomId, UpType.rest, (pill) => PBliangong.reqRoomUpCD(this._selRoomId, pill));
  }
}

/**
 * Server time in whole seconds, rounded down, the unit of `cd` and `_upTime`: 61999 becomes 61.
 * Methods of the class above may use this constant, as they run only after the module has loaded.
 */
const now = (): number => Math.floor(ServerTime.GetServerTime() / SECOND);

/*
 * Shows the defenders of one seat and offers the challenge, the records or the time left to wait.
 * The store keeps just the latest detail, so everything here goes through detail(), which ignores
 * one that belongs to another seat. An answer 3782 redraws the pop-up; news of a fight, 3781, asks
 * for the detail again and so leads to a redraw, too. A single timer, cdTimer, serves both for the
 * countdown and for the question that follows its end.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { GameUtil } from '../../../../core/text/GameUtil';
import { ServerTime } from '../../../../core/time/ServerTime';
import { GoodsPrefab } from '../../../../defs/GameEnum';
import { UIHelp } from '../../../../framework/UIHelp';
import { UILayer } from '../../../../framework/UILayer';
import { ChallengeState, type GC_3782 } from '../../../../proto';
import { GoodsItemMng } from '../../../../ui/widgets/GoodsItemMng';
import { ArenaEliteChallengePopUI } from './ArenaEliteChallengePop.ui';
import { ArenaEliteHelp, text } from './ArenaEliteHelp';
import { ArenaEliteRecordPop } from './ArenaEliteRecordPop';
import { PBarenaelite } from './PBarenaelite';

const SECOND = 1000;
/**
 * Four cells take 4 * 132 + 3 * 15 = 573, which fits the panel's width of 616; from five on it has
 * to be scrolled. The num of a defender's item is his level, not an amount.
 */
const CELLS = { w: 132, h: 132, spaceX: 15, isShowNum: false };

/** Who defends a seat, and whether the player may challenge now. */
export class ArenaEliteChallengePop extends UILayer<ArenaEliteChallengePopUI> {
  private static opened: ArenaEliteChallengePop | null = null;
  private cdTimer = 0;

  private constructor(private seatId: number) {
    super(ArenaEliteChallengePopUI);
  }

  /** The pop-up of another seat takes the place of an open one. */
  static create(seatId: number): void {
    if (!seatId) return;
    const { opened } = ArenaEliteChallengePop;
    if (!opened) {
      new ArenaEliteChallengePop(seatId).open();
      return;
    }
    // The listeners read seatId when they run, so they follow the new seat without being
    // registered again.
    opened.seatId = seatId;
    opened.show();
  }

  override init(): void {
    super.init();
    ArenaEliteChallengePop.opened = this;
    UIHelp.AddClick(this.ui.btn_challenge, this, this.challenge, [], true);
    UIHelp.AddClick(this.ui.btn_record, this, this.openRecord, [], true);
    // Somebody has fought for a seat, perhaps for this one.
    this.hear(3781, () => PBarenaelite.reqEliteDetails(this.seatId));
    this.hear(3782, () => this.show());
    this.show();
  }

  override dispose(): void {
    // Clears the entry only if it is still this pop-up, so that closing an older one can't make a
    // newer one forgotten.
    if (ArenaEliteChallengePop.opened === this) ArenaEliteChallengePop.opened = null;
    super.dispose();
  }

  /**
   * Null until the answer for this very seat has come; the callers then do nothing or take it that
   * there is no wait.
   */
  private detail(): GC_3782 | null {
    const detail = PBarenaelite.getEliteDetail();
    return detail?.seatId === this.seatId ? detail : null;
  }

  private show(): void {
    const detail = this.detail();
    // What was drawn before stays until the right detail is there.
    if (!detail) return;
    const { seatId, lostCnt, seatState } = detail;
    const { lb_num, lb_lock, lb_cd, lb_self, lb_power, btn_challenge, spr_units } = this.ui;
    lb_num.text = text('suc_count', lostCnt);
    lb_lock.text = text('lock_tip', TableMng.v_n('supreme_seat', seatId, 'ranking'));
    lb_lock.visible = seatState === ChallengeState.LOW_RANK;
    lb_cd.visible = seatState === ChallengeState.CD;
    lb_self.visible = seatState === ChallengeState.SELF;
    btn_challenge.visible = seatState === ChallengeState.NORMAL;
    const { power, units } = ArenaEliteHelp.defenceOf(detail);
    lb_power.text = GameUtil.numberShowM(power, true);
    // show runs again with each answer, and without this the cells would pile up.
    spr_units.destroyChildren();
    const cells = GoodsItemMng.CreateGoodsNum(spr_units, GoodsPrefab.noname, units.length, CELLS);
    GoodsItemMng.UpdateGoodsItems(cells, units);
    // The old timer has to go before updateCd runs, for updateCd may set a new one itself. When it
    // returns false, cdTimer may already hold that later question and must not be overwritten
    // here.
    this.deleteBaseTimer(this.cdTimer);
    if (this.updateCd()) this.cdTimer = this.every(SECOND, () => this.updateCd());
  }

  /** False when the player needn't wait, or no longer. */
  private updateCd(): boolean {
    const detail = this.detail();
    const until = Number(detail?.time ?? 0);
    const { lb_cd, btn_challenge } = this.ui;
    if (until > 0 && ServerTime.changeTime(until) > ServerTime.GetServerTime()) {
      const left = ServerTime.distServerTimeStr(until);
      lb_cd.text = text('challenge_cd', left);
      btn_challenge.label = text('btn_challenge_cd', left);
      return true;
    }
    // Ends the ticking when this was called by the timer; the countdown wouldn't stop by itself.
    this.deleteBaseTimer(this.cdTimer);
    btn_challenge.label = text('btn_challenge');
    // The server's clock may be a little behind; it isn't asked faster than once a second.
    if (detail?.seatState === ChallengeState.CD) {
      // The answer redraws the pop-up through show. If the state is still CD then, the question is
      // put again a second later, until the server agrees that the wait is over.
      this.cdTimer = this.after(SECOND, () => PBarenaelite.reqEliteDetails(detail.seatId));
    }
    return false;
  }

  private challenge(): void {
    const detail = this.detail();
    if (detail) PBarenaelite.challenge(detail.seatId, detail.playerId, detail.lostCnt);
  }

  private openRecord(): void {
    if (this.detail()) ArenaEliteRecordPop.create(this.seatId);
  }
}

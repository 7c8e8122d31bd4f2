/*
 * Runs the ceremony window from the room data in PBjieyi. showRoom hands members and guests to
 * fixed actors, while a tick each second keeps the toast cooldown and the remaining time current.
 * The first draw with room data decides whether the player hears the opening dialogue, and toast
 * and banquet wait until plotEnd is set. Both take the same path: check, dialogue, the action of
 * the player's own figure, then the request. When the time is up, the window closes itself.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIOpen } from '../../../core/data/registry/openers';
import { ask, say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { LOGIN } from '../../../core/net/commands';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { CommonHelp } from '../../../state/CommonHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { Confirm } from '../../../ui/prompts/Confirm';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { JieYiProgressUI, PITCH } from './ceremony.ui';
import { CeremonyTalk, ceremonyLines } from './ceremonyLines';
import { ActorKind, JieYiProgressActor } from './JieYiProgressActor';
import { PBjieyi } from './PBjieyi';

const SECOND = 1000;
/** The opening dialogue needs this many seconds. */
const TIME_TO_TALK = 5;
const BANQUET_COST = 12;

const text = textsOf('jieyi');
const secondsLeft = () => PBjieyi.endTime - ServerTime.GetServerTimeSec();
/**
 * An endTime of 0 counts as over for toast and banquet, while tick only leaves the label empty and
 * doesn't close the window.
 */
const isOver = () => PBjieyi.endTime === 0 || secondsLeft() <= 0;

/** The ceremony: the brothers stand in the middle, the guests beside them, and everybody may drink to them. */
export class JieYiProgress extends UILayer<JieYiProgressUI> {
  private listUnitJYWJ: readonly JieYiProgressActor[] = [];
  private listUnitBK: readonly JieYiProgressActor[] = [];
  /** The player may act: the opening dialogue is over, or isn't for him. */
  private plotEnd = false;
  /**
   * Set by the first draw that has room data, so that later room messages can't start the dialogue
   * again.
   */
  private ischeckplot = false;
  /**
   * The tick goes on during the last second; this keeps it from planning a second close.
   */
  private autoclose = false;

  static create(): void {
    // A second window would run its own tick and dialogue, so one that exists is left as it is.
    if (!UILayerMng.gInst().checkExist(JieYiProgressUI.path)) new JieYiProgress(JieYiProgressUI).open();
  }

  override init(): void {
    super.init();
    this.hear(LOGIN, () => PBjieyi.lookAround());
    const { ui } = this;
    CommonBtnHelp.close(ui);
    // The order matters: it gives each actor its index, and showRoom fills the actors by that
    // index.
    const { jywj_wz0, jywj_wz1, jywj_wz2, jywj_wz3 } = ui;
    const { bk_0, bk_1, bk_2, bk_3, bk_4, bk_5, bk_6, bk_7, bk_8, bk_9 } = ui;
    this.listUnitJYWJ = [jywj_wz0, jywj_wz1, jywj_wz2, jywj_wz3].map(
      (place, index) => new JieYiProgressActor(ActorKind.sworn, index, place),
    );
    this.listUnitBK = [bk_0, bk_1, bk_2, bk_3, bk_4, bk_5, bk_6, bk_7, bk_8, bk_9].map(
      (place, index) => new JieYiProgressActor(ActorKind.guest, index, place),
    );
    UIHelp.AddClick(ui.btn_jj, this, this.toast, [], true);
    UIHelp.AddClick(ui.btn_dybk, this, this.askBanquet, [], true);
    this.every(SECOND, () => this.tick());
    // Run once by hand, so that labels and cooldown are right before the first second has passed.
    this.tick();
    this.shows(() => this.showRoom());
  }

  override dispose(): void {
    // The actors go before the window in which they stand.
    for (const actor of this.actors()) actor.dispose();
    super.dispose();
  }

  private actors(): JieYiProgressActor[] {
    return [...this.listUnitJYWJ, ...this.listUnitBK];
  }

  private ownActor(): JieYiProgressActor | undefined {
    // Searched anew each time, since an update can put somebody else in a place. It finds nobody
    // if the player has no place.
    return this.actors().find(({ rid }) => PBrole.isSelf(rid));
  }

  // ---- what is seen ----

  private showRoom(): void {
    const room = PBjieyi.msg_GC_5400;
    const { ui } = this;
    if (room) {
      ui.lb_dybk_count.text = text('shengyu', room.dybkCnt);
      ui.lb_jj_count.text = text('shengyu', room.jingJiuCnt);
    }
    // Compared with 0 itself: without a room the value is undefined, and the picture stays hidden.
    ui.img_dybkzz.visible = room?.dybkCnt === 0;
    // Their number also moves the row. With 2 members for 4 places it shifts by (4 - 2) * PITCH /
    // 2, which is one PITCH.
    const members = PBjieyi.getPlayerData();
    const guests = PBjieyi.getGuanZData();
    // Two or three stand in the middle as well.
    ui.sp_brothers.x = ((this.listUnitJYWJ.length - members.length) * PITCH) / 2;
    // Actors beyond the end of the list are updated too, with undefined, so a place empties when
    // somebody goes.
    for (const [index, actor] of this.listUnitJYWJ.entries()) actor.update(members[index]);
    for (const [index, actor] of this.listUnitBK.entries()) actor.update(guests[index]);
    if (room && !this.ischeckplot) this.checkPlot();
  }

  private tick(): void {
    const { ui } = this;
    const room = PBjieyi.msg_GC_5400;
    // A wait of -1 means no cooldown, also when no toast is left. With jingJiuCd 1030 and server
    // time 1000 it is 30; at 0 the button is still blocked, and below 0 it is free.
    const wait = room && room.jingJiuCnt > 0 ? room.jingJiuCd - ServerTime.GetServerTimeSec() : -1;
    ui.lb_jj_cd.text = wait >= 0 ? text('duoshaom', wait) : '';
    ui.img_jjzz.visible = wait >= 0;
    ui.btn_jj.mouseEnabled = wait < 0;
    if (PBjieyi.endTime === 0) ui.lb_time.text = '';
    else if (!isOver()) ui.lb_time.text = text('timeend', ServerTime.distServerTimeStr(PBjieyi.endTime));
    else this.end();
  }

  private end(): void {
    this.ui.lb_time.text = text('yishiyijs');
    if (this.autoclose) return;
    this.autoclose = true;
    // Leaves the player a second to read that the ceremony is over.
    this.after(SECOND, () => this.close());
  }

  // ---- the opening ----

  /** Only a brother who hasn't heard it yet takes part in the opening dialogue. */
  private checkPlot(): void {
    this.ischeckplot = true;
    const place = this.listUnitJYWJ.findIndex(({ rid }) => PBrole.isSelf(rid));
    // Guests, a brother who has already heard it and one who comes with less than 5 seconds left
    // may act at once.
    if (place < 0 || PBjieyi.ybplot || secondsLeft() < TIME_TO_TALK) {
      this.plotEnd = true;
      return;
    }
    // Runs after the last part of the dialogue: it reports the end to the server and frees the
    // buttons.
    const ended = () => {
      PBjieyi.sendplEnd();
      this.plotEnd = true;
    };
    this.after(SECOND, () => {
      // The brother in place 0 goes on to the vow, and the dialogue ends after that. For places 1
      // to 3 it ends with the opening.
      this.talk(CeremonyTalk.opening, place === 0 ? () => this.talk(CeremonyTalk.vow, ended) : ended);
    });
  }

  private talk(talk: CeremonyTalk, ended: () => void): void {
    const members = PBjieyi.getPlayerData();
    // Guests toast and feast through this method as well, so the lines have to know whether the
    // player is one of the brothers.
    const isSworn = members.some(({ rid }) => PBrole.isSelf(rid));
    UIOpen.TalkShow?.(ceremonyLines(talk, members, isSworn), ended);
  }

  // ---- toast and banquet ----

  /** Whether the player may act now and has something left; otherwise he is told why not. */
  private mayAct(left: number): boolean {
    // The messages are chosen apart from the result. While the opening dialogue still runs, the
    // answer is no without a word.
    if (isOver()) say(text('yishiyijs'));
    else if (this.plotEnd && left <= 0) TipHelp.numzero();
    return !isOver() && this.plotEnd && left > 0;
  }

  private toast(): void {
    // A room that hasn't come yet counts as nothing left.
    if (!this.mayAct(PBjieyi.msg_GC_5400?.jingJiuCnt ?? 0)) return;
    this.talk(CeremonyTalk.toast, () => {
      this.ownActor()?.playAction();
      PBjieyi.jingjiu();
    });
  }

  private askBanquet(): void {
    if (!this.mayAct(PBjieyi.msg_GC_5400?.dybkCnt ?? 0)) return;
    // The cost is read once per tap, so the question names the same amount that is checked
    // afterwards.
    const cost = ItemCreateHelp.createItemByString(TableMng.v_s('jiebaiconst', BANQUET_COST, 'args'));
    ask(this, text('hfybdybk', Confirm.getNumColorStr(cost.num)), () => {
      // Checked after he agrees, as his money may have changed while the question was open.
      if (CommonHelp.checkPropEnough(cost)) this.giveBanquet();
      else TipHelp.money();
    });
  }

  private giveBanquet(): void {
    this.talk(CeremonyTalk.banquet, () => {
      this.ownActor()?.playAction();
      PBjieyi.dayanbingke();
    });
  }
}

/*
 * Runs the hall of the quiz from entering it to the offer of the auction at the end. Server
 * messages change PBdati, and the listeners set up in init redraw from it the figures, the phase,
 * the answer and the ranking. Choosing a side sends a request and marks the side at once, without
 * waiting for an answer. The fields side and isLocked are shared by the buttons, the hall's
 * callbacks and the clock, which ticks each second and locks the side shortly before time is up.
 */
import { PBrole } from '../../../core/data/PBrole';
import { ask } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { UILayerMng } from '../../../framework/UILayerMng';
import { EffectMng } from '../../../gfx/effect/EffectMng';
import { type AnswerRank, create, type GC_5106, type GC_5108 } from '../../../proto';
import { PBdati, QuizSide, QuizState } from '../../../state/quiz/PBdati';
import { BarrageItem } from '../../../ui/prompts/BarrageItem';
import { BarragePanel } from '../../../ui/prompts/BarragePanel';
import { CommentBar } from '../../../ui/widgets/CommentBar';
import { slidesAway } from '../../../ui/widgets/slidesAway';
import { tellRules } from '../../../ui/widgets/tellRules';
import { DaTiUI } from './DaTi.ui';
import { DaTiMaxTip } from './DaTiMaxTip';
import { DaTiRankAu } from './DaTiRankAu';
import { DaTiTip } from './DaTiTip';
import { Hall } from './Hall';

const RULES = 22;
/** Row of table `palaceconst`: the progress that qualifies for the final. */
const QUALIFIES = 13;
const CELEBRATION = 4001126;
/** Seconds in which the server tells of the next phase. */
const SOON = 5;
/** So many seconds before the end nobody changes the side any more. */
const TOO_LATE = 2;
const RANKS = { shown: 3, hiddenX: -388 };
const BARRAGE_ROWS = 8;
const ENDS_AFTER = 1000;

const text = (key: string, ...values: (string | number)[]): string => GameUtil.format(Lang.v('dati', key), ...values);

/** The hall of the quiz: a question, two sides, and a player stands where he believes the answer to be. */
export class DaTi extends UILayer<DaTiUI> {
  static readonly datiUIName = 'uilayer/dati/DaTi.scene';
  /**
   * The side marked at present; a new question keeps it unless the player list gives another.
   */
  private side = QuizSide.left;
  private isLocked = false;
  /**
   * The correct side, worked out in showPhase while the question is open and used by showAnswer
   * when it is revealed.
   */
  private rightSide = QuizSide.left;
  private showsGuilds = true;
  private danMuOpen = true;
  private hall!: Hall;

  static create(): void {
    const views = UILayerMng.gInst();
    // Nobody goes from the palace exam into the hall.
    if (!views.checkExist('DaTi') && !views.checkExist('DaTiMax')) new DaTi(DaTiUI).open();
  }

  /** The questions don't wait. */
  override get holdsNews(): boolean {
    return true;
  }

  override init(): void {
    super.init();
    this.hear(1001, () => PBdati.reqDati());
    // After a break the server tells anew who is there.
    this.hear(5101, () => this.hall.keep(PBdati.roleList));
    this.hear([5101, 5103, 5104], () => this.hall.update(PBdati.roleList));
    this.hear(5104, () => this.showAnswer());
    this.hear(5106, (message) => this.leave(message));
    this.hear(5108, (message) => {
      if (this.danMuOpen) this.playComment(message);
    });
    const { ui } = this;
    // The listeners above read this.hall only when a message arrives, so it is enough that it
    // exists before init ends. The first callback marks a side and locks it; the second keeps the
    // side and unlocks it.
    this.hall = new Hall(
      ui.box_au,
      (side) => this.showSide(side, true),
      () => this.showSide(this.side, false),
    );
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_left, this, this.choose, [QuizSide.left]);
    UIHelp.AddClick(ui.btn_right, this, this.choose, [QuizSide.right]);
    UIHelp.AddClick(ui.btn_rank, this, () => PBdati.reqRank(), [], true);
    slidesAway(ui.sp_rank, { hide: ui.btn_rankchhide, show: ui.btn_rankchshow, hiddenX: RANKS.hiddenX });
    UIHelp.AddClick(ui.btn_army, this, this.showRanks, [true]);
    UIHelp.AddClick(ui.btn_role, this, this.showRanks, [false]);
    const send = (line: string) => PBdati.reqDanMu(line);
    new CommentBar(ui.txt_input, ui.btn_send, { send, refuses: whyNoComment, empty: text('tip_kong') });
    UIHelp.AddClick(ui.btn_dm, this, this.switchComments, [], true);
    BarragePanel.gInst().addToParent(ui.rootdm, { rowNum: BARRAGE_ROWS });
    this.every(1000, () => this.showClock());
    // Draws the players already known; the listeners only act on later messages.
    this.hall.update(PBdati.roleList);
    this.shows(() => this.showPhase());
    // Passing showsGuilds keeps the table that was chosen last when the ranking is drawn again.
    this.shows(() => this.showRanks(this.showsGuilds));
  }

  protected override missed(): void {
    PBdati.reqClose();
  }

  /** Closing it any way means leaving the quiz. */
  override dispose(): void {
    // Init put the shared BarragePanel into rootdm, so it is taken out again before the view goes.
    PBdati.reqClose();
    BarragePanel.gInst().removeSelf();
    super.dispose();
  }

  // ---- the phases ----

  private showPhase(): void {
    const { ui } = this;
    const { state, titleId, sort, maxLife, maxExp } = PBdati;
    const isAnswering = state === QuizState.answering;
    const isActive = state !== QuizState.waiting && state !== QuizState.over;
    // The tip takes the title's place whenever no question is open. It uses cd_4 at the end and
    // otherwise the text of the state, where 0 is raised to 1 and reads state_1.
    ui.lb_tip.visible = !isAnswering;
    ui.sp_title.visible = isAnswering;
    ui.box_left.visible = ui.box_right.visible = isAnswering || state === QuizState.revealed;
    if (isAnswering) {
      // A choice that a break of the connection has swallowed doesn't count.
      const own = PBdati.roleList.find(({ rid }) => PBrole.isSelf(rid));
      // The false also unlocks the side, which is what opens a new question for choosing after the
      // clock has locked the last one.
      this.showSide(own?.pos ?? this.side, false);
      ui.lb_title.text = TableMng.v_s('jtanswer', titleId, 'neirong');
      ui.lb_title_code.text = text('title_code', sort);
      this.rightSide = TableMng.v_n('jtanswer', titleId, 'panduan') === 1 ? QuizSide.left : QuizSide.right;
    } else ui.lb_tip.text = text(state === QuizState.over ? 'cd_4' : `state_${Math.max(1, state)}`);
    ui.img_max.visible = isActive;
    if (isActive) {
      ui.lb_max_num.html = text('max_num', maxLife);
      ui.lb_max_exp.html = text('max_exp', maxExp, TableMng.v_s('palaceconst', QUALIFIES, 'args'));
    }
    // This has to follow showSide, which unlocks: a question shown with less than two seconds left
    // is locked again at once.
    this.showClock();
  }

  private showClock(): void {
    const { state, cdTime, endTime } = PBdati;
    const now = ServerTime.GetServerTimeSec();
    const isOver = state === QuizState.over;
    // Another round may follow on the same day; then this phase, too, ends with its start.
    const waits = state <= QuizState.starting || isOver;
    // The phases up to starting, and the end, count down to cdTime; the others show the time left
    // until endTime.
    const left = (waits ? cdTime : endTime) - now;
    const clock = ServerTime.toClockDH(left);
    // States above 2 share the text time_2, while the end borrows that of waiting.
    const key = `time_${isOver ? QuizState.waiting : Math.min(state, 2)}`;
    // With 3 seconds left the clock shows; at -2 the line is blank, since the next phase should be
    // told of soon; at -6, past SOON, time_4 appears.
    this.ui.lb_time.html = left > 0 ? text(key, clock) : left < -SOON ? text('time_4') : '';
    // At the end the board says it already.
    this.ui.lb_cd.html = isOver ? '' : text(`cd_${state}`, Math.max(0, cdTime - now));
    if (state === QuizState.answering && cdTime - now < TOO_LATE) this.isLocked = true;
  }

  private showAnswer(): void {
    const { state, result, rew } = PBdati;
    // The hall reacts only in the revealed phase, and its return value decides whether the effect
    // plays on the correct side.
    if (state === QuizState.revealed && this.hall.react(this.rightSide)) {
      const { sp_left_hua, sp_right_hua } = this.ui;
      EffectMng.addEffect(CELEBRATION, this.rightSide === QuizSide.left ? sp_left_hua : sp_right_hua);
    }
    if (state === QuizState.revealed || state === QuizState.over) DaTiTip.create(result, rew, () => this.end());
  }

  /** After the last question the way leads to the auction. */
  private end(): void {
    // The tip calls this after each answer, so all phases but the last stop here.
    if (PBdati.state !== QuizState.over) return;
    this.after(ENDS_AFTER, () => {
      if (!PBdati.maxTip) {
        this.offerAuction();
        return;
      }
      // Cleared before the tip opens, so that it isn't shown a second time. The auction is then
      // offered through the tip's callback.
      PBdati.maxTip = false;
      DaTiMaxTip.create(() => this.offerAuction());
    });
  }

  private offerAuction(): void {
    // Both choices close the hall; bidding opens PAI_MAI afterwards.
    const leave = () => this.close();
    const bid = () => {
      leave();
      SysOpenMng.gInst().OpenSys(SysId.PAI_MAI);
    };
    ask(this, text('tip_end'), bid, leave);
  }

  // ---- the side ----

  private choose(side: QuizSide): void {
    // The time is checked here as well as in showClock, because that runs once a second and the
    // hall's second callback can clear isLocked in between. With exactly 2 seconds left a choice
    // still counts, below that it doesn't.
    const isLate = PBdati.cdTime - ServerTime.GetServerTimeSec() < TOO_LATE;
    if (PBdati.state !== QuizState.answering || side === this.side || this.isLocked || isLate) return;
    PBdati.reqChose(side);
    this.showSide(side, true);
  }

  /** The side can't be changed while the figure is on its way. */
  private showSide(side: QuizSide, isLocked: boolean): void {
    this.side = side;
    this.isLocked = isLocked;
    this.ui.btn_left_sel.visible = side === QuizSide.left;
    this.ui.btn_right_sel.visible = side === QuizSide.right;
  }

  private leave({ rid }: GC_5106): void {
    // When the message names the player himself, closing leads to dispose; for anybody else just
    // the figure goes.
    if (PBrole.isSelf(rid)) this.close();
    else this.hall.remove(rid);
  }

  // ---- the ranking beside the hall ----

  private showRanks(guilds: boolean): void {
    const { ui } = this;
    this.showsGuilds = guilds;
    ui.btn_army.selected = guilds;
    ui.btn_role.selected = !guilds;
    const ranks = guilds ? PBdati.armyRankList : PBdati.roleRankList;
    // The table keeps three rows even when fewer players are ranked. With one entry, places 2 and
    // 3 are made here and carry nothing but their rank.
    const places = Array.from(
      { length: RANKS.shown },
      (_, i): AnswerRank => ranks[i] ?? create('AnswerRank', { rank: i + 1 }),
    );
    UIHelp.fillList(ui.list_rank, DaTiRankAu, places);
  }

  // ---- comments ----

  private switchComments(): void {
    this.danMuOpen = !this.danMuOpen;
    // Comments that arrive while this is off are dropped by the listener for 5108, not kept for
    // later.
    this.ui.rootdm.visible = this.danMuOpen;
    this.ui.btn_dm.skin = `res/common/element/vq_danmu_0${this.danMuOpen ? 1 : 2}.png`;
  }

  private playComment({ msg }: GC_5108): void {
    BarragePanel.gInst().playBarrage([BarrageItem.comment(msg)]);
  }
}

/**
 * Gives the reason why a comment can't be sent now, or an empty string if there is none. The phase
 * goes before the waiting time: outside a running quiz the answer is tip_no, even if bcd lies
 * ahead. During the quiz, a bcd 5 seconds ahead gives tip_cd with 5.
 */
function whyNoComment(): string {
  const wait = PBdati.bcd - ServerTime.GetServerTimeSec();
  if (PBdati.state === QuizState.waiting || PBdati.state === QuizState.over) return text('tip_no');
  return wait > 0 ? text('tip_cd', wait) : '';
}

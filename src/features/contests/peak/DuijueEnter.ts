import { EventMng } from '../../../core/data/registry/EventMng';
import { say } from '../../../core/data/registry/prompts';
import { ScreenInfo } from '../../../core/host/ScreenInfo';
import { ServerTime } from '../../../core/time/ServerTime';
import { tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { SkeletonMng } from '../../../gfx/skeleton/SkeletonMng';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { DuijueBattleResultFail, DuijueBattleResultVictory } from './DuijueBattleResult';
import { DuijueDuanwei } from './DuijueDuanwei';
import { DuijueGenGongfa } from './DuijueGenGongfa';
import { DuijueHelp, Peak, peakNumber, SLOTS, text } from './DuijueHelp';
import { DuijuePipei } from './DuijuePipei';
import { DuijueRank } from './DuijueRank';
import { DuijueYulan } from './DuijueYulan';
import { DuijueZhengSys } from './DuijueZhengSys';
import { DuijueEnterUI } from './enter.ui';
import { PBduijue } from './PBduijue';
import { Search } from './Search';

const SECOND = 1000;
const RULES = 79;
const SLIDE = 200;
const FIGURE_SCALE = 0.5;
/** So far the clock of the search rises from behind the button. */
const CLOCK_RISES = 152;
/** In the last hour of a season nobody is matched any more. */
const SETTLING = 3600;

/** The hall of the peak duel: the player's tier, and the way to an opponent. */
export class DuijueEnter extends view(DuijueEnterUI) {
  override keepForBattle = true;
  /** The last match has been fought, and its result waits to be shown: also to who had left before he was matched. */
  private isFought = PBduijue.msg_4557 !== null;
  private clockHome = 0;
  private isWayFree = false;
  private readonly search = new Search(
    () => this.showSearch(),
    () => say(text('duijueTip1')),
  );

  override init(): void {
    super.init();
    const { ui } = this;
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_award, this, DuijueYulan.create, [], true);
    UIHelp.AddClick(ui.btn_rank, this, DuijueRank.create, [], true);
    UIHelp.AddClick(ui.btn_gongfa, this, DuijueGenGongfa.create, [], true);
    UIHelp.AddClick(ui.btn_zhen, this, DuijueZhengSys.create, [], true);
    UIHelp.AddClick(ui.btn_pipei, this, this.pressed);
    this.hear(4557, () => this.found());
    this.hear(1001, () => {
      if (this.search.isRunning) say(text('duijueTip1'));
      this.search.end();
      this.showSearch();
      PBduijue.askEnter();
    });
    // A new day has its own hours and matches.
    this.hear(1021, () => PBduijue.askEnter());
    EventMng.instance.on(EventMng.BattleEnd, this, this.fought);
    this.every(SECOND, () => this.showTimes());
    this.clockHome = ui.img_timeBg.y;
    SkeletonMng.addXiaKeZS(XiakeHelp.getRoleModelID(), ui.spr_hero, 0, 0, FIGURE_SCALE);
    this.shows(() => this.draw());
    PBduijue.askEnter();
  }

  override onEnter(): void {
    super.onEnter();
    this.showResult();
  }

  /** From the match until its result has been seen. */
  override get holdsNews(): boolean {
    return PBduijue.msg_4557 !== null;
  }

  override dispose(): void {
    this.search.end();
    PBduijue.askCanclePipei();
    super.dispose();
  }

  // ---- matching ----

  private get isOpen(): boolean {
    const now = ServerTime.GetServerTimeSec();
    return PBduijue.dailyStart < now && now < PBduijue.dailyEnd;
  }

  private pressed(): void {
    if (!this.isOpen) return;
    if (this.search.isRunning) this.search.cancel();
    else {
      const obstacle = this.obstacle();
      if (obstacle) say(obstacle);
      else this.search.start();
    }
  }

  /** A line-up with gaps is warned of once. */
  private obstacle(): string {
    if (PBduijue.endTime - ServerTime.GetServerTimeSec() <= SETTLING) return text('duijueTip2');
    if (PBduijue.hadFight >= peakNumber(Peak.matches)) return text('duijueTip3');
    const placed = DuijueHelp.placedCount();
    if (placed === 0) return text('duijueTip4');
    if (PBduijue.arraying !== 0 || placed >= SLOTS) return '';
    PBduijue.arraying = 1;
    return text('duijueTip4');
  }

  private found(): void {
    this.search.end();
    // The player's new tier would tell how the fight ends. Without a fight the result comes right after the splash.
    this.isFought = !PBduijue.msg_4557?.battleMsg;
    this.showSearch();
    DuijuePipei.create();
  }

  private fought(): void {
    this.isFought = PBduijue.msg_4557 !== null;
    if (this.layerActive) this.showResult();
  }

  private showResult(): void {
    const settle = PBduijue.msg_4557?.settle;
    if (!this.isFought || !settle) return;
    this.isFought = false;
    this.draw();
    if (settle.isWin) DuijueBattleResultVictory.create();
    else DuijueBattleResultFail.create();
  }

  // ---- what is shown ----

  private draw(): void {
    const { ui } = this;
    const { peakId, partId, star, hadFight } = PBduijue;
    ui.lbl_saiji.text = peakId === null ? '' : text('saijiNum', peakId);
    DuijueDuanwei.show(ui.box_dw, partId, star);
    ui.lbl_leftNum.text = text('shengyu', Math.max(0, peakNumber(Peak.matches) - hadFight));
    ui.img_red.visible = DuijueHelp.isRewardRed();
    this.showTimes();
    this.showSearch();
  }

  private showTimes(): void {
    const { lbl_time, img_left, lbl_open, btn_pipei } = this.ui;
    const isKnown = PBduijue.peakId !== null;
    const left = PBduijue.endTime - ServerTime.GetServerTimeSec();
    const ends = left > 0 ? text('timeAfter', ServerTime.toClockDH(left)) : text('timeOver');
    lbl_time.text = isKnown ? ends : '';
    img_left.visible = this.isOpen;
    lbl_open.visible = isKnown && !this.isOpen;
    btn_pipei.gray = !this.isOpen;
  }

  private showSearch(): void {
    const { lbl_ppTime, btn_pipei } = this.ui;
    const { isRunning, seconds } = this.search;
    if (isRunning) lbl_ppTime.text = text('pipeiTime', ServerTime.toClockMS(seconds));
    btn_pipei.label = text(isRunning ? 'quxiao' : 'pipei');
    if (isRunning !== this.isWayFree) this.makeWay(isRunning);
  }

  /** The other buttons slide off the screen, and the clock takes their place; then the same backwards. */
  private makeWay(isFree: boolean): void {
    this.isWayFree = isFree;
    const { spt_btn, btn_zhen, img_timeBg } = this.ui;
    const buttonsY = isFree ? ScreenInfo.height - btn_zhen.y : 0;
    const clockY = this.clockHome - (isFree ? CLOCK_RISES : 0);
    tweens.to(spt_btn, { y: buttonsY }, SLIDE, null, null, isFree ? 0 : SLIDE, true);
    tweens.to(img_timeBg, { y: clockY }, SLIDE, null, null, isFree ? SLIDE : 0, true);
  }
}

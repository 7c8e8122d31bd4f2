/*
 * Leads the screen through bets, race and pause. Message 5221 begins a cycle and 5224 a race; both
 * first stop the timers of the phase before, then line up the runners and start the one-second
 * `tick` again. In the race `flyAction` works out the current second from the server's clock with
 * every frame, and `showSecond` passes blended states to the course, the row of heads and the
 * news. After the last state `endRace` opens the result, while the tick goes on to write the time
 * and look at the award.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { UISound } from '../../../core/host/UISound';
import { LOGIN } from '../../../core/net/commands';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { textsOf } from '../../../core/text/textsOf';
import { ServerTime } from '../../../core/time/ServerTime';
import { SysId } from '../../../defs/SysId';
import { clock, Image, tweens } from '../../../engine';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayerMng } from '../../../framework/UILayerMng';
import { view } from '../../../framework/view';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { TopResShow } from '../../../ui/widgets/TopResShow';
import { tellRules } from '../../../ui/widgets/tellRules';
import { Course } from './Course';
import { FlyRaceHelp, type RaceState, runnerHead, runnerText } from './FlyRaceHelp';
import { FlyRacingMainViewUI } from './FlyRacingMainView.ui';
import { FlyRacingResultSys } from './FlyRacingResultSys';
import { FlySupportBuyPop } from './FlySupportBuyPop';
import { FlySupportSys } from './FlySupportSys';
import { PBflyrace } from './PBflyrace';

const RULES = 25;
const SECOND = 1000;
/** The last seconds of the bets, which are counted aloud. */
const COUNTED = 3;
const WAY = 680;
const HEAD = 52;
const HEADS_APART = 14;
/** Somebody says something before the race, again and again. */
const BOASTS_EVERY = 4;
const Ready = { skin: 'res/common/element/icn_bx01.png', color: '#f0ddac' };
const Waiting = { skin: 'res/common/element/icn_bx02.png', color: '#ffffff' };

const text = textsOf('flyrace');

/** The race over the roofs: bets, the race itself, and a pause until the next one. */
export class FlyRacingMainView extends view(FlyRacingMainViewUI) {
  override hasPapers = false;
  private course!: Course;
  private heads: readonly Image[] = [];
  /** The second of the race that was shown last. */
  private testIndex = 0;
  /**
   * The lane that led last: 0 before anybody has, -1 once the winner has been told.
   */
  private leader = 0;
  /**
   * Counts the calls of `boast`, and goes on counting from one cycle to the next.
   */
  private ticks = 0;
  private ticking = 0;

  override init(): void {
    super.init();
    const { ui } = this;
    const { type, id } = ItemCreateHelp.createItemByString(FlyRaceHelp.price);
    TopResShow.create(this, [type]).changeResIcon([type], [id]);
    this.course = ui.box_ditu.addChild(new Course());
    ui.img_leftBg.visible = false;
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_zc, this, () => PBflyrace.askBets(), [], true);
    UIHelp.AddClick(ui.btn_shop, this, () => UIOpen.ShopShow?.(SysId.SHOP_FLYSPEED), [], true);
    UIHelp.AddClick(ui.btn_award, this, this.claim, [], true);
    UIHelp.AddClick(ui.lb_award, this, this.claim);
    this.hear(5221, () => this.beginCycle());
    this.hear(5222, () => {
      if (FlyRaceHelp.isBetting()) this.lineUp();
      FlySupportSys.create();
    });
    this.hear(5223, () => {
      // Lining up puts everybody back at the start, which must not happen while they run or rest
      // at the end.
      if (FlyRaceHelp.isBetting()) this.lineUp();
    });
    this.hear(5224, () => this.beginRace());
    // After a break the server has forgotten who watches.
    this.hear(LOGIN, () => PBflyrace.enterFlyrace());
    this.beginCycle();
    this.shows(() => this.showBetRed());
    this.shows(() => this.updateAwardStatus());
    // Whoever opens the view with the data already there goes on to the race. It comes after
    // `beginCycle`, which would stop the race again.
    if (PBflyrace.dataStr) this.beginRace();
  }

  override resize(): void {
    super.resize();
    this.course?.resize();
  }

  protected override missed(): void {
    PBflyrace.leave();
  }

  override dispose(): void {
    // A second call must not tell the server again that the player leaves.
    if (this.isdelete) return;
    this.stop();
    PBflyrace.leave();
    PBflyrace.clear();
    super.dispose();
  }

  // ---- the phases ----

  private beginCycle(): void {
    this.removeUI();
    this.stop();
    this.testIndex = 0;
    this.leader = 0;
    this.tellNews('');
    this.lineUp();
    // Only after `lineUp`, which has just put everybody at the start.
    if (ServerTime.GetServerTimeSec() >= PBflyrace.endTime) this.showArrived();
    this.tick();
    if (FlyRaceHelp.isBetting()) PBflyrace.askBets();
  }

  /**
   * Callers stop the old timer first: its id is overwritten here, and then nothing could delete
   * it.
   */
  private tick(): void {
    this.nextStartUpdate();
    this.ticking = this.every(SECOND, () => this.nextStartUpdate());
  }

  private stop(): void {
    this.deleteBaseTimer(this.ticking);
    // The frame callback of the race is registered with the course as its caller, so this ends it.
    clock.clearAll(this.course);
  }

  private nextStartUpdate(): void {
    const { ui } = this;
    const { endTime, betEndTime, nextStartTime, startTime } = PBflyrace;
    const now = ServerTime.GetServerTimeSec();
    const left = Math.max(0, betEndTime - now);
    const value = (shown: string) => HtmlText.font(shown, '#ffffff', 36);
    // With the end of the bets at 100, the number shows at 97, 98 and 99 as 3, 2 and 1; at 100
    // nothing is left and it goes.
    ui.img_leftBg.visible = FlyRaceHelp.isBetting() && left > 0 && left <= COUNTED;
    // The end of the race is asked for first, because by then the time for bets is normally over
    // too.
    if (now >= endTime) {
      ui.lbl_time.html = text('gameTime1', value(ServerTime.toClockHMS(Math.max(0, nextStartTime - now))));
    } else if (now >= betEndTime) {
      // The server's time is in milliseconds here and `startTime` in seconds: 12340 ms after the
      // start reads 12.34. Between the last bet and the start it stays at 0.00.
      const passed = Math.max(0, ServerTime.GetServerTime() / SECOND - startTime);
      ui.lbl_time.html = text('gameTime', value(passed.toFixed(2)));
    } else {
      ui.lbl_time.html = text('gameTime2', value(ServerTime.toClockMS(left)));
      this.boast();
    }
    if (ui.img_leftBg.visible) this.countAloud(left);
    // `rewardTs` is reached by the mere passing of time, so the button has to be looked at again
    // with each tick.
    this.updateAwardStatus();
  }

  private countAloud(left: number): void {
    const { img_leftBg, img_leftNum } = this.ui;
    img_leftNum.value = String(left);
    UISound.playUISound(UISound.count_45);
    img_leftBg.scale(2, 2);
    tweens.to(img_leftBg, { scaleX: 1, scaleY: 1 }, 100);
  }

  private boast(): void {
    this.ticks += 1;
    if (this.ticks % BOASTS_EVERY) return;
    // With four runners, ticks 4, 8, 12 and 16 give lanes 2, 3, 4 and 1. The 1 in `Math.max` keeps
    // an empty list from making this NaN.
    const lane = 1 + ((this.ticks / BOASTS_EVERY) % Math.max(1, PBflyrace.runners.length));
    const runner = this.course.runnerOn(lane);
    runner?.say(runnerText(runner.npcId, 'boast'));
  }

  // ---- the race ----

  private lineUp(): void {
    const { runners, betInfos } = PBflyrace;
    const isBetting = FlyRaceHelp.isBetting();
    const hasBet = (npcId: number) =>
      isBetting ? betInfos.some((info) => info.npcId === npcId && info.betCnt > 0) : PBflyrace.hasBetOn(npcId);
    this.course.lineUp(runners, hasBet);
    const { sp_heads } = this.ui;
    // The heads are made anew in the order of the lanes, as `showWay` finds the state of a head by
    // its index: head 0 is lane 1.
    sp_heads.destroyChildren();
    this.heads = runners.map((npcId) => sp_heads.addChild(new Image(runnerHead(npcId)).size(HEAD, HEAD)));
    this.showWay([]);
  }

  private beginRace(): void {
    this.removeUI();
    this.stop();
    this.ui.img_red.visible = false;
    // Before `flyAction`, which draws its first picture at once; lining up later would undo it.
    this.lineUp();
    this.tick();
    this.flyAction();
  }

  /** Shows the race from the second at which it is. Whoever comes in time sees them leave. */
  private flyAction(): void {
    FlyRaceHelp.parseRaceData();
    const seconds = FlyRaceHelp.raceDataList.length;
    const index = Math.max(0, ServerTime.GetServerTimeSec() - PBflyrace.startTime);
    console.log('开始索引:', index);
    if (index >= seconds) return;
    const began = ServerTime.GetServerTime();
    // They need the first second to get to where the first state has them.
    const from = index === 0 ? -1 : index;
    if (index === 0) {
      UISound.playUISound(UISound.go_46);
      this.tellNews(Lang.v('flyrace', 'start'));
    }
    // Taken from the clock and not from counted frames, so a slow device skips pictures but keeps
    // time. From -1, 2500 ms give 1.5, halfway between states 1 and 2.
    const run = () => {
      const second = from + (ServerTime.GetServerTime() - began) / SECOND;
      // The last state has none after it to blend with, so `endRace` shows it as it is. Below 0
      // the first state is held.
      if (second < seconds - 1) this.showSecond(Math.max(0, second));
      else this.endRace();
    };
    run();
    clock.everyFrames(1, this.course, run);
  }

  private showSecond(second: number): void {
    const data = FlyRaceHelp.raceDataList;
    this.testIndex = Math.floor(second);
    const next = data[this.testIndex + 1] ?? [];
    const part = second - this.testIndex;
    const states = (data[this.testIndex] ?? []).map((state) => {
      // The next state is looked up by lane, not by position; without one he stays where he is.
      // From 100 to 140, a quarter of a second on, he is at 110.
      const { dis } = next.find(({ index }) => index === state.index) ?? state;
      return { ...state, dis: state.dis + (dis - state.dis) * part };
    });
    this.course.show(states);
    this.showWay(states);
    this.tellLead(states);
  }

  private showWay(states: readonly RaceState[]): void {
    this.heads.forEach((head, lane) => {
      const { dis = 0 } = states.find(({ index }) => index === lane + 1) ?? {};
      const part = Math.min(1, dis / FlyRaceHelp.way);
      // Four heads lie at -21, -7, 7 and 21 around the line, so that they don't cover each other
      // when level. Half a head is taken off to centre them.
      head.pos(part * WAY - HEAD / 2, -HEAD / 2 + (lane - 1.5) * HEADS_APART);
    });
  }

  /** Who is first is news only when somebody else was; at the end it is the winner. */
  private tellLead(states: readonly RaceState[]): void {
    // When two are level, the one earlier in the list stays first.
    const first = states.reduce<RaceState | undefined>(
      (best, one) => (best && best.dis >= one.dis ? best : one),
      undefined,
    );
    const runner = first && this.course.runnerOn(first.index);
    if (!first || !runner || first.dis <= 0) return;
    const name = runnerText(runner.npcId, 'name');
    const isThere = first.dis >= FlyRaceHelp.way;
    if (isThere && this.leader >= 0) {
      this.leader = -1;
      this.tellNews(text('end', name));
      runner.say(runnerText(runner.npcId, 'won'), true);
    } else if (!isThere && first.index !== this.leader) {
      // The very first leader is noted without news, as nobody has been overtaken.
      if (this.leader > 0) this.tellNews(text('lead', name));
      this.leader = first.index;
    }
  }

  private tellNews(news: string): void {
    this.ui.img_news.visible = news !== '';
    this.ui.lb_news.text = news;
  }

  private endRace(): void {
    // Otherwise the frame callback would come here again and open the result with every frame.
    clock.clearAll(this.course);
    const last = FlyRaceHelp.raceDataList.at(-1) ?? [];
    this.course.show(last);
    this.showWay(last);
    FlyRacingResultSys.create();
  }

  /** After the race they rest where it ended. */
  private showArrived(): void {
    const { way } = FlyRaceHelp;
    // The full way makes the course put them at its end and let them stand.
    const states = PBflyrace.runners.map((_, lane) => ({ index: lane + 1, dis: way, speed: 0, state: 0 }));
    this.course.show(states);
    this.showWay(states);
  }

  // ---- bets and feathers ----

  private showBetRed(): void {
    this.ui.img_red.visible = FlyRaceHelp.canBet();
  }

  private claim(): void {
    if (PBflyrace.rewardTs <= ServerTime.GetServerTimeSec()) PBflyrace.claimFeathers();
    else say(text('hokeling', ServerTime.getDistNowTimeStr(PBflyrace.rewardTs)));
  }

  private updateAwardStatus(): void {
    const { btn_award, lb_award, img_award_red } = this.ui;
    const isReady = PBflyrace.rewardTs <= ServerTime.GetServerTimeSec();
    const { skin, color } = isReady ? Ready : Waiting;
    btn_award.skin = skin;
    lb_award.color = color;
    lb_award.text = isReady ? text('lingquyumao') : text('hokeling', ServerTime.getDistNowTimeStr(PBflyrace.rewardTs));
    img_award_red.visible = isReady;
  }

  /** What lies over the race belongs to the phase that has ended. */
  private removeUI(): void {
    const views = UILayerMng.gInst();
    for (const View of [FlyRacingResultSys, FlySupportBuyPop, FlySupportSys])
      if (views.gCLayer() instanceof View) views.removeTLy();
  }
}

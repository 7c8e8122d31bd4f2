/*
 * Runs the main screen of the season's ladder: a grid of opponent cells, a row of buttons, and the
 * player's own rank, score and tries. What it shows is read from `PBydcontest.detailData` at the
 * time of drawing, so the screen keeps no copy of its own. Opening asks for the state, message
 * 3841 refills the cells, and `draw` writes texts and red dots. A tick each second keeps the
 * countdowns moving and asks for the state again once one of its times has passed.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { EventMng } from '../../../core/data/registry/EventMng';
import { UIOpen } from '../../../core/data/registry/openers';
import { HtmlText } from '../../../core/text/HtmlText';
import { ServerTime } from '../../../core/time/ServerTime';
import { NewbieLoadUIType } from '../../../defs/NewbieLoadUIType';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { glowWhenReady } from '../../../kits/people/glowWhenReady';
import { sell } from '../../../kits/people/Tries';
import { tellRules } from '../../../ui/widgets/tellRules';
import { YDContestUI } from './ladder.ui';
import { PBydcontest } from './PBydcontest';
import { addedTries, buyWords, Limit, text, YDContestHelp } from './YDContestHelp';
import { YDContestPlayerItem } from './YDContestPlayerItem';
import { YDContestRankPop } from './YDContestRankPop';
import { YDContestReportPop } from './YDContestReportPop';
import { YDContestRewardPop } from './YDContestRewardPop';

const SECOND = 1000;
const RULES = 6;
const OPPONENTS = 6;
const COLUMNS = 3;
/** The rings on the ground lie so far apart. */
const CELL = { width: 326, height: 456 };

/** The yard of the season's ladder: six opponents at a time. */
export class YDContest extends view(YDContestUI) {
  override keepForBattle = true;
  private cells: YDContestPlayerItem[] = [];
  /** The latest of its times for which the state was asked again. */
  private askedFor = 0;

  override init(): void {
    super.init();
    const { ui } = this;
    // The cells are made once and reused for each new set of opponents. Index 4, for example, is
    // column 1 of row 1 and stands at (326, 456). They stay hidden until `setData` gives them
    // somebody.
    this.cells = Array.from({ length: OPPONENTS }, (_, index) => {
      const cell = ui.sp_players.addChild(new YDContestPlayerItem());
      cell.pos((index % COLUMNS) * CELL.width, Math.floor(index / COLUMNS) * CELL.height);
      cell.visible = false;
      return cell;
    });
    tellRules(ui.btn_sm, RULES);
    UIHelp.AddClick(ui.btn_add, this, this.buy, [], true);
    UIHelp.AddClick(ui.btn_zhen, this, () => UIOpen.zhengShow?.(), [], true);
    UIHelp.AddClick(ui.btn_report, this, YDContestReportPop.create, [], true);
    UIHelp.AddClick(ui.btn_rank, this, YDContestRankPop.create, [], true);
    UIHelp.AddClick(ui.btn_reward, this, YDContestRewardPop.create, [], true);
    UIHelp.AddClick(ui.btn_shop, this, () => SysOpenMng.gInst().OpenSys(SysId.SHOP_YD_CONTEST), [], true);
    UIHelp.AddClick(ui.btn_refresh, PBydcontest, PBydcontest.updatePlayers, [], true);
    this.hear(3841, () => this.showOpponents());
    this.hear([1001, 1021], () => PBydcontest.lookYDContest());
    this.every(SECOND, () => this.showTimes());
    this.shows(() => this.draw());
    // Asked last, when cells and handlers exist, so that the answer finds them ready.
    PBydcontest.lookYDContest();
  }

  override refreshRedTip(): void {
    const { red_report, red_shop, red_reward, spr_eff } = this.ui;
    red_report.visible = RedTipMng.getRedStatus(SysId.YDCONTEST_REPORT);
    red_shop.visible = RedTipMng.getRedStatus(SysId.SHOP_YD_CONTEST);
    // This dot is worked out from the ladder's own data instead of `RedTipMng`, and the glow
    // follows the same flag, so both appear and vanish together.
    red_reward.visible = YDContestHelp.isRewardRed();
    glowWhenReady(spr_eff, red_reward.visible);
  }

  private showOpponents(): void {
    const infos = PBydcontest.detailData?.playerInfos ?? [];
    // A place without an opponent gets null, which hides its cell; with four infos the last two
    // cells disappear.
    for (const [index, cell] of this.cells.entries()) cell.setData(infos[index] ?? null);
    EventMng.instance.event(EventMng.NewbieWaitLoaded, NewbieLoadUIType.YDContestList);
  }

  private draw(): void {
    const { ui } = this;
    if (!PBydcontest.detailData) return;
    const { rank, score, leftCnt, challengeCnt } = PBydcontest.detailData;
    ui.lb_rank.text = text('lb_rank_my_main', rank || text('lb_no_rank'));
    ui.lb_score.text = text('lb_score_my_main', score);
    // With no tries left this stays blank, because the countdown `lb_cd` takes the same spot in
    // the layout.
    ui.lb_count.text = leftCnt > 0 ? text('lb_count', `${leftCnt}/${ConstHelp.getConstString(Limit.tries)}`) : '';
    // Capped at the highest threshold: with a top threshold of 20, the 25th challenge still counts
    // as 20.
    const done = Math.min(challengeCnt, YDContestHelp.getMaxRewardCount());
    ui.lb_done.text = `${done}/${YDContestHelp.getShowRewardCount()}`;
    this.refreshRedTip();
    this.showTimes();
  }

  private showTimes(): void {
    const { lb_time, lb_cd } = this.ui;
    const { seasonEnd = 0, recoverTime = 0, leftCnt = 0, showTheOne = 0 } = PBydcontest.detailData ?? {};
    const end = seasonEnd ? text('lb_time_finish', ServerTime.distServerTimeStr(seasonEnd)) : '';
    const tournament = showTheOne ? text('theonetest', ConstHelp.getConstNumber(Limit.tournament)) : '';
    // Empty parts are dropped before joining, so a single line comes without a stray break.
    lb_time.html = [end, tournament].filter(Boolean).join(HtmlText.br());
    const now = ServerTime.GetServerTimeSec();
    lb_cd.text =
      leftCnt === 0 && recoverTime ? text('lb_cd', ServerTime.toClockHMS(Math.max(0, recoverTime - now))) : '';
    // A try has come back, or another season has begun.
    const passed = Math.max(...[recoverTime, seasonEnd].filter((time) => time <= now), 0);
    // Each passed time is asked for once. If it is 1000 now and `recoverTime` is 990, `passed` is
    // 990 and the state is requested; on the next tick 990 is no longer above `askedFor`, even if
    // the answer hasn't arrived. Times of 0 give 0 and ask for nothing.
    if (passed <= this.askedFor) return;
    this.askedFor = passed;
    PBydcontest.lookYDContest();
  }

  private buy(): void {
    sell(addedTries, () => PBydcontest.buyChallenge(), buyWords());
  }
}

/*
 * Lists the games of one match under a headline with both names and the count. The chart handed to
 * create serves mainly to find the match again: draw looks up its present state in PBtheone
 * through asItStands, so later games appear as well. The rows ask PBtheone for a replay, or open
 * the player's page.
 */
import { GameUtil } from '../../../core/text/GameUtil';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { PBroleSys } from '../../../login/PBroleSys';
import type { Chart, ChartReport } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { winner } from './bracket';
import { PBtheone } from './PBtheone';
import { TheOneHelp, text } from './TheOneHelp';
import { TheOneReportItemUI, TheOneReportUI } from './tournament.ui';

const HEAD = 116;

class TheOneReportItem extends TheOneReportItemUI {
  private readonly head = HeadItemHelp.Create2(this.sp_head, HEAD);
  private report: ChartReport | null = null;

  constructor() {
    super();
    this.sp_head.size(HEAD, HEAD);
    // A game without a path has nothing to replay; its button is hidden in refreshData, and the
    // click checks once more.
    UIHelp.AddClick(this.btn_replay, this, () => this.report?.path && PBtheone.reqReport(this.report.path), [], true);
    UIHelp.AddClick(this.sp_head, this, () => {
      if (this.report) PBroleSys.openPlayerInfo(this.report.rid, 0, this.report.sid);
    });
  }

  refreshData(report: ChartReport, index: number): void {
    this.report = report;
    this.head.updateIcon(report.head);
    // index counts from 0, so the first row reads as game 1.
    this.lb_game.text = text('dijichang', index + 1);
    TheOneHelp.setNameQuait(this.lb_name, report.name, report.quality);
    this.lb_score.text = text('zl') + GameUtil.numberShowM(Number(report.score));
    this.btn_replay.visible = report.path !== '';
  }
}

/** The games of one match, with who won each. */
export class TheOneReport extends UILayer<TheOneReportUI> {
  override keepForBattle = true;

  constructor(private readonly chart: Chart) {
    super(TheOneReportUI);
  }

  static create(chart: Chart): void {
    new TheOneReport(chart).open();
  }

  override init(): void {
    super.init();
    this.shows(() => this.draw());
  }

  private draw(): void {
    const { ui } = this;
    const chart = asItStands(this.chart);
    const one = { name: chart.nameOne, quality: chart.qualityOne, games: chart.numOne };
    const two = { name: chart.nameTwo, quality: chart.qualityTwo, games: chart.numTwo };
    // The larger count comes first, so 1 against 2 is shown as 2:1 with the second fighter in
    // front. On equal counts the second fighter also comes first.
    const [first, second] = one.games > two.games ? [one, two] : [two, one];
    TheOneHelp.setNameQuait(ui.lb_first, first.name, first.quality);
    TheOneHelp.setNameQuait(ui.lb_second, second.name, second.quality);
    ui.lb_count.text = `${first.games}:${second.games}`;
    // Shown once winner names a side, so a match still being fought has a count but no sign of
    // victory.
    ui.img_win.visible = winner(chart) !== null;
    ui.img_empty.visible = chart.chartReport.length === 0;
    UIHelp.fillList(ui.lst_games, TheOneReportItem, chart.chartReport);
  }
}

/** Games may have been fought since it was opened. */
function asItStands(chart: Chart): Chart {
  // Gathers the charts of all brackets, since a chart does not say here which one it came from.
  // Without a stored tree the list is empty.
  const all = PBtheone.info?.chartList?.chartList.flatMap(({ charts }) => charts) ?? [];
  // Compares round and both fighters instead of the object, so the match is also found when the
  // store holds a different object for it.
  const isSame = ({ roundId, oneId, twoId }: Chart) =>
    roundId === chart.roundId && oneId === chart.oneId && twoId === chart.twoId;
  // A match that is no longer in the store is shown as it was when the layer opened.
  return all.find(isSame) ?? chart;
}

/*
 * Shows the player's last fights. Opening the view asks for the reports, and the answer lets
 * toReport turn them into the form that the shared showReports draws.
 */
import { view } from '../../../../framework/view';
import { fighter } from '../../../../kits/people/Person';
import { type Report, showReports } from '../../../../kits/people/ReportRow';
import type { ContestReportVo } from '../../../../proto';
import { ArenaFightReportUI } from './ArenaFightReport.ui';
import { PBarenafight } from './PBarenafight';

/**
 * The win arrives as a number, where 0 means that the defender won. Without a battlePath there is
 * no replay to offer.
 */
function toReport(report: ContestReportVo): Report {
  const { battlePath, isAtkWin } = report;
  return {
    attacker: fighter({
      name: report.attackName,
      quality: report.atkQuality,
      head: report.attackHead,
      level: report.atkLv,
      frame: report.attackHeadBox,
    }),
    defender: fighter({
      npcId: report.defNpcId,
      name: report.defenseName,
      quality: report.defQuality,
      head: report.defenseHead,
      level: report.defLv,
      frame: report.defenseHeadBox,
    }),
    hasAttackerWon: isAtkWin !== 0,
    replay: battlePath ? () => PBarenafight.reqPlayBack(battlePath) : undefined,
  };
}

/** The player's last fights on the ladder. */
export class ArenaFightReport extends view(ArenaFightReportUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    // An empty answer leaves the store's reports as they were, so the earlier ones are drawn
    // again.
    this.hear(3707, () => showReports(this.ui, PBarenafight.reports.map(toReport)));
    PBarenafight.reqReport();
  }
}

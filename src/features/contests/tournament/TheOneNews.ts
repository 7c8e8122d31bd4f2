/*
 * One row of a fight list: it shows the report as text, marks it when its rid is the player's own,
 * and asks for the replay on a touch.
 */
import { PBrole } from '../../../core/data/PBrole';
import { UIHelp } from '../../../framework/UIHelp';
import type { PointReport } from '../../../proto';
import { PBtheone } from './PBtheone';
import { TheOneHelp } from './TheOneHelp';
import { TheOneScoreRepItemUI } from './tournament.ui';

/** A fight in one line; a touch shows it again. */
export class TheOneNews extends TheOneScoreRepItemUI {
  private report: PointReport | null = null;

  constructor() {
    super();
    // The report is read at the touch, so a row filled again replays what it shows now. An empty
    // path sends no request.
    UIHelp.AddClick(this, this, () => this.report?.path && PBtheone.reqReport(this.report.path));
  }

  refreshData(report: PointReport): void {
    this.report = report;
    this.img_own.visible = PBrole.isSelf(report.rid);
    this.lb_text.html = TheOneHelp.reportHtml(report);
  }
}

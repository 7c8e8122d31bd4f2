/*
 * Fills the list of finished fights, or shows a picture when there are none. showReports hands the
 * reports to the list with ReportRow as its row, and refreshData puts the fighters, the winner and
 * the replay button of one report on it. The row keeps that report, because the click on the
 * button needs it later.
 */
import type { Image, Label, List } from '../../engine';
import { UIHelp } from '../../framework/UIHelp';
import { XiakeHelp } from '../../ui/heroes/XiakeHelp';
import type { HeadItem } from '../../ui/widgets/HeadItem';
import { HeadItemHelp } from '../../ui/widgets/HeadItemHelp';
import type { Fighter } from './Person';
import { ReportRowUI } from './Reports.ui';

/** A fight that is over. */
export interface Report {
  readonly attacker: Fighter;
  readonly defender: Fighter;
  readonly hasAttackerWon: boolean;
  /** Missing when nobody has kept the fight. */
  readonly replay?: () => void;
}

const HEAD = 112;
const PLAIN = '#292b2f';

/** Two who have fought, who won, and the way to see it again. */
export class ReportRow extends ReportRowUI {
  private readonly attacker = HeadItemHelp.Create2(this.spr_attacker, HEAD);
  private readonly defender = HeadItemHelp.Create2(this.spr_defender, HEAD);
  private report: Report | null = null;

  constructor() {
    super();
    // Added once, and looks up the report at the moment of the click, so refreshData never has to
    // replace the handler.
    UIHelp.AddClick(this.btn_replay, this, () => this.report?.replay?.(), [], true);
  }

  refreshData(report: Report): void {
    this.report = report;
    this.btn_replay.visible = report.replay !== undefined;
    this.img_attackerWon.visible = report.hasAttackerWon;
    // Exactly one of the two pictures shows; a draw can't be expressed.
    this.img_defenderWon.visible = !report.hasAttackerWon;
    showFighter(report.attacker, this.attacker, this.lb_attacker);
    showFighter(report.defender, this.defender, this.lb_defender);
  }
}

function showFighter({ name, quality, head, level, frame, npcId }: Fighter, item: HeadItem, label: Label): void {
  label.text = name;
  // Quality 0 skips the lookup, and an empty colour falls back too, so no colour stays from an
  // earlier fighter.
  label.color = (quality && XiakeHelp.getShowPinzColor(quality)) || PLAIN;
  item.updateIcon(head, npcId > 0);
  item.updateFrame(frame);
  item.updateLv(level);
}

export function showReports(
  { list_report, img_empty }: { readonly list_report: List<ReportRowUI>; readonly img_empty: Image },
  reports: readonly Report[],
): void {
  UIHelp.fillList(list_report, ReportRow, reports);
  img_empty.visible = reports.length === 0;
}

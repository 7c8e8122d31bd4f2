/*
 * Asks for the player's own fights and lists them, with a picture in place of an empty list.
 */
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { PBtheone } from './PBtheone';
import { TheOneNews } from './TheOneNews';
import { TheOneMinReportUI } from './tournament.ui';

/** The player's own fights of this tournament. */
export class TheOneMinReport extends view(TheOneMinReportUI) {
  override keepForBattle = true;

  override init(): void {
    super.init();
    const { ui } = this;
    this.hear(3884, () => {
      UIHelp.fillList(ui.lst_report, TheOneNews, PBtheone.reports);
      ui.img_empty.visible = PBtheone.reports.length === 0;
    });
    // Comes after hear, so that the layer is already listening when the reports arrive.
    PBtheone.LookReport();
  }
}

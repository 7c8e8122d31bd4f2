/*
 * Offers guides in a drop-down and starts the chosen one on this client. The waiting guides live
 * in PBnewbie, not in the view: starting adds to them, clearing empties them, and both then redraw
 * the line that shows them. The guide manager is restarted before a guide is added.
 */
import { use } from '../../core/data/registry/helpers';
import { TableMng } from '../../core/data/TableMng';
import { Lang } from '../../core/text/Lang';
import { UIHelp } from '../../framework/UIHelp';
import { view } from '../../framework/view';
import { NewbieTaskId } from '../../state/newbie/NewbieTaskId';
import { PBnewbie } from '../../state/newbie/PBnewbie';
import { GmPlotUI } from './GmPlot.ui';

/** Guides of this type that need no other one begin by themselves. */
const BY_ITSELF = 3;

/** Starts any guide for new players; it begins when the views are closed. The server hears nothing of it. */
export class GmPlot extends view(GmPlotUI) {
  override init(): void {
    super.init();
    const { cb_taskid, btn_confirm2, btn_clear } = this.ui;
    cb_taskid.labels = this.enumTaskIds();
    cb_taskid.selectedIndex = 0;
    // Labels look like "12=text"; parseInt stops at the "=" and gives 12.
    UIHelp.AddClick(btn_confirm2, this, () => this.begin(Number.parseInt(cb_taskid.selectedLabel, 10)));
    UIHelp.AddClick(btn_clear, this, () => {
      PBnewbie.many = [];
      this.updateTaskDesc();
    });
    this.updateTaskDesc();
  }

  private enumTaskIds(): string {
    const guides = TableMng.getTB('renwu');
    // A guide is left out only if its qiangzrw is not 0 and its type is 3 as well; either one
    // alone keeps it listed.
    const listed = guides.aIds.filter((id) => !guides.v_n(id, 'qiangzrw') || guides.v_n(id, 'type') !== BY_ITSELF);
    const { nebieJuexTaskId, cityGuideTask1, cityGuideTask2 } = NewbieTaskId;
    // The last three come from constants instead of the table, so their texts are taken from the
    // language file.
    return [
      ...listed.map((id) => `${id}=${guides.v_s(id, 'wenzimiaos')}`),
      `${nebieJuexTaskId}=${Lang.v('gm', 'trvjx')}`,
      `${cityGuideTask1}=${Lang.v('gm', 'czzy')}`,
      `${cityGuideTask2}=${Lang.v('gm', 'xxyd')}`,
    ].join(',');
  }

  private updateTaskDesc(): void {
    this.ui.lbl_curTask.text = PBnewbie.many.join(' , ');
  }

  private begin(id: number): void {
    const guides = use('NewbieMng')?.gInst();
    // The reset stands before addTask, so that the guide is added to a fresh state. Without a
    // registered manager these calls are skipped and the task is still added.
    guides?.close();
    guides?.open();
    guides?.resetData();
    PBnewbie.must = 0;
    PBnewbie.addTask(id);
    this.updateTaskDesc();
  }
}

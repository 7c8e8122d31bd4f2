/*
 * Shows up to four journal categories as cells and opens the ranking from a button. The cells come
 * from the ids of the `classification` table; touching one asks the server for that category, and
 * its answer opens the task view.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../framework/SysOpenMng';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { JianWenLuSysUI } from './JianWenLuSys.ui';
import { JianWenLuTaskType } from './JianWenLuTaskType';

const MOST = 4;

/** The journal opens at its categories. */
export class JianWenLuSys extends UILayer<JianWenLuSysUI> {
  static create(): void {
    if (SysOpenMng.gInst().checkOpenSys(SysId.KNOWLEDGE)) new JianWenLuSys(JianWenLuSysUI).open();
  }

  override init(): void {
    super.init();
    UIHelp.AddClick(this.ui.btn_rank, this, () => UIOpen.RankShow?.(SysId.RANK_JIANWEN), [], true);
  }

  override refreshRedTip(): void {
    // Filling the list here builds the cells anew with each red tip refresh, as a cell reads its
    // red status only in refreshData.
    const categories = TableMng.getTB('classification').aIds.map(Number);
    UIHelp.fillList(this.ui.list_type, JianWenLuTaskType, categories.slice(0, MOST));
  }
}

/*
 * Draws one category cell and, when touched, requests that category from the server. The task view
 * opens with the answer, not with the touch.
 */
import { TableMng } from '../../../core/data/TableMng';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { JianWenLuTaskTypeUI } from './JianWenLuSys.ui';
import { PBjianwenlu } from './PBjianwenlu';

/** A category of the journal. */
export class JianWenLuTaskType extends JianWenLuTaskTypeUI {
  private category = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_ok, this, () => PBjianwenlu.reqType(this.category), [], true);
  }

  refreshData(category: number): void {
    this.category = category;
    // Takes the third part of the icon's name: `a_b_3` gives 3 and the picture cj_jhjwl_3.png. The
    // table's names must keep at least two underscores before the number.
    const number = TableMng.v_s('classification', category, 'icon1').split('_')[2];
    this.img_icon.skin = `res/jianwenlu/cj_jhjwl_${number}.png`;
    this.img_red.visible = RedTipMng.getRedStatus(TableMng.v_n('classification', category, 'sonid'));
  }
}

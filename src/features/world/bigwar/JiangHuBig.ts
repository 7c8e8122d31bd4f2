/*
 * Explains the war in one text made from the rows of table qinglfjj, with one button that leads to
 * the city and another for the longer rules.
 */
import { TableMng } from '../../../core/data/TableMng';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JiangHuBigUI } from './bigwar.ui';
import { visitBigCity } from './visitBigCity';

/** Row of table `shuoming`. */
const RULES = 90;

/** What the war is about. */
export class JiangHuBig extends view(JiangHuBigUI) {
  override init(): void {
    super.init();
    const rules = TableMng.getTB('qinglfjj');
    // Each row becomes a paragraph of its own, in table order, with an empty line between two.
    this.ui.lb_msg.html = rules.aIds.map((id) => rules.v_s(id, 'miaos')).join('<br/><br/>');
    UIHelp.AddClick(this.ui.btn_ok, this, visitBigCity);
    tellRules(this.ui.btn_sm, RULES);
  }
}

import { TableMng } from '../../../core/data/TableMng';
import { SysId } from '../../../defs/SysId';
import { SysOpenMng } from '../../../ui/framework/SysOpenMng';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { tellRules } from '../../../ui/widgets/tellRules';
import { BuildItemUI, BuildUI } from './manors.ui';

class BuildItem extends BuildItemUI {
  refreshData(text: string): void {
    this.lb_text.html = text;
  }
}

const RULES = 81;

/** What building in cities is about. */
export class Build extends view(BuildUI) {
  override init(): void {
    super.init();
    const { btn_ok, btn_sm, lst_rules } = this.ui;
    const rules = TableMng.getTB('jianshejianj');
    const texts = rules.aIds.map((id) => rules.v_s(id, 'miaos'));
    UIHelp.fillList(lst_rules, BuildItem, texts);
    tellRules(btn_sm, RULES);
    UIHelp.AddClick(btn_ok, this, () => SysOpenMng.gInst().OpenSys(SysId.JIANGHU), [], true);
  }
}

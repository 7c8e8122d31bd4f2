import { view } from '../../../ui/framework/view';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { tellRules } from '../../../ui/widgets/tellRules';
import { JieYiHaveRelaUI } from './brothers.ui';
import { fly } from './fly';
import { JieYiHaveRelaUnit } from './JieYiHaveRelaUnit';
import { PBjieyi } from './PBjieyi';
import { placeCards } from './placeCards';
import { RULES } from './rules';

const DURING_CEREMONY = 1;

/** The player's sworn brothers and sisters. */
export class JieYiHaveRela extends view(JieYiHaveRelaUI) {
  override init(): void {
    super.init();
    this.hear(5404, ({ state }) => {
      if (state === DURING_CEREMONY) fly('yisjxzbndy');
      else this.close();
    });
    const { ui } = this;
    CommonBtnHelp.close(ui);
    ui.lb_jyname.text = PBjieyi.msg_GC_5395?.titleName ?? '';
    placeCards(ui.spr_places, JieYiHaveRelaUnit, PBjieyi.getJieYiNum());
    tellRules(ui.btn_sm, RULES);
  }
}

import { UIOpen } from '../../../core/data/registry/openers';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { view } from '../../../ui/framework/view';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { JieYiNorelaUI } from './brothers.ui';
import { JieYiCreate } from './JieYiCreate';
import { RULES } from './rules';

/** The player has no brothers yet. */
export class JieYiNorela extends view(JieYiNorelaUI) {
  override init(): void {
    super.init();
    UIOpen.CommonTitle1Show?.(this.ui, 'res/jieyi/title_jieyi.png', RULES);
    CommonBtnHelp.close(this.ui);
    UIHelp.AddClick(this.ui.btn_create, this, JieYiCreate.create, [], true);
  }
}

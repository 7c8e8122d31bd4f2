/*
 * Shows the sworn group as cards, which are built anew with each 5395 message because they have no
 * refresh of their own. A 5404 answer closes the window, unless its state says that a ceremony is
 * going on.
 */
import { view } from '../../../framework/view';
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
    this.hear(5395, () => this.draw());
    CommonBtnHelp.close(this.ui);
    tellRules(this.ui.btn_sm, RULES);
    this.draw();
  }

  /** One of them may leave while the player looks, and nobody is a brother alone. */
  private draw(): void {
    const { lb_jyname, spr_places } = this.ui;
    const members = PBjieyi.getJieYiNum();
    if (members === 0) {
      this.close();
      return;
    }
    lb_jyname.text = PBjieyi.msg_GC_5395?.titleName ?? '';
    // Without this the new cards would lie on top of the old ones.
    spr_places.destroyChildren();
    // The count is passed along, unlike for a forming group, whose empty places are shown too.
    placeCards(spr_places, JieYiHaveRelaUnit, members);
  }
}

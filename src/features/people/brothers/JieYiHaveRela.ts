import { UIOpen } from '../../../core/data/registry/openers';
import { NetSocket } from '../../../core/net/NetSocket';
import type { GC_5404 } from '../../../proto';
import { UIHelp } from '../../../ui/framework/UIHelp';
import { UILayer } from '../../../ui/framework/UILayer';
import { CommonBtnHelp } from '../../../ui/widgets/CommonBtnHelp';
import { JieYiHaveRelaUI } from './brothers.ui';
import { fly } from './fly';
import { JieYiHaveRelaUnit } from './JieYiHaveRelaUnit';
import { PBjieyi } from './PBjieyi';
import { placeCards } from './placeCards';
import { RULES } from './rules';

const DURING_CEREMONY = 1;

/** The player's sworn brothers and sisters. */
export class JieYiHaveRela extends UILayer<JieYiHaveRelaUI> {
  static create(): void {
    new JieYiHaveRela(JieYiHaveRelaUI).open();
  }

  override init(): void {
    super.init();
    const { ui } = this;
    CommonBtnHelp.close(ui);
    ui.lb_jyname.text = PBjieyi.msg_GC_5395?.titleName ?? '';
    placeCards(ui.spr_places, JieYiHaveRelaUnit);
    UIHelp.AddClick(ui.btn_sm, this, () => UIOpen.WanFaShouMShow?.(RULES), [], true);
  }

  override netResponse(cmd: number): void {
    if (cmd !== 5404) return;
    if ((NetSocket.currProto as GC_5404).state === DURING_CEREMONY) fly('yisjxzbndy');
    else this.close();
  }
}

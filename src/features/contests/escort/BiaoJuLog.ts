/*
 * Lists what happened to carts, with a way to visit the other party. The window draws nothing from
 * stored data: it asks for the records on opening and again whenever message 4415 comes, and each
 * 4410 answer fills the list.
 */
import { PBrole } from '../../../core/data/PBrole';
import { nameHtml } from '../../../core/text/nameHtml';
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { view } from '../../../framework/view';
import type { BiaoRecord } from '../../../proto';
import { HeadItemHelp } from '../../../ui/widgets/HeadItemHelp';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { BiaoJuLogUI, BiaoJuLogUnitUI } from './escort.ui';
import { PBbiaoju } from './PBbiaoju';

const HEAD = 112;
const ROBBED = 1;
const LOST = 2;

class BiaoJuLogUnit extends BiaoJuLogUnitUI {
  private readonly head = HeadItemHelp.Create1(this.sp_head, HEAD);
  /**
   * Whom the button visits; refreshData replaces it, so the handler set up once stays right for a
   * new record.
   */
  private rid = '';

  constructor() {
    super();
    UIHelp.AddClick(this.btn_go, this, () => PBbiaoju.visit(this.rid), [], true);
  }

  refreshData({ rid, head, name, time, type, sysId }: BiaoRecord): void {
    this.rid = rid;
    this.head.updateIcon(head);
    this.lb_title.text = text('who_bj', name);
    this.lb_time.text = ServerTime.getDistNowTimeStr(time);
    const cart = BiaoJuHelp.getCarLvNameHtml(sysId);
    // Both kinds name the other player; any other type names just the cart.
    if (type === ROBBED) this.lb_text.html = text('log_1', nameHtml(name), cart);
    else if (type === LOST) this.lb_text.html = text('log_2', nameHtml(name), cart);
    else this.lb_text.html = text('log_0', cart);
    // No visit where the record names nobody or the player himself.
    this.btn_go.visible = rid !== '' && !PBrole.isSelf(rid);
  }
}

/** Who robbed whom, and which carts came. */
export class BiaoJuLog extends view(BiaoJuLogUI) {
  override init(): void {
    super.init();
    const { ui } = this;
    this.hear(4410, ({ records }) => {
      UIHelp.fillList(ui.lst_bj, BiaoJuLogUnit, records);
      ui.img_empty.visible = records.length === 0;
    });
    this.hear(4402, () => PBbiaoju.hasArrived && this.close());
    this.hear(4415, () => PBbiaoju.askMsg4410());
    // Asked last, when the handler for the answer is already in place.
    PBbiaoju.askMsg4410();
  }
}

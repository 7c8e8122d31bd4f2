/*
 * A popup sells further entries of one kind. The picker passes each chosen count to showPrice, and
 * a click on the button checks the gold and sends the request. The popup then waits for message
 * 5602 to close it. What is left, what can be bought and the price all come from swordTries.
 */
import { ServerTime } from '../../../core/time/ServerTime';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { costText } from '../../../ui/widgets/goodsTexts';
import { pickCount } from '../../../ui/widgets/pickCount';
import { TipHelp } from '../../../ui/widgets/TipHelp';
import { Kind, swordTries, text } from './DaoJianWarHelp';
import { PBdaojianwar } from './PBdaojianwar';
import { DaoJianWarNumTipUI } from './sword.ui';

const ICON = 40;
const RED = '#c8321f';

/** Buys more entries, several at once. */
export class DaoJianWarNumTip extends UILayer<DaoJianWarNumTipUI> {
  constructor(private readonly kind: Kind) {
    super(DaoJianWarNumTipUI);
  }

  static create(kind: Kind): void {
    new DaoJianWarNumTip(kind).open();
  }

  override init(): void {
    super.init();
    const { ui, kind } = this;
    const picker = pickCount(
      this,
      () => swordTries(kind).buyable,
      (count) => this.showPrice(count),
    );
    this.shows(() => {
      const { left, buyable } = swordTries(kind);
      ui.lb_now.text = text('pk_num_0', left);
      ui.lb_pay.text = text('pk_num_1', buyable);
      ui.btn_ok.disabled = buyable === 0;
      picker.step(0);
    });
    UIHelp.AddClick(ui.btn_ok, this, () => {
      picker.clean();
      // The price is taken for the whole chosen count, and the request goes out only if this check
      // returns true.
      if (TipHelp.goldEnoughOrPopPay(swordTries(kind).price(picker.count).num))
        PBdaojianwar.reqPkPay(kind, picker.count);
    });
    this.hear(5602, () => this.close());
    // What follows concerns the masters' recovery clock, so anything meant for both kinds belongs
    // above this line.
    if (kind !== Kind.masters) return;
    this.every(1000, () => this.showTime());
    this.showTime();
  }

  private showPrice(count: number): void {
    this.ui.sp_yb.html = count > 0 ? costText(swordTries(this.kind).price(count), RED, ICON) : '';
  }

  private showTime(): void {
    const { bossPkNumCdTime } = PBdaojianwar;
    // Both times are in seconds. Three seconds past the recovery time gives 0 and not -3.
    const left = Math.max(0, bossPkNumCdTime - ServerTime.GetServerTimeSec());
    this.ui.lb_time.text = text('pk_num_time', bossPkNumCdTime ? ServerTime.toClockHMS(left) : text('pk_num_max'));
  }
}

/*
 * Sells the pack that is next in line and shows its goods, rebate, purchase limit and price. The
 * pack is chosen once on opening and stays the same while the window is open.
 */
import { say } from '../../../core/data/registry/prompts';
import { TableMng } from '../../../core/data/TableMng';
import { VexGlobal } from '../../../core/host/VexGlobal';
import { UIHelp } from '../../../framework/UIHelp';
import { UILayer } from '../../../framework/UILayer';
import { CommonHelp } from '../../../state/CommonHelp';
import { GoodsItemMng } from '../../../ui/widgets/GoodsItemMng';
import { BiaoJuHelp, text } from './BiaoJuHelp';
import { BiaoJuGiftUI } from './escort.ui';

const CELL = { w: 100, h: 100, spaceX: 15, center: true };

/** The pack that the agency sells now. */
export class BiaoJuGift extends UILayer<BiaoJuGiftUI> {
  constructor(private readonly pack: number) {
    super(BiaoJuGiftUI);
  }

  static create(): void {
    const pack = BiaoJuHelp.getBuyLbID();
    // 0 means that no pack is left to sell, so a message takes the place of the window.
    if (pack > 0) new BiaoJuGift(pack).open();
    else say(text('quanbugm'));
  }

  override init(): void {
    super.init();
    const { ui, pack } = this;
    // The same product number gives the price on the button and goes into the payment, so the two
    // cannot differ.
    const product = TableMng.v_n('libao', pack, 'libaodw');
    ui.lbl_goumai.text = text('goumai', TableMng.v_n('libao', pack, 'goumaics'));
    ui.lb_rebate.text = text('rebate', TableMng.v_n('libao', pack, 'fanlied'));
    ui.btn_func.label = CommonHelp.moneyWithSym(CommonHelp.PayMoney(product));
    GoodsItemMng.CreateAndUpdate(ui.sp_goods, TableMng.v_s('libao', pack, 'libaonr'), CELL);
    UIHelp.AddClick(ui.btn_func, this, () => {
      VexGlobal.Pay(product);
      this.close();
    });
  }
}

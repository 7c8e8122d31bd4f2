/*
 * Fills one cell of the recharge list with a product of the chongzhi table and starts its payment
 * on a tap.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { UIHelp } from '../../../../framework/UIHelp';
import { CommonHelp } from '../../../../state/CommonHelp';
import { VipHelp } from '../../../../state/role/VipHelp';
import { RechargeItemUI } from './RechargeView.ui';

/** A product with its price and what comes on top. */
export class RechargeItem extends RechargeItemUI {
  private productId = 0;

  constructor() {
    super();
    // The id is read at the tap and not bound here, so the one handler serves whichever product
    // refreshData set last.
    UIHelp.AddClick(this.box_click, this, () => VexGlobal.Pay(this.productId), [], true);
  }

  refreshData(productId: number): void {
    this.productId = productId;
    const isFirst = !VipHelp.getFirstChongzhi(productId);
    // A product takes its bonus from one column or the other, never from both: firstGive before
    // its first purchase, extraGive afterwards. A bonus of 0 hides the line.
    const bonus = TableMng.v_n('chongzhi', productId, isFirst ? 'firstGive' : 'extraGive');
    this.img_icon.skin = `res/recharge/recharge/${TableMng.v_s('chongzhi', productId, 'iconsrc')}.png`;
    this.lb_yuanbao.text = TableMng.v_s('chongzhi', productId, 'yuanbao');
    this.lb_give.text = String(bonus);
    this.box_give.visible = bonus > 0;
    this.img_first.visible = isFirst;
    this.btn_price.label = CommonHelp.PayMoneyWithSym(productId);
  }
}

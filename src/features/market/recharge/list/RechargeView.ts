/*
 * Shows the page of plain products under a bar that tells how far the next VIP level is. Showing
 * the page redraws both parts from the role and recharge state, while updateInfo asks PBvip for
 * the data. Which products appear, and in what order, is settled by listedProducts, which needs no
 * page and can be called alone.
 */
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { PBvip } from '../../../../state/role/PBvip';
import { VipHelp } from '../../../../state/role/VipHelp';
import { RechargeItem } from './RechargeItem';
import { RechargeViewUI } from './RechargeView.ui';

const LISTED = 1;
/**
 * Must equal the width of BAR in the layout, which is the full length of the bar.
 */
const BAR_WIDTH = 386;

/** The plain products, and how far the next VIP level is. */
export class RechargeView extends ActivityChildBase<RechargeViewUI> {
  override funId = SysId.CHARGE;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/recharge/recharge/cz_title01.png';
  override tabSkin = 'res/recharge/recharge/tab_cz.png';

  constructor() {
    super(RechargeViewUI);
  }

  override createNode(): void {
    super.createNode();
    this.shows(() => this.updateRecharView());
  }

  override updateInfo(): void {
    PBvip.reqRecharget();
  }

  /**
   * Without PBvip.czids the list is filled with no products, while the VIP part is drawn all the
   * same.
   */
  private updateRecharView(): void {
    this.showVip();
    // Nobody is promised the bonus of a first purchase that he has had already.
    UIHelp.fillList(this.ui.lst_items, RechargeItem, PBvip.czids ? listedProducts() : []);
  }

  private showVip(): void {
    const { ui } = this;
    const level = PBrole.getVipLv();
    const isMax = VipHelp.isVipMax(level);
    // At the top there is no next level, so the row of the highest level serves as the target.
    const target = isMax ? VipHelp.getMaxVipLv() : level + 1;
    const needed = TableMng.v_n('vip', target, 'ex');
    // Capped, so that the bar cannot outgrow its track and the rest below cannot turn negative.
    const held = Math.min(PBrole.getVIPEXP(), needed);
    ui.lb_vip.text = `VIP ${level}`;
    // Holding 250 of 1000 gives 386 * 250 / 1000 = 96.5. A level that needs nothing shows a full
    // bar, which also avoids dividing by zero.
    ui.pn_bar.width = needed > 0 ? (BAR_WIDTH * held) / needed : BAR_WIDTH;
    ui.lb_bar.text = `${held}/${needed}`;
    ui.lb_more.text = String(VipHelp.yuanbaoFor(needed - held));
    ui.box_max.visible = isMax;
    ui.box_next.visible = !isMax;
    ui.lb_max.text = ui.lb_next.text = String(target);
  }
}

/** The products of the list, in the order of the table; builds under review sort them by size. */
export function listedProducts(): number[] {
  const table = TableMng.getTB('chongzhi');
  const products = table.aIds
    .map(Number)
    .filter((id) => table.v_n(id, 'type') === LISTED)
    .filter((id) => VexGlobal.TISHEN_RECHANGE_TAG || table.v_n(id, 'tishened') !== 1);
  // Either flag brings the sorting, but only TISHEN_RECHANGE_TAG lets in the rows whose tishened
  // is 1.
  if (!VexGlobal.TISHEN_TAG && !VexGlobal.TISHEN_RECHANGE_TAG) return products;
  // Sorting in place is fine here, as the filters have made a new array and the ids of the table
  // keep their order.
  return products.sort((a, b) => table.v_n(a, 'yuanbao') - table.v_n(b, 'yuanbao'));
}

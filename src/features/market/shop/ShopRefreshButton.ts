/*
 * Shows a shop's refresh button and what the next refresh costs, and sends the request when it is
 * tapped. `show` reads the table row and the server's data for the shop, and leaves the shop's id,
 * the price and whether the limit is reached in fields. A tap works from those fields alone, so
 * `show` has to run again after the shop's data changes. Nothing here counts a refresh by itself.
 */
import { UIOpen } from '../../../core/data/registry/openers';
import { say } from '../../../core/data/registry/prompts';
import { Lang } from '../../../core/text/Lang';
import { UIHelp } from '../../../framework/UIHelp';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { VipHelp } from '../../../state/role/VipHelp';
import { CostHelp } from '../../../ui/widgets/CostHelp';
import { costIcon } from '../../../ui/widgets/costIcon';
import { ItemHelp } from '../bag/ItemHelp';
import { PBshop, ShopRefresh } from './PBshop';
import type { ShopUI } from './Shop.ui';
import { ShopHelp, ShopUpdateKind } from './ShopHelp';

const INK = '#45516b';

/** Asks for new goods: free at first, then for a growing price, and only so many times. */
export class ShopRefreshButton {
  private shopId = 0;
  private isOver = false;
  private cost = '';

  constructor(private readonly ui: ShopUI) {
    ui.spr_update.visible = false;
    UIHelp.AddClick(ui.btn_update, this, this.refresh, [], true);
  }

  show(sysId: number): void {
    const row = ShopHelp.getShopTBLineById(sysId);
    const shop = ShopHelp.getShopDataById(sysId);
    // Set before the early return, so a missing row or shop hides this part while the fields keep
    // their last values.
    this.ui.spr_update.visible = row?.v_n('type') === ShopUpdateKind.server && shop !== undefined;
    if (!row || !shop) return;
    const costs = row.v_s('use').split(',').filter(Boolean);
    this.shopId = shop.id;
    // A `pay` of 0 is never over, even when the limit is 0.
    this.isOver = shop.pay > 0 && shop.pay >= VipHelp.getShopRefresh(costs, sysId);
    // `pay` is the index into the prices, and past their end the last one stays: of two prices,
    // `pay` 1 and `pay` 5 both give the second. An empty list gives an empty string.
    this.cost = costs[shop.pay] ?? costs.at(-1) ?? '';
    this.showPrice(shop.pay === 0);
  }

  private showPrice(isFree: boolean): void {
    const { btn_update, lb_update, box_cost, img_cost, lb_cost } = this.ui;
    btn_update.gray = this.isOver;
    lb_update.visible = isFree || this.isOver;
    lb_update.text = Lang.v('shop', this.isOver ? 'pop_no_update_num' : 'lb_free');
    box_cost.visible = !lb_update.visible;
    const price = ItemCreateHelp.createItemByString(this.cost);
    img_cost.skin = costIcon(price);
    lb_cost.text = String(price.num);
    CostHelp.resIsEnough(lb_cost, price.num, price.type, price.id, INK);
  }

  private refresh(): void {
    const { isOver, cost } = this;
    // The limit comes before the price, so nobody is sent to find more of a cost that would not
    // help.
    if (isOver) say(Lang.v('shop', 'pop_no_update_num'));
    else if (cost && !ItemHelp.checkEnough(cost)) UIOpen.ToolsGetLocalShow?.(ItemCreateHelp.createItemByString(cost));
    else PBshop.updateShop(this.shopId, ShopRefresh.player);
  }
}

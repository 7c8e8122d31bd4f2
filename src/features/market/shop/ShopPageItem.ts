/*
 * Shows one shop as a tab and reports a tap as an event with the shop's gnkf number. The tap
 * leaves the tab's own look alone; the selected state comes with setData.
 */
import { EventMng } from '../../../core/data/registry/EventMng';
import { RedTipMng } from '../../../framework/RedTipMng';
import { UIHelp } from '../../../framework/UIHelp';
import { ShopPageItemUI } from './Shop.ui';
import type { ShopPage } from './ShopHelp';

const DEFAULT_PICTURE = 'tab_shangcheng';

/** The tab of one shop. */
export class ShopPageItem extends ShopPageItemUI {
  private sysId = 0;

  constructor() {
    super();
    UIHelp.AddClick(this.btn_page, this, this.select);
  }

  setData({ tbLine, isSelect }: ShopPage): void {
    this.sysId = tbLine.v_n('gnkf');
    // Rows that name no picture of their own get the default one.
    this.btn_page.skin = `res/shop/pages/${tbLine.v_s('shopbiaoq') || DEFAULT_PICTURE}.png`;
    this.btn_page.selected = isSelect;
    this.img_red.visible = RedTipMng.getRedStatus(this.sysId);
  }

  private select(): void {
    EventMng.instance.event(EventMng.ShopPageSelect, this.sysId);
  }
}

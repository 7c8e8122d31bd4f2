/*
 * Shows the direct packs as a tab of the activity window. updateInfo asks the server, and the
 * answers refill the list through updateTime, which reads the packs from PBzhigou by way of
 * packOffers.
 */
import { AttrId } from '../../../../defs/GameEnum';
import { SysId } from '../../../../defs/SysId';
import { UIHelp } from '../../../../framework/UIHelp';
import { ActivityChildBase } from '../../../../kits/activity/ActivityChildBase';
import { OfferRow } from '../../../../ui/widgets/OfferRow';
import { PBzhigou } from './PBzhigou';
import { packOffers } from './packOffers';
import { ZhiGouUI } from './ZhiGou.ui';

/** Packs that are bought directly. */
export class ZhiGou extends ActivityChildBase<ZhiGouUI> {
  override funId = SysId.ACTIVITY_TEHUI;
  override isActSys = false;
  override resList = [AttrId.YuanBao];
  override titleSkin = 'res/recharge/zhigou/title_thlb.png';
  override tabSkin = 'res/recharge/tab_thlb.png';

  constructor() {
    super(ZhiGouUI);
  }

  override createNode(): void {
    super.createNode();
    this.hear(4331, () => {
      this.isNet = true;
    });
    this.hear([4331, 4332, 4333], () => this.updateTime());
  }

  override updateInfo(): void {
    PBzhigou.askPref();
  }

  /** Sold out packs tell when they come back. */
  override updateTime(): void {
    // Until the first full answer has set isNet, the list is left alone, since the store would
    // have no packs to show.
    if (this.isNet) UIHelp.fillList(this.ui.lst_items, OfferRow, packOffers());
  }
}

/*
 * Puts the plain price list and the offers into one window, with each page keyed by its system id.
 */
import { VexGlobal } from '../../../core/host/VexGlobal';
import { SysId } from '../../../defs/SysId';
import { ActivityLayer } from '../../../kits/activity/ActivityLayer';
import { CustomGiftSys } from './custom/CustomGiftSys';
import { MeiRiTeHuView } from './daily/MeiRiTeHuView';
import { ZhiGou } from './direct/ZhiGou';
import { RechargeView } from './list/RechargeView';
import { RechargeUI } from './Recharge.ui';

/** Everything that is sold for money day by day: plain yuanbao and the offers. */
export class Recharge extends ActivityLayer<RechargeUI> {
  constructor() {
    super(RechargeUI);
  }

  /**
   * Where `iosNoChongzhi` is set, the call does nothing and no window appears.
   */
  static create(sysId?: number): void {
    if (!VexGlobal.iosNoChongzhi) new Recharge().openPage(sysId);
  }

  override setAllChildList(): void {
    this.allChildList = [[SysId.CHARGE, new RechargeView()]];
    // With this flag set, the price list stays the sole page and the offers aren't even built.
    if (VexGlobal.TISHEN_TAG) return;
    this.allChildList.push(
      [SysId.ACTIVITY_TEHUI, new ZhiGou()],
      [SysId.MEI_RI_TE_HUI, new MeiRiTeHuView()],
      [SysId.CUSTOM_GIFT, new CustomGiftSys()],
    );
  }
}

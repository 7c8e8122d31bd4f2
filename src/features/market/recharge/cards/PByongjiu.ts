import { PBrole } from '../../../../core/data/PBrole';
import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import type { GC_5971 } from '../../../../proto';

/** Whether the player has the permanent card, and this week's pack. */
export const PByongjiu = new (class PByongjiu extends Store {
  msg_GC_5971: GC_5971 | null = null;

  readonly askMsg = request(5971);
  /** This week's pack. */
  readonly getReward = request(5972);

  NDGC_5971(message: GC_5971): void {
    this.msg_GC_5971 = message;
  }

  NDGC_5972(): void {
    if (this.msg_GC_5971) this.msg_GC_5971.claimed = true;
  }

  /** The card was bought. */
  NDGC_5973(): void {
    if (this.msg_GC_5971) this.msg_GC_5971.buy = true;
    if (PBrole.rBInfo) PBrole.rBInfo.yongJiu = true;
  }
})();

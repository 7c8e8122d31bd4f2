import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1729 } from '../../../proto';

/** Three bundles for those who have paid for the first time, one a day. */
export const PBfirstGift = new (class PBfirstGift extends Store {
  firstGiftInfo: GC_1729 | null = null;
  /** The player waits for the window. */
  isAwaited = false;

  readonly reqFirstGift = request(1729);
  readonly reqGetGift = request(1730, 'id');

  NDGC_1729(info: GC_1729): void {
    const hasPaidNow = info.day > 0 && (this.firstGiftInfo?.day ?? 0) === 0;
    this.firstGiftInfo = info;
    // What nobody waits for opens nothing, but for the news that the first bundle is there.
    if (!this.isAwaited && !hasPaidNow) return;
    this.isAwaited = false;
    UIOpen.FirstGiftShow_SUI?.();
  }
})();

import { UIOpen } from '../../../core/data/registry/openers';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { whenAnswered } from '../../../core/net/then';
import type { GC_1729 } from '../../../proto';

/** Three bundles for those who have paid for the first time, one a day. */
export const PBfirstGift = new (class PBfirstGift extends Store {
  firstGiftInfo: GC_1729 | null = null;

  readonly reqGetGift = request(1730, 'id');

  /** The answer opens the window. */
  reqFirstGift(): void {
    whenAnswered(1729, () => UIOpen.FirstGiftShow_SUI?.());
    request(1729, {});
  }

  NDGC_1729(info: GC_1729): void {
    const hasPaidNow = info.day > 0 && (this.firstGiftInfo?.day ?? 0) === 0;
    this.firstGiftInfo = info;
    if (hasPaidNow) UIOpen.FirstGiftShow_SUI?.();
  }
})();

/*
 * Holds one record per pack id: 5311 replaces them all, 5312 swaps in the single record that
 * changed.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5311, GC_5312, GongFaGiftInfo } from '../../../proto';

/** Packs for a growing collection of manuals. */
export const PBgongfadclb = new (class PBgongfadclb extends Store {
  isKnown = false;
  private gifts = new Map<number, GongFaGiftInfo>();

  readonly ask = request(5311);
  readonly recReward = request(5312, 'id', 'isFree');

  /**
   * Undefined before the list has come and for an id that it lacks; the caller supplies the
   * default.
   */
  getInfo = (id: number): GongFaGiftInfo | undefined => this.gifts.get(id);

  NDGC_5311({ giftInfos }: GC_5311): void {
    this.isKnown = true;
    this.gifts = new Map(giftInfos.map((gift) => [gift.id, gift]));
  }

  NDGC_5312({ giftInfo }: GC_5312): void {
    if (giftInfo) this.gifts.set(giftInfo.id, giftInfo);
  }
})();

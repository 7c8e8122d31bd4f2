import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type { GC_5141, GC_5142, GC_5143 } from '../../proto';

/** What the player has recharged, and the VIP gifts already bought. */
export const PBvip = new (class PBvip extends Store {
  /** Recharge products bought before; null until the server has told it. */
  czids: readonly number[] | null = null;
  /** VIP levels whose gift was bought; null until the server has told it. */
  vipGifts: readonly number[] | null = null;

  readonly reqRecharget = request(5143);
  readonly reqGifts = request(5142);
  readonly buyGift = request(5141, 'vipLv');

  NDGC_5141({ vipLv }: GC_5141): void {
    this.vipGifts = [...(this.vipGifts ?? []), vipLv];
  }

  NDGC_5142({ vipLv }: GC_5142): void {
    this.vipGifts = vipLv;
  }

  NDGC_5143({ czIds }: GC_5143): void {
    this.czids = czIds;
  }
})();

import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { NetSocket } from '../../../core/net/NetSocket';
import type { GC_5141, GC_5142, GC_5143 } from '../../../proto';

/** What the player has recharged, and the VIP gifts already bought. */
export const PBvip = new (class PBvip extends Store {
  /** Recharge products bought before. */
  czids: readonly number[] = [];
  /** VIP levels whose gift was bought. */
  vipGifts: readonly number[] = [];

  reqRecharget(): void {
    NetSocket.sendMsg(5143, {});
  }

  reqGifts(): void {
    NetSocket.sendMsg(5142, {});
  }

  buyGift(vipLv: number): void {
    NetSocket.sendMsg(5141, { vipLv });
  }

  NDGC_5141({ vipLv }: GC_5141): void {
    this.vipGifts = [...this.vipGifts, vipLv];
  }

  NDGC_5142({ vipLv }: GC_5142): void {
    this.vipGifts = vipLv;
  }

  NDGC_5143({ czIds }: GC_5143): void {
    this.czids = czIds;
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBvip: typeof PBvip;
  }
}
provide('PBvip', PBvip);

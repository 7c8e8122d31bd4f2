import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5521, GC_5522, GC_5523, GC_5524 } from '../../../proto';

/** Kites that carry away what is left to say. */
export const PBact230321 = new (class PBact230321 extends EventStore<GC_5521> {
  /** What the last kites have brought back. */
  brought = '';

  readonly ask = request(5521);
  readonly askLingqu = request(5522);
  readonly askCreate = request(5523, 'id', 'times');
  readonly askGift = request(5525, 'id');

  NDGC_5521(info: GC_5521): void {
    this.opened(info);
  }

  NDGC_5522({ receivedLogin }: GC_5522): void {
    this.patch({ receivedLogin });
  }

  NDGC_5523({ reward }: GC_5523): void {
    this.brought = reward;
  }

  NDGC_5524({ update }: GC_5524): void {
    this.put('gifts', ...update);
  }
})();

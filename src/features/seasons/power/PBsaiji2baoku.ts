import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5761 } from '../../../proto';

/** What the cities of the player's power bring, and his share of it. */
export const PBsaiji2baoku = new (class PBsaiji2baoku extends Store {
  info: GC_5761 | null = null;

  readonly askNet = request(5761);

  NDGC_5761(message: GC_5761): void {
    this.info = message;
  }
})();

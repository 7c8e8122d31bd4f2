/*
 * Keeps the server's last answer about recharging and adds each reward id that a claim confirms.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1250, GC_1251 } from '../../../proto';

/** What was recharged in a period. */
export const PBleijichongzhi = new (class PBleijichongzhi extends Store {
  data: GC_1250 | null = null;

  readonly ask = request(1250);
  readonly reqGet = request(1251, 'id');

  NDGC_1250(data: GC_1250): void {
    this.data = data;
  }

  /**
   * A confirmation that comes before any data is dropped.
   */
  NDGC_1251({ id }: GC_1251): void {
    this.data?.hasGetIds.push(id);
  }
})();

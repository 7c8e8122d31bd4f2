import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import type { GC_4311, GC_4312 } from '../../../../proto';

/** Both month cards are known by their products. */
export const ORDINARY_CARD = 30001;
export const SUPER_CARD = 30002;

/** How long the month cards run, and whether today's award is taken. */
export const PBmonthcard = new (class PBmonthcard extends Store {
  info: GC_4311 | null = null;

  readonly reqInfo = request(4311);
  readonly reqGeAward = request(4312, 'id');

  NDGC_4311(message: GC_4311): void {
    this.info = message;
  }

  NDGC_4312({ id }: GC_4312): void {
    if (!this.info) return;
    if (id === ORDINARY_CARD) this.info.ordinaryRew = 1;
    if (id === SUPER_CARD) this.info.superRew = 1;
  }
})();

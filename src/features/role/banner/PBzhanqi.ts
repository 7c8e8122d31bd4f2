import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1361, GC_1362 } from '../../../proto';

/** The war banner. */
export const PBzhanqi = new (class PBzhanqi extends Store {
  /** How many stars it has; null until the server has told it. */
  zhanqiLevel: number | null = null;

  readonly reqInfo = request(1361);
  readonly reqUp = request(1362);

  NDGC_1361({ star }: GC_1361): void {
    this.zhanqiLevel = star;
  }

  NDGC_1362({ star }: GC_1362): void {
    this.zhanqiLevel = star;
  }
})();

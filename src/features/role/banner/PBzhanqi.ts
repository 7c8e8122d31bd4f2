import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1361, GC_1362 } from '../../../proto';

/** How many stars the war banner has. */
export const PBzhanqi = new (class PBzhanqi extends Store {
  zhanqiLevel = 0;

  readonly reqInfo = request(1361);
  readonly reqUp = request(1362);

  NDGC_1361({ star }: GC_1361): void {
    this.zhanqiLevel = star;
  }

  NDGC_1362({ star }: GC_1362): void {
    this.zhanqiLevel = star;
  }
})();

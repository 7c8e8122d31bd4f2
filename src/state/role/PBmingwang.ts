import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type { GC_3772 } from '../../proto';
import { RoleHelp } from './RoleHelp';

/** The role's fame. */
export const PBmingwang = new (class PBmingwang extends Store {
  /** The fame level; unknown before the login snapshot. */
  currLV: number | undefined = undefined;

  readonly reqUpdrade = request(3772);

  NDGC_3772({ lv }: GC_3772): void {
    if (lv === this.currLV) return;
    this.currLV = lv;
    RoleHelp.checkSpeOpen_MingW(lv);
  }
})();

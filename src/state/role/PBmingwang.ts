import { provide } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { NetSocket } from '../../core/net/NetSocket';
import type { GC_3772 } from '../../proto';
import { RoleHelp } from './RoleHelp';

/** The role's fame. */
export const PBmingwang = new (class PBmingwang extends Store {
  /** The fame level; unknown before the login snapshot. */
  currLV: number | undefined = undefined;

  reqUpdrade(): void {
    NetSocket.sendMsg(3772, {});
  }

  NDGC_3772({ lv }: GC_3772): void {
    if (lv === this.currLV) return;
    this.currLV = lv;
    RoleHelp.checkSpeOpen_MingW(lv);
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBmingwang: typeof PBmingwang;
  }
}
provide('PBmingwang', PBmingwang);

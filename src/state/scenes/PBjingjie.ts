import { PBrole } from '../../core/data/PBrole';
import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type { GC_5581, GC_5582, GC_5584, TiaoJian } from '../../proto';

/** The tasks that lead to the next realm, as the server sees them. */
export const PBjingjie = new (class PBjingjie extends Store {
  msg_5581: GC_5581 | null = null;

  get task(): TiaoJian | undefined {
    return this.msg_5581?.tiaoJian;
  }

  /** The answer opens the scene of the realm. */
  readonly askInfo = request(5581);
  /** The player has done what the task asked for. */
  readonly saveTaskPro = request(5582, 'renWuId');

  NDGC_5581(message: GC_5581): void {
    this.msg_5581 = message;
  }

  NDGC_5582(message: GC_5582): void {
    this.msg_5581 = message;
  }

  NDGC_5584(message: GC_5584): void {
    this.msg_5581 = message;
    if (PBrole.rBInfo) PBrole.rBInfo.jingJie = message.jingJie ?? 0;
  }
})();

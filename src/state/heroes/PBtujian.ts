import { Store } from '../../core/data/Store';
import { request, requestLast } from '../../core/net/request';
import { SysId } from '../../defs/SysId';
import type { GC_1221, GC_1222 } from '../../proto';

export enum TujianType {
  heroes = 1,
  manuals = 2,
  weapons = 3,
}

/** The collection that the player looked at last: what he has ever owned, and which rewards wait. */
export const PBtujian = new (class PBtujian extends Store {
  type = 0;
  activeIds: number[] = [];
  canGetIds: number[] = [];
  readonly funcIdList = [SysId.GEN_TUJIAN, SysId.SHENB_TUJIAN, SysId.GONGFA_TUJIAN] as const;

  readonly reqList = requestLast(1221, 'type');
  readonly reqGet = request(1222, 'type', 'id');

  NDGC_1221({ type, activeIds, canGetIds }: GC_1221): void {
    Object.assign(this, { type, activeIds, canGetIds });
  }

  NDGC_1222({ id }: GC_1222): void {
    this.canGetIds = this.canGetIds.filter((other) => other !== id);
  }
})();

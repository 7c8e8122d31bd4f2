/*
 * Keeps the answer to 3751 as the whole state and folds the three later answers into it. Each of
 * them goes through `change`, which looks for the entry of the same `type`.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_3751, GC_3752, GC_3753, GC_3754, MaterialVo } from '../../../proto';

/** Places where materials are found. */
export const PBcailiaofb = new (class PBcailiaofb extends EventStore<GC_3751> {
  readonly ask = request(3751);
  readonly reqTZ = request(3752, 'type', 'id');
  readonly reqSD = request(3753, 'type', 'id');
  readonly buySD = request(3754, 'type', 'num');

  NDGC_3751(info: GC_3751): void {
    this.opened(info);
  }

  NDGC_3752(change: GC_3752): void {
    this.change(change);
  }

  NDGC_3753(change: GC_3753): void {
    this.change(change);
  }

  NDGC_3754(change: GC_3754): void {
    this.change(change);
  }

  private change(change: Partial<MaterialVo>): void {
    const place = this.info?.materials.find(({ type }) => type === change.type);
    // Written into the entry itself: fields that the answer lacks keep their values, and an
    // unknown type changes nothing.
    if (place) Object.assign(place, change);
  }
})();

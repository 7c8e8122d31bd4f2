/*
 * Takes the whole state from answer 3851 and hands the later ones to `patch`, so that passing,
 * claiming and resetting all work on the one record in `info`. The requests themselves change
 * nothing here; only answers do.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_3851, GC_3852, GC_3853, GC_3854 } from '../../../proto';

/** How far a dungeon was passed, and what was claimed for it. */
export const PBfubenpass = new (class PBfubenpass extends EventStore<GC_3851> {
  readonly ask = request(3851);
  readonly markPass = request(3852, 'id');
  readonly getReward = request(3853, 'id');
  readonly resetFuben = request(3854);

  NDGC_3851(info: GC_3851): void {
    this.opened(info);
  }

  NDGC_3852(progress: GC_3852): void {
    this.patch(progress);
  }

  NDGC_3853(claims: GC_3853): void {
    this.patch(claims);
  }

  NDGC_3854(progress: GC_3854): void {
    this.patch(progress);
  }
})();

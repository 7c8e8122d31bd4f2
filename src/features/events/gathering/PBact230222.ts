/*
 * Holds the tasks and packs of the ferry event: the first reply opens the store, and the answer to
 * a claim brings an id, by which one entry is marked as claimed.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_2630, GC_2631, GC_2632 } from '../../../proto';

/** Old friends at the ferry: tasks and packs. */
export const PBact230222 = new (class PBact230222 extends EventStore<GC_2630> {
  readonly ask = request(2630);
  readonly reqTaskAward = request(2631, 'id');
  readonly reqBagAward = request(2632, 'id');

  NDGC_2630(info: GC_2630): void {
    this.opened(info);
  }

  NDGC_2631({ id }: GC_2631): void {
    this.claimed('tasks', id);
  }

  NDGC_2632({ id }: GC_2632): void {
    this.claimed('gifts', id);
  }
})();

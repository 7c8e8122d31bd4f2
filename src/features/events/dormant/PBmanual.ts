/*
 * Takes the list of manuals from answer 5121 and then changes single entries in place: 5122 marks
 * one as claimed, 5123 clears its `needChecked`. An id that is not in the list changes nothing.
 */
import { report, request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5121, GC_5122, GC_5123 } from '../../../proto';

const CLAIMED = 2;

/** Books of tasks. */
export const PBmanual = new (class PBmanual extends EventStore<GC_5121> {
  readonly ask = request(5121);
  readonly receive = request(5122, 'id');
  readonly changRed = report(5123, 'id');

  NDGC_5121(info: GC_5121): void {
    this.opened(info);
  }

  NDGC_5122({ id }: GC_5122): void {
    const manual = this.find('manuals', id);
    if (manual) manual.state = CLAIMED;
  }

  NDGC_5123({ id }: GC_5123): void {
    const manual = this.find('manuals', id);
    if (manual) manual.needChecked = false;
  }
})();

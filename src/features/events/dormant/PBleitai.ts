import { request, requestLast } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_1340, GC_1341 } from '../../../proto';

/** Rankings of the ring, one for each level. */
export const PBleitai = new (class PBleitai extends EventStore<GC_1340> {
  /** The ranking that was asked for last. */
  rankData: GC_1341 | null = null;

  readonly ask = request(1340);
  readonly reqRank = requestLast(1341, 'lv');
  readonly getTargetReward = request(1342, 'id');

  NDGC_1340(info: GC_1340): void {
    this.opened(info);
  }

  NDGC_1341(ranks: GC_1341): void {
    this.rankData = ranks;
  }

  /** The next answer to `ask` tells what was claimed. */
  NDGC_1342(): void {}
})();

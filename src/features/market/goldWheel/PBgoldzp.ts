import { request, requestEach } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5281, GC_5282, GC_5284 } from '../../../proto';

/** The golden wheel: all who turn it fill one pool, and some cells pay a share of it. */
export const PBgoldzp = new (class PBgoldzp extends EventStore<GC_5281> {
  /** What the last turn brought: prizes as they stand on the wheel, and what came into the bag. */
  won = { rewards: '', bagRewards: '' };

  readonly ask = requestEach(5281);
  readonly reqTurnTable = request(5282, 'isTen');
  readonly exit = requestEach(5285);

  NDGC_5281(info: GC_5281): void {
    this.opened(info);
  }

  NDGC_5282({ freeCnt, rewards, bagRewards, pool }: GC_5282): void {
    this.won = { rewards, bagRewards };
    this.patch({ freeCnt, pool });
  }

  NDGC_5284({ isSkip }: GC_5284): void {
    this.patch({ isSkip });
  }

  /** The server has seen that the player left. */
  NDGC_5285(): void {}
})();

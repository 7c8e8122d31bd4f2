import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5291, GC_5292, GC_5294 } from '../../../proto';

/** Six cards face down. What they hide is known to the server alone. */
export const PBgoldfp = new (class PBgoldfp extends EventStore<GC_5291> {
  /** The card that was turned last, from 1. */
  playEffPos = 0;
  /** New cards have come, and nobody has seen them being shuffled. */
  refreshEff = false;
  private wantsCards = false;

  readonly ask = request(5291);
  readonly reqOpenCard = request(5292, 'cardPos');
  readonly reqLeiJiReward = request(5294, 'id');
  private readonly reqCards = request(5293);

  readonly reqRefreshCard = (): void => {
    this.wantsCards = true;
    this.reqCards();
  };

  /** A refusal changes no count, so nothing is shuffled. */
  NDGC_5291(info: GC_5291): void {
    const { refreshCnt, buyRefreshCnt } = this.info ?? info;
    const isDealt = info.refreshCnt !== refreshCnt || info.buyRefreshCnt !== buyRefreshCnt;
    if (this.wantsCards && isDealt) {
      this.refreshEff = true;
      this.wantsCards = false;
    }
    this.opened(info);
  }

  NDGC_5292({ cardPos, cardReward, ...counts }: GC_5292): void {
    this.playEffPos = cardPos;
    if (this.info) this.info.cardReward[cardPos - 1] = cardReward;
    this.patch(counts);
  }

  NDGC_5294({ id }: GC_5294): void {
    this.info?.receivedRewardId.push(id);
  }
})();

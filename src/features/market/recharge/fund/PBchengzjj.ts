import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import type { GC_5251, GC_5252 } from '../../../../proto';

/** The growth funds that the player has bought, and what they have paid out. */
export const PBchengzjj = new (class PBchengzjj extends Store {
  /** Products. */
  activeCzIds: readonly number[] = [];
  /** The server has told which they are; before, none is for sale. */
  isKnown = false;
  /** Rows of table `chengzhangdl`. */
  receivedIds: readonly number[] = [];

  readonly reqCZJJInfo = request(5251);
  readonly reqGetReward = request(5252, 'id');

  NDGC_5251({ activeCzIds, receivedIds }: GC_5251): void {
    this.isKnown = true;
    this.activeCzIds = activeCzIds;
    this.receivedIds = receivedIds;
  }

  NDGC_5252({ id }: GC_5252): void {
    this.receivedIds = [...this.receivedIds, id];
  }
})();

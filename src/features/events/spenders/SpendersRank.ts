/*
 * Keeps two rankings in two separate stores, each filled whole by the answer to its own request,
 * and turns a server's row into a holder for the ranking page.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { Holder } from '../../../kits/kinds/ranks';
import type { GC_1727, GC_1728, PayRankVo } from '../../../proto';

/**
 * Everything but `score` passes on unchanged.
 */
export const holderOf = ({ score, ...place }: PayRankVo): Holder => ({ ...place, charmCnt: Number(score) });

/** Who has paid in most. */
export const incomeRank = new (class IncomeRank extends EventStore<GC_1727> {
  readonly ask = request(1727);

  NDGC_1727(ranks: GC_1727): void {
    this.opened(ranks);
  }
})();

/** Who has spent most. */
export const spendingRank = new (class SpendingRank extends EventStore<GC_1728> {
  readonly ask = request(1728);

  NDGC_1728(ranks: GC_1728): void {
    this.opened(ranks);
  }
})();

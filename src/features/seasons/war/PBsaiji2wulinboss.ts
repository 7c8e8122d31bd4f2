import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { ForceWuLinRank, GC_5911, GC_5912, GC_5913, OccupyInfo2 } from '../../../proto';

/** What the wars of the second season bring to powers. Lists are null until they are told. */
export const PBsaiji2wulinboss = new (class PBsaiji2wulinboss extends Store {
  /** Server second at which the ranking is settled. */
  rankTime = 0;
  rank: ForceWuLinRank | null = null;
  rankList: readonly ForceWuLinRank[] | null = null;
  cityList: readonly OccupyInfo2[] | null = null;
  /** The power that holds the great city; 0 for none, null until it is told. */
  bossPowerId: number | null = null;

  readonly reqRank = request(5911);
  readonly reqGetCity = request(5912);
  readonly reqGetWar = request(5913);

  NDGC_5911({ endTime, forceWuLinRanks, myForceWuLinRank }: GC_5911): void {
    this.rankTime = endTime;
    this.rankList = forceWuLinRanks;
    this.rank = myForceWuLinRank ?? null;
  }

  NDGC_5912({ info }: GC_5912): void {
    this.cityList = info;
  }

  NDGC_5913({ forceId }: GC_5913): void {
    this.bossPowerId = forceId;
  }
})();

import { Store } from '../../core/data/Store';
import { request, requestLast } from '../../core/net/request';
import type {
  GC_3301,
  GC_3302,
  GC_3303,
  GC_3304,
  GC_3305,
  RankInfo,
  RankRewardInfo,
  RankSimpleInfo,
} from '../../proto';

const ALL_TYPES = -1;

/** The leaderboards, as far as the server was asked for them. */
export const PBrank = new (class PBrank extends Store {
  /** The first of each leaderboard. */
  allRanks: RankSimpleInfo[] = [];
  /** The leaderboard asked for last, its type, and the player's own entry in it. */
  ranks: RankInfo[] = [];
  type = 0;
  myInfo: RankInfo | null = null;
  worldLv = 0;
  awards: RankRewardInfo[] = [];

  readonly reqRanks = requestLast(3301, 'type');
  readonly reqWorldLv = request(3302);

  reqAwards(type = ALL_TYPES): void {
    requestLast(3303, { type });
  }

  /** Claims an award. */
  readonly getById = requestLast(3304, 'id');
  readonly lookAllRankInfo = request(3305);

  NDGC_3301({ type, rankList, myRank }: GC_3301): void {
    this.type = type;
    this.ranks = rankList;
    this.myInfo = myRank ?? null;
  }

  NDGC_3302({ worldLv }: GC_3302): void {
    this.worldLv = worldLv;
  }

  NDGC_3303({ rewardList }: GC_3303): void {
    this.awards = rewardList;
  }

  NDGC_3304({ rewardInfo }: GC_3304): void {
    this.awards = this.awards.map((award) => (award.id === rewardInfo.id ? rewardInfo : award));
  }

  NDGC_3305({ simpleInfos }: GC_3305): void {
    this.allRanks = simpleInfos;
  }
})();

/*
 * Keeps the ladder's state as the server last sent it, beside the requests that ask for it or act
 * on it. Each `NDGC_` method takes the message of its number. Messages 3841, 3842 and 3848 replace
 * what is held, while 3844 and 3846 amend the state from 3841 and do nothing before it has come.
 */
import { Store } from '../../../core/data/Store';
import { request, requestOne } from '../../../core/net/request';
import type { GC_3841, GC_3842, GC_3844, GC_3846, GC_3848, YDReplay } from '../../../proto';

/** The season's ladder: duels for points with opponents whom the server offers. */
export const PBydcontest = new (class PBydcontest extends Store {
  detailData: GC_3841 | null = null;
  rankData: GC_3848 | null = null;
  reports: readonly YDReplay[] = [];

  readonly lookYDContest = request(3841);
  readonly lookReports = request(3842);
  readonly buyChallenge = request(3844);
  /** Other opponents; they come as a new state. */
  readonly updatePlayers = request(3845);
  readonly getAwardById = request(3846, 'rewardId');
  readonly lookRanks = request(3848);
  readonly fight = requestOne(3849, 'targetRid', 'targetScore', 'targetNpcId', 'isBuy');
  readonly lookReplay = request(3850, 'filePath');

  NDGC_3841(message: GC_3841): void {
    this.detailData = message;
  }

  NDGC_3842({ replays }: GC_3842): void {
    this.reports = replays;
  }

  NDGC_3844({ leftCnt, buyCnt }: GC_3844): void {
    // Only the two counts are copied, so the rest of the state stays as it was.
    if (this.detailData) Object.assign(this.detailData, { leftCnt, buyCnt });
  }

  NDGC_3846({ rewardId }: GC_3846): void {
    this.detailData?.receivedRewards.push(rewardId);
  }

  NDGC_3848(message: GC_3848): void {
    this.rankData = message;
  }
})();

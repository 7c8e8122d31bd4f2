import { provide } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import { whenFetched } from '../../../framework/whenFetched';
import { byRank } from '../../../kits/people/byRank';
import type { BetInfo, GC_5221, GC_5222, GC_5223, GC_5224, GC_5226, RaceEndInfo } from '../../../proto';

/** The race over the roofs: its times, the bets on it, and how it went. */
export const PBflyrace = new (class PBflyrace extends Store {
  nextStartTime = 0;
  betEndTime = 0;
  endTime = 0;
  /** Second 0 of the race. */
  startTime = 0;
  /** Where everybody is at each second; empty without a race to show. */
  dataStr = '';
  /** By rank. */
  endInfos: RaceEndInfo[] = [];
  /** Who runs, by lane. */
  runners: readonly number[] = [];
  betInfos: BetInfo[] = [];
  /** -1 before the server has said anything. */
  betCnt = -1;
  /** The own bets of the race: "runner_count" joined by ",". */
  betRecord = '';
  /** From when on the feathers can be claimed. */
  rewardTs = 0;
  autoTipEnter = false;
  /** Who has left isn't called back by the next race. */
  private isInside = false;

  readonly askBets = request(5222);
  readonly bet = request(5223, 'npcId', 'cnt');
  readonly claimFeathers = request(5226);

  enterFlyrace(): void {
    this.isInside = true;
    requestEach(5221, {});
  }

  leave(): void {
    this.isInside = false;
    requestEach(5225, {});
  }

  protected override keep() {
    return ['betRecord', 'autoTipEnter'] as const;
  }

  NDGC_5221({ openTime, betEndTime, endTime, endInfos, rewardTs, betCnt }: GC_5221): void {
    this.nextStartTime = openTime;
    this.betEndTime = betEndTime;
    this.endTime = endTime;
    this.endInfos = byRank(endInfos);
    this.runners = endInfos.map(({ npcId }) => npcId);
    this.rewardTs = rewardTs;
    this.betCnt = betCnt;
    if (this.isInside)
      whenFetched(import('./FlyRacingMainView'), ({ FlyRacingMainView }) => FlyRacingMainView.create());
  }

  NDGC_5222({ betInfos }: GC_5222): void {
    this.betInfos = betInfos;
    this.runners = betInfos.map(({ npcId }) => npcId);
    this.countBets();
  }

  NDGC_5223({ npcId, curCnt }: GC_5223): void {
    const info = this.betInfos.find((one) => one.npcId === npcId);
    if (info) info.betCnt = curCnt;
    this.countBets();
  }

  NDGC_5224({ nextStartTime, endInfos, dataStr, startTime, endTime, betRecord }: GC_5224): void {
    this.nextStartTime = nextStartTime;
    // They come by lane.
    this.runners = endInfos.map(({ npcId }) => npcId);
    this.endInfos = byRank(endInfos);
    this.dataStr = dataStr;
    this.startTime = startTime;
    this.endTime = endTime;
    this.betRecord = betRecord;
  }

  NDGC_5226({ rewardTs }: GC_5226): void {
    this.rewardTs = rewardTs;
  }

  /** Whether the player has bet on somebody in the race that is shown. */
  hasBetOn(npcId: number): boolean {
    return this.betRecord.split(',').some((bet) => bet.split('_')[0] === String(npcId));
  }

  private countBets(): void {
    this.betCnt = this.betInfos.reduce((sum, { betCnt }) => sum + betCnt, 0);
  }
})();

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBflyrace: typeof PBflyrace;
  }
}
provide('PBflyrace', PBflyrace);

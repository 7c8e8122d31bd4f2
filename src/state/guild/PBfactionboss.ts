/*
 * Holds the guild boss event as the server describes it and queues what a view has yet to play. A
 * full 3911 message replaces the detail and the ranking; later messages patch that detail in place
 * or append to the four waiting lists. Views read through the getters and empty a list with its
 * clear method once they have used it. Until a 3911 has come, patches to the detail and new
 * players are dropped.
 */
import { provide } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { request, requestEach } from '../../core/net/request';
import type {
  BossPlayerModel,
  BossRankInfo,
  BossRobPlayer,
  BossRobRecord,
  GC_3911,
  GC_3913,
  GC_3914,
  GC_3916,
  GC_3917,
  GC_3918,
  GC_3919,
  GC_3920,
  GC_3921,
  GC_3922,
  GC_3923,
  GC_3924,
} from '../../proto';

/** The leader of the jianghu, whom all guilds fight at once. What can't be shown during a fight waits here. */
export const PBfactionboss = new (class PBfactionboss extends Store {
  detailData: GC_3911 | null = null;
  rankData: GC_3919 | null = null;
  /** Players whose score can be robbed. */
  robs: BossRobPlayer[] = [];
  records: BossRobRecord[] = [];
  waitEntrances: BossPlayerModel[] = [];
  /** Role ids of those who attacked. */
  waitFights: string[] = [];
  waitBarrages: GC_3923[] = [];
  waitChatBarrages: GC_3924[] = [];
  /** The comments fly over the stage. */
  barrageState = true;
  /** The event has offered itself today. */
  autoTipEnter = false;

  protected override keep(): readonly (keyof this)[] {
    return ['autoTipEnter'];
  }

  // ---- requests ----

  readonly lookFactionBoss = requestEach(3911);

  exit(): void {
    // Only the waiting lists are emptied; the detail and the ranking stay readable after leaving.
    this.clearWaitDatas();
    requestEach(3912, {});
  }

  readonly lookRobs = request(3914);
  readonly rob = request(3916, 'targetRid');
  readonly challenge = request(3917);
  readonly lookRecords = request(3918);
  readonly lookRanks = request(3919);
  readonly sendBarrage = request(3925, 'content');

  // ---- what views read ----

  getDetailData(): GC_3911 | null {
    return this.detailData;
  }

  getPlayers(): readonly BossPlayerModel[] {
    // This is the live array, so players that 3913 adds later show up in it until the next 3911
    // brings another one.
    return this.detailData?.models ?? [];
  }

  getRankData(): GC_3919 | null {
    return this.rankData;
  }

  getPlayerRanks(): readonly BossRankInfo[] {
    return this.rankData?.playerRank ?? [];
  }

  getFactionRanks(): readonly BossRankInfo[] {
    return this.rankData?.armyRank ?? [];
  }

  getRobs(): readonly BossRobPlayer[] {
    return this.robs;
  }

  getRecords(): readonly BossRobRecord[] {
    return this.records;
  }

  getWaitEntrances(): readonly BossPlayerModel[] {
    return this.waitEntrances;
  }

  getWaitFights(): readonly string[] {
    return this.waitFights;
  }

  getWaitBarrages(): readonly GC_3923[] {
    return this.waitBarrages;
  }

  getWaitChatBarrages(): readonly GC_3924[] {
    return this.waitChatBarrages;
  }

  getBarrageState(): boolean {
    return this.barrageState;
  }

  changeBarrageState(isShown: boolean): void {
    // The flag is only stored: comments go on queueing in both barrage lists while it is false.
    this.barrageState = isShown;
  }

  clearWaitEntrances(): void {
    // A new array takes the place of the old one, so a list fetched earlier keeps its entries and
    // must be fetched again to see new ones.
    this.waitEntrances = [];
  }

  clearWaitFights(): void {
    this.waitFights = [];
  }

  clearWaitBarrages(): void {
    this.waitBarrages = [];
  }

  clearWaitChatBarrages(): void {
    this.waitChatBarrages = [];
  }

  clearWaitDatas(): void {
    this.clearWaitEntrances();
    this.clearWaitFights();
    this.clearWaitBarrages();
    this.clearWaitChatBarrages();
  }

  private changeDetail(changes: Partial<GC_3911>): void {
    // Merges into the existing object, so whoever holds the detail sees the change, and fields not
    // named keep their values.
    if (this.detailData) Object.assign(this.detailData, changes);
  }

  // ---- what the server sends ----

  NDGC_3911(message: GC_3911): void {
    this.detailData = message;
    // A detail without a ranking resets it to null, even if a 3919 had filled it before.
    this.rankData = message.rankInfo ?? null;
  }

  NDGC_3913({ models }: GC_3913): void {
    if (!this.detailData) return;
    for (const player of models) {
      // Someone already present makes no second entrance. With a and b in the detail, a message
      // with a, c and c adds c once to both lists.
      if (this.detailData.models.some(({ rid }) => rid === player.rid)) continue;
      this.detailData.models.push(player);
      this.waitEntrances.push(player);
    }
  }

  NDGC_3914({ players }: GC_3914): void {
    this.robs = players;
  }

  NDGC_3916({ robCnt, robCd }: GC_3916): void {
    this.changeDetail({ robCnt, robCd });
  }

  NDGC_3917({ challCnt, challCd }: GC_3917): void {
    this.changeDetail({ challCnt, challCd });
  }

  NDGC_3918({ records }: GC_3918): void {
    this.records = records;
  }

  NDGC_3919(message: GC_3919): void {
    this.rankData = message;
  }

  NDGC_3920({ endTime, bossId, robCnt, challCnt, bossConfigId }: GC_3920): void {
    this.changeDetail({ endTime, bossId, robCnt, challCnt, bossConfigId });
  }

  NDGC_3921({ attRid }: GC_3921): void {
    // Repeats are kept, so a role that attacks twice is queued twice.
    this.waitFights.push(attRid);
  }

  NDGC_3922({ nextStart }: GC_3922): void {
    // Entrances, attacks and comments still waiting are discarded here, before the next start is
    // noted and `bossId` becomes 0; the next 3920 sets a new id.
    this.clearWaitDatas();
    this.changeDetail({ startTime: nextStart, bossId: 0 });
  }

  NDGC_3923(message: GC_3923): void {
    this.waitBarrages.push(message);
  }

  NDGC_3924(message: GC_3924): void {
    this.waitChatBarrages.push(message);
  }
})();

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBfactionboss: typeof PBfactionboss;
  }
}
provide('PBfactionboss', PBfactionboss);

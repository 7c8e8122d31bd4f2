/*
 * Keeps what the server has told about the tournament and sends the player's requests. Message
 * 3881 brings the whole state into info, and later messages mostly patch parts of it, doing
 * nothing to it while it is null. The stage in mineType decides which row of the points belongs to
 * the player. Asking for the info allows the main view to open with the answer, and leaving
 * forbids it again.
 */
import { PBrole } from '../../../core/data/PBrole';
import { provide, use } from '../../../core/data/registry/helpers';
import { Store } from '../../../core/data/Store';
import { request, requestEach } from '../../../core/net/request';
import {
  create,
  type GC_3881,
  type GC_3882,
  type GC_3883,
  type GC_3884,
  type GC_3885,
  type GC_3887,
  type GC_3888,
  type GC_3891,
  type GC_3901,
  type GC_3902,
  type GC_3903,
  type GC_3905,
  type PointInfo,
  type PointReport,
  type RankEntry,
  type TheOneItem,
} from '../../../proto';
import { Stage } from './Stage';

const FEED = 50;

/** The tournament: points, the tree of the best 32, and a champion. */
export const PBtheone = new (class PBtheone extends Store {
  /**
   * Null from reqInfo until the answer; patches that arrive in between are dropped, since the
   * answer replaces everything.
   */
  info: GC_3881 | null = null;
  jingcaiInfo: GC_3887 | null = null;
  /**
   * A value of Stage, set by messages 3881 and 3903.
   */
  mineType = 0;
  shopDataMap = new Map<number, TheOneItem>();
  /** When the tournament begins or ends. */
  iconTime: GC_3901 | null = null;
  reports: readonly PointReport[] = [];
  myRank: RankEntry | null = null;
  /** He has closed its screens, and what was asked for before opens none. */
  private hasLeft = false;

  readonly LookReport = request(3884);
  readonly reqJingCai = request(3887, 'lvId');
  readonly reqYaZhu = request(3888, 'onlyId', 'pledge', 'num', 'lvId');
  readonly reqReport = request(3904, 'path');
  readonly reqMoBai = request(3905);

  reqInfo(): void {
    this.info = null;
    this.hasLeft = false;
    request(3881, {});
  }

  /** Leaves the tournament's screens. */
  exit(): void {
    this.hasLeft = true;
    requestEach(3894, {});
  }

  reqShopBuy(id: number, num = 1): void {
    request(3891, { id, num });
  }

  /** The player's level bracket, as far as the lists know him; 0 where there are none. */
  ownBracket(): number | undefined {
    if (this.mineType === Stage.home) return 0;
    if (this.mineType === Stage.across) return this.points().find(isOwn)?.id;
    // From the tree on the player is looked for among the fighters of each bracket's matches.
    // Whoever is in none of them gets undefined, which differs from the 0 of the home stage.
    const charts = this.info?.chartList?.chartList ?? [];
    return charts.find((one) => one.charts.some(({ oneId, twoId }) => PBrole.isSelf(oneId) || PBrole.isSelf(twoId)))
      ?.lvId;
  }

  points(): PointInfo[] {
    return this.info?.pointData?.pointData ?? [];
  }

  /** The player has another place in the ring now. */
  climbed(place: number): void {
    // Both messages carry a copy of the place, so both are changed, in place, before the store
    // reports the change.
    for (const told of [this.info, this.iconTime]) if (told) told.contestRank = place;
    this.changed();
  }

  NDGC_3881(message: GC_3881): void {
    this.info = message;
    this.mineType = message.type;
    this.shopDataMap = new Map(message.shop.map((item) => [item.id, item]));
    // The home stage keeps its ranking in the row with id 0, which isOwn leaves out, so it has to
    // be found separately.
    const home = this.mineType === Stage.home ? this.points().find(({ id }) => id === 0) : undefined;
    this.myRank = this.points().find(isOwn)?.myRank ?? home?.myRank ?? this.myRank;
    // The data is stored even after he has left; just the opening is skipped.
    if (!this.hasLeft) use('TheOneMain')?.create();
  }

  NDGC_3882({ rankList, myRank }: GC_3882): void {
    if (!this.info) return;
    const points = this.pointList(this.info);
    if (points[0]) points[0].rankList = rankList;
    else points.push(create('PointInfo', { rankList }));
    // A missing rank clears the old one here, whereas 3881 and 3885 keep what was known.
    this.myRank = myRank ?? null;
  }

  NDGC_3883({ report }: GC_3883): void {
    if (!this.info || !report) return;
    const points = this.pointList(this.info);
    // Who isn't in the lists watches the bracket of his level.
    const bracket = use('TheOneHelp')?.getStage();
    const target = this.mineType >= Stage.across ? points.find(({ id }) => id === bracket) : points[0];
    if (!target) return;
    // The oldest report goes before the new one comes, so a full list of 50 stays at 50.
    if (target.repeatList.length >= FEED) target.repeatList.shift();
    target.repeatList.push(report);
  }

  NDGC_3884({ reports }: GC_3884): void {
    this.reports = reports;
  }

  NDGC_3885({ crossRank }: GC_3885): void {
    if (!this.info) return;
    const points = this.pointList(this.info);
    for (const one of crossRank) {
      // Brackets are matched by id: a known one is replaced where it stands, a new one goes to the
      // end.
      const index = points.findIndex(({ id }) => id === one.id);
      if (index < 0) points.push(one);
      else points[index] = one;
    }
    this.myRank = crossRank.find(({ myRank }) => PBrole.isSelf(myRank?.rid ?? ''))?.myRank ?? this.myRank;
  }

  NDGC_3887(message: GC_3887): void {
    this.jingcaiInfo = message;
  }

  NDGC_3888({ update, add, lvId }: GC_3888): void {
    const bets = this.jingcaiInfo;
    if (!bets) {
      // A bet can be confirmed before the betting list was loaded; the list then starts with this
      // bet alone.
      this.jingcaiInfo = create('GC_3887', { lvId, nowBets: [update], myBets: [add] });
      return;
    }
    // Mapping an empty list would lose the update, so the first one is pushed.
    if (bets.nowBets.length === 0) bets.nowBets.push(update);
    else bets.nowBets = bets.nowBets.map((one) => (one.onlyId === update.onlyId ? update : one));
    bets.myBets.push(add);
  }

  NDGC_3891({ id, hadBuy }: GC_3891): void {
    this.shopDataMap.set(id, { id, buy: hadBuy });
  }

  NDGC_3901(message: GC_3901): void {
    this.iconTime = message;
  }

  NDGC_3902(message: GC_3902): void {
    if (this.info) this.info.pointData = message;
  }

  NDGC_3903(message: GC_3903): void {
    if (this.info) this.info.chartList = message;
    this.mineType = message.type;
  }

  NDGC_3905({ allWorship, worship }: GC_3905): void {
    if (this.info) Object.assign(this.info, { allWorship, worship });
  }

  private pointList(info: GC_3881): PointInfo[] {
    // Creates the point data when it is missing and returns the live array, so what callers push
    // lands in info.
    info.pointData ??= create('GC_3902');
    return info.pointData.pointData;
  }
})();

/**
 * Defined after the store is built, which works because it is used just inside methods that run
 * later. A field initializer could not call it.
 */
const isOwn = ({ id, myRank }: PointInfo): boolean => id > 0 && PBrole.isSelf(myRank?.rid ?? '');

declare module '../../../core/data/registry/helpers' {
  interface Helpers {
    PBtheone: typeof PBtheone;
  }
}
provide('PBtheone', PBtheone);

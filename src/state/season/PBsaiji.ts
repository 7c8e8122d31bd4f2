import { PBrole } from '../../core/data/PBrole';
import { provide, use } from '../../core/data/registry/helpers';
import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import type {
  ArmySeasonRank,
  GC_2710,
  GC_2711,
  GC_2712,
  GC_2713,
  GC_2714,
  GC_2715,
  GC_2717,
  GC_2718,
  RoleSeasonRank,
  SeasonInfo,
  SeasonRankIntegralInfo,
  SeasonShopItem,
  SeasonTarget,
} from '../../proto';
import { readSeason, type Season } from './Season';

/** So many places the rankings of players and guilds show. */
const PLAYERS = 50;
const GUILDS = 10;
const CLAIMED = 2;

/** The running season: its record, its shop, milestones and rankings. */
export const PBsaiji = new (class PBsaiji extends Store {
  /** The object of the role's record, not a copy. */
  seasonInfo: SeasonInfo | null = null;
  targetDic = new Map<number, SeasonTarget>();
  seasonShopDic = new Map<number, SeasonShopItem>();
  /** How many cities of each type the player's power holds: "3_2,4_1". */
  occupy = '';
  /** Server second at which the powers' ranking is settled. */
  shiliEndTime = 0;
  /** One slot a place; null where nobody stands. */
  roleSeasonRanks: (RoleSeasonRank | null)[] = [];
  armySeasonRanks: (ArmySeasonRank | null)[] = [];
  /** `score` is a power's level, `flagId` its experience. */
  shiliRanks: ArmySeasonRank[] = [];
  myRoleSeasonRank: RoleSeasonRank | null = null;
  myArmySeasonRank: ArmySeasonRank | null = null;
  myShiliRank: ArmySeasonRank | null = null;
  jifenInfo_type = 1;
  integralInfoDict = new Map<number, SeasonRankIntegralInfo>();
  jifenInfo_totalCnt = 0;

  readonly reqSjShop = request(2710);
  readonly reqsjBuyShop = request(2711, 'id', 'cnt');
  readonly reqLiCheng = request(2712);
  readonly reqGetRew = request(2713, 'id');
  readonly reqRanks = request(2714);
  readonly reqYJStron = request(2717);

  /** The season as it stands at this moment. */
  get season(): Season {
    return readSeason(this.seasonInfo);
  }

  NDGC_2710({ items, occupy }: GC_2710): void {
    this.seasonShopDic = byKey(items, 'id');
    this.occupy = occupy;
  }

  NDGC_2711({ id, buyCnt }: GC_2711): void {
    const goods = this.seasonShopDic.get(id);
    if (!goods) return;
    goods.buyCnt = buyCnt;
    // Only the whole list tells that what was paid has been taken.
    if (goods.canGet) this.reqSjShop();
  }

  NDGC_2712({ targets }: GC_2712): void {
    this.targetDic = byKey(targets, 'id');
  }

  NDGC_2713({ id }: GC_2713): void {
    const target = this.targetDic.get(id);
    if (target) target.status = CLAIMED;
  }

  NDGC_2714(message: GC_2714): void {
    this.shiliEndTime = message.endTime;
    this.roleSeasonRanks = byPlace(message.roleSeasonRanks, PLAYERS);
    this.armySeasonRanks = byPlace(message.armySeasonRanks, GUILDS);
    this.shiliRanks = message.shiliRanks;
    this.myRoleSeasonRank = message.myRoleSeasonRank ?? null;
    this.myArmySeasonRank = message.myArmySeasonRank ?? null;
    this.myShiliRank = message.myShiliRank ?? null;
  }

  NDGC_2715({ type, totalCnt, integralInfo }: GC_2715): void {
    this.jifenInfo_type = type;
    this.jifenInfo_totalCnt = totalCnt;
    this.integralInfoDict = byKey(integralInfo, 'confId');
  }

  NDGC_2717({ lv }: GC_2717): void {
    if (!PBrole.rBInfo) return;
    PBrole.rBInfo.yuanjunLv = lv;
    use('YJPlusHelp')?.checkNetTip();
  }

  NDGC_2718({ type, num }: GC_2718): void {
    use('PBjianghuwar')?.setMachines(type, num);
  }
})();

function byKey<Key extends string, Entry extends Record<Key, number>>(entries: readonly Entry[], key: Key) {
  return new Map(entries.map((entry) => [entry[key], entry]));
}

function byPlace<Entry extends { rank: number }>(entries: readonly Entry[], places: number): (Entry | null)[] {
  return Array.from({ length: places }, (_, index) => entries.find(({ rank }) => rank === index + 1) ?? null);
}

declare module '../../core/data/registry/helpers' {
  interface Helpers {
    PBsaiji: typeof PBsaiji;
  }
}
provide('PBsaiji', PBsaiji);

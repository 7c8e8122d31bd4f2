import { PBrole } from '../../../core/data/PBrole';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type {
  ArmyWuLinRank,
  GC_5655,
  GC_5656,
  GC_5657,
  GC_5658,
  GC_5659,
  OccupyInfo,
  QingLuoFeng,
  WuLinTreasure,
} from '../../../proto';

/** What the wars of the first season bring to guilds, and the guild's treasure. Lists are null until they are told. */
export const PBsaijiwulinwar = new (class PBsaijiwulinwar extends Store {
  /** Server second at which the ranking is settled. */
  rankTime = 0;
  rank: ArmyWuLinRank | null = null;
  rankList: readonly ArmyWuLinRank[] | null = null;
  getWarList: readonly QingLuoFeng[] | null = null;
  myWarRank: QingLuoFeng | null = null;
  getCityList: readonly OccupyInfo[] | null = null;
  myCityRank: OccupyInfo | null = null;
  boxTime = 0;
  /** What the guild has gathered. */
  boxValue = 0;
  boxList: readonly WuLinTreasure[] | null = null;

  readonly reqRank = request(5655);
  readonly reqGetWar = request(5656);
  readonly reqGetCity = request(5657);
  readonly reqBox = request(5658);
  readonly reqBoxAward = request(5659, 'id', 'site');

  NDGC_5655({ armyWuLinRanks, myArmyWuLinRank, endTime }: GC_5655): void {
    this.rankList = armyWuLinRanks;
    this.rank = myArmyWuLinRank ?? null;
    this.rankTime = endTime;
  }

  NDGC_5656({ info, myinfo }: GC_5656): void {
    this.getWarList = info;
    this.myWarRank = myinfo ?? null;
  }

  NDGC_5657({ info, myInfo }: GC_5657): void {
    this.getCityList = info;
    this.myCityRank = myInfo ?? null;
  }

  NDGC_5658({ treasureInfo, value, endTime }: GC_5658): void {
    this.boxList = treasureInfo;
    this.boxValue = value;
    this.boxTime = endTime;
  }

  NDGC_5659({ id, site, roleName, rewardId }: GC_5659): void {
    const slots = this.getBoxInfo(id)?.openInfo;
    if (!slots) return;
    const known = slots.find((slot) => slot.site === site);
    if (known) Object.assign(known, { roleName, rewardId });
    else slots.push({ site, roleName, rewardId });
    // Whoever has chosen can't choose again; the server says so when it is asked.
    if (roleName === PBrole.getName()) this.reqBox();
  }

  getBoxInfo(id: number): WuLinTreasure | undefined {
    return this.boxList?.find((box) => box.id === id);
  }
})();

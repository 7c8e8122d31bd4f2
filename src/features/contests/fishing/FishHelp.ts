/*
 * Answers what the fishing views ask in common: which kinds exist, how many the player holds, who
 * leads and what a rank earns. Tables and message 3321 are read on each call, and before that
 * message has come the counts are 0 and the leading places `undefined`.
 */
import { TableMng } from '../../../core/data/TableMng';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { rankReward } from '../../../kits/people/rankReward';
import type { FishArmyRankInfo, FishInfo, FishPersonalRankInfo } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';

const TOP = 3;
export const INK = '#45516b';

/** Small rules of the fishing event. */
export class FishHelp {
  /** The kind of fish that the player has chosen for somebody's net. */
  static readonly dictPlaySelect = new Map<string, number>();

  /**
   * The order matters: FishLootUnit uses a position in this array as the index of its cell.
   */
  static kinds(): number[] {
    return TableMng.getTB('fish').aIds.map(Number);
  }

  static getMyFish(id: number): number {
    return FishHelp.getTargetFish(PBfish.msg_GC_3321?.fishList ?? [], id);
  }

  /**
   * A kind that is missing from the list counts the same as one listed with 0.
   */
  static getTargetFish(fishList: readonly FishInfo[], id: number): number {
    return fishList.find((fish) => fish.id === id)?.num ?? 0;
  }

  /** The first three, with nobody in places that are free. */
  static getGRRank3(): (FishPersonalRankInfo | undefined)[] {
    // The length is fixed, where a slice could be shorter: one ranked player gives `[first,
    // undefined, undefined]`.
    return Array.from({ length: TOP }, (_, i) => PBfish.msg_GC_3321?.personalRankList[i]);
  }

  static getBPRank3(): (FishArmyRankInfo | undefined)[] {
    return Array.from({ length: TOP }, (_, i) => PBfish.msg_GC_3321?.armyRankList[i]);
  }

  static getRewardGR(rank: number): string {
    return rankReward(TableMng.getTB('fishrank'), rank);
  }

  static getRewardBH(rank: number): string {
    return rankReward(TableMng.getTB('fishrank2'), rank);
  }

  static scoreText(score: number): string {
    return Lang.v('fish', 'zjifeng') + HtmlText.font(score, INK);
  }
}

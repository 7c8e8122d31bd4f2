/*
 * Turns places, values and awards of the leaderboards into what a list shows. Both label methods
 * go through `showBadge`, which sets the badge and reports whether the place has one, and so
 * decides if the number appears. The award methods read the list held by `PBrank` and leave it as
 * it is.
 */
import { TableMng } from '../../core/data/TableMng';
import { GameUtil } from '../../core/text/GameUtil';
import { Lang } from '../../core/text/Lang';
import type { Image, Label } from '../../engine';
import type { RankRewardInfo } from '../../proto';
import { rankBadge } from '../rankBadge';
import { PBrank } from './PBrank';
import { RankType } from './RankConst';

export enum RankAwardState {
  unreached = 0,
  claimable = 1,
  claimed = 2,
}

/** Places, values and awards, as every list with ranks shows them. */
export class RankHelp {
  /** A badge for the first three, the number for all others. */
  static rankShow(place: number, badge?: Image | null, label?: Label | null): void {
    // The badge is set before the label is looked at, so a caller without a label still gets it.
    const isTop = RankHelp.showBadge(place, badge);
    if (!label) return;
    label.visible = !isTop;
    label.text = place === 0 ? Lang.v('common', 'weisb') : String(place);
  }

  /** The same; with `placeText` the label says "the nth". */
  static setRankImgAndLb(badge: Image, label: Label, place: number, placeText = ''): void {
    const isTop = RankHelp.showBadge(place, badge);
    label.visible = !isTop;
    if (isTop) return;
    // Place 0 means unranked and wins over `placeText`.
    if (place === 0) label.text = Lang.v('common', 'weisb');
    else label.text = placeText ? GameUtil.format(Lang.v('rank', 'lb_rank_num'), placeText) : String(place);
  }

  static readonly getRankRes = rankBadge;

  static getRankValue(type: number, value: number | string, unitTexts = false): string {
    if (type === RankType.campaign) return RankHelp.chapterOf(value);
    if (type === RankType.journal) return String(value);
    // A numeric enum also has its numbers as keys, so `in` accepts 1 to 6; an unknown type such as
    // 7 gives an empty text.
    return type in RankType ? GameUtil.numberShowM(Number(value), unitTexts) : '';
  }

  static getRankInfoValue(type: number, value: number | string): string {
    if (type === RankType.campaign) return RankHelp.chapterOf(value);
    return type in RankType ? String(value) : '';
  }

  /** Claimed awards stand last. */
  static getAwards(): RankRewardInfo[] {
    const isLast = (award: RankRewardInfo) => Number(RankHelp.isAlready(award));
    // Sorts a copy, since `sort` would reorder the store's own array. Ids 3 (claimed), 5 and 4
    // come out as 4, 5, 3.
    return [...PBrank.awards].sort((a, b) => isLast(a) - isLast(b) || a.id - b.id);
  }

  static isAlready({ state }: RankRewardInfo): boolean {
    return state === RankAwardState.claimed;
  }

  static isCanGet({ state }: RankRewardInfo): boolean {
    return state === RankAwardState.claimable;
  }

  private static showBadge(place: number, badge?: Image | null): boolean {
    const skin = RankHelp.getRankRes(place);
    if (badge) {
      // List cells may be reused, so a badge without a skin must be hidden explicitly.
      badge.visible = skin !== '';
      if (skin) badge.skin = skin;
    }
    return skin !== '';
  }

  private static chapterOf(stage: number | string): string {
    // Stage 0 has no chapter to look up and is shown as it is.
    return Number(stage) === 0 ? '0' : String(TableMng.v_n('trunk_event', stage, 'chapter'));
  }
}

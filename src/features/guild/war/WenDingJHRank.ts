/*
 * Fills the shared window of places with the players or the guilds of message 5056. The flag given
 * to create comes back in each override and picks the list, the column's title and the table of
 * rewards. Ranked, free and own places all pass through placeOf, so they look alike.
 */
import { PBrole } from '../../../core/data/PBrole';
import { HtmlText } from '../../../core/text/HtmlText';
import { Lang } from '../../../core/text/Lang';
import { byRank } from '../../../kits/people/byRank';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { PBwendingjh } from './PBwendingjh';
import { WenDingJHRankUI } from './WenDingJH.ui';
import { WenDingJHHelp } from './WenDingJHHelp';

const SCORE = '#45516b';

const rewardsOf = (rank: number, isGuild: boolean) =>
  isGuild ? WenDingJHHelp.getRewardBH(rank) : WenDingJHHelp.getRewardGR(rank);

/**
 * An empty name also empties the score, since name && stops there. A free place thus shows its
 * rank and rewards but no "0" for points.
 */
function placeOf(rank: number, name: string, armyId: string, score: number, isGuild: boolean): EventPlace {
  return {
    rank,
    name,
    rewards: rewardsOf(rank, isGuild),
    empty: Lang.v('wendingjh', 'xwyd'),
    color: WenDingJHHelp.colourOf(armyId, true),
    score: name && `${Lang.v('wendingjh', 'zjifeng')}${HtmlText.font(score, SCORE)}`,
  };
}

/** All places of the guilds' war with what they bring. */
export class WenDingJHRank extends EventRanks<WenDingJHRankUI> {
  static create(isGuild: boolean): void {
    new WenDingJHRank(WenDingJHRankUI, isGuild).open();
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('wendingjh', isGuild ? 'banghmc' : 'wangjiamc');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    // null says that the places have not arrived, which differs from an empty list of places.
    if (!PBwendingjh.msg_5056) return null;
    const { playerRanks, armyRanks } = PBwendingjh.msg_5056;
    if (isGuild) {
      return byRank(armyRanks).map((one) => placeOf(one.rank, one.name, one.armyId, one.score, true));
    }
    return byRank(playerRanks).map((one) => ({
      ...placeOf(one.rank, one.name, one.armyId, one.score, false),
      head: { id: one.headId, frame: one.headBox },
    }));
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    return placeOf(rank, '', '', 0, isGuild);
  }

  /**
   * Whoever is not in the ranks gets rank 0 and score 0 under his own name. Without a guild the
   * name is empty, so the text about having none replaces the usual one.
   */
  protected override ownPlace(isGuild: boolean): EventPlace {
    const own = PBrole.getSectID();
    if (isGuild) {
      const army = PBwendingjh.msg_5056?.armyRanks.find(({ armyId }) => armyId === own);
      return { ...placeOf(army?.rank ?? 0, PBrole.getSect(), own, army?.score ?? 0, true), empty: '未加入帮会' };
    }
    const me = PBwendingjh.msg_5056?.myRank;
    return {
      ...placeOf(me?.rank ?? 0, me?.name || PBrole.getName(), own, me?.score ?? 0, false),
      head: { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame() },
    };
  }
}

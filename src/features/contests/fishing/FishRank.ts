/*
 * Shows the full ranking of players or guilds by filling in what the shared EventRanks view asks
 * for. Listed, free and own places all pass through `placeOf`, which adds the score text and the
 * reward of the rank; the player's versions then add a colour and a head. The data comes from
 * message 3321, the same one that feeds the top three.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { Lang } from '../../../core/text/Lang';
import type { FishArmyRankInfo, FishPersonalRankInfo } from '../../../proto';
import { PBfish } from '../../../state/fishing/PBfish';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { FishHelp, INK } from './FishHelp';
import { FishRankUI } from './FishPopups.ui';

/** All places of the fishing, of players and of guilds. */
export class FishRank extends EventRanks<FishRankUI> {
  static create(isGuild: boolean): void {
    new FishRank(FishRankUI, isGuild).open();
  }

  override init(): void {
    super.init();
    this.hear(3328, () => this.close());
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('fish', isGuild ? 'banghmc' : 'wangjiamc');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    // `null` tells the base view that nothing has come yet, as against an empty ranking.
    if (!PBfish.msg_GC_3321) return null;
    const { armyRankList, personalRankList } = PBfish.msg_GC_3321;
    return isGuild ? armyRankList.map(guildPlace) : personalRankList.map(playerPlace);
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    // The reward is looked up for a free rank too, so the row has it although the name is empty.
    return placeOf(rank, '', 0, isGuild);
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    // The `{}` lets this work before the message has come; both infos are then `undefined`.
    const { myArmyInfo, myPersonalInfo } = PBfish.msg_GC_3321 ?? {};
    return isGuild ? ownGuild(myArmyInfo) : ownPlace(myPersonalInfo);
  }
}

const placeOf = (rank: number, name: string, score: number, isGuild: boolean): EventPlace => ({
  rank,
  name,
  score: FishHelp.scoreText(score),
  empty: Lang.v('fish', 'xwyd'),
  color: INK,
  rewards: isGuild ? FishHelp.getRewardBH(rank) : FishHelp.getRewardGR(rank),
});

const guildPlace = ({ rank, armyName, score }: FishArmyRankInfo): EventPlace => placeOf(rank, armyName, score, true);

/**
 * The spread comes first, so that the colour of the player's quality replaces `INK`.
 */
const playerPlace = ({ rank, name, score, quality, image, headBox }: FishPersonalRankInfo): EventPlace => ({
  ...placeOf(rank, name, score, false),
  color: GameColor.getColor(quality),
  head: { id: image, frame: headBox },
});

function ownPlace(info: FishPersonalRankInfo | undefined): EventPlace {
  // Without an entry the rank and score are 0. `||` also catches an empty name, and the colour
  // below follows the same test, so the name and the quality come from the same source.
  const place = placeOf(info?.rank ?? 0, info?.name || PBrole.getName(), info?.score ?? 0, false);
  const color = info?.name ? GameColor.getColor(info.quality) : XiakeHelp.getShowPinzColor(XiakeHelp.getRolePinz());
  return { ...place, color, head: { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame() } };
}

function ownGuild(info: FishArmyRankInfo | undefined): EventPlace {
  // The guild's name is taken from the player's own data and not from the entry. If it is empty,
  // the text for having no guild replaces the one for a free place.
  const place = placeOf(info?.rank ?? 0, PBrole.getSect(), info?.score ?? 0, true);
  return { ...place, empty: Lang.v('fish', 'zanwubh') };
}

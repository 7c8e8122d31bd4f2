/*
 * Supplies the shared rank window with the places of players or guilds in the boss fight.
 * EventRanks asks for the column title, the taken places, the free ones and the reader's own
 * place; each answer is built on placeOf, which adds score text and rewards. Players also get a
 * head and the colour of their quality, while guilds keep the plain ink. The data comes from
 * PBfactionboss, which is asked when the window is created.
 */
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import { Lang } from '../../../core/text/Lang';
import type { BossRankInfo } from '../../../proto';
import { PBfactionboss } from '../../../state/guild/PBfactionboss';
import { XiakeHelp } from '../../../ui/heroes/XiakeHelp';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { INK, scoreText } from './bossScore';
import { FactionBossHelp } from './FactionBossHelp';
import { FactionBossRankPopUI } from './popups.ui';

export enum BossRankTab {
  players = 0,
  guilds = 1,
}

const LOWEST_QUALITY = 2;

/** All places with their rewards. */
export class FactionBossRankPop extends EventRanks<FactionBossRankPopUI> {
  /**
   * The window opens before the ranks are requested, so placesOf must cope with having no data
   * yet.
   */
  static create(tab: BossRankTab): void {
    new FactionBossRankPop(FactionBossRankPopUI, tab === BossRankTab.guilds).open();
    PBfactionboss.lookRanks();
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('fish', isGuild ? 'banghmc' : 'wangjiamc');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    // null means that the ranks have not come yet; an empty array means that they came and nobody
    // has a place.
    if (!PBfactionboss.getRankData()) return null;
    return isGuild ? PBfactionboss.getFactionRanks().map(guildPlace) : PBfactionboss.getPlayerRanks().map(playerPlace);
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    return placeOf(rank, '', 0, isGuild);
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    // Before the ranks arrive, and for fields that are undefined, the own rank and score count as
    // 0.
    const { myArmyRank = 0, myArmySocre = 0, myRank = 0, myScore = 0 } = PBfactionboss.getRankData() ?? {};
    // The text for a free place would mislead a player who has no guild, so it is replaced after
    // the spread.
    if (isGuild) return { ...placeOf(myArmyRank, PBrole.getSect(), myArmySocre, true), empty: '还没有加入帮会' };
    const head = { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame() };
    // A quality of 0 falls back to 2, so the name still gets a colour from GameColor.
    const color = GameColor.getColor(XiakeHelp.getRolePinz() || LOWEST_QUALITY);
    return { ...placeOf(myRank, PBrole.getName(), myScore, false), color, head };
  }
}

const placeOf = (rank: number, name: string, score: number, isGuild: boolean): EventPlace => ({
  rank,
  name,
  score: scoreText(score),
  empty: '虚位以待',
  color: INK,
  rewards: isGuild ? FactionBossHelp.getRewardBH(rank) : FactionBossHelp.getRewardGR(rank),
});

const guildPlace = ({ rank, name, score }: BossRankInfo): EventPlace => placeOf(rank, name, score, true);

const playerPlace = ({ rank, name, score, quality, head, headBox }: BossRankInfo): EventPlace => ({
  ...placeOf(rank, name, score, false),
  color: GameColor.getColor(quality),
  head: { id: head, frame: headBox },
});

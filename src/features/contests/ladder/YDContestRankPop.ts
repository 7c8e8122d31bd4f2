/*
 * Feeds the ladder's ranks into the shared popup `EventRanks`. Opening requests the lists, and the
 * overrides turn them into rows through the one helper `place`, so ranked, free and own places are
 * built alike. A player's own rank and score come from `detailData`, those of the guild from
 * `rankData`.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { PBrole } from '../../../core/data/PBrole';
import { GameColor } from '../../../core/text/GameColor';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { YDContestRankPopUI } from './ladder.ui';
import { PBydcontest } from './PBydcontest';
import { Limit, Ranked, text, YDContestHelp } from './YDContestHelp';

const PLAIN = '#45516b';

/** The best players and guilds of the season, with what each place brings. */
export class YDContestRankPop extends EventRanks<YDContestRankPopUI> {
  static create(this: void): void {
    new YDContestRankPop(YDContestRankPopUI, false).open();
  }

  override init(): void {
    super.init();
    PBydcontest.lookRanks();
  }

  protected override columnOf(): string {
    return '';
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    const { rankData } = PBydcontest;
    // Null means that the ranks haven't arrived, which differs from a list whose places are all
    // free.
    if (!rankData) return null;
    const ranked = isGuild ? rankData.armyRanks : rankData.playerRanks;
    // The number of rows is fixed by the table and not by how many are ranked: with 10 places and
    // 3 entries, the other 7 get an empty name and a score of 0. The position in the list is taken
    // as the rank, so the entries must come sorted.
    return Array.from({ length: ConstHelp.getConstNumber(Limit.places) }, (_, index) => {
      const { name = '', score = 0, playerQuality = 0 } = ranked[index] ?? {};
      return place(index + 1, isGuild, name, score, playerQuality);
    });
  }

  protected override freePlace(rank: number, isGuild: boolean): EventPlace {
    return place(rank, isGuild);
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    const { rank = 0, score = 0 } = PBydcontest.detailData ?? {};
    const { armyRank = 0, armyScore = 0 } = PBydcontest.rankData ?? {};
    return isGuild ? place(armyRank, true, PBrole.getSect(), armyScore) : place(rank, false, PBrole.getName(), score);
  }
}

/**
 * Declared after the class, which works because its methods run only once the module has been
 * loaded. Quality 0 gets the plain colour.
 */
const place = (rank: number, isGuild: boolean, name = '', score = 0, quality = 0): EventPlace => ({
  rank,
  name,
  empty: text('xwyd'),
  color: quality > 0 ? GameColor.getColor(quality) : PLAIN,
  score: text('lb_score_my_main', score),
  rewards: YDContestHelp.rankReward(isGuild ? Ranked.guild : Ranked.player, rank),
});

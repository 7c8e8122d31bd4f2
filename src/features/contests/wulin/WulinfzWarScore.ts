/*
 * Turns the ranking records of the store into the places that the shared ranking window draws, on
 * one side for players and on the other for groups. Setting up the window asks for the ranks, and
 * until those of the players are there placesOf answers null. The flag isGuild of the shared
 * window stands for groups here. List rows, free places and the own place go through the same two
 * converters at the end.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { GameUtil } from '../../../core/text/GameUtil';
import { Lang } from '../../../core/text/Lang';
import type { WuLinGroupRank, WuLinPlayerRank } from '../../../proto';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';
import { EventRanks } from '../../../ui/widgets/EventRanks';
import { PBwulinfenzheng } from './PBwulinfenzheng';
import { WulinfzHelp } from './WulinfzHelp';
import { WulinfzWarScoreUI } from './WulinPopups.ui';
import { groupNameHtml } from './wulinWar';

/**
 * The colour of a place that nobody holds; a held one takes the colour of the player's quality.
 */
const INK = '#1b2326';
const LISTED = 12;

const scoreText = (score: number) => GameUtil.format(Lang.v('wulinfenzheng', 'score'), GameUtil.numberShow(score));

/** All places of the war, of players and of groups. */
export class WulinfzWarScore extends EventRanks<WulinfzWarScoreUI> {
  constructor() {
    super(WulinfzWarScoreUI, false);
  }

  static create(): void {
    new WulinfzWarScore().open();
  }

  override init(): void {
    super.init();
    this.ui.btn_rankbh.label = Lang.v('wulinfenzheng', 'group');
    PBwulinfenzheng.askRank();
  }

  protected override columnOf(isGuild: boolean): string {
    return Lang.v('wulinfenzheng', isGuild ? 'group' : 'player');
  }

  protected override placesOf(isGuild: boolean): EventPlace[] | null {
    const { playerRanks_open, groupRanks_open } = PBwulinfenzheng;
    // The ranks of the players decide for both sides: while they are null, the groups are held
    // back too.
    if (!playerRanks_open) return null;
    if (isGuild) return groupRanks_open.map(groupPlace);
    // The list has a fixed length from the table. With a length of 50 and 3 entries, places 4 to
    // 50 get no entry and show as free, still with their reward. Places are given by index, so the
    // entries must come best first; those beyond the length are dropped.
    const count = TableMng.v_n('disputeinit', LISTED, 'args');
    return Array.from({ length: count }, (_, index) => playerPlace(index + 1, playerRanks_open[index]));
  }

  /** There are no more groups than those that fight. */
  protected override leastRows(isGuild: boolean): number {
    return isGuild ? 0 : super.leastRows(isGuild);
  }

  /**
   * Takes the look of an empty player place but blanks the reward, since it lies outside the
   * places counted above.
   */
  protected override freePlace(rank: number): EventPlace {
    return { ...playerPlace(rank, undefined), rewards: '' };
  }

  protected override ownPlace(isGuild: boolean): EventPlace {
    const { myRank_open, groupRanks_open, groupId } = PBwulinfenzheng;
    if (isGuild) {
      // A group that is not in the ranking yet still gets a line, with rank 0 and score 0.
      return groupPlace(groupRanks_open.find((one) => one.groupId === groupId) ?? { rank: 0, groupId, score: 0 });
    }
    const head = { id: PBrole.getHeadId(), frame: PBrole.getHeadFrame() };
    const rank = myRank_open?.rank ?? 0;
    // With 50 places listed, rank 50 is shown as it is and rank 51 becomes 0. The reward is still
    // looked up by the true rank, because playerPlace runs before rank, name and head are
    // overwritten.
    const isListed = rank <= TableMng.v_n('disputeinit', LISTED, 'args');
    return {
      ...playerPlace(rank, myRank_open ?? undefined),
      rank: isListed ? rank : 0,
      name: PBrole.getName(),
      head,
    };
  }
}

const playerPlace = (rank: number, entry: WuLinPlayerRank | undefined): EventPlace => ({
  rank,
  name: entry?.name ?? '',
  empty: Lang.v('wulinfenzheng', 'free'),
  color: entry ? GameColor.getColor(entry.quality) : INK,
  score: `${entry ? `${groupNameHtml(entry.groupId)} ` : ''}${scoreText(entry?.score ?? 0)}`,
  head: { id: entry?.headId ?? 0, frame: entry?.headBox ?? 0 },
  rewards: WulinfzHelp.getPlayerReward(rank),
});

const groupPlace = ({ rank, groupId, score }: WuLinGroupRank): EventPlace => ({
  rank,
  name: WulinfzHelp.getCityName(groupId),
  empty: '',
  color: WulinfzHelp.getGroupColor(groupId),
  score: scoreText(score),
  flag: WulinfzHelp.getGroupFlag(groupId),
  rewards: WulinfzHelp.getGroupReward(rank),
});

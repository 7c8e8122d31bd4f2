/*
 * Turns the rank lists in PBsaiji into rows for a ranking page, with the reward of each place
 * looked up in a table. The season's id decides whether the sides are guilds or powers, and
 * isOfSides decides whether players or sides are shown. Both the list and one's own row follow
 * these two choices, so they change together when the button is pressed.
 */
import { PBrole } from '../../../core/data/PBrole';
import { TableMng } from '../../../core/data/TableMng';
import { GameColor } from '../../../core/text/GameColor';
import { Lang } from '../../../core/text/Lang';
import type { Ranking } from '../../../kits/kinds/RankPage';
import { bands } from '../../../kits/people/Bands';
import type { ArmySeasonRank, RoleSeasonRank } from '../../../proto';
import { PBsaiji } from '../../../state/season/PBsaiji';
import { SaijiHelp } from '../../../state/season/SaijiHelp';
import type { EventPlace } from '../../../ui/widgets/EventRankRow';

type RewardTable = 'seasonrank_single' | 'seasonrank_army' | 'seasonrank_force';

const INK = '#2b3538';
const EMPTY_INK = '#74746a';

/** What a place brings. Beyond the rows there is nothing for players; for guilds and powers the last row holds. */
function rewardOf(table: RewardTable, place: number): string {
  // Place 0 means unranked and brings nothing; it must not reach the fallback to the last row.
  if (place <= 0) return '';
  const ids = TableMng.getTB(table).aIds.map(Number);
  const own = ids.filter((id) => TableMng.v_n(table, id, 'season') === SaijiHelp.getSaijiId());
  const found = bands(own.map((id) => [id, TableMng.v_s(table, id, 'rank')])).rowOf(place);
  // Say the bands of the season end at place 50: guild 51 gets the reward of the last row, player
  // 51 gets none. The fallback takes the last row in table order, so that order matters.
  const row = found ?? (table === 'seasonrank_single' ? undefined : own.at(-1));
  return row === undefined ? '' : TableMng.v_s(table, row, 'reward');
}

/**
 * An empty place still shows its rank and what it would bring.
 */
const nobody = (rank: number, rewards: string, empty = Lang.v('act2307', 'xuweiyd')): EventPlace => ({
  rank,
  rewards,
  empty,
  name: '',
  color: EMPTY_INK,
  score: '',
});

const points = (score: number) => `${Lang.v('act2307', 'rank_points')} ${score}`;

function playerPlace(holder: RoleSeasonRank | null, rank: number): EventPlace {
  const rewards = rewardOf('seasonrank_single', rank);
  if (!holder) return nobody(rank, rewards);
  const { name, quality, score, head, headBox } = holder;
  const color = GameColor.getColor(quality);
  return { rank, rewards, name, color, empty: '', score: points(score), head: { id: head, frame: headBox } };
}

function sidePlace(holder: ArmySeasonRank | null, rank: number): EventPlace {
  const isPower = isOfPowers();
  const rewards = rewardOf(isPower ? 'seasonrank_force' : 'seasonrank_army', rank);
  if (!holder) return nobody(rank, rewards);
  const { armyName: name, score, flagId } = holder;
  // For a power, score is printed as the level and flagId after the label rankExp; a guild shows
  // score as points.
  const level = `${Lang.v('saiji', 'rankLevel')}${score}　${Lang.v('saiji', 'rankExp')}${flagId}`;
  return { rank, rewards, name, color: INK, empty: '', score: isPower ? level : points(score) };
}

/** One's own row always shows one's own name. */
function ownPlayer(): EventPlace {
  const mine = PBsaiji.myRoleSeasonRank;
  const head = { head: PBrole.getHeadId(), headBox: PBrole.getHeadFrame(), name: PBrole.getName() };
  // Later spreads win: the defaults serve a player who has no rank entry yet, then comes the
  // entry, then the name and head from PBrole. Without an entry the place is 0, and so there is no
  // reward.
  return playerPlace({ rank: 0, score: 0, quality: 1, ...mine, ...head }, mine?.rank ?? 0);
}

function ownSide(): EventPlace {
  const mine = isOfPowers() ? PBsaiji.myShiliRank : PBsaiji.myArmySeasonRank;
  // Without an entry the row says that one has no power or no guild, instead of the usual text for
  // a free place.
  return mine ? sidePlace(mine, mine.rank) : nobody(0, '', Lang.v('saiji', isOfPowers() ? 'noshili' : 'noBang'));
}

const isOfPowers = () => SaijiHelp.getSaijiId() !== 1;

/** Players and their guilds, or powers; a button turns from one to the other. */
class SeasonRanking implements Ranking {
  isOfSides = false;
  readonly ask = PBsaiji.reqRanks;
  readonly picture = 'res/season/place_tent';

  /**
   * Inside the getter and press, "this" is the button, so it carries the ranking along to reach
   * isOfSides.
   */
  readonly button = {
    ranking: this,
    turns: true,
    // Names the ranking that a press leads to, not the one on show.
    get text(): string {
      if (this.ranking.isOfSides) return '个人排行';
      return isOfPowers() ? Lang.v('saiji', 'shiliph') : '帮会排行';
    },
    press(): void {
      this.ranking.isOfSides = !this.ranking.isOfSides;
    },
  };

  /** Players have slots, whoever stands there. */
  isKnown(): boolean {
    return PBsaiji.roleSeasonRanks.length > 0;
  }

  places(): readonly EventPlace[] {
    // Players and guilds are placed by their position in the list, the first being 1, so the
    // list's order must be kept. Powers bring their own rank.
    if (!this.isOfSides) return PBsaiji.roleSeasonRanks.map((holder, index) => playerPlace(holder, index + 1));
    if (isOfPowers()) return PBsaiji.shiliRanks.map((power) => sidePlace(power, power.rank));
    return PBsaiji.armySeasonRanks.map((guild, index) => sidePlace(guild, index + 1));
  }

  own(): EventPlace {
    return this.isOfSides ? ownSide() : ownPlayer();
  }
}

/**
 * A new object each time, so it starts with the players.
 */
export const seasonRanking = (): SeasonRanking => new SeasonRanking();

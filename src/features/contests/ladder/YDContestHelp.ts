/*
 * Holds the rules that the ladder's screens share: which challenge rewards are reached or taken,
 * what a place earns, how an opponent is described and what another try costs. It keeps no state
 * of its own: the player's numbers come from `PBydcontest.detailData`, thresholds and prices from
 * the tables. The `Tries` objects pass the same readings on as functions, so the code that spends
 * or sells tries gets current values.
 */
import { ConstHelp } from '../../../core/data/ConstHelp';
import { TableMng } from '../../../core/data/TableMng';
import { textsOf } from '../../../core/text/textsOf';
import { AttrId } from '../../../defs/GameEnum';
import { type Bands, bands } from '../../../kits/people/Bands';
import { enemiesOf } from '../../../kits/people/Lineup';
import { type Fighter, fighter } from '../../../kits/people/Person';
import type { Tries } from '../../../kits/people/Tries';
import type { Item, YDPlayerInfo } from '../../../proto';
import { ItemCreateHelp } from '../../../state/ItemCreateHelp';
import { VipHelp } from '../../../state/role/VipHelp';
import { PBydcontest } from './PBydcontest';

/** Rows of table `const`. */
export const Limit = { tries: 180, purchases: 182, places: 194, tournament: 260 } as const;
/** Whose places a row of table `display_rank` rewards. */
export const Ranked = { player: 1, guild: 2 } as const;

/**
 * Both are functions so that table and data are read at the time of use; a stored reference would
 * go stale once `detailData` is replaced.
 */
const rewards = () => TableMng.getTB('display_challenge');
const detail = () => PBydcontest.detailData;

export const text = textsOf('ydcontest');

/**
 * A model id of 0 is passed on without a table lookup, and the cell then shows no figure.
 */
export const opponent = ({ rid, npcId, name, zl, quality, modelId }: YDPlayerInfo): Fighter =>
  fighter({ rid, npcId, name, power: zl, quality, model: modelId && TableMng.v_n('xiake', modelId, 'moxingid') });

/**
 * Both ids must agree: two fighters with `rid` 0 and `npcId` 7 and 8 are different opponents.
 */
export const isSame = (one: YDPlayerInfo, other: YDPlayerInfo): boolean =>
  one.rid === other.rid && one.npcId === other.npcId;

/** Opponents, tries and rewards of the season's ladder. */
export class YDContestHelp {
  // ---- rewards for challenges ----

  static steps(): number[] {
    return rewards().aIds.map(Number);
  }

  static needed(step: number): number {
    return rewards().v_n(step, 'challenge');
  }

  static isAlreadyGetReward(step: number): boolean {
    return detail()?.receivedRewards.includes(step) ?? false;
  }

  static isFinishReward(step: number): boolean {
    return (detail()?.challengeCnt ?? 0) >= YDContestHelp.needed(step);
  }

  static getMaxRewardCount(): number {
    // Takes the threshold of the last row, so the rows of `display_challenge` have to be in
    // ascending order for this to be the highest.
    return YDContestHelp.needed(YDContestHelp.steps().at(-1) ?? 0);
  }

  /** The next threshold whose reward wasn't taken, else the last. */
  static getShowRewardCount(): number {
    // With thresholds 5, 10 and 20 and only the first reward taken, the result is 10; with all
    // three taken it is 20.
    const next = YDContestHelp.steps().find((step) => !YDContestHelp.isAlreadyGetReward(step));
    return next === undefined ? YDContestHelp.getMaxRewardCount() : YDContestHelp.needed(next);
  }

  static isRewardRed(): boolean {
    return YDContestHelp.steps().some(
      (step) => YDContestHelp.isFinishReward(step) && !YDContestHelp.isAlreadyGetReward(step),
    );
  }

  // ---- ranks ----

  static rankRows(type: number): number[] {
    const rows = TableMng.getTB('display_rank');
    return rows.aIds.map(Number).filter((row) => rows.v_n(row, 'type') === type);
  }

  static rankBands(type: number): Bands {
    return bands(YDContestHelp.rankRows(type).map((row) => [row, TableMng.v_s('display_rank', row, 'ranking')]));
  }

  static rankReward(type: number, place: number): string {
    const row = YDContestHelp.rankBands(type).rowOf(place);
    // A place that no row covers brings an empty string, so callers needn't deal with undefined.
    return row === undefined ? '' : TableMng.v_s('display_rank', row, 'reward');
  }

  // ---- opponents and tries ----

  /** The heroes of a player, or the line-up of somebody of the game's own. */
  static getXiakeArray({ npcId, xiakes }: YDPlayerInfo): Item[] {
    if (xiakes.length === 0) return enemiesOf(npcId);
    return xiakes.map(({ xiakeId, lv }) => ItemCreateHelp.createItem(AttrId.General, xiakeId, lv));
  }

  /** What the next purchase costs and gives; the last row holds for all later ones. */
  static getBuyTBLine(bought: number): { price: string; gives: number } {
    const rows = TableMng.getTB('display_buy');
    // Rows are numbered by purchase, starting at 1. With rows 1 to 3, one earlier purchase leads
    // to row 2, while five lead past the end and fall back to row 3.
    const row = rows.has(bought + 1) ? bought + 1 : (rows.aIds.at(-1) ?? 0);
    return { price: rows.v_s(row, 'price'), gives: rows.v_n(row, 'get') };
  }
}

/**
 * The part common to both ways of buying; each of the two objects below adds its own `limit`.
 */
const tries: Tries = {
  left: () => detail()?.leftCnt ?? 0,
  price: () => YDContestHelp.getBuyTBLine(detail()?.buyCnt ?? 0).price,
  bought: () => detail()?.buyCnt ?? 0,
  // Tells missing data apart from a real count of 0 tries, which `left` alone can't do.
  isKnown: () => detail() !== null,
  returns: () => detail()?.recoverTime ?? 0,
  ask: () => PBydcontest.lookYDContest(),
};

/** The button that adds tries sells more to a VIP than a touch on an opponent does. */
export const addedTries: Tries = { ...tries, limit: () => VipHelp.getYDbuyLimit() };
export const foughtTries: Tries = { ...tries, limit: () => ConstHelp.getConstNumber(Limit.purchases) };

export function buyWords(): { ask: string; none: string } {
  const { price, gives } = YDContestHelp.getBuyTBLine(detail()?.buyCnt ?? 0);
  // The price is an item string, of which only the amount goes into the question.
  const { num } = ItemCreateHelp.createItemByString(price);
  return { ask: text('pop_buy_confirm', num, gives), none: text('pop_buy_limit') };
}

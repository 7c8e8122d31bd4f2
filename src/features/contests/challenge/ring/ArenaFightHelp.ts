import { ConstHelp } from '../../../../core/data/ConstHelp';
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import { type ContestRankEntityVo, create, type Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { XiakeHelp } from '../../../../ui/heroes/XiakeHelp';
import { bandOf, climbGold, type RankBand } from './climbGold';
import { PBarenafight } from './PBarenafight';

/** Prices of paid challenges, by how many were bought. */
const PRICES = 5;
/** So many of the places in sight can be challenged; among the best eight, all. */
const CHALLENGEABLE = 4;
const EIGHT_BEST = 8;

/** One place of the ladder as the arena shows it. */
export interface Opponent {
  readonly record: ContestRankEntityVo;
  /** Its place in the server's list. */
  readonly position: number;
  readonly canFight: boolean;
  readonly isOwn: boolean;
}

const rangeOf = (range: string) => range.split('_').map(Number);

function rankBands(): RankBand[] {
  const table = TableMng.getTB('contest_ranking');
  return table.aIds.map((id) => {
    const [best = 0, worst = 0] = rangeOf(table.v_s(id, 'rank'));
    return { best, worst, step: table.v_n(id, 'rank_reward'), gold: ArenaFightHelp.goldOf(Number(id)).num };
  });
}

const inBand = (rank: number, text: string) => {
  const [best = 0, worst = 0] = rangeOf(text);
  return best <= rank && rank <= worst;
};

/** Ranks, rewards and prices of the ring arena. */
export class ArenaFightHelp {
  /** The band that holds a rank. */
  static getsortId(rank: number): number {
    return Number(TableMng.getTB('contest_ranking').aIds[bandOf(rankBands(), rank)] ?? 0);
  }

  static goldOf(bandId: number): Item {
    return ItemCreateHelp.createItemByString(TableMng.v_s('contest_ranking', bandId, 'reward'));
  }

  /** What climbing from the best rank so far to another one brings. */
  static ruleGoldNum(best: number, target: number): number {
    return climbGold(rankBands(), best, target);
  }

  /** The best rank so far; who has none begins below the last one. */
  static getmaxRan(): number {
    const { data } = PBarenafight;
    return data ? data.maxRank || ArenaFightHelp.maxRank() : 0;
  }

  static maxRank(): number {
    return rankBands().at(-1)?.worst ?? 0;
  }

  static isrank(): boolean {
    const rank = PBarenafight.myRanData?.sort ?? 0;
    return rank !== 0 && rank <= ArenaFightHelp.maxRank();
  }

  /** The band of daily rewards that holds a rank. */
  static getRankPmjlId(rank: number): number {
    const ids = TableMng.getTB('contest_paimjl').aIds.map(Number);
    return ids.find((id) => inBand(rank, TableMng.v_s('contest_paimjl', id, 'rank'))) ?? ids.at(-1) ?? 0;
  }

  static dailyRewards(rank: number): string {
    return TableMng.v_s('contest_paimjl', ArenaFightHelp.getRankPmjlId(rank), 'reward_day');
  }

  // ---- rewards for the wins of a day ----

  static winSteps(): number[] {
    return TableMng.getTB('contest_meirirw').aIds.map(Number);
  }

  static getTiaoZhanFinish(id: number): boolean {
    const { data } = PBarenafight;
    return data !== null && data.dayWin >= TableMng.v_n('contest_meirirw', id, 'chenggcs');
  }

  static getTiaoZhanJLReceive(id: number): boolean {
    return PBarenafight.data?.dayRew.includes(id) ?? false;
  }

  /** The step that the player is at. */
  static getTiaozhanJlId(): number {
    const steps = ArenaFightHelp.winSteps();
    return steps.find((id) => !ArenaFightHelp.getTiaoZhanJLReceive(id)) ?? steps.at(-1) ?? 0;
  }

  static ISTiaozhanJl(): boolean {
    return ArenaFightHelp.winSteps().some(
      (id) => ArenaFightHelp.getTiaoZhanFinish(id) && !ArenaFightHelp.getTiaoZhanJLReceive(id),
    );
  }

  // ---- opponents ----

  static isEightTop(): boolean {
    return PBarenafight.fightList.every(({ sort }) => sort <= EIGHT_BEST);
  }

  static ContestRankEntityVoDatas(): Opponent[] {
    const { fightList, mySort } = PBarenafight;
    const first = ArenaFightHelp.isEightTop() ? 0 : fightList.length - CHALLENGEABLE;
    const opponents = fightList.map((record, position) => {
      const isOwn = record.sort === mySort;
      // The player may grow stronger while he looks.
      return { record: isOwn ? ownRecord() : record, position, isOwn, canFight: position >= first && !isOwn };
    });
    if (opponents.some(({ isOwn }) => isOwn)) return opponents;
    return [...opponents, { record: ownRecord(), position: fightList.length, isOwn: true, canFight: false }];
  }

  /** The price of the next paid challenge. */
  static buyBattleGold(): number {
    const prices = ConstHelp.getConstString(PRICES)
      .split(',')
      .map((entry) => rangeOf(entry));
    const [most = 0, last = 0] = prices.at(-1) ?? [];
    const bought = most - PBarenafight.remainBuy;
    return prices.find(([count = 0]) => count > bought)?.[1] ?? last;
  }
}

function ownRecord(): ContestRankEntityVo {
  return create('ContestRankEntityVo', {
    sort: PBarenafight.mySort,
    lv: PBrole.getLV(),
    roleName: PBrole.getName(),
    rolePower: String(PBrole.getPower()),
    head: PBrole.getHeadId(),
    quality: XiakeHelp.getRolePinz(),
  });
}

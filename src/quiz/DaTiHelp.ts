import { TableMng } from '../core/TableMng';
import { platform } from '../engine';
import { rankReward } from '../ui/widgets/rankReward';

const PICKS = 3;

/** Small rules of the quiz. */
export class DaTiHelp {
  /** Takes up to three entries out of a list, at random. */
  static getRandomArr<T>(list: T[]): T[] {
    const count = Math.min(PICKS, list.length);
    return Array.from({ length: count }, () => list.splice(Math.floor(platform.random() * list.length), 1)[0]!);
  }

  static getRankRoleAward(rank: number): string {
    return rankReward(TableMng.getTB('datijifen'), rank);
  }

  static getRankArmyAward(rank: number): string {
    return rankReward(TableMng.getTB('datijifen2'), rank);
  }
}

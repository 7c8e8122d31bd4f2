import { TableMng } from '../core/TableMng';
import { platform } from '../engine';

const PICKS = 3;

/** Small rules of the quiz. */
export class DaTiHelp {
  /** Takes up to three entries out of a list, at random. */
  static getRandomArr<T>(list: T[]): T[] {
    const count = Math.min(PICKS, list.length);
    return Array.from({ length: count }, () => list.splice(Math.floor(platform.random() * list.length), 1)[0]!);
  }

  static getRankRoleAward(rank: number): string {
    return awardOf('datijifen', rank);
  }

  static getRankArmyAward(rank: number): string {
    return awardOf('datijifen2', rank);
  }
}

function awardOf(table: 'datijifen' | 'datijifen2', rank: number): string {
  const rows = TableMng.getTB(table);
  const row = rows.aIds.find((id) => {
    const [first = 0, last = 0] = rows.v_s(id, 'rank').split('_').map(Number);
    return rank >= first && rank <= last;
  });
  return row === undefined ? '' : rows.v_s(row, 'reward');
}

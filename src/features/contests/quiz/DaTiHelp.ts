import { TableMng } from '../../../core/data/TableMng';
import { platform } from '../../../engine';
import { rankReward } from '../../../kits/people/rankReward';

const PICKS = 3;

/** Small rules of the quiz. */
export class DaTiHelp {
  /** Takes up to three entries out of a list, at random. */
  static getRandomArr<T>(list: T[]): T[] {
    const count = Math.min(PICKS, list.length);
    return Array.from({ length: count }, () => list.splice(Math.floor(platform.random() * list.length), 1)[0]!);
  }

  /** Shuffles the list itself. */
  static setShuffleArray<T>(list: T[]): T[] {
    for (let i = list.length; i > 0; i--) {
      const j = Math.floor(platform.random() * i);
      [list[i - 1], list[j]] = [list[j]!, list[i - 1]!];
    }
    return list;
  }

  /** The options of a question of the palace exam, in a new order. */
  static getTitleOptionList(question: number): number[] {
    const { aIds } = TableMng.getTB('palacekey');
    return DaTiHelp.setShuffleArray(
      aIds.map(Number).filter((id) => TableMng.v_n('palacekey', id, 'Test') === question),
    );
  }

  /** What the examiners say of so many right answers. */
  static getMaxEndDianPingInfo(right: number): { text: string; icon: string } {
    const rows = TableMng.getTB('palaceevaluate');
    const row = rows.aIds.find((id) => {
      const [least = 0, most = 0] = rows.v_s(id, 'range').split('_').map(Number);
      return right >= least && right <= most;
    });
    return row === undefined ? { text: '', icon: '' } : { text: rows.v_s(row, 'text'), icon: rows.v_s(row, 'icon') };
  }

  static getRankRoleAward(rank: number): string {
    return rankReward(TableMng.getTB('datijifen'), rank);
  }

  static getRankArmyAward(rank: number): string {
    return rankReward(TableMng.getTB('datijifen2'), rank);
  }
}

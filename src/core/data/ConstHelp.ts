import { use } from './registry/helpers';
import { TableMng } from './TableMng';

/** The numbers and texts that designers tune, in table `const`, and prices. */
export class ConstHelp {
  static getConstNumber(id: number | string): number {
    return TableMng.v_n('const', id, 'args');
  }

  static getConstString(id: number | string): string {
    return TableMng.v_s('const', id, 'args');
  }

  /** The price of a recharge with the currency sign of the build and region. */
  static getPayNumName(id: number): string {
    return use('CommonHelp')?.PayMoneyWithSym(id) ?? '';
  }

  static getPayNumSymbol(id: number): string {
    return ConstHelp.getPayNumName(id);
  }

  /** The tip of a system's entrance in the main city. */
  static getMainFunBtnMpStr(sysId: number): string {
    const entrances = TableMng.getTB('main_entrance');
    const row = entrances.aIds.find((id) => entrances.v_n(id, 'open') === sysId);
    return row === undefined ? '' : entrances.v_s(row, 'tips');
  }
}

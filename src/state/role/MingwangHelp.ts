import { TableMng } from '../../core/data/TableMng';

/** Rules of the fame page. */
export class MingwangHelp {
  /** The role can rise in fame; the fame page keeps it up to date. */
  static redStatus = false;

  static get mimgWangMaxlv(): number {
    return Number(TableMng.getTB('mingwang').aIds.at(-1) ?? 0);
  }
}

import { TableMng } from '../../core/data/TableMng';

/** Rules of the fame page. */
export class MingwangHelp {
  static get mimgWangMaxlv(): number {
    return Number(TableMng.getTB('mingwang').aIds.at(-1) ?? 0);
  }
}

import { ConstHelp } from '../../../../core/data/ConstHelp';
import { PBrole } from '../../../../core/data/PBrole';
import { TableMng } from '../../../../core/data/TableMng';
import type { Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';
import { PBchengzjj } from './PBchengzjj';

const FIRST_PRODUCT = 40001;
/** Row of table `const`. */
const REBATES = 800;
/** Rows that wait stand behind those that can be claimed, claimed ones at the end. */
const WAITING = 100;
const CLAIMED = 1000;

/** A payout of a fund. */
export interface FundRow {
  readonly id: number;
  /** Its fund is bought. */
  readonly ischarge: boolean;
  readonly isget: boolean;
  /** The role has the level. */
  readonly finish: boolean;
  /** It can be claimed now. */
  readonly receive: boolean;
  readonly sort: number;
}

const table = () => TableMng.getTB('chengzhangdl');
const rowsOf = (type: number) =>
  table()
    .aIds.map(Number)
    .filter((id) => table().v_n(id, 'jijinlx') === type);

/** The growth funds follow one another: the next comes when the last is paid out. */
export class ChengZJJHelp {
  /** The current fund, counted from 0. */
  static get btnSelIndex(): number {
    return ChengZJJHelp.DefaultType() - 1;
  }

  static getPayId(): number {
    const first = rowsOf(ChengZJJHelp.btnSelIndex + 1)[0];
    return first === undefined ? FIRST_PRODUCT : table().v_n(first, 'czid');
  }

  static isForSale(): boolean {
    return PBchengzjj.isKnown && !PBchengzjj.activeCzIds.includes(ChengZJJHelp.getPayId());
  }

  static getAllData(type: number): FundRow[] {
    return rowsOf(type).map((id) => {
      const ischarge = PBchengzjj.activeCzIds.includes(table().v_n(id, 'czid'));
      const isget = PBchengzjj.receivedIds.includes(id);
      const finish = PBrole.getLV() >= table().v_n(id, 'tjz');
      const isReady = ischarge && finish;
      const sort = id + (isReady ? (isget ? CLAIMED : 0) : WAITING);
      return { id, ischarge, isget, finish, receive: isReady && !isget, sort };
    });
  }

  /** The current fund: the first that still has something to claim. */
  static DefaultType(): number {
    const ids = table().aIds.map(Number);
    const open = ids.find((id) => !PBchengzjj.receivedIds.includes(id)) ?? ids.at(-1);
    return open === undefined ? 1 : table().v_n(open, 'jijinlx');
  }

  /** Everything that a fund pays out. */
  static getAwardNumByType(type: number): Item[] {
    const awards = rowsOf(type).flatMap((id) => table().v_s(id, 'jl').split(','));
    return ItemCreateHelp.overlayItemNums([], ItemCreateHelp.createItemsByStrings(awards));
  }

  /** How much a fund pays back of its price: "800%". */
  static getRebate(type: number): string {
    return `${ConstHelp.getConstString(REBATES).split('_')[type - 1] ?? ''}%`;
  }

  /** The first row that still matters. */
  static getscrollTo(rows: readonly FundRow[]): number {
    const index = rows.findIndex(({ ischarge, finish, receive }) => !ischarge || !finish || receive);
    return index < 0 ? rows.length - 1 : index;
  }
}

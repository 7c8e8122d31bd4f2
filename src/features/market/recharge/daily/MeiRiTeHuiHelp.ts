/*
 * Joins the rows of the table meiritehui with what the server has told PBmeiritehui, and answers
 * from both what a deal holds, costs and allows. Nothing is cached here: each call reads the table
 * and the store anew, so a result is only as fresh as the last answer. The bundle is a row of the
 * same table, told apart by its type alone.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { VexGlobal } from '../../../../core/host/VexGlobal';
import { ServerTime } from '../../../../core/time/ServerTime';
import { CommonHelp } from '../../../../state/CommonHelp';
import { PBmeiritehui } from './PBmeiritehui';

export enum DealType {
  free = 0,
  paid = 1,
  /** All paid deals in one purchase. */
  bundle = 2,
}

/** States of a deal; any other one is for sale. */
export const CLAIMABLE = 1;
export const DONE = 3;
/** States of the bundle; otherwise it can't be had today. */
const FOR_SALE = 2;
const BOUGHT = 3;

/**
 * Added to the id of a done deal to make its sort key: deal 3 gets 1003 and so comes after open
 * deals, as long as their ids are below 1000.
 */
const DONE_LAST = 1000;

export interface Deal {
  readonly id: number;
  readonly type: DealType;
  readonly leftCnt: number;
  readonly buyState: number;
  readonly sort: number;
}

const dealIds = () => TableMng.getTB('meiritehui').aIds.map(Number);
const typeOf = (id: number): DealType => TableMng.v_n('meiritehui', id, 'type');

export class MeiRiTeHuiHelp {
  static getItemDatas(): Deal[] {
    // getOneItemData is passed on unbound, so it must not use this, and a second parameter would
    // receive the index from map.
    return dealIds()
      .filter((id) => typeOf(id) !== DealType.bundle)
      .map(MeiRiTeHuiHelp.getOneItemData);
  }

  static getOneItemData(id: number): Deal {
    // A deal the server has not mentioned counts as untouched: the full limit is left and its
    // state is 0.
    const { leftCnt, buyState } = PBmeiritehui.dailydealMaps.get(id) ?? {
      leftCnt: TableMng.v_n('meiritehui', id, 'limit'),
      buyState: 0,
    };
    return { id, type: typeOf(id), leftCnt, buyState, sort: buyState === DONE ? id + DONE_LAST : id };
  }

  /** The items of a deal, which change with the age of the server. */
  static getItmeRewad(id: number): string {
    const stages = TableMng.v_s('meiritehui', id, 'reward').split(';');
    const today = ServerTime.getKaifuDay();
    // Stages are written "day|items" and must stand in rising order of day, since the last one
    // already reached wins. With "1|a;8|b", day 5 gives a and day 9 gives b; before the first
    // stage the result is empty.
    const current = stages.map((stage) => stage.split('|')).findLast(([day]) => Number(day) <= today);
    return current?.[1] ?? '';
  }

  static getallPlayId(): number {
    return dealIds().find((id) => typeOf(id) === DealType.bundle) ?? 0;
  }

  static getPlayRMB(id: number): number {
    const product = TableMng.v_n('meiritehui', id, 'recharge');
    return product ? CommonHelp.PayMoney(product) : 0;
  }

  static canAllBuy(): boolean {
    return bundleState() === FOR_SALE;
  }

  static isBuyAllRew(): boolean {
    return bundleState() === BOUGHT;
  }

  static isCanGetAllRew(): boolean {
    // Free deals don't count here, so a free one that waits alone leaves this false even when the
    // bundle is bought.
    const waits = ({ type, buyState }: Deal) => type === DealType.paid && buyState === CLAIMABLE;
    return MeiRiTeHuiHelp.isBuyAllRew() && MeiRiTeHuiHelp.getItemDatas().some(waits);
  }

  /** For the red dot. */
  static getallRed(): number {
    return Number([...PBmeiritehui.dailydealMaps.values()].some(({ buyState }) => buyState === CLAIMABLE));
  }

  static Pay(id: number): void {
    VexGlobal.Pay(TableMng.v_n('meiritehui', id, 'recharge'));
  }
}

function bundleState(): number {
  return PBmeiritehui.dailydealMaps.get(MeiRiTeHuiHelp.getallPlayId())?.buyState ?? 0;
}

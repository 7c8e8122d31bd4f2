/*
 * Works out from the store and the server's time whether a month card runs and whether today's
 * award waits. Nothing is kept here, so the result holds for the moment of the call.
 */
import { TableMng } from '../../../../core/data/TableMng';
import { ServerTime } from '../../../../core/time/ServerTime';
import { ORDINARY_CARD, PBmonthcard, SUPER_CARD } from './PBmonthcard';

const DAY = 86_400;

export interface MonthCard {
  readonly id: number;
  /** It runs now. */
  readonly isBuy: boolean;
  /** Its end. */
  readonly time: number;
  /** Today's award is taken. */
  readonly isGet: boolean;
  /** Today's award waits. */
  readonly receive: boolean;
}

export class MonthCardHelp {
  static getItemData(id: number): MonthCard {
    const [time, isGet] = stateOf(id);
    // The comparison is in milliseconds. A time of 0 means no card, and a card that has just
    // reached its end no longer runs.
    const isBuy = time > 0 && ServerTime.changeTime(time) > ServerTime.GetServerTime();
    return { id, isBuy, time, isGet, receive: isBuy && !isGet };
  }

  /** Whole days until a time. */
  static getShengYuDay(time: number): number {
    const seconds = (ServerTime.changeTime(time) - ServerTime.GetServerTime()) / 1000;
    // A time already past gives 0, and 1.9 days give 1.
    return Math.floor(Math.max(0, seconds) / DAY);
  }

  /** For the red dot. */
  static getallRed(): number {
    const cards = TableMng.getTB('meiyuefl').aIds.map((id) => MonthCardHelp.getItemData(Number(id)));
    return Number(cards.some(({ receive }) => receive));
  }
}

/**
 * Before the server has answered, or for an id that is neither card, this gives a card that was
 * never bought.
 */
function stateOf(id: number): [time: number, isGet: boolean] {
  const { info } = PBmonthcard;
  if (info && id === ORDINARY_CARD) return [info.ordinaryTime, info.ordinaryRew !== 0];
  if (info && id === SUPER_CARD) return [info.superTime, info.superRew !== 0];
  return [0, false];
}

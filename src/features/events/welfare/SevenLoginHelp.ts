/*
 * Tells whether a day's reward can be claimed, by comparing the login record in PBsevenlogin with
 * the day rows of table qiridl.
 */
import { TableMng } from '../../../core/data/TableMng';
import { PBsevenlogin } from './PBsevenlogin';

const days = (): number[] => TableMng.getTB('qiridl').aIds.map(Number);

/** The rewards for the first seven days. */
export class SevenLoginHelp {
  static getDayFinsh(day: number): boolean {
    return (PBsevenlogin.info?.day ?? 0) >= day;
  }

  static getOneDayReward(day: number): boolean {
    return PBsevenlogin.info?.rew.includes(day) ?? false;
  }

  static canGet(day: number): boolean {
    return SevenLoginHelp.getDayFinsh(day) && !SevenLoginHelp.getOneDayReward(day);
  }

  /**
   * Without the null check, a table with no rows would count as all claimed, since every is true
   * for an empty list.
   */
  static isGetAll(): boolean {
    return PBsevenlogin.info !== null && days().every(SevenLoginHelp.getOneDayReward);
  }

  /** For the red dot. */
  static getAllNoif(): number {
    return Number(days().some(SevenLoginHelp.canGet));
  }
}

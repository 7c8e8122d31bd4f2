import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5171, GC_5172, GC_5173, GC_5174, GC_5175, GC_5176, QianDaoDay } from '../../../proto';

/** The days on which the player has signed in. */
export const PBsignin = new (class PBsignin extends Store {
  allInfo: GC_5171 | null = null;

  readonly reqAllInfo = request(5171);
  readonly reqQianDao = request(5172);
  readonly reqDouble = request(5173, 'day');
  /** Makes up for a missed day. */
  readonly reqBuQian = request(5174, 'day');
  /** A reward for all days so far, by its row. */
  readonly reqLeiJiReward = request(5175, 'id');
  /** A reward of this month, by the days that it needs. */
  readonly reqMonthReward = request(5176, 'day');

  NDGC_5171(message: GC_5171): void {
    this.allInfo = message;
  }

  NDGC_5172({ day, ...counts }: GC_5172): void {
    this.merge(day, counts);
  }

  NDGC_5173({ day }: GC_5173): void {
    this.merge(day);
  }

  NDGC_5174({ day, ...counts }: GC_5174): void {
    this.merge(day, counts);
  }

  NDGC_5175({ id }: GC_5175): void {
    const rewards = this.allInfo?.receivedHistoryReward;
    if (rewards && !rewards.includes(id)) rewards.push(id);
  }

  NDGC_5176({ day }: GC_5176): void {
    const rewards = this.allInfo?.receivedMonthReward;
    if (rewards && !rewards.includes(day)) rewards.push(day);
  }

  private merge(day: QianDaoDay, counts: Partial<GC_5171> = {}): void {
    if (!this.allInfo) return;
    const days = this.allInfo.days.filter((other) => other.day !== day.day);
    this.allInfo = { ...this.allInfo, ...pickCounts(counts), days: [...days, day] };
  }
})();

/** The messages carry more than the counts, such as the names of their types. */
function pickCounts({ monthCnt, historyCnt, discountCnt }: Partial<GC_5171>): Partial<GC_5171> {
  const counts = { monthCnt, historyCnt, discountCnt };
  return Object.fromEntries(Object.entries(counts).filter(([, value]) => value !== undefined));
}

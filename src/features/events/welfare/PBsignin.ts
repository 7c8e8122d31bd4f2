import { Store } from '../../../core/data/Store';
import { NetSocket } from '../../../core/net/NetSocket';
import type { GC_5171, GC_5172, GC_5173, GC_5174, GC_5175, GC_5176, QianDaoDay } from '../../../proto';

/** The days on which the player has signed in. */
export const PBsignin = new (class PBsignin extends Store {
  allInfo: GC_5171 | null = null;

  reqAllInfo(): void {
    NetSocket.sendMsg(5171, {});
  }

  reqQianDao(): void {
    NetSocket.sendMsg(5172, {});
  }

  reqDouble(day: number): void {
    NetSocket.sendMsg(5173, { day });
  }

  /** Makes up for a missed day. */
  reqBuQian(day: number): void {
    NetSocket.sendMsg(5174, { day });
  }

  /** A reward for all days so far, by its row. */
  reqLeiJiReward(id: number): void {
    NetSocket.sendMsg(5175, { id });
  }

  /** A reward of this month, by the days that it needs. */
  reqMonthReward(day: number): void {
    NetSocket.sendMsg(5176, { day });
  }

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

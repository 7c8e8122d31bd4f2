import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import type { GC_5151, GC_5152 } from '../../../../proto';

/** Rewards of the last days that the player has missed and can still buy back. */
export const PBfind = new (class PBfind extends Store {
  msg_GC_5151: GC_5151 | null = null;

  readonly reqFindInfo = request(5151);
  /** `ts` names the day. */
  readonly reqGetFind = request(5152, 'id', 'ts');
  readonly reqFindYiJian = request(5153);

  NDGC_5151(message: GC_5151): void {
    this.msg_GC_5151 = message;
    this.clearFinish();
  }

  NDGC_5152({ id, curCnt, ts }: GC_5152): void {
    for (const day of this.msg_GC_5151?.dayRetrieveInfos ?? []) {
      if (day.ts !== ts) continue;
      for (const play of day.retrieves) if (play.id === id) play.boughtCnt = curCnt;
    }
    this.clearFinish();
  }

  /** Drops what has been retrieved and days without anything left; the first day back comes first. */
  clearFinish(): void {
    const message = this.msg_GC_5151;
    if (!message) return;
    for (const day of message.dayRetrieveInfos) {
      day.retrieves = day.retrieves.filter(({ boughtCnt, maxCnt }) => boughtCnt < maxCnt);
    }
    message.dayRetrieveInfos = message.dayRetrieveInfos
      .filter((day) => day.retrieves.length > 0)
      .sort((a, b) => a.day - b.day);
  }
})();

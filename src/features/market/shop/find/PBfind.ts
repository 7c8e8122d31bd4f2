import { PBrole } from '../../../../core/data/PBrole';
import { provide } from '../../../../core/data/registry/helpers';
import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request } from '../../../../core/net/request';
import { Unanswered } from '../../../../core/net/Unanswered';
import { ServerTime } from '../../../../core/time/ServerTime';
import { ReachTarget } from '../../../../framework/ReachTarget';
import { SysOpenMng } from '../../../../framework/SysOpenMng';
import { LocalData } from '../../../../login/LocalData';
import type { GC_5151, GC_5152 } from '../../../../proto';

const LIST = 5151;
const YESTERDAY = 1;
/** Who was told last of what he has missed, and on which day. */
const TOLD = 'missedDays';

/** Rewards of the last days that the player has missed and can still buy back. */
export const PBfind = new (class PBfind extends Store {
  msg_GC_5151: GC_5151 | null = null;
  /** The player has just come, and hasn't been told of it yet. */
  private hasCome = false;

  readonly reqFindInfo = request(LIST);
  /** `ts` names the day. */
  readonly reqGetFind = request(5152, 'id', 'ts');
  readonly reqFindYiJian = request(5153);

  /** Other news waits for the list of whoever has just come, as long as it is on its way. */
  get isAwaited(): boolean {
    return this.hasCome && Unanswered.has(LIST, {});
  }

  /**
   * Who comes back after a day without any play is told what he can have back: once a day. When the line breaks before, he
   * asks again.
   */
  welcome(isFresh: boolean): void {
    this.hasCome ||= isFresh;
    if (this.hasCome) this.reqFindInfo();
  }

  NDGC_5151(message: GC_5151): void {
    this.msg_GC_5151 = message;
    this.clearFinish();
    if (!this.hasCome) return;
    this.hasCome = false;
    if (this.hasMissedYesterday()) this.tellMissed();
    // Other news has waited for this.
    ReachTarget.showOutFb();
  }

  /** Who has been away hears what his heroes have practised meanwhile. */
  private hasMissedYesterday(): boolean {
    if (!PBrole.msg_GC_1030) return false;
    const yesterday = this.msg_GC_5151?.dayRetrieveInfos.find(({ day }) => day === YESTERDAY);
    const plays = TableMng.getTB('back');
    const open = plays.aIds.filter((id) => SysOpenMng.gInst().checkOpenSys(plays.v_n(id, 'system'), false));
    return open.length > 0 && open.every((id) => yesterday?.retrieves.some((play) => play.id === Number(id)));
  }

  private tellMissed(): void {
    const today = `${PBrole.getRid()}_${ServerTime.GetServerTimeZero()}`;
    if (LocalData.getItem(TOLD) === today) return;
    LocalData.setItem(TOLD, today);
    ReachTarget.addTarget('FindResourceShow');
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

declare module '../../../../core/data/registry/helpers' {
  interface Helpers {
    PBfind: typeof PBfind;
  }
}
provide('PBfind', PBfind);

import { use } from '../../../../core/data/registry/helpers';
import { UIOpen } from '../../../../core/data/registry/openers';
import { say } from '../../../../core/data/registry/prompts';
import { Store } from '../../../../core/data/Store';
import { request } from '../../../../core/net/request';
import { Lang } from '../../../../core/text/Lang';
import { SysId } from '../../../../defs/SysId';
import { TiaozhanTabType } from '../../../../defs/TiaozhanTabType';
import type { GC_4381, GC_4382, TheOneInfo } from '../../../../proto';

/** States of the tournament. */
const CLOSED = 1;
const BEFORE_START = 2;
const RUNNING = 3;

/** What the hub tells of each challenge, as the server last said it. */
export const PBtiaozhan = new (class PBtiaozhan extends Store {
  readonly chanlleDic = new Map<number, number | TheOneInfo>();
  msg: GC_4381 | null = null;

  /** What has hours of its own is counted with the challenges. */
  reqChallenge(tab?: TiaozhanTabType): void {
    if (tab === TiaozhanTabType.Leitai) request(4382, {});
    else if (tab !== undefined) request(4381, {});
  }

  NDGC_4381(message: GC_4381): void {
    this.msg = message;
    this.chanlleDic
      .set(SysId.TRAVEL, message.travel)
      .set(SysId.WANANSI, message.wanans)
      .set(SysId.TOP_LIGHT, message.summit)
      .set(SysId.JIANG_HU_QI_YU, message.qiyu)
      .set(SysId.QUN_XIA_HUI_CUI, message.qxhc)
      .set(SysId.GUMU_TANSUO, message.tomb);
  }

  NDGC_4382({ contest, theOne, peak }: GC_4382): void {
    this.chanlleDic.set(SysId.ARENA_FIGHT, contest).set(SysId.WU_DAO_DIAN_FENG, peak);
    if (theOne) this.chanlleDic.set(SysId.THEONE, theOne);
  }

  /** The server has told the counters of a tab. */
  knows(tab: TiaozhanTabType): boolean {
    return tab === TiaozhanTabType.Leitai ? this.chanlleDic.has(SysId.ARENA_FIGHT) : this.msg !== null;
  }

  /** The counter of a system; 0 as long as the server hasn't told it. */
  countOf(sysId: number): number {
    const value = this.chanlleDic.get(sysId);
    return typeof value === 'number' ? value : 0;
  }

  showTiaoZhanText(): string {
    const state = this.tournament()?.state;
    if (state === CLOSED || state === BEFORE_START) return Lang.v('arenatheone', 'acton');
    return state === RUNNING ? Lang.v('arenatheone', 'acting') : '';
  }

  /** Opens the tournament; between two of them its closed view. */
  showTheOne(): void {
    const info = this.tournament();
    if (!info) return;
    const view = use('TheOneMain');
    if (!view) say(Lang.v('common', 'xitwkf'));
    else if (info.state === CLOSED) view.create(false);
    else UIOpen.TheOneShow?.();
  }

  private tournament(): TheOneInfo | undefined {
    const value = this.chanlleDic.get(SysId.THEONE);
    return typeof value === 'object' ? value : undefined;
  }
})();

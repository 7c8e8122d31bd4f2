import { Store } from '../../../core/data/Store';
import { request, requestOne } from '../../../core/net/request';
import { SysId } from '../../../defs/SysId';
import { RedTipMng } from '../../../framework/RedTipMng';
import type { GC_5331, GC_5332 } from '../../../proto';

/** A ladder of heroes who wait, one behind the other. */
export const PBxiakeshilian = new (class PBxiakeshilian extends Store {
  curPeriod = 0;
  /** In seconds. */
  endTs = 0;
  /** The last stage that was passed; 0 for none. */
  curProgress = 0;

  /** The server's word; the dot of the icon tells of other pages, too. */
  readonly mayFight = () => RedTipMng.toldCnt(SysId.XIAKE_SHILIAN) > 0;

  readonly ask = request(5331);
  readonly askBattle = requestOne(5332, 'progress');

  NDGC_5331({ curPeriod, endTs, curProgress }: GC_5331): void {
    Object.assign(this, { curPeriod, endTs, curProgress });
  }

  NDGC_5332({ curProgress }: GC_5332): void {
    this.curProgress = curProgress;
  }
})();

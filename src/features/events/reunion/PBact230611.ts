/*
 * Keeps what the server tells about the event for players on a new server. The answer to `ask`
 * fills `info`, and later messages change only the part they concern. The recharge total comes in
 * by two ways, message 5691 and a call from PBact230610, and both end in `recharged`.
 */
import { request } from '../../../core/net/request';
import { EventStore } from '../../../kits/events/EventStore';
import type { GC_5686, GC_5687, GC_5688, GC_5689, GC_5690, GC_5691 } from '../../../proto';

/** Players who come back to a new server. */
export const PBact230611 = new (class PBact230611 extends EventStore<GC_5686> {
  readonly ask = request(5686);
  readonly reqSignN = request(5687, 'day');
  readonly reqTaskAward = request(5689, 'id');
  readonly reqLeichong = request(5690, 'id');

  recharged(rechargeNum: number): void {
    this.patch({ rechargeNum });
  }

  NDGC_5686(info: GC_5686): void {
    this.opened(info);
  }

  NDGC_5687({ day }: GC_5687): void {
    this.info?.signDays.push(day);
  }

  NDGC_5688({ update }: GC_5688): void {
    this.put('tasks', ...update);
  }

  NDGC_5689({ id }: GC_5689): void {
    this.claimed('tasks', id);
  }

  NDGC_5690({ id }: GC_5690): void {
    this.info?.claimedRechargeIds.push(id);
  }

  NDGC_5691({ rechargeNum }: GC_5691): void {
    this.recharged(rechargeNum);
  }
})();

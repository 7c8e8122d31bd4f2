import { Store } from '../../../../core/data/Store';
import { request, requestOne } from '../../../../core/net/request';
import type { GC_3781, GC_3782, SupremeSeatInfoVo } from '../../../../proto';

/** The seats of honour: who holds them, and the one the player looks at. */
export const PBarenaelite = new (class PBarenaelite extends Store {
  elites: readonly SupremeSeatInfoVo[] = [];
  eliteDetail: GC_3782 | null = null;

  getElites(): readonly SupremeSeatInfoVo[] {
    return this.elites;
  }

  getEliteDetail(): GC_3782 | null {
    return this.eliteDetail;
  }

  readonly reqElites = request(3781);
  readonly reqEliteDetails = request(3782, 'seatId');
  /** Holder and lost count are those the player saw; the server turns down what has changed since. */
  readonly challenge = requestOne(3783, 'seatId', 'playerId', 'lostCnt');
  readonly lookReplay = request(3784, 'seatId', 'replayPath');

  NDGC_3781({ seatInfo }: GC_3781): void {
    this.elites = seatInfo;
  }

  NDGC_3782(message: GC_3782): void {
    this.eliteDetail = message;
  }
})();

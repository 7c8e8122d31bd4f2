import { Store } from '../../../../core/data/Store';
import { NetSocket } from '../../../../core/net/NetSocket';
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

  reqElites(): void {
    NetSocket.sendMsg(3781, {});
  }

  reqEliteDetails(seatId: number): void {
    NetSocket.sendMsg(3782, { seatId });
  }

  /** Holder and lost count are those the player saw; the server turns down what has changed since. */
  challenge(seatId: number, playerId: string, lostCnt: number): void {
    NetSocket.sendMsg(3783, { seatId, playerId, lostCnt });
  }

  lookReplay(seatId: number, replayPath: string): void {
    NetSocket.sendMsg(3784, { seatId, replayPath });
  }

  NDGC_3781({ seatInfo }: GC_3781): void {
    this.elites = seatInfo;
  }

  NDGC_3782(message: GC_3782): void {
    this.eliteDetail = message;
  }
})();

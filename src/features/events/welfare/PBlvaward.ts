import { Store } from '../../../core/data/Store';
import { NetSocket } from '../../../core/net/NetSocket';
import type { GC_5161, GC_5162 } from '../../../proto';

/** The levels whose reward the player has claimed. */
export const PBlvaward = new (class PBlvaward extends Store {
  info: GC_5161 | null = null;

  reqInfo(): void {
    NetSocket.sendMsg(5161, {});
  }

  reqData2(level: number): void {
    NetSocket.sendMsg(5162, { id: level });
  }

  NDGC_5161(message: GC_5161): void {
    this.info = message;
  }

  NDGC_5162({ id }: GC_5162): void {
    this.info?.receivedReward.push(id);
  }
})();

/*
 * Keeps the server's list of claimed level rewards, and adds to it when a claim is confirmed.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_5161, GC_5162 } from '../../../proto';

/** The levels whose reward the player has claimed. */
export const PBlvaward = new (class PBlvaward extends Store {
  info: GC_5161 | null = null;

  readonly reqInfo = request(5161);
  readonly reqData2 = request(5162, 'id');

  NDGC_5161(message: GC_5161): void {
    this.info = message;
  }

  NDGC_5162({ id }: GC_5162): void {
    // Before the first 5161 there is no list, and the id is dropped.
    this.info?.receivedReward.push(id);
  }
})();

/*
 * Keeps the state of the draws and sends their requests; each NDGC method stores the answer to the
 * request of the same number.
 */
import { say } from '../../../core/data/registry/prompts';
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import { Lang } from '../../../core/text/Lang';
import type { GC_1226, GC_1227, GC_1228 } from '../../../proto';

/** Draws from a treasure: what was won, and which rewards for many draws are taken. */
export const PBbaoku = new (class PBbaoku extends Store {
  totalCnt = 0;
  hasGetIds: number[] = [];
  idList: number[] = [];
  resultType = 0;
  /** The wheel still turns. */
  playEffIN = false;

  readonly reqInfo = request(1226);
  readonly reqGetAward = request(1228, 'id');

  reqChoujiang(type: number): void {
    // No draw is sent while playEffIN is true, so it must be set back when the wheel stops, or
    // later draws only bring the message.
    if (this.playEffIN) say(Lang.v('baoku', 'gdz'));
    else request(1227, { type });
  }

  NDGC_1226({ hasGetIds, totalCnt }: GC_1226): void {
    this.hasGetIds = hasGetIds;
    this.totalCnt = totalCnt;
  }

  NDGC_1227({ type, idList }: GC_1227): void {
    this.resultType = type;
    this.idList = idList;
  }

  NDGC_1228({ id }: GC_1228): void {
    // Added to the list that 1226 brought, which saves asking for it again.
    this.hasGetIds.push(id);
  }
})();

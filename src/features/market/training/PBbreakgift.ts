/*
 * Keeps what the server has told about these packs and sends the three requests. A 1351 answer
 * replaces the whole state, while 1353, 1354 and 1355 each patch a single entry.
 */
import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_1351, GC_1353, GC_1354, GC_1355, IdPayNum } from '../../../proto';

/** Packs for heroes whose meridians open. */
export const PBbreakgift = new (class PBbreakgift extends Store {
  isKnown = false;
  freeIdList: number[] = [];
  /** How many paid packs of a rung were bought, and how many taken. */
  private bought = new Map<number, number>();
  private taken = new Map<number, number>();

  readonly ask = request(1351);
  readonly askGetFree = request(1353, 'id');
  readonly askGetPay = request(1354, 'id');

  /**
   * An id without an entry counts as 0, so callers needn't tell an unknown rung from one never
   * bought.
   */
  boughtOf = (id: number): number => this.bought.get(id) ?? 0;
  takenOf = (id: number): number => this.taken.get(id) ?? 0;

  NDGC_1351({ free, payAndGetNums, idPayNums }: GC_1351): void {
    const byId = (counts: readonly IdPayNum[]) => new Map(counts.map(({ id, num }) => [id, num]));
    this.isKnown = true;
    this.freeIdList = [...free];
    this.bought = byId(idPayNums);
    this.taken = byId(payAndGetNums);
  }

  NDGC_1353({ id }: GC_1353): void {
    // A repeated answer must not list the id twice.
    if (!this.freeIdList.includes(id)) this.freeIdList.push(id);
  }

  NDGC_1354({ payAndGetNum }: GC_1354): void {
    // The count is overwritten, not added to, so the same message coming twice changes nothing.
    if (payAndGetNum) this.taken.set(payAndGetNum.id, payAndGetNum.num);
  }

  NDGC_1355({ idPayNum }: GC_1355): void {
    if (idPayNum) this.bought.set(idPayNum.id, idPayNum.num);
  }
})();

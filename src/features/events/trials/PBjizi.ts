import { Store } from '../../../core/data/Store';
import { request } from '../../../core/net/request';
import type { GC_4271, GC_4272 } from '../../../proto';

/** Characters that are gathered and exchanged in sets. */
export const PBjizi = new (class PBjizi extends Store {
  /** In seconds; 0 until the server has told it. */
  endTime = 0;
  private done = new Map<number, number>();

  readonly ask = request(4271);
  readonly reqUp = request(4272, 'id');

  getInfoNum(id: number): number {
    return this.done.get(id) ?? 0;
  }

  NDGC_4271({ IdNum, end }: GC_4271): void {
    this.endTime = end;
    this.done = new Map(IdNum.map(({ id, num }) => [id, num]));
  }

  NDGC_4272({ oneIdNum }: GC_4272): void {
    if (oneIdNum) this.done.set(oneIdNum.id, oneIdNum.num);
  }
})();

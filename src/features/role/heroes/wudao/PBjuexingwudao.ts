import { Store } from '../../../../core/data/Store';
import { request, requestLast } from '../../../../core/net/request';
import type { GC_5861, GC_5862 } from '../../../../proto';

/** The wudao skills of the hero whose page is open. */
export const PBjuexingwudao = new (class PBjuexingwudao extends Store {
  private info_5861: GC_5861 | null = null;
  /** The skill that was learnt last. */
  curLearnId = 0;

  readonly reqInfo = requestLast(5861, 'gid');
  readonly reqLearn = request(5862, 'gid', 'id');
  readonly reqReset = request(5863, 'gid', 'type');

  getWudaoData(): GC_5861 | null {
    return this.info_5861;
  }

  /** What the open hero has learnt. */
  get learnt(): readonly number[] {
    return this.info_5861?.ids ?? [];
  }

  NDGC_5861(message: GC_5861): void {
    this.info_5861 = message;
  }

  NDGC_5862({ gid, id }: GC_5862): void {
    if (this.info_5861?.gid === gid) this.info_5861.ids.push(id);
    this.curLearnId = id;
  }
})();

import { Store } from '../../core/data/Store';
import { request } from '../../core/net/request';
import { ServerTime } from '../../core/time/ServerTime';
import type { GC_1630, GC_1631 } from '../../proto';

export enum BagState {
  none = 0,
  /** Its award waits. */
  bought = 1,
  claimed = 2,
}

/** The privilege bags that the player has bought. */
export const PBprivilege = new (class PBprivilege extends Store {
  private status: ReadonlyMap<number, BagState> = new Map();
  /** What the server adds to a bag, such as its end. */
  private params: ReadonlyMap<number, number> = new Map();

  readonly lookPrivilege = request(1630);
  readonly getReward = request(1631, 'id');

  /** The time that was paid is over. Bags without an end last for good. */
  isOver(id: number): boolean {
    const end = this.getParams(id);
    return end > 0 && ServerTime.changeTime(end) <= ServerTime.GetServerTime();
  }

  /** What can be done with a bag now: one that is over can be bought again, once its award is claimed. */
  getState(id: number): BagState {
    const state = this.status.get(id) ?? BagState.none;
    return state === BagState.claimed && this.isOver(id) ? BagState.none : state;
  }

  getStatus(): ReadonlyMap<number, BagState> {
    return this.status;
  }

  getParams(id: number): number {
    return this.params.get(id) ?? 0;
  }

  /** Each bag is written as id, state and parameter. */
  NDGC_1630({ status }: GC_1630): void {
    const bags = status
      .split(',')
      .filter(Boolean)
      .map((bag) => bag.split('_').map(Number));
    this.status = new Map(bags.map(([id = 0, state = BagState.none]) => [id, state]));
    this.params = new Map(bags.map(([id = 0, , param = 0]) => [id, param]));
  }

  NDGC_1631({ id }: GC_1631): void {
    this.status = new Map([...this.status, [id, BagState.claimed]]);
  }
})();

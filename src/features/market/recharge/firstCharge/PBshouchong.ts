import { Store } from '../../../../core/data/Store';
import { TableMng } from '../../../../core/data/TableMng';
import { request } from '../../../../core/net/request';
import type { GC_5191, GC_5192, RechargeInfo } from '../../../../proto';

/** The tiers of the first charge that the player has paid, and which rewards he has taken. */
export const PBshouchong = new (class PBshouchong extends Store {
  infomap: ReadonlyMap<number, RechargeInfo> = new Map();
  /** The server has told which those are; before, nothing is for sale. */
  isKnown = false;

  readonly askInfo = request(5191);
  readonly getReward = request(5192, 'id');

  /** The tier that the player is at: the first without a claimed reward, at the end the last. */
  getRechargeID(): number {
    const tiers = TableMng.getTB('shouchong').aIds.map(Number);
    return tiers.find((id) => !this.infomap.get(id)?.received) ?? tiers.at(-1) ?? 0;
  }

  NDGC_5191({ rechargeInfo }: GC_5191): void {
    this.isKnown = true;
    this.infomap = new Map([...this.infomap, ...rechargeInfo.map((info) => [info.id, info] as const)]);
  }

  NDGC_5192({ id }: GC_5192): void {
    const info = this.infomap.get(id);
    if (info) info.received = true;
  }
})();

import { Store } from '../../../../core/data/Store';
import { request, requestOne } from '../../../../core/net/request';
import type { DealPackInfo, GC_5261, GC_5263 } from '../../../../proto';

/** What is left of today's offers. */
export const PBmeiritehui = new (class PBmeiritehui extends Store {
  dailydealMaps: ReadonlyMap<number, DealPackInfo> = new Map();
  /** The server has told what is left of them. */
  isKnown = false;
  /** The answer to the last question whether a deal can be bought. */
  available = false;
  /** The deal for which was asked. */
  rechargeId = 0;

  readonly reqInfo = request(5261);
  readonly getReward = request(5262, 'id');
  /** Claims all that is bought. */
  readonly getAllReward = request(5264);

  /** Asks whether a deal can be bought now. The answer names none, so only one is asked for at a time. */
  reqBuyState(id: number, czId: number): void {
    if (requestOne(5263, { czId })) this.rechargeId = id;
  }

  NDGC_5261({ infos }: GC_5261): void {
    this.isKnown = true;
    this.dailydealMaps = new Map([...this.dailydealMaps, ...infos.map((info) => [info.id, info] as const)]);
  }

  NDGC_5263({ available }: GC_5263): void {
    this.available = available;
  }
})();

import { PBrole } from '../../../../core/data/PBrole';
import type { AuctionItemVo, Item } from '../../../../proto';
import { ItemCreateHelp } from '../../../../state/ItemCreateHelp';

/** Where the player stands in a listing; the smaller number is listed first. */
export enum BidStatus {
  leading = 1,
  free = 2,
  taken = 3,
}

export function bidStatus({ rid }: AuctionItemVo): BidStatus {
  if (rid.length <= 1) return BidStatus.free;
  return PBrole.isSelf(rid) ? BidStatus.leading : BidStatus.taken;
}

/** A listing with what decides its place. */
export class PaiMaiGoodsVo {
  readonly goodsStatus: BidStatus;
  readonly paimaijg: number;
  readonly g_type: number;
  readonly g_id: number;

  constructor(public netData: AuctionItemVo) {
    const { type, id }: Item = ItemCreateHelp.createItemByString(netData.reward);
    this.goodsStatus = bidStatus(netData);
    this.paimaijg = netData.price;
    this.g_type = type;
    this.g_id = id;
  }
}

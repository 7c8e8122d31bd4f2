import { Store } from '../../core/data/Store';
import { request, requestEach, requestLast } from '../../core/net/request';
import {
  type AuctionItemVo,
  create,
  type GC_3211,
  type GC_3212,
  type GC_3214,
  type GC_3215,
  type GC_3217,
} from '../../proto';

/** The two halls of the auction; messages call them `tab` or `type`. */
export enum AuctionTab {
  guild = 0,
  all = 1,
}

/** The price that buys at once instead of bidding. */
export const BUY_NOW = -1;

/** The auction's listings, as the server last told them. */
export const PBpaimai = new (class PBpaimai extends Store {
  /** The listings of the player's guild, and those of the whole server. */
  msg_GC_3211_jt: GC_3211 | null = null;
  msg_GC_3211_qf: GC_3211 | null = null;
  /** The answer with which the window begins. */
  msg_GC_3215: GC_3215 | null = null;
  /** The event whose loot the guild sells. */
  funcId = 0;
  /** The hall that the window showed last. */
  lastChoiceType = AuctionTab.guild;
  /** -1 while an auction runs, else the start of the next one in server seconds. */
  paimaiStatus = -1;

  protected override keep(): readonly (keyof this)[] {
    return ['lastChoiceType', 'paimaiStatus'];
  }

  // ---- requests ----

  firstAsk(): void {
    this.msg_GC_3215 = null;
    this.funcId = 0;
    requestEach(3215, {});
  }

  readonly askData = requestLast(3211, 'tab');

  readonly paiMaiWP = request(3212, 'type', 'onlyId', 'price');

  readonly viewLog = requestLast(3213, 'type');

  /** The window is closed: nobody has to be told of bids any more. */
  readonly leave = requestEach(3216);

  // ---- listings ----

  getList(tab: number): GC_3211 | null {
    return tab === AuctionTab.all ? this.msg_GC_3211_qf : this.msg_GC_3211_jt;
  }

  getListings(tab: number): readonly AuctionItemVo[] {
    return this.getList(tab)?.auctionList ?? [];
  }

  deleteOne(type: number, onlyId: string): void {
    const listings = this.getList(type)?.auctionList;
    const index = listings?.findLastIndex((listing) => listing.onlyId === onlyId) ?? -1;
    if (index >= 0) listings?.splice(index, 1);
  }

  // ---- messages ----

  NDGC_3211(message: GC_3211): void {
    if (message.tab === AuctionTab.guild) this.funcId = message.type;
    this.keepList(message);
  }

  /** A bid; or somebody has bought at once. */
  NDGC_3212({ update, delete: sold, type, red }: GC_3212): void {
    const list = this.getList(type);
    if (!list) return;
    if (red > 0) list.red = red;
    const index = list.auctionList.findLastIndex(({ onlyId }) => onlyId === update?.onlyId);
    if (update && index >= 0) list.auctionList[index] = update;
    this.deleteOne(type, sold);
  }

  /** The time of these listings is over. */
  NDGC_3214({ type, onlyId }: GC_3214): void {
    for (const id of onlyId) this.deleteOne(type, id);
  }

  NDGC_3215(message: GC_3215): void {
    const { auctionList, red, tab, type } = message;
    this.msg_GC_3215 = message;
    this.msg_GC_3211_jt = this.msg_GC_3211_qf = null;
    this.funcId = type;
    this.keepList(create('GC_3211', { auctionList, red, tab }));
  }

  NDGC_3217({ state }: GC_3217): void {
    this.paimaiStatus = state;
  }

  private keepList(list: GC_3211): void {
    if (list.tab === AuctionTab.guild) this.msg_GC_3211_jt = list;
    else this.msg_GC_3211_qf = list;
  }
})();

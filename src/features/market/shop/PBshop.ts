import { Store } from '../../../core/data/Store';
import { HaiwaiDadian } from '../../../core/host/HaiwaiDadian';
import { request } from '../../../core/net/request';
import type { Exchan, GC_3731, GC_3732, GC_3733, Shop } from '../../../proto';

/** Who asked for new goods. */
export enum ShopRefresh {
  player = 0,
  timed = 1,
}

/** What the server knows of the shops: goods on offer, how many the role bought, refreshes, unlock values. */
export const PBshop = new (class PBshop extends Store {
  shops: Shop[] = [];
  exchans: Exchan[] = [];
  /** Who asked for the last refresh that was answered. */
  updateOperate: ShopRefresh | undefined = undefined;

  readonly lookShops = request(3731);
  readonly updateShop = request(3733, 'id', 'type');

  buyShop(id: number, gid: number, num: number): void {
    request(3732, { id, gid, num });
    HaiwaiDadian.ft_evt2();
    HaiwaiDadian.yn_evt2();
  }

  getShops(): readonly Shop[] {
    return this.shops;
  }

  getExchans(): readonly Exchan[] {
    return this.exchans;
  }

  NDGC_3731({ shops, typeValue }: GC_3731): void {
    this.shops = shops;
    this.exchans = typeValue;
  }

  NDGC_3732({ id, gid, hadNum }: GC_3732): void {
    const shop = this.shops.find((other) => other.id === id);
    if (!shop) return;
    const bought = shop.goodsBuy.find((goods) => goods.gid === gid);
    if (bought) bought.buyNum = hadNum;
    else shop.goodsBuy.push({ gid, buyNum: hadNum });
  }

  NDGC_3733({ shop, type }: GC_3733): void {
    const index = this.shops.findIndex(({ id }) => id === shop.id);
    if (index >= 0) this.shops[index] = shop;
    this.updateOperate = type;
  }
})();
